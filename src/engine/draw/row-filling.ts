// How a node's row in the draw table is brought up to date.
import { DEG_TO_RAD } from '../math/numbers'
import { Pose } from '../node/box'
import type { Node } from '../node/node'
import { Change, drawTable, NO_ROW, QUAD_ALPHA, QUAD_LENGTH, STANCE_LENGTH } from './draw-table'
import { Sprite } from './sprite'
import { writePlainEdges } from './sprite-shapes'

/** What the walk must do for a row. Most nodes only group others and have none of these. */
export enum Trait {
  /** Turned, scaled or posed. */
  STANCE = 1,
  /** Shows the one quad in its row. */
  QUAD = 2,
  /** Has a drawable that must be asked every frame. */
  LIVE = 4,
  MASK = 8,
}

const AT_REST = new Pose()

export function fillRow(row: number): void {
  const { nodes, changes, traits } = drawTable
  const node = nodes[row] as Node
  const change = changes[row]
  // Animations write poses without telling, so a node that has one never counts as up to date.
  changes[row] = node.pose ? Change.STANCE : 0
  if (change & Change.STANCE) traits[row] = (traits[row] & ~Trait.STANCE) | fillStance(node)
  if (change & Change.LOOK) traits[row] = (traits[row] & Trait.STANCE) | fillLook(node) | (node.mask ? Trait.MASK : 0)
  if (change & Change.CHILDREN) linkChildren(node)
}

function fillStance(node: Node): number {
  const { angle, scaleX, scaleY } = node
  if (angle === 0 && scaleX === 1 && scaleY === 1 && !node.pose) return 0
  const cos = angle === 0 ? 1 : Math.cos(angle * DEG_TO_RAD)
  const sin = angle === 0 ? 0 : Math.sin(angle * DEG_TO_RAD)
  const a = cos * scaleX
  const b = sin * scaleX
  const c = -sin * scaleY
  const d = cos * scaleY
  const pose = node.pose ?? AT_REST
  const poseCos = pose.angle === 0 ? 1 : Math.cos(pose.angle * DEG_TO_RAD)
  const poseSin = pose.angle === 0 ? 0 : Math.sin(pose.angle * DEG_TO_RAD)
  const { stances } = drawTable
  const at = node.row * STANCE_LENGTH
  stances[at] = (a * poseCos + c * poseSin) * pose.scaleX
  stances[at + 1] = (b * poseCos + d * poseSin) * pose.scaleX
  stances[at + 2] = (c * poseCos - a * poseSin) * pose.scaleY
  stances[at + 3] = (d * poseCos - b * poseSin) * pose.scaleY
  stances[at + 4] = a * pose.x + c * pose.y
  stances[at + 5] = b * pose.x + d * pose.y
  stances[at + 6] = pose.opacity
  return Trait.STANCE
}

function fillLook({ drawable, box, row }: Node): number {
  if (!drawable) return 0
  if (!(drawable instanceof Sprite)) return Trait.LIVE
  const { frame, tint } = drawable
  if (!drawable.running || !frame || drawable.mode !== 'plain' || drawable.grey) return Trait.LIVE
  const { pages, quads, colors } = drawTable
  pages[row] = frame.page
  writePlainEdges(frame, box, quads, row * QUAD_LENGTH)
  quads[row * QUAD_LENGTH + QUAD_ALPHA] = tint.a / 255
  colors[2 * row] = tint.rgb
  colors[2 * row + 1] = drawable.add.rgb
  return Trait.QUAD
}

function linkChildren(node: Node): void {
  const children = node.drawOrder
  let next = NO_ROW
  for (let i = children.length - 1; i >= 0; i--) {
    const { row } = children[i]
    if (row === NO_ROW) continue
    drawTable.nextSibling[row] = next
    next = row
  }
  drawTable.firstChild[node.row] = next
}
