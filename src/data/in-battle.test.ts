import { expect, it } from 'vitest'
import { BattleConfigDataManager, CharaDataManager, DataManager } from '@/managers'
import { MemoryStorage } from '@/platform/headless/memory-storage'
import { bootGame, startBattle } from '@/testing'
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

it('finds the stored run again after the page was hidden and closed', async () => {
  const storage = new MemoryStorage()
  const runner = await bootGame({ storage })
  await startBattle(runner)
  DataManager.Instance.saveUnfinishedBattleData()
  runner.hide()
  await bootGame({ storage })
  expect(DataManager.Instance.getUnfinishedBattleData()?.getInstanceId()).toBe(1001)
})
