import { Component, engine, type Node, PointerEvent, use } from '@/engine'
import { badge, INK, phrase, popIn, TONE } from '@/ui/kit'
import { isDeliberate } from './seating'

/** Long enough for slow fingers, and too short for one that taps a card again to read it. */
const MARK_SECONDS = 1

/** There is one finger, so there is one mark. */
let mark: Node | null = null

/** Goes with its time, or with a touch that is not on its card, which may also change what the card offers. */
class TapMark extends Component {
  card!: Node
  private secondsLeft = MARK_SECONDS

  override onEnable(): void {
    engine.input.on('any', this.onInput, this)
  }

  override onDisable(): void {
    engine.input.offOwner(this)
  }

  override update(dt: number): void {
    this.secondsLeft -= dt
    if (this.secondsLeft <= 0) this.node.destroy()
  }

  private onInput(name: string, event: unknown): void {
    if (name !== 'touch-start' || !(event instanceof PointerEvent)) return
    const { x, y } = event.localIn(this.card)
    if (!this.card.box.holds(x, y)) this.node.destroy()
  }
}

/** Whether the next tap takes the card whose marks go into `holder`. */
export const isMarked = (holder: Node): boolean => mark?.valid === true && mark.parent === holder

/**
 * Whether a click takes the card. A finger's first tap marks it instead, with a word on how to take it; one that comes
 * while the mark is there takes it. The mark goes into `holder`, for a card that has siblings on top of it.
 */
export function takesCard(card: Node, holder = card): boolean {
  const isSecondTap = isMarked(holder)
  if (mark?.valid) mark.destroy()
  mark = isSecondTap || isDeliberate(card) ? null : markTapped(card, holder)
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
