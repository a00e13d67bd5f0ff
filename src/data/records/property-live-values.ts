// The effects whose strength depends on the player's state, and how their descriptions show what they give right now.
import { PropertyType as P, SkillName, TagType } from '@/data/vocab'
import { AudioManager, BattleConfigDataManager, BattleObjectManager, BattleProcessManager } from '@/managers'
import {
  amount,
  bonus,
  count,
  countBonus,
  exact,
  type Form,
  hundredths,
  penalty,
  percent,
  percentBonus,
  plusPenalty,
  type Rounding,
  stats,
  tenths,
} from './wording'

/** `v` is the line's number as written, so 5 for 5 %; the stats are fractions. */
type Measure = (p: number, v: number, type: P, isPercentage: boolean) => number
/**
 * One row of the table: a formula, how to round its result, how to write it, and the effects that
 * share all three. The formula is a function so that building the table at load time reads no
 * player state; stats() and the managers are called when a number is wanted. Position decides the
 * meaning, as the labels are just names: in the row of timesDefence, tenths and bonus, a line of 2
 * with 15 defence is measured as 30, then rounded, then written as a bonus. PropertyData skips
 * live values for a negative player index, so the formulas don't check p.
 */
export type LiveValue = readonly [measure: Measure, round: Rounding, form: Form, kinds: readonly P[]]

/**
 * Shows what an effect has gathered so far, so the line's own number is ignored. The total is kept
 * as a fraction for percentage lines and must be brought to the unit of the text: a stored 0.12
 * becomes 12, while a stored 3 on a plain line stays 3. It is looked up by player and effect type,
 * with nothing to tell items apart, so two lines of the same type show the same total. Two rows
 * use this measure and differ in their form, bonus or penalty; the effects that are written as
 * counts read the total without the factor of 100.
 */
const grownInUnits: Measure = (p, _, type, isPercentage) =>
  stats().getForeverChangedValue(p, type) * (isPercentage ? 100 : 1)
/**
 * The result stays in the unit of the line: 2 % for each point with 15 defence gives 30, still to
 * be read as a percentage. For an ability, PropertyData has already multiplied the number by the
 * copies before it asks for the live value, so a formula must not do so again: 2 % with three
 * copies is asked for as 6, which makes 90. Nothing is clamped here, so a negative line gives a
 * negative result and no defence gives 0.
 */
const timesDefence: Measure = (p, v) => v * stats().getDefence(p)
/**
 * Here the line is a percentage of the defence and the result is a plain number, so a line of 50
 * with 15 defence gives 7.5. The division by 100 is done here and must not be repeated in a row.
 * Rounding is left to the rows because they disagree on it: the thunder row rounds 7.5 up to 8,
 * the shield and healing row and that of SKILL_135_DEFENCE_DAMAGE round it down to 7, and
 * DAMAGE_ADD_BY_DEFENCE takes tenths. Rounding inside this measure would take that choice away.
 */
const shareOfDefence: Measure = (p, v) => 0.01 * v * stats().getDefence(p)
/**
 * A measure has no parameter for a tag, so this takes the tag first and returns a measure that
 * remembers it. The outer call runs once for a row, when the table is built; the inner one reads
 * the player's tag count whenever the number is needed, so it follows tags gained or lost. A line
 * of 3 with four such tags gives 12, and with none it gives 0. Effects that turn tags into a
 * number of arrows have formulas of their own with a factor of 0.01: four tags at 50 make 2.
 */
const timesTags =
  (tag: TagType): Measure =>
  (p, v) =>
    v * stats().getTagNum(p, tag)
/**
 * A switch, not a multiplier that grows: a total of 1 or of 3 gives the same factor of 2, and 0
 * gives 1. The rows apply it to the finished chance, after luck and the line's number are
 * combined. With 4 luck and a line of 5, the first luck row goes from (4 + 1) * 5 = 25 to 50, the
 * second from 4 * 5 = 20 to 40, and the money row from 5 + 4 = 9 to 18. Doubling the luck alone
 * would give 13 in that last case.
 */
const luckFactor = (p: number) => (stats().getPropertyValueByType(p, P.LUCK_RATE_DOUBLE) > 0 ? 2 : 1)

/**
 * Returns a fraction, where 0.25 means a quarter larger, and not a percentage or a full
 * multiplier. The callers rely on this: the dragon staff row multiplies it by 100 to write 25, and
 * godSwordSizeBonus adds it to another fraction before its row does the same. Returning 1.25 or 25
 * from here would distort both. The bonus is that of one named skill, since the scale depends on
 * the skill's type and range as well as on the player.
 */
