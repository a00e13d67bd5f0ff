/*
 * Lays out the shop's offer cards in four sizes, with larger or rearranged measures on a phone.
 * `cardMeasures` picks the numbers, `offerCard` builds the card with its stamps and tools, and
 * `ware` fills in icon, name and price. Positions count from the middle of the card, with y
 * upwards, and follow from the measures. The labels start empty, and the `BattleShopItem` on the
 * root node belongs to each card.
 */
import { label, type Node, node, use } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import type { TextKey } from '@/texts/keys'
import {
  badge,
  card,
  INK,
  icon,
  iconButton,
  itemIcon,
  onPhone,
  phrase,
  plate,
  pressable,
  price,
  readable,
  recommendMark,
  type Size,
  SURFACE,
  stamp,
  TEXT,
  TONE,
  type Tone,
} from '@/ui/kit'
import { tooltip } from '@/ui/tooltip/tooltip-target'
import { GOODS, type GoodsKind } from './goods'
import { BattleShopItem } from './offer-card'

/** Cards are built to size, since shrunk ones could not be read. */
interface CardMeasures {
  size: Size
  /** The height of the field behind the icon. */
  head: number
  /**
   * Side of the square icon; it also decides how far to the right the count sits.
   */
  icon: number
  tool: number
  /**
   * Other letters follow from this: the count is 2 smaller, the gain 6 smaller and the stamps 6
   * larger.
   */
  titleSize: number
  /**
   * The price plate grows with it and takes that height from the name.
   */
  priceSize: number
}

const CARD_MEASURES = {
  narrow: { size: [192, 240], head: 98, icon: 80, tool: 48, titleSize: 22, priceSize: 28 },
  usual: { size: [240, 320], head: 152, icon: 120, tool: 56, titleSize: 26, priceSize: 36 },
  tall: { size: [256, 420], head: 200, icon: 152, tool: 56, titleSize: 28, priceSize: 40 },
  grand: { size: [320, 460], head: 240, icon: 184, tool: 56, titleSize: 34, priceSize: 46 },
} satisfies Record<string, CardMeasures>

export type CardSize = keyof typeof CARD_MEASURES

/** On a phone a name may take three or four lines, for which the icon gives way. */
const ON_PHONE: Partial<Record<CardSize, Partial<CardMeasures>>> = {
  narrow: { size: [204, 268], head: 80, icon: 68 },
  usual: { head: 140, icon: 112 },
}

/**
 * Phone values replace single entries and leave the rest: a narrow card gets 204 by 268 with an
 * icon of 68 but keeps its tools of 48. Sizes without an entry, such as `tall`, stay as they are.
 */
export const cardMeasures = (size: CardSize): CardMeasures => ({
  ...CARD_MEASURES[size],
  ...onPhone(ON_PHONE[size], {}),
})

/** Warm cards cost coins, cool cards cost soul. */
const FACES: Record<GoodsKind, string> = { ability: '#6e3547', skill: '#404578', treasure: '#43286b' }
const BORDER = 12
/**
 * Free space between the price plate and the lower edge of the card.
 */
const FOOT = 24
const SMALLEST_TITLE = 18
const GAIN_HEIGHT = 26
const SMALLEST_GAIN = 18
/** Any nearer to the middle, a phone's larger level badge would hide a small icon. */
const PHONE_LEVEL_X = 56

/**
 * The count sits just outside the icon's right edge, but on a phone at least 56 from the middle:
 * an icon of 68 would give 38 and is overruled, one of 112 gives 60.
 */
