// Where everything lies on the map: x runs from the left edge of the long sheet, y from its middle.
import type { LayerChooseType } from '@/data/vocab'
import type { XY } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { routeLayers } from './rules'

export const SHEET = [1488, 748] as const
export const COLUMN_WIDTH = 280
/** Room for the party before the first layer. */
const FIRST_COLUMN = 400
const END_MARGIN = 260
/** Offsets are stored on a scale of 100 to either side. */
const OFFSET_REACH = 0.34
/** By the number of nodes in a layer. */
const ROW_GAPS = [0, 0, 260, 212, 148]
/** Below the middle, since the party stands on top of its node. */
const MIDDLE_ROW = -18

export interface Stop extends XY {
  readonly layer: number
  readonly id: number
  readonly kind: LayerChooseType
  readonly nextIds: readonly number[]
  readonly isOpen: boolean
  readonly wasChosen: boolean
}

export const columnX = (layer: number): number => FIRST_COLUMN + (layer - 1) * COLUMN_WIDTH

export const routeWidth = (): number => Math.max(SHEET[0], columnX(routeLayers().length) + END_MARGIN)

/** The stops of the running route, layer by layer. */
export function planRoute(): Stop[][] {
  const run = BattleProcessManager.Instance
  return routeLayers().map(({ Layer: layer, ChooseDatas: nodes }) => {
    const offsets = run.getBattleChooseLayerRandOffsetXs(layer) ?? []
    const gap = ROW_GAPS[nodes.length] ?? (0.7 * SHEET[1]) / nodes.length
    return nodes.map(({ ChooseType, NextIds }, index) => ({
      layer,
      id: index + 1,
      kind: ChooseType,
      nextIds: NextIds,
      x: columnX(layer) + (offsets[index] ?? 0) * OFFSET_REACH,
      y: MIDDLE_ROW + ((nodes.length - 1) / 2 - index) * gap,
      isOpen: layer === run.getCurChooseLayer() + 1 && run.getCanChooseNextIds().includes(index + 1),
      wasChosen: layer <= run.getCurChooseLayer() && run.getChoosedIdByLayer(layer) === index + 1,
    }))
  })
}
