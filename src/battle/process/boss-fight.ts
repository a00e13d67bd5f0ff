import { BattleConstConfig as Tuning } from '@/data/config/battle-const'
import { EventKey } from '@/data/vocab'
import { BattleObjectManager, CharaDataManager, EventManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import { isLastDay } from './win-phases'

const SAFE_SECONDS_AT_START = 2
const SAFE_SECONDS_AT_END = 5
/** What is left of a day once its last boss is down. */
const AFTERMATH_SECONDS = 0.9

const fullReward = (process: BattleProcessManager) =>
  process.isBossRush() ? Tuning.BossRushRewardRateMax : Tuning.BossRewardRateMax

export function bossStartProcess(process: BattleProcessManager, count: number): void {
  const { day } = process
  const isRunning = day.liveBossCount > 0
  day.liveBossCount += count
  if (isRunning) return
  EventManager.Instance.emit(EventKey.START_GAME_PROCESS_BOSS)
  CharaDataManager.Instance.setInvulnerable(true, SAFE_SECONDS_AT_START)
  day.bossRewardRate = fullReward(process)
  if (!process.isPractice()) process.playCurProcessMusic()
}

export function decayBossReward(process: BattleProcessManager, dt: number): void {
  const { day } = process
  if (day.liveBossCount <= 0) return
  const lossPerSecond = process.isBossRush() ? Tuning.BossRushRewardRateReduce : Tuning.BossRewardRateReduce
  day.bossRewardRate = Math.max(0, day.bossRewardRate - lossPerSecond * dt)
}

/** A guest whose page stood still may hear of a death before its own fight has begun. The count is below 0 then. */
export function bossDeadProcess(process: BattleProcessManager): void {
  const { day } = process
  day.liveBossCount--
  // The boss rush sends pairs. At -1 the guest has heard of the first death, and the other boss still lives.
  const isPairBroken = process.isBossRush() && day.liveBossCount === -1
  if (day.liveBossCount <= 0 && !isPairBroken) return endBossFight(process)
  for (const player of process.getPlayerIndexes()) BattleObjectManager.Instance.createCharaLevelUpEffect(player)
}

function endBossFight(process: BattleProcessManager): void {
  const { day } = process
  const chara = CharaDataManager.Instance
  if (day.liveBossCount < 0) day.bossRewardRate = fullReward(process)
  day.liveBossCount = 0
  EventManager.Instance.emit(EventKey.END_GAME_PROCESS_BOSS)
  chara.setInvulnerable(true, SAFE_SECONDS_AT_END)
  day.time = Math.max(day.time, day.endTime - AFTERMATH_SECONDS)
  const spoils = process.getPlayerIndexes().map((player) => chara.getCanBuyInventoryIdListInBlack(player))
  EventManager.Instance.emit(EventKey.INVENTORY_SELECT, spoils)
  process.sendSyncOnlineProcessTime()
  day.events = day.events.filter((event) => event.eventTime > day.time)
  if (process.isPractice()) return
  process.resetMapMaxMinXY()
  // After the last day comes the result's music, soon after.
  if (!isLastDay(process)) process.playCurProcessMusic()
}