function ware(kind: GoodsKind, measures: CardMeasures, iconY: number): Node {
  const { size, head, icon: side, priceSize } = measures
  const titleSize = readable(measures.titleSize)
  const [width, height] = size
  const plateHeight = Math.round(priceSize * onPhone(1.35, 1.6))
  // The name gets what lies between these two heights. On a usual card off the phone the plate is
  // 49 high, the head ends at 160 - 12 - 152 = -4 and the plate begins at 24 + 49 - 160 = -87,
  // which leaves 83.
  const [headFoot, plateTop] = [height / 2 - BORDER - head, FOOT + plateHeight - height / 2]
  // The gain lies over the lowest 26 of the name's field, so it starts inactive.
  return node(
    'Ware',
    {},
    itemIcon(side, { y: iconY }),
    badge('NumLabel', '', {
      x: Math.max(side / 2 + 4, onPhone(PHONE_LEVEL_X, 0)),
      y: headFoot + 22,
      fontSize: titleSize - 2,
    }),
    label('Title', '', {
      y: (headFoot + plateTop) / 2,
      size: [width - 2 * BORDER - onPhone(0, titleSize / 2), headFoot - plateTop],
      label: {
        mode: 'fixed',
        fontSize: titleSize,
        lineHeight: titleSize * onPhone(1, 1.12),
        minFontSize: SMALLEST_TITLE,
        color: SURFACE.shop.text,
      },
    }),
    label('Gain', '', {
      y: plateTop + GAIN_HEIGHT / 2,
      size: [width - 2 * BORDER, GAIN_HEIGHT],
      active: false,
      label: {
        mode: 'fixed',
        fontSize: titleSize - 6,
        lineHeight: GAIN_HEIGHT,
        minFontSize: SMALLEST_GAIN,
        color: TEXT.good,
      },
    }),
    plate(
      'PriceNode',
      INK,
      18,
      { y: plateTop - plateHeight / 2, size: [width - 40, plateHeight] },
      price('Price', GOODS[kind].currency, { fontSize: priceSize }),
    ),
  )
}

/** The tools lie beside "Btn" and not in it, so that a click on one buys nothing. */
export function offerCard(name: string, kind: GoodsKind, measures: CardMeasures): Node {
  const { size, head, icon: side, tool: toolSide, titleSize } = measures
  const [width, height] = size
  // Just below the middle of the head: 160 - 12 - 76 - 2 = 70 on a usual card.
  const iconY = height / 2 - BORDER - head / 2 - 2
  const rubberStamp = (stampName: string, key: TextKey, tone: Tone) =>
    stamp(stampName, phrase(key), { tone, fontSize: titleSize + 6, width: width - 72, priority: 1 })
  // An `edge` of -1 is left, 1 is right. On a usual card the middle of a tool of 56 lies 88 from
  // the card's, so it ends 4 inside the edge; on a phone it lies at 96 and reaches 4 beyond. Tools
  // start invisible.
  const tool = (toolName: string, file: ScreenPicture, edge: number) =>
    iconButton(toolName, file, {
      x: (edge * (width - toolSide - onPhone(-8, 8))) / 2,
      y: iconY + head * 0.14,
      side: toolSide,
      tone: SURFACE.shop.button,
      opacity: 0,
      focusPriority: -1,
    })
  const made = node(
    name,
    { size, with: [use(BattleShopItem)] },
    card(
      'Btn',
      {
        size,
        head,
        kind: kind === 'skill' ? 'weapon' : 'ability',
        face: FACES[kind],
        with: [pressable(), tooltip(() => null)],
      },
      ware(kind, measures, iconY),
      node(
        'BanNode',
        { y: iconY },
        [1, -1].map((way) => icon('Stroke', 'crossed_out', side * 0.7, { scale: [way, 1] })),
      ),
      recommendMark('sticker', { x: 28 - width / 2, y: iconY - head / 2 + 24, scale: toolSide / 60 }),
      rubberStamp('SoldOut', 'sold_out', TONE.red),
      rubberStamp('DeleteTip', 'common_deleted', TONE.blue),
    ),
    tool('Lock', 'sign_unlock', -1),
    tool('Delete', 'sign_trash', 1),
  )
  // The focus ring would cut a count on the outer corner.
  made.at('Delete/Badge').setPosition(4, -toolSide / 2 - 8)
  return made
}
