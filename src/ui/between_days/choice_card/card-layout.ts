/*
 * Builds the nodes of one card without its contents: texts start empty, and fillFace later finds
 * the parts by the names given here, so a renamed node must be renamed there too. The width picks
 * one of two sets of measures, and body places the parts from the card's centre. choiceCard then
 * puts that body into the pressable card and hangs the row of tools below it.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import { Button, Label, type Node, node, use } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import {
  badge,
  bigText,
  card,
  chip,
  column,
  divider,
  grid,
  iconButton,
  itemIcon,
  paragraph,
  phrase,
  pressable,
  recommendMark,
  row,
  SURFACE,
  scrollArea,
  sparkles,
  stamp,
  sweep,
  type Tone,
  TYPE,
} from '@/ui/kit'
import { Tooltip } from '@/ui/tooltip/tooltip-target'
import { CardTools } from './card-tools'
import { SkillSelectPanelController } from './skill-select-panel-controller'

export interface CardShape {
  width: number
  height: number
}

/**
 * Both sets need the same keys, since body reads whichever one the width selects.
 */
const WIDE = {
  head: 176,
  icon: 144,
  margin: 32,
  name: 40,
  level: TYPE.body,
  chip: TYPE.small,
  foot: 62,
  stamp: TYPE.heading,
}
const NARROW = {
  head: 140,
  icon: 112,
  margin: 22,
  name: 34,
  level: TYPE.smallest,
  chip: TYPE.smallest,
  foot: 34,
  stamp: 34,
}
/**
 * A width of exactly 360 is still wide; 359 is narrow.
 */
const NARROW_BELOW = 360
const NAME_HEIGHT = 62
const TOOL_SIDE = 64

/** Long names take two lines. */
function nameLabel(width: number, y: number, fontSize: number): Node {
  const name = bigText('SkillNameText', '', { y, fontSize, shade: SURFACE.choice.textShade })
  // The size is fixed and the text wraps, so a long name cannot widen the label beyond the card.
  Object.assign(name.get(Label), { mode: 'fixed', wrap: true, lineHeight: fontSize * 1.08 })
  name.box.setSize(width, NAME_HEIGHT)
  return name
}

function body({ width, height }: CardShape): Node {
  const isWide = width >= NARROW_BELOW
  const look = isWide ? WIDE : NARROW
  const size = [width, height] as const
  const room = width - 2 * look.margin
  // The origin is the card's centre: a height of 480 gives 240 and -240.
  const [top, bottom] = [height / 2, -height / 2]
  // The line below the head from which icon, level, name, divider and text are placed. On a wide
  // card 480 high it is 240 - 176 - 12 = 52, so the text begins at 52 - 92 = -40.
  const neck = top - look.head - 12
  const lines = column(
    'Content',
    { gap: 10, size: [room, 0] },
    paragraph('InfoLabel', '', { width: room }),
    paragraph('DescLabel', '', { width: room }),
  )
  // The text area has no height yet; fillFace gives it one that reaches down to the chips. The
  // chips are anchored at their lower left corner, so further lines grow upwards and take room
  // from the text, not from the foot. Their three columns are only a start, which fillChips
  // replaces.
  return card(
    'AnimNode',
    { size, head: look.head, opacity: 255 },
    sweep({ size: [width - 24, height - 32], y: 4, opacity: 110, active: false }),
    itemIcon(look.icon, { y: neck + look.head / 2 - 2 }),
    badge('LevelText', '', { x: look.icon * 0.56, y: neck + 28, fontSize: look.level }),
    nameLabel(width - 40, neck - 36, look.name),
    divider('Line1', room, SURFACE.choice.textShade, { y: neck - 76 }),
    scrollArea('InfoScrollView', { y: neck - 92, anchor: [0.5, 1], size: [room, 0], by: 'itself' }, lines),
    grid(
      'TagNode',
      { x: -room / 2, y: bottom + look.foot, anchor: [0, 0], gap: 12, columns: 3 },
      chip('TagObj', { fontSize: look.chip }),
    ),
    isWide ? recommendMark('flag', { y: bottom + 27 }) : recommendMark('sticker', { x: 42 - width / 2, y: top - 44 }),
    sparkles({ size, active: false }),
    stamp('Selected', phrase('have_selected'), {
      y: bottom + 48,
      angle: 5,
      fontSize: look.stamp,
      width: width - 96,
      active: false,
    }),
  )
}

function tools(y: number, tone: Tone): Node {
  const tool = (name: string, sign: ScreenPicture) => {
    // Each tool has its own tooltip, apart from that of the card.
    const made = iconButton(name, sign, { side: TOOL_SIDE, tone, with: [use(Tooltip)] })
    // The focus around the card lies over the upper corner.
    made.at('Badge').y *= -1
    return made
  }
  return row(
    'Tools',
    { y, gap: 24, with: [use(CardTools, { tone })] },
    tool('AddTagWeightBtn', 'sign_thumb_up'),
    tool('ReduceTagWeightBtn', 'sign_thumb_down'),
    tool('LockBtn', 'sign_unlock'),
  )
}

/** A card that hangs from its upper edge. Its buttons stand beside "Card", not in it, where their presses would reach it too. */
export function choiceCard(shape: CardShape, toolTone: Tone): Node {
  const { width, height } = shape
  // Moved down by half its height, so that its upper edge lies at the holder's origin and cards of
  // different heights line up at the top.
  const face = node(
    'Card',
    { y: -height / 2, size: [width, height], with: [pressable({ wobble: false }), use(Tooltip)] },
    body(shape),
  )
  face.get(Button).scales = { hover: 1.02, pressed: 0.97 }
  // The holder has a width but no height, as everything hangs below it. For a card 480 high the
  // tools are centred at -480 - 32 - 26 = -538, which leaves a gap of 26 under the card.
  const made = node(
    'SkillSelectPanel',
    { size: [width, 0], with: [use(SkillSelectPanelController)] },
    face,
    tools(-height - TOOL_SIDE / 2 - 26, toolTone),
  )
  // Refresh and skip stand between the columns, and a step down must not pass them by.
  for (const selectable of made.getComponentsInChildren(UISelectable)) selectable.sameAndNearLineFirstV = false
  return made
}
