import { LayerChooseType } from '@/data/vocab'
import { Component, type Node, node, Sprite, sprite, tween, use } from '@/engine'
import { AudioManager, BattleProcessManager, GameManager } from '@/managers'
import { text } from '@/texts/text'
import { colored, confirmMarks, fadeTo, icon, picture, popIn, pressable, stampDown, TEXT, TONE } from '@/ui/kit'
import { customTooltip, type DescriptionItemData } from '@/ui/tooltip/description-item-data'
import { type Dock, dockArea } from '@/ui/tooltip/tooltip-dock'
import { tooltip } from '@/ui/tooltip/tooltip-target'
import { ClickMultiConfirmNode } from '@/ui/widgets/click-multi-confirm-node'
import { dayIcon } from '../day-icon'
import type { Stop } from './route-plan'

const SIDES = { closed: 96, open: 116, final: 156 }
const HALO_ICON_SIDE = 116
const MARK_DISTANCE = 82
const PASSED_OPACITY = 140
/** Where a tooltip begins: below the map, or as far up on it as a long one needs for letters of full size. */
const TOOLTIP_TOPS = [-370, -334, -298, -225]

/** Beside a node its tooltip would hide where that node leads, which is what the choice is about. */
function belowSheet(player: number): Dock {
  const [left, right] = GameManager.Instance.isMultiController()
    ? [-636 + 648 * player, -12 + 648 * player]
    : [-630, 630]
  const areas = TOOLTIP_TOPS.map((top) => dockArea(left, right, top, -534))
  return areas.map((area) => ({ panel: area, glossary: area }))
}

export function sideOf({ kind, isOpen }: Stop): number {
  if (kind === LayerChooseType.END) return SIDES.final
  return isOpen ? SIDES.open : SIDES.closed
}

function describe(kind: LayerChooseType, player: number): DescriptionItemData {
  const opensBossRush = kind === LayerChooseType.TREATURE && BattleProcessManager.Instance.isBossRush()
  const detail = text(opensBossRush ? 'battle_choose_detail_6_sp' : `battle_choose_detail_${kind}`)
  const name = colored(TEXT.gold, text(`battle_choose_legend_${kind}`))
  return customTooltip(`${name}\n${detail}`, { dock: belowSheet(player) })
}

/** One node of the route. Only an open one has a button, a halo, a circle and the players' marks. */
export class UIBattleChooseChooseItem extends Component {
  stop!: Stop

  get button(): Node {
    return this.node.at('Btn')
  }

  get marks(): ClickMultiConfirmNode {
    return this.node.get(ClickMultiConfirmNode, 'ClickMultiConfirmNode')
  }

  playShowCanChooseAnim(): void {
    const halo = this.node.at('CanChooseNode')
    if (halo.active) return
    halo.active = true
    popIn(halo)
    AudioManager.Instance.playSound('ui_light_show')
  }

  playChooseAnim(isChosen: boolean): void {
    tween(this.node.at('CanChooseNode').ensurePose()).to(0.2, { scaleX: 0, scaleY: 0 }, 'backIn').start()
    if (!isChosen) return
    tween(this.node.get(Sprite, 'CircleNode')).to(0.3, { fillRange: -1 }, 'sineOut').start()
    AudioManager.Instance.playSound('ui_draw_circle')
  }

  playCrossAnim(): void {
    const cross = this.node.at('CrossNode')
    if (cross.active) return
    stampDown(cross)
    fadeTo(this.button, PASSED_OPACITY)
    AudioManager.Instance.playSound('ui_item_drop')
  }
}

/** Left and right of the node: below it they would seem to belong to its neighbour. */
function flankingMarks(side: number): Node {
  const marks = confirmMarks({ y: -side / 4 })
  for (const mark of marks.at('Layout').children) mark.x = Math.sign(mark.x) * (side / 2 + MARK_DISTANCE)
  return marks
}

/** The node on which the party stands is left for `playCrossAnim` to cross out. */
export function routeNode(stop: Stop): Node {
  const { kind, isOpen } = stop
  const side = sideOf(stop)
  const scale = side / HALO_ICON_SIDE
  const isPassed = stop.wasChosen && stop.layer < BattleProcessManager.Instance.getCurChooseLayer()
  const parts = [tooltip((player) => describe(kind, player)), ...(isOpen ? [pressable({ focusPriority: 1 })] : [])]
  return node(
    `ChooseNode${stop.id}`,
    { x: stop.x, y: stop.y, with: [use(UIBattleChooseChooseItem, { stop })] },
    isOpen && picture('CanChooseNode', 'map_halo', { scale, active: false }),
    dayIcon('Btn', kind, side, { opacity: isPassed ? PASSED_OPACITY : 255, with: parts }),
    isOpen && sprite('CircleNode', 'ui/map_ring', { scale, sprite: { mode: 'radial', fillStart: 0.25, fillRange: 0 } }),
    stop.wasChosen && icon('CrossNode', 'cross', 76, { color: TONE.red.face, active: isPassed }),
    isOpen && flankingMarks(side),
  )
}
