// How a row of the draw table is brought up to date.
import { DEG_TO_RAD } from '../math/numbers'
import type { Node } from '../node/node'
import { Change, Column, drawTable, NO_ROW, Trait } from './draw-table'
import { NO_RECORD } from './record-table'
import { rectTable } from './rect-table'

const { ANGLE, COS, SIN, FLAGS, FIRST_CHILD, NEXT_SIBLING, FIRST_RECT } = Column

/**
 * `paintRows` calls this only for a row with a change bit set, before it reads the row's cosine,
 * sine, rectangles or first child.
 */
export function fillRow(row: number): void {
  const { floats, ints } = drawTable
  const changes = ints[row + FLAGS]
  // Cleared before the work below, which goes by the copy in `changes`, so a change reported while
  // the row is being filled is not wiped.
  ints[row + FLAGS] &= ~Change.ALL
  if (changes & Change.ANGLE) {
    const radians = floats[row + ANGLE] * DEG_TO_RAD
    floats[row + COS] = Math.cos(radians)
    floats[row + SIN] = Math.sin(radians)
  }
  if (changes & Change.LOOK) fillLook(drawTable.ownerOf(row))
  if (changes & Change.CHILDREN) linkChildren(drawTable.ownerOf(row))
}

function fillLook(node: Node): void {
  const { drawable, mask } = node
  const { ints } = drawTable
  const row = drawTable.innerRowOf(node)
  const isLive = drawable?.isLive
  // Goes first, so that the new list can take up the records just freed. A row without a list
  // holds `NO_RECORD`, which ends the removal at once.
  rectTable.removeList(ints[row + FIRST_RECT])
  ints[row + FIRST_RECT] = drawable?.running && !isLive ? rectTable.addList(drawable) : NO_RECORD
  // Replaces the traits but keeps pending change bits. A trait left standing makes the flags
  // nonzero, which is what sends `paintRows` into `paintWithTraits`.
  ints[row + FLAGS] = (ints[row + FLAGS] & Change.ALL) | (isLive ? Trait.LIVE : 0) | (mask ? Trait.MASK : 0)
}

function linkChildren(node: Node): void {
  const children = node.drawOrder
  const { ints } = drawTable
  let next = NO_ROW
  // Runs backwards, so that the later sibling is already known when a row is linked. Children
  // without a row are passed over.
  for (let i = children.length - 1; i >= 0; i--) {
    const { row } = children[i]
    if (row === NO_ROW) continue
    ints[row + NEXT_SIBLING] = next
    next = row
  }
  ints[drawTable.innerRowOf(node) + FIRST_CHILD] = next
}
