import { Const } from '@/data/vocab'
import { BattleAnalysisManager, BattleProcessManager, CharaDataManager } from '@/managers'

/** A bar is full at this many coins an enemy, or this many times the enemies' or the heroes' health. */
const FULL_MULTIPLE = 3
const FULL_STEPS_PER_SECOND = 15

/** One row of the tally. */
export interface DayStat {
  /** Names its node, its picture and its texts. */
  readonly name: 'income' | 'damage' | 'hurt' | 'heal' | 'move'
  of(player: number): number
  /** What the value was made from, where bonuses come on top of it. */
  base?(): number
  /** The value that fills the bar; the same for both players. */
  reference(): number
}

const run = () => BattleProcessManager.Instance
const analysis = () => BattleAnalysisManager.Instance
const overTheDay = (perSecond: number) => perSecond * run().getProcessEndTime()

function fullHealthBars(): number {
  const healths = run()
    .getPlayerIndexes()
    .map((player) => CharaDataManager.Instance.getMaxHp(player))
  return (FULL_MULTIPLE * healths.reduce((sum, health) => sum + health)) / healths.length
}

export const DAY_STATS: readonly DayStat[] = [
  {
    name: 'income',
    of: (player) => CharaDataManager.Instance.getCalCurDayIncome(player),
    base: () => CharaDataManager.Instance.getCurDayMoney(),
    reference: () => FULL_MULTIPLE * overTheDay(run().getCurDayEnemyAverageCountPerSecond()),
  },
  {
    name: 'damage',
    of: (player) => analysis().getDayDamage(player),
    reference: () => FULL_MULTIPLE * overTheDay(run().getCurDayEnemyAverageHpPerSecond()),
  },
  { name: 'hurt', of: (player) => analysis().getDayHurt(player), reference: fullHealthBars },
  { name: 'heal', of: (player) => analysis().getDayHeal(player), reference: fullHealthBars },
  {
    name: 'move',
    of: (player) => analysis().getDayMove(player) / Const.MOVE_SPEED_FACTOR,
    reference: () => overTheDay(FULL_STEPS_PER_SECOND),
  },
]

export interface Score {
  readonly value: number
  readonly base: number
  /** The full scale of the bar, which neither number exceeds. */
  readonly scale: number
  /** Strictly ahead of the other player. */
  readonly isKing: boolean
}

export function scoreOf(stat: DayStat, player: number): Score {
  const value = stat.of(player)
  const base = stat.base?.() ?? value
  const rival = CharaDataManager.Instance.getOtherCharaIndex(player)
  return {
    value,
    base,
    scale: Math.max(1, Math.round(stat.reference()), value, base),
    isKing: run().isMultiPlayer() && value > stat.of(rival),
  }
}
