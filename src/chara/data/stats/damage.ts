// What every damage of a player passes through, and what the build adds to volleys and minions.
import { Utils } from '@/core/utils'
import { BattleConstConfig } from '@/data/config/battle-const'
import {
  CustomBlessType as Bless,
  DailyChallengeType as Challenge,
  PropertyType as P,
  type SkillRange,
  SkillType,
} from '@/data/vocab'
import { roll, rollIfAny } from '@/effects'
import { BattleObjectManager, BattleProcessManager, GameManager } from '@/managers'
import type { Measure, PlayerState } from '../player-state'
import { speedBonus } from './body'
import { isMelee } from './measures'

/**
 * Compared with the attacks of the day, so the bonus falls on multiples of ten. A count of 0 is
 * one of them.
 */
const ATTACKS_PER_EXTRA_WAVE = 10
/**
 * Pickups needed for one spending. The count must reach this number, and 49 itself is enough.
 */
const PICKUPS_PER_EXTRA_WAVE = 49

/**
 * Run-long totals that go into `damageRate`. They are added to the other percentages, so none of
 * them compounds with another.
 */
const DAMAGE_GROWTH = [
  P.DAMAGE_MULTI_FOREVER_BY_ENEMY_DAMAGED,
  P.DAMAGE_MULTI_BASE_ON_LEVEL,
  P.DAMAGE_MULTI_FOREVER_BY_SPRINT,
  P.DAMAGE_MULTI_FOREVER_BY_SPRINT_NAGATIVE,
  P.DAMAGE_MULTI_FOREVER_BY_ANY_DEAD,
  P.DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP,
  P.DAMAGE_MULTI_FOREVER_ON_DAY_START,
  P.DAMAGE_MULTI_FOREVER_BY_RECOMMEND,
  P.DAMAGE_MULTI_FOREVER_ON_DAY_END,
  P.DAMAGE_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START,
]

export function calculateDamage(p: PlayerState, base: number): number {
  // The flat bonus comes first and is multiplied as well: (20 + 2) * 1.5 = 33. The other order
  // would give 32.
  return (base + damageAdd(p)) * damageRate(p)
}

export function damageAdd(p: PlayerState): number {
  // Rounds the whole sum once, so fractions can add up to a point: 2.7 and 0.4 give 3.
  // `Math.floor` goes downwards, so -0.5 becomes -1.
  return Math.floor(
    p.value(P.DAMAGE_ADD) +
      p.blessingGain(Bless.DAMAGE_ADD) +
      (GameManager.Instance.isMobie() ? BattleProcessManager.Instance.getCurReviveCount() : 0) +
      p.signedPer(P.DAMAGE_ADD_BY_SELF_MAX_HP) +
      p.signedPer(P.DAMAGE_ADD_BY_DEFENCE) +
      p.per(P.DAMAGE_ADD_BY_USING_MOUSE),
  )
}

/** Unbounded: below 0 the receiver's minimum damage applies. */
export function damageRate(p: PlayerState): number {
  // One sum with no products: two bonuses of 50 % give 2, not 2.25. The minus sign at the end of
  // the `DOUBLE_WEAPON_BUT_DAMAGE_REDUCE` line belongs to the speed term after it, so take care
  // when adding a line there. Under that challenge a speed rate of 1.3 costs 0.3, while a slowed
  // player gains. `OTHER_DAMAGE_MULTI` is read from the partner who holds it.
  return (
    1 +
    p.signedPer(P.DAMAGE_MULTI_ON_MOVE) +
    p.signedPer(P.DAMAGE_MULTI_WHEN_CRAZY) +
    p.signedPer(P.DAMAGE_MULTI_BY_CUR_SHIELD) +
    p.signedPer(P.DAMAGE_MULTI_BY_MONEY) +
    p.signedPer(P.DAMAGE_MULTI_BY_INFLUENCE) +
    p.signedPer(P.DAMAGE_MULTI_ACC_BY_MINION_DEAD) +
    p.signedPer(P.DAMAGE_MULTI_ACC_IN_ONE_DAY_BY_ATTACK) +
    p.signedPer(P.DAMAGE_MULTI_BY_SKILL_NUM) +
    p.signedPer(P.DAMAGE_MULTI_FOR_EACH_OLD_GOD) +
    p.signedPer(P.DAMAGE_MULTI_BY_NEGATIVE_TAG_NUM) +
    p.signedPer(P.DAMAGE_MULTI_BY_DAY_TIMER) +
    p.signedPer(P.DAMAGE_MULTI_ACC_BY_KILL_ENEMY) +
    p.signedPer(P.DAMAGE_MULTI_BY_BACK_POWER_MULTI) +
    p.signedPer(P.DAMAGE_MULTI_BY_DAMAGED_HP) +
    p.signedPer(P.DAMAGE_MULTI_BY_LEVEL) +
    p.signedPer(P.DAMAGE_MULTI_BY_MAX_HP) +
    p.signedPer(P.DAMAGE_MULTI_BY_CURSE_FIRE_LOCK_LEVEL) +
    p.signedPer(P.DAMAGE_MULTI_BY_DELETED_LEVEL) +
    p.signedPer(P.DAMAGE_MULTI_BY_VOLUME) +
    p.signedPer(P.DAMAGE_MULTI_FOR_EACH_DODGE) +
    p.foreverSum(DAMAGE_GROWTH) +
    p.partner.value(P.OTHER_DAMAGE_MULTI) +
    p.blessing(Bless.DAMAGE_MULTI) +
    p.blessing(Bless.DOUBLE_WEAPON_BUT_DAMAGE_REDUCE) -
    (p.run.hasChallenge(Challenge.DAMAGE_REDUCE_BY_SPEED_BONUS) ? speedBonus(p) : 0) +
    p.value(P.DAMAGE_MULTI)
  )
}

