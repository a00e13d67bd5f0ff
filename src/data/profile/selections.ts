/*
 * Turns each choice into an entry of the profile store, with the character index in the key where
 * the players choose separately. Setters that look at locks do not refuse a locked choice but
 * store a fallback, and they emit their event after storing, so that listeners read the final
 * value. Counts are cut to the registry's limits only when read, and the totals build on those
 * reads.
 */
import {
  CustomBlessType,
  CustomDifficultyType,
  EventKey,
  InstanceDifficulty,
  InstanceType,
  DataStoreKey as Key,
  SkillType,
} from '@/data/vocab'
import { BattleConfigDataManager, EventManager } from '@/managers'
import { range } from '../range'
import { currentRun } from '../run/current-run'
import { keyOf, type ProfileStore } from './profile-store'
import type { UnlockListKey, UnlockLists } from './unlock-lists'

const DEFAULT_ROLE = 101
const DEFAULT_ROLE_PARTNER = 109

/** The map whose palette the run setup screens borrow. */
const INTERFACE_MAPS: Partial<Record<InstanceType, number>> = {
  [InstanceType.MAIN]: 1001,
  [InstanceType.EPISODE_2]: 2002,
  [InstanceType.EPISODE_3]: 3002,
  [InstanceType.EPISODE_4]: 4003,
  [InstanceType.HIDDEN]: 5001,
  [InstanceType.BOSS_RUSH]: 6604,
  [InstanceType.TRAIN]: 9999,
}

/**
 * A function, so that the instance is asked for at each use and not while the modules are still
 * loading.
 */
const registry = () => BattleConfigDataManager.Instance

/**
 * What the players have chosen for the next run. Locks are checked when a value is set, never when it is read; online
 * only with `checkOnline`, since the other side's choices arrive through the same setters.
 */
export class Selections {
  constructor(
    private readonly store: ProfileStore,
    private readonly unlocks: UnlockLists,
  ) {}

  setSelectRoleId(charaIndex: number, roleId: number): void {
    this.store.set(keyOf(Key.SELECT_ROLE_ID, charaIndex), roleId)
  }
  getSelectRoleId(charaIndex: number): number {
    return this.store.getInteger(keyOf(Key.SELECT_ROLE_ID, charaIndex), DEFAULT_ROLE)
  }
  bindWeapon(charaIndex: number, roleId: number, skillId: number): void {
    this.store.set(keyOf(Key.BINDED_WEAPON, charaIndex, roleId), skillId)
  }

  /** By default the character's first unlocked weapon; 0 when there is none. */
  getBindedWeaponSkillId(charaIndex: number, roleId: number): number {
    // Ids without skill data fail the type test and are passed over. The order of the character's
    // skill list decides which weapon comes first.
    const isOwnWeapon = (id: number) =>
      registry().getSkillData(id)?.getSkillType() === SkillType.Main && this.unlocks.hasUnlocked(Key.UNLOCKED_SKILL, id)
    const bound = this.store.getInteger(keyOf(Key.BINDED_WEAPON, charaIndex, roleId))
    // A bound weapon needs only to be known to the registry. Its type and lock are looked at just
    // for the fallback below.
    if (registry().getSkillData(bound)) return bound
    return registry().getRoleData(roleId)?.getCanLearnSkillIdList().find(isOwnWeapon) ?? 0
  }

  bindSubRole(charaIndex: number, roleId: number, subRoleId: number): void {
    this.store.set(keyOf(Key.BINDED_SUB_ROLE, charaIndex, roleId), subRoleId)
  }

  getBindedSubRoleId(charaIndex: number, roleId: number): number {
    // Keeps a character from being its own default partner: 101 gets 109, and all others get 101.
    const partner = roleId === DEFAULT_ROLE ? DEFAULT_ROLE_PARTNER : DEFAULT_ROLE
    return this.store.getInteger(keyOf(Key.BINDED_SUB_ROLE, charaIndex, roleId), partner)
  }

  setSelectInstanceType(type: InstanceType, checkOnline = false): void {
    const isAllowed = !this.checksLocks(checkOnline) || this.unlocks.hasUnlocked(Key.UNLOCKED_INSTANCE_TYPE, type)
    // A locked type becomes MAIN. The event follows in either case, also when the stored value
    // stays the same.
    this.store.set(Key.SELECT_INSTANCE_TYPE, isAllowed ? type : InstanceType.MAIN)
    EventManager.Instance.emit(EventKey.INSTANCE_TYPE_CHANGE)
  }

  getSelectInstanceType(): InstanceType {
    return this.store.getInteger(Key.SELECT_INSTANCE_TYPE, InstanceType.MAIN)
  }
  getSelectInstanceTypeUIMapAssetId(): number {
    // Types without an entry in the table give 0.
    return INTERFACE_MAPS[this.getSelectInstanceType()] ?? 0
  }

  setSelectInstanceDifficulty(difficulty: InstanceDifficulty, checkOnline = false): void {
    const isAllowed =
      !this.checksLocks(checkOnline) || this.unlocks.hasUnlocked(Key.UNLOCKED_INSTANCE_DIFFICULTY, difficulty)
    this.store.set(Key.SELECT_INSTANCE_DIFFICULTY, isAllowed ? difficulty : InstanceDifficulty.NORMAL)
    EventManager.Instance.emit(EventKey.INSTANCE_DIFFICULTY_CHANGE)
  }

