// What effects grow with. The formulas beside this file multiply with these measures, and descriptions show what comes
// out of it right now.
import {
  amount,
  bonus,
  count,
  countBonus,
  exact,
  type Form,
  hundredths,
  percent,
  percentBonus,
  type Rounding,
  tenths,
} from '@/data/records/wording'
import { PropertyType as P, TagType } from '@/data/vocab'
import { AudioManager, BattleObjectManager, BattleProcessManager, GameManager } from '@/managers'
import type { Measure } from '../player-state'
import { extraMaxHp, lostHpFraction, maxHp, recovery, speedBonus } from './body'
import { critRate, dodgeRate } from './chances'
import * as kinds from './damage-kinds'
import {
  abilityCount,
  coins,
  crazy,
  curseLevel,
  daySeconds,
  deletedCount,
  deletedLevels,
  emoting,
  level,
  lockedShopItems,
  luck,
  moving,
  skillCount,
  sprinting,
  standing,
  tagNum,
  tagsHeldAtMost,
  talentCount,
  whisper,
} from './measures'
import { backPowerBonus, backPowerRate, cooldownEffect, cooldownStat, defence } from './strength'

/** Without a form, descriptions leave it out or have a value of their own (`live-values.ts`). */
export type GrowthRow = readonly [measure: Measure, round: Rounding, form: Form | null, effects: readonly P[]]

/**
 * The distance between the two characters at which closeness reaches 0. The same number divides
 * the distance, so changing it alters the slope as well as the reach: 250 apart gives 0.5 here,
 * but would give 0.75 with a reach of 1000.
 */
const PARTNER_REACH = 500
/**
 * Uninterrupted movement needed for the full value of stride. Because it is a divisor, a longer
 * time also makes each second worth less: with 3 the first second brings a third of the bonus,
 * with 6 it would bring a sixth.
 */
const FULL_STRIDE_SECONDS = 3

/**
 * Runs while the table below is being built and hands back a measure that remembers its tag; the
 * player's count is read only when that measure is called. It goes through tagNum, so the bonuses
 * to tag counts are included and a tag that the player does not hold gives 0. Two calls with the
 * same tag make two separate functions with equal results, so measures must not be told apart by
 * identity.
 */
const tags =
  (tag: TagType): Measure =>
  (p) =>
    tagNum(p, tag)
/**
 * Falls in a straight line with the distance between the players: 1 when they stand together, 0.5
 * at 250 and 0 from 500 on. Without the lower limit a distance of 750 would give -0.5 and turn the
 * speed bonus into a penalty. The mode is checked first, so a player alone gets 0 and the distance
 * is not asked for. The player's state is not used, so both partners read the same number.
 */
const closeness: Measure = () =>
  BattleProcessManager.Instance.isMultiPlayer()
    ? Math.max(0, 1 - BattleObjectManager.Instance.getPlayersDistance() / PARTNER_REACH)
    : 0
/**
 * Grows evenly while the player keeps moving and then stays at 1: 1.5 seconds give 0.5, and both 3
 * and 6 seconds give 1. The cap makes the effect's own value the largest bonus it can reach;
 * without it the speed would rise for as long as the player kept walking.
 */
const stride: Measure = (p) => Math.min(1, p.continuousMoveTime / FULL_STRIDE_SECONDS)
/**
 * The doubling applies only to luck above 0. For luck of 0 or less the multiplier is 1, so an
 * effect meant to help does not make bad luck worse: with a factor of 2, luck 0.4 counts as 0.8
 * while luck -0.3 stays -0.3. It differs from winsByLuck, which doubles the whole chance, base
 * included, so the two do not give the same result for the same luck.
 */
const luckyWeight: Measure = (p) => luck(p) * (luck(p) > 0 ? p.factor(P.LUCK_RATE_DOUBLE, 2) : 1)
/**
 * Turns the rate into percentage points, for effects whose value is a gain per point of dodge: a
 * rate of 0.25 becomes 25, so a value of 0.01 yields 0.25. The switches below read the plain
 * dodgeRate instead. Swapping one for the other changes the result a hundredfold without any type
 * error, since both are measures.
 */
