// The chances of critical and lethal hits, dodges and extra casts, and what such hits are worth.
import { BattleConstConfig } from '@/data/config/battle-const'
import {
  CustomBlessType as Bless,
  DailyChallengeType as Challenge,
  PropertyType as P,
  SkillName,
  type SkillRange,
  SkillType,
} from '@/data/vocab'
import { BattleConfigDataManager } from '@/managers'
import type { Measure, PlayerState } from '../player-state'
import { curseTags, isMelee } from './measures'

/** The dodge rate never exceeds this. */
const DODGE_CEILING = 0.99
/**
 * Used for the rate and for its cap, so the challenge is still felt by a player who is already at
 * the cap.
 */
const CHALLENGE_DODGE = 0.2

/** Where the formula of a weapon finds the parameters of its row. */
export interface WeaponParams {
  getCustomParam(index: number): number
}

/** What the lethal chance needs to know about the projectile that hits. */
export interface LethalSource {
  getSkillType(): SkillType
  getSkillRange(): SkillRange
  getSkillId(): number
}

/**
 * Left without a cap because `critDamageRate` needs the part that lies above it. Go through
 * `critRate` for the chance of a hit.
 */
function uncappedCritRate(p: PlayerState): number {
  const rate =
    p.value(P.CRIT_RATE_ADD) +
    p.blessingGain(Bless.CRIT_ADD) +
    p.per(P.EXTRA_CRIT_RATE_ADD_FOREVER_WHEN_NOT_CRIT) +
    p.per(P.CRIT_ADD_BY_SKILL_NUM) +
    p.signedPer(P.CRIT_RATE_ADD_ON_MOVE) +
    p.forever(P.CRIT_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START) +
    p.ifHeld(P.CRIT_EFFECTED_BY_DODGE) +
    p.ifHeld(P.CRIT_CAN_BE_EFFECTED_BY_SPEED)
  // Doubling comes before the cap: a sum of 0.35 becomes 0.7, and with a cap of 0.6 the remaining
  // 0.1 can spill into damage.
  return rate * p.factor(P.DOUBLE_CRIT_RATE, 2)
}

/**
 * A gain of 0 means that nothing changes the limit, so the cap falls back to 1. A larger limit is
 * cut to 1 too.
 */
export const maxCritRate: Measure = (p) => Math.min(1, p.gain(P.CRIT_LIMIT_CHANGE) || 1)
export const critRate: Measure = (p) => Math.min(uncappedCritRate(p), maxCritRate(p))

export function critDamageRate(p: PlayerState): number {
  const spills = p.value(P.CRIT_OVERFLOW_CHANGE_TO_CRIT_DAMAGE_ADD) !== 0
  // The spill joins the sum before the multipliers. With a base of 1.5, a rate of 0.9 and a cap of
  // 0.6 give 1.8, and +50 % critical damage makes that 2.7. `Math.max` keeps a rate below the cap
  // from lowering the damage.
  const rate =
    BattleConstConfig.CritDamageRate +
    p.value(P.CRIT_DAMAGE_ADD) +
    p.value(P.NON_NORMAL_DAMAGE_MULTI) +
    p.per(P.CRIT_DAMAGE_ADD_BY_DEFENCE) +
    p.per(P.CRIT_DAMAGE_MULTI_FOREVER_BY_COLLECT_MONEY) +
    (spills ? Math.max(0, uncappedCritRate(p) - maxCritRate(p)) : 0)
  return rate * (1 + p.value(P.CRIT_DAMAGE_MULTI)) * p.challengeFactor(Challenge.CRIT_DAMAGE_DOUBLE, 2)
}

const challengeDodge: Measure = (p) => (p.run.hasChallenge(Challenge.DODGE_AND_LIMIT_ADD) ? CHALLENGE_DODGE : 0)

export function dodgeRate(p: PlayerState): number {
  // The stab sword's run-long total also feeds `lethalRate`. With `SKILL_124_EFFECT_DODGE` the
  // same number counts here a second time, so changing how it grows moves both chances.
  const rate =
    p.value(P.DODGE_ADD) +
    p.blessingGain(Bless.DODGE_ADD) +
    challengeDodge(p) +
    p.per(P.EXTRA_DODGE_RATE_ADD_FOREVER_WHEN_NOT_DODGE) +
    p.per(P.DODGE_ADD_BY_SKILL_NUM) +
    p.per(P.DODGE_ADD_WHEN_MOVE) +
    p.per(P.DODGE_ADD_WHEN_SPRINT) +
    p.per(P.DODGE_ADD_BY_LOW_HP) +
    p.ifHeld(P.DODGE_CAN_BE_EFFECTED_BY_SPEED) +
    p.forever(P.DODGE_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START) +
    (p.has(P.SKILL_124_EFFECT_DODGE) ? p.forever(P.WEAPON_STAB_SWORD_LETHAL_ADD_FOREVER) : 0)
  // A player counts as standing once the continuous move time is 0.
  const poised = p.continuousMoveTime <= 0 && p.value(P.DODGE_DOUBLE_WHEN_STAND) !== 0
  // The doubling is applied before the cap, so 0.3 while standing becomes 0.6 and is then held at
  // the cap.
  return Math.min(rate * (poised ? 2 : 1) * p.factor(P.DODGE_RATE_HALF_BUT_EFFECT_DOUBLE, 0.5), maxDodgeRate(p))
}

