// node tools/makers/han-readings.mjs: writes src/texts/han/readings.json from Debian's package unicode-data (15.0).
// The table covers a fixed number of characters in each range, which is not what Unihan covers: the rarest characters
// are left out of some ranges, and others are filled up with the reading of a variant or of the nearest character.
import { execFileSync } from 'node:child_process'
import { writeFileSync } from 'node:fs'

const TARGET = new URL('../../src/texts/han/readings.json', import.meta.url)
/** The commonest reading comes first, since only the first letter of an entry is ever heard. */
const READING_FIELDS = ['kMandarin', 'kTGHZ2013', 'kXHC1983', 'kHanyuPinyin']
const SYLLABLE = /^(?!nü$)[a-uw-zàáèéìíòóùúüāēěīńňōūǎǐǒǔǘǚǜ]{1,6}$/
/** Interjections, which would take the blip of a letter that no word begins with. */
const BARE_VOWEL = /^[aeo]/
const MOST_READINGS = 6
const LONGEST_GAP_IN_EXTENSION_A = 7
const GAPS_IN_EXTENSION_A = 966

const points = (first, last) => Array.from({ length: last - first + 1 }, (_, step) => first + step)
const parsePoints = (list) =>
  list.split(/\s+/).flatMap((entry) => {
    const [first, last = first] = entry.split('-').map((hex) => Number.parseInt(hex, 16))
    return points(first, last)
  })

const RANGES = [
  { first: 0x3400, last: 0x3ad7, count: 1380 },
  { first: 0x3ad8, last: 0x4db5, count: 3883 },
  { first: 0x4e00, last: 0x9fcc, count: 20874 },
  { first: 0x20000, last: 0x22f0c, count: 3882 },
  { first: 0x22f10, last: 0x2a599, count: 11221 },
]

const WITHOUT_READING = new Set(
  parsePoints(`4E65 4E72 5159 515B 515D 515E 5161 5163 517A 5301 53BC 53FE 54DB 551C 551F 55B8 55E7 56D5 591E 5DFC 603E
    65D5 6729 6730 680D 685B 6927 70EA 7320 74E7 74E9 74F0-74F2 74FC 7505 785B 7873 7A52 7E07 83BB 8644 8968 8FF2 95CF
    9FA5 9FA9 9FAC 9FAD 9FB3 9FB4 9FB6 9FB8 9FBC-9FC2 9FC5-9FCB 20002`),
)

/** Entries that hold whatever Unihan says. */
const FIXED = new Map(
  `3007 líng,xīng · 3400 qiū · 38C6 mí,mí,pèi · 39F1 chèn,ná,nì,nì,tiàn · 3AD8 mì,miǎn · 3B96 jiá,jiá · 4884 xǐ,xǐ ·
  4AD6 chěn,huǐ,nòu,shèn,tíng,yà,zhù · 4DB5 chí,shǐ · 4E00 yī · 4E07 wàn,mò · 4E2D zhōng,zhòng · 4E48 mó,ma,me,yāo ·
  4E50 lè,yuè,yào,lào · 4E86 le,liǎo · 4E8C èr · 4F5B fó,fú,bì,bó · 5417 ma,má,mǎ · 54FC hēng,hng · 5514 wù,wú,ń ·
  554A ā,á,ǎ,à,a · 55EF ňg,ń,ň · 5965 ào,yù · 5973 nǚ,rǔ · 63A0 lüè · 6B38 èi,èi,ěi,èi,ǎi · 71D5 yàn,yān · 7231 ài · 7565 lüè ·
  7684 de,dì,dí · 7B7D o · 7FBD yǔ · 884C háng,xíng · 8985 fiào · 8C48 qǐ,kǎi · 8FD8 huán,hái · 963F ā,ē · 9EC1 nún ·
  9FCC liáng,liàng · FA1E yǔ · FA24 jí · FA29 dǎo · 20000 hē · 2123C tǐng,tíng,zhēng,zhǐ · 22F0C bào · 2A599 hōu`
    .split('·')
    .map((entry) => entry.trim().split(' '))
    .map(([hex, readings]) => [Number.parseInt(hex, 16), readings]),
)

