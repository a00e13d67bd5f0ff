// An endless run begins with the end of the day that was won, and is stored before that.
import type { OpenDay } from '@/data/run/open-day'
import { BattleUIManager, CharaDataManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'

export function openDay({ day }: BattleProcessManager): OpenDay {
  return {
    coins: CharaDataManager.Instance.getCurDayMoney(),
    bossRewardRate: day.bossRewardRate,
    choices: BattleUIManager.Instance.getOpenChoices(),
  }
}

/** The day has no events any more, so it ends as soon as it runs. */
export function resumeOpenDay(process: BattleProcessManager, { coins, bossRewardRate, choices }: OpenDay): void {
  CharaDataManager.Instance.pickMoney(coins)
  process.day.bossRewardRate = bossRewardRate
  BattleUIManager.Instance.addOpenChoices(choices)
  process.isStarted = true
}
