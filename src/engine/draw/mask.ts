import { type SpriteFrame, WHITE_FRAME } from '../assets/sprite-frame'
import { Component } from '../node/component'
import { Change } from './draw-table'
import type { RectTable } from './rect-table'
import { addSliced } from './sprite-shapes'

/** Cuts the node's children to its box or, given a frame, to that picture. Pointer input is cut to the box. */
export class Mask extends Component {
  static override prefabFields = ['frame', 'alphaThreshold']

  frame: SpriteFrame | null = null
  alphaThreshold = 0.1

  override onAttach(): void {
    this.node.mask = this
    this.node.noteChange(Change.LOOK)
  }

  addRects(rects: RectTable): void {
    addSliced(rects, this.frame ?? WHITE_FRAME, this.node.box, true)
  }
}
