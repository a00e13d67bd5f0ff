import { EventKey, type PropertyType } from '@/data/vocab'
import { CharaDataManager, EventManager } from '@/managers'
import type { LegacyRecord } from './record'
import { type BuffType, LegacyProperty, SkillContainsType } from './vocab'

/** The factory's one character is the first player. */
export const CHARA_ID = 0

/** What is read of a buff record. */
export interface Buff {
  getBuffType(): BuffType
  getPropertyType(): number
  /** 0 for a buff on all skills. */
  getSkillGroupId(): number
  getSkillContainsType(): SkillContainsType
  getProperty(charaId: number): number
  getFirstParam?(): number
  getSecondParam(): number
  getSpecialParamList?(): readonly (number | string)[]
}

export function appliesTo(buff: Buff, groupId: number, isEx: boolean): boolean {
  const excluded = isEx ? SkillContainsType.ONLY_NORMAL : SkillContainsType.ONLY_EX
  return buff.getSkillGroupId() === groupId && buff.getSkillContainsType() !== excluded
}

/**
 * The character as the factory asks for it. Health, attack and properties are the live stats; buffs, sub-skills and
 * the levels of the older skills exist only here, and the host sets them.
 */
export class LegacyCharaStats {
  supplyDamageAddition = 0
  roleDamageBoost = 0
  damageMultiRate = 1
  /** How often each skill has been reported to `obtainSkill`. */
  readonly obtained = new Map<number, number>()
  private readonly buffs: { buff: Buff; charaId: number }[] = []
  private readonly levels = new Map<number, number>()
  private readonly evolved = new Set<number>()
  private readonly subSkills = new Map<number, { id: number }[]>()

  addBuff(buff: Buff, charaId = CHARA_ID): void {
    this.buffs.push({ buff, charaId })
    EventManager.Instance.emit(EventKey.PROPERTY_REFRESH, charaId)
  }

  setSkillLevel(skillName: number, level: number): void {
    this.levels.set(skillName, level)
    EventManager.Instance.emit(EventKey.UPGRADE_SKILL, CHARA_ID, skillName, level)
  }

  /** The ordinary form goes down to level 0, and the Ex form takes its place. */
  evolve(skillName: number): void {
    this.evolved.add(skillName)
    this.setSkillLevel(skillName, 0)
  }

  learnSubSkill(groupId: number, id: number): void {
    this.subSkills.set(groupId, [...(this.subSkills.get(groupId) ?? []), { id }])
  }

  forget(): void {
    this.buffs.length = this.supplyDamageAddition = this.roleDamageBoost = 0
    this.damageMultiRate = 1
    for (const kept of [this.levels, this.evolved, this.subSkills, this.obtained]) kept.clear()
  }

  isEvolved(skillName: number): boolean {
    return this.evolved.has(skillName)
  }
  /** Counted from 1 in the order of evolving; 0 when fewer have evolved. */
  getEvoSkillNameByIndex(index: number): number {
    return [...this.evolved][index - 1] ?? 0
  }
  getSkillLevel(skillName: number): number {
    return this.levels.get(skillName) ?? CharaDataManager.Instance.getSkillLevel(CHARA_ID, skillName)
  }
  getPropertyValueByType(type: PropertyType): number {
    return CharaDataManager.Instance.getPropertyValueByType(CHARA_ID, type)
  }
  getAttackDamage(charaId = CHARA_ID): number {
    return CharaDataManager.Instance.getAttackDamage(charaId)
  }
  getMaxHp(): number {
    return CharaDataManager.Instance.getMaxHp(CHARA_ID)
  }
  heal(amount: number): void {
    CharaDataManager.Instance.heal(CHARA_ID, amount)
  }
  gainMoney(amount: number): void {
    CharaDataManager.Instance.tryChangeMoney(CHARA_ID, amount)
  }

  getSupplyDamageAddtion(): number {
    return this.supplyDamageAddition
  }
  getRoleDamageBoost(): number {
    return this.roleDamageBoost
  }
  getDamageMultiRate(): number {
    return this.damageMultiRate
  }

  /** Group 0 asks for the bonus on all skills. */
  getBuffProperty(property: LegacyProperty, groupId = 0, isEx = false, charaId = CHARA_ID): number {
    let sum = 0
    for (const { buff, charaId: holder } of this.buffs) {
      const counts = holder === charaId && buff.getPropertyType() === property && appliesTo(buff, groupId, isEx)
      if (counts) sum += buff.getProperty(charaId)
    }
    return sum
  }

  /** The bonus for the record's group and form. */
  bonusFor(record: LegacyRecord, property: LegacyProperty, charaId = CHARA_ID): number {
    return this.getBuffProperty(property, record.getSkillGroupId(), record.isEx(), charaId)
  }

  scaleFactorOf(record: LegacyRecord, charaId = CHARA_ID): number {
    return record.getScaleRate() * (1 + this.bonusFor(record, LegacyProperty.SCALE_UP, charaId))
  }

  getBuffDataListByType(type: BuffType, charaId = CHARA_ID): Buff[] {
    return this.buffs.flatMap(({ buff, charaId: holder }) =>
      holder === charaId && buff.getBuffType() === type ? buff : [],
    )
  }

  getCurLearnedSubSkillIdMap(): ReadonlyMap<number, readonly { id: number }[]> {
    return this.subSkills
  }

  canUseSubSkillId(groupId: number, subSkillId: number): boolean {
    return this.subSkills.get(groupId)?.some(({ id }) => id === subSkillId) ?? false
  }

  obtainSkill(skillName: number): void {
    this.obtained.set(skillName, (this.obtained.get(skillName) ?? 0) + 1)
  }
}
