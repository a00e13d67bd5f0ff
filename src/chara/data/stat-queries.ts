/*
 * Answers questions about a player's current stats for code that knows only the player's index.
 * Each call turns the index into a state through `RunState.of` and hands it to a formula in the
 * `stats` modules, or reads a plain value straight from the state. An index that is no player's
 * gets the empty state, so callers need no check of their own. Since results follow the state of
 * the moment, two calls can differ once an item, a counter or HP has changed in between.
 * `getWaveAddNum` stands apart, because asking it also uses something up.
 */
import type { LiveValue } from '@/data/run/current-run'
import {
  type CustomBlessType,
  type CustomDifficultyType,
  type DailyChallengeType,
  PropertyType as P,
  type SkillName,
  type SkillRange,
  type SkillType,
  type TagType,
} from '@/data/vocab'
import { countsAsSkill } from './cooldown-cuts'
import { effectNow, weaponNow } from './live-values'
import type { RunState } from './run-state'
import * as body from './stats/body'
import * as chances from './stats/chances'
import * as damage from './stats/damage'
import * as kinds from './stats/damage-kinds'
import { type DescribedEffect, type MeasuredWeapon, WEAPONS } from './stats/formulas'
import * as measures from './stats/measures'
import * as strength from './stats/strength'

/** The part of `CharaDataManager` that returns final stats. Nothing is cached: each is worked out on every call. */
export class StatQueries {
  /**
   * The state is looked up afresh on every call, because setup replaces the `PlayerState` objects
   * during a run's life.
   */
  constructor(private readonly run: RunState) {}

  getPropertyValueByType(player: number, type: P): number {
    return this.run.of(player).value(type)
  }

  /**
   * The effect of the blessing, not how often it was chosen. Setup has already turned the count
   * into this value through the config.
   */
  getCustomBlessCalValue(player: number, type: CustomBlessType): number {
    return this.run.of(player).blessing(type)
  }

  /**
   * Takes no player, as Erosion is shared by the whole battle. A type that is not set, which is
   * each of them below the highest difficulty, gives 0.
   */
  getCustomDifficultyCalValue(type: CustomDifficultyType): number {
    return this.run.erosionOf(type)
  }

  /**
   * Shared like Erosion, and false whenever the run has no challenge, which includes each battle
   * of two players.
   */
  hasChallengeId(type: DailyChallengeType): boolean {
    return this.run.hasChallenge(type)
  }

  /** For descriptions. `value` is the number as an item's line writes it: 5 for 5 %. */
  getEffectNow(player: number, type: P, value: number, isPercentage: boolean): LiveValue | undefined {
    return effectNow(this.run.of(player), type, value, isPercentage)
  }

  /** What the effect gives the player right now, which is also what its description shows; 0 for one who lacks it. */
  getWorth(player: number, type: DescribedEffect): number {
    return this.run.of(player).worth(type)
  }

  /** The number that the weapon's description shows. */
  getWeaponWorth(player: number, weapon: MeasuredWeapon, row: chances.WeaponParams): number {
    // An entry of `WEAPONS` is a list, and its first element is the function that works out this
    // number from the player and the row.
    return WEAPONS[weapon][0](this.run.of(player), row)
  }

  /**
   * Can be undefined, so a caller has to cope with a weapon that has no live number to show.
   */
  getWeaponNow(player: number, weapon: SkillName, params: readonly number[]): LiveValue | undefined {
    return weaponNow(this.run.of(player), weapon, params)
  }

  // Body

  getHp(player: number): number {
    // Stored and changed as the battle goes on, unlike the maximum, which is worked out from the
    // build. The two can drift apart: a maximum that falls does not by itself lower this number.
    return this.run.of(player).data.hp
  }

  getShield(player: number): number {
    return this.run.of(player).data.shield
  }

  getMaxHp(player: number): number {
    return body.maxHp(this.run.of(player))
  }

  /** @public */
  getExtraMaxHp(player: number): number {
    return body.extraMaxHp(this.run.of(player))
  }

  getMaxShield(player: number): number {
    return body.maxShield(this.run.of(player))
  }

  getPercentHp(player: number): number {
    return body.hpFraction(this.run.of(player))
  }

  getLostPercentHp(player: number): number {
    return body.lostHpFraction(this.run.of(player))
  }

  getRecoveryHp(player: number): number {
    return body.recovery(this.run.of(player))
  }

  calSpeedMultiRate(player: number): number {
    return body.speedRate(this.run.of(player))
  }

  getMoveSpeed(player: number): number {
    return body.moveSpeed(this.run.of(player))
  }

  getCollectScale(player: number): number {
    return this.run.of(player).data.getCollectScale()
  }

