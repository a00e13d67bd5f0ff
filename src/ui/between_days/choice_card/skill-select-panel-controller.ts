/*
 * Runs one card on offer, from filling it in to the moves at the end of the choice. setInfo comes
 * first, because without an offer there is no item and drawFace and the tooltip give up. A click
 * does not select anything by itself: it emits CARD_CHOSEN on the card's node, and the selected
 * state changes through setIsSelected. The buttons below are a CardTools that gets the same player
 * and item and is told of the selection.
 */
import { KelInstantiate } from '@/app/assets/instantiate'
import { actingPlayer } from '@/app/focus/press-button'
import { UISelectable } from '@/app/focus/ui-selectable'
import { curve } from '@/core/curve'
import { Utils } from '@/core/utils'
import { CommonIconType } from '@/data/vocab'
import { assets, Component, type Node, type PointerEvent, ScrollView, tween } from '@/engine'
import { AudioManager, DataManager } from '@/managers'
import { likelyShots } from '@/ui/battle/canvas/run-pages'
import { mayActFor, tipFor } from '@/ui/common/seating'
import { takesCard } from '@/ui/common/tap-mark'
import { Card, fadeTo, stampDown, unfold } from '@/ui/kit'
import { DescriptionItemData, DescriptionType } from '@/ui/tooltip/description-item-data'
import { Tooltip } from '@/ui/tooltip/tooltip-target'
import type { Offer } from '../choice/offers'
import { isPunished, WARNING_EDGE } from '../recommendation-effects'
import { type CardItem, fillFace, itemOf } from './card-face'
import { CardTools } from './card-tools'
import { cardDock } from './tooltip-docks'

/** A card's node emits this when its player wants it. */
export const CARD_CHOSEN = 'card-chosen'

const FINAL_SECONDS = 0.2
/**
 * The sideways scatter goes either way, the fall is a range, and the arc is how far the curve's
 * control point is lifted.
 */
const DISCARD = { seconds: 1, scatter: 300, fall: [1000, 1200], arc: 600 } as const

/** One offered talent or ability. */
export class SkillSelectPanelController extends Component {
  private player = 0
  private offer: Offer | null = null
  private isSelected = false

  /** With the level that a pick would bring now. */
  private get item(): CardItem | null {
    // Worked out anew at each reading instead of being stored, so the level cannot grow stale.
    return this.offer && itemOf(this.player, this.offer)
  }

  private get button(): Node {
    return this.node.at('Card')
  }

  private get body(): Node {
    return this.node.at('Card/AnimNode')
  }

  override onLoad(): void {
    this.button.on('click', this.onClickSelect, this)
    this.button.get(Tooltip).describe = () => this.describe()
    // Touches on the scrolling text are let through, so that the text area still works as part of
    // the card.
    for (const type of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel']) {
      this.body.at('InfoScrollView').on(type, (event: PointerEvent) => (event.letThrough = true))
    }
  }

  /** The focus of the card's player begins on a card that `takesFocus`. */
  setInfo(player: number, offer: Offer, takesFocus: boolean): void {
    this.player = player
    this.offer = offer
    const { item } = this
    if (!item) return
    // The fight goes on as soon as a card is taken.
    assets.loadPagesLater(likelyShots(item.record))
    this.node.get(CardTools, 'Tools').setItem(player, item)
    // Clears the stamp and the lock's block that an earlier choice may have left on this card.
    this.setIsSelected(false)
    // Covers the tool buttons as well as the card, since all of them lie below this node.
    for (const selectable of this.node.getComponentsInChildren(UISelectable)) selectable.reserveFor(player)
    const focus = this.button.get(UISelectable)
    // The own card ranks above the partner's. If one card of each player takes focus, player 0 has
    // priority 2 on the own card and 1 on the other.
    focus.setPriority(player, takesFocus ? 2 : 0)
    // A human chooses for the computer partner too.
    focus.setPriority(1 - player, takesFocus ? 1 : 0)
  }

