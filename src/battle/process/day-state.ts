import type { DayProcessEntry } from '@/data/records'
import { DirectWinType } from '@/data/vocab'
import { EnemyRoster } from '../world/enemy-roster'
import { CheckWinPhase } from './check-win-phase'

/** An ordinary enemy as the day's script asks for it, before the multipliers of the day. */
export interface EnemyOrder {
  readonly enemyId: number
  readonly attackRate: number
  readonly hpRate: number
  readonly speedRate: number
  readonly scaleRate: number
}

/** All that starts afresh with each day and mini-game. */
export class DayState {
  /** The events not yet carried out, earliest first. */
  events: DayProcessEntry[] = []
  time = 0
  endTime = 0
  secondTimer = 0
  syncTimer = 0
  phase = CheckWinPhase.IN_PROCESS
  directWinType = DirectWinType.NONE
  liveBossCount = 0
  bossRewardRate = 0
  kills = 0
  eliteKills = 0
  readonly roster: EnemyRoster
  /** The variant that stands for an enemy of the script for the rest of the day. */
  readonly variants = new Map<number, number>()
  /** The first kind that the day sends. More of it come when the players kill faster than planned. */
  firstEnemy: EnemyOrder | null = null
  plannedCountPerSecond = 0
  plannedHpPerSecond = 0

  /** 0 on an ordinary day. */
  constructor(
    readonly miniGameDayId = 0,
    dayBefore?: DayState,
  ) {
    this.roster = new EnemyRoster(dayBefore?.roster)
  }
}
