/*
 * Carries a dagger through flight, lying and being thrown again. While it lies, each step looks
 * for a player in reach, and throwAgain then gives it back speed, damage, life and a direction, so
 * the round can repeat. When it is spent, it may get one such throw without being picked up.
 */
import { PropertyType as P } from '@/data/vocab'
import { heal, stats, wins, world } from '@/effects'
import { AudioManager } from '@/managers'
import { creepHome, headFor, playerWithin } from '@/weapons/core/motion'
import { ThrownDagger } from './thrown-dagger'

const PICK_UP_WITHIN = 150

/** Whichever character comes near throws it again, at their nearest enemy. That restores its life, not its hits. */
export class BulletAutoDaggerController extends ThrownDagger {
  private hadLastThrow = false

  protected override onInit(): void {
    super.onInit()
    this.hadLastThrow = false
    if (this.ownerHolds(P.SKILL_113_DOUBLE_LIFE_TIME)) this.multiTotalLifeTime(2)
  }

  override move(dt: number): void {
    if (this.lies) return this.lie(dt)
    super.move(dt)
    this.brake(dt)
  }

  protected override onSpent(): void {
    // A dagger that has had its extra throw dies here without asking wins again.
    if (this.hadLastThrow || !wins(this._fromCharaIndex, P.SKILL_113_DEAD_TRIGGER)) return this.startDead()
    this.hadLastThrow = true
    this.throwAgain(this._fromCharaIndex)
  }

  private lie(dt: number): void {
    if (this.ownerHolds(P.SKILL_113_SLOW_MOVE)) {
      creepHome(this, stats().calSpeedMultiRate(this._fromCharaIndex), dt)
    }
    const thrower = playerWithin(this, PICK_UP_WITHIN)
    if (thrower !== undefined) this.throwAgain(thrower)
  }

  private throwAgain(thrower: number): void {
    this.takeOff()
    // Braking has used up the speed, so it is read afresh.
    this._moveSpeed = this._skillData?.getMoveSpeed(this._skillLevel) ?? 0
    const enemy = world().getNearestEnemyObj(thrower)
    // With no enemy it keeps its old direction.
    if (enemy) headFor(this, enemy.node)
    this.resetImgAngle()
    this.setLifeTime(this._totalLifeTime)
    AudioManager.Instance.playSound('throw_dagger')
    // The heal goes to the owner, whoever threw.
    if (wins(this._fromCharaIndex, P.SKILL_113_HEAL)) heal(this._fromCharaIndex, 1)
    this.raiseDamageBy(P.SKILL_113_AGAIN_DAMAGE_MULTI)
  }
}
