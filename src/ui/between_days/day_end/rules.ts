// What the end of a day decides and pays, apart from how it is shown.
import { CHALLENGE_MINI_GAMES } from '@/battle/process/mini-games'
import { BattleConstConfig } from '@/data/config/battle-const'
import { AchievementName, DirectWinType, PropertyType as P } from '@/data/vocab'
import { holds, roll, valueOf, worthOf } from '@/effects'
import { BattleProcessManager, CharaDataManager, DataManager, NetworkManager } from '@/managers'
import { someoneStoodStill } from '@/ui/common/run-facts'
import { playersHere } from '@/ui/common/seating'
import { balanceOf, GOODS } from '../shop/goods'

const WINNING_KINDNESS = 6
const BULLET_HELL_DAY = 6604
const LONG_RUN_DAYS = 30
const FORTUNE = 10000

/** A 'warmUp' is a shower of coins in a boss rush: a treasure day without its shops. */
export type DayKind = 'ordinary' | 'challenge' | 'treasure' | 'warmUp'

const players = () => BattleProcessManager.Instance.getPlayerIndexes()

export function endingDayKind(): DayKind {
  const run = BattleProcessManager.Instance
  if (!run.isInMiniGame()) return 'ordinary'
  if (CHALLENGE_MINI_GAMES.includes(run.getCurMiniGameDayId())) return 'challenge'
  return run.isBossRush() ? 'warmUp' : 'treasure'
}

const rollsLuckyWin = (player: number) =>
  holds(player, P.WIN_BY_LUCK_ON_DAY_END) && roll(worthOf(player, P.WIN_BY_LUCK_ON_DAY_END))

/** The first success ends the roll. Online the guest rolls for both, and the host is handed the outcome. */
export function rollLuckWin(): DirectWinType {
  if (NetworkManager.Instance.isOnline() && DataManager.Instance.isOnlineHost()) return DirectWinType.NONE
  const winner = players().find(rollsLuckyWin)
  if (winner === undefined) return DirectWinType.NONE
  CharaDataManager.Instance.triggerLuck(winner)
  return DirectWinType.LUCK
}

/** A win by coins or by kindness, as things stand now. */
export function earnedWin(): DirectWinType | null {
  const stats = CharaDataManager.Instance
  for (const player of players()) {
    const goal = valueOf(player, P.WIN_BASE_ON_MONEY_ON_DAY_END)
    if (goal > 0 && stats.getCurMoney(player) >= goal) return DirectWinType.MONEY
    const countsKindness = holds(player, P.WIN_BASE_ON_KINDNESS_ON_DAY_END)
    if (countsKindness && stats.getKindness(player) >= WINNING_KINDNESS) return DirectWinType.KINDNESS
  }
  return null
}

/** Before the income is paid: the coins of this day don't count yet. */
export function grantAchievements(): void {
  const run = BattleProcessManager.Instance
  const profile = DataManager.Instance
  const isRich = (player: number) => CharaDataManager.Instance.getCurMoney(player) >= FORTUNE
  if (run.getCurMiniGameDayId() === BULLET_HELL_DAY && someoneStoodStill()) {
    profile.setAchievementDone(AchievementName.BULLET_HELL)
  }
  if (run.isInfinite() && run.getCurDayCount() >= LONG_RUN_DAYS) profile.setAchievementDone(AchievementName.INFINITE_30)
  if (playersHere().some(isRich)) profile.setAchievementDone(AchievementName.MONEY_10000)
}

/** What the Mystery Shop takes at least, whatever it will lay out, and whether anybody here has that much. */
export function mysteryShopEntry(): { price: number; isAffordable: boolean } {
  const { candidates, prices, currency } = GOODS.treasure
  const purses = playersHere().map((player) => ({
    price: Math.min(...candidates(player).map((id) => prices(player, id, 0).real)),
    balance: balanceOf(player, currency),
  }))
  return {
    price: Math.min(...purses.map(({ price }) => price)),
    isAffordable: purses.some(({ price, balance }) => price <= balance),
  }
}

export function paySkipBonus(): void {
  const stats = CharaDataManager.Instance
  for (const player of players()) {
    stats.tryChangeMoney(player, BattleConstConfig.SkipShopValue * stats.getCurMoney(player))
    const attack = valueOf(player, P.ATTACK_ADD_FOREVER_BY_SKIP_SHOP)
    if (attack > 0) stats.addForeverChangedValue(player, P.ATTACK_ADD_FOREVER_BY_SKIP_SHOP, attack, true)
  }
}
