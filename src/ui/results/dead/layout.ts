/*
 * Builds the node tree of the result screen, for a victory as well as a defeat, and registers it
 * under its controller's name. The tree holds what either outcome and either number of players may
 * need, such as two ribbons and nodes for two players. UIBattleDeadTotalPage, `placeFigures` and
 * `showReviveCoins` later fill those parts or switch them off. They find the parts by node name
 * and path, so a name changed here has to change there too. The skill and property pages come from
 * the layout that is shared with other screens.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { range } from '@/data/range'
import { type Node, type NodeOptions, node, sprite, use } from '@/engine'
import { figureNode, type ScreenPicture } from '@/pictures'
import type { TextKey } from '@/texts/keys'
import { headedPanel, modifiersPanel } from '@/ui/build/lists/layout'
import { tagStrip, takeLights } from '@/ui/build/tags/layout'
import { challengeBadge } from '@/ui/common/challenge-badge'
import { confetti } from '@/ui/common/confetti'
import {
  type ButtonOptions,
  badge,
  bubble,
  button,
  confirmMarks,
  edgeGroup,
  focusable,
  icon,
  itemIcon,
  MARKS_CLEARANCE,
  onPhone,
  panel,
  paragraph,
  phrase,
  picture,
  plainText,
  plate,
  playerTag,
  purse,
  ribbon,
  row,
  SURFACE,
  safeArea,
  screen,
  TEXT,
  TONE,
  TYPE,
  tappable,
  unSafeArea,
} from '@/ui/kit'
import { PAGE_TOP, pageSwitch, playerSwitch, propertyPage, skillPage } from '../pages/layout'
import { backdrop } from './backdrop'
import { UIBattleDeadController } from './dead-controller'
import { LISTS_HEIGHT, ROW_CELLS, UIBattleDeadTotalPage } from './total-page'

const surface = SURFACE.night
/**
 * Nodes for both players are built even when one plays alone. Their names end in the player's
 * index, by which other code looks them up.
 */
const PLAYERS = [0, 1]
/** The columns to the left and to the right. */
const SIDE = { x: 696, width: 400 }
const BUTTON_Y = -424
const STONE_Y = -36

type Total = [name: string, key: TextKey, sign: ScreenPicture]

/**
 * The first entry of a row becomes its node name, and `fillTotals` finds the row by it. The names
 * therefore have to match the keys of its totals.
 */
const TOTALS: Total[] = [
  ['Days', 'battle_dead_passed_day', 'sign_sun'],
  ['Time', 'battle_dead_game_time', 'sign_stopwatch'],
  ['Coins', 'battle_dead_total_money', 'sign_coins'],
  ['Soul', 'battle_dead_total_influence', 'soul'],
]

const guest = (id: number, options: NodeOptions) => node('Guest', options, figureNode(`enemy-${id}`))

function totals(): Node {
  const height = 372
  const line = ([name, key, sign]: Total, index: number) =>
    node(
      name,
      { y: 58 - index * 60 },
      icon('Sign', sign, 46, { x: -152 }),
      plainText('Name', phrase(key), { x: -122, width: 210, fontSize: TYPE.small, align: 'left', color: surface.text }),
      plainText('Value', '', { x: 172, width: 104, align: 'right', color: TEXT.gold }),
    )
  // The place is that of the panel's middle: 330 - 186 = 144 keeps the upper edge at PAGE_TOP.
  const place = { x: -SIDE.x, y: PAGE_TOP - height / 2, size: [SIDE.width, height] } as const
  return headedPanel('Totals', phrase('battle_dead_totals'), place, TOTALS.map(line))
}

/**
 * The rows are not bound to players here. Alone, both show the build of player 0 and their tags
 * are hidden; with two players, each row belongs to one.
 */
function builds(): Node {
  const socket = () => plate('Socket', surface.well, 22, { size: [88, 88] }, itemIcon(92, { with: [focusable()] }))
  const cells = (index: number) =>
    node(
      `Row${index}`,
      { y: 62 - index * 110 },
      row('Cells', { gap: 16 }, range(1, ROW_CELLS).map(socket)),
      playerTag('Tag', index, { x: onPhone(-442, -446), fontSize: 20 }),
    )
  return panel('Build', { y: -222, size: [onPhone(928, 912), 264], surface }, PLAYERS.map(cells))
}

/**
 * The outer node marks the upper edge of the column. The total page shortens `Lists` beneath it
 * when the revive coins need the foot of the column.
 */
