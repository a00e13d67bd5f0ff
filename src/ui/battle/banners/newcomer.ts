import { BattleProcessEventType } from '@/data/vocab'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'

/** The enemies that the day's script names for certain, bosses aside. */
function enemiesOf(dayId: number): number[] {
  const events = BattleConfigDataManager.Instance.getDayProcessList(dayId) ?? []
  const certain = events.filter(
    ({ config }) => config.EventType === BattleProcessEventType.ENEMY && config.EventParams.length === 0,
  )
  return certain
    .map(({ config }) => config.EventObjId)
    .filter((id) => !BattleConfigDataManager.Instance.isEnemyBoss(id))
}

/** The enemy that no earlier day of the chapter has, if there is one. */
export function newcomerOfToday(): number | undefined {
  const run = BattleProcessManager.Instance
  const days = run.getCurInstanceData()?.getDayIds() ?? []
  const today = run.isInMiniGame() ? undefined : days[run.getCurDayCount() - 1]
  if (today === undefined) return undefined
  const known = new Set(days.slice(0, run.getCurDayCount() - 1).flatMap(enemiesOf))
  return enemiesOf(today).find((id) => !known.has(id))
}
