import type { Page, SpriteFrame } from '../assets/sprite-frame'
import type { Color } from '../math/color'
import { NO_RECORD, RecordTable } from './record-table'

/** Where in a rectangle's record each value lies. Those up to `ALPHA` are floats, the rest are integers. */
export enum RectColumn {
  /** In the node's own space. */
  LEFT,
  BOTTOM,
  RIGHT,
  TOP,
  /** The same edges on the page. */
  U_LEFT,
  V_BOTTOM,
  U_RIGHT,
  V_TOP,
  /** These four are as in a `Brush`; `GREY` is 0 or 1. */
  ALPHA,
  TINT,
  ADD,
  GREY,
  /** The next of its list, or `NO_RECORD`. */
  NEXT,
  COUNT,
}

const { LEFT, BOTTOM, RIGHT, TOP, U_LEFT, V_BOTTOM, U_RIGHT, V_TOP, ALPHA, TINT, ADD, GREY, NEXT } = RectColumn

interface RectSource {
  addRects(rects: RectTable): void
}

/** The rectangles that nodes show, a linked list for each node, kept from frame to frame. Each belongs to a page. */
export class RectTable extends RecordTable<Page> {
  /** Of the list that is being made. */
  first = NO_RECORD
  private last = NO_RECORD

  /** Returns the first of the new list. */
  addList(source: RectSource): number {
    this.first = NO_RECORD
    source.addRects(this)
    return this.first
  }

  removeList(first: number): void {
    for (let rect = first; rect !== NO_RECORD; rect = this.ints[rect + NEXT]) this.remove(rect)
  }

  colorList(first: number, tint: Color, add: Color, grey: boolean): void {
    const { floats, ints } = this
    for (let rect = first; rect !== NO_RECORD; rect = ints[rect + NEXT]) {
      floats[rect + ALPHA] = tint.a / 255
      ints[rect + TINT] = tint.rgb
      ints[rect + ADD] = add.rgb
      ints[rect + GREY] = grey ? 1 : 0
    }
  }

  /** A whole picture, stretched, with the lower left corner of its untrimmed box at this place. */
  addFrame(frame: SpriteFrame, x: number, y: number, across = 1, up = 1): void {
    const { page, left, bottom, right, top, uLeft, vBottom, uRight, vTop } = frame
    this.addRect(page, x + left * across, y + bottom * up, x + right * across, y + top * up)
    this.cutFrom(uLeft, vBottom, uRight, vTop)
  }

  /** `cutFrom` must follow. */
  addRect(page: Page, left: number, bottom: number, right: number, top: number): void {
    const rect = this.append(page)
    const { floats } = this
    floats[rect + LEFT] = left
    floats[rect + BOTTOM] = bottom
    floats[rect + RIGHT] = right
    floats[rect + TOP] = top
  }

  /** Says which part of its page the last rectangle shows. */
  cutFrom(uLeft: number, vBottom: number, uRight: number, vTop: number): void {
    const { floats, last } = this
    floats[last + U_LEFT] = uLeft
    floats[last + V_BOTTOM] = vBottom
    floats[last + U_RIGHT] = uRight
    floats[last + V_TOP] = vTop
  }

  private append(page: Page): number {
    const rect = this.add(page)
    const { floats, ints } = this
    floats[rect + ALPHA] = 1
    ints[rect + TINT] = 0xffffff
    ints[rect + ADD] = ints[rect + GREY] = 0
    ints[rect + NEXT] = NO_RECORD
    if (this.first === NO_RECORD) this.first = rect
    else ints[this.last + NEXT] = rect
    this.last = rect
    return rect
  }
}

export const rectTable = new RectTable(RectColumn.COUNT)
