import { Const, PropertyType as P } from '@/data/vocab'
import { heal, wins } from '@/effects'
import { Vec2 } from '@/engine'
import { AudioManager, BattleObjectManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { advance, headFor } from '@/weapons/core/motion'
import { ThrownDagger } from './thrown-dagger'

const PICK_UP_WITHIN = 150
/** In points of role speed. */
const CREEP_SPEED = 0.5

/** Whichever character comes near throws it again, at their nearest enemy. That restores its life, not its hits. */
export class BulletAutoDaggerController extends ThrownDagger {
  private hadLastThrow = false

  protected override onInit(): void {
    super.onInit()
    this.hadLastThrow = false
    if (this.ownerHolds(P.SKILL_113_DOUBLE_LIFE_TIME)) this.multiTotalLifeTime(2)
  }

  override move(dt: number): void {
    if (this.lies) {
      this.creep(dt)
      this.lookForThrower()
    } else {
      super.move(dt)
      this.brake(dt)
    }
  }

  protected override onSpent(): void {
    if (this.hadLastThrow || !wins(this._fromCharaIndex, P.SKILL_113_DEAD_TRIGGER)) return this.startDead()
    this.hadLastThrow = true
    this.throwAgain(this._fromCharaIndex)
  }

  private creep(dt: number): void {
    if (!this._charaNode || !this.ownerHolds(P.SKILL_113_SLOW_MOVE)) return
    const speedRate = CharaDataManager.Instance.calSpeedMultiRate(this._fromCharaIndex)
    headFor(this, this._charaNode)
    advance(this, CREEP_SPEED * Const.MOVE_SPEED_FACTOR * speedRate * dt)
  }

  private lookForThrower(): void {
    for (let player = 0; player < BattleProcessManager.Instance.getPlayerNum(); player++) {
      const chara = BattleObjectManager.Instance.getCharaNode(player)
      if (chara && Vec2.distanceSquared(this.node, chara) < PICK_UP_WITHIN * PICK_UP_WITHIN)
        return this.throwAgain(player)
    }
  }

  private throwAgain(thrower: number): void {
    this.takeOff()
    this._moveSpeed = this._skillData?.getMoveSpeed(this._skillLevel) ?? 0
    const enemy = BattleObjectManager.Instance.getNearestEnemyObj(thrower)
    if (enemy) headFor(this, enemy.node)
    this.resetImgAngle()
    this.setLifeTime(this._totalLifeTime)
    AudioManager.Instance.playSound('throw_dagger')
    if (wins(this._fromCharaIndex, P.SKILL_113_HEAL)) heal(this._fromCharaIndex, 1)
    this.raiseDamageBy(P.SKILL_113_AGAIN_DAMAGE_MULTI)
  }
}
