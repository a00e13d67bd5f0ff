/*
 * Builds the timed list of events that a day or mini-game works through. The configured script is
 * copied, then the banner and any extra enemies or skills are put in through insert(), which keeps
 * the list earliest first. prepareDay relies on that order and on the list never being empty,
 * since it takes the end of the day from the last event. addCreateEnemyEvent uses the same path to
 * add to a day that is already running.
 */
import { Logger } from '@/core/logger'
import { BattleConstConfig } from '@/data/config/battle-const'
import type { DayEventRow, DayProcessEntry } from '@/data/records'
import { BattleProcessEventType, CustomDifficultyType, PropertyType, SkillName } from '@/data/vocab'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import { endlessBossRank } from './endless'

export const TREASURE_ENEMY_ID = 801
const HIDDEN_BOSS_DAY_ID = 6666
const DAY_TIP_TIME = 0.5
const TREASURE_ENEMY_TIME = 2

/**
 * Fills the columns that a caller leaves out with neutral values: rates of 1, a single run, no
 * drops. The time is stored in the entry as well as in its config, and insert() sorts by the
 * entry's.
 */
function makeEvent(eventTime: number, columns: Partial<DayEventRow>): DayProcessEntry {
  const config: DayEventRow = {
    EventId: 0,
    EventTime: eventTime,
    EventType: BattleProcessEventType.NONE,
    EventObjDropIds: [],
    EventParams: [],
    EventRepeatCount: 1,
    EventRepeatTime: 0,
    EventObjId: 0,
    EventObjCount: 0,
    EventObjAttackRate: 1,
    EventObjHpRate: 1,
    EventObjSpeedRate: 1,
    EventObjScaleRate: 1,
    ...columns,
  }
  return { eventTime, config }
}

/** The first event of the last ordinary day: whatever is added to a script takes its strength from it. */
export function yardstickEvent(process: BattleProcessManager): DayEventRow | undefined {
  // This reads dayId and not the mini-game's id, so enemies added during a mini-game are measured
  // by an ordinary day. The result is undefined when that day has no events.
  return BattleConfigDataManager.Instance.getDayProcessList(process.dayId)?.[0]?.config
}

/**
 * The hpRate never drops below 1: a first event with 0.6 gives 1, one with 3.5 gives 3.5, and a
 * missing one gives 1. The other rates stay at 1.
 */
function extraEnemyEvent(process: BattleProcessManager, time: number, enemyId: number, count: number): DayProcessEntry {
  return makeEvent(time, {
    EventType: BattleProcessEventType.ENEMY,
    EventObjId: enemyId,
    EventObjCount: count,
    EventObjHpRate: Math.max(1, yardstickEvent(process)?.EventObjHpRate ?? 1),
  })
}

/** Before everything else of the same time. */
function insert(events: DayProcessEntry[], event: DayProcessEntry): void {
  // The sort is stable, so an event put in front stays ahead of others with the same time. The
  // ghost skill, inserted after the banner, therefore comes before it at 0.5.
  events.unshift(event)
  events.sort((a, b) => a.eventTime - b.eventTime)
}

export function isHiddenBossDay(process: BattleProcessManager): boolean {
  return process.dayCount === BattleConstConfig.GameTotalDay && CharaDataManager.Instance.isTriggerHiddenBoss()
}

/** The script that belongs to the day count; before the first day, the first day's. */
export function dayIdOfDayCount(process: BattleProcessManager): number {
  if (isHiddenBossDay(process)) return HIDDEN_BOSS_DAY_ID
  const lastDay = BattleConstConfig.GameTotalDay
  // Worked out for any day but used only past the last one. With 15 days, day 17 gives no boss
  // rank and takes day 14, while day 19 gives one and takes day 15.
  const endlessDay = endlessBossRank(process.dayCount) ? lastDay : lastDay - 1
  const day = process.dayCount > lastDay ? endlessDay : Math.max(1, process.dayCount)
  return process.instanceData?.getDayIdByIndex(day - 1) ?? 0
}

function scriptedEvents(process: BattleProcessManager): DayProcessEntry[] {
  const { miniGameDayId } = process.day
  const events = BattleConfigDataManager.Instance.getDayProcessList(miniGameDayId || process.dayId)
  // insert() changes its array in place, so it is given a copy and not the configured list.
  if (events?.length) return [...events]
  Logger.error(
    miniGameDayId
      ? `小游戏关卡流程无配置, 请检查小游戏关卡流程事件是否配置错误: dayid:${miniGameDayId}`
      : `关卡流程无配置, 请检查该关卡流程事件是否配置错误:${process.getInstanceId()} dayid:${process.dayId}`,
  )
  // buildEventList adds the banner even to an empty script, so the day still has a last event.
  return []
}

/** The day's script with the banner and with what Erosion and the players' builds add to it. */
export function buildEventList(process: BattleProcessManager): DayProcessEntry[] {
  const chara = CharaDataManager.Instance
  const events = scriptedEvents(process)
  insert(events, makeEvent(DAY_TIP_TIME, { EventId: 9999, EventType: BattleProcessEventType.DAY_TIP }))
  if (chara.getCustomDifficultyCalValue(CustomDifficultyType.CREATE_GLOST) > 0) {
    const ghost = { EventId: 7777, EventParams: [SkillName.BOSS_GLOST], EventObjAttackRate: 10 }
    insert(events, makeEvent(DAY_TIP_TIME, { ...ghost, EventType: BattleProcessEventType.SKILL }))
  }
  for (const player of process.getPlayerIndexes()) {
    const count = chara.getPropertyValueByType(player, PropertyType.CREATE_TREASURE_ENEMY_ON_DAY_START)
    if (count > 0) insert(events, extraEnemyEvent(process, TREASURE_ENEMY_TIME, TREASURE_ENEMY_ID, count))
  }
  return events
}

export function addCreateEnemyEvent(process: BattleProcessManager, enemyId: number, count: number): void {
  if (process.isGameProcessEnd()) return
  // The event takes the current time and goes ahead of others due then. endTime is not moved by
  // it.
  insert(process.day.events, extraEnemyEvent(process, process.day.time, enemyId, count))
}
