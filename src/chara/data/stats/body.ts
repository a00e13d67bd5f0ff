// Speed, hp, shield and regeneration. A partner who does not play has no properties, so its terms are 0.
import { BattleConstConfig } from '@/data/config/battle-const'
import {
  CustomBlessType as Bless,
  DailyChallengeType as Challenge,
  CustomDifficultyType,
  PropertyType as P,
  RoleType,
} from '@/data/vocab'
import type { Measure, PlayerState } from '../player-state'
import { crazy } from './measures'

/**
 * Added to the other percentages, not multiplied with them: 0.5 here and 0.2 from the build make
 * 1.7 times the speed.
 */
const CRAZY_SPEED_BONUS = 0.5

/**
 * Run-long totals that `foreverSum` adds to a stat. A new effect of this sort must join the right
 * list, or what it gathers never reaches the sum. The same goes for the hp and recovery lists
 * below.
 */
const SPEED_GROWTH = [
  P.DODGE_ADD_SPEED_MULTI_FOREVER,
  P.SPEED_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.SPEED_MULTI_FOREVER_ON_DAY_START,
  P.SPEED_MULTI_FOREVER_BY_LETHAL,
  P.SPEED_MULTI_FOREVER_BY_SHADOW_ATTACK_KILL,
]
const HP_ADD_GROWTH = [
  P.MAX_HP_ADD_FOREVER_BY_ATTACK,
  P.BLOCK_DAMAGE_AND_FOREVER_MAX_HP_ADD,
  P.MAX_HP_ADD_FOREVER_BY_LOST_HP,
  P.MAX_HP_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.MAX_HP_FOREVER_ADD_BY_DEAD,
  P.MAX_HP_ADD_FOREVER_BY_HEAL_MAX_HP_ON_DAY_END,
  P.HEAL_HEART_CHANGE_TO_UNSOURCED_DAMAGE_MAX_HP_ADD_FOREVER,
  P.MAX_HP_ADD_FOREVER_BY_CAT,
  P.MAX_HP_ADD_FOREVER_BY_LETHAL_TRIGGER,
  P.MAX_HP_ADD_FOREVER_BY_NOT_RECOMMEND,
]
const HP_MULTI_GROWTH = [
  P.ENEMY_DEAD_MAX_HP_MULTI_FOREVER,
  P.MAX_HP_MULTI_FOREVER_BY_REFRESH,
  P.MAX_HP_FOREVER_ADD_BY_HURT_MAX_HP,
]
const RECOVERY_GROWTH = [P.RECOVER_ADD_FOREVER_ON_DAY_START, P.RECOVER_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START]

export function speedRate(p: PlayerState): number {
  const isCrazy = crazy(p) > 0
  const sum =
    p.blessingGain(Bless.SPEED_MULTI) +
    p.per(P.SPEED_MULTI_ON_DISTANCE_TO_OTHER_PLAYER) +
    p.value(P.SPEED_MULTI) +
    p.foreverSum(SPEED_GROWTH) +
    p.per(P.SPEED_MULTI_BY_STILL_MOVE) +
    p.per(P.SPEED_MULTI_BY_SKILL_NUM) +
    p.signedPer(P.SPEED_MULTI_FOR_EACH_TALENT) +
    p.per(P.SPEED_MULTI_BY_DAY_TIMER) +
    (isCrazy ? CRAZY_SPEED_BONUS + p.value(P.SPEED_MULTI_WHEN_CRAZY) : 0)
  // The challenge doubles the bonus and not the base 1, so a sum of 0.3 gives 1.6 and a sum of
  // -0.2 gives 0.6. The factors after it act on the whole rate.
  return (
    (1 + sum * p.challengeFactor(Challenge.MOVE_SPEED_BONUS_DOUBLE, 2)) *
    (isCrazy ? p.factor(P.DOUBLE_SPEED_WHEN_CRAZY, 2) : 1) *
    p.factor(P.SKILL_135_DOUBLE_RATE, 0.5) *
    p.factor(P.SKILL_137_DOUBLE_DAMAGE_HALF_SPEED, 0.5)
  )
}

/**
 * Turns negative when the rate is below 1: a lone halving factor gives -0.5. Whoever uses it must
 * cope with both signs.
 */
export const speedBonus: Measure = (p) => speedRate(p) - 1

/** In units a second. */
export const moveSpeed: Measure = (p) => Math.max(1, p.data.getMoveSpeed() * speedRate(p))

export function maxHp(p: PlayerState): number {
  // Compares the two own values instead of calling `maxHp` for the partner. If both players held
  // the effect, that call would go back and forth without end.
  const hp = Math.max(ownMaxHp(p), p.has(P.SAME_MAX_HP_TO_OTHER) ? ownMaxHp(p.partner) : 0)
  // The floor of 1 also keeps `hpFraction` from dividing by zero, since an idle player's own value
  // is 0.
  return Math.min(Math.max(hp, 1), BattleConstConfig.MaxValue)
}

function ownMaxHp(p: PlayerState): number {
  if (!p.data.isPlayed) return 0
  const weight = hpBonusWeight(p)
  // The weight scales the flat and the percentage bonuses but not the base. With base 100, +10,
  // +25 % and weight 0.5 this is 105 * 1.125 = 118.125, rounded only after the erosion is taken
  // off.
  const hp = (baseHp(p) + hpAdd(p) * weight) * (1 + hpMulti(p) * weight)
  // A negative erosion counts as 0, so it can't raise hp.
  return Math.round(hp * (1 - Math.max(0, p.run.erosionOf(CustomDifficultyType.CHARA_MAX_HP_REDUCE))))
}

