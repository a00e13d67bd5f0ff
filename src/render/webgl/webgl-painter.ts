import {
  assets,
  Brush,
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  type MaskPhase,
  type Page,
  type Painter,
  type Space,
  type TextBlock,
} from '@/engine'
import { PageTextures } from './page-textures'
import { createProgram, INK_CHANNELS, type Program } from './program'
import { QuadBatch } from './quad-batch'
import { TextTextures } from './text-textures'

/** Beyond this many pixels for a canvas unit the pictures have no more to show. */
const FINEST_RESOLUTION = 1.5
/** Texels for one pixel. A pixel shows two by two of them, so with more a picture frays. */
const MOST_TEXELS = 2.2

const textCorners = new Float32Array(16)

/** All that is lost with the context. */
interface Device {
  batch: QuadBatch
  pages: PageTextures
  texts: TextTextures
  plain: Program
  masking: Program
  /** What the view is set up for; 0 before the first frame. */
  pixelsPerUnit: number
}

/**
 * Writes the scene straight into one vertex buffer each frame: there is no second scene graph to keep in step. Every
 * call to the context costs as much as dozens of sprites, so what is set already is not set again.
 */
export class WebGlPainter implements Painter {
  readonly brush = new Brush()
  private readonly gl: WebGL2RenderingContext
  private device: Device
  /** The window is not 16:9, so the letterbox shows. */
  private hasMargins = false
  private maskDepth = 0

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
    const { gl } = this
    const { batch, texts } = this.device
    if (this.hasMargins) gl.disable(gl.SCISSOR_TEST)
    this.fitToWindow()
    texts.beginFrame(this.device.pixelsPerUnit)
    // A drawable that threw has left its masks open.
    if (this.maskDepth > 0) this.drawContent(0)
    batch.overscan = this.hasMargins ? Infinity : -Infinity
    batch.halvedFrom = assets.pagePlan.budget === null ? MOST_TEXELS * this.device.pixelsPerUnit : Infinity
    gl.clear(gl.COLOR_BUFFER_BIT | gl.STENCIL_BUFFER_BIT)
  }

  beginCanvas(): void {
    const { gl } = this
    const { batch } = this.device
    batch.overscan = 0
    if (!this.hasMargins) return
    batch.flush()
    gl.enable(gl.SCISSOR_TEST)
    gl.clear(gl.COLOR_BUFFER_BIT)
  }

  endFrame(): void {
    const { batch, pages, texts } = this.device
    batch.flush()
    texts.endFrame()
    pages.endFrame(texts.bytes)
  }

  rects(first: number, space: Space): void {
    this.device.batch.addRects(first, space)
  }

  corners(page: Page, corners: ArrayLike<number>): void {
    const { batch, pages } = this.device
    const texture = pages.of(page)
    if (texture) batch.addCorners(texture, corners, this.brush)
  }

  text(block: TextBlock, left: number, top: number, from = -Infinity, to = Infinity): void {
    if (this.isOutOfSight(block, left, top)) return
    const { texture, edges, width, height, margin } = this.device.texts.of(block)
    const begin = Math.max(from, -margin)
    const end = Math.min(to, width - margin)
    const texelsPerUnit = (edges[2] - edges[0]) / width
    textCorners[0] = textCorners[12] = left + begin
    textCorners[1] = textCorners[5] = top + margin - height
    textCorners[4] = textCorners[8] = left + end
    textCorners[9] = textCorners[13] = top + margin
    textCorners[2] = textCorners[14] = edges[0] + (begin + margin) * texelsPerUnit
    textCorners[3] = textCorners[7] = edges[1]
    textCorners[6] = textCorners[10] = edges[0] + (end + margin) * texelsPerUnit
    textCorners[11] = textCorners[15] = edges[3]
    this.device.batch.addCorners(texture, textCorners, this.brush, block.paints)
  }

  prepareText(block: TextBlock): void {
    this.device.texts.prepare(block)
  }

  /** The stencil buffer counts how many masks hold a pixel. */
  mask(phase: MaskPhase, alphaThreshold: number): void {
    const { gl } = this
    const { batch, masking } = this.device
    batch.flush()
    if (phase === 'inside') return this.drawContent(this.maskDepth)
    if (phase === 'outside') return this.drawContent(this.maskDepth - 1)
    if (phase === 'open' && this.maskDepth++ === 0) gl.enable(gl.STENCIL_TEST)
    gl.useProgram(masking.handle)
    gl.uniform1f(masking.threshold, alphaThreshold)
    gl.colorMask(false, false, false, false)
    gl.stencilOp(gl.KEEP, gl.KEEP, phase === 'open' ? gl.INCR : gl.DECR)
  }

  /** A text outside the canvas is not rendered yet, so the lines of a banner that slides in do not all cost one frame. */
  private isOutOfSight({ width, lineCount, lineHeight, fontSize }: TextBlock, left: number, top: number): boolean {
    const { a, b, c, d, tx, ty } = this.brush.space
    const height = lineCount * lineHeight
    const x = left + width / 2
    const y = top - height / 2
    // No outline or shadow reaches further than a letter is high.
    const across = width + 2 * fontSize
    const up = height + 2 * fontSize
    const offX = Math.abs(2 * (a * x + c * y + tx) - CANVAS_WIDTH) - Math.abs(a * across) - Math.abs(c * up)
    const offY = Math.abs(2 * (b * x + d * y + ty) - CANVAS_HEIGHT) - Math.abs(b * across) - Math.abs(d * up)
    return Math.max(offX - CANVAS_WIDTH, offY - CANVAS_HEIGHT) > this.device.batch.overscan
  }

  private drawContent(maskDepth: number): void {
    const { gl } = this
    this.maskDepth = maskDepth
    gl.useProgram(this.device.plain.handle)
    gl.colorMask(true, true, true, true)
    gl.stencilFunc(gl.EQUAL, maskDepth, 0xff)
    if (maskDepth === 0) gl.disable(gl.STENCIL_TEST)
    else gl.stencilOp(gl.KEEP, gl.KEEP, gl.KEEP)
  }

  private fitToWindow(): void {
    const { canvas, device } = this
    const { innerWidth, innerHeight } = window
    const cssPerUnit = Math.min(innerWidth / CANVAS_WIDTH, innerHeight / CANVAS_HEIGHT) || 1
    const pixelsPerUnit = Math.min(cssPerUnit * devicePixelRatio, FINEST_RESOLUTION)
    const width = Math.max(1, Math.round((innerWidth / cssPerUnit) * pixelsPerUnit))
    const height = Math.max(1, Math.round((innerHeight / cssPerUnit) * pixelsPerUnit))
    if (canvas.width === width && canvas.height === height && device.pixelsPerUnit === pixelsPerUnit) return
    device.pixelsPerUnit = pixelsPerUnit
    canvas.width = width
    canvas.height = height
    this.setView()
  }

  private setView(): void {
    const { gl } = this
    const { width, height } = this.canvas
    const { pixelsPerUnit, plain, masking } = this.device
    const innerWide = Math.round(CANVAS_WIDTH * pixelsPerUnit)
    const innerHigh = Math.round(CANVAS_HEIGHT * pixelsPerUnit)
    this.hasMargins = innerWide < width || innerHigh < height
    gl.viewport(0, 0, width, height)
    gl.scissor(Math.round((width - innerWide) / 2), Math.round((height - innerHigh) / 2), innerWide, innerHigh)
    const across = (2 * pixelsPerUnit) / width
    const up = (2 * pixelsPerUnit) / height
    for (const { handle, toClip } of [masking, plain]) {
      gl.useProgram(handle)
      gl.uniform4f(toClip, across, up, (-across * CANVAS_WIDTH) / 2, (-up * CANVAS_HEIGHT) / 2)
    }
    this.drawContent(0)
  }
}

function createDevice(gl: WebGL2RenderingContext): Device {
  gl.enable(gl.BLEND)
  gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA)
  gl.clearColor(...INK_CHANNELS, 1)
  const pages = new PageTextures(gl)
  return {
    batch: new QuadBatch(gl, pages),
    pages,
    texts: new TextTextures(gl),
    plain: createProgram(gl, false),
    masking: createProgram(gl, true),
    pixelsPerUnit: 0,
  }
}
