// Which maps and picture pages a run needs.
import { BattleConstConfig } from '@/data/config/battle-const'
import { BattleProcessEventType, HIDDEN_MAP_POOL, InstanceType } from '@/data/vocab'
import { BattleConfigDataManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { battlePages } from '@/pictures'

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

/** The asset ids of all enemies that these days may send. */
function enemiesOfDays(dayIds: readonly number[]): number[] {
  const config = BattleConfigDataManager.Instance
  const rows = new Set(dayIds.flatMap((dayId) => config.getDayProcessList(dayId) ?? []).map((entry) => entry.config))
  return [...rows]
    .flatMap((row) => (row.EventType === BattleProcessEventType.ENEMY ? [row.EventObjId, ...row.EventParams] : []))
    .flatMap((id) => config.getEnemyData(id)?.getAssetId() ?? [])
}

/** The pictures of mini-games are left out: they arrive behind the transition that leads to them. */
export function pagesOfRun(): string[] {
  const chara = CharaDataManager.Instance
  const players = BattleProcessManager.Instance.getPlayerIndexes()
  const ownedSkills = (player: number) =>
    [...chara.getRawOwnedSkillIds(player)].flatMap(([id, level]) => (level > 0 ? id : []))
  const days = dayIdsOfRun().slice(0, BattleConstConfig.GameTotalDay)
  return battlePages({
    roles: players.map((player) => chara.getCurPlayingRoleId(player)),
    weapons: players.flatMap(ownedSkills),
    mapIds: mapIdsOfDays(days),
    enemies: enemiesOfDays(days),
  })
}

/** What can be told of a run before it has begun. */
export async function pagesOfChapter(instanceId: number, role: number): Promise<string[]> {
  await BattleConfigDataManager.Instance.initLevelProcessConfig(instanceId)
  const allDays = BattleConfigDataManager.Instance.getInstanceData(instanceId)?.getDayIds() ?? []
  const days = allDays.slice(0, BattleConstConfig.GameTotalDay)
  return battlePages({ roles: [role], weapons: [], mapIds: mapIdsOfDays(days), enemies: enemiesOfDays(days) })
}