const dodgePercent: Measure = (p) => 100 * dodgeRate(p)
/**
 * Only the part of the knock-back rate above the normal 1, with the partner's loan included. An
 * own bonus of 0.2 and a loan of 0.5 make a rate of 1.2 * 1.5 = 1.8, hence a gain of 0.8. The rate
 * is never below 0, so the gain is never below -1. The switches use it as this fraction, while the
 * multiplied effects take 100 times as much and count in percentage points.
 */
const backPowerGain: Measure = (p) => backPowerRate(p) - 1

/** Effects whose value is multiplied with the measure. */
// biome-ignore format: one measure a line, its effects after it
export const MULTIPLIED = [
  // Counters of the run and of the day
  [(p) => p.burnKillsToday, tenths, bonus, [P.BURN_DAMAGE_MULTI_ACC_BY_BURN_KILL]],
  [(p) => p.attacksToday, tenths, bonus, [P.DAMAGE_MULTI_ACC_IN_ONE_DAY_BY_ATTACK]],
  [(p) => p.minionDeathsToday, tenths, bonus, [P.DAMAGE_MULTI_ACC_BY_MINION_DEAD]],
  [(p) => p.today(P.CRIT_DAMAGE_MULTI_FOREVER_BY_COLLECT_MONEY), tenths, bonus,
    [P.CRIT_DAMAGE_MULTI_FOREVER_BY_COLLECT_MONEY]],
  [lockedShopItems, tenths, bonus, [P.ATTACK_ADD_BY_LOCKED_SHOP_ITEM_NUM, P.INCOME_MULTI_BY_LOCKED_SHOP_ITEM_NUM]],
  [(p) => p.unCritCount, tenths, bonus, [P.EXTRA_CRIT_RATE_ADD_FOREVER_WHEN_NOT_CRIT]],
  [(p) => p.unLethalCount, tenths, bonus, [P.EXTRA_LETHAL_RATE_ADD_FOREVER_WHEN_NOT_LETHAL]],
  [(p) => p.unDodgeCount, tenths, bonus, [P.EXTRA_DODGE_RATE_ADD_FOREVER_WHEN_NOT_DODGE]],
  [(p) => p.undamagedKillCount, hundredths, bonus, [P.DAMAGE_MULTI_ACC_BY_KILL_ENEMY]],
  [(p) => p.deletions, tenths, bonus, [P.ATTACK_MULTI_BY_DELETE_TIME]],

  // Potential and luck
  [(p) => p.value(P.POTENTIAL_ADD), tenths, amount, [P.CREATE_CHAOS_STONE_RAIN_BY_MOVE_BASE_ON_POTENTIAL,
    P.CREATE_FIRE_BALL_BY_TIME_BASE_ON_POTENTIAL, P.CREATE_THUNDER_BY_SKILL_BASE_ON_POTENTIAL]],
  [luckyWeight, hundredths, amount, [P.LETHAL_RATE_ADD_BY_LUCK, P.WIN_BY_LUCK_ON_DAY_END]],

  // Defence, health and shield
  [defence, tenths, bonus, [P.MELEE_DAMAGE_MULTI_BASE_ON_DEFENCE, P.SKILL_205_DEFENCE_WAVE,
    P.HOLY_DAMAGE_MULTI_BY_DEFENCE, P.CRIT_DAMAGE_ADD_BY_DEFENCE, P.BACK_POWER_BO_DAMAGE_MULTI_BY_DEFENCE,
    P.BURN_DAMAGE_MULTI_FOR_EACH_DEFENCE, P.MINION_HP_MULTI_BY_DEFENCE, P.EXPLODE_DAMAGE_MULTI_FOR_EACH_DEFENCE,
    P.SKILL_123_CD_REDUCE_BY_DEFENCE, P.SKILL_217_LIFE_TIME_MULTI]],
  [defence, tenths, amount, [P.SKILL_802_RECREATE_BY_DEFENCE]],
  [defence, tenths, countBonus, [P.DAMAGE_ADD_BY_DEFENCE]],
  [defence, Math.ceil, countBonus, [P.CREATE_THUNDER_BY_SECOND_ON_DEFENCE_NUM]],
  [defence, Math.floor, countBonus, [P.GET_SHIELD_BASE_ON_DEFENCE_BY_SPRINT, P.GET_SHIELD_BY_TIME_BASE_ON_DEFENCE,
    P.HEAL_ALL_BASE_ON_SELF_DEFENCE_BY_TIME, P.HEAL_DEFENCE_BY_HEAL_HEART, P.SKILL_131_HEAL_MINION_DEFENCE]],
  [defence, Math.floor, count, [P.SKILL_135_DEFENCE_DAMAGE]],
  [maxHp, Math.ceil, countBonus, [P.HEAL_ALL_BASE_ON_SELF_MAX_HP_BY_TIME, P.SHIELD_ADD_BY_MAX_HP_ON_DAY_START,
    P.GET_SHIELD_BASE_ON_MAX_HP_BY_BACK_POWER_BO_DEAD]],
  [maxHp, tenths, countBonus, [P.DAMAGE_ADD_BY_SELF_MAX_HP]],
  [maxHp, hundredths, bonus, [P.DAMAGE_MULTI_BY_MAX_HP]],
  [extraMaxHp, tenths, bonus, [P.SKILL_108_RADUIS_MAX_HP, P.SKILL_110_MAX_HP_BLEED_RATE,
    P.HALF_MAX_HP_EFFECT_BUT_WEAPON_CD_REDUCE, P.POISON_DAMAGE_MULTI_BY_MAX_HP,
    P.SHADOW_DAMAGE_MULTI_BY_EXTRA_MAX_HP, P.HEAL_EFFECT_MULTI_BY_EXTRA_MAX_HP, P.ATTACK_ADD_BY_EXTRA_HP,
    P.CD_ADD_BY_EXTRA_HP, P.CHAOS_MAX_DAMAGE_MULTI_BY_EXTRA_HP]],
  [lostHpFraction, hundredths, bonus, [P.DAMAGE_MULTI_BY_DAMAGED_HP, P.BLEED_DAMAGE_MULTI_BY_DAMAGED_HP,
    P.COOLDOWN_ADD_BY_DAMAGED_HP, P.HEAL_MULTI_BY_LOST_HP, P.SKILL_119_SCALE_BY_LOW_HP,
    P.BURN_DAMAGE_MULTI_BY_LOW_HP, P.DODGE_ADD_BY_LOW_HP, P.SKILL_137_LOW_HP_DAMAGE]],
  [(p) => 100 * lostHpFraction(p), hundredths, bonus, [P.FIRE_BO_SCALE_MULTI_BY_REMAIN_HP]],
  [(p) => p.data.shield, tenths, bonus, [P.DAMAGE_MULTI_BY_CUR_SHIELD]],

  // Tags and curses
  [tags(TagType.NEGATIVE), tenths, bonus, [P.DAMAGE_MULTI_BY_NEGATIVE_TAG_NUM, P.LETHAL_ADD_BY_NEGATIVE_TAGS,
    P.SKILL_118_DAMAGE_BY_CURSE_TAG, P.HEAL_EFFECT_MULTI_BY_CURSE_TAG_NUM, P.MELEE_LETHAL_ADD_BY_CRUSE_TAG_NUM,
    P.ATTACK_MULTI_BY_CURSE_TAG_NUM, P.CD_ADD_BY_CURSE_TAG_NUM]],
  [tags(TagType.NEGATIVE), tenths, amount, [P.HEAL_FULL_OR_HURT_ALL_BY_SPRINT]],
  [tags(TagType.NEGATIVE), Math.round, count, [P.CREATE_SHADOW_ARROW_BY_TIME_ON_NEGATIVE_TAGS]],
  [tags(TagType.COMMON), tenths, bonus, [P.MAX_HP_MULTI_BY_COMMON_TAG_NUM]],
  [tags(TagType.POISON), tenths, bonus, [P.MAX_HP_ADD_BY_POISON_TAG_NUM]],
  [tags(TagType.BURN), tenths, bonus, [P.BURN_DAMAGE_MULTI_BY_BURN_TAG_NUM]],
  [tags(TagType.THUNDER), tenths, bonus, [P.RANGED_CRIT_DAMAGE_MULTI_BY_THUNDER_TAG_NUM]],
  [tags(TagType.MINION), tenths, bonus, [P.MINION_ATTACK_MULTI_BY_TAG_NUM, P.MINION_HP_MULTI_BY_TAG_NUM]],
  [tags(TagType.GROW), tenths, bonus, [P.ATTACK_MULTI_BY_GROW_TAG_NUM, P.MAX_HP_MULTI_BY_GROW_TAG_NUM]],
  [tags(TagType.INCOME), tenths, bonus, [P.ATTACK_MULTI_BY_MONEY_TAG_NUM]],
  [tags(TagType.DARKNESS), tenths, bonus, [P.SHADOW_FLASH_DAMAGE_MULTI_BY_SHADOW_TAG]],
  [tags(TagType.GOD), tenths, bonus, [P.OLD_GOD_ADD_BY_OLD_GOD_TAG_NUM]],
  [tags(TagType.HOLY), Math.round, count, [P.CREATE_HOLY_ARROW_BY_TIME]],
  [tags(TagType.CHAOS), exact, count, [P.BLEED_BY_CHAOS_TAG_NUM]],
  [tags(TagType.FREEZE), exact, count, [P.FREEZE_BY_FREEZE_TAG_NUM]],
  [(p) => tagsHeldAtMost(p, 3), tenths, bonus, [P.ATTACK_MULTI_BY_3_TAGS]],
  [curseLevel, tenths, bonus, [P.DAMAGE_MULTI_BY_CURSE_FIRE_LOCK_LEVEL, P.COOLDOWN_ADD_BY_CURSE_FIRE_LOCK_LEVEL,
    P.DEFENCE_ADD_BY_CURSE_FIRE_LOCK_LEVEL, P.CREATE_FIRE_BALL_BY_CURSE_FIRE_LOCK_LEVEL,
    P.SWIFT_CAST_BY_CURSE_FIRE_LOCK_LEVEL, P.CURSE_SIGN_RANDOM_BY_TIME_FOR_EACH_CURSE_FIRE_LEVEL,
    P.CREATE_CHAOS_STONE_RAIN_BY_TIME_BASE_ON_CURSE_FIRE_LEVEL, P.CREATE_MINI_STAR_BY_TIME_BASE_ON_CURSE_FIRE_LEVEL]],

  // Other stats
  [dodgePercent, tenths, bonus, [P.LETHAL_RATE_ADD_BY_DODGE, P.DAMAGE_MULTI_FOR_EACH_DODGE, P.SKILL_124_DAMAGE_MULTI_BY_DODGE]],
  [cooldownStat, tenths, bonus, [P.BACK_POWER_MULTI_FOR_EACH_CD]],
  [(p) => 100 * backPowerGain(p), hundredths, bonus, [P.DAMAGE_MULTI_BY_BACK_POWER_MULTI,
    P.SKILL_215_SCALE_MULTI_BY_BACK_POWER]],
  [recovery, tenths, bonus, [P.ATTACK_MULTI_FOR_EACH_RECOVER, P.HOLY_DAMAGE_MULTI_FOR_EACH_RECOVER]],

  // Coins, soul and the size of the build
  [(p) => p.influence, tenths, bonus, [P.DAMAGE_MULTI_BY_INFLUENCE]],
  [coins, hundredths, bonus, [P.DAMAGE_MULTI_BY_MONEY, P.SKILL_2501_MONEY_DAMAGE_MULTI,
    P.EXPLODE_SCALE_MULTI_FOR_EACH_MONEY, P.MINION_HP_MULTI_BY_MONEY, P.MINION_ATTACK_MULTI_BY_MONEY]],
  [skillCount, tenths, bonus, [P.COOLDOWN_ADD_BY_SKILL_NUM, P.DAMAGE_MULTI_BY_SKILL_NUM, P.CRIT_ADD_BY_SKILL_NUM,
    P.DEFECE_ADD_BY_SKILL_NUM, P.RECOVER_ADD_BY_SKILL_NUM, P.SPEED_MULTI_BY_SKILL_NUM, P.DODGE_ADD_BY_SKILL_NUM,
    P.MAX_HP_MULTI_BY_SKILL_NUM, P.LINKED_CAST_RATE_ADD_BY_SKILL_NUM, P.BACK_POWER_MULTI_BY_SKILL_NUM,
    P.HEAL_BY_SKILL_BASE_SKILL_NUM, P.CREATE_CHAOS_STONE_RAIN_BY_TIME_FOR_EACH_SKILL,
    P.SHADOW_DAMAGE_TRIGGER_MORE_FOR_EACH_SKILL, P.ENERGY_RECOVER_MULTI_BY_SKILL_NUM]],
  [talentCount, tenths, bonus, [P.MAX_HP_MULTI_FOR_EACH_TALENT, P.INCOME_MULTI_FOR_EACH_TALENT,
    P.SPEED_MULTI_FOR_EACH_TALENT, P.CREATE_MAGIC_BLAST_RANDOM_BY_TIME_MULTI_FOR_EACH_TALENT]],
  [abilityCount, tenths, bonus, [P.INCOME_MULTI_FOR_EACH_ABILITY, P.ELEMENT_DAMAGE_MULTI_FOR_EACH_ABILITY,
    P.GET_SHIELD_ON_DAY_START_FOR_EACH_ABILITY, P.MAX_HP_MULTI_FOR_EACH_ABILITY, P.ATTACK_MULTI_FOR_EACH_ABILITY]],
  [deletedCount, tenths, bonus, [P.ATTACK_MULTI_BY_DELETED_ABILITY, P.CREATE_ICE_EXPLODE_BY_DELETED_ABILITY,
    P.FREEZE_DAMAGE_MULTI_BY_DELETED_ABILITY]],
  [deletedLevels, tenths, bonus, [P.DAMAGE_MULTI_BY_DELETED_LEVEL, P.INCOME_MULTI_BY_DELETED_LEVEL]],
  [whisper, tenths, bonus, [P.DAMAGE_MULTI_FOR_EACH_OLD_GOD, P.MAX_HP_MULTI_FOR_EACH_OLD_GOD,
    P.ATTACK_MULTI_FOR_EACH_OLD_GOD, P.DEFENCE_ADD_FOR_EACH_OLD_GOD, P.CD_ADD_FOR_EACH_OLD_GOD,
    P.WILD_MAGIC_6_FOR_EACH_OLD_GOD, P.INCOME_MULTI_FOR_EACH_OLD_GOD, P.CREATE_MONEY_BULLET_FOR_EACH_OLD_GOD,
    P.SWIFT_CAST_FOR_EACH_OLD_GOD, P.EVIL_FIRE_BO_FOR_EACH_OLD_GOD, P.CURSE_SIGN_ALL_BY_SKILL_FOR_EACH_OLD_GOD]],
  [(p) => Math.floor(whisper(p) / 2), tenths, bonus, [P.SOLID_DAMAGE_TO_RANDOM_ENEMY_BY_TIME]],

  // Day, level, battlefield and settings
  [daySeconds, hundredths, bonus, [P.REDUCE_CD_BY_DAY_TIMER, P.SPEED_MULTI_BY_DAY_TIMER,
    P.DAMAGE_MULTI_BY_DAY_TIMER, P.RECOVER_MULTI_BY_DAY_TIMER]],
  [level, hundredths, bonus, [P.INCOME_REDUCE_BY_LEVEL, P.DAMAGE_MULTI_BY_LEVEL, P.MAX_HP_MULTI_BY_LEVEL]],
  [() => BattleProcessManager.Instance.getCurDayCount(), tenths, bonus, [P.MAX_HP_ADD_BASE_ON_CUR_DAY]],
  [() => BattleObjectManager.Instance.getCurFreezedEnemyNum(), tenths, countBonus, [P.DEFENCE_ADD_BY_FREEZE_ENEMY]],
  [() => BattleObjectManager.Instance.getCurMinionNum(), tenths, bonus, [P.WEAPON_CD_ADD_BY_MINION_NUM]],
  [() => BattleObjectManager.Instance.getMinionNum(), tenths, bonus, [P.SKILL_131_MINION_CRIT]],
  [() => 100 * AudioManager.Instance.getTotalVolume(), tenths, bonus, [P.DAMAGE_MULTI_BY_VOLUME]],

  // What the character does, and on which device
  [moving, exact, null, [P.CRIT_RATE_ADD_ON_MOVE, P.DODGE_ADD_WHEN_MOVE, P.DAMAGE_MULTI_ON_MOVE,
    P.MELEE_DAMAGE_MULTI_WHEN_MOVE]],
  [standing, exact, null, [P.DEFENCE_ADD_ON_STOP, P.REDUCE_TAKEN_DAMAGE_RATE_ADD_ON_STOP]],
  [sprinting, exact, null, [P.DODGE_ADD_WHEN_SPRINT, P.DAMAGE_TAKEN_REDUCE_WHEN_SPRINT]],
  [emoting, exact, null, [P.REDUCE_DAMAGE_TAKEN_WHEN_EMOJI]],
  [crazy, exact, null, [P.DAMAGE_MULTI_WHEN_CRAZY, P.BLEED_DAMAGE_MULTI_WHEN_CRAZY, P.LETHAL_ADD_WHEN_CRAZY]],
  [stride, exact, null, [P.SPEED_MULTI_BY_STILL_MOVE]],
  [closeness, exact, null, [P.SPEED_MULTI_ON_DISTANCE_TO_OTHER_PLAYER]],
  [(p) => Number(GameManager.Instance.isUsingKeyboard(p.index)), exact, null, [P.RECOVER_ADD_BY_USING_KEYBOARD]],
  [(p) => Number(GameManager.Instance.isUsingMouse(p.index)), exact, null, [P.DAMAGE_ADD_BY_USING_MOUSE]],
  [(p) => Number(GameManager.Instance.isUsingGamepad(p.index)), exact, null, [P.ATTACK_MULTI_BY_USING_GAMEPAD]],

  // Lent to the partner, who adds a loan of their own
  [backPowerBonus, exact, null, [P.OTHER_BACK_POWER_MULTI_FOR_EACH_BACK_POWER]],
] as const satisfies readonly GrowthRow[]

