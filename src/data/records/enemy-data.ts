/*
 * Wraps one enemy row and parses its skill combos once, in the constructor. Most getters read the
 * row, while `getRandSkillCombo` draws among the parsed combos by weight with the shared
 * generator.
 */
import { Utils } from '@/core/utils'
import type { EnemyType } from '@/data/vocab'
import type { EnemyRow } from '../config/row-types'

const TOUCH_COOLDOWN = 1
const INVENTORY_CHOICES = 3

/** Skills that a boss uses one after another. */
interface SkillCombo {
  combList: readonly number[]
  weight: number
}

export class EnemyData {
  private readonly _skillIds: readonly number[]
  private readonly _skillCombos: readonly SkillCombo[]
  private readonly _skillAllWeights: number

  constructor(private readonly row: EnemyRow) {
    // A text such as "11|12" becomes [11, 12]. An entry without a combo text is skipped.
    const combos = row.SkillList.flatMap(({ SkillCombo, SkillWeight }) =>
      SkillCombo ? [{ combList: SkillCombo.split('|').map(Number), weight: SkillWeight }] : [],
    )
    // Taken before the weight filter, so it also lists the skills of combos without a positive
    // weight, which are never drawn. Repeats collapse.
    this._skillIds = [...new Set(combos.flatMap((combo) => combo.combList))]
    this._skillCombos = combos.filter((combo) => combo.weight > 0)
    this._skillAllWeights = this._skillCombos.reduce((sum, combo) => sum + combo.weight, 0)
  }

  getMonsterId(): number {
    return this.row.EnemyId
  }
  getAssetId(): number {
    return this.row.AssetId
  }
  getEnemyType(): EnemyType {
    return this.row.EnemyType
  }
  /** @public */
  getProfessionId(): number {
    return this.row.EnemyType
  }
  getHp(): number {
    return this.row.Hp
  }
  getAttackDamage(): number {
    return this.row.Attack
  }
  /** In world units a second. */
  getMoveSpeed(): number {
    return this.row.Speed
  }
  getDamageCooldown(): number {
    return TOUCH_COOLDOWN
  }
  getCollisionPriority(): number {
    return this.row.CollisionPriority
  }
  getSkillIds(): readonly number[] {
    return this._skillIds
  }
  getSkillCombos(): readonly SkillCombo[] {
    return this._skillCombos
  }

  /** A new list that the caller may use up. Takes one logic roll, also when there is no combo. */
  getRandSkillCombo(): number[] {
    // With weights 3 and 2, a roll of 3 leaves 0 and picks the first combo; a roll of 4 leaves 1,
    // then -1, and picks the second.
    let rest = Utils.randomIntegerWithRange(0, this._skillAllWeights)
    for (const { combList, weight } of this._skillCombos) {
      rest -= weight
      if (rest <= 0) return [...combList]
    }
    return []
  }

  /** @public */
  getInventorySelect(): number[] | undefined {
    const pool = this.row.InventorySelect ?? []
    // With fewer than three candidates, or none in the row, the result is undefined and nothing is
    // rolled.
    return pool.length < INVENTORY_CHOICES ? undefined : Utils.randomPick(pool, INVENTORY_CHOICES)
  }
}
