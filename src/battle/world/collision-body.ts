import { ObjGroup, ObjMask } from '@/data/vocab'
import { type Node, Vec2 } from '@/engine'
import type { CollisionObj } from './collision-obj'

const scratch = new Vec2()

/** The circle of an object as it was last read: its world position and half its unscaled width. */
export class CollisionBody {
  object: CollisionObj | null = null
  /** The object's node. Objects are of a hundred classes, which makes reading their fields slow. */
  private node: Node | null = null
  group = ObjGroup.NONE
  mask = ObjMask.NONE
  x = 0
  y = 0
  radius = 0
  lower = 0
  /** Given up by its owner: skipped from now on, and taken back by whichever pass holds it. */
  needRemoved = false
  /** One bit for each strip that holds it. */
  strips = 0

  setCollisionData(object: CollisionObj): void {
    this.object = object
    this.node = object.node
    this.group = object._group
    this.mask = object._mask
    this.updateBound()
  }

  updateBound(): void {
    const { node } = this
    if (!node) return
    const place = node.getWorldPosition(scratch)
    this.x = place.x
    this.y = place.y
    this.radius = node.box.height > 0 ? node.box.width / 2 : 0
    this.lower = this.y - this.radius
  }

  clear(): void {
    this.object = this.node = null
    this.needRemoved = false
    this.strips = 0
  }
}
