import type { GoodsType } from '@/data/vocab'
import { GameManager } from '@/managers'
import { legacyText } from '../../records/legacy-text'
import { service } from './service'

export enum PurchaseType {
  NONE = 0,
  CASH,
  EXCHANGE,
  AD,
  FREE,
}

export enum PayStep {
  PAY_BUTTON_SHOW = 1,
}

/** An offer of a shop. */
export interface TradeData {
  id: number
  purchaseType: PurchaseType
  /** How often it can be had. For pay and exchange trades 0 is no limit. */
  limit: number
  /** The store's product, for a pay trade. */
  skuId?: number
  /** For an exchange trade. */
  cost?: { goods: GoodsType; param: number; amount: number }
}

export interface TradeOrder {
  trade: TradeData
  payScene?: number
  extra?: string
  adType?: number
}

/** What carries out pay and ad trades. */
export interface Store {
  getLocalPriceStr(skuId: number): string | undefined
  reportTTransformStep(scene: number, step: PayStep, tradeId: number): void
  settle(order: TradeOrder, onSettled: () => void): void
}

/** Keeps its goods and counts in memory only. */
class Trades {
  readonly goods = new Map<GoodsType, number>()
  /** The game brings none, and without one no pay or ad trade ever completes. */
  store: Store | null = null
  private readonly made = new Map<number, number>()

  getTradeTime(tradeId: number): number {
    return this.made.get(tradeId) ?? 0
  }

  /** How much of an exchange's cost is lacking. */
  getShortfall({ cost }: TradeData): number {
    return cost ? Math.max(0, cost.amount - (this.goods.get(cost.goods) ?? 0)) : 0
  }

  showCommonIngotNotEnoughView(missing: number): void {
    GameManager.Instance.showTipLabel(legacyText('ingot_not_enough_tip', missing))
  }

  TradeGood(order: TradeOrder, onDone: () => void): void {
    const { id, purchaseType, cost } = order.trade
    const complete = () => {
      this.made.set(id, this.getTradeTime(id) + 1)
      onDone()
    }
    if (purchaseType === PurchaseType.CASH || purchaseType === PurchaseType.AD) {
      return this.store?.settle(order, complete)
    }
    if (this.getShortfall(order.trade) > 0) return
    if (cost) this.goods.set(cost.goods, (this.goods.get(cost.goods) ?? 0) - cost.amount)
    complete()
  }
}

export const TradeManager = service('TradeManager', Trades)
