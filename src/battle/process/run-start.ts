/*
 * Brings a battle process to the point where its next day can be prepared, either from nothing or
 * from a stored snapshot. startRun sets the setup and instance first, fills in the progress by one
 * of the two ways, then waits for the level config before it chooses the map and the route table.
 * Clearing is separate and resets live counters and the data of two other managers.
 */
import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { BattleConfig } from '@/data/config/battle-config'
import { BattleConstConfig } from '@/data/config/battle-const'
import type { BattleData } from '@/data/run/battle-data'
import type { RunSetup } from '@/data/run/run-setup'
import { EventKey } from '@/data/vocab'
import { BattleAnalysisManager, BattleConfigDataManager, CharaDataManager, DataManager, EventManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import { dayIdOfDayCount } from './day-script'
import { chooseMap } from './day-start'
import { DayState } from './day-state'
import { RoutePosition } from './route-position'

function startFresh(process: BattleProcessManager): void {
  process.difficulty = DataManager.Instance.getSelectInstanceDifficulty()
  // A boss rush starts on day 1 at once; other runs start at 0, before their first day.
  process.dayCount = process.isBossRush() ? 1 : 0
  process.dayId = dayIdOfDayCount(process)
  process.route = new RoutePosition()
  // Stored with the run as an index, so that a resumed run finds the same route table again.
  process.route.configIndex = Utils.randomIntegerWithRange(0, BattleConfig.RandomLayerChooseConfig.length - 1)
  process.createdBossIds = []
  process.enteredMiniGameDayIds = []
  process.realPlayTime = process.battleCount = process.reviveCount = 0
}

/** Play time, battle count and revive count are taken only where they are 0: a retry keeps the live ones. */
export function setBattleData(process: BattleProcessManager, snapshot: BattleData): void {
  // The existing route is filled in place, and its config stays untouched until startRun sets it.
  const { route } = process
  process.difficulty = snapshot.getInstanceDifficulty()
  process.dayCount = snapshot.getCurDayCount()
  process.dayId = dayIdOfDayCount(process)
  route.layer = snapshot.getCurChooseLayer()
  route.id = snapshot.getCurChooseId()
  // New maps and arrays keep later choices and boss entries out of the collections that the
  // snapshot handed over.
  route.chosenIds = new Map(snapshot.getChoosedIdMap())
  route.offsetXs = new Map(snapshot.getBattleChooseLayerRandOffsetXsMap())
  route.configIndex = snapshot.getChooseConfigRandomIndex()
  process.createdBossIds = [...snapshot.getCreatedBossEnemyIdList()]
  process.enteredMiniGameDayIds = [...snapshot.getEnteredMiniGameDayIds()]
  process.realPlayTime ||= snapshot.getGameRealStartPlayTime()
  process.battleCount ||= snapshot.getCurBattleCount()
  process.reviveCount ||= snapshot.getCurReviveCount()
}

export async function startRun(
  process: BattleProcessManager,
  setup: RunSetup,
  snapshot: BattleData | null,
): Promise<void> {
  const instance = BattleConfigDataManager.Instance.getInstanceData(setup.instanceId)
  // Thrown before the process is changed, so an unknown instance leaves it as it was.
  if (!instance) throw new Error(`There is no instance ${setup.instanceId}`)
  process.setup = setup
  process.instanceData = instance
  process.instanceType = instance.getInstanceType()
  process.autoPlay = false
  process.day = new DayState()
  if (snapshot) setBattleData(process, snapshot)
  else startFresh(process)
  // Needs the day count from either branch above. A run stored on the last regular day or later
  // goes on as an endless one.
  process.infinite = process.dayCount >= BattleConstConfig.GameTotalDay
  process.checkGuide()
  process.killCountdowns = []
  EventManager.Instance.emit(EventKey.BATTLE_LOADING_PROGRESS, 0.5)

  await BattleConfigDataManager.Instance.initLevelProcessConfig(setup.instanceId)
  chooseMap(process)
  const routes = BattleConfig.RandomLayerChooseConfig
  // A stored index that is outside the table falls back to the first route.
  process.route.config = process.isBossRush()
    ? BattleConfig.BossRushLayerChooseConfig[0]
    : (routes[process.route.configIndex] ?? routes[0])
}

export function clearBattleData({ day }: BattleProcessManager): void {
  Logger.log('清除本地战斗数据')
  // Only these three counters are reset; the day object itself stays in place with its events and
  // times.
  day.liveBossCount = day.kills = day.eliteKills = 0
  CharaDataManager.Instance.clearCharaData()
  BattleAnalysisManager.Instance.clearAnalysisData()
}
