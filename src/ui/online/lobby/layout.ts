/*
 * Builds the lobby's node tree: a desk panel on the left for the nickname, room creation and
 * joining by number, and a list panel on the right with a fixed set of row slots. The tree starts
 * without data; UIOnlineController finds its parts by path and fills them in, and UIOnlineItem
 * does the same inside each row. Node names and nesting are therefore a contract with those two
 * classes, and renaming a node here breaks their lookups.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { range } from '@/data/range'
import { type Node, node, use } from '@/engine'
import { MAX_NICKNAME_LENGTH } from '@/online/vocab'
import type { TextKey } from '@/texts/keys'
import { catFigure } from '@/ui/common/figures'
import {
  bigText,
  blocker,
  button,
  column,
  divider,
  edgeGroup,
  icon,
  inset,
  MARGIN,
  panel,
  paragraph,
  phrase,
  pin,
  plainText,
  plate,
  ribbon,
  SURFACE,
  safeArea,
  screen,
  TEXT,
  TONE,
  TYPE,
  textField,
  tickBox,
  unSafeArea,
  wallpaper,
  well,
} from '@/ui/kit'
import { tinPhone } from '../tin-phone'
import { UIOnlineController } from './lobby-controller'
import { UIOnlineItem } from './room-row'

const surface = SURFACE.night
const PANEL_HEIGHT = 750
/**
 * Positions are centres. The desk covers -880 to -240 and the list -200 to 880, which leaves a gap
 * of 40 and equal outer edges.
 */
const DESK = { x: -560, width: 640, inner: 540 }
const LIST = { x: 340, width: 1080, inner: 1000 }
/**
 * The controller gives one room to each slot, so rooms past the sixth are not displayed.
 */
const ROWS = 6
const ROOM_ID_DIGITS = 6

function desk(): Node[] {
  const { x, inner } = DESK
  // Both text boxes share the desk's column and width and differ in height, placeholder, length
  // limit and number mode.
  const field = (name: string, y: number, placeholder: TextKey, maxLength: number, isNumber = false) =>
    textField(name, { x, y, width: inner, placeholder: phrase(placeholder), maxLength, isNumber })
  // The tick box row is laid out from the column's left edge at -270: the box is centred at -238,
  // and the label starts at -182 and is 452 wide, so it ends at the right edge, 270.
  return [
    panel('Desk', { x, size: [DESK.width, PANEL_HEIGHT] }),
    plainText('NameTitle', phrase('online_name_title'), { x, y: 326, width: inner, color: TEXT.soft }),
    field('NameEditBox', 254, 'online_name_placeholder', MAX_NICKNAME_LENGTH),
    divider('Divider', inner, surface.light, { x, y: 180 }),
    button('CreateRoomBtn', phrase('online_create_room'), {
      x,
      y: 82,
      width: inner,
      height: 'large',
      tone: TONE.main,
      fontSize: TYPE.heading,
      note: phrase('online_host_tip'),
      focusPriority: 1,
      anyColumn: true,
    }),
    node(
      'PrivateRoomNode',
      { x, y: -42 },
      tickBox('TickBtn', { x: -inner / 2 + 32, anyColumn: true }),
      plainText('Label', phrase('online_private_tip'), { x: 88 - inner / 2, align: 'left', width: inner - 88 }),
    ),
    divider('Divider', inner, surface.light, { x, y: -104 }),
    field('RoomEditBox', -176, 'online_input_placeholder', ROOM_ID_DIGITS, true),
    button('JoinRoomBtn', phrase('online_join_room'), { x, y: -286, width: inner }),
  ]
}

/**
 * The texts start empty and are written by UIOnlineItem.setData, which also switches Face and
 * JoinBtn. With both hidden, an unused slot remains as a bare well.
 */
function roomRow(number: number): Node {
  // Children are placed from the row's centre, so the left edge is -500. The door icon is centred
  // at -446, and the description runs from -396 to 34.
  const left = -LIST.inner / 2
  return well(
    `UIOnlineItem${number}`,
    { size: [LIST.inner, 104], with: [use(UIOnlineItem)] },
    plate('Face', '#634bb0', 22, { with: [inset()] }, icon('Door', 'sign_exit', 64, { x: left + 54 })),
    bigText('RoomDesc', '', { x: left + 104, align: 'left', fontSize: 32, width: 430 }),
    plainText('RoomNum', '', { x: 150, width: 210, color: TEXT.gold }),
    button('JoinBtn', phrase('online_join'), { x: 378, y: 1, width: 200, height: 'small', tone: TONE.green }),
  )
}

function list(): Node[] {
  const { x, inner } = LIST
  const centred = { width: inner - 160, align: 'center' } as const
  // The empty notice covers exactly the area of the rows: six rows of 104 and five gaps of 10 make
  // 674. A change to ROWS, the row height or the gap needs a new height here too.
  return [
    panel('List', { x, size: [LIST.width, PANEL_HEIGHT] }),
    column('Layout', { x, y: 7, gap: 10 }, range(1, ROWS).map(roomRow)),
    well(
      'EmptyNode',
      { x, y: 7, size: [inner, 674] },
      catFigure({ y: 70, scale: 2 }),
      paragraph('Label', phrase('online_no_room_tip'), { ...centred, y: -110, fontSize: TYPE.button }),
      paragraph('WifiLabel', phrase('online_wifi_tip'), { ...centred, y: -200, color: TEXT.soft }),
    ),
  ]
}

function lobby(): Node {
  // The blocker stays last and outside SafeArea. It starts inactive, and the controller activates
  // it when the player goes back, then reads that same state to ignore further clicks.
  return screen(
    'UIOnline',
    UIOnlineController,
    unSafeArea(wallpaper()),
    safeArea(
      node('AllNode', { y: 4 }, desk(), list()),
      edgeGroup('up', ribbon('Title', phrase('online_title'), { y: -40, tone: TONE.blue })),
      edgeGroup('down', tinPhone(330, { x: DESK.x, y: 26, scale: 0.9 })),
      button('BackBtn', phrase('common_back'), {
        width: 240,
        height: 'small',
        hint: 'Esc',
        anyColumn: true,
        with: [pin({ left: MARGIN.side + 16, top: MARGIN.top })],
      }),
      // Under the rows' buttons, so that the focus steps from it up to them.
      button('RefreshBtn', phrase('common_refresh_random'), {
        x: LIST.x + 320,
        y: -456,
        width: 440,
        icon: 'sign_refresh',
      }),
    ),
    node('UnSafeArea2', {}, blocker({ active: false })),
  )
}

export const screens: ScreenTable = { UIOnlineController: lobby }
