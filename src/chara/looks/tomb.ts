/*
 * Plays the death of a character as one timed scene and can also show just its end. The scene
 * first puts all parts in their resting state and then animates away from it, so it can start from
 * any earlier state. Its steps hang on a tween of the stone, while soul and shadow run on tweens
 * of their own that are timed to match. Stopping or pausing therefore has to reach all three
 * parts, and the puff apart from them.
 */
import { Const, HitSound } from '@/data/vocab'
import { CANVAS_HEIGHT, type Node, Opacity, tween, tweens } from '@/engine'
import { AudioManager } from '@/managers'
import { SimpleAnimation } from '@/pictures/simple-animation'
import { wobble } from './wobble'

const BURST_SECONDS = 0.26
const FADE_SECONDS = 0.3
const DROP_SECONDS = 1
const REST_SECONDS = 0.5
/** Larger than an enemy's, so that a player sees at once where the hero died. */
const BURST_SCALE = 1.7
const SOUL_SCALE = 1.2
const SOUL_HOVER = 12

/**
 * What stands in for a fallen character: a puff, then a stone that drops from the sky. Until it arrives, the soul marks
 * the place and the shadow of the stone grows there.
 */
export class Tomb {
  private readonly stone: Node
  private readonly shadow: Node
  private readonly soul: Node
  private readonly burst: SimpleAnimation

  constructor(private readonly node: Node) {
    // Both stones are in the node; the mode picks the one to use, and the other is hidden for
    // good.
    this.stone = node.at(Const.SAFE_MODE ? 'TombAnimSafe' : 'TombAnim')
    node.at(Const.SAFE_MODE ? 'TombAnim' : 'TombAnimSafe').active = false
    this.shadow = node.at('Shadow')
    this.soul = node.at('Soul')
    this.burst = node.get(SimpleAnimation, 'DeadAnim')
    this.burst.node.setScale(BURST_SCALE)
  }

  private get movingParts(): Node[] {
    return [this.stone, this.shadow, this.soul]
  }

  /** Shows the stone as it stands after the fall. */
  rest(): void {
    this.stop()
    this.node.active = true
    this.burst.node.active = false
    this.soul.active = false
    this.shadow.setScale(1)
    this.stone.active = true
    this.stone.setPosition(0, 0)
    this.stone.setScale(1)
    this.stone.get(Opacity).opacity = 255
  }

  drop(onSettled: () => void): void {
    // Besides clearing an earlier fall, this puts the stone at y 0. The wobble below reads that
    // height while the chain is being built, before the stone is lifted, and so shakes around the
    // ground.
    this.rest()
    const { stone, burst } = this
    const fader = stone.get(Opacity)
    fader.opacity = 0
    burst.node.active = true
    burst.playFromStart(false, () => {
      burst.node.active = false
    })
    AudioManager.Instance.playSound(HitSound.BLOOD)
    this.showPlace()
    // The callback comes after 0.26 s of puff, 1 s of falling, 8 wobble steps of 0.04 s and 0.5 s
    // of rest, about 2.08 s in all.
    tween(stone)
      .delay(BURST_SECONDS)
      .set({ y: CANVAS_HEIGHT })
      .parallel(tween(fader).to(FADE_SECONDS, { opacity: 255 }), tween(stone).to(DROP_SECONDS, { y: 0 }, 'quintIn'))
      .call(() => {
        this.soul.active = false
        AudioManager.Instance.playSound('ui_item_drop')
        AudioManager.Instance.playSound('emoji')
      })
      .sequence(wobble(stone))
      .delay(REST_SECONDS)
      .call(onSettled)
      .start()
  }

  remove(): void {
    this.stop()
    this.node.active = false
  }

  private showPlace(): void {
    const { soul, shadow } = this
    soul.active = true
    soul.setPosition(0, -SOUL_HOVER)
    soul.setScale(0)
    shadow.setScale(0)
    // Rising and sinking take half the fall each, so the soul is back down just as the stone lands
    // and hides it.
    tween(soul)
      .to(BURST_SECONDS, { scale: SOUL_SCALE }, 'backOut')
      .to(DROP_SECONDS / 2, { y: SOUL_HOVER }, 'sineInOut')
      .to(DROP_SECONDS / 2, { y: -SOUL_HOVER }, 'sineInOut')
      .start()
    // It is full after 0.26 + 1 = 1.26 s, the moment of the landing.
    tween(shadow)
      .to(BURST_SECONDS + DROP_SECONDS, { scale: 1 }, 'quadIn')
      .start()
  }

  private stop(): void {
    // The settled callback is part of the stone's chain, so a fall that is cut short never reports
    // back.
    for (const part of this.movingParts) tweens.stopAll(part)
  }

  setPaused(isPaused: boolean): void {
    // The puff is no tween, so it is held by disabling its component.
    this.burst.enabled = !isPaused
    for (const part of this.movingParts) {
      if (isPaused) tweens.pauseAll(part)
      else tweens.resumeAll(part)
    }
  }
}
