import { ownPlayer } from '@/app/focus/press-button'
import { EventKey, FuncButtonType } from '@/data/vocab'
import { Component, KeyCode } from '@/engine'
import { DataManager, EventManager, GameManager, NetworkManager } from '@/managers'
import { setKeyCapName } from './key-cap-name'

/** Sent to the node with whether there is anything to see. */
export const HINT_SHOWN = 'hint-shown'

/** Shows a button's key or, while the player who acted last holds a pad, its gamepad button. It is gone on phones. */
export class OpTipNode extends Component {
  static override prefabFields = ['key']

  key = KeyCode.NONE
  private player = 0
  private isLocked = false
  /** The key is the player's own choice, and not one that the menus have fixed. */
  private isBound = false

  override onEnable(): void {
    EventManager.Instance.on(EventKey.IS_USING_GAMEPAD_CHANGE, this.follow, this)
    EventManager.Instance.on(EventKey.LAST_CONTROL_CHARA_INDEX_CHANGE, this.follow, this)
    EventManager.Instance.on(EventKey.FUNC_BUTTON_BIND_CHANGE, this.refresh, this)
    EventManager.Instance.on(EventKey.FUNC_BUTTON_RESTORED, this.refresh, this)
    this.follow(GameManager.Instance.getLastControlCharaIndex())
  }

  override onDisable(): void {
    EventManager.Instance.offOwner(this)
  }

  /** Ties the hint to one player for good. Online it then shows only on that player's machine. */
  lockCharaIndex(player: number): void {
    this.player = player
    this.isLocked = true
    this.follow(player)
  }

  /** Outside the fight, each player confirms with their sprint key. */
  showConfirmKeyOf(player: number): void {
    this.key = DataManager.Instance.getFuncButtonBindValue(player, FuncButtonType.SPRINT, false)
    this.isBound = true
    this.lockCharaIndex(player)
  }

  private refresh(): void {
    this.follow(this.player)
  }

  private follow(player: number): void {
    if (!this.isLocked) this.player = player
    const tiedOnline = this.isLocked && NetworkManager.Instance.isOnline()
    const shown = !GameManager.Instance.isMobie() && (!tiedOnline || this.player === ownPlayer())
    const key = this.workingKey(tiedOnline)
    const usesGamepad = GameManager.Instance.isUsingGamepad(this.player)
    const onPad = shown && usesGamepad
    const onKeyboard = shown && !usesGamepad && key !== KeyCode.NONE
    this.node.at('Gamepad').active = onPad
    this.node.at('Keyboard').active = onKeyboard
    this.node.emit(HINT_SHOWN, onPad || onKeyboard)
    setKeyCapName(this.node.at('Keyboard'), GameManager.Instance.getKeyCodeStr(key))
  }

  /** None where a player steps or presses with the fixed key. Enter can never be bound. */
  private workingKey(tiedOnline: boolean): KeyCode {
    // Online each player has a whole keyboard, and so the first player's key.
    const key = tiedOnline && this.key === KeyCode.KEY_P ? KeyCode.KEY_R : this.key
    if (this.isBound || GameManager.Instance.input?.bindings.keepsFixedWork(key) !== false) return key
    return key === KeyCode.SPACE ? KeyCode.ENTER : KeyCode.NONE
  }
}
