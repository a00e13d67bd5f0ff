/*
 * Joins the parts of the saved profile into one object over a single shared store. The constructor
 * builds the parts in the order of their dependencies and `offerOperations` puts their operations
 * on the manager. The store is not among those parts, so its operations are passed on one by one.
 * On top of this the manager decides which unlocks have been earned, which takes results and
 * unlock lists from the parts and records from the registry.
 */
import { type OperationsOf, offerOperations } from '@/core/parts'
import { DailyChallengeData } from '@/data/records'
import { InstanceDifficulty, InstanceType, DataStoreKey as Key, type SaveFileType, SkillName } from '@/data/vocab'
import { BattleConfigDataManager } from '@/managers'
import { range } from '../range'
import { BestResults } from './best-results'
import { Controls } from './controls'
import { DeviceSettings } from './device-settings'
import { ProfileStore } from './profile-store'
import { Progress } from './progress'
import { RoomState } from './room-state'
import { Selections } from './selections'
import { Settings } from './settings'
import { Snapshots } from './snapshots'
import { earnedIds, type UnlockListKey, UnlockLists } from './unlock-lists'

/** Above it lie the shots of abilities, which no player unlocks. */
const LAST_LEARNABLE_SKILL = 3999

/**
 * Lists the types in the order in which the constructor passes the parts. A new part has to be
 * added in both places: here for its members to be known to the compiler, there for them to exist.
 */
type Parts = [BestResults, Controls, DeviceSettings, Progress, RoomState, Selections, Settings, Snapshots, UnlockLists]

// oxlint-disable-next-line typescript/no-unsafe-declaration-merging -- the constructor supplies these members
export interface DataManager extends OperationsOf<Parts> {}

/**
 * The saved profile. Each part keeps one kind of data in the shared `ProfileStore` and knows only what its constructor
 * is given. The manager offers the operations of all parts as its own, so a new one is written in its part alone.
 */
// oxlint-disable-next-line typescript/no-unsafe-declaration-merging
export class DataManager {
  /**
   * Field initialisers run before the constructor body, so the store is ready when the parts are
   * built from it.
   */
  private readonly store = new ProfileStore()

  constructor() {
    const { store } = this
    const room = new RoomState(store)
    // The order of these lines matters: selections need the unlock lists, results need the
    // selections, and `Progress` below takes both results and snapshots.
    const unlocks = new UnlockLists(store)
    const selections = new Selections(store, unlocks)
    const results = new BestResults(store, selections)
    const snapshots = new Snapshots(store)
    offerOperations<Parts>(this, [
      results,
      new Controls(store),
      new DeviceSettings(store),
      new Progress(store, results, snapshots),
      room,
      selections,
      new Settings(store),
      snapshots,
      unlocks,
    ])
  }

  /**
   * Each of these looks up the store's method at the time of the call. An operation added to the
   * store can be reached through the manager only once it has a line here.
   */
  initUserUid = (uid: string, onLoaded?: () => void) => this.store.initUserUid(uid, onLoaded)
  getUserUid = () => this.store.getUserUid()
  getUserDataFileName = (type: SaveFileType) => this.store.getUserDataFileName(type)
  getCurrentUserDataIndex = () => this.store.getCurrentUserDataIndex()
  setCurrentUserDataIndex = (slot: number) => this.store.setCurrentUserDataIndex(slot)
  getRegisterTimestamp = () => this.store.getRegisterTimestamp()
  saveNow = () => this.store.saveNow()
  whyUnsaved = () => this.store.whyUnsaved()
  holdSaving = (isHeld: boolean) => this.store.holdSaving(isHeld)
  withoutSaving = (change: () => void) => this.store.withoutSaving(change)
  clearUserData = () => this.store.clearUserData()

  update = (dt: number) => this.store.update(dt)

  /** Unlocks whatever has been earned. All is judged first, so that one unlock cannot bring about another. */
  checkAnyCanUnlocked(): void {
    const registry = BattleConfigDataManager.Instance
    const bestDifficulty = this.getCurPassedMaxInstanceDifficulty()
    const bestType = this.getCurPassedMaxInstanceType()
    // The placeholder itself is excluded and 3999 is included, so 4000 is the first id left out,
    // even if its condition is met.
    const isLearnable = (id: number) => id > SkillName.PLACEHOLDER && id <= LAST_LEARNABLE_SKILL
    // Difficulties and instance types open one step beyond the best win: a best difficulty of 2
    // gives `range(1, 3)`, and no win at all gives `range(1, 1)`. `Math.min` stops this at the
    // last regular step, so a win on `HELL` asks for nothing above it.
    const earned: [UnlockListKey, number[]][] = [
      [Key.UNLOCKED_ROLE, registry.getAllRoleIdList().filter((id) => registry.getRoleData(id)?.canUnlocked())],
      [Key.UNLOCKED_INSTANCE_DIFFICULTY, range(1, Math.min(bestDifficulty + 1, InstanceDifficulty.HELL))],
      [Key.UNLOCKED_INSTANCE_TYPE, range(1, Math.min(bestType + 1, InstanceType.BOSS_RUSH))],
      [Key.UNLOCKED_SKILL, earnedIds(registry.getSkillDataMap()).filter(isLearnable)],
      [Key.UNLOCKED_MODULE, earnedIds(registry.getModuleDataMap())],
      [Key.UNLOCKED_INVENTORY, earnedIds(registry.getInventoryDataMap())],
      [Key.UNLOCKED_CUSTOM_DIFFICULTY_TYPE, earnedIds(registry.getCustomDifficultyDataMap())],
      [Key.UNLOCKED_CUSTOM_BLESS_TYPE, earnedIds(registry.getCustomBlessDataMap())],
    ]
    // Asked first, so that the function is unlocked once and not again at every check after a win
    // on `HELL`.
    if (bestDifficulty >= InstanceDifficulty.HELL && !this.isUnlockedCustomDifficultyFunc())
      this.unlockCustomDifficultyFunc()
    // The ranges above start at 1 each time, so `unlock` is also called for ids that an earlier
    // check has already unlocked and has to bear such repeats.
    for (const [list, ids] of earned) for (const id of ids) this.unlock(list, id)
  }

  getDailyChallengeData(): DailyChallengeData {
    // A new object at each call, filled from the current time. Code that needs the same challenge
    // throughout should keep the one it got, since a later call may be filled from another time.
    const challenge = new DailyChallengeData()
    challenge.initDataWithCurTime()
    return challenge
  }
}
