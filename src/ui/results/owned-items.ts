/*
 * Collects what a player owns of one kind and ranks it for display. Skills, modules and inventory
 * items are read from different manager calls but end in one common shape, so that sorting and
 * drawing need not tell them apart. `bestItems` builds on the order of `ownedItems` and cuts it to
 * the wanted number.
 */
import { CommonIconType, type TagType } from '@/data/vocab'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'

export type ItemKind = 'skill' | 'module' | 'inventory'

export interface OwnedItem {
  id: number
  iconType: CommonIconType
  /** An ability's is its count. */
  level: number
  /** Undefined for an id without a record. */
  tags: readonly TagType[] | undefined
}

/**
 * Looked up at each call, so nothing is held from the time the module loads.
 */
const build = () => CharaDataManager.Instance
const config = () => BattleConfigDataManager.Instance

const SHELVES: Record<ItemKind, (player: number) => OwnedItem[]> = {
  skill: (player) =>
    build()
      .getOwnedSkillIdList(player)
      .map((id) => ({
        id,
        iconType: CommonIconType.Skill,
        level: build().getSkillLevel(player, id),
        tags: config().getSkillData(id)?.getTagTypes(),
      })),
  module: (player) =>
    build()
      .getOwnedModuleIdList(player)
      .map((id) => ({
        id,
        iconType: CommonIconType.Module,
        level: build().getModuleLevel(player, id),
        tags: config().getModuleData(id)?.getTagTypes(),
      })),
  inventory: (player) =>
    build()
      .getOwnedInventoryIdList(player)
      .map((id) => ({
        id,
        iconType: CommonIconType.Inventory,
        level: build().getInventoryNum(player, id),
        tags: config().getInventoryData(id)?.getTagTypes(),
      })),
}

/** The highest level first. */
export function ownedItems(player: number, kind: ItemKind): OwnedItem[] {
  // Equal levels fall back to the lower id, which keeps the order the same from call to call.
  return SHELVES[kind](player).toSorted((a, b) => b.level - a.level || a.id - b.id)
}

/** Of equal levels, those come first that share the most with the rest of the build. */
export function bestItems(player: number, kind: ItemKind, count: number): OwnedItem[] {
  // Adds up how often the build has each of the item's tags: counts of 3 and 2 give 5. An item
  // without a record has no tags and gets 0.
  const fit = ({ tags = [] }: OwnedItem) => tags.reduce((sum, tag) => sum + build().getTagNum(player, tag), 0)
  // The sort is stable, so items equal in level and fit stay in the order of their ids. Fewer than
  // `count` may come back.
  return ownedItems(player, kind)
    .toSorted((a, b) => b.level - a.level || fit(b) - fit(a))
    .slice(0, count)
}
