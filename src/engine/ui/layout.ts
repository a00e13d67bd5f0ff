import { CANVAS_HEIGHT, CANVAS_WIDTH, platform } from '../core/runtime'
import { Roster } from '../frame/roster'
import { Component } from '../node/component'
import type { Node } from '../node/node'

type LayoutType = 'horizontal' | 'vertical' | 'grid'

const layouts = new Roster<Layout>(followChange)

/**
 * Lines the active children up, left to right and top to bottom in drawing order, by their unscaled sizes. A row leaves
 * y alone and a column x. It acts at the end of a frame in which something that it depends on has changed.
 */
export class Layout extends Component {
  static override prefabFields = [
    ...['type', 'columns', 'spacingX', 'spacingY', 'grow'],
    ...['paddingLeft', 'paddingRight', 'paddingTop', 'paddingBottom'],
  ]

  type: LayoutType = 'horizontal'
  columns = 1
  spacingX = 0
  spacingY = 0
  paddingLeft = 0
  paddingRight = 0
  paddingTop = 0
  paddingBottom = 0
  /** The box takes the size of the content along the line; a grid's in both directions. */
  grow = true
  /** All that the last arrangement depended on. */
  private readonly seen: unknown[] = []
  private seenCount = 0
  private changed = false

  override onArrange(): void {
    if (this.enabled) this.updateLayout()
  }

  override onEnable(): void {
    layouts.join(this)
  }

  override onDisable(): void {
    layouts.leave(this)
  }

  /** At once, and on its own children only. */
  updateLayout(): void {
    const children = this.node.drawOrder.filter((child) => child.active)
    const perRow = { horizontal: children.length, vertical: 1, grid: this.columns }[this.type]
    const rows: Node[][] = []
    for (let i = 0; i < children.length; i += Math.max(1, perRow)) rows.push(children.slice(i, i + Math.max(1, perRow)))
    const heights = rows.map((row) => Math.max(...row.map((child) => child.box.height)))
    if (this.grow) this.growAround(rows, heights)

    const { box } = this.node
    let top = box.bottom + box.height - this.paddingTop
    rows.forEach((row, index) => {
      let left = box.left + this.paddingLeft
      for (const child of row) {
        if (this.type !== 'vertical') child.x = left - child.box.left
        if (this.type !== 'horizontal') child.y = top - child.box.height - child.box.bottom
        left += child.box.width + this.spacingX
      }
      top -= heights[index] + this.spacingY
    })
    this.hasChanged()
  }

  /** Compares with what it saw last time and remembers what it sees now. */
  hasChanged(): boolean {
    const { box, drawOrder } = this.node
    this.seenCount = 0
    this.changed = false
    this.see(this.type, this.columns, this.spacingX, this.spacingY)
    this.see(this.paddingLeft, this.paddingRight, this.paddingTop, this.paddingBottom)
    this.see(box.width, box.height, box.anchorX, box.anchorY)
    for (let i = 0; i < drawOrder.length; i++) {
      const child = drawOrder[i]
      if (child.active) this.see(child, child.box.width, child.box.height, child.box.anchorX + 10 * child.box.anchorY)
    }
    if (this.seen.length === this.seenCount) return this.changed
    this.seen.length = this.seenCount
    return true
  }

  private see(a: unknown, b: number, c: number, d: number): void {
    const { seen, seenCount: at } = this
    this.seenCount += 4
    if (seen[at] === a && seen[at + 1] === b && seen[at + 2] === c && seen[at + 3] === d) return
    seen.splice(at, 4, a, b, c, d)
    this.changed = true
  }

  private growAround(rows: readonly Node[][], heights: readonly number[]): void {
    const { box } = this.node
    const widths = rows.map((row) =>
      lengthOf(
        row.map((child) => child.box.width),
        this.spacingX,
      ),
    )
    const width = Math.max(0, ...widths) + this.paddingLeft + this.paddingRight
    const height = lengthOf(heights, this.spacingY) + this.paddingTop + this.paddingBottom
    box.setSize(this.type === 'vertical' ? box.width : width, this.type === 'horizontal' ? box.height : height)
  }
}

function lengthOf(lengths: readonly number[], spacing: number): number {
  return lengths.reduce((sum, length) => sum + length, 0) + spacing * Math.max(0, lengths.length - 1)
}

/** The layouts around one depend on its size, so they have the last word, whichever had its turn first. */
function followChange(layout: Layout): void {
  if (!layout.hasChanged()) return
  layout.updateLayout()
  for (let above = layout.node.parent; above; above = above.parent) {
    const outer = above.getComponent(Layout)
    if (outer?.running && outer.hasChanged()) outer.updateLayout()
  }
}

export function updateChangedLayouts(): void {
  layouts.pass(0)
}

/**
 * Keeps distances to the edges of the parent's box; two opposite edges stretch the node. It acts once, when the node
 * joins the scene, so that screens can tween from there, and again only by `align`.
 */
export class Align extends Component {
  static override prefabFields = ['left', 'right', 'top', 'bottom']

  left: number | null = null
  right: number | null = null
  top: number | null = null
  bottom: number | null = null

  override onPlace(): void {
    this.align()
  }

  align(): void {
    const { node, left, right, top, bottom } = this
    const outer = node.parent?.box
    if (!outer) return
    const { box } = node
    if (left !== null && right !== null) box.width = outer.width - left - right
    if (top !== null && bottom !== null) box.height = outer.height - top - bottom
    if (left !== null) node.x = outer.left + left - box.left * node.scaleX
    else if (right !== null) node.x = outer.left + outer.width - right - (box.left + box.width) * node.scaleX
    if (bottom !== null) node.y = outer.bottom + bottom - box.bottom * node.scaleY
    else if (top !== null) node.y = outer.bottom + outer.height - top - (box.bottom + box.height) * node.scaleY
  }
}

/** Makes its node, a child of a screen's root, the canvas less the device's cut-outs. */
export class SafeArea extends Component {
  override onPlace(): void {
    const { left, right, top, bottom } = platform().display.safeInsets()
    this.node.box.setSize(CANVAS_WIDTH - left - right, CANVAS_HEIGHT - top - bottom)
    this.node.setPosition((left - right) / 2, (bottom - top) / 2)
  }
}
