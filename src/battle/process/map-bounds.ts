import { MapType } from '@/data/vocab'

interface Point {
  x: number
  y: number
}

/** The margins say how far the camera may look past the edge. */
export interface Room {
  readonly width: number
  readonly height: number
  readonly side: number
  readonly top: number
  readonly bottom: number
}

function room(width: number, height: number, side = 200, top = side, bottom = side): Room {
  return { width, height, side, top, bottom }
}

const UNBOUNDED = Number.MAX_VALUE - 200
const OPEN_FIELD = room(UNBOUNDED, UNBOUNDED, 0)
const CORRIDOR = room(880, UNBOUNDED, 0)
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
  return ROOMS[mapAssetId] ?? USUAL_ROOM
}

/** The edge that stopped a position. */
export enum MapSide {
  NONE = 0,
  TOP = 1,
  BOTTOM = 2,
  LEFT = 3,
  RIGHT = 4,
}

/** A map that is too small for the screen on an axis keeps the camera in its middle. */
function clampCameraAxis(value: number, min: number, max: number, middle: number): number {
  return max < middle || min > middle ? middle : Math.min(max, Math.max(min, value))
}

/** Where things may stand and the camera may look. Every map is centred on the middle of the canvas. */
export class MapBounds {
  type = MapType.INFINITE
  assetId = 0
  room = OPEN_FIELD
  minX = 0
  maxX = 0
  minY = 0
  maxY = 0
  private centerX = 0
  private centerY = 0

  set(type: MapType, assetId: number, canvasWidth: number, canvasHeight: number): void {
    this.type = type
    this.assetId = assetId
    this.room = type === MapType.ROOM ? roomOf(assetId) : type === MapType.VERTICAL ? CORRIDOR : OPEN_FIELD
    this.centerX = canvasWidth / 2
    this.centerY = canvasHeight / 2
    this.resetEdges()
  }

  resetEdges(): void {
    this.minX = this.centerX - this.room.width / 2
    this.maxX = this.centerX + this.room.width / 2
    this.minY = this.centerY - this.room.height / 2
    this.maxY = this.centerY + this.room.height / 2
  }

  /** In a corner the answer is the upper or lower edge. */
  clamp(position: Point): MapSide {
    const { x, y } = position
    position.x = Math.min(this.maxX, Math.max(this.minX, x))
    position.y = Math.min(this.maxY, Math.max(this.minY, y))
    if (y > this.maxY) return MapSide.TOP
    if (y < this.minY) return MapSide.BOTTOM
    if (x > this.maxX) return MapSide.RIGHT
    return x < this.minX ? MapSide.LEFT : MapSide.NONE
  }

  isOutside({ x, y }: Readonly<Point>): boolean {
    return x < this.minX || x > this.maxX || y < this.minY || y > this.maxY
  }

  clampCamera(position: Point): void {
    const { centerX, centerY } = this
    const { side, top, bottom } = this.room
    position.x = clampCameraAxis(position.x, this.minX + centerX - side, this.maxX - centerX + side, centerX)
    position.y = clampCameraAxis(position.y, this.minY + centerY - bottom, this.maxY - centerY + top, centerY)
  }
}
