/*
 * Builds the node tree of the setup's main page, to which the MainPage component is attached.
 * Groups pinned to the four edges hold the extras and links above, the side menu on the left, the
 * stage's panel on the right, and the players' menus with the start buttons below. Both players'
 * menus are built whatever the mode, and labels such as the room's start out empty.
 */
import { type Node, node, use } from '@/engine'
import { bigText, button, edgeGroup, INK, inset, phrase, plainText, plate, pressable, row, TONE } from '@/ui/kit'
import { PANEL_GAP, ROOM, themedButton } from '../blocks'
import { themedText } from '../palette'
import { battleSelectView } from './battle-select-view'
import { bottomMenu, sideMenu } from './chara-menu-view'
import { dailyChallengeButton } from './daily-challenge'
import { MainPage } from './main-page'
import { reviveCoins } from './revive-coins'
import { PLAYER_COLUMNS, SIDE_PANEL } from './sizes'

/** The buttons along the upper edge. */
export const BAR = { y: -44, closeWidth: 236 }

function onlineBlock(): Node {
  const width = 380
  return plate(
    'Online',
    `${INK}d1`,
    24,
    { size: [width, 96], with: [pressable()] },
    plainText('Title', phrase('online_mode'), { y: 25, fontSize: 24, width: width - 32, with: [themedText()] }),
    bigText('RoomLabel', '', { y: -15, fontSize: 38, width: width - 32, with: [themedText()] }),
  )
}

/**
 * The three buttons get no position of their own, so they share one spot, with the waiting text 96
 * above it.
 */
function startButtons(): Node {
  const main = { width: SIDE_PANEL.width - 32, height: 'large', hint: 'E', tone: TONE.main, focusPriority: 2 } as const
  return node(
    'Go',
    { y: 66 },
    button('StartBtn', phrase('main_start'), main),
    button('PrepareBtn', phrase('online_prepare'), main),
    themedButton('UnPrepareBtn', phrase('online_unprepare'), {
      ...main,
      hint: 'Esc',
      fontSize: 44,
      toneOf: ({ back }) => back,
    }),
    bigText('Waiting', phrase('online_waiting_host'), {
      y: 96,
      fontSize: 28,
      width: SIDE_PANEL.width,
      with: [themedText()],
    }),
  )
}

export function mainPage(): Node {
  // The upper group counts x from the middle of the room, so -half is its left end and half its
  // right. The extras start one close button (236) and a gap in from the left. The side groups
  // count from their own edge: a panel 448 wide is centred 224 inward and so lies flush with it.
  const half = ROOM.width / 2
  return node(
    'Main',
    { with: [inset(), use(MainPage)] },
    edgeGroup(
      'up',
      row(
        'Extras',
        { x: BAR.closeWidth + PANEL_GAP - half, y: BAR.y, anchor: [0, 0.5], gap: 24 },
        dailyChallengeButton(),
        reviveCoins(),
      ),
      row(
        'Links',
        { x: half, y: BAR.y, anchor: [1, 0.5], gap: 24 },
        onlineBlock(),
        themedButton('MultiBtn', '', { width: 244 }),
        themedButton('BookBtn', phrase('book_title'), { width: 244 }),
      ),
    ),
    edgeGroup('left', sideMenu({ x: SIDE_PANEL.width / 2, y: SIDE_PANEL.y })),
    edgeGroup('right', battleSelectView({ x: -SIDE_PANEL.width / 2, y: SIDE_PANEL.y })),
    edgeGroup(
      'down',
      PLAYER_COLUMNS.map((x, player) => bottomMenu(player, x)),
      startButtons(),
    ),
  )
}
