import { ownPlayer } from '@/app/focus/press-button'
import { EventKey, FuncButtonType } from '@/data/vocab'
import { Component, KeyCode } from '@/engine'
import { DataManager, EventManager, GameManager, NetworkManager } from '@/managers'
import { setKeyCapName } from './key-cap-name'

/** Shows a button's key or gamepad button, by the device of the player who acted last; nothing on phones. */
export class OpTipNode extends Component {
  static override prefabFields = ['key']

  key = KeyCode.NONE
  private player = 0
  private isLocked = false

  override onEnable(): void {
    EventManager.Instance.on(EventKey.IS_USING_GAMEPAD_CHANGE, this.follow, this)
    EventManager.Instance.on(EventKey.LAST_CONTROL_CHARA_INDEX_CHANGE, this.follow, this)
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
    this.lockCharaIndex(player)
  }

  private follow(player: number): void {
    if (!this.isLocked) this.player = player
    const tiedOnline = this.isLocked && NetworkManager.Instance.isOnline()
    const shown = !GameManager.Instance.isMobie() && (!tiedOnline || this.player === ownPlayer())
    const onPad = GameManager.Instance.isUsingGamepad(this.player)
    this.node.at('Gamepad').active = shown && onPad
    this.node.at('Keyboard').active = shown && !onPad
    // Online each player has a whole keyboard, and so the first player's key.
    const key = tiedOnline && this.key === KeyCode.KEY_P ? KeyCode.KEY_R : this.key
    setKeyCapName(this.node.at('Keyboard'), GameManager.Instance.getKeyCodeStr(key))
  }
}
