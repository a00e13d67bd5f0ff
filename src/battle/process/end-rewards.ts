/*
 * Hands out what the players receive when a day or mini-game is over. giveEndRewards checks its
 * conditions one after another, so several rewards can add up on the same day. Only the last two
 * exclude each other.
 */
import { CustomBlessType, DailyChallengeType } from '@/data/vocab'
import { times } from '@/effects'
import { CharaDataManager } from '@/managers'
import type { BattleProcessManager } from './battle-process-manager'
import { CHALLENGE_MINI_GAMES } from './mini-games'

const STARTER_REFRESHES = 2
/** From day 2 on; the last row holds for all later days. */
const BOSS_RUSH_PAY = [
  { money: 100, influence: 80 },
  { money: 150, influence: 110 },
  { money: 200, influence: 140 },
  { money: 250, influence: 170 },
  { money: 300, influence: 200 },
  { money: 350, influence: 230 },
]

function grantChoices(count: number): void {
  times(count, () => CharaDataManager.Instance.fakeLevelUp())
}

function grantLevels(count: number): void {
  times(count, () => CharaDataManager.Instance.executeLevelUp())
}

/**
 * The count is asked for player by player, so two players can get different amounts; zero or less
 * grants nothing.
 */
function grantRefreshes(process: BattleProcessManager, countFor: (player: number) => number): void {
  for (const player of process.getPlayerIndexes()) {
    const count = countFor(player)
    if (count > 0) CharaDataManager.Instance.addFreeRefresh(player, count)
  }
}

function payBossRush(process: BattleProcessManager): void {
  grantRefreshes(process, () => STARTER_REFRESHES)
  // Day 1 has its own reward and must return here, because the table index below would be -1.
  if (process.dayCount <= 1) {
    grantLevels(4)
    grantChoices(2)
    return
  }
  // Day 2 reads row 0 and day 7 row 5; from day 8 on the index stays at 5.
  const { money, influence } = BOSS_RUSH_PAY[Math.min(process.dayCount - 2, BOSS_RUSH_PAY.length - 1)]
  grantLevels(3)
  CharaDataManager.Instance.pickMoney(money)
  for (const player of process.getPlayerIndexes()) CharaDataManager.Instance.tryChangeInfluence(player, influence)
}

export function giveEndRewards(process: BattleProcessManager): void {
  const chara = CharaDataManager.Instance
  const isOrdinaryDay = !process.isInMiniGame()
  if (CHALLENGE_MINI_GAMES.includes(process.day.miniGameDayId)) grantChoices(2)
  if (isOrdinaryDay && process.dayCount % 2 === 0) {
    grantRefreshes(process, (player) =>
      chara.getCustomBlessCalValue(player, CustomBlessType.FREE_REFRESH_TIME_ADD_EVERY_2_DAY),
    )
  }
  if (chara.hasChallengeId(DailyChallengeType.TALENT_ON_DAY_END)) grantChoices(1)
  // payBossRush already includes the starter refreshes, so the else keeps day 1 of a boss rush at
  // 2 and not 4. A boss rush is paid after its mini-games too.
  if (process.isBossRush()) payBossRush(process)
  else if (isOrdinaryDay && process.dayCount === 1) grantRefreshes(process, () => STARTER_REFRESHES)
}
