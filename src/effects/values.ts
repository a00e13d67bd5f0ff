// Reading a player's build.
import type { DescribedEffect } from '@/chara/data/stats/formulas'
import type { PropertyType } from '@/data/vocab'
import { BattleObjectManager, CharaDataManager } from '@/managers'

/** Damage that is a share of an enemy's hp stops at this many times the player's attack. */
const HP_DAMAGE_CAP = 30

export const world = () => BattleObjectManager.Instance
export const stats = () => CharaDataManager.Instance

/**
 * Refuses some effects: the value of one that grows, or has a formula, is only a part of what it gives. `worthOf` returns
 * what its description shows.
 */
export type Except<P extends PropertyType, Refused extends PropertyType> = P & ([P] extends [Refused] ? never : P)
/** A property whose value is all there is to it. */
export type Plain<P extends PropertyType> = Except<P, DescribedEffect>

/** What the effect gives the player right now, just as its description says; 0 without it. */
export function worthOf(player: number, effect: DescribedEffect): number {
  return stats().getWorth(player, effect)
}

/** The player's sum of the property; 0 without it. */
export function valueOf<P extends PropertyType>(player: number, property: Plain<P>): number {
  return stats().getPropertyValueByType(player, property)
}

/** The value, with a negative sum ignored. */
export function gainOf<P extends PropertyType>(player: number, property: Plain<P>): number {
  return Math.max(0, valueOf(player, property))
}

export function holds(player: number, property: PropertyType): boolean {
  return valueOf(player, property) > 0
}

/** The factor of a bonus: 1 plus the player's value, where that is above 0. */
export function raisedBy(player: number, property: PropertyType): number {
  return 1 + gainOf(player, property)
}

/** The factor of a switch that doubles something: 2 for a player who holds it, else 1. */
export function doubledBy(player: number, property: PropertyType): number {
  return holds(player, property) ? 2 : 1
}

/** A share of the player's attack, through the damage formula. */
export function attackShare(player: number, share: number): number {
  return stats().calculateDamage(player, share * stats().getAttackDamage(player))
}

export function cappedByAttack(player: number, damage: number): number {
  return Math.min(damage, HP_DAMAGE_CAP * stats().getAttackDamage(player))
}

export function partnerOf(player: number): number {
  return stats().getOtherCharaIndex(player)
}
