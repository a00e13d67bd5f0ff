/*
 * Books what a run leaves behind in the active slot of the profile store. A win first records best
 * results and a win counter, then shares with a loss the step that counts the finished run and
 * adds its battle record. A retry undoes that shared step, so the two must stay in line. The guide
 * stage, achievements and revive coins are kept in the same store as texts, where a missing value
 * reads as zero or not done.
 */
import {
  AchievementName,
  GuideStage,
  type InstanceDifficulty,
  type InstanceType,
  DataStoreKey as Key,
} from '@/data/vocab'
import { DataManager, SDKManager } from '@/managers'
import { BattleConstConfig } from '../config/battle-const'
import { currentRun } from '../run/current-run'
import type { BestResults } from './best-results'
import { inSlot, keyOf, type ProfileStore } from './profile-store'
import type { Snapshots } from './snapshots'

/**
 * Readers only ask whether a text is present, so the value itself does not matter as long as it is
 * not empty.
 */
const MARK = '1'
const AD_COIN_BUNDLES = 3

/**
 * Used both to count a run and to take it back, so a retry must pass as many roles as the loss
 * did, or the other counter would be lowered.
 */
const finishedKey = (roles: readonly number[]) =>
  roles.length > 1 ? Key.FINISH_MULTI_GAME_NUM : Key.FINISH_SINGLE_GAME_NUM

/** The end of a run, counters, achievements and revive coins. `roles` are the characters of a run by player. */
export class Progress {
  constructor(
    private readonly store: ProfileStore,
    private readonly results: BestResults,
    private readonly snapshots: Snapshots,
  ) {}

  /** Online, each side records only its own player's results, but counts the run. */
  winGame(roles: readonly number[], type: InstanceType, difficulty: InstanceDifficulty): void {
    const players = currentRun().isOnline() ? [DataManager.Instance.getOnlineSelfCharaIndex()] : roles.keys()
    // Skips a player index that has no character in this run.
    for (const player of players) if (player < roles.length) this.results.recordWin(player, roles, type, difficulty)
    this.store.add(roles.length > 1 ? Key.WIN_MULTI_GAME_NUM : Key.WIN_SINGLE_GAME_NUM, 1)
    this.finishGame(roles, true)
  }

  /**
   * A loss touches neither the best results nor the win counters.
   */
  loseGame(roles: readonly number[], _type: InstanceType, _difficulty: InstanceDifficulty): void {
    this.finishGame(roles, false)
  }

  /** Takes back the lost run that is being retried. */
  retryGame(roles: readonly number[], _type: InstanceType, _difficulty: InstanceDifficulty): void {
    // The check keeps the counter from falling below zero.
    if (this.store.getInteger(finishedKey(roles)) > 0) this.store.add(finishedKey(roles), -1)
    this.snapshots._deleteNearestBattleRecordData()
  }

  private finishGame(roles: readonly number[], isWin: boolean): void {
    this.store.add(finishedKey(roles), 1)
    this.snapshots.addBattleRecordWithCurBattleData(isWin)
    // The phase starts over only when a run ends: at 3 it is forgotten and reads 0 again, at 2 it
    // carries on into the next run.
    if (this.getFreeAdReviveCoinPhase() >= AD_COIN_BUNDLES) this.resetFreeAdReviveCoinPhase()
  }

  getFinishSingleGameNum = () => this.store.getInteger(Key.FINISH_SINGLE_GAME_NUM)
  getFinishMultiGameNum = () => this.store.getInteger(Key.FINISH_MULTI_GAME_NUM)
  getFinishGameNum = () => this.getFinishSingleGameNum() + this.getFinishMultiGameNum()
  getWinSingleGameNum = () => this.store.getInteger(Key.WIN_SINGLE_GAME_NUM)
  getWinMultiGameNum = () => this.store.getInteger(Key.WIN_MULTI_GAME_NUM)
  getWinGameNum = () => this.getWinSingleGameNum() + this.getWinMultiGameNum()

