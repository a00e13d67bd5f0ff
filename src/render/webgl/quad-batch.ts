import {
  type Brush,
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  NO_RECORD,
  type Page,
  RectColumn,
  rectTable,
  type Space,
  type TextPaints,
} from '@/engine'
import type { PageTextures } from './page-textures'
import { GREY_FLAG, LETTERS_FLAG, TEXTURE_SLOTS } from './program'
import type { Texture } from './texture'

/** x, y, u, v as floats; tint with alpha, and the added colour with the slot, as bytes. */
const WORDS_PER_VERTEX = 6
const WORDS_PER_QUAD = 4 * WORDS_PER_VERTEX
/** As many as 16-bit indices can reach. */
const MAX_QUADS = 16_000

// Private copies, which the script engine builds into the code of the loop over all rectangles.
const { LEFT, BOTTOM, RIGHT, TOP, U_LEFT, V_BOTTOM, U_RIGHT, V_TOP, ALPHA, TINT, ADD, GREY, NEXT } = RectColumn
const [rects, NONE, WIDTH, HEIGHT] = [rectTable, NO_RECORD, CANVAS_WIDTH, CANVAS_HEIGHT]

const floats = new Float32Array(MAX_QUADS * WORDS_PER_QUAD)
const ints = new Int32Array(floats.buffer)
const onScreen = new Float32Array(16)
const ALL_SIDES = 15

const alphaByte = (alpha: number) => (alpha < 1 ? alpha * 255 + 0.5 : 255) << 24
const slotByte = ({ slot }: Texture, grey: boolean) => (grey ? slot + GREY_FLAG : slot) << 24

function writeColors(at: number, tintAndAlpha: number, addAndSlot: number): void {
  ints[at + 4] = ints[at + 10] = ints[at + 16] = ints[at + 22] = tintAndAlpha
  ints[at + 5] = ints[at + 11] = ints[at + 17] = ints[at + 23] = addAndSlot
}

/** A page at half its size mixes the outermost pixels of a picture with those of its neighbours. */
function leaveOutEdges(at: number, { width, height }: Page): void {
  const u = Math.sign(floats[at + 8] - floats[at + 2]) / width
  const v = Math.sign(floats[at + 15] - floats[at + 3]) / height
  floats[at + 2] = floats[at + 20] = floats[at + 2] + u
  floats[at + 8] = floats[at + 14] = floats[at + 8] - u
  floats[at + 3] = floats[at + 9] = floats[at + 3] + v
  floats[at + 15] = floats[at + 21] = floats[at + 15] - v
}

/**
 * Collects quads in one buffer and draws them when it, or its set of textures, is full. An instance for each quad would
 * need half the words, but browsers without a graphics card then take six times as long.
 */
export class QuadBatch {
  /** How far beyond the canvas a quad can still be seen. */
  overscan = 0
  /** Texels for one unit from which a page is read at half its size. */
  halvedFrom = Infinity
  private quads = 0
  private serial = 1
  /** By slot. A texture keeps its slot from batch to batch until another needs it. */
  private readonly bound: Texture[] = []

