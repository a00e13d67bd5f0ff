/*
 * Moves in three stages: flight until brake reports a stop, a stay counted down in place, then the
 * way home, where arrival ends the life.
 */
import { countDown } from '@/core/count-down'
import { PropertyType as P } from '@/data/vocab'
import { stats } from '@/effects'
import { brake, fly, moveToChara } from '@/weapons/core/motion'
import { TrailingBullet } from './trailing'

/** In units per second squared. */
const FRICTION = 2000
const STAY_TIME = 1
const SHORTEST_STAY = 0.01

/** Fly out, whirl on the spot for a while, and come home. */
export class BulletSpinBladesController extends TrailingBullet {
  private hasStopped = false
  private stayLeft = 0

  protected override onInit(): void {
    super.onInit()
    this.hasStopped = false
    this.stayLeft = STAY_TIME
    if (this.ownerHolds(P.SKILL_501_STAY_TIME_SPEED_MULTI)) {
      const speedRate = stats().calSpeedMultiRate(this._fromCharaIndex)
      this.stayLeft *= speedRate
      // Life is scaled by the same rate, so a longer stay does not eat up the time for coming
      // home.
      this.multiTotalLifeTime(speedRate)
    }
    const damagePerSecondGivenUp = this.ownerValue(P.SKILL_501_NO_STAY_DAMAGE_MULTI)
    if (damagePerSecondGivenUp > 0) {
      // Uses the stay after the speed rate: 1.2 seconds at 0.5 per second give 1 + 0.6 = 1.6 times
      // the damage. Only then is the stay cut.
      this.multiBulletDamage(1 + this.stayLeft * damagePerSecondGivenUp)
      this.stayLeft = SHORTEST_STAY
    }
  }

  override move(dt: number): void {
    if (!this.hasStopped) {
      fly(this, dt)
      this.hasStopped = brake(this, FRICTION, dt)
    } else if (this.stayLeft > 0) this.stayLeft = countDown(this.stayLeft, dt)
    else if (moveToChara(this, FRICTION, dt)) this._lifeTime = 0
  }
}
