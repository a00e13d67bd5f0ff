/*
 * Drives a falling picture from its age: the offset read on load shrinks to nothing over the first
 * half of the life, and from then on move turns the damage on. onInit turns it off before its own
 * call of move.
 */
import { type Node, Vec2 } from '@/engine'
import { BulletController } from '@/weapons/core/bullet-controller'

const FALL_TIME = 0.2
const LIFE = 0.4

/** Falls onto its place, harmless, and then hits all around it while it shrinks away. */
export class BulletStarDropController extends BulletController {
  private star!: Node
  private readonly sky = new Vec2()

  override onLoad(): void {
    super.onLoad()
    this.star = this._picture.node.at('DropImg')
    this.sky.copy(this.star)
  }

  protected override onInit(): void {
    this._totalLifeTime = LIFE
    this.setLifeTime(LIFE)
    this.setMaxDamageCount(0)
    this.removeDamage()
    this.move()
  }

  override move(): void {
    const height = Math.max(0, 1 - this._lifedTime / FALL_TIME)
    this.star.setPosition(this.sky.x * height, this.sky.y * height)
    // The smallest bound wins: at age 0.05 it is half size, at 0.1 full, and with 0.1 of life left
    // half again.
    this.star.setScale(Math.max(0, Math.min(1, (2 * this._lifedTime) / FALL_TIME, this._lifeTime / (LIFE - FALL_TIME))))
    if (height === 0) this.inflictDamage()
  }
}
