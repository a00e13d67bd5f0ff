import { GoodsType } from '@/data/vocab'
import { Component, engine, Sprite } from '@/engine'
import { GameManager } from '@/managers'
import { setText } from '@/ui/kit'
import { legacyText } from '../../records/legacy-text'
import { IconSlot } from '../icon-slot'
import { PayStep, PurchaseType, type TradeData, TradeManager } from '../services/trade'

const FACES = [
  [PurchaseType.CASH, 'PayNode'],
  [PurchaseType.EXCHANGE, 'ExchangeNode'],
  [PurchaseType.AD, 'AdNode'],
  [PurchaseType.FREE, 'FreeNode'],
] as const

export interface OfferOptions {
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

function isUsedUp({ id, purchaseType, limit }: TradeData): boolean {
  const isPaid = purchaseType === PurchaseType.CASH || purchaseType === PurchaseType.EXCHANGE
  return !(isPaid && limit === 0) && TradeManager.Instance.getTradeTime(id) >= limit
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
    if (!trade || !this.valid) return
    for (const [type, face] of FACES) {
      this.node.at(face).active = type === trade.purchaseType
      this.node.get(Sprite, face).grey = isUsedUp(trade)
    }
    if (trade.purchaseType === PurchaseType.CASH) this.showPrice(trade)
    if (trade.purchaseType === PurchaseType.EXCHANGE) this.showCost(trade)
    if (trade.purchaseType === PurchaseType.AD && this.options.adType === undefined) {
      engine.platform.log('error', `[ExchangeItem] 缺少广告类型 TradeId = ${trade.id}`)
    }
  }

  triggerClick(): void {
    const trade = this._tradeData
    const { clickTipKey, clickCondition, buyCallback, extra = '', payScene, adType } = this.options
    if (clickTipKey) return tell(clickTipKey)
    if (clickCondition?.() === false || !trade || trade.purchaseType === PurchaseType.NONE) return
    if (isUsedUp(trade)) return tell('tip_buy_limit')
    const trades = TradeManager.Instance
    const missing = trades.getShortfall(trade)
    if (missing > 0 && trade.cost?.goods === GoodsType.INGOT) return trades.showCommonIngotNotEnoughView(missing)
    if (missing > 0 && trade.cost?.goods === GoodsType.MONEY) return tell('money_not_enough_tip')
    trades.TradeGood({ trade, payScene, extra: String(extra), adType }, () => {
      this.refreshData()
      buyCallback?.()
    })
  }

  private showPrice({ id, skuId = 0 }: TradeData): void {
    const { store } = TradeManager.Instance
    const { payScene } = this.options
    setText(this.node.at('PayNode/Price'), store?.getLocalPriceStr(skuId) ?? '')
    if (payScene === undefined) engine.platform.log('error', `[ExchangeItem] 缺少支付上报场景 TradeId = ${id}`)
    else store?.reportTTransformStep(payScene, PayStep.PAY_BUTTON_SHOW, id)
  }

  private showCost({ cost }: TradeData): void {
    if (!cost) return
    setText(this.node.at('ExchangeNode/Layout/num'), String(cost.amount))
    this.icon ??= new IconSlot(this.node.at('ExchangeNode/Layout/icon'))
    this.icon.show(
      `module/reward/texture/common_good_icon_${cost.goods}${cost.param ? `_${cost.param}` : ''}/spriteFrame`,
    )
  }
}
