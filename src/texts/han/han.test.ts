/*
 * Checks the table of Mandarin readings as a whole and by samples. The keys are listed once, in
 * the order of the map, and counted by code point range; the readings are matched against the
 * letters and marks that pinyin allows. The samples include points that must have no reading.
 */
import { expect, it } from 'vitest'
import ChinesePinYinMap from './chinese-pinyin-map'

const keys = [...ChinesePinYinMap.keys()]
const within = (first: number, last: number) => keys.filter((key) => key >= first && key <= last)

it('covers each block with its number of characters, in rising order', () => {
  const blocks = [
    [0x3007, 0x3007],
    [0x3400, 0x3ad7],
    [0x3ad8, 0x4db5],
    [0x4e00, 0x9fcc],
    [0xf900, 0xfaff],
    [0x20000, 0x22f0c],
    [0x22f10, 0x2a599],
  ]
  expect(blocks.map(([first, last]) => within(first, last).length)).toEqual([1, 1380, 3883, 20874, 3, 3882, 11221])
  // The seven counts above add up to exactly this number, so no key lies outside the blocks.
  expect(keys).toHaveLength(41_244)
  // The first key is compared with undefined, which is false, so it passes.
  expect(keys.filter((key, index) => key <= keys[index - 1])).toEqual([])
})

it('leaves only short gaps in Extension A', () => {
  const members = within(0x3400, 0x4db5)
  // Counts the points skipped between neighbours: 0x3400 followed by 0x3403 would give 2. The
  // first member gives NaN, which the filter drops.
  const gaps = members.map((key, index) => key - members[index - 1] - 1).filter((gap) => gap > 0)
  expect([gaps.length, Math.max(...gaps)]).toEqual([966, 7])
})

it('holds nothing but syllables of pinyin', () => {
  const syllable = '[a-uw-zàáèéìíòóùúüāēěīńňōūǎǐǒǔǘǚǜ]{1,6}'
  const entry = new RegExp(`^${syllable}(,${syllable}){0,6}$`)
  expect([...ChinesePinYinMap.values()].filter((readings) => !entry.test(readings))).toEqual([])
  expect([...ChinesePinYinMap].filter(([, readings]) => /^[aeiou]/.test(readings))).toEqual([[0x7b7d, 'o']])
  const syllables = new Set([...ChinesePinYinMap.values()].flatMap((readings) => readings.split(',')))
  expect([...syllables].filter((syllable) => syllable.includes('ü')).sort()).toEqual(['lüè', 'nüè'])
})

it.each<readonly [number, string | undefined]>([
  [0x4e00, 'yī'],
  [0x4f5b, 'fó,fú,bì,bó'],
  [0x4eba, 'rén'],
  [0x63a0, 'lüè'],
  [0x2123c, 'tǐng,tíng,zhēng,zhǐ'],
  ...[0x4e65, 0x9fa5, 0x9fcd, 0xf900, 0x20002, 0x22f0d, 0x2a59a].map((point) => [point, undefined] as const),
])('reads %i as %s', (point, readings) => {
  expect(ChinesePinYinMap.get(point)).toBe(readings)
})
