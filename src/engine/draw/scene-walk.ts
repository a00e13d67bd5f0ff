import { Vec2 } from '../math/vec2'
import type { Node } from '../node/node'
import { Canvas } from './camera'
import { Change, Column, drawTable, Trait } from './draw-table'
import type { Mask } from './mask'
import { type Painter, Space } from './painter'
import { NO_RECORD } from './record-table'
import { rectTable } from './rect-table'
import { fillRow } from './row-filling'

/**
 * Pools park their nodes beyond this distance to the side. They stay active, but nothing of them is converted or drawn.
 * Up and down there is no such limit, since the cells of a long list lie farther away.
 */
export const PARKED_BEYOND = 50_000
const INVISIBLE = 0.5 / 255

// The script engine builds a file's private constants into its code, but looks up shared ones at every use.
const { X, Y, SCALE_X, SCALE_Y, OPACITY, ANGLE, COS, SIN, FLAGS, FIRST_CHILD, NEXT_SIBLING, FIRST_RECT } = Column
const [rows, NONE, ANY_CHANGE, FARTHEST] = [drawTable, NO_RECORD, Change.ALL, PARKED_BEYOND]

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
    if ((canvas?.letterbox ?? false) !== letterbox) continue
    const origin = canvas?.camera?.worldToScreen(ORIGIN, scratch) ?? ORIGIN
    view.a = view.d = canvas?.camera?.zoom ?? 1
    view.tx = origin.x
    view.ty = origin.y
    // Each canvas has its own view, and one that was moved here still points to its former sibling.
    rows.ints[root.row + NEXT_SIBLING] = NONE
    paintRows(root.row, view, painter, onDrawn)
  }
}

/**
 * A row and its later siblings, with all below them. All rows of a crowd pass through this loop. It is one piece, and
 * reads what the siblings share only once, because that makes all drawing a seventh faster.
 */
function paintRows(first: number, outer: Space, painter: Painter, onDrawn?: OnDrawn): void {
  const { a: outerA, b: outerB, c: outerC, d: outerD, tx: outerX, ty: outerY, alpha: outerAlpha } = outer
  const space = outer.inner
  const { floats, ints } = rows
  siblings: for (let sibling = first; sibling !== NONE; sibling = ints[sibling + NEXT_SIBLING]) {
    let a = outerA
    let b = outerB
    let c = outerC
    let d = outerD
    let tx = outerX
    let ty = outerY
    let alpha = outerAlpha
    let row = sibling
    // Many rows show nothing and have one child. Goes down through all such to the first with something to do.
    for (;;) {
      const x = floats[row + X]
      const y = floats[row + Y]
      alpha *= floats[row + OPACITY]
      if (alpha < INVISIBLE || Math.abs(x) > FARTHEST) continue siblings
      if (ints[row + FLAGS] & ANY_CHANGE) fillRow(row)
      tx += a * x + c * y
      ty += b * x + d * y
      const scaleX = floats[row + SCALE_X]
      const scaleY = floats[row + SCALE_Y]
      if (floats[row + ANGLE] !== 0 || scaleX !== 1 || scaleY !== 1) {
        const cos = floats[row + COS]
        const sin = floats[row + SIN]
        const turnedA = a * cos + c * sin
        const turnedB = b * cos + d * sin
        c = (c * cos - a * sin) * scaleY
        d = (d * cos - b * sin) * scaleY
        a = turnedA * scaleX
        b = turnedB * scaleX
      }
      if (ints[row + FIRST_RECT] !== NONE || ints[row + FLAGS] !== 0) break
      const child = ints[row + FIRST_CHILD]
      if (child === NONE) continue siblings
      if (ints[child + NEXT_SIBLING] !== NONE) break
      row = child
    }
    space.a = a
    space.b = b
    space.c = c
    space.d = d
    space.tx = tx
    space.ty = ty
    space.alpha = alpha
    if (ints[row + FIRST_RECT] !== NONE) {
      painter.rects(ints[row + FIRST_RECT], space)
      onDrawn?.(rows.ownerOf(row))
    }
    if (ints[row + FLAGS] !== 0) paintWithTraits(row, space, painter, onDrawn)
    else if (ints[row + FIRST_CHILD] !== NONE) paintRows(ints[row + FIRST_CHILD], space, painter, onDrawn)
  }
}

/** The row's live drawable, then its children inside its mask. */
function paintWithTraits(row: number, space: Space, painter: Painter, onDrawn?: OnDrawn): void {
  const node = rows.ownerOf(row)
  const { drawable, mask } = node
  if (rows.ints[row + FLAGS] & Trait.LIVE && drawable?.running) {
    painter.brush.dip(space)
    drawable.paint(painter)
    onDrawn?.(node)
  }
  const firstChild = rows.ints[row + FIRST_CHILD]
  if (firstChild === NONE) return
  if (mask?.running) paintMask(mask, space, painter, true)
  paintRows(firstChild, space, painter, onDrawn)
  if (mask?.running) paintMask(mask, space, painter, false)
}

function paintMask(mask: Mask, space: Space, painter: Painter, opening: boolean): void {
  const shape = rectTable.addList(mask)
  painter.mask(opening ? 'open' : 'close', mask.alphaThreshold)
  painter.rects(shape, space)
  painter.mask(opening ? 'inside' : 'outside', 0)
  rectTable.removeList(shape)
}
