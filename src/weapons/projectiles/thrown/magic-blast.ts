/*
 * Holds two projectiles: one flies a quick, high arc to a point near its aim, the other deals
 * damage of the chaos type, worked out by chaosDamage. The arc is laid by setAimWorldPos, so that
 * has to be called before the first step.
 */
import { HitType } from '@/data/vocab'
import type { Vec2 } from '@/engine'
import { BulletCommonOnceAnimNotMoveController } from '@/weapons/core/common-bullets'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { chaosDamage, scattered } from '@/weapons/core/shared-traits'
import { ArcBullet } from './arc'

const AIM_SCATTER = 100

export class BulletMagicBlastController extends ArcBullet {
  protected override readonly flightTime = 0.6
  protected override readonly loft = 500

  protected override onInit(): void {
    this._picture.popIn(0.3, 0.1)
  }

  /** Without `from` it starts where it is. */
  setAimWorldPos(aim: Readonly<Vec2>, from?: Readonly<Vec2> | null): void {
    // Only the aim is scattered, and once per call, so the landing point is fixed from here on.
    this.setArc(from ?? this.node.worldPosition, scattered(aim, AIM_SCATTER))
  }
}

export class BulletMagicBlastExplodeController extends BulletCommonOnceAnimNotMoveController {
  static override readonly needs: RowNeeds = { params: 2 }

  protected override onInit(): void {
    super.onInit()
    this.setHitType(HitType.DAMAGE_CHAOS)
  }

  override calBulletInitDamage(): number {
    return chaosDamage(this)
  }
}