  /**
   * Never below 0, even while HP stands above the maximum: 120 HP with a maximum of 100 gives 0,
   * not -20. With 70 HP it gives 30.
   */
  getLostHp(player: number): number {
    return Math.max(0, this.getMaxHp(player) - this.getHp(player))
  }

  /** @public */
  getPercentShield(player: number): number {
    // Measured against maximum HP, not maximum shield, so it can be compared with a share of HP: a
    // shield of 30 on 120 maximum HP gives 0.25.
    return this.getShield(player) / this.getMaxHp(player)
  }

  // Strength

  getAttackDamage(player: number): number {
    return strength.attack(this.run.of(player))
  }

  getDefence(player: number): number {
    return strength.defence(this.run.of(player))
  }

  getDamageTakenReduce(player: number): number {
    return strength.damageTakenReduce(this.run.of(player))
  }

  getBackPowerRate(player: number): number {
    return strength.backPowerRate(this.run.of(player))
  }

  getExplodeScaleMulti(player: number): number {
    return strength.explodeScaleBonus(this.run.of(player))
  }

  /**
   * Turns a defence value into its effect. The value may be another one than the player's, such as
   * one already changed by the caller. Because of `||`, a 0 falls back to the player's own defence
   * just as null or a missing argument does.
   */
  calDefenceEffect(player: number, defence?: number | null): number {
    return strength.defenceEffect(defence || this.getDefence(player))
  }

  /**
   * Needs both type and range, since the bonus is worked out from the two together with the build.
   */
  getScaleMultiRate(player: number, type: SkillType, range: SkillRange): number {
    return strength.scaleBonus(this.run.of(player), type, range)
  }

  /** The cooldown stat, not a time. */
  getCd(player: number, extraAdd = 0, extraMulti = 0): number {
    return strength.cooldownStat(this.run.of(player), extraAdd, extraMulti)
  }

  /**
   * Turns the cooldown stat into its effect. A given `stat` is used as it is and the extras are
   * then ignored: with `extraAdd` 10 and `stat` 40 the effect is that of 40. Without a `stat`, or
   * with 0, the player's own is worked out with the extras included.
   */
  calCdEffect(player: number, extraAdd = 0, extraMulti = 0, stat?: number | null): number {
    return strength.cooldownEffect(stat || this.getCd(player, extraAdd, extraMulti))
  }

  // Odds

  getCritRate(player: number): number {
    return chances.critRate(this.run.of(player))
  }

  getMaxCritRate(player: number): number {
    return chances.maxCritRate(this.run.of(player))
  }

  getCritDamageRate(player: number): number {
    return chances.critDamageRate(this.run.of(player))
  }

  getDodgeRate(player: number): number {
    return chances.dodgeRate(this.run.of(player))
  }

  getMaxDodgeRate(player: number): number {
    return chances.maxDodgeRate(this.run.of(player))
  }

  getLethalDamageRate(player: number): number {
    return chances.lethalDamageRate(this.run.of(player))
  }

  getMultiCastRate(player: number): number {
    return chances.multiCastRate(this.run.of(player))
  }

  getLinkedCastRate(player: number): number {
    return chances.linkedCastRate(this.run.of(player))
  }

  /**
   * The bullet is optional; without one, the odds rest on the player's state alone.
   */
  getLethalRate(player: number, bullet?: chances.LethalSource | null): number {
    return chances.lethalRate(this.run.of(player), bullet)
  }

  // Damage

  calculateDamage(player: number, base: number): number {
    return damage.calculateDamage(this.run.of(player), base)
  }

  getCalDamageAdd(player: number): number {
    return damage.damageAdd(this.run.of(player))
  }

  getCalDamageMultiRate(player: number): number {
    return damage.damageRate(this.run.of(player))
  }

  getMinDamage(player: number): number {
    return damage.minDamage(this.run.of(player))
  }

  getMeleeDamageMulti(player: number): number {
    return kinds.melee(this.run.of(player))
  }

  getRangedDamageMulti(player: number): number {
    return kinds.ranged(this.run.of(player))
  }

  /**
   * Read straight from the summed properties, while the other damage kinds around it go through a
   * formula of their own. A new condition for normal damage would need such a formula first.
   */
  getNormalDamageMulti(player: number): number {
    return this.run.of(player).value(P.NORMAL_DAMAGE_MULTI)
  }

  getFreezeDamageMulti(player: number): number {
    return kinds.freeze(this.run.of(player))
  }

  getThunderDamageMulti(player: number): number {
    return kinds.thunder(this.run.of(player))
  }

  getBurnDamageMulti(player: number): number {
    return kinds.burn(this.run.of(player))
  }

