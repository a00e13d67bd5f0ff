// Opens in the profile what a test or the sim wants to play, without the popup that would announce it.
import { range } from '@/data/range'
import { InstanceDifficulty, InstanceType } from '@/data/vocab'
import { BattleConfigDataManager, DataManager, UIManager } from '@/managers'

/** One character and one weapon, with their own abilities, classes and evolutions. */
export function unlockLoadout(roleId: number, weaponId: number): void {
  const [profile, tables] = [DataManager.Instance, BattleConfigDataManager.Instance]
  const own = tables.getRoleData(roleId)?.getOwnInventoryIds() ?? []
  const evolutions = tables.getSkillData(weaponId)?.getEvoInventoryIds() ?? []
  profile.unlockRole(roleId)
  profile.unlockSkill(weaponId)
  for (const id of [...own, ...evolutions]) profile.unlockInventory(id)
  profile.clearUnlockWaitingMap()
}

export function unlockEverything(): void {
  const [profile, tables] = [DataManager.Instance, BattleConfigDataManager.Instance]
  for (const id of tables.getAllRoleIdList()) profile.unlockRole(id)
  for (const id of tables.getSkillDataMap().keys()) profile.unlockSkill(id)
  for (const id of tables.getModuleDataMap().keys()) profile.unlockModule(id)
  for (const id of tables.getInventoryDataMap().keys()) profile.unlockInventory(id)
  for (const id of range(InstanceType.MAIN, InstanceType.BOSS_RUSH)) profile.unlockInstanceType(id)
  for (const id of range(InstanceDifficulty.EASY, InstanceDifficulty.HELL)) profile.unlockInstanceDifficulty(id)
  for (const id of tables.getCustomDifficultyDataMap().keys()) profile.unlockCustomDifficultyType(id)
  for (const id of tables.getCustomBlessDataMap().keys()) profile.unlockCustomBlessType(id)
  profile.unlockCustomDifficultyFunc()
  profile.clearUnlockWaitingMap()
}

/** Sends away the popup of what a run has unlocked, as a player would. */
export function dismissUnlockNews(): void {
  DataManager.Instance.clearUnlockWaitingMap()
  UIManager.Instance.close('UIUnlockController')
}
