import type { CreateEnemyParam } from '@/battle/world/create-params'

/** An enemy as its row describes it, without loot, unless `changes` says otherwise. */
export function enemyParam(enemyId: number, changes: Partial<CreateEnemyParam> = {}): CreateEnemyParam {
  return { enemyId, attackRate: 1, hpRate: 1, speedRate: 1, lootId: [], scaleRate: 1, ...changes }
}
