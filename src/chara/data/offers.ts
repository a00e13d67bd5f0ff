// What is put on offer for a player, and what the shops and choice screens may pick from them.
import { BattleConfig } from '@/data/config/battle-config'
import { BattleConstConfig } from '@/data/config/battle-const'
import type { InventoryData, ModuleData } from '@/data/records'
import { CommonIconType, CustomDifficultyType, PropertyType as P, SkillName, type TagType } from '@/data/vocab'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import type { PlayerState } from './player-state'
import type { RunState } from './run-state'
import { tagNum } from './stats/measures'

/**
 * The part of a record that `offerFollowUps` needs: the ids of the talents and abilities it opens.
 */
interface Opener {
  getUnlockModuleIds(): readonly number[]
  getUnlockInventoryIds(): readonly number[]
}

/**
 * Ids that are unknown or still locked are skipped. Offering something already on the shelf keeps
 * its level, so repeated calls do no harm to what is owned.
 */
export function offerSkills(p: PlayerState, ids: readonly number[]): void {
  for (const id of ids) if (BattleConfigDataManager.Instance.getSkillData(id)?.isUnlocked()) p.skills.offer(id)
}

export function offerTalents(p: PlayerState, ids: readonly number[]): void {
  for (const id of ids) if (isOffered(BattleConfigDataManager.Instance.getModuleData(id))) p.talents.offer(id)
}

export function offerAbilities(p: PlayerState, ids: readonly number[]): void {
  for (const id of ids) if (isOffered(BattleConfigDataManager.Instance.getInventoryData(id))) p.abilities.offer(id)
}

/** Owning a thing puts on offer whatever improves it. */
export function offerFollowUps(p: PlayerState, record: Opener | null | undefined): void {
  if (!record) return
  offerTalents(p, record.getUnlockModuleIds())
  offerAbilities(p, record.getUnlockInventoryIds())
}

/**
 * A record marked as multiplayer-only also needs a run with several players.
 */
function isOffered(record: ModuleData | InventoryData | null | undefined): boolean {
  if (!record?.isUnlocked()) return false
  return !record.isOnlyMulti() || BattleProcessManager.Instance.isMultiPlayer()
}

export function buyableSkillIds(p: PlayerState, includeMaxed: boolean): number[] {
  return p.skills.idsWhere((id, level) => {
    const skill = BattleConfigDataManager.Instance.getSkillData(id)
    // Ids below `MAX_WEAPON_ID` are weapons. One not yet owned is held back without the property,
    // while an owned one stays listed for its upgrades.
    if (!skill || (id < SkillName.MAX_WEAPON_ID && level === 0 && !p.has(P.CAN_BUY_OTHER_WEAPON))) return false
    return includeMaxed || level < skill.getSkillMaxLevel(p.index)
  })
}

export function upgradableTalentIds(p: PlayerState, includeMaxed: boolean): number[] {
  const config = BattleConfigDataManager.Instance
  // A talent without a record gets a maximum of 0, so it appears only when maxed ones are
  // included.
  return p.talents.idsWhere((id, level) => includeMaxed || level < (config.getModuleData(id)?.getMaxLevel() ?? 0))
}

export function buyableAbilityIds(p: PlayerState, includeMaxed: boolean): number[] {
  // Treasures are left out here because `buyableTreasureIds` lists them.
  const treasures = BattleConfig.RoleBlackCanBuyInventoryIds
  return p.abilities.idsWhere((id) => !treasures.includes(id) && (includeMaxed || hasRoomFor(p, id)))
}

export function buyableTreasureIds(p: PlayerState, includeMaxed: boolean): number[] {
  // Walks the configured list instead of the shelf, so the unlock and multiplayer checks that
  // normally happen on offering are made here. A treasure missing from the shelf counts as level
  // 0.
  return BattleConfig.RoleBlackCanBuyInventoryIds.filter(
    (id) => isOffered(BattleConfigDataManager.Instance.getInventoryData(id)) && (includeMaxed || hasRoomFor(p, id)),
  )
}

export function abilityLimit(ability: InventoryData): number {
  // A configured maximum of 0 means no limit.
  return ability.getMaxNum() || Infinity
}

function hasRoomFor(p: PlayerState, id: number): boolean {
  const ability = BattleConfigDataManager.Instance.getInventoryData(id)
  return !!ability && p.abilities.level(id) < abilityLimit(ability)
}

export function recommendPoints(
  p: PlayerState,
  record: { getTagTypes(): readonly TagType[] } | null | undefined,
  level: number,
): number {
  // Level 2 with two tags counted 3 and 1 gives 2 level points' worth plus 4 tag points' worth.
  // Without a record, just the level counts.
  let points = level * BattleConstConfig.LevelRecommendPoint
  for (const tag of record?.getTagTypes() ?? []) points += tagNum(p, tag) * BattleConstConfig.TagRecommendPoint
  return points
}

/** How much likelier an offer becomes for each owned item that shares a tag with it. */
export function tagWeightStep(run: RunState): number {
  // Bad luck cuts the step to a hundredth, so owned tags hardly steer the offers.
  return BattleConstConfig.TagAddWeight * (hasBadLuck(run) ? 0.01 : 1)
}

/** How much likelier an offer becomes for each level of it that is owned. */
export function levelWeightStep(run: RunState, kind: CommonIconType): number {
  // Skills keep a tenth of their step under bad luck, the other kinds a hundredth. A kind not
  // handled here gets 0, so its level has no influence.
  if (kind === CommonIconType.Skill) return BattleConstConfig.InventoryLevelAddWeight * (hasBadLuck(run) ? 0.1 : 1)
  const factor = hasBadLuck(run) ? 0.01 : 1
  if (kind === CommonIconType.Inventory) return BattleConstConfig.InventoryLevelAddWeight * factor
  return kind === CommonIconType.Module ? BattleConstConfig.ModuleLevelAddWeight * factor : 0
}

function hasBadLuck(run: RunState): boolean {
  // Any level above 0 has the same effect; the reductions don't grow with it.
  return run.erosionOf(CustomDifficultyType.BAD_LUCK) > 0
}
