/*
 * Changes the value and type of a contact before it becomes a hit. A critical or lethal factor
 * multiplies the value in place and replaces the type, and rounding comes last.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { HitType, PropertyType as P } from '@/data/vocab'
import { has, stats } from '@/effects'
import { raise, type Valued } from '../damage/multipliers'

/** The contact of a projectile or a minion, while its damage is being worked out. */
export interface Blow extends Valued {
  type: HitType
}

/**
 * The bonus shrinks with the enemy's health: 0.5 adds half at full health and a quarter at half
 * health.
 */
const againstTheHealthy = has<Blow>(P.CRIT_DAMAGE_MULTI_BY_ENEMY_HP_PERCENTAGE, (blow, bonus) =>
  raise(blow, bonus * blow.enemy.getCurHpPercentage()),
)

export const countMissedCrit = has<Blow>(P.EXTRA_CRIT_RATE_ADD_FOREVER_WHEN_NOT_CRIT, ({ player }) =>
  stats().addUnCritCount(player),
)

export function makeCritical(blow: Blow): void {
  blow.value *= blow.enemy._critDamageRate
  blow.type = HitType.DAMAGE_CRIT
  againstTheHealthy(blow)
}

export function makeLethal(blow: Blow, factor: number): void {
  blow.value *= factor
  blow.type = HitType.DAMAGE_LETHAL
}

/**
 * Rounds to the nearest whole number, so 7.6 becomes 8, and raises anything lower to the minimum.
 */
export function roundOff(blow: Blow): void {
  blow.value = Math.round(Math.max(BattleConstConfig.MinDamage, blow.value))
}
