import { Brush, CANVAS_HEIGHT, CANVAS_WIDTH, type MaskPhase, type Page, type Painter, type TextBlock } from '@/engine'
import { PageTextures } from './page-textures'
import { createProgram, GREY_FLAG, type Program, WORDS_PER_VERTEX } from './program'
import { QuadBatch, type Texture } from './quad-batch'
import { TextTextures } from './text-textures'

/** Beyond this many pixels for a canvas unit the pictures have no more to show. */
const FINEST_RESOLUTION = 1.5
const INK = [0x2a / 255, 0x18 / 255, 0x38 / 255] as const

/** A text fills its whole texture. */
const textEdges = Float32Array.of(0, 0, 0, 0, 0, 1, 1, 0)

/** All that is lost with the context. */
interface Device {
  batch: QuadBatch
  pages: PageTextures
  texts: TextTextures
  plain: Program
  masking: Program
}

/** Writes the scene straight into one vertex buffer each frame: there is no second scene graph to keep in step. */
export class WebGlPainter implements Painter {
  readonly brush = new Brush()
  private readonly gl: WebGL2RenderingContext
  private device: Device
  private pixelsPerUnit = 1
  private maskDepth = 0
  /** How far beyond the canvas a quad can still be seen. */
  private overscan = 0

  /** Throws where the browser has no WebGL 2. */
  constructor(private readonly canvas: HTMLCanvasElement) {
    const options: WebGLContextAttributes = {
      alpha: false,
      antialias: false,
      depth: false,
      stencil: true,
      powerPreference: 'high-performance',
    }
    const gl = canvas.getContext('webgl2', options)
    if (!gl) throw new Error('This browser cannot draw with WebGL 2')
    this.gl = gl
    this.device = createDevice(gl)
    canvas.addEventListener('webglcontextlost', (event) => event.preventDefault())
    canvas.addEventListener('webglcontextrestored', () => {
      this.device = createDevice(gl)
    })
  }

  beginFrame(): void {
    const { gl, canvas } = this
    this.fitToWindow()
    this.device.texts.beginFrame(this.pixelsPerUnit)
    this.maskDepth = 0
    this.overscan = Infinity
    gl.viewport(0, 0, canvas.width, canvas.height)
    gl.disable(gl.SCISSOR_TEST)
    gl.clearColor(...INK, 1)
    gl.clear(gl.COLOR_BUFFER_BIT | gl.STENCIL_BUFFER_BIT)
    this.drawContent()
  }

  beginCanvas(): void {
    const { gl, canvas, pixelsPerUnit } = this
    this.device.batch.flush()
    this.overscan = 0
    const width = Math.round(CANVAS_WIDTH * pixelsPerUnit)
    const height = Math.round(CANVAS_HEIGHT * pixelsPerUnit)
    gl.enable(gl.SCISSOR_TEST)
    gl.scissor(Math.round((canvas.width - width) / 2), Math.round((canvas.height - height) / 2), width, height)
    gl.clear(gl.COLOR_BUFFER_BIT)
  }

  endFrame(): void {
    this.device.batch.flush()
    this.device.pages.endFrame(this.device.texts.bytes)
  }

  rect(page: Page, edges: Float32Array, from: number): void {
    const texture = this.device.pages.of(page)
    if (texture) this.quad(texture, edges, from)
  }

  text(block: TextBlock, left: number, top: number): void {
    const { texture, width, height, margin } = this.device.texts.of(block)
    textEdges[0] = left - margin
    textEdges[1] = top + margin - height
    textEdges[2] = left - margin + width
    textEdges[3] = top + margin
    this.quad(texture, textEdges, 0)
  }

  corners(page: Page, corners: ArrayLike<number>): void {
    const texture = this.device.pages.of(page)
    if (!texture) return
    const { a, b, c, d, tx, ty } = this.brush.matrix
    const { floats } = this.device.batch
    for (let i = 0, at = this.reserve(texture); i < 16; i += 4, at += WORDS_PER_VERTEX) {
      floats[at] = a * corners[i] + c * corners[i + 1] + tx
      floats[at + 1] = b * corners[i] + d * corners[i + 1] + ty
      floats[at + 2] = corners[i + 2]
      floats[at + 3] = corners[i + 3]
    }
  }

