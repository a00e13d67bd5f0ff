// Where a card's tooltip stands, so that the other cards stay in view. Mostly it is only the glossary, above the cards.
import { BattleProcessManager } from '@/managers'
import { sharesScreen } from '@/ui/common/seating'
import { type Dock, dockArea } from '@/ui/tooltip/tooltip-dock'

const EDGE = 526
/** For one player: low enough that even a short glossary hides the whole ribbon of the title, and not all but its rim. */
const ALONE_EDGE = 514

/** The panel is for a text that is too long for its card, and stands over the buttons. */
const between = (left: number, right: number, cards: { top: number; bottom: number }, edge = EDGE): Dock => [
  { panel: dockArea(left, right, cards.bottom, -edge), glossary: dockArea(left, right, edge, cards.top) },
]

export function cardDock(player: number): Dock {
  if (!sharesScreen()) return between(-900, 900, { top: 300, bottom: -190 }, ALONE_EDGE)
  const isCpuPlayer = BattleProcessManager.Instance.isCpuPlayer()
  // With the computer partner nobody reads the other frame meanwhile.
  const [left, right] = (player === 0) === isCpuPlayer ? [26, 906] : [-906, -26]
  if (!isCpuPlayer) return between(left, right, { top: 266, bottom: -180 })
  const frame = dockArea(left, right, 340, -EDGE)
  return [{ panel: frame, glossary: frame }]
}
