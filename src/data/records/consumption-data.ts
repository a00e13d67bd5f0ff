/*
 * Wraps one consumption row and the skill it names. Plain fields come straight from the row, the
 * price is worked out by the current run at each call, and the texts are looked up by the row's id
 * or type. The skill is fetched once, in the constructor, so an id that has no record at that
 * moment leaves the item without one for good.
 */
import { BattleConfigDataManager } from '@/managers'
import { text } from '@/texts/text'
import type { ConsumptionRow } from '../config/row-types'
import { currentRun } from '../run/current-run'
import type { SkillData } from './skill-data'

/**
 * For display, where 0 means unlimited: 3 stays 3 and 0 becomes '∞'.
 */
const limit = (value: number) => value || '∞'

/** An item that fires a skill when it is used. No run offers one. */
export class ConsumptionData {
  private readonly skill: SkillData | undefined

  constructor(private readonly row: ConsumptionRow) {
    this.skill = BattleConfigDataManager.Instance.getSkillData(row.ConsumptionSkillId)
  }

  getConsumptionId(): number {
    return this.row.ConsumptionId
  }
  /** @public */
  getConsumptionType(): number {
    return this.row.ConsumptionType
  }
  getConsumptionSkillId(): number {
    return this.row.ConsumptionSkillId
  }
  getConsumptionSkillData(): SkillData | undefined {
    return this.skill
  }
  getBuyNum(): number {
    return this.row.BuyNum
  }
  /** 0 is unlimited. */
  getMaxNum(): number {
    return this.row.MaxNum
  }
  getPrice(): number {
    return currentRun().priceConsumable(this.row.Price)
  }
  getNameStr(): string {
    return text(`consumption_name_${this.row.ConsumptionId}`)
  }
  getDescStr(): string {
    return text(`consumption_desc_${this.row.ConsumptionId}`)
  }
  /** @public */
  getTypeStr(): string {
    return text(`consumption_type_${this.row.ConsumptionType}`)
  }

  /**
   * Empty when the skill was not found. Otherwise one figure a line, the last of them from the row
   * and not from the skill.
   */
  getInfoStr(): string {
    const { skill } = this
    if (!skill) return ''
    return [
      text('common_damage') + skill.getDamageRate(1),
      text('common_damage_cd') + skill.getDamageCooldown(1),
      text('common_cd') + skill.getAttackCooldown(1),
      text('common_wave') + skill.getWaveNum(1),
      text('common_split_num') + skill.getSplitNum(1),
      text('common_damage_count') + limit(skill.getDamageCount(1)),
      text('common_back_power') + skill.getBackPower(1),
      text('common_max_num') + limit(this.row.MaxNum),
    ].join('\n')
  }
}
