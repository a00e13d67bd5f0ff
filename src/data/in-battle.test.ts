import { expect, it } from 'vitest'
import { unbuiltCalls } from '@/core/not-yet'
import { BattleConfigDataManager, CharaDataManager, DataManager } from '@/managers'
import { MemoryStorage } from '@/platform/headless/memory-storage'
import { bootGame, startBattle } from '@/testing'
import { jumpToDay, keepScreensShut } from '@/testing/battle'
import { BattleConfig } from './config/battle-config'

it('describes every item with the live numbers of a real player', async () => {
  await startBattle(await bootGame())
  const registry = BattleConfigDataManager.Instance
  const passives = [...registry.getModuleDataMap().values(), ...registry.getInventoryDataMap().values()]
  const weapons = BattleConfig.RoleCommonCanLearnWeaponIds.map((id) => registry.getSkillData(id)?.getInfoStr(0))
  const texts = [...passives.map((item) => item.getInfoStr(0, 2, true)), ...weapons]
  expect(texts.filter((text) => !text || /NaN|undefined|Infinity|\{\d\}|\.\d{5}/.test(text))).toEqual([])
})

it('offers nothing that is held back, even with everything unlocked', async () => {
  const runner = await bootGame()
  const registry = BattleConfigDataManager.Instance
  DataManager.Instance.hasUnlocked = () => true
  registry.isHeldBack = (_, id) => id % 2 === 0
  await startBattle(runner)
  const stats = CharaDataManager.Instance
  const offers = [stats.getCanBuySkillIdList(0), stats.getCanUpgradeModuleIdList(0), stats.getCanBuyInventoryIdList(0)]
  expect(offers.map((ids) => [...new Set(ids.map((id) => id % 2))])).toEqual([[1], [1], [1]])
})

it('reaches nothing unbuilt with every talent and ability that is not held back', async () => {
  const runner = await bootGame()
  await startBattle(runner, { god: true, autoPlay: true, players: 2 })
  keepScreensShut()
  const registry = BattleConfigDataManager.Instance
  const stats = CharaDataManager.Instance
  const before = new Map(unbuiltCalls())
  for (const [id, talent] of registry.getModuleDataMap()) if (!talent.isHeldBack()) stats.upgradeModule(0, id, true)
  for (const [id, ability] of registry.getInventoryDataMap()) if (!ability.isHeldBack()) stats.buyInventory(0, id, true)
  jumpToDay(5)
  await runner.run(20)
  expect(unbuiltCalls()).toEqual(before)
}, 30_000)

it('finds the stored run again after the page was hidden and closed', async () => {
  const storage = new MemoryStorage()
  const runner = await bootGame({ storage })
  await startBattle(runner)
  DataManager.Instance.saveUnfinishedBattleData()
  runner.hide()
  await bootGame({ storage })
  expect(DataManager.Instance.getUnfinishedBattleData()?.getInstanceId()).toBe(1001)
})
