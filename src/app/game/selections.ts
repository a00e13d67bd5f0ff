import { BattleConstConfig } from '@/data/config/battle-const'
import { Const, CustomBlessType, CustomDifficultyType } from '@/data/vocab'
import { CharaDataManager, DataManager } from '@/managers'

/**
 * Writes every saved selection back through its setter, so that what is locked here (an online partner may have
 * chosen it) falls back to its default. Online, only `force` makes the setters look at the unlocks.
 */
export function reapplySelections(force: boolean): void {
  DataManager.Instance.withoutSaving(() => reapplyAll(force))
}

function reapplyAll(force: boolean): void {
  const profile = DataManager.Instance
  for (let player = 0; player < Const.MAX_PLAYER; player++) reapplyPlayer(player, force)
  profile.setSelectInstanceType(profile.getSelectInstanceType(), force)
  profile.setSelectInstanceDifficulty(profile.getSelectInstanceDifficulty(), force)
  const overLimit =
    !profile.isUnlockErosionMaxOn() &&
    profile.getTotalCustomDifficultyValue() > BattleConstConfig.MaxCustomDifficultyCount
  for (let type: CustomDifficultyType = 1; type < CustomDifficultyType.MAX; type++) {
    profile.setCustomDifficultyCount(type, overLimit ? 0 : profile.getCustomDifficultyCount(type), force)
  }
}

function reapplyPlayer(player: number, force: boolean): void {
  const profile = DataManager.Instance
  const charas = CharaDataManager.Instance
  charas.setCurPlayingRoleId(player, charas.getCurPlayingRoleId(player), force)
  const role = charas.getCurPlayingRoleId(player)
  charas.setCurBindWeaponId(player, role, charas.getCurBindingWeaponId(player, role), force)
  charas.setCurBindSubRoleId(player, role, charas.getCurBindingSubRoleId(player, role), force)
  for (let type: CustomBlessType = 1; type < CustomBlessType.MAX; type++) {
    profile.setCustomBlessCount(player, type, profile.getCustomBlessCount(player, type), force)
  }
}
