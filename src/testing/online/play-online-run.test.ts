/*
 * Plays three whole online runs between two copies of the game and checks how each one ends. The
 * unhurt runs are cut short through the host's observer, while the defeat has to take its natural
 * course.
 */
import { expect, it } from 'vitest'
import { InstanceDifficulty } from '@/data/vocab'
import { BattleObjectManager, BattleProcessManager } from '@/managers'
import { type OnlineRunOptions, playOnlineRun } from './play-online-run'
import { twoGames } from './two-games'

const FIGHT_SECONDS = 8

/** On the host, whom the guest has to follow. Whole days are left to `npm run sim -- --online`. */
function cutFightShort(): void {
  const { day } = BattleProcessManager.Instance
  if (day.time < FIGHT_SECONDS) return
  // Time only moves forward: with an end at 60, 8 becomes 60 and 61 stays. A boss rush goes by its
  // enemies instead, so each call strikes them for half their full health.
  if (!BattleProcessManager.Instance.isBossRush()) day.time = Math.max(day.time, day.endTime)
  else for (const enemy of BattleObjectManager.Instance.getAllEnemy()) enemy.damaged(0, enemy.getMaxHp() / 2, false)
}

it.each<[string, OnlineRunOptions, object]>([
  [
    'two days with different characters on a slow line',
    { seed: 1, lag: 300, days: 2, god: true, role: 108, weapon: 103, partner: { role: 124, weapon: 113 } },
    { result: 'survived', day: 2 },
  ],
  [
    'a boss over the direct channel',
    { seed: 2, lag: 20, direct: true, instance: 6001, days: 2, god: true, difficulty: InstanceDifficulty.EASY },
    { result: 'survived', day: 2 },
  ],
  [
    'a defeat, its retry and the next defeat',
    { seed: 3, lag: 150, instance: 6001, difficulty: InstanceDifficulty.HELL, retries: 1, partner: { role: 125 } },
    { result: 'died' },
  ],
])('two games stay in step through %s', async (_case, options, end) => {
  const observer = options.god ? { onProgress: cutFightShort } : {}
  const { failure, ...line } = await playOnlineRun(await twoGames(), options, observer)
  // Checked first, so that a broken run shows its message rather than a mismatch in the figures.
  expect(failure).toBeUndefined()
  expect(line).toMatchObject(end)
})