  getSelectInstanceDifficulty(): InstanceDifficulty {
    return this.store.getInteger(Key.SELECT_INSTANCE_DIFFICULTY, InstanceDifficulty.NORMAL)
  }

  setCustomDifficultyCount(type: CustomDifficultyType, count: number, checkOnline = false, skipCheck = false): void {
    // With skipCheck the count is stored whatever the locks say. Otherwise a locked option is set
    // to 0, which also replaces an earlier count.
    const isAllowed = skipCheck || this.allowsOption(Key.UNLOCKED_CUSTOM_DIFFICULTY_TYPE, type, checkOnline)
    this.store.set(keyOf(Key.CUSTOM_DIFFICULTY_VALUE, type), isAllowed ? count : 0)
    EventManager.Instance.emit(EventKey.CUSTOM_DIFFICULTY_CHANGE)
  }

  getCustomDifficultyCount(type: CustomDifficultyType): number {
    // A stored 5 with a maximum of 3 reads as 3, and a type unknown to the registry reads as 0.
    // The stored number itself stays as it is.
    const limit = registry().getCustomDifficultyData(type)?.getMaxCount() ?? 0
    return Math.min(this.store.getInteger(keyOf(Key.CUSTOM_DIFFICULTY_VALUE, type)), limit)
  }

  getTotalCustomDifficultyValue(): number {
    let total = 0
    // Goes through the registry's options, so a stored count of any other type adds nothing. Two
    // levels of an option that costs 3 points add 6.
    for (const [type, option] of registry().getCustomDifficultyDataMap())
      total += this.getCustomDifficultyCount(type) * option.getCostPoint()
    return total
  }

  resetCustomDifficulty(): void {
    // MAX marks the end of the types and is no option itself. The event comes once, after the
    // loop, so listeners never see a half-finished reset.
    for (const type of range(1, CustomDifficultyType.MAX - 1))
      this.store.forget(keyOf(Key.CUSTOM_DIFFICULTY_VALUE, type))
    EventManager.Instance.emit(EventKey.CUSTOM_DIFFICULTY_CHANGE)
  }

  setCustomBlessCount(
    charaIndex: number,
    type: CustomBlessType,
    count: number,
    checkOnline = false,
    skipCheck = false,
  ): void {
    // The same rule as for the difficulty options, but the count belongs to one character, and the
    // event carries the index to tell whose blessings changed.
    const isAllowed = skipCheck || this.allowsOption(Key.UNLOCKED_CUSTOM_BLESS_TYPE, type, checkOnline)
    this.store.set(keyOf(Key.CUSTOM_BLESS_VALUE, charaIndex, type), isAllowed ? count : 0)
    EventManager.Instance.emit(EventKey.CUSTOM_BLESS_CHANGE, charaIndex)
  }

  getCustomBlessCount(charaIndex: number, type: CustomBlessType): number {
    // Cut to the maximum at reading, as with the difficulty options, so the total below never
    // counts more than the registry allows.
    const limit = registry().getCustomBlessData(type)?.getMaxCount() ?? 0
    return Math.min(this.store.getInteger(keyOf(Key.CUSTOM_BLESS_VALUE, charaIndex, type)), limit)
  }

  getTotalCustomBlessValue(charaIndex: number): number {
    let total = 0
    for (const [type, blessing] of registry().getCustomBlessDataMap())
      total += this.getCustomBlessCount(charaIndex, type) * blessing.getCostPoint()
    return total
  }

  resetCustomBless(charaIndex: number): void {
    for (const type of range(1, CustomBlessType.MAX - 1))
      this.store.forget(keyOf(Key.CUSTOM_BLESS_VALUE, charaIndex, type))
    EventManager.Instance.emit(EventKey.CUSTOM_BLESS_CHANGE, charaIndex)
  }

  setDailyChallengeOn(on: boolean): void {
    this.store.set(Key.DAILY_CHALLENGE_ON, on)
    EventManager.Instance.emit(EventKey.DAILY_CHALLENGE_ON_CHANGE)
  }

  isDailyChallengeOn(): boolean {
    // Stored as text: anything but 'true', a missing entry included, means off.
    return this.store.getText(Key.DAILY_CHALLENGE_ON) === 'true'
  }

  private checksLocks(checkOnline: boolean): boolean {
    // Offline the locks count whatever is passed. Online, a call without the flag goes through
    // unchecked.
    return checkOnline || !currentRun().isOnline()
  }

  /**
   * Where locks count, two things are needed: the custom difficulty feature as a whole and the
   * single option in its list. Blessings depend on that same feature.
   */
  private allowsOption(list: UnlockListKey, type: number, checkOnline: boolean): boolean {
    return (
      !this.checksLocks(checkOnline) ||
      (this.unlocks.isUnlockedCustomDifficultyFunc() && this.unlocks.hasUnlocked(list, type))
    )
  }
}
