// Effects that do more than grow with a measure, and weapons with a number of their own. What applies one of them reads
// these formulas (`worthOf`, `weaponWorth`), and so does its description.
import {
  amount,
  bonus,
  count,
  countBonus,
  exact,
  type Form,
  hundredths,
  percent,
  plusCount,
  plusPenalty,
  plusPercent,
  type Rounding,
  tenths,
} from '@/data/records/wording'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import type { Measure, PlayerState } from '../player-state'
import { speedBonus, speedRate } from './body'
import { critRate, dodgeRate, hellAxeRate, type WeaponParams } from './chances'
import * as kinds from './damage-kinds'
import { type GrowthRow, MULTIPLIED, type MultipliedEffect, SWITCHES, type SwitchEffect } from './growth'
import { coins, curseTags, luck, skillCount, weaponCount } from './measures'
import { backPowerRate, cooldownEffect, cooldownStat, defence, scaleBonus } from './strength'

/** `v` is what the build adds up to, so 0.05 for 5 %. */
type Formula = (p: PlayerState, v: number) => number
/** Without a form, what is written has a formula of its own (`live-values.ts`). */
export type FormulaRow = readonly [formula: Formula, round: Rounding, form: Form | null, effects: readonly P[]]

/**
 * Every full 5 % of dodge takes one off the effect's value, and the formula stops at 1. A dodge
 * rate of 0.12 and a value of 4 give 4 - 2 = 2.
 */
const DODGE_PER_WALL_SAVED = 0.05
/**
 * Added for each point of luck: a chance of 0.05 with a luck of 4 becomes 0.09 before the
 * doubling.
 */
const LOTTERY_CHANCE_PER_LUCK = 0.01
/**
 * Added for each coin, so 500 coins raise the chance by 0.1.
 */
const AFTERSHOCK_CHANCE_PER_COIN = 0.0002

/**
 * Applied last in the three luck formulas, so it doubles what luck has already changed, the
 * lottery's added part included.
 */
const luckFactor: Measure = (p) => p.factor(P.LUCK_RATE_DOUBLE, 2)
/**
 * Luck scales the effect's own value: 0.05 with a luck of 4 becomes 0.25. Negative luck lowers the
 * result, which is what sets it apart from the next formula.
 */
export const byLuck: Formula = (p, v) => v * (1 + luck(p)) * luckFactor(p)
/** Bad luck does not lower these. */
const byGoodLuck: Formula = (p, v) => v * (1 + Math.max(0, luck(p))) * luckFactor(p)
/** Luck adds to this chance, where it multiplies the others. */
export const lotteryChance = (p: PlayerState, v: number, luckNow: number): number =>
  (v + LOTTERY_CHANCE_PER_LUCK * luckNow) * luckFactor(p)

/**
 * Gives the size bonus and not the size, so 0 means unchanged and the formulas add the 1
 * themselves. The skill's type and range are looked up because `scaleBonus` depends on them.
 */
function sizeOf(p: PlayerState, name: SkillName): number {
  const skill = BattleConfigDataManager.Instance.getSkillData(name)
  // A skill without data counts as having no size bonus, which leaves its damage formula at the
  // base.
  return skill ? scaleBonus(p, skill.getSkillType(), skill.getSkillRange()) : 0
}
/**
 * Stands where other size formulas have their 1. With a speed rate of 1.3 and a size bonus of 0.2
 * the sword gets 1.5, and without the effect 1.2.
 */
const godSwordSpeed: Measure = (p) => (p.has(P.GOD_SWORD_SIZE_BY_MOVE_SPEED) ? speedRate(p) : 1)

/** The wait between two rounds of what happens "every 5 s". */
export const fiveSeconds = (cut: number): number => 5 * (1 - cut)

// biome-ignore format: one formula a line, its effects after it
/** Chances. */
const LUCKY = [
  [byLuck, hundredths, amount, [P.NORMAL_DAMAGE_DOUBLE_BY_LUCK, P.HEAL_BY_LUCK, P.CREATE_CHAOS_STONE_RAIN_BY_LUCK,
    P.CREATE_FIRE_BALL_BY_LUCK, P.CREATE_FLY_SHIELD_BY_LUCK, P.SUMMON_MINION_BY_LUCK, P.CREATE_THUNDER_BY_LUCK,
    P.CREATE_MAGIC_BULLET_BY_LUCK, P.RETURN_HALF_MONEY_BY_LUCK, P.PIERCE_BY_LUCK]],
  [byGoodLuck, exact, null, [P.CHAOS_DAMAGE_MUST_MAX, P.DEMON_HEART, P.HEAL_FULL_HP_BY_RECREATE_MIFA_BALL]],
  [(p, v) => lotteryChance(p, v, Math.max(0, luck(p))), exact, null, [P.CREATE_MONEY_ON_DAY_START]],
] as const satisfies readonly FormulaRow[]

