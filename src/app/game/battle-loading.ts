/*
 * Loads a battle in four steps, one after the other, and then starts or resumes its run. The steps
 * share one Loading object, and a serial number on the root tells a loading whether another scene
 * change has overtaken it. After the last step startBattle returns to a stored screen or lets
 * beginRun choose between an open day, the next day and the route map. An error on the way leads
 * to giveUp, which clears up and goes back to a menu.
 */
import { within } from '@/app/time/within'
import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import type { BattleData } from '@/data/run/battle-data'
import type { OpenDay } from '@/data/run/open-day'
import type { OpenStop } from '@/data/run/open-stop'
import type { RunSetup } from '@/data/run/run-setup'
import { BattleInfoType, EventKey } from '@/data/vocab'
import { engine } from '@/engine'
import {
  BattleAnalysisManager,
  BattleObjectManager,
  BattleProcessManager,
  BattleResourceManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
  NetworkManager,
  ReportManager,
  UIManager,
} from '@/managers'
import { tearDownBattle } from './battle-teardown'
import type { GameController } from './game-controller'
import { tellTrouble } from './trouble'

interface Loading extends RunSetup {
  root: GameController
  snapshot: BattleData | null
}

/** Long enough for a slow line to bring a chapter's pictures. */
const STEP_PATIENCE_SECONDS = 60

/**
 * The order is fixed, and each progress value is announced only when its step has finished: 0.7
 * means that the run data is ready and the resources are next.
 */
const STEPS: { run: (loading: Loading) => Promise<unknown>; progress: number }[] = [
  { run: prepareRun, progress: 0.7 },
  { run: () => new Promise<void>((done) => BattleResourceManager.Instance.initResources(done)), progress: 0.8 },
  { run: openBattleScreens, progress: 0.9 },
  {
    run: ({ root }) =>
      new Promise<void>((done) => BattleObjectManager.Instance.initBattleGame(root.cameras.battle.node, done)),
    progress: 1,
  },
]

/** Builds a battle and starts its run. Any other scene change meanwhile makes it stop after the step it is in. */
export async function loadBattle(root: GameController, setup: RunSetup, snapshot: BattleData | null): Promise<void> {
  const loading = { ...setup, root, snapshot }
  // Takes a number of its own. If this loading holds 5 and a teardown raises the root's serial to
  // 6, the check after the current step ends it without progress, start or error message.
  const serial = ++root.loadingSerial
  try {
    for (const step of STEPS) {
      await within(STEP_PATIENCE_SECONDS, step.run(loading))
      if (serial !== root.loadingSerial) return
      EventManager.Instance.emit(EventKey.BATTLE_LOADING_PROGRESS, step.progress)
    }
    startBattle(loading)
  } catch (error) {
    // An error of an overtaken loading is dropped, because giveUp would tear down whatever has
    // taken its place.
    if (serial === root.loadingSerial) giveUp(loading, error)
  }
}

async function prepareRun({ instanceId, playerNum, isCpu, isOnline, snapshot }: Loading): Promise<void> {
  // Seeded before the process data is set up, so that rolls made there follow the seed too. Online
  // it is the room's id, which both machines know; offline the clock varies it.
  Utils.setRandomSeed(isOnline ? DataManager.Instance.getOnlineRoomId() : engine.platform.clock.now())
  await BattleProcessManager.Instance.initGameProcessData(instanceId, playerNum, isCpu, isOnline, snapshot)
}

/** A battle can be played without its HUD, but not without its view. */
function openBattleScreens({ instanceId, snapshot }: Loading): Promise<unknown> {
  BattleAnalysisManager.Instance.initAnalysisData(snapshot)
  CharaDataManager.Instance.initCharaInfo(instanceId, snapshot)
  // The view receives `done` as its data and so decides itself when it is ready; opening alone
  // does not end the wait. A failure rejects and ends in giveUp.
  const view = new Promise<void>((done, fail) => {
    UIManager.Instance.open('UIInBattleController', { data: done, onFailed: () => fail(new Error('No battle view')) })
  })
  // Opened and failed both resolve, so a missing HUD cannot stop the loading.
  const hud = new Promise<void>((done) =>
    UIManager.Instance.open('UIBattleController', { onOpened: done, onFailed: done }),
  )
  return Promise.all([view, hud])
}

function startBattle({ root, snapshot }: Loading): void {
  // From here on the root's logicUpdate advances the battle, unless it is paused.
  root.inBattle = true
  ReportManager.Instance.reportBattleInfo(snapshot ? BattleInfoType.RETRY : BattleInfoType.START)
  BattleObjectManager.Instance.activateChara()
  BattleProcessManager.Instance.playCurProcessMusic()
  root.cameras.setShaking(false)
  // Only a battle built from a snapshot looks for a stored screen; a new run goes straight to
  // beginRun.
  const stop = snapshot ? DataManager.Instance.getOpenStop() : undefined
  if (stop) returnTo(stop)
  else beginRun()
}

/** To where the players left between two days. */
function returnTo({ screen, data }: OpenStop): void {
  const onOpened = () => GameManager.Instance.hideBlackAnim()
  UIManager.Instance.open<OpenStop['screen']>(screen, { data, onOpened, onFailed: beginRun })
}

function beginRun(): void {
  const run = BattleProcessManager.Instance
  const profile = DataManager.Instance
  // The guided attack comes before all else and skips the route map, but practice never takes this
  // way.
  if (!run.isPractice() && run.isAttackGuiding()) return beginWithoutRouteMap()
  const openDay = run.isInfinite() ? profile.getOpenDay() : undefined
  if (openDay && resumes(openDay)) return GameManager.Instance.hideBlackAnim()
  if (run.isPractice() || run.isInfinite()) {
    // Saved before the day begins.
    profile.saveUnfinishedBattleData()
    return beginNextDay()
  }
  UIManager.Instance.open('UIBattleChooseController', {
    data: { IsOpenFromStart: true },
    onOpened: () => GameManager.Instance.hideBlackAnim(),
    onFailed: beginWithoutRouteMap,
  })
}

/** False for one of another shape, without which the run goes on with the next day. */
function resumes(openDay: OpenDay): boolean {
  try {
    BattleProcessManager.Instance.resumeOpenDay(openDay)
    return true
  } catch (error) {
    Logger.caught(error)
    return false
  }
}

function beginWithoutRouteMap(): void {
  const run = BattleProcessManager.Instance
  // Only a run without a chosen layer gets the first one; a later choice stays as it is.
  if (run.getCurChooseLayer() === 0) run.setLayerChoose(1, 1)
  beginNextDay()
}

function beginNextDay(): void {
  GameManager.Instance.hideBlackAnim()
  BattleProcessManager.Instance.enterNextDay()
}

/** The stored run is kept, and the title offers it again: the fault may have been a passing one. */
function giveUp({ root, playerNum, isCpu, isOnline, snapshot }: Loading, error: unknown): void {
  Logger.caught(error)
  // A half-built battle may fail to come down as well, and that must not block the way back to a
  // menu.
  try {
    tearDownBattle(root)
  } catch (secondError) {
    Logger.caught(secondError)
  }
  if (isOnline) NetworkManager.Instance.sendExitGame()
  // A stored offline run goes to the login screen. Otherwise the main menu opens, where a
  // playerNum of 2 counts as multiplayer and 1 does not.
  if (snapshot && !isOnline) GameManager.Instance.enterLogin()
  else GameManager.Instance.enterMain(isOnline, playerNum > 1, isCpu)
  EventManager.Instance.emit(EventKey.BATTLE_EXIT)
  tellTrouble('error_battle_load')
}
