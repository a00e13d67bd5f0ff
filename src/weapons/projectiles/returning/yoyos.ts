// Projectiles on a string: out until their speed is spent, then back into their owner's hand.
import { countDown } from '@/core/count-down'
import { PropertyType as P } from '@/data/vocab'
import { stats } from '@/effects'
import { Growth } from '@/weapons/core/growth'
import { brake, fly, moveToChara } from '@/weapons/core/motion'
import { createExplodeBullet } from '@/weapons/creators'
import { TrailingBullet } from './trailing'

/** The share of its first size that it gains in a second. */
const YOYO_GROWTH = 0.8
const CRYSTAL_FRICTION = { usual: 1500, slow: 800 }

/** It takes two steps in every frame: it flies at twice its row's speed and lives half its row's life. */
class Tethered extends TrailingBullet {
  /** In units per second squared: out and back alike. */
  protected friction = 1800
  private returns = false

  protected override onInit(): void {
    super.onInit()
    this.returns = false
  }

  override move(dt: number): void {
    fly(this, dt)
    this._lifeTime = countDown(this._lifeTime, dt)
    if (this.returns) {
      if (moveToChara(this, this.friction, dt)) this._lifeTime = 0
      return
    }
    fly(this, dt)
    this.returns = brake(this, this.friction, dt)
    if (this.returns) this.onTurn()
  }

  protected onTurn(): void {}
}

export class BulletYoyoController extends Tethered {
  private readonly growth = new Growth(YOYO_GROWTH)

  protected override onInit(): void {
    super.onInit()
    this.growth.restart(this.ownerHolds(P.SKILL_210_BIGGER_AND_BIGGER))
    this.multiBulletDamage(stats().calSpeedMultiRate(this._fromCharaIndex))
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.growth.advance(this, dt)
  }
}

export class BulletCristalBallController extends Tethered {
  protected override onInit(): void {
    super.onInit()
    this.friction = this.ownerHolds(P.SKILL_132_SLOW_POWER) ? CRYSTAL_FRICTION.slow : CRYSTAL_FRICTION.usual
    this._picture.popIn(0.2, 0.2)
    this._picture.spin(-360, 0.2)
  }

  protected override onTurn(): void {
    const player = this._fromCharaIndex
    if (this.ownerHolds(P.SKILL_132_BACK_DAMAGE_SPEED_BONUS)) this.multiBulletDamage(stats().calSpeedMultiRate(player))
    if (this.ownerHolds(P.SKILL_132_EXPLODE_STOP)) createExplodeBullet(player, this.node.worldPosition)
  }
}
