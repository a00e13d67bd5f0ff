// The weapons whose special effect grows with the player, and how their text shows what it gives right now.
import { PropertyType as P, SkillName, TagType } from '@/data/vocab'
import { BattleProcessManager } from '@/managers'
import { count, type Form, percent, plusCount, plusPercent, type Rounding, stats, tenths } from './wording'

/**
 * Gives the raw amount for player `p`, not yet rounded; `params` are the weapon's own numbers,
 * read by position.
 */
type Measure = (p: number, params: readonly number[]) => number
type WeaponLiveValue = readonly [measure: Measure, round: Rounding, form: Form]

/**
 * Builds a measure bound to one property. The property holds a share, so 0.25 is measured as 25,
 * ready for a percent sign.
 */
const grownPercent =
  (type: P): Measure =>
  (p) =>
    100 * stats().getForeverChangedValue(p, type)
/**
 * A `calCdEffect` of 0.3 gives 30, or 60 once the property is above 0; how far above does not
 * matter.
 */
const moonStaffBonus: Measure = (p) =>
  100 * stats().calCdEffect(p) * (stats().getPropertyValueByType(p, P.SKILL_121_HOLY_DAMAGE_DOUBLE) > 0 ? 2 : 1)
/**
 * The divisor rises with the day: 500 coins with `params[0]` at 20 on day 5 give 500 / 100 = 5.
 * The table entry floors the result.
 */
const goldDaggerWaves: Measure = (p, params) =>
  stats().getCurMoney(p) / (params[0] * BattleProcessManager.Instance.getCurDayCount())

/**
 * A weapon without an entry yields undefined, so lookups must allow for it. Rates where 1 means no
 * change have 1 taken off: a back power rate of 1.2 with `params[1]` at 0.5 gives 100 * 0.5 * 0.2
 * = 10.
 */
export const WEAPON_LIVE_VALUES: Partial<Record<SkillName, WeaponLiveValue>> = {
  [SkillName.MOON_STAFF]: [moonStaffBonus, tenths, percent],
  [SkillName.STAB_SWORD]: [grownPercent(P.WEAPON_STAB_SWORD_LETHAL_ADD_FOREVER), tenths, plusPercent],
  [SkillName.GOLD_DAGGER]: [goldDaggerWaves, Math.floor, plusCount],
  [SkillName.BASEBALL_BAT]: [(p, params) => 100 * params[1] * (stats().getBackPowerRate(p) - 1), tenths, plusPercent],
  [SkillName.WAR_FLAG]: [(p, params) => stats().getDefence(p) / params[0], Math.floor, count],
  [SkillName.CRISTAL_BALL]: [(p) => 100 * (stats().calSpeedMultiRate(p) - 1), tenths, plusPercent],
  [SkillName.MACE]: [(p) => stats().getCountInOneDay(p, P.WEAPON_MACE_DEFENCE_ADD), tenths, plusCount],
  [SkillName.RAINBOW_SWORD]: [(p, params) => stats().getCd(p) / params[0], Math.floor, count],
  [SkillName.HELL_AXE]: [(p, params) => 100 * params[0] * stats().getTagNum(p, TagType.NEGATIVE), tenths, plusPercent],
  [SkillName.DRAGON_STAFF]: [grownPercent(P.WEAPON_DRAGON_STAFF_ELEMENT_DAMAGE_MULTI_FOREVER), tenths, plusPercent],
}
