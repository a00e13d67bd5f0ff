import { BattleConstConfig } from '@/data/config/battle-const'

const DAYS_PER_BOSS = 4
const BOSSES_PER_FINAL_BOSS = 3

/** Which kind of boss a day of an endless run brings, if any: every fourth day has one, and every third is a final one. */
export function endlessBossRank(dayCount: number): 'middle' | 'final' | null {
  const bossNumber = (dayCount - BattleConstConfig.GameTotalDay) / DAYS_PER_BOSS
  if (!Number.isInteger(bossNumber)) return null
  return bossNumber % BOSSES_PER_FINAL_BOSS === 0 ? 'final' : 'middle'
}
