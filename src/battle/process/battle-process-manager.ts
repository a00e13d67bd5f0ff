/*
 * Holds the state of a run in public fields and answers questions about it, while functions in the
 * neighbouring modules do the larger steps. They are mostly handed the manager itself and write to
 * its fields, so a field may change from several places. `day` carries the time, events, bosses
 * and end phase of the current day, `route` the chosen path and `map` the bounds.
 * `updateGameProcess` drives a day: it carries out due events, checks for the end and moves the
 * time. It does so only after `setStartGameProcess(true)` and outside the attack guide.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import type { InstanceData, RouteNodeRow, RouteRow } from '@/data/records'
import type { BattleData } from '@/data/run/battle-data'
import type { OpenDay } from '@/data/run/open-day'
import type { RunSetup } from '@/data/run/run-setup'
import {
  type EnemyType,
  EventKey,
  InstanceDifficulty,
  InstanceType,
  type MapType,
  type OnlineBattleStatusType,
  type PropertyType,
} from '@/data/vocab'
import type { Vec2, XY } from '@/engine'
import { BattleObjectManager, DataManager, EventManager } from '@/managers'
import * as bossFight from './boss-fight'
import { CheckWinPhase } from './check-win-phase'
import * as clock from './day-clock'
import { addCreateEnemyEvent } from './day-script'
import * as dayStart from './day-start'
import { DayState } from './day-state'
import * as kills from './kills'
import { MapBounds, type MapSide } from './map-bounds'
import { dealEventCreateMoney } from './money-showers'
import { playCurProcessMusic } from './music'
import { openDay, resumeOpenDay } from './open-day'
import { RoutePosition } from './route-position'
import * as runStart from './run-start'
import { UNSCALED } from './scaling'
import * as winPhases from './win-phases'

/**
 * Both lists are shared by all callers of `getPlayerIndexes`, so a change to one would reach
 * everybody. Hence they are read-only.
 */
const ONE_PLAYER: readonly number[] = [0]
const TWO_PLAYERS: readonly number[] = [0, 1]

/** The flow of a run: who plays what, which day it is, what that day sends and when it is over. */
export class BattleProcessManager {
  setup: RunSetup = { instanceId: 1001, playerNum: 1, isCpu: false, isOnline: false }
  instanceData: InstanceData | null = null
  instanceType = InstanceType.INIT
  difficulty = InstanceDifficulty.NONE
  autoPlay = false
  attackGuiding = false
  /** Counts ordinary days only; `battleCount` counts mini-games too. */
  dayCount = 1
  /** The script of the current ordinary day, during a mini-game that of the last one. */
  dayId = 101
  infinite = false
  /**
   * Together with the day ids, this tells an online guest whether a time sent by the host belongs
   * to the guest's current day.
   */
  battleCount = 0
  reviveCount = 0
  revivingDay = false
  realPlayTime = 0
  /** How often each player has refreshed the shop that is open, or was last. */
  readonly shopRefreshes = [0, 0]
  route = new RoutePosition()
  enteredMiniGameDayIds: number[] = []
  /**
   * Each boss is listed once, however often it comes. Outside an endless run, those not yet listed
   * are preferred.
   */
  createdBossIds: number[] = []
  killCountdowns: Map<PropertyType, number>[] = []

  /**
   * While this is false, an update only announces kills: no events are carried out and no time
   * passes.
   */
  isStarted = false
  /**
   * Scales the day's time alone. At 2, a step of 0.5 moves the day by 1 second, while the boss
   * reward still decays by 0.5 seconds' worth. An online guest takes its time from the host and
   * does not apply the rate.
   */
  processRate = 1
  /**
   * A flag instead of a count: however many kills set it between two updates, one ENEMY_DIE event
   * follows.
   */
  hasUnannouncedKills = false
  day = new DayState()
  scaling = UNSCALED
  readonly map = new MapBounds()

