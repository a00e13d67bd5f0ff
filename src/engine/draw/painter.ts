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

  /** Readies it for the next node: white tint, nothing added. */
  dip(matrix: Matrix, alpha: number): void {
    this.matrix = matrix
    this.alpha = alpha
    this.tint = 0xffffff
    this.add = 0
    this.grey = false
  }
}

export type MaskPhase = 'open' | 'inside' | 'close' | 'outside'

/** The whole of what a renderer must be able to do. Places are in the space of the brush's matrix. */
export interface Painter {
  readonly brush: Brush
  /** Starts a frame; what follows may draw beyond the 16:9 area, until `beginCanvas`. */
  beginFrame(): void
  beginCanvas(): void
  endFrame(): void
  /** Eight numbers at `from`: left, bottom, right and top, then the same four edges on the page. */
  rect(page: Page, edges: Float32Array, from: number): void
  /** Four corners in turn, each as x, y, u, v. A triangle repeats its last corner. */
  corners(page: Page, corners: ArrayLike<number>): void
  /** With the upper left corner of the block at this place. */
  text(block: TextBlock, left: number, top: number): void
  /** A mask is: 'open', its shape, 'inside', the content, 'close', its shape again, 'outside'. Masks nest. */
  mask(phase: MaskPhase, alphaThreshold: number): void
}

const edges = new Float32Array(8)

export function paintRect(
  painter: Painter,
  page: Page,
  left: number,
  bottom: number,
  right: number,
  top: number,
  uLeft: number,
  vBottom: number,
  uRight: number,
  vTop: number,
): void {
  edges[0] = left
  edges[1] = bottom
  edges[2] = right
  edges[3] = top
  edges[4] = uLeft
  edges[5] = vBottom
  edges[6] = uRight
  edges[7] = vTop
  painter.rect(page, edges, 0)
}
