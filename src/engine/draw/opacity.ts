import { Component } from '../node/component'
import { Column, drawTable } from './draw-table'

const { OPACITY } = Column

/** Multiplied down the tree. At 0 a node is not drawn but still takes pointer input. */
export class Opacity extends Component {
  static override prefabFields = ['opacity']

  private level = 255

  /** 0 to 255. */
  get opacity(): number {
    return this.level
  }

  set opacity(opacity: number) {
    this.level = opacity
    if (this.node.fader === this) drawTable.floats[this.node.row + OPACITY] = opacity / 255
  }

  override onAttach(): void {
    this.node.fader = this
    this.opacity = this.level
  }
}
