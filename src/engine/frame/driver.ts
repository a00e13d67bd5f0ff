import { clamp } from '../math/numbers'

/** In milliseconds. After a longer gap the lost time stays lost: nothing on the field may jump. */
const LONGEST_GAP = 100
/** A display that is called 60 Hz may be a little slower, and 120 Hz a little slower than twice that. */
const TOLERANCE = 1.05
/** More would slow down a machine further that is slow because of the steps themselves. */
const MOST_STEPS = 2
/** How fast the measured period of the display follows its frames, and by how much at most for one late frame. */
const FOLLOWING = 0.1
const MOST_CHANGE = 0.2

/**
 * Turns the display's frames, at whatever rate they come, into steps of the game. Hits and cooldowns are rounded to
 * whole steps, so the game plays alike only while these are about as long as at the target rate:
 * - On a fast display a step waits for every second frame, or third …, as long as it keeps up the target rate. The
 *   count never alternates, which would be seen as a stutter.
 * - On a slow one the time of each frame is played in two steps.
 */
export class FrameDriver {
  private lastFrameAt: number | null = null
  private lastStepAt = 0
  private displayPeriod: number

  constructor(
    private readonly advance: (dt: number) => void,
    private readonly draw: () => void,
    private readonly targetRate: () => number,
  ) {
    this.displayPeriod = 1000 / targetRate()
  }

  /** `now` is the time stamp of a display frame in milliseconds. */
  feed(now: number): void {
    const period = 1000 / this.targetRate()
    if (this.lastFrameAt === null) this.lastFrameAt = this.lastStepAt = now - period
    const late = now - this.lastFrameAt - this.displayPeriod
    this.displayPeriod += clamp(late * FOLLOWING, -MOST_CHANGE, MOST_CHANGE)
    this.lastFrameAt = now

    const framesToWait = Math.max(1, Math.floor((period * TOLERANCE) / this.displayPeriod))
    const gap = now - this.lastStepAt
    if (gap < (framesToWait - 0.5) * this.displayPeriod) return
    this.lastStepAt = now
    const time = Math.min(gap, LONGEST_GAP)
    const steps = clamp(Math.round(time / period), 1, MOST_STEPS)
    for (let i = 0; i < steps; i++) this.advance(time / steps / 1000)
    this.draw()
  }
}
