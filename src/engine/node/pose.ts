import { Column, drawTable } from '../draw/draw-table'
import { Placed } from './placed'

const { OPACITY } = Column

/** A second transform inside a node's own, for drawing alone: animations write it while the game moves the node. */
export class Pose extends Placed {
  private level = 1

  /** 0 to 1. */
  get opacity(): number {
    return this.level
  }

  set opacity(opacity: number) {
    this.level = drawTable.floats[this.row + OPACITY] = opacity
  }

  clear(): void {
    this.x = this.y = this.angle = 0
    this.scaleX = this.scaleY = this.opacity = 1
  }
}
