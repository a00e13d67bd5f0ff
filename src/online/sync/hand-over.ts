import { Logger } from '@/core/logger'
import { BattleData } from '@/data/run/battle-data'
import { BattleAnalysisManager, BattleProcessManager, CharaDataManager, DataManager, NetworkManager } from '@/managers'
import { post } from '../messages/post'
import { CustomMsgType as Kind } from '../vocab'
import { isBattleBuilt } from './in-battle'

const HOST = 0
const GUEST = 1

export function sendBattleData(): void {
  // A level gained in this very frame must arrive as such, and not silently with the snapshot.
  NetworkManager.Instance.outbox.flush()
  const snapshot = new BattleData()
  snapshot.initWithCurBattle()
  post(Kind.BattleData, { bds: snapshot.getJsonStr() })
}

/** The guest takes each step first, so a snapshot that crosses its step on the way would put it back by a day. */
function isBehind(snapshot: BattleData): boolean {
  const run = BattleProcessManager.Instance
  return snapshot.getCurDayCount() < run.getCurDayCount() || snapshot.getCurChooseLayer() < run.getCurChooseLayer()
}

function adoptFromHost(snapshot: BattleData): void {
  CharaDataManager.Instance.syncOnlineLevel(snapshot.getCharaLevel())
  // The statistics first, since the screens that show them listen for the change of build.
  const analysis = BattleAnalysisManager.Instance
  analysis.resetCommonAnalysisData(snapshot)
  for (const player of [HOST, GUEST]) analysis.resetCharaAnalysisData(player, snapshot)
  CharaDataManager.Instance.resetCommonBattleData(snapshot)
  CharaDataManager.Instance.resetCharaBattleData(HOST, snapshot)
  if (!isBehind(snapshot)) BattleProcessManager.Instance.setBattleData(snapshot)
}

/** Takes from the other side's snapshot what that side owns: its build and, from the host, level and course of the run. */
export class HandOver {
  /** It waits only until this machine has loaded the same battle. */
  private _waitingSyncBattleData: BattleData | null = null

  receive(json: string): void {
    const snapshot = new BattleData()
    snapshot.initWithJsonStr(json)
    if (!snapshot.verifyData() || snapshot.getPlayerNum() !== 2)
      return Logger.error('[net] 同步战斗数据验证失败，战斗数据不可用')
    this._waitingSyncBattleData = snapshot
    this.apply()
  }

  apply(): void {
    const snapshot = this._waitingSyncBattleData
    if (!snapshot || !isBattleBuilt()) return
    // The two reload for a retry at different moments, and a snapshot belongs to one attempt only.
    const attemptsAhead = snapshot.getCurReviveCount() - BattleProcessManager.Instance.getCurReviveCount()
    if (attemptsAhead <= 0) this.clear()
    if (attemptsAhead !== 0) return
    if (DataManager.Instance.isOnlineHost()) CharaDataManager.Instance.resetCharaBattleData(GUEST, snapshot)
    else adoptFromHost(snapshot)
    Logger.log('[net] 同步战斗数据已完成')
  }

  clear(): void {
    this._waitingSyncBattleData = null
  }
}
