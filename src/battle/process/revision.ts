// When the players deal damage or kill faster than the day was planned for, enemies get tougher and more.
import { Logger } from '@/core/logger'
import { BattleProcessEventType, EnemyType } from '@/data/vocab'
import { BattleAnalysisManager, BattleConfigDataManager, BattleObjectManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import type { EnemyOrder } from './day-state'

/** Latest first. */
const STAGES = [
  { fromDay: 12, hpCap: 1.5, hpGain: 0.5, countCap: 1.5, countGain: 1 },
  { fromDay: 8, hpCap: 1.2, hpGain: 0.3, countCap: 1, countGain: 0.5 },
]
/**
 * Both caps switch the revision off before day 8: the health rate can't rise above 1, and the
 * fraction of extra enemies stays 0, whatever the gains are.
 */
const FIRST_STAGE = { hpCap: 1, hpGain: 0.3, countCap: 0, countGain: 0.5 }

function stageOf(process: BattleProcessManager): typeof FIRST_STAGE {
  return STAGES.find((stage) => process.dayCount >= stage.fromDay) ?? FIRST_STAGE
}

/** A day without ordinary enemies has no plan that could be exceeded. */
function excess(actual: number, planned: number): number {
  // Half as much again as planned gives 0.5, and being slower than planned gives 0, so the
  // revision never weakens enemies.
  return planned > 0 ? Math.max(0, (actual - planned) / planned) : 0
}

/**
 * Needs the day's events, its end time and the scaling to be set beforehand. Bosses are left out
 * of both sums.
 */
export function planDay({ day, scaling }: BattleProcessManager): void {
  let count = 0
  let hp = 0
  for (const { config } of day.events) {
    if (config.EventType !== BattleProcessEventType.ENEMY) continue
    const enemy = BattleConfigDataManager.Instance.getEnemyData(config.EventObjId)
    if (!enemy || enemy.getEnemyType() === EnemyType.BOSS) continue
    count += config.EventObjCount
    hp += enemy.getHp() * config.EventObjHpRate * config.EventObjCount
  }
  day.plannedCountPerSecond = count / day.endTime
  // The planned health includes the day's scaling, because it is compared with damage dealt to
  // scaled enemies.
  day.plannedHpPerSecond = (hp / day.endTime) * scaling.hp
}

function hpRevisionRate(process: BattleProcessManager): number {
  const { hpCap, hpGain } = stageOf(process)
  const tooFast = excess(BattleAnalysisManager.Instance.getDps(), process.day.plannedHpPerSecond)
  // On day 8, damage at one and a half times the plan gives 1 + 0.5 * 0.3 = 1.15. From an excess
  // of two thirds on, the cap of 1.2 holds.
  const rate = Math.min(hpCap, 1 + tooFast * hpGain)
  Logger.log('血量补正: ', rate)
  return rate
}

/** Sends ordinary enemies with the multipliers of the day and the revision of the moment. */
export function sendEnemies(
  process: BattleProcessManager,
  order: EnemyOrder,
  count: number,
  lootIds: readonly number[],
  eventParam: number,
): void {
  // The health revision is worked out once per call, so the whole group shares one rate.
  const { attack, hp, speed } = process.scaling
  BattleObjectManager.Instance.createEnemyGroup(count, {
    enemyId: order.enemyId,
    attackRate: order.attackRate * attack,
    hpRate: order.hpRate * hp * hpRevisionRate(process),
    speedRate: order.speedRate * speed,
    lootId: lootIds,
    scaleRate: order.scaleRate,
    eventParam,
  })
}

/** Once a second. The extra enemies drop nothing. */
export function reviseCount(process: BattleProcessManager): void {
  if (process.isInMiniGame()) return
  const { plannedCountPerSecond, firstEnemy } = process.day
  const { countCap, countGain } = stageOf(process)
  const fraction = Math.min(
    countCap,
    excess(BattleAnalysisManager.Instance.getKps(), plannedCountPerSecond) * countGain,
  )
  // Rounding down can leave nothing to send: on day 8, 3 planned and 6 killed per second give a
  // fraction of 0.5 and one extra enemy, but 1 planned and 2 killed give none.
  const count = Math.floor(plannedCountPerSecond * fraction)
  Logger.log('数量补正: ', count, fraction)
  if (count > 0 && firstEnemy) sendEnemies(process, firstEnemy, count, [], 0)
}
