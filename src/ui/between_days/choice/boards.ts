// The two arrangements of a choice: one wide row in the middle, or a frame for each of two players.
import { BattleConstConfig } from '@/data/config/battle-const'
import { type ButtonState, type Node, type NodeOptions, node, tween, tweens } from '@/engine'
import { figureNode } from '@/pictures'
import { text } from '@/texts/text'
import { tagStrip } from '@/ui/build/tags/layout'
import { offersAds } from '@/ui/common/ads'
import { needsTapTip } from '@/ui/common/seating'
import {
  button,
  confirmMarks,
  edgeGroup,
  MARKS_CLEARANCE,
  onPhone,
  phrase,
  plainText,
  playerFrame,
  purse,
  readableOn,
  ribbon,
  row,
  setTextColor,
  TONE,
  TYPE,
} from '@/ui/kit'
import { type CardShape, choiceCard } from '../choice_card/card-layout'
import { hasCardTools } from '../choice_card/card-tools'
import { revealNode } from '../choice_card/skill-select-extra-anim'
import type { Choice } from './choice-kinds'
import { MOST_OFFERS } from './offers'

/** What the cards give up of their height to the small buttons below them. */
const TOOL_ROOM = 80
/**
 * Mirrored by side for the second player. A frame spans 24 to 904 from the middle (464 ± 440), so
 * the two leave a gap of 48 between them.
 */
const FRAME = { x: 464, y: -64, size: [880, 856] } as const

/**
 * What one player has on the board. `refresh` is null where the choice has no refresh rate, and
 * `reveal` is null where no show comes before the cards.
 */
export interface SeatNodes {
  row: Node
  purse: Node
  strip: Node
  refresh: Node | null
  reveal: Node | null
}

/**
 * Seats stand in the order of `choice.players`, so an index here is not a player number: an
 * evolution of player 1 has a single seat, at index 0. `skip` is null for a class, and `wantAll`
 * is null on a shared board.
 */
export interface Board {
  /** All that goes into the safe area. */
  parts: Node[]
  seats: SeatNodes[]
  skip: Node | null
  wantAll: Node | null
}

function title({ title: words, theme, players }: Choice): Node {
  return ribbon('Title', words, { y: -28, fontSize: players.length > 1 ? 50 : 56, tone: theme.ribbon })
}

function cardRow(choice: Choice, player: number, shape: CardShape, options: NodeOptions & { gap: number }): Node {
  // With card tools a card 624 high shrinks to 544, which keeps the tool buttons inside the height
  // planned for the row.
  const height = shape.height - (hasCardTools(player, choice.kind === 'talent') ? TOOL_ROOM : 0)
  // There are always as many cards as the largest offer needs, however few are drawn later.
  // `opacity: 0` follows the spread options, so the row starts hidden whatever the caller passes.
  const cards = Array.from({ length: MOST_OFFERS }, () => choiceCard({ ...shape, height }, choice.theme.button))
  return row(`Row${player + 1}`, { ...options, opacity: 0 }, cards)
}

/**
 * The label is left empty here. `look` is spread after `options`, so callers can place the button
 * but not change its width or tone.
 */
function refreshButton({ refreshRate, theme }: Choice, player: number, options: NodeOptions = {}): Node | null {
  if (refreshRate === null) return null
  const look = { width: 480, tone: theme.button, icon: 'sign_refresh' as const, fontSize: 34, anyColumn: true }
  const made = button('RefreshBtn', '', { ...options, ...look, cost: 'soul', hint: player === 0 ? 'R' : 'P' })
  setTextColor(made.at('Top/Content/Price/Before'), readableOn(theme.button.face))
  return made
}

/** A monster hides behind the button, and leans out when somebody seems about to stay weak. */
function addHopefulMonster(skip: Node, side: number): void {
  // Measured from the button's edge: beside a box 520 wide on side 1 it rests at x 290, tilted by
  // -20, and leans out to 318, upright.
  const rest = { x: side * (skip.box.width / 2 + 30), angle: side * -20 }
  const monster = skip.addChild(node('Monster', { ...rest, y: 4, scale: 0.8, priority: -1 }, figureNode('enemy-101')))
  skip.on('button-state', (state: ButtonState) => {
    // The state can change again within the 0.2 seconds of a movement; without this, two tweens
    // would pull at the same monster.
    tweens.stopAll(monster)
    tween(monster)
      .to(0.2, state === 'normal' ? rest : { x: rest.x + side * 28, angle: 0 }, 'backOut')
      .start()
  })
}

