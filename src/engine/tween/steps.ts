/*
 * The building blocks of a tween: moving values, calling back, and running other steps in order,
 * side by side or repeatedly. A parent passes time down through `advance`, and a finished step
 * hands back what it did not need, so no time is lost between steps. Position within a step is
 * kept in the step itself, so `rewind` has to reach all nested steps before they run again.
 */
import { guarded, reportError } from '../core/runtime'
import { TIME_EPSILON } from '../frame/scheduler'
import { Color } from '../math/color'
import type { Ease } from './easing'

/** What `advance` returns while a step is not over; otherwise it returns the time that it did not need. */
export const UNFINISHED = -1

/** The tween that a step belongs to. Any callback may stop or pause it. */
interface Run {
  readonly moving: boolean
}

/**
 * `rewind` resets progress only and leaves the target's values where they are. Time left over is 0
 * or more, so it can't be confused with `UNFINISHED`.
 */
export interface Step {
  rewind(): void
  advance(dt: number, run: Run): number
}

/** A target whose vectors are kept as single numbers names them, so that moving them makes no garbage. */
interface SplitsVectors {
  vectorFields(key: string): readonly [x: string, y: string] | undefined
}

type Numbers = Record<string, number>

interface Channel {
  holder: Numbers
  key: string
  value: number
  from: number
  to: number
}

/**
 * Flattens the values into one channel per number. A plain number given for a split vector goes to
 * both axes, and a part missing from a colour or vector object gets no channel, so it stays
 * untouched.
 */
function channelsOf(target: object, values: object): Channel[] {
  const channels: Channel[] = []
  const add = (holder: unknown, key: string, value: number) => {
    channels.push({ holder: holder as Numbers, key, value, from: 0, to: 0 })
  }
  for (const [key, value] of Object.entries(values) as [string, number | string | Numbers][]) {
    const split = (target as Partial<SplitsVectors>).vectorFields?.(key)
    if (split && typeof value !== 'string') {
      add(target, split[0], typeof value === 'number' ? value : value.x)
      add(target, split[1], typeof value === 'number' ? value : value.y)
    } else if (typeof value === 'number') {
      add(target, key, value)
    } else {
      const holder = (target as Record<string, unknown>)[key]
      // Parsed into a clone, because `set` on the holder itself would change the colour on screen
      // at once.
      const parts = typeof value === 'string' ? (holder as Color).clone().set(value) : value
      for (const part of holder instanceof Color ? 'rgba' : 'xy') {
        const number = (parts as Numbers)[part]
        if (number !== undefined) add(holder, part, number)
      }
    }
  }
  return channels
}

export class Move<T extends object> implements Step {
  private readonly channels: Channel[]
  private elapsed = 0
  private begun = false

  constructor(
    private readonly target: T,
    values: object,
    private readonly seconds: number,
    private readonly relative: boolean,
    private readonly ease: Ease,
    private readonly onUpdate?: (target: T, ratio: number) => void,
  ) {
    // Holders are looked up here, once. Replacing the target's colour or vector object later
    // leaves the move writing to the old one.
    this.channels = channelsOf(target, values)
  }

  rewind(): void {
    this.elapsed = 0
    this.begun = false
  }

  advance(dt: number): number {
    if (!this.begun) this.begin()
    this.elapsed += dt
    const over = this.elapsed >= this.seconds - TIME_EPSILON
    const ratio = over ? 1 : this.elapsed / this.seconds
    const eased = this.ease(ratio)
    for (let i = 0; i < this.channels.length; i++) {
      const { holder, key, from, to } = this.channels[i]
      // The last tick writes `to` itself, free of rounding and whatever the curve gives at 1.
      holder[key] = over ? to : from + (to - from) * eased
    }
    try {
      this.onUpdate?.(this.target, ratio)
    } catch (error) {
      reportError(error)
    }
    // `TIME_EPSILON` can end the move slightly early, where the difference would be negative.
    return over ? Math.max(0, this.elapsed - this.seconds) : UNFINISHED
  }

  private begin(): void {
    this.begun = true
    for (const channel of this.channels) {
      // Start values are read on the first advance after a rewind, not at construction. A relative
      // move by 10, repeated three times from 0, therefore ends at 30.
      channel.from = channel.holder[channel.key]
      channel.to = this.relative ? channel.from + channel.value : channel.value
    }
  }
}

export class Call implements Step {
  constructor(private readonly callback: () => unknown) {}

  rewind(): void {}

  advance(dt: number): number {
    guarded(this.callback)
    // A call takes no time, so the next step gets the whole tick.
    return dt
  }
}

export class Sequence implements Step {
  private index = 0

  constructor(private readonly steps: readonly Step[]) {}

  rewind(): void {
    this.index = 0
    for (const step of this.steps) step.rewind()
  }

  advance(dt: number, run: Run): number {
    let left = dt
    while (this.index < this.steps.length) {
      // A callback in the step before may have stopped or paused the tween. The index already
      // points to the next step, which starts when the tween goes on.
      if (!run.moving) return UNFINISHED
      // With steps of 0.3 and 0.5 seconds, a tick of 0.4 finishes the first and gives 0.1 to the
      // second.
      left = this.steps[this.index].advance(left, run)
      if (left === UNFINISHED) return UNFINISHED
      this.index++
    }
    return left
  }
}

export class Parallel implements Step {
  private readonly over: boolean[]

  constructor(private readonly steps: readonly Step[]) {
    this.over = steps.map(() => false)
  }

  rewind(): void {
    this.over.fill(false)
    for (const step of this.steps) step.rewind()
  }

  advance(dt: number, run: Run): number {
    let least = dt
    for (let i = 0; i < this.steps.length; i++) {
      if (this.over[i]) continue
      const left = this.steps[i].advance(dt, run)
      this.over[i] = left !== UNFINISHED
      // The slowest step decides: with 0.3 and 0.1 left over, 0.1 is returned. `UNFINISHED` is
      // below any time left, so one unfinished step keeps the whole unfinished.
      least = Math.min(least, left)
    }
    return least
  }
}

export class Repeat implements Step {
  private rounds = 0
  private roundIsFresh = true

  constructor(
    private readonly step: Step,
    private readonly times: number,
  ) {}

  rewind(): void {
    this.rounds = 0
    this.roundIsFresh = true
    this.step.rewind()
  }

  advance(dt: number, run: Run): number {
    let left = dt
    while (this.rounds < this.times) {
      const given = left
      left = this.step.advance(given, run)
      // A round begun in an earlier tick may have used time then, so just one begun and ended in
      // this call counts.
      const tookNoTime = this.roundIsFresh && left === given
      this.roundIsFresh = left !== UNFINISHED
      if (left === UNFINISHED) return UNFINISHED
      this.rounds++
      this.step.rewind()
      // An endless round of no length runs once a tick instead of hanging the game.
      if (tookNoTime && this.times === Infinity) return UNFINISHED
    }
    return left
  }
}
