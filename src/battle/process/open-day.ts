// An endless run begins with the end of the day that was won, and is stored before that.
import type { CoinOnField, DayDeeds, OpenDay } from '@/data/run/open-day'
import type { EndedDay, StoredChoices } from '@/data/run/open-stop'
import { LootType } from '@/data/vocab'
import { LootController } from '@/feedback/loot/loot-controller'
import { PAYOUTS } from '@/feedback/loot/payouts'
import { BattleObjectManager, BattleUIManager, CharaDataManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import { CheckWinPhase } from './check-win-phase'
import { DayState } from './day-state'

/** Also those that are flying to a player. */
function coinsOnField(): CoinOnField[] {
  const coins = BattleObjectManager.Instance.layers?.ExpNode.getComponentsInChildren(LootController) ?? []
  return coins.map((coin) => coin.getCoin())
}

function dayDeeds(process: BattleProcessManager): DayDeeds[] {
  return process.getPlayerIndexes().map((player) => {
    const today = BattleObjectManager.Instance.getCharaController(player)?.today
    return { hasOperated: today?.hasOperated ?? false, emotes: today?.emotes ?? 0 }
  })
}

function restoreDeeds(deeds: readonly DayDeeds[] = []): void {
  for (const [player, { hasOperated, emotes }] of deeds.entries()) {
    const chara = BattleObjectManager.Instance.getCharaController(player)
    if (chara) Object.assign(chara.today, { hasOperated, emotes })
  }
}

export function openDay(process: BattleProcessManager): OpenDay {
  return {
    coins: CharaDataManager.Instance.getCurDayMoney(),
    coinsOnField: coinsOnField(),
    bossRewardRate: process.day.bossRewardRate,
    choices: BattleUIManager.Instance.getOpenChoices(),
    deeds: dayDeeds(process),
  }
}

/** The day has no events any more, so it ends as soon as it runs. */
export function resumeOpenDay(process: BattleProcessManager, day: OpenDay): void {
  CharaDataManager.Instance.pickMoney(day.coins)
  process.day.bossRewardRate = day.bossRewardRate
  restoreDeeds(day.deeds)
  BattleUIManager.Instance.addOpenChoices(day.choices)
  for (const coin of day.coinsOnField) PAYOUTS[LootType.EXP]?.({ ...coin, player: 0, isForced: true })
  process.isStarted = true
}

/** For a run that is stored between two days. */
export function endedDay(process: BattleProcessManager): EndedDay {
  const { miniGameDayId, endTime, plannedCountPerSecond, plannedHpPerSecond, bossRewardRate } = process.day
  const figures = { endTime, plannedCountPerSecond, plannedHpPerSecond, bossRewardRate }
  return { miniGameDayId, ...figures, deeds: dayDeeds(process) }
}

export function restoreEndedDay(process: BattleProcessManager, { miniGameDayId, deeds, ...figures }: EndedDay): void {
  process.day = Object.assign(new DayState(miniGameDayId), figures, { phase: CheckWinPhase.ALL_END })
  restoreDeeds(deeds)
}

export function earnedChoices(process: BattleProcessManager): Omit<StoredChoices, 'seats'> {
  return {
    day: endedDay(process),
    coins: CharaDataManager.Instance.getCurDayMoney(),
    owed: BattleUIManager.Instance.getOpenChoices(),
  }
}

/** The day goes on to its end when all choices are made. */
export function restoreEarnedChoices(process: BattleProcessManager, { day, coins, owed }: StoredChoices): void {
  restoreEndedDay(process, day)
  Object.assign(process.day, { time: day.endTime, phase: CheckWinPhase.IN_SELECT })
  CharaDataManager.Instance.pickMoney(coins)
  // After the open one the others follow without the pause that comes before a day's first.
  BattleUIManager.Instance.setNeedOpenSkillSelectNum(1)
  BattleUIManager.Instance.addOpenChoices({ ...owed, talents: owed.talents - 1 })
  process.isStarted = true
}
