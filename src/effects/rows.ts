// The kinds of rows. A row reads its value when its turn comes, and rolls only when it reaches its chance.
import type { DescribedEffect, FormulaEffect, LuckyEffect } from '@/chara/data/stats/formulas'
import type { EffectType, PropertyType } from '@/data/vocab'
import { extendChain } from './chains'
import { nTimes, weighted } from './counts'
import { signRandomEnemies } from './creations'
import { roll, rollBelow, winsByLuck } from './rolls'
import { toRandomEnemies } from './targets'
import type { Condition, Effect, OnEnemy, Row, Trigger } from './triggers'
import { type Except, holds, partnerOf, stats, valueOf, worthOf } from './values'

/** Runs a trigger table, unless it would continue a chain of effects that has grown too large. */
export function runRows<T extends Trigger>(rows: readonly Row<T>[], trigger: T): void {
  extendChain(applyRows, rows, trigger)
}

/** Runs rows outside the guard on chains: a part of a table, or rows that work out a value and must not be skipped. */
export function applyRows<T extends Trigger>(rows: readonly Row<T>[], trigger: T): void {
  for (let i = 0; i < rows.length; i++) rows[i](trigger)
}

/** For a player whose value of the property is above 0. */
export function has<T extends Trigger, P extends PropertyType = PropertyType>(
  property: Except<P, FormulaEffect>,
  effect: Effect<T>,
): Row<T> {
  return (trigger) => {
    const value = valueOf<PropertyType>(trigger.player, property)
    if (value > 0) effect(trigger, value)
  }
}

/** Like `has`, but passes what the effect gives right now, just as its description says. */
export function gives<T extends Trigger>(property: DescribedEffect, effect: Effect<T>): Row<T> {
  return (trigger) => {
    if (holds(trigger.player, property)) effect(trigger, worthOf(trigger.player, property))
  }
}

/** Like `has`, for the properties whose negative values count too. */
export function nonZero<T extends Trigger>(property: PropertyType, effect: Effect<T>): Row<T> {
  return (trigger) => {
    const value = valueOf(trigger.player, property)
    if (value !== 0) effect(trigger, value)
  }
}

/** Like `has`, with the value multiplied by the trigger's weight. */
export function scaled<T extends Trigger>(property: PropertyType, effect: Effect<T>): Row<T> {
  return has(property, weighted(effect))
}

/** Makes the value the probability of the action. */
export function byChance<T extends Trigger>(action: Row<T>): Effect<T> {
  return (trigger, probability) => {
    if (roll(probability)) action(trigger)
  }
}

/** Gives the effect a fixed probability, and leaves it the value. */
export function withChance<T extends Trigger>(probability: number, effect: Effect<T>): Effect<T> {
  return (trigger, value) => {
    if (roll(probability)) effect(trigger, value)
  }
}

/** The property is the probability of the action. */
export function chance<T extends Trigger>(property: PropertyType, action: Row<T>): Row<T> {
  return has(property, byChance(action))
}

/** Like `chance`, for the few rows that lose a roll which equals their value. */
export function belowChance<T extends Trigger>(property: PropertyType, action: Row<T>): Row<T> {
  return has(property, (trigger, probability) => {
    if (rollBelow(probability)) action(trigger)
  })
}

/** Like `chance`, with the probability raised by the player's luck. */
export function luckyChance<T extends Trigger>(property: LuckyEffect, action: Row<T>): Row<T> {
  return (trigger) => {
    if (winsByLuck(trigger.player, property)) action(trigger)
  }
}

/** The property, times the weight, says how often the action happens. */
export function repeat<T extends Trigger>(property: PropertyType, action: Row<T>): Row<T> {
  return scaled(property, nTimes(action))
}

/** The property, times the weight, says how many random enemies the action is tried on. */
export function onRandomEnemies<T extends Trigger>(property: PropertyType, action: Row<T & OnEnemy>): Row<T> {
  return scaled(property, toRandomEnemies<T>(action))
}

/** The property, times the weight, says how many random enemies get the sign; without a sign, one is rolled. */
export function sign(property: PropertyType, type?: EffectType): Row {
  return scaled(property, signRandomEnemies(type))
}

/** Adds the property's value, times the weight, to what it has earned for the rest of the run. */
export function grow(property: PropertyType, announce = false): Row {
  return scaled(property, ({ player }, step) => stats().addForeverChangedValue(player, property, step, announce))
}

/** Like `grow`, by a fixed step, with the property as the probability. */
export function mayGrow(property: PropertyType, step: number, announce = true): Row {
  return chance(property, ({ player, weight = 1 }) =>
    stats().addForeverChangedValue(player, property, step * weight, announce),
  )
}

/** Counts the event in the day counter of the property, for a player who has it. */
export function countsForTheDay(property: PropertyType): Row {
  return has(property, ({ player }) => stats().addCountInOneDay(player, property))
}

/** Rows that run only under a condition. It is tested once, before any of them reads or rolls. */
export function when<T extends Trigger>(test: Condition<T>, ...rows: Row<T>[]): Row<T> {
  return (trigger) => {
    if (test(trigger)) applyRows(rows, trigger)
  }
}

/** Rows that read the partner's build and act for the partner. */
export function forPartner(...rows: Row[]): Row {
  return ({ player }) => applyRows(rows, { player: partnerOf(player) })
}
