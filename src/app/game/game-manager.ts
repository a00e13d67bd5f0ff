/*
 * Passes calls on to the scene root, the timer lists, the input controller and some helper
 * modules, and keeps little state of its own: the pause count, the input block, the hit stop timer
 * and the default names. Menus and new battles go through the root's changeScene, while leaving a
 * battle tears it down first and then comes back here for the next menu. Pausing and input
 * blocking are announced as events, and isBattleInputLive joins both with the battle flag.
 * GameController calls initCtr first and initGameManager only after consent.
 */
import type { MouseAimController } from '@/app/focus/mouse-aim-controller'
import type { UISelectable } from '@/app/focus/ui-selectable'
import type { InputController } from '@/app/input/input-controller'
import { attackButtonName, keyName, useButtonName } from '@/app/input/key-names'
import type { TimeController } from '@/app/time/time-controller'
import { TimeScaleUtils } from '@/app/time/time-scale'
import type { TimerCallback, TimerId } from '@/app/time/timer-list'
import { Utils } from '@/core/utils'
import { defaultEnemyNames, defaultMinionNames } from '@/data/records/default-names'
import { canUnlock, type UnlockKind, unlockProgress, unlockRequirement } from '@/data/records/unlock-conditions'
import {
  type AttackButtonType,
  type BattleInputType,
  Const,
  EventKey,
  type FuncButtonType,
  PHONE_PACKAGES,
  type UseButtonType,
} from '@/data/vocab'
import { CANVAS_HEIGHT, CANVAS_WIDTH, type Easing, engine, type Node, Vec2 } from '@/engine'
import { DataManager, DescriptionManager, EventManager } from '@/managers'
import { abandonBattle, exitBattle } from './battle-exit'
import type { GameController } from './game-controller'
import type { Callback } from './overlays'
import * as overlays from './overlays'
import { PlayerSwitches } from './player-switches'
import * as scenes from './scene-changes'
import { runStartUp } from './start-up'
import { Transition } from './transition'

const TRAINING_INSTANCE = 9999
/**
 * The speed of the game during a hit stop, a fifth of normal; setTimeStop also uses it to convert
 * the length of its timer.
 */
const HIT_STOP_SCALE = 0.2
/**
 * One shared vector for all position getters that have no input yet. It is read-only because a
 * write would shift the result for every caller.
 */
const NOWHERE: Readonly<Vec2> = new Vec2()

/**
 * The one way to the scene root, the timers and the input. Until the launch scene has handed those over, commands do
 * nothing and getters return the values of a game at rest.
 */
export class GameManager {
  root: GameController | null = null
  timers: TimeController | null = null
  input: InputController | null = null
  /** The start-up sequence has run to its end. */
  isInited = false
  private readonly switches = new PlayerSwitches()
  private readonly transition = new Transition()
  /**
   * The number of open pause requests, never below 0. The battle is paused while it is above 0.
   */
  private pauseCount = 0
  /**
   * A plain flag, unlike the pause count: one call with false lifts the block, however many calls
   * have set it.
   */
  private inputBlocked = false
  /**
   * The timer that ends the running hit stop, kept so that a new stop can cancel it.
   */
  private timeStopTimer: TimerId = null
  /**
   * Both lists are empty until resetDefaultNames has run.
   */
  private defaultMinionNames: string[] = []
  private defaultEnemyNames: string[] = []

  // Life cycle and scenes

