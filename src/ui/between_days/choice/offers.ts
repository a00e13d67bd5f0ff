// Rolls the cards of a choice: first which ones, then their order.
import { Utils } from '@/core/utils'
import { CommonIconType, CustomBlessType, RoleType } from '@/data/vocab'
import { assets } from '@/engine'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'
import { iconPath } from '@/ui/common/icons'
import { playersHere } from '@/ui/common/seating'
import { abilityWeight, drawByWeight, offerWeight, wantRate, withLocked } from '../offer-weight'

/**
 * Caps the weighted draws, the random picks and the cut in abilityOffers alike. Fewer candidates
 * simply give fewer cards.
 */
export const MOST_OFFERS = 3

/** A talent or an ability; the other id is 0. */
export interface Offer {
  /**
   * Must be 0 for an ability, because idOf takes any other value as the id.
   */
  readonly moduleId: number
  readonly inventoryId: number
  readonly recommendPoint: number
}

export const idOf = (offer: Offer): number => offer.moduleId || offer.inventoryId

/**
 * Each id gets its random number before the sort, so the comparison stays consistent while
 * sorting. The list passed in is left as it was.
 */
function shuffled(ids: readonly number[]): number[] {
  return ids
    .map((id) => ({ id, randNum: Utils.randomWithRange(0, 1) }))
    .toSorted((a, b) => a.randNum - b.randNum)
    .map(({ id }) => id)
}

function talentWeight(player: number, id: number): number {
  const stats = CharaDataManager.Instance
  const level = stats.getModuleLevel(player, id)
  const tags = BattleConfigDataManager.Instance.getModuleData(id)?.getTagTypes() ?? []
  // The blessing counts only for a talent the player already has. A value of 0.5 makes its weight
  // 1.5 times as large; at level 0 the factor stays 1.
  const blessing = level > 0 ? stats.getCustomBlessCalValue(player, CustomBlessType.ADD_SAME_MODULE_WEIGHT) : 0
  return offerWeight(player, CommonIconType.Module, tags, level) * (1 + blessing)
}

/**
 * The shuffle comes before the cut, so of five ids both the three that stay and their order are
 * random. Callers may pass a list of any length.
 */
function abilityOffers(player: number, ids: readonly number[]): Offer[] {
  return shuffled(ids)
    .slice(0, MOST_OFFERS)
    .map((id) => ({
      moduleId: 0,
      inventoryId: id,
      recommendPoint: CharaDataManager.Instance.getInventoryRecommendPoint(player, id),
    }))
}

/**
 * An id without a record counts as locked, since undefined is not true.
 */
const isUnlocked = (id: number) => BattleConfigDataManager.Instance.getInventoryData(id)?.isUnlocked() === true

/** Locked talents come first. `notWanted` are the ids that the player has refreshed away. */
export function drawTalents(player: number, notWanted: ReadonlySet<number>): Offer[] {
  const stats = CharaDataManager.Instance
  const candidates = stats.getCanUpgradeModuleIdList(player)
  const drawn = drawByWeight(candidates, MOST_OFFERS, (id) => talentWeight(player, id) * wantRate(id, notWanted))
  // A lock on a talent that can no longer be upgraded is ignored, so it takes no card.
  const locked = stats.getLockedModuleIds(player).filter((id) => candidates.includes(id))
  const shown = withLocked(drawn, locked)
  const free = shuffled(drawn).filter((id) => shown.includes(id) && !locked.includes(id))
  // If 4, 7 and 9 are shown and 7 is locked, 7 takes the first card and 4 and 9 follow in random
  // order.
  return [...shown.filter((id) => locked.includes(id)), ...free].map((id) => ({
    moduleId: id,
    inventoryId: 0,
    recommendPoint: stats.getModuleRecommendPoint(player, id),
  }))
}

/** As soon as a choice is earned, so that its cards have their pictures on a slow line too. */
export function fetchTalentIcons(): void {
  const ids = playersHere().flatMap((player) => CharaDataManager.Instance.getCanUpgradeModuleIdList(player))
  assets.fetchPictures(ids.map((id) => iconPath('module', id)))
}

export function drawSpoils(player: number, candidates: readonly number[], notWanted: ReadonlySet<number>): Offer[] {
  return abilityOffers(
    player,
    drawByWeight(candidates, MOST_OFFERS, (id) => abilityWeight(player, id) * wantRate(id, notWanted)),
  )
}

export function drawClasses(player: number, classLevel: number, isSubRole: boolean): Offer[] {
  const stats = CharaDataManager.Instance
  const playing = stats.getCurPlayingRoleId(player)
  const roleId = isSubRole ? stats.getCurBindingSubRoleId(player, playing) : playing
  // Locked ids go before abilityOffers cuts to three, so they cost no card there. The result can
  // be empty, and the screen then finishes at once.
  return abilityOffers(player, nextClasses(player, classLevel, roleId).filter(isUnlocked))
}

/** A first class that no second one follows leads on to the other first classes. */
function nextClasses(player: number, classLevel: number, roleId: RoleType): number[] {
  const role = BattleConfigDataManager.Instance.getRoleData(roleId)
  if (!role) return []
  const firstClasses = role.getRoleClassInventoryIds()
  const isOwned = (id: number) => CharaDataManager.Instance.getInventoryNum(player, id) > 0
  // At class level 1 nothing counts as owned, so all first classes stay in the running.
  const owned = classLevel > 1 ? firstClasses.find(isOwned) : undefined
  const others = firstClasses.filter((id) => id !== owned)
  // Returns before followers are looked up, so this role gets other first classes even when its
  // owned one has followers.
  if (roleId === RoleType.OLD_GOD) return Utils.randomPick(others, MOST_OFFERS)
  const followers = owned ? role.getRoleClassInventoryIds(owned) : []
  // With first classes 11, 12 and 13 and 12 owned, the followers of 12 are offered; if it has
  // none, 11 and 13 are.
  return followers.length > 0 ? followers : others
}

export function drawEvolutions(player: number, candidates: readonly number[]): Offer[] {
  // Three or fewer candidates are all kept, and abilityOffers still shuffles them.
  const picked = candidates.length > MOST_OFFERS ? Utils.randomPick(candidates, MOST_OFFERS) : candidates
  return abilityOffers(player, picked.filter(isUnlocked))
}
