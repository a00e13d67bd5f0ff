/*
 * Goes through the complete id lists of characters and weapon skills, and marks an achievement as
 * done for each list in which nothing is left to earn.
 */
import type { Unlockable } from '@/data/records/unlockable'
import { AchievementName, UnlockConditionType } from '@/data/vocab'
import { BattleConfigDataManager, DataManager } from '@/managers'

/**
 * An id without a record counts as settled, as does one marked COMING_SOON, so neither can hold an
 * achievement back.
 */
const isSettled = (record: Unlockable | undefined) =>
  !record || record.isUnlocked() || record.getUnlockConditionType() === UnlockConditionType.COMING_SOON

/** For a player who has every character, or every weapon, that can be earned. */
export function grantCollectorAchievements(): void {
  const [tables, profile] = [BattleConfigDataManager.Instance, DataManager.Instance]
  if (tables.getAllRoleIdList().every((id) => isSettled(tables.getRoleData(id))))
    profile.setAchievementDone(AchievementName.UNLOCKED_ALL_CHARA)
  if (tables.getAllWeaponSkillIdList().every((id) => isSettled(tables.getSkillData(id))))
    profile.setAchievementDone(AchievementName.UNLOCKED_ALL_WEAPON)
}
