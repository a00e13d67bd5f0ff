/*
 * Stores key and gamepad bindings, the places of the touch buttons and the aiming choice in the
 * profile. The getters of bindings and places hand the standard value to the store as a fallback,
 * so restoring a default means forgetting the stored key, not writing the default over it. Moving
 * touch buttons, changing the aim and restoring defaults emit an event after the store has
 * changed; binding a single button emits none.
 */
import {
  type ActionFunction,
  Const,
  EventKey,
  FuncButtonType,
  GamepadKeyCode,
  DataStoreKey as Key,
  type KeyFunction,
  TouchButtonType,
} from '@/data/vocab'
import { KeyCode, Vec2 } from '@/engine'
import { EventManager } from '@/managers'
import { range } from '../range'
import { keyOf, type ProfileStore } from './profile-store'

/**
 * Partial because the two tables cover different functions: directions have keys only, and `MOVE`
 * has only a stick.
 */
type Defaults<Code> = Partial<Record<FuncButtonType, Code>>

/**
 * The declared type allows gaps, so it is the `satisfies` at the end that makes the compiler
 * demand a pair for each `KeyFunction`.
 */
const DEFAULT_KEYS: Defaults<readonly [firstPlayer: KeyCode, secondPlayer: KeyCode]> = {
  [FuncButtonType.UP]: [KeyCode.KEY_W, KeyCode.ARROW_UP],
  [FuncButtonType.DOWN]: [KeyCode.KEY_S, KeyCode.ARROW_DOWN],
  [FuncButtonType.LEFT]: [KeyCode.KEY_A, KeyCode.ARROW_LEFT],
  [FuncButtonType.RIGHT]: [KeyCode.KEY_D, KeyCode.ARROW_RIGHT],
  [FuncButtonType.SPRINT]: [KeyCode.SPACE, KeyCode.PERIOD],
  [FuncButtonType.EMOJI]: [KeyCode.KEY_E, KeyCode.SLASH],
  [FuncButtonType.ATTACK]: [KeyCode.KEY_Q, KeyCode.SEMICOLON],
} satisfies Record<KeyFunction, readonly [KeyCode, KeyCode]>

const DEFAULT_BUTTONS: Defaults<GamepadKeyCode> = {
  [FuncButtonType.SPRINT]: GamepadKeyCode.A,
  [FuncButtonType.EMOJI]: GamepadKeyCode.X,
  [FuncButtonType.ATTACK]: GamepadKeyCode.Y,
  [FuncButtonType.MOVE]: GamepadKeyCode.LEFT_STICK,
} satisfies Record<ActionFunction | FuncButtonType.MOVE, unknown>

/**
 * Object keys that are whole numbers come out in ascending order, so the lists built here follow
 * the numbers of `FuncButtonType` and not the order in which the tables are written. Renumbering
 * that enum changes the order in which functions are carried out.
 */
const functionsIn = (defaults: Defaults<unknown>): FuncButtonType[] => Object.keys(defaults).map(Number)

/** In the order in which the functions of one key are carried out. */
export const KEY_FUNCTIONS = functionsIn(DEFAULT_KEYS)
export const PAD_FUNCTIONS = functionsIn(DEFAULT_BUTTONS)

/** On the 1920 × 1080 canvas, from its lower left corner. */
const DEFAULT_TOUCH_PLACES: Partial<Record<TouchButtonType, readonly [x: number, y: number]>> = {
  [TouchButtonType.AUTO_ATTACK]: [1692, 678],
  [TouchButtonType.EMOJI]: [1692, 480],
  [TouchButtonType.SPRINT]: [1570, 290],
  [TouchButtonType.JOYSTICK]: [360, 300],
}

const touchKey = (button: TouchButtonType, axis: 'x' | 'y') => keyOf(Key.SETTING_TOUCH_WORLD_POS, button, axis)

/** Key bindings, the touch layout and aiming. */
export class Controls {
  constructor(private readonly store: ProfileStore) {}

  bindFuncButton(charaIndex: number, func: FuncButtonType, isGamepad: boolean, code: number): void {
    // Other bindings are left alone, so one code may serve several functions.
    this.store.set(keyOf(Key.SETTING_FUNC_BUTTON, charaIndex, func, isGamepad), code)
  }

  /** 0 when nothing is bound. */
  getFuncButtonBindValue(charaIndex: number, func: FuncButtonType, isGamepad: boolean): number {
    // Both players share the gamepad defaults, but each has keys of their own: `SPRINT` is `SPACE`
    // for player 0 and `PERIOD` for player 1. A function missing from the table gives undefined,
    // so no standard is passed on.
    const standard = isGamepad ? DEFAULT_BUTTONS[func] : DEFAULT_KEYS[func]?.[charaIndex]
    return this.store.getInteger(keyOf(Key.SETTING_FUNC_BUTTON, charaIndex, func, isGamepad), standard)
  }

  defaultFuncButton(): void {
    for (const player of range(0, Const.MAX_PLAYER - 1)) {
      // The values of a numeric enum hold its names as well as its numbers, and the filter drops
      // the names. All functions are covered, so bindings without a default are forgotten too.
      for (const func of Object.values(FuncButtonType).filter((value) => typeof value === 'number')) {
        this.store.forget(keyOf(Key.SETTING_FUNC_BUTTON, player, func, false))
        this.store.forget(keyOf(Key.SETTING_FUNC_BUTTON, player, func, true))
      }
    }
    // Sent once after the loops, so a listener that reads the bindings finds all of them restored.
    EventManager.Instance.emit(EventKey.FUNC_BUTTON_RESTORED)
  }

  setTouchWorldPos(button: TouchButtonType, position: Readonly<Vec2>): void {
    // Rounded down, since the place is read back as integers: 1692.7 is stored as 1692.
    this.store.set(touchKey(button, 'x'), Math.floor(position.x))
    this.store.set(touchKey(button, 'y'), Math.floor(position.y))
    EventManager.Instance.emit(EventKey.SETTING_TOUCH_POS_CHANGE)
  }

  getTouchWorldPos(button: TouchButtonType): Vec2 {
    const [x, y] = DEFAULT_TOUCH_PLACES[button] ?? [0, 0]
    // Each axis falls back to its default by itself, and the vector is new at every call, so
    // changing it does not move the button. A button without a default place starts at 0, 0.
    return new Vec2(this.store.getInteger(touchKey(button, 'x'), x), this.store.getInteger(touchKey(button, 'y'), y))
  }

  defaultTouchWorldPos(): void {
    for (const button of range(TouchButtonType.AUTO_ATTACK, TouchButtonType.MAX - 1)) {
      this.store.forget(touchKey(button, 'x'))
      this.store.forget(touchKey(button, 'y'))
    }
    EventManager.Instance.emit(EventKey.SETTING_TOUCH_POS_CHANGE)
  }

  setAutoAim(charaIndex: number, on: boolean): void {
    this.store.set(keyOf(Key.SETTING_AUTO_AIM, charaIndex), on)
    // Listeners have to take the choice from the event, because `isAutoAimOn` answers true
    // whatever is stored.
    EventManager.Instance.emit(EventKey.AUTO_AIM_CHANGE, charaIndex, on)
  }

  defaultAutoAim(charaIndex: number): void {
    this.store.forget(keyOf(Key.SETTING_AUTO_AIM, charaIndex))
    EventManager.Instance.emit(EventKey.AUTO_AIM_CHANGE, charaIndex, true)
  }

  /** Every start of the program begins with aiming help, whatever was chosen before. */
  isAutoAimOn(_charaIndex: number): boolean {
    return true
  }
}
