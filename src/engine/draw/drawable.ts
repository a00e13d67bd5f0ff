import { Component } from '../node/component'
import { Change } from './draw-table'
import type { Painter } from './painter'

/** A component that shows something. A node has at most one, drawn below its children. */
export abstract class Drawable extends Component {
  override onAttach(): void {
    this.node.drawable = this
    this.node.noteChange(Change.LOOK)
  }

  /** The brush arrives with the node's matrix and opacity, a white tint and nothing added. */
  abstract paint(painter: Painter): void
}
