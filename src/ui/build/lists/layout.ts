/*
 * Builds the panels for the damage and modifier lists: a heading over a line, a scrolling column
 * with one sample row, and a note for the empty list. The ListPanel component attached to a panel
 * later fills it, copying the sample row and finding the parts by their names. Rows of damage have
 * a fixed height and take the focus; rows of modifiers grow with their text and do not.
 */
import { type Child, type ComponentClass, type Node, node, sprite } from '@/engine'
import {
  bar,
  bigText,
  column,
  divider,
  focusable,
  inset,
  onPhone,
  panel,
  paragraph,
  phrase,
  pin,
  plainText,
  type ScrollOptions,
  type Sized,
  SURFACE,
  scrollArea,
  TEXT,
  TONE,
  TYPE,
  type Words,
  withParts,
} from '@/ui/kit'
import { DamageAnalysisScrollView } from './damage-lists'
import type { ListPanel } from './list-panel'
import {
  RunModifiers,
  UIBattleDeadCustomBlessScrollView,
  UIBattleDeadCustomDifficultyScrollView,
} from './modifier-lists'

const surface = SURFACE.night
/** What a panel's heading takes of its height, and what its lip does. */
export const HEAD_ROOM = 100
export const FOOT_ROOM = 28
/** The scroll bar stands in the right one. */
const SIDE_ROOM = { left: 28, right: 50 }
const DAMAGE_ROW_HEIGHT = 76

type ListClass = ComponentClass<ListPanel<unknown>>

/** A panel with a "Heading" over a line; its height may change. */
export function headedPanel(name: string, heading: Words, options: Sized, ...children: Child[]): Node {
  // Leaves 28 on either side of the line and the heading.
  const width = options.size[0] - 56
  const look = { fontSize: 32, color: surface.text, shade: surface.textShade, width }
  return panel(
    name,
    { ...options, surface },
    node('Line', { with: [pin({ top: 84 })] }, divider('Divider', width, surface.light)),
    children,
    bigText('Heading', heading, { ...look, with: [pin({ top: 26 })] }),
  )
}

/** The scrolling part of a headed panel. */
export function panelList(width: number, content: Node, by?: ScrollOptions['by']): Node {
  // Pinned to the panel's edges, so the list follows when stackPanels changes the panel's height.
  const edges = inset(0, { ...SIDE_ROOM, top: HEAD_ROOM, bottom: FOOT_ROOM })
  return scrollArea('List', { size: [listWidth(width), 0], bar: surface.wellLip, by, with: [edges] }, content)
}

/**
 * A function, since every panel needs a note of its own; refreshAll shows it when there are no
 * entries.
 */
export const emptyNote = () => plainText('Empty', phrase('game_status_empty'), { y: -30, color: TEXT.soft })

/**
 * A panel 500 wide leaves 422 for its rows, after 28 on the left and 50 on the right.
 */
const listWidth = (panelWidth: number) => panelWidth - SIDE_ROOM.left - SIDE_ROOM.right

function listPanel(
  name: string,
  kind: ListClass,
  player: number,
  options: Sized,
  row: Node,
  by?: ScrollOptions['by'],
): Node {
  const [width] = options.size
  const rows = column('Content', { gap: 0, size: [listWidth(width), 0] }, row)
  // The player is set as soon as the component is added, so it is known before the first refresh.
  const bind = (made: Node) => made.addComponent(kind).init(player)
  // The heading starts empty because refreshAll writes it.
  return headedPanel(name, '', withParts(options, bind), panelList(width, rows, by), emptyNote())
}

/** Nothing in it takes the focus, so it rolls by itself. */
function modifierPanel(name: string, kind: ListClass, player: number, options: Sized): Node {
  const width = listWidth(options.size[0])
  // The height of 0 is a placeholder: ModifierList.fillRow sets it from the wrapped text.
  const row = node(
    'Row',
    { size: [width, 0] },
    node('AnimNode', {}, paragraph('Label', '', { width, fontSize: TYPE.small })),
  )
  return listPanel(name, kind, player, options, row, 'itself')
}

/**
 * Player 0 is a mere filler here, as the Erosion list does not read its player.
 */
export const erosionPanel = (options: Sized) =>
  modifierPanel('Erosion', UIBattleDeadCustomDifficultyScrollView, 0, options)

export const modifiersPanel = (options: Sized) => modifierPanel('Modifiers', RunModifiers, 0, options)

/**
 * blessingPanels finds the panels by this name, Bless0 and Bless1.
 */
export const blessPanel = (player: number, options: Sized) =>
  modifierPanel(`Bless${player}`, UIBattleDeadCustomBlessScrollView, player, options)

export const blessPanels = (options: Sized) => [0, 1].map((player) => blessPanel(player, options))

export function damagePanel(name: string, kind: ListClass, player: number, options: Sized): Node {
  const width = listWidth(options.size[0])
  // For a panel 500 wide the rows are 422 wide and right is 207. Names start at -207, or at -139
  // behind an icon, which itself ends at -151.
  const right = width / 2 - 4
  const hasIcon = kind === DamageAnalysisScrollView
  const left = -right + (hasIcon ? 68 : 0)
  const y = 17
  // The 112 taken off are the value's width of 108 and a gap of 4.
  const nameWidth = right - left - 112
  const barWidth = nameWidth - onPhone(28, 0)
  const body = node(
    'AnimNode',
    {},
    hasIcon && sprite('Icon', null, { x: 28 - right, size: [56, 56] }),
    plainText('Name', '', { x: left, y, align: 'left', fontSize: TYPE.small, width: nameWidth }),
    plainText('Value', '', { x: right, y, align: 'right', fontSize: TYPE.small, color: TEXT.gold, width: 108 }),
    bar('Bar', { x: left + 6 + barWidth / 2, y: -y, size: [barWidth, 14], tone: TONE.orange }),
    plainText('Share', '', { x: right, y: -y, align: 'right', fontSize: TYPE.smallest, color: TEXT.soft }),
  )
  // The rows can take the focus, so unlike the modifier panels this list is not told to roll by
  // itself.
  return listPanel(
    name,
    kind,
    player,
    options,
    node('Row', { size: [width, DAMAGE_ROW_HEIGHT], with: [focusable()] }, body),
  )
}
