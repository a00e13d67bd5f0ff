/*
 * Holds the script of every day and derives the later chapters from the first. Each row names an
 * enemy, boss, money drop or boss attack with its times, strength as attack and hp rates, and
 * loot. `buildDayScripts` makes the fifteen main days once, maps them to chapters two to four and
 * to the hidden chapter, and adds the days that stand alone. A change to a main day therefore
 * reaches five chapters, while the boss rush and the mini-games have numbers of their own.
 */
import { SkillName } from '@/data/vocab'
import {
  anyVariant,
  at,
  boss,
  bossAttack,
  CHAPTER_BOSSES,
  day,
  enemies,
  every,
  FIRST_MID_BOSSES,
  HIDDEN_BOSS,
  inChapter,
  inHiddenChapter,
  MID_BOSSES,
  money,
  until,
} from './day-events'
import type { DayRow } from './row-types'

/** The difficulty curve of the game: the other chapters play these days with their own maps and guests. */
const mainDays = (): DayRow[] => [
  day(101, 1001, [enemies(101, 3, every(1, 25), [1, 0.1], 1)]),
  day(102, 1001, [enemies(101, 3, every(1, 30), [1, 0.3], 1), enemies(201, 1, every(2, 15), [1, 0.3], 1)]),
  day(103, 1001, [enemies(101, 3, every(1, 35), [1, 0.8], 1), enemies(401, 1, every(2, 15), [1, 0.8], 2)]),
  day(104, 1001, [
    enemies(101, 3, every(1, 35), [1.1, 1.3], 1),
    enemies(201, 1, every(1, 35), [1.1, 1.3], 1),
    enemies(301, 2, every(2, 15), [1.1, 1.3], 3),
  ]),
  day(105, 1001, [enemies(101, 4, every(1, 40), [1.2, 1.6], 1), enemies(501, 1, every(2, 20), [1.2, 1.6], 4)]),
  day(106, 1001, [
    enemies(101, 4, every(1, 40), [1.3, 2.2], 1),
    enemies(201, 2, every(1, 40), [1.3, 2.2], 1),
    enemies(401, 2, every(4, 10), [1.3, 2.2], 2),
  ]),
  day(107, 1001, [enemies(101, 1, every(1, 90), [1.4, 2.5], 1), boss(8801, [1.4, 3.2], 6, FIRST_MID_BOSSES)]),
  day(108, 1002, [enemies(101, 5, every(1, 50), [1.5, 3.5], 1), enemies(601, 2, every(5, 10), [1.5, 3.5], 5)]),
  day(109, 1002, [
    enemies(101, 6, every(1, 50), [1.7, 4.5], 1),
    enemies(301, 2, every(2, 25), [1.7, 4.5], 3),
    enemies(701, 1, every(2, 25), [1.7, 4.5], 2),
  ]),
  day(110, 1002, [
    enemies(101, 7, every(1, 60), [1.9, 5.5], 1),
    enemies(201, 2, every(1, 60), [1.9, 5.5], 1),
    enemies(401, 1, every(3, 20), [1.9, 5.5], 2),
    enemies(501, 2, every(3, 20), [1.9, 5.5], 4),
  ]),
  day(111, 1002, [
    enemies(101, 2, every(1, 120), [2.1, 6], 1),
    enemies(301, 1, every(2, 60), [2.1, 6], 3),
    boss(8802, [2.1, 15], 7, FIRST_MID_BOSSES),
  ]),
  day(112, 1003, [
    enemies(101, 9, every(1, 60), [2.3, 6.5], 1),
    enemies(201, 2, every(1, 60), [2.3, 6.5], 1),
    enemies(401, 1, every(3, 20), [2.3, 6.5], 2),
    enemies(701, 1, every(3, 20), [2.3, 6.5], 2),
    enemies(601, 1, every(3, 20), [2.3, 6.5], 5),
  ]),
  day(113, 1003, [
    enemies(101, 11, every(1, 60), [2.5, 8], 1),
    enemies(201, 1, every(1, 60), [2.5, 8], 1),
    enemies(301, 1, every(1, 60), [2.5, 8], 3),
    enemies(501, 2, every(3, 20), [2.5, 8], 4),
  ]),
  day(114, 1003, [
    enemies(101, 13, every(1, 60), [2.7, 10], 1),
    enemies(201, 2, every(1, 60), [2.7, 10], 1),
    enemies(301, 1, every(1, 60), [2.7, 10], 3),
    enemies(501, 1, every(1, 60), [2.7, 10], 4),
    enemies(401, 1, every(3, 20), [2.7, 10], 2),
    enemies(701, 1, every(3, 20), [2.7, 10], 2),
    enemies(601, 1, every(3, 20), [2.7, 10], 5),
  ]),
  day(115, 1003, [
    enemies(101, 2, every(1, 150), [3, 12], 1),
    enemies(201, 1, every(1, 150), [3, 12], 1),
    enemies(401, 1, every(2, 75), [3, 12], 2),
    boss(8804, [2.5, 35], 8),
  ]),
]

