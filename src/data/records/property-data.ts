import { fixNum } from '@/core/rounding'
import { PropertyType as P, type SpecialWordType } from '@/data/vocab'
import { text } from '@/texts/text'
import { BattleConfig } from '../config/battle-config'
import type { PropertyLineRow, PropertyRow } from '../config/row-types'
import { currentRun } from '../run/current-run'
import { amount, bonus, colorOfGain, inserted, withLiveValue, written } from './wording'

/** The effects whose larger numbers are worse for the player. */
const DRAWBACKS: readonly P[] = [
  P.ENEMY_SPEED_MULTI,
  P.TAKEN_DAMAGE_MULTI,
  P.CRIT_LIMIT_CHANGE,
  P.SELF_DAMAGE_CUR_HP_BY_SPRINT,
  P.SELF_DAMAGE_WHEN_HIT_ENEMY,
  P.SELF_DAMAGE_CUR_HP_BY_TIME,
  P.SKILL_119_UNSOURCE_DAMAGE_AND_HEAL,
  P.TAKE_UNSOURCED_DAMAGE_BY_SPRINT,
  P.GET_SHIELD_BY_UNSOURCED_DAMAGE_ON_DAY_START,
  P.GET_SHIELD_BY_UNSOURCED_DAMAGE_BY_TIME,
  P.ALL_WEAPON_SKILL_BASE_CD_TIME_MULTI,
  P.UNSOURCED_DAMAGE_BY_FREEZE,
  P.MINION_HURT_ALSO_SELF_HURT,
  P.HP_CAN_OVERFLOW_MAX_HP,
  P.UNSOURCED_DAMAGE_BY_SUMMON,
  P.ALL_WEAPON_BASE_CD_TIME_MULTI_FOR_EACH_WEAPON,
  P.DAMAGE_TAKEN_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START,
  P.UNSOURCED_DAMAGE_BY_MAGIC_BLAST,
  P.ENEMY_DAMAGE_MULTI_BY_ANGRY_SIGN,
  P.ENERGY_CAN_USE_HP,
  P.SKILL_133_DAMAGE_DOUBLE,
  P.SKILL_137_DOUBLE_LETHAL_RATE,
  P.MORE_TEXT,
  P.GOD_SWORD_SELF_HURT,
  P.OLD_GOD_ADD,
  P.OLD_GOD_ADD_BY_OLD_GOD_TAG_NUM,
]

/** A value brings blanks for the words beside it, which are not there at either end of the line. */
const LEADING_BLANK = /^(<color=[^>]*>)? /
const TRAILING_BLANK = / (<\/color>)?$/
const COLOR_TAGS = /<color=[^>]*>|<\/color>/gi

let displays: Map<P, PropertyRow> | undefined

function displayOf(type: P): PropertyRow | undefined {
  if (!displays) {
    displays = new Map()
    for (const row of BattleConfig.PropertyConfig) {
      const earlier = displays.get(row.PropertyType)
      displays.set(row.PropertyType, { ...earlier, ...row, NoPlus: earlier?.NoPlus || row.NoPlus })
    }
  }
  return displays.get(type)
}

/** The glossary words of several lines, each once, in order of first appearance. */
export function specialWordsOf(lines: readonly PropertyData[]): SpecialWordType[] {
  return [...new Set(lines.flatMap((line) => line.getSpecialWordTypes()))]
}

/** One effect of an ability, a talent or a tag level. Descriptions take player -1 to leave out live values. */
export class PropertyData {
  private readonly display: PropertyRow | undefined

  constructor(private readonly row: PropertyLineRow) {
    this.display = displayOf(row.PropertyType)
  }

  getPropertyType(): P {
    return this.row.PropertyType
  }
  isValuePercentage(): boolean {
    return this.row.IsValuePercentage
  }
  getSpecialWordTypes(): readonly SpecialWordType[] {
    return this.display?.SpecialWordTypes ?? []
  }

  /** The number that the stats add up: 0.05 for a line of 5 %. */
  getPropertyValueByLevel(level: number): number {
    return this.numberAt(level) * (this.row.IsValuePercentage ? 0.01 : 1)
  }

  getDescStrByLevel(charaIndex: number, level: number, showChange = false, withColor = true): string {
    const old = showChange && level >= 2 ? this.numberAt(level - 1) : undefined
    return this._getDescStr(charaIndex, this.numberAt(level), old, withColor)
  }

  getDescStrByNum(charaIndex: number, num: number, showChange = false, withColor = true): string {
    const each = this.numberAt(1)
    return this._getDescStr(charaIndex, each * num, showChange && num >= 2 ? each * (num - 1) : undefined, withColor)
  }

  /** A level beyond the list keeps the last number. */
  private numberAt(level: number): number {
    const values = this.row.PropertyValues
    return values[Math.min(level, values.length) - 1] ?? 0
  }

  private write(value: number): string {
    return written(fixNum(value, 4), this.display?.NoPlus ? amount : bonus, this.row.IsValuePercentage)
  }

  private _getDescStr(charaIndex: number, value: number, old: number | undefined, withColor: boolean): string {
    const { PropertyType: type, IsValuePercentage: isPercentage } = this.row
    // No line breaks between the two.
    const shown = old === undefined ? this.write(value) : `${this.write(old)}\u00a0->\u00a0${this.write(value)}`
    let description = text(
      `property_type_${type}`,
      inserted(shown, colorOfGain(DRAWBACKS.includes(type) ? -value : value)),
    )
    const now = charaIndex >= 0 && currentRun().getEffectNow(charaIndex, type, value, isPercentage)
    if (now) description = withLiveValue(description, ...now, isPercentage)
    description = description.replace(LEADING_BLANK, '$1').replace(TRAILING_BLANK, '$1')
    return withColor ? description : description.replace(COLOR_TAGS, '')
  }
}
