import type { Page } from '../assets/sprite-frame'
import { Vec2 } from '../math/vec2'
import type { Node } from '../node/node'
import { Canvas } from './camera'
import { drawTable, NO_ROW, QUAD_ALPHA, QUAD_LENGTH, STANCE_LENGTH } from './draw-table'
import type { Mask } from './mask'
import { Matrix, type Painter } from './painter'
import { fillRow, Trait } from './row-filling'

/** Pools park their nodes beyond this distance. They stay active, but nothing of them is converted or drawn. */
export const PARKED_BEYOND = 50_000
const INVISIBLE = 0.5 / 255

/** A node's own space, with all opacities down to it. */
class Space extends Matrix {
  alpha = 1
  private below: Space | null = null

  /** One object serves all nodes of the next depth in turn. */
  get inner(): Space {
    this.below ??= new Space()
    return this.below
  }
}

const ORIGIN = new Vec2()
const scratch = new Vec2()
const view = new Space()

type OnDrawn = (node: Node) => void

/** Draws the scene from below. `onDrawn` hears of each node that shows something. */
export function paintScene(scene: Node, painter: Painter, onDrawn?: OnDrawn): void {
  painter.beginFrame()
  paintCanvases(scene, painter, true, onDrawn)
  painter.beginCanvas()
  paintCanvases(scene, painter, false, onDrawn)
  painter.endFrame()
}

function paintCanvases(scene: Node, painter: Painter, letterbox: boolean, onDrawn?: OnDrawn): void {
  for (const root of scene.drawOrder) {
    const canvas = root.getComponent(Canvas)
    if (root.row === NO_ROW || (canvas?.letterbox ?? false) !== letterbox) continue
    const origin = canvas?.camera?.worldToScreen(ORIGIN, scratch) ?? ORIGIN
    view.a = view.d = canvas?.camera?.zoom ?? 1
    view.tx = origin.x
    view.ty = origin.y
    paintRow(root.row, view, painter, onDrawn)
  }
}

function paintRow(row: number, outer: Space, painter: Painter, onDrawn?: OnDrawn): void {
  const { places, opacities, changes, firstChild, nextSibling } = drawTable
  const x = places[2 * row]
  const y = places[2 * row + 1]
  if (Math.abs(x) > PARKED_BEYOND || Math.abs(y) > PARKED_BEYOND) return
  if (changes[row] !== 0) fillRow(row)
  const traits = drawTable.traits[row]

  // A node that only groups others shares the space of its parent.
  let space = outer
  if (traits & Trait.STANCE) space = enterStance(outer, row)
  else if (x !== 0 || y !== 0 || opacities[row] !== 255) space = enterPlace(outer, row)
  if (space.alpha < INVISIBLE) return

  if (traits & Trait.QUAD) paintQuad(row, space, painter, onDrawn)
  else if (traits & Trait.LIVE) paintLive(nodeOf(row), space, painter, onDrawn)
  if (firstChild[row] === NO_ROW) return

  const mask = traits & Trait.MASK ? nodeOf(row).mask : null
  if (mask?.running) paintMask(mask, space, painter, true)
  for (let child = firstChild[row]; child !== NO_ROW; child = nextSibling[child]) {
    paintRow(child, space, painter, onDrawn)
  }
  if (mask?.running) paintMask(mask, space, painter, false)
}

function nodeOf(row: number): Node {
  return drawTable.nodes[row] as Node
}

function enterPlace({ a, b, c, d, tx, ty, alpha, inner }: Space, row: number): Space {
  const x = drawTable.places[2 * row]
  const y = drawTable.places[2 * row + 1]
  inner.a = a
  inner.b = b
  inner.c = c
  inner.d = d
  inner.tx = tx + a * x + c * y
  inner.ty = ty + b * x + d * y
  inner.alpha = (alpha * drawTable.opacities[row]) / 255
  return inner
}

function enterStance({ a, b, c, d, tx, ty, alpha, inner }: Space, row: number): Space {
  const { places, opacities, stances } = drawTable
  const at = row * STANCE_LENGTH
  const x = places[2 * row] + stances[at + 4]
  const y = places[2 * row + 1] + stances[at + 5]
  inner.a = a * stances[at] + c * stances[at + 1]
  inner.b = b * stances[at] + d * stances[at + 1]
  inner.c = a * stances[at + 2] + c * stances[at + 3]
  inner.d = b * stances[at + 2] + d * stances[at + 3]
  inner.tx = tx + a * x + c * y
  inner.ty = ty + b * x + d * y
  inner.alpha = (alpha * stances[at + 6] * opacities[row]) / 255
  return inner
}

function paintQuad(row: number, space: Space, painter: Painter, onDrawn?: OnDrawn): void {
  const { pages, quads, colors } = drawTable
  const at = row * QUAD_LENGTH
  const { brush } = painter
  brush.dip(space, space.alpha * quads[at + QUAD_ALPHA])
  brush.tint = colors[2 * row]
  brush.add = colors[2 * row + 1]
  painter.rect(pages[row] as Page, quads, at)
  onDrawn?.(nodeOf(row))
}

function paintLive(node: Node, space: Space, painter: Painter, onDrawn?: OnDrawn): void {
  if (!node.drawable?.running) return
  painter.brush.dip(space, space.alpha)
  node.drawable.paint(painter)
  onDrawn?.(node)
}

function paintMask(mask: Mask, space: Space, painter: Painter, opening: boolean): void {
  painter.mask(opening ? 'open' : 'close', mask.alphaThreshold)
  painter.brush.dip(space, 1)
  mask.paintShape(painter)
  painter.mask(opening ? 'inside' : 'outside', 0)
}