function sizeBonus(p: number, name: SkillName): number {
  // The skill comes from the configuration by its name, not from what the player owns, so a
  // description can show the size bonus before the weapon is bought. The lookup happens on each
  // call instead of being kept in a constant, because this module's top level would otherwise need
  // the configuration manager to be ready at import.
  const skill = BattleConfigDataManager.Instance.getSkillData(name)
  // A skill that is not found counts as having no bonus, so its description shows 0 instead of
  // failing on getSkillType. The fallback has to be 0 and not 1, because the result is added to or
  // scaled as a bonus; 1 would be written as 100 %.
  return skill ? stats().getScaleMultiRate(p, skill.getSkillType(), skill.getSkillRange()) : 0
}

/**
 * Adds up the two sources of the sword's size as fractions. With a speed multiplier of 1.3 and a
 * size bonus of 0.2, a player who has the speed effect gets 0.3 + 0.2 = 0.5, which the row writes
 * as 50; without the effect it is 0.2, written as 20. The two are summed and not compounded, which
 * would give 1.3 * 1.2 - 1 = 0.56. The row ignores the line's number, so it shows the size bonus
 * itself.
 */
function godSwordSizeBonus(p: number): number {
  // Only the presence of the effect matters, not its strength: any total above 0 lets the whole
  // speed bonus through, and further copies add nothing. The same effect has its own place in the
  // speed row of the table, which also takes calSpeedMultiRate less 1, so the two descriptions
  // agree on the part that comes from speed. A change to one formula has to be made in the other
  // too.
  const growsWithSpeed = stats().getPropertyValueByType(p, P.GOD_SWORD_SIZE_BY_MOVE_SPEED) > 0
  // Taking 1 away turns the speed multiplier into a bonus that can be added to the size bonus. It
  // may be negative: at a speed of 0.8 the first part is -0.2, which cancels a size bonus of 0.2,
  // and there is no lower limit. The brackets around the choice are needed, because the
  // conditional operator binds more loosely than the plus sign; without them the size bonus would
  // be added just for players who lack the speed effect.
  return (growsWithSpeed ? stats().calSpeedMultiRate(p) - 1 : 0) + sizeBonus(p, SkillName.GOD_SWORD)
}

