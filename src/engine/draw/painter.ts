import type { Page } from '../assets/sprite-frame'
import type { TextBlock } from '../text/text-block'

/** From a node's own space to screen space: x' = a·x + c·y + tx, y' = b·x + d·y + ty. */
export class Matrix {
  a = 1
  b = 0
  c = 0
  d = 1
  tx = 0
  ty = 0
}

export class Space extends Matrix {
  /** 0 to 1: all opacities down to the node. */
  alpha = 1
  private below: Space | null = null

  /** One object serves all nodes of the next depth in turn. */
  get inner(): Space {
    this.below ??= new Space()
    return this.below
  }
}

/** What is in force while one node paints. The colour drawn is (texel × tint + texel alpha × add) × alpha. */
export class Brush {
  space = new Space()
  /** 0 to 1: that of the space, and the tint's own. */
  alpha = 1
  /** Packed with red in the lowest byte. */
  tint = 0xffffff
  add = 0
  grey = false

  /** Readies it for the next node: white tint, nothing added. */
  dip(space: Space): void {
    this.space = space
    this.alpha = space.alpha
    this.tint = 0xffffff
    this.add = 0
    this.grey = false
  }
}

export type MaskPhase = 'open' | 'inside' | 'close' | 'outside'

/** The whole of what a renderer must be able to do. */
export interface Painter {
  readonly brush: Brush
  /** Starts a frame; what follows may draw beyond the 16:9 area, until `beginCanvas`. */
  beginFrame(): void
  beginCanvas(): void
  endFrame(): void
  /** A list of the `rectTable`. Nearly all that is seen comes this way. */
  rects(first: number, space: Space): void
  /** With the brush: four corners in turn, each as x, y, u, v. A triangle repeats its last corner. */
  corners(page: Page, corners: ArrayLike<number>): void
  /**
   * With the brush, and the upper left corner of the block at this place. Given `from` and `to`, it shows no more than
   * what lies between them, from the block's left edge.
   */
  text(block: TextBlock, left: number, top: number, from?: number, to?: number): void
  /** Renders a text that will be shown soon, so that the frame that shows it does not have to. */
  prepareText(block: TextBlock): void
  /** A mask is: 'open', its shape, 'inside', the content, 'close', its shape again, 'outside'. Masks nest. */
  mask(phase: MaskPhase, alphaThreshold: number): void
}
