/*
 * Carries one rebinding from `begin` to `end`: the target is set and the focus locked, offered
 * keys and controls are tested, and `take` stores the first that fits. A refused offer changes
 * nothing, so the wait goes on.
 */
import { EventKey, FuncButtonType, GamepadKeyCode } from '@/data/vocab'
import { KeyCode } from '@/engine'
import { EventManager } from '@/managers'
import { isStick } from './bindings'
import type { InputController } from './input-controller'
import { isDirection } from './ui-directions'

const FIXED_KEYS = [KeyCode.ESCAPE, KeyCode.TAB, KeyCode.ENTER, KeyCode.NUM_ENTER]
const FIXED_CONTROLS = [GamepadKeyCode.Option, GamepadKeyCode.Share, GamepadKeyCode.DIRECTION_BTN]

/** Waits for the next key or pad control, whoever presses it, and binds it to one function of one player. */
export class Rebinding {
  private target: { player: number; func: FuncButtonType } | null = null

  constructor(private readonly input: InputController) {}

  get isWaiting(): boolean {
    return this.target !== null
  }

  begin(player: number, func: FuncButtonType): void {
    // A second `begin` during the wait only changes the target, as the lock is already held.
    if (!this.target) this.input.focus.setLockingSelectable(true)
    this.target = { player, func }
  }

  end(): void {
    // Without a wait there is no lock of ours to release.
    if (!this.target) return
    this.target = null
    this.input.directions.releaseAll()
    this.input.focus.setLockingSelectable(false, true)
  }

  offerKey(key: KeyCode): void {
    if (this.target && !FIXED_KEYS.includes(key)) this.take(this.target.player, this.target.func, false, key)
  }

  /** On a pad all four directions are one stick; the other functions take buttons only. */
  offerControl(control: GamepadKeyCode): void {
    if (!this.target || FIXED_CONTROLS.includes(control)) return
    const { player, func } = this.target
    const moves = func === FuncButtonType.MOVE || isDirection(func)
    // Both must agree: a button for `LEFT` is refused, and so is a stick for `SPRINT`.
    if (moves === isStick(control)) this.take(player, moves ? FuncButtonType.MOVE : func, true, control)
  }

  private take(player: number, func: FuncButtonType, isGamepad: boolean, code: number): void {
    this.input.bindings.rebind(player, func, isGamepad, code)
    // Ends the wait before the event, so listeners find `isWaiting` false and the new binding
    // stored.
    this.end()
    EventManager.Instance.emit(EventKey.FUNC_BUTTON_BIND_CHANGE)
  }
}
