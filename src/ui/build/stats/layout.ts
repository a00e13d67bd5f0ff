import { UISelectable } from '@/app/focus/ui-selectable'
import { type Node, node, use } from '@/engine'
import {
  bigText,
  column,
  focusable,
  icon,
  onPhone,
  phrase,
  plainText,
  plate,
  type Sized,
  scrollArea,
  TYPE,
  tappable,
  withParts,
} from '@/ui/kit'
import type { Dock } from '@/ui/tooltip/tooltip-dock'
import { PropertyListItem } from './property-list-item'
import { PropertyScrollView, TITLE_HEIGHT } from './property-scroll-view'
import { type Stat, statTable } from './stat-table'

/** The scroll bar stands inside the list's box. */
const BAR_ROOM = 26
const PADDING = 8
const SIGN_SIDE = 36
/** A narrower row needs all its room for the words. */
const NARROWEST_WITH_SIGN = 290
/** In a narrower row a stat's cap or effect stands below its value. */
const NARROWEST_WIDE = 440
const ASIDE_TYPE = 18
const STACKED_BY = 18

function statRow(stat: Stat, index: number, width: number, height: number, dock?: Dock): Node {
  const hasSign = width >= NARROWEST_WITH_SIGN
  const isWide = width >= NARROWEST_WIDE
  // A phone's rows are high enough for two lines, and its letters too large for one.
  const isStacked = onPhone(!isWide, false)
  const y = isStacked ? STACKED_BY : 0
  const fontSize = isWide ? TYPE.body : TYPE.small
  const left = PADDING - width / 2
  const priority = index === 0 ? 1 : 0
  const focus = use(UISelectable, { enabled: false, p1Priority: priority, p2Priority: priority })
  return node(
    'PropertyListItem',
    { size: [width, height], with: [focus, use(PropertyListItem, { stat, dock })] },
    node(
      'AnimNode',
      {},
      index % 2 === 0 && plate('Stripe', '#150b2630', 12, { size: [width, height] }),
      hasSign && icon('Sign', `sign_stat_${stat.name}`, SIGN_SIDE, { x: left + SIGN_SIDE / 2 }),
      plainText('Name', phrase(`property_view_name_${stat.name}`), {
        x: hasSign ? left + SIGN_SIDE + PADDING : left,
        y,
        align: 'left',
        fontSize,
      }),
      plainText('Value', '', { x: -left, y: -y, align: 'right', fontSize }),
      !isWide && !isStacked && plainText('Aside', '', { x: -left, y: -12, align: 'right', fontSize: ASIDE_TYPE }),
    ),
  )
}

interface StatListOptions extends Sized {
  rowHeight?: number
  /** Where the explanations stand, instead of beside the cursor. */
  dock?: Dock
}

/** A scrolling list without a skin, for its `PropertyScrollView` to fill. */
export function statList(name: string, { rowHeight = 44, dock, ...options }: StatListOptions): Node {
  const [width, height] = options.size
  const rowWidth = width - BAR_ROOM
  const lines = statTable().map((stat, index) => statRow(stat, index, rowWidth, tappable(rowHeight), dock))
  const list = scrollArea(
    'List',
    { x: -BAR_ROOM / 2 - 3, size: [rowWidth, height], bar: '#150b2661', by: 'hand' },
    column('Content', { gap: 0, size: [rowWidth, 0] }, lines),
  )
  return node(
    name,
    withParts(options, focusable(), use(PropertyScrollView)),
    bigText('Title', '', { y: (height - TITLE_HEIGHT) / 2 + 4, fontSize: 30, width }),
    list,
  )
}
