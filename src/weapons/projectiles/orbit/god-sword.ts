/*
 * Moves a sword in one of two states: circling its owner, or shot off in a straight line. Circling
 * keeps the flight direction pointed outwards, so a shot needs no aiming and simply goes on from
 * there. The owner's sprint switches the state, and only a new start switches it back.
 */
import { PropertyType as P } from '@/data/vocab'
import { fly } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { Orbiter } from './orbiter'

/** Circles with its point outwards. A sprint may shoot it away, with its life restored. */
export class BulletGodSwordController extends Orbiter {
  /**
   * The turning speed is for the circle, the moving speed for the flight after a shot.
   */
  static override readonly needs: RowNeeds = { least: { RotateSpeed: 30, MoveSpeed: 5 } }

  private isShot = false

  protected override onInit(): void {
    this.isShot = false
    this._canBounceWall = true
    this.enterOrbit(this.usualRadius(), true)
    if (!this.ownerHolds(P.GOD_SWORD_CAN_BACK_POWER)) this._backPower = 0
  }

  override move(dt: number): void {
    if (this.isShot) return fly(this, dt)
    super.move(dt)
    // Comes after the base move, which has just advanced the bearing. The direction kept here is
    // the one that a shot will fly in.
    this._moveDirection.setBearing(this.bearing)
    this.resetImgAngle()
  }

  protected override onOwnerSprint(): void {
    // Without the check for an earlier shot each further sprint would fill up the life again, and
    // the sword could fly on without end.
    if (this.isShot || !this.ownerHolds(P.SHOT_GOD_SWORD_BY_SPRINT)) return
    this.isShot = true
    this.setLifeTime(this._totalLifeTime)
  }
}
