// Turns one picture's markup into pixels, cut down to what is painted.
import { renderAsync } from '@resvg/resvg-js'
import sharp from 'sharp'

const FAINTEST_ALPHA = 2

function paintedArea(pixels, width, height) {
  let [left, top, right, bottom] = [width, height, -1, -1]
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (pixels[(y * width + x) * 4 + 3] < FAINTEST_ALPHA) continue
      left = Math.min(left, x)
      right = Math.max(right, x)
      top = Math.min(top, y)
      bottom = y
    }
  }
  if (right < 0) return { x: 0, y: 0, width: 1, height: 1 }
  // One clear pixel stays around the paint: edges are smooth at every angle without multisampling.
  const [x, y] = [Math.max(left - 1, 0), Math.max(top - 1, 0)]
  return { x, y, width: Math.min(right + 2, width) - x, height: Math.min(bottom + 2, height) - y }
}

/**
 * Returns straight RGBA pixels with their size, and `paint`: where they lie in the picture's box,
 * as [left, top, width, height] in units.
 */
export async function rasterize(picture, fontFile) {
  const { svg, left = 0, top = 0, scale = 1, overhang: [above, after, below, before] = [0, 0, 0, 0] } = picture
  const view = { width: picture.width + before + after, height: picture.height + above + below }
  const [width, height] = [view.width, view.height].map((units) => Math.max(1, Math.round(units * scale)))
  const document =
    `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}" ` +
    `viewBox="${left - before} ${top - above} ${view.width} ${view.height}" preserveAspectRatio="none">${svg}</svg>`
  const font = { loadSystemFonts: false, fontFiles: svg.includes('<text') ? [fontFile] : [] }
  const image = await renderAsync(document, { font }).catch((error) => {
    throw new Error(`${picture.name} cannot be drawn: ${error.message}`)
  })
  const whole = await sharp(image.asPng()).ensureAlpha().raw().toBuffer()
  const area = picture.slice || picture.tiled ? { x: 0, y: 0, width, height } : paintedArea(whole, width, height)
  const pixels = Buffer.alloc(area.width * area.height * 4)
  for (let y = 0; y < area.height; y++) {
    const from = ((area.y + y) * width + area.x) * 4
    whole.copy(pixels, y * area.width * 4, from, from + area.width * 4)
  }
  const [across, down] = [view.width / width, view.height / height]
  const paint = [area.x * across - before, area.y * down - above, area.width * across, area.height * down]
  return { pixels, width: area.width, height: area.height, paint }
}