/**
 * A gain from the build replaces the configured minimum instead of adding to it, and 0 falls back
 * to the configured one.
 */
export const minDamage: Measure = (p) => p.gain(P.DAMAGE_MIN) || BattleConstConfig.MinDamage

/** Call it once per volley: it rolls, and it spends the counted pickups. */
export function takeExtraWaves(p: PlayerState, range: SkillRange): number {
  let waves = p.value(P.WAVE_ADD)
  const roundAttack = p.attacksToday % ATTACKS_PER_EXTRA_WAVE === 0
  // Besides the count and the effect, this needs the player to have a controller on the field.
  if (roundAttack && p.has(P.WAVE_ADD_BY_10_ATTACK) && BattleObjectManager.Instance.getCharaController(p.index)) {
    waves += p.value(P.WAVE_ADD_BY_10_ATTACK)
  }
  if (p.has(P.WAVE_ADD_BY_COLLECT_MONEY) && p.today(P.WAVE_ADD_BY_COLLECT_MONEY) >= PICKUPS_PER_EXTRA_WAVE) {
    // Clears the whole count instead of taking 49 off, so with 60 pickups the other 11 are lost.
    // The spending happens only while the effect is held.
    p.dayCounts.delete(P.WAVE_ADD_BY_COLLECT_MONEY)
    waves += p.value(P.WAVE_ADD_BY_COLLECT_MONEY)
  }
  // The value is a chance here, not a number of waves: a success adds exactly one.
  if (isMelee(p, range) && rollIfAny(p.value(P.WAVE_ADD_WHEN_MELEE_ATTACK))) waves++
  return waves
}

export function extraSplits(p: PlayerState, type: SkillType): number {
  // The weapon bonus counts for main skills only; the general one goes to other types too.
  return p.value(P.SPLIT_ADD) + (type === SkillType.Main ? p.gain(P.WEAPON_SPLIT_ADD) : 0)
}

export function rollChaos(p: PlayerState, low: number, high: number): number {
  const highBonus =
    p.value(P.CHAOS_DAMAGE_MAX_MULTI) +
    p.forever(P.CHAOS_MAX_DAMAGE_INCREASE_BY_COLLISION) +
    p.signedPer(P.CHAOS_MAX_DAMAGE_MULTI_BY_EXTRA_HP)
  // Both ends have bonuses of their own. A range of 10 to 20 with 0.2 on the low end and 0.5 on
  // the high end is rolled between 12 and 30.
  const upper = high * (1 + highBonus)
  // The top result uses the raised upper end. Good luck improves this chance, as the effect's
  // formula in `formulas.ts` shows, and bad luck does not lower it.
  if (p.has(P.CHAOS_DAMAGE_MUST_MAX) && roll(p.worth(P.CHAOS_DAMAGE_MUST_MAX))) return upper
  return Utils.randomWithRange(low * (1 + p.value(P.CHAOS_DAMAGE_MIN_MULTI)), upper)
}

export const summonHpBonus: Measure = (p) =>
  p.value(P.MINION_HP_MULTI) +
  p.per(P.MINION_HP_MULTI_BY_TAG_NUM) +
  p.per(P.MINION_HP_MULTI_BY_DEFENCE) +
  p.per(P.MINION_HP_MULTI_BY_MONEY)

export const summonAttackBonus: Measure = (p) =>
  p.value(P.MINION_ATTACK_MULTI) + p.per(P.MINION_ATTACK_MULTI_BY_TAG_NUM) + p.per(P.MINION_ATTACK_MULTI_BY_MONEY)

/**
 * The part from soul is a whole number of steps: with a soul of 250 and an effect value of 100 it
 * adds 2.
 */
export const extraSummons: Measure = (p) => p.value(P.MINION_CREATE_NUM_ADD) + p.worth(P.MINION_NUM_ADD_BY_SOUL)
