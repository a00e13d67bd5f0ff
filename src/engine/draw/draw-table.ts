import type { Node } from '../node/node'
import type { Placed } from '../node/placed'
import { NO_RECORD, RecordTable } from './record-table'
import { rectTable } from './rect-table'

/** The row of every node outside the running scene, which nobody reads. */
export const NO_ROW = NO_RECORD

/** Where in a row each value lies. Those up to `SIN` are floats, the rest are integers. */
export enum Column {
  X,
  Y,
  SCALE_X,
  SCALE_Y,
  /** 0 to 1. */
  OPACITY,
  ANGLE,
  COS,
  SIN,
  /** `Change`s and `Trait`s. */
  FLAGS,
  FIRST_CHILD,
  NEXT_SIBLING,
  FIRST_RECT,
  COUNT,
}

/** What has changed on a node since its row was last filled. */
export enum Change {
  ANGLE = 1,
  /** What the node itself shows. */
  LOOK = 2,
  /** Which children are active, or their order. */
  CHILDREN = 4,
  ALL = 7,
}

/** What the walk must do for a row besides drawing its rectangles. Few rows have any of these. */
export enum Trait {
  /** Has a drawable that must be asked every frame. */
  LIVE = 8,
  MASK = 16,
}

/**
 * What drawing reads of the active nodes, a row for each. Following ten thousand nodes through their boxes, components
 * and colours spends its time waiting for memory; these rows lie close together. Transform and opacity, which change
 * most, are written straight in; all else is reported as a `Change`, which the next drawing looks into.
 *
 * A pose has a row too. It is the only child of its node's row, and holds the node's look and children.
 */
class DrawTable extends RecordTable<Node> {
  admit(node: Node): void {
    if (node.row !== NO_ROW) return
    const { pose } = node
    this.addRow(node, node, (node.fader?.opacity ?? 255) / 255)
    node.noteChange(Change.ALL)
    if (!pose) return
    this.addRow(node, pose, pose.opacity)
    this.ints[node.row + Column.FIRST_CHILD] = pose.row
  }

  dismiss(node: Node): void {
    if (node.row === NO_ROW) return
    if (node.pose) this.removeRow(node.pose)
    this.removeRow(node)
  }

  /** The row that holds the node's look and children. */
  innerRowOf(node: Node): number {
    return (node.pose ?? node).row
  }

  firstRectOf(node: Node): number {
    return this.ints[this.innerRowOf(node) + Column.FIRST_RECT]
  }

  private addRow(node: Node, placed: Placed, opacity: number): void {
    const row = this.add(node)
    const { floats, ints } = this
    placed.row = row
    floats[row + Column.X] = placed.x
    floats[row + Column.Y] = placed.y
    floats[row + Column.SCALE_X] = placed.scaleX
    floats[row + Column.SCALE_Y] = placed.scaleY
    floats[row + Column.OPACITY] = opacity
    floats[row + Column.ANGLE] = placed.angle
    ints[row + Column.FLAGS] = Change.ANGLE
    ints[row + Column.FIRST_CHILD] = ints[row + Column.NEXT_SIBLING] = ints[row + Column.FIRST_RECT] = NO_RECORD
  }

  private removeRow(placed: Placed): void {
    rectTable.removeList(this.ints[placed.row + Column.FIRST_RECT])
    this.remove(placed.row)
    placed.row = NO_ROW
  }
}

export const drawTable = new DrawTable(Column.COUNT)
