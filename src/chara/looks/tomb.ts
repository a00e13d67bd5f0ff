import { Const, HitSound } from '@/data/vocab'
import { CANVAS_HEIGHT, type Node, Opacity, tween, tweens } from '@/engine'
import { AudioManager } from '@/managers'
import { SimpleAnimation } from '@/pictures/simple-animation'
import { wobble } from './wobble'

const BURST_SECONDS = 0.26
const FADE_SECONDS = 0.3
const DROP_SECONDS = 1
const REST_SECONDS = 0.5

/** What stands in for a fallen character: a puff, then a stone that drops from the sky. */
export class Tomb {
  private readonly stone: Node
  private readonly burst: SimpleAnimation

  constructor(private readonly node: Node) {
    this.stone = node.at(Const.SAFE_MODE ? 'TombAnimSafe' : 'TombAnim')
    node.at(Const.SAFE_MODE ? 'TombAnim' : 'TombAnimSafe').active = false
    this.burst = node.get(SimpleAnimation, 'DeadAnim')
  }

  /** Shows the stone as it stands after the fall. */
  rest(): void {
    tweens.stopAll(this.stone)
    this.node.active = true
    this.burst.node.active = false
    this.stone.active = true
    this.stone.setPosition(0, 0)
    this.stone.setScale(1)
    this.stone.get(Opacity).opacity = 255
  }

  drop(onSettled: () => void): void {
    this.rest()
    const { stone, burst } = this
    const fader = stone.get(Opacity)
    fader.opacity = 0
    burst.node.active = true
    burst.playFromStart(false, () => {
      burst.node.active = false
    })
    AudioManager.Instance.playSound(HitSound.BLOOD)
    tween(stone)
      .delay(BURST_SECONDS)
      .set({ y: CANVAS_HEIGHT })
      .parallel(tween(fader).to(FADE_SECONDS, { opacity: 255 }), tween(stone).to(DROP_SECONDS, { y: 0 }, 'quintIn'))
      .call(() => {
        AudioManager.Instance.playSound('ui_item_drop')
        AudioManager.Instance.playSound('emoji')
      })
      .sequence(wobble(stone))
      .delay(REST_SECONDS)
      .call(onSettled)
      .start()
  }

  remove(): void {
    tweens.stopAll(this.stone)
    this.node.active = false
  }

  setPaused(isPaused: boolean): void {
    this.burst.enabled = !isPaused
    if (isPaused) tweens.pauseAll(this.stone)
    else tweens.resumeAll(this.stone)
  }
}
