import { EventKey, PlayerLabelColor } from '@/data/vocab'
import { Component, engine, lerp, type Node, type PointerEvent, Sprite, tween, tweens, Vec2 } from '@/engine'
import { AudioManager, DescriptionManager, EventManager, GameManager, NetworkManager } from '@/managers'
import { ownPlayer, playsByTouch } from './press-button'
import type { UISelectable } from './ui-selectable'

/** The share of the way to its widget that the frame goes in each frame. */
const GLIDE = 0.2
const FRAME_MARGIN = 30
/** On the same widget the second player's frame goes around the first's, which would otherwise hide it. */
const OUTER_FRAME_MARGIN = 56
const SMALLEST_FRAME = 80
const CLICK_SECONDS = 0.1
const SOLO_PLATE = '#fffdf0'
/** Narrower frames wear smaller horns. */
const FULL_CREST_WIDTH = 320

const scratch = new Vec2()

/** Sent to the cursor's key hint, with the player whose key it is to show. */
export const SHOW_CONFIRM_KEY = 'show-confirm-key'

/** A player's cursor: a crosshair that follows the mouse or, with keys and pads, a frame around the focused widget. */
export class MouseAimController extends Component {
  private player = 0
  private allowed = false
  private usingMouse = false
  private followed: UISelectable | null = null
  private visible!: Node
  private crosshair!: Node
  private frame!: Node
  /** Tells each of two people at one machine what presses the widget. */
  private confirmTip!: Node

  /** The crosshair then marks where the player aims, so it shows with keys and pads too. */
  private get aimsByHand(): boolean {
    return GameManager.Instance.isBattleInputLive() && !GameManager.Instance.isAutoAim(this.player)
  }

  /** A finger hides what it points at, and needs no crosshair. */
  private get showsCrosshair(): boolean {
    return (this.usingMouse || this.aimsByHand) && !playsByTouch()
  }

  override onLoad(): void {
    this.visible = this.node.at('AllNode')
    this.crosshair = this.visible.at('MouseUpDown')
    this.frame = this.visible.at('MouseSelect')
    this.confirmTip = this.frame.at('OpTipNode')
    engine.platform.display.setPointer(GameManager.Instance.isMobie() ? 'auto' : 'none')
    this.release()
  }

  override onEnable(): void {
    const [down, move, up, other] = GameManager.Instance.isMobie()
      ? ['touch-start', 'touch-move', 'touch-end', 'touch-cancel']
      : ['mouse-down', 'mouse-move', 'mouse-up', 'mouse-wheel']
    for (const type of [down, move, up, other]) this.node.on(type, letThrough, this)
    this.node.on(down, this.onPointerDown, this)
    this.node.on(move, this.onPointerUse, this)
    this.node.on(up, this.release, this)

    const bus = EventManager.Instance
    bus.on(EventKey.GAME_PAUSE, this.onPause, this)
    bus.on(EventKey.GAME_RESUME, this.onResume, this)
    bus.on(EventKey.BATTLE_INPUT_PAUSE_CHANGE, this.onInputBlocked, this)
    bus.on(EventKey.BATTLE_ACTIVE_CHARA, this.showForBattle, this)
    bus.on(EventKey.BATTLE_EXIT, this.showForMenu, this)
    bus.on(EventKey.BUTTON_DIRECTION_INPUT, this.onSteer, this)
    bus.on(EventKey.LOADING_SHOWING, this.release, this)
  }

  override onDisable(): void {
    this.node.offOwner(this)
    EventManager.Instance.offOwner(this)
  }

  override update(): void {
    this.crosshair.active = this.showsCrosshair
    if (this.usingMouse) {
      this.node.worldPosition = GameManager.Instance.getMouseUIWorldPos()
      return
    }
    const focus = GameManager.Instance.getCurSelectable(this.player)
    // A frame that was out of sight appears in its place; it would otherwise fly in from an earlier screen.
    const share = this.followed ? GLIDE : 1
    if (focus !== this.followed) this.follow(focus)
    if (focus) this.glideTo(focus, share)
    this.confirmTip.active = GameManager.Instance.isMultiController()
  }

  initCharaIndex(player: number): void {
    this.player = player
    this.usingMouse = GameManager.Instance.isMobie()
    this.setCanShow(player === 0)
    this.crosshair.active = this.frame.active = false
  }

