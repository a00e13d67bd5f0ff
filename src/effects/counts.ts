// How much and how often. A fractional number of repetitions counts as the next whole one.
import type { Effect, Row, Trigger } from './triggers'

export function times(count: number, action: (index: number) => void): void {
  for (let i = 0; i < count; i++) action(i)
}

/** Makes the value the number of repetitions. */
export function nTimes<T extends Trigger>(action: Row<T>): Effect<T> {
  return (trigger, count) => {
    for (let i = 0; i < count; i++) action(trigger)
  }
}

/** One call of the effect with a fixed number, times the trigger's weight. */
export function amount<T extends Trigger>(value: number, effect: Effect<T>): Row<T> {
  return (trigger) => effect(trigger, value * (trigger.weight ?? 1))
}

export function weighted<T extends Trigger>(effect: Effect<T>): Effect<T> {
  return (trigger, value) => effect(trigger, value * (trigger.weight ?? 1))
}

/** One call for each unit of the trigger's weight, which is spent on that. */
export function perWeight<T extends Trigger, Rest extends unknown[]>(
  action: (trigger: T, ...rest: Rest) => void,
): (trigger: T, ...rest: Rest) => void {
  return (trigger, ...rest) => times(trigger.weight ?? 1, () => action({ ...trigger, weight: 1 }, ...rest))
}

/** Multiplies the value by one of the player's numbers, read at that moment. */
export function per<T extends Trigger>(measure: (player: number) => number, effect: Effect<T>): Effect<T> {
  return (trigger, value) => effect(trigger, value * measure(trigger.player))
}

export function rounded<T extends Trigger>(round: (value: number) => number, effect: Effect<T>): Effect<T> {
  return (trigger, value) => effect(trigger, round(value))
}

/** Skips the effect for a value of 0 or less: a volley of 0 would still fire what the build adds to every volley. */
export function ifAny<T extends Trigger>(effect: Effect<T>): Effect<T> {
  return (trigger, value) => {
    if (value > 0) effect(trigger, value)
  }
}
