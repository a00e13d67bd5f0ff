/*
 * Sets up a spinning projectile that circles in a random sense, with its radius, speed and life
 * shaped by the owner's build. The circling itself is left to Orbiter.
 */
import { PropertyType as P } from '@/data/vocab'
import { worthOf } from '@/effects'
import { Orbiter, rollClockwise } from './orbiter'

export class BulletFlyCircleController extends Orbiter {
  protected override onInit(): void {
    const hpBonus = worthOf(this._fromCharaIndex, P.SKILL_108_RADUIS_MAX_HP)
    // The health bonus multiplies a radius that already holds the size bonus. With no size bonus
    // and a health bonus of 0.5 it is 200 * 1.5 = 300.
    this.enterOrbit(this.usualRadius() * (1 + hpBonus), rollClockwise())
    this._picture.spin(-360, 0.2)
    if (this.ownerHolds(P.SKILL_108_SPEED_HALF_LIFE_TIME_DOUBLE)) {
      // Half the speed over twice the life covers the same angle: 180 degrees a second for 2
      // seconds and 90 for 4 both make one full turn.
      this._rotateSpeed /= 2
      this.multiTotalLifeTime(2)
    }
    // Has to follow enterOrbit, which makes the character's node the centre and would overwrite
    // this choice.
    if (this.ownerHolds(P.SKILL_108_ROTATE_STAY)) this.centre = this._charaNode?.position ?? null
  }
}
