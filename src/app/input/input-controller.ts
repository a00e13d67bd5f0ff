import { KelInstantiate } from '@/app/assets/instantiate'
import { FocusNavigator } from '@/app/focus/focus-navigator'
import { MouseAimController } from '@/app/focus/mouse-aim-controller'
import { ownPlayer } from '@/app/focus/press-button'
import { EventKey, FuncButtonType } from '@/data/vocab'
import { Camera, Component, engine, PointerEvent } from '@/engine'
import { DescriptionManager, EventManager, FrameManager, GameManager, ResourceManager, SDKManager } from '@/managers'
import { BattleInput } from './battle-input'
import { Bindings } from './bindings'
import { GamepadInput } from './gamepad-input'
import { KeyboardInput } from './keyboard-input'
import { PointerInput } from './pointer-input'
import { Rebinding } from './rebinding'
import { isLive, pauseUnlessOnline } from './ui-commands'
import { UIDirections } from './ui-directions'

/** By player. */
const CURSOR_PREFABS = ['common/prefab/MouseAim', 'common/prefab/MouseAim2']

/**
 * The one entry of keyboard, pointer and gamepads. It decides for whom a device acts and turns the event into a
 * battle input, a step of the focus or a UI event on the bus.
 */
export class InputController extends Component {
  /** By player. Input works without them, should their prefabs fail. */
  readonly cursors: (MouseAimController | undefined)[] = []
  readonly focus = new FocusNavigator()
  readonly directions = new UIDirections(this.focus)
  readonly bindings = new Bindings()
  readonly rebinding = new Rebinding(this)
  readonly battle = new BattleInput(this)
  readonly pointer = new PointerInput(this)
  battleCamera!: Camera
  uiCamera!: Camera
  /** The player whose device acted last. */
  lastPlayer = 0
  /** Read it by `playsByTouch`. */
  usesTouch = GameManager.Instance.isMobie()
  /** A finger on the emote button. */
  isEmoteTouched = false
  private readonly keyboard = new KeyboardInput(this)
  private readonly gamepads = new GamepadInput(this)
  /** Who sits at this machine. */
  private readonly isHere = [true, false]
  /** Undecided until the player's first input. */
  private readonly usesGamepad: (boolean | undefined)[] = []
  private wasLive = false

  override onLoad(): void {
    this.battleCamera = engine.scene.get(Camera, 'BattleCamera')
    this.uiCamera = engine.scene.get(Camera, 'UICamera')
  }

  override onEnable(): void {
    const { keyboard, gamepads } = this
    engine.input.on('key-down', keyboard.onKeyDown, keyboard)
    engine.input.on('key-held', keyboard.onKeyHeld, keyboard)
    engine.input.on('key-up', keyboard.onKeyUp, keyboard)
    engine.input.on('pad', gamepads.onReport, gamepads)
    engine.input.on('pad-disconnected', gamepads.unregisterGamepadId, gamepads)
    engine.input.on('focus-lost', pauseUnlessOnline, this)
    engine.input.on('any', this.onAnyInput, this)
    FrameManager.Instance.registerLogicUpdate(this.battle)
  }

  override onDisable(): void {
    for (const owner of [this, this.keyboard, this.gamepads]) engine.input.offOwner(owner)
    FrameManager.Instance.unregisterLogicUpdate(this.battle)
  }

  override start(): void {
    for (const [player, path] of CURSOR_PREFABS.entries()) this.addCursor(player, path)
  }

  override update(dt: number): void {
    this.pointer.update(dt)
    this.directions.update(dt)
    const live = isLive()
    if (live && !this.wasLive) this.takeOverHeld()
    this.wasLive = live
  }

  /** A key set or the mouse acts for its owner if that player sits at this machine, else for the one who does. */
  actingPlayer(owner: number): number {
    return this.isHere[owner] ? owner : 1 - owner
  }

  setMouseCanShow(player: number, canShow: boolean): void {
    this.isHere[player] = canShow
    this.cursors[player]?.setCanShow(canShow)
    DescriptionManager.Instance.hideAll()
  }

  setUsesTouch(usesTouch: boolean): void {
    if (usesTouch === this.usesTouch || GameManager.Instance.isMobie()) return
    this.usesTouch = usesTouch
    EventManager.Instance.emit(EventKey.IS_USING_TOUCH_CHANGE)
  }

  /** For a player who has taken a key or a pad. The partner's leave the finger at its controls. */
  putFingerAway(player: number): void {
    if (player === this.actingPlayer(0)) this.setUsesTouch(false)
  }

  /** Whether a player at this machine keeps the emote pressed. */
  holdsEmote(player: number): boolean {
    return (
      (this.isEmoteTouched && player === ownPlayer()) ||
      this.keyboard.holds(player, FuncButtonType.EMOJI) ||
      this.gamepads.holds(player, FuncButtonType.EMOJI)
    )
  }

  setIsUsingGamepad(player: number, usesGamepad: boolean): void {
    if (player !== this.lastPlayer) {
      this.lastPlayer = player
      EventManager.Instance.emit(EventKey.LAST_CONTROL_CHARA_INDEX_CHANGE, player)
    }
    if (usesGamepad === this.usesGamepad[player]) return
    this.usesGamepad[player] = usesGamepad
    EventManager.Instance.emit(EventKey.IS_USING_GAMEPAD_CHANGE, player)
    DescriptionManager.Instance.hide(player, null)
  }

  isUsingGamepad(player: number): boolean {
    return SDKManager.Instance.isDeckMode() || this.usesGamepad[player] === true
  }

  isUsingMouse(player: number): boolean {
    return !this.isUsingGamepad(player) && (this.cursors[player]?.isUsingMouse() ?? false)
  }

  /** Who already holds a direction when the fight begins walks at once. Pads report every frame by themselves. */
  private takeOverHeld(): void {
    this.keyboard.takeOverHeld()
    this.pointer.takeOverHeld()
  }

  private onAnyInput(_name: string, event: unknown): void {
    if (event instanceof PointerEvent) this.pointer.onEvent(event)
  }

  private addCursor(player: number, path: string): void {
    ResourceManager.Instance.loadPrefabAssetAsync(path, (_ok, prefab) => {
      if (!prefab) return
      const node = engine.scene.at('MouseCanvas').addChild(KelInstantiate(prefab))
      node.box.priority = player === 0 ? 1 : 0
      const cursor = node.get(MouseAimController)
      this.cursors[player] = cursor
      cursor.initCharaIndex(player)
      cursor.setCanShow(this.isHere[player])
    })
  }
}
