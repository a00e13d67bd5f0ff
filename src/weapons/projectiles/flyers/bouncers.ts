// Straight flyers with rules of their own for walls and enemies.
import { HitType, PropertyType as P } from '@/data/vocab'
import { stats, worthOf } from '@/effects'
import { BulletCommonAnimController, BulletCommonNoAnimController } from '@/weapons/core/common-bullets'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { createExplodeBullet } from '@/weapons/creators'
import { SpinningBullet } from './spinners'

/**
 * Bounds handed to randomChaos, whose result multiplies the damage.
 */
const CHAOS_LOW = 0.01
const CHAOS_HIGH = 2
const DAMAGE_PER_COIN_OWNED = 0.03
const HEAVY_TORNADO_REHIT_FACTOR = 11

/** A wall costs it no hit. */
export class BulletBounceShurikenController extends SpinningBullet {
  protected override readonly turnTime = -0.2

  protected override onInit(): void {
    super.onInit()
    if (this.ownerHolds(P.SKILL_112_DODGE_BOUNCE))
      this.addMaxDamageCount(worthOf(this._fromCharaIndex, P.SKILL_112_DODGE_BOUNCE))
    // Bouncing between enemies is always on, while walls need an upgrade.
    this._canBounceEnemy = true
    this._canBounceWall = this.ownerHolds(P.SKILL_112_CAN_BOUNCE_WALL)
    if (this.ownerHolds(P.SKILL_112_CHAOS_DAMAGE)) {
      this.setHitType(HitType.DAMAGE_CHAOS)
      this.multiBulletDamage(stats().randomChaos(this._fromCharaIndex, CHAOS_LOW, CHAOS_HIGH))
    }
  }

  override onHitWall(): void {
    // Runs at each wall it meets, so the raises add up over one flight.
    this.raiseDamageBy(P.SKILL_112_BOUNCE_DAMAGE_MULTI)
  }
}

export class BulletMagicArrowController extends BulletCommonNoAnimController {
  static override readonly needs: RowNeeds = { ...super.needs, params: 1 }

  protected override onInit(): void {
    super.onInit()
    this._canBounceWall = true
  }

  override onHitWall(): void {
    if (this.ownerHolds(P.SKILL_115_CREATE_EXPLODE)) {
      // The explosion is created where the arrow meets the wall, and the arrow itself flies on.
      createExplodeBullet(this._fromCharaIndex, this.node.worldPosition)
    }
    if (this.ownerHolds(P.SKILL_115_HIT_WALL_ALSO_ADD_LIFE_TIME)) {
      // With a first parameter of 0.5, a wall adds 0.5 to the life time, or 1 with the doubling
      // upgrade. The doubling does nothing without the upgrade checked above.
      this.addLifeTime(this.getCustomParam(0) * (this.ownerHolds(P.SKILL_115_DOUBLE_LIFE_TIME_ADD) ? 2 : 1))
    }
  }
}

export class BulletCoinBulletController extends BulletCommonNoAnimController {
  protected override onInit(): void {
    super.onInit()
    this._canBounceWall = this.ownerHolds(P.COIN_BULLET_BOUNCE)
  }

  /**
   * Replaces the usual starting damage with one based on the owner's money: 200 coins put 6 into
   * calculateDamage.
   */
  override calBulletInitDamage(): number {
    return stats().calculateDamage(
      this._fromCharaIndex,
      DAMAGE_PER_COIN_OWNED * stats().getCurMoney(this._fromCharaIndex),
    )
  }
}

export class BulletThunderTornadoController extends BulletCommonAnimController {
  /**
   * Keeps the picture upright whichever way the tornado flies or bounces.
   */
  protected override readonly facesMotion = false

  protected override onInit(): void {
    super.onInit()
    if (this.ownerHolds(P.SKILL_203_SPEED_UP_BOUNCE_WALL)) this._canBounceWall = true
    const heaviness = this.ownerValue(P.SKILL_203_DAMAGE_BACK_POWER_MULTI)
    // Leaves the normal tornado untouched; the wall bounce above is independent of this upgrade
    // and so comes first.
    if (heaviness <= 0) return
    this.multiBulletDamage(1 + heaviness)
    this.multiBackPower(1 + heaviness)
    // The price of the stronger blow: with a heaviness of 0.5, damage and push grow to 1.5 times,
    // but a cooldown of 0.2 becomes 2.2.
    this._damageCooldown *= HEAVY_TORNADO_REHIT_FACTOR
  }
}
