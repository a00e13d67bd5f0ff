/*
 * Keeps one player's cards in step with the offers behind them: the offer at an index belongs to
 * the card at the same index, and the pick is read back from the cards instead of being kept
 * twice. The constructor leaves the offers empty, so draw has to run before deal, select or store
 * have cards to work on. What store returns is what the constructor and draw accept, so a restored
 * seat shows its old cards without a new roll.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import type { StoredSeat } from '@/data/run/open-stop'
import type { Node } from '@/engine'
import { CharaDataManager, DescriptionManager } from '@/managers'
import { ModuleInventoryLayout } from '@/ui/build/tags/module-inventory-layout'
import { Counter } from '@/ui/kit'
import { OpTipNode } from '@/ui/widgets/op-tip-node'
import { SkillSelectPanelController } from '../choice_card/skill-select-panel-controller'
import { bestIndex } from '../offer-weight'
import type { SeatNodes } from './boards'
import type { Choice } from './choice-kinds'
import type { PickedCard } from './gains'
import { idOf, type Offer } from './offers'
import { RefreshButton } from './refresh-button'

export const FOCUS_GROUP = 'UISkillSelect'

/** One player's side of a choice: their cards, their soul and their refresh. */
export class Seat {
  readonly cards: readonly SkillSelectPanelController[]
  readonly refreshButton: RefreshButton | null = null
  offers: readonly Offer[] = []
  private readonly notWanted: Set<number>

  constructor(
    readonly player: number,
    private readonly choice: Choice,
    private readonly nodes: SeatNodes,
    stored?: StoredSeat,
  ) {
    // A copy, so later redraws do not change the stored data. Without a stored seat it starts
    // empty.
    this.notWanted = new Set(stored?.notWanted)
    this.cards = nodes.row.getComponentsInChildren(SkillSelectPanelController)
    nodes.strip.get(ModuleInventoryLayout).init(player, FOCUS_GROUP)
    // A refresh rate of null means no button at all, while a rate of 0 still gets one.
    if (nodes.refresh && choice.refreshRate !== null) {
      this.refreshButton = new RefreshButton(nodes.refresh, player, choice.refreshRate, stored?.refreshes ?? 0)
      nodes.refresh.get(UISelectable).reserveFor(player)
      nodes.refresh.get(OpTipNode, 'OpTipNode').lockCharaIndex(player)
    }
    // Comes after the button is made, because showSoul also draws its price.
    this.showSoul()
  }

  get recommendedIndex(): number {
    return bestIndex(this.offers.map((offer) => offer.recommendPoint))
  }

  get pick(): PickedCard | null {
    const index = this.cards.findIndex((card) => card.getIsSelected())
    if (index < 0) return null
    return { player: this.player, offer: this.offers[index], isRecommended: index === this.recommendedIndex }
  }

  /**
   * Leaves out the cards that draw has hidden, so that they are neither animated nor selected.
   */
  private get shownCards(): readonly SkillSelectPanelController[] {
    return this.cards.slice(0, this.offers.length)
  }

  draw(stored?: readonly Offer[]): void {
    const { player, choice, notWanted } = this
    this.offers = stored ?? choice.draw(player, notWanted)
    // Three offers give 1, two or one give 0, and none gives -1, which matches no card.
    const middle = Math.floor((this.offers.length - 1) / 2)
    for (const [index, card] of this.cards.entries()) {
      const offer = this.offers.at(index)
      card.node.active = offer !== undefined
      if (!offer) continue
      card.setInfo(player, offer, index === middle)
    }
    this.drawFaces()
  }

  /**
   * The lists are copied, so a redraw after storing does not alter what was stored.
   */
  store(): StoredSeat {
    const { player, refreshButton, notWanted, offers } = this
    return { player, refreshes: refreshButton?.refreshes ?? 0, notWanted: [...notWanted], offers: [...offers] }
  }

  drawFaces(): void {
    for (const [index, card] of this.shownCards.entries()) card.drawFace(index === this.recommendedIndex)
  }

  /** Throws the cards away and deals new ones. */
  redraw(discardPile: Node): void {
    // The order matters: the ids must be in the set before draw weighs the candidates, and the
    // discard needs the old offers to know which cards are showing.
    for (const offer of this.offers) this.notWanted.add(idOf(offer))
    for (const card of this.shownCards) card.playDiscardAnim(discardPile)
    DescriptionManager.Instance.hide(this.player, null)
    this.draw()
    this.deal()
  }

  deal(): void {
    for (const [index, card] of this.shownCards.entries()) card.playShowAnim(index)
  }

  /**
   * Every shown card is set to true or false, so choosing one also releases the one chosen before.
   */
  select(chosen: (index: number) => boolean): void {
    for (const [index, card] of this.shownCards.entries()) card.setIsSelected(chosen(index))
  }

  playFinalAnims(): void {
    for (const card of this.shownCards) {
      if (card.getIsSelected()) card.playFinalSelectAnim()
      else card.playFinalUnSelectAnim()
    }
  }

  showSoul(): void {
    this.nodes.purse.get(Counter).countTo(CharaDataManager.Instance.getCurInfluence(this.player))
    this.refreshButton?.show()
  }
}
