/*
 * Keeps the player's unlocked ids as one "_"-joined text per list in the profile store, and serves
 * them as text, as number arrays or as membership tests. Reads go through `rawList`, which falls
 * back to the list's start while nothing is stored, and mostly on to `ownIds`, which reuses its
 * parsed set until the text changes. `unlock` extends text and set together, queues the pop-up and
 * then emits the event. The queue and both caches live in memory only.
 */
import { EventKey, DataStoreKey as Key, UnlockResultType } from '@/data/vocab'
import { BattleConfigDataManager, EventManager, ReportManager } from '@/managers'
import type { ProfileStore } from './profile-store'

type Records = ReadonlyMap<number, { canUnlocked(): boolean }>

/**
 * Without `popup` an unlock is neither queued for the player nor reported, whatever `isReported`
 * says.
 */
interface UnlockList {
  /** What a new profile holds: fixed ids, or those of the records whose condition is met. */
  start: string | (() => Records)
  event: EventKey
  popup?: UnlockResultType
  isReported?: boolean
}

/**
 * A function, so that the manager is looked up when a start is derived and not while this module
 * loads.
 */
const registry = () => BattleConfigDataManager.Instance

const LISTS = {
  [Key.UNLOCKED_ROLE]: { start: '101', event: EventKey.UNLOCK_ROLE, popup: UnlockResultType.ROLE, isReported: true },
  [Key.UNLOCKED_INSTANCE_DIFFICULTY]: {
    start: '1_2',
    event: EventKey.UNLOCKED_INSTANCE_DIFFICULTY,
    popup: UnlockResultType.INSTANCE_DIFFICULTY,
    isReported: true,
  },
  [Key.UNLOCKED_INSTANCE_TYPE]: {
    start: '1_9999_9998',
    event: EventKey.UNLOCKED_INSTANCE_TYPE,
    popup: UnlockResultType.INSTANCE_TYPE,
  },
  [Key.UNLOCKED_SKILL]: {
    start: () => registry().getSkillDataMap(),
    event: EventKey.UNLOCKED_SKILL,
    popup: UnlockResultType.SKILL,
    isReported: true,
  },
  [Key.UNLOCKED_MODULE]: {
    start: () => registry().getModuleDataMap(),
    event: EventKey.UNLOCKED_MODULE,
    popup: UnlockResultType.MODULE,
    isReported: true,
  },
  [Key.UNLOCKED_INVENTORY]: {
    start: () => registry().getInventoryDataMap(),
    event: EventKey.UNLOCKED_INVENTORY,
    popup: UnlockResultType.INVENTORY,
    isReported: true,
  },
  [Key.UNLOCKED_CUSTOM_DIFFICULTY_TYPE]: { start: '1_2', event: EventKey.UNLOCKED_CUSTOM_DIFFICULTY_TYPE },
  [Key.UNLOCKED_CUSTOM_BLESS_TYPE]: { start: '1_2_3_12', event: EventKey.UNLOCKED_CUSTOM_BLESS_TYPE },
}

export type UnlockListKey = keyof typeof LISTS

/** The ids of the records whose condition is met now, in table order. */
export function earnedIds(records: Records): number[] {
  return [...records].filter(([, record]) => record.canUnlocked()).map(([id]) => id)
}

/** What the player has unlocked. The lists only grow; their getters return new lists. @public */
export class UnlockLists {
  private readonly derivedStarts = new Map<UnlockListKey, string>()
  /**
   * The last parse of each list beside the text it came from. An entry counts only while that text
   * equals the current one, so a text that changes in the store by another way is simply parsed
   * again.
   */
  private readonly parsed = new Map<UnlockListKey, { raw: string; ids: Set<number> }>()
  private readonly _unlockWaitingMap = new Map<UnlockResultType, number[]>()

  constructor(private readonly store: ProfileStore) {}

  getUnlockedRoleIdsRaw = () => this.rawList(Key.UNLOCKED_ROLE)
  getUnlockedRoleIds = () => this.listOf(Key.UNLOCKED_ROLE)
  unlockRole = (id: number) => this.unlock(Key.UNLOCKED_ROLE, id)

  getUnlockedInstanceDifficultysRaw = () => this.rawList(Key.UNLOCKED_INSTANCE_DIFFICULTY)
  getUnlockedInstanceDifficultys = () => this.listOf(Key.UNLOCKED_INSTANCE_DIFFICULTY)
  unlockInstanceDifficulty = (id: number) => this.unlock(Key.UNLOCKED_INSTANCE_DIFFICULTY, id)

  getUnlockedInstanceTypesRaw = () => this.rawList(Key.UNLOCKED_INSTANCE_TYPE)
  getUnlockedInstanceTypes = () => this.listOf(Key.UNLOCKED_INSTANCE_TYPE)
  unlockInstanceType = (id: number) => this.unlock(Key.UNLOCKED_INSTANCE_TYPE, id)

  getUnlockedSkillIdsRaw = () => this.rawList(Key.UNLOCKED_SKILL)
  getUnlockedSkillIds = () => this.listOf(Key.UNLOCKED_SKILL)
  unlockSkill = (id: number) => this.unlock(Key.UNLOCKED_SKILL, id)

