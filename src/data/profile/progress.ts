import {
  AchievementName,
  DataStoreKey as Key,
  GuideStage,
  type InstanceDifficulty,
  type InstanceType,
} from '@/data/vocab'
import { NetworkManager, SDKManager } from '@/managers'
import { BattleConstConfig } from '../config/battle-const'
import { BestResults } from './best-results'
import { inSlot, keyOf } from './profile-store'

const MARK = '1'
const AD_COIN_BUNDLES = 3
/** Below `ATTACK_DONE` no enemy comes until the tutorial's prompts are answered, and there are none yet. */
const FIRST_GUIDE_STAGE = GuideStage.ALL_DONE

/** The characters of a run by player, its instance type and its difficulty. */
type Run = [roles: readonly number[], type: InstanceType, difficulty: InstanceDifficulty]

const finishedKey = (roles: readonly number[]) =>
  roles.length > 1 ? Key.FINISH_MULTI_GAME_NUM : Key.FINISH_SINGLE_GAME_NUM

/** The end of a run, counters, achievements and revive coins. */
export class Progress extends BestResults {
  /** Online, each side records only its own player's results, but counts the run. */
  winGame(...[roles, type, difficulty]: Run): void {
    const players = NetworkManager.Instance.isOnline() ? [this.getOnlineSelfCharaIndex()] : roles.keys()
    for (const player of players) if (player < roles.length) this.recordWin(player, roles, type, difficulty)
    this.add(roles.length > 1 ? Key.WIN_MULTI_GAME_NUM : Key.WIN_SINGLE_GAME_NUM, 1)
    this.finishGame(roles, true)
  }

  loseGame(...[roles]: Run): void {
    this.finishGame(roles, false)
  }

  /** Takes back the lost run that is being retried. */
  retryGame(...[roles]: Run): void {
    if (this.getInteger(finishedKey(roles)) > 0) this.add(finishedKey(roles), -1)
    this._deleteNearestBattleRecordData()
  }

  private finishGame(roles: readonly number[], isWin: boolean): void {
    this.add(finishedKey(roles), 1)
    this.addBattleRecordWithCurBattleData(isWin)
    if (this.getFreeAdReviveCoinPhase() >= AD_COIN_BUNDLES) this.resetFreeAdReviveCoinPhase()
  }

  getFinishSingleGameNum = () => this.getInteger(Key.FINISH_SINGLE_GAME_NUM)
  getFinishMultiGameNum = () => this.getInteger(Key.FINISH_MULTI_GAME_NUM)
  getFinishGameNum = () => this.getFinishSingleGameNum() + this.getFinishMultiGameNum()
  getWinSingleGameNum = () => this.getInteger(Key.WIN_SINGLE_GAME_NUM)
  getWinMultiGameNum = () => this.getInteger(Key.WIN_MULTI_GAME_NUM)
  getWinGameNum = () => this.getWinSingleGameNum() + this.getWinMultiGameNum()

  setAnySpecialWinDone = () => this.store(Key.ANY_SPECIAL_WIN_DONE, MARK)
  isAnySpecialWinDone = () => this.getText(Key.ANY_SPECIAL_WIN_DONE) !== ''
  setHiddenBossDone = () => this.store(Key.HIDDEN_BOSS_DONE, MARK)
  isHiddenBossDone = () => this.getText(Key.HIDDEN_BOSS_DONE) !== ''

  setGuideStage = (stage: GuideStage) => this.store(Key.GUIDE_STAGE, stage)
  getGuideStage = (): GuideStage => this.getInteger(Key.GUIDE_STAGE, FIRST_GUIDE_STAGE)

  addMainBubblePopCount = () => this.add(Key.MAIN_BUBBLE_POP_COUNT, 1)
  getMainBubblePopCount = () => this.getInteger(Key.MAIN_BUBBLE_POP_COUNT)

  setAchievementDone(name: AchievementName): void {
    if (this._isAchievementDone(name)) return
    this.store(keyOf(Key.ACHIEVEMENT_DONE, name), MARK)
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
    return names.filter((name) => this._isAchievementDone(name, slot)).length / names.length
  }

  private _isAchievementDone(name: AchievementName, slot = this.getCurrentUserDataIndex()): boolean {
    return this._getDataStr(inSlot(keyOf(Key.ACHIEVEMENT_DONE, name), slot)) !== ''
  }

  getReviveCoin = () => this.getInteger(Key.REVIVE_COIN)
  addReviveCoin = (coins: number) => this.add(Key.REVIVE_COIN, coins)

  useReviveCoin(coins: number): boolean {
    const isAffordable = this.getReviveCoin() >= coins
    if (isAffordable) this.addReviveCoin(-coins)
    return isAffordable
  }

  setLastFreeReviveCoinTimestamp = (milliseconds: number) =>
    this.store(Key.LAST_FREE_REVIVE_COIN_TIMESTAMP, milliseconds)
  getNextFreeReviveCoinTimestamp = () =>
    this.getInteger(Key.LAST_FREE_REVIVE_COIN_TIMESTAMP) + BattleConstConfig.MobieFreeReviveCoinCd

  addFreeAdReviveCoinPhase = () => this.add(Key.FREE_AD_REVIVE_COIN_PHASE, 1)
  resetFreeAdReviveCoinPhase = () => this.forget(Key.FREE_AD_REVIVE_COIN_PHASE)
  getFreeAdReviveCoinPhase = () => this.getInteger(Key.FREE_AD_REVIVE_COIN_PHASE)
}
