/*
 * Keeps time for headless runs: `advance` adds to `elapsed`, from which `now` is derived, then
 * fires the due alarms that `after` and `every` put in one list. They fire in the order they were
 * set, not the order they fall due. `precise` reads real time, which stepping does not move.
 */
import { type Clock, guarded, remove } from '@/engine'
import { localCalendar } from '../calendar'

const START_TIME = Date.UTC(2026, 5, 15, 12)

interface Alarm {
  at: number
  period: number | null
  callback: () => void
}

/** A clock that moves only when it is stepped. */
export class SteppedClock implements Clock {
  readonly local = localCalendar.local
  readonly midnight = localCalendar.midnight
  readonly parse = localCalendar.parse
  private elapsed = 0
  private readonly alarms: Alarm[] = []

  private readonly startTime: number

  constructor(offset = 0) {
    this.startTime = START_TIME + offset
  }

  now(): number {
    return this.startTime + Math.round(this.elapsed)
  }

  precise(): number {
    return performance.now()
  }

  after(milliseconds: number, callback: () => void): () => void {
    return this.add({ at: this.elapsed + milliseconds, period: null, callback })
  }

  every(milliseconds: number, callback: () => void): () => void {
    return this.add({ at: this.elapsed + milliseconds, period: milliseconds, callback })
  }

  /** Alarms that are set meanwhile wait for the next step. */
  advance(milliseconds: number): void {
    this.elapsed += milliseconds
    if (this.alarms.length === 0) return
    for (const alarm of this.alarms.filter(({ at }) => at <= this.elapsed)) {
      // A callback earlier in this step may have cancelled this one.
      if (!this.alarms.includes(alarm)) continue
      // A repeating alarm fires once a step, however long that is: with a period of 10, a step of
      // 35 leaves it due at 20, so the next step fires it again.
      if (alarm.period === null) remove(this.alarms, alarm)
      else alarm.at += alarm.period
      guarded(alarm.callback)
    }
  }

  private add(alarm: Alarm): () => void {
    this.alarms.push(alarm)
    return () => remove(this.alarms, alarm)
  }
}
