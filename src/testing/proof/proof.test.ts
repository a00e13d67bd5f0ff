/*
 * Tests the proof itself and the game under random builds. The first test puts a row into the
 * shared `dayStart` list and plays one scene without and with the row's property, where only the
 * shield may make a difference. The second expects no faults from six builds.
 */
import { expect, it } from 'vitest'
import { dayStart } from '@/chara/effects/day-start'
import { PropertyType as P } from '@/data/vocab'
import { chance, countsForTheDay, grow, has, type Row, shield } from '@/effects'
import { playRandomBuild } from './random-build'
import { SCENES } from './scenes'
import { differs, record } from './stage'

/** Only the last day of the hidden chapter asks for it, so here it has no row but the test's. */
const PROPERTY = P.HIDDEN_BOSS

it.each<[string, Row, boolean]>([
  ['rolls and then does nothing', chance(PROPERTY, () => {}), false],
  ['only counts', countsForTheDay(PROPERTY), false],
  ['only keeps a value that nothing uses', grow(PROPERTY), false],
  ['gives one point of shield', has(PROPERTY, shield), true],
])('the proof sees through a row that %s', async (_, row, isProven) => {
  const [scene] = SCENES
  dayStart.push(row)
  try {
    expect(await differs(scene, { lines: [[PROPERTY, 1]] }, await record(scene, {}))).toBe(isProven)
  } finally {
    // The next case uses the same property, so a row left behind would act there too.
    dayStart.pop()
  }
})

// Halved and rounded down, these seeds give 0 to 5, which pick the instances in turn.
it.each([0, 3, 4, 7, 8, 11])(
  'random build %i fights a late day without a fault, and is resumed as saved',
  async (seed) => {
    const { what, faults } = await playRandomBuild(seed, 6)
    expect(faults, what).toEqual([])
  },
)
