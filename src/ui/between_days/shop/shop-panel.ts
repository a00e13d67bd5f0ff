/*
 * Holds one player's side of a shop: two-dimensional rows of cards, a refresh button with its
 * price, the stats and the tags. open ties the widgets to a player and a stock, and layOut then
 * deals the stock onto the cards; a refresh changes the stock and deals again. Ledger events
 * redraw prices and cards without dealing anew. store turns the cards back into data that open and
 * layOut accept on the next visit. The player, the parts and the text colour must be set before
 * open.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import type { StoredStock } from '@/data/run/open-stop'
import { CustomDifficultyType, CustomEventName, EventKey } from '@/data/vocab'
import { Component, type Node } from '@/engine'
import { AudioManager, CharaDataManager, DescriptionManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { PropertyScrollView } from '@/ui/build/stats/property-scroll-view'
import { ModuleInventoryLayout } from '@/ui/build/tags/module-inventory-layout'
import { onOwnClick } from '@/ui/common/seating'
import { Price, setText, unfold } from '@/ui/kit'
import { Tooltip } from '@/ui/tooltip/tooltip-target'
import { OpTipNode } from '@/ui/widgets/op-tip-node'
import { showRefreshCaption, turnOnce } from '../offer-tools'
import { bestIndex } from '../offer-weight'
import { burst, refuseTooPoor } from '../payment-feedback'
import { Deal } from './deal'
import { GOODS } from './goods'
import { BattleShopItem } from './offer-card'
import type { ShopController } from './shop-controller'
import { Stock } from './stock'

/** The caption of the refresh button makes room for the price. */
const CAPTION_RISE = 24
/** Settings may be changed while the shop is open. */
const PAUSE_MENU_EVENTS = [EventKey.LANGUAGE_CHANGE, EventKey.OFFER_SETTING_CHANGE] as const
/** After any of these, a price, a count or what can be afforded may have changed. */
export const LEDGER_EVENTS = [
  EventKey.MONEY_CHANGE,
  EventKey.INFLUENCE_CHANGE,
  EventKey.FREE_REFRESH_TIME_CHANGE,
  EventKey.DELETE_TIME_CHANGE,
  EventKey.UPGRADE_INVENTORY,
  EventKey.UPGRADE_SKILL,
  EventKey.UPGRADE_MODULE,
]

/** A player's widgets, which the layout may spread over the whole screen. */
export interface PanelParts {
  /**
   * Matched by index to the rows of the shop's rules, so there must be a node for each of those
   * rows.
   */
  readonly rows: readonly Node[]
  readonly refreshButton: Node
  readonly priceTip: Node
  readonly statList: Node
  /**
   * Left out where the stat list has no title; a change of language then leaves the title alone.
   */
  readonly statTitleKey?: TextKey
  readonly tagStrip: Node
}

/** One player's share of a shop. */
export class ShopPanel extends Component {
  player = 0
  textColor = ''
  parts!: PanelParts
  stock!: Stock
  private host!: ShopController
  private rows: BattleShopItem[][] = []

  /**
   * Row by row, so with four cards to a row index 5 is the second card of the second row.
   */
  get cards(): BattleShopItem[] {
    return this.rows.flat()
  }

  /** `stored` is what it held when the run was left in this shop. */
  open(host: ShopController, stored?: StoredStock): void {
    const { player, parts } = this
    const group = host.node.name
    this.host = host
    this.stock = new Stock(player, host.rules, stored)
    this.rows = parts.rows.map((row) => row.getComponentsInChildren(BattleShopItem))
    for (const card of this.cards) card.init(host, player)
    for (const part of [...parts.rows, parts.refreshButton]) {
      for (const selectable of part.getComponentsInChildren(UISelectable)) selectable.reserveFor(player)
    }
    // A focus that began on a card would hide other offers behind its tooltip.
    parts.refreshButton.get(UISelectable).setPriority(player, 1)
    parts.refreshButton.get(OpTipNode, 'OpTipNode').lockCharaIndex(player)
    // Where the focus begins, a press too many on the way into the shop must not cost anything.
    let isLatePress = false
    // One event sets the flag and the click handler below reads it. The handler clears it
    // afterwards, so that a later press that doesn't raise this event isn't swallowed.
    parts.refreshButton.on(CustomEventName.SELECTABLE_CLICK, (by: number) => (isLatePress = !host.hasLookedAround(by)))
    onOwnClick(parts.refreshButton, player, () => {
      if (!isLatePress) this.refresh()
      isLatePress = false
    })
    const title = parts.statTitleKey && text(parts.statTitleKey)
    parts.statList.get(PropertyScrollView).init(player, group, this.textColor, title, true)
    parts.tagStrip.get(ModuleInventoryLayout).init(player, group)
    // These events carry the player they concern, and a panel redraws for its own player alone.
    for (const event of LEDGER_EVENTS) host.listen(event, (changed: number) => changed === player && this.redraw())
    for (const event of PAUSE_MENU_EVENTS) {
      // Settings belong to nobody in particular, so each panel redraws whoever changed them.
      host.listen(event, () => {
        if (parts.statTitleKey) setText(parts.statList.at('Title'), text(parts.statTitleKey))
        this.redraw()
      })
    }
  }

