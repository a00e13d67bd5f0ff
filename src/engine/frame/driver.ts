/** After a longer gap the lost time stays lost: nothing on the field may jump. */
const LONGEST_STEP = 0.1
/** How early a host frame may come, as a share of a step, and still count: displays jitter. */
const TOLERANCE = 0.3

/** Turns the host's frames, at whatever rate they come, into steps at no more than the target rate on average. */
export class FrameDriver {
  private lastStepAt: number | null = null
  private dueAt = 0

  constructor(
    private readonly step: (dt: number) => void,
    private readonly targetRate: () => number,
  ) {}

  /** `now` is the time stamp of a host frame in milliseconds. */
  feed(now: number): void {
    const period = 1000 / this.targetRate()
    if (this.lastStepAt === null) this.dueAt = now
    if (now < this.dueAt - period * TOLERANCE) return
    const dt = (now - (this.lastStepAt ?? now - period)) / 1000
    this.lastStepAt = now
    this.dueAt = Math.max(this.dueAt + period, now)
    this.step(Math.min(dt, LONGEST_STEP))
  }
}
