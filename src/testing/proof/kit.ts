// What the players of a scene are given.
import { DailyChallengeData, InventoryData, type PropertyData } from '@/data/records'
import type {
  CustomBlessType,
  CustomDifficultyType,
  DailyChallengeType,
  PropertyType,
  RoleType,
  TagType,
} from '@/data/vocab'
import { stats } from '@/effects'
import { BattleConfigDataManager, BattleProcessManager, DataManager } from '@/managers'

export type Line = readonly [property: PropertyType, value: number]

export interface Kit {
  lines?: readonly Line[]
  /** Weapons and skills. */
  skills?: readonly number[]
  /** The one that the character brings. */
  weapon?: number
  role?: RoleType
  blessing?: CustomBlessType
  erosion?: CustomDifficultyType
  dailyRule?: DailyChallengeType
}

const FIRST_MADE_UP_ID = 5_000_000

export const linesOf = (properties: readonly PropertyData[]): Line[] =>
  properties.map((line) => [line.getPropertyType(), line.getPropertyValueByLevel(1)])

export function joined(first: Kit, second: Kit): Kit {
  return {
    ...first,
    ...second,
    lines: [...(first.lines ?? []), ...(second.lines ?? [])],
    skills: [...new Set([...(first.skills ?? []), ...(second.skills ?? [])])],
  }
}

/** One step of each, for the battle that is entered next. */
export function chooseRunOptions({ blessing, erosion, dailyRule }: Kit): void {
  const profile = DataManager.Instance
  const challenge = new DailyChallengeData()
  challenge.initDataWithIds(dailyRule ? [dailyRule] : [])
  profile.getCustomBlessCount = (_player, type) => Number(type === blessing)
  profile.getCustomDifficultyCount = (type) => Number(type === erosion)
  profile.getDailyChallengeData = () => challenge
  profile.isDailyChallengeOn = () => true
}

/** The real abilities and tag bonuses would hide a line that repeats one of their switches. */
export function removeOwnEffects(): void {
  BattleConfigDataManager.Instance.getTagData = () => undefined
  for (const player of BattleProcessManager.Instance.getPlayerIndexes())
    for (const id of stats().getOwnedInventoryIdList(player)) stats().deleteInventory(player, id)
}

/** Registers an ability that no shop offers, and returns its id. */
export function makeUpAbility(lines: readonly Line[], tags: readonly TagType[] = []): number {
  const abilities = BattleConfigDataManager.Instance['_inventoryDataMap']
  const id = FIRST_MADE_UP_ID + abilities.size
  const Properties = lines.map(([PropertyType, value]) => ({
    PropertyType,
    PropertyValues: [value],
    IsValuePercentage: false,
  }))
  abilities.set(
    id,
    new InventoryData({ InventoryId: id, InventoryType: tags, Properties, MaxNum: 0, Price: 10, Rare: 1 }),
  )
  return id
}
