import { playsByTouch } from '@/app/focus/press-button'
import { UISelectable } from '@/app/focus/ui-selectable'
import { Component, type Node, Opacity } from '@/engine'
import {
  AudioManager,
  BattleConfigDataManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  DescriptionManager,
  GameManager,
  LanguageManager,
  UIManager,
} from '@/managers'
import { isDeliberate, onOwnClick, tipFor } from '@/ui/common/seating'
import { isMarked, takesCard } from '@/ui/common/tap-mark'
import { ButtonView, Card, Price, SURFACE, setText, squash, stampDown } from '@/ui/kit'
import { DescriptionItemData, DescriptionType } from '@/ui/tooltip/description-item-data'
import { Tooltip } from '@/ui/tooltip/tooltip-target'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { announceLock, showLock } from '../offer-tools'
import { burst, FULL_BURST, refuseTooPoor } from '../payment-feedback'
import { isPunished, WARNING_EDGE } from '../recommendation-effects'
import type { Deal } from './deal'
import type { ShopOffer } from './goods'
import { levelGain } from './level-gain'
import { shopDock } from './tooltip-docks'

/** Longer than a double tap, which may also be meant for a card that cannot be bought. */
const TOOL_DELAY_BY_TOUCH = 0.4
const PRICE_PADDING = 12
const TREASURE_PRICE_COLOR = '#E7D5FF'

/** What a card needs of the screen that holds it. */
export interface CardHost {
  readonly node: Node
  onTrade(kind: 'buy'): void
  /** After a change that is no trade. */
  keepVisit(): void
}

function showTool(tool: Node, shown: boolean): void {
  tool.get(Opacity).opacity = shown ? 255 : 0
  // A mouse shows the tool before it clicks, but a finger does not. So a hidden tool must leave the tap to the card.
  tool.setScale(shown || !playsByTouch() ? 1 : 0)
}

/** The name gives way to the line below it. */
function showGain(ware: Node, gain: string): void {
  const [title, line] = [ware.at('Title'), ware.at('Gain')]
  line.active = gain !== ''
  setText(line, gain)
  const top = title.y + title.box.height / 2
  const bottom = line.y + (line.active ? 0.5 : -0.5) * line.box.height
  title.box.height = top - bottom
  title.y = (top + bottom) / 2
}

const isTouched = (tool: Node) => tool.scaleX > 0 && GameManager.Instance.isMouseIn(tool)

/** One place in a row of offers: it shows a deal, or that there is none, and takes the player's decisions on it. */
export class BattleShopItem extends Component {
  private host!: CardHost
  private player = 0
  private lookedAtFor = 0
  deal: Deal | null = null
  private body!: Node
  private lockButton!: Node
  private removeButton!: Node

  get offer(): ShopOffer | null {
    return this.deal?.offer ?? null
  }

  get price(): number {
    return this.deal?.prices.real ?? 0
  }

  get isRecommended(): boolean {
    return this.deal?.isRecommended ?? false
  }

  get canBuy(): boolean {
    return this.deal?.state === 'open' && this.deal.isAffordable
  }

  override onLoad(): void {
    this.body = this.node.at('Btn')
    this.lockButton = this.node.at('Lock')
    this.removeButton = this.node.at('Delete')
    this.body.get(Tooltip).describe = () => this.describe()
    this.leadFocus()
  }

  /** The two tools show only on the card that a player looks at; keys and pads reach them at any time. */
  override update(dt: number): void {
    this.lookedAtFor = this.isLookedAt() ? this.lookedAtFor + dt : 0
    // Or the second tap, which takes the card, could land on a tool.
    const shown = this.lookedAtFor > (playsByTouch() ? TOOL_DELAY_BY_TOUCH : 0) && !isMarked(this.node)
    showTool(this.removeButton, shown)
    showTool(this.lockButton, shown || (this.deal?.isLocked ?? false))
  }

  init(host: CardHost, player: number): void {
    this.host = host
    this.player = player
    onOwnClick(
      this.body,
      player,
      () => (this.canBuy ? takesCard(this.body, this.node) : isDeliberate(this.body)) && this.buy(),
    )
    onOwnClick(this.lockButton, player, () => this.toggleLock())
    onOwnClick(this.removeButton, player, () => this.remove())
  }

  setDeal(deal: Deal | null): void {
    this.deal = deal
    this.redraw()
  }

  buy(): void {
    if (UIManager.Instance.isUIOpened('UISkillSelectController')) return
    DescriptionManager.Instance.hide(this.player, null)
    const deal = this.openDeal()
    if (!deal) return
    if (!deal.buy()) return refuseTooPoor(this.node, this.player, deal.goods.currency)
    this.stamp('SoldOut')
    burst(deal.goods.currency, FULL_BURST, this.host.node, this.node)
    this.host.onTrade('buy')
  }

