import { Emitter } from '../core/emitter'
import { Change, Column, drawTable, NO_ROW } from '../draw/draw-table'

const { X, Y, SCALE_X, SCALE_Y, ANGLE, FLAGS } = Column

/** The transform of a node or a pose, which keeps its row in the draw table informed. */
export class Placed extends Emitter {
  /** Written by the engine alone. */
  row = NO_ROW
  private across = 0
  private up = 0
  private degrees = 0
  private stretchX = 1
  private stretchY = 1

  get x(): number {
    return this.across
  }

  set x(x: number) {
    this.across = drawTable.floats[this.row + X] = x
  }

  get y(): number {
    return this.up
  }

  set y(y: number) {
    this.up = drawTable.floats[this.row + Y] = y
  }

  get angle(): number {
    return this.degrees
  }

  set angle(angle: number) {
    if (angle !== this.degrees) this.noteChange(Change.ANGLE)
    this.degrees = drawTable.floats[this.row + ANGLE] = angle
  }

  get scaleX(): number {
    return this.stretchX
  }

  set scaleX(scale: number) {
    this.stretchX = drawTable.floats[this.row + SCALE_X] = scale
  }

  get scaleY(): number {
    return this.stretchY
  }

  set scaleY(scale: number) {
    this.stretchY = drawTable.floats[this.row + SCALE_Y] = scale
  }

  setPosition(x: number, y: number): void {
    const { floats } = drawTable
    this.across = floats[this.row + X] = x
    this.up = floats[this.row + Y] = y
  }

  setScale(x: number, y = x): void {
    this.scaleX = x
    this.scaleY = y
  }

  /** For the engine's own classes, whenever they change something that drawing reads. */
  noteChange(change: Change): void {
    drawTable.ints[this.row + FLAGS] |= change
  }
}