  getPoisonDamageMulti(player: number): number {
    return kinds.poison(this.run.of(player))
  }

  getBleedDamageMulti(player: number): number {
    return kinds.bleed(this.run.of(player))
  }

  getHolyDamageMulti(player: number): number {
    return kinds.holy(this.run.of(player))
  }

  getExplodeDamageMulti(player: number): number {
    return kinds.explode(this.run.of(player))
  }

  getShadowDamageMulti(player: number): number {
    return kinds.shadow(this.run.of(player))
  }

  getChaosDamageMulti(player: number): number {
    return kinds.chaos(this.run.of(player))
  }

  /**
   * The caller gives the bounds. Each call goes to `rollChaos` again, so keep the result where the
   * same number is needed twice.
   */
  randomChaos(player: number, low: number, high: number): number {
    return damage.rollChaos(this.run.of(player), low, high)
  }

  /**
   * The enemy may be null or left out, for when the interval is wanted without a target. The burn
   * and poison intervals follow the same pattern.
   */
  getBleedIntervalTime(player: number, enemy?: kinds.Afflicted | null): number {
    return kinds.bleedInterval(this.run.of(player), enemy)
  }

  getBurnIntervalTime(player: number, enemy?: kinds.Afflicted | null): number {
    return kinds.burnInterval(this.run.of(player), enemy)
  }

  getPoisonIntervalTime(player: number, enemy?: kinds.Afflicted | null): number {
    return kinds.poisonInterval(this.run.of(player), enemy)
  }

  // Volleys and minions

  /** Call it once per volley: it rolls and spends counters. */
  getWaveAddNum(player: number, range: SkillRange): number {
    return damage.takeExtraWaves(this.run.of(player), range)
  }

  getSplitAddNum(player: number, type: SkillType): number {
    return damage.extraSplits(this.run.of(player), type)
  }

  /**
   * Ask this and do not test the range by itself: the player's state goes into the answer along
   * with the range.
   */
  isMeleeSkill(player: number, range: SkillRange): boolean {
    return measures.isMelee(this.run.of(player), range)
  }

  isRangeSkill(player: number, range: SkillRange): boolean {
    return measures.isRanged(this.run.of(player), range)
  }

  /**
   * Inside the method the bare name means the imported function. Writing `this.countsAsSkill`
   * there would make it call itself without end.
   */
  countsAsSkill(player: number, type: SkillType): boolean {
    return countsAsSkill(this.run.of(player), type)
  }

  getSummonHpMulti(player: number): number {
    return damage.summonHpBonus(this.run.of(player))
  }

  getSummonAttackMulti(player: number): number {
    return damage.summonAttackBonus(this.run.of(player))
  }

  getSummonSpeedMulti(player: number): number {
    return this.run.of(player).value(P.MINION_SPEED_MULTI)
  }

  getSummonCountAdd(player: number): number {
    return damage.extraSummons(this.run.of(player))
  }

  // Tags, luck and the like

  getCurTags(player: number): ReadonlyMap<TagType, number> {
    // Counts items only, without any raise of tag counts, and is the live map: `rebuildProperties`
    // clears and refills it in place. Do not hold on to it, or loop over it while causing a
    // rebuild.
    return this.run.of(player).tags
  }

  /**
   * The count that includes raises. If three items carry the tag and `TAG_COUNT_ALL_ADD` is 2, the
   * map of `getCurTags` says 3 and this gives 5, as long as nothing else raises it. Tag bonuses
   * themselves are chosen by a slightly different count, which leaves out a raise that comes from
   * another tag bonus.
   */
  getTagNum(player: number, tag: TagType): number {
    return measures.tagNum(this.run.of(player), tag)
  }

  /** @public */
  getTagTypeCountWithNumNotBigger(player: number, limit: number): number {
    return measures.tagsHeldAtMost(this.run.of(player), limit)
  }

  /**
   * The measure behind it is a number; here any amount above 0 counts as yes.
   */
  isCrazy(player: number): boolean {
    return measures.crazy(this.run.of(player)) > 0
  }

  getMaxTagTypeNum(player: number): number {
    return measures.maxTagNum(this.run.of(player))
  }

  /**
   * Potential and kindness are plain summed properties. Luck and whisper below go through
   * `measures`, so reading their properties directly would not be a substitute.
   */
  getPotential(player: number): number {
    return this.run.of(player).value(P.POTENTIAL_ADD)
  }

  getKindness(player: number): number {
    return this.run.of(player).value(P.KINDNESS_ADD)
  }

  getLuck(player: number): number {
    return measures.luck(this.run.of(player))
  }

  getWhisper(player: number): number {
    return measures.whisper(this.run.of(player))
  }
}
