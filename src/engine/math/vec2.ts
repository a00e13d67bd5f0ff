import { DEG_TO_RAD, RAD_TO_DEG } from './numbers'

/** Anything with a place: a vector, a node, a literal. */
export interface XY {
  readonly x: number
  readonly y: number
}

/** Operations change the vector in place and return it, so hot code can work on a scratch vector. */
export class Vec2 {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  static from(point: XY): Vec2 {
    return new Vec2(point.x, point.y)
  }

  static distanceSquared(a: XY, b: XY): number {
    const dx = a.x - b.x
    const dy = a.y - b.y
    return dx * dx + dy * dy
  }

  static distance(a: XY, b: XY): number {
    return Math.sqrt(Vec2.distanceSquared(a, b))
  }

  set(x: number, y: number): this {
    this.x = x
    this.y = y
    return this
  }

  copy(other: XY): this {
    return this.set(other.x, other.y)
  }

  clone(): Vec2 {
    return new Vec2(this.x, this.y)
  }

  add(other: XY): this {
    return this.set(this.x + other.x, this.y + other.y)
  }

  addScaled(other: XY, factor: number): this {
    return this.set(this.x + other.x * factor, this.y + other.y * factor)
  }

  subtract(other: XY): this {
    return this.set(this.x - other.x, this.y - other.y)
  }

  scale(factor: number): this {
    return this.set(this.x * factor, this.y * factor)
  }

  lerp(to: XY, ratio: number): this {
    return this.set(this.x + (to.x - this.x) * ratio, this.y + (to.y - this.y) * ratio)
  }

  /** The zero vector stays zero. */
  normalize(): this {
    const length = this.length()
    return length === 0 ? this : this.set(this.x / length, this.y / length)
  }

  /** Turns counter-clockwise, as node angles do. */
  rotate(degrees: number): this {
    const cos = Math.cos(degrees * DEG_TO_RAD)
    const sin = Math.sin(degrees * DEG_TO_RAD)
    return this.set(this.x * cos - this.y * sin, this.x * sin + this.y * cos)
  }

  /** Becomes the unit vector of a bearing: 0 is up, 90 is right. */
  setBearing(degrees: number): this {
    return this.set(Math.sin(degrees * DEG_TO_RAD), Math.cos(degrees * DEG_TO_RAD))
  }

  /** Degrees clockwise from up, 0 for the zero vector. A picture that points up follows it at the node angle −bearing. */
  bearing(): number {
    return this.isZero() ? 0 : Math.atan2(this.x, this.y) * RAD_TO_DEG
  }

  /** Degrees that this vector must turn counter-clockwise to point along the other, −180 to 180. */
  signedAngle(other: XY): number {
    return Math.atan2(this.x * other.y - this.y * other.x, this.dot(other)) * RAD_TO_DEG
  }

  dot(other: XY): number {
    return this.x * other.x + this.y * other.y
  }

  lengthSquared(): number {
    return this.x * this.x + this.y * this.y
  }

  length(): number {
    return Math.sqrt(this.lengthSquared())
  }

  isZero(): boolean {
    return this.x === 0 && this.y === 0
  }

  equals(other: XY): boolean {
    return this.x === other.x && this.y === other.y
  }
}