// biome-ignore format: one formula a line, its effects after it
export const LIVE_VALUES: readonly LiveValue[] = [
  // Counters of the run and of the day
  [(p, v) => v * stats().getBurnDamageMultiNum(p), tenths, bonus, [P.BURN_DAMAGE_MULTI_ACC_BY_BURN_KILL]],
  [(p, v) => v * stats().getAttackCount(p), tenths, bonus, [P.DAMAGE_MULTI_ACC_IN_ONE_DAY_BY_ATTACK]],
  [(p, v) => v * stats().getMinionDeadNum(p), tenths, bonus, [P.DAMAGE_MULTI_ACC_BY_MINION_DEAD]],
  [(p, v, type) => v * stats().getCountInOneDay(p, type), tenths, bonus,
    [P.CRIT_DAMAGE_MULTI_FOREVER_BY_COLLECT_MONEY]],
  [(p, v, type) => stats().getCountInOneDay(p, type) / v, Math.floor, count, [P.HOLY_BO_BY_TIME_BASE_ON_MULTI_CAST]],
  [(p, v) => v * (stats().getLockedSkillIds(p).length + stats().getLockedInventoryIds(p).length), tenths, bonus,
    [P.ATTACK_ADD_BY_LOCKED_SHOP_ITEM_NUM, P.INCOME_MULTI_BY_LOCKED_SHOP_ITEM_NUM]],
  [(p, v) => v * stats().getUnCritCount(p), tenths, bonus, [P.EXTRA_CRIT_RATE_ADD_FOREVER_WHEN_NOT_CRIT]],
  [(p, v) => v * stats().getUnLethalCount(p), tenths, bonus, [P.EXTRA_LETHAL_RATE_ADD_FOREVER_WHEN_NOT_LETHAL]],
  [(p, v) => v * stats().getUnDodgeCount(p), tenths, bonus, [P.EXTRA_DODGE_RATE_ADD_FOREVER_WHEN_NOT_DODGE]],
  [(p, v) => v * stats().getUndamagedKillCount(p), hundredths, bonus, [P.DAMAGE_MULTI_ACC_BY_KILL_ENEMY]],
  [(p, v) => v * stats().getDeleteTime(p), tenths, bonus, [P.ATTACK_MULTI_BY_DELETE_TIME]],

  // What an effect has added for good
  [grownInUnits, hundredths, bonus, [P.DEFENCE_ADD_ON_DAY_START, P.MAX_HP_ADD_FOREVER_BY_LOST_HP,
    P.ATTACK_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START, P.MAX_HP_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
    P.RECOVER_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START, P.SPEED_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START,
    P.DEFENCE_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START, P.COOLDOWN_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
    P.CRIT_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START, P.DODGE_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START,
    P.DAMAGE_MULTI_FOREVER_BY_ENEMY_DAMAGED, P.DAMAGE_MULTI_BASE_ON_LEVEL, P.BLOCK_DAMAGE_AND_FOREVER_MAX_HP_ADD,
    P.POSION_DAMAGE_MULTI_FOREVER_BY_POSION_ENEMY_DAMAGED, P.SKILL_204_BACK_POWER_FOREVER_MULTI,
    P.DODGE_ADD_SPEED_MULTI_FOREVER, P.ATTACK_ADD_FOREVER_BY_SKIP_SHOP, P.ATTACK_ADD_FOREVER_BY_COLLECT_TREASURE,
    P.RECOVER_ADD_FOREVER_ON_DAY_START, P.SUMMON_DOG_NUM_FOREVER_ADD_ON_DAY_START,
    P.SKILL_110_KILL_FOREVER_BLEED_DAMAGE, P.ATTACK_FOREVER_ADD_BY_DEAD, P.MAX_HP_FOREVER_ADD_BY_DEAD,
    P.DAMAGE_MULTI_FOREVER_BY_ANY_DEAD, P.SPRINT_DODGE_ATTACK_ADD_FOREVER, P.DAMAGE_MULTI_FOREVER_BY_SPRINT,
    P.DAMAGE_MULTI_FOREVER_BY_SPRINT_NAGATIVE, P.MAX_HP_MULTI_FOREVER_BY_REFRESH,
    P.DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP, P.INCOME_ADD_FOREVER_ON_DAY_START,
    P.HEAL_HEART_CHANGE_TO_UNSOURCED_DAMAGE_MAX_HP_ADD_FOREVER, P.DAMAGE_MULTI_FOREVER_ON_DAY_START,
    P.SPEED_MULTI_FOREVER_ON_DAY_START, P.WIND_ATTACK_COUNT_ADD_FOREVER_ON_DAY_END_BY_FULL_HP,
    P.MAX_HP_FOREVER_ADD_BY_HURT_MAX_HP, P.DAMAGE_MULTI_FOREVER_ON_DAY_END,
    P.ATTACK_ADD_FOREVER_ON_DAY_END_BASE_EMOJI_COUNT, P.LUCK_ADD_FOREVER_ON_DAY_END_BY_NO_HURT,
    P.ATTACK_ADD_FOREVER_BY_NO_HURT_ON_DAY_END, P.DEFENCE_ADD_FOREVER_BY_HURT_MAX_HP_ON_DAY_END,
    P.MAX_HP_ADD_FOREVER_BY_HEAL_MAX_HP_ON_DAY_END, P.ATTACK_ADD_FOREVER_ON_DAY_START,
    P.CHAOS_DAMAGE_MULTI_FOREVER_BY_HURT, P.ATTACK_MULTI_FOREVER_BY_BACK_POWER_WALL, P.ATTACK_MULTI_FOREVER_BY_DODGE,
    P.SPEED_MULTI_FOREVER_BY_LETHAL, P.DAMAGE_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START,
    P.BURN_DAMAGE_FOREVER_MULTI_BY_BURN_KILL_WHEN_SLOW, P.SPEED_MULTI_FOREVER_BY_SHADOW_ATTACK_KILL,
    P.BACK_POWER_MULTI_FOREVER_BY_SWIFT_CAST, P.BACK_POWER_FOREVER_MULTI_BY_QTE_SIGN_PERFECT,
    P.MELEE_SCALE_MULTI_FOREVER_BY_LETHAL_TRIGGER, P.INCOME_ADD_FOREVER_BY_OTHER_DEAD,
    P.ATTACK_MULTI_FOREVER_BY_QTE_SIGN_PERFECT, P.SKILL_126_DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP,
    P.SKILL_129_HOLY_DAMAGE_MULTI_FOREVER, P.CHAOS_MAX_DAMAGE_INCREASE_BY_COLLISION, P.DEFENCE_ADD_FOREVER_BY_DEAD,
    P.ATTACK_MULTI_FOREVER_BY_RECOMMEND, P.MAX_HP_ADD_FOREVER_BY_NOT_RECOMMEND, P.INCOME_MULTI_FOREVER_BY_NOT_RECOMMEND,
    P.DAMAGE_MULTI_FOREVER_BY_RECOMMEND]],
  [(p, _, type) => stats().getForeverChangedValue(p, type), hundredths, countBonus, [P.MAX_HP_ADD_FOREVER_BY_ATTACK,
    P.MAX_HP_ADD_FOREVER_BY_CAT, P.MAX_HP_ADD_FOREVER_BY_LETHAL_TRIGGER]],
  [grownInUnits, hundredths, penalty, [P.DAMAGE_TAKEN_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START]],

  // Potential, luck and merit
  [(p, v) => v * stats().getPotential(p), tenths, amount, [P.CREATE_CHAOS_STONE_RAIN_BY_MOVE_BASE_ON_POTENTIAL,
    P.CREATE_FIRE_BALL_BY_TIME_BASE_ON_POTENTIAL, P.CREATE_THUNDER_BY_SKILL_BASE_ON_POTENTIAL]],
  [(p, v) => (stats().getLuck(p) + 1) * v * luckFactor(p), hundredths, amount, [P.NORMAL_DAMAGE_DOUBLE_BY_LUCK,
    P.HEAL_BY_LUCK, P.CREATE_CHAOS_STONE_RAIN_BY_LUCK, P.CREATE_FIRE_BALL_BY_LUCK, P.CREATE_FLY_SHIELD_BY_LUCK,
    P.SUMMON_MINION_BY_LUCK, P.CREATE_THUNDER_BY_LUCK, P.CREATE_MAGIC_BULLET_BY_LUCK, P.RETURN_HALF_MONEY_BY_LUCK,
    P.WIN_BY_LUCK_ON_DAY_END, P.CHAOS_DAMAGE_MUST_MAX, P.DEMON_HEART, P.HEAL_FULL_HP_BY_RECREATE_MIFA_BALL,
    P.PIERCE_BY_LUCK]],
  [(p, v) => stats().getLuck(p) * v * luckFactor(p), hundredths, amount, [P.LETHAL_RATE_ADD_BY_LUCK]],
  [(p, v) => (v + stats().getLuck(p)) * luckFactor(p), hundredths, amount, [P.CREATE_MONEY_ON_DAY_START]],
  [(p) => stats().getKindness(p), hundredths, count, [P.WIN_BASE_ON_KINDNESS_ON_DAY_END]],

  // Defence
  [shareOfDefence, Math.ceil, countBonus, [P.CREATE_THUNDER_BY_SECOND_ON_DEFENCE_NUM]],
  [(p) => stats().getDefence(p), Math.ceil, countBonus, [P.CREATE_JUDGEMENT_SWORD_BY_TIME_BASE_ON_DEFENCE]],
  [timesDefence, tenths, bonus, [P.MELEE_DAMAGE_MULTI_BASE_ON_DEFENCE, P.SKILL_205_DEFENCE_WAVE,
    P.HOLY_DAMAGE_MULTI_BY_DEFENCE, P.CRIT_DAMAGE_ADD_BY_DEFENCE, P.BACK_POWER_BO_DAMAGE_MULTI_BY_DEFENCE,
    P.BURN_DAMAGE_MULTI_FOR_EACH_DEFENCE, P.MINION_HP_MULTI_BY_DEFENCE, P.EXPLODE_DAMAGE_MULTI_FOR_EACH_DEFENCE,
    P.SKILL_123_CD_REDUCE_BY_DEFENCE, P.SKILL_217_LIFE_TIME_MULTI]],
  [timesDefence, tenths, amount, [P.SKILL_802_RECREATE_BY_DEFENCE]],
  [shareOfDefence, Math.floor, countBonus, [P.GET_SHIELD_BASE_ON_DEFENCE_BY_SPRINT,
    P.GET_SHIELD_BY_TIME_BASE_ON_DEFENCE, P.HEAL_ALL_BASE_ON_SELF_DEFENCE_BY_TIME, P.HEAL_DEFENCE_BY_HEAL_HEART,
    P.SKILL_131_HEAL_MINION_DEFENCE]],
  [shareOfDefence, Math.floor, count, [P.SKILL_135_DEFENCE_DAMAGE]],
  [shareOfDefence, tenths, countBonus, [P.DAMAGE_ADD_BY_DEFENCE]],

  // Health and shield
  [(p, v) => 0.01 * v * stats().getMaxHp(p), Math.ceil, countBonus, [P.HEAL_ALL_BASE_ON_SELF_MAX_HP_BY_TIME,
    P.SHIELD_ADD_BY_MAX_HP_ON_DAY_START, P.GET_SHIELD_BASE_ON_MAX_HP_BY_BACK_POWER_BO_DEAD]],
  [(p, v) => 0.01 * v * stats().getMaxHp(p), tenths, countBonus, [P.DAMAGE_ADD_BY_SELF_MAX_HP]],
  [(p, v) => v * stats().getMaxHp(p), hundredths, bonus, [P.DAMAGE_MULTI_BY_MAX_HP]],
  [(p, v) => v * stats().getExtraMaxHp(p), tenths, bonus, [P.SKILL_108_RADUIS_MAX_HP, P.SKILL_110_MAX_HP_BLEED_RATE,
    P.HALF_MAX_HP_EFFECT_BUT_WEAPON_CD_REDUCE, P.POISON_DAMAGE_MULTI_BY_MAX_HP, P.SHADOW_DAMAGE_MULTI_BY_EXTRA_MAX_HP,
    P.HEAL_EFFECT_MULTI_BY_EXTRA_MAX_HP, P.ATTACK_ADD_BY_EXTRA_HP, P.CD_ADD_BY_EXTRA_HP,
    P.CHAOS_MAX_DAMAGE_MULTI_BY_EXTRA_HP]],
  [(p, v) => v * stats().getLostPercentHp(p), hundredths, bonus, [P.DAMAGE_MULTI_BY_DAMAGED_HP,
    P.BLEED_DAMAGE_MULTI_BY_DAMAGED_HP, P.COOLDOWN_ADD_BY_DAMAGED_HP, P.HEAL_MULTI_BY_LOST_HP,
    P.SKILL_119_SCALE_BY_LOW_HP, P.BURN_DAMAGE_MULTI_BY_LOW_HP, P.DODGE_ADD_BY_LOW_HP, P.SKILL_137_LOW_HP_DAMAGE]],
  [(p, v) => v * stats().getLostPercentHp(p) * 100, hundredths, bonus, [P.FIRE_BO_SCALE_MULTI_BY_REMAIN_HP]],
  [(p, v) => v * stats().getShield(p), tenths, bonus, [P.DAMAGE_MULTI_BY_CUR_SHIELD]],
  [(p) => stats().getBaseHpChangedValue(p), exact, count, [P.BASE_HP_CHANGE_TO_MONEY_NUM_ON_DAY_START]],

  // Tags and curses
  [timesTags(TagType.NEGATIVE), tenths, bonus, [P.DAMAGE_MULTI_BY_NEGATIVE_TAG_NUM, P.LETHAL_ADD_BY_NEGATIVE_TAGS,
    P.SKILL_118_DAMAGE_BY_CURSE_TAG, P.HEAL_EFFECT_MULTI_BY_CURSE_TAG_NUM, P.MELEE_LETHAL_ADD_BY_CRUSE_TAG_NUM,
    P.ATTACK_MULTI_BY_CURSE_TAG_NUM, P.CD_ADD_BY_CURSE_TAG_NUM]],
  [timesTags(TagType.NEGATIVE), tenths, amount, [P.HEAL_FULL_OR_HURT_ALL_BY_SPRINT]],
  [(p, v) => stats().getTagNum(p, TagType.NEGATIVE) * v * 0.01, Math.round, count,
    [P.CREATE_SHADOW_ARROW_BY_TIME_ON_NEGATIVE_TAGS]],
  [(p) => stats().getTagNum(p, TagType.NEGATIVE) / 2, Math.floor, countBonus, [P.SKILL_206_SPLIT_ADD_BY_CURSE_TAG]],
  [(p) => stats().getTagNum(p, TagType.NEGATIVE), exact, percent, [P.HEAL_WHEN_DEAD_BASE_ON_CURSE_TAG_NUM]],
  [timesTags(TagType.COMMON), tenths, bonus, [P.MAX_HP_MULTI_BY_COMMON_TAG_NUM]],
  [timesTags(TagType.POISON), tenths, bonus, [P.MAX_HP_ADD_BY_POISON_TAG_NUM]],
  [timesTags(TagType.BURN), tenths, bonus, [P.BURN_DAMAGE_MULTI_BY_BURN_TAG_NUM]],
  [timesTags(TagType.THUNDER), tenths, bonus, [P.RANGED_CRIT_DAMAGE_MULTI_BY_THUNDER_TAG_NUM]],
  [timesTags(TagType.MINION), tenths, bonus, [P.MINION_ATTACK_MULTI_BY_TAG_NUM, P.MINION_HP_MULTI_BY_TAG_NUM]],
  [timesTags(TagType.GROW), tenths, bonus, [P.ATTACK_MULTI_BY_GROW_TAG_NUM, P.MAX_HP_MULTI_BY_GROW_TAG_NUM]],
  [timesTags(TagType.INCOME), tenths, bonus, [P.ATTACK_MULTI_BY_MONEY_TAG_NUM]],
  [timesTags(TagType.DARKNESS), tenths, bonus, [P.SHADOW_FLASH_DAMAGE_MULTI_BY_SHADOW_TAG]],
  [timesTags(TagType.GOD), tenths, bonus, [P.OLD_GOD_ADD_BY_OLD_GOD_TAG_NUM]],
  [(p, v) => stats().getTagNum(p, TagType.HOLY) * v * 0.01, Math.round, count, [P.CREATE_HOLY_ARROW_BY_TIME]],
  [timesTags(TagType.CHAOS), exact, count, [P.BLEED_BY_CHAOS_TAG_NUM]],
  [timesTags(TagType.FREEZE), exact, count, [P.FREEZE_BY_FREEZE_TAG_NUM]],
  [(p, v) => v * stats().getTagTypeCountWithNumNotBigger(p, 3), tenths, bonus, [P.ATTACK_MULTI_BY_3_TAGS]],
  [(p, v) => v * stats().getCurseSkillLevel(p), tenths, bonus, [P.DAMAGE_MULTI_BY_CURSE_FIRE_LOCK_LEVEL,
    P.COOLDOWN_ADD_BY_CURSE_FIRE_LOCK_LEVEL, P.DEFENCE_ADD_BY_CURSE_FIRE_LOCK_LEVEL,
    P.CREATE_FIRE_BALL_BY_CURSE_FIRE_LOCK_LEVEL, P.SWIFT_CAST_BY_CURSE_FIRE_LOCK_LEVEL,
    P.CURSE_SIGN_RANDOM_BY_TIME_FOR_EACH_CURSE_FIRE_LEVEL, P.CREATE_CHAOS_STONE_RAIN_BY_TIME_BASE_ON_CURSE_FIRE_LEVEL,
    P.CREATE_MINI_STAR_BY_TIME_BASE_ON_CURSE_FIRE_LEVEL]],

  // Speed, size, crits, dodging, cooldown, knock-back and regeneration
  [(p) => 100 * (stats().calSpeedMultiRate(p) - 1), tenths, percentBonus, [P.MELEE_ATTACK_DAMAGE_MULTI_BY_SPEED_MULTI,
    P.SKILL_210_SPEED_MULTI, P.SKILL_113_SLOW_MOVE, P.SKILL_117_SPEED_FREEZE_RATE, P.SKILL_501_STAY_TIME_SPEED_MULTI,
    P.SKILL_1001_SPLIT_SPEED_MULTI, P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_SPEED, P.CRIT_CAN_BE_EFFECTED_BY_SPEED,
    P.DODGE_CAN_BE_EFFECTED_BY_SPEED, P.MELEE_SCALE_EFFECTED_BY_SPEED, P.ATTACK_CAN_BE_EFFECTED_BY_SPEED,
    P.WEAPON_CD_CAN_BE_EFFECTED_BY_SPEED, P.SKILL_129_RATE_SPEED_BONUS, P.SKILL_129_BASE_DAMAGE_SPEED_BONUS,
    P.SKILL_132_BACK_DAMAGE_SPEED_BONUS, P.SKILL_138_SPEED_BOUNS, P.HOLY_DAMAGE_EFFECTED_BY_SPEED_BONUS,
    P.GOD_SWORD_SIZE_BY_MOVE_SPEED]],
  [(p) => 100 * godSwordSizeBonus(p), tenths, percentBonus, [P.GOD_SWORD_BASE_DAMAGE_BY_SIZE]],
  [(p) => 100 * sizeBonus(p, SkillName.DRAGON_STAFF), tenths, percentBonus, [P.DRAGON_STAFF_BASE_DAMAGE_BY_SIZE]],
  [(p) => 100 * stats().getCritRate(p), tenths, percentBonus, [P.SKILL_111_POISON_RATE_CRIT, P.SKILL_206_MULTI_CAST]],
  [(p, v) => v * stats().getCritRate(p) * 100, hundredths, bonus, [P.SKILL_213_SPLIT_ADD_BY_CRIT_RATE]],
  [(p) => 100 * stats().getDodgeRate(p), tenths, percentBonus, [P.SKILL_601_DAMAGE_MULTI_DODGE,
    P.HOLY_DAMAGE_CAN_BE_EFFECTED_BY_DODGE, P.DAMAGE_BY_NON_NORMAL_DAMAGE_BASE_DODGE_RATE,
    P.WIND_ATTACK_BY_MOVE_BASE_ON_DODGE, P.AVOID_DEATH_AND_CREATE_BACK_POWER_BO_BASE_ON_DODGE,
    P.SKILL_125_CREATE_LIGHTING_CHAIN_BY_DODGE_RATE]],
  [(p, v) => Math.max(1, v - Math.floor(stats().getDodgeRate(p) / 0.05)), exact, count, [P.SKILL_212_SPLIT_ON_WALL]],
  [(p, v) => 100 * stats().getDodgeRate(p) / v, Math.floor, countBonus, [P.SKILL_112_DODGE_BOUNCE]],
  [(p, v) => v * stats().getDodgeRate(p) * 100, tenths, bonus, [P.SKILL_1001_DODGE_DAMAGE_COUNT,
    P.BACK_POWER_MULTI_FOR_EACH_DODGE, P.LETHAL_RATE_ADD_BY_DODGE, P.DAMAGE_MULTI_FOR_EACH_DODGE,
    P.SKILL_124_DAMAGE_MULTI_BY_DODGE, P.SKILL_217_DAMAGE_MULTI]],
  [(p) => 100 * stats().calCdEffect(p), tenths, percent, [P.SKILL_502_DAMAGE_INTERVAL,
    P.BLEED_INTERVAL_CAN_BE_EFFECTED_BY_CD, P.SKILL_120_SCALE_EFFECTED_BY_CD,
    P.SHADOW_AREA_DAMAGE_INTERVAL_CAN_BE_EFFECTED_BY_CD, P.SKILL_127_DAMAGE_INTERVAL_BY_CD,
    P.SKILL_217_CD_EFFECT_DAMAGE_INTERVAL]],
  [(p, v) => v * stats().getCd(p), tenths, bonus, [P.BACK_POWER_MULTI_FOR_EACH_CD]],
  [(p, v) => 100 * v * (stats().getBackPowerRate(p) - 1), hundredths, bonus, [P.DAMAGE_MULTI_BY_BACK_POWER_MULTI,
    P.OTHER_BACK_POWER_MULTI_FOR_EACH_BACK_POWER, P.SKILL_215_SCALE_MULTI_BY_BACK_POWER, P.SKILL_217_SCALE_MULTI]],
  [(p) => 100 * (stats().getBackPowerRate(p) - 1), hundredths, percentBonus, [P.SKILL_204_NO_BACK_POWER_DAMAGE_MULTI,
    P.SKILL_120_DAMAGE_EFFECTED_BY_BACK_POWER, P.POISON_DAMAGE_EFFECTED_BY_BACK_POWER,
    P.GOD_SWORD_BASE_DAMAGE_BY_BACK_POWER]],
  [(p, v) => v * stats().getRecoveryHp(p), tenths, bonus, [P.ATTACK_MULTI_FOR_EACH_RECOVER,
    P.HOLY_DAMAGE_MULTI_FOR_EACH_RECOVER]],

  // Bonuses to kinds of damage
  [(p) => 100 * stats().getFreezeDamageMulti(p), tenths, percentBonus,
    [P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_FREEZE_DAMAGE]],
  [(p) => 100 * stats().getHolyDamageMulti(p), tenths, percentBonus, [P.SHADOW_DAMAGE_EFFECTED_BY_HOLY_DAMAGE,
    P.THUNDER_DAMAGE_EFFECTED_BY_HOLY_DAMAGE]],
  [(p) => 100 * stats().getShadowDamageMulti(p), tenths, percentBonus, [P.HOLY_DAMAGE_EFFECTED_BY_SHADOW_DAMAGE]],
  [(p) => 100 * stats().getThunderDamageMulti(p), tenths, percentBonus, [P.CHAOS_DAMAGE_BE_EFFECTED_BY_THUNDER_DAMAGE]],
  [(p) => 100 * stats().getMeleeDamageMulti(p), tenths, percentBonus,
    [P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_MELEE_DAMAGE]],
  [(p) => 100 * stats().getRangedDamageMulti(p), tenths, percentBonus,
    [P.BURN_DAMAGE_CAN_BE_EFFECTED_BY_RANGED_DAMAGE]],
  [(p) => 100 * stats().getPoisonDamageMulti(p), Math.ceil, countBonus, [P.GET_SHIELD_BY_POISON_DAMAGE_ON_DAY_START]],
  [(p, v) => v * stats().getBleedDamageMulti(p) * 100, hundredths, countBonus, [P.SKILL_216_SPLIT_ADD_BY_BLEED_DAMAGE]],

  // Coins and soul
  [(p, v) => stats().getCurInfluence(p) / v, Math.floor, bonus, [P.MINION_NUM_ADD_BY_SOUL]],
  [(p, v) => v * stats().getCurInfluence(p), tenths, bonus, [P.DAMAGE_MULTI_BY_INFLUENCE]],
  [(p, v) => v * stats().getCurMoney(p), hundredths, bonus, [P.DAMAGE_MULTI_BY_MONEY, P.SKILL_2501_MONEY_DAMAGE_MULTI,
    P.EXPLODE_SCALE_MULTI_FOR_EACH_MONEY, P.MINION_HP_MULTI_BY_MONEY, P.MINION_ATTACK_MULTI_BY_MONEY]],
  [(p) => 0.02 * stats().getCurMoney(p), hundredths, percentBonus, [P.EXPLODE_DAMAGE_BY_EXPLODE]],
  [(p, v) => stats().getCurMoney(p) / v, Math.floor, bonus, [P.SKILL_1801_MONEY_WAVE]],

  // The size of the build
  [(p, v) => v * stats().getOwnedSkillNum(p), tenths, bonus, [P.COOLDOWN_ADD_BY_SKILL_NUM, P.DAMAGE_MULTI_BY_SKILL_NUM,
    P.CRIT_ADD_BY_SKILL_NUM, P.DEFECE_ADD_BY_SKILL_NUM, P.RECOVER_ADD_BY_SKILL_NUM, P.SPEED_MULTI_BY_SKILL_NUM,
    P.DODGE_ADD_BY_SKILL_NUM, P.MAX_HP_MULTI_BY_SKILL_NUM, P.LINKED_CAST_RATE_ADD_BY_SKILL_NUM,
    P.BACK_POWER_MULTI_BY_SKILL_NUM, P.HEAL_BY_SKILL_BASE_SKILL_NUM, P.CREATE_CHAOS_STONE_RAIN_BY_TIME_FOR_EACH_SKILL,
    P.SHADOW_DAMAGE_TRIGGER_MORE_FOR_EACH_SKILL, P.ENERGY_RECOVER_MULTI_BY_SKILL_NUM]],
  [(p) => stats().getOwnedSkillNum(p), exact, count, [P.SWIFT_CAST_BY_TIME_BASE_SKILL_NUM]],
  [(p, v) => v * (stats().getOwnedWeaponNum(p) - 1), tenths, plusPenalty,
    [P.ALL_WEAPON_BASE_CD_TIME_MULTI_FOR_EACH_WEAPON]],
  [(p, v) => v * stats().getOwnedModuleNum(p), tenths, bonus, [P.MAX_HP_MULTI_FOR_EACH_TALENT,
    P.INCOME_MULTI_FOR_EACH_TALENT, P.SPEED_MULTI_FOR_EACH_TALENT,
    P.CREATE_MAGIC_BLAST_RANDOM_BY_TIME_MULTI_FOR_EACH_TALENT]],
  [(p, v) => v * stats().getOwnedInventoryNum(p), tenths, bonus, [P.INCOME_MULTI_FOR_EACH_ABILITY,
    P.ELEMENT_DAMAGE_MULTI_FOR_EACH_ABILITY, P.GET_SHIELD_ON_DAY_START_FOR_EACH_ABILITY,
    P.MAX_HP_MULTI_FOR_EACH_ABILITY, P.ATTACK_MULTI_FOR_EACH_ABILITY]],
  [(p, v) => v * stats().getDeletedInventoryNum(p), tenths, bonus, [P.ATTACK_MULTI_BY_DELETED_ABILITY,
    P.CREATE_ICE_EXPLODE_BY_DELETED_ABILITY, P.FREEZE_DAMAGE_MULTI_BY_DELETED_ABILITY]],
  [(p, v) => v * stats().getOwnedDeletedInventoryLevel(p), tenths, bonus, [P.DAMAGE_MULTI_BY_DELETED_LEVEL,
    P.INCOME_MULTI_BY_DELETED_LEVEL]],
  [(p, v) => v * stats().getWhisper(p), tenths, bonus, [P.DAMAGE_MULTI_FOR_EACH_OLD_GOD,
    P.MAX_HP_MULTI_FOR_EACH_OLD_GOD, P.ATTACK_MULTI_FOR_EACH_OLD_GOD, P.DEFENCE_ADD_FOR_EACH_OLD_GOD,
    P.CD_ADD_FOR_EACH_OLD_GOD, P.WILD_MAGIC_6_FOR_EACH_OLD_GOD, P.INCOME_MULTI_FOR_EACH_OLD_GOD,
    P.CREATE_MONEY_BULLET_FOR_EACH_OLD_GOD, P.SWIFT_CAST_FOR_EACH_OLD_GOD, P.EVIL_FIRE_BO_FOR_EACH_OLD_GOD,
    P.CURSE_SIGN_ALL_BY_SKILL_FOR_EACH_OLD_GOD]],
  [(p, v) => v * Math.floor(stats().getWhisper(p) / 2), tenths, bonus, [P.SOLID_DAMAGE_TO_RANDOM_ENEMY_BY_TIME]],
  [(p, _, type) => stats().getPropertyValueByType(p, type), exact, amount, [P.SUMMON_VICE_DRAVOK_ON_DAY_START]],

  // Day, level, battlefield and settings
  [(_, v) => v * Math.floor(BattleProcessManager.Instance.getGameProcessTime()), hundredths, bonus,
    [P.REDUCE_CD_BY_DAY_TIMER, P.SPEED_MULTI_BY_DAY_TIMER, P.DAMAGE_MULTI_BY_DAY_TIMER, P.RECOVER_MULTI_BY_DAY_TIMER]],
  [(_, v) => v * stats().getLevel(), hundredths, bonus, [P.INCOME_REDUCE_BY_LEVEL, P.DAMAGE_MULTI_BY_LEVEL,
    P.MAX_HP_MULTI_BY_LEVEL]],
  [(_, v) => v * BattleProcessManager.Instance.getCurDayCount(), tenths, bonus, [P.MAX_HP_ADD_BASE_ON_CUR_DAY]],
  [(_, v) => v * BattleObjectManager.Instance.getCurFreezedEnemyNum(), tenths, countBonus,
    [P.DEFENCE_ADD_BY_FREEZE_ENEMY]],
  [(_, v) => v * BattleObjectManager.Instance.getCurMinionNum(), tenths, bonus, [P.WEAPON_CD_ADD_BY_MINION_NUM]],
  [(_, v) => v * BattleObjectManager.Instance.getMinionNum(), tenths, bonus, [P.SKILL_131_MINION_CRIT]],
  [(_, v) => v * AudioManager.Instance.getTotalVolume() * 100, tenths, bonus, [P.DAMAGE_MULTI_BY_VOLUME]],
  [(_, v) => 5 * (1 - v / 100), hundredths, count, [P.TIMER_CHANGE_5]],
]
