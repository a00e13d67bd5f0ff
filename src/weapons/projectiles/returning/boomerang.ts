import { PropertyType as P } from '@/data/vocab'
import { createExplodeBullet } from '@/weapons/creators'
import { TrailingBullet } from './trailing'

/** In units per second squared. */
const PULL_BACK = 2200

/** Slows down, turns and comes back along its line ever faster. It seeks nobody and is never caught. */
export class BulletBoomerangController extends TrailingBullet {
  private isBack = false

  protected override onInit(): void {
    super.onInit()
    this.isBack = false
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this._moveSpeed += (this.isBack ? PULL_BACK : -PULL_BACK) * dt
    if (this.isBack || this._moveSpeed >= 0) return
    this.isBack = true
    this._moveDirection.scale(-1)
    if (this.ownerHolds(P.SKILL_209_EXPLODE)) {
      createExplodeBullet(this._fromCharaIndex, this.node.worldPosition)
    }
  }
}
