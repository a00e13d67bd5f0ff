/*
 * Gives shops and choice screens one entry point to a player's build, by player index. Calls look
 * up the player's state in the shared run and pass it to build for changes, to offers for what can
 * be shown, to measures for counts or to economy for refreshes and deletions; simple reads and the
 * tag weights are handled in place. The object holds nothing but the run, so it has no copy that
 * could go stale.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { type CommonIconType, EventKey, type TagType } from '@/data/vocab'
import { BattleConfigDataManager, EventManager } from '@/managers'
import * as build from './build'
import * as economy from './economy'
import * as offers from './offers'
import type { RunState } from './run-state'
import * as measures from './stats/measures'

/** The part of `CharaDataManager` that shops and choice screens work with. Modules are talents, inventories abilities. */
export class BuildLedger {
  constructor(private readonly run: RunState) {}

  // Weapons and skills

  buySkill(player: number, id: number, free = false, setLevel?: number | null): boolean {
    // False means that the id is unknown or the price could not be paid. setLevel gives the target
    // level itself; without it the skill rises by one.
    return build.buySkill(this.run.of(player), id, free, setLevel)
  }

  getSkillLevel(player: number, id: number): number {
    return this.run.of(player).skills.level(id)
  }

  /** @public */
  getOwnedWeaponNum(player: number): number {
    return measures.weaponCount(this.run.of(player))
  }

  getOwnedSkillNum(player: number): number {
    return measures.skillCount(this.run.of(player))
  }

  getCanBuySkillIdList(player: number, includeMaxed = false): number[] {
    return offers.buyableSkillIds(this.run.of(player), includeMaxed)
  }

  /**
   * A skill that is locked already keeps its first day, and the stats are rebuilt either way.
   */
  addLockedSkillId(player: number, id: number, day = 0): void {
    build.lock(this.run.of(player), this.run.of(player).skills, id, day)
  }

  removeLockedSkillId(player: number, id: number): void {
    build.unlock(this.run.of(player), this.run.of(player).skills, id)
  }

  /**
   * A fresh array, so the caller can unlock skills while going through it.
   */
  getLockedSkillIds(player: number): number[] {
    return [...this.run.of(player).skills.locks.keys()]
  }

  /**
   * 0 stands for a skill without a lock.
   */
  getLockedSkillDay(player: number, id: number): number {
    return this.run.of(player).skills.locks.get(id) ?? 0
  }

  /**
   * The live map from skill id to the day of its lock: later locks show up in it, and a caller
   * that needs a fixed state must copy it.
   */
  getRawLockedSkillIds(player: number): ReadonlyMap<number, number> {
    return this.run.of(player).skills.locks
  }

  /**
   * Presence in this live map is what lets a skill be bought at a price; the value is its level.
   */
  getRawOwnedSkillIds(player: number): ReadonlyMap<number, number> {
    return this.run.of(player).skills.levels
  }

  getOwnedSkillIdList(player: number): number[] {
    return [...this.run.of(player).skills.ownedIds()]
  }

  getSkillRecommendPoint(player: number, id: number): number {
    return offers.recommendPoints(
      this.run.of(player),
      BattleConfigDataManager.Instance.getSkillData(id),
      this.run.of(player).skills.level(id),
    )
  }

  // Talents

  upgradeModule(player: number, id: number, addIfAbsent = false, setLevel?: number | null): void {
    build.upgradeTalent(this.run.of(player), id, addIfAbsent, setLevel)
  }

  /**
   * Stores level 0, rebuilds the stats and tells an online peer; an unknown id is only logged.
   */
  deleteModule(player: number, id: number): void {
    build.giveUpTalent(this.run.of(player), id)
  }

  getModuleLevel(player: number, id: number): number {
    return this.run.of(player).talents.level(id)
  }

  getOwnedModuleNum(player: number): number {
    return measures.talentCount(this.run.of(player))
  }

  /** @public */
  getOwnedModuleTotalLevel(player: number): number {
    return this.run.of(player).talents.totalLevel()
  }

