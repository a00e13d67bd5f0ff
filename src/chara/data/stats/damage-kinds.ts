// The bonus of each kind of damage (the receiver multiplies by 1 + bonus) and the pace of the lasting ones.
import { BattleConstConfig } from '@/data/config/battle-const'
import { DailyChallengeType as Challenge, PropertyType as P } from '@/data/vocab'
import type { Measure, PlayerState } from '../player-state'

/**
 * Seconds. Reductions can add up to 100 % or more, and without this floor an interval would reach
 * zero or go negative.
 */
const SHORTEST_TICK = 0.01

/** What the tick intervals need to know about the enemy that carries the status. */
export interface Afflicted {
  isBurned(): boolean
  isPoisoned(): boolean
}

/**
 * The shared part of the kinds that are not plain hits. `NON_NORMAL_DAMAGE_MULTI` also enters
 * critical and lethal damage in `chances.ts`, so one effect moves them together.
 */
function special(p: PlayerState, own: P): number {
  return p.value(own) + p.value(P.NON_NORMAL_DAMAGE_MULTI)
}

function elemental(p: PlayerState, own: P, more: number): number {
  // What a kind passes as `more` is inside the doubled sum: 0.2 of its own and 0.1 more give 0.3,
  // or 0.6 under the challenge. Adding it outside would leave it undoubled.
  const bonus =
    special(p, own) +
    p.forever(P.WEAPON_DRAGON_STAFF_ELEMENT_DAMAGE_MULTI_FOREVER) +
    p.per(P.ELEMENT_DAMAGE_MULTI_FOR_EACH_ABILITY) +
    more
  return bonus * p.challengeFactor(Challenge.ELEMENT_DAMAGE_DOUBLE, 2)
}

/**
 * Melee and ranged read their own effects without `special`, so the non-normal bonus does not
 * reach them.
 */
export const melee: Measure = (p) =>
  p.value(P.MELEE_BULLET_DAMAGE_MULTI) +
  p.ifHeld(P.MELEE_ATTACK_DAMAGE_MULTI_BY_SPEED_MULTI) +
  p.per(P.MELEE_DAMAGE_MULTI_WHEN_MOVE) +
  p.per(P.MELEE_DAMAGE_MULTI_BASE_ON_DEFENCE)

export const ranged: Measure = (p) => p.value(P.RANGE_BULLET_DAMAGE_MULTI)

/**
 * Freeze, thunder, burn and poison go through `elemental`, which gives them the dragon staff's
 * growth, the bonus for each ability and the challenge.
 */
export const freeze: Measure = (p) =>
  elemental(p, P.FREEZE_DAMAGE_MULTI, p.per(P.FREEZE_DAMAGE_MULTI_BY_DELETED_ABILITY))

export const thunder: Measure = (p) =>
  elemental(p, P.THUNDER_DAMAGE_MULTI, p.ifHeld(P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_SPEED))

export const burn: Measure = (p) =>
  elemental(
    p,
    P.BURN_DAMAGE_MULTI,
    p.forever(P.BURN_DAMAGE_FOREVER_MULTI_BY_BURN_KILL_WHEN_SLOW) +
      p.per(P.BURN_DAMAGE_MULTI_ACC_BY_BURN_KILL) +
      p.per(P.BURN_DAMAGE_MULTI_BY_BURN_TAG_NUM) +
      p.per(P.BURN_DAMAGE_MULTI_FOR_EACH_DEFENCE) +
      p.per(P.BURN_DAMAGE_MULTI_BY_LOW_HP),
  )

/**
 * Also read by a formula in `formulas.ts` that turns it into shield, at 1 for each percent and
 * rounded up. A new term here raises that shield too.
 */
export const poison: Measure = (p) =>
  elemental(
    p,
    P.POISON_DAMAGE_MULTI,
    p.forever(P.POSION_DAMAGE_MULTI_FOREVER_BY_POSION_ENEMY_DAMAGED) +
      p.ifHeld(P.POISON_DAMAGE_EFFECTED_BY_BACK_POWER) +
      p.per(P.POISON_DAMAGE_MULTI_BY_MAX_HP),
  )

