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
  percentBonus,
  type Rounding,
  tenths,
} from '@/data/records/wording'
import type { LiveValue } from '@/data/run/current-run'
import { PropertyType as P, type SkillName } from '@/data/vocab'
import type { Measure, PlayerState } from './player-state'
import * as kinds from './stats/damage-kinds'
import {
  byLuck,
  type DescribedEffect,
  FORMULAS,
  type FormulaRow,
  fiveSeconds,
  formulaOf,
  isMeasured,
  lotteryChance,
  WEAPONS,
} from './stats/formulas'
import { type GrowthRow, MULTIPLIED, SWITCHES } from './stats/growth'
import { luck } from './stats/measures'
import { backPowerRate } from './stats/strength'

/** `v` is the line's number as written, so 5 for 5 %. */
type Written = (p: PlayerState, v: number, type: P, isPercentage: boolean) => number
/**
 * One way of working out and wording a number, shared by the effects listed at its end. `written`
 * returns the number as it is to be read, so a percentage comes out as 12 and not as 0.12.
 */
type WrittenRow = readonly [written: Written, round: Rounding, form: Form, effects: readonly P[]]

/**
 * Ignores the line's own number and reads what has piled up under the effect's type in the
 * run-long values. A stored 0.12 becomes 12 on a percentage line, while a stored 2 on a plain line
 * stays 2.
 */
const grownInUnits: Written = (p, _, type, isPercentage) => p.forever(type) * (isPercentage ? 100 : 1)
/**
 * For formulas that return a whole multiplier: 1.25 is written as 25, and a multiplier of 1 as 0.
 * `v` goes into the formula as written, without being divided by 100.
 */
const partOver1 =
  (effect: DescribedEffect): Written =>
  (p, v) =>
    100 * (formulaOf(effect)(p, v) - 1)
/**
 * The share of the back power rate above 1, in percent: a rate of 1.3 gives 30. It turns negative
 * when the rate drops below 1.
 */
const backPowerPercent: Measure = (p) => 100 * (backPowerRate(p) - 1)

/** What has no formula but was counted or earned, and what is written otherwise than it works. */
// biome-ignore format: one formula a line, its effects after it
const SPECIAL: readonly WrittenRow[] = [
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

  [(p) => p.value(P.KINDNESS_ADD), hundredths, count, [P.WIN_BASE_ON_KINDNESS_ON_DAY_END]],
  [(p) => p.baseHpOverride, exact, count, [P.BASE_HP_CHANGE_TO_MONEY_NUM_ON_DAY_START]],
  [(p, _, type) => p.value(type), exact, amount, [P.SUMMON_VICE_DRAVOK_ON_DAY_START]],

  // Bad luck lowers these only in writing
  [byLuck, hundredths, amount, [P.CHAOS_DAMAGE_MUST_MAX, P.DEMON_HEART, P.HEAL_FULL_HP_BY_RECREATE_MIFA_BALL]],
  [(p, v) => 100 * lotteryChance(p, 0.01 * v, luck(p)), hundredths, amount, [P.CREATE_MONEY_ON_DAY_START]],

  // Only the part that grows is written
  [partOver1(P.GOD_SWORD_BASE_DAMAGE_BY_SIZE), tenths, percentBonus, [P.GOD_SWORD_BASE_DAMAGE_BY_SIZE]],
  [partOver1(P.DRAGON_STAFF_BASE_DAMAGE_BY_SIZE), tenths, percentBonus, [P.DRAGON_STAFF_BASE_DAMAGE_BY_SIZE]],
  [(p) => 100 * formulaOf(P.EXPLODE_DAMAGE_BY_EXPLODE)(p, 0), hundredths, percentBonus, [P.EXPLODE_DAMAGE_BY_EXPLODE]],
  [(_, v) => fiveSeconds(0.01 * v), hundredths, count, [P.TIMER_CHANGE_5]],

  // Written by the final stat, where the game takes a part of it
  [(p, v) => v * kinds.bleed(p) * 100, hundredths, countBonus, [P.SKILL_216_SPLIT_ADD_BY_BLEED_DAMAGE]],
  [(p, v) => v * backPowerPercent(p), hundredths, bonus, [P.OTHER_BACK_POWER_MULTI_FOR_EACH_BACK_POWER]],
  [backPowerPercent, hundredths, percentBonus, [P.POISON_DAMAGE_EFFECTED_BY_BACK_POWER]],
]

