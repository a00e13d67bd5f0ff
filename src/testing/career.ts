// A profile's whole career, booked without playing the runs.
import { vi } from 'vitest'
import { Snapshots } from '@/data/profile/snapshots'
import { InstanceType, PropertyType as P } from '@/data/vocab'
import { BattleConfigDataManager, DataManager } from '@/managers'

const RUNS = 120
const SPECIAL_WINS = [P.WIN_BY_LUCK_ON_DAY_END, P.WIN_BASE_ON_MONEY_ON_DAY_END, P.WIN_BASE_ON_KINDNESS_ON_DAY_END]

const tables = () => BattleConfigDataManager.Instance

/** The talents and abilities that have the effect. */
export const itemsWith = (effect: P) =>
  [...tables().getModuleDataMap().values(), ...tables().getInventoryDataMap().values()].filter((item) =>
    item.getProperties().some((line) => line.getPropertyType() === effect),
  )

const isOpen = (effect: P) => itemsWith(effect).some((item) => item.isUnlocked())

/** Options that are still locked refuse their count. */
export function chooseAllErosion(): void {
  for (const [type, option] of tables().getCustomDifficultyDataMap())
    DataManager.Instance.setCustomDifficultyCount(type, option.getMaxCount())
}

/** Wins again and again with nothing but what is unlocked at the time, and sweeps after each run as the menus do. */
export function bookCareer(): void {
  const profile = DataManager.Instance
  // There is no battle to keep a record of.
  const records = vi.spyOn(Snapshots.prototype, 'addBattleRecordWithCurBattleData').mockReturnValue()
  for (let run = 0; run < RUNS; run++) {
    const roles = profile.getUnlockedRoleIds()
    const role = roles[run % roles.length]
    const chapters = profile.getUnlockedInstanceTypes().filter((type) => type <= InstanceType.BOSS_RUSH)
    chooseAllErosion()
    profile.winGame(
      run % 4 === 0 ? [role, 101] : [role],
      Math.max(...chapters),
      Math.max(...profile.getUnlockedInstanceDifficultys()),
    )
    if (SPECIAL_WINS.some(isOpen)) profile.setAnySpecialWinDone()
    if (chapters.includes(InstanceType.HIDDEN) && isOpen(P.HIDDEN_BOSS)) profile.setHiddenBossDone()
    profile.checkAnyCanUnlocked()
  }
  profile.clearUnlockWaitingMap()
  records.mockRestore()
}
