import { ownPlayer } from '@/app/focus/press-button'
import { BattleInputType, Const, type Direction, EventKey, FuncButtonType, GameEnv } from '@/data/vocab'
import { engine, KeyCode } from '@/engine'
import {
  CharaDataManager,
  EventManager,
  GameManager,
  GameObjectPoolManager,
  NetworkManager,
  ResourceManager,
  SDKManager,
} from '@/managers'
import type { InputController } from './input-controller'
import { confirm, goBack, isLive, openStatus, togglePauseMenu } from './ui-commands'
import { isDirection } from './ui-directions'

const CONFIRM_KEYS = [KeyCode.SPACE, KeyCode.ENTER, KeyCode.NUM_ENTER]

/** Each with the player for whom it acts offline. */
const PAGE_KEYS: Partial<Record<KeyCode, [event: EventKey, player: number]>> = {
  [KeyCode.KEY_E]: [EventKey.UI_NEXT_PAGE_INPUT, 0],
  [KeyCode.KEY_Q]: [EventKey.UI_LAST_PAGE_INPUT, 0],
  [KeyCode.KEY_C]: [EventKey.UI_NEXT_PAGE_2_INPUT, 0],
  [KeyCode.KEY_Z]: [EventKey.UI_LAST_PAGE_2_INPUT, 0],
  [KeyCode.KEY_R]: [EventKey.UI_FUNC_INPUT, 0],
  [KeyCode.KEY_P]: [EventKey.UI_FUNC_INPUT, 1],
}

const DEVELOPER_KEYS: Partial<Record<KeyCode, () => void>> = {
  [KeyCode.KEY_B]: () => CharaDataManager.Instance.executeLevelUp(),
  [KeyCode.KEY_J]: () => GameObjectPoolManager.Instance.printAll(),
  [KeyCode.KEY_K]: () => ResourceManager.Instance.printAll(),
  [KeyCode.KEY_L]: () => ResourceManager.Instance.recordAll(),
}

function ownPlayerOr(offlinePlayer: number): number {
  return NetworkManager.Instance.isOnline() ? ownPlayer() : offlinePlayer
}

function pressDeveloperKey(key: KeyCode): void {
  if (key === KeyCode.BACK_QUOTE) GameManager.Instance.toggleDeveloperPanels()
  const command = DEVELOPER_KEYS[key]
  if (command) engine.platform.log('log', `点击${String.fromCharCode(key)}`)
  command?.()
}

/** A key does its bound functions first and its fixed work after them; one key may have both, such as an emote's. */
export class KeyboardInput {
  private isAltHeld = false

  constructor(private readonly input: InputController) {}

  /** The keyboard would repeat late, and only the key that was pressed last. */
  takeOverHeld(): void {
    for (const { code } of this.input.bindings.keys) if (engine.input.isKeyHeld(code)) this.onKeyHeld(code)
  }

  holds(player: number, func: FuncButtonType): boolean {
    const { bindings } = this.input
    return bindings.keys.some(
      (binding) =>
        binding.func === func &&
        engine.input.isKeyHeld(binding.code) &&
        this.input.actingPlayer(binding.player) === player,
    )
  }

  onKeyDown(key: KeyCode): void {
    const { input } = this
    input.putFingerAway(this.playerOf(key))
    const confirming = this.pressBound(key)
    this.pressSystemKey(key)
    if (input.rebinding.isWaiting) return input.rebinding.offerKey(key)
    if (input.bindings.keepsFixedWork(key)) {
      this.pressPageKey(key)
      // Space and Enter confirm for the first player, unless one is somebody's dash: then it has confirmed for that player.
      if (CONFIRM_KEYS.includes(key) && !isLive() && confirming.size === 0) confirming.add(input.actingPlayer(0))
    }
    for (let player = 0; player < Const.MAX_PLAYER; player++) {
      if (!confirming.has(player)) continue
      confirm(input, player)
      input.setIsUsingGamepad(player, false)
    }
    if (Const.GAME_ENV === GameEnv.TEST) pressDeveloperKey(key)
  }

  onKeyHeld(key: KeyCode): void {
    this.forDirectionsOf(key, (player, direction) => {
      if (isLive()) this.steer(player, direction, true)
      else this.input.directions.hold(player, direction)
    })
  }

  onKeyUp(key: KeyCode): void {
    if (key === KeyCode.ALT_LEFT) this.isAltHeld = false
    this.forDirectionsOf(key, (player, direction) => {
      // One player alone has two keys for each direction.
      if (!this.holds(player, direction)) this.steer(player, direction, false)
      this.input.directions.release(player, direction)
    })
  }

  /** What is nobody's in particular, such as Escape, counts as the first player's. */
  private playerOf(key: KeyCode): number {
    const binding = this.input.bindings.keys.find(({ code }) => code === key)
    return this.input.actingPlayer(binding?.player ?? PAGE_KEYS[key]?.[1] ?? 0)
  }

  /** Returns the players who ask for a confirm: outside the fight, that is what their sprint key does. */
  private pressBound(key: KeyCode): Set<number> {
    const { input } = this
    const confirming = new Set<number>()
    for (const { player: owner, func, code } of input.bindings.keys) {
      if (code !== key) continue
      const player = input.actingPlayer(owner)
      if (func === FuncButtonType.SPRINT && !isLive()) confirming.add(player)
      if (isDirection(func)) this.pressDirection(player, func)
      else input.battle.pressAction(player, func)
      input.setIsUsingGamepad(player, false)
    }
    return confirming
  }

  private pressDirection(player: number, direction: Direction): void {
    if (!isLive()) this.input.directions.press(player, direction)
    EventManager.Instance.emit(EventKey.BUTTON_DIRECTION_INPUT, player)
    // Asked again: the press that answers the tutorial's prompt ends its pause, and walks at once.
    if (isLive()) this.steer(player, direction, true)
  }

  private steer(player: number, direction: Direction, isPressed: boolean): void {
    this.input.battle.dispatch(player, BattleInputType.Direction, direction, isPressed ? 1 : 0)
  }

  /** Escape and Tab report player 0 in every mode. */
  private pressSystemKey(key: KeyCode): void {
    const { input } = this
    if (key === KeyCode.ESCAPE) {
      goBack(input, 0)
      if (!input.focus.isLockingSelectable()) togglePauseMenu()
      input.setIsUsingGamepad(0, false)
    } else if (key === KeyCode.TAB) {
      openStatus(input, ownPlayerOr(0))
      EventManager.Instance.emit(EventKey.UI_TAB_INPUT, 0)
      input.setIsUsingGamepad(0, false)
    } else if (key === KeyCode.ALT_LEFT) {
      this.isAltHeld = true
    } else if (key === KeyCode.F4 && this.isAltHeld) {
      SDKManager.Instance.exit()
    }
  }

  private pressPageKey(key: KeyCode): void {
    const row = PAGE_KEYS[key]
    if (!row) return
    const player = ownPlayerOr(row[1])
    EventManager.Instance.emit(row[0], player)
    this.input.setIsUsingGamepad(player, false)
  }

  private forDirectionsOf(key: KeyCode, act: (player: number, direction: Direction) => void): void {
    for (const { player, func, code } of this.input.bindings.keys) {
      if (code === key && isDirection(func)) act(this.input.actingPlayer(player), func)
    }
  }
}