  getCanUpgradeModuleIdList(player: number, includeMaxed = false): number[] {
    return offers.upgradableTalentIds(this.run.of(player), includeMaxed)
  }

  addLockedModuleId(player: number, id: number, day = 0): void {
    build.lock(this.run.of(player), this.run.of(player).talents, id, day)
  }

  removeLockedModuleId(player: number, id: number): void {
    build.unlock(this.run.of(player), this.run.of(player).talents, id)
  }

  /**
   * The ids come in the order of locking, since a Map keeps insertion order and a repeated lock
   * does not move its key.
   */
  getLockedModuleIds(player: number): number[] {
    return [...this.run.of(player).talents.locks.keys()]
  }

  getLockedModuleDay(player: number, id: number): number {
    return this.run.of(player).talents.locks.get(id) ?? 0
  }

  getRawLockedModuleIds(player: number): ReadonlyMap<number, number> {
    return this.run.of(player).talents.locks
  }

  getRawOwnedModuleIds(player: number): ReadonlyMap<number, number> {
    return this.run.of(player).talents.levels
  }

  getOwnedModuleIdList(player: number): number[] {
    return [...this.run.of(player).talents.ownedIds()]
  }

  getModuleRecommendPoint(player: number, id: number): number {
    return offers.recommendPoints(
      this.run.of(player),
      BattleConfigDataManager.Instance.getModuleData(id),
      this.run.of(player).talents.level(id),
    )
  }

  // Abilities

  buyInventory(player: number, id: number, free = false, setCount?: number | null): boolean {
    // A paid purchase counts toward the day's purchases, a free one does not. setCount is the
    // number of copies to reach, not to add: 3 with one copy owned gives 3, if the limit allows
    // it.
    return build.buyAbility(this.run.of(player), id, free, setCount)
  }

  deleteInventory(player: number, id: number): void {
    build.giveUpAbility(this.run.of(player), id)
  }

  /**
   * An ability's level is its number of copies, which is why buying one more raises it by one.
   */
  getInventoryNum(player: number, id: number): number {
    return this.run.of(player).abilities.level(id)
  }

  getOwnedInventoryNum(player: number): number {
    return measures.abilityCount(this.run.of(player))
  }

  /** @public */
  getOwnedInventoryTotalLevel(player: number): number {
    return this.run.of(player).abilities.totalLevel()
  }

  getCanBuyInventoryIdList(player: number, includeMaxed = false): number[] {
    return offers.buyableAbilityIds(this.run.of(player), includeMaxed)
  }

  /**
   * buyInventory accepts the configured treasure ids even when the abilities shelf does not list
   * them.
   */
  getCanBuyInventoryIdListInBlack(player: number, includeMaxed = false): number[] {
    return offers.buyableTreasureIds(this.run.of(player), includeMaxed)
  }

  addLockedInventoryId(player: number, id: number, day = 0): void {
    build.lock(this.run.of(player), this.run.of(player).abilities, id, day)
  }

  removeLockedInventoryId(player: number, id: number): void {
    build.unlock(this.run.of(player), this.run.of(player).abilities, id)
  }

  getLockedInventoryIds(player: number): number[] {
    return [...this.run.of(player).abilities.locks.keys()]
  }

  /**
   * The day enters the price of a paid purchase, where a missing lock counts as 0 as well.
   */
  getLockedInventoryDay(player: number, id: number): number {
    return this.run.of(player).abilities.locks.get(id) ?? 0
  }

  getRawLockedInventoryIds(player: number): ReadonlyMap<number, number> {
    return this.run.of(player).abilities.locks
  }

  getRawOwnedInventoryIds(player: number): ReadonlyMap<number, number> {
    return this.run.of(player).abilities.levels
  }

  getOwnedInventoryIdList(player: number): number[] {
    return [...this.run.of(player).abilities.ownedIds()]
  }

  getInventoryRecommendPoint(player: number, id: number): number {
    return offers.recommendPoints(
      this.run.of(player),
      BattleConfigDataManager.Instance.getInventoryData(id),
      this.run.of(player).abilities.level(id),
    )
  }

