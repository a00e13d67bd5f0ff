// Rows that may act only so often.
import type { Cooldown } from '@/chara/controller/today'
import type { PropertyType } from '@/data/vocab'
import { roll } from './rolls'
import { has } from './rows'
import type { CharaTrigger, Condition, Effect, OnEnemy, Row } from './triggers'

/** At most once in so many seconds on one enemy. The rest begins whatever the effect then rolls. */
export function resting<T extends OnEnemy>(seconds: number, property: PropertyType, effect: Effect<T>): Row<T> {
  return has(property, (trigger, value) => {
    const { life } = trigger.enemy
    if (!life.isReady(property)) return
    life.rest(property, seconds)
    effect(trigger, value)
  })
}

/** A chance that rests only after it was won. Without `seconds` it is won once in an enemy's life. */
export function wonOnce<T extends OnEnemy>(property: PropertyType, effect: Effect<T>, seconds = Infinity): Row<T> {
  const take = resting(seconds, property, effect)
  return has(property, (trigger, value) => {
    if (trigger.enemy.life.isReady(property) && roll(value)) take(trigger)
  })
}

export function isCooledDown(cooldown: Cooldown): Condition<CharaTrigger> {
  return ({ chara }) => !chara.today[cooldown].isRunning
}

/** Starts one of the character's cooldowns with the effect. The row waits for it with `isCooledDown`. */
export function startsCooldown<T extends CharaTrigger>(
  cooldown: Cooldown,
  seconds: number,
  effect: Effect<T>,
): Effect<T> {
  return (trigger, value) => {
    trigger.chara.today[cooldown].left = seconds
    effect(trigger, value)
  }
}

/** The first time of each day, for each character. */
export function oncePerDay<T extends CharaTrigger>(action: Row<T>): Row<T> {
  const key = Symbol()
  return (trigger) => {
    const { spentRows } = trigger.chara.today
    if (spentRows.has(key)) return
    spentRows.add(key)
    action(trigger)
  }
}
