/*
 * Wraps one row of buff data and answers questions about its value, its target and its text.
 * Parameters are divided by 1000 once, on construction, and the getters read the result.
 * `getProperty` settles which player is meant and leaves the calculation to `valueFor`, the method
 * that subclasses replace; the descriptions go through it too, so they show the replaced value.
 */
import type { Buff } from '../../compat/chara-stats'
import { BuffType, LegacyProperty as P, SkillContainsType } from '../../compat/vocab'
import { legacyText } from '../legacy-text'

export interface BuffRow {
  SkillBuffID?: number
  SkillBuffType?: BuffType
  ImpactProperty?: number
  /** In thousandths. */
  Params?: readonly number[]
  SkillGroupID?: number
  /** 0 stands for `ALL`. */
  SkillContainsType?: SkillContainsType | 0
  /** Pieces between semicolons. */
  SpecialParam?: string
  BuffGroupId?: number
  BuffGroupLevel?: number
}

/**
 * These properties are shown as plain amounts. Any property missing from the list is shown as a
 * percentage, so a new flat one has to be added here.
 */
const FLAT_PROPERTIES: readonly number[] = [
  ...[P.BASE_ATTACK_UP, P.BASE_HP_UP, P.BASE_DEFENSE_UP, P.BASE_RECOVER_UP],
  ...[P.ATTACK_EXTRA_UP, P.MAX_HP_EXTRA_UP, P.DEFENSE_EXTRA_UP, P.RECOVER_EXTRA_UP],
  ...[P.BULLET_NUM_UP, P.BULLET_DAMAGE_COUNT, P.EXTRA_DAMAGE, P.ABNORMAL_TIME_UP, P.COLLECT_EXTRA_UP],
]

/** 0.07 reads 7, not 7.000000000000001. */
export const inPercent = (fraction: number): number => Number((100 * fraction).toPrecision(12))

/** One passive bonus. Its subclasses work the value out in their own ways. */
export class CommonBuffData implements Buff {
  /**
   * Not read-only, nor is the property type, because `EquipMainBuffData` changes both after the
   * base constructor has run.
   */
  protected _buffType: BuffType
  protected _propertyType: number
  protected readonly _paramList: number[]

  constructor(private readonly row: BuffRow = {}) {
    this._buffType = row.SkillBuffType ?? BuffType.NONE
    this._propertyType = row.ImpactProperty ?? 0
    // 70 becomes 0.07. A row without parameters gives an empty list, and the three getters then
    // return 0.
    this._paramList = (row.Params ?? []).map((value) => value / 1000)
  }

  /** @public */
  getBuffId(): number {
    return this.row.SkillBuffID ?? 0
  }
  getBuffType(): BuffType {
    return this._buffType
  }
  getPropertyType(): number {
    return this._propertyType
  }
  getSkillGroupId(): number {
    return this.row.SkillGroupID ?? 0
  }
  getSkillContainsType(): SkillContainsType {
    // `||` and not `??`, so that 0 turns into `ALL` just as a missing value does.
    return this.row.SkillContainsType || SkillContainsType.ALL
  }
  /** @public */
  getBuffGroupId(): number {
    return this.row.BuffGroupId ?? 0
  }
  /** @public */
  getBuffGroupLevel(): number {
    return this.row.BuffGroupLevel ?? 0
  }
  getBuffParam(): readonly number[] {
    return this._paramList
  }
  getFirstParam(): number {
    return this._paramList[0] ?? 0
  }
  getSecondParam(): number {
    return this._paramList[1] ?? 0
  }
  getThirdParam(): number {
    return this._paramList[2] ?? 0
  }

  /** -1 stands for the first player. */
  getProperty(charaIndex = -1): number {
    // Turns -1 into 0, so `valueFor` never receives a negative index.
    return this.valueFor(Math.max(0, charaIndex))
  }

  isPercentParam(): boolean {
    return !FLAT_PROPERTIES.includes(this._propertyType)
  }
  getDesc(): string {
    return legacyText(`common_buff_desc_${this._propertyType}`, this.shownValue())
  }
  getSimpleDesc(): string {
    return `${legacyText(`common_property_name_${this._propertyType}`)}+${this.shownValue()}`
  }

  /** Whether the value follows from other computed stats of the player. @public */
  needExtraCal(): boolean {
    return false
  }
  getSubSkillIdByLevel(_level: number): number {
    return 0
  }
  getSpecialParamList(): number[] {
    // "12;30" gives 12 and 30. A piece that does not start with a number gives NaN, which callers
    // have to expect.
    return this.specialPieces().map((piece) => Number.parseInt(piece, 10))
  }

  protected valueFor(_player: number): number {
    return this.getFirstParam()
  }

  /** The column's own value, not divided by 1000. */
  protected rawParam(index: number): number | undefined {
    // Undefined if the column has no such entry, which leaves the default to the subclass. The row
    // is private, so subclasses reach it through this and `specialPieces`.
    return this.row.Params?.[index]
  }

  protected specialPieces(): string[] {
    return (this.row.SpecialParam ?? '').split(';')
  }

  private shownValue(): number {
    // Shows the value for the first player: a stored 0.07 reads 7 as a percentage, while a flat
    // amount is left as it is.
    return this.isPercentParam() ? inPercent(this.getProperty()) : this.getProperty()
  }
}
