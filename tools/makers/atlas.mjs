// Packs rasters into pages.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs'
import sharp from 'sharp'

const PAGE_SIDE = 4096
/** Each raster's outermost pixels are repeated once around it, so that filtering never reads a neighbour. */
const BORDER = 1
/** Lossy pages are a third of the size, but tinted blocks and tiles would show their errors. */
const ENCODINGS = {
  exact: { lossless: true, effort: 3 },
  lossy: { quality: 86, alphaQuality: 90, smartSubsample: true, effort: 4 },
}

function blit({ pixels, width, height }, page, pageWidth, x, y) {
  for (let row = -BORDER; row < height + BORDER; row++) {
    const from = Math.min(Math.max(row, 0), height - 1) * width * 4
    const to = ((y + row) * pageWidth + x) * 4
    pixels.copy(page, to, from, from + width * 4)
    pixels.copy(page, to - 4, from, from + 4)
    pixels.copy(page, to + width * 4, from + (width - 1) * 4, from + width * 4)
  }
}

/** Returns the WebP pages, and for each raster, in order, the index of its page and its corner there. */
export async function pack(rasters, exact) {
  const packer = new MaxRectsPacker(PAGE_SIDE, PAGE_SIDE, 0, { smart: true, pot: false, square: false })
  packer.addArray(
    rasters.map(({ width, height }, index) => ({ width: width + 2 * BORDER, height: height + 2 * BORDER, index })),
  )
  const places = []
  const pages = packer.bins.map(async ({ width, height, rects }, page) => {
    const pixels = Buffer.alloc(width * height * 4)
    for (const rect of rects) {
      const [x, y] = [rect.x + BORDER, rect.y + BORDER]
      places[rect.index] = { page, x, y }
      blit(rasters[rect.index], pixels, width, x, y)
    }
    const image = sharp(pixels, { raw: { width, height, channels: 4 } })
    return { width, height, bytes: await image.webp(exact ? ENCODINGS.exact : ENCODINGS.lossy).toBuffer() }
  })
  return { pages: await Promise.all(pages), places }
}
