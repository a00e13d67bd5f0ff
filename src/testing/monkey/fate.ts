// Keeps fights short and eventful, so that the time goes to the screens and to the changes between them.
import { CheckWinPhase } from '@/battle/process/check-win-phase'
import {
  BattleConfigDataManager,
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
  GameManager,
} from '@/managers'
import { humans } from '../bot/bot'
import type { Dice } from './dice'

const run = () => BattleProcessManager.Instance
/** These end with their boss, who takes a moment to appear. */
const bossDays = new WeakSet<object>()

export function isFighting(): boolean {
  const game = GameManager.Instance
  const isDayOn = game.isInBattle() && run().isStarted && run().getCheckWinPhase() === CheckWinPhase.IN_PROCESS
  return isDayOn && !game.isBattlePause() && !run().isAttackGuiding()
}

/** One step towards the day's end: it hurts the bosses, or skips to them or else to the last event. */
export function hurryDay(): void {
  if (!isFighting() || run().isOnlineGuest() || run().isPractice()) return
  const { day } = run()
  if (day.liveBossCount > 0) {
    for (const enemy of [...BattleObjectManager.Instance.getAllEnemy()]) enemy.damaged(0, enemy.getMaxHp() / 3, false)
    return
  }
  if (bossDays.has(day)) return
  const boss = day.events.findIndex(({ config }) => BattleConfigDataManager.Instance.isEnemyBoss(config.EventObjId))
  if (boss >= 0) bossDays.add(day)
  day.events = day.events.slice(boss)
  day.time = Math.max(day.time, day.events.at(0)?.eventTime ?? 0)
}

export function strikeDown(): void {
  CharaDataManager.Instance.setGodMode(false)
  for (const player of run().getPlayerIndexes()) CharaDataManager.Instance.changeHp(player, -1e6)
}

/** What a long fight would bring sooner or later, at any moment. */
export function surprise(dice: Dice): void {
  if (!isFighting()) return
  const chara = CharaDataManager.Instance
  dice.weighted([
    [10, () => {}],
    [4, hurryDay],
    [2, () => run().isOnlineGuest() || chara.executeLevelUp()],
    [2, () => chara.tryChangeMoney(dice.pick(humans()), 200)],
    [0.5, () => chara.changeHp(dice.pick(humans()), -1e6)],
  ])()
}
