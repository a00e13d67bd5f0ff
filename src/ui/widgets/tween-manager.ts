import {
  Color,
  type ColorLike,
  type Easing,
  isValid,
  lerp,
  type Node,
  Opacity,
  type Sprite,
  type TweenHandle,
  tween,
  tweens,
  type XY,
} from '@/engine'
import { GameManager } from '@/managers'
import { flyCostIcons } from './fly-cost-icons'

/** The small animations that screens and battle objects share. Each starts at once, beside whatever else runs. */
export class TweenManager {
  playDuangAnim(node: Node | null | undefined): void {
    if (!node) return
    node.setScale(1)
    tween(node)
      .to(0.05, { scaleX: 0.7, scaleY: 1.3 }, 'sineOut')
      .to(0.05, { scaleX: 1.3, scaleY: 0.7 }, 'sineOut')
      .to(0.05, { scaleX: 0.9, scaleY: 1.1 }, 'sineOut')
      .to(0.05, { scale: 1 }, 'sineOut')
      .start()
  }

  playPopupAnim(node: Node | null | undefined): void {
    if (!node) return
    node.setScale(0.7)
    node.angle = -3
    tween(node)
      .to(0.08, { scale: 1.04, angle: 1.5 }, 'sineOut')
      .to(0.08, { scale: 0.98, angle: -0.75 }, 'sineInOut')
      .to(0.08, { scale: 1, angle: 0 }, 'sineInOut')
      .start()
  }

  /** No node's end stops it: the callbacks must test what they write to, or the caller stops the handle. */
  playNumberAnim(
    from: number,
    to: number,
    onValue?: ((value: number) => void) | null,
    onEnd?: (() => void) | null,
    seconds = 0.5,
  ): TweenHandle {
    return tween({ value: from })
      .to(seconds, { value: to }, { easing: 'circOut', onUpdate: ({ value }) => onValue?.(value) })
      .call(() => onEnd?.())
      .start()
  }

  playFlyCostMoneyAnim(count: number, parent: Node | null, worldPosition: XY): void {
    flyCostIcons('common/prefab/CommonFlyMoney', count, parent, worldPosition)
  }

  playFlyCostSoulAnim(count: number, parent: Node | null, worldPosition: XY): void {
    flyCostIcons('common/prefab/CommonFlySoul', count, parent, worldPosition)
  }

  playFlyCostReviveCoinAnim(count: number, parent: Node | null, worldPosition: XY): void {
    flyCostIcons('common/prefab/CommonFlyReviveCoin', count, parent, worldPosition)
  }

  /** The alpha falls with the elapsed time, whatever the easing. @public */
  playSpriteFadeHide(
    sprite: Sprite | null | undefined,
    seconds = 0.5,
    color: ColorLike = '#ffffff',
    easing: Easing = 'linear',
  ): TweenHandle | null {
    if (!sprite) return null
    const { r, g, b } = Color.from(color)
    const onUpdate = (_: Sprite, ratio: number) => sprite.frame && sprite.tint.setRgb(r, g, b, lerp(255, 0, ratio))
    return tween(sprite).to(seconds, {}, { easing, onUpdate }).start()
  }

  /** Ends at (0, 0), so it is for a cell's inner node, never for one that a layout places. */
  playListItemShowAnim(node: Node, delay = 0): void {
    const fader = node.ensure(Opacity)
    tweens.stopAll(node)
    tweens.stopAll(fader)
    fader.opacity = 0
    node.setPosition(-10, -20)
    node.angle = -2
    GameManager.Instance.registerTimer(() => {
      if (!isValid(node)) return
      tween(fader).to(0.2, { opacity: 255 }).start()
      tween(node)
        .to(0.1, { x: 5, y: 10, angle: 1 }, 'sineOut')
        .to(0.1, { x: -2.5, y: -5, angle: -0.5 }, 'sineInOut')
        .to(0.1, { x: 0, y: 0, angle: 0 }, 'sineInOut')
        .start()
    }, delay)
  }
}
