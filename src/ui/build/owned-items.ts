import type { CommonIconType, TagType } from '@/data/vocab'
import { CharaDataManager } from '@/managers'
import { type ItemKind, SHELVES } from './item-kinds'

export interface OwnedItem {
  id: number
  iconType: CommonIconType
  /** An ability's is its count. */
  level: number
  /** Undefined for an id without a record. */
  tags: readonly TagType[] | undefined
}

/** The highest level first. */
export function ownedItems(player: number, kind: ItemKind): OwnedItem[] {
  const shelf = SHELVES[kind]
  return shelf
    .ownedIds(player)
    .map((id) => ({
      id,
      iconType: shelf.iconType,
      level: shelf.level(player, id),
      tags: shelf.record(id)?.getTagTypes(),
    }))
    .toSorted((a, b) => b.level - a.level || a.id - b.id)
}

/** Of equal levels, those come first that share the most with the rest of the build. */
export function bestItems(player: number, kind: ItemKind, count: number): OwnedItem[] {
  const fit = ({ tags = [] }: OwnedItem) =>
    tags.reduce((sum, tag) => sum + CharaDataManager.Instance.getTagNum(player, tag), 0)
  return ownedItems(player, kind)
    .toSorted((a, b) => b.level - a.level || fit(b) - fit(a))
    .slice(0, count)
}
