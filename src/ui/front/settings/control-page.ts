/*
 * Shows which key and which gamepad button each action of the two players has, and lets a click
 * start a new binding. The page binds nothing itself: the click becomes an event on its node, and
 * the result is read back from the profile when the rows are next shown. The rows of both players
 * come from NAMES, which joins an action to the middle part of its text key.
 */
import { isDirection } from '@/app/input/ui-directions'
import { FuncButtonType as Func, GamepadKeyCode, type KeyFunction } from '@/data/vocab'
import { type Node, node, use } from '@/engine'
import { DataManager, GameManager, SDKManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import {
  keyCap,
  padGlyph,
  padPicture,
  phrase,
  plainText,
  plate,
  pressable,
  SURFACE,
  settingRow,
  TEXT,
  tappable,
} from '@/ui/kit'
import { setKeyCapName } from '@/ui/widgets/key-cap-name'
import { LoadedSprite } from '@/ui/widgets/loaded-sprite'
import { heading, OptionPage, type OptionRow, optionPage } from './option-page'
import { ROW_WIDTH } from './sizes'
import { modeRow } from './stored-rows'

/** As the keys of their texts have them. */
const NAMES = {
  [Func.UP]: 'up',
  [Func.DOWN]: 'down',
  [Func.LEFT]: 'left',
  [Func.RIGHT]: 'right',
  [Func.SPRINT]: 'sprint',
  [Func.EMOJI]: 'emoji',
  [Func.ATTACK]: 'attack',
} as const satisfies Record<KeyFunction, string>

const MOUSE_MODES = ['setting_item_control_mouse_type_0', 'setting_item_control_mouse_type_1'] as const

const BUTTONS_WIDTH = 520
const BUTTON_WIDTH = 244
/**
 * Half the distance between the centres of the two buttons: (520 - 244) / 2 = 138. They sit at
 * -138 and 138, with 32 between them.
 */
const BUTTON_X = (BUTTONS_WIDTH - BUTTON_WIDTH) / 2
/**
 * The centre of the pair, counted from the middle of the row, when the pair ends 28 before the
 * right edge. The column heads add the same BUTTON_X to it, to stand above their buttons.
 */
const BUTTONS_MIDDLE = (ROW_WIDTH - BUTTONS_WIDTH) / 2 - 28

const profile = () => DataManager.Instance

function bindingButtons(): Node {
  const socket = (name: string, x: number, content: Node) =>
    plate(name, SURFACE.night.face, 18, { x, size: [BUTTON_WIDTH, tappable(64)], with: [pressable()] }, content)
  // The empty cap and the A glyph only hold the places until show fills in what is bound.
  return node(
    'Buttons',
    { size: [BUTTONS_WIDTH, 64] },
    socket('Key', -BUTTON_X, keyCap('Cap', '')),
    socket('Pad', BUTTON_X, padGlyph('Glyph', GamepadKeyCode.A, { with: [use(LoadedSprite)] })),
  )
}

/** Both buttons start the same binding: the device of the next press decides which one changes. */
function bindingRow(player: number, func: Func, label: TextKey): OptionRow {
  return {
    build: () => settingRow(label, phrase(label), { width: ROW_WIDTH }, bindingButtons()),
    connect(row, page) {
      for (const button of row.at('Buttons').children) button.on('click', () => page.node.emit('bind', player, func))
    },
    show(row) {
      // The last argument picks the device, false for the keyboard and true for the gamepad. On a
      // gamepad the directions are one control, so their rows all ask for MOVE and show the same
      // picture, while sprint, emoji and attack ask for themselves.
      const key = profile().getFuncButtonBindValue(player, func, false)
      const control = profile().getFuncButtonBindValue(player, isDirection(func) ? Func.MOVE : func, true)
      setKeyCapName(row.at('Buttons/Key/Cap'), GameManager.Instance.getKeyCodeStr(key))
      row.get(LoadedSprite, 'Buttons/Pad/Glyph').show(padPicture(control))
    },
  }
}

/**
 * The suffix has to fit the player: 0 goes with p1 and 1 with p2. Object.entries gives the
 * functions as strings, hence the Number, and lists whole-number keys in rising order, whatever
 * their order in NAMES.
 */
function playerRows(player: number, suffix: 'p1' | 'p2'): OptionRow[] {
  const columnHead = (label: TextKey, x: number) => () =>
    plainText('Column', phrase(label), { x: BUTTONS_MIDDLE + x, y: -12, width: BUTTON_WIDTH, color: TEXT.soft })
  return [
    heading(
      `setting_item_control_bind_${suffix}`,
      columnHead('setting_item_control_bind_keyboard', -BUTTON_X),
      columnHead('setting_item_control_bind_gamepad', BUTTON_X),
    ),
    ...Object.entries(NAMES).map(([func, name]) =>
      bindingRow(player, Number(func), `setting_item_control_${name}_${suffix}`),
    ),
  ]
}

const ROWS = [
  modeRow('MouseTypeMode', MOUSE_MODES, () => !SDKManager.Instance.isDeckMode()),
  ...playerRows(0, 'p1'),
  ...playerRows(1, 'p2'),
]

/** Its node emits "bind" with a player and a function; the screen then waits for the key. */
export class UISettingControlPage extends OptionPage {
  protected readonly rows = ROWS

  restoreDefaults(): void {
    this.restoreRows()
    // The binding rows bring no way to restore themselves, so the bindings are reset apart from
    // the rows.
    profile().defaultFuncButton()
  }
}

export const controlPage = () => optionPage('Control', UISettingControlPage, ROWS)
