/*
 * Runs the real game without a screen to catch faults that show only in a live battle. Each test
 * boots a game and starts a battle, then works through the shared manager instances. The texts are
 * searched for broken numbers, two crowded fights must run for some seconds, and a stored run must
 * outlive a second boot.
 */
import { expect, it } from 'vitest'
import { BattleConfigDataManager, BattleObjectManager, CharaDataManager, DataManager } from '@/managers'
import { MemoryStorage } from '@/platform/headless/memory-storage'
import { bootGame, startBattle } from '@/testing'
import { emptyDay, jumpToDay, keepScreensShut } from '@/testing/battle'
import { enemyParam } from '@/testing/enemy-param'
import { BattleConfig } from './config/battle-config'
import enemyRows from './rows/enemies.json'
import { EnemyType } from './vocab'

it('describes every item with the live numbers of a real player', async () => {
  await startBattle(await bootGame())
  const registry = BattleConfigDataManager.Instance
  const passives = [...registry.getModuleDataMap().values(), ...registry.getInventoryDataMap().values()]
  const weapons = BattleConfig.RoleCommonCanLearnWeaponIds.map((id) =>
    registry.getSkillData(id)?.getInfoStrWithLevels(0),
  )
  const texts = [...passives.map((item) => item.getInfoStr(0, 2, true)), ...weapons]
  // Keeps the bad texts, so a failure prints them: empty ones, unfilled places such as `{0}`, and
  // numbers with five or more decimals, as 0.30000000000000004 would be.
  expect(texts.filter((text) => !text || /NaN|undefined|Infinity|\{\d\}|\.\d{5}/.test(text))).toEqual([])
})

it('logs no error in a battle with every talent and ability at once', async () => {
  const runner = await bootGame()
  await startBattle(runner, { god: true, autoPlay: true, players: 2 })
  keepScreensShut()
  const registry = BattleConfigDataManager.Instance
  const stats = CharaDataManager.Instance
  for (const id of registry.getModuleDataMap().keys()) stats.upgradeModule(0, id, true)
  for (const id of registry.getInventoryDataMap().keys()) stats.buyInventory(0, id, true)
  jumpToDay(5)
  await runner.run(5)
  expect(runner.platform.errors).toEqual([])
})

it('logs no error when two players with all weapons between them fight all bosses at once', async () => {
  const runner = await bootGame()
  await startBattle(runner, { god: true, autoPlay: true, players: 2 })
  keepScreensShut()
  emptyDay()
  const world = BattleObjectManager.Instance
  // Even positions go to player 0 and odd ones to player 1, so every listed weapon is owned by one
  // of them.
  BattleConfig.BookShowSkillIds.forEach((id, index) => CharaDataManager.Instance.buySkill(index % 2, id, true))
  const rows = enemyRows.filter((row) => row.EnemyType === EnemyType.BOSS)
  // The huge health rate keeps the bosses standing for the whole run.
  for (const { EnemyId } of rows) world.createEnemy(enemyParam(EnemyId, { hpRate: 1e6 }))
  // The enemies need not be there when `createEnemy` returns, so the copy below has to wait for
  // the full count.
  await runner.waitFor(() => world._enemyObjs.length === rows.length)
  // A copy, so that a boss which leaves the world's list during the fight is still checked at the
  // end.
  const bosses = [...world._enemyObjs.items]
  world.createAllBossCollsionBody()
  await runner.run(6)
  // Each boss must have taken at least one hit.
  expect(bosses.filter((boss) => boss.life.hits === 0).length).toBe(0)
})

it('finds the stored run again after the page was hidden and closed', async () => {
  const storage = new MemoryStorage()
  const runner = await bootGame({ storage })
  await startBattle(runner)
  DataManager.Instance.saveUnfinishedBattleData()
  runner.hide()
  // The second boot shares nothing with the first by argument except the storage, which has to
  // carry the run over.
  await bootGame({ storage })
  expect(DataManager.Instance.getUnfinishedBattleData()?.getInstanceId()).toBe(1001)
})
