/*
 * Wraps one skill row and answers with its figures for a given level. Most getters read a column
 * at level - 1, while the wave interval and the world speed are worked out once in the
 * constructor. Control effects pass through two private helpers that compare the row's effect type
 * first. Top level, prices and live text depend on the player, so they are asked of the current
 * run at each call and not kept here.
 */
import {
  Const,
  CtrlEffectType,
  type SkillName,
  type SkillRange,
  type SkillType,
  type SpecialWordType,
} from '@/data/vocab'
import { text } from '@/texts/text'
import type { SkillRow } from '../config/row-types'
import { currentRun } from '../run/current-run'
import { Item } from './item'
import { levelGains } from './skill-levels'
import { withLiveValue } from './wording'

/**
 * The level limits in play, separate from the row's SkillMaxLevel, which sets how many entries the
 * derived lists get. A skill that may reach level 6 therefore needs a SkillMaxLevel of at least 6
 * and six entries in the columns read by level.
 */
const TOP_LEVEL = 5
const RAISED_TOP_LEVEL = 6

/**
 * The numbers of anything that fires: a weapon, a skill, a shot of an ability, an attack of an enemy.
 * Levels count from 1 and must be ones the row has; only the control effects return 0 beyond them.
 */
export class SkillData extends Item {
  /**
   * Index 0 is level 1. A duration of 1.2 with 4 waves gives 0.3.
   */
  private readonly waveIntervals: number[] = []
  private readonly moveSpeeds: number[] = []

  constructor(private readonly row: SkillRow) {
    super('skill', row.SkillId, row.SkillTag, row)
    // Duration, SkillWaveNum and MoveSpeed must be filled up to SkillMaxLevel, and the wave number
    // must not be 0, as it is a divisor.
    for (let i = 0; i < row.SkillMaxLevel; i++) {
      this.waveIntervals.push(row.Duration[i] / row.SkillWaveNum[i])
      this.moveSpeeds.push(row.MoveSpeed[i] * Const.MOVE_SPEED_FACTOR)
    }
  }

  getSkillId(): number {
    return this.id
  }
  getSkillName(): SkillName {
    return this.row.SkillName
  }
  getSkillType(): SkillType {
    return this.row.SkillType
  }
  getSkillRange(): SkillRange {
    return this.row.SkillRange
  }
  /** @public */
  getMpCost(): number {
    return this.row.MpCost
  }
  /** @public */
  getCtrlType(): CtrlEffectType {
    return this.row.CtrlEffectType
  }
  /**
   * Counts from 0, unlike the levels.
   */
  getCustomParam(index: number): number {
    return this.row.CustomParams[index]
  }
  /**
   * A row without the column gives an empty list, so callers can loop without a check.
   */
  getSpecialWordTypes(): readonly SpecialWordType[] {
    return this.row.SpecialWordTypes ?? []
  }
  getEvoInventoryIds(): readonly number[] {
    return this.row.EvoInventoryIds ?? []
  }
  isEx(): boolean {
    return false
  }

  getWaveNum(level: number): number {
    return this.row.SkillWaveNum[level - 1]
  }
  getSplitNum(level: number): number {
    return this.row.SkillSplitNum[level - 1]
  }
  getDamageRate(level: number): number {
    return this.row.DamageRate[level - 1]
  }
  getAttackCooldown(level: number): number {
    return this.row.CdTime[level - 1]
  }
  getDuration(level: number): number {
    return this.row.Duration[level - 1]
  }
  getOnceIntervalCooldown(level: number): number {
    return this.waveIntervals[level - 1]
  }
  getScaleRate(level: number): number {
    return this.row.ScaleRate[level - 1]
  }
  /** In world units a second. */
  getMoveSpeed(level: number): number {
    return this.moveSpeeds[level - 1]
  }
  getRotateSpeed(level: number): number {
    return this.row.RotateSpeed[level - 1]
  }
  getDamageCooldown(level: number): number {
    return this.row.DamageCd[level - 1]
  }
  getLifeTime(level: number): number {
    return this.row.LifeTime[level - 1]
  }
  /** 0 is unlimited. */
  getDamageCount(level: number): number {
    return this.row.HitLimit[level - 1]
  }

