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

/** What is in force while one node draws. The colour drawn is (texel × tint + texel alpha × add) × alpha. */
export class Brush {
  matrix = new Matrix()
  /** 0 to 1: all opacities above, and the tint's own. */
  alpha = 1
  /** Packed with red in the lowest byte. */
  tint = 0xffffff
  add = 0
  grey = false
}

export type MaskPhase = 'open' | 'inside' | 'close' | 'outside'

/** The whole of what a renderer must be able to do. Places are in the space of the brush's matrix. */
export interface Painter {
  readonly brush: Brush
  /** Starts a frame; what follows may draw beyond the 16:9 area, until `beginCanvas`. */
  beginFrame(): void
  beginCanvas(): void
  endFrame(): void
  rect(
    page: Page,
    left: number,
    bottom: number,
    right: number,
    top: number,
    uLeft: number,
    vBottom: number,
    uRight: number,
    vTop: number,
  ): void
  /** Four corners in turn, each as x, y, u, v. A triangle repeats its last corner. */
  corners(page: Page, corners: ArrayLike<number>): void
  /** With the upper left corner of the block at this place. */
  text(block: TextBlock, left: number, top: number): void
  /** A mask is: 'open', its shape, 'inside', the content, 'close', its shape again, 'outside'. Masks nest. */
  mask(phase: MaskPhase, alphaThreshold: number): void
}
