import { type Node, tween } from '@/engine'
import { badge, INK, phrase, popIn, TONE } from '@/ui/kit'
import { isDeliberate } from './seating'

const SHOWN_SECONDS = 3

/** There is one finger, so there is one mark. */
let mark: Node | null = null

/**
 * Whether a click takes the card. A single tap on a phone marks it instead, with a word on how to take it. The mark
 * goes into `holder`, for a card that has siblings on top of it.
 */
export function takesCard(card: Node, holder = card): boolean {
  if (mark?.valid) mark.destroy()
  mark = isDeliberate(card) ? null : markTapped(card, holder)
  return mark === null
}

function markTapped(card: Node, holder: Node): Node {
  const look = { y: card.box.height / 2, fontSize: 34, color: INK, face: TONE.gold.face }
  const made = holder.addChild(badge('TapMark', phrase('card_double_tap'), look))
  popIn(made)
  tween(made)
    .delay(SHOWN_SECONDS)
    .call(() => made.destroy())
    .start()
  return made
}
