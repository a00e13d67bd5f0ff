import type { SpriteFrame } from '../assets/sprite-frame'
import { Color, type ColorLike } from '../math/color'
import { clamp } from '../math/numbers'
import { drawTable } from './draw-table'
import { Drawable } from './drawable'
import type { Painter } from './painter'
import { type RectTable, rectTable } from './rect-table'
import { addPart, addPlain, addSliced, addTiled, paintSector } from './sprite-shapes'

/** 'border' is 'sliced' without the middle. The last three show the part that `fillStart` and `fillRange` name. */
type SpriteMode = 'plain' | 'sliced' | 'border' | 'tiled' | 'horizontal' | 'vertical' | 'radial'

/** A frame drawn to fill the node's box. */
export class Sprite extends Drawable {
  static override prefabFields = ['autoSize', 'mode', 'frame', 'tint', 'add', 'grey', 'fillStart', 'fillRange']

  /** A new frame gives the box its untrimmed size. */
  autoSize = false
  private fillFrom = 0
  private fillSpan = 1
  private shown: SpriteFrame | null = null
  private shape: SpriteMode = 'plain'
  private greyed = false
  private readonly multiplied = new Color().watchedBy(this)
  private readonly added = new Color(0, 0, 0).watchedBy(this)

  get mode(): SpriteMode {
    return this.shape
  }

  set mode(mode: SpriteMode) {
    this.shape = mode
    this.onLookChange()
  }

  /** A share of the width or height; for 'radial' a turn, counter-clockwise from the right (0.25 is up). */
  get fillStart(): number {
    return this.fillFrom
  }

  set fillStart(start: number) {
    if (start !== this.fillFrom) this.onLookChange()
    this.fillFrom = start
  }

  /** Signed: negative fills leftwards, downwards or clockwise. */
  get fillRange(): number {
    return this.fillSpan
  }

  set fillRange(range: number) {
    if (range !== this.fillSpan) this.onLookChange()
    this.fillSpan = range
  }

  get grey(): boolean {
    return this.greyed
  }

  set grey(grey: boolean) {
    this.greyed = grey
    this.onColorChange()
  }

  get frame(): SpriteFrame | null {
    return this.shown
  }

  set frame(frame: SpriteFrame | null) {
    if (frame !== this.shown) this.onLookChange()
    this.shown = frame
    if (frame && this.autoSize) this.node.box.setSize(frame.width, frame.height)
  }

  /** Multiplies, alpha included. Assigning copies the value; the channels may also be written in place. */
  get tint(): Color {
    return this.multiplied
  }

  set tint(color: ColorLike) {
    this.multiplied.set(color)
  }

  /** Added to the picture: black changes nothing, (170, 170, 170) is the flash of a hit. */
  get add(): Color {
    return this.added
  }

  set add(color: ColorLike) {
    this.added.set(color)
  }

  override get isLive(): boolean {
    return this.shape === 'radial'
  }

  private get filledLow(): number {
    return this.fillFrom + clamp(this.fillSpan, -1, 0)
  }

  private get filledHigh(): number {
    return this.fillFrom + clamp(this.fillSpan, 0, 1)
  }

  /** A crowd flashes with hundreds of sprites a frame, so their rectangles stay and only take the new colours. */
  onColorChange(): void {
    rectTable.colorList(drawTable.firstRectOf(this.node), this.tint, this.add, this.grey)
  }

  override addRects(rects: RectTable): void {
    const { frame, mode } = this
    if (!frame) return
    const { box } = this.node
    if (mode === 'plain') addPlain(rects, frame, box)
    else if (mode === 'tiled') addTiled(rects, frame, box)
    else if (mode === 'sliced' || mode === 'border') addSliced(rects, frame, box, mode === 'sliced')
    else addPart(rects, frame, box, mode === 'vertical', this.filledLow, this.filledHigh)
    rects.colorList(rects.first, this.tint, this.add, this.grey)
  }

  override paint(painter: Painter): void {
    if (!this.frame) return
    const { brush } = painter
    brush.tint = this.tint.rgb
    brush.alpha *= this.tint.a / 255
    brush.add = this.add.rgb
    brush.grey = this.grey
    paintSector(painter, this.frame, this.node.box, this.filledLow, this.filledHigh)
  }
}
