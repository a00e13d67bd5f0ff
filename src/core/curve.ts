/** A point on the cubic Bézier curve whose two control values are the same; `t` runs from 0 to 1. */
export function curve(from: number, control: number, to: number, t: number): number {
  return (1 - t) ** 3 * from + 3 * (1 - t) * t * control + t ** 3 * to
}
