// What descriptions show beside an effect or a weapon: what it gives the player right now.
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
  plusCount,
  plusPenalty,
  plusPercent,
  type Rounding,
  tenths,
} from '@/data/records/wording'
import type { LiveValue } from '@/data/run/current-run'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import type { Measure, PlayerState } from './player-state'
import { speedBonus } from './stats/body'
import { dodgeRate } from './stats/chances'
import * as kinds from './stats/damage-kinds'
import { type GrowthRow, MULTIPLIED, SWITCHES } from './stats/growth'
import { coins, curseTags, luck, skillCount, weaponCount } from './stats/measures'
import { backPowerRate, cooldownEffect, cooldownStat, defence, scaleBonus } from './stats/strength'

/** `v` is the line's number as written, so 5 for 5 %. */
type EffectFormula = (p: PlayerState, v: number, type: P, isPercentage: boolean) => number
type EffectRow = readonly [formula: EffectFormula, round: Rounding, form: Form, effects: readonly P[]]
type WeaponFormula = (p: PlayerState, params: readonly number[]) => number
type WeaponRow = readonly [formula: WeaponFormula, round: Rounding, form: Form]

const grownInUnits: EffectFormula = (p, _, type, isPercentage) => p.forever(type) * (isPercentage ? 100 : 1)
const luckFactor: Measure = (p) => p.factor(P.LUCK_RATE_DOUBLE, 2)
const backPowerPercent: Measure = (p) => 100 * (backPowerRate(p) - 1)

function sizeBonus(p: PlayerState, name: SkillName): number {
  const skill = BattleConfigDataManager.Instance.getSkillData(name)
  return skill ? scaleBonus(p, skill.getSkillType(), skill.getSkillRange()) : 0
}

/** Effects that do more than grow with a measure: for the others see `stats/growth.ts`. */
// biome-ignore format: one formula a line, its effects after it
const SPECIAL: readonly EffectRow[] = [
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
  [(p, _, type) => p.forever(type), hundredths, countBonus, [P.MAX_HP_ADD_FOREVER_BY_ATTACK,
    P.MAX_HP_ADD_FOREVER_BY_CAT, P.MAX_HP_ADD_FOREVER_BY_LETHAL_TRIGGER]],
  [grownInUnits, hundredths, penalty, [P.DAMAGE_TAKEN_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START]],

  // Luck and merit
  [(p, v) => (luck(p) + 1) * v * luckFactor(p), hundredths, amount, [P.NORMAL_DAMAGE_DOUBLE_BY_LUCK,
    P.HEAL_BY_LUCK, P.CREATE_CHAOS_STONE_RAIN_BY_LUCK, P.CREATE_FIRE_BALL_BY_LUCK, P.CREATE_FLY_SHIELD_BY_LUCK,
    P.SUMMON_MINION_BY_LUCK, P.CREATE_THUNDER_BY_LUCK, P.CREATE_MAGIC_BULLET_BY_LUCK, P.RETURN_HALF_MONEY_BY_LUCK,
    P.CHAOS_DAMAGE_MUST_MAX, P.DEMON_HEART, P.HEAL_FULL_HP_BY_RECREATE_MIFA_BALL,
    P.PIERCE_BY_LUCK]],
  [(p, v) => (v + luck(p)) * luckFactor(p), hundredths, amount, [P.CREATE_MONEY_ON_DAY_START]],
  [(p) => p.value(P.KINDNESS_ADD), hundredths, count, [P.WIN_BASE_ON_KINDNESS_ON_DAY_END]],

  // Stats
  [(p, v) => 0.01 * v * defence(p), Math.ceil, countBonus, [P.CREATE_THUNDER_BY_SECOND_ON_DEFENCE_NUM]],
  [defence, Math.ceil, countBonus, [P.CREATE_JUDGEMENT_SWORD_BY_TIME_BASE_ON_DEFENCE]],
  [(p) => p.baseHpOverride, exact, count, [P.BASE_HP_CHANGE_TO_MONEY_NUM_ON_DAY_START]],
  [(p) => curseTags(p) / 2, Math.floor, countBonus, [P.SKILL_206_SPLIT_ADD_BY_CURSE_TAG]],
  [curseTags, exact, percent, [P.HEAL_WHEN_DEAD_BASE_ON_CURSE_TAG_NUM]],
  [(p) => 100 * (p.ifHeld(P.GOD_SWORD_SIZE_BY_MOVE_SPEED) + sizeBonus(p, SkillName.GOD_SWORD)), tenths, percentBonus,
    [P.GOD_SWORD_BASE_DAMAGE_BY_SIZE]],
  [(p) => 100 * sizeBonus(p, SkillName.DRAGON_STAFF), tenths, percentBonus, [P.DRAGON_STAFF_BASE_DAMAGE_BY_SIZE]],
  [(p, v) => Math.max(1, v - Math.floor(dodgeRate(p) / 0.05)), exact, count, [P.SKILL_212_SPLIT_ON_WALL]],
  [(p, v) => 100 * dodgeRate(p) / v, Math.floor, countBonus, [P.SKILL_112_DODGE_BOUNCE]],
  [(p, v) => v * backPowerPercent(p), hundredths, bonus, [P.OTHER_BACK_POWER_MULTI_FOR_EACH_BACK_POWER]],
  [backPowerPercent, hundredths, percentBonus, [P.POISON_DAMAGE_EFFECTED_BY_BACK_POWER]],

  // Bonuses to kinds of damage
  [(p) => 100 * kinds.freeze(p), tenths, percentBonus, [P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_FREEZE_DAMAGE]],
  [(p) => 100 * kinds.holy(p), tenths, percentBonus, [P.SHADOW_DAMAGE_EFFECTED_BY_HOLY_DAMAGE,
    P.THUNDER_DAMAGE_EFFECTED_BY_HOLY_DAMAGE]],
  [(p) => 100 * kinds.shadow(p), tenths, percentBonus, [P.HOLY_DAMAGE_EFFECTED_BY_SHADOW_DAMAGE]],
  [(p) => 100 * kinds.thunder(p), tenths, percentBonus, [P.CHAOS_DAMAGE_BE_EFFECTED_BY_THUNDER_DAMAGE]],
  [(p) => 100 * kinds.melee(p), tenths, percentBonus, [P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_MELEE_DAMAGE]],
  [(p) => 100 * p.value(P.RANGE_BULLET_DAMAGE_MULTI), tenths, percentBonus,
    [P.BURN_DAMAGE_CAN_BE_EFFECTED_BY_RANGED_DAMAGE]],
  [(p) => 100 * kinds.poison(p), Math.ceil, countBonus, [P.GET_SHIELD_BY_POISON_DAMAGE_ON_DAY_START]],
  [(p, v) => v * kinds.bleed(p) * 100, hundredths, countBonus, [P.SKILL_216_SPLIT_ADD_BY_BLEED_DAMAGE]],

  // Coins, soul and the size of the build
  [(p, v) => p.influence / v, Math.floor, bonus, [P.MINION_NUM_ADD_BY_SOUL]],
  [(p) => 0.02 * coins(p), hundredths, percentBonus, [P.EXPLODE_DAMAGE_BY_EXPLODE]],
  [(p, v) => coins(p) / v, Math.floor, bonus, [P.SKILL_1801_MONEY_WAVE]],
  [skillCount, exact, count, [P.SWIFT_CAST_BY_TIME_BASE_SKILL_NUM]],
  [(p, v) => v * (weaponCount(p) - 1), tenths, plusPenalty, [P.ALL_WEAPON_BASE_CD_TIME_MULTI_FOR_EACH_WEAPON]],

  // Others
  [(p, v, type) => p.today(type) / v, Math.floor, count, [P.HOLY_BO_BY_TIME_BASE_ON_MULTI_CAST]],
  [(p, _, type) => p.value(type), exact, amount, [P.SUMMON_VICE_DRAVOK_ON_DAY_START]],
  [(_, v) => 5 * (1 - v / 100), hundredths, count, [P.TIMER_CHANGE_5]],
]

