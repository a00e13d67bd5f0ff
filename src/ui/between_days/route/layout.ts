/*
 * Lays out the route map's screen: a wooden table, the paper with the scrolling route, the legend
 * on the right, and the controls along the upper and lower edges. It holds no behaviour of its own
 * beyond attaching RouteMap, the scroll view and the controller. The controller reaches into this
 * tree by path, such as SafeArea/MiddleNode/ScrollView, so a renamed or moved node has to be
 * changed there too.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { LayerChooseType } from '@/data/vocab'
import { assets, CANVAS_WIDTH, Mask, type Node, node, ScrollView, use } from '@/engine'
import type { TextKey } from '@/texts/keys'
import { wallet } from '@/ui/common/wallet'
import {
  bigText,
  button,
  dimmer,
  edgeGroup,
  icon,
  iconButton,
  inset,
  type MenuKey,
  panel,
  phrase,
  picture,
  plainText,
  plate,
  ribbon,
  row,
  SURFACE,
  safeArea,
  screen,
  TONE,
  TYPE,
  unSafeArea,
} from '@/ui/kit'
import { dayIcon } from '../day-icon'
import { drawSurface } from '../draw/draw-surface'
import { drawTools } from '../draw/draw-tools'
import { UIBattleChooseController } from './route-controller'
import { RouteMap } from './route-map'
import { SHEET } from './route-plan'

const surface = SURFACE.shop
const ON_WOOD = '#ffe6c9'
const PLANK_HEIGHT = 124
const SIDE_WIDTH = 248
/** From the middle to the margin line. */
const REACH = 896
const LEGEND = [
  LayerChooseType.NORMAL,
  LayerChooseType.BOSS,
  LayerChooseType.END,
  LayerChooseType.SHOP_MONEY,
  LayerChooseType.REST,
  LayerChooseType.TREATURE,
  LayerChooseType.EVENT,
  LayerChooseType.CHALLENGE,
]

function table(): Node {
  // Nine planks stand 124 apart, from y 481 down to -511. Each is 118 high, so the dimmer's colour
  // shows through as a seam of 6.
  const planks = Array.from({ length: 9 }, (_, i) =>
    plate('Plank', i % 2 ? '#6b3f44' : '#734549', 0, {
      y: 481 - i * PLANK_HEIGHT,
      size: [CANVAS_WIDTH + 40, PLANK_HEIGHT - 6],
    }),
  )
  return unSafeArea(dimmer('#56303c'), planks)
}

function sheet(): Node {
  // Anchored at its left edge and moved by half the sheet, the content begins flush with the left
  // edge of the view, and a greater width extends it to the right.
  const content = node('Content', { x: -SHEET[0] / 2, anchor: [0, 0.5], size: SHEET })
  const scrolling = use(ScrollView, { content, horizontal: true, vertical: false })
  return node(
    'MiddleNode',
    { x: -140, y: -18 },
    picture('Shadow', 'map_paper', { y: -18, color: '#1b0f2473' }),
    picture('Paper', 'map_paper', { color: '#f3dba6' }),
    node(
      'ScrollView',
      { size: SHEET, with: [scrolling, use(RouteMap)] },
      node('View', { size: SHEET, with: [use(Mask, { frame: assets.frame('ui/map_paper') })] }, content),
    ),
    drawSurface(SHEET),
    picture('Edge', 'map_edge'),
    ribbon('Title', phrase('battle_choose_title'), { y: 396, fontSize: TYPE.heading }),
  )
}

function legend(): Node {
  const lines = LEGEND.map((kind, i) =>
    node(
      'Line',
      { y: 254 - i * 78 },
      dayIcon('Icon', kind, 64, { x: -72 }),
      plainText('Label', phrase(`battle_choose_legend_${kind}`), {
        x: -30,
        fontSize: 26,
        color: surface.text,
        align: 'left',
        width: 140,
      }),
    ),
  )
  const title = { y: 322, fontSize: TYPE.button, color: surface.text, shade: surface.textShade, width: 200 }
  return panel(
    'Legend',
    { x: -SIDE_WIDTH / 2, y: -14, size: [SIDE_WIDTH, 732], surface },
    bigText('Title', phrase('battle_choose_legend_title'), title),
    lines,
  )
}

/** The focus stays on the route: keys and pads have their own buttons for paging. */
function pageButton(name: string, key: TextKey, hint: MenuKey, side: number): Node {
  // The middle stands at 896 - 124 = 772 on either side, which puts the outer edge on the margin
  // line.
  const x = side * (REACH - SIDE_WIDTH / 2)
  return button(name, phrase(key), {
    x,
    y: 36,
    width: SIDE_WIDTH,
    height: 'small',
    tone: surface.button,
    hint,
    focus: false,
  })
}

/**
 * Inactive until the controller ends the intro. The pause button and the first wallet share the
 * left corner here; the controller moves the wallet aside when the button is shown. TopTip is
 * empty because its text is also written there.
 */
const controls = () =>
  node(
    'Controls',
    { active: false, with: [inset()] },
    edgeGroup(
      'up',
      iconButton('PauseBtn', 'sign_pause', { x: 44 - REACH, y: -28, tone: surface.button, focus: false }),
      drawTools(surface.button, { x: 210, y: -28 }),
      wallet(0, { x: -REACH, y: -28 }),
      wallet(1, { x: REACH, y: -28 }),
    ),
    edgeGroup(
      'down',
      pageButton('LastBtn', 'battle_choose_behind', 'Z', -1),
      plainText('TopTip', '', { y: 38, color: ON_WOOD, width: 1200 }),
      pageButton('NextBtn', 'battle_choose_ahead', 'C', 1),
    ),
  )

/**
 * Stands beside the controls, not in them, so that it can be seen while they are still switched
 * off.
 */
const saveTip = () =>
  row(
    'SaveTipNode',
    { x: -140, y: 484, gap: 10, opacity: 255 },
    node('Arrow', { size: [30, 30] }, icon('Icon', 'arrow', 30, { angle: -90, color: TONE.green.light })),
    plainText('Label', phrase('game_saving'), { color: ON_WOOD }),
  )

export const screens: ScreenTable = {
  UIBattleChooseController: () =>
    screen(
      'UIBattleChoose',
      UIBattleChooseController,
      table(),
      safeArea(sheet(), edgeGroup('right', legend()), controls(), saveTip()),
    ),
}