  // The run
  initGameProcessData(
    instanceId: number,
    playerNum: number,
    isCpu: boolean,
    isOnline: boolean,
    snapshot: BattleData | null = null,
  ): Promise<void> {
    return runStart.startRun(this, { instanceId, playerNum, isCpu, isOnline }, snapshot)
  }
  setBattleData(snapshot: BattleData): void {
    runStart.setBattleData(this, snapshot)
  }
  clearBattleData(): void {
    runStart.clearBattleData(this)
  }
  reseedLogicRandom(): void {
    dayStart.reseedLogicRandom(this)
  }
  getInstanceId(): number {
    return this.setup.instanceId
  }
  getCurInstanceData(): InstanceData | null {
    return this.instanceData
  }
  getCurInstanceType(): InstanceType {
    return this.instanceType
  }
  isBossRush(): boolean {
    return this.instanceType === InstanceType.BOSS_RUSH
  }
  /** The training ground and the video stage: their one day never ends. */
  isPractice(): boolean {
    return this.instanceType === InstanceType.TRAIN || this.instanceType === InstanceType.VIDEO
  }
  getCurInstanceDifficulty(): InstanceDifficulty {
    return this.difficulty
  }
  isMaxInstanceDifficulty(): boolean {
    // Compares by order, so a difficulty ranked above HELL counts too.
    return this.difficulty >= InstanceDifficulty.HELL
  }
  isInfinite(): boolean {
    return this.infinite
  }
  getCurBattleCount(): number {
    return this.battleCount
  }
  clearBattleCount(): void {
    this.battleCount = 0
  }
  getCurReviveCount(): number {
    return this.reviveCount
  }
  isRevivingDay(): boolean {
    return this.revivingDay
  }
  addReviveCount(): void {
    // The count and the mark for the day belong together, and `clearReviveCount` takes back both.
    this.reviveCount++
    this.revivingDay = true
  }
  clearReviveCount(): void {
    this.reviveCount = 0
    this.revivingDay = false
  }
  getGameRealStartPlayTime(): number {
    return this.realPlayTime
  }
  addGameRealStartPlayTime(seconds: number): void {
    this.realPlayTime += seconds
  }
  clearGameRealStartPlayTime(): void {
    this.realPlayTime = 0
  }
  checkGuide(): void {
    // The answer is kept, so this must be called again once the tutorial is done. Until the flag
    // falls, the day's events and time stand still. Online play has no guide, which would
    // otherwise hold up one side.
    this.attackGuiding = !this.isOnline() && DataManager.Instance.needsTutorial()
  }
  isAttackGuiding(): boolean {
    return this.attackGuiding
  }

  // The players
  getPlayerNum(): number {
    return this.setup.playerNum
  }
  getPlayerIndexes(): readonly number[] {
    // At most indexes 0 and 1 are given, even if `playerNum` were higher.
    return this.isMultiPlayer() ? TWO_PLAYERS : ONE_PLAYER
  }
  isMultiPlayer(): boolean {
    return this.setup.playerNum >= 2
  }
  isCpuPlayer(): boolean {
    return this.setup.isCpu
  }
  isOnline(): boolean {
    return this.setup.isOnline
  }
  isOnlineGuest(): boolean {
    // Offline this is false, so a local game moves its own time just as a host does.
    return this.setup.isOnline && !DataManager.Instance.isOnlineHost()
  }
  isAutoPlayer(): boolean {
    return this.autoPlay
  }
  /** A player who presses nothing is then steered away from danger. Every run starts with it off. */
  setAutoPlayer(on: boolean): void {
    this.autoPlay = on
    EventManager.Instance.emit(EventKey.AUTO_PLAY_CHANGE)
  }
  isAllPlayerDead(): boolean {
    // A player without a controller counts as not dead, because the missing answer is undefined. A
    // result is therefore not shown before the characters exist.
    return this.getPlayerIndexes().every((player) => BattleObjectManager.Instance.getCharaController(player)?.isDead())
  }
  checkShowDeadView(): void {
    // With two players, the first death changes nothing here, and the result waits for the second.
    if (this.isAllPlayerDead()) winPhases.showResult(false)
  }
  checkHasWinWhenDead(): boolean {
    // Events leave the list as they are carried out, so an empty list means that nothing more will
    // be sent. The remaining time does not matter.
    return this.day.events.length === 0 && BattleObjectManager.Instance.getEnemyNum() <= 0
  }

