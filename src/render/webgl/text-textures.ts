import { assets, type TextBlock, type TextRun } from '@/engine'
import { TextSheet } from './text-sheet'
import { imageTexture, type Texture } from './texture'

/** Where the baseline lies below the middle of a line, in ems: capitals and digits then look centred. */
const BASELINE = 0.35
/** How much deeper than the lip its outline reaches. */
const LIP_OUTLINE = 1.6
const LARGEST_SIDE = 4096
/** Longer than a day, and than most players spend between two: the texts of the fight are then still there. */
const KEPT_FRAMES = 7200
/** Beyond this many bytes, what is not shown goes sooner. A talk renders its sentence anew for each letter. */
const AMPLE_BYTES = 16e6
const CHECK_FRAMES = 600
/** Under a budget, texts that are not shown go as soon as all together take more than this. */
const FRUGAL_BYTES = 12e6
/** What a frame may spend on texts that are not shown yet. */
const PREPARING_MILLISECONDS = 2
/** A text that has stood this long is likely to stay, unlike a number that counts up. */
const LASTING_FRAMES = 30

/** Left, bottom, right and top. */
const WHOLE_TEXTURE = [0, 1, 1, 0]

interface TextPicture {
  /** What to draw it from, and its four edges there. */
  texture: Texture
  edges: readonly number[]
  /** In canvas units. The picture reaches `margin` beyond the block's upper left corner. */
  width: number
  height: number
  margin: number
}

interface Entry extends TextPicture {
  own: Texture
  pixelsWide: number
  pixelsHigh: number
  usedInFrame: number
  /** When it is to be copied to the sheet; never, once that has been tried. */
  lastingInFrame: number
}

const bytesOf = ({ pixelsWide, pixelsHigh }: Entry) => 4 * pixelsWide * pixelsHigh

/**
 * One texture for each distinct text, kept for a while after it was last shown. A batch ends at every eighth texture, so
 * the texts that last are copied to one sheet and drawn from there.
 */
export class TextTextures {
  private ownBytes = 0
  private readonly sheet: TextSheet
  private readonly cache = new Map<string, Entry>()
  private readonly waiting: TextBlock[] = []
  private readonly canvas = new OffscreenCanvas(1, 1)
  private resolution = 1
  private frame = 0
  private copiedInFrame = 0

  constructor(private readonly gl: WebGL2RenderingContext) {
    this.sheet = new TextSheet(gl)
  }

  get bytes(): number {
    return this.ownBytes + TextSheet.BYTES
  }

  private get patience(): number {
    return this.ownBytes > AMPLE_BYTES ? CHECK_FRAMES : KEPT_FRAMES
  }

  beginFrame(pixelsPerUnit: number): void {
    // Never coarser than the canvas: text is often shown larger than its font size, and pops.
    const resolution = Math.max(1, pixelsPerUnit)
    if (resolution !== this.resolution) this.dropOlderThan(Infinity)
    else if (++this.frame % CHECK_FRAMES === 0) this.dropOlderThan(this.frame - this.patience)
    if (this.sheet.isFull && this.frame % CHECK_FRAMES === 0) this.clearSheet()
    this.resolution = resolution
  }

  endFrame(): void {
    if (assets.pagePlan.budget !== null) this.shrinkTo(FRUGAL_BYTES)
    this.renderWaiting()
  }

  of(block: TextBlock): TextPicture {
    const entry = this.entryOf(block)
    entry.usedInFrame = this.frame
    if (this.frame >= entry.lastingInFrame && this.copiedInFrame !== this.frame) this.copyToSheet(entry)
    return entry
  }

  /** Renders a few in each frame, so that none takes long, and keeps them until they are first shown. */
  prepare(block: TextBlock): void {
    this.waiting.push(block)
  }

  private entryOf(block: TextBlock): Entry {
    let entry = this.cache.get(block.key)
    if (!entry) {
      entry = this.render(block)
      this.cache.set(block.key, entry)
      this.ownBytes += bytesOf(entry)
    }
    return entry
  }

  private renderWaiting(): void {
    if (this.waiting.length === 0) return
    const end = performance.now() + PREPARING_MILLISECONDS
    do this.entryOf(this.waiting.shift() as TextBlock).usedInFrame = this.frame + KEPT_FRAMES
    while (this.waiting.length > 0 && performance.now() < end)
  }

  private copyToSheet(entry: Entry): void {
    this.copiedInFrame = this.frame
    entry.lastingInFrame = Infinity
    const edges = this.sheet.copy(entry.own, entry.pixelsWide, entry.pixelsHigh)
    if (edges) Object.assign(entry, { texture: this.sheet.texture, edges })
  }

