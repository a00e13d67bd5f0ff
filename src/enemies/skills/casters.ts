// Skills that act on a cooldown, which runs only while the enemy is on screen.
import { countDown } from '@/core/count-down'
import { createEnemyAreaBuff, createEnemyAreaHeal, createEnemyAreaShield } from '../auras/pulses'
import type { Creature } from '../body/creature'
import { EnemySkill } from './enemy-skill'

/** An enemy swells for this long before it casts. */
const WIND_UP = 0.8

abstract class Caster extends EnemySkill {
  protected abstract cast(owner: Creature): void

  override logicUpdate(dt: number): void {
    const owner = this._fromController
    if (!owner.isInScreen()) return
    if (this._attackTime > 0) {
      this._attackTime = countDown(this._attackTime, dt)
      owner.figure.swell(1 - this._attackTime / WIND_UP)
      return
    }
    this.attack()
    this._attackTime = this._attackCooldown
    owner.figure.squash()
  }

  override attack(): boolean {
    this.cast(this._fromController)
    return true
  }
}

export class EnemySkillMoveAttackController extends Caster {
  protected override cast(): void {
    this.shoot()
  }
}

/** Staggered by the uid, which both online players share, so that a crowd does not fire as one. */
export class EnemySkillAllCanShotController extends EnemySkillMoveAttackController {
  protected override begin(owner: Creature): void {
    this._attackCooldown += owner.getId() % this.param(0)
    this._attackTime = owner.getId() % this._attackCooldown
  }
}

export class EnemySkillSelfAreaBuffController extends Caster {
  protected override cast(owner: Creature): void {
    createEnemyAreaBuff(owner, this._skillData, this._skillData.getDamageRate(1))
  }
}

export class EnemySkillSelfAreaHealController extends Caster {
  protected override cast(owner: Creature): void {
    createEnemyAreaHeal(owner.node, this._skillData)
  }
}

export class EnemySkillSelfAreaShieldController extends Caster {
  protected override cast(owner: Creature): void {
    createEnemyAreaShield(owner, this._skillData)
  }
}
