/*
 * Holds the stored state of one run and hands it out value by value. The state comes either from
 * the run being played or from a JSON text, and goes back to JSON in the same form. Reading is
 * lenient: damaged keys fall back to initial values and are remembered, and nothing is refused at
 * that point. Whoever wants to enter a battle must therefore ask `verifyData` first, while a
 * display can use the getters straight away.
 */
import { Logger } from '@/core/logger'
import type { InstanceDifficulty } from '@/data/vocab'
import { currentRun } from './current-run'
import { type DamageDetails, initialFields, type Pairs, parseFields } from './snapshot-format'
import { implausibleKeys } from './snapshot-rules'

/** A run between two days: the unfinished battle, the retry backup, the online hand-over and the body of a record. */
export class BattleData {
  /**
   * `initialFields` clones its defaults, so two snapshots do not share a list.
   */
  private fields = initialFields()
  /**
   * Empty means that no key was reported, not that a text was read: it is also empty after a text
   * that could not be parsed.
   */
  private unreadKeys: string[] = []

  /**
   * Needs a view from `provideRunView`; before that `currentRun()` is undefined and this throws.
   */
  initWithCurBattle(): void {
    this.fields = currentRun().takeSnapshot()
    // Without this, an object that had read a damaged text before would keep failing `verifyData`.
    this.unreadKeys = []
  }

  initWithJsonStr(text: string): void {
    try {
      // If this throws, neither assignment below happens and the object keeps what it had. A new
      // one then still has instance id 0, which the rules refuse.
      const { fields, faulty } = parseFields(text)
      this.fields = fields
      this.unreadKeys = faulty
      // Only a warning: the readable keys are kept, so an incomplete snapshot can still be
      // displayed.
      if (faulty.length > 0) Logger.warn('Battle snapshot with missing or damaged keys:', faulty)
    } catch (error) {
      // The error ends here. Callers learn of it through `verifyData`, not through an exception.
      Logger.error('未完成战斗数据初始化Json字符串异常: ', error)
    }
  }

  getJsonStr(): string {
    // Damaged keys are written with their initial values and unknown ones are gone, so the result
    // can differ from the text that was read.
    return JSON.stringify(this.fields)
  }

  /** Whether a battle may be entered with it. One that fails can still be shown in the records. */
  verifyData(): boolean {
    return this.getFaults().length === 0
  }

  /** The keys that are missing or of the wrong shape, else those whose values no run can have. */
  getFaults(): string[] {
    // Shape goes first because a damaged key now holds its initial value, which may well be
    // plausible: a missing `CharaLevel` reads as 1 and would pass the rules.
    return this.unreadKeys.length > 0 ? this.unreadKeys : implausibleKeys(this.fields)
  }

  getInstanceId(): number {
    return this.fields.InstanceId
  }
  getPlayerNum(): number {
    return this.fields.PlayerNum
  }
  isCpuPlayer(): boolean {
    return this.fields.IsCpuPlayer
  }
  isOnline(): boolean {
    return this.fields.IsOnline
  }
  /**
   * Reading accepts any finite number here; that it lies between EASY and HELL holds only once
   * `verifyData` has passed.
   */
  getInstanceDifficulty(): InstanceDifficulty {
    return this.fields.InstanceDifficulty
  }
  getCurBattleCount(): number {
    return this.fields.CurBattleCount
  }
  getCurReviveCount(): number {
    return this.fields.CurReviveCount
  }
  getCurDayCount(): number {
    return this.fields.CurDayCount
  }
  getCurChooseLayer(): number {
    return this.fields.CurChooseLayer
  }
  getCurChooseId(): number {
    return this.fields.CurChooseId
  }
  /**
   * This is the snapshot's own list, not a copy. Changing it changes what `getJsonStr` writes; the
   * same goes for the other lists handed out here.
   */
  getChoosedIdMap(): Pairs {
    return this.fields.ChoosedIdMap
  }
  /**
   * Pairs a layer with the x offsets of its stops, such as 6 with [-12, 30.5]. In a verified
   * snapshot no offset exceeds the canvas width in either direction.
   */
  getBattleChooseLayerRandOffsetXsMap(): Pairs<number[]> {
    return this.fields.BattleChooseLayerRandOffsetXsMap
  }
  getCreatedBossEnemyIdList(): number[] {
    return this.fields.CreatedBossEnemyIdList
  }
  getChooseConfigRandomIndex(): number {
    return this.fields.ChooseConfigRandomIndex
  }
  getEnteredMiniGameDayIds(): number[] {
    return this.fields.EnteredMiniGameDayIds
  }
  getGameRealStartPlayTime(): number {
    return this.fields.GameRealStartPlayTime
  }
  getDailyChallengeIds(): number[] {
    return this.fields.DailyChallengeIds
  }
  getCharaLevel(): number {
    return this.fields.CharaLevel
  }
  getCurExp(): number {
    return this.fields.CurExp
  }
  getTotalGainMoney(): number {
    return this.fields.TotalGainMoney
  }
  getTotalGainInfluence(): number {
    return this.fields.TotalGainInfluence
  }

