/*
 * Plays the same minute in two separately loaded copies of the game and compares their logs, which
 * hold a value of the player and the places of all enemies.
 */
import { expect, it } from 'vitest'
import { loadHeadless } from '../tools/lib/build.mjs'

const FRAMES = 3600

/** A minute of play by a fixed script of keys, as one line a second. */
async function play(game, seed) {
  const { KeyCode, BattleObjectManager, CharaDataManager } = game
  const walk = [KeyCode.KEY_D, KeyCode.KEY_W, KeyCode.KEY_A, KeyCode.KEY_S]
  const runner = await game.bootGame({ seed })
  await game.startBattle(runner, { god: true })
  game.jumpToDay(8)
  const log = []
  for (let second = 0; second < FRAMES / 60; second++) {
    // The key is held for the whole second, and released before the next one goes down.
    runner.key(walk[second % 4], true)
    if (second % 3 === 0) runner.key(KeyCode.SPACE)
    await runner.run(1)
    runner.key(walk[second % 4], false)
    const places = BattleObjectManager.Instance.getAllEnemy().map(({ node }) => `${node.x},${node.y}`)
    log.push(`${CharaDataManager.Instance.getCurInfluence(0)} ${places.join(' ')}`)
  }
  expect(runner.platform.errors).toEqual([])
  return log
}

it('gives each imported copy its own game, which the same seed and keys play alike', async () => {
  const [first, second] = [await loadHeadless('1'), await loadHeadless('2')]
  // Both play at the same time, so any state they shared would show as a difference.
  const [one, other] = await Promise.all([play(first, 7), play(second, 7)])
  expect(first.GameManager.Instance).not.toBe(second.GameManager.Instance)
  expect(other).toEqual(one)
  // Another seed must change the log, or equal logs would prove nothing.
  expect(await play(first, 8)).not.toEqual(one)
})
