import { BulletController } from '@/weapons/core/bullet-controller'

/** Units a second, a second. */
export const DAGGER_FRICTION = 2000

/** A dagger that slows down and then lies on the ground, harmless, while its life runs on. */
export class ThrownDagger extends BulletController {
  protected lies = false

  protected override onInit(): void {
    this.lies = false
  }

  override checkWallReflect(): void {
    if (!this.lies) super.checkWallReflect()
  }

  protected brake(dt: number): void {
    this._moveSpeed -= DAGGER_FRICTION * dt
    if (this._moveSpeed >= 0) return
    this._moveSpeed = 0
    this.lies = true
    this.removeDamage()
  }

  protected takeOff(): void {
    this.lies = false
    this.inflictDamage()
  }
}
