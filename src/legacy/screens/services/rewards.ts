/*
 * Translates reward kinds into goods types and looks up equipment by id; a kind without a row,
 * such as GOLD_BOX, becomes GoodsType.INIT, and an unknown id gives undefined.
 */
import { GoodsType, LootType } from '@/data/vocab'
import { EquipType } from '../../records/buffs/equip-buffs'
import { service } from './service'

/** The kinds that the live `LootType` lacks. */
export enum RewardLootType {
  /**
   * Numbering goes on to 102 and 103. It must stay clear of `LootType`, as both enums supply keys
   * of the same table.
   */
  EQUIP = 101,
  EQUIP_UPGRADE_STONE,
  GOLD_BOX,
}

export type RewardKind = LootType | RewardLootType

const EQUIPMENT = new Map([
  [1, { EquipType: EquipType.WEAPON, AssetID: 1 }],
  [2, { EquipType: EquipType.FLAG, AssetID: 0 }],
])

const GOODS: Partial<Record<RewardKind, GoodsType>> = {
  [LootType.EXP]: GoodsType.EXP,
  [LootType.HP]: GoodsType.ENERGY,
  [LootType.TREASURE]: GoodsType.BOX,
  [LootType.DEMON_HEART]: GoodsType.EQUIP_HERO_BLOOD,
  [RewardLootType.EQUIP_UPGRADE_STONE]: GoodsType.EQUIP_UPGRADE_STONE,
}

class Equipment {
  getEquipConfigById = (id: number) => EQUIPMENT.get(id)
}

export const EquipManager = service('EquipManager', Equipment)

export const getRewardTypeByLootType = (kind: RewardKind): GoodsType => GOODS[kind] ?? GoodsType.INIT
