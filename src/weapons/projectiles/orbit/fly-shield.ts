/*
 * Sends a shield round its owner on a widening path and lets it go off in explosions when it ends.
 * Orbiter turns the bearing and places the node, and the update here only widens the radius that
 * it uses. Damage comes from defence instead of attack.
 */
import { PropertyType as P } from '@/data/vocab'
import { staggered } from '@/effects'
import { damageFromDefence } from '@/weapons/core/shared-traits'
import { Orbiter } from './orbiter'
import { createExplodeBullet } from '@/weapons/creators'

const FIRST_RADIUS = 50
const EXPLOSION_GAP = 0.2

/** Spirals away from the character at its record's speed. */
export class BulletFlyShieldController extends Orbiter {
  protected override onInit(): void {
    this.enterOrbit(FIRST_RADIUS, 0.5)
    this._canBlockEnemyBullet = this.ownerHolds(P.FLY_SHIELD_CAN_BLOCK_ENEMY_BULLET)
  }

  override calBulletInitDamage(): number {
    return damageFromDefence(this)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    // At a speed of 100 the radius goes from 50 to 150 in the first second, while the turning
    // speed stays the same.
    this.radius += this._moveSpeed * dt
  }

  protected override onEnd(): void {
    // Player and place are taken now, because the staggered explosions may come after the shield
    // is gone.
    const player = this._fromCharaIndex
    const position = this.node.worldPosition
    staggered(this.ownerValue(P.CREATE_EXPLODE_BY_FLY_SHIELD_DEAD), 0, EXPLOSION_GAP, () =>
      createExplodeBullet(player, position),
    )
  }
}
