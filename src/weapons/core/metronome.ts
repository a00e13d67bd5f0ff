import { countDown } from '@/core/count-down'

/** Beats at a fixed period of battle time, first one period after `restart`. A late beat does not delay the next. */
export class Metronome {
  private left = 0

  constructor(private readonly period: number) {}

  restart(): void {
    this.left = this.period
  }

  /** Whether a beat falls on this frame. */
  tick(dt: number): boolean {
    const beats = this.left <= 0
    this.left = countDown(beats ? this.left + this.period : this.left, dt)
    return beats
  }
}