  setAnySpecialWinDone = () => this.store.set(Key.ANY_SPECIAL_WIN_DONE, MARK)
  isAnySpecialWinDone = () => this.store.getText(Key.ANY_SPECIAL_WIN_DONE) !== ''
  setHiddenBossDone = () => this.store.set(Key.HIDDEN_BOSS_DONE, MARK)
  isHiddenBossDone = () => this.store.getText(Key.HIDDEN_BOSS_DONE) !== ''

  setGuideStage = (stage: GuideStage) => this.store.set(Key.GUIDE_STAGE, stage)
  getGuideStage = (): GuideStage => this.store.getInteger(Key.GUIDE_STAGE, GuideStage.NONE)
  /**
   * Relies on the stages being numbered in the order they are passed.
   */
  needsTutorial = () => this.getGuideStage() < GuideStage.ATTACK_DONE

  addMainBubblePopCount = () => this.store.add(Key.MAIN_BUBBLE_POP_COUNT, 1)
  getMainBubblePopCount = () => this.store.getInteger(Key.MAIN_BUBBLE_POP_COUNT)

  setAchievementDone(name: AchievementName): void {
    if (this._isAchievementDone(name)) return
    // Marked before it is reported, so later calls in this slot return early.
    this.store.set(keyOf(Key.ACHIEVEMENT_DONE, name), MARK)
    SDKManager.Instance.finishAchievement(name)
  }

  /** Tells the platform again, in case the profile earned them on another device. */
  checkAllAchievementDone(): void {
    for (const name of Object.values(AchievementName))
      if (this._isAchievementDone(name)) SDKManager.Instance.finishAchievement(name)
  }

  /** The share of all achievements that a slot has earned. */
  getUserDataTotalProgress(slot: number): number {
    const names = Object.values(AchievementName)
    // With 5 of 20 achievements done this gives 0.25.
    return names.filter((name) => this._isAchievementDone(name, slot)).length / names.length
  }

  private _isAchievementDone(name: AchievementName, slot = this.store.getCurrentUserDataIndex()): boolean {
    // Builds the slot key itself because the store's getters read only the active slot. It must
    // match the key that the setter produces: slot 0 adds nothing, slot 2 adds "_2".
    return this.store._getDataStr(inSlot(keyOf(Key.ACHIEVEMENT_DONE, name), slot)) !== ''
  }

  getReviveCoin = () => this.store.getInteger(Key.REVIVE_COIN)
  addReviveCoin = (coins: number) => this.store.add(Key.REVIVE_COIN, coins)

  /**
   * All or nothing: with 2 coins and a price of 3 it returns false and the 2 remain.
   */
  useReviveCoin(coins: number): boolean {
    const isAffordable = this.getReviveCoin() >= coins
    if (isAffordable) this.addReviveCoin(-coins)
    return isAffordable
  }

  setLastFreeReviveCoinTimestamp = (milliseconds: number) =>
    this.store.set(Key.LAST_FREE_REVIVE_COIN_TIMESTAMP, milliseconds)
  /**
   * With no coin taken yet the stored time reads 0, so the result is the bare cooldown. The
   * cooldown has to be in milliseconds, like the stored time.
   */
  getNextFreeReviveCoinTimestamp = () =>
    this.store.getInteger(Key.LAST_FREE_REVIVE_COIN_TIMESTAMP) + BattleConstConfig.MobieFreeReviveCoinCd

  addFreeAdReviveCoinPhase = () => this.store.add(Key.FREE_AD_REVIVE_COIN_PHASE, 1)
  resetFreeAdReviveCoinPhase = () => this.store.forget(Key.FREE_AD_REVIVE_COIN_PHASE)
  getFreeAdReviveCoinPhase = () => this.store.getInteger(Key.FREE_AD_REVIVE_COIN_PHASE)
}
