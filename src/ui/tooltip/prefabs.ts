/*
 * Describes the tooltip prefab as a tree of nodes and registers its builder under the path by
 * which it is loaded. The main panel holds the texts and figures under a lock cover, and the
 * glossary hangs beside it from the same root. Node names act as an interface here: the code that
 * fills, widens and docks the panel looks its parts up by path, so a renamed or moved node has to
 * be changed there as well. Sizes are those of the default width and can be replaced at run time.
 */
import { Label, Layout, type Node, node, type PrefabTable, use } from '@/engine'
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
  readable,
  SURFACE,
  slab,
  TEXT,
  TYPE,
} from '@/ui/kit'
import { DescriptionItem } from './description-item'
import { ENTRY_PADDING, ENTRY_WIDTH, GlossaryPanel } from './glossary-panel'
import { PANEL_PADDING, PANEL_WIDTH } from './panel-width'
import { skillInfoLines } from './skill-info-line'
import { TOOLTIP_COLORS } from './tooltip-content'

const surface = SURFACE.choice
const INNER = PANEL_WIDTH - PANEL_PADDING

function titleRow(): Node {
  const title = bigText('TitleLabel', '', {
    align: 'left',
    fontSize: 34,
    color: surface.text,
    shade: surface.textShade,
  })
  // A long title breaks into further lines instead of running out of the row.
  Object.assign(title.get(Label), { wrap: true, lineHeight: 38 })
  return node(
    'TitleNode',
    {},
    title,
    plainText('LevelLabel', '', {
      y: readable(TYPE.small) / 2 + 2,
      align: 'right',
      fontSize: TYPE.small,
      color: TEXT.gold,
    }),
    plainText('TypeLabel', '', { align: 'right', fontSize: TYPE.smallest, color: TOOLTIP_COLORS.quiet }),
  )
}

function content(): Node {
  const figures = grid('SkillInfoNode', { gap: 4, columns: 1 }, skillInfoLines(INNER))
  // Has no effect on the single column set here, but `setPanelWidth` reads it when it divides a
  // wide panel into two.
  figures.get(Layout).spacingX = 32
  const lines = column(
    'Layout',
    { size: [INNER, 0], anchor: [0.5, 1], gap: 12 },
    titleRow(),
    divider('Line1', INNER, surface.light),
    paragraph('InfoLabel', '', { width: INNER }),
    paragraph('TagLevelLabel', '', { width: INNER, fontSize: 26 }),
    figures,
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
  // The same subtraction as in `GlossaryPanel.spreadOver`, giving 288 at the default entry width.
  const width = ENTRY_WIDTH - ENTRY_PADDING
  const lines = column(
    'Layout',
    { y: 3, gap: 4, with: [hug({ padY: 22 })] },
    paragraph('TitleLabel', '', { width, color: '#ffd9a8' }),
    paragraph('InfoLabel', '', { width, fontSize: TYPE.small, color: TOOLTIP_COLORS.effect }),
  )
  // A copy, so that the shared surface keeps its own face colour.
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
    lockCover('LockMask', '', { width: PANEL_WIDTH, lockSize: 104 }),
  )
  // The glossary is a child of the root and not of `MainNode`, so it can be seen while the main
  // panel is transparent, yet it takes on the scale of the whole. It starts at opacity 0 and is
  // revealed by `GlossaryPanel`.
  return node(
    'DescriptionItem',
    { size: [PANEL_WIDTH, 0], opacity: 255, with: [use(DescriptionItem)] },
    node('AnimNode', { with: [inset()] }, main),
    grid('SubLayout', { columns: 1, gap: 22, opacity: 0, with: [use(GlossaryPanel)] }, glossaryEntry()),
  )
}

/**
 * The key has to equal the path that `DescriptionManager` loads.
 */
export const prefabs: PrefabTable = { 'module/description/prefab/DescriptionItem': descriptionItem }