  /**
   * A card without a deal adds nothing. layOut fills each row from its first slot, so the gaps lie
   * at the end and the indexes still match the slots.
   */
  store(): StoredStock {
    return this.stock.store(this.rows.map((cards) => cards.flatMap(({ deal }) => deal?.store() ?? [])))
  }

  /** Deals the stock onto the cards, which unfold after `delay`. */
  layOut(delay = 0, stored?: StoredStock): void {
    const { player, stock } = this
    for (const [row, kind] of stock.rules.rows.entries()) {
      const ids = stock.rows[row]
      const best = bestIndex(ids.map((id) => GOODS[kind].recommendPoint(player, id)))
      for (const [slot, card] of this.rows[row].entries()) {
        const before = stored?.rows[row][slot]
        // A stored mark wins even when it is false, since ?? gives way only to null or undefined.
        // A restored offer keeps its mark although the build may now rate another one higher.
        const isBest = before?.isRecommended ?? slot === best
        // With 3 ids on 4 cards, the last card gets null and stands without an offer.
        card.setDeal(slot < ids.length ? new Deal(player, { kind, id: ids[slot] }, isBest, before) : null)
        // The step is row plus slot, so the third card of the second row and the fourth of the
        // first unfold together.
        unfold(card.node, row + slot, delay)
      }
    }
    this.drawTerms()
    this.host.after(delay, () => AudioManager.Instance.playSound('ui_flip'))
  }

  refresh(): void {
    const { player } = this
    const { refreshButton } = this.parts
    // Read before the stock is refreshed, because refreshing moves the price on. The burst below
    // must show what was really paid.
    const paid = this.stock.refreshPrices()?.real ?? 0
    // When the stock refuses, the cards stay as they are, and neither the keeper nor the save
    // hears of it.
    if (!this.stock.refresh()) return refuseTooPoor(refreshButton, player, 'coin')
    this.layOut()
    turnOnce(refreshButton.at('Top/PriceNode/Price/Icon'))
    burst('coin', paid, this.host.node, refreshButton)
    this.host.onTrade('refresh')
    // The open description tells of an offer that is gone, so it is hidden before the tooltips
    // tell of the new ones.
    DescriptionManager.Instance.hide(player, null)
    for (const card of this.cards) card.node.get(Tooltip, 'Btn').retell()
  }

  private redraw(): void {
    for (const card of this.cards) card.redraw()
    this.drawTerms()
  }

  private drawTerms(): void {
    this.drawRefreshPrice()
    this.drawPriceTip()
  }

  private drawRefreshPrice(): void {
    const { refreshButton } = this.parts
    const stats = CharaDataManager.Instance
    // Null means that there is no price to show: its node is hidden and the caption drops back to
    // 0.
    const prices = this.stock.refreshPrices()
    const price = refreshButton.get(Price, 'Top/PriceNode/Price')
    refreshButton.at('Top/PriceNode').active = prices !== null
    refreshButton.at('Top/Content').y = prices ? CAPTION_RISE : 0
    if (prices)
      price.show(prices.real, { before: prices.full, affordable: prices.real <= stats.getCurMoney(this.player) })
    showRefreshCaption(refreshButton, this.player)
  }

  private drawPriceTip(): void {
    const stats = CharaDataManager.Instance
    const perAbility = stats.getCustomDifficultyCalValue(CustomDifficultyType.ABILITY_COST_MORE)
    // With 0.02 per ability and 5 owned, the tip reads +10%. At 0 per ability it is hidden.
    const percent = Math.round(100 * perAbility * stats.getOwnedInventoryNum(this.player))
    this.parts.priceTip.active = perAbility > 0
    setText(this.parts.priceTip, text('common_named_value', text('game_cur_price'), `+${percent}%`))
  }
}
