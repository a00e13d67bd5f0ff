// Where a card's tooltip stands, so that the other cards stay in view. Mostly it is only the glossary, above the cards.
import { BattleProcessManager, UIManager } from '@/managers'
import { type Dock, dockArea } from '@/ui/tooltip/tooltip-dock'

const EDGE = 526
const SMALL_LETTERS = 0.8
/** For one player: low enough that even a short glossary hides the whole ribbon of the title, and not all but its rim. */
const ALONE_EDGE = 514

/** The panel is for a text that is too long for its card, and stands over the buttons. */
const between = (left: number, right: number, cards: { top: number; bottom: number }, edge = EDGE): Dock => [
  { panel: dockArea(left, right, cards.bottom, -edge), glossary: dockArea(left, right, edge, cards.top) },
]

/** For two people: the words go over the tags in the player's frame or, if there are many, over the buttons above those. */
function underCards(left: number, right: number): Dock {
  const panel = dockArea(left, right, -180, -EDGE)
  const places = [-388, -262].map((top) => ({ panel, glossary: dockArea(left, right, top, -EDGE) }))
  return places.flatMap((place) => [place, { ...place, scale: SMALL_LETTERS }])
}

/** `onlyWords` when the card has room for its text, and only some of the words in it are explained. */
export function cardDock(player: number, onlyWords: boolean): Dock {
  const choosesAlone = UIManager.Instance.getUIControllerByName('UISkillSelectController')?.onlyPlayer !== undefined
  if (choosesAlone) return between(-900, 900, { top: 300, bottom: -190 }, ALONE_EDGE)
  const isCpuPlayer = BattleProcessManager.Instance.isCpuPlayer()
  // With the computer partner nobody reads the other frame meanwhile.
  const [left, right] = (player === 0) === isCpuPlayer ? [26, 906] : [-906, -26]
  if (!isCpuPlayer) return onlyWords ? underCards(left, right) : between(left, right, { top: 266, bottom: -180 })
  const frame = dockArea(left, right, 340, -EDGE)
  return [{ panel: frame, glossary: frame }]
}
