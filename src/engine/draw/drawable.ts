import { Component } from '../node/component'
import { Change } from './draw-table'
import type { Painter } from './painter'
import type { RectTable } from './rect-table'

/** A component that shows something. A node has at most one, drawn below its children. */
export abstract class Drawable extends Component {
  /** A live one is asked to `paint` in every frame. All others are rectangles, which is much cheaper. */
  get isLive(): boolean {
    return true
  }

  override onAttach(): void {
    this.node.drawable = this
    this.onLookChange()
  }

  override onEnable(): void {
    this.onLookChange()
  }

  override onDisable(): void {
    this.onLookChange()
  }

  /** They are kept until the node's box changes or `onLookChange` is called. */
  addRects(_rects: RectTable): void {}

  /** The brush arrives with the node's space, a white tint and nothing added. */
  paint(_painter: Painter): void {}

  protected onLookChange(): void {
    this.node.noteChange(Change.LOOK)
  }
}
