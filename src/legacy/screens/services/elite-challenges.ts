/*
 * Compares the kill counts of the running battle with a fixed table of goals per instance; an
 * instance without tasks yields undefined, false, 0 or an empty text, depending on the question.
 */
import { EnemyType } from '@/data/vocab'
import { BattleProcessManager } from '@/managers'
import { legacyText } from '../../records/legacy-text'
import { service } from './service'

/** A task is to kill so many enemies of one type, which is also its kind. */
interface EliteTask {
  Type: EnemyType
  Goal: number
}

const TASKS: Partial<Record<number, readonly EliteTask[]>> = {
  1001: [
    { Type: EnemyType.NORMAL, Goal: 100 },
    { Type: EnemyType.ELITE, Goal: 3 },
    { Type: EnemyType.BOSS, Goal: 1 },
  ],
}

const run = () => BattleProcessManager.Instance
const isDone = ({ Type, Goal }: EliteTask) => run().getKilledEnemyNumByType(Type) >= Goal

/** Progress is the running battle's; nothing of it is saved. */
class EliteChallenges {
  getEliteChallengeData(instanceId: number): readonly EliteTask[] | undefined {
    return TASKS[instanceId]
  }
  /**
   * The id chooses the tasks, but the kills are those of the battle now running, whichever
   * instance that is. Reaching the goal is enough, so the third elite kill completes a goal of 3.
   */
  isEliteChallengeFinished(instanceId: number, kind: EnemyType): boolean {
    return TASKS[instanceId]?.some((task) => task.Type === kind && isDone(task)) ?? false
  }
  getEliteChallengeFinishedNum(instanceId: number): number {
    return TASKS[instanceId]?.filter(isDone).length ?? 0
  }
  getEliteTaskProgressStr(kind: EnemyType): string {
    const task = TASKS[run().getInstanceId()]?.find(({ Type }) => Type === kind)
    return task ? legacyText(`elite_task_progress_${kind}`, run().getKilledEnemyNumByType(kind), task.Goal) : ''
  }
}

export const EliteInstanceManager = service('EliteInstanceManager', EliteChallenges)
