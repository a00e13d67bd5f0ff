/*
 * Moves first and then lays the copies behind the picture, using speed times frame time as the
 * step. Subclasses that override onLoad, onInit or onUpdate must call super, or the copies are not
 * made, hidden or moved.
 */
import { BulletController } from '@/weapons/core/bullet-controller'
import { Afterimages } from './afterimages'

/** A projectile with afterimages. Its picture is never turned to its direction. */
export class TrailingBullet extends BulletController {
  protected override readonly facesMotion = false
  private afterimages!: Afterimages

  override onLoad(): void {
    super.onLoad()
    this.afterimages = new Afterimages(this._baseNode)
  }

  protected override onInit(): void {
    this.afterimages.reset()
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.afterimages.follow(this._moveDirection, this._moveSpeed * dt, this._picture.opacity)
  }
}
