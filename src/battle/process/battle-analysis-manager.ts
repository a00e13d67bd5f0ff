/*
 * Adds up damage, healing, movement, kills and gains as they are reported, and hands out the
 * totals. Run damage and day values are kept for each player, while the damage and kills of the
 * current second are shared by all players. `logicUpdate` closes a second and announces it, and
 * the getters read the totals directly. The day's values stop counting when the day's time is up,
 * and run damage also stops in a mini-game. Kills and gains are counted without such a check.
 * `initAnalysisData` clears everything before it takes over a saved run.
 */
import type { BattleData } from '@/data/run/battle-data'
import { DamageDetailType, EventKey, type HitType } from '@/data/vocab'
import { BattleProcessManager, EventManager, GameManager } from '@/managers'

type DamageBySource = Map<number, number>

class DayTally {
  damage = 0
  hurt = 0
  heal = 0
  move = 0
}

/**
 * `byHit` and `bySource` are two breakdowns of the same damage, so their sums must not be added
 * together.
 */
class PlayerTally {
  byHit = new Map<HitType, number>()
  bySource = new Map<DamageDetailType, DamageBySource>()
  day = new DayTally()
}

function addTo<Key>(totals: Map<Key, number>, key: Key, amount: number): void {
  totals.set(key, (totals.get(key) ?? 0) + amount)
}

function sum(totals: Map<unknown, number>): number {
  let total = 0
  for (const amount of totals.values()) total += amount
  return total
}

function countsForRun(): boolean {
  const process = BattleProcessManager.Instance
  return !process.isGameProcessEnd() && !process.isInMiniGame()
}

/** Counts what the players do: in the last full second, in the day and in the run. */
export class BattleAnalysisManager {
  private secondTimer = 1
  private secondDamage = 0
  private secondKills = 0
  private dps = 0
  private kps = 0
  /**
   * Filled on first use by `of`, so an index may be empty while a higher one is taken.
   */
  private players: PlayerTally[] = []
  private gainedMoney = 0
  private gainedInfluence = 0

  logicUpdate(dt: number): void {
    if (!GameManager.Instance.isInBattle() || GameManager.Instance.isBattlePause()) return
    // Runs on the call after the timer has dropped below 0, and closes at most one second per
    // call.
    if (this.secondTimer < 0) this.publishSecond()
    this.secondTimer -= dt
  }

  addDamage(charaIndex: number, damage: number, hitType: HitType): void {
    if (!countsForRun()) return
    // Below the check, so damage in a mini-game is missing from the DPS too, while kills there
    // still enter the KPS.
    this.secondDamage += damage
    addTo(this.of(charaIndex).byHit, hitType, damage)
  }

  addDamageDetail(charaIndex: number, damage: number, detailType: DamageDetailType, sourceId: number): void {
    // OTHER is not stored, because `getDamageDetailOtherDamage` works it out as the remainder.
    if (detailType === DamageDetailType.OTHER || !countsForRun()) return
    const { bySource } = this.of(charaIndex)
    let sources = bySource.get(detailType)
    if (!sources) {
      sources = new Map()
      bySource.set(detailType, sources)
    }
    addTo(sources, sourceId, damage)
  }

  addDayDamage(charaIndex: number, value: number): void {
    this.addToDay(charaIndex, 'damage', value)
  }
  addDayHurt(charaIndex: number, value: number): void {
    this.addToDay(charaIndex, 'hurt', value)
  }
  addDayHeal(charaIndex: number, value: number): void {
    this.addToDay(charaIndex, 'heal', value)
  }
  addDayMove(charaIndex: number, distance: number): void {
    this.addToDay(charaIndex, 'move', distance)
  }
  addKill(count: number): void {
    this.secondKills += count
  }
  addGainMoney(value: number): void {
    this.gainedMoney += value
  }
  addGainInfluence(value: number): void {
    this.gainedInfluence += value
  }

