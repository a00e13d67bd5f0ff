// The scenery of the two shops, and the cat who keeps them.

import { UISelectable } from '@/app/focus/ui-selectable'
import { range } from '@/data/range'
import { Blocker, CANVAS_HEIGHT, CANVAS_WIDTH, type Node, type NodeOptions, node, use, type XY } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import type { TextKey } from '@/texts/keys'
import { catFigure } from '@/ui/common/figures'
import {
  bubble,
  focusable,
  grid,
  hug,
  INK,
  icon,
  phrase,
  picture,
  pin,
  plainText,
  plate,
  type Size,
  SURFACE,
  type Surface,
  slab,
  TONE,
  type Tone,
  TYPE,
  toneOf,
  unSafeArea,
} from '@/ui/kit'
import { BattleShopKeeper } from './keeper'

/**
 * Holds what differs between the two shops' scenery, so that the builders below share one layout
 * and take colours, pictures and texts from here.
 */
export interface TentLook {
  readonly titleKey: TextKey
  readonly signKey: TextKey
  readonly ribbon: Tone
  readonly surface: Surface
  readonly awning: ScreenPicture
  readonly cloth: string
  readonly fold: string
  readonly floor: string
  readonly counter: string
  /** Whether the cat pretends to be somebody else. */
  readonly shades: boolean
}

export const SOUL_TENT: TentLook = {
  titleKey: 'common_shop',
  signKey: 'shop_sign',
  ribbon: TONE.purple,
  surface: SURFACE.shop,
  awning: 'shop_awning',
  cloth: '#552a45',
  fold: '#4d2641',
  floor: '#3a1c35',
  counter: '#6d3a3c',
  shades: false,
}

/**
 * The night surface is spread first, so the text, shade and button colours after it replace its
 * own.
 */
export const MYSTERY_TENT: TentLook = {
  titleKey: 'common_shop_black',
  signKey: 'shop_sign_black',
  ribbon: TONE.teal,
  surface: { ...SURFACE.night, text: '#FBCCFF', textShade: '#8F56A2', button: toneOf('#8a55c9') },
  awning: 'shop_awning_mystery',
  cloth: '#3a2a68',
  fold: '#34255e',
  floor: '#2a1d4f',
  counter: '#4d3a86',
  shades: true,
}

const FOLDS = 10
/**
 * Fold 0 stands 45 from the left edge of the canvas, fold 1 at 255 and fold 9 at 1935.
 */
const FOLD_STEP = 210
/**
 * The part that shows; tent() adds BLEED to it and pins the floor that much below the edge.
 */
const FLOOR_HEIGHT = 120
/**
 * Includes the bleed: pinned 20 above the top edge, 116 of it remain in view.
 */
const AWNING_HEIGHT = 136
/** Scenery reaches this far beyond the canvas. */
const BLEED = 20

/**
 * Pieces are listed from back to front, so the floor and the awning cover the ends of the folds.
 */
export function tent(look: TentLook): Node {
  const width = CANVAS_WIDTH + 2 * BLEED
  const fold = (index: number) =>
    picture('Fold', 'shop_fold', { x: 45 + index * FOLD_STEP - CANVAS_WIDTH / 2, color: look.fold })
  return unSafeArea(
    plate('Cloth', look.cloth, 0, { size: [width, CANVAS_HEIGHT + 2 * BLEED], with: [use(Blocker)] }),
    range(0, FOLDS - 1).map(fold),
    plate('Floor', look.floor, 0, { size: [width, FLOOR_HEIGHT + BLEED], with: [pin({ bottom: -BLEED })] }),
    picture('Awning', look.awning, { size: [2040, AWNING_HEIGHT], tiled: true, with: [pin({ top: -BLEED })] }),
  )
}

/** Stands by its upper left corner. */
export function counter(look: TentLook, [width, height]: Size, options: NodeOptions): Node {
  // Anchored by the upper left corner, so a negative y moves a board down. The ink boards lie
  // beneath and are offset by 6, which leaves an outline: around the top board, 6 above and 44 - 6
  // - 26 = 12 below.
  const board = (name: string, color: string, x: number, y: number, depth: number) =>
    plate(name, color, 0, { x, y, anchor: [0, 1], size: [width, depth] })
  return node(
    'Counter',
    options,
    board('Ink', INK, 0, 0, height),
    board('Front', look.counter, 6, -6, height),
    board('TopInk', INK, -6, 0, 44),
    board('Top', look.surface.button.face, 0, -6, 26),
  )
}

export function wallSign(look: TentLook, options: NodeOptions): Node {
  // The two cords mirror each other and meet at the nail: half of 88 tilted by 60 degrees reaches
  // about 38 sideways and 22 up, from x 37 and y 54 to roughly 0 and 76.
  const cord = (side: number) => plate('Cord', INK, 2, { x: side * 37, y: 54, angle: side * 60, size: [5, 88] })
  // The caller's options come after the tilt, so an angle given there wins.
  return node(
    'Sign',
    { angle: -5, ...options },
    [cord(-1), cord(1)],
    plate('Nail', look.surface.light, 8, { y: 76, size: [16, 16] }),
    slab(
      'Board',
      { size: [0, 68], tone: SURFACE.paper, radius: 12, depth: 8 },
      plainText('Label', phrase(look.signKey), {
        y: 4,
        fontSize: TYPE.small,
        color: INK,
        width: 290,
        with: [hug({ padX: 20 })],
      }),
    ),
  )
}

interface KeeperPlaces extends NodeOptions {
  /**
   * Applies to the cat alone; the bubble and the coins keep their own size.
   */
  catScale: number
  /** Where the bubble begins: its lower right corner above the cat, or the middle of its left side beside her. */
  talk: XY
  talkWidth: number
  /** The lower left corner of the coins that she has dropped. */
  coins: XY
}

/** Stands by the middle of the cat. `front` hides her lower half. */
export function keeper(look: TentLook, places: KeeperPlaces, front?: Node): Node {
  // The keeper's own fields are taken out here, so that only real node options reach the node
  // below.
  const { catScale, talk, talkWidth, coins, ...options } = places
  const cat = catFigure({ scale: catScale, shades: look.shades })
  focusable(-1)(cat.at('Btn'))
  // Both rows of offers begin beside her.
  cat.get(UISelectable, 'Btn').sameAndNearLineFirstH = false
  // A front means the bubble goes above her; without one it sits to her right, with its tail to
  // the left and smaller type.
  const speech = front
    ? bubble('Bubble', '', { width: talkWidth, anchor: [0.5, 0], y: 44 })
    : bubble('Bubble', '', { width: talkWidth, anchor: [0, 0], x: 44, y: -56, tail: 'left', fontSize: TYPE.small })
  // The front must follow the cat to cover her, and the coins and the bubble follow both so as not
  // to be hidden. Coins start inactive and the talk at opacity 0, so neither shows at first.
  return node(
    'ShopKeeper',
    { ...options, with: [use(BattleShopKeeper)] },
    cat,
    front,
    grid('Coins', { ...coins, anchor: [0, 0], columns: 5, gap: 2 }, icon('MoneyIcon', 'coin', 32, { active: false })),
    node('TalkNode', { ...talk, opacity: 0 }, speech),
  )
}
