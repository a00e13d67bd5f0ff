// The three kinds of things that a build is made of.

import { CommonIconType } from '@/data/vocab'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'
import type { ItemRecord } from '@/ui/tooltip/item-records'

export type ItemKind = 'skill' | 'module' | 'inventory'

/**
 * Lets a cell handle the three kinds alike: the record comes from the game's configuration,
 * ownership and level from the player's build.
 */
export interface Shelf {
  readonly iconType: CommonIconType
  /**
   * Undefined for an unknown id, on which BuildCell.onBindItem gives up.
   */
  record(id: number): ItemRecord | undefined
  ownedIds(player: number): number[]
  /** An ability's is its count. */
  level(player: number, id: number): number
}

/**
 * Functions rather than constants, so the managers are looked up at each call and not while this
 * module loads.
 */
const build = () => CharaDataManager.Instance
const config = () => BattleConfigDataManager.Instance

export const SHELVES: Record<ItemKind, Shelf> = {
  skill: {
    iconType: CommonIconType.Skill,
    record: (id) => config().getSkillData(id),
    ownedIds: (player) => build().getOwnedSkillIdList(player),
    level: (player, id) => build().getSkillLevel(player, id),
  },
  module: {
    iconType: CommonIconType.Module,
    record: (id) => config().getModuleData(id),
    ownedIds: (player) => build().getOwnedModuleIdList(player),
    level: (player, id) => build().getModuleLevel(player, id),
  },
  inventory: {
    iconType: CommonIconType.Inventory,
    record: (id) => config().getInventoryData(id),
    ownedIds: (player) => build().getOwnedInventoryIdList(player),
    // Three copies of an ability give 3 here, which its cell shows as X3.
    level: (player, id) => build().getInventoryNum(player, id),
  },
}
