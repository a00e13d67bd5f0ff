/*
 * Draws a line of text as a row of sprite frames looked up in a picture font. Setting either the
 * font or the text rebuilds the glyph list and resizes the node's box to the summed advances, by
 * the font's height. Drawing then just walks that list from the box's left edge.
 */
import type { SpriteFrame } from '../assets/sprite-frame'
import { Drawable } from '../draw/drawable'
import type { RectTable } from '../draw/rect-table'

interface Glyph {
  /** Drawn with its anchor in the middle of its advance. */
  frame: SpriteFrame
  advance: number
}

export interface PictureFont {
  height: number
  glyphs: Readonly<Record<string, Glyph | undefined>>
}

/** One line of pictures, cheap enough for hundreds of numbers at once. Characters that the font lacks are left out. */
export class PictureLabel extends Drawable {
  static override prefabFields = ['font', 'text']

  private face: PictureFont | null = null
  private characters = ''
  private readonly glyphs: Glyph[] = []

  get font(): PictureFont | null {
    return this.face
  }

  set font(font: PictureFont | null) {
    this.face = font
    this.refresh()
  }

  get text(): string {
    return this.characters
  }

  set text(text: string) {
    this.characters = text
    this.refresh()
  }

  override get isLive(): boolean {
    return false
  }

  override addRects(rects: RectTable): void {
    const { box } = this.node
    const middle = box.bottom + box.height / 2
    let pen = box.left
    for (let i = 0; i < this.glyphs.length; i++) {
      const { frame, advance } = this.glyphs[i]
      // With the pen at 20, an advance of 10 and a frame 8 wide anchored at 0.5, x is 20 + 5 - 4 =
      // 21.
      rects.addFrame(frame, pen + advance / 2 - frame.width * frame.anchorX, middle - frame.height * frame.anchorY)
      pen += advance
    }
  }

  private refresh(): void {
    let count = 0
    let width = 0
    for (let i = 0; i < this.characters.length; i++) {
      const glyph = this.face?.glyphs[this.characters[i]]
      if (!glyph) continue
      this.glyphs[count++] = glyph
      width += glyph.advance
    }
    // The array is reused, so glyphs of a longer earlier text have to be cut off.
    this.glyphs.length = count
    this.onLookChange()
    this.node.box.setSize(width, this.face?.height ?? 0)
  }
}
