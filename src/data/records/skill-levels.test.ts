/*
 * Checks which lines levelGains writes for a weapon: a later measure gets one only if it grows at
 * a level where the earlier ones stand still.
 */
import { expect, it } from 'vitest'
import type { SkillRow } from '@/data/config/row-types'
import { bootGame } from '@/testing'
import { levelGains } from './skill-levels'

const SAME = [1, 1, 1, 1, 1, 1]

// In the second case the count rests at 2 on level 3, just where the size grows to 1.3.
it.each<[string, Partial<SkillRow>, string[]]>([
  [
    'shots and waves together',
    { SkillSplitNum: [1, 2, 3, 4, 4], SkillWaveNum: [1, 1, 1, 1, 2] },
    ['1 / 2 / 3 / 4 / 8'],
  ],
  [
    'the size where the count stands still',
    { SkillSplitNum: [1, 2, 2, 3, 4], ScaleRate: [1, 1, 1.3, 1.3, 1.3] },
    ['1 / 2 / 2 / 3 / 4', '1 / 1 / 1.3 / 1.3 / 1.3'],
  ],
  ['the damage where nothing else can be seen', { DamageRate: [1, 1.5, 2, 2.5, 3] }, ['1 / 1.5 / 2 / 2.5 / 3']],
])('the levels of a weapon tell %s', async (_, columns, told) => {
  await bootGame()
  const row = { SkillWaveNum: SAME, SkillSplitNum: SAME, ScaleRate: SAME, DamageRate: SAME, ...columns } as SkillRow
  const onOneLine = told.map((values) => ` ${values.replaceAll(' ', '\u00a0')} `)
  // Comparing whole arrays also catches a needless extra line.
  expect(levelGains(row)).toEqual(onOneLine.map((values) => expect.stringContaining(values)))
})
