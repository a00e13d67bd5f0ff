/*
 * Checks the shared helpers: random draws, box distances, version codes, romanization and the
 * logger. The random tests care about how many logic rolls an operation takes as well as what it
 * returns, since one roll more or less shifts every later result of the same seed.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { node } from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'
import { allowErrors } from '@/testing/logged-errors'
import { Logger } from './logger'
import { Utils } from './utils'

let runner: Runner
beforeEach(() => {
  runner = createEngine()
})

/** How many logic rolls an operation takes. */
function drawsOf(operation: () => unknown): number {
  Utils.setRandomSeed(7)
  const sequence = Array.from({ length: 20 }, () => Utils.randomWithRange(0, 1))
  Utils.setRandomSeed(7)
  operation()
  // The same seed replays the sequence, so the position of the next value equals the number of
  // rolls taken: after three rolls it is found at index 3. Beyond 19 rolls the answer would be -1.
  return sequence.indexOf(Utils.randomWithRange(0, 1))
}

describe('random draws', () => {
  const weighted = [
    ['a', 1],
    ['b', 0],
    ['c', 2],
  ] as const

  // The count may depend on the arguments but not on the outcome: an integer from 3 to 3 still
  // costs a roll, and five weighted picks from three entries cost five.
  it.each<[string, () => unknown, number]>([
    ['a cosmetic draw', () => Utils.randomIntegerWithRangeNoLogic(1, 9), 0],
    ['an integer without a choice', () => Utils.randomIntegerWithRange(3, 3), 1],
    ['picking more than there is', () => Utils.randomPick([1, 2, 3, 4, 5], 7), 5],
    ['picking from nothing', () => Utils.randomPick(null, 2), 0],
    ['picking more by weight than there is', () => Utils.randomPickWithWeight(weighted, 5), 5],
  ])('%s takes its fixed share of the logic sequence', (_name, operation, draws) => {
    expect(drawsOf(operation)).toBe(draws)
  })

  it('give the ends of an integer range half as often', () => {
    Utils.setRandomSeed(2 ** 40 + 1)
    const shares = [0, 0, 0]
    for (let draw = 0; draw < 10_000; draw++) shares[Utils.randomIntegerWithRange(1, 3) - 1] += 1 / 10_000
    // A precision of 1.5 allows a deviation of about 0.016.
    expect(shares).toEqual([0.25, 0.5, 0.25].map((share) => expect.closeTo(share, 1.5)))
  })

  it('pick without repeating, and what weighs nothing last', () => {
    // Sorted because the order of the picks is random; the null entry is skipped.
    expect(Utils.randomPick([1, 2, null, 3], 9).sort((a, b) => a - b)).toEqual([1, 2, 3])
    expect(Utils.randomPickWithWeight(weighted, 5)).toEqual([expect.any(String), expect.any(String), 'b'])
  })
})

it.each([
  [130, 0, 30],
  [100, 0, 0],
  [90, 60, -10],
  [130, 140, 50],
])('measures a box at (%d, %d) as %d away from one at the origin', (x, y, distance) => {
  const box = (place: { x: number; y: number }) => node('Box', { ...place, size: [100, 100] })
  // The boxes are 100 wide, so centres 130 and 140 apart leave gaps of 30 and 40, and the distance
  // is their diagonal, 50. When both axes overlap, the larger of the negative gaps counts: -10
  // rather than -40.
  expect(Utils.getNodeRectDistance(box({ x: 0, y: 0 }), box({ x, y }))).toBe(distance)
})

it('reads version codes', () => {
  expect(['0.5.0', '1.2.3.4', '1.2', 'a.b.c'].map(Utils.getVersionCode)).toEqual([5000, 102034, 0, Number.NaN])
})

it('romanizes kana and Hangul and leaves other characters alone', () => {
  expect(['あ', 'ツ', 'ん', 'ヶ', 'x', ''].map(Utils.japaneseToRomaji)).toEqual(['a', 'tsu', 'n', 'ke', 'x', ''])
  expect(['가', '한', '영', '힣', 'x', ''].map(Utils.koreanToRR)).toEqual(['ga', 'han', 'yeong', 'hit', 'x', ''])
})

describe('the logger', () => {
  afterEach(() => void (Logger.testCloseLog = true))

  it('writes one stamped line, whatever the values', () => {
    Logger.testCloseLog = false
    const time = { year: 2026, month: 3, day: 3, hour: 9, minute: 5, second: 7, millisecond: 42 }
    vi.spyOn(runner.platform.clock, 'local').mockReturnValue(time)
    const loop: unknown[] = []
    // An array that contains itself makes `JSON.stringify` throw, which must not cost the line.
    loop.push(loop)
    Logger.warn('volume', 0.5, undefined, { a: 1 }, loop)
    expect(runner.platform.warnings).toEqual(['09:05:07 42 [WARN] volume 0.5 null {"a":1} [Object: stringify failed]'])
  })

  it('writes nothing but caught exceptions outside the test environment', () => {
    allowErrors(/loud/)
    Logger.error('quiet')
    Logger.caught(new Error('loud'))
    expect(runner.platform.errors).toEqual([expect.stringContaining('Error => name:Error msg:loud ')])
  })
})
