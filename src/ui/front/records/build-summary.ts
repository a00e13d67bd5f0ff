// The best of a stored build, worked out from the snapshot alone.
import type { BattleData } from '@/data/run/battle-data'
import { TagType } from '@/data/vocab'
import { BattleConfigDataManager } from '@/managers'

type Counts = [id: number, count: number][]

/** Without a stat model, the abilities that add to the count of tags are known by their ids. */
const ADD_TO_ALL_TAGS = [6612, 992101]
const ADD_TO_CURSE_TAG = [77119]

const owned = (pairs: readonly (readonly [number, number])[]): Counts =>
  pairs.flatMap(([id, count]) => (count > 0 ? [[id, count]] : []))

const highestFirst = (counts: Counts): Counts => counts.toSorted(([idA, a], [idB, b]) => b - a || idA - idB)

/** Ids with their levels. */
export const bestSkills = (snapshot: BattleData, player: number): Counts =>
  highestFirst(owned(snapshot.getOwnedSkillIds(player)))

/** Tags with the number of items that carry them; copies of an item count once. */
export function bestTags(snapshot: BattleData, player: number): Counts {
  const tables = BattleConfigDataManager.Instance
  const abilities = new Map(owned(snapshot.getOwnedInventoryIds(player)))
  const records = [
    ...owned(snapshot.getOwnedSkillIds(player)).map(([id]) => tables.getSkillData(id)),
    ...owned(snapshot.getOwnedModuleIds(player)).map(([id]) => tables.getModuleData(id)),
    ...[...abilities.keys()].map((id) => tables.getInventoryData(id)),
  ]
  const copiesOf = (ids: number[]) => ids.reduce((sum, id) => sum + (abilities.get(id) ?? 0), 0)
  const bonusOf = (tag: TagType) =>
    copiesOf(ADD_TO_ALL_TAGS) + (tag === TagType.NEGATIVE ? copiesOf(ADD_TO_CURSE_TAG) : 0)
  const counts = new Map<TagType, number>()
  for (const tag of records.flatMap((record) => record?.getTagTypes() ?? []))
    counts.set(tag, (counts.get(tag) ?? bonusOf(tag)) + 1)
  return highestFirst([...counts])
}
