import { Utils } from '@/core/utils'
import { Vec2, type XY } from '@/engine'
import { BattleProcessManager } from '@/managers'

/** With these, all four directions are tried. */
export const PLACE_TURNS = 3

export interface Ring {
  readonly inner: number
  readonly spread: number
}

/**
 * A random point of the ring, from two rolls. While it lies outside the map it is turned on by a
 * quarter, at most `turns` times; it may still be outside after that.
 */
export function pointInRing(center: XY, ring: Ring, turns = 0): Vec2 {
  const bearing = Utils.randomWithRange(0, 360)
  const distance = ring.inner + Utils.randomWithRange(0, 1) * ring.spread
  const point = new Vec2()
  for (let turn = 0; turn <= turns; turn++) {
    point
      .setBearing(bearing + 90 * turn)
      .scale(distance)
      .add(center)
    if (!BattleProcessManager.Instance.isOutMap(point)) break
  }
  return point
}

/** A copy of the point, moved into the map. */
export function insideMap(point: XY): Vec2 {
  const inside = Vec2.from(point)
  BattleProcessManager.Instance.resetPosByMapSize(inside)
  return inside
}
