import { Layout, type Node, node, type PrefabTable, use } from '@/engine'
import {
  bigText,
  chip,
  column,
  divider,
  grid,
  hug,
  inset,
  lockCover,
  paragraph,
  phrase,
  plainText,
  SURFACE,
  slab,
  TEXT,
  TYPE,
} from '@/ui/kit'
import { DescriptionItem } from './description-item'
import { GlossaryPanel } from './glossary-panel'
import { skillInfoLines } from './skill-info-line'
import { TOOLTIP_COLORS } from './tooltip-content'

const surface = SURFACE.choice
const INNER = 470
const WIDTH = INNER + 56
const ENTRY_WIDTH = 340
/** Room for the ink lines of the panel and its glossary, which stand box to box. */
const GLOSSARY_MARGIN = 20

function titleRow(): Node {
  return node(
    'TitleNode',
    { size: [INNER, 52] },
    bigText('TitleLabel', '', {
      x: -INNER / 2,
      align: 'left',
      fontSize: 34,
      color: surface.text,
      shade: surface.textShade,
    }),
    plainText('LevelLabel', '', { x: INNER / 2, y: 14, align: 'right', fontSize: TYPE.small, color: TEXT.gold }),
    plainText('TypeLabel', '', { x: INNER / 2, align: 'right', fontSize: TYPE.smallest, color: TOOLTIP_COLORS.quiet }),
  )
}

function content(): Node {
  const lines = column(
    'Layout',
    { size: [INNER, 0], anchor: [0.5, 1], gap: 12 },
    titleRow(),
    divider('Line1', INNER, surface.light),
    paragraph('InfoLabel', '', { width: INNER }),
    paragraph('TagLevelLabel', '', { width: INNER, fontSize: 26 }),
    column('SkillInfoNode', { gap: 4 }, skillInfoLines(INNER)),
    paragraph('SettingTipLabel', phrase('game_desc_setting_tip'), {
      width: INNER,
      fontSize: TYPE.smallest,
      color: TOOLTIP_COLORS.quiet,
    }),
    divider('Line2', INNER, surface.light),
    paragraph('DescLabel', '', { width: INNER, fontSize: TYPE.small }),
    grid('TagNode', { x: 2 - INNER / 2, anchor: [0, 0.5], gap: 14, columns: 1 }, chip('TagObj')),
  )
  Object.assign(lines.get(Layout), { paddingTop: 22, paddingBottom: 32 })
  return lines
}

function glossaryEntry(): Node {
  const width = ENTRY_WIDTH - 52
  const lines = column(
    'Layout',
    { y: 3, gap: 4, with: [hug({ padY: 22 })] },
    paragraph('TitleLabel', '', { width, color: '#ffd9a8' }),
    paragraph('InfoLabel', '', { width, fontSize: TYPE.small, color: TOOLTIP_COLORS.effect }),
  )
  const tone = { ...surface, face: '#24514f' }
  return node(
    'SubLayoutItem',
    {},
    slab('AnimNode', { size: [ENTRY_WIDTH, 0], tone, radius: 22, depth: 8, with: [hug({ padY: 0 })] }, lines),
  )
}

function descriptionItem(): Node {
  const main = slab(
    'MainNode',
    { tone: surface, radius: 24, depth: 8, opacity: 255, with: [inset()] },
    content(),
    lockCover('LockMask', '', { width: WIDTH, lockSize: 104 }),
  )
  return node(
    'DescriptionItem',
    { size: [WIDTH, 0], opacity: 255, with: [use(DescriptionItem)] },
    node('AnimNode', { with: [inset()] }, main),
    column(
      'SubLayout',
      { size: [ENTRY_WIDTH + 2 * GLOSSARY_MARGIN, 0], gap: 22, opacity: 0, with: [use(GlossaryPanel)] },
      glossaryEntry(),
    ),
  )
}

export const prefabs: PrefabTable = { 'module/description/prefab/DescriptionItem': descriptionItem }
