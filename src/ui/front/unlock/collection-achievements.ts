/*
 * Marks the character and weapon achievements as done once nothing obtainable is locked. Ids
 * without a record and records still to come do not hold them back, but one waiting for an ad
 * does. An empty list would count as complete.
 */
import type { RoleData, SkillData } from '@/data/records'
import { AchievementName, UnlockConditionType } from '@/data/vocab'
import { BattleConfigDataManager, DataManager } from '@/managers'

const isComplete = (records: (RoleData | SkillData | undefined)[]) =>
  records.every((one) => !one || one.isUnlocked() || one.getUnlockConditionType() === UnlockConditionType.COMING_SOON)

/** For the run setup, after its unlock sweep. */
export function grantCollectionAchievements(): void {
  const [tables, profile] = [BattleConfigDataManager.Instance, DataManager.Instance]
  if (isComplete(tables.getAllRoleIdList().map((id) => tables.getRoleData(id))))
    profile.setAchievementDone(AchievementName.UNLOCKED_ALL_CHARA)
  if (isComplete(tables.getAllWeaponSkillIdList().map((id) => tables.getSkillData(id))))
    profile.setAchievementDone(AchievementName.UNLOCKED_ALL_WEAPON)
}
