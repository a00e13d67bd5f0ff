import { Utils } from '@/app/core/utils'
import { BattleConstConfig } from '@/data/config/battle-const'
import { CustomDifficultyType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager } from '@/managers'
import { withLocked } from '../offer-weight'
import { GOODS, type GoodsKind, type Prices } from './goods'
import { rewardRefresh } from './perks'

export interface ShopRules {
  /** From the upper row down. */
  readonly rows: readonly GoodsKind[]
  readonly refreshPriceRate: number
  /** Whether a refresh may pay for the offers that the player has locked. */
  readonly rewardsLocks: boolean
}

export const SOUL_SHOP: ShopRules = { rows: ['ability', 'skill'], refreshPriceRate: 1, rewardsLocks: true }
export const MYSTERY_SHOP: ShopRules = {
  rows: ['treasure'],
  refreshPriceRate: BattleConstConfig.ShopBlackMoneyRate,
  rewardsLocks: false,
}

/** What one player is offered during one visit, and what it costs to see something else. */
export class Stock {
  refreshCount = 0
  /** The ids of each row. */
  rows: number[][] = []
  /** For each row, what was refreshed away. */
  private readonly notWanted: Set<number>[]

  constructor(
    readonly player: number,
    readonly rules: ShopRules,
  ) {
    this.notWanted = rules.rows.map(() => new Set())
    this.draw()
  }

  weightOf(row: number, id: number): number {
    const weight = GOODS[this.rules.rows[row]].weight(this.player, id)
    return this.notWanted[row].has(id) ? weight * BattleConstConfig.NotWantWeightRate : weight
  }

  /** Null on a day on which refreshing is free without limit. */
  refreshPrices(): Prices | null {
    const process = BattleProcessManager.Instance
    if (process.isInfiniteRefreshInCurDay()) return null
    const stats = CharaDataManager.Instance
    const config = BattleConstConfig
    const price =
      (config.ShopRefreshBaseMoney + config.ShopRefreshBaseMoneyIncreaseByDay * (process.getCurDayCount() - 1)) *
      config.ShopRefreshMoneyIncreaseRateByMulti ** this.refreshCount *
      (1 + stats.getCustomDifficultyCalValue(CustomDifficultyType.REFRESH_COST)) *
      this.rules.refreshPriceRate
    const full = Math.min(Math.floor(price), config.MaxValue)
    return { full, real: stats.getFreeRefreshTime(this.player) > 0 ? 0 : full }
  }

  /** Pays and draws again. False, with nothing changed, when the coins do not suffice. */
  refresh(): boolean {
    const { player } = this
    const stats = CharaDataManager.Instance
    const prices = this.refreshPrices()
    if (prices) {
      if (stats.getFreeRefreshTime(player) > 0) stats.useFreeRefresh(player)
      if (!stats.tryChangeMoney(player, -prices.real)) return false
      rewardRefresh(player, this.rules.rewardsLocks)
    }
    this.refreshCount++
    for (const [row, ids] of this.rows.entries()) for (const id of ids) this.notWanted[row].add(id)
    this.draw()
    return true
  }

  private draw(): void {
    this.rows = this.rules.rows.map((kind, row) => {
      const goods = GOODS[kind]
      const candidates = goods.candidates(this.player)
      const weights = candidates.map((id) => [id, this.weightOf(row, id)] as const)
      const drawn = Utils.randomPickWithWeight(weights, Math.min(goods.offerCount(), candidates.length))
      // An item that has reached its limit since it was locked would take the price and give nothing.
      const locked = goods.locks?.ids(this.player).filter((id) => candidates.includes(id))
      return withLocked(drawn, locked ?? [])
    })
  }
}
