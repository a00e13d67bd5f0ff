/*
 * Lays out the pages for a player's items and for stats and damage, and the two switches that go
 * with them. The pages start inactive and empty; PagedScreen activates one, passes it the player,
 * and slides from page to page. It finds the switches by their node names within the upper and
 * lower edge groups, so these names are shared with it. The positions assume three panels side by
 * side on both pages.
 */
import { Layout, type Node, node, sprite, use } from '@/engine'
import { GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { buildCell } from '@/ui/build/cells/layout'
import type { ItemKind } from '@/ui/build/item-kinds'
import { DamageAnalysisScrollView, DamageDetailScrollView } from '@/ui/build/lists/damage-lists'
import { damagePanel, emptyNote, FOOT_ROOM, HEAD_ROOM, headedPanel, panelList } from '@/ui/build/lists/layout'
import { statList } from '@/ui/build/stats/layout'
import { tagChip, tagLights } from '@/ui/build/tags/layout'
import {
  badge,
  button,
  edgeGroup,
  grid,
  type HandWords,
  handHint,
  phrase,
  pin,
  plainText,
  playerTag,
  row,
  scrollArea,
  TEXT,
  TYPE,
} from '@/ui/kit'
import { UIBattleStatusPropertyPage } from './property-page'
import { UIBattleStatusSkillPage } from './skill-page'

/** Where the panels of all pages begin. */
export const PAGE_TOP = 330
const CELL = { side: 104, gap: 10 }
const SHELF_HEIGHT = 590
const STATS = { width: 576, height: 716 }
const DELETE: HandWords = {
  finger: 'game_delete_item_tap_tip',
  mouse: 'game_delete_item_tip',
  keyboard: 'game_delete_item_tip',
  gamepad: 'game_delete_item_tap_tip',
}

function shelf(kind: ItemKind, headingKey: TextKey, x: number, columns: number): Node {
  // Three columns make 3 * 114 + 82 = 424 and seven make 880. With the shelves' middles at -684, 0
  // and 684, that leaves gaps of 32 between them.
  const width = columns * (CELL.side + CELL.gap) + 82
  const cells = grid('Content', { columns, gap: CELL.gap }, buildCell('Cell', kind, { size: CELL.side }))
  cells.get(Layout).paddingTop = cells.get(Layout).paddingBottom = CELL.gap
  const list = panelList(width, cells)
  // A row that is not full yet begins at the left like any other.
  cells.box.setAnchor(0, 1)
  // The anchor is now at the upper left, so the grid has to move left by half its width. Three
  // columns are 3 * 104 + 2 * 10 = 332 wide, which gives -166.
  cells.x = (CELL.gap - columns * (CELL.side + CELL.gap)) / 2
  return headedPanel(
    kind,
    phrase(headingKey),
    { x, y: PAGE_TOP - SHELF_HEIGHT / 2, size: [width, SHELF_HEIGHT] },
    list,
    emptyNote(),
    kind === 'module' && badge('Level', '', { with: [pin({ bottom: -14 })] }),
  )
}

/** Chips that a finger can tell apart do not fit into two lines, so a phone has one that scrolls. */
function tags(): Node {
  // Elsewhere the chips have a fixed area below the lights and nothing scrolls.
  if (!GameManager.Instance.isMobie())
    return node('Tags', { y: -352 }, tagLights('Lights'), node('Lines', { size: [1760, 140] }, tagChip('Chip')))
  const line = row('Content', { size: [0, 120] }, tagChip('Chip'))
  // Keeps the first and the last chip off the edges of the scrolling area.
  Object.assign(line.get(Layout), { paddingLeft: 16, paddingRight: 16 })
  return scrollArea('Tags', { y: -344, size: [1792, 120], horizontal: true }, line)
}

/**
 * The kind passed to a shelf is also the name of its panel.
 */
export function skillPage(): Node {
  return node(
    'SkillPage',
    { active: false, with: [use(UIBattleStatusSkillPage)] },
    shelf('skill', 'game_status_weapons', -684, 3),
    shelf('inventory', 'common_ability', 0, 7),
    shelf('module', 'common_talent', 684, 3),
    tags(),
    handHint('DeleteTip', DELETE, plainText('Label', '', { width: 800, fontSize: TYPE.small, color: TEXT.soft }), {
      y: -460,
    }),
  )
}

export function propertyPage(): Node {
  const { width, height } = STATS
  // Columns -1, 0 and 1 put the middles at -608, 0 and 608, which leaves 32 between panels 576
  // wide.
  const place = (column: number) => ({
    x: column * (width + 32),
    y: PAGE_TOP - height / 2,
    size: [width, height] as const,
  })
  // The list fills what head and foot leave free. As these differ in height, its middle moves by
  // half of their difference.
  const stats = statList('List', {
    y: (FOOT_ROOM - HEAD_ROOM) / 2,
    size: [width - 56, height - HEAD_ROOM - FOOT_ROOM],
    rowHeight: 49,
  })
  return node(
    'PropertyPage',
    { active: false, with: [use(UIBattleStatusPropertyPage)] },
    headedPanel('Stats', phrase('game_status_stats'), place(-1), stats),
    damagePanel('Sources', DamageDetailScrollView, 0, place(0)),
    damagePanel('Kinds', DamageAnalysisScrollView, 0, place(1)),
  )
}

/** For the upper edge group. */
export function pageSwitch(): Node {
  // The hint names the key that PagedScreen binds to this button, so the two have to change
  // together.
  return button('SwitchPage', phrase('game_status_switch_page'), {
    x: 746,
    y: -36,
    width: 300,
    height: 'small',
    hint: 'E',
    focusPriority: 1,
  })
}

/** The lower edge group: the button beside both players' faces. */
export function playerSwitch(): Node {
  // The token has no picture yet; PagedScreen sets the face of the role being played whenever it
  // shows the tokens.
  const token = (player: number) =>
    sprite('Token', null, { x: player * 96, size: [92, 92] }, playerTag('Tag', player, { y: -42, fontSize: 20 }))
  // Hidden until PagedScreen finds two players and a page that is about one of them. The position
  // of a token among its siblings is its player's index.
  return edgeGroup(
    'down',
    node(
      'SwitchChara',
      { x: -736, y: 32, active: false },
      button('Btn', phrase('game_status_switch_chara'), {
        width: 320,
        height: 'small',
        hint: 'R',
        anyColumn: true,
      }),
      node('Tokens', { x: 226 }, [0, 1].map(token)),
    ),
  )
}
