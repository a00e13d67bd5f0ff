// Attack, defence, cooldown, knock-back and size.
import {
  CustomBlessType as Bless,
  DailyChallengeType as Challenge,
  PropertyType as P,
  type SkillRange,
  SkillType,
} from '@/data/vocab'
import { BattleObjectManager } from '@/managers'
import type { Measure, PlayerState } from '../player-state'
import { isMelee } from './measures'

/** The defence that halves a hit, and the cooldown stat that halves a cooldown. */
const HALVING_DEFENCE = 12
const HALVING_COOLDOWN = 20

/**
 * Gains in this list are flat: they join the base attack before the multiplier. Those in
 * ATTACK_MULTI_GROWTH are fractions added to the multiplier, so a property in the wrong list
 * changes its weight entirely.
 */
const ATTACK_ADD_GROWTH = [
  P.ATTACK_ADD_FOREVER_BY_SKIP_SHOP,
  P.ATTACK_ADD_FOREVER_BY_COLLECT_TREASURE,
  P.ATTACK_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.ATTACK_FOREVER_ADD_BY_DEAD,
  P.SPRINT_DODGE_ATTACK_ADD_FOREVER,
  P.ATTACK_ADD_FOREVER_BY_NO_HURT_ON_DAY_END,
  P.ATTACK_ADD_FOREVER_ON_DAY_START,
  P.ATTACK_ADD_FOREVER_ON_DAY_END_BASE_EMOJI_COUNT,
]
const ATTACK_MULTI_GROWTH = [
  P.ATTACK_MULTI_FOREVER_BY_BACK_POWER_WALL,
  P.ATTACK_MULTI_FOREVER_BY_DODGE,
  P.ATTACK_MULTI_FOREVER_BY_QTE_SIGN_PERFECT,
  P.ATTACK_MULTI_FOREVER_BY_RECOMMEND,
]
const DEFENCE_GROWTH = [
  P.DEFENCE_ADD_ON_DAY_START,
  P.DEFENCE_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.DEFENCE_ADD_FOREVER_BY_HURT_MAX_HP_ON_DAY_END,
  P.DEFENCE_ADD_FOREVER_BY_DEAD,
]
const BACK_POWER_GROWTH = [
  P.SKILL_204_BACK_POWER_FOREVER_MULTI,
  P.BACK_POWER_MULTI_FOREVER_BY_SWIFT_CAST,
  P.BACK_POWER_FOREVER_MULTI_BY_QTE_SIGN_PERFECT,
]

/**
 * The swap exchanges the finished results, bonuses included. Measures that read defence follow it,
 * so effects growing with defence then grow with the attack formula.
 */
export const attack: Measure = (p) => (p.has(P.ATK_DEF_SWAP) ? defenceFormula(p) : attackFormula(p))
export const defence: Measure = (p) => (p.has(P.ATK_DEF_SWAP) ? attackFormula(p) : defenceFormula(p))

function attackFormula(p: PlayerState): number {
  const add =
    p.value(P.ATTACK_ADD) +
    p.foreverSum(ATTACK_ADD_GROWTH) +
    p.signedPer(P.ATTACK_ADD_BY_LOCKED_SHOP_ITEM_NUM) +
    p.signedPer(P.ATTACK_ADD_BY_EXTRA_HP)
  const multi =
    p.value(P.ATTACK_MULTI) +
    p.foreverSum(ATTACK_MULTI_GROWTH) +
    p.ifHeld(P.ATTACK_CAN_BE_EFFECTED_BY_SPEED) +
    p.per(P.ATTACK_MULTI_BY_USING_GAMEPAD) +
    p.per(P.ATTACK_MULTI_FOR_EACH_OLD_GOD) +
    p.per(P.ATTACK_MULTI_BY_MONEY_TAG_NUM) +
    p.per(P.ATTACK_MULTI_BY_GROW_TAG_NUM) +
    p.per(P.ATTACK_MULTI_BY_CURSE_TAG_NUM) +
    p.signedPer(P.ATTACK_MULTI_FOR_EACH_ABILITY) +
    p.per(P.ATTACK_MULTI_BY_3_TAGS) +
    p.per(P.ATTACK_MULTI_FOR_EACH_RECOVER) +
    p.per(P.ATTACK_MULTI_BY_DELETED_ABILITY) +
    p.per(P.ATTACK_MULTI_BY_DELETE_TIME)
  // Percentages are summed before they are applied, not compounded: a base of 20, 5 flat and
  // bonuses of 0.3 and 0.2 give 25 * 1.5 = 37.5.
  return (p.data.getAttackDamage() + add) * (1 + multi)
}

function defenceFormula(p: PlayerState): number {
  const add =
    p.value(P.DEFENCE_ADD) +
    p.blessingGain(Bless.DEFENCE_ADD) +
    p.per(P.DEFENCE_ADD_ON_STOP) +
    p.foreverSum(DEFENCE_GROWTH) +
    p.today(P.WEAPON_MACE_DEFENCE_ADD) +
    p.per(P.DEFENCE_ADD_FOR_EACH_OLD_GOD) +
    p.per(P.DEFECE_ADD_BY_SKILL_NUM) +
    p.per(P.DEFENCE_ADD_BY_FREEZE_ENEMY) +
    p.per(P.DEFENCE_ADD_BY_CURSE_FIRE_LOCK_LEVEL)
  const total = add * (1 + p.value(P.DEFENCE_MULTI))
  // The minimum comes after the multiplier, which also enlarges a negative sum: -4 with a
  // multiplier bonus of 0.5 is -6, and a minimum of 2 lifts it to 2. Without the effect, defence
  // may stay negative.
  return p.has(P.DEFENCE_MIN) ? Math.max(total, p.value(P.DEFENCE_MIN)) : total
}

