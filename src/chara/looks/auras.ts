/*
 * Switches the overlays of a character, found by name under its root: a looping bubble, two glows
 * that fade by tween and a motion streak. No flags are kept here; whether a block shows is read
 * from the bubble's node.
 */
import { MotionStreak, type Node, Opacity, Skeleton, tween, tweens } from '@/engine'

const GLOW_FADE_SECONDS = 0.2

/** What surrounds a character: the bubble of a block, the glow of the crazy state, the trail of the time-back sprint. */
export class Auras {
  private readonly bubble: Skeleton
  private readonly glows: Opacity[]
  private readonly trail: Node

  constructor(root: Node) {
    this.bubble = root.get(Skeleton, 'ShieldSpine')
    this.glows = [root.get(Opacity, 'CrazyNode'), root.get(Opacity, 'CrazyLight')]
    this.trail = root.at('TimeBackNode')
  }

  get showsBlock(): boolean {
    return this.bubble.node.active
  }

  showBlock(hasBlock: boolean): void {
    // A repeated call must not start the loop over.
    if (hasBlock === this.showsBlock) return
    this.bubble.node.active = hasBlock
    if (hasBlock) this.bubble.setAnimation('animation', true)
  }

  showCrazy(isCrazy: boolean): void {
    for (const glow of this.glows) {
      // A fade still under way would otherwise pull the same opacity the other way.
      tweens.stopAll(glow)
      tween(glow)
        .to(GLOW_FADE_SECONDS, { opacity: isCrazy ? 255 : 0 })
        .start()
    }
  }

  showTrail(isShown: boolean): void {
    if (isShown !== this.trail.active) this.restartTrail(isShown)
  }

  restartTrail(isShown: boolean): void {
    this.trail.active = isShown
    // Clearing the old points keeps the streak from being drawn across from where it last ended.
    this.trail.get(MotionStreak, 'MotionStreakObj').reset()
  }

  setPaused(isPaused: boolean): void {
    this.bubble.timeScale = isPaused ? 0 : 1
    this.glows.forEach(isPaused ? tweens.pauseAll : tweens.resumeAll)
  }
}
