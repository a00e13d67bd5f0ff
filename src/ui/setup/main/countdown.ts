import { Formatter } from '@/app/text/formatter'
import { engine } from '@/engine'

/** Shows the time left until a moment. The text changes only when a second has passed. */
export class Countdown {
  private end = 0
  private shownSeconds = -1

  /** `show` is given null once the moment has come. */
  constructor(private readonly show: (clock: string | null) => void) {}

  get isOver(): boolean {
    return engine.platform.clock.now() >= this.end
  }

  /** In milliseconds since the epoch. */
  setEnd(end: number): void {
    this.end = end
    this.shownSeconds = -1
    this.tick()
  }

  tick(): void {
    const seconds = this.isOver ? Infinity : Math.floor((this.end - engine.platform.clock.now()) / 1000)
    if (seconds === this.shownSeconds) return
    this.shownSeconds = seconds
    this.show(this.isOver ? null : Formatter.formatTime_hms(seconds))
  }
}
