/*
 * Checks how MapBounds holds places and the camera inside a map on a 1920 by 1080 canvas. Both
 * clamp methods change the object they are given, and clamp also returns the side that was
 * crossed.
 */
import { describe, expect, it } from 'vitest'
import { MapType } from '@/data/vocab'
import { MapBounds, MapSide } from './map-bounds'

function boundsOf(type: MapType, assetId: number): MapBounds {
  const bounds = new MapBounds()
  bounds.set(type, assetId, 1920, 1080)
  return bounds
}

describe('map bounds', () => {
  // The third row crosses two sides and reports TOP, not RIGHT. The last lies exactly on the edge,
  // which counts as inside.
  it.each([
    [9000, 0, 1860, 0, MapSide.RIGHT],
    [-9000, 0, 60, 0, MapSide.LEFT],
    [9000, 9000, 1860, 1640, MapSide.TOP],
    [100, -9000, 100, -560, MapSide.BOTTOM],
    [60, 1640, 60, 1640, MapSide.NONE],
  ])('holds (%d, %d) at (%d, %d) on map 2001', (x, y, heldX, heldY, side) => {
    const bounds = boundsOf(MapType.ROOM, 2001)
    const place = { x, y }
    expect(bounds.isOutside(place)).toBe(side !== MapSide.NONE)
    expect(bounds.clamp(place)).toBe(side)
    expect(place).toEqual({ x: heldX, y: heldY })
  })

  // A VERTICAL map fixes x at 960, half the canvas width, and leaves y free.
  it.each([
    [MapType.ROOM, 9000, { x: 1300, y: 1300 }],
    [MapType.ROOM, -9000, { x: 620, y: -220 }],
    [MapType.VERTICAL, 9000, { x: 960, y: 9000 }],
    [MapType.INFINITE, -9000, { x: -9000, y: -9000 }],
  ])('lets the camera of map type %d that wants to go to %d look no further than the margin', (type, wish, held) => {
    const camera = { x: wish, y: wish }
    boundsOf(type, 2001).clampCamera(camera)
    expect(camera).toEqual(held)
  })
})