function lists(): Node {
  const size = [SIDE.width, LISTS_HEIGHT] as const
  return node('Side', { x: SIDE.x, y: PAGE_TOP }, node('Lists', { size }, modifiersPanel({ size })))
}

/**
 * The options are spread last, so a caller can replace the defaults; the button on the left does
 * so with its `x`.
 */
function ending(name: string, key: TextKey, { marksX = 0, ...options }: Partial<ButtonOptions> & { marksX?: number }) {
  const made = button(name, phrase(key), { x: SIDE.x, y: BUTTON_Y, width: SIDE.width, height: 'large', ...options })
  // The marks sit above the upper edge. The height is read from the finished button because it was
  // asked for by name, not as a number.
  made.addChild(confirmMarks({ x: marksX, y: made.box.height / 2 + MARKS_CLEARANCE, isBacked: true }))
  return made
}

function buttons(): Node {
  const main = { tone: TONE.main, focusPriority: 3 }
  // The buttons for a retry and for the endless mode have the same place, so showing both would
  // lay one over the other. `showReviveCoins` relies on the names `Coins`, `RetryBtn`, `AdBtn`,
  // `Purse` and `Tip`.
  return node(
    'Buttons',
    {},
    ending('BackBtn', 'game_back', { x: -SIDE.x, hint: 'Esc', focusPriority: 2, marksX: -76 }),
    // The closing remark comes from an enemy that stands on the button, beside its marks.
    guest(401, { x: -SIDE.x + 110, y: BUTTON_Y + 98, scale: [-1, 1] }),
    ending('RetryBtn', 'game_retry', { ...main, cost: 'revive_coin' }),
    ending('InfiniteBtn', 'game_infinite_btn', { ...main, fontSize: 46, note: phrase('game_infinite_tip') }),
    node(
      'Coins',
      { x: SIDE.x, y: -204 },
      purse('Purse', 'revive_coin'),
      button('AdBtn', phrase('revive_coin_ad'), { width: SIDE.width, icon: 'revive_coin', note: '+1', fontSize: 28 }),
      paragraph('Tip', '', { y: -102, width: SIDE.width + 40, fontSize: TYPE.smallest, align: 'center' }),
    ),
  )
}

function totalPage(): Node {
  const slots = PLAYERS.map((player) => node(`Slot${player}`, { y: STONE_Y + 6 }))
  // The shadows begin at scale 0. `placeFigures` gives them their real size, which `dropFigures`
  // then uses as its goal.
  const shadows = PLAYERS.map((player) =>
    sprite(`Shadow${player}`, 'fx/shadow', {
      y: STONE_Y + 4,
      size: [110, 26],
      scale: 0,
      sprite: { tint: '#1b103055' },
    }),
  )
  // The second strip lies one line below the first. With a single player it is switched off.
  const strips = PLAYERS.map((player) =>
    tagStrip(`Strip${player}`, { y: onPhone(-402, -408) - player * tappable(58), width: 840, align: 'centre' }),
  )
  // Stage, content and buttons are siblings, so that the opening can fade them in at different
  // times.
  return node(
    'TotalPage',
    { with: [use(UIBattleDeadTotalPage)] },
    node('Stage', {}, picture('Podium', 'podium', { y: STONE_Y, scale: 0.85 }), shadows, slots),
    confetti({ y: 80 }),
    node(
      'Content',
      {},
      node(
        'Guests',
        {},
        guest(101, { x: -330, y: -32, scale: 1.3 }),
        guest(103, { x: 330, y: -32, scale: [-1.3, 1.3] }),
      ),
      totals(),
      bubble('Remark', '', { x: -SIDE.x, y: -158, width: SIDE.width, fontSize: TYPE.smallest }),
      lists(),
      builds(),
      strips.map(takeLights),
      strips,
    ),
    buttons(),
  )
}

function result(): Node {
  const title = { y: -44, fontSize: 72 }
  return screen(
    'UIBattleDead',
    UIBattleDeadController,
    unSafeArea(backdrop()),
    safeArea(
      node('Pages', {}, totalPage(), skillPage(), propertyPage()),
      edgeGroup(
        'up',
        ribbon('Won', phrase('battle_finish_title'), { ...title, tone: TONE.orange }),
        ribbon('Lost', phrase('battle_dead_title'), { ...title, tone: TONE.red }),
        badge('Difficulty', '', { y: -120, color: TEXT.bright }),
        challengeBadge({ x: -852, y: -36 }),
        pageSwitch(),
      ),
      playerSwitch(),
    ),
  )
}

export const screens: ScreenTable = { UIBattleDeadController: result }
