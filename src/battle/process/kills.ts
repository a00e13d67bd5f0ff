/*
 * Counts kills and fires the effects that players get for every so many of them. addKilledEnemyNum
 * raises the day's totals, then runs down each player's countdowns. These are kept on the process
 * and not in DayState, so a new day does not restart them.
 */
import { EnemyType, MinionType, PropertyType } from '@/data/vocab'
import { BattleAnalysisManager, BattleObjectManager, CharaDataManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import type { DayState } from './day-state'

interface KillTrigger {
  readonly property: PropertyType
  /** How many kills apart it fires; 0 stops the countdown. */
  period(value: number): number
  fire(player: number, value: number): void
}

const KILL_TRIGGERS: readonly KillTrigger[] = [
  {
    property: PropertyType.MINION_CREATE_9901_BY_KILL,
    period: () => 100,
    fire: (player, count) => BattleObjectManager.Instance.createMinion(player, MinionType.NORMAL, count),
  },
  {
    property: PropertyType.HEAL_BY_KILL,
    period: () => 10,
    fire: (player, amount) => CharaDataManager.Instance.heal(player, amount, true),
  },
  {
    property: PropertyType.BLOCK_GET_BY_KILL_ENEMY,
    // Here the property's value is the period itself, whereas the two triggers above have a fixed
    // period and use the value as the size of the effect.
    period: (kills) => kills,
    fire: (player) => CharaDataManager.Instance.blockSet(player),
  },
]

/** A trigger fires on the kill that finds its countdown run out: one of 100 fires at the 101st kill. */
function countDown(countdowns: Map<PropertyType, number>, player: number, kills: number): void {
  for (const trigger of KILL_TRIGGERS) {
    const value = CharaDataManager.Instance.getPropertyValueByType(player, trigger.property)
    const period = trigger.period(value)
    // At a period of 0 the countdown is left as it stands and resumes from there later.
    if (period <= 0) continue
    const left = countdowns.get(trigger.property) ?? period
    const isDue = left <= 0
    // Overshoot carries over: 30 kills at 10 left give -20, and the next single kill fires and
    // leaves 79. One call fires a trigger at most once.
    countdowns.set(trigger.property, left + (isDue ? period : 0) - kills)
    // Fixed periods count down even while the value is 0, so a property gained after 60 kills
    // first fires 41 kills later.
    if (isDue && value > 0) trigger.fire(player, value)
  }
}

/** Every kill counts for both players. */
export function addKilledEnemyNum(process: BattleProcessManager, count: number, isElite: boolean): void {
  process.day.kills += count
  // Elites are in both totals, which is why killsOfType subtracts them: 10 kills with 3 elites are
  // 7 normal ones.
  if (isElite) process.day.eliteKills += count
  BattleAnalysisManager.Instance.addKill(count)
  process.hasUnannouncedKills = true
  for (const player of process.getPlayerIndexes()) {
    process.killCountdowns[player] ??= new Map()
    countDown(process.killCountdowns[player], player, count)
  }
}

export function killsOfType({ kills, eliteKills }: DayState, type: EnemyType | undefined): number {
  if (type === EnemyType.ELITE) return eliteKills
  if (type === EnemyType.NORMAL) return kills - eliteKills
  return type === EnemyType.BOSS ? 0 : kills
}
