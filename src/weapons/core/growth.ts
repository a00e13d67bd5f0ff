import type { BulletController } from './bullet-controller'

/** Lets a projectile swell evenly, on top of whatever else scales it. */
export class Growth {
  private isOn = false
  private size = 1

  /** `rate` is the share of its first size that it gains in a second. */
  constructor(private readonly rate: number) {}

  restart(isOn: boolean): void {
    this.isOn = isOn
    this.size = 1
  }

  advance(bullet: BulletController, dt: number): void {
    if (!this.isOn) return
    const before = this.size
    this.size += this.rate * dt
    bullet.multiScale(this.size / before)
  }
}
