import { countDown } from '@/core/count-down'

/** Seconds left. It is tested before it is reduced, so it falls due in the frame after the one that used it up. */
export class Countdown {
  constructor(public left = 0) {}

  get isRunning(): boolean {
    return this.left > 0
  }

  /** Advances by one frame. Returns true when the time had already run out; set `left` to start it again. */
  tick(dt: number): boolean {
    if (this.left <= 0) return true
    this.left = countDown(this.left, dt)
    return false
  }
}
