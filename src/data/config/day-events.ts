// The words in which day scripts are written, and the rules that make the later chapters from the first.
import { BattleProcessEventType, InstanceType, type SkillName } from '@/data/vocab'
import type { DayEventRow, DayProcessEntry, DayRow } from './row-types'

/**
 * First time, interval and number of occurrences; `expandScript` turns them into single entries.
 */
type Timing = Pick<DayEventRow, 'EventTime' | 'EventRepeatTime' | 'EventRepeatCount'>
type Strength = readonly [attack: number, hp: number]

/**
 * Each chapter's ids lie 4 above those of the chapter before, in the same order. `inChapter`
 * relies on this step and does not look here.
 */
export const BOSSES_BY_CHAPTER = [
  { chapter: InstanceType.MAIN, middle: [8801, 8802, 8803], final: [8804] },
  { chapter: InstanceType.EPISODE_2, middle: [8805, 8806, 8807], final: [8808] },
  { chapter: InstanceType.EPISODE_3, middle: [8809, 8810, 8811], final: [8812] },
  { chapter: InstanceType.EPISODE_4, middle: [8813, 8814, 8815], final: [8816] },
]
export const FIRST_MID_BOSSES = BOSSES_BY_CHAPTER[0].middle
export const MID_BOSSES = BOSSES_BY_CHAPTER.flatMap(({ middle }) => middle)
export const CHAPTER_BOSSES = BOSSES_BY_CHAPTER.flatMap(({ final }) => final)
/** Tomorrow, who waits behind the last chapter. */
export const HIDDEN_BOSS = 8817

const BOSSES_A_CHAPTER = 4
const BOSS_ENTRY_TIME = 3
/**
 * Marks boss rows; all others have 1. Both chapter functions tell bosses from common enemies by
 * it.
 */
const BOSS_EVENT_ID = 2
const HIDDEN_CHAPTER = 5

export function day(DayId: number, MapAssetId: number, Process: readonly DayEventRow[]): DayRow {
  return { DayId, MapAssetId, Process }
}

/**
 * `every(2, 15)` runs at 1, 3, 5 and so on to 29: the last time is from + interval * (times - 1).
 */
export function every(interval: number, times: number, from = 1): Timing {
  return { EventTime: from, EventRepeatTime: interval, EventRepeatCount: times }
}

export function at(time: number): Timing {
  return every(1, 1, time)
}

/**
 * `columns` is spread last, so it overrides the defaults and even the timing.
 */
function event(EventType: BattleProcessEventType, timing: Timing, columns: Partial<DayEventRow> = {}): DayEventRow {
  return {
    EventId: 1,
    EventType,
    ...timing,
    EventObjDropIds: [],
    EventParams: [],
    EventObjId: 0,
    EventObjCount: 0,
    EventObjAttackRate: 0,
    EventObjHpRate: 0,
    EventObjSpeedRate: 0,
    EventObjScaleRate: 0,
    ...columns,
  }
}

/**
 * Without `loot`, or with 0, the drop list is empty.
 */
export function enemies(id: number, count: number, timing: Timing, [attack, hp]: Strength = [1, 1], loot?: number) {
  return event(BattleProcessEventType.ENEMY, timing, {
    EventObjId: id,
    EventObjCount: count,
    EventObjDropIds: loot ? [loot] : [],
    EventObjAttackRate: attack,
    EventObjHpRate: hp,
    EventObjSpeedRate: 1,
    EventObjScaleRate: 1,
  })
}

/** Lets the day roll which chapter's variant of the family comes. */
export function anyVariant(row: DayEventRow): DayEventRow {
  // From 101 it makes 101, 102, 103, 104, so the row must hold the family's first id.
  return { ...row, EventParams: [0, 1, 2, 3].map((variant) => row.EventObjId + variant) }
}

export function boss(id: number, strength: Strength, loot: number, candidates: readonly number[] = []): DayEventRow {
  return { ...enemies(id, 1, at(BOSS_ENTRY_TIME), strength, loot), EventId: BOSS_EVENT_ID, EventParams: candidates }
}

export function money(pieces: number, timing: Timing): DayEventRow {
  return event(BattleProcessEventType.CREATE_MONEY, timing, { EventObjId: 1, EventObjCount: pieces })
}

/**
 * The skill travels in `EventParams`, where other rows hold enemy ids.
 */
export function bossAttack(skill: SkillName, attack: number, timing: Timing): DayEventRow {
  const columns = { EventParams: [skill], EventObjId: 1, EventObjCount: 1, EventObjAttackRate: attack }
  return event(BattleProcessEventType.SKILL, timing, columns)
}

/** A day ends with its last entry, so an empty one sets its length. */
export function until(time: number): DayEventRow {
  return event(BattleProcessEventType.DELAY, at(time))
}

/**
 * For chapter 3, day 107 becomes 307, map 1001 becomes 3001, enemy 101 becomes 103 and boss 8801
 * becomes 8809. Times, strengths and loot stay. `EventParams` is shifted as well, so a day with
 * `bossAttack` does not fit here: its skill id would change.
 */
export function inChapter(main: DayRow, chapter: number): DayRow {
  const later = chapter - 1
  const process = main.Process.map((row) => {
    const step = row.EventId === BOSS_EVENT_ID ? later * BOSSES_A_CHAPTER : later
    return { ...row, EventObjId: row.EventObjId + step, EventParams: row.EventParams.map((id) => id + step) }
  })
  return day(main.DayId + later * 100, main.MapAssetId + later * 1000, process)
}

/**
 * Expects first-chapter days. Day 101 becomes 501 on the same map. A final boss gets all final
 * bosses as candidates, any other boss all middle ones.
 */
export function inHiddenChapter(main: DayRow): DayRow {
  const process = main.Process.map((row) => {
    if (row.EventId !== BOSS_EVENT_ID) return anyVariant(row)
    return { ...row, EventParams: CHAPTER_BOSSES.includes(row.EventObjId) ? CHAPTER_BOSSES : MID_BOSSES }
  })
  return day(main.DayId + (HIDDEN_CHAPTER - 1) * 100, main.MapAssetId, process)
}

/** Every occurrence of every event by time; equal times keep the order of the script. */
export function expandScript(process: readonly DayEventRow[]): DayProcessEntry[] {
  const entries: DayProcessEntry[] = []
  for (const config of process) {
    for (let repeat = 0; repeat < config.EventRepeatCount; repeat++) {
      // Multiplying, not adding up, keeps rounding errors of intervals such as 0.15 from growing.
      // All repeats share one `config` object.
      entries.push({ eventTime: config.EventTime + config.EventRepeatTime * repeat, config })
    }
  }
  return entries.sort((a, b) => a.eventTime - b.eventTime)
}