  setCanShow(allowed: boolean): void {
    this.allowed = allowed && !GameManager.Instance.isMobie()
    this.visible.active = this.allowed
  }

  canShow(): boolean {
    return this.allowed
  }

  setIsUsingMouse(usingMouse: boolean): void {
    if (usingMouse === this.usingMouse) return
    this.usingMouse = usingMouse
    this.follow(null)
    DescriptionManager.Instance.hide(this.player, null)
  }

  isUsingMouse(): boolean {
    return this.usingMouse
  }

  isShowing(): boolean {
    return this.crosshair.activeInHierarchy || this.frame.activeInHierarchy
  }

  playClickAnim(): void {
    this.press()
    GameManager.Instance.registerTimer(() => this.release(), CLICK_SECONDS)
  }

  private follow(focus: UISelectable | null): void {
    this.followed = focus
    this.show(this.visible.active)
    if (!focus) return
    const together = GameManager.Instance.isMultiController() || NetworkManager.Instance.isOnline()
    this.frame.get(Sprite, 'Plate').tint = together ? PlayerLabelColor[this.player] : SOLO_PLATE
    this.confirmTip.emit(SHOW_CONFIRM_KEY, this.player)
    const size = lerp(0.55, 1, Math.min(1, focus.getSelectableWidth() / FULL_CREST_WIDTH))
    for (const crest of [this.frame.at('CrestLeft'), this.frame.at('CrestRight')]) {
      tweens.stopAll(crest)
      tween(crest)
        .set({ scale: size / 2 })
        .to(0.2, { scale: size }, 'backOut')
        .start()
    }
  }

  private glideTo(focus: UISelectable, share: number): void {
    const { node } = this
    const { box } = this.frame
    const isOuter = this.player === 1 && GameManager.Instance.getCurSelectable(0) === focus
    const margin = isOuter ? OUTER_FRAME_MARGIN : FRAME_MARGIN
    const { x, y } = focus.node.getWorldPosition(scratch)
    node.setWorldPosition(
      lerp(node.worldX, x + focus.getSelectableAnchorXOffsetWorldPosX(), share),
      lerp(node.worldY, y + focus.getSelectableAnchorYOffsetWorldPosY(), share),
    )
    box.setSize(
      Math.max(SMALLEST_FRAME, lerp(box.width, focus.getSelectableWidth() + margin, share)),
      Math.max(SMALLEST_FRAME, lerp(box.height, focus.getSelectableHeight() + margin, share)),
    )
  }

  private show(shown: boolean): void {
    this.visible.active = shown && this.allowed
    this.crosshair.active = this.showsCrosshair
    this.frame.active = !this.usingMouse && this.followed !== null
  }

  private showForMenu(): void {
    this.show(true)
  }

  private showForBattle(): void {
    this.show(this.usingMouse || !GameManager.Instance.isAutoAim(this.player))
  }

  private onPause(): void {
    if (GameManager.Instance.isInBattle()) this.showForMenu()
  }

  private onResume(): void {
    if (GameManager.Instance.isInBattle()) this.showForBattle()
  }

  private onInputBlocked(blocked: boolean): void {
    if (GameManager.Instance.isBattlePause()) return
    if (blocked) this.onPause()
    else this.onResume()
  }

  /** While the game aims by itself, the cursor shows only as long as the mouse is in use. */
  private switchInBattle(usingMouse: boolean): void {
    const game = GameManager.Instance
    if (!game.isBattleInputLive() || !game.isAutoAim(this.player)) return
    this.setIsUsingMouse(usingMouse)
    this.show(usingMouse)
  }

  private onSteer(player: number): void {
    if (player === this.player) this.switchInBattle(false)
  }

  private onPointerUse(): void {
    if (this.player === ownPlayer()) this.switchInBattle(true)
  }

  private onPointerDown(): void {
    this.press()
    DescriptionManager.Instance.hide(this.player, null)
    this.onPointerUse()
  }

  private press(): void {
    this.setPressed(true)
    AudioManager.Instance.playSound('ui_mouse_click')
  }

  private release(): void {
    this.setPressed(false)
  }

  private setPressed(pressed: boolean): void {
    this.crosshair.at('MouseDown').active = pressed
    this.crosshair.at('MouseUp').active = !pressed
  }
}

function letThrough(event: PointerEvent): void {
  event.letThrough = true
}
