import { remove } from '../core/lists'
import { Roster } from '../frame/roster'
import type { Color, ColorLike } from '../math/color'
import type { XY } from '../math/vec2'
import { type Easing, easings } from './easing'
import { Call, Move, Parallel, Repeat, Sequence, type Step, UNFINISHED } from './steps'

type Goal<Key, Value> = Value extends number
  ? number
  : Value extends Color
    ? ColorLike | Partial<Pick<Color, 'r' | 'g' | 'b' | 'a'>>
    : Value extends XY
      ? XY | (Key extends 'scale' ? number : never)
      : never

/** The numbers, vectors and colours of a target. A node's `scale` also takes one number for both axes. */
type TweenValues<T> = { [Key in keyof T]?: Goal<Key, T[Key]> }

interface TweenOptions<T> {
  easing?: Easing
  /** Runs after the values are written, with the elapsed fraction before easing. The last call has exactly 1. */
  onUpdate?: (target: T, ratio: number) => void
}

/** The handle of a tween, whatever its target. All three calls are harmless at any time. */
export interface TweenHandle {
  stop(): void
  pause(): void
  resume(): void
}

interface Ticking extends TweenHandle {
  tick(dt: number): void
}

interface Chain {
  asStep(): Step
}

const running = new Roster<Ticking>((one, dt) => one.tick(dt))
const byTarget = new Map<object, Ticking[]>()

/** A chain of steps on one target. Each step reads its start values when it begins. */
export class Tween<T extends object = object> implements TweenHandle {
  private steps: Step[] = []
  private root: Step | null = null
  private paused = false
  private firstTick = true

  constructor(private readonly target: T) {}

  get moving(): boolean {
    return this.root !== null && !this.paused
  }

  to(seconds: number, values: TweenValues<T>, options?: TweenOptions<T> | Easing): this {
    return this.move(seconds, values, false, options)
  }

  by(seconds: number, values: TweenValues<T>, options?: TweenOptions<T> | Easing): this {
    return this.move(seconds, values, true, options)
  }

  set(values: TweenValues<T>): this {
    return this.to(0, values)
  }

  delay(seconds: number): this {
    return this.to(seconds, {})
  }

  call(callback: () => unknown): this {
    return this.add(new Call(callback))
  }

  /** Unstarted tweens, of any target, one after the other. They stop and pause with this one. */
  sequence(...tweens: Chain[]): this {
    return this.add(new Sequence(tweens.map((one) => one.asStep())))
  }

  /** Unstarted tweens, of any target, side by side. They stop and pause with this one. */
  parallel(...tweens: Chain[]): this {
    return this.add(new Parallel(tweens.map((one) => one.asStep())))
  }

  /** Repeats the whole chain so far. */
  repeat(times: number): this {
    this.steps = [new Repeat(this.asStep(), times)]
    return this
  }

  repeatForever(): this {
    return this.repeat(Infinity)
  }

  /** Starts from the first step, also when it has run before. The first tick shows the start and takes no time. */
  start(): this {
    this.stop()
    if ((this.target as { valid?: boolean }).valid === false) return this
    this.root = this.asStep()
    this.root.rewind()
    this.paused = false
    this.firstTick = true
    running.join(this)
    const siblings = byTarget.get(this.target)
    if (siblings) siblings.push(this)
    else byTarget.set(this.target, [this])
    return this
  }

  stop(): void {
    if (!this.root) return
    this.root = null
    running.leave(this)
    const siblings = byTarget.get(this.target) ?? []
    remove<Ticking>(siblings, this)
    if (siblings.length === 0) byTarget.delete(this.target)
  }

  pause(): void {
    this.paused = true
  }

  resume(): void {
    this.paused = false
  }

  asStep(): Step {
    return new Sequence(this.steps)
  }

  tick(dt: number): void {
    const root = this.root
    if (!root || this.paused) return
    const time = this.firstTick ? 0 : dt
    this.firstTick = false
    if (root.advance(time, this) !== UNFINISHED && this.root === root) this.stop()
  }

  private move(seconds: number, values: object, relative: boolean, options: TweenOptions<T> | Easing = 'linear'): this {
    const ease = easings[typeof options === 'string' ? options : (options.easing ?? 'linear')]
    const onUpdate = typeof options === 'string' ? undefined : options.onUpdate
    return this.add(new Move(this.target, values, seconds, relative, ease, onUpdate))
  }

  private add(step: Step): this {
    this.steps.push(step)
    return this
  }
}

export function tween<T extends object>(target: T): Tween<T> {
  return new Tween(target)
}

/** These act on the tweens that a target has now, not on later ones. A node and its components are separate targets. */
export const tweens = {
  stopAll(target: object): void {
    const present = byTarget.get(target)
    while (present?.length) present[present.length - 1].stop()
  },
  pauseAll(target: object): void {
    for (const one of byTarget.get(target) ?? []) one.pause()
  },
  resumeAll(target: object): void {
    for (const one of byTarget.get(target) ?? []) one.resume()
  },
  /** The running tweens of one target, or of all. */
  count(target?: object): number {
    return target ? (byTarget.get(target)?.length ?? 0) : running.size
  },
}

export function tickTweens(dt: number): void {
  running.pass(dt)
}

export function stopEveryTween(): void {
  for (const target of byTarget.keys()) tweens.stopAll(target)
}
