// Where the shops' tooltips stand, so that the offers to be compared stay in view.
import { BattleProcessManager } from '@/managers'
import { sharesScreen } from '@/ui/common/seating'
import { type Dock, dockArea } from '@/ui/tooltip/tooltip-dock'
import type { GoodsKind } from './goods'

const EDGE = 526
/** Small letters are better than a tooltip that covers a row. The rules then have the kit's smallest size. */
const SMALL_LETTERS = 0.8

const overStats = dockArea(-940, -540, 320, -EDGE)
/** Over the keeper; a long text reaches over the buttons below her, too. */
const ALONE: Dock = [
  { panel: dockArea(568, 940, 420, -200), glossary: overStats },
  { panel: dockArea(568, 940, EDGE, -EDGE), glossary: overStats },
]

/** Where the offers of a frame end. */
const OFFERS_END: Record<GoodsKind, number> = { ability: -164, skill: -164, treasure: -122 }
/** What else may be covered for a long text: the row that is paid in the other currency, or the frame's head. */
const SPARE_ROOM: Record<GoodsKind, [top: number, bottom: number]> = {
  ability: [104, -140],
  skill: [EDGE, 120],
  treasure: [EDGE, 346],
}

/** With two customers it stands in the middle of the lower edge. */
const EXIT_BUTTON = { side: 184, top: -422 }

function frameSides(player: number): [left: number, right: number] {
  return player === 0 ? [-906, -26] : [26, 906]
}

/** Below the player's own offers, never beyond the sides of their frame, and clear of the way out. */
function inOwnFrame(player: number, kind: GoodsKind): Dock {
  /** Its sides are given as distances from the middle of the screen, since the two frames mirror each other. */
  const area = (near: number, far: number, top: number, bottom: number) =>
    player === 0 ? dockArea(-far, -near, top, bottom) : dockArea(near, far, top, bottom)
  const below = (near: number, far: number) =>
    area(near, far, OFFERS_END[kind], near < EXIT_BUTTON.side ? EXIT_BUTTON.top : -EDGE)
  const [near, far] = frameSides(1)
  const wide = below(near, far)
  const tall = below(EXIT_BUTTON.side, far)
  const spare = area(near, far, ...SPARE_ROOM[kind])
  const clear = [
    { panel: below(near + 364, far), glossary: below(near, near + 340) },
    { panel: below(near, far - 364), glossary: below(far - 340, far) },
    { panel: below(far - 352, far), glossary: below(EXIT_BUTTON.side + 16, far - 376) },
    { panel: wide },
    { panel: tall },
  ]
  const covering = [{ panel: tall, glossary: spare }, ...(kind === 'skill' ? [{ panel: spare, glossary: tall }] : [])]
  return [...clear, ...[...clear, ...covering].map((place) => ({ ...place, scale: SMALL_LETTERS }))]
}

/** One person shops for both, and for one at a time: the other frame is free. */
function inOtherFrame(player: number): Dock {
  const [left, right] = frameSides(1 - player)
  return [{ panel: dockArea(left, right - 364, 400, -EDGE), glossary: dockArea(right - 340, right, 400, -EDGE) }]
}

export function shopDock(player: number, kind: GoodsKind): Dock {
  if (!sharesScreen()) return ALONE
  return BattleProcessManager.Instance.isCpuPlayer() ? inOtherFrame(player) : inOwnFrame(player, kind)
}

/** For tags and stats. Over the player's own offers: below them are the buttons that both may want next. */
export function buildDock(player: number): Dock {
  const [left, right] = frameSides(player)
  const [top, bottom] = [370, OFFERS_END.ability]
  return [{ panel: dockArea(left, right - 364, top, bottom), glossary: dockArea(right - 340, right, top, bottom) }]
}
