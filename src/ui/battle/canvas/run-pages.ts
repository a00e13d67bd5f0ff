// Which maps and picture pages a run needs.
import { BattleConstConfig } from '@/data/config/battle-const'
import type { DayProcessEntry } from '@/data/records'
import { BattleProcessEventType, HIDDEN_MAP_POOL, InstanceType, SpecialWordType } from '@/data/vocab'
import { BattleConfigDataManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { battlePages, type FightCast, fightPages, possibleShots } from '@/pictures'
import { SHELVES } from '@/ui/build/item-kinds'
import type { ItemRecord } from '@/ui/tooltip/item-records'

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

function party(): Pick<FightCast, 'roles' | 'weapons'> {
  const chara = CharaDataManager.Instance
  const players = BattleProcessManager.Instance.getPlayerIndexes()
  return {
    roles: players.map((player) => chara.getCurPlayingRoleId(player)),
    weapons: players.flatMap((player) => chara.getOwnedSkillIdList(player)),
  }
}

/** Everything that casts it, or acts on it, names it in its glossary. `gain` is what a build may be about to get. */
function hasWildMagic(gain?: ItemRecord): boolean {
  const owned = BattleProcessManager.Instance.getPlayerIndexes().flatMap((player) =>
    Object.values(SHELVES).flatMap((shelf) => shelf.ownedIds(player).map(shelf.record)),
  )
  return [...owned, gain].some((record) => record?.getSpecialWordTypes().includes(SpecialWordType.WILD_MAGIC))
}

function pagesOfDays(dayIds: readonly number[], isFirstDay: boolean): string[] {
  const [mapIds, enemies] = [mapIdsOfDays(dayIds), enemiesOfDays(dayIds)]
  return battlePages({ ...party(), mapIds, enemies, isFirstDay, hasWildMagic: hasWildMagic() })
}

/** The pictures of mini-games are left out: they arrive behind the transition that leads to them. */
export function pagesOfRun(): string[] {
  const isFirstDay = BattleProcessManager.Instance.getCurDayCount() === 0
  return pagesOfDays(dayIdsOfRun().slice(0, BattleConstConfig.GameTotalDay), isFirstDay)
}

/** What the fight is sure to show. */
export function pagesOfToday(): string[] {
  const run = BattleProcessManager.Instance
  return fightPages({ ...party(), mapIds: [run.getCurMapAssetId()], enemies: enemiesOf(run.day.events) })
}

/** What the builds may set off from the first choice on, or would with this gain. */
export const likelyShots = (gain?: ItemRecord): string[] =>
  possibleShots({ isFirstDay: false, hasWildMagic: hasWildMagic(gain) })

/** Of the screens that follow a day, and of the next day as far as it can be told. */
export function pagesOfTomorrow(): string[] {
  const today = BattleProcessManager.Instance.getCurDayCount()
  return pagesOfDays(dayIdsOfRun().slice(today, today + 1), false)
}

/** What can be told of a run before it has begun. */
export async function pagesOfChapter(instanceId: number, role: number): Promise<string[]> {
  await BattleConfigDataManager.Instance.initLevelProcessConfig(instanceId)
  const allDays = BattleConfigDataManager.Instance.getInstanceData(instanceId)?.getDayIds() ?? []
  const days = allDays.slice(0, BattleConstConfig.GameTotalDay)
  const [mapIds, enemies] = [mapIdsOfDays(days), enemiesOfDays(days)]
  return battlePages({ roles: [role], weapons: [], mapIds, enemies, isFirstDay: true, hasWildMagic: false })
}
