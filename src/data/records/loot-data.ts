import { Utils } from '@/core/utils'
import { LootType, PropertyType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager } from '@/managers'
import type { LootEntryRow, LootRow } from '../config/row-types'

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

/** The bonuses of two players compound. */
function currentWeight(entry: LootSingleData): number {
  let weight = entry.getWeight()
  if (entry.getLootType() !== LootType.HP) return weight
  for (let player = 0; player < BattleProcessManager.Instance.getPlayerNum(); player++) {
    weight *= 1 + CharaDataManager.Instance.getPropertyValueByType(player, PropertyType.HEAL_HEART_CREATE_RATE_MULTI)
  }
  return weight
}

export class LootData {
  private readonly entries: readonly LootSingleData[]

  constructor(private readonly row: LootRow) {
    this.entries = row.LootList.map((entry) => new LootSingleData(entry))
  }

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
