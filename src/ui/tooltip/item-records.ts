/*
 * Finds the game record behind a tooltip request and decides whether its item is presented as
 * locked.
 */
import type { InventoryData, ModuleData, SkillData } from '@/data/records'
import { BattleConfigDataManager, GameManager, NetworkManager } from '@/managers'
import { DescriptionType } from './description-item-data'

export type ItemRecord = InventoryData | ModuleData | SkillData

export function itemRecord(kind: DescriptionType, id: number): ItemRecord | undefined {
  const tables = BattleConfigDataManager.Instance
  if (kind === DescriptionType.Inventory) return tables.getInventoryData(id)
  if (kind === DescriptionType.Module) return tables.getModuleData(id)
  // Kinds such as Tag or Custom have no record of these types and give undefined.
  return kind === DescriptionType.Skill ? tables.getSkillData(id) : undefined
}

/** An online battle may offer what only the partner has unlocked, so nothing shows a lock there. */
export function isShownLocked(record: ItemRecord | undefined): boolean {
  const inOnlineBattle = GameManager.Instance.isInBattle() && NetworkManager.Instance.isOnline()
  // Compared with false on purpose: a missing record gives undefined here and so does not count as
  // locked.
  return !inOnlineBattle && record?.isUnlocked() === false
}
