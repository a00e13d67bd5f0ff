// Skills that react to being hurt, being killed or getting near.
import { Utils } from '@/core/utils'
import { HitType, PropertyType } from '@/data/vocab'
import { stats, times, world } from '@/effects'
import { Vec2 } from '@/engine'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import { BattleProcessManager } from '@/managers'
import type { EnemyController } from '../actor/enemy-controller'
import { FUSE_SECONDS } from '../attacks/hazards'
import type { Creature } from '../body/creature'
import { EnemySkill } from './enemy-skill'

const FUSE_RANGE = 200
const KILLERS_REWARD = 0.01
/** The health between two drops grows by this with each day and with each drop. */
const THRIFT = 1.2
const MOST_DROPS_A_HIT = 10

/** Lights its fuse near its target and dies in the blast. Killed earlier, it still bursts. */
export class EnemySkillExplodeController extends EnemySkill {
  private _isExploding = false
  private burnt = 0

  override logicUpdate(dt: number): void {
    const owner = this._fromController
    if (this._isExploding) {
      this.burnt += dt
      owner.figure.swell(this.burnt / FUSE_SECONDS)
    } else if (this._targetNode && Vec2.distanceSquared(owner.node, this._targetNode) < FUSE_RANGE ** 2) {
      owner.lease.battleTimer(() => owner.startDead(), FUSE_SECONDS)
      this.explode()
    }
  }

  override onDead(): void {
    this.explode()
  }

  private explode(): void {
    if (!this._isExploding) this.shoot()
    this._isExploding = true
  }
}

export class EnemySkillDeadAttackController extends EnemySkill {
  override onDead(): void {
    this.shoot()
  }
}

export class EnemySkillOnlyDamagedByHolyController extends EnemySkill {
  protected override begin(owner: Creature): void {
    if (owner.isEnemy()) owner.setOnlyDamagedHitType(HitType.DAMAGE_HOLY)
  }
}

export class EnemySkillDeadMaxHpMultiForeverController extends EnemySkill {
  protected override begin(owner: Creature): void {
    if (!owner.isEnemy()) return
    owner.setDeadCallback((killed, player) => {
      if (killed)
        stats().addForeverChangedValue(player, PropertyType.ENEMY_DEAD_MAX_HP_MULTI_FOREVER, KILLERS_REWARD, true)
    })
  }
}

/** Loses coins as it loses health. Its record's cooldown is the health of the first drop on the first day. */
export class EnemySkillBeAttackedDropMoneyController extends EnemySkill {
  private _lastHp = 0
  private _hpInterval = 0
  private _curDayCount = 1

  protected override begin(owner: Creature): void {
    if (!owner.isEnemy()) return
    this._curDayCount = BattleProcessManager.Instance.getCurDayCount()
    this._hpInterval = this._attackCooldown * THRIFT ** (this._curDayCount - 1)
    // The day's factor is applied to its health only after its skills are set up.
    owner.lease.battleTimer(() => {
      this._lastHp = owner.getCurHp()
      owner.setOnDamagedCallback(() => this.shed(owner))
    })
  }

  private shed(owner: EnemyController): void {
    const lost = this._lastHp - owner.getCurHp()
    if (lost <= this._hpInterval) return
    this._lastHp = owner.getCurHp()
    times(Math.min(MOST_DROPS_A_HIT, Math.floor(lost / this._hpInterval)), () => this.dropMoney(owner))
    this._hpInterval *= THRIFT
  }

  private dropMoney(owner: EnemyController): void {
    const day = this._curDayCount
    const [lootId] = Utils.randomPickWithWeight(
      [
        [6601, 450],
        [6602, 2.5 * day],
        [6603, 0.5 * day],
        [6604, 0.1 * day],
      ],
      1,
    )
    this.drop(owner, lootId)
  }

  protected drop(owner: EnemyController, lootId: number): void {
    world().createLoot(owner.node.worldPosition, lootId, true, LootSpParam.MONEY_NO_EXP)
  }
}
