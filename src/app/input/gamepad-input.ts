/*
 * Turns the reports of connected pads into battle inputs, steps of the menu focus and UI events.
 * For each report the pad is found or registered, its player is worked out anew, and then the
 * sticks and buttons are compared with what the pad held before. That `held` set tells a new press
 * from a continued one, so most effects come once per press, while a tilted stick is passed on
 * with every report. Whether the fight is live decides if a stick drives the character or the
 * menus.
 */
import { ownPlayer } from '@/app/focus/press-button'
import { Logger } from '@/core/logger'
import { BattleInputType, GamepadKeyCode as Control, EventKey, FuncButtonType } from '@/data/vocab'
import { type PadButton, type PadReport, remove, type XY } from '@/engine'
import { EventManager, GameManager, LanguageManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { isStick } from './bindings'
import type { InputController } from './input-controller'
import { confirm, goBack, isLive, openStatus, pauseFight, togglePauseMenu } from './ui-commands'
import { dominantDirection } from './ui-directions'

/**
 * Measured on the length of the tilt, not on each axis: 0.4 and 0.4 give 0.32, which is above 0.25
 * and counts as held, while 0.3 and 0.3 give 0.18 and count as rest.
 */
const STICK_DEAD_ZONE = 0.5
/** A worn trigger never comes back to 0. */
const BUTTON_DEAD_ZONE = 0.15

const AXES = [
  { control: Control.LEFT_STICK, field: 'leftStick' },
  { control: Control.RIGHT_STICK, field: 'rightStick' },
  { control: Control.DIRECTION_BTN, field: 'dpad' },
] as const

/**
 * An `event` goes out on the bus when the button is pressed and no rebinding is waiting. Those
 * without one do their fixed work in `pressButton`, or only what the player has bound to them.
 */
const BUTTONS: readonly { control: Control; field: PadButton; event?: EventKey }[] = [
  { control: Control.A, field: 'a' },
  { control: Control.Y, field: 'y', event: EventKey.UI_FUNC_INPUT },
  { control: Control.X, field: 'x' },
  { control: Control.B, field: 'b' },
  { control: Control.L1, field: 'l1', event: EventKey.UI_LAST_PAGE_INPUT },
  { control: Control.L2, field: 'l2', event: EventKey.UI_LAST_PAGE_2_INPUT },
  { control: Control.R1, field: 'r1', event: EventKey.UI_NEXT_PAGE_INPUT },
  { control: Control.R2, field: 'r2', event: EventKey.UI_NEXT_PAGE_2_INPUT },
  { control: Control.Option, field: 'start' },
  { control: Control.Share, field: 'select' },
]

interface Pad {
  id: number
  /**
   * The player it acted for at its last report, kept so that a change can be noticed.
   */
  player: number
  /**
   * Sticks, direction pad and buttons that were past their dead zone at the last report.
   */
  held: Set<Control>
}

/** A pad may report before the texts have arrived. */
function announce(textKey: TextKey): void {
  const text = LanguageManager.Instance.getText(textKey)
  if (text) GameManager.Instance.showTipLabel(text)
}

/** Turns each frame's report of a pad into presses, holds and releases. */
export class GamepadInput {
  /** The ids of the pads. One that drops out keeps its place, and so its player, unless a new pad replaces it. */
  private readonly places: number[] = []
  /** The connected ones, in the order of their places. */
  private readonly pads: Pad[] = []

  constructor(private readonly input: InputController) {}

  /**
   * One pad of the player is enough. A function without a binding has no code and is never held.
   */
  holds(player: number, func: FuncButtonType): boolean {
    const { code } = this.input.bindings.pads[player].find((binding) => binding.func === func) ?? {}
    return this.pads.some((pad) => pad.player === player && code !== undefined && pad.held.has(code))
  }

  onReport(report: PadReport): void {
    const pad = this.find(report.id) ?? this.registerGamepadId(report.id)
    const player = this.playerOf(pad)
    // Must come before the sticks are read. It takes them out of `held`, so a stick still tilted
    // counts as a new press for the new player. Buttons stay in `held` and are not pressed a
    // second time.
    if (player !== pad.player) this.handOver(pad, player)
    for (const { control, field } of AXES) this.readAxis(pad, player, control, report[field])
    for (const { control, field, event } of BUTTONS) {
      if (report.buttons[field] <= BUTTON_DEAD_ZONE) {
        pad.held.delete(control)
      } else if (!pad.held.has(control)) {
        pad.held.add(control)
        this.pressButton(player, control, event)
      }
    }
  }

  unregisterGamepadId({ id }: PadReport): void {
    const pad = this.find(id)
    if (!pad) return
    // Only the connection goes; the id stays in `places`, so the same pad gets its old position
    // back.
    remove(this.pads, pad)
    announce('game_gamepad_out')
    pauseFight()
    Logger.warn('手柄已断开', id)
  }

  private find(id: number): Pad | null {
    for (const pad of this.pads) if (pad.id === id) return pad
    return null
  }

  /**
   * The first place whose pad is not connected, or else a new one at the end. With places 4 and 7
   * and pad 4 gone, a new pad 9 takes the first place; should 4 come back while 9 and 7 are
   * connected, it goes third.
   */
  private freePlace(): number {
    const place = this.places.findIndex((id) => !this.find(id))
    return place < 0 ? this.places.length : place
  }

  private registerGamepadId(id: number): Pad {
    const pad = { id, player: 0, held: new Set<Control>() }
    // The id needs its place before the sort below, which orders the pads by it.
    if (!this.places.includes(id)) this.places[this.freePlace()] = id
    this.pads.push(pad)
    this.pads.sort((a, b) => this.places.indexOf(a.id) - this.places.indexOf(b.id))
    announce('game_gamepad_in')
    Logger.warn('手柄已连接', id)
    return pad
  }

  /** Of two people at one machine, player 0 has the keyboard until there is a pad for each. */
  private playerOf(pad: Pad): number {
    // A lone pad plays for player 1. When a second joins, the pad in the later place gets player 1
    // and the other moves to player 0 at its next report.
    if (GameManager.Instance.isMultiController()) return this.pads.length < 2 || this.pads[1] === pad ? 1 : 0
    return ownPlayer()
  }

  /** What the pad holds is let go for its former player, who would otherwise walk on for ever. */
  private handOver(pad: Pad, player: number): void {
    // Released under the former player, hence before `pad.player` changes.
    for (const { control } of AXES) if (pad.held.delete(control)) this.releaseAxis(pad.player, control)
    pad.player = player
  }

  private readAxis(pad: Pad, player: number, control: Control, value: XY): void {
    if (value.x * value.x + value.y * value.y < STICK_DEAD_ZONE * STICK_DEAD_ZONE) {
      // `delete` is true only if the stick was held, so a resting stick does not send a release
      // every frame.
      if (pad.held.delete(control)) this.releaseAxis(player, control)
      return
    }
    // Has to be read before the control is added. What follows the check below happens once per
    // tilt, and `holdAxis` runs with every report.
    const isNew = !pad.held.has(control)
    pad.held.add(control)
    this.holdAxis(player, control, value)
    if (!isNew) return
    // The aiming stick neither moves the focus nor counts as a direction input.
    if (!this.aims(player, control)) {
      if (!isLive()) this.input.directions.press(player, dominantDirection(value))
      EventManager.Instance.emit(EventKey.BUTTON_DIRECTION_INPUT, player)
    }
    this.input.rebinding.offerControl(control)
    this.input.putFingerAway(player)
    this.input.setIsUsingGamepad(player, true)
  }

  /** The direction pad never moves a character. */
  private holdAxis(player: number, control: Control, value: XY): void {
    const { battle, cursors, directions } = this.input
    const aims = this.aims(player, control)
    if (!isLive()) {
      if (!aims) directions.hold(player, dominantDirection(value))
    } else if (isStick(control)) {
      battle.dispatch(player, aims ? BattleInputType.Aim : BattleInputType.Move, value.x, value.y)
      // The stick takes the cursor over from the mouse.
      if (aims) cursors[player]?.setIsUsingMouse(false)
    }
  }

  private releaseAxis(player: number, control: Control): void {
    const aims = this.aims(player, control)
    // Without values the dispatch sends 0 and 0, which `BattleInput` stores as no direction. Both
    // releases are made without asking whether the fight is live, since the stick may have been
    // tilted in a fight and let go in a menu.
    if (isStick(control)) this.input.battle.dispatch(player, aims ? BattleInputType.Aim : BattleInputType.Move)
    if (!aims) this.input.directions.release(player)
  }

  /** The stick that does not move the character aims. */
  private aims(player: number, control: Control): boolean {
    // The binding of `MOVE` decides: if it is the left stick the right one aims, and the other way
    // round. Without such a binding the right stick aims.
    for (const { func, code } of this.input.bindings.pads[player]) {
      if (func === FuncButtonType.MOVE) return isStick(control) && code !== control
    }
    return control === Control.RIGHT_STICK
  }

  private pressButton(player: number, control: Control, event: EventKey | undefined): void {
    const { input } = this
    input.putFingerAway(player)
    // Bound functions come first and do not shut out the fixed work below, so one button can do
    // both. `pressAction` itself checks whether the battle takes input.
    for (const { func, code } of input.bindings.pads[player])
      if (code === control) input.battle.pressAction(player, func)
    if (control === Control.Option) togglePauseMenu()
    if (control === Control.Share) {
      openStatus(input, player)
      EventManager.Instance.emit(EventKey.UI_TAB_INPUT, player)
    }
    // A waiting rebinding takes the press for itself; otherwise choosing B as the new control
    // would also go back.
    if (input.rebinding.isWaiting) input.rebinding.offerControl(control)
    else if (event) EventManager.Instance.emit(event, player)
    else if (control === Control.B) goBack(input, player)
    else if (control === Control.A && !isLive()) confirm(input, player)
    input.setIsUsingGamepad(player, true)
  }
}
