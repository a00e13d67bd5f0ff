/*
 * Tallies what a player does in a run, for effects and formulas that depend on such counts. The
 * numbers live in the player's state, which each method looks up by index through `RunState.of`.
 * Most methods only read or write one field there, so a changed count reaches the stats when they
 * are next worked out. Two do more: forever values grow through `addForever`, which can announce
 * the change, and a new base HP rebuilds the whole property sum.
 */
import type { PropertyType } from '@/data/vocab'
import { addForever, rebuildProperties } from './properties'
import type { RunState } from './run-state'

/** The part of `CharaDataManager` that counts what happens in a run, a day or a streak. */
export class RunCounters {
  /**
   * Holds the run and not the players' states, because setup puts new `PlayerState` objects into
   * it; a state kept here would go stale.
   */
  constructor(private readonly run: RunState) {}

  /**
   * The stored amount is already scaled by `FOREVER_EFFECT_MULTI`: with 0.5 there, a `value` of 10
   * adds 15, and a later change of the multiplier leaves those 15 as they are. Without `announce`
   * no refresh event goes out, which spares the listeners when a value grows many times in a row.
   */
  addForeverChangedValue(player: number, key: PropertyType, value: number, announce = false): void {
    addForever(this.run.of(player), key, value, announce)
  }

  getForeverChangedValue(player: number, key: PropertyType): number {
    return this.run.of(player).forever(key)
  }

  /**
   * The live map, not a copy: later growth shows up in it, and a caller that wants a snapshot has
   * to copy it.
   */
  getRawForeverChangedValues(player: number): ReadonlyMap<PropertyType, number> {
    return this.run.of(player).foreverValues
  }

  addCountInOneDay(player: number, key: PropertyType): void {
    this.run.of(player).countToday(key)
  }

  reduceCountInOneDay(player: number, key: PropertyType): void {
    this.run.of(player).countToday(key, -1)
  }

  /** Without a key, all of them. */
  resetCountInOneDay(player: number, key?: PropertyType): void {
    // Compared with `undefined`, so that a key of 0 would still clear just its own entry.
    if (key === undefined) this.run.of(player).dayCounts.clear()
    else this.run.of(player).dayCounts.delete(key)
  }

  getCountInOneDay(player: number, key: PropertyType): number {
    return this.run.of(player).today(key)
  }

  addCharaContinusMoveTime(player: number, seconds: number): void {
    this.run.of(player).continuousMoveTime += seconds
  }

  resetCharaContinusMoveTime(player: number): void {
    this.run.of(player).continuousMoveTime = 0
  }

  /** @public */
  getCharaContinusMoveTime(player: number): number {
    return this.run.of(player).continuousMoveTime
  }

  addCritCount(player: number): void {
    this.run.of(player).critCount++
  }

  getCritCount(player: number): number {
    return this.run.of(player).critCount
  }

  /**
   * A field of its own beside `dayCounts`, so `resetCountInOneDay` does not touch it. The same
   * goes for attacks, burn kills and purchases: each needs its own reset.
   */
  addMinionDeadNum(player: number): void {
    this.run.of(player).minionDeathsToday++
  }

  resetMinionDeadNum(player: number): void {
    this.run.of(player).minionDeathsToday = 0
  }

  /** @public */
  getMinionDeadNum(player: number): number {
    return this.run.of(player).minionDeathsToday
  }

  addAttackCount(player: number): void {
    this.run.of(player).attacksToday++
  }

  resetAttackCount(player: number): void {
    this.run.of(player).attacksToday = 0
  }

  getAttackCount(player: number): number {
    return this.run.of(player).attacksToday
  }

  addBurnDamageMultiNum(player: number): void {
    this.run.of(player).burnKillsToday++
  }

  resetBurnDamageMultiNum(player: number): void {
    this.run.of(player).burnKillsToday = 0
  }

  /** @public */
  getBurnDamageMultiNum(player: number): number {
    return this.run.of(player).burnKillsToday
  }

  /** A shop that is entered again after a reload brings its `count`. */
  resetBuyInventoryCountInOneDay(player: number, count = 0): void {
    this.run.of(player).purchasesToday = count
  }

  getBuyInventoryCountInOneDay(player: number): number {
    return this.run.of(player).purchasesToday
  }

  addUnCritCount(player: number): void {
    this.run.of(player).unCritCount++
  }

  resetUnCritCount(player: number): void {
    this.run.of(player).unCritCount = 0
  }

  /** @public */
  getUnCritCount(player: number): number {
    return this.run.of(player).unCritCount
  }

  addUnLethalCount(player: number): void {
    this.run.of(player).unLethalCount++
  }

  resetUnLethalCount(player: number): void {
    this.run.of(player).unLethalCount = 0
  }

  /** @public */
  getUnLethalCount(player: number): number {
    return this.run.of(player).unLethalCount
  }

  addUnDodgeCount(player: number): void {
    this.run.of(player).unDodgeCount++
  }

  resetUnDodgeCount(player: number): void {
    this.run.of(player).unDodgeCount = 0
  }

  /** @public */
  getUnDodgeCount(player: number): number {
    return this.run.of(player).unDodgeCount
  }

  /**
   * Unlike the other streaks here, this one is read back from a save.
   */
  addUndamagedKillCount(player: number): void {
    this.run.of(player).undamagedKillCount++
  }

  resetUndamagedKillCount(player: number): void {
    this.run.of(player).undamagedKillCount = 0
  }

  getUndamagedKillCount(player: number): number {
    return this.run.of(player).undamagedKillCount
  }

  setRecentAttackEnemyUid(player: number, uid: number): void {
    const state = this.run.of(player)
    // Compares with the previous uid, so it must run before that is overwritten. Hits on enemies
    // 7, 7, 9, 7 leave counts of 1, 2, 1, 1: going back to an earlier enemy starts again.
    state.recentEnemyHits = state.recentEnemyUid === uid ? state.recentEnemyHits + 1 : 1
    state.recentEnemyUid = uid
  }

  getRecentAttackEnemyUid(player: number): number {
    return this.run.of(player).recentEnemyUid
  }

  getRecentAttackEnemyCount(player: number): number {
    return this.run.of(player).recentEnemyHits
  }

  getHurtTime(player: number): number {
    return this.run.of(player).data.hurtTime
  }

  /**
   * Replaces the earlier override and does not add to it. It is stored before the rebuild, since
   * the rebuild emits the refresh event and listeners should find the new value.
   */
  setBaseHpChangedValue(player: number, value: number): void {
    this.run.of(player).baseHpOverride = value
    rebuildProperties(this.run.of(player))
  }

  /** @public */
  getBaseHpChangedValue(player: number): number {
    return this.run.of(player).baseHpOverride
  }

  setCurseSkillLevel(player: number, level: number): void {
    this.run.of(player).curseSkillLevel = level
  }

  getCurseSkillLevel(player: number): number {
    return this.run.of(player).curseSkillLevel
  }
}
