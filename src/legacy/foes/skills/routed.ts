// Live skill controllers, with what they create sent through the older factory.
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Creature } from '@/enemies/body/creature'
import * as boss from '@/enemies/boss/boss-skills'
import type { EnemyBossController } from '@/enemies/boss/enemy-boss-controller'
import * as casters from '@/enemies/skills/casters'
import * as reactions from '@/enemies/skills/reactions'
import { BattleObjectManager999 } from '../../factory/factory'
import { fireThroughFactory } from './base'

/**
 * Replaces only the shot, so when to shoot stays with the inherited controller. The pattern comes
 * from the record found by skill id, which lets one class serve five skill names in the table.
 */
export class MoveAttack extends casters.EnemySkillMoveAttackController {
  protected override shoot(): void {
    fireThroughFactory(this._fromController, this._skillData)
  }
}

export class Explode extends reactions.EnemySkillExplodeController {
  protected override shoot(): void {
    fireThroughFactory(this._fromController, this._skillData)
  }
}

export class DeadAttack extends reactions.EnemySkillDeadAttackController {
  protected override shoot(): void {
    fireThroughFactory(this._fromController, this._skillData)
  }
}

export class AreaBuff extends casters.EnemySkillSelfAreaBuffController {
  protected override cast(owner: Creature): void {
    // Unlike the shots, the buff takes the controller's own skill data, with no second look-up by
    // id.
    BattleObjectManager999.Instance.createEnemyAreaBuff(owner, this._skillData, this._skillData.getDamageRate(1))
  }
}

export class DropMoney extends reactions.EnemySkillBeAttackedDropMoneyController {
  protected override drop(owner: EnemyController, lootId: number): void {
    // The place is read when the drop happens, so the loot appears where the enemy is at that
    // moment.
    BattleObjectManager999.Instance.createLoot(owner.node.worldPosition, lootId, true)
  }
}

export class BossCommon extends boss.BossSkillCommonController {
  /**
   * Uses the owner that it is handed, whose damage is read at the moment of firing.
   */
  protected override fire(owner: EnemyBossController): void {
    fireThroughFactory(owner, this._skillData)
  }
}

export class FlyUpToGround extends boss.EnemySkillFlyUpToGroundController {
  protected override fire(owner: EnemyBossController): void {
    fireThroughFactory(owner, this._skillData)
  }
}

/** The big blade's warning lasts as long as the run-up. */
export class RunFollow extends boss.EnemySkillRunFollowController {
  protected override begin(owner: EnemyBossController): void {
    // The inherited start must stay: this override adds a shot to it, while the other classes here
    // replace the inherited method outright.
    super.begin(owner)
    fireThroughFactory(owner, this._skillData)
  }
}
