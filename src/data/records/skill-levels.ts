// What the levels of a weapon or skill bring, as lines of its description.
import { fixNum } from '@/core/rounding'
import type { TextKey } from '@/texts/keys'
import { inWriting, text } from '@/texts/text'
import type { SkillRow } from '../config/row-types'
import { range } from '../range'
import { colorOfGain, inserted } from './wording'

interface Measure {
  key: TextKey
  /** Levels count from 0 here. */
  at(row: SkillRow, level: number): number
  /** A smaller growth is hard to see. */
  leastGrowth: number
}

const LEVELS = range(0, 4)
/** Keeps them on one line. */
const BETWEEN_LEVELS = '\u00a0/\u00a0'
const countAt = (row: SkillRow, level: number) => row.SkillWaveNum[level] * row.SkillSplitNum[level]

const MEASURES: readonly Measure[] = [
  { key: 'skill_levels_count', at: countAt, leastGrowth: 1.01 },
  { key: 'skill_levels_size', at: (row, level) => row.ScaleRate[level], leastGrowth: 1.25 },
  { key: 'skill_levels_damage', at: (row, level) => countAt(row, level) * row.DamageRate[level], leastGrowth: 1.01 },
]

/** As few lines as it takes to show a gain at every level. */
export function levelGains(row: SkillRow): string[] {
  let unexplained = LEVELS.slice(1)
  return MEASURES.flatMap(({ key, at, leastGrowth }) => {
    const isFlat = (level: number) => at(row, level) < leastGrowth * at(row, level - 1) - 1e-9
    const left = unexplained.filter(isFlat)
    if (left.length === unexplained.length) return []
    unexplained = left
    const values = LEVELS.map((level) => inWriting(fixNum(at(row, level), 2))).join(BETWEEN_LEVELS)
    return text(key, inserted(values, colorOfGain(1)))
  })
}