/** Effects that are only a switch: their value does not matter. */
// biome-ignore format: one measure a line, its effects after it
export const SWITCHES = [
  [speedBonus, tenths, percentBonus, [P.MELEE_ATTACK_DAMAGE_MULTI_BY_SPEED_MULTI, P.SKILL_210_SPEED_MULTI,
    P.SKILL_113_SLOW_MOVE, P.SKILL_117_SPEED_FREEZE_RATE, P.SKILL_501_STAY_TIME_SPEED_MULTI,
    P.SKILL_1001_SPLIT_SPEED_MULTI, P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_SPEED, P.CRIT_CAN_BE_EFFECTED_BY_SPEED,
    P.DODGE_CAN_BE_EFFECTED_BY_SPEED, P.MELEE_SCALE_EFFECTED_BY_SPEED, P.ATTACK_CAN_BE_EFFECTED_BY_SPEED,
    P.WEAPON_CD_CAN_BE_EFFECTED_BY_SPEED, P.SKILL_129_RATE_SPEED_BONUS, P.SKILL_129_BASE_DAMAGE_SPEED_BONUS,
    P.SKILL_132_BACK_DAMAGE_SPEED_BONUS, P.SKILL_138_SPEED_BOUNS, P.HOLY_DAMAGE_EFFECTED_BY_SPEED_BONUS,
    P.GOD_SWORD_SIZE_BY_MOVE_SPEED]],
  [critRate, tenths, percentBonus, [P.SKILL_111_POISON_RATE_CRIT, P.SKILL_206_MULTI_CAST]],
  [dodgeRate, tenths, percentBonus, [P.SKILL_601_DAMAGE_MULTI_DODGE, P.HOLY_DAMAGE_CAN_BE_EFFECTED_BY_DODGE,
    P.DAMAGE_BY_NON_NORMAL_DAMAGE_BASE_DODGE_RATE, P.WIND_ATTACK_BY_MOVE_BASE_ON_DODGE,
    P.AVOID_DEATH_AND_CREATE_BACK_POWER_BO_BASE_ON_DODGE, P.SKILL_125_CREATE_LIGHTING_CHAIN_BY_DODGE_RATE]],
  [(p) => cooldownEffect(cooldownStat(p)), tenths, percent, [P.SKILL_502_DAMAGE_INTERVAL,
    P.BLEED_INTERVAL_CAN_BE_EFFECTED_BY_CD, P.SKILL_120_SCALE_EFFECTED_BY_CD,
    P.SHADOW_AREA_DAMAGE_INTERVAL_CAN_BE_EFFECTED_BY_CD, P.SKILL_127_DAMAGE_INTERVAL_BY_CD,
    P.SKILL_217_CD_EFFECT_DAMAGE_INTERVAL]],
  [backPowerGain, hundredths, percentBonus, [P.SKILL_204_NO_BACK_POWER_DAMAGE_MULTI,
    P.SKILL_120_DAMAGE_EFFECTED_BY_BACK_POWER, P.GOD_SWORD_BASE_DAMAGE_BY_BACK_POWER]],
  [kinds.freeze, tenths, percentBonus, [P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_FREEZE_DAMAGE]],
  [kinds.holy, tenths, percentBonus, [P.SHADOW_DAMAGE_EFFECTED_BY_HOLY_DAMAGE,
    P.THUNDER_DAMAGE_EFFECTED_BY_HOLY_DAMAGE]],
  [kinds.shadow, tenths, percentBonus, [P.HOLY_DAMAGE_EFFECTED_BY_SHADOW_DAMAGE]],
  [kinds.thunder, tenths, percentBonus, [P.CHAOS_DAMAGE_BE_EFFECTED_BY_THUNDER_DAMAGE]],
  [kinds.melee, tenths, percentBonus, [P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_MELEE_DAMAGE]],
  [kinds.ranged, tenths, percentBonus, [P.BURN_DAMAGE_CAN_BE_EFFECTED_BY_RANGED_DAMAGE]],
  [backPowerRate, exact, null, [P.POISON_DAMAGE_EFFECTED_BY_BACK_POWER]],
  [dodgeRate, exact, null, [P.CRIT_EFFECTED_BY_DODGE]],
  [crazy, exact, null, [P.DOUBLE_LETHAL_RATE_WHEN_CRAZY]],
] as const satisfies readonly GrowthRow[]

