/*
 * Checks that the older factory leaves nothing behind that alters live play. It records a seeded
 * run, fires each cast in a legacy field, plays a live battle up to a kill, and then repeats the
 * seeded run for comparison.
 */
import { expect, test } from 'vitest'
import { BattleObjectManager, GameManager } from '@/managers'
import { startBattle } from '@/testing/battle'
import { playRun } from '@/testing/bot/play-run'

async function linesOfRun(): Promise<unknown[]> {
  const lines: unknown[] = []
  const end = await playRun({ seed: 7, days: 1, god: true }, { onDay: (line) => lines.push(line) })
  const byWallClock = /Ms$|^realSeconds$/
  // JSON leaves out keys whose value is undefined, so timings that differ from run to run cannot
  // fail the comparison.
  return JSON.parse(JSON.stringify([...lines, end], (key, value) => (byWallClock.test(key) ? undefined : value)))
}

test('after the older factory a live battle plays on, and a seeded run gives the lines that it gave before', async () => {
  const before = await linesOfRun()
  // One day line and the end; two empty lists would also be equal.
  expect(before).toHaveLength(2)

  const { bootLegacyField } = await import('@/testing/legacy/field')
  const { CASTS } = await import('./creators/casts')
  const field = await bootLegacyField()
  await field.enemyAt({ x: 200, y: 50 })
  for (const id of Object.keys(CASTS)) field.factory.createBullet(Number(id))
  await field.runner.run(1)
  field.release()

  GameManager.Instance.exitBattle()
  await field.runner.run(3)
  await startBattle(field.runner, { god: true, autoPlay: true })
  const enemy = await field.runner.waitFor(() => BattleObjectManager.Instance.getAllEnemy()[0], 20)
  await field.runner.waitFor(() => enemy.isKilled(), 30)

  expect(await linesOfRun()).toEqual(before)
})