const grownPercent =
  (type: P): WeaponFormula =>
  (p) =>
    100 * p.forever(type)

const WEAPONS: Partial<Record<SkillName, WeaponRow>> = {
  [SkillName.MOON_STAFF]: [
    (p) => 100 * cooldownEffect(cooldownStat(p)) * p.factor(P.SKILL_121_HOLY_DAMAGE_DOUBLE, 2),
    tenths,
    percent,
  ],
  [SkillName.STAB_SWORD]: [grownPercent(P.WEAPON_STAB_SWORD_LETHAL_ADD_FOREVER), tenths, plusPercent],
  [SkillName.GOLD_DAGGER]: [
    (p, params) => coins(p) / (params[0] * BattleProcessManager.Instance.getCurDayCount()),
    Math.floor,
    plusCount,
  ],
  [SkillName.BASEBALL_BAT]: [(p, params) => params[1] * backPowerPercent(p), tenths, plusPercent],
  [SkillName.WAR_FLAG]: [(p, params) => defence(p) / params[0], Math.floor, count],
  [SkillName.CRISTAL_BALL]: [(p) => 100 * speedBonus(p), tenths, plusPercent],
  [SkillName.MACE]: [(p) => p.today(P.WEAPON_MACE_DEFENCE_ADD), tenths, plusCount],
  [SkillName.RAINBOW_SWORD]: [(p, params) => cooldownStat(p) / params[0], Math.floor, count],
  [SkillName.HELL_AXE]: [(p, params) => 100 * params[0] * curseTags(p), tenths, plusPercent],
  [SkillName.DRAGON_STAFF]: [grownPercent(P.WEAPON_DRAGON_STAFF_ELEMENT_DAMAGE_MULTI_FOREVER), tenths, plusPercent],
}

/** What counts in whole units turns a line's 5 % into 0.05. */
const multiplied =
  (measure: Measure, form: Form): EffectFormula =>
  (p, v, _, isPercentage) =>
    (isPercentage && form.percentSign === 'never' ? 0.01 * v : v) * measure(p)
const whole =
  (measure: Measure): EffectFormula =>
  (p) =>
    100 * measure(p)

const growing = (rows: readonly GrowthRow[], formulaOf: typeof multiplied): EffectRow[] =>
  rows.flatMap(([measure, round, form, effects]) => (form ? [[formulaOf(measure, form), round, form, effects]] : []))

const ROWS = [...growing(MULTIPLIED, multiplied), ...growing(SWITCHES, whole), ...SPECIAL]
const EFFECTS = new Map(ROWS.flatMap((row) => row[3].map((effect) => [effect, row] as const)))

export function effectNow(p: PlayerState, type: P, value: number, isPercentage: boolean): LiveValue | undefined {
  const row = EFFECTS.get(type)
  if (!row) return undefined
  const [formula, round, form] = row
  return [round(formula(p, value, type, isPercentage)), form]
}

export function weaponNow(p: PlayerState, weapon: SkillName, params: readonly number[]): LiveValue | undefined {
  const row = WEAPONS[weapon]
  if (!row) return undefined
  const [formula, round, form] = row
  return [round(formula(p, params)), form]
}
