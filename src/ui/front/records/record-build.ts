/*
 * Draws one player's build as a strip of a portrait, skill icons and tag chips. `recordBuild`
 * makes the nodes once, and `setData` fills them from a snapshot, hides those left over and places
 * the chips. No node is added or removed on the way, so a strip can be filled again for another
 * run.
 */
import { range } from '@/data/range'
import type { BattleData } from '@/data/run/battle-data'
import { CommonIconType } from '@/data/vocab'
import { Component, Layout, type Node, type NodeOptions, node, use } from '@/engine'
import { iconPath } from '@/ui/common/icons'
import { chip, focusable, grid, itemIcon, row, TagObj, withParts } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { LoadedSprite, loadedSprite } from '@/ui/widgets/loaded-sprite'
import { bestSkills, bestTags } from './build-summary'

const ICON_SIDE = 90
/**
 * `recordBuild` makes its nodes by these numbers, so those of `ONE_OF_TWO` must not be higher.
 */
const ALONE = { skills: 4, tags: 3, tagColumns: 3 }
const ONE_OF_TWO = { skills: 3, tags: 2, tagColumns: 1 }

/** One player of a past run: the character, the best skills and the strongest tags. */
export class UIRecordBuild extends Component {
  setData(snapshot: BattleData, player: number): void {
    const room = snapshot.getPlayerNum() > 1 ? ONE_OF_TWO : ALONE
    this.node.get(LoadedSprite, 'Role').show(iconPath('role', snapshot.getCurPlayingRoleId(player)))

    // The list comes highest level first, so the cut keeps the best.
    const skills = bestSkills(snapshot, player).slice(0, room.skills)
    for (const [index, icon] of this.node.at('Skills').children.entries()) {
      icon.active = index < skills.length
      if (!icon.active) continue
      const [id, level] = skills[index]
      icon.get(CommonIconNode).setIcon(id, CommonIconType.Skill, { level, canShowDesc: true })
    }

    const tags = bestTags(snapshot, player).slice(0, room.tags)
    const chips = this.node.at('Tags')
    for (const [index, one] of chips.children.entries()) {
      one.active = index < tags.length
      if (one.active) one.get(TagObj).setData(...tags[index])
    }
    chips.get(Layout).columns = room.tagColumns
    // Alone the chips start at 5 * 98 + 12 = 502, in a run of two at 4 * 98 + 12 = 404. The limit
    // counts, not the skills owned, so that the chips line up from row to row.
    chips.x = (room.skills + 1) * (ICON_SIDE + 8) + 12
  }
}

/** Stands by its left end. */
export function recordBuild(name: string, options: NodeOptions): Node {
  const left = [0, 0.5] as const
  return node(
    name,
    withParts(options, use(UIRecordBuild)),
    loadedSprite('Role', { x: ICON_SIDE / 2, size: [ICON_SIDE, ICON_SIDE] }),
    row(
      'Skills',
      { x: ICON_SIDE + 8, anchor: left, gap: 8 },
      range(1, ALONE.skills).map(() => itemIcon(ICON_SIDE, { with: [focusable()] })),
    ),
    grid(
      'Tags',
      { anchor: left, gap: 12, columns: 1 },
      range(1, ALONE.tags).map(() => chip('TagObj')),
    ),
  )
}