  initCtr(root: GameController, timers: TimeController, input: InputController): void {
    this.root = root
    this.timers = timers
    this.input = input
  }
  initGameManager(onDone: () => void): Promise<void> {
    // The promise is handed back so that the caller can deal with a failed start-up;
    // GameController logs the error and shows a notice.
    return runStartUp(this, onDone)
  }
  enterLogin(): void {
    this.root?.changeScene(scenes.enterLogin)
  }
  enterOnline(): void {
    this.root?.changeScene(scenes.enterOnline)
  }
  enterMain(isOnline: boolean, isMulti: boolean, isCpu: boolean): void {
    this.root?.changeScene((root) => scenes.enterMain(root, { isOnline, isMulti, isCpu }))
  }
  enterBattle(instanceId: number, playerNum: number, isCpu: boolean, isOnline: boolean): void {
    // Every new battle starts with auto attack on for all players, whatever they had switched
    // before.
    this.switches.autoAttack.fill(true)
    this.root?.changeScene((root) => scenes.enterBattle(root, { instanceId, playerNum, isCpu, isOnline }))
  }
  /** Unlike `enterBattle`, it leaves the auto attack as the players had it. */
  enterTraingGame(playerNum: number, isCpu: boolean, isOnline: boolean): void {
    this.root?.changeScene((root) =>
      scenes.enterBattle(root, { instanceId: TRAINING_INSTANCE, playerNum, isCpu, isOnline }),
    )
  }
  continueBattle(): void {
    // Continues from the unfinished run's data, whereas a retry loads the backup snapshot.
    this.root?.changeScene((root) => scenes.resumeBattle(root, DataManager.Instance.getUnfinishedBattleData()))
  }
  exitBattle(retry = false, toOnline = false): void {
    // Does not go through changeScene itself. Without a retry, exitBattle calls enterOnline or
    // enterMain, and those do.
    if (this.root) exitBattle(this.root, retry, toOnline)
  }
  /** For a run that cannot go on because a screen has failed. What is stored of it stays, to be continued. */
  abandonBattle(): void {
    if (this.root) abandonBattle(this.root)
  }
  retryBattle(): void {
    // The online argument stays false, as exitBattle does not look at it on a retry.
    this.exitBattle(true)
  }
  isInBattle(): boolean {
    return this.root?.inBattle ?? false
  }
  isMobie(): boolean {
    // Decided by the package and not by the device in use, so it does not change when a player
    // picks up a mouse. The cursors choose between touch and mouse events by it.
    return PHONE_PACKAGES.includes(Const.PACKAGE_TYPE)
  }
  getTargetFrameRate(): number {
    return engine.targetFrameRate
  }
  getLowModeOn(): boolean {
    return false
  }
  switchEnv(environment: number): void {
    Utils.localStorageSetItemNoUid('environment', String(environment))
  }

  // Pause and input blocking

  /** Counts the requests: the battle runs again when all are taken back. A resume too many is announced again. */
  setBattlePause(pause: boolean, keepJoystick = false): void {
    const wasRunning = this.pauseCount === 0
    this.pauseCount = Math.max(0, this.pauseCount + (pause ? 1 : -1))
    // Only the first pause and the last resume get past this line. Two pauses take the count from
    // 0 to 1 and 2, and only the first acts; two resumes take it to 1 and 0, and only the second
    // acts.
    if (pause ? !wasRunning : this.pauseCount > 0) return
    // keepJoystick counts only in the call that really pauses or resumes; a nested request has
    // returned before this.
    this.root?.onBattlePause(pause, keepJoystick)
    engine.scheduler.timeScale = pause ? 0 : 1
    // Emitted last, so that listeners find the count, the joystick and the time scale already
    // changed.
    EventManager.Instance.emit(pause ? EventKey.GAME_PAUSE : EventKey.GAME_RESUME)
  }
  isBattlePause(): boolean {
    return this.pauseCount > 0
  }
  setBattleInputPause(blocked: boolean): void {
    this.inputBlocked = blocked
    // Sent even when the value stays the same, so listeners have to bear repeats.
    EventManager.Instance.emit(EventKey.BATTLE_INPUT_PAUSE_CHANGE, blocked)
  }
  isBattleInputPause(): boolean {
    // A pause blocks input too, but setBattlePause announces it with its own events and not with
    // BATTLE_INPUT_PAUSE_CHANGE. Whoever follows this value has to listen to both kinds.
    return this.pauseCount > 0 || this.inputBlocked
  }
  /** Whether keys and buttons act on the characters; otherwise they act on the screens. */
  isBattleInputLive(): boolean {
    return this.isInBattle() && !this.isBattleInputPause()
  }