/** The share of a hit that this defence removes. The curve has a pole at -12, so it is read no lower than -11. */
export function defenceEffect(defenceValue: number): number {
  const held = Math.max(defenceValue, 1 - HALVING_DEFENCE)
  // 12 gives 0.5 and 36 gives 0.75, so the share approaches 1 without reaching it. Negative
  // defence gives a negative share: -6 / 6 = -1, a hit twice as large.
  return held / (held + HALVING_DEFENCE)
}

export function damageTakenReduce(p: PlayerState): number {
  return (
    p.value(P.REDUCE_TAKEN_DAMAGE_RATE) +
    p.per(P.REDUCE_TAKEN_DAMAGE_RATE_ADD_ON_STOP) +
    p.per(P.REDUCE_DAMAGE_TAKEN_WHEN_EMOJI) +
    p.per(P.DAMAGE_TAKEN_REDUCE_WHEN_SPRINT)
  )
}

/** The cooldown stat: the larger it is, the shorter the cooldowns. */
export function cooldownStat(p: PlayerState, extraAdd = 0, extraMulti = 0): number {
  const sum =
    p.value(P.COOLDOWN_ADD) +
    extraAdd +
    p.blessingGain(Bless.COOLDOWN_ADD) +
    p.per(P.COOLDOWN_ADD_BY_DAMAGED_HP) +
    p.per(P.CD_ADD_FOR_EACH_OLD_GOD) +
    p.per(P.COOLDOWN_ADD_BY_SKILL_NUM) +
    p.per(P.REDUCE_CD_BY_DAY_TIMER) +
    p.per(P.COOLDOWN_ADD_BY_CURSE_FIRE_LOCK_LEVEL) +
    p.signedPer(P.CD_ADD_BY_EXTRA_HP) +
    p.signedPer(P.CD_ADD_BY_CURSE_TAG_NUM) +
    p.forever(P.COOLDOWN_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START)
  // The extra multiplier scales the whole sum, extraAdd included: (10 + 2) * 1.5 = 18.
  return sum * (1 + extraMulti)
}

/** Inside (-1, 1): a cooldown never reaches 0 and at most doubles. */
export function cooldownEffect(stat: number): number {
  // 20 gives 0.5, 60 gives 0.75 and -20 gives -0.5. The absolute value keeps the divisor at 20 or
  // more, so no negative stat can make it zero.
  return stat / (Math.abs(stat) + HALVING_COOLDOWN)
}

/**
 * Holds the player's own bonus only. The loan between partners grows with this measure, so reading
 * the loan here would make the two players ask each other without end; backPowerRate adds it
 * instead.
 */
export function backPowerBonus(p: PlayerState): number {
  const bonus =
    p.value(P.BACK_POWER_MULTI) +
    p.blessingGain(Bless.BACK_POWER_MULTI) +
    p.foreverSum(BACK_POWER_GROWTH) +
    p.per(P.BACK_POWER_MULTI_BY_SKILL_NUM) +
    p.per(P.BACK_POWER_MULTI_FOR_EACH_CD)
  const doubled = p.has(P.SKILL_401_DOUBLE_BACK_POWER) && BattleObjectManager.Instance.isInCharaAimTime(p.index)
  // Doubles the bonus, not the rate: 0.3 becomes 0.6 and the rate 1.6. A negative bonus is doubled
  // as well.
  return doubled ? bonus * 2 : bonus
}

export function backPowerRate(p: PlayerState): number {
  const lent = 100 * p.partner.per(P.OTHER_BACK_POWER_MULTI_FOR_EACH_BACK_POWER)
  // The loan multiplies the own rate: a bonus of 0.5 and a loan of 0.2 give 1.5 * 1.2 = 1.8. The
  // limit keeps a large negative bonus from reversing the push.
  return Math.max(0, (1 + backPowerBonus(p)) * (1 + lent))
}

export function scaleBonus(p: PlayerState, type: SkillType, range: SkillRange): number {
  return (
    p.value(P.SCALE_MULTI) +
    (type === SkillType.Main ? p.gain(P.WEAPON_SCALE_MULTI) : 0) +
    (isMelee(p, range) ? p.forever(P.MELEE_SCALE_MULTI_FOREVER_BY_LETHAL_TRIGGER) : 0) +
    (p.run.hasChallenge(Challenge.SIZE_EFFECTED_BY_BACK_POWER) ? backPowerBonus(p) : 0)
  )
}

export const explodeScaleBonus: Measure = (p) =>
  p.value(P.EXPLODE_SCALE_MULTI) + p.per(P.EXPLODE_SCALE_MULTI_FOR_EACH_MONEY)
