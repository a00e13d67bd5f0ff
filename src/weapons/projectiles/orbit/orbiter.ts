import { Utils } from '@/core/utils'
import { stats } from '@/effects'
import { DEG_TO_RAD, type XY } from '@/engine'
import { BulletController } from '@/weapons/core/bullet-controller'
import type { RowNeeds } from '@/weapons/core/row-needs'

const USUAL_RADIUS = 200

export function rollClockwise(): boolean {
  return Utils.randomIntegerWithRange(0, 1) === 0
}

/** Circles a centre at its row's turning speed, from the bearing that it was fired at. Walls and homing pass it by. */
export class Orbiter extends BulletController {
  static override readonly needs: RowNeeds = { least: { RotateSpeed: 30 } }

  protected centre: XY | null = null
  protected radius = 0
  protected bearing = 0
  protected clockwise = false

  /** Around the character, wherever that goes. */
  protected enterOrbit(radius: number, clockwise: boolean): void {
    this.centre = this._charaNode
    this.radius = radius
    this.clockwise = clockwise
    this._picture.popIn(0.2, 0.05)
  }

  /** It grows with the owner's size bonus, or with a share of that. */
  protected usualRadius(bonusShare = 1): number {
    const sizeBonus = stats().getScaleMultiRate(this._fromCharaIndex, this.getSkillType(), this.getSkillRange())
    return USUAL_RADIUS * (1 + bonusShare * sizeBonus)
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
