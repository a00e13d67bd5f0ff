/*
 * Picks the one figure of a skill that gains most from a level and writes it as old and new value.
 */
import { fixNum } from '@/core/rounding'
import type { SkillData } from '@/data/records'
import type { TextKey } from '@/texts/keys'
import { inWriting, text } from '@/texts/text'

type Figure = [title: TextKey, value: (skill: SkillData, level: number) => number]

const FIGURES: Figure[] = [
  ['property_name_4', (skill, level) => skill.getSplitNum(level)],
  ['property_name_5', (skill, level) => skill.getWaveNum(level)],
  ['property_name_6', (skill, level) => skill.getScaleRate(level)],
  ['property_view_name_damage_multi', (skill, level) => skill.getDamageRate(level)],
]

const written = (value: number) => inWriting(fixNum(value, 2))

/** The figure of a weapon or skill that grows most with this level; nothing for its first. */
export function levelGain(skill: SkillData, level: number): string {
  if (level <= 1) return ''
  // Compares ratios, not differences, so that counts and rates can compete: 1 to 2 is 2, and 1 to
  // 1.3 is 1.3.
  const growth = ([, value]: Figure) => value(skill, level) / value(skill, level - 1)
  // Sorts a copy; on a tie the figure listed first wins.
  const [best] = FIGURES.toSorted((a, b) => growth(b) - growth(a))
  const [title, value] = best
  return growth(best) > 1 ? `${text(title)} ${written(value(skill, level - 1))} → ${written(value(skill, level))}` : ''
}
