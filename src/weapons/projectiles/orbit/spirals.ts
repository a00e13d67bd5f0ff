// Orbiters whose radius grows at their row's speed.
import { PropertyType as P } from '@/data/vocab'
import { staggered } from '@/effects'
import { Vec2 } from '@/engine'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { damageFromDefence } from '@/weapons/core/shared-traits'
import { createExplodeBullet } from '@/weapons/creators'
import { Orbiter, rollClockwise } from './orbiter'

const FIRST_RADIUS = 50
const EXPLOSION_GAP = 0.2

class Spiral extends Orbiter {
  /**
   * The moving speed is what widens the circle. At 0 a spiral would stay a plain circle at its
   * first radius.
   */
  static override readonly needs: RowNeeds = { least: { RotateSpeed: 30, MoveSpeed: 1 } }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    // Added in proportion to time, so the radius is the first radius plus speed times age: at a
    // speed of 100 it is 50 + 0.7 * 100 = 120 after 0.7 seconds.
    this.radius += this._moveSpeed * dt
  }
}

export class BulletFlyShieldController extends Spiral {
  protected override onInit(): void {
    // Each shield rolls its own sense of circling; the spin of the picture is clockwise either
    // way.
    this.enterOrbit(FIRST_RADIUS, rollClockwise())
    this._picture.spin(-360, 0.5)
    this._canBlockEnemyBullet = this.ownerHolds(P.FLY_SHIELD_CAN_BLOCK_ENEMY_BULLET)
  }

  override calBulletInitDamage(): number {
    return damageFromDefence(this)
  }

  protected override onEnd(): void {
    // Taken before the wait, as the later explosions must not depend on a shield that has ended.
    const player = this._fromCharaIndex
    const position = this.node.worldPosition
    staggered(this.ownerValue(P.CREATE_EXPLODE_BY_FLY_SHIELD_DEAD), 0, EXPLOSION_GAP, () =>
      createExplodeBullet(player, position),
    )
  }
}

/** Spirals away from a fixed point. */
export class BulletBossRotateController extends Spiral {
  /**
   * The centre needs a vector of its own. With the node itself as centre, each move would shift
   * the point that it circles.
   */
  private readonly origin = new Vec2()

  protected override onInit(): void {
    // Makes the character the centre for the time being. setTargetWorldPos has to be called after
    // this, or its centre and sense would be overwritten.
    this.enterOrbit(FIRST_RADIUS, true)
    this._picture.spin(-360, 2)
  }

  setTargetWorldPos(worldPos: Readonly<Vec2>, isReversed: boolean): void {
    this.node.worldPosition = worldPos
    // The world position is set first and the node's own coordinates are copied after it, because
    // Orbiter places the node in those coordinates.
    this.centre = this.origin.copy(this.node)
    this.clockwise = !isReversed
  }
}
