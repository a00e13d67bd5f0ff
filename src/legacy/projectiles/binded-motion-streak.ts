import { MotionStreak } from '@/engine'

/** The trail of a pooled projectile: `reset` begins a flight and `dead` ends it. */
export class BindedMotionStreak extends MotionStreak {
  override reset(): void {
    super.reset()
    super.dead(false)
  }

  override dead(fadesOut = false): void {
    if (!fadesOut) super.reset()
    super.dead(true)
  }
}
