import { Emitter } from '../core/emitter'
import { Change, drawTable, NO_ROW } from '../draw/draw-table'

/** A node's own transform, which keeps its row in the draw table informed. */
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
    this.across = drawTable.places[2 * this.row] = x
  }

  get y(): number {
    return this.up
  }

  set y(y: number) {
    this.up = drawTable.places[2 * this.row + 1] = y
  }

  get angle(): number {
    return this.degrees
  }

  set angle(angle: number) {
    if (angle !== this.degrees) this.noteChange(Change.STANCE)
    this.degrees = angle
  }

  get scaleX(): number {
    return this.stretchX
  }

  set scaleX(scale: number) {
    if (scale !== this.stretchX) this.noteChange(Change.STANCE)
    this.stretchX = scale
  }

  get scaleY(): number {
    return this.stretchY
  }

  set scaleY(scale: number) {
    if (scale !== this.stretchY) this.noteChange(Change.STANCE)
    this.stretchY = scale
  }

  setPosition(x: number, y: number): void {
    const { places } = drawTable
    this.across = places[2 * this.row] = x
    this.up = places[2 * this.row + 1] = y
  }

  setScale(x: number, y = x): void {
    this.scaleX = x
    this.scaleY = y
  }

  /** For the engine's own classes, whenever they change something that drawing reads. */
  noteChange(change: Change): void {
    drawTable.changes[this.row] |= change
  }
}
