import type { DirectWinType } from '@/data/vocab'
import type { Price } from './current-run'
import type { ClassSelect, DayDeeds, OpenChoices } from './open-day'

/** What the screens between two days still ask of the day before them. */
export interface EndedDay {
  miniGameDayId: number
  endTime: number
  plannedCountPerSecond: number
  plannedHpPerSecond: number
  bossRewardRate: number
  /** Missing in older saves. */
  deeds?: DayDeeds[]
}

/** An offer of a shop, with what was paid for it if it is sold. */
export interface StoredDeal {
  id: number
  isRecommended: boolean
  /** The day whose price it has; 0 for today. */
  priceDay: number
  state: 'open' | 'sold' | 'removed'
  receipt: { level: number; prices: Price } | null
}

/** One player's share of a shop. */
export interface StoredStock {
  refreshes: number
  purchasesToday: number
  /** For each row, what was refreshed away. */
  notWanted: number[][]
  rows: StoredDeal[][]
}

export interface StoredTally {
  day: EndedDay
  /** Picked up and not paid out yet. */
  coins: number
  directWinType: DirectWinType
}

export interface StoredShop {
  day: EndedDay
  stocks: StoredStock[]
  /** The buttons that have paid for an ad. */
  spentAds: string[]
  /** What has fallen out of the keeper. */
  coinsGiven: number
  /** Paid for, and not chosen yet. */
  evolution?: StoredEvolution
}

/** Once its cards have been dealt, they come last. */
export type StoredEvolution = [
  player: number,
  evolution: number,
  candidates: number[],
  skillId: number,
  seat?: StoredSeat,
]

/** One player's cards of a choice. */
export interface StoredSeat {
  player: number
  refreshes: number
  /** What was refreshed away. */
  notWanted: number[]
  offers: { moduleId: number; inventoryId: number; recommendPoint: number }[]
}

/** The choices of a day that has been won, with the one that is open. */
export interface StoredChoices {
  day: EndedDay
  /** Picked up and not paid out yet. */
  coins: number
  /** The open one counts among the talents, whatever it is. */
  owed: OpenChoices
  seats: StoredSeat[]
}

/** A choice that a won day has brought. Without any entry it is one of talents. */
export interface EarnedChoice {
  /** The spoils of a boss: each player's candidates. */
  InventoryIdList?: readonly (readonly number[])[]
  RoleClassParam?: ClassSelect
}

/** Where a run stands that is stored between two days, before the route map. */
export type OpenStop =
  | { screen: 'UISkillSelectController'; data: EarnedChoice & { stored: StoredChoices } }
  | { screen: 'UIBattleDayEndController'; data: { stored: StoredTally } }
  | { screen: 'UIBattleShopController' | 'UIBattleShopBlackController'; data: StoredShop }
