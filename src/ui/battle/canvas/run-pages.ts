// Which maps and picture pages a run needs.
import { BattleConstConfig } from '@/data/config/battle-const'
import type { DayProcessEntry } from '@/data/records'
import { BattleProcessEventType, HIDDEN_MAP_POOL, InstanceType } from '@/data/vocab'
import { BattleConfigDataManager, BattleProcessManager, CharaDataManager, GameManager } from '@/managers'
import { type BattleCast, battlePages, fightPages } from '@/pictures'

const HIDDEN_BOSS_MAP = 5001

function mapIdsOfDays(dayIds: readonly number[]): number[] {
  return dayIds.map((dayId) => BattleConfigDataManager.Instance.getDayMapAssetId(dayId)).filter((id) => id !== 0)
}

function dayIdsOfRun(): readonly number[] {
  return BattleProcessManager.Instance.getCurInstanceData()?.getDayIds() ?? []
}

export function mapIdsOfRun(): Set<number> {
  const isHidden = BattleProcessManager.Instance.getCurInstanceType() === InstanceType.HIDDEN
  return new Set([...mapIdsOfDays(dayIdsOfRun()), ...(isHidden ? [...HIDDEN_MAP_POOL, HIDDEN_BOSS_MAP] : [])])
}

/** The asset ids of all enemies that these events may send. */
function enemiesOf(events: readonly DayProcessEntry[]): number[] {
  return [...new Set(events.map((entry) => entry.config))]
    .flatMap((row) => (row.EventType === BattleProcessEventType.ENEMY ? [row.EventObjId, ...row.EventParams] : []))
    .flatMap((id) => BattleConfigDataManager.Instance.getEnemyData(id)?.getAssetId() ?? [])
}

function enemiesOfDays(dayIds: readonly number[]): number[] {
  return enemiesOf(dayIds.flatMap((dayId) => BattleConfigDataManager.Instance.getDayProcessList(dayId) ?? []))
}

function party(): Pick<BattleCast, 'roles' | 'weapons'> {
  const chara = CharaDataManager.Instance
  const players = BattleProcessManager.Instance.getPlayerIndexes()
  const ownedSkills = (player: number) =>
    [...chara.getRawOwnedSkillIds(player)].flatMap(([id, level]) => (level > 0 ? id : []))
  return { roles: players.map((player) => chara.getCurPlayingRoleId(player)), weapons: players.flatMap(ownedSkills) }
}

/** The pictures of mini-games are left out: they arrive behind the transition that leads to them. */
export function pagesOfRun(): string[] {
  const days = dayIdsOfRun().slice(0, BattleConstConfig.GameTotalDay)
  const isFirstDay = BattleProcessManager.Instance.getCurDayCount() === 0
  return battlePages({ ...party(), mapIds: mapIdsOfDays(days), enemies: enemiesOfDays(days), isFirstDay })
}

/** While day 1 is paused, a choice may bring the first ability. */
export function pagesOfToday(): string[] {
  const run = BattleProcessManager.Instance
  return fightPages({
    ...party(),
    mapIds: [run.getCurMapAssetId()],
    enemies: enemiesOf(run.day.events),
    isFirstDay: run.getCurDayCount() <= 1 && !GameManager.Instance.isBattlePause(),
  })
}

/** Of the screens that follow a day, and of the next day as far as it can be told. */
export function pagesOfTomorrow(): string[] {
  const today = BattleProcessManager.Instance.getCurDayCount()
  const days = dayIdsOfRun().slice(today, today + 1)
  return battlePages({ ...party(), mapIds: mapIdsOfDays(days), enemies: enemiesOfDays(days), isFirstDay: false })
}

/** What can be told of a run before it has begun. */
export async function pagesOfChapter(instanceId: number, role: number): Promise<string[]> {
  await BattleConfigDataManager.Instance.initLevelProcessConfig(instanceId)
  const allDays = BattleConfigDataManager.Instance.getInstanceData(instanceId)?.getDayIds() ?? []
  const days = allDays.slice(0, BattleConstConfig.GameTotalDay)
  const [mapIds, enemies] = [mapIdsOfDays(days), enemiesOfDays(days)]
  return battlePages({ roles: [role], weapons: [], mapIds, enemies, isFirstDay: true })
}
