/*
 * Moves the time of a day and keeps an online guest in step with its host. In an update, due
 * events come first, then the revision once a second, the check for the day's end, the decay of
 * the boss reward and last the time. The host sends its time at short intervals, and the guest
 * only takes it over. `syncTimer` serves both: for the host it runs to the next message, for the
 * guest to the next question.
 */
import { EventKey } from '@/data/vocab'
import { DataManager, EventManager, NetworkManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import { decayBossReward } from './boss-fight'
import { CheckWinPhase } from './check-win-phase'
import { carryOutDueEvents } from './day-events'
import { reviseCount } from './revision'
import { stepWinPhase } from './win-phases'

/**
 * Measured in plain seconds, so a higher process rate does not bring more messages.
 */
const SYNC_INTERVAL = 0.2
/** The host's last time of a day may be lost with the direct channel, and without it the guest's day never ends. */
const GUEST_PATIENCE = 3

export function sendProcessTime(process: BattleProcessManager): void {
  if (!process.isOnline() || !DataManager.Instance.isOnlineHost()) return
  const { day } = process
  NetworkManager.Instance.sendBattleProcessTime(day.time, process.dayId, day.miniGameDayId, process.battleCount)
  day.syncTimer = SYNC_INTERVAL
}

export function askHostForTime({ day }: BattleProcessManager): void {
  NetworkManager.Instance.sendBattleRequireProcessTime()
  // Restarted with the question, so a silent host is asked once in 3 seconds and not in every
  // frame.
  day.syncTimer = GUEST_PATIENCE
}

/** A time that belongs to another day is ignored. */
export function takeHostTime(
  process: BattleProcessManager,
  time: number,
  dayId: number,
  miniGameDayId: number,
  battleCount: number,
): void {
  const isSameDay =
    dayId === process.dayId && miniGameDayId === process.day.miniGameDayId && battleCount === process.battleCount
  if (!process.isOnlineGuest() || !isSameDay) return
  process.day.time = time
  process.day.syncTimer = GUEST_PATIENCE
}

/** The guest's time moves only with the host's messages. */
function advanceTime(process: BattleProcessManager, dt: number): void {
  const { day } = process
  if (day.phase !== CheckWinPhase.IN_PROCESS) return
  if (process.isOnlineGuest()) {
    if (day.syncTimer <= 0) {
      day.roster.doubtAll()
      askHostForTime(process)
    }
  } else {
    day.time += dt * process.processRate
    if (day.syncTimer <= 0) sendProcessTime(process)
  }
  day.syncTimer -= dt
}

export function updateGameProcess(process: BattleProcessManager, dt: number): void {
  // Stands before the checks below, so kills are announced even while the day itself is held.
  if (process.hasUnannouncedKills) {
    process.hasUnannouncedKills = false
    EventManager.Instance.emit(EventKey.ENEMY_DIE)
  }
  if (!process.isStarted || process.isAttackGuiding()) return
  // Works with the time reached in the last update, so an event due at 0 is carried out before any
  // time passes.
  carryOutDueEvents(process)
  if (process.day.secondTimer < 0) {
    process.day.secondTimer += 1
    reviseCount(process)
  }
  process.day.secondTimer -= dt
  stepWinPhase(process)
  decayBossReward(process, dt)
  advanceTime(process, dt)
}
