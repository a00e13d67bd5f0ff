import type { PageImage } from '../core/platform'
import { Asset } from './asset'
import type { FrameRow } from './manifest'
import type { RemoteFile } from './remote-file'

/** One texture. The renderer makes the page without a file itself, from `BUILT_IN_PIXELS`. */
export interface Page {
  readonly width: number
  readonly height: number
  readonly file: RemoteFile<PageImage> | null
}

/** A picture on a page. Its measures are known from the start; the pixels may arrive later. */
export class SpriteFrame extends Asset {
  /** The untrimmed box in canvas units. */
  readonly width: number
  readonly height: number
  readonly anchorX: number
  readonly anchorY: number
  /** Left, top, right, bottom. */
  readonly slice: readonly number[] | null
  /** The edges of the pixels in canvas units from the box's lower left corner. */
  readonly left: number
  readonly right: number
  readonly bottom: number
  readonly top: number
  /** The same edges on the page, 0 to 1. */
  readonly uLeft: number
  readonly uRight: number
  readonly vBottom: number
  readonly vTop: number

  constructor(
    path: string,
    readonly page: Page,
    row: Omit<FrameRow, 'page'>,
  ) {
    super(path)
    const [x, y, pixelsWide, pixelsHigh] = row.rect
    this.width = row.size[0]
    this.height = row.size[1]
    const [left, top, width, height] = row.drawn ?? [0, 0, this.width, this.height]
    this.anchorX = row.anchor?.[0] ?? 0.5
    this.anchorY = row.anchor?.[1] ?? 0.5
    this.slice = row.slice ?? null
    this.left = left
    this.right = left + width
    this.top = this.height - top
    this.bottom = this.top - height
    this.uLeft = x / page.width
    this.uRight = (x + pixelsWide) / page.width
    this.vTop = y / page.height
    this.vBottom = (y + pixelsHigh) / page.height
  }

  /** The place on the page of a distance from the box's left edge. */
  uAt(x: number): number {
    return this.uLeft + ((x - this.left) / (this.right - this.left)) * (this.uRight - this.uLeft)
  }

  /** The place on the page of a distance from the box's lower edge. */
  vAt(y: number): number {
    return this.vBottom + ((y - this.bottom) / (this.top - this.bottom)) * (this.vTop - this.vBottom)
  }
}

const [WHITE, DARK] = [0xffffffff, 0xff38182a]

export const BUILT_IN_PAGE: Page = { width: 4, height: 2, file: null }
/** Red in the lowest byte. */
export const BUILT_IN_PIXELS = Uint32Array.of(WHITE, WHITE, DARK, DARK, WHITE, WHITE, DARK, DARK)

/** Plain white, for rectangles of any colour. */
export const WHITE_FRAME = new SpriteFrame('white', BUILT_IN_PAGE, { rect: [0.5, 0.5, 1, 1], size: [2, 2] })
/** Shown wherever a picture is missing. */
export const STAND_IN_FRAME = new SpriteFrame('stand-in', BUILT_IN_PAGE, { rect: [2.5, 0.5, 1, 1], size: [64, 64] })
