// The offers of a shop, with their products and costs. The game has no such rows: whoever shows an offer adds them.
import type { GoodsType } from '@/data/vocab'
import { service } from './service'

/**
 * Decides how a trade is settled: `TradeGood` passes CASH and AD to the store, takes goods for
 * EXCHANGE, completes FREE at once and does nothing for NONE.
 */
export enum PurchaseType {
  NONE = 0,
  CASH,
  EXCHANGE,
  AD,
  FREE,
}

export interface TradeRow {
  id: number
  purchaseType: PurchaseType
  /** The limit of pay and exchange trades, where 0 is none. */
  tradeCount?: number
  adCount?: number
  freeCount?: number
  skuDetailId?: number
  consumeId?: number
}

/**
 * Reads a row with 0 for an optional number left out, so callers cannot tell an absent field from
 * a real 0.
 */
export class TradeData {
  constructor(private readonly row: TradeRow) {}

  get purchaseType(): PurchaseType {
    return this.row.purchaseType
  }
  getTradeId(): number {
    return this.row.id
  }
  getTradeCount(): number {
    return this.row.tradeCount ?? 0
  }
  getADCount(): number {
    return this.row.adCount ?? 0
  }
  getFreeCount(): number {
    return this.row.freeCount ?? 0
  }
  getSkuDetailId(): number {
    return this.row.skuDetailId ?? 0
  }
  getFirstConsumeId(): number {
    return this.row.consumeId ?? 0
  }
}

interface SkuDetail {
  getLocalPriceStr(): string
}

interface GoodsItem {
  getItemType(): GoodsType
  getItemParam(): number
}

class TradeRows {
  /**
   * The first match wins among products, while a second cost set under the same id replaces the
   * first.
   */
  readonly products: { skuDetailId: number; shopType: number; price: string }[] = []
  readonly costs = new Map<number, { type: GoodsType; param?: number; amount: number }>()

  /**
   * Id and shop type must both match. The price is read when asked for, so later changes to the
   * row show.
   */
  getPaySkuDetailData(skuDetailId: number, shopType: number): SkuDetail | undefined {
    const product = this.products.find((row) => row.skuDetailId === skuDetailId && row.shopType === shopType)
    return product && { getLocalPriceStr: () => product.price }
  }

  /**
   * Gives undefined for an unknown id, on which an exchange is refused.
   */
  getConsumeGoodsItemDataAndNum(consumeId: number): [item: GoodsItem, amount: number] | undefined {
    const cost = this.costs.get(consumeId)
    return cost && [{ getItemType: () => cost.type, getItemParam: () => cost.param ?? 0 }, cost.amount]
  }
}

export const TradeConfig = service('TradeConfig', TradeRows)
