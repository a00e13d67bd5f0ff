// Directions as bearings: degrees, clockwise from up.
import { type Node, Vec2 } from '@/engine'
import { GameManager } from '@/managers'

export const FAN_STEP = 15
/** A shot turns back this far beyond the edge of the view. */
const BOUNCE_MARGIN = 30

export const heading = (bearing: number): Vec2 => new Vec2().setBearing(bearing)

/** How far shot `index` of a fan is turned from the aim. An even fan has one more on the left. */
export const fanOffset = (index: number, count: number, step = FAN_STEP): number =>
  (index - Math.floor(count / 2)) * step

/** Puts a shot that has left the view back on its edge and turns it round, one axis a call. Returns whether it did. */
export function bounceInView(shot: Node, direction: Vec2, camera: Node): boolean {
  const game = GameManager.Instance
  const x = shot.worldX - camera.worldX
  const y = shot.worldY - camera.worldY
  const beyondX = Math.abs(x) - game.getCanvasWidthHalf() * game.getCameraHeightValue()
  const beyondY = Math.abs(y) - game.getCanvasHeightHalf() * game.getCameraHeightValue()
  if (beyondX > BOUNCE_MARGIN) {
    direction.x = -direction.x
    shot.x -= Math.sign(x) * beyondX
  } else if (beyondY > BOUNCE_MARGIN) {
    direction.y = -direction.y
    shot.y -= Math.sign(y) * beyondY
  } else return false
  return true
}
