import {
  type CustomBlessType,
  type CustomDifficultyType,
  type DailyChallengeType,
  PropertyType as P,
  type SkillRange,
  type SkillType,
  type TagType,
} from '@/data/vocab'
import { countsAsSkill } from './haste'
import { PlayerState } from './player-state'
import { RunState } from './run-state'
import * as body from './stats/body'
import * as damage from './stats/damage'
import * as kinds from './stats/damage-kinds'
import * as measures from './stats/measures'
import * as odds from './stats/odds'
import * as strength from './stats/strength'

/** The part of `CharaDataManager` that answers final stats. Each is worked out when it is asked for. */
export class StatQueries {
  protected readonly run = new RunState()
  /** Answers for an index that is no player's, such as that of a hit that nobody dealt. */
  private readonly nobody = new PlayerState(-1, this.run)

  protected of(player: number): PlayerState {
    return this.run.players[player] ?? this.nobody
  }

  getPropertyValueByType(player: number, type: P): number {
    return this.of(player).value(type)
  }

  getCustomBlessCalValue(player: number, type: CustomBlessType): number {
    return this.of(player).blessing(type)
  }

  getCustomDifficultyCalValue(type: CustomDifficultyType): number {
    return this.run.erosionOf(type)
  }

  hasChallengeId(type: DailyChallengeType): boolean {
    return this.run.hasChallenge(type)
  }

  // Body

  getHp(player: number): number {
    return this.of(player).data.hp
  }

  getShield(player: number): number {
    return this.of(player).data.shield
  }

  getMaxHp(player: number): number {
    return body.maxHp(this.of(player))
  }

  getExtraMaxHp(player: number): number {
    return body.extraMaxHp(this.of(player))
  }

  getMaxShield(player: number): number {
    return body.maxShield(this.of(player))
  }

  getPercentHp(player: number): number {
    return body.hpFraction(this.of(player))
  }

  getLostPercentHp(player: number): number {
    return body.lostHpFraction(this.of(player))
  }

  getRecoveryHp(player: number): number {
    return body.recovery(this.of(player))
  }

  calSpeedMultiRate(player: number): number {
    return body.speedRate(this.of(player))
  }

  getMoveSpeed(player: number): number {
    return body.moveSpeed(this.of(player))
  }

  getCollectScale(player: number): number {
    return this.of(player).data.getCollectScale()
  }

  getLostHp(player: number): number {
    return Math.max(0, this.getMaxHp(player) - this.getHp(player))
  }

  getPercentShield(player: number): number {
    return this.getShield(player) / this.getMaxHp(player)
  }

  // Strength

  getAttackDamage(player: number): number {
    return strength.attack(this.of(player))
  }

  getDefence(player: number): number {
    return strength.defence(this.of(player))
  }

  getDamageTakenReduce(player: number): number {
    return strength.damageTakenReduce(this.of(player))
  }

  getBackPowerRate(player: number): number {
    return strength.backPowerRate(this.of(player))
  }

  getExplodeScaleMulti(player: number): number {
    return strength.explodeScaleBonus(this.of(player))
  }

  calDefenceEffect(player: number, defence?: number | null): number {
    return strength.defenceEffect(defence || this.getDefence(player))
  }

  getScaleMultiRate(player: number, type: SkillType, range: SkillRange): number {
    return strength.scaleBonus(this.of(player), type, range)
  }

  /** The cooldown stat, not a time. */
  getCd(player: number, extraAdd = 0, extraMulti = 0): number {
    return strength.cooldownStat(this.of(player), extraAdd, extraMulti)
  }

  calCdEffect(player: number, extraAdd = 0, extraMulti = 0, stat?: number | null): number {
    return strength.cooldownEffect(stat || this.getCd(player, extraAdd, extraMulti))
  }

  // Odds

  getCritRate(player: number): number {
    return odds.critRate(this.of(player))
  }

  getMaxCritRate(player: number): number {
    return odds.maxCritRate(this.of(player))
  }

  getCritDamageRate(player: number): number {
    return odds.critDamageRate(this.of(player))
  }

  getDodgeRate(player: number): number {
    return odds.dodgeRate(this.of(player))
  }

  getMaxDodgeRate(player: number): number {
    return odds.maxDodgeRate(this.of(player))
  }

  getLethalDamageRate(player: number): number {
    return odds.lethalDamageRate(this.of(player))
  }

  getMultiCastRate(player: number): number {
    return odds.multiCastRate(this.of(player))
  }

  getLinkedCastRate(player: number): number {
    return odds.linkedCastRate(this.of(player))
  }