/**
 * The union of the effects named in the rows: index 3 picks a row's effect list and the last index
 * its members. This works because the table is declared with "as const satisfies", which checks
 * the rows but keeps their literal members. A plain annotation as GrowthRow[] would widen the
 * lists, and the union would become the whole of P. A new effect in a row joins the type by
 * itself.
 */
export type MultipliedEffect = (typeof MULTIPLIED)[number][3][number]
/**
 * Kept apart from MultipliedEffect because the two kinds enter a formula differently: for a switch
 * the measure itself is the bonus, for the others it is a multiplier of the effect's value. In
 * attackFormula, for example, the speed switch is read with ifHeld and the multiplied effects with
 * per or signedPer. Moving a row from one table to the other therefore changes its type, and its
 * readers have to change with it.
 */
export type SwitchEffect = (typeof SWITCHES)[number][3][number]

/**
 * The annotation drops the literal types, so that the code below handles one row shape instead of
 * a large union of tuples. The tables take bare names such as defence and skillCount while this
 * module loads, so the modules that declare them must have been evaluated by then. An import cycle
 * back to here could leave one of those constants uninitialised and make loading throw.
 */
const rows: readonly GrowthRow[] = [...MULTIPLIED, ...SWITCHES]
/**
 * Turns the tables round, from a measure with its effects to an effect with its measure; a row of
 * three effects gives three entries that share one function. Functions are stored, not results, so
 * building the map once at load leaves no stale numbers behind. A Map keeps the last entry for a
 * key: an effect listed twice would silently take the later measure, and one from SWITCHES would
 * win over MULTIPLIED. The inner "as const" types each pair as a tuple, which the Map constructor
 * needs.
 */
const measures = new Map(rows.flatMap(([measure, , , effects]) => effects.map((effect) => [effect, measure] as const)))

/**
 * The cast drops the undefined that a Map lookup can return. It holds because the parameter admits
 * only effects that stand in one of the tables, and every one of those has been entered above.
 * Casting some other P to get past the type would return undefined, and the failure would show
 * only when the measure is called. What comes back is the bare measure: the row's rounding and
 * form are not applied, so formulas work with the unrounded number.
 */
export const measureOf = (effect: MultipliedEffect | SwitchEffect) => measures.get(effect) as Measure
