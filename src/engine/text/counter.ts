// Rendering a text and uploading it costs more than anything else in a frame, and a fight has dozens of new numbers a
// second. So a number that counts is cut out of one picture of all digits.
import { platform } from '../core/runtime'
import type { Painter } from '../draw/painter'
import { type TextBlock, type TextRun, textBlock } from './text-block'

/** With what may follow them in a large number. */
const DIGITS = '0123456789,.K'.split('')
const DIGIT_OR_REST = /\d|(?<=\d)[,.K]|\D+/g

/** A stretch of a text, and the stretch of a picture that shows it. */
interface Piece {
  /** In two layers, so that no piece's outline covers the letters of the one before. */
  back: TextBlock | null
  front: TextBlock
  x: number
  width: number
}

/** Paints the texts of one label in pieces. */
export class Counter {
  private look = ''
  /** Outlines reach this far to either side. */
  private reach = 0
  private readonly known = new Map<string, Piece>()
  private pieces: Piece[] = []
  private offsets: number[] = []

  /** The text is one line in one colour. */
  follow(block: TextBlock): void {
    const look = JSON.stringify({ ...block, runs: null, width: 0, key: '' })
    if (look !== this.look) this.changeLook(look, block)
    const text = block.runs[0]?.text ?? ''
    // An empty label is going to count; one that shows only words may do so in another size.
    if (!this.known.has('0') && (text === '' || /\d/.test(text))) this.addPicture(DIGITS, block)
    const texts = text.match(DIGIT_OR_REST) ?? []
    this.pieces = texts.map((text) => this.known.get(text) ?? this.addPicture([text], block))
    // Kerning makes the whole a little narrower than its pieces.
    const squeeze = block.width / this.pieces.reduce((sum, piece) => sum + piece.width, 0)
    let end = 0
    this.offsets = this.pieces.map(({ x, width }) => {
      const offset = Math.round(end) - x
      end += width * squeeze
      return offset
    })
  }

  prepare(painter: Painter): void {
    for (const { back, front } of this.known.values()) {
      if (back) painter.prepareText(back)
      painter.prepareText(front)
    }
  }

  paint(painter: Painter, left: number, top: number): void {
    this.paintLayer('back', painter, left, top)
    this.paintLayer('front', painter, left, top)
  }

  private paintLayer(layer: 'back' | 'front', painter: Painter, left: number, top: number): void {
    for (let i = 0; i < this.pieces.length; i++) {
      const { [layer]: picture, x, width } = this.pieces[i]
      if (picture) painter.text(picture, left + this.offsets[i], top, x - this.reach, x + width + this.reach)
    }
  }

  private changeLook(look: string, block: TextBlock): void {
    this.look = look
    this.reach = (block.outline?.width ?? 0) + Math.abs(block.shadow?.x ?? 0) + 1
    this.known.clear()
  }

  /** Sets the texts side by side in one picture, and returns the piece for the last. */
  private addPicture(texts: readonly string[], whole: TextBlock): Piece {
    const runs: TextRun[] = []
    let x = 0
    for (const text of texts) {
      const width = platform().display.measureText(text, whole.font, whole.fontSize)
      runs.push({ text, x, width, line: 0, color: null, outline: null, click: null })
      // Whole numbers keep all digits equally sharp.
      x = Math.ceil(x + width + 2 * this.reach)
    }
    const layer = (look: Partial<TextBlock>) => textBlock({ ...whole, runs, width: x - 2 * this.reach, ...look })
    const color = (whole.outline ?? whole.shadow)?.color
    const back = color ? layer({ color, lip: whole.lip && { ...whole.lip, color } }) : null
    const front = layer({ outline: null, shadow: null })
    for (const run of runs) this.known.set(run.text, { back, front, x: run.x, width: run.width })
    return this.known.get(texts[texts.length - 1]) as Piece
  }
}
