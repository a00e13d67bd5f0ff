/*
 * Builds the two popups that lead into multiplayer: the choice of a mode and the choice of a
 * server. Both pass three cards and their tips to the same popup frame, which adds the dimmed
 * background, the titled panel and the Back button. What the buttons do is up to the controllers,
 * which reach them by node name.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { CANVAS_HEIGHT, CANVAS_WIDTH, type Child, type Node, node, SafeArea, use } from '@/engine'
import type { TextKey } from '@/texts/keys'
import {
  bigText,
  button,
  dimmer,
  icon,
  lockCover,
  MARGIN,
  mix,
  panel,
  paragraph,
  phrase,
  pin,
  plate,
  pressable,
  row,
  safeArea,
  screen,
  slab,
  TEXT,
  TONE,
  type Tone,
  TYPE,
  unSafeArea,
  type Words,
} from '@/ui/kit'
import { portrait, tinPhone } from '../tin-phone'
import { UIOnlineMultiController, UIOnlineServerController } from './popup-controllers'

/**
 * Three cards and two gaps of 52 take 1364, which leaves 52 at each side of the 1468 wide panel.
 */
const CHOICE_WIDTH = 420
const TIP_WIDTH = 1320
const DRAVOK = 108

interface Choice {
  words: Words
  tone: Tone
  focusPriority?: number
}

/**
 * The cover is the last child, so it lies over the picture and the label. Cards without one simply
 * omit it.
 */
function choice(name: string, { words, tone, focusPriority }: Choice, scene: Child, cover?: Node): Node {
  return slab(
    name,
    { size: [CHOICE_WIDTH, 400], tone, radius: 34, depth: 14, with: [pressable({ focusPriority })] },
    plate('Stage', mix(tone.face, tone.lip, 0.7), 22, { y: 52, size: [CHOICE_WIDTH - 40, 256] }, scene),
    bigText('Label', words, { y: -130, fontSize: TYPE.button, width: CHOICE_WIDTH - 48, shade: tone.lip }),
    cover,
  )
}

/**
 * Row and tips hang at fixed distances from the panel's top edge, 290 and 550, whatever the
 * height. The row's y is 30 for a height of 640 and 100 for 780.
 */
function popup(title: TextKey, height: number, choices: Node[], tips: Node[]): Node[] {
  const back = button('BackBtn', phrase('common_back'), {
    width: 240,
    height: 'small',
    hint: 'Esc',
    with: [pin({ left: MARGIN.side, top: MARGIN.top })],
  })
  const main = panel(
    'MainNode',
    { y: -24, size: [1468, height], title: phrase(title) },
    row('Layout', { y: height / 2 - 290, gap: 52 }, choices),
    node('Tips', { y: height / 2 - 550 }, tips),
  )
  // The Back button has its own canvas-sized node with a SafeArea component, so its margins are
  // measured from the screen's edges and not from the panel.
  const corners = node('UnSafeArea2', { size: [CANVAS_WIDTH, CANVAS_HEIGHT], with: [use(SafeArea)] }, back)
  return [unSafeArea(dimmer()), safeArea(main), corners]
}

const tip = (key: TextKey) => paragraph('Tip', phrase(key), { width: TIP_WIDTH, align: 'center', color: TEXT.gold })

function modes(): Node {
  // One pose for both pairs of portraits, so that the two cards match.
  const stand = { y: -34, scale: 1.5 }
  const choices = [
    choice(
      'LocalBtn',
      { words: phrase('game_local_play'), tone: TONE.green, focusPriority: 1 },
      node('Pair', stand, portrait(101, -52), portrait(109, 52, -1)),
    ),
    choice(
      'NpcBtn',
      { words: phrase('game_npc_play_new'), tone: TONE.pink },
      node('Pair', stand, portrait(101, -52), portrait(DRAVOK, 52)),
    ),
    choice(
      'OnlineBtn',
      { words: phrase('game_online_play'), tone: TONE.blue },
      tinPhone(88, { x: -6, y: -30, scale: 1.1 }),
    ),
  ]
  return screen(
    'UIOnlineMulti',
    UIOnlineMultiController,
    popup('game_multi_play', 640, choices, [tip('online_multi_tip')]),
  )
}

function servers(): Node {
  const sign = (name: 'test' | 'east' | 'west') => icon('Sign', `sign_${name}_server`, 200)
  const lock = lockCover('LockNode', '', { width: CHOICE_WIDTH, radius: 34, lockSize: 128 })
  // The labels start empty because the server names are filled in at run time. The first focus
  // goes to the second card, as the first one is locked.
  const choices = [
    choice('ServerBtn0', { words: '', tone: TONE.green }, sign('test'), lock),
    choice('ServerBtn1', { words: '', tone: TONE.orange, focusPriority: 1 }, sign('east')),
    choice('ServerBtn2', { words: '', tone: TONE.blue }, sign('west')),
  ]
  // Sits 112 below the tip in the same group; the taller panel of 780 makes room for it.
  const warning = paragraph('Warning', phrase('game_online_play_content'), {
    y: -112,
    width: TIP_WIDTH,
    fontSize: TYPE.small,
    align: 'center',
    color: TEXT.soft,
  })
  const body = popup('online_choose_server', 780, choices, [tip('online_server_tip'), warning])
  return screen('UIOnlineServer', UIOnlineServerController, body)
}

export const screens: ScreenTable = { UIOnlineMultiController: modes, UIOnlineServerController: servers }
