import { Component, engine, type Node, PointerEvent, use } from '@/engine'
import { badge, INK, phrase, popIn, TONE } from '@/ui/kit'
import { isDeliberate } from './seating'

/** There is one finger, so there is one mark. */
let mark: Node | null = null

/** Stays until the next touch that is not on its card, which may also change what the card offers. */
class TapMark extends Component {
  card!: Node

  override onEnable(): void {
    engine.input.on('any', this.onInput, this)
  }

  override onDisable(): void {
    engine.input.offOwner(this)
  }

  private onInput(name: string, event: unknown): void {
    if (name !== 'touch-start' || !(event instanceof PointerEvent)) return
    const { x, y } = event.localIn(this.card)
    if (!this.card.box.holds(x, y)) this.node.destroy()
  }
}

/**
 * Whether a click takes the card. A first tap on a phone marks it instead, with a word on how to take it; a second one
 * takes it, however slow the fingers are. The mark goes into `holder`, for a card that has siblings on top of it.
 */
export function takesCard(card: Node, holder = card): boolean {
  const isMarked = mark?.valid === true && mark.parent === holder
  if (mark?.valid) mark.destroy()
  mark = isMarked || isDeliberate(card) ? null : markTapped(card, holder)
  return mark === null
}

function markTapped(card: Node, holder: Node): Node {
  const look = {
    y: card.box.height / 2,
    fontSize: 34,
    color: INK,
    face: TONE.gold.face,
    with: [use(TapMark, { card })],
  }
  const made = holder.addChild(badge('TapMark', phrase('card_double_tap'), look))
  popIn(made)
  return made
}
