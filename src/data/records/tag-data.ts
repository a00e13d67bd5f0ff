/*
 * Turns a tag row into property lines keyed by the number of tags they need, and tells which are
 * in force at a count. Thresholds are found by their place in the map, which keeps the row's
 * order, so the row must list its lines by rising need.
 */
import type { SpecialWordType, TagType } from '@/data/vocab'
import { text } from '@/texts/text'
import type { TagRow } from '../config/row-types'
import { PropertyData, specialWordsOf } from './property-data'

const TAGS_PER_REPEAT = 3
const UNREACHABLE_NEED = 99

/** What owning several items of one theme gives. Thresholds are counted from 1. */
export class TagData {
  private readonly thresholds: ReadonlyMap<number, PropertyData>
  private readonly lastNeed: number

  constructor(private readonly row: TagRow) {
    // Two lines with the same need would become one, the later replacing the earlier.
    this.thresholds = new Map(row.TagProperties.map((line) => [line.NeedNum, new PropertyData(line)]))
    // 0 for a row without lines; getActiveProperties then finds no last line and returns an empty
    // list.
    this.lastNeed = row.TagProperties.at(-1)?.NeedNum ?? 0
  }

  getTagType(): TagType {
    return this.row.TagType
  }
  getNameStr(): string {
    return text(`tag_type_${this.row.TagType}`)
  }
  getLevelPropertiesMap(): ReadonlyMap<number, PropertyData> {
    return this.thresholds
  }
  getPropertyCount(): number {
    return this.thresholds.size
  }
  getTagNeedNum(threshold: number): number {
    return [...this.thresholds.keys()][threshold - 1] ?? UNREACHABLE_NEED
  }
  getPropertyData(threshold: number): PropertyData | undefined {
    return [...this.thresholds.values()][threshold - 1]
  }
  isLastLevel(threshold: number): boolean {
    return threshold >= this.thresholds.size
  }
  getSpecialWordTypes(): readonly SpecialWordType[] {
    return specialWordsOf([...this.thresholds.values()])
  }

  /** The lines in force at a count. Beyond its threshold the last one is listed again for every three tags. */
  getActiveProperties(tagNum: number): PropertyData[] {
    const active: PropertyData[] = []
    for (const [need, line] of this.thresholds) if (need <= tagNum) active.push(line)
    const last = this.thresholds.get(this.lastNeed)
    // With a last need of 6, the line is added again at 9 and at 12, but not at 8.
    for (let need = this.lastNeed + TAGS_PER_REPEAT; last && need <= tagNum; need += TAGS_PER_REPEAT) active.push(last)
    return active
  }
}
