import type { MinionType } from '@/data/vocab'
import type { MinionRow } from '../config/row-types'

/** A kind of summon. Its attack and health are shares of its owner's. */
export class MinionData {
  constructor(private readonly row: MinionRow) {}

  getMinionId(): number {
    return this.row.MinionId
  }
  getMinionType(): MinionType {
    return this.row.MinionType
  }
  getAssetId(): number {
    return this.row.AssetId
  }
  getAttackDamageRate(): number {
    return this.row.AttackRate
  }
  getHpRate(): number {
    return this.row.HpRate
  }
  /** In world units a second. */
  getMoveSpeed(): number {
    return this.row.Speed
  }
  getCollisionPriority(): number {
    return this.row.CollisionPriority
  }
  getSkillIds(): readonly number[] {
    return this.row.SkillList
  }
}
