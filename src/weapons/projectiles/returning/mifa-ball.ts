import { Utils } from '@/core/utils'
import { PropertyType as P } from '@/data/vocab'
import { stats } from '@/effects'
import { BulletCommonAnimController } from '@/weapons/core/common-bullets'
import { brake, creepHome, playerWithin } from '@/weapons/core/motion'
import { createMifaBall } from '@/weapons/creators'

/** In units per second squared. */
const FRICTION = 1000
const PICK_UP_WITHIN = 60

/** Rolls out and lies there, still hurting. Whoever walks over it throws a new one. Its owner counts how many live. */
export class BulletMifaBallController extends BulletCommonAnimController {
  private lies = false

  protected override onInit(): void {
    super.onInit()
    this.lies = false
    this.multiMoveSpeed(Utils.randomWithRange(0.9, 1.1))
    this.multiTotalLifeTime(1 + this.ownerGain(P.MIFA_BALL_LIFE_TIME_MULTI))
    stats().addCountInOneDay(this._fromCharaIndex, P.SKILL_MIFA_BALL_NUM)
  }

  override move(dt: number): void {
    if (this.lies) return this.lie(dt)
    super.move(dt)
    this.lies = brake(this, FRICTION, dt)
  }

  protected override onEnd(): void {
    stats().reduceCountInOneDay(this._fromCharaIndex, P.SKILL_MIFA_BALL_NUM)
  }

  private lie(dt: number): void {
    if (this.ownerHolds(P.MIFA_BALL_CAN_MOVE)) creepHome(this, 1, dt)
    const finder = playerWithin(this, PICK_UP_WITHIN)
    if (finder === undefined) return
    this._lifeTime = 0
    createMifaBall(finder, 1, true)
  }
}
