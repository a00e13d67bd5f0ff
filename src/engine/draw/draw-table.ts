import type { Page } from '../assets/sprite-frame'
import type { Node } from '../node/node'

/** The row of every node outside the running scene, which nobody reads; as a link, the end of a list. */
export const NO_ROW = 0

/** What has changed on a node since its row was last filled. */
export enum Change {
  /** Angle, scale or pose. */
  STANCE = 1,
  /** What the node itself shows. */
  LOOK = 2,
  /** Which children are active, or their order. */
  CHILDREN = 4,
  ALL = 7,
}

/** The linear part of the node's own transform (a, b, c, d), then its pose's shift (x, y) and opacity. */
export const STANCE_LENGTH = 7
/** A quad is the eight edges that `Painter.rect` takes, then the alpha of the tint. */
export const QUAD_ALPHA = 8
export const QUAD_LENGTH = QUAD_ALPHA + 1

/**
 * What drawing reads of the active nodes, a row for each. Following ten thousand nodes through their boxes, components
 * and colours spends its time waiting for memory; these columns lie close together. Place and opacity, which change
 * most, are written straight in; all else is reported as a `Change`, which the next drawing looks into.
 */
class DrawTable {
  readonly nodes: (Node | null)[] = [null]
  readonly pages: (Page | null)[] = [null]
  changes = new Uint8Array(1)
  traits = new Uint8Array(1)
  firstChild = new Int32Array(1)
  nextSibling = new Int32Array(1)
  /** x and y. */
  places = new Float32Array(2)
  /** 0 to 255. */
  opacities = new Float32Array(1)
  stances = new Float32Array(STANCE_LENGTH)
  quads = new Float32Array(QUAD_LENGTH)
  /** Tint and added colour. */
  colors = new Int32Array(2)
  private readonly freeRows: number[] = []

  admit(node: Node): void {
    if (node.row !== NO_ROW) return
    const row = this.freeRows.pop() ?? this.addRow()
    node.row = row
    this.nodes[row] = node
    this.changes[row] = Change.ALL
    this.places[2 * row] = node.x
    this.places[2 * row + 1] = node.y
    this.opacities[row] = node.fader?.opacity ?? 255
  }

  dismiss(node: Node): void {
    if (node.row === NO_ROW) return
    this.nodes[node.row] = this.pages[node.row] = null
    this.freeRows.push(node.row)
    node.row = NO_ROW
  }

  private addRow(): number {
    if (this.nodes.length === this.changes.length) this.grow()
    this.pages.push(null)
    return this.nodes.push(null) - 1
  }

  private grow(): void {
    this.changes = doubled(this.changes, Uint8Array)
    this.traits = doubled(this.traits, Uint8Array)
    this.firstChild = doubled(this.firstChild, Int32Array)
    this.nextSibling = doubled(this.nextSibling, Int32Array)
    this.places = doubled(this.places, Float32Array)
    this.opacities = doubled(this.opacities, Float32Array)
    this.stances = doubled(this.stances, Float32Array)
    this.quads = doubled(this.quads, Float32Array)
    this.colors = doubled(this.colors, Int32Array)
  }
}

function doubled<T extends Uint8Array | Int32Array | Float32Array>(column: T, kind: new (length: number) => T): T {
  const longer = new kind(2 * column.length)
  longer.set(column)
  return longer
}

export const drawTable = new DrawTable()
