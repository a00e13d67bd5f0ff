import { DailyChallengeData } from '@/data/records'
import { DataStoreKey as Key, InstanceDifficulty, InstanceType, PopupPriority, SkillName } from '@/data/vocab'
import { BattleConfigDataManager, PopupManager, UIManager } from '@/managers'
import { range } from '../range'
import { Progress } from './progress'
import { earnedIds, type UnlockListKey } from './unlock-lists'

const UNLOCK_SCREEN = 'UIUnlockController'
/** Above it lie the shots of abilities, which no player unlocks. */
const LAST_LEARNABLE_SKILL = 3999

/**
 * The saved profile. It is built in layers, one a file, each on the one before: `ProfileStore`, `RoomState`,
 * `UnlockLists`, `Selections`, `DeviceSettings`, `Controls`, `Settings`, `Snapshots`, `BestResults`, `Progress`.
 */
export class DataManager extends Progress {
  override update(dt: number): void {
    super.update(dt)
    this._checkUnlockPopup()
  }

  /** Unlocks whatever has been earned. All is judged first, so that one unlock cannot bring about another. */
  checkAnyCanUnlocked(): void {
    const registry = BattleConfigDataManager.Instance
    const bestDifficulty = this.getCurPassedMaxInstanceDifficulty()
    const bestType = this.getCurPassedMaxInstanceType()
    const isLearnable = (id: number) => id > SkillName.PLACEHOLDER && id <= LAST_LEARNABLE_SKILL
    const earned: [UnlockListKey, number[]][] = [
      [Key.UNLOCKED_ROLE, registry.getAllRoleIdList().filter((id) => registry.getRoleData(id)?.canUnlocked())],
      [Key.UNLOCKED_INSTANCE_DIFFICULTY, range(1, Math.min(bestDifficulty + 1, InstanceDifficulty.HELL))],
      [Key.UNLOCKED_INSTANCE_TYPE, range(1, Math.min(bestType + 1, InstanceType.BOSS_RUSH))],
      [Key.UNLOCKED_SKILL, earnedIds(registry.getSkillDataMap()).filter(isLearnable)],
      [Key.UNLOCKED_MODULE, earnedIds(registry.getModuleDataMap())],
      [Key.UNLOCKED_INVENTORY, earnedIds(registry.getInventoryDataMap())],
      [Key.UNLOCKED_CUSTOM_DIFFICULTY_TYPE, earnedIds(registry.getCustomDifficultyDataMap())],
      [Key.UNLOCKED_CUSTOM_BLESS_TYPE, earnedIds(registry.getCustomBlessDataMap())],
    ]
    if (bestDifficulty >= InstanceDifficulty.HELL && !this.isUnlockedCustomDifficultyFunc())
      this.unlockCustomDifficultyFunc()
    for (const [list, ids] of earned) for (const id of ids) this.unlock(list, id)
  }

  getDailyChallengeData(): DailyChallengeData {
    const challenge = new DailyChallengeData()
    challenge.initDataWithCurTime()
    return challenge
  }

  private _checkUnlockPopup(): void {
    if (this.getUnlockWaitingMap().size === 0 || UIManager.Instance.isUIOpened(UNLOCK_SCREEN)) return
    PopupManager.Instance.addIntoPopupList(UNLOCK_SCREEN, undefined, PopupPriority.NORMAL, undefined, true)
  }
}
