import { type CustomBlessType, CustomDifficultyType, DataStoreKey } from '@/data/vocab'
import type { TextKey } from '@/texts/keys'
import { inWriting, text } from '@/texts/text'
import type { CustomBlessRow, CustomDifficultyRow, RunOptionColumns } from '../config/row-types'
import type { UnlockListKey } from '../profile/unlock-lists'
import { Unlockable } from './unlockable'
import { hundredths, inserted } from './wording'

const LOCKED_WEIGHT_PER_VALUE = 1000

/** A rule of a `HELL` run that the players raise in steps, each step worth some points. */
abstract class RunOption<Row extends RunOptionColumns> extends Unlockable {
  protected constructor(
    list: UnlockListKey,
    id: number,
    protected readonly row: Row,
  ) {
    super(list, id, row)
  }

  getCostPoint(): number {
    return this.row.CostPoint
  }
  /** 1 makes the option a switch. */
  getMaxCount(): number {
    return this.row.MaxCount
  }
  getSortWeight(): number {
    return this.row.SortWeight + (this.isUnlocked() ? 0 : LOCKED_WEIGHT_PER_VALUE * this.conditionValue)
  }
  getValue(count: number): number {
    return this.rawValue(count) * (this.row.IsValuePercentage ? 0.01 : 1)
  }

  protected rawValue(count: number): number {
    return (this.row.Value ?? 0) * count
  }

  protected describe(key: TextKey, count: number, sign: string, offColor: string, onColor: string): string {
    const value = hundredths(this.rawValue(count))
    const shown = `${sign}${inWriting(value)}${this.row.IsValuePercentage ? '%' : ''}`
    return text(key, inserted(shown, value === 0 ? offColor : onColor))
  }
}

/** An Erosion option: it hardens the run for both players and earns the points that buy blessings. */
export class CustomDifficultyData extends RunOption<CustomDifficultyRow> {
  constructor(row: CustomDifficultyRow) {
    super(DataStoreKey.UNLOCKED_CUSTOM_DIFFICULTY_TYPE, row.CustomDifficultyType, row)
  }

  /** @public */
  getCustomDifficultyType(): CustomDifficultyType {
    return this.row.CustomDifficultyType
  }

  getDescStr(count: number): string {
    const sign = this.row.CustomDifficultyType === CustomDifficultyType.CHARA_MAX_HP_REDUCE ? '-' : '+'
    return this.describe(`custom_difficulty_desc_${this.id}`, count, sign, '#D2C5FF', '#B377FF')
  }

  protected override rawValue(count: number): number {
    const values = this.row.Values
    return values ? values[Math.min(count, values.length - 1)] : super.rawValue(count)
  }
}

/** A blessing: it softens the run for the one player who buys it. */
export class CustomBlessData extends RunOption<CustomBlessRow> {
  constructor(row: CustomBlessRow) {
    super(DataStoreKey.UNLOCKED_CUSTOM_BLESS_TYPE, row.CustomBlessType, row)
  }

  /** @public */
  getCustomBlessType(): CustomBlessType {
    return this.row.CustomBlessType
  }
  getDescStr(count: number): string {
    return this.describe(`custom_bless_desc_${this.id}`, count, '+', '#FFF2D5', '#FFEC64')
  }
}
