/*
 * Lays out the two developer button panels and the picker that grants items in a battle. The
 * button panels are generated from the keys of the controllers' tables, and each key becomes the
 * node name under which ButtonPanel looks the button up again. Texts that depend on the state are
 * left empty here and filled in by the controllers. A production build gets an empty table instead
 * of these screens.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { range } from '@/data/range'
import { CustomEventName, TagType, TagTypeBgColor, TagTypeTextColor } from '@/data/vocab'
import { type Child, ListViewItem, type Node, node } from '@/engine'
import { buildCell } from '@/ui/build/cells/layout'
import type { ItemKind } from '@/ui/build/item-kinds'
import {
  bigText,
  button,
  dimmer,
  grid,
  panel,
  phrase,
  plate,
  pressable,
  recycledList,
  SURFACE,
  safeArea,
  screen,
  TYPE,
  textField,
  unSafeArea,
  well,
} from '@/ui/kit'
import { battleButtons, UITestController } from './battle-panel'
import { mainButtons, UITestMainController } from './main-panel'
import { PICKER_GROUP, UITestPropertyController } from './property-picker'

const BUTTON_WIDTH = 360
const CELL = 112
const CELL_STEP = CELL + 12

const panelButton = (name: string) => button(name, '', { width: BUTTON_WIDTH, fontSize: 32 })
const numberBox = (name: string) => textField(name, { width: BUTTON_WIDTH, placeholder: '0', maxLength: 6 })

/**
 * The panel grows with its grid. Four columns of 360 with three gaps of 32 make 1536, and the
 * margin of 96 brings the panel to 1632.
 */
function buttonPanel(...widgets: Child[]): Node[] {
  const buttons = grid('Buttons', { columns: 4, gap: 32 }, widgets)
  const size = [buttons.box.width + 96, buttons.box.height + 112] as const
  return [unSafeArea(dimmer()), safeArea(panel('Panel', { size }, buttons))]
}

function battlePanel(): Node {
  // Relies on the order of the table: the first two keys are the buttons that need a number, and
  // each is followed by its box. With the 14 buttons this fills four rows of four.
  const [enemies, boss, ...others] = Object.keys(battleButtons()).map(panelButton)
  return screen(
    'UITest',
    UITestController,
    buttonPanel(enemies, numberBox('EnemyCount'), boss, numberBox('BossId'), others),
  )
}

function tagButton(tag: number): Node {
  return plate(
    `Tag${tag}`,
    TagTypeBgColor[tag],
    12,
    { size: [120, 52], with: [pressable()] },
    bigText('Label', phrase(`tag_type_${tag}`), { fontSize: TYPE.small, color: TagTypeTextColor[tag], width: 108 }),
  )
}

/**
 * Entering a cell scrolls the list to it, so moving the focus never leaves it out of view.
 * `listId` is read at that moment and not when the cell is made, because a recycled cell changes
 * its place in the list.
 */
function pickerCell(kind: ItemKind): Node {
  const cell = buildCell('Cell', kind, { size: CELL })
  const item = cell.get(ListViewItem)
  cell.on(CustomEventName.SELECTABLE_ENTER, () => item.list?.scrollTo(item.listId, 0.3, 0.4))
  return cell
}

/**
 * The kind is also the node's name, by which the list and its count are found. The width is four
 * steps of 124 less the last gap, 484, which fits into the well of 550.
 */
function pickerList(kind: ItemKind, x: number): Node {
  const list = recycledList('List', {
    x: -12,
    size: [4 * CELL_STEP - 12, 600],
    makeCell: () => pickerCell(kind),
    cellHeight: CELL,
    columns: 4,
    gap: 12,
    focusGroup: PICKER_GROUP,
    bar: SURFACE.night.wellLip,
  })
  const count = bigText('Count', '', { y: 346, fontSize: 32, width: 500 })
  return node(kind, { x, y: -190 }, well('Well', { size: [550, 630] }), list, count)
}

const picker = () =>
  screen(
    PICKER_GROUP,
    UITestPropertyController,
    unSafeArea(dimmer('#150b26f0')),
    safeArea(
      bigText('Title', '点击对应icon获得模块道具技能', { x: -840, y: 464, align: 'left' }),
      button('ShowAllBtn', '', { x: 660, y: 464, width: BUTTON_WIDTH, height: 'small' }),
      grid('Tags', { y: 304, columns: 13, gap: 10 }, range(TagType.ALL, TagType.HOLY).map(tagButton)),
      [pickerList('inventory', -566), pickerList('module', 0), pickerList('skill', 566)],
    ),
  )

/** The bundler drops the panels from the game that players get. */
export const screens: ScreenTable =
  import.meta.env.MODE === 'production'
    ? {}
    : {
        UITestController: battlePanel,
        // The table is made here for its keys alone; the controller makes its own for the actions.
        UITestMainController: () =>
          screen('UITestMain', UITestMainController, buttonPanel(Object.keys(mainButtons()).map(panelButton))),
        UITestPropertyController: picker,
      }
