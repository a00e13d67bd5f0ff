// Rolls of the logic generator. Two online peers must make the same rolls in the same order.
import type { LuckyEffect } from '@/chara/data/stats/formulas'
import { Utils } from '@/core/utils'
import type { PropertyType } from '@/data/vocab'
import { holds, stats, valueOf, worthOf } from './values'

/** Always rolls, even for a probability of 0 or 1. */
export function roll(probability: number): boolean {
  return Utils.randomWithRange(0, 1) <= probability
}

/** Rolls only for a probability above 0. */
export function rollIfAny(probability: number): boolean {
  return probability > 0 && roll(probability)
}

/** Like `rollIfAny`, for the few chances that lose a roll which equals them. */
export function rollBelow(probability: number): boolean {
  return probability > 0 && Utils.randomWithRange(0, 1) < probability
}

/** Rolls a property that is a chance; a player without it costs no roll. */
export function wins(player: number, property: PropertyType): boolean {
  return rollIfAny(valueOf(player, property))
}

/** Rolls a chance that grows with the player's luck. A win also triggers their effects for being lucky. */
export function winsByLuck(player: number, effect: LuckyEffect): boolean {
  if (!holds(player, effect) || !roll(worthOf(player, effect))) return false
  stats().triggerLuck(player)
  return true
}

/** One roll, none for an empty list. The first and the last come half as often as the others. */
export function pickOne<T>(list: readonly T[]): T | undefined {
  return Utils.randomPick(list, 1).at(0)
}