  /**
   * Lists by player are as long as `PlayerNum` after a good read. The fallback serves player 1 of
   * a solo run and lists that were damaged, which stay empty.
   */
  getCurMoney(charaIndex: number): number {
    return this.fields.CurMoney[charaIndex] ?? 0
  }
  getCurInfluence(charaIndex: number): number {
    return this.fields.CurInfluence[charaIndex] ?? 0
  }
  getCurPlayingRoleId(charaIndex: number): number {
    return this.fields.CurPlayingRoleIds[charaIndex] ?? 0
  }
  /**
   * The fallback is a new array on each call, so entries pushed into it are lost, unlike those
   * pushed into a stored list.
   */
  getOwnedSkillIds(charaIndex: number): Pairs {
    return this.fields.OwnedSkillIds[charaIndex] ?? []
  }
  getOwnedModuleIds(charaIndex: number): Pairs {
    return this.fields.OwnedModuleIds[charaIndex] ?? []
  }
  getOwnedInventoryIds(charaIndex: number): Pairs {
    return this.fields.OwnedInventoryIds[charaIndex] ?? []
  }
  /**
   * Gives hit points, not a share of the maximum, despite the key it reads.
   */
  getCurHps(charaIndex: number): number {
    return this.fields.CurHpPercentages[charaIndex] ?? 0
  }
  getLockedSkillIds(charaIndex: number): Pairs {
    return this.fields.LockedSkillIds[charaIndex] ?? []
  }
  getLockedInventoryIds(charaIndex: number): Pairs {
    return this.fields.LockedInventoryIds[charaIndex] ?? []
  }
  getLockedModuleIds(charaIndex: number): Pairs {
    return this.fields.LockedModuleIds[charaIndex] ?? []
  }
  getDeletedInventoryIds(charaIndex: number): Pairs {
    return this.fields.DeletedInventoryIds[charaIndex] ?? []
  }
  getCritCount(charaIndex: number): number {
    return this.fields.CritCounts[charaIndex] ?? 0
  }
  getUndamagedKillCount(charaIndex: number): number {
    return this.fields.UndamagedKillCount[charaIndex] ?? 0
  }
  getFreeRefreshTime(charaIndex: number): number {
    return this.fields.FreeRefreshTime[charaIndex] ?? 0
  }
  getDeleteTime(charaIndex: number): number {
    return this.fields.DeleteTime[charaIndex] ?? 0
  }
  getAddTagWeightTime(charaIndex: number): number {
    return this.fields.AddTagWeightTime[charaIndex] ?? 0
  }
  getReduceTagWeightTime(charaIndex: number): number {
    return this.fields.ReduceTagWeightTime[charaIndex] ?? 0
  }
  getAddWeightTags(charaIndex: number): Pairs {
    return this.fields.AddWeightTags[charaIndex] ?? []
  }
  getReduceWeightTags(charaIndex: number): Pairs {
    return this.fields.ReduceWeightTags[charaIndex] ?? []
  }
  getForeverChangedValues(charaIndex: number): Pairs {
    return this.fields.ForeverChangedValues[charaIndex] ?? []
  }
  getDamageMap(charaIndex: number): Pairs {
    return this.fields.DamageMap[charaIndex] ?? []
  }
  /**
   * The type of a source is `entry[0][0]`, as it sits in an array of its own; `entry[1]` holds the
   * pairs of id and damage.
   */
  getDamageDetailMap(charaIndex: number): DamageDetails {
    return this.fields.DamageDetailMap[charaIndex] ?? []
  }
  /**
   * A damaged list is dropped as a whole: if a text for two players has [40] here, player 0 reads
   * 0 as well, not 40.
   */
  getDayDamage(charaIndex: number): number {
    return this.fields.DayDamage[charaIndex] ?? 0
  }
  getDayHurt(charaIndex: number): number {
    return this.fields.DayHurt[charaIndex] ?? 0
  }
  getDayHeal(charaIndex: number): number {
    return this.fields.DayHeal[charaIndex] ?? 0
  }
  getDayMove(charaIndex: number): number {
    return this.fields.DayMove[charaIndex] ?? 0
  }
}