  /** The card turns red where following the recommendation, or not following it, would do lasting harm. */
  drawFace(isRecommended: boolean): void {
    const { item } = this
    if (!item) return
    fillFace(this.body, this.player, item)
    // With recommendations switched off, neither the mark nor the red edge shows, whatever
    // isPunished answers.
    const showsMarks = DataManager.Instance.isRecommendOn()
    const harms = isPunished(this.player, isRecommended)
    this.body.at('RecommendNode').active = showsMarks && isRecommended
    // The null matters when a card is drawn again: it takes away an edge set earlier.
    this.body.get(Card).set({ edge: showsMarks && harms ? WARNING_EDGE : null })
  }

  getIsSelected(): boolean {
    return this.isSelected
  }

  setIsSelected(selected: boolean): void {
    const stamp = this.body.at('Selected')
    // One value goes to three places: this card, the stamp, and the tools, which refuse to change
    // the lock while the card is selected.
    this.isSelected = this.node.get(CardTools, 'Tools').isCardSelected = stamp.active = selected
    if (selected) stampDown(stamp)
  }

  playShowAnim(index: number): void {
    unfold(this.body, index)
    unfold(this.node.at('Tools'), index, 0.1)
    AudioManager.Instance.playSound('ui_flip')
  }

  /** A copy of the card is tossed out of the screen. */
  playDiscardAnim(parent: Node): void {
    const between = Utils.randomWithRangeNoLogic
    const copy = parent.addChild(KelInstantiate(this.body))
    // The copy hangs under another parent, so the place of the card is converted to that parent's
    // coordinates.
    const from = parent.toLocal(this.body.worldPosition)
    const to = { x: from.x + between(-DISCARD.scatter, DISCARD.scatter), y: from.y - between(...DISCARD.fall) }
    // Lifts the middle of the path. For a fall from 0 to -1000 the control point is at -500 + 600
    // = 100, above the start, so the card goes up a little before it drops.
    const control = { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 + DISCARD.arc }
    // The tween itself handles scale and angle; the position is set here, because a plain tween
    // would move in a straight line.
    const onUpdate = (_: Node, t: number) =>
      copy.setPosition(curve(from.x, control.x, to.x, t), curve(from.y, control.y, to.y, t))
    copy.position = from
    fadeTo(copy, 128, DISCARD.seconds)
    tween(copy)
      .to(DISCARD.seconds, { scale: 0.5, angle: between(-180, 180) }, { onUpdate })
      .call(() => copy.destroy())
      .start()
  }

  playFinalSelectAnim(): void {
    this.stepTo({ scale: 1.05, y: 15 })
  }

  playFinalUnSelectAnim(): void {
    this.body.get(Card).set({ dimmed: true })
    this.stepTo({ scale: 0.9, y: -30 })
  }

  /**
   * Shared by the taken and the refused card. The tools fade out in the same 0.2 s, as they are of
   * no use after the choice.
   */
  private stepTo(place: { scale: number; y: number }): void {
    tween(this.body).to(FINAL_SECONDS, place, 'sineOut').start()
    fadeTo(this.node.at('Tools'), 0, FINAL_SECONDS)
  }

  private onClickSelect(): void {
    const { button, player } = this
    // The order counts: takesCard is asked only after the player has been accepted, so a press by
    // somebody else never reaches it.
    if (!mayActFor(actingPlayer(button), player) || !takesCard(button)) return
    if (this.isSelected) tipFor(player, 'select_skill_selected')
    else this.node.emit(CARD_CHOSEN)
  }

  /** Only the glossary, unless the card has no room for all its words. */
  private describe(): DescriptionItemData | null {
    const { item } = this
    if (!item) return null
    const { id: itemId, type, level } = item
    // Nothing to scroll means that the whole text is visible on the card, so the tooltip needs to
    // explain only its terms.
    const onlySubLayout = this.body.get(ScrollView, 'InfoScrollView').maxOffset.y === 0
    const descriptionType = type === CommonIconType.Module ? DescriptionType.Module : DescriptionType.Inventory
    return new DescriptionItemData({
      itemId,
      descriptionType,
      level,
      needShowCharaIndex: this.player,
      dock: cardDock(this.player, onlySubLayout),
      onlySubLayout,
    })
  }
}
