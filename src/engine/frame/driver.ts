import { clamp } from '../math/numbers'

/** In milliseconds. What a longer gap would add stays lost: nothing on the field may jump. */
const LONGEST_STEP = 50
/** A display that is called 60 Hz may be a little slower, and 120 Hz a little slower than twice that. */
const TOLERANCE = 1.05
/** How fast the measures follow the frames, and by how much at most the display's period does for one late frame. */
const FOLLOWING = 0.1
const MOST_CHANGE = 0.2
/** What the browser needs for itself in each frame, in milliseconds. */
const BROWSER_WORK = 3

/**
 * Turns the display's frames, at whatever rate they come, into steps of the game. Hits and cooldowns are rounded to
 * whole steps, so the game plays alike only while these are about as long as at the target rate:
 * - On a fast display a step waits for every second frame, or third …, as long as it keeps up the target rate. The
 *   count never alternates, which would be seen as a stutter.
 * - On a slow one the time of each frame is played in two steps, unless the second would make the frames slower still.
 */
export class FrameDriver {
  private lastFrameAt: number | null = null
  private lastStepAt = 0
  private displayPeriod: number
  /** What a step and a drawing take, in milliseconds. */
  private stepWork = 0
  private drawWork = 0

  constructor(
    private readonly advance: (dt: number) => void,
    private readonly draw: () => void,
    private readonly targetRate: () => number,
    private readonly clock: () => number,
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
    const steps = clamp(Math.round(gap / period), 1, this.isOneStepBetter() ? 1 : 2)
    const dt = Math.min(gap / steps, LONGEST_STEP) / 1000
    const startedAt = this.clock()
    for (let i = 0; i < steps; i++) this.advance(dt)
    const steppedAt = this.clock()
    this.draw()
    this.stepWork += ((steppedAt - startedAt) / steps - this.stepWork) * FOLLOWING
    this.drawWork += (this.clock() - steppedAt - this.drawWork) * FOLLOWING
  }

  /** Whether a second step would make the frames longer, though one alone keeps up the speed of the game. */
  private isOneStepBetter(): boolean {
    const alone = this.frameLength(1)
    return alone < this.frameLength(2) && alone <= LONGEST_STEP * TOLERANCE
  }

  /** The display shows what so many steps have changed when it is next due after all the work. */
  private frameLength(steps: number): number {
    const work = steps * this.stepWork + this.drawWork + BROWSER_WORK
    return Math.ceil(work / this.displayPeriod) * this.displayPeriod
  }
}
