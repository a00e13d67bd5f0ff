import { type ComponentClass, Layout, type Node, node, use } from '@/engine'
import {
  badge,
  bigText,
  column,
  INK,
  icon,
  inset,
  onPhone,
  phrase,
  plate,
  pressable,
  type Size,
  type Sized,
  SURFACE,
  scrollArea,
  skin,
  TONE,
  type Words,
  withParts,
} from '@/ui/kit'
import { loadedSprite } from '@/ui/widgets/loaded-sprite'
import { animNode, boxedText, panelTitle, themedPanel } from '../blocks'

/** A phone's larger letters need a third line for the condition. */
export const cellHeight = () => onPhone(156, 124)
/** A locked cell's name makes way for the condition. */
export const nameY = (isLocked: boolean) => (isLocked ? cellHeight() / 2 - 26 : 5)
/** From a cell's left edge to its texts. */
export const TEXT_LEFT = 136
/** Around the cells, for their ink and the frame of the selected one. */
const CELL_MARGIN = 12
const HEAD_ROOM = 84

/** The width of the cells in a list panel of that width, beside the scroll bar. */
export const cellWidth = (panelWidth: number) => panelWidth - 68 - 2 * CELL_MARGIN

/** The "List" that fills a panel below its title. `cell` is its first, of which the others are copies. */
export function scrollingCells([width, height]: Size, cell: Node, gap: number): Node {
  const size = [cellWidth(width) + 2 * CELL_MARGIN, height - HEAD_ROOM - 24] as const
  const cells = column('Content', { gap, size: [size[0], 0] }, cell)
  Object.assign(cells.get(Layout), { paddingTop: CELL_MARGIN, paddingBottom: CELL_MARGIN })
  return scrollArea('List', { x: -16, y: (24 - HEAD_ROOM) / 2, size, bar: `${INK}66` }, cells)
}

/** `behind` lies between the cell's body and its icon and texts. */
export function selectCell(kind: ComponentClass, width: number, behind?: Node): Node {
  const size = [width, cellHeight()] as const
  const [left, textWidth] = [-width / 2, width - TEXT_LEFT - 16]
  return node(
    'Cell',
    { size, with: [pressable({ wobble: false }), use(kind)] },
    animNode(
      { size },
      plate('Frame', INK, 34, { with: [inset(-12)] }, plate('Gold', TONE.gold.face, 30, { with: [inset(3)] })),
      skin({ tone: SURFACE.night, radius: 22, depth: 8, line: 4, shadow: false }),
      behind,
      loadedSprite('Icon', { x: left + 68, y: 4, size: [104, 104] }),
      bigText('Name', '', { x: left + TEXT_LEFT, align: 'left', fontSize: 34, width: textWidth }),
      node(
        'Lock',
        {},
        icon('Icon', 'padlock', 56, { x: left + 100, y: -24 }),
        boxedText('Condition', '', {
          x: left + TEXT_LEFT + textWidth / 2,
          y: -18,
          size: [textWidth, size[1] - 58],
          fontSize: 22,
        }),
      ),
      badge('Current', phrase('common_current'), {
        x: left + 68,
        y: 16 - size[1] / 2,
        fontSize: 22,
        face: TONE.gold.face,
        color: INK,
      }),
    ),
  )
}

export function selectPanel(kind: ComponentClass, title: Words, options: Sized, cell: Node): Node {
  return themedPanel(
    'Select',
    { ...withParts(options, use(kind)), kind: 'list' },
    panelTitle(title, options.size[0], 'list'),
    scrollingCells(options.size, cell, 20),
  )
}
