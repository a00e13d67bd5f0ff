/** Beats at a fixed period of battle time, the first time a whole period after `restart`. It carries the overshoot. */
export class Metronome {
  private left = 0

  constructor(private readonly period: number) {}

  restart(): void {
    this.left = this.period
  }

  /** Whether a beat falls on this frame. */
  tick(dt: number): boolean {
    const beats = this.left <= 0
    this.left += (beats ? this.period : 0) - dt
    return beats
  }
}
