// The plain quantities that stats grow with. Nothing is cached: a read shows the state of that moment.
import { PropertyType as P, SkillName, SkillRange, TagType } from '@/data/vocab'
import { BattleObjectManager, BattleProcessManager } from '@/managers'
import type { Measure, PlayerState } from '../player-state'

/** Bonuses to a tag's count apply only to a tag that some owned item carries. */
export function tagNum(p: PlayerState, tag: TagType): number {
  const count = p.tags.get(tag)
  if (count === undefined) return 0
  // With 2 items of a tag, 1 extra for all tags and 1 extra for curses, the negative tag counts 4
  // and another tag 3.
  return count + p.value(P.TAG_COUNT_ALL_ADD) + (tag === TagType.NEGATIVE ? p.value(P.CURSE_TAG_NUM_ADD) : 0)
}

export function maxTagNum(p: PlayerState): number {
  let most = 0
  for (const tag of p.tags.keys()) most = Math.max(most, tagNum(p, tag))
  return most
}

/**
 * The limit is inclusive and is compared after bonuses, so more tags can lower the result: counts
 * of 2, 3 and 4 with a limit of 3 give 2, but one extra for all tags makes them 3, 4 and 5 and
 * leaves 1.
 */
export function tagsHeldAtMost(p: PlayerState, limit: number): number {
  let count = 0
  for (const tag of p.tags.keys()) if (tagNum(p, tag) <= limit) count++
  return count
}

export const curseTags: Measure = (p) => tagNum(p, TagType.NEGATIVE)

export function weaponCount(p: PlayerState): number {
  const ids = p.skills.ownedIds()
  let count = 0
  // Weapons share the id list with skills and are told apart only by lying below this bound, which
  // itself is excluded.
  for (let i = 0; i < ids.length; i++) if (ids[i] < SkillName.MAX_WEAPON_ID) count++
  return count
}

/**
 * Five owned ids, two of them weapons, and a bonus of 1 give 4, or 6 once weapons count as skills.
 */
export const skillCount: Measure = (p) =>
  p.skills.ownedIds().length - (p.has(P.WEAPON_SEEM_AS_SKILL) ? 0 : weaponCount(p)) + p.value(P.OWNED_SKILL_NUM_ADD)
export const talentCount: Measure = (p) => p.talents.ownedIds().length
export const abilityCount: Measure = (p) => p.abilities.ownedIds().length
export const lockedShopItems: Measure = (p) => p.skills.locks.size + p.abilities.locks.size
export const deletedCount: Measure = (p) => p.deletedAbilities.size

export function deletedLevels(p: PlayerState): number {
  let total = 0
  for (const id of p.deletedAbilities.keys()) total += p.abilities.level(id)
  return total
}

export const luck: Measure = (p) => p.value(P.LUCK_ADD) + p.forever(P.LUCK_ADD_FOREVER_ON_DAY_END_BY_NO_HURT)
/**
 * The share from tags is added before the doubling, so it is doubled too.
 */
export const whisper: Measure = (p) =>
  (p.value(P.OLD_GOD_ADD) + p.per(P.OLD_GOD_ADD_BY_OLD_GOD_TAG_NUM)) * p.factor(P.OLD_GOD_DOUBLE, 2)

export const coins: Measure = (p) => p.money
export const level: Measure = (p) => p.run.level
export const curseLevel: Measure = (p) => p.curseSkillLevel
export const daySeconds: Measure = () => Math.floor(BattleProcessManager.Instance.getGameProcessTime())

// States are measures of 1 or 0. Without a character on the field, none of them holds.
const controller = (p: PlayerState) => BattleObjectManager.Instance.getCharaController(p.index)
export const moving: Measure = (p) => (controller(p)?.isMoving() ? 1 : 0)
/**
 * Compares with false because a missing controller yields undefined; a plain negation would count
 * an absent character as standing.
 */
export const standing: Measure = (p) => (controller(p)?.isMoving() === false ? 1 : 0)
export const sprinting: Measure = (p) => (controller(p)?.isSprinting() ? 1 : 0)
export const emoting: Measure = (p) => (controller(p)?.isEmojing() ? 1 : 0)
export const crazy: Measure = (p) => (controller(p)?.isCrazy() ? 1 : 0)

/**
 * Conversion adds a kind without removing the old one: a converted ranged attack passes both this
 * test and isRanged.
 */
export function isMelee(p: PlayerState, range: SkillRange): boolean {
  return range === SkillRange.MELEE || (range === SkillRange.RANGE && p.has(P.RANGE_CHANGE_TO_MELEE))
}

export function isRanged(p: PlayerState, range: SkillRange): boolean {
  return range === SkillRange.RANGE || (range === SkillRange.MELEE && p.has(P.MELEE_CHANGE_TO_RANGE))
}