  /**
   * Also drops the lock, so a struck ability leaves the locked list. Striking it again keeps the
   * first day.
   */
  addDeletedInventoryId(player: number, id: number): void {
    build.strikeAbility(this.run.of(player), id)
  }

  getDeletedInventoryIds(player: number): number[] {
    return [...this.run.of(player).deletedAbilities.keys()]
  }

  /**
   * Maps each struck id to the day on which it was struck.
   */
  getRawDeletedInventoryIds(player: number): ReadonlyMap<number, number> {
    return this.run.of(player).deletedAbilities
  }

  getDeletedInventoryNum(player: number): number {
    return measures.deletedCount(this.run.of(player))
  }

  /** @public */
  getOwnedDeletedInventoryLevel(player: number): number {
    return measures.deletedLevels(this.run.of(player))
  }

  // Tickets and weights

  getFreeRefreshTime(player: number): number {
    return this.run.of(player).freeRefreshes
  }

  /**
   * The count is signed; useFreeRefresh passes -1 to the same function.
   */
  addFreeRefresh(player: number, count: number): void {
    economy.changeFreeRefreshes(this.run.of(player), count)
  }

  useFreeRefresh(player: number): void {
    economy.changeFreeRefreshes(this.run.of(player), -1)
  }

  getDeleteTime(player: number): number {
    return this.run.of(player).deletions
  }

  addDeleteTime(player: number, count: number): void {
    economy.changeDeletions(this.run.of(player), count)
  }

  useDeleteTime(player: number): void {
    economy.useDeletion(this.run.of(player))
  }

  getAddTagWeightTime(player: number): number {
    return this.run.of(player).addWeightTickets
  }

  /**
   * Expects a ticket to be left, since the count is lowered without a test. Changing the weight is
   * a separate call to addWeightTag.
   */
  useAddTagWeightTime(player: number): void {
    this.run.of(player).addWeightTickets--
    EventManager.Instance.emit(EventKey.CHANGE_TAG_WEIGHT_TIME_CHANGE)
  }

  /**
   * Picks of the same tag add up: with a step of 2, two picks store 4. No event goes out here.
   */
  addWeightTag(player: number, tag: TagType): void {
    const weights = this.run.of(player).addWeightTags
    weights.set(tag, (weights.get(tag) ?? 0) + BattleConstConfig.OnceAddWeightTagValue)
  }

  /**
   * A tag without a pick reads as 1.
   */
  getAddWeightTagRate(player: number, tag: TagType): number {
    return this.run.of(player).addWeightTags.get(tag) ?? 1
  }

  getRawAddWeightTags(player: number): ReadonlyMap<TagType, number> {
    return this.run.of(player).addWeightTags
  }

  getReduceTagWeightTime(player: number): number {
    return this.run.of(player).reduceWeightTickets
  }

  /**
   * Sends the same event as the other kind of ticket, with no payload, so listeners cannot tell
   * from it which count changed.
   */
  useReduceTagWeightTime(player: number): void {
    this.run.of(player).reduceWeightTickets--
    EventManager.Instance.emit(EventKey.CHANGE_TAG_WEIGHT_TIME_CHANGE)
  }

  /**
   * Kept in a map of its own, so raising and reducing the same tag do not cancel out here.
   */
  reduceWeightTag(player: number, tag: TagType): void {
    const weights = this.run.of(player).reduceWeightTags
    weights.set(tag, (weights.get(tag) ?? 0) + BattleConstConfig.OnceReduceWeightTagValue)
  }

  getReduceWeightTagRate(player: number, tag: TagType): number {
    return this.run.of(player).reduceWeightTags.get(tag) ?? 1
  }

  getRawReduceWeightTags(player: number): ReadonlyMap<TagType, number> {
    return this.run.of(player).reduceWeightTags
  }

  /**
   * Depends on the whole run and not on one player.
   */
  getTagAddWeight(): number {
    return offers.tagWeightStep(this.run)
  }

  getLevelAddWeight(kind: CommonIconType): number {
    return offers.levelWeightStep(this.run, kind)
  }
}