  // The day
  enterNextDay(): void {
    dayStart.enterNextDay(this)
  }
  enterMiniGame(miniGameDayId: number): void {
    dayStart.enterMiniGame(this, miniGameDayId)
  }
  updateGameProcess(dt: number): void {
    clock.updateGameProcess(this, dt)
  }
  setStartGameProcess(isStarted: boolean): void {
    this.isStarted = isStarted
  }
  playCurProcessMusic(): void {
    // Inside the method the bare name means the imported function, so this does not call itself.
    // The same holds for the other methods named like their import.
    playCurProcessMusic(this)
  }
  getCurDayCount(): number {
    return this.dayCount
  }
  getCurDayId(): number {
    return this.dayId
  }
  isInMiniGame(): boolean {
    // An id of 0 stands for an ordinary day.
    return this.day.miniGameDayId > 0
  }
  getCurMiniGameDayId(): number {
    return this.day.miniGameDayId
  }
  getEnteredMiniGameDayIds(): readonly number[] {
    return this.enteredMiniGameDayIds
  }
  isInfiniteRefreshInCurDay(): boolean {
    // `dayCount` does not rise in a mini-game, so the count alone cannot tell one apart from the
    // first day. The last condition shuts it out, except in the boss rush.
    return (
      this.dayCount === 1 && DataManager.Instance.isInfiniteRefreshOn() && (this.isBossRush() || !this.isInMiniGame())
    )
  }
  getGameProcessRate(): number {
    return this.processRate
  }
  setGameProcessRate(rate: number): void {
    this.processRate = rate
  }
  getGameProcessTime(): number {
    return this.day.time
  }
  getProcessEndTime(): number {
    return this.day.endTime
  }
  getProcessRemainTime(): number {
    // This is not clamped. A step from 29.99 to 30.01 in a day of 30 seconds leaves -0.01.
    return this.day.endTime - this.day.time
  }
  /** Also true before the first day. */
  isGameProcessEnd(): boolean {
    // Reaching the end exactly already counts. Practice is left out, so that damage there is
    // counted without a time limit.
    return this.day.endTime <= this.day.time && !this.isPractice()
  }
  sendSyncOnlineProcessTime(): void {
    // Sends nothing unless this is the online host. The end of a boss fight uses it to pass on its
    // jump in time at once.
    clock.sendProcessTime(this)
  }
  syncOnlineProcessTime(time: number, dayId: number, miniGameDayId: number, battleCount: number): void {
    clock.takeHostTime(this, time, dayId, miniGameDayId, battleCount)
  }

  // Enemies and money
  addCreateEnemyEvent(enemyId: number, count: number): void {
    addCreateEnemyEvent(this, enemyId, count)
  }
  dealEventCreateMoney(count: number): void {
    dealEventCreateMoney(this, count)
  }
  addKilledEnemyNum(count: number, isElite = false): void {
    kills.addKilledEnemyNum(this, count, isElite)
  }
  getKilledEnemyNumByType(type?: EnemyType): number {
    return kills.killsOfType(this.day, type)
  }
  getExtraEnemyBackPowerDefenceRate(): number {
    return this.scaling.backPowerDefence
  }
  getCurDayEnemyAverageHpPerSecond(): number {
    return this.day.plannedHpPerSecond
  }
  getCurDayEnemyAverageCountPerSecond(): number {
    return this.day.plannedCountPerSecond
  }
  bossStartProcess(count: number): void {
    // Several calls may add to one fight. Only a call that finds no live boss announces the fight,
    // protects the players and sets the full reward.
    bossFight.bossStartProcess(this, count)
  }
  bossDeadProcess(): void {
    // After a start with 2, the first death only shows an effect on the players. The second ends
    // the fight and moves the time to 0.9 seconds before the day's end, unless it is later
    // already.
    bossFight.bossDeadProcess(this)
  }
  getBossRewardRate(): number {
    // Falls steadily while a boss lives, but not below 0, so a quick victory pays more.
    return this.day.bossRewardRate
  }
  getCreatedBossEnemyIdList(): readonly number[] {
    return this.createdBossIds
  }

