import { InputController } from '@/app/input/input-controller'
import { pauseUnlessOnline } from '@/app/input/ui-commands'
import { TimeController } from '@/app/time/time-controller'
import { Logger } from '@/core/logger'
import { EventKey, PopupPriority } from '@/data/vocab'
import { Camera, Component, engine } from '@/engine'
import {
  BattleAnalysisManager,
  BattleObjectManager,
  BattleProcessManager,
  BattleUIManager,
  DataManager,
  DescriptionManager,
  EventManager,
  FrameManager,
  GameManager,
  NetworkManager,
  PopupManager,
  SDKManager,
  UIManager,
} from '@/managers'
import { CameraRig } from './camera-rig'
import { showLastingNotices, showNotice } from './trouble'

const ENEMY_SCAN_PERIOD = 0.0333
const DRAW_ORDER_PERIOD = 0.5
const START_UP_FAILED = 'The game could not start. Please reload it.'

/** The scene root: it starts the program and drives every frame. Others reach it only through `GameManager`. */
export class GameController extends Component {
  cameras!: CameraRig
  /** Where a store demands it, the launch scene holds the start-up back until the player has agreed. */
  askConsent = (onAgreed: () => void): void => onAgreed()
  pingIndicator: { setShow(show: boolean): void } | null = null
  /** Set when a battle has loaded, cleared by a change to a menu. A retry keeps it set through its reload. */
  inBattle = false
  hasShownTitle = false
  /** Rises whenever a battle's loading begins or is overtaken. */
  loadingSerial = 0
  private wantsVibration = false
  private enemyScanIn = 0
  private drawOrderIn = 0

  override onLoad(): void {
    const { scene } = engine
    this.cameras = new CameraRig(scene.get(Camera, 'BattleCamera'), scene.get(Camera, 'UICamera'))
  }

  override onEnable(): void {
    EventManager.Instance.on(EventKey.ENTER_BACKGROUND, this.onEnterBackground, this)
    FrameManager.Instance.registerLogicUpdate(this)
  }

  override onDisable(): void {
    EventManager.Instance.off(EventKey.ENTER_BACKGROUND, this.onEnterBackground, this)
    FrameManager.Instance.unregisterLogicUpdate(this)
  }

  override start(): void {
    const { scene } = engine
    const game = GameManager.Instance
    game.initCtr(this, scene.get(TimeController, 'TimeController'), scene.get(InputController, 'InputCanvas'))
    this.askConsent(() => this.startUp())
  }

  override update(dt: number): void {
    FrameManager.Instance.update(dt)
    DataManager.Instance.update(dt)
    this.announceUnlocks()
    NetworkManager.Instance.update(dt)
    DescriptionManager.Instance.update(dt)
    if (this.inBattle) BattleProcessManager.Instance.addGameRealStartPlayTime(dt)
  }

  private announceUnlocks(): void {
    if (DataManager.Instance.getUnlockWaitingMap().size === 0 || UIManager.Instance.isUIOpened('UIUnlockController'))
      return
    PopupManager.Instance.addIntoPopupList('UIUnlockController', undefined, PopupPriority.NORMAL, undefined, true)
  }

  logicUpdate(dt: number): void {
    if (!this.inBattle || GameManager.Instance.isBattlePause()) return
    const world = BattleObjectManager.Instance
    this.cameras.stepShake()
    if (this.wantsVibration) SDKManager.Instance.vibrate()
    this.wantsVibration = false
    BattleProcessManager.Instance.updateGameProcess(dt)
    world.dealDelete()
    world.updateCollision()
    world.updateLootCheker(dt)
    this.scanEnemies(dt)
    this.sortDrawOrder(dt)
    BattleAnalysisManager.Instance.logicUpdate(dt)
    world.updateOthers(dt)
  }

  /** Several wishes within one frame give one vibration. */
  setNeedVibrate(): void {
    this.wantsVibration = true
  }

  /** Makes the enemy scan and the draw order run in the next logic frame. */
  resetCheckTimer(): void {
    this.enemyScanIn = 0
    this.drawOrderIn = 0
  }

  /** On phones the key visual stands behind the first screens until the first change of scene. */
  changeScene(change: (root: GameController) => void): void {
    change(this)
    dropKeyVisual()
  }

  leaveBattle(): void {
    this.inBattle = false
    this.loadingSerial++
  }

  onBattlePause(pause: boolean, keepJoystick: boolean): void {
    if (!keepJoystick) BattleUIManager.Instance.setJoyStickActive(!pause)
  }

  private startUp(): void {
    const game = GameManager.Instance
    const openSplash = () => UIManager.Instance.open('UISplashController', { onFailed: () => this.skipSplash() })
    game.initGameManager(openSplash).catch((error: unknown) => {
      Logger.caught(error)
      showNotice(START_UP_FAILED)
      showLastingNotices([START_UP_FAILED])
    })
    if (!game.isMobie()) dropKeyVisual()
  }

  private skipSplash(): void {
    if (this.loadingSerial === 0) GameManager.Instance.enterLogin()
  }

  /** The countdown keeps its debt, so the period holds on average. */
  private scanEnemies(dt: number): void {
    if (this.enemyScanIn <= 0) {
      BattleObjectManager.Instance.updateEnemys()
      this.enemyScanIn += ENEMY_SCAN_PERIOD
    }
    this.enemyScanIn -= dt
  }

  private sortDrawOrder(dt: number): void {
    if (this.drawOrderIn > 0) {
      this.drawOrderIn -= dt
      return
    }
    BattleObjectManager.Instance.checkObjLayers()
    this.drawOrderIn = DRAW_ORDER_PERIOD
  }

  private onEnterBackground(isBackground: boolean): void {
    Logger.warn('前后台切换, isBackground:', isBackground)
    if (isBackground) pauseUnlessOnline()
    else if (NetworkManager.Instance.isOnline() && this.inBattle) NetworkManager.Instance.sendBattleRequireProcessTime()
  }
}

function dropKeyVisual(): void {
  engine.scene.find('MainCanvas/NewKV')?.destroy()
}