  // Timers

  registerTimer(callback: TimerCallback | null, delay = 0): TimerId {
    // Each of the three register methods uses a list of its own, and an id has to go back to the
    // unregister method of the same kind. The result is null while there are no timers.
    return this.timers?.register('render', delay, callback) ?? null
  }
  registerLogicTimer(callback: TimerCallback | null, delay = 0): TimerId {
    return this.timers?.register('logic', delay, callback) ?? null
  }
  registerBattleTimer(callback: TimerCallback | null, delay = 0): TimerId {
    return this.timers?.register('battle', delay, callback) ?? null
  }
  unregisterTimer(id: TimerId | undefined): void {
    this.timers?.render.cancel(id)
  }
  unregisterLogicTimer(id: TimerId | undefined): void {
    this.timers?.logic.cancel(id)
  }
  unregisterBattleTimer(id: TimerId | undefined): void {
    this.timers?.battle.cancel(id)
  }
  /** Drops the battle timers too. */
  clearAllLogicTimer(): void {
    this.timers?.clearLogic()
  }
  clearAllBattleTimer(): void {
    this.timers?.clearBattle()
  }
  setTimeStamp(seconds: number): void {
    // Without timers the value is dropped, and getTimeStamp goes on reading the clock.
    if (this.timers) this.timers.timeStamp = seconds
  }
  getTimeStamp(): number {
    // The platform clock counts milliseconds and the stamp whole seconds: 12345 gives 12.
    return this.timers?.timeStamp ?? Math.floor(engine.platform.clock.now() / 1000)
  }
  /** Slows the whole game down for that many real seconds. */
  setTimeStop(seconds = 0.4): void {
    if (!DataManager.Instance.isTimePauseOn()) return
    // Without this the timer of an earlier stop would bring back full speed in the middle of the
    // new one.
    this.unregisterTimer(this.timeStopTimer)
    TimeScaleUtils.setTimeScale(HIT_STOP_SCALE)
    // The render timer runs on slowed time, so its delay shrinks with the speed: 0.4 real seconds
    // at a scale of 0.2 are 0.08 seconds of game time.
    this.timeStopTimer = this.registerTimer(() => TimeScaleUtils.setTimeScale(1), seconds * HIT_STOP_SCALE)
  }

  // The players' switches

  /** Without a value it is the player's own toggle, which works only in a battle and says so in a toast. */
  switchAutoAttack(player: number, value?: boolean | null): void {
    // The type check lets false through as a real value; only null and undefined mean a toggle.
    if (typeof value === 'boolean') this.switches.autoAttack[player] = value
    else this.switches.toggleAutoAttack(player)
  }
  isAutoAttack(player: number): boolean {
    return this.switches.autoAttack[player]
  }
  setAutoAim(player: number, on: boolean): void {
    this.switches.autoAim[player] = on
  }
  isAutoAim(player: number): boolean {
    // An index without an entry counts as aiming by hand.
    return this.switches.autoAim[player] ?? false
  }
  /** @public */
  setCameraShakeOn(on: boolean): void {
    DataManager.Instance.setCameraShake(on)
  }
  setCameraShake(player: number, vibrate = false): void {
    this.switches.shakeCamera(player, vibrate)
  }
  setMultiController(isMulti: boolean, isCpu: boolean, isOnline: boolean): void {
    this.switches.assignCursors(isMulti, isCpu, isOnline)
  }
  /** Whether two players share this machine's devices. */
  isMultiController(): boolean {
    // Online play is a separate question: the cursor's plate colour and the widgets' permissions
    // ask NetworkManager as well, since there each player has a machine.
    return this.switches.multiController
  }

  // Overlays