// biome-ignore format: one formula a line, its effects after it
export const FORMULAS = [
  ...LUCKY,

  // Stats
  [(p) => Math.ceil(defence(p)), exact, countBonus, [P.CREATE_JUDGEMENT_SWORD_BY_TIME_BASE_ON_DEFENCE]],
  [(p) => Math.floor(curseTags(p) / 2), exact, countBonus, [P.SKILL_206_SPLIT_ADD_BY_CURSE_TAG]],
  [(p) => 0.01 * curseTags(p), hundredths, percent, [P.HEAL_WHEN_DEAD_BASE_ON_CURSE_TAG_NUM]],
  [(p) => godSwordSpeed(p) + sizeOf(p, SkillName.GOD_SWORD), exact, null, [P.GOD_SWORD_BASE_DAMAGE_BY_SIZE]],
  [(p) => 1 + sizeOf(p, SkillName.DRAGON_STAFF), exact, null, [P.DRAGON_STAFF_BASE_DAMAGE_BY_SIZE]],
  [(p, v) => Math.max(1, v - Math.floor(dodgeRate(p) / DODGE_PER_WALL_SAVED)), exact, count,
    [P.SKILL_212_SPLIT_ON_WALL]],
  [(p, v) => Math.floor(dodgeRate(p) / v), exact, countBonus, [P.SKILL_112_DODGE_BOUNCE]],
  [(p, v) => v * dodgeRate(p) * 100, tenths, bonus, [P.SKILL_1001_DODGE_DAMAGE_COUNT, P.SKILL_217_DAMAGE_MULTI,
    P.BACK_POWER_MULTI_FOR_EACH_DODGE]],
  [(p, v) => v * critRate(p) * 100, hundredths, bonus, [P.SKILL_213_SPLIT_ADD_BY_CRIT_RATE]],
  [(p, v) => v * (backPowerRate(p) - 1) * 100, hundredths, bonus, [P.SKILL_217_SCALE_MULTI]],
  [(p) => Math.ceil(100 * kinds.poison(p)), exact, countBonus, [P.GET_SHIELD_BY_POISON_DAMAGE_ON_DAY_START]],
  // Only what the build itself says counts, and not what else makes bleeding worse.
  [(p, v) => v * (100 * p.value(P.BLEED_DAMAGE_MULTI)), exact, null, [P.SKILL_216_SPLIT_ADD_BY_BLEED_DAMAGE]],

  // Coins, soul and the size of the build
  [(p, v) => Math.floor(p.influence / v), exact, bonus, [P.MINION_NUM_ADD_BY_SOUL]],
  [(p, v) => Math.floor(coins(p) / v), exact, bonus, [P.SKILL_1801_MONEY_WAVE]],
  [(p, v) => v + AFTERSHOCK_CHANCE_PER_COIN * coins(p), exact, null, [P.EXPLODE_DAMAGE_BY_EXPLODE]],
  [skillCount, exact, count, [P.SWIFT_CAST_BY_TIME_BASE_SKILL_NUM]],
  [(p, v) => v * (weaponCount(p) - 1), tenths, plusPenalty, [P.ALL_WEAPON_BASE_CD_TIME_MULTI_FOR_EACH_WEAPON]],

  // Others
  [(p, v) => Math.floor(p.today(P.HOLY_BO_BY_TIME_BASE_ON_MULTI_CAST) / v), exact, count,
    [P.HOLY_BO_BY_TIME_BASE_ON_MULTI_CAST]],
] as const satisfies readonly FormulaRow[]

/**
 * Taken from the fourth column of the table. The `as const` there keeps the literal effects, so a
 * new row extends this type by itself.
 */
export type FormulaEffect = (typeof FORMULAS)[number][3][number]
export type LuckyEffect = (typeof LUCKY)[number][3][number]
/**
 * The effects that `formulaOf` accepts. Its three parts match the three tables joined in `rows`,
 * and a table added to one has to be added to the other.
 */
