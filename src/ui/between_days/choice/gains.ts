/*
 * Turns what was decided on the choice screen into changes of the players' stats: picked cards are
 * granted and their follow-up effects run, while a skip pays a share of the soul.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { CharaDataManager } from '@/managers'
import { runAfterPick } from '../recommendation-effects'
import type { Offer } from './offers'

export interface PickedCard {
  player: number
  offer: Offer
  isRecommended: boolean
}

function gain({ player, offer: { moduleId, inventoryId } }: PickedCard): void {
  const stats = CharaDataManager.Instance
  // Zero means the pick is an inventory item, with no talent level to raise or lock to remove.
  if (moduleId === 0) {
    stats.buyInventory(player, inventoryId, true)
    return
  }
  stats.upgradeModule(player, moduleId)
  stats.removeLockedModuleId(player, moduleId)
}

/** All gains come before all effects, so a pick that brings such an effect counts at once. */
export function grantPicks(picks: readonly PickedCard[]): void {
  picks.forEach(gain)
  picks.forEach(runAfterPick)
}

export function rewardSkip(player: number): void {
  const stats = CharaDataManager.Instance
  stats.tryChangeInfluence(player, BattleConstConfig.SkipTalentValue * stats.getCurInfluence(player))
}