  constructor(
    private readonly gl: WebGL2RenderingContext,
    private readonly pages: PageTextures,
  ) {
    const indices = new Uint16Array(MAX_QUADS * 6)
    for (let quad = 0; quad < MAX_QUADS; quad++) {
      const first = quad * 4
      indices.set([first, first + 1, first + 2, first, first + 2, first + 3], quad * 6)
    }
    gl.bindBuffer(gl.ELEMENT_ARRAY_BUFFER, gl.createBuffer())
    gl.bufferData(gl.ELEMENT_ARRAY_BUFFER, indices, gl.STATIC_DRAW)
    gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer())
    const stride = WORDS_PER_VERTEX * 4
    gl.vertexAttribPointer(0, 2, gl.FLOAT, false, stride, 0)
    gl.vertexAttribPointer(1, 2, gl.FLOAT, false, stride, 8)
    gl.vertexAttribPointer(2, 4, gl.UNSIGNED_BYTE, true, stride, 16)
    gl.vertexAttribPointer(3, 4, gl.UNSIGNED_BYTE, true, stride, 20)
    for (let attribute = 0; attribute < 4; attribute++) gl.enableVertexAttribArray(attribute)
  }

  /** See `Painter.rects`. */
  addRects(first: number, { a, b, c, d, tx, ty, alpha }: Space): void {
    const { floats: edges, ints: words } = rects
    for (let rect = first; rect !== NONE; rect = words[rect + NEXT]) {
      const page = rects.ownerOf(rect)
      const whole = this.pages.of(page)
      const left = edges[rect + LEFT]
      const bottom = edges[rect + BOTTOM]
      const width = edges[rect + RIGHT] - left
      const height = edges[rect + TOP] - bottom
      const x = a * left + c * bottom + tx
      const y = b * left + d * bottom + ty
      const acrossX = a * width
      const acrossY = b * width
      const upX = c * height
      const upY = d * height
      const offX = Math.abs(2 * x + acrossX + upX - WIDTH) - Math.abs(acrossX) - Math.abs(upX) - WIDTH
      const offY = Math.abs(2 * y + acrossY + upY - HEIGHT) - Math.abs(acrossY) - Math.abs(upY) - HEIGHT
      if (!whole || offX > this.overscan || offY > this.overscan) continue

      let texture = whole
      if (this.halvedFrom < Infinity) {
        const texels = page.width * Math.abs(edges[rect + U_RIGHT] - edges[rect + U_LEFT])
        if (texels > this.halvedFrom * Math.hypot(acrossX, acrossY)) texture = this.pages.halfOf(page) ?? whole
      }
      const at = this.reserve(texture)
      floats[at] = x
      floats[at + 1] = y
      floats[at + 6] = x + acrossX
      floats[at + 7] = y + acrossY
      floats[at + 12] = x + acrossX + upX
      floats[at + 13] = y + acrossY + upY
      floats[at + 18] = x + upX
      floats[at + 19] = y + upY
      floats[at + 2] = floats[at + 20] = edges[rect + U_LEFT]
      floats[at + 3] = floats[at + 9] = edges[rect + V_BOTTOM]
      floats[at + 8] = floats[at + 14] = edges[rect + U_RIGHT]
      floats[at + 15] = floats[at + 21] = edges[rect + V_TOP]
      if (texture.isHalf) leaveOutEdges(at, page)
      const tint = words[rect + TINT] | alphaByte(alpha * edges[rect + ALPHA])
      writeColors(at, tint, words[rect + ADD] | slotByte(texture, words[rect + GREY] !== 0))
    }
  }

  /** See `Painter.corners`. `paints` fill in the colours of a text. */
  addCorners(texture: Texture, corners: ArrayLike<number>, brush: Brush, paints: TextPaints | null = null): void {
    const { space, alpha } = brush
    const { a, b, c, d, tx, ty } = space
    let beyondForAll = ALL_SIDES
    for (let i = 0; i < 16; i += 4) {
      const x = a * corners[i] + c * corners[i + 1] + tx
      const y = b * corners[i] + d * corners[i + 1] + ty
      onScreen[i] = x
      onScreen[i + 1] = y
      beyondForAll &= this.sidesBeyond(x, y)
    }
    if (beyondForAll !== 0) return

    const first = this.reserve(texture)
    for (let i = 0, at = first; i < 16; i += 4, at += WORDS_PER_VERTEX) {
      floats[at] = onScreen[i]
      floats[at + 1] = onScreen[i + 1]
      floats[at + 2] = corners[i + 2]
      floats[at + 3] = corners[i + 3]
    }
    if (paints)
      writeColors(first, paints.letters | alphaByte(alpha), paints.lip | ((texture.slot + LETTERS_FLAG) << 24))
    else writeColors(first, brush.tint | alphaByte(alpha), brush.add | slotByte(texture, brush.grey))
  }

  flush(): void {
    if (this.quads === 0) return
    const { gl } = this
    gl.bufferData(gl.ARRAY_BUFFER, floats, gl.STREAM_DRAW, 0, this.quads * WORDS_PER_QUAD)
    gl.drawElements(gl.TRIANGLES, this.quads * 6, gl.UNSIGNED_SHORT, 0)
    this.quads = 0
    this.serial++
  }

  /** A bit for each edge of what can be seen that the point lies beyond. */
  private sidesBeyond(x: number, y: number): number {
    const { overscan } = this
    return (
      (x < -overscan ? 1 : 0) |
      (x > WIDTH + overscan ? 2 : 0) |
      (y < -overscan ? 4 : 0) |
      (y > HEIGHT + overscan ? 8 : 0)
    )
  }

  /** Takes the next quad and returns where its first vertex begins. */
  private reserve(texture: Texture): number {
    if (this.quads === MAX_QUADS) this.flush()
    if (texture.batch !== this.serial) this.admit(texture)
    return this.quads++ * WORDS_PER_QUAD
  }

  private admit(texture: Texture): void {
    const { gl, bound } = this
    if (bound[texture.slot] !== texture) {
      texture.slot = bound.length < TEXTURE_SLOTS ? bound.length : this.vacateSlot()
      bound[texture.slot] = texture
      gl.activeTexture(gl.TEXTURE0 + texture.slot)
      gl.bindTexture(gl.TEXTURE_2D, texture.handle)
    }
    texture.batch = this.serial
  }

  /** Returns the slot that has been idle for longest, after drawing the batch if that uses them all. */
  private vacateSlot(): number {
    const { bound } = this
    let idlest = 0
    for (let slot = 1; slot < TEXTURE_SLOTS; slot++) if (bound[slot].batch <= bound[idlest].batch) idlest = slot
    if (bound[idlest].batch === this.serial) this.flush()
    return idlest
  }
}
