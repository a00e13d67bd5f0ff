// What the compendium lists for a tab, a tag and a search, and in which order.
import { BattleConfig } from '@/data/config/battle-config'
import { CommonIconType, TagType } from '@/data/vocab'
import { BattleConfigDataManager } from '@/managers'
import type { ItemRecord } from '@/ui/tooltip/item-records'

export enum BookType {
  ALL = 0,
  MODULE = 1,
  INVENTORY = 2,
  CLASS = 3,
  SKILL = 4,
}

export interface BookFilter {
  filterTagType: TagType
  searchStr: string
}

export interface BookEntry extends BookFilter {
  itemId: number
  /** `None` for a character. */
  itemType: CommonIconType
  /** The level at which it is previewed. */
  rank: number
  isUnlocked: boolean
}

const tables = () => BattleConfigDataManager.Instance

export function matches(record: ItemRecord | undefined, { filterTagType, searchStr }: BookFilter): boolean {
  if (!record) return false
  const hasTag = filterTagType === TagType.ALL || record.getTagTypes().includes(filterTagType)
  return hasTag && (searchStr === '' || record.hasSearchStr(searchStr))
}

const anyAbilityMatches = (ids: readonly number[], filter: BookFilter) =>
  ids.some((id) => matches(tables().getInventoryData(id), filter))

type Found = [id: number, record: { isUnlocked(): boolean }][]

function recordsOf<T>(ids: readonly number[], recordOf: (id: number) => T | undefined): [number, T][] {
  return ids.flatMap((id) => {
    const record = recordOf(id)
    return record ? [[id, record]] : []
  })
}

interface Shelf {
  itemType: CommonIconType
  tabs: readonly BookType[]
  find(filter: BookFilter, tab: BookType): Found
}

/** In the order in which the kinds are listed. */
const SHELVES: readonly Shelf[] = [
  {
    itemType: CommonIconType.Module,
    tabs: [BookType.ALL, BookType.MODULE],
    find: (filter) => [...tables().getModuleDataMap()].filter(([, talent]) => matches(talent, filter)),
  },
  {
    itemType: CommonIconType.Inventory,
    tabs: [BookType.ALL, BookType.INVENTORY],
    find: (filter) => [...tables().getInventoryDataMap()].filter(([, ability]) => matches(ability, filter)),
  },
  {
    itemType: CommonIconType.Skill,
    tabs: [BookType.ALL, BookType.SKILL],
    // Only its own tab shows a weapon's evolutions, so only there it is listed for their sake.
    find: (filter, tab) =>
      recordsOf(BattleConfig.BookShowSkillIds, (id) => tables().getSkillData(id)).filter(
        ([, skill]) =>
          matches(skill, filter) || (tab === BookType.SKILL && anyAbilityMatches(skill.getEvoInventoryIds(), filter)),
      ),
  },
  {
    itemType: CommonIconType.None,
    tabs: [BookType.CLASS],
    find: (filter) =>
      recordsOf(tables().getAllRoleIdList(), (id) => tables().getRoleData(id)).filter(([, role]) =>
        anyAbilityMatches(role.getOwnInventoryIds(), filter),
      ),
  },
]

/** Unlocked before locked, then by kind, then by id. */
export function bookEntries(tab: BookType, filter: BookFilter, rank: number): BookEntry[] {
  return SHELVES.filter(({ tabs }) => tabs.includes(tab))
    .flatMap((shelf) =>
      shelf
        .find(filter, tab)
        .toSorted(([a], [b]) => a - b)
        .map(([itemId, record]) => ({
          ...filter,
          itemId,
          itemType: shelf.itemType,
          rank,
          isUnlocked: record.isUnlocked(),
        })),
    )
    .toSorted((a, b) => Number(b.isUnlocked) - Number(a.isUnlocked))
}
