// Upright things that circle the character counter-clockwise, and may catch enemy shots.
import { PropertyType as P } from '@/data/vocab'
import { stats } from '@/effects'
import { Orbiter } from './orbiter'

const CURSE_FIRE_DAMAGE = 66
/**
 * With a size bonus of 0.4 a star circles at 200 * (1 + 0.5 * 0.4) = 240, where curse fire, which
 * takes the whole bonus, circles at 280.
 */
const STAR_SIZE_BONUS_SHARE = 0.5

export class BulletCurseFireController extends Orbiter {
  protected override readonly facesMotion = false

  protected override onInit(): void {
    this.enterOrbit(this.usualRadius(), false)
    this._canBlockEnemyBullet = this.ownerHolds(P.CURSE_FIRE_CAN_BLOCK)
  }

  override calBulletInitDamage(): number {
    // Starts from a fixed figure instead of the record's rate, and the owner's statistics are
    // applied to that.
    return stats().calculateDamage(this._fromCharaIndex, CURSE_FIRE_DAMAGE)
  }
}

export class BulletMiniStarController extends Orbiter {
  protected override readonly facesMotion = false

  protected override onInit(): void {
    this.enterOrbit(this.usualRadius(STAR_SIZE_BONUS_SHARE), false)
    this._canBlockEnemyBullet = this.ownerHolds(P.MINI_STAR_CAN_BLOCK)
  }

  override onBlockedEnemyBullet(): void {
    // Blocking draws on the same store as hitting enemies, so a star with one hit left is used up
    // by one blocked shot.
    this._remainDamageCount--
  }
}
