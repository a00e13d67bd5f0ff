import { Change } from '../draw/draw-table'
import type { Node } from './node'

/** A node's rectangle. Its size is independent of the scale and never changes the children; 0 × 0 is legal. */
export class Box {
  /** For the pointer, a box that is narrower or lower than this counts as this large, around its middle. */
  leastHitSide = 0
  private shareX = 0.5
  private shareY = 0.5
  private w = 0
  private h = 0
  private order = 0

  constructor(private readonly node: Node) {}

  get valid(): boolean {
    return this.node.valid
  }

  get width(): number {
    return this.w
  }

  set width(width: number) {
    this.setSize(width, this.h)
  }

  get height(): number {
    return this.h
  }

  set height(height: number) {
    this.setSize(this.w, height)
  }

  /** 0 is the left edge. The node's origin is its anchor point. */
  get anchorX(): number {
    return this.shareX
  }

  set anchorX(x: number) {
    this.setAnchor(x, this.shareY)
  }

  /** 0 is the lower edge. */
  get anchorY(): number {
    return this.shareY
  }

  set anchorY(y: number) {
    this.setAnchor(this.shareX, y)
  }

  /** Among siblings the higher is drawn later, hit first and laid out last; equals keep their child order. */
  get priority(): number {
    return this.order
  }

  set priority(priority: number) {
    if (priority === this.order) return
    this.order = priority
    this.node.parent?.invalidateDrawOrder(this.node)
  }

  /** The left edge in the node's own space. */
  get left(): number {
    return -this.anchorX * this.w
  }

  get bottom(): number {
    return -this.anchorY * this.h
  }

  setSize(width: number, height: number): void {
    if (width === this.w && height === this.h) return
    this.w = width
    this.h = height
    this.node.noteChange(Change.LOOK)
    this.node.emit('size-changed')
  }

  setAnchor(x: number, y: number): void {
    this.shareX = x
    this.shareY = y
    this.node.noteChange(Change.LOOK)
  }

  /** Whether a point of the node's own space lies inside. An empty box holds nothing. */
  holds(x: number, y: number): boolean {
    const across = Math.abs(x - this.left - this.w / 2)
    const up = Math.abs(y - this.bottom - this.h / 2)
    const least = this.leastHitSide
    return this.w > 0 && this.h > 0 && 2 * across <= Math.max(this.w, least) && 2 * up <= Math.max(this.h, least)
  }
}
