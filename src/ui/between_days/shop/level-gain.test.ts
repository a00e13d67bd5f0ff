/*
 * Checks the line about a skill's growth against a real skill row whose figures are replaced.
 */
import { expect, it } from 'vitest'
import { SkillData } from '@/data/records'
import skills from '@/data/rows/skills.json'
import { bootGame } from '@/testing'
import { levelGain } from './level-gain'

const flat = [1, 1, 1, 1, 1]

// In the first case the split count doubles while the scale grows by 1.3, so the count wins. In
// the second, 1.256 is written as 1.26.
it.each([
  [
    'what grows most',
    { SkillSplitNum: [1, 2, 3, 4, 5], ScaleRate: [1, 1.3, 1.4, 1.5, 1.6] },
    2,
    /^Bullet Count 1 → 2$/,
  ],
  ['no more than two places', { DamageRate: [1.1, 1.256, 1.3, 1.4, 1.5] }, 2, /^DMG 1.1 → 1.26$/],
  ['nothing for the first level', { SkillWaveNum: [1, 2, 3, 4, 5] }, 1, /^$/],
  ['nothing where nothing grows', {}, 3, /^$/],
])('shows %s', async (_what, figures, level, shown) => {
  await bootGame()
  // Spread before the case's own figures, so that only those can grow.
  const steady = { SkillSplitNum: flat, SkillWaveNum: flat, ScaleRate: flat, DamageRate: flat }
  expect(levelGain(new SkillData({ ...skills[0], ...steady, ...figures }), level)).toMatch(shown)
})