function baseHp(p: PlayerState): number {
  // An override of 0 means none has been set, and the character's own base stays in use.
  const overridden = p.has(P.BASE_HP_CHANGE_TO_MONEY_NUM_ON_DAY_START) && p.baseHpOverride > 0
  const worn = p.run.hasChallenge(Challenge.BASE_HP_MINUS_ON_HURT_BY_ENEMY)
  // The wear is added, so losses have to be stored as negative amounts. It belongs to the base,
  // which keeps it out of reach of `hpBonusWeight`.
  return (
    (overridden ? p.baseHpOverride : p.data.getMaxHp()) +
    (worn ? p.forever(P.DAILY_CHALLENGE_BASE_HP_MINUS_ON_HURT_BY_ENEMY) : 0)
  )
}

function hpBonusWeight(p: PlayerState): number {
  // The factors multiply, so a doubling and a halving cancel out. The second one passes 1 for a
  // role other than DRAVOK, which makes holding it there have no effect.
  return (
    p.factor(P.DOUBLE_MAX_HP_BOUNCE, 2) *
    p.factor(P.SKILL_110_IF_DRAVOK_MAX_HP_BOUNCE_DOUBLE, p.run.roleIds[p.index] === RoleType.DRAVOK ? 2 : 1) *
    p.factor(P.HALF_MAX_HP_EFFECT_BUT_WEAPON_CD_REDUCE, 0.5) *
    p.challengeFactor(Challenge.MAX_HP_BONUS_MINUS, 0.2)
  )
}

function hpAdd(p: PlayerState): number {
  return (
    p.value(P.MAX_HP_ADD) +
    p.foreverSum(HP_ADD_GROWTH) +
    p.per(P.MAX_HP_ADD_BY_POISON_TAG_NUM) +
    p.per(P.MAX_HP_ADD_BASE_ON_CUR_DAY)
  )
}

function hpMulti(p: PlayerState): number {
  // `OTHER_MAX_HP_MULTI` is read from the partner: one player holds it and the other one profits.
  return (
    p.value(P.MAX_HP_MULTI) +
    p.foreverSum(HP_MULTI_GROWTH) +
    p.blessingGain(Bless.MAX_HP_MULTI) +
    p.partner.gain(P.OTHER_MAX_HP_MULTI) +
    p.per(P.MAX_HP_MULTI_BY_LEVEL) +
    p.per(P.MAX_HP_MULTI_FOR_EACH_OLD_GOD) +
    p.signedPer(P.MAX_HP_MULTI_FOR_EACH_TALENT) +
    p.signedPer(P.MAX_HP_MULTI_FOR_EACH_ABILITY) +
    p.per(P.MAX_HP_MULTI_BY_COMMON_TAG_NUM) +
    p.per(P.MAX_HP_MULTI_BY_GROW_TAG_NUM) +
    p.per(P.MAX_HP_MULTI_BY_SKILL_NUM)
  )
}

/**
 * Counts whatever sets the maximum apart from the character's own base, including an overridden
 * base or hp matched to the partner, and can be negative. The guard is needed because `maxHp`
 * gives at least 1 for an idle player.
 */
export const extraMaxHp: Measure = (p) => (p.data.isPlayed ? maxHp(p) - p.data.getMaxHp() : 0)
export const hpFraction: Measure = (p) => p.data.hp / maxHp(p)
/**
 * Hp above the maximum counts as nothing lost instead of a negative loss.
 */
export const lostHpFraction: Measure = (p) => Math.max(0, 1 - hpFraction(p))

export function maxShield(p: PlayerState): number {
  // Builds on the finished maximum hp, so hp bonuses raise the shield cap as well: 105 hp and +25
  // % give 131.25, cut to 131.
  const cap = maxHp(p) * (1 + p.value(P.MAX_SHIELD_MULTI)) * p.challengeFactor(Challenge.DOUBLE_SHIELD_AND_LIMIT, 2)
  return Math.min(Math.floor(cap), BattleConstConfig.MaxValue)
}

/** Hp for each regeneration tick; a negative value drains. */
export function recovery(p: PlayerState): number {
  const amount =
    p.value(P.RECOVER_HP_ADD) +
    p.blessingGain(Bless.RECOVER_ADD) +
    p.foreverSum(RECOVERY_GROWTH) +
    p.per(P.RECOVER_ADD_BY_SKILL_NUM) +
    p.per(P.RECOVER_ADD_BY_USING_KEYBOARD)
  const restless = p.gain(P.RECOVER_MULTI_BY_MOVE_BUT_MINUS_WHEN_STAND)
  // Standing returns before the multipliers, so they don't deepen the drain. With an amount of 3,
  // +50 % recovery and a restless gain of 1, moving gives 3 * 1.5 * 2 = 9 and standing gives -3.
  if (restless > 0 && p.continuousMoveTime <= 0) return -amount
  return amount * (1 + p.value(P.RECOVER_HP_MULTI)) * (1 + p.per(P.RECOVER_MULTI_BY_DAY_TIMER)) * (1 + restless)
}
