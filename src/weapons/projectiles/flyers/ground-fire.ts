/*
 * Keeps a flame burning at its place and raises its damage as it hits. Its life is stretched once
 * at the start by the owner's bonus, while leave to move is asked again on each move. Only with
 * that leave and an enemy to head for does the flame change its place.
 */
import { type HitType, PropertyType as P } from '@/data/vocab'
import { world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { BulletController } from '@/weapons/core/bullet-controller'
import { advance, headFor } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'

/** Burns upright where it was lit, unless the build lets it creep after the nearest enemy. */
export class BulletFireController extends BulletController {
  static override readonly needs: RowNeeds = { least: { MoveSpeed: 1 } }

  protected override onInit(): void {
    this.multiTotalLifeTime(1 + this.ownerGain(P.FIRE_BULLET_TIME_MULTI))
    this._picture.popIn(0.8, 0.1)
  }

  /**
   * Drops the direction that a bullet is given when it is fired, which keeps the flame from being
   * aimed.
   */
  override setMoveDirection(): void {}

  override move(dt: number): void {
    // The search for an enemy runs only if the property is held. With no property or no enemy the
    // flame rests for this frame and asks again on the next.
    const enemy = this.ownerHolds(P.FIRE_CAN_MOVE) && world().getNearestEnemyObj(this._fromCharaIndex)
    if (!enemy) return
    headFor(this, enemy.node)
    advance(this, this._moveSpeed * dt)
  }

  override onEnemyHit(enemy: EnemyController, hitType: HitType): void {
    super.onEnemyHit(enemy, hitType)
    // Raised at each hit, so a flame that goes on burning through enemies grows stronger over its
    // life.
    this.raiseDamageBy(P.FIRE_DAMAGE_MULTI_BY_DAMAGE_COUNT)
  }
}