  readonly showTipLabel = overlays.showTipLabel
  /**
   * These fields hold the functions of the overlays module themselves, so parameters and defaults
   * are to be changed there.
   */
  readonly showCommonConfirm = overlays.showCommonConfirm
  readonly showLossConfirm = overlays.showLossConfirm
  readonly showCommonConfirmBig = overlays.showCommonConfirmBig
  readonly setBattlePauseUIShow = overlays.setBattlePauseUIShow
  readonly showBattleStatusUI = overlays.showBattleStatusUI
  readonly toggleDeveloperPanels = overlays.toggleDeveloperPanels
  showCommonTips(anchor: Node, parent: Node | null, title: string, contents: string[], extra?: unknown): void {
    DescriptionManager.Instance.showCommonTips(anchor, parent, title, contents, extra)
  }
  setTipLoading(show: boolean): void {
    // Until the start-up is complete, requests to show and to hide are both ignored.
    if (this.isInited) overlays.setTipLoading(show)
  }
  showBlackAnim(onCovered: Callback = null): void {
    this.transition.cover(onCovered)
  }
  hideBlackAnim(onUncovered: Callback = null): void {
    this.transition.uncover(onUncovered)
  }
  setPingShow(show: boolean): void {
    this.root?.pingIndicator?.setShow(show)
  }

  // Cameras and canvas

  setCameraHeightValue(factor?: number | null, seconds = 2, easing: Easing = 'linear'): void {
    // Zero, null and undefined all mean the normal zoom, so the camera never gets a height of 0.
    // With a base height of 400, a factor of 1.5 leads to 600, and a call without arguments glides
    // back to 400 in 2 seconds.
    this.root?.cameras.zoom(factor || 1, seconds, easing)
  }
  getCameraHeightValue(): number {
    // The factor that the last zoom aims for; the camera may still be on its way there.
    return this.root?.cameras.zoomFactor ?? 1
  }
  /** @public */
  getOriginBattleCameraOrthoHeight(): number {
    return this.root?.cameras.baseHeight ?? CANVAS_HEIGHT / 2
  }
  getCameraShakingRandX(): number {
    // Reads the stored offset and rolls nothing, so x and y belong to the same shake step however
    // often they are asked for. It is 0 once shaking is switched off.
    return this.root?.cameras.shakeOffset.x ?? 0
  }
  getCameraShakingRandY(): number {
    return this.root?.cameras.shakeOffset.y ?? 0
  }
  getCanvasWidth(): number {
    return CANVAS_WIDTH
  }
  getCanvasWidthHalf(): number {
    return CANVAS_WIDTH / 2
  }
  getCanvasHeight(): number {
    return CANVAS_HEIGHT
  }
  getCanvasHeightHalf(): number {
    return CANVAS_HEIGHT / 2
  }
  resetCheckTimer(): void {
    this.root?.resetCheckTimer()
  }

  // Pointer and devices; the positions are live vectors, to be copied by whoever keeps them

  getMouseUIWorldPos(): Readonly<Vec2> {
    return this.input?.pointer.uiWorld ?? NOWHERE
  }
  getMouseUILocalPos(): Readonly<Vec2> {
    return this.input?.pointer.uiLocal ?? NOWHERE
  }
  getMouseBattleWorldPos(recompute = false): Readonly<Vec2> {
    return this.input?.pointer.battleWorld(recompute) ?? NOWHERE
  }
  getMouseAimController(player: number): MouseAimController | null {
    // Null both before the input is handed over and for a player who has no cursor.
    return this.input?.cursors[player] ?? null
  }
  getMouseAimLocalPos(player: number): Readonly<Vec2> {
    return this.getMouseAimController(player)?.node.position ?? NOWHERE
  }
  isMouseAimCtrShowing(player: number): boolean {
    // Tells whether the crosshair or the frame is really visible now; the cursor's canShow tells
    // only whether it is allowed to be.
    return this.getMouseAimController(player)?.isShowing() ?? false
  }
  isMouseIn(node: Node, scale = 1): boolean {
    return this.input?.pointer.isIn(node, scale) ?? false
  }
  isDoubleClick(node: Node, scale = 1): boolean {
    return this.input?.pointer.isDoubleTap(node, scale) ?? false
  }
  isUsingGamepad(player: number): boolean {
    return this.input?.isUsingGamepad(player) ?? false
  }
  isUsingMouse(player: number): boolean {
    return this.input?.isUsingMouse(player) ?? false
  }
  isUsingKeyboard(player: number): boolean {
    // Found by exclusion, so it is also true before the input exists.
    return !this.isUsingGamepad(player) && !this.isUsingMouse(player)
  }
  getLastControlCharaIndex(): number {
    return this.input?.lastPlayer ?? 0
  }
  /** @public */
  setMouseMoveType(type: number): void {
    DataManager.Instance.setMouseTypeMode(type)
  }
  setMouseMoveDoing(on: boolean): void {
    this.input?.pointer.switchWalk(on)
  }

