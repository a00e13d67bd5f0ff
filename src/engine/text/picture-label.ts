import type { SpriteFrame } from '../assets/sprite-frame'
import { Drawable } from '../draw/drawable'
import { type Painter, paintRect } from '../draw/painter'

interface Glyph {
  /** Drawn with its anchor in the middle of its advance. */
  frame: SpriteFrame
  advance: number
}

export interface PictureFont {
  height: number
  glyphs: Readonly<Record<string, Glyph | undefined>>
}

/** One line of pictures, cheap enough for hundreds of numbers at once. Signs that the font lacks are left out. */
export class PictureLabel extends Drawable {
  static override prefabFields = ['font', 'text']

  private face: PictureFont | null = null
  private signs = ''
  private readonly glyphs: Glyph[] = []

  get font(): PictureFont | null {
    return this.face
  }

  set font(font: PictureFont | null) {
    this.face = font
    this.refresh()
  }

  get text(): string {
    return this.signs
  }

  set text(text: string) {
    this.signs = text
    this.refresh()
  }

  paint(painter: Painter): void {
    const { box } = this.node
    const middle = box.bottom + box.height / 2
    let pen = box.left
    for (let i = 0; i < this.glyphs.length; i++) {
      const { frame, advance } = this.glyphs[i]
      const x = pen + advance / 2 - frame.width * frame.anchorX
      const y = middle - frame.height * frame.anchorY
      const { page, left, bottom, right, top, uLeft, vBottom, uRight, vTop } = frame
      paintRect(painter, page, x + left, y + bottom, x + right, y + top, uLeft, vBottom, uRight, vTop)
      pen += advance
    }
  }

  private refresh(): void {
    let count = 0
    let width = 0
    for (let i = 0; i < this.signs.length; i++) {
      const glyph = this.face?.glyphs[this.signs[i]]
      if (!glyph) continue
      this.glyphs[count++] = glyph
      width += glyph.advance
    }
    this.glyphs.length = count
    this.node.box.setSize(width, this.face?.height ?? 0)
  }
}
