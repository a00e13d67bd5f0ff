/*
 * Does arithmetic on whole counts of thousandths, so that sums and comparisons do not drift as
 * plain fractions do. Each operation combines two counts, scales back and builds a new `DFloat`,
 * whose constructor does the rounding. The vector only wraps three such numbers.
 */
import { Const } from '@/data/vocab'

const SCALE = Const.OFLOAT_OFFSET

/**
 * A plain operand is rounded before it is used, so subtracting 0.0004 subtracts 0.
 */
const thousandthsOf = (value: number | DFloat): number =>
  typeof value === 'number' ? Math.round(value * SCALE) : value.calValue

/** An immutable number on a grid of one thousandth. Ties round towards positive infinity. */
export class DFloat {
  /** The value in thousandths. */
  readonly calValue: number
  private readonly _realValue: number

  constructor(value: number | DFloat = 0) {
    this.calValue = thousandthsOf(value)
    this._realValue = this.calValue / SCALE
  }

  getNum(): number {
    return this._realValue
  }
  add(other: number | DFloat): DFloat {
    return new DFloat((this.calValue + thousandthsOf(other)) / SCALE)
  }
  sub(other: number | DFloat): DFloat {
    return new DFloat((this.calValue - thousandthsOf(other)) / SCALE)
  }
  mul(other: number | DFloat): DFloat {
    // Both counts carry the scale, hence two divisions: 1234 * 5678 becomes 7.006652, then 7.007.
    return new DFloat((this.calValue * thousandthsOf(other)) / SCALE / SCALE)
  }
  div(other: number | DFloat): DFloat {
    // The scales cancel out. A divisor that rounds to 0 gives no finite result.
    return new DFloat(this.calValue / thousandthsOf(other))
  }
  compare(other: DFloat): number {
    if (this.equals(other)) return 0
    return this.calValue > other.calValue ? 1 : -1
  }
  equals(other: number | DFloat): boolean {
    return this.calValue === thousandthsOf(other)
  }
}

/** The engine's vectors have no `z`. */
interface Components<Value> {
  x: Value
  y: Value
  z?: Value
}

/** An immutable vector of three `DFloat`s. */
export class DVec3 {
  readonly x: DFloat
  readonly y: DFloat
  readonly z: DFloat

  constructor(x: number | Components<number | DFloat> = 0, y = 0, z = 0) {
    // Given an object, the other two arguments are ignored.
    const source = typeof x === 'number' ? { x, y, z } : x
    this.x = new DFloat(source.x)
    this.y = new DFloat(source.y)
    this.z = new DFloat(source.z)
  }

  getVec3(): Required<Components<number>> {
    return { x: this.x.getNum(), y: this.y.getNum(), z: this.z.getNum() }
  }

  /** The zero vector stays zero. */
  normalize(): DVec3 {
    const { x, y, z } = this.getVec3()
    // `|| 1` avoids 0 / 0, which would be NaN.
    const length = Math.sqrt(x * x + y * y + z * z) || 1
    return new DVec3(x / length, y / length, z / length)
  }
}