/** Day 601 is never fought: the mini-games of the boss rush take their strength from it. */
const bossRushDays = (): DayRow[] => [
  day(601, 6604, [enemies(101, 1, at(1), [1, 1], 1)]),
  day(602, 6604, [
    anyVariant(enemies(101, 1, every(2, 150), [1.2, 0.8], 1)),
    boss(8801, [1, 1.6], 6, MID_BOSSES),
    boss(8801, [1, 1.6], 6, MID_BOSSES),
  ]),
  day(603, 6604, [
    anyVariant(enemies(101, 1, every(2, 150), [1.6, 3], 1)),
    anyVariant(enemies(201, 1, every(3, 100), [1.6, 3], 1)),
    boss(8802, [1.3, 6], 6, MID_BOSSES),
    boss(8802, [1.3, 6], 6, MID_BOSSES),
  ]),
  day(604, 6606, [
    anyVariant(enemies(101, 1, every(2, 150), [2.2, 6], 1)),
    anyVariant(enemies(301, 1, every(3, 100), [2.2, 6], 3)),
    boss(8803, [1.8, 12], 6, MID_BOSSES),
    boss(8803, [1.8, 12], 6, MID_BOSSES),
  ]),
  day(605, 6606, [
    anyVariant(enemies(101, 1, every(1, 300), [3, 10], 1)),
    anyVariant(enemies(401, 1, every(4, 75), [3, 10], 3)),
    boss(8804, [2.5, 20], 6, MID_BOSSES),
    boss(8804, [2.5, 20], 6, MID_BOSSES),
  ]),
  day(606, 6605, [
    anyVariant(enemies(101, 1, every(1, 300), [4, 15], 1)),
    anyVariant(enemies(401, 1, every(5, 60), [4, 15], 3)),
    anyVariant(enemies(501, 1, every(5, 60), [4, 15], 3)),
    boss(8805, [3.4, 30], 6, MID_BOSSES),
    boss(8805, [3.4, 30], 6, MID_BOSSES),
  ]),
  day(607, 6605, [
    anyVariant(enemies(201, 1, every(3, 100), [5.2, 20], 1)),
    anyVariant(enemies(301, 1, every(5, 60), [5.2, 20], 2)),
    anyVariant(enemies(401, 1, every(5, 60), [5.2, 20], 2)),
    boss(8804, [4.5, 60], 6, CHAPTER_BOSSES),
    boss(8804, [4.5, 60], 6, CHAPTER_BOSSES),
  ]),
]

/**
 * Day and map share one id here. The `until` row fixes the length, as the other events end sooner:
 * in 6602 the last money comes at 1 + 0.15 * 84 = 13.6, and the day still lasts to 15. In 6608
 * money runs to 15.85, hence 20. When raising a count or an interval, keep the last event before
 * `until`, or the day grows longer. Enemies given no strength have rates of 1 and drop nothing.
 */
const miniGameDays = (): DayRow[] => [
  day(6601, 6601, [enemies(801, 20, at(1)), until(15)]),
  day(6602, 6602, [money(4, every(0.15, 85)), until(15)]),
  day(6603, 6603, [enemies(901, 10, at(1)), enemies(901, 1, every(1, 13, 2)), until(15)]),
  day(6604, 6604, [bossAttack(SkillName.BOSS_BULLET_NET, 10, every(1.5, 8)), until(15)]),
  day(6605, 6605, [enemies(902, 1, every(0.175, 80)), until(15)]),
  day(6606, 6606, [enemies(903, 5, at(1)), enemies(903, 1, every(1, 13)), until(15)]),
  day(6607, 6607, [enemies(904, 2, every(0.5, 28)), until(15)]),
  day(6608, 6608, [money(4, every(0.15, 100)), bossAttack(SkillName.BOSS_BULLET_DROP, 10, every(3, 3, 4)), until(20)]),
  day(6609, 6609, [money(45, at(1)), until(15)]),
  day(6610, 6610, [money(15, at(1)), bossAttack(SkillName.BOSS_BULLET_NET, 10, every(3, 4)), until(15)]),
]

/**
 * The id must equal `HIDDEN_BOSS_DAY` in the instances, which refer to the day by number. The boss
 * has no candidates, so its `EventParams` stays empty. Common enemies keep coming until 200, the
 * last time of the first row.
 */
const hiddenBossDay = (): DayRow =>
  day(6666, 5001, [
    anyVariant(enemies(101, 1, every(1, 200), [3, 12], 1)),
    anyVariant(enemies(201, 1, every(2, 100), [3, 12], 1)),
    anyVariant(enemies(301, 1, every(4, 50), [3, 12], 3)),
    boss(HIDDEN_BOSS, [2.5, 35], 8),
  ])

/**
 * Four enemies in all: two of 202 and two of 501 at time 1 would be too many at once to count as
 * one wave, so note the split: 202 comes singly listed with count 2 at times 1 and 2, and 501 with
 * count 2 at time 1.
 */
const trainingDay = (): DayRow =>
  day(9999, 9999, [enemies(202, 2, every(1, 2), [1, 99999], 1), enemies(501, 2, at(1), [1, 99999], 1)])

/**
 * Ids must stay unique across all groups: the data manager takes the last row of an id, so a
 * repeated one would hide the earlier day without an error.
 */
export function buildDayScripts(): DayRow[] {
  // One list serves all chapters. The chapter functions return new rows and leave these as they
  // are, so the order of the calls below does not matter.
  const main = mainDays()
  return [
    ...main,
    ...[2, 3, 4].flatMap((chapter) => main.map((row) => inChapter(row, chapter))),
    ...main.map(inHiddenChapter),
    ...bossRushDays(),
    ...miniGameDays(),
    hiddenBossDay(),
    trainingDay(),
  ]
}