export type DescribedEffect = FormulaEffect | MultipliedEffect | SwitchEffect

/**
 * Swaps the measure in the first column for a formula and keeps the rounding, form and effects, so
 * growth rows get the same shape as the formula rows.
 */
const applied = (rows: readonly GrowthRow[], formulaFor: (measure: Measure) => Formula): FormulaRow[] =>
  rows.map(([measure, ...rest]) => [formulaFor(measure), ...rest])
/**
 * A multiplied effect is worth its value times the measure. A switch ignores its value and is
 * worth the measure itself, which fits because a measure simply leaves the second argument unread.
 * The tables are joined while the module loads, but the formulas read the player only when called.
 */
const rows: readonly FormulaRow[] = [
  ...applied(MULTIPLIED, (measure) => (p, v) => v * measure(p)),
  ...applied(SWITCHES, (measure) => measure),
  ...FORMULAS,
]
/**
 * One entry for each effect, whichever row it shares. If an effect stood in two rows the later one
 * would win, so keep each in a single row.
 */
const formulas = new Map(rows.flatMap(([formula, , , effects]) => effects.map((effect) => [effect, formula] as const)))

/**
 * The cast holds because the parameter type admits just the effects of the joined tables. A value
 * forced past that type would come back as undefined.
 */
export const formulaOf = (effect: DescribedEffect) => formulas.get(effect) as Formula

/**
 * Unlike a `Formula`, it gets the weapon's data row in place of a summed value, since its
 * constants are kept with the weapon.
 */
type WeaponFormula = (p: PlayerState, row: WeaponParams) => number
/**
 * The form is required here, where a `FormulaRow` may leave it null.
 */
type WeaponRow = readonly [formula: WeaponFormula, round: Rounding, form: Form]

/**
 * What a weapon counts for itself. The rounding in the second column is separate from the formula:
 * the war flag keeps its fraction, so defence 36 over a parameter of 10 is worth 3.6 and is
 * rounded to 3, while the rainbow sword drops the fraction inside the formula. The gold dagger's
 * price grows by the day: with 300 coins and a parameter of 50 it counts 6 on day 1 and 2 on day
 * 3. The mace reads a count of the day, the stab sword and the dragon staff run-long totals.
 */
export const WEAPONS = {
  [SkillName.MOON_STAFF]: [
    (p) => cooldownEffect(cooldownStat(p)) * p.factor(P.SKILL_121_HOLY_DAMAGE_DOUBLE, 2),
    tenths,
    percent,
  ],
  [SkillName.STAB_SWORD]: [(p) => p.forever(P.WEAPON_STAB_SWORD_LETHAL_ADD_FOREVER), tenths, plusPercent],
  [SkillName.GOLD_DAGGER]: [
    (p, row) => Math.floor(coins(p) / (row.getCustomParam(0) * BattleProcessManager.Instance.getCurDayCount())),
    exact,
    plusCount,
  ],
  [SkillName.BASEBALL_BAT]: [(p, row) => row.getCustomParam(1) * (backPowerRate(p) - 1), tenths, plusPercent],
  [SkillName.WAR_FLAG]: [(p, row) => defence(p) / row.getCustomParam(0), Math.floor, count],
  [SkillName.CRISTAL_BALL]: [speedBonus, tenths, plusPercent],
  [SkillName.MACE]: [(p) => p.today(P.WEAPON_MACE_DEFENCE_ADD), tenths, plusCount],
  [SkillName.RAINBOW_SWORD]: [(p, row) => Math.floor(cooldownStat(p) / row.getCustomParam(0)), exact, count],
  [SkillName.HELL_AXE]: [hellAxeRate, tenths, plusPercent],
  [SkillName.DRAGON_STAFF]: [(p) => p.forever(P.WEAPON_DRAGON_STAFF_ELEMENT_DAMAGE_MULTI_FOREVER), tenths, plusPercent],
} as const satisfies Partial<Record<SkillName, WeaponRow>>

/**
 * Follows the keys of the table, so adding a weapon there is enough to include it.
 */
export type MeasuredWeapon = keyof typeof WEAPONS
/**
 * Narrows the name, so that `WEAPONS` can be indexed without a cast once this has returned true.
 * Check it first for an arbitrary skill, as the table covers only part of them.
 */
export const isMeasured = (weapon: SkillName): weapon is MeasuredWeapon => weapon in WEAPONS