  /**
   * The only control strength that is converted; the others are returned as the row has them.
   */
  getBackPower(level: number): number {
    return this.strengthOf(CtrlEffectType.BACK, level) * Const.BACK_POWER_FACTOR
  }
  getFreezeTime(level: number): number {
    return this.timeOf(CtrlEffectType.FREEZE, level)
  }
  getStunTime(level: number): number {
    return this.timeOf(CtrlEffectType.STUN, level)
  }
  getSlowRate(level: number): number {
    return this.strengthOf(CtrlEffectType.SLOWDOWN, level)
  }
  getSlowTime(level: number): number {
    return this.timeOf(CtrlEffectType.SLOWDOWN, level)
  }
  getBurnDamageRate(level: number): number {
    return this.strengthOf(CtrlEffectType.BURN, level)
  }
  getBurnTime(level: number): number {
    return this.timeOf(CtrlEffectType.BURN, level)
  }
  getPoisonDamageRate(level: number): number {
    return this.strengthOf(CtrlEffectType.POISON, level)
  }
  getPoisonTime(level: number): number {
    return this.timeOf(CtrlEffectType.POISON, level)
  }
  getBleedDamageRate(level: number): number {
    return this.strengthOf(CtrlEffectType.BLEED, level)
  }
  getBleedTime(level: number): number {
    return this.timeOf(CtrlEffectType.BLEED, level)
  }

  /**
   * Returning 0 for a foreign effect lets callers ask for every effect without checking the type.
   * The inner fallback covers levels beyond the column: with [0.2, 0.4], level 2 gives 0.4 and
   * level 3 gives 0.
   */
  private strengthOf(effect: CtrlEffectType, level: number): number {
    return this.row.CtrlEffectType === effect ? (this.row.CtrlEffectValue[level - 1] ?? 0) : 0
  }

  /**
   * Strength and time are separate columns and may differ in length, so each has its own fallback.
   */
  private timeOf(effect: CtrlEffectType, level: number): number {
    return this.row.CtrlEffectType === effect ? (this.row.CtrlEffectTime[level - 1] ?? 0) : 0
  }

  /**
   * The default of -1 means no player: the run is not asked and the answer is 5.
   */
  getSkillMaxLevel(charaIndex = -1): number {
    const isRaised = charaIndex >= 0 && currentRun().canReachLevel6(charaIndex, this.row.SkillType)
    return isRaised ? RAISED_TOP_LEVEL : TOP_LEVEL
  }

  /** The soul that reaching `level` costs before shop effects. `day` is the day the offer was locked, 0 for today. */
  getRawPrice(charaIndex: number, level: number, day = 0): number {
    // Must pass the same arguments as getPrice, so that the full and the real price belong to the
    // same offer.
    return currentRun().priceSkill(charaIndex, this.row.Price[level - 1], level, day).full
  }

  getPrice(charaIndex: number, level: number, day = 0): number {
    return currentRun().priceSkill(charaIndex, this.row.Price[level - 1], level, day).real
  }

  /** @public */
  getTypeStr(): string {
    return this.unlessSecret(() => text(`skill_type_${this.row.SkillType}`))
  }

  /** What it does; for a player, with what that gives right now. */
  getInfoStr(charaIndex = -1): string {
    const effect = this.ownText('special_effect')
    // Stays false without a player, and is empty when the run has nothing to tell about this
    // weapon; the plain text is shown in both cases.
    const now = charaIndex >= 0 && currentRun().getWeaponNow(charaIndex, this.row.SkillName, this.row.CustomParams)
    return now ? withLiveValue(effect, ...now) : effect
  }

  /** Also tells what each level brings. */
  getInfoStrWithLevels(charaIndex = -1): string {
    // The check wraps the whole text, because the level lines would otherwise give away a record
    // that is still secret.
    return this.unlessSecret(() => [this.getInfoStr(charaIndex), ...levelGains(this.row)].join('\n'))
  }

  /**
   * Leaves out player and levels, so a search doesn't depend on the run and words of the level
   * lines don't match.
   */
  protected searchedInfo(): string {
    return this.getInfoStr()
  }
}
