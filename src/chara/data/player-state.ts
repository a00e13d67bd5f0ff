import { type CustomBlessType, type DailyChallengeType, PropertyType, type TagType } from '@/data/vocab'
import { CharaData } from './chara-data'
import type { RunState } from './run-state'
import { type DescribedEffect, formulaOf } from './stats/formulas'
import { type MultipliedEffect, measureOf, type SwitchEffect } from './stats/growth'

/** Higher members are keys of counters and are never summed. */
const SUMMED_PROPERTIES = PropertyType.HIDDEN_BOSS + 1

/** A quantity that a property is multiplied with. It is worked out only for a player who holds the property. */
export type Measure = (player: PlayerState) => number

/** Weapons and skills, talents or abilities. Level 0 means on offer; the order of the maps is the order of play. */
export class Shelf {
  /** Locked ids, each with the day whose price it keeps. */
  locks = new Map<number, number>()
  private entries = new Map<number, number>()
  /** Kept until the next change: formulas count the owned for every hit, and a shelf holds hundreds of offers. */
  private owned: readonly number[] | null = null

  get levels(): ReadonlyMap<number, number> {
    return this.entries
  }

  level(id: number): number {
    return this.entries.get(id) ?? 0
  }

  setLevel(id: number, level: number): void {
    this.entries.set(id, level)
    this.owned = null
  }

  /** Puts it on offer, unless it is on the shelf already. */
  offer(id: number): void {
    if (!this.entries.has(id)) this.entries.set(id, 0)
  }

  /** Replaces all that is owned and on offer. */
  load(levels: Iterable<readonly [id: number, level: number]>): void {
    this.entries = new Map(levels)
    this.owned = null
  }

  ownedIds(): readonly number[] {
    return (this.owned ??= this.idsWhere((_id, level) => level > 0))
  }

  idsWhere(test: (id: number, level: number) => boolean): number[] {
    const ids: number[] = []
    for (const [id, level] of this.entries) if (test(id, level)) ids.push(id)
    return ids
  }

  totalLevel(): number {
    let total = 0
    for (const level of this.entries.values()) total += level
    return total
  }
}

/** Every number of one player for one battle. */
export class PlayerState {
  /** The build summed up, indexed by `PropertyType`: formulas read dozens of them for every shot and hit. */
  readonly values = new Float64Array(SUMMED_PROPERTIES)
  readonly tags = new Map<TagType, number>()
  readonly skills = new Shelf()
  readonly talents = new Shelf()
  readonly abilities = new Shelf()
  /** Ability id to the day on which it was struck from the shops. */
  deletedAbilities = new Map<number, number>()
  readonly data: CharaData = new CharaData(this)

  money = 0
  influence = 0
  foreverValues = new Map<PropertyType, number>()
  dayCounts = new Map<PropertyType, number>()

  critCount = 0
  undamagedKillCount = 0
  unCritCount = 0
  unLethalCount = 0
  unDodgeCount = 0
  continuousMoveTime = 0
  minionDeathsToday = 0
  attacksToday = 0
  burnKillsToday = 0
  purchasesToday = 0
  curseSkillLevel = 0
  recentEnemyUid = 0
  recentEnemyHits = 0

  freeRefreshes = 0
  deletions = 0
  addWeightTickets = 0
  reduceWeightTickets = 0
  addWeightTags = new Map<TagType, number>()
  reduceWeightTags = new Map<TagType, number>()

  constructor(
    readonly index: number,
    readonly run: RunState,
  ) {}

  /** The coins that stand in for the character's own health. Kept with the run-long values, it survives a reload. */
  get baseHpOverride(): number {
    return this.forever(PropertyType.BASE_HP_CHANGE_TO_MONEY_NUM_ON_DAY_START)
  }

  set baseHpOverride(hp: number) {
    this.foreverValues.set(PropertyType.BASE_HP_CHANGE_TO_MONEY_NUM_ON_DAY_START, hp)
  }

  get partner(): PlayerState {
    return this.run.players[this.index === 0 ? 1 : 0]
  }

  value(type: PropertyType): number {
    return this.values[type] ?? 0
  }

  has(type: PropertyType): boolean {
    return this.values[type] > 0
  }

  /** The value, with a negative sum ignored. */
  gain(type: PropertyType): number {
    return Math.max(0, this.values[type])
  }

  /** `factor` while the property is held, else 1. */
  factor(type: PropertyType, factor: number): number {
    return this.values[type] > 0 ? factor : 1
  }

  /** The value times what the effect grows with. A negative sum is ignored. */
  per(type: MultipliedEffect): number {
    const value = this.values[type]
    return value > 0 ? value * measureOf(type)(this) : 0
  }

  signedPer(type: MultipliedEffect): number {
    const value = this.values[type]
    return value !== 0 ? value * measureOf(type)(this) : 0
  }

  /** For an effect that is only a switch: what it grows with while the player holds it, else 0. */
  ifHeld(type: SwitchEffect): number {
    return this.values[type] > 0 ? measureOf(type)(this) : 0
  }

  /** What the effect gives right now, and 0 while the player doesn't hold it. */
  worth(type: DescribedEffect): number {
    const value = this.values[type]
    return value > 0 ? formulaOf(type)(this, value) : 0
  }

  forever(key: PropertyType): number {
    return this.foreverValues.get(key) ?? 0
  }

  foreverSum(keys: readonly PropertyType[]): number {
    if (this.foreverValues.size === 0) return 0
    let sum = 0
    for (let i = 0; i < keys.length; i++) sum += this.forever(keys[i])
    return sum
  }

  today(key: PropertyType): number {
    return this.dayCounts.get(key) ?? 0
  }

  countToday(key: PropertyType, step = 1): void {
    this.dayCounts.set(key, this.today(key) + step)
  }

  /** 0 below the highest difficulty. */
  blessing(type: CustomBlessType): number {
    return this.run.blessings[this.index]?.get(type) ?? 0
  }

  blessingGain(type: CustomBlessType): number {
    return Math.max(0, this.blessing(type))
  }

  /** `factor` under that daily challenge, else 1. */
  challengeFactor(type: DailyChallengeType, factor: number): number {
    return this.run.hasChallenge(type) ? factor : 1
  }
}