/**
 * Bleeding and the kinds below start from `special`, so the element bonuses and their doubling
 * leave them alone.
 */
export const bleed: Measure = (p) =>
  special(p, P.BLEED_DAMAGE_MULTI) +
  p.forever(P.SKILL_110_KILL_FOREVER_BLEED_DAMAGE) +
  p.per(P.BLEED_DAMAGE_MULTI_BY_DAMAGED_HP) +
  p.per(P.BLEED_DAMAGE_MULTI_WHEN_CRAZY)

export const holy: Measure = (p) =>
  special(p, P.HOLY_DAMAGE_MULTI) +
  p.forever(P.SKILL_129_HOLY_DAMAGE_MULTI_FOREVER) +
  p.per(P.HOLY_DAMAGE_MULTI_BY_DEFENCE) +
  p.per(P.HOLY_DAMAGE_MULTI_FOR_EACH_RECOVER) +
  p.ifHeld(P.HOLY_DAMAGE_CAN_BE_EFFECTED_BY_DODGE) +
  p.ifHeld(P.HOLY_DAMAGE_EFFECTED_BY_SPEED_BONUS)

export const explode: Measure = (p) =>
  special(p, P.EXPLODE_DAMAGE_MULTI) + p.per(P.EXPLODE_DAMAGE_MULTI_FOR_EACH_DEFENCE)

export const shadow: Measure = (p) => special(p, P.DARKNESS_DAMAGE_MULTI) + p.per(P.SHADOW_DAMAGE_MULTI_BY_EXTRA_MAX_HP)

export const chaos: Measure = (p) => special(p, P.CHAOS_DAMAGE_MULTI) + p.forever(P.CHAOS_DAMAGE_MULTI_FOREVER_BY_HURT)

/**
 * The enemy may be left out, which gives the interval without the part that depends on its other
 * statuses.
 */
export function bleedInterval(p: PlayerState, enemy?: Afflicted | null): number {
  // The cuts multiply instead of adding up: two of 50 % leave a quarter of the time, not none.
  const seconds =
    BattleConstConfig.BleedDamageIntervalTime *
    (1 - p.gain(P.BLEED_INTERVAL_TIME_REDUCE_RATE)) *
    (1 - p.ifHeld(P.BLEED_INTERVAL_CAN_BE_EFFECTED_BY_CD)) *
    (enemy?.isBurned() ? 1 - p.gain(P.BLEED_INTERVAL_REDUCE_ON_BURN_ENEMY) : 1)
  return Math.max(SHORTEST_TICK, seconds)
}

export function burnInterval(p: PlayerState, enemy?: Afflicted | null): number {
  // Burn and poison mirror each other: poison on the enemy shortens burn ticks and burn shortens
  // poison ticks. An enemy with both can have both sped up.
  const cut = enemy?.isPoisoned() ? p.gain(P.BURN_INTERVAL_MULTI_WHEN_POISON) : 0
  return elementInterval(p, BattleConstConfig.BurnDamageIntervalTime, cut)
}

export function poisonInterval(p: PlayerState, enemy?: Afflicted | null): number {
  const cut = enemy?.isBurned() ? p.gain(P.POISON_INTERVAL_MULTI_WHEN_BURN) : 0
  return elementInterval(p, BattleConstConfig.PoisonDamageIntervalTime, cut)
}

function elementInterval(p: PlayerState, seconds: number, cut: number): number {
  // The status cut and the halving multiply, so a cut of 0.5 together with the halving leaves a
  // quarter of the base interval.
  return Math.max(SHORTEST_TICK, seconds * (1 - cut) * p.factor(P.BUNR_AND_POISON_DAMAGE_INTERVAL_HALF, 0.5))
}