  /** The texts that are still shown come back to it, one a frame. */
  private clearSheet(): void {
    this.sheet.clear()
    for (const entry of this.cache.values()) {
      Object.assign(entry, { texture: entry.own, edges: WHOLE_TEXTURE, lastingInFrame: this.frame })
    }
  }

  /** Those that have not been shown for longest go first. */
  private shrinkTo(limit: number): void {
    for (let age = KEPT_FRAMES; this.ownBytes > limit && age >= 1; age /= 2) this.dropOlderThan(this.frame + 1 - age)
  }

  private dropOlderThan(frame: number): void {
    for (const [key, entry] of this.cache) {
      if (entry.usedInFrame >= frame) continue
      this.gl.deleteTexture(entry.own.handle)
      this.cache.delete(key)
      this.ownBytes -= bytesOf(entry)
    }
  }

  private render(block: TextBlock): Entry {
    const { canvas } = this
    const margin = marginOf(block)
    const width = block.width + 2 * margin
    const height = block.lineCount * block.lineHeight + 2 * margin
    const scale = Math.min(this.resolution, LARGEST_SIDE / Math.max(width, height))
    // Sized anew for each text: Firefox takes fifty times as long to upload a corner of a larger canvas.
    canvas.width = Math.ceil(width * scale)
    canvas.height = Math.ceil(height * scale)
    const pen = canvas.getContext('2d', { willReadFrequently: true })
    if (pen) {
      pen.setTransform(scale, 0, 0, scale, margin * scale, margin * scale)
      write(pen, block)
    }
    const own = imageTexture(this.gl, canvas)
    return {
      texture: own,
      edges: WHOLE_TEXTURE,
      width: canvas.width / scale,
      height: canvas.height / scale,
      margin,
      own,
      pixelsWide: canvas.width,
      pixelsHigh: canvas.height,
      usedInFrame: this.frame,
      lastingInFrame: this.frame + LASTING_FRAMES,
    }
  }
}

function marginOf({ runs, outline, shadow, lip, fontSize, lineHeight }: TextBlock): number {
  const widestOutline = Math.max(outline?.width ?? 0, ...runs.map((run) => run.outline?.width ?? 0))
  const offset = Math.max(Math.abs(shadow?.x ?? 0), Math.abs(shadow?.y ?? 0)) + (lip?.depth ?? 0) * LIP_OUTLINE
  return Math.ceil(widestOutline + offset + Math.max(2, fontSize * 0.7 - lineHeight / 2))
}

/**
 * Each channel says how much of a pixel is lip, letter or ink. Browsers smooth light text and dark text differently, so
 * the letters take green, the lightest channel, and the ink takes blue, the darkest.
 */
function neutral({ outline, lip }: TextBlock): Pick<TextBlock, 'color' | 'outline' | 'lip'> {
  return { color: '#0f0', lip: lip && { ...lip, color: '#f00' }, outline: outline && { ...outline, color: '#00f' } }
}

function write(pen: OffscreenCanvasRenderingContext2D, block: TextBlock): void {
  const { runs, shadow } = block
  const { color, outline: ink, lip } = block.paints ? neutral(block) : block
  const firstBaseline = block.lineHeight / 2 + block.fontSize * BASELINE - (lip?.depth ?? 0) / 2
  pen.font = block.font
  pen.lineJoin = 'round'
  const letters = (run: TextRun, dx: number, dy: number, color: string, outlineWidth = 0) => {
    const x = run.x + dx
    const y = firstBaseline + run.line * block.lineHeight + dy
    pen.fillStyle = pen.strokeStyle = color
    pen.lineWidth = 2 * outlineWidth
    if (outlineWidth > 0) pen.strokeText(run.text, x, y)
    pen.fillText(run.text, x, y)
  }
  const outlineOf = (run: TextRun) => run.outline ?? ink
  if (shadow) for (const run of runs) letters(run, shadow.x, -shadow.y, shadow.color, outlineOf(run)?.width)
  for (const run of runs) {
    const outline = outlineOf(run)
    if (outline && lip) letters(run, 0, lip.depth * LIP_OUTLINE, outline.color, outline.width)
    if (outline) letters(run, 0, 0, outline.color, outline.width)
  }
  if (lip) for (const run of runs) letters(run, 0, lip.depth, lip.color)
  for (const run of runs) letters(run, 0, 0, run.color ?? color)
}
