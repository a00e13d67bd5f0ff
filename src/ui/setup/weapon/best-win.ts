import { DataManager } from '@/managers'
import type { BestWin } from '../lists/mastery'
import { roleOf } from '../selection'

/** With any character or, where the records are kept apart, with the player's own. Chapter 0 means any. */
export function bestWinWith(weaponId: number, player: number, chapter = 0): BestWin {
  const profile = DataManager.Instance
  if (profile.isWeaponRecordMergeOn()) {
    return {
      difficulty: profile.getWeaponPassedMaxInstanceDifficulty(weaponId, chapter),
      erosion: profile.getWeaponPassedMaxCustomDifficultyValue(weaponId, chapter),
    }
  }
  return {
    difficulty: profile.getWeaponPassedMaxInstanceDifficultyByRoleId(weaponId, roleOf(player), chapter),
    erosion: profile.getWeaponPassedMaxCustomDifficultyValueByRoleId(weaponId, roleOf(player), chapter),
  }
}