  getLethalRate(player: number, bullet?: odds.LethalSource | null): number {
    return odds.lethalRate(this.of(player), bullet)
  }

  // Damage

  calculateDamage(player: number, base: number): number {
    return damage.calculateDamage(this.of(player), base)
  }

  getCalDamageAdd(player: number): number {
    return damage.damageAdd(this.of(player))
  }

  getCalDamageMultiRate(player: number): number {
    return damage.damageRate(this.of(player))
  }

  getMinDamage(player: number): number {
    return damage.minDamage(this.of(player))
  }

  getMeleeDamageMulti(player: number): number {
    return kinds.melee(this.of(player))
  }

  getRangedDamageMulti(player: number): number {
    return this.of(player).value(P.RANGE_BULLET_DAMAGE_MULTI)
  }

  getNormalDamageMulti(player: number): number {
    return this.of(player).value(P.NORMAL_DAMAGE_MULTI)
  }

  getFreezeDamageMulti(player: number): number {
    return kinds.freeze(this.of(player))
  }

  getThunderDamageMulti(player: number): number {
    return kinds.thunder(this.of(player))
  }

  getBurnDamageMulti(player: number): number {
    return kinds.burn(this.of(player))
  }

  getPoisonDamageMulti(player: number): number {
    return kinds.poison(this.of(player))
  }

  getBleedDamageMulti(player: number): number {
    return kinds.bleed(this.of(player))
  }

  getHolyDamageMulti(player: number): number {
    return kinds.holy(this.of(player))
  }

  getExplodeDamageMulti(player: number): number {
    return kinds.explode(this.of(player))
  }

  getShadowDamageMulti(player: number): number {
    return kinds.shadow(this.of(player))
  }

  getChaosDamageMulti(player: number): number {
    return kinds.chaos(this.of(player))
  }

  randomChaos(player: number, low: number, high: number): number {
    return damage.rollChaos(this.of(player), low, high)
  }

  getBleedIntervalTime(player: number, enemy?: kinds.Afflicted | null): number {
    return kinds.bleedInterval(this.of(player), enemy)
  }

  getBurnIntervalTime(player: number, enemy?: kinds.Afflicted | null): number {
    return kinds.burnInterval(this.of(player), enemy)
  }

  getPoisonIntervalTime(player: number, enemy?: kinds.Afflicted | null): number {
    return kinds.poisonInterval(this.of(player), enemy)
  }

  // Volleys and minions

  /** Ask once for each volley: it draws and spends counters. */
  getWaveAddNum(player: number, range: SkillRange): number {
    return damage.takeExtraWaves(this.of(player), range)
  }

  getSplitAddNum(player: number, type: SkillType): number {
    return damage.extraSplits(this.of(player), type)
  }

  isMeleeSkill(player: number, range: SkillRange): boolean {
    return measures.isMelee(this.of(player), range)
  }

  isRangeSkill(player: number, range: SkillRange): boolean {
    return measures.isRanged(this.of(player), range)
  }

  countsAsSkill(player: number, type: SkillType): boolean {
    return countsAsSkill(this.of(player), type)
  }

  getSummonHpMulti(player: number): number {
    return damage.summonHpBonus(this.of(player))
  }

  getSummonAttackMulti(player: number): number {
    return damage.summonAttackBonus(this.of(player))
  }

  getSummonSpeedMulti(player: number): number {
    return this.of(player).value(P.MINION_SPEED_MULTI)
  }

  getSummonCountAdd(player: number): number {
    return damage.extraSummons(this.of(player))
  }

  // Tags and temper

  getCurTags(player: number): ReadonlyMap<TagType, number> {
    return this.of(player).tags
  }

  getTagNum(player: number, tag: TagType): number {
    return measures.tagNum(this.of(player), tag)
  }

  getTagTypeCountWithNumNotBigger(player: number, limit: number): number {
    return measures.tagsHeldAtMost(this.of(player), limit)
  }

  isCrazy(player: number): boolean {
    return measures.crazy(this.of(player)) > 0
  }

  getMaxTagTypeNum(player: number): number {
    return measures.maxTagNum(this.of(player))
  }

  getPotential(player: number): number {
    return this.of(player).value(P.POTENTIAL_ADD)
  }

  getKindness(player: number): number {
    return this.of(player).value(P.KINDNESS_ADD)
  }

  getLuck(player: number): number {
    return measures.luck(this.of(player))
  }

  getWhisper(player: number): number {
    return measures.whisper(this.of(player))
  }
}