  // The end of the day
  getCheckWinPhase(): CheckWinPhase {
    return this.day.phase
  }
  recheckSelectSkillPhase(): void {
    // Only a finished selection is reopened. In any other phase the call does nothing, so a late
    // one cannot pull the day back from its end screen.
    if (this.day.phase === CheckWinPhase.SELECT_END) this.day.phase = CheckWinPhase.IN_SELECT
  }
  onOnlineOtherBattleStatusReceive(status: OnlineBattleStatusType, params: readonly number[] | null = null): void {
    winPhases.onOtherBattleStatus(this, status, params)
  }
  /** Takes a victory back: the last day then ends like any other, and the run goes on without end. */
  setInfiniteManual(): void {
    this.dayCount = BattleConstConfig.GameTotalDay
    this.infinite = true
    // The time moves only in this phase, so without this line the day would stay where the victory
    // had stopped it.
    this.day.phase = CheckWinPhase.IN_PROCESS
  }

  getOpenDay(): OpenDay {
    return openDay(this)
  }
  resumeOpenDay(day: OpenDay): void {
    resumeOpenDay(this, day)
  }

  // The route
  setLayerChoose(layer: number, id: number): void {
    this.route.choose(layer, id)
  }
  getCurChooseLayer(): number {
    return this.route.layer
  }
  getCurChooseId(): number {
    return this.route.id
  }
  getChoosedIdMap(): ReadonlyMap<number, number> {
    return this.route.chosenIds
  }
  getChoosedIdByLayer(layer: number): number {
    // 0 means that nothing has been chosen in this layer.
    return this.route.chosenIds.get(layer) ?? 0
  }
  getChooseConfigRandomIndex(): number {
    return this.route.configIndex
  }
  getRandomLayerChooseConfigData(): RouteRow | null {
    return this.route.config
  }
  getCanChooseNextIds(): readonly number[] {
    return this.route.nextIds()
  }
  getCanChooseNextChooseDatas(): RouteNodeRow[] {
    return this.route.nextNodes()
  }
  getBattleChooseLayerRandOffsetXs(layer: number): number[] | undefined {
    return this.route.offsetXs.get(layer)
  }
  setBattleChooseLayerRandOffsetXs(layer: number, offsets: number[]): void {
    // The array itself is handed on, so the caller should not reuse it for another layer.
    this.route.offsetXs.set(layer, offsets)
  }
  getBattleChooseLayerRandOffsetXsMap(): ReadonlyMap<number, number[]> {
    return this.route.offsetXs
  }

  // The map. Positions are world positions, clamped in place.
  getCurMapAssetId(): number {
    return this.map.assetId
  }
  getCurMapType(): MapType {
    return this.map.type
  }
  getMapWidth(): number {
    return this.map.room.width
  }
  getMapHeight(): number {
    return this.map.room.height
  }
  resetPosByMapSize(position: Vec2): MapSide {
    // Besides moving the position, this tells the caller which side was concerned.
    // `resetCharaPosByMapSize` drops that answer.
    return this.map.clamp(position)
  }
  resetCharaPosByMapSize(position: Vec2): void {
    this.map.clamp(position)
  }
  resetCameraWorldPosByMapSize(position: Vec2): void {
    this.map.clampCamera(position)
  }
  isOutMap(position: XY): boolean {
    return this.map.isOutside(position)
  }
  resetMapMaxMinXY(): void {
    this.map.resetEdges()
  }
}
