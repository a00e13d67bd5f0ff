// Setting a text and uploading it is the dearest thing in a frame, and a fight has dozens of new numbers a second.
// So a text in which only the digits change is put together from pieces, which the renderer has seen before.
import { platform } from '../core/runtime'
import type { Painter } from '../draw/painter'
import type { TextBlock } from './text-block'

const DIGIT_OR_REST = /\d|\D+/g
const NUMBERS = /\d+/g
/** A single change is cheaper to set whole, and a day begins with many of those. */
const CHANGES_OF_A_COUNTER = 2

/** In two layers, so that no piece's outline covers the letters of the one before. */
interface Piece {
  back: TextBlock | null
  front: TextBlock
}

/** Follows the texts of one label. */
export class Counter {
  /** Everything about the last text but its numbers. */
  private pattern = ''
  private changes = 0
  private readonly known = new Map<string, Piece>()
  private pieces: Piece[] = []
  private offsets: number[] = []

  /** Whether the last text differs from those before in its numbers alone. */
  get isCounting(): boolean {
    return this.pieces.length > 0
  }

  follow(block: TextBlock): void {
    const pattern = patternOf(block)
    this.changes = pattern !== '' && pattern === this.pattern ? this.changes + 1 : 0
    this.pattern = pattern
    if (this.changes === 0) this.known.clear()
    const texts = this.changes >= CHANGES_OF_A_COUNTER ? block.runs[0].text.match(DIGIT_OR_REST) : null
    this.pieces = texts?.map((text) => this.pieceFor(text, block)) ?? []
    // Kerning makes the whole a little narrower than its pieces.
    const squeeze = block.width / this.pieces.reduce((sum, piece) => sum + piece.front.width, 0)
    let x = 0
    this.offsets = this.pieces.map(({ front }) => {
      const offset = Math.round(x)
      x += front.width * squeeze
      return offset
    })
  }

  paint(painter: Painter, left: number, top: number): void {
    const { pieces, offsets } = this
    for (let i = 0; i < pieces.length; i++) {
      const { back } = pieces[i]
      if (back) painter.text(back, left + offsets[i], top)
    }
    for (let i = 0; i < pieces.length; i++) painter.text(pieces[i].front, left + offsets[i], top)
  }

  private pieceFor(text: string, block: TextBlock): Piece {
    const piece = this.known.get(text) ?? cutOut(text, block)
    this.known.set(text, piece)
    return piece
  }
}

/** Empty unless the text is one plain line with a number in it. */
function patternOf({ runs, lineCount, font, lineHeight, color, outline, shadow, lip }: TextBlock): string {
  const [run] = runs
  if (runs.length > 1 || lineCount > 1 || run.color || run.outline || !/\d/.test(run.text)) return ''
  return JSON.stringify([run.text.replace(NUMBERS, '0'), font, lineHeight, color, outline, shadow, lip])
}

function cutOut(text: string, whole: TextBlock): Piece {
  const width = platform().display.measureText(text, whole.font, whole.fontSize)
  const layer = (look: Partial<TextBlock>): TextBlock => {
    const block = { ...whole, runs: [{ ...whole.runs[0], text, width }], width, ...look, key: '' }
    return { ...block, key: JSON.stringify(block) }
  }
  const color = (whole.outline ?? whole.shadow)?.color
  return {
    back: color ? layer({ color, lip: whole.lip && { ...whole.lip, color } }) : null,
    front: layer({ outline: null, shadow: null }),
  }
}
