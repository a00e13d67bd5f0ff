/** Seconds left. It is tested before it is reduced, so it falls due in the frame after the one that used it up. */
export class Countdown {
  constructor(public left = 0) {}

  get isRunning(): boolean {
    return this.left > 0
  }

  /** One frame: true when the time had run out before it; whoever wants it again sets `left`. */
  isDue(dt: number): boolean {
    if (this.left <= 0) return true
    this.left -= dt
    return false
  }
}
