import { BattleInputType, Const, FuncButtonType } from '@/data/vocab'
import { engine, type Node, type PointerEvent, Vec2, type XY } from '@/engine'
import { DataManager, GameManager } from '@/managers'
import type { InputController } from './input-controller'
import { goBack, isLive } from './ui-commands'

/** The setting for how the mouse walks the character: while the button is held, or switched on and off by clicks. */
export const WALK_BY_TOGGLE = 1
const WALK_INPUT_PERIOD = 0.05
const WHEEL_COOLDOWN = 0.14

const walksByToggle = () => DataManager.Instance.getMouseTypeMode() === WALK_BY_TOGGLE

function holds(node: Node, scale: number, point: XY): boolean {
  return node.box.holds((point.x - node.worldX) / scale, (point.y - node.worldY) / scale)
}

/** Follows the mouse or the finger. It hears each event before any widget does and takes none away. */
export class PointerInput {
  readonly uiWorld = new Vec2()
  readonly uiLocal = new Vec2()
  private isWalkOn = false
  private readonly screen = new Vec2()
  private readonly inBattleWorld = new Vec2()
  private readonly lastTap = new Vec2()
  private isLeftHeld = false
  private hasJustTapped = false
  private doubleTapLeft = 0
  private walkInputIn = 0
  private wheelIn = 0

  constructor(private readonly input: InputController) {}

  /** For the walk that clicks switch on and off. */
  switchWalk(on: boolean): void {
    if (this.isWalkOn && !on) this.stop()
    this.isWalkOn = on
  }

  /** `recompute` allows for the camera having moved while the pointer rested. */
  battleWorld(recompute: boolean): Readonly<Vec2> {
    return recompute ? this.input.battleCamera.screenToWorld(this.screen, this.inBattleWorld) : this.inBattleWorld
  }

  isIn(node: Node, scale: number): boolean {
    return holds(node, scale, this.uiWorld)
  }

  /** Whether the tap before this one was a moment ago and on the same node. Fingers only. */
  isDoubleTap(node: Node, scale: number): boolean {
    return this.doubleTapLeft > 0 && holds(node, scale, this.lastTap)
  }

  update(dt: number): void {
    // Noted only now, so that a tap's own handlers still see the tap before it.
    if (this.hasJustTapped) {
      this.hasJustTapped = false
      this.doubleTapLeft = Const.DOUBLE_CLICK_TIME
      this.lastTap.copy(this.uiWorld)
    }
    this.doubleTapLeft = Math.max(0, this.doubleTapLeft - dt)
    this.walkInputIn = Math.max(0, this.walkInputIn - dt)
    this.wheelIn = Math.max(0, this.wheelIn - dt)
  }

  takeOverHeld(): void {
    this.battleWorld(true)
    if (this.isLeftHeld) this.walk(this.input.actingPlayer(0))
  }

  /** A desktop's left button also gives touch events, which are the widgets' alone. */
  onEvent(event: PointerEvent): void {
    const { input } = this
    const player = input.actingPlayer(0)
    if (event.type === 'mouse-wheel') return this.turnWheel(player)
    if (event.type.startsWith('touch-') && !GameManager.Instance.isMobie()) return
    input.setUsesTouch(engine.input.isFinger)
    if (input.usesTouch) this.switchWalk(false)
    this.follow(event)
    if (event.type === 'mouse-move') this.drag(player)
    else if (event.type === 'mouse-down') this.press(player, event)
    else if (event.type === 'mouse-up') this.release(event)
    else if (event.type === 'touch-end' || event.type === 'touch-cancel') this.hasJustTapped = true
    input.cursors[player]?.setIsUsingMouse(true)
    input.focus.clear(player)
    input.setIsUsingGamepad(player, false)
  }

  private follow(place: XY): void {
    this.screen.copy(place)
    this.battleWorld(true)
    this.input.uiCamera.screenToWorld(place, this.uiWorld)
    this.input.node.toLocal(this.uiWorld, this.uiLocal)
  }

  private press(player: number, { button }: PointerEvent): void {
    if (button === 'right') {
      if (isLive()) this.input.battle.pressAction(player, FuncButtonType.SPRINT)
      else goBack(this.input, player)
      return
    }
    this.isLeftHeld = true
    if (isLive() && walksByToggle() && !this.input.usesTouch) this.isWalkOn = !this.isWalkOn
    this.walk(player)
  }

  private release({ button }: PointerEvent): void {
    if (button !== 'left') return
    this.isLeftHeld = false
    this.hasJustTapped = this.input.usesTouch
    // A walk that a click has switched on goes on with the next move.
    this.stop()
  }

  private stop(): void {
    this.input.battle.dispatch(this.input.actingPlayer(0), BattleInputType.Mouse)
  }

  private drag(player: number): void {
    if (this.walkInputIn > 0) return
    this.walkInputIn = WALK_INPUT_PERIOD
    this.walk(player)
  }

  /** A finger has the joystick, and would otherwise walk the character to each button that it presses. */
  private walk(player: number): void {
    if (this.input.usesTouch) return
    const walks = walksByToggle() ? this.isWalkOn : this.isLeftHeld
    if (walks && isLive())
      this.input.battle.dispatch(player, BattleInputType.Mouse, this.inBattleWorld.x, this.inBattleWorld.y)
  }

  private turnWheel(player: number): void {
    if (this.wheelIn > 0) return
    this.wheelIn = WHEEL_COOLDOWN
    this.input.battle.pressAction(player, FuncButtonType.EMOJI)
  }
}
