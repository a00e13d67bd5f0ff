/*
 * Records the id of each prefab instantiated while the game boots and a battle starts, then fails
 * if the fight adds another id.
 */
import { expect, it, vi } from 'vitest'
import { Prefab } from '@/engine'
import { BattleProcessManager, CharaDataManager } from '@/managers'
import { bootGame, jumpToDay, keepScreensShut, startBattle } from '@/testing'

/** Frost, lightning, blasts, arrows, summons and Marks. */
const ABILITIES = [401, 709, 1310, 1313, 1318, 1810, 1815, 2507, 6621, 6622]

it('leaves no prefab to be built for the first time in a fight', async () => {
  const built = new Set<string>()
  // Taken before the spy replaces it; otherwise the mock would call itself without end.
  const { instantiate } = Prefab.prototype
  vi.spyOn(Prefab.prototype, 'instantiate').mockImplementation(function (this: Prefab) {
    built.add(this.id)
    return instantiate.call(this)
  })
  const runner = await bootGame()
  keepScreensShut()
  await startBattle(runner, { god: true, autoPlay: true, unlocked: true, weapon: 136 })
  for (const id of ABILITIES) CharaDataManager.Instance.buyInventory(0, id, true)
  // A copy, because the set keeps growing during the fight.
  const before = [...built]
  jumpToDay(3)
  await runner.run(20, 30)
  // Without kills, an idle fight could pass unnoticed.
  expect(BattleProcessManager.Instance.day.kills).toBeGreaterThan(0)
  expect([...built]).toEqual(before)
  vi.restoreAllMocks()
})
