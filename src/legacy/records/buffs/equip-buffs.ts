// The buffs of equipment and battle flags.
import { BuffType, LegacyProperty } from '../../compat/vocab'
import { type BuffRow, CommonBuffData } from './common-buff-data'

export enum EquipType {
  WEAPON = 1,
  ARMOR,
  FLAG,
}

export class EquipMainBuffData extends CommonBuffData {
  private readonly _subPropertyType?: number

  constructor(
    row: BuffRow | undefined,
    equipType: EquipType,
    propertyType: number,
    private _addProperty: number,
  ) {
    // An undefined row becomes an empty one, and then the value is the added amount alone.
    super(row)
    this._propertyType = propertyType
    // A flag reports `BATTLE_FLAG` as both its type and its property; the property it really
    // raises moves to `_subPropertyType`.
    if (equipType !== EquipType.FLAG) return
    this._propertyType = LegacyProperty.BATTLE_FLAG
    this._buffType = BuffType.BATTLE_FLAG
    this._subPropertyType = propertyType
  }

  /** Only a flag has one. */
  getFlagPropertyType(): number | undefined {
    return this._subPropertyType
  }
  /** @public */
  setAddProperty(amount: number): void {
    this._addProperty = amount
  }

  protected override valueFor(): number {
    // The first parameter is already divided by 1000, so the added amount has to come in that same
    // scale.
    return this.getFirstParam() + this._addProperty
  }
}

/** The special parameter lists the skills that the equipment bans. */
export class EquipInitSkillBuffData extends CommonBuffData {
  /**
   * Parsed once, after the base constructor has stored the row. All callers get this same array
   * and should not change it.
   */
  private readonly _bannedSkillList = super.getSpecialParamList()

  override getSpecialParamList(): number[] {
    return this._bannedSkillList
  }
}

/** The special parameter is "duration;scale;cooldown". */
export class BattleFlagBuffData extends CommonBuffData {
  getDuration(): number {
    return this.decimal(0)
  }
  getEffectScale(): number {
    return this.decimal(1)
  }
  getCdTime(): number {
    return this.decimal(2)
  }
  override getThirdParam(): number {
    // Undivided, like the value below: 2000 stays 2000, whereas the first and second parameter
    // getters still divide by 1000.
    return this.rawParam(2) ?? 0
  }

  protected override valueFor(): number {
    return this.rawParam(0) ?? 0
  }

  private decimal(index: number): number {
    // "5;1.5;20" gives a duration of 5, a scale of 1.5 and a cooldown of 20. A missing piece gives
    // NaN.
    return Number.parseFloat(this.specialPieces()[index])
  }
}

/**
 * Both its value and its second parameter are the column's own numbers; `getFirstParam` is not
 * overridden and still returns the first one divided by 1000.
 */
export class BattleBuffShiftData extends CommonBuffData {
  override getSecondParam(): number {
    return this.rawParam(1) ?? 0
  }

  protected override valueFor(): number {
    return this.rawParam(0) ?? 0
  }
}
