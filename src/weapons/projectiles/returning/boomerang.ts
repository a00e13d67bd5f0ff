import { PropertyType as P } from '@/data/vocab'
import { BulletController } from '@/weapons/core/bullet-controller'
import { Afterimages } from './afterimages'
import { createExplodeBullet } from '@/weapons/creators'

/** Units a second, a second. */
const PULL_BACK = 2200

/** Slows down, turns and comes back along its line ever faster. It seeks nobody and is never caught. */
export class BulletBoomerangController extends BulletController {
  protected override readonly facesMotion = false
  private afterimages!: Afterimages
  private isBack = false

  override onLoad(): void {
    super.onLoad()
    this.afterimages = new Afterimages(this._baseNode)
  }

  protected override onInit(): void {
    this.isBack = false
    this.afterimages.reset()
  }

  override onUpdate(dt: number): void {
    this.afterimages.follow(this._moveDirection, this._moveSpeed * dt, this._picture.opacity)
    this._moveSpeed += (this.isBack ? PULL_BACK : -PULL_BACK) * dt
    if (this.isBack || this._moveSpeed >= 0) return
    this.isBack = true
    this._moveDirection.scale(-1)
    if (this.ownerHolds(P.SKILL_209_EXPLODE)) {
      createExplodeBullet(this._fromCharaIndex, this.node.worldPosition)
    }
  }
}
