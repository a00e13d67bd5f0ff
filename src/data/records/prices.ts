// The steps that the prices of skills, abilities and consumables share. Their order is part of the result.
import { CustomDifficultyType, InstanceDifficulty, InstanceType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, UIManager } from '@/managers'
import { BattleConstConfig } from '../config/battle-const'

const SURCHARGES = [
  [InstanceDifficulty.NORMAL, BattleConstConfig.DifficultyShopPriceMultiRate],
  [InstanceDifficulty.HARD, BattleConstConfig.DifficultyShopPriceMultiRate2],
  [InstanceDifficulty.NIGHTMARE, BattleConstConfig.DifficultyShopPriceMultiRate3],
  [InstanceDifficulty.HELL, BattleConstConfig.DifficultyShopPriceMultiRate4],
] as const

/** `day` 0 is today. Before the first day of a run, things cost what they will on that day. */
export function priceOnDay(base: number, day: number): number {
  const index = Math.max(0, (day > 0 ? day : BattleProcessManager.Instance.getCurDayCount()) - 1)
  const rates = BattleConstConfig.ShopItemMoneyIncreaseRateByDay
  const last = rates.length - 1
  const rate = rates[index] ?? rates[last] + (index - last) * BattleConstConfig.ShopItemMoneyIncreaseRateByInfiniteDay
  return base * rate + index
}

export function withDifficulty(base: number): number {
  const difficulty = BattleProcessManager.Instance.getCurInstanceDifficulty()
  let price = base
  for (const [from, surcharge] of SURCHARGES) if (difficulty >= from) price *= 1 + surcharge
  return price * (1 + CharaDataManager.Instance.getCustomDifficultyCalValue(CustomDifficultyType.SHOP_COST))
}

/** No discount makes a thing free. */
export function discounted(price: number, share: number): number {
  return share > 0 ? Math.max(1, price * (1 - share)) : price
}

/** The shop after a mini-game is cheaper until the player first refreshes it. */
export function withOpeningDiscount(price: number, charaIndex: number): number {
  const process = BattleProcessManager.Instance
  if (process.getCurInstanceType() === InstanceType.BOSS_RUSH || !process.isInMiniGame()) return price
  const isOpening = UIManager.Instance.isUIOpened('UIBattleShopController') && process.shopRefreshes[charaIndex] === 0
  return isOpening ? discounted(price, BattleConstConfig.ShopFirstRoundDiscountRate) : price
}
