import { Logger } from '@/core/logger'
import type { RouteNodeRow, RouteRow } from '@/data/records'

const FIRST_CHOICE: readonly number[] = [1]

/** Where a run stands on its route map. Layers and node ids count from 1; layer 0 is before the first choice. */
export class RoutePosition {
  layer = 0
  id = 0
  chosenIds = new Map<number, number>()
  /** Drawn once per run, so that the map looks the same whenever it is opened. */
  offsetXs = new Map<number, number[]>()
  configIndex = 0
  config: RouteRow | null = null

  choose(layer: number, id: number): void {
    this.layer = layer
    this.id = id
    this.chosenIds.set(layer, id)
    Logger.log('选择层数:', layer, '选择id:', id)
  }

  nextIds(): readonly number[] {
    return this.layer === 0 ? FIRST_CHOICE : (this.nodeAt(this.layer, this.id)?.NextIds ?? [])
  }

  nextNodes(): RouteNodeRow[] {
    return this.nextIds().flatMap((id) => this.nodeAt(this.layer + 1, id) ?? [])
  }

  private nodeAt(layer: number, id: number): RouteNodeRow | undefined {
    return this.config?.LayerDatas[layer - 1]?.ChooseDatas[id - 1]
  }
}
