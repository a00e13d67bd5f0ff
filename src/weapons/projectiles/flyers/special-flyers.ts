// Straight flyers with one twist each.
import { Utils } from '@/core/utils'
import { HitType, PropertyType as P } from '@/data/vocab'
import { stats } from '@/effects'
import { BulletController } from '@/weapons/core/bullet-controller'
import { BulletCommonAnimController, BulletCommonNoAnimController } from '@/weapons/core/common-bullets'
import { Growth } from '@/weapons/core/growth'
import { Metronome } from '@/weapons/core/metronome'
import { brake } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { createFireBullet } from '@/weapons/creators'

/** The share of its first size that it gains in a second. */
const ROCK_GROWTH = 0.05
/**
 * Handed to brake together with the frame time, so the slowing does not depend on the frame rate.
 */
const BUBBLE_FRICTION = 1000

export class BulletGoldHeapController extends BulletCommonNoAnimController {
  protected override readonly facesMotion = false

  protected override onInit(): void {
    super.onInit()
    // Here the property only cuts the heap down to a single hit. Nothing in this class doubles an
    // effect.
    if (this.ownerHolds(P.SKILL_140_DOUBLE_EFFECT)) this.setMaxDamageCount(1)
  }
}

/** Stands where it was put. Its owner counts how many do. */
export class BulletIronStickController extends BulletCommonNoAnimController {
  /**
   * Asks nothing of its row, since the empty move below makes no use of a speed.
   */
  static override readonly needs: RowNeeds = {}

  protected override onInit(): void {
    super.onInit()
    // Must stay paired with the reduction in onEnd, with the same player and property. If either
    // were skipped, the count would drift away from the number of sticks that stand.
    stats().addCountInOneDay(this._fromCharaIndex, P.SKILL_IRON_STICK_NUM)
  }

  override move(): void {}

  protected override onEnd(): void {
    stats().reduceCountInOneDay(this._fromCharaIndex, P.SKILL_IRON_STICK_NUM)
  }
}

export class BulletRollRockController extends BulletCommonAnimController {
  private readonly growth = new Growth(ROCK_GROWTH)

  protected override onInit(): void {
    super.onInit()
    const grows = this.ownerHolds(P.SKILL_211_NO_CRIT_LETHAL_BUT_BIGGER)
    // One property decides three things together: no critical hits, no lethal hits, and growth.
    // False is written as well as true, so a rock that is set up again does not keep the limits of
    // an earlier build.
    this._canNotCrit = this._canNotLethal = grows
    this.growth.restart(grows)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.growth.advance(this, dt)
  }
}

/** Slows down and then hangs in the air. */
export class BulletBubbleController extends BulletController {
  protected override readonly facesMotion = false

  protected override onInit(): void {
    if (this.ownerHolds(P.SKILL_116_DOUBLE_LIFE_TIME)) this.multiTotalLifeTime(2)
    // Sets the bubbles of a volley apart, as each comes to rest at a different distance. A speed
    // of 500 becomes something between 450 and 550.
    this.multiMoveSpeed(Utils.randomWithRange(0.9, 1.1))
  }

  override onUpdate(dt: number): void {
    brake(this, BUBBLE_FRICTION, dt)
  }

  override checkWallReflect(): void {
    // A bubble that has stopped has no motion left to reflect, so one that hangs at a wall is left
    // as it is.
    if (this._moveSpeed > 0) super.checkWallReflect()
  }
}

/** Starts far behind the character, off the screen, so walls mean nothing to it. */
export class BulletPhoenixController extends BulletCommonAnimController {
  /**
   * Beats ten times a second. The fires mark where the bird was at each beat, so a faster bird
   * leaves wider gaps.
   */
  private readonly trail = new Metronome(0.1)
  private leavesFire = false

  protected override onInit(): void {
    super.onInit()
    // The hit type and the wall rule are set after the base class has done its part, so these
    // values have the last word.
    this.setHitType(HitType.DAMAGE_FIRE)
    this._canBounceWall = false
    // Read once, so a property gained during the flight counts only for later birds.
    this.leavesFire = this.ownerHolds(P.SKILL_802_CREATE_FIRE)
    this.trail.restart()
  }

  override onUpdate(dt: number): void {
    if (this.leavesFire && this.trail.tick(dt)) {
      createFireBullet(this._fromCharaIndex, this.node.worldPosition)
    }
  }
}
