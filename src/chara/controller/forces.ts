import { FORCE_SCALE, FRICTION, weaken } from '@/battle/world/forces'
import { Const } from '@/data/vocab'
import { Vec2, type XY } from '@/engine'

const SLIPPERY_FRICTION = 0.95
const SLIPPERY_INERTIA = 2

/** The velocities that carry a character besides its walking, in units a second. They die away by friction. */
export class Forces {
  readonly sprint = new Vec2()
  readonly glide = new Vec2()
  readonly knockBack = new Vec2()
  /** A slippery character walks by force, slides farther and is harder to push. */
  isSlippery = false

  total(out: Vec2): Vec2 {
    return out.copy(this.sprint).add(this.glide).add(this.knockBack)
  }

  push(force: Vec2, unitDirection: XY, power: number): void {
    force.addScaled(unitDirection, this.speedOf(power))
  }

  accelerate(unitDirection: XY, walkSpeed: number, dt: number): void {
    const power = (walkSpeed / Const.MOVE_SPEED_FACTOR) * Const.BACK_POWER_FACTOR
    if (this.glide.length() < this.speedOf(power)) this.push(this.glide, unitDirection, power * dt)
  }

  /** `frames` is the time passed in frames of the target rate, so that the distance is the same at any real rate. */
  decay(frames: number): void {
    const kept = (this.isSlippery ? SLIPPERY_FRICTION : FRICTION) ** frames
    weaken(this.sprint, kept)
    weaken(this.glide, kept)
    weaken(this.knockBack, kept)
  }

  clear(): void {
    for (const force of [this.sprint, this.glide, this.knockBack]) force.set(0, 0)
  }

  private speedOf(power: number): number {
    return (power * FORCE_SCALE) / (this.isSlippery ? SLIPPERY_INERTIA : 1)
  }
}
