import type { PropertyData } from '@/data/records'
import { EventKey, PropertyType as P, type TagType } from '@/data/vocab'
import { BattleConfigDataManager, EventManager } from '@/managers'
import type { PlayerState, Shelf } from './player-state'
import { tagNum } from './stats/measures'

/** Sums the build again. Blessings, Erosion, the daily challenge and run-long values are read beside this sum. */
export function rebuildProperties(p: PlayerState): void {
  countTags(p)
  sumBuild(p, 1)
  if (p.has(P.NEGATIVE_VALUE_HALF)) sumBuild(p, 0.5)
  announceProperties(p)
}

/** Enough by itself when no item has changed. Some builds grow a value hundreds of times in a frame. */
function announceProperties(p: PlayerState): void {
  p.data.refreshProperties()
  EventManager.Instance.emit(EventKey.PROPERTY_REFRESH, p.index)
  if (p.has(P.SAME_MAX_HP_TO_OTHER)) EventManager.Instance.emit(EventKey.PROPERTY_REFRESH, p.partner.index)
}

/** Grows a value that lasts for the rest of the run. */
export function addForever(p: PlayerState, key: P, amount: number, announce = false): void {
  p.foreverValues.set(key, p.forever(key) + amount * (1 + p.value(P.FOREVER_EFFECT_MULTI)))
  if (announce) announceProperties(p)
}

/** An item counts once for each of its tags, whatever its level or count. */
function countTags(p: PlayerState): void {
  const config = BattleConfigDataManager.Instance
  const count = (shelf: Shelf, tagsOf: (id: number) => readonly TagType[] | undefined) => {
    for (const id of shelf.ownedIds()) for (const tag of tagsOf(id) ?? []) p.tags.set(tag, (p.tags.get(tag) ?? 0) + 1)
  }
  p.tags.clear()
  count(p.talents, (id) => config.getModuleData(id)?.getTagTypes())
  count(p.abilities, (id) => config.getInventoryData(id)?.getTagTypes())
  count(p.skills, (id) => config.getSkillData(id)?.getTagTypes())
}

/** `lossWeight` scales each negative contribution, not the sum. */
function sumBuild(p: PlayerState, lossWeight: number): void {
  const config = BattleConfigDataManager.Instance
  const add = (lines: readonly PropertyData[] | undefined, level: number, copies: number) => {
    for (const line of lines ?? []) {
      const value = line.getPropertyValueByLevel(level) * copies
      p.values[line.getPropertyType()] += value < 0 ? value * lossWeight : value
    }
  }
  p.values.fill(0)
  for (const id of p.talents.ownedIds()) add(config.getModuleData(id)?.getProperties(), p.talents.level(id), 1)
  for (const id of p.abilities.ownedIds()) add(config.getInventoryData(id)?.getProperties(), 1, p.abilities.level(id))

  // A raise of all tags that comes from a tag bonus must not raise the tag bonuses in turn.
  const raiseByItems = p.value(P.TAG_COUNT_ALL_ADD)
  for (const tag of p.tags.keys()) {
    const count = tagNum(p, tag) - p.value(P.TAG_COUNT_ALL_ADD) + raiseByItems
    add(config.getTagData(tag)?.getActiveProperties(count), 1, 1)
  }
}
