/*
 * Turns a drop table row into entries and picks one of them by weight. The entries are built once,
 * in the constructor, while their weights are worked out anew for each pick, because those of
 * health entries depend on the current run.
 */
import { Utils } from '@/core/utils'
import { LootType } from '@/data/vocab'
import type { LootEntryRow, LootRow } from '../config/row-types'
import { currentRun } from '../run/current-run'

/** One possible outcome of a drop. */
export class LootSingleData {
  constructor(private readonly row: LootEntryRow) {}

  getLootType(): LootType {
    return this.row.LootType
  }
  getAssetId(): number {
    return this.row.AssetId
  }
  getCount(): number {
    return this.row.Count
  }
  getWeight(): number {
    return this.row.Weight
  }
}

function currentWeight(entry: LootSingleData): number {
  // With a heart rate of 0.5, a health entry of weight 10 counts as 5, and the others gain share.
  return entry.getWeight() * (entry.getLootType() === LootType.HP ? currentRun().getHeartRate() : 1)
}

export class LootData {
  private readonly entries: readonly LootSingleData[]

  constructor(private readonly row: LootRow) {
    this.entries = row.LootList.map((entry) => new LootSingleData(entry))
  }

  /** @public */
  getLootId(): number {
    return this.row.LootId
  }
  getLootList(): readonly LootSingleData[] {
    return this.entries
  }

  /** One outcome by weight, with one logic roll. */
  getRealLoot(): LootSingleData | undefined {
    return Utils.randomPickWithWeight(
      this.entries.map((entry): [LootSingleData, number] => [entry, currentWeight(entry)]),
      1,
    )[0]
  }
}