  getUnlockedModuleIdsRaw = () => this.rawList(Key.UNLOCKED_MODULE)
  getUnlockedModuleIds = () => this.listOf(Key.UNLOCKED_MODULE)
  unlockModule = (id: number) => this.unlock(Key.UNLOCKED_MODULE, id)

  getUnlockedInventoryIdsRaw = () => this.rawList(Key.UNLOCKED_INVENTORY)
  getUnlockedInventoryIds = () => this.listOf(Key.UNLOCKED_INVENTORY)
  unlockInventory = (id: number) => this.unlock(Key.UNLOCKED_INVENTORY, id)

  getUnlockedCustomDifficultyTypesRaw = () => this.rawList(Key.UNLOCKED_CUSTOM_DIFFICULTY_TYPE)
  getUnlockedCustomDifficultyTypes = () => this.listOf(Key.UNLOCKED_CUSTOM_DIFFICULTY_TYPE)
  unlockCustomDifficultyType = (id: number) => this.unlock(Key.UNLOCKED_CUSTOM_DIFFICULTY_TYPE, id)

  getUnlockedCustomBlessTypesRaw = () => this.rawList(Key.UNLOCKED_CUSTOM_BLESS_TYPE)
  getUnlockedCustomBlessTypes = () => this.listOf(Key.UNLOCKED_CUSTOM_BLESS_TYPE)
  unlockCustomBlessType = (id: number) => this.unlock(Key.UNLOCKED_CUSTOM_BLESS_TYPE, id)

  hasUnlocked(key: UnlockListKey, id: number): boolean {
    return this.ownIds(key).has(id)
  }

  isUnlockedCustomDifficultyFunc(): boolean {
    return this.store.getText(Key.UNLOCKED_CUSTOM_DIFFICULTY_FUNC) === 'true'
  }

  unlockCustomDifficultyFunc(): void {
    this.store.set(Key.UNLOCKED_CUSTOM_DIFFICULTY_FUNC, true)
    EventManager.Instance.emit(EventKey.UNLOCKED_CUSTOM_DIFFICULTY_FUNC)
  }

  /** What has been unlocked and not yet shown to the player. */
  getUnlockWaitingMap(): ReadonlyMap<UnlockResultType, readonly number[]> {
    // This is the live map, so `clearUnlockWaitingMap` also empties it for a caller who still
    // holds it.
    return this._unlockWaitingMap
  }

  /**
   * Appends despite its name: ids already waiting under the type stay, and a repeated id is queued
   * twice. Each call stores a new array, so one fetched earlier does not change.
   */
  setUnlockWaitingMap(type: UnlockResultType, id: number): void {
    this._unlockWaitingMap.set(type, [...(this._unlockWaitingMap.get(type) ?? []), id])
  }

  clearUnlockWaitingMap(): void {
    this._unlockWaitingMap.clear()
  }

  /**
   * Adds the id at the end. An id that is there already causes no write, event, pop-up or report.
   * The whole list is stored and not just the addition: role 102 on a new profile turns the start
   * "101" into "101_102", and from then on the stored text replaces the start.
   */
  unlock(key: UnlockListKey, id: number): void {
    const ids = this.ownIds(key)
    if (ids.has(id)) return
    const raw = ids.size > 0 ? `${this.rawList(key)}_${id}` : String(id)
    // `ids.add` alters the cached set in place, so the text is renewed with it: the old text must
    // not stand beside a set that already holds the new id.
    this.parsed.set(key, { raw, ids: ids.add(id) })
    this.store.set(key, raw)

    const { event, popup, isReported }: UnlockList = LISTS[key]
    if (popup) this.setUnlockWaitingMap(popup, id)
    // Emitted after the list is updated, so that a listener can already read the new id from it.
    EventManager.Instance.emit(event)
    if (popup && isReported) ReportManager.Instance.reportUnlock(popup, id)
  }

  private rawList(key: UnlockListKey): string {
    return this.store.getText(key) || this.startOf(key)
  }
  private listOf(key: UnlockListKey): number[] {
    return [...this.ownIds(key)]
  }

  /**
   * A derived list is worked out once in a visit, so that what is earned later still comes through the sweep and its
   * pop-up. The profile holds it only from the first unlock on.
   */
  private startOf(key: UnlockListKey): string {
    const { start }: UnlockList = LISTS[key]
    if (typeof start === 'string') return start
    // An empty cached text does not count, so while no record qualifies the conditions are checked
    // again at each call.
    const derived = this.derivedStarts.get(key) || earnedIds(start()).join('_')
    this.derivedStarts.set(key, derived)
    return derived
  }

  private ownIds(key: UnlockListKey): Set<number> {
    const raw = this.rawList(key)
    const known = this.parsed.get(key)
    if (known?.raw === raw) return known.ids
    // Pieces that are not numbers are dropped, so an empty text gives an empty set. Repeats
    // collapse: "1_2_2" gives 1 and 2.
    const ids = new Set(
      raw
        .split('_')
        .map((piece) => Number.parseInt(piece, 10))
        .filter(Number.isFinite),
    )
    this.parsed.set(key, { raw, ids })
    return ids
  }
}
