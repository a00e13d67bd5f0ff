import { Utils } from '@/core/utils'
import { DEG_TO_RAD, type XY } from '@/engine'
import { BulletController } from '@/weapons/core/bullet-controller'

/** Circles a centre at the record's turning speed, from the bearing that it was fired at. Walls and homing pass it by. */
export class Orbiter extends BulletController {
  protected centre: XY | null = null
  protected radius = 0
  private bearing = 0
  private clockwise = false

  /** Around the character, wherever that goes; each projectile draws its own sense of turning. */
  protected enterOrbit(radius: number, turnTime: number): void {
    this.centre = this._charaNode
    this.radius = radius
    this.clockwise = Utils.randomIntegerWithRange(0, 1) === 0
    this._picture.popIn(0.2, 0.05)
    this._picture.spin(-360, turnTime)
  }

  override setMoveDirection(direction: XY): void {
    super.setMoveDirection(direction)
    this.bearing = this._moveDirection.bearing()
    this.move(0)
  }

  override move(dt: number): void {
    if (!this.centre) return
    this.bearing += (this.clockwise ? dt : -dt) * this._rotateSpeed
    const radians = this.bearing * DEG_TO_RAD
    this.node.setPosition(
      this.centre.x + this.radius * Math.sin(radians),
      this.centre.y + this.radius * Math.cos(radians),
    )
  }
}
