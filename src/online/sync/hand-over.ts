import { Logger } from '@/core/logger'
import { BattleData } from '@/data/run/battle-data'
import { guarded } from '@/engine'
import { BattleAnalysisManager, BattleProcessManager, CharaDataManager, DataManager, NetworkManager } from '@/managers'
import { post } from '../messages/post'
import { CustomMsgType as Kind } from '../vocab'
import { isBattleBuilt } from './in-battle'

/** More than half a minute of a crowded fight, after which a silent guest is given up. */
const MOST_EARLY_NEWS = 100_000
const HOST = 0
const GUEST = 1

export function sendBattleData(): void {
  // A level gained in this very frame must arrive as such, and not silently with the snapshot.
  NetworkManager.Instance.outbox.flush()
  const snapshot = new BattleData()
  snapshot.initWithCurBattle()
  post(Kind.BattleData, { bds: snapshot.getJsonStr() })
}

/**
 * The guest takes each step first, so a snapshot that crosses its step on the way would put it back by a day. And the
 * course changes only between days: amid a mini-game of the boss rush, another one would stop the guest's clock.
 */
function bringsCourse(snapshot: BattleData): boolean {
  const run = BattleProcessManager.Instance
  const isBehind =
    snapshot.getCurDayCount() < run.getCurDayCount() || snapshot.getCurChooseLayer() < run.getCurChooseLayer()
  return !isBehind && run.isGameProcessEnd()
}

function adoptFromHost(snapshot: BattleData): void {
  CharaDataManager.Instance.syncOnlineLevel(snapshot.getCharaLevel())
  // The statistics first, since the screens that show them listen for the change of build.
  const analysis = BattleAnalysisManager.Instance
  analysis.resetCommonAnalysisData(snapshot)
  for (const player of [HOST, GUEST]) analysis.resetCharaAnalysisData(player, snapshot)
  CharaDataManager.Instance.resetCommonBattleData(snapshot)
  CharaDataManager.Instance.resetCharaBattleData(HOST, snapshot)
  if (bringsCourse(snapshot)) BattleProcessManager.Instance.setBattleData(snapshot)
}

/** Takes from the other side's snapshot what that side owns: its build and, from the host, level and course of the run. */
export class HandOver {
  /** It waits only until this machine has loaded the same battle, and begun the same day. */
  private _waitingSyncBattleData: BattleData | null = null
  /** On the guest: which day of the run the host was in when it was last heard of, mini-games included. */
  hostBattleCount = 0
  private readonly earlyNews: (() => void)[] = []

  private get isHostAhead(): boolean {
    // Whoever was the guest of the last run may host this one.
    const isGuest = !DataManager.Instance.isOnlineHost()
    return isGuest && this.hostBattleCount === BattleProcessManager.Instance.getCurBattleCount() + 1
  }

  receive(json: string): void {
    const snapshot = new BattleData()
    snapshot.initWithJsonStr(json)
    if (!snapshot.verifyData() || snapshot.getPlayerNum() !== 2)
      return Logger.error('[net] 同步战斗数据验证失败，战斗数据不可用')
    this.hostBattleCount = snapshot.getCurBattleCount()
    this._waitingSyncBattleData = snapshot
    this.apply()
  }

  /**
   * A guest whose page stood still as a day began hears of much of that day, or all of it, while it is still on the map.
   * Field, purse and choices start afresh with the day, so whatever is to count has to come after that.
   */
  takeInItsDay(news: () => void): void {
    if (!this.isHostAhead) news()
    else if (this.earlyNews.length < MOST_EARLY_NEWS) this.earlyNews.push(news)
  }

  apply(): void {
    if (this.isHostAhead) return
    this.applySnapshot()
    // A snapshot that came after them would turn the level back, and the next news would bring its choice again.
    for (const news of this.earlyNews) guarded(news)
    this.earlyNews.length = 0
  }

  clear(): void {
    this._waitingSyncBattleData = null
    this.hostBattleCount = this.earlyNews.length = 0
  }

  private applySnapshot(): void {
    const snapshot = this._waitingSyncBattleData
    if (!snapshot || !isBattleBuilt()) return
    // The two reload for a retry at different moments, and a snapshot belongs to one attempt only.
    const attemptsAhead = snapshot.getCurReviveCount() - BattleProcessManager.Instance.getCurReviveCount()
    if (attemptsAhead <= 0) this._waitingSyncBattleData = null
    if (attemptsAhead !== 0) return
    if (DataManager.Instance.isOnlineHost()) CharaDataManager.Instance.resetCharaBattleData(GUEST, snapshot)
    else adoptFromHost(snapshot)
    Logger.log('[net] 同步战斗数据已完成')
  }
}
