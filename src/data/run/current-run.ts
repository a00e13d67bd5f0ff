import type { InventoryData } from '../records/inventory-data'
import type { Form } from '../records/wording'
import type { PropertyType, SkillName, SkillType } from '../vocab'
import type { SnapshotFields } from './snapshot-format'

/** A number and how to write it. */
export type LiveValue = readonly [value: number, form: Form]

export interface Price {
  /** Without the buyer's discounts. */
  full: number
  real: number
}

/** What records and saves ask of the run that is being played. Outside a battle, prices are those of the tables. */
export interface RunView {
  isOnline(): boolean
  getInstanceId(): number
  takeSnapshot(): SnapshotFields
  /** Drops what the other player brought along. */
  forgetPartner(): void
  getAbilityCount(player: number, abilityId: number): number
  /** What a line of an item gives the player right now. `value` is its number as written: 5 for 5 %. */
  getEffectNow(player: number, type: PropertyType, value: number, isPercentage: boolean): LiveValue | undefined
  getWeaponNow(player: number, weapon: SkillName, params: readonly number[]): LiveValue | undefined
  canReachLevel6(player: number, type: SkillType): boolean
  /** The factor by which hearts drop more often. */
  getHeartRate(): number
  /** `day` is the day on which the offer was locked, 0 for today. */
  priceSkill(player: number, base: number, level: number, day: number): Price
  priceAbility(player: number, ability: InventoryData, base: number, day: number): Price
  priceConsumable(base: number): number
}

let view: RunView

export const currentRun = () => view

/** The fight lies on a higher floor, which data does not know. So it is handed in when the managers are wired. */
export function provideRunView(given: RunView): void {
  view = given
}
