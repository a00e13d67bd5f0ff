import type { SpriteFrame } from '../assets/sprite-frame'
import { Color, type ColorLike } from '../math/color'
import { clamp } from '../math/numbers'
import { Change } from './draw-table'
import { Drawable } from './drawable'
import type { Painter } from './painter'
import { paintPart, paintPlain, paintSector, paintSliced, paintTiled } from './sprite-shapes'

/** 'border' is 'sliced' without the middle. The last three show the part that `fillStart` and `fillRange` name. */
type SpriteMode = 'plain' | 'sliced' | 'border' | 'tiled' | 'horizontal' | 'vertical' | 'radial'

/** A frame drawn to fill the node's box. */
export class Sprite extends Drawable {
  static override prefabFields = ['autoSize', 'mode', 'frame', 'tint', 'add', 'grey', 'fillStart', 'fillRange']

  /** A new frame gives the box its untrimmed size. */
  autoSize = false
  /** A share of the width or height; for 'radial' a turn, counter-clockwise from the right (0.25 is up). */
  fillStart = 0
  /** Signed: negative fills leftwards, downwards or clockwise. */
  fillRange = 1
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

  get grey(): boolean {
    return this.greyed
  }

  set grey(grey: boolean) {
    this.greyed = grey
    this.onLookChange()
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

  override onEnable(): void {
    this.onLookChange()
  }

  override onDisable(): void {
    this.onLookChange()
  }

  onLookChange(): void {
    this.node.noteChange(Change.LOOK)
  }

  paint(painter: Painter): void {
    const frame = this.shown
    if (!frame) return
    const { brush } = painter
    const { box } = this.node
    brush.tint = this.multiplied.rgb
    brush.alpha *= this.multiplied.a / 255
    brush.add = this.added.rgb
    brush.grey = this.grey
    if (this.mode === 'plain') paintPlain(painter, frame, box)
    else if (this.mode === 'tiled') paintTiled(painter, frame, box)
    else if (this.mode === 'sliced' || this.mode === 'border') paintSliced(painter, frame, box, this.mode === 'sliced')
    else this.paintFilled(painter, frame)
  }

  private paintFilled(painter: Painter, frame: SpriteFrame): void {
    const range = clamp(this.fillRange, -1, 1)
    const from = this.fillStart + Math.min(0, range)
    const to = from + Math.abs(range)
    if (this.mode === 'radial') paintSector(painter, frame, this.node.box, from, to)
    else paintPart(painter, frame, this.node.box, this.mode === 'vertical', from, to)
  }
}
