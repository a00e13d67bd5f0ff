// For tests: the data layer with the real tables, texts and storage, but without a scene or a battle.
import { vi } from 'vitest'
import { BattleData } from '@/data/run/battle-data'
import { currentRun } from '@/data/run/current-run'
import { type CustomDifficultyType, InstanceDifficulty, InstanceType, type PropertyType } from '@/data/vocab'
import {
  BattleConfigDataManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  GameManager,
  LanguageManager,
  ReportManager,
  SDKManager,
  UIManager,
} from '@/managers'
import { MemoryStorage } from '@/platform/headless/memory-storage'
import { createEngine } from '@/platform/headless/runner'
import { wireManagers } from '@/wiring'

export const UID = 'user'

/** Starts as the program does. Hand over the storage of an earlier start to play a reload. */
export function startData(storage = new MemoryStorage()) {
  const { platform } = createEngine({ storage })
  wireManagers()
  const told: string[] = []
  SDKManager.Instance.showErrorView = (message) => told.push(message)
  ReportManager.Instance.reportUnlock = () => {}
  const profile = DataManager.Instance
  profile.initUserUid(UID)
  profile.initLanguage('english')
  void LanguageManager.Instance.initLanguageManager()
  const registry = BattleConfigDataManager.Instance
  void registry.initBattleConfig()
  return { profile, registry, storage, platform, told }
}

export interface Situation {
  day?: number
  difficulty?: InstanceDifficulty
  instanceType?: InstanceType
  /** The shop after a mini-game is open, and has been refreshed this often. */
  miniGameRefreshes?: number
  skillsOwned?: number
  copies?: number
  abilitiesOwned?: number
  boughtToday?: number
  blessed?: boolean
  erosion?: Partial<Record<CustomDifficultyType, number>>
  properties?: Partial<Record<PropertyType, number>>
  stats?: Partial<typeof CharaDataManager.Instance>
}

/** Lets the neighbours answer as in a running battle. */
export function pretendBattle(now: Situation = {}): void {
  GameManager.Instance.isInBattle = () => true
  BattleProcessManager.standIn({
    getInstanceId: () => 1001,
    getPlayerNum: () => 2,
    getCurDayCount: () => now.day ?? 1,
    getCurInstanceDifficulty: () => now.difficulty ?? InstanceDifficulty.NORMAL,
    getCurInstanceType: () => now.instanceType ?? InstanceType.MAIN,
    isInMiniGame: () => now.miniGameRefreshes !== undefined,
    shopRefreshes: [now.miniGameRefreshes ?? 0, now.miniGameRefreshes ?? 0],
  })
  UIManager.standIn({
    isUIOpened: () => now.miniGameRefreshes !== undefined,
  })
  CharaDataManager.standIn({
    getOwnedSkillIdList: () => Array<number>(now.skillsOwned ?? 1).fill(101),
    getInventoryNum: () => now.copies ?? 0,
    getOwnedInventoryNum: () => now.abilitiesOwned ?? 0,
    getBuyInventoryCountInOneDay: () => now.boughtToday ?? 0,
    getCustomBlessCalValue: () => (now.blessed ? 1 : 0),
    getCustomDifficultyCalValue: (type) => now.erosion?.[type] ?? 0,
    getPropertyValueByType: (_, type) => now.properties?.[type] ?? 0,
    getCurBindingWeaponId: (player) => 101 + player,
    getOtherCharaIndex: (player) => 1 - player,
    ...now.stats,
  })
}

/** Every snapshot of "the running battle" is an empty one with these members. Call it before `pretendBattle`. */
export function pretendSnapshots(members: () => object = () => ({})): void {
  const blank = currentRun().takeSnapshot()
  const least = { InstanceId: 1001, InstanceDifficulty: 2, CurPlayingRoleIds: [101], OwnedSkillIds: [[[101, 1]]] }
  vi.spyOn(BattleData.prototype, 'initWithCurBattle').mockImplementation(function (this: BattleData) {
    this.initWithJsonStr(JSON.stringify({ ...blank, ...least, ...members() }))
  })
}
