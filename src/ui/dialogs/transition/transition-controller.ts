import type { SoundName } from '@/app/audio/sound-table'
import { BaseComponent } from '@/app/screens/base-component'
import { Utils } from '@/core/utils'
import { CanvasLayerEnum, EventKey } from '@/data/vocab'
import { type Node, Sprite, tween } from '@/engine'
import { AudioManager, DataManager, EventManager, GameManager, ResourceManager } from '@/managers'
import { showClock } from '../busy/clock'
import { COVER_PALETTES } from './palettes'

const OPEN = 10
const SHUT = 0.02
const BUBBLE_SECONDS = 0.1
/** From the opening; a cover that stays longer is waiting for files, and says so. */
const CLOCK_AFTER = 1.6
/** How long the screen behind may take over its icons. On a very slow line they follow when it is seen. */
const PICTURE_SECONDS = 2

const arePicturesAwaited = () => ResourceManager.Instance.awaited.size > 0
const anyIndex = (list: readonly unknown[]) => Utils.randomIntegerWithRangeNoLogic(0, list.length - 1)

/** The cover behind which screens are swapped: a window that closes in or, in a battle, a wave of bubbles. */
export class UILoadingController extends BaseComponent {
  override layer = CanvasLayerEnum.TOP
  private withBubbles = false
  private shapeIndex = -1
  private onPicturesArrived: (() => void) | null = null
  private patience = PICTURE_SECONDS

  private get window(): Node {
    return this.node.at('UnSafeArea/Mask')
  }

  private get bubbles(): Node {
    return this.node.at('UnSafeArea/Mask2')
  }

  override onInit(onCovered?: (() => void) | null): void {
    EventManager.Instance.emit(EventKey.LOADING_SHOWING)
    this.withBubbles = GameManager.Instance.isInBattle()
    this.bubbles.active = this.withBubbles
    this.window.active = !this.withBubbles
    const palette = COVER_PALETTES[DataManager.Instance.getTransMode()] ?? COVER_PALETTES[2]
    const color = palette[anyIndex(palette)]
    for (const sprite of this.node.at('UnSafeArea').getComponentsInChildren(Sprite)) sprite.tint = color
    const done = () => onCovered?.()
    if (this.withBubbles) this.playBubbles(0, 1, done)
    else this.closeWindow(done)
    const clock = this.node.at('Clock')
    tween(clock)
      .delay(CLOCK_AFTER)
      .call(() => showClock(clock))
      .start()
  }

  override onDisable(): void {
    EventManager.Instance.emit(EventKey.LOADING_HIDING)
  }

  override update(dt: number): void {
    if (!this.onPicturesArrived) return
    this.patience -= dt
    if (arePicturesAwaited() && this.patience > 0) return
    this.onPicturesArrived()
    this.onPicturesArrived = null
  }

  /** In the style in which it covered, once there is something to see. The callback comes after the screen has closed. */
  showOut(onUncovered?: (() => void) | null): void {
    if (arePicturesAwaited()) this.onPicturesArrived = () => this.lift(onUncovered)
    else this.lift(onUncovered)
  }

  private lift(onUncovered?: (() => void) | null): void {
    const done = () => {
      this.close()
      onUncovered?.()
    }
    this.node.at('Clock').active = false
    if (this.withBubbles) this.playBubbles(1, 0, done)
    else this.openWindow(done)
  }

  private closeWindow(done: () => void): void {
    this.prepareWindow(OPEN, 'ui_drop_down')
    tween(this.window)
      .to(0.2, { scale: 0.9 }, 'circOut')
      .to(0.35, { scale: 1 }, 'circInOut')
      .to(0.2, { scale: SHUT }, 'circIn')
      .call(() => (this.window.at('CenterBlack').active = true))
      .delay(0.1)
      .call(done)
      .start()
  }

  private openWindow(done: () => void): void {
    this.prepareWindow(SHUT, 'ui_raise_up')
    tween(this.window)
      .to(0.2, { scale: 1 }, 'circOut')
      .to(0.35, { scale: 0.9 }, 'circInOut')
      .to(0.2, { scale: OPEN }, 'circIn')
      .call(done)
      .start()
  }

  /** Never the same shape twice in a row. */
  private prepareWindow(scale: number, sound: SoundName): void {
    const shapes = this.window.at('CenterNode').children
    const drawn = anyIndex(shapes)
    this.shapeIndex = drawn === this.shapeIndex ? (drawn + 1) % shapes.length : drawn
    for (const [index, shape] of shapes.entries()) shape.active = index === this.shapeIndex
    this.window.at('CenterBlack').active = false
    this.window.setScale(scale)
    AudioManager.Instance.playSound(sound)
  }

  /** The wave runs from each row's end to its start; the first bubble of the last row is the last to move. */
  private playBubbles(from: number, to: number, done: () => void): void {
    const rows = this.bubbles.at('BubbleNode').children
    for (const [row, { children }] of rows.entries()) {
      for (const [place, bubble] of children.entries()) {
        const delay = 0.05 * (children.length - place) + 0.02 * row + (row % 2 === 0 ? 0.05 : 0)
        bubble.setScale(from)
        const wave = tween(bubble).delay(delay).to(BUBBLE_SECONDS, { scale: to }, 'circOut')
        if (place === 0 && row === rows.length - 1) wave.call(done)
        wave.start()
      }
    }
    AudioManager.Instance.playSound('ui_bubble')
  }
}