/** Code point → field → value. */
function readUnihan(name) {
  const text = execFileSync('bzcat', [`/usr/share/unicode/Unihan_${name}.txt.bz2`], { maxBuffer: 1e8 }).toString()
  const fields = new Map()
  for (const [, hex, field, value] of text.matchAll(/^U\+(\w+)\t(\w+)\t(.*)$/gm)) {
    const point = Number.parseInt(hex, 16)
    fields.set(point, { ...fields.get(point), [field]: value })
  }
  return fields
}

const unihan = readUnihan('Readings')
const variants = readUnihan('Variants')

function ownReadings(point) {
  const listed = READING_FIELDS.map((field) => unihan.get(point)?.[field] ?? '').join(' ')
  const readings = [...new Set(listed.normalize('NFC').split(/[ ,:]/))].filter((word) => SYLLABLE.test(word))
  return readings
    .toSorted((a, b) => BARE_VOWEL.test(a) - BARE_VOWEL.test(b))
    .slice(0, MOST_READINGS)
    .join(',')
}

function variantReadings(point) {
  const listed = Object.values(variants.get(point) ?? {}).join(' ')
  return [...listed.matchAll(/U\+(\w+)/g)].map(([, hex]) => ownReadings(Number.parseInt(hex, 16))).find(Boolean)
}

function nearestReadings(point) {
  return ownReadings(point) || nearestReadings(point - 1)
}

const readingsOf = (point) =>
  FIXED.get(point) ?? (ownReadings(point) || variantReadings(point) || nearestReadings(point))

/** How well a character is known: a range keeps its best known ones. */
function rankOf(point) {
  if (FIXED.has(point) || RANGES.some(({ first, last }) => point === first || point === last)) return Infinity
  if (ownReadings(point)) return 2 + Object.keys(unihan.get(point)).length
  return variantReadings(point) ? 1 : 0
}

function bestKnown({ first, last, count }) {
  const ranked = points(first, last)
    .filter((point) => !WITHOUT_READING.has(point))
    .map((point) => ({ point, rank: rankOf(point) }))
  return ranked
    .toSorted((a, b) => b.rank - a.rank || a.point - b.point)
    .slice(0, count)
    .map(({ point }) => point)
}

/** Extension A has many short gaps: long ones are broken up, and the least known characters make the others. */
function extensionA(ranges) {
  const all = points(ranges[0].first, ranges.at(-1).last)
  const kept = new Set(all.filter((point) => rankOf(point) > 1))
  let gap = 0
  for (const point of all) {
    gap = kept.has(point) ? 0 : gap + 1
    if (gap <= LONGEST_GAP_IN_EXTENSION_A) continue
    kept.add(point)
    gap = 0
  }
  const gapsMade = (point) => kept.has(point - 1) + kept.has(point + 1) - 1
  const gapCount = () => all.filter((point) => !kept.has(point) && kept.has(point - 1)).length
  const isLoneGap = (point) => kept.has(point - 2) && kept.has(point + 2)
  let gapsDue = GAPS_IN_EXTENSION_A - gapCount()
  for (const { first, last, count } of ranges) {
    const members = points(first, last).filter((point) => kept.has(point))
    let surplus = members.length - count
    for (const point of members.toSorted((a, b) => rankOf(a) - rankOf(b) || a - b)) {
      if (surplus === 0) break
      const made = gapsMade(point)
      if (made !== (gapsDue > 0 ? 1 : 0) || (made === 0 && !isLoneGap(point))) continue
      kept.delete(point)
      surplus--
      gapsDue -= made
    }
  }
  return [...kept]
}

const covered = new Set([...FIXED.keys(), ...extensionA(RANGES.slice(0, 2)), ...RANGES.slice(2).flatMap(bestKnown)])

// One row for each run of neighbouring characters: its first code point, then their entries, divided by blanks.
const runs = []
for (const point of [...covered].sort((a, b) => a - b)) {
  if (!covered.has(point - 1)) runs.push([point, []])
  runs.at(-1)[1].push(readingsOf(point))
}
writeFileSync(TARGET, `{\n${runs.map(([first, entries]) => `"${first}":"${entries.join(' ')}"`).join(',\n')}\n}\n`)
console.log(`${covered.size} characters`)
