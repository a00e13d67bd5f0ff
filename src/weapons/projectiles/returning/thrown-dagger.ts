import { BulletController } from '@/weapons/core/bullet-controller'
import { brake } from '@/weapons/core/motion'

/** In units per second squared. */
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
    if (!brake(this, DAGGER_FRICTION, dt)) return
    this.lies = true
    this.removeDamage()
  }

  protected takeOff(): void {
    this.lies = false
    this.inflictDamage()
  }
}
