/*
 * Carries out trades and counts how often each has completed, by trade id. `TradeGood` branches on
 * the purchase type: a store settles pay and ad trades and reports back through a callback, an
 * exchange first takes its cost from `goods`, and a free trade completes at once. These ways end
 * in the same step, which raises the matching counter and then tells the caller. Payment steps are
 * recorded separately in a list.
 */
import { GoodsType } from '@/data/vocab'
import { GameManager } from '@/managers'
import { legacyText } from '../../records/legacy-text'
import { service } from './service'
import { PurchaseType, TradeConfig, type TradeData } from './trade-config'

export enum PayStep {
  PAY_BUTTON_SHOW = 1,
}

interface TradeOrder {
  trade: TradeData
  payScene?: number
  extra?: string
  adType?: number
}

/** What carries out pay and ad trades. */
interface Store {
  readonly shopType: number
  settle(order: TradeOrder, onSettled: () => void): void
}

/** Keeps its goods and counts in memory only. */
class Trades {
  readonly goods = new Map<GoodsType, number>()
  /** The game brings none, and without one no pay or ad trade ever completes. */
  store: Store | null = null
  private readonly bought = new Map<number, number>()
  private readonly watched = new Map<number, number>()
  private readonly given = new Map<number, number>()

  getTradePurchaseType(trade: TradeData): PurchaseType {
    return trade.purchaseType
  }
  getTradeTime(tradeId: number): number {
    return this.bought.get(tradeId) ?? 0
  }
  getTradeAdTime(tradeId: number): number {
    return this.watched.get(tradeId) ?? 0
  }
  getTradeFreeTime(tradeId: number): number {
    return this.given.get(tradeId) ?? 0
  }
  getCurrentShopType(): number {
    return this.store?.shopType ?? 0
  }
  getIngot(): number {
    return this.goods.get(GoodsType.INGOT) ?? 0
  }
  getMoney(): number {
    return this.goods.get(GoodsType.MONEY) ?? 0
  }

  showCommonIngotNotEnoughView(missing: number): void {
    GameManager.Instance.showTipLabel(legacyText('ingot_not_enough_tip', missing))
  }

  /**
   * `onDone` runs on completion alone: without a store, a cost row or enough goods, the call ends
   * with no count raised.
   */
  TradeGood(order: TradeOrder, onDone: () => void): void {
    const { trade } = order
    const complete = (counts: Map<number, number>) => {
      // Counting comes first, so `onDone` already reads the new number.
      counts.set(trade.getTradeId(), (counts.get(trade.getTradeId()) ?? 0) + 1)
      onDone()
    }
    const type = this.getTradePurchaseType(trade)
    if (type === PurchaseType.CASH) this.store?.settle(order, () => complete(this.bought))
    else if (type === PurchaseType.AD) this.store?.settle(order, () => complete(this.watched))
    else if (type === PurchaseType.FREE) complete(this.given)
    else if (type === PurchaseType.EXCHANGE && this.takeCost(trade)) complete(this.bought)
  }

  private takeCost(trade: TradeData): boolean {
    const cost = TradeConfig.Instance.getConsumeGoodsItemDataAndNum(trade.getFirstConsumeId())
    // An exchange without a cost row is refused, not given away.
    if (!cost) return false
    const [item, amount] = cost
    // With 50 held, a cost of 30 stores 20; with 20 held the result is -10, and the goods stay
    // untouched. Spending the exact amount leaves 0 and succeeds.
    const left = (this.goods.get(item.getItemType()) ?? 0) - amount
    if (left >= 0) this.goods.set(item.getItemType(), left)
    return left >= 0
  }
}

/** Nothing is sent anywhere. */
class PayReports {
  readonly steps: [scene: number, step: PayStep, tradeId: number][] = []

  reportTTransformStep(scene: number, step: PayStep, tradeId: number): void {
    this.steps.push([scene, step, tradeId])
  }
}

export const TradeManager = service('TradeManager', Trades)
export const ReportManger = service('ReportManger', PayReports)