/**
 * The share is the one that `rewardSkip` pays out, so text and reward change together; a value of
 * 0.05 reads as +5%.
 */
export const skipNote = (): string =>
  `${text('select_skip_tip')} +${100 * BattleConstConfig.SkipTalentValue}% (${text('common_not_recommend')})`

/** `side` is the side on which it has room. */
function skipButton({ kind, theme }: Choice, side: number, options: NodeOptions = {}): Node | null {
  if (kind === 'class') return null
  const skip = button('SkipBtn', phrase('select_skip'), {
    ...options,
    width: onPhone(580, 520),
    note: skipNote(),
    tone: theme.button,
    hint: 'Q',
  })
  skip.addChild(confirmMarks({ x: 120, y: -skip.box.height / 2 - MARKS_CLEARANCE, isBacked: true }))
  addHopefulMonster(skip, side)
  return skip
}

function wantAllButton({ kind }: Choice): Node | null {
  if (!offersAds() || kind !== 'talent') return null
  return button('WantAllBtn', phrase('game_want_all'), { width: 440, tone: TONE.main, icon: 'sign_play' })
}

function doubleTapTip({ theme }: Choice, options: NodeOptions): Node | null {
  if (!needsTapTip()) return null
  return plainText('DoubleClickTip', phrase('game_double_click_tip'), {
    ...options,
    fontSize: TYPE.small,
    color: theme.label,
  })
}

function singleBoard(choice: Choice): Board {
  // This need not be player 0: on a shared screen, player 1's evolution also comes here, and gets
  // `Row2` and the key P.
  const [player] = choice.players
  const [skip, wantAll] = [skipButton(choice, 1), wantAllButton(choice)]
  // Without a skip button, as for a class, the cards may use the height of 680.
  const seat = {
    row: cardRow(choice, player, { width: 416, height: skip ? 624 : 680 }, { y: 340, gap: 48 }),
    purse: purse('Soul', 'soul', { x: -104, y: 450 }),
    strip: tagStrip('Strip', { y: 0, align: 'centre', width: 1600 }),
    refresh: refreshButton(choice, player),
    reveal: choice.reveal ? revealNode(choice.theme.ribbon, { x: -820, y: 60, scale: 0.55 }) : null,
  }
  const parts = [
    seat.row,
    edgeGroup('up', title(choice), doubleTapTip(choice, { y: -112 })),
    edgeGroup('right', seat.purse),
    edgeGroup('down', row('Buttons', { y: 102, gap: 32 }, wantAll, seat.refresh, skip), seat.strip),
  ]
  return { parts: seat.reveal ? [...parts, seat.reveal] : parts, seats: [seat], skip, wantAll }
}

function sharedBoard(choice: Choice): Board {
  // The button stands to the right of the title, so the monster has to lean out to the left, hence
  // side -1.
  const skip = skipButton(choice, -1, { x: onPhone(630, 660), y: -36, scale: onPhone(1, 0.94) })
  const parts: Node[] = []
  const seats = choice.players.map((player) => {
    const side = player === 0 ? -1 : 1
    const x = side * FRAME.x
    const seat = {
      row: cardRow(choice, player, { width: 260, height: 572 }, { x, y: 302, gap: 24 }),
      purse: purse('Soul', 'soul', { x: -306, y: -280 }),
      strip: tagStrip('Strip', { y: -378, align: 'centre', width: 700 }),
      refresh: refreshButton(choice, player, { x: 172, y: -280 }),
      reveal: choice.reveal ? revealNode(choice.theme.ribbon, { x: side * 700, y: 460, scale: 0.36 }, x) : null,
    }
    // The edge groups stand on the margin lines, 896 from the middle.
    const frame = playerFrame('Frame', player, { ...FRAME, x: x - side * 896 }, seat.purse, seat.refresh, seat.strip)
    // The purse, refresh button and strip are placed relative to the frame, whereas the card row
    // and the reveal go straight into the safe area and carry the seat's own x.
    parts.push(edgeGroup(player === 0 ? 'left' : 'right', frame), seat.row, ...(seat.reveal ? [seat.reveal] : []))
    return seat
  })
  parts.push(edgeGroup('up', title(choice), skip, doubleTapTip(choice, { x: -640, y: -28 })))
  return { parts, seats, skip, wantAll: null }
}

export function buildBoard(choice: Choice): Board {
  return choice.players.length > 1 ? sharedBoard(choice) : singleBoard(choice)
}
