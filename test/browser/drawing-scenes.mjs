import { engine, label, Mask, node, SpriteFrame, sprite, use, WHITE_FRAME } from '@/engine'
import { HeadlessPlatform } from '@/platform/headless/headless-platform'
import { WebGlPainter } from '@/render/webgl/webgl-painter'

const canvas = document.querySelector('canvas')
const renderer = new WebGlPainter(canvas)
const gl = canvas.getContext('webgl2')

const square = (side, options = {}, look = {}) =>
  sprite('Square', WHITE_FRAME, { size: [side, side], ...options, sprite: { tint: '#ff0000', ...look } })

/** A picture that lies `margin` pixels inside a square page of 256. */
function drawn(margin, paint) {
  const side = 256
  const pixels = new OffscreenCanvas(side, side)
  const pen = pixels.getContext('2d')
  pen.fillStyle = 'white'
  paint(pen, side)
  const file = { content: { pixels, isDecoded: true, release() {} } }
  const inner = side - 2 * margin
  const row = { rect: [margin, margin, inner, inner], size: [inner, inner] }
  return new SpriteFrame('Drawn', { width: side, height: side, file }, row)
}

/** Each second pair of columns is white, the others are clear. */
const stripes = drawn(0, (pen, side) => {
  for (let x = 1; x < side; x += 4) pen.fillRect(x, 0, 2, side)
})

/** Clear, with its one pixel of border, on a page that is white around it. */
const clearAmongWhite = drawn(64, (pen, side) => {
  pen.fillRect(0, 0, side, side)
  pen.clearRect(63, 63, side - 126, side - 126)
})

/** The colours at places given in canvas units from the middle. */
function colours(content, ...places) {
  engine.start({ platform: new HeadlessPlatform(), renderer })
  engine.scene.addChild(node('Middle', { x: 960, y: 540 }, content))
  engine.draw()
  const scale = canvas.width / 1920
  return places.map(([x, y]) => {
    const pixel = new Uint8Array(4)
    gl.readPixels((960 + x) * scale, (540 + y) * scale, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel)
    return [...pixel.subarray(0, 3)]
  })
}

function picture() {
  const pixels = new Uint8Array(4 * canvas.width * canvas.height)
  gl.readPixels(0, 0, canvas.width, canvas.height, gl.RGBA, gl.UNSIGNED_BYTE, pixels)
  return pixels
}

const once = (name) =>
  new Promise((resolve) => canvas.addEventListener(name, () => setTimeout(resolve), { once: true }))

window.scenes = {
  addedColour: () => colours(square(100, {}, { tint: '#643200', add: '#aaaaaa' }), [0, 0]),
  fadedParent: () => colours(node('Parent', { opacity: 0 }, square(100)), [0, 0]),
  turnedChild: () => colours(node('Parent', { angle: 90, scale: [2, 1] }, square(40, { x: 100 })), [0, 200], [0, -200]),
  nestedMasks() {
    const inner = node('Inner', { x: 100, size: [200, 200], with: [use(Mask)] }, square(1000))
    return colours(node('Outer', { size: [200, 200], with: [use(Mask)] }, inner), [50, 0], [-50, 0], [150, 0])
  },
  /** The page is halved in the middle of the mask. */
  maskedNewPicture() {
    const picture = drawn(0, (pen, side) => pen.fillRect(0, 0, side, side))
    const cut = node('Cut', { size: [200, 200], with: [use(Mask)] }, sprite('New', picture), square(1000))
    return colours(cut, [50, 0], [150, 0])
  },
  clockwiseQuarter() {
    const ring = square(400, {}, { mode: 'radial', fillStart: 0.25, fillRange: -0.25 })
    return colours(ring, [150, 180], [100, -100], [-100, -100], [-100, 100])
  },
  /** Each pixel shows four columns, two of them white. */
  smallStripes: () => colours(sprite('Stripes', stripes), [0, 0], [50, 30]),
  /** From above through a dash. Where two colours meet, their mix takes one pixel. */
  bigLetters() {
    const outline = { color: '#2a1838', width: 40 }
    const look = { fontSize: 400, color: '#ff0000', outline, lip: { color: '#00ff00', depth: 20 } }
    const column = Array.from({ length: 150 }, (_, i) => [0, 300 - 4 * i])
    const seen = colours(label('Dash', '—', { label: look }), ...column).map(String)
    return seen.filter((colour, i) => colour === seen[i + 1] && colour !== seen[i - 1])
  },
  /** Two edges of the picture lie just beside the middles of the pixels that are looked at. */
  smallNeighbours: () => colours(sprite('Clear', clearAmongWhite, { x: 1.9, y: 1.9 }), [-62, 0], [0, -62]),
  /** More text than the sheet holds, for long enough that it fills, is cleared and fills again. */
  lastingTexts() {
    const texts = Array.from({ length: 60 }, (_, i) =>
      label('Text', `${i}`, { x: (i % 10) * 180 - 800, y: (i % 6) * 170 - 450, label: { fontSize: 100 + i } }),
    )
    colours(texts)
    const first = picture()
    const worstByFrame = [100, 215, 60].map((frames) => {
      for (let frame = 0; frame < frames; frame++) engine.draw()
      return picture().reduce((worst, level, i) => Math.max(worst, Math.abs(level - first[i])), 0)
    })
    return { showsText: new Set(first).size > 100, stays: Math.max(...worstByFrame) <= 2 }
  },
  async afterLostContext() {
    const control = gl.getExtension('WEBGL_lose_context')
    control.loseContext()
    await once('webglcontextlost')
    engine.draw()
    control.restoreContext()
    await once('webglcontextrestored')
    return colours(square(100), [0, 0])
  },
}
