import { SkillController } from '@/chara/skills/skill-controller'
import { world } from '@/effects'
import type { Node } from '@/engine'
import type { Creature } from '../body/creature'

/**
 * A behaviour of an enemy or a minion, for one life. Its record has one level, and each class gives the columns a
 * meaning of its own: for one that charges, the damage rate is the factor of its speed.
 */
export class EnemySkill extends SkillController<Creature> {
  override initParam(fromNode: Node | null, targetNode: Node | null = null): void {
    super.initParam(fromNode, targetNode)
    this.begin(this._fromController)
  }

  protected begin(_owner: Creature): void {}

  protected param(index: number): number {
    return this._skillData.getCustomParam(index)
  }

  /** Fires the pattern that the record names. */
  protected shoot(): void {
    world().createEnemyBullet(this._fromController.getDamage(), this._fromController, this._skillData)
  }
}
