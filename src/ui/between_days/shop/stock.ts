import { BattleConstConfig } from '@/data/config/battle-const'
import type { StoredDeal, StoredStock } from '@/data/run/open-stop'
import { BattleProcessManager, CharaDataManager } from '@/managers'
import { drawByWeight, wantRate, withLocked } from '../offer-weight'
import { type Prices, refreshPrices } from '../refresh-price'
import { GOODS, type GoodsKind } from './goods'
import { rewardRefresh } from './perks'

export interface ShopRules {
  /** From the upper row down. */
  readonly rows: readonly GoodsKind[]
  readonly refreshPriceRate: number
  /** Whether a refresh may pay for the offers that the player has locked. */
  readonly rewardsLocks: boolean
  /** Whether the coins or souls of a watched ad come without a show. */
  readonly paysAdsQuietly: boolean
}

export const SOUL_SHOP: ShopRules = {
  rows: ['ability', 'skill'],
  refreshPriceRate: 1,
  rewardsLocks: true,
  paysAdsQuietly: false,
}
export const MYSTERY_SHOP: ShopRules = {
  rows: ['treasure'],
  refreshPriceRate: BattleConstConfig.ShopBlackMoneyRate,
  rewardsLocks: false,
  paysAdsQuietly: true,
}

/** What one player is offered during one visit, and what it costs to see something else. */
export class Stock {
  /** The ids of each row. */
  rows: number[][] = []
  /** For each row, what was refreshed away. */
  private readonly notWanted: Set<number>[]

  constructor(
    readonly player: number,
    readonly rules: ShopRules,
    stored?: StoredStock,
  ) {
    this.notWanted = rules.rows.map((_, row) => new Set(stored?.notWanted[row]))
    BattleProcessManager.Instance.shopRefreshes[player] = stored?.refreshes ?? 0
    if (stored) {
      CharaDataManager.Instance.resetBuyInventoryCountInOneDay(player, stored.purchasesToday)
      this.rows = stored.rows.map((deals) => deals.map(({ id }) => id))
    } else this.draw()
  }

  get refreshCount(): number {
    return BattleProcessManager.Instance.shopRefreshes[this.player]
  }

  weightOf(row: number, id: number): number {
    return GOODS[this.rules.rows[row]].weight(this.player, id) * wantRate(id, this.notWanted[row])
  }

  refreshPrices(): Prices | null {
    return refreshPrices(this.player, this.refreshCount, {
      firstDay: BattleConstConfig.ShopRefreshBaseMoney,
      perLaterDay: BattleConstConfig.ShopRefreshBaseMoneyIncreaseByDay,
      growth: BattleConstConfig.ShopRefreshMoneyIncreaseRateByMulti,
      rate: this.rules.refreshPriceRate,
    })
  }

  store(rows: StoredDeal[][]): StoredStock {
    return {
      refreshes: this.refreshCount,
      purchasesToday: CharaDataManager.Instance.getBuyInventoryCountInOneDay(this.player),
      notWanted: this.notWanted.map((ids) => [...ids]),
      rows,
    }
  }

  /** Pays and rolls new offers. False, with nothing changed, when the coins do not suffice. */
  refresh(): boolean {
    const { player } = this
    const stats = CharaDataManager.Instance
    const prices = this.refreshPrices()
    if (prices) {
      if (stats.getFreeRefreshTime(player) > 0) stats.useFreeRefresh(player)
      if (!stats.tryChangeMoney(player, -prices.real)) return false
      rewardRefresh(player, this.rules.rewardsLocks)
    }
    BattleProcessManager.Instance.shopRefreshes[player]++
    for (const [row, ids] of this.rows.entries()) for (const id of ids) this.notWanted[row].add(id)
    this.draw()
    return true
  }

  private draw(): void {
    this.rows = this.rules.rows.map((kind, row) => {
      const goods = GOODS[kind]
      const candidates = goods.candidates(this.player)
      const drawn = drawByWeight(candidates, goods.offerCount(), (id) => this.weightOf(row, id))
      // An item that has reached its limit since it was locked would take the price and give nothing.
      const locked = goods.locks?.ids(this.player).filter((id) => candidates.includes(id))
      return withLocked(drawn, locked ?? [])
    })
  }
}
