import { CORRIDOR, OPEN_FIELD, roomOf } from '@/data/config/rooms'
import { MapType } from '@/data/vocab'

interface Point {
  x: number
  y: number
}

/** The edge that stopped a position. */
export enum MapSide {
  NONE = 0,
  TOP = 1,
  BOTTOM = 2,
  LEFT = 3,
  RIGHT = 4,
}

function roomFor(type: MapType, assetId: number) {
  if (type === MapType.ROOM) return roomOf(assetId)
  return type === MapType.VERTICAL ? CORRIDOR : OPEN_FIELD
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
    this.room = roomFor(type, assetId)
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

  /** In a corner the result is the upper or lower edge. */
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