  redraw(): void {
    const { deal, body } = this
    const isOpen = deal?.state === 'open'
    const advises = isOpen && DataManager.Instance.isRecommendOn()
    body.at('Ware').active = deal !== null
    body.at('BanNode').active = deal === null
    body.at('SoldOut').active = deal === null || deal.state === 'sold'
    body.at('DeleteTip').active = deal?.state === 'removed'
    body.at('RecommendNode').active = advises && deal.isRecommended
    body.get(Card).set({
      rarity: deal?.goods.rarity(deal.offer.id, deal.level) ?? 1,
      edge: advises && isPunished(this.player, deal.isRecommended) ? WARNING_EDGE : null,
      dimmed: !isOpen,
    })
    if (deal) this.drawWare(deal)
    this.drawTools(isOpen ? deal : null)
  }

  private drawWare({ offer, goods, level, prices, state, isAffordable }: Deal): void {
    const ware = this.body.at('Ware')
    const isOpen = state === 'open'
    ware.get(CommonIconNode, 'CommonIconNode').setIcon(offer.id, goods.icon, { level, showRankEffects: isOpen })
    setText(ware.at('Title'), goods.record(offer.id)?.getNameStr() ?? '')
    ware.at('NumLabel').active = offer.kind === 'skill'
    setText(ware.at('NumLabel/Label'), LanguageManager.Instance.getText('common_level', level))
    const skill = offer.kind === 'skill' && BattleConfigDataManager.Instance.getSkillData(offer.id)
    // Cards for phones or for two players have no room for letters that can be read; there only the tooltip tells.
    const hasRoom = !GameManager.Instance.isMobie() && !BattleProcessManager.Instance.isMultiPlayer()
    showGain(ware, skill && hasRoom ? levelGain(skill, level) : '')
    const price = ware.at('PriceNode/Price')
    price.get(Price).show(prices.real, {
      before: prices.full,
      affordable: isAffordable || !isOpen,
      color: offer.kind === 'treasure' ? TREASURE_PRICE_COLOR : undefined,
    })
    price.setScale(Math.min(1, (ware.at('PriceNode').box.width - PRICE_PADDING) / price.box.width))
  }

  private drawTools(deal: Deal | null): void {
    const { lockButton, removeButton } = this
    const removals = CharaDataManager.Instance.getDeleteTime(this.player)
    lockButton.active = !!deal?.goods.locks
    showLock(lockButton, deal?.isLocked ?? false, SURFACE.shop.button)
    removeButton.active = !!deal?.goods.removable && removals > 0
    removeButton.get(ButtonView).setBadge(String(removals))
    // The focus may have stood on a tool that is gone now.
    for (const player of [0, 1]) GameManager.Instance.checkEmptyAndFindNearestSelectableComponent(player, true)
  }

  /** Up leads from the card to its own tools and down back again, so that nobody strays onto those of a neighbour. */
  private leadFocus(): void {
    const [card, ...tools] = [this.body, this.lockButton, this.removeButton].map((part) => part.get(UISelectable))
    card.leadsTo = ({ y }) => (y > 0 ? tools.find(({ node }) => node.active) : undefined)
    for (const [index, tool] of tools.entries()) {
      tool.isAside = true
      tool.leadsTo = ({ x, y }) => (y < 0 ? card : x === 0 ? undefined : tools[index + x])
    }
  }

  private toggleLock(): void {
    const deal = this.openDeal()
    if (!deal) return
    deal.setLocked(!deal.isLocked)
    announceLock(this.player, deal.isLocked)
    squash(this.body.at('Ware/CommonIconNode'))
    this.host.keepVisit()
    this.redraw()
  }

  private remove(): void {
    const deal = this.openDeal()
    if (!deal) return
    deal.remove()
    this.stamp('DeleteTip')
    this.host.keepVisit()
    AudioManager.Instance.playSound('ui_equip_off')
  }

  /** Says why, when there is none. */
  private openDeal(): Deal | null {
    if (this.deal?.state === 'open') return this.deal
    tipFor(this.player, this.deal?.state === 'removed' ? 'common_deleted' : 'common_sold_out')
    return null
  }

  private stamp(name: string): void {
    this.redraw()
    stampDown(this.body.at(name))
    AudioManager.Instance.playSound('ui_item_drop')
  }

  private describe(): DescriptionItemData | null {
    const { deal } = this
    if (!deal) return null
    return new DescriptionItemData({
      itemId: deal.offer.id,
      descriptionType: deal.offer.kind === 'skill' ? DescriptionType.Skill : DescriptionType.Inventory,
      level: deal.level,
      needShowCharaIndex: this.player,
      needShowLevelChange: true,
      dock: shopDock(this.player, deal.offer.kind),
    })
  }

  private isLookedAt(): boolean {
    const game = GameManager.Instance
    if (playsByTouch() ? this.isTapped() : game.isUsingMouse(0) && game.isMouseIn(this.body)) return true
    return game.getCurSelectable(0)?.node.parent === this.node || game.getCurSelectable(1)?.node.parent === this.node
  }

  /** Asks the tooltip, since the place alone may have been touched on a screen that lay there before. */
  private isTapped(): boolean {
    return this.body.get(Tooltip).isPointedAt || isTouched(this.lockButton) || isTouched(this.removeButton)
  }
}
