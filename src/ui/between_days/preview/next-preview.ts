import { endlessBossRank } from '@/battle/process/endless'
import { LayerChooseType } from '@/data/vocab'
import { Component, Layout, type Node, type NodeOptions, use } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { phrase, plainText, row, withParts } from '@/ui/kit'
import { dayIcon } from '../day-icon'

const ICON_SIDE = 76

/** In the order in which they stand. Other kinds of day show nothing. */
const ICONS = [
  ['NextNormal', LayerChooseType.NORMAL],
  ['NextElite', LayerChooseType.BOSS],
  ['NextBoss', LayerChooseType.END],
  ['NextTreasure', LayerChooseType.TREATURE],
  ['NextChallenge', LayerChooseType.CHALLENGE],
] as const

function endlessKind(day: number): LayerChooseType {
  const rank = endlessBossRank(day)
  if (!rank) return LayerChooseType.NORMAL
  return rank === 'final' ? LayerChooseType.END : LayerChooseType.BOSS
}

function comingKinds(): LayerChooseType[] {
  const process = BattleProcessManager.Instance
  if (process.isInfinite()) return [endlessKind(process.getCurDayCount() + 1)]
  return process.getCanChooseNextChooseDatas().map((next) => next.ChooseType)
}

/** Shows which kinds of day can come next, as they stand when its screen opens. */
class BattleShopNext extends Component {
  override start(): void {
    const kinds = comingKinds()
    for (const [name, kind] of ICONS) this.node.at(name).active = kinds.includes(kind)
    this.node.get(Layout).updateLayout()
  }
}

/** A heading and the icons in a row, which grows to the right unless it is given another anchor. */
export function nextPreview(name: string, options: NodeOptions & { color?: string } = {}): Node {
  return row(
    name,
    withParts({ anchor: [0, 0.5], size: [0, ICON_SIDE], gap: 8, ...options }, use(BattleShopNext)),
    plainText('Label', phrase('common_next'), { fontSize: 30, color: options.color }),
    ICONS.map(([icon, kind]) => dayIcon(icon, kind, ICON_SIDE, { active: false })),
  )
}
