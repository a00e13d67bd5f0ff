import { KEY_FUNCTIONS, PAD_FUNCTIONS } from '@/data/profile/controls'
import { range } from '@/data/range'
import { Const, FuncButtonType as Func, GamepadKeyCode } from '@/data/vocab'
import { KeyCode } from '@/engine'
import { DataManager } from '@/managers'
import { isDirection } from './ui-directions'

interface Binding {
  readonly player: number
  readonly func: Func
  readonly isGamepad: boolean
  code: number
}

export function isStick(control: GamepadKeyCode): boolean {
  return control === GamepadKeyCode.LEFT_STICK || control === GamepadKeyCode.RIGHT_STICK
}

export function isKeyBound(key: KeyCode): boolean {
  return range(0, Const.MAX_PLAYER - 1).some((player) =>
    KEY_FUNCTIONS.some((func) => DataManager.Instance.getFuncButtonBindValue(player, func, false) === key),
  )
}

/** Which key and which pad control stands for each function of each player. */
export class Bindings {
  /** Player 0's first. */
  keys: readonly Binding[] = []
  /** By player. */
  pads: readonly (readonly Binding[])[] = [[], []]

  initMaps(): void {
    const players = range(0, Const.MAX_PLAYER - 1)
    const stored = (player: number, funcs: Func[], isGamepad: boolean): Binding[] =>
      funcs.map((func) => ({
        player,
        func,
        isGamepad,
        code: DataManager.Instance.getFuncButtonBindValue(player, func, isGamepad),
      }))
    this.keys = players.flatMap((player) => stored(player, KEY_FUNCTIONS, false))
    this.pads = players.map((player) => stored(player, PAD_FUNCTIONS, true))
  }

  /**
   * Whether the key does on the menus what it does there for everybody. One that steps or presses by its binding does
   * only that: a step would also leave the shop. Space presses either way.
   */
  keepsFixedWork(key: KeyCode): boolean {
    return !this.keys.some(
      ({ func, code }) => code === key && (isDirection(func) || (func === Func.SPRINT && key !== KeyCode.SPACE)),
    )
  }

  /** Whatever had the code gets the old one: keys are exchanged between both players, pad controls within one. */
  rebind(player: number, func: Func, isGamepad: boolean, code: number): void {
    const rivals = isGamepad ? this.pads[player] : this.keys
    const binding = rivals.find((one) => one.player === player && one.func === func)
    if (!binding || binding.code === code) return
    for (const rival of rivals) if (rival.code === code) store(rival, binding.code)
    store(binding, code)
  }
}

function store(binding: Binding, code: number): void {
  binding.code = code
  DataManager.Instance.bindFuncButton(binding.player, binding.func, binding.isGamepad, code)
}
