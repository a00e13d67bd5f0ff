import { DEG_TO_RAD } from '../math/numbers'
import { Vec2 } from '../math/vec2'
import type { Pose } from '../node/box'
import type { Node } from '../node/node'
import { Canvas } from './camera'
import type { Mask } from './mask'
import { Matrix, type Painter } from './painter'

/** Pools park their nodes beyond this distance. They stay active, but nothing of them is converted or drawn. */
export const PARKED_BEYOND = 50_000
const INVISIBLE = 0.5 / 255

const ORIGIN = new Vec2()
const scratch = new Vec2()
/** One matrix for each depth of the tree. */
const matrices = [new Matrix()]

/** Draws the scene from below. `onDrawn` hears of each node that shows something. */
export function paintScene(scene: Node, painter: Painter, onDrawn?: (node: Node) => void): void {
  painter.beginFrame()
  paintCanvases(scene, painter, true, onDrawn)
  painter.beginCanvas()
  paintCanvases(scene, painter, false, onDrawn)
  painter.endFrame()
}

function paintCanvases(scene: Node, painter: Painter, letterbox: boolean, onDrawn?: (node: Node) => void): void {
  for (const root of scene.drawOrder) {
    const canvas = root.getComponent(Canvas)
    if (!root.active || (canvas?.letterbox ?? false) !== letterbox) continue
    const view = matrices[0]
    const origin = canvas?.camera?.worldToScreen(ORIGIN, scratch) ?? ORIGIN
    view.a = view.d = canvas?.camera?.zoom ?? 1
    view.tx = origin.x
    view.ty = origin.y
    paintNode(root, painter, 1, 1, onDrawn)
  }
}

function paintNode(node: Node, painter: Painter, depth: number, above: number, onDrawn?: (node: Node) => void): void {
  const { fader, pose, drawable, mask } = node
  let alpha = fader === null ? above : (above * fader.opacity) / 255
  if (pose !== null) alpha *= pose.opacity
  if (alpha < INVISIBLE) return

  if (depth === matrices.length) matrices.push(new Matrix())
  const matrix = matrices[depth]
  concatNode(matrix, matrices[depth - 1], node)
  if (pose !== null) concatPose(matrix, pose)

  if (drawable?.running) {
    dip(painter, matrix, alpha)
    drawable.paint(painter)
    onDrawn?.(node)
  }
  if (node.children.length === 0) return

  if (mask?.running) paintMask(painter, mask, matrix, true)
  const children = node.drawOrder
  for (let i = 0; i < children.length; i++) {
    const child = children[i]
    if (child.activeInHierarchy && !isParked(child)) paintNode(child, painter, depth + 1, alpha, onDrawn)
  }
  if (mask?.running) paintMask(painter, mask, matrix, false)
}

function isParked(node: Node): boolean {
  return Math.abs(node.x) > PARKED_BEYOND || Math.abs(node.y) > PARKED_BEYOND
}

function dip({ brush }: Painter, matrix: Matrix, alpha: number): void {
  brush.matrix = matrix
  brush.alpha = alpha
  brush.tint = 0xffffff
  brush.add = 0
  brush.grey = false
}

function paintMask(painter: Painter, mask: Mask, matrix: Matrix, opening: boolean): void {
  painter.mask(opening ? 'open' : 'close', mask.alphaThreshold)
  dip(painter, matrix, 1)
  mask.paintShape(painter)
  painter.mask(opening ? 'inside' : 'outside', 0)
}

// Nodes and poses have the same fields but a function each: one that saw both kinds would be slower for both.

function concatNode(out: Matrix, parent: Matrix, node: Node): void {
  const { a, b, c, d } = parent
  out.tx = parent.tx + a * node.x + c * node.y
  out.ty = parent.ty + b * node.x + d * node.y
  const cos = node.angle === 0 ? 1 : Math.cos(node.angle * DEG_TO_RAD)
  const sin = node.angle === 0 ? 0 : Math.sin(node.angle * DEG_TO_RAD)
  out.a = (a * cos + c * sin) * node.scaleX
  out.b = (b * cos + d * sin) * node.scaleX
  out.c = (c * cos - a * sin) * node.scaleY
  out.d = (d * cos - b * sin) * node.scaleY
}

function concatPose(matrix: Matrix, pose: Pose): void {
  const { a, b, c, d } = matrix
  matrix.tx += a * pose.x + c * pose.y
  matrix.ty += b * pose.x + d * pose.y
  const cos = Math.cos(pose.angle * DEG_TO_RAD)
  const sin = Math.sin(pose.angle * DEG_TO_RAD)
  matrix.a = (a * cos + c * sin) * pose.scaleX
  matrix.b = (b * cos + d * sin) * pose.scaleX
  matrix.c = (c * cos - a * sin) * pose.scaleY
  matrix.d = (d * cos - b * sin) * pose.scaleY
}
