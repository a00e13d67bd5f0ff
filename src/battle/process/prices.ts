// What skills, abilities and consumables cost in the running battle. The order of the steps is part of the result.
import { BattleConfig } from '@/data/config/battle-config'
import { BattleConstConfig } from '@/data/config/battle-const'
import type { InventoryData } from '@/data/records'
import type { Price } from '@/data/run/current-run'
import {
  CustomBlessType,
  CustomDifficultyType,
  InstanceDifficulty,
  InstanceType,
  PropertyType,
  TagType,
} from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, UIManager } from '@/managers'

/**
 * Surcharges pile up: a difficulty pays its own and those of the ones below it, so HELL multiplies
 * all four.
 */
const SURCHARGES = [
  [InstanceDifficulty.NORMAL, BattleConstConfig.DifficultyShopPriceMultiRate],
  [InstanceDifficulty.HARD, BattleConstConfig.DifficultyShopPriceMultiRate2],
  [InstanceDifficulty.NIGHTMARE, BattleConstConfig.DifficultyShopPriceMultiRate3],
  [InstanceDifficulty.HELL, BattleConstConfig.DifficultyShopPriceMultiRate4],
] as const
const PRICE_FACTOR_AFTER_FREE_FIRST = 3
/**
 * Compared with the purchases already made today, so at 4 the next one is the fifth.
 */
const PURCHASES_BEFORE_FREE_FIFTH = 4

/** `day` 0 is today. Before the first day of a run, things cost what they will on that day. */
export function priceOnDay(base: number, day: number): number {
  // Day 1 is index 0. The outer maximum keeps day 0, before the run's first day, on that index
  // too.
  const index = Math.max(0, (day > 0 ? day : BattleProcessManager.Instance.getCurDayCount()) - 1)
  const rates = BattleConstConfig.ShopItemMoneyIncreaseRateByDay
  const last = rates.length - 1
  // Past the end of the table the rate grows by a fixed step from its last entry: with 20 rates,
  // day 22 has index 21 and adds two steps.
  const rate = rates[index] ?? rates[last] + (index - last) * BattleConstConfig.ShopItemMoneyIncreaseRateByInfiniteDay
  // The index is also a flat addition, so day 5 costs 4 more whatever the base is.
  return base * rate + index
}

function withDifficulty(base: number): number {
  const difficulty = BattleProcessManager.Instance.getCurInstanceDifficulty()
  let price = base
  for (const [from, surcharge] of SURCHARGES) if (difficulty >= from) price *= 1 + surcharge
  return price * (1 + CharaDataManager.Instance.getCustomDifficultyCalValue(CustomDifficultyType.SHOP_COST))
}

/** No discount makes a thing free. */
function discounted(price: number, share: number): number {
  // A price of 10 with a share of 0.99 would be 0.1 and becomes 1. A share of 0 or less leaves the
  // price as it is.
  return share > 0 ? Math.max(1, price * (1 - share)) : price
}

/** The shop after a mini-game is cheaper until the player first refreshes it. */
function withOpeningDiscount(price: number, player: number): number {
  const process = BattleProcessManager.Instance
  if (process.getCurInstanceType() === InstanceType.BOSS_RUSH || !process.isInMiniGame()) return price
  const isOpening = UIManager.Instance.isUIOpened('UIBattleShopController') && process.shopRefreshes[player] === 0
  return isOpening ? discounted(price, BattleConstConfig.ShopFirstRoundDiscountRate) : price
}

export function priceSkill(player: number, base: number, level: number, day: number): Price {
  // Only a new skill gets dearer with the number owned: with three owned the exponent is 2. From
  // level 2 on it is 0, which makes the factor 1.
  const othersOwned = level < 2 ? CharaDataManager.Instance.getOwnedSkillIdList(player).length - 1 : 0
  const full = Math.floor(
    withDifficulty(priceOnDay(base, day) * BattleConstConfig.ShopNewSkillPriceRate ** othersOwned),
  )
  // The discount starts from the rounded full price and is rounded down again, so `real` can't be
  // worked out from the unrounded one.
  return { full, real: Math.floor(withOpeningDiscount(full, player)) }
}

export function priceAbility(player: number, ability: InventoryData, base: number, day: number): Price {
  const stats = CharaDataManager.Instance
  // An ability that can be held only once has no surcharge for copies.
  const copies = ability.getMaxNum() === 1 ? 0 : stats.getInventoryNum(player, ability.getInventoryId())
  const price = withDifficulty(priceOnDay(base, day) * BattleConstConfig.ShopOwnedInventoryPriceRate ** copies)
  // A negative value counts as 0, so owning abilities never lowers the price. At 0.05 each, ten
  // abilities make it half as dear again.
  const perAbility = Math.max(0, stats.getCustomDifficultyCalValue(CustomDifficultyType.ABILITY_COST_MORE))
  const full = Math.floor(price * (1 + perAbility * stats.getOwnedInventoryNum(player)))
  return { full, real: Math.floor(withShopEffects(player, ability, full)) }
}

function withShopEffects(player: number, ability: InventoryData, full: number): number {
  const stats = CharaDataManager.Instance
  const value = (type: PropertyType) => stats.getPropertyValueByType(player, type)
  const bought = stats.getBuyInventoryCountInOneDay(player)
  // Both gifts return before any discount is applied, because a discounted price can't fall below
  // 1.
  if (bought <= 0 && hasWelcomeGift(player)) return 0
  if (bought === PURCHASES_BEFORE_FREE_FIFTH && value(PropertyType.FREE_FOR_FIFTH_INVENTORY) > 0) return 0

  let price = discounted(withOpeningDiscount(full, player), value(PropertyType.SHOP_DISCOUNT))
  // Works on what the earlier discounts left: two halves bring 40 to 20 and then to 10.
  if (ability.getTagTypes().includes(TagType.NEGATIVE))
    price = discounted(price, value(PropertyType.CURSE_ABILTIY_PRICE_REDUCE))
  // Abilities on the excluded list are neither free as the first purchase nor tripled afterwards.
  if (
    value(PropertyType.SHOP_FREE_FOR_FIRST_TEN_FOR_NEXT) > 0 &&
    !BattleConfig.RoleBlackCanBuyInventoryIds.includes(ability.getInventoryId())
  ) {
    return bought <= 0 ? 0 : price * PRICE_FACTOR_AFTER_FREE_FIRST
  }
  return price
}

function hasWelcomeGift(player: number): boolean {
  const process = BattleProcessManager.Instance
  if (process.getCurDayCount() !== 1 || process.isInMiniGame()) return false
  return CharaDataManager.Instance.getCustomBlessCalValue(player, CustomBlessType.FREE_FIRST_ON_FIRST_DAY_SHOP) > 0
}