  getDps(): number {
    return this.dps
  }
  getKps(): number {
    return this.kps
  }
  getAccDamageByHitType(charaIndex: number, hitType: HitType): number {
    return this.of(charaIndex).byHit.get(hitType) ?? 0
  }
  getAllAccDamage(charaIndex: number): number {
    return sum(this.of(charaIndex).byHit)
  }
  getRawDamageMap(charaIndex: number): Map<HitType, number> {
    // This is the live map, not a copy. Changing it changes the totals, and after a reset a kept
    // reference no longer follows them.
    return this.of(charaIndex).byHit
  }
  getRawDamageDetailMap(charaIndex: number): Map<DamageDetailType, DamageBySource> {
    return this.of(charaIndex).bySource
  }
  getDamageDetailIdMap(charaIndex: number, detailType: DamageDetailType): DamageBySource {
    // The substitute map is not stored, so anything written to it is lost.
    return this.of(charaIndex).bySource.get(detailType) ?? new Map()
  }

  /** The damage that no source accounts for. */
  getDamageDetailOtherDamage(charaIndex: number): number {
    // With 150 by hit type and 120 over all sources, 30 is left. This holds only if the same
    // damage is also reported to `addDamage`. Otherwise the rest comes out too low, even below 0.
    let rest = this.getAllAccDamage(charaIndex)
    for (const sources of this.of(charaIndex).bySource.values()) rest -= sum(sources)
    return rest
  }

  getDayDamage(charaIndex: number): number {
    return this.of(charaIndex).day.damage
  }
  getDayHurt(charaIndex: number): number {
    return this.of(charaIndex).day.hurt
  }
  getDayHeal(charaIndex: number): number {
    return this.of(charaIndex).day.heal
  }
  getDayMove(charaIndex: number): number {
    return this.of(charaIndex).day.move
  }
  getTotalGainMoney(): number {
    return this.gainedMoney
  }
  getTotalGainInfluence(): number {
    return this.gainedInfluence
  }

  initAnalysisData(snapshot: BattleData | null = null): void {
    this.clearAnalysisData()
    if (!snapshot) return
    for (let i = 0; i < snapshot.getPlayerNum(); i++) this.resetCharaAnalysisData(i, snapshot)
    this.resetCommonAnalysisData(snapshot)
  }

  resetCharaAnalysisData(charaIndex: number, snapshot: BattleData): void {
    const player = this.of(charaIndex)
    player.byHit = new Map(snapshot.getDamageMap(charaIndex))
    // The type is the first element of each entry's key array. The maps are built anew, so later
    // hits do not write into the snapshot's data.
    player.bySource = new Map(snapshot.getDamageDetailMap(charaIndex).map(([[type], pairs]) => [type, new Map(pairs)]))
    player.day.damage = snapshot.getDayDamage(charaIndex)
    player.day.hurt = snapshot.getDayHurt(charaIndex)
    player.day.heal = snapshot.getDayHeal(charaIndex)
    player.day.move = snapshot.getDayMove(charaIndex)
  }

  resetCommonAnalysisData(snapshot: BattleData): void {
    this.gainedMoney = snapshot.getTotalGainMoney()
    this.gainedInfluence = snapshot.getTotalGainInfluence()
  }

  resetCheckTimer(): void {
    this.secondTimer = 1
    // No event is sent here, so listeners learn of the zeros only with the next full second.
    this.secondDamage = this.dps = this.secondKills = this.kps = 0
  }

  resetDayAnalysisData(): void {
    // `forEach` skips empty indexes, where a `for...of` loop would meet undefined.
    this.players.forEach((player) => {
      player.day = new DayTally()
    })
  }

  clearAnalysisData(): void {
    this.resetCheckTimer()
    this.players = []
    this.gainedMoney = this.gainedInfluence = 0
  }

  private of(charaIndex: number): PlayerTally {
    // Getters come through here too, so asking about a player without any entries creates an empty
    // tally and yields 0.
    this.players[charaIndex] ??= new PlayerTally()
    return this.players[charaIndex]
  }

  private addToDay(charaIndex: number, field: keyof DayTally, value: number): void {
    // Unlike run damage, the day's values include mini-games.
    if (!BattleProcessManager.Instance.isGameProcessEnd()) this.of(charaIndex).day[field] += value
  }

  private publishSecond(): void {
    this.dps = this.secondDamage
    this.kps = this.secondKills
    this.secondDamage = this.secondKills = 0
    // Adding 1 instead of setting it keeps the overshoot: from -0.006 the timer goes to 0.994, so
    // the seconds do not drift.
    this.secondTimer += 1
    // Sent last, so that a listener reads the new values. It goes out each second, even if nothing
    // has changed.
    EventManager.Instance.emit(EventKey.DPS_CHANGE)
  }
}
