/*
 * Starts ordinary days and mini-games. enterNextDay first wipes timers, damage words and objects,
 * while enterMiniGame only ends the enemies' attacks; both then hand over to prepareDay. That puts
 * a fresh DayState in place, moves the calendar on and derives the script, end time, scaling,
 * plan, map and music from it. The order matters, because later steps read the process.day,
 * dayCount and dayId that earlier ones have set.
 */
import { CollisionSap } from '@/battle/world/collision-sap'
import { Utils } from '@/core/utils'
import { BattleConstConfig } from '@/data/config/battle-const'
import { EventKey, HIDDEN_MAP_POOL, InstanceType, MapType, OnlineBattleStatusType } from '@/data/vocab'
import { engine } from '@/engine'
import {
  BattleAnalysisManager,
  BattleConfigDataManager,
  BattleObjectManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
  HitManager,
  NetworkManager,
} from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import { askHostForTime } from './day-clock'
import { buildEventList, dayIdOfDayCount, isHiddenBossDay } from './day-script'
import { DayState } from './day-state'
import { DARK_MINI_GAMES } from './mini-games'
import { planDay } from './revision'
import { scalingOfDay } from './scaling'
import { openTutorial } from './tutorial'

/** Two online peers get the same seed, and so roll alike right after it. */
export function reseedLogicRandom(process: BattleProcessManager): void {
  Utils.setRandomSeed(
    process.isOnline() ? DataManager.Instance.getOnlineRoomId() + process.battleCount : engine.platform.clock.now(),
  )
}

function mapAssetIdOfDay(process: BattleProcessManager): number {
  const config = BattleConfigDataManager.Instance
  // In a mini-game its own id decides the map; miniGameDayId is 0 otherwise, and the ordinary
  // day's id is used.
  if (process.instanceType !== InstanceType.HIDDEN)
    return config.getDayMapAssetId(process.day.miniGameDayId || process.dayId)
  if (isHiddenBossDay(process)) return config.getDayMapAssetId(process.dayId)
  // Seeding again right before the draw makes two online peers pick the same map, even if they
  // have used up different amounts of random numbers since prepareDay seeded them.
  reseedLogicRandom(process)
  return Utils.randomPick(HIDDEN_MAP_POOL, 1)[0]
}

export function chooseMap(process: BattleProcessManager): void {
  const game = GameManager.Instance
  const type = process.instanceData?.getMapType() ?? MapType.ROOM
  process.map.set(type, mapAssetIdOfDay(process), game.getCanvasWidth(), game.getCanvasHeight())
  game.setCameraHeightValue(1)
}

function advanceCalendar(process: BattleProcessManager): void {
  if (!process.isInMiniGame()) {
    // The count goes up first, since the endless flag and the script id both follow from it. A
    // mini-game leaves all three alone, except that a boss rush sets dayId back to its first day.
    process.dayCount++
    process.infinite = process.dayCount > BattleConstConfig.GameTotalDay
    process.dayId = dayIdOfDayCount(process)
  } else if (process.isBossRush()) {
    process.dayId = process.instanceData?.getDayIdByIndex(0) ?? 0
  }
}

function prepareDay(process: BattleProcessManager, miniGameDayId: number): void {
  if (process.isOnline()) {
    const status = process.isInfinite() ? OnlineBattleStatusType.IN_INFINIT_BATTLE : OnlineBattleStatusType.IN_BATTLE
    NetworkManager.Instance.setCurBattleStatus(status, [process.route.layer, process.route.id])
  }
  reseedLogicRandom(process)
  CollisionSap.Instance.resetCheckTimer()
  GameManager.Instance.resetCheckTimer()
  BattleAnalysisManager.Instance.resetCheckTimer()
  BattleAnalysisManager.Instance.resetDayAnalysisData()

  // The day that is ending is passed in because the new roster is built from its roster.
  const day = new DayState(miniGameDayId, process.day)
  // This must be in place before the script and the map are chosen, as both look up miniGameDayId
  // on it.
  process.day = day
  process.isStarted = true
  CharaDataManager.Instance.resetCurDayMoney()
  process.battleCount++
  advanceCalendar(process)
  day.events = buildEventList(process)
  // The list is sorted and holds at least the banner, so its last entry exists and is the latest:
  // events at 0.5, 2 and 25 give an end time of 25.
  day.endTime = day.events[day.events.length - 1].eventTime
  process.scaling = scalingOfDay(process)
  planDay(process)
  chooseMap(process)
  process.playCurProcessMusic()

  // Sent only once the script, scaling and map are set, so listeners find the new day complete.
  EventManager.Instance.emit(EventKey.ENTER_NEXT_DAY)
  // Cleared after the event, so the steps above and the listeners it calls can still see the flag.
  process.revivingDay = false
  if (process.isOnlineGuest()) askHostForTime(process)
}

export function enterNextDay(process: BattleProcessManager): void {
  const numbers = HitManager.Instance
  GameManager.Instance.clearAllBattleTimer()
  numbers.recycleWords()
  BattleObjectManager.Instance.clearAllObj()
  numbers.resetCurDamageTextNum()
  numbers.resetCurHealTextNum()
  numbers.resetCurShieldTextNum()
  numbers.resetCurHurtTextNum()
  GameManager.Instance.setMouseMoveDoing(false)
  prepareDay(process, 0)
  if (process.isAttackGuiding()) openTutorial()
  // Turns off the darkness that a mini-game may have left behind.
  EventManager.Instance.emit(EventKey.SET_BATTTLE_NIGHT, false)
}

/** Unlike an ordinary day it lets timers and objects carry over, but nothing that would hurt. */
export function enterMiniGame(process: BattleProcessManager, dayId: number): void {
  BattleObjectManager.Instance.endEnemyAttacks()
  prepareDay(process, dayId)
  EventManager.Instance.emit(EventKey.SET_BATTTLE_NIGHT, DARK_MINI_GAMES.includes(dayId))
  // An id is noted once, however often its mini-game is entered.
  if (!process.enteredMiniGameDayIds.includes(dayId)) process.enteredMiniGameDayIds.push(dayId)
}