  /** The stencil buffer counts how many masks hold a pixel. */
  mask(phase: MaskPhase, alphaThreshold: number): void {
    const { gl } = this
    const { batch, masking } = this.device
    batch.flush()
    if (phase === 'inside' || phase === 'outside') {
      this.maskDepth += phase === 'inside' ? 1 : -1
      this.drawContent()
      return
    }
    this.use(masking)
    gl.uniform1f(masking.threshold, alphaThreshold)
    gl.enable(gl.STENCIL_TEST)
    gl.colorMask(false, false, false, false)
    gl.stencilFunc(gl.EQUAL, this.maskDepth, 0xff)
    gl.stencilOp(gl.KEEP, gl.KEEP, phase === 'open' ? gl.INCR : gl.DECR)
  }

  private drawContent(): void {
    const { gl } = this
    this.use(this.device.plain)
    gl.colorMask(true, true, true, true)
    if (this.maskDepth === 0) gl.disable(gl.STENCIL_TEST)
    gl.stencilFunc(gl.EQUAL, this.maskDepth, 0xff)
    gl.stencilOp(gl.KEEP, gl.KEEP, gl.KEEP)
  }

  private use(program: Program): void {
    const across = (2 * this.pixelsPerUnit) / this.canvas.width
    const up = (2 * this.pixelsPerUnit) / this.canvas.height
    this.gl.useProgram(program.handle)
    this.gl.uniform4f(program.toClip, across, up, (-across * CANVAS_WIDTH) / 2, (-up * CANVAS_HEIGHT) / 2)
  }

  private fitToWindow(): void {
    const { canvas } = this
    const cssPerUnit = Math.min(innerWidth / CANVAS_WIDTH, innerHeight / CANVAS_HEIGHT) || 1
    this.pixelsPerUnit = Math.min(cssPerUnit * devicePixelRatio, FINEST_RESOLUTION)
    const width = Math.max(1, Math.round((innerWidth / cssPerUnit) * this.pixelsPerUnit))
    const height = Math.max(1, Math.round((innerHeight / cssPerUnit) * this.pixelsPerUnit))
    if (canvas.width !== width) canvas.width = width
    if (canvas.height !== height) canvas.height = height
  }

  private quad(texture: Texture, edges: Float32Array, from: number): void {
    const left = edges[from]
    const bottom = edges[from + 1]
    const width = edges[from + 2] - left
    const height = edges[from + 3] - bottom
    const { a, b, c, d, tx, ty } = this.brush.matrix
    const x = a * left + c * bottom + tx
    const y = b * left + d * bottom + ty
    const acrossX = a * width
    const acrossY = b * width
    const upX = c * height
    const upY = d * height
    const offX = Math.abs(2 * x + acrossX + upX - CANVAS_WIDTH) - Math.abs(acrossX) - Math.abs(upX) - CANVAS_WIDTH
    const offY = Math.abs(2 * y + acrossY + upY - CANVAS_HEIGHT) - Math.abs(acrossY) - Math.abs(upY) - CANVAS_HEIGHT
    if (offX > this.overscan || offY > this.overscan) return

    const at = this.reserve(texture)
    const { floats } = this.device.batch
    floats[at] = x
    floats[at + 1] = y
    floats[at + 6] = x + acrossX
    floats[at + 7] = y + acrossY
    floats[at + 12] = x + acrossX + upX
    floats[at + 13] = y + acrossY + upY
    floats[at + 18] = x + upX
    floats[at + 19] = y + upY
    floats[at + 2] = floats[at + 20] = edges[from + 4]
    floats[at + 3] = floats[at + 9] = edges[from + 5]
    floats[at + 8] = floats[at + 14] = edges[from + 6]
    floats[at + 15] = floats[at + 21] = edges[from + 7]
  }

  /** Takes the next quad, writes its colours and returns where its first vertex begins. */
  private reserve(texture: Texture): number {
    const { batch } = this.device
    const { tint, alpha, add, grey } = this.brush
    const slot = batch.reserve(texture) + (grey ? GREY_FLAG : 0)
    const { words, at } = batch
    words[at + 4] = words[at + 10] = words[at + 16] = words[at + 22] = tint | ((Math.min(1, alpha) * 255 + 0.5) << 24)
    words[at + 5] = words[at + 11] = words[at + 17] = words[at + 23] = add | (slot << 24)
    return at
  }
}

function createDevice(gl: WebGL2RenderingContext): Device {
  gl.enable(gl.BLEND)
  gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA)
  return {
    batch: new QuadBatch(gl),
    pages: new PageTextures(gl),
    texts: new TextTextures(gl),
    plain: createProgram(gl, false),
    masking: createProgram(gl, true),
  }
}
