/*
 * Draws one shop offer and carries out its purchase. `setData` stores the trade with its options,
 * and `refreshData` asks `TradeManager` which way of paying applies now, shows the matching face
 * and fills in its price or cost. `triggerClick` asks for the way of paying again, runs its checks
 * in order and hands the trade over. The trade's callback redraws the button before it tells the
 * owner, so a used-up limit or a new way of paying shows at once.
 */
import { GoodsType } from '@/data/vocab'
import { Component, engine, Sprite } from '@/engine'
import { GameManager } from '@/managers'
import { setText } from '@/ui/kit'
import { legacyText } from '../../records/legacy-text'
import { IconSlot } from '../icon-slot'
import { PayStep, ReportManger, TradeManager } from '../services/trade'
import { PurchaseType, TradeConfig, type TradeData } from '../services/trade-config'

/**
 * Pairs a way of paying with the child node that shows it. The names must match the nodes built by
 * `exchangeItem` in the layout.
 */
const FACES = [
  [PurchaseType.CASH, 'PayNode'],
  [PurchaseType.EXCHANGE, 'ExchangeNode'],
  [PurchaseType.AD, 'AdNode'],
  [PurchaseType.FREE, 'FreeNode'],
] as const

interface OfferOptions {
  buyCallback?: () => void
  /** Travels with a pay trade. */
  extra?: string | number
  payScene?: number
  adType?: number
  /** With one, a click only shows its text. */
  clickTipKey?: string
  clickCondition?: () => boolean
}

const tell = (key: string) => GameManager.Instance.showTipLabel(legacyText(key))

const costOf = (trade: TradeData) => TradeConfig.Instance.getConsumeGoodsItemDataAndNum(trade.getFirstConsumeId())

/**
 * Free and ad trades have their own counters, and there a limit of 0 counts as used up at once,
 * since 0 >= 0.
 */
function isUsedUp(trade: TradeData, type: PurchaseType): boolean {
  const trades = TradeManager.Instance
  const id = trade.getTradeId()
  if (type === PurchaseType.FREE) return trades.getTradeFreeTime(id) >= trade.getFreeCount()
  if (type === PurchaseType.AD) return trades.getTradeAdTime(id) >= trade.getADCount()
  // For the other ways of paying, a count of 0 means no limit. With a count of 3, the third
  // purchase uses the offer up.
  return trade.getTradeCount() > 0 && trades.getTradeTime(id) >= trade.getTradeCount()
}

/** Tells the player when ingots or money are lacking. */
function checkFunds(trade: TradeData): boolean {
  const trades = TradeManager.Instance
  // Without a cost, `goods` stays undefined, neither test below applies and the trade may go on.
  const [item, amount = 0] = costOf(trade) ?? []
  const goods = item?.getItemType()
  if (goods === GoodsType.INGOT && trades.getIngot() < amount) {
    // The view is given the shortfall, not the price: a cost of 100 with 30 in hand passes 70.
    trades.showCommonIngotNotEnoughView(amount - trades.getIngot())
    return false
  }
  if (goods === GoodsType.MONEY && trades.getMoney() < amount) {
    tell('money_not_enough_tip')
    return false
  }
  return true
}

/** The buy button of one offer, with a face for each way of paying. */
export class ExchangeItem extends Component {
  private _tradeData: TradeData | null = null
  private options: OfferOptions = {}
  private icon: IconSlot | null = null

  override onEnable(): void {
    this.node.on('click', this.triggerClick, this)
  }

  override onDisable(): void {
    this.node.offOwner(this)
  }

  override onDestroy(): void {
    this.icon?.release()
  }

  setData(trade: TradeData, options: OfferOptions = {}): void {
    this._tradeData = trade
    this.options = options
    this.refreshData()
  }

  refreshData(): void {
    const trade = this._tradeData
    // The trade callback also ends up here, and by then the component may no longer be valid.
    if (!trade || !this.valid) return
    const type = TradeManager.Instance.getTradePurchaseType(trade)
    for (const [faceType, face] of FACES) {
      // For `PurchaseType.NONE` no face matches, so all of them are hidden.
      this.node.at(face).active = faceType === type
      this.node.get(Sprite, face).grey = isUsedUp(trade, faceType)
    }
    if (type === PurchaseType.CASH) this.showPrice(trade)
    if (type === PurchaseType.EXCHANGE) this.showCost(trade)
    if (type === PurchaseType.AD && this.options.adType === undefined) {
      engine.platform.log('error', `[ExchangeItem] 缺少广告类型 TradeId = ${trade.getTradeId()}`)
    }
  }

  triggerClick(): void {
    const trade = this._tradeData
    const { clickTipKey, clickCondition, buyCallback, extra = '', payScene, adType } = this.options
    // The order matters: a tip key stops the click before the condition is even asked, and limits
    // are checked before funds.
    if (clickTipKey) return tell(clickTipKey)
    if (clickCondition?.() === false || !trade) return
    const trades = TradeManager.Instance
    const type = trades.getTradePurchaseType(trade)
    if (type === PurchaseType.NONE) return
    if (isUsedUp(trade, type)) return tell('tip_buy_limit')
    if (type === PurchaseType.EXCHANGE && !checkFunds(trade)) return
    trades.TradeGood({ trade, payScene, extra: String(extra), adType }, () => {
      this.refreshData()
      buyCallback?.()
    })
  }

  private showPrice(trade: TradeData): void {
    const id = trade.getTradeId()
    const { payScene } = this.options
    const shopType = TradeManager.Instance.getCurrentShopType()
    const product = TradeConfig.Instance.getPaySkuDetailData(trade.getSkuDetailId(), shopType)
    setText(this.node.at('PayNode/Price'), product?.getLocalPriceStr() ?? '')
    if (payScene === undefined) engine.platform.log('error', `[ExchangeItem] 缺少支付上报场景 TradeId = ${id}`)
    else ReportManger.Instance.reportTTransformStep(payScene, PayStep.PAY_BUTTON_SHOW, id)
  }

  private showCost(trade: TradeData): void {
    const cost = costOf(trade)
    if (!cost) return
    const [item, amount] = cost
    // A param of 0 adds nothing to the file name, while a param of 2 ends it in `_2`.
    const suffix = item.getItemParam() === 0 ? '' : `_${item.getItemParam()}`
    setText(this.node.at('ExchangeNode/Layout/num'), String(amount))
    // Made at the first cost shown and kept for later ones, so that `onDestroy` has a single slot
    // to release.
    this.icon ??= new IconSlot(this.node.at('ExchangeNode/Layout/icon'))
    this.icon.show(`module/reward/texture/common_good_icon_${item.getItemType()}${suffix}/spriteFrame`)
  }
}
