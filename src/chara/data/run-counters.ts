import type { PropertyType } from '@/data/vocab'
import { addForever, rebuildProperties } from './properties'
import { StatQueries } from './stat-queries'

/** The part of `CharaDataManager` that counts what happens in a run, a day or a streak. */
export class RunCounters extends StatQueries {
  addForeverChangedValue(player: number, key: PropertyType, value: number, rebuild = false): void {
    addForever(this.of(player), key, value, rebuild)
  }

  getForeverChangedValue(player: number, key: PropertyType): number {
    return this.of(player).forever(key)
  }

  getRawForeverChangedValues(player: number): ReadonlyMap<PropertyType, number> {
    return this.of(player).foreverValues
  }

  addCountInOneDay(player: number, key: PropertyType): void {
    this.of(player).countToday(key)
  }

  reduceCountInOneDay(player: number, key: PropertyType): void {
    this.of(player).countToday(key, -1)
  }

  /** Without a key, all of them. */
  resetCountInOneDay(player: number, key?: PropertyType): void {
    if (key === undefined) this.of(player).dayCounts.clear()
    else this.of(player).dayCounts.delete(key)
  }

  getCountInOneDay(player: number, key: PropertyType): number {
    return this.of(player).today(key)
  }

  addCharaContinusMoveTime(player: number, seconds: number): void {
    this.of(player).continuousMoveTime += seconds
  }

  resetCharaContinusMoveTime(player: number): void {
    this.of(player).continuousMoveTime = 0
  }

  getCharaContinusMoveTime(player: number): number {
    return this.of(player).continuousMoveTime
  }

  addCritCount(player: number): void {
    this.of(player).critCount++
  }

  getCritCount(player: number): number {
    return this.of(player).critCount
  }

  addMinionDeadNum(player: number): void {
    this.of(player).minionDeathsToday++
  }

  resetMinionDeadNum(player: number): void {
    this.of(player).minionDeathsToday = 0
  }

  getMinionDeadNum(player: number): number {
    return this.of(player).minionDeathsToday
  }

  addAttackCount(player: number): void {
    this.of(player).attacksToday++
  }

  resetAttackCount(player: number): void {
    this.of(player).attacksToday = 0
  }

  getAttackCount(player: number): number {
    return this.of(player).attacksToday
  }

  addBurnDamageMultiNum(player: number): void {
    this.of(player).burnKillsToday++
  }

  resetBurnDamageMultiNum(player: number): void {
    this.of(player).burnKillsToday = 0
  }

  getBurnDamageMultiNum(player: number): number {
    return this.of(player).burnKillsToday
  }

  resetBuyInventoryCountInOneDay(player: number): void {
    this.of(player).purchasesToday = 0
  }

  getBuyInventoryCountInOneDay(player: number): number {
    return this.of(player).purchasesToday
  }

  addUnCritCount(player: number): void {
    this.of(player).unCritCount++
  }

  resetUnCritCount(player: number): void {
    this.of(player).unCritCount = 0
  }

  getUnCritCount(player: number): number {
    return this.of(player).unCritCount
  }

  addUnLethalCount(player: number): void {
    this.of(player).unLethalCount++
  }

  resetUnLethalCount(player: number): void {
    this.of(player).unLethalCount = 0
  }

  getUnLethalCount(player: number): number {
    return this.of(player).unLethalCount
  }

  addUnDodgeCount(player: number): void {
    this.of(player).unDodgeCount++
  }

  resetUnDodgeCount(player: number): void {
    this.of(player).unDodgeCount = 0
  }

  getUnDodgeCount(player: number): number {
    return this.of(player).unDodgeCount
  }

  addUndamagedKillCount(player: number): void {
    this.of(player).undamagedKillCount++
  }

  resetUndamagedKillCount(player: number): void {
    this.of(player).undamagedKillCount = 0
  }

  getUndamagedKillCount(player: number): number {
    return this.of(player).undamagedKillCount
  }

  setRecentAttackEnemyUid(player: number, uid: number): void {
    const state = this.of(player)
    state.recentEnemyHits = state.recentEnemyUid === uid ? state.recentEnemyHits + 1 : 1
    state.recentEnemyUid = uid
  }

  getRecentAttackEnemyUid(player: number): number {
    return this.of(player).recentEnemyUid
  }

  getRecentAttackEnemyCount(player: number): number {
    return this.of(player).recentEnemyHits
  }

  getHurtTime(player: number): number {
    return this.of(player).data.hurtTime
  }

  setBaseHpChangedValue(player: number, value: number): void {
    this.of(player).baseHpOverride = value
    rebuildProperties(this.of(player))
  }

  getBaseHpChangedValue(player: number): number {
    return this.of(player).baseHpOverride
  }

  setCurseSkillLevel(player: number, level: number): void {
    this.of(player).curseSkillLevel = level
  }

  getCurseSkillLevel(player: number): number {
    return this.of(player).curseSkillLevel
  }
}
