/** The margins say how far the camera may look past the edge. */
interface Room {
  readonly width: number
  readonly height: number
  readonly side: number
  readonly top: number
  readonly bottom: number
}

/**
 * Top and bottom fall back to the side margin: `room(1900, 1800, 400)` has 400 on all edges, while
 * `room(2000, 1700, 300, 900, 200)` sets each apart.
 */
function room(width: number, height: number, side = 200, top = side, bottom = side): Room {
  return { width, height, side, top, bottom }
}

/**
 * Finite, so one bound minus another is still a number, where Infinity minus Infinity would be
 * NaN.
 */
const UNBOUNDED = Number.MAX_VALUE - 200
export const OPEN_FIELD = room(UNBOUNDED, UNBOUNDED, 0)
export const CORRIDOR = room(880, UNBOUNDED, 0)
const USUAL_ROOM = room(2500, 2500)
const ROOMS: Partial<Record<number, Room>> = {
  2001: room(1800, 2200, 400, 200, 200),
  2002: room(1900, 1800, 400),
  2003: room(2000, 1700, 300, 900, 200),
  3001: room(2250, 2250),
  3002: room(2350, 2350),
  3003: room(2350, 2350),
  4001: room(2400, 2400),
  4002: room(2400, 2400),
  4003: room(2400, 2400),
  5001: room(1700, 1700, 400),
  6601: room(2400, 2400),
  6602: room(2200, 2200),
  6603: room(2300, 2300),
  6604: room(2000, 2000, 300),
  6605: room(2200, 2200, 250),
  6606: room(2150, 2150, 250),
  6607: room(2050, 2050, 300),
  6608: room(2120, 1690, 200, 500, 300),
  6609: room(2100, 2100),
  6610: room(2000, 2000, 300),
}

export function roomOf(mapAssetId: number): Room {
  // A map without an entry, such as 1001, gets 2500 by 2500 with margins of 200.
  return ROOMS[mapAssetId] ?? USUAL_ROOM
}
