import { BattleConstConfig } from '@/data/config/battle-const'
import { CustomDifficultyType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager } from '@/managers'

interface RefreshTariff {
  readonly firstDay: number
  readonly perLaterDay: number
  /** The factor for each refresh that came before. */
  readonly growth: number
  /** The factor of the kind of shop or choice. */
  readonly rate: number
}

export interface Prices {
  readonly full: number
  /** After all discounts: what is really paid. */
  readonly real: number
}

/** Of a player's next refresh after so many on this screen. Null on a day on which refreshing is free without limit. */
export function refreshPrices(
  player: number,
  refreshes: number,
  { firstDay, perLaterDay, growth, rate }: RefreshTariff,
): Prices | null {
  const run = BattleProcessManager.Instance
  if (run.isInfiniteRefreshInCurDay()) return null
  const stats = CharaDataManager.Instance
  const erosion = 1 + stats.getCustomDifficultyCalValue(CustomDifficultyType.REFRESH_COST)
  const price = (firstDay + perLaterDay * (run.getCurDayCount() - 1)) * growth ** refreshes * erosion * rate
  const full = Math.min(Math.floor(price), BattleConstConfig.MaxValue)
  return { full, real: stats.getFreeRefreshTime(player) > 0 ? 0 : full }
}
