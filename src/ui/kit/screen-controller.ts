import { actingPlayer, pressButton } from '@/app/focus/press-button'
import { BaseComponent } from '@/app/screens/base-component'
import { CanvasLayerEnum, EventKey } from '@/data/vocab'
import { Component, engine, type Node } from '@/engine'
import type { Listener } from '@/events'
import { EventManager, GameManager, UIManager } from '@/managers'
import { MENU_KEYS, type MenuKey } from './hints'
import { blocker } from './screen'

/** A press so soon after another was still meant for what was there before. */
const SERIES_SECONDS = 0.5
/** After that the screen answers also somebody who never stops pressing. */
const LONGEST_REST_SECONDS = 2

/** What a screen has to give back. A component of its own, so that no controller can forget it in its hooks. */
class Ties extends Component {
  owner: unknown = null
  locks = 0

  override onDestroy(): void {
    EventManager.Instance.offOwner(this.owner)
    for (; this.locks > 0; this.locks--) GameManager.Instance.setLockingSelectable(false, true)
  }
}

function openScreens(): ScreenController[] {
  const screens = UIManager.Instance
  const controllers = screens.getOpenedNames().map((name) => screens.getUIBaseData(name)?.controller)
  return controllers.filter((controller) => controller instanceof ScreenController)
}

function liesAbove(a: ScreenController, b: ScreenController): boolean {
  return a.layer === b.layer ? a.node.siblingIndex > b.node.siblingIndex : a.layer > b.layer
}

/** A menu screen on the popup layer. Its subscriptions, timers and locks end with it, however it is closed. */
export class ScreenController extends BaseComponent {
  override layer: CanvasLayerEnum = CanvasLayerEnum.POPUP
  private ties!: Ties
  private inputCover: Node | null = null
  /** The latest key press that another screen has taken. */
  private spentKey = ''

  override onAttach(): void {
    this.ties = this.node.addComponent(Ties, { owner: this })
  }

  /** Hears an event of the bus until the screen closes. */
  listen<Event extends EventKey>(key: Event, handler: Listener<Event>): void {
    if (this.valid) EventManager.Instance.on(key, handler, this)
  }

  /** By mouse, finger, focus or hotkey; the handler is told who pressed. */
  onClick(button: Node, handler: (player: number) => void): void {
    button.on('click', () => handler(actingPlayer(button)))
  }

  /** Lets a menu key and its gamepad button press a button that shows; a function picks it by the player. */
  hotkey(key: MenuKey, button: Node | ((player: number) => Node | null)): void {
    this.listen(MENU_KEYS[key].event, (player: number) => {
      const target = typeof button === 'function' ? button(player) : button
      const press = `${engine.frame} ${key} ${player}`
      if (!target?.activeInHierarchy || !this.acceptsKeys() || press === this.spentKey) return
      // The press may close this screen before the others have heard of the key.
      for (const other of openScreens()) if (other !== this) other.spentKey = press
      pressButton(target, player)
    })
  }

  /** Not while anything animates under a lock, and not under another screen. */
  acceptsKeys(): boolean {
    if (GameManager.Instance.isLockingSelectable() || UIManager.Instance.isUIOpened('UILoadingController')) return false
    return this.isOnTop
  }

  get isOnTop(): boolean {
    return !openScreens().some((other) => other.isModal && liesAbove(other, this))
  }

  /** Whether the screens below stop hearing their hotkeys. A banner says no. */
  get isModal(): boolean {
    return true
  }

  /** Runs in a paused battle too, and never once the screen has closed. */
  after(seconds: number, callback: () => void): void {
    GameManager.Instance.registerTimer(() => this.valid && callback(), seconds)
  }

  /** Shuts out pointer, focus and hotkeys until as many `unlockInput` have followed. */
  lockInput(): void {
    if (!this.valid) return
    this.ties.locks++
    this.inputCover ??= this.node.addChild(blocker({ priority: 1 }))
    this.inputCover.active = true
    GameManager.Instance.setLockingSelectable(true)
    EventManager.Instance.emit(EventKey.ALL_BUTTON_TRANSITION_RECOVER)
  }

  /** The focus comes back on the widget of the highest priority, or on the one nearest to where it was. */
  unlockInput(fromCursor = false): void {
    if (this.ties.locks === 0) return
    this.ties.locks--
    if (this.inputCover) this.inputCover.active = this.ties.locks > 0
    GameManager.Instance.setLockingSelectable(false, fromCursor)
  }

  lockInputFor(seconds: number, fromCursor = false): void {
    this.lockInput()
    this.after(seconds, () => this.unlockInput(fromCursor))
  }

  /** Locks for so long, and on while a player who has pressed their way here goes on pressing. */
  restFor(seconds: number): void {
    let locks = 0
    let canGrow = true
    const lock = (time: number) => {
      locks++
      this.lockInput()
      this.after(time, () => {
        locks--
        this.unlockInput()
      })
    }
    const onPress = () => {
      if (locks > 0 && canGrow && this.isOnTop) lock(SERIES_SECONDS)
    }
    lock(seconds)
    this.after(LONGEST_REST_SECONDS - SERIES_SECONDS, () => (canGrow = false))
    this.inputCover?.on('touch-start', onPress)
    for (const { event } of Object.values(MENU_KEYS)) this.listen(event, onPress)
  }
}
