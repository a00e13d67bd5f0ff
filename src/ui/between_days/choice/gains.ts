import { BattleConstConfig } from '@/data/config/battle-const'
import { PropertyType as P } from '@/data/vocab'
import { CharaDataManager } from '@/managers'
import type { Offer } from './offers'

export interface Pick {
  player: number
  offer: Offer
  isRecommended: boolean
}

/** What grows for good with each pick that follows the recommendation, or that doesn't. */
const AFTER_PICK = [
  { type: P.ATTACK_MULTI_FOREVER_BY_RECOMMEND, whenRecommended: true },
  { type: P.MAX_HP_ADD_FOREVER_BY_NOT_RECOMMEND, whenRecommended: false },
  { type: P.INCOME_MULTI_FOREVER_BY_NOT_RECOMMEND, whenRecommended: false },
  { type: P.DAMAGE_MULTI_FOREVER_BY_RECOMMEND, whenRecommended: true },
]

function gain({ player, offer: { moduleId, inventoryId } }: Pick): void {
  const stats = CharaDataManager.Instance
  if (moduleId === 0) {
    stats.buyInventory(player, inventoryId, true)
    return
  }
  stats.upgradeModule(player, moduleId)
  stats.removeLockedModuleId(player, moduleId)
}

function runAfterPick({ player, isRecommended }: Pick): void {
  const stats = CharaDataManager.Instance
  for (const { type, whenRecommended } of AFTER_PICK) {
    const value = stats.getPropertyValueByType(player, type)
    if (value !== 0 && whenRecommended === isRecommended) stats.addForeverChangedValue(player, type, value, true)
  }
}

/** All gains come before all effects, so a pick that brings such an effect counts at once. */
export function grantPicks(picks: readonly Pick[]): void {
  picks.forEach(gain)
  picks.forEach(runAfterPick)
}

export function rewardSkip(player: number): void {
  const stats = CharaDataManager.Instance
  stats.tryChangeInfluence(player, BattleConstConfig.SkipTalentValue * stats.getCurInfluence(player))
}