export function maxDodgeRate(p: PlayerState): number {
  const cap = BattleConstConfig.MaxDodgeRate + p.value(P.DODGE_RATE_MAX_ADD) + challengeDodge(p)
  // The halving effect lowers the cap along with the rate. It acts before the ceiling: a cap of
  // 1.5 becomes 0.75, not half of 0.99.
  return Math.min(cap * p.factor(P.DODGE_RATE_HALF_BUT_EFFECT_DOUBLE, 0.5), DODGE_CEILING)
}

/**
 * Without a source this is the general chance; with one, the terms that depend on the hit are
 * added. The result is not capped here.
 */
export function lethalRate(p: PlayerState, source?: LethalSource | null): number {
  let rate =
    p.value(P.LETHAL_RATE_ADD) +
    p.blessingGain(Bless.LETHAL_RATE_ADD) +
    p.forever(P.WEAPON_STAB_SWORD_LETHAL_ADD_FOREVER) +
    p.per(P.EXTRA_LETHAL_RATE_ADD_FOREVER_WHEN_NOT_LETHAL) +
    (p.data.getHasBlock() ? p.gain(P.LETHAL_ADD_WHEN_BLOCK) : 0) +
    p.per(P.LETHAL_ADD_WHEN_CRAZY) +
    p.per(P.LETHAL_ADD_BY_NEGATIVE_TAGS) +
    p.per(P.LETHAL_RATE_ADD_BY_LUCK) +
    p.per(P.LETHAL_RATE_ADD_BY_DODGE)
  // Kept apart from the rate until the end, so that later additions are multiplied as well: 0.1
  // plus 0.05 for melee, doubled, gives 0.3.
  let factor =
    p.factor(P.LETHAL_RATE_DOUBLE_BUT_SELF_DAMAGED, 2) *
    (1 + p.ifHeld(P.DOUBLE_LETHAL_RATE_WHEN_CRAZY)) *
    p.challengeFactor(Challenge.LETHAL_RATE_AND_LETHAL_DAMAGE_DOUBLE, 2)
  if (!source) return rate * factor

  if (source.getSkillType() === SkillType.Main) factor *= p.factor(P.WEAPON_LETHAL_RATE_DOUBLE, 2)
  if (isMelee(p, source.getSkillRange())) rate += p.per(P.MELEE_LETHAL_ADD_BY_CRUSE_TAG_NUM)
  if (source.getSkillId() === SkillName.HELL_AXE) {
    const axe = BattleConfigDataManager.Instance.getSkillData(SkillName.HELL_AXE)
    // If the axe has no data its curse bonus is left out, while the doubling below still applies.
    if (axe) rate += hellAxeRate(p, axe)
    factor *= p.factor(P.SKILL_137_DOUBLE_LETHAL_RATE, 2)
  }
  return rate * factor
}

/**
 * Used for the hit itself and for the number in the weapon's description, so the two agree. A
 * parameter of 0.01 and 6 curse tags give 0.06.
 */
export function hellAxeRate(p: PlayerState, row: WeaponParams): number {
  return row.getCustomParam(0) * curseTags(p)
}

export function lethalDamageRate(p: PlayerState): number {
  // The bonus is added to the base before the doublings, and both doublings together make 4 times
  // the sum.
  return (
    (BattleConstConfig.LethalDamageRate + p.value(P.NON_NORMAL_DAMAGE_MULTI)) *
    p.factor(P.LETHAL_DAMAGE_DOUBLE, 2) *
    p.challengeFactor(Challenge.LETHAL_RATE_AND_LETHAL_DAMAGE_DOUBLE, 2)
  )
}

export const multiCastRate: Measure = (p) => p.gain(P.MULTI_CAST_RATE_ADD)
/**
 * The gain per skill comes on top of the plain one, and neither cast rate is capped here.
 */
export const linkedCastRate: Measure = (p) =>
  p.gain(P.LINKED_CAST_RATE_ADD) + p.per(P.LINKED_CAST_RATE_ADD_BY_SKILL_NUM)
