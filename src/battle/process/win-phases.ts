import { BattleConstConfig } from '@/data/config/battle-const'
import { DirectWinType, EventKey, OnlineBattleStatusType } from '@/data/vocab'
import {
  BattleObjectManager,
  BattleUIManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
  NetworkManager,
  UIManager,
} from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import { CheckWinPhase as Phase } from './check-win-phase'
import { giveEndRewards } from './end-rewards'
import { TREASURE_MINI_GAMES } from './mini-games'

const SAFE_SECONDS = 2
const CLEAR_DELAY = 0.1

/** For when the result or the day's end cannot be shown. It waits for the end of the battle's present frame. */
function leaveSoon(): void {
  GameManager.Instance.registerTimer(() => GameManager.Instance.abandonBattle())
}

export function showResult(isWin: boolean, directWinType = DirectWinType.NONE): void {
  UIManager.Instance.open('UIBattleDeadController', { data: { isWin, directWinType }, onFailed: leaveSoon })
}

export function isLastDay(process: BattleProcessManager): boolean {
  const lastDay = process.isBossRush() ? BattleConstConfig.BossRushTotalDay : BattleConstConfig.GameTotalDay
  return !process.isInfinite() && process.dayCount === lastDay
}

function endScript(process: BattleProcessManager): void {
  const isVictory = isLastDay(process)
  process.day.phase = isVictory ? Phase.ALL_END : Phase.PROCESS_END
  if (isVictory) showResult(true)
  CharaDataManager.Instance.setInvulnerable(true, SAFE_SECONDS)
  if (!process.isOnline()) return
  process.sendSyncOnlineProcessTime()
  NetworkManager.Instance.sendBattleData()
}

function clearField(keepLoot: boolean): void {
  BattleObjectManager.Instance.clearAllObj(keepLoot)
  if (keepLoot) BattleObjectManager.Instance.dealMagnet()
}

/** A step sets the next phase before it acts: what it opens may at once start another day. */
const STEPS: Record<Phase, (process: BattleProcessManager) => void> = {
  [Phase.IN_PROCESS]: (process) => {
    if (process.day.events.length === 0) endScript(process)
  },
  [Phase.PROCESS_END]: (process) => {
    process.day.phase = Phase.REWARD_END
    giveEndRewards(process)
  },
  [Phase.REWARD_END]: ({ day }) => {
    day.phase = Phase.IN_COLLECT
    const keepLoot = !TREASURE_MINI_GAMES.includes(day.miniGameDayId)
    GameManager.Instance.registerBattleTimer(() => clearField(keepLoot), CLEAR_DELAY)
  },
  [Phase.IN_COLLECT]: ({ day }) => {
    const world = BattleObjectManager.Instance
    if (world.getExpLootNum() <= 0 && world.getEnemyNum() <= 0) day.phase = Phase.COLLECT_END
  },
  [Phase.COLLECT_END]: ({ day }) => {
    day.phase = Phase.IN_SELECT
  },
  [Phase.IN_SELECT]: ({ day }) => {
    if (!BattleUIManager.Instance.hasSkillSelectWaiting()) day.phase = Phase.SELECT_END
  },
  [Phase.SELECT_END]: (process) => {
    if (!process.isOnline()) process.day.phase = Phase.IN_DAY_END
    else if (DataManager.Instance.isOnlineHost()) {
      NetworkManager.Instance.setCurBattleStatus(OnlineBattleStatusType.ASK_ENTER_DAY_END)
    }
  },
  [Phase.IN_DAY_END]: ({ day }) => {
    day.phase = Phase.ALL_END
    EventManager.Instance.emit(EventKey.END_THIS_DAY)
    UIManager.Instance.open('UIBattleDayEndController', {
      data: { directWinType: day.directWinType },
      onFailed: leaveSoon,
    })
  },
  [Phase.ALL_END]: () => {},
}

/** At most one phase per update. Once everybody is dead, the day waits for the death page. */
export function stepWinPhase(process: BattleProcessManager): void {
  if (!process.isPractice() && !process.isAllPlayerDead()) STEPS[process.day.phase](process)
}

/** The guest enters the day end when the host asks; the host follows, with the direct win that the guest has rolled. */
export function onOtherBattleStatus(
  process: BattleProcessManager,
  status: OnlineBattleStatusType,
  params: readonly number[] | null,
): void {
  const { day } = process
  const isHost = DataManager.Instance.isOnlineHost()
  // A victory stands, even if the guest falls before it has heard of it.
  const hasHostWon = !isHost && status === OnlineBattleStatusType.IN_DEAD && params?.[0] === 1
  if (hasHostWon && day.phase === Phase.IN_PROCESS && isLastDay(process)) return endScript(process)
  if (day.phase !== Phase.SELECT_END) return
  if (status !== (isHost ? OnlineBattleStatusType.IN_DAY_END : OnlineBattleStatusType.ASK_ENTER_DAY_END)) return
  day.phase = Phase.IN_DAY_END
  if (isHost) day.directWinType = params?.[0] ?? DirectWinType.NONE
}