/** What counts in whole units turns a line's 5 % into 0.05. */
const multiplied = ([measure, round, form, effects]: GrowthRow): WrittenRow[] => {
  // A row without a form has nothing to show in a description. The empty list makes `flatMap` drop
  // it.
  if (!form) return []
  const isCount = form.percentSign === 'never'
  // With a measure of 10, a line of 4 % gives 4 * 10 = 40 in a form that can carry the percent
  // sign. In a form that counts units, a line of 80 % gives 0.8 * 10 = 8.
  return [[(p, v, _, isPercentage) => (isPercentage && isCount ? 0.01 * v : v) * measure(p), round, form, effects]]
}

/**
 * `asLine` copies the sign of the line itself, `always` shows one even beside a plain number, and
 * any other value shows none. The scaling by 100 in `asApplied` and `weaponNow` hangs on this
 * answer, so number and sign have to agree.
 */
const hasPercent = (form: Form, isPercentage: boolean) =>
  form.percentSign === 'always' || (form.percentSign === 'asLine' && isPercentage)
/**
 * Feeds the formula the value in the scale the game uses and scales the result back for reading.
 * For a line of 10 %, 0.1 goes in; if 0.15 comes out, 15 is written. Input and output are
 * converted separately, because a percentage line may yield a plain count, and a plain line a
 * percentage.
 */
const asApplied = ([formula, round, form, effects]: FormulaRow): WrittenRow[] => {
  if (!form) return []
  const written: Written = (p, v, _, isPercentage) =>
    formula(p, isPercentage ? 0.01 * v : v) * (hasPercent(form, isPercentage) ? 100 : 1)
  return [[written, round, form, effects]]
}

/**
 * The order matters: when the map below is built, a later row replaces an earlier one for the same
 * effect. `SPECIAL` stands last so that its wording wins over the general row of an effect that
 * also has a formula.
 */
const ROWS = [...MULTIPLIED.flatMap(multiplied), ...[...SWITCHES, ...FORMULAS].flatMap(asApplied), ...SPECIAL]
/**
 * Gives every listed effect its own key pointing to the shared row, so a description needs one
 * lookup instead of a search through the lists.
 */
const EFFECTS = new Map(ROWS.flatMap((row) => row[3].map((effect) => [effect, row] as const)))

/**
 * `value` is the number as the line writes it, 5 for 5 %. The result pairs the rounded number with
 * its form and leaves the text to the caller; an effect without a row yields undefined, so nothing
 * is shown beside it.
 */
export function effectNow(p: PlayerState, type: P, value: number, isPercentage: boolean): LiveValue | undefined {
  const row = EFFECTS.get(type)
  if (!row) return undefined
  const [formula, round, form] = row
  return [round(formula(p, value, type, isPercentage)), form]
}

export function weaponNow(p: PlayerState, weapon: SkillName, params: readonly number[]): LiveValue | undefined {
  // Also narrows the type, so that `WEAPONS` can be indexed below.
  if (!isMeasured(weapon)) return undefined
  const [formula, round, form] = WEAPONS[weapon]
  // The formula asks its second argument for parameters by index, so a small object over the plain
  // list is enough, and no equipped weapon is needed.
  const worth = formula(p, { getCustomParam: (index) => params[index] })
  // A weapon has no percentage line to follow, hence `false`: just a form marked `always` is
  // scaled, turning -0.1 into -10.
  return [round(worth * (hasPercent(form, false) ? 100 : 1)), form]
}
