/*
 * Builds the node tree of the day's end screen: a painted dusk at the back, then the figures,
 * title, tallies and exits, with the purses on top. Much of it starts empty or hidden, because
 * components fill it in once the day's facts are known. They find their parts by node name, so the
 * names here are a contract with the exit buttons and the tally.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import type { ScreenTable } from '@/app/screens/ui-form'
import { type Child, type Node, node, use } from '@/engine'
import { catFigure } from '@/ui/common/figures'
import { wallet } from '@/ui/common/wallet'
import {
  type ButtonOptions,
  button,
  confirmMarks,
  dimmer,
  edgeGroup,
  icon,
  MARKS_CLEARANCE,
  phrase,
  picture,
  plainText,
  plate,
  ribbon,
  row,
  safeArea,
  screen,
  sparkles,
  TEXT,
  TONE,
  TYPE,
  unSafeArea,
  type Words,
} from '@/ui/kit'
import { nextPreview } from '../preview/next-preview'
import { UIBattleDayEndController } from './day-end-controller'
import { ExitButtons } from './exit-buttons'
import { UIBattleDayEndBars } from './tally-bars'

const GROUND_WIDTH = 1960
const SIDE_BUTTON = { width: 392, y: -8 }
const FIGURE_SCALE = 1.9
/** Clear of the buttons. */
const FIGURE_X = 850

/** A wavy edge at `y` with its colour below, down to the bottom of the screen. */
function band(name: string, y: number, color: string, mirror = false): Node {
  // Starts 36 under the wave's middle line so that no gap shows beneath its crests, and ends as
  // far below the bottom edge at -540: for y = -344 it is 196 high and runs from -380 to -576.
  const below = plate('Below', color, 0, { y: -36, anchor: [0.5, 1], size: [GROUND_WIDTH, y + 540] })
  return picture(name, 'dusk_wave', { y, color, scale: [mirror ? -1 : 1, 1] }, below)
}

function evening(): Node {
  const sun = node(
    'Sun',
    { y: -140 },
    icon('OuterGlow', 'dusk_sun', 1040, { color: '#ff8a5c21' }),
    icon('InnerGlow', 'dusk_sun', 860, { color: '#ff8a5c33' }),
    icon('Disc', 'dusk_sun', 660, { color: '#d9665c' }),
  )
  // Painted from back to front: the sun comes after the skies and before the hills, which
  // therefore cover its lower part. Mirroring every other sky keeps the same wave from repeating
  // in line.
  return unSafeArea(
    dimmer('#2f1d57'),
    band('Sky', 304, '#432664'),
    band('Sky', 116, '#5f2f6b', true),
    band('Sky', -56, '#82406e'),
    sun,
    band('Hills', -254, '#3b2557'),
    band('Ground', -344, '#2a1a45', true),
  )
}

/**
 * The group starts inactive and is as wide as its button, which is what the row measures. The
 * button must be called 'Btn', as `ExitButtons` looks it up under that name in each group.
 */
function exit(name: string, words: Words, options: ButtonOptions, ...extras: Child[]): Node {
  const made = button('Btn', words, options)
  // The large button in the middle stands a little higher, and a step aside must not skip it.
  made.get(UISelectable).sameAndNearLineFirstH = false
  const marks = confirmMarks({ y: made.y + made.box.height / 2 + MARKS_CLEARANCE })
  return node(name, { size: [options.width, 0], active: false }, made, extras, marks)
}

/**
 * Starts blank; `ExitButtons` writes the text when it offers the group, and may leave it blank if
 * the shop is affordable.
 */
const advice = (color: string) =>
  plainText('Advice', '', { y: -92, fontSize: TYPE.smallest, color, width: SIDE_BUTTON.width })

/**
 * The order here is the order on screen, with the main button between the shop and the skip. Empty
 * captions and notes are filled in on offering.
 */
const exits = () =>
  row(
    'BtnLayout',
    { y: -372, gap: 48, with: [use(ExitButtons)] },
    exit('WinNode', '', { ...SIDE_BUTTON, hint: 'C' }, sparkles({ y: SIDE_BUTTON.y, size: [410, 110] })),
    exit(
      'ShopNode',
      phrase('day_end_enter_shop_black'),
      {
        ...SIDE_BUTTON,
        hint: 'E',
        note: '',
      },
      advice(TEXT.bad),
    ),
    exit('NormalNode', '', { width: 520, height: 'large', tone: TONE.main, hint: 'R', note: '', focusPriority: 1 }),
    exit(
      'SkipNode',
      phrase('day_end_skip_shop'),
      { ...SIDE_BUTTON, hint: 'Q', note: '', fontSize: 32 },
      advice(TEXT.soft),
    ),
  )

/**
 * Mirrored about the middle, with player 0 on the left, and hidden until its group is made active.
 */
function purses(): Node {
  const corner = (player: number) => wallet(player, { x: player === 0 ? -896 : 896, y: -28 })
  const group = edgeGroup('up', corner(0), corner(1))
  group.active = false
  return group
}

const main = () =>
  node(
    'MainNode',
    {},
    node('CharaNode1', { x: -FIGURE_X, y: -420, scale: FIGURE_SCALE }),
    // The shopkeeper waits for her customer, unless a second player takes her place.
    node(
      'CharaNode2',
      { x: FIGURE_X, y: -420, scale: [-FIGURE_SCALE, FIGURE_SCALE] },
      catFigure({ scale: 0.66, y: -16 }),
    ),
    ribbon('TitleNode', '', { y: 452, tone: TONE.purple, fontSize: 56 }),
    node('UIBattleDayEndBars1', { with: [use(UIBattleDayEndBars)] }),
    node('UIBattleDayEndBars2', { with: [use(UIBattleDayEndBars)] }),
    nextPreview('BattleDayEndNext', { y: -494, anchor: [0.5, 0.5], color: '#e6d9ff', active: false }),
    exits(),
  )

/**
 * The entry is a function, so each call builds a fresh tree.
 */
export const screens: ScreenTable = {
  UIBattleDayEndController: () =>
    screen('UIBattleDayEnd', UIBattleDayEndController, evening(), safeArea(main(), purses())),
}