  // Battle input and bindings

  /** Applies an input, from either machine. */
  dealInputLogic(player: number, type: BattleInputType, value1?: number | null, value2?: number | null): void {
    // Missing values become 0. An input received from the other machine belongs here, as
    // dispatchBattleInput would send it back.
    this.input?.battle.apply(player, type, value1 ?? 0, value2 ?? 0)
  }
  /** Applies an input made on this machine and, online, sends it to the other. */
  dispatchBattleInput(player: number, type: BattleInputType, value1 = 0, value2 = 0): void {
    this.input?.battle.dispatch(player, type, value1, value2)
  }
  initInputMap(): void {
    this.input?.bindings.initMaps()
  }
  bindFuncButton(player: number, func: FuncButtonType): void {
    this.input?.rebinding.begin(player, func)
  }
  cancelBinding(): void {
    this.input?.rebinding.end()
  }

  // Focus

  registerSelectable(group: string, selectable: UISelectable): void {
    this.input?.focus.registerSelectable(group, selectable)
  }
  unregisterSelectable(group: string, selectable: UISelectable): void {
    // The group must be the one used to register. UISelectable remembers that name, because its
    // uiName may have changed since.
    this.input?.focus.unregisterSelectable(group, selectable)
  }
  setLockingSelectable(lock: boolean, fromCursor = false): void {
    this.input?.focus.setLockingSelectable(lock, fromCursor)
  }
  resetLockingSelectableCount(): void {
    this.input?.focus.resetLockingSelectableCount()
  }
  isLockingSelectable(): boolean {
    return this.input?.focus.isLockingSelectable() ?? false
  }
  checkEmptyAndFindNearestSelectableComponent(player: number, fromCursor = false): void {
    this.input?.focus.checkEmptyAndFindNearestSelectableComponent(player, fromCursor)
  }
  preferFocus(player: number, selectable: UISelectable | null): void {
    this.input?.focus.preferFocus(player, selectable)
  }
  getCurSelectable(player: number): UISelectable | null {
    // The cursor asks for this in every frame that it does not follow the mouse, and takes null as
    // having nothing to frame.
    return this.input?.focus.getCurSelectable(player) ?? null
  }

  // Names and texts

  resetDefaultNames(): void {
    // The names are built at this call and then kept, so a change in their source shows only after
    // another call.
    this.defaultMinionNames = defaultMinionNames()
    this.defaultEnemyNames = defaultEnemyNames()
  }
  getDefaultMinionNames(): string[] {
    // Hands out the stored array itself and no copy; a caller that wants to change it should copy
    // it first.
    return this.defaultMinionNames
  }
  getDefaultEnemyNames(): string[] {
    return this.defaultEnemyNames
  }
  canUnlockWithConditionAndValue(kind: UnlockKind, value: number): boolean {
    return canUnlock(kind, value)
  }
  getUnlockConditionCurValue(kind: UnlockKind, value: number): number {
    return unlockProgress(kind, value)
  }
  getUnlockConditionInfo(kind: UnlockKind, value: number): string {
    return unlockRequirement(kind, value)
  }
  getKeyCodeStr(keyCode: number): string {
    return keyName(keyCode)
  }
  getAttackButtonTypeStr(type: AttackButtonType): string {
    return attackButtonName(type)
  }
  getUseButtonTypeStr(type: UseButtonType): string {
    return useButtonName(type)
  }
}
