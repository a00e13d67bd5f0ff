import { afterEach, expect, it, vi } from 'vitest'
import { InstanceDifficulty } from '@/data/vocab'
import { engine, Label } from '@/engine'
import { BattleProcessManager, BattleResourceManager, DataManager, GameManager } from '@/managers'
import { bootGame, startBattle } from '@/testing'
import { allowErrors } from '@/testing/logged-errors'

const notice = () => engine.scene.find('TopCanvas/Notice/Label')?.get(Label).text

afterEach(() => void vi.restoreAllMocks())

it.each([
  ['the pause menu', () => {}],
  ['the result screen', () => DataManager.Instance.deleteUnfinishedBattleData()],
])('a retry from %s whose loading stalls leaves the run to be continued', async (_, beforeRetry) => {
  allowErrors(/No answer within/)
  const runner = await bootGame()
  await startBattle(runner)
  DataManager.Instance.saveUnfinishedBattleData()
  beforeRetry()
  vi.spyOn(BattleResourceManager.Instance, 'initResources').mockReturnValue()
  GameManager.Instance.retryBattle()
  await runner.waitFor(() => notice()?.includes('Your saved run is untouched'), 65)
  expect(DataManager.Instance.hasUnfinishedBattleData()).toBe(true)
})

it('who closed the page in an online run reads at the next title what became of it, once', async () => {
  const first = await bootGame()
  const { storage } = first.platform
  await startBattle(first, { players: 2 })
  vi.spyOn(BattleProcessManager.Instance, 'isOnline').mockReturnValue(true)
  DataManager.Instance.saveUnfinishedBattleData()
  first.hide()

  const isTold = async (runner: typeof first) => {
    GameManager.Instance.enterLogin()
    await runner.run(1)
    return notice()?.includes('Your online run ended') ?? false
  }
  const stored = storage.get('headless.kel')
  const second = await bootGame({ storage })
  expect(await isTold(second)).toBe(true)
  await second.run(11)
  expect(await isTold(second)).toBe(false)
  second.hide()
  // The run may still be played in another window, which a write would keep from saving.
  expect(storage.get('headless.kel')).toBe(stored)

  DataManager.Instance.addReviveCoin(1)
  second.hide()
  expect(await isTold(await bootGame({ storage }))).toBe(false)
})

it('a window that is merely opened writes nothing, though it takes back choices that are locked', async () => {
  const first = await bootGame()
  const { storage } = first.platform
  DataManager.Instance.setSelectRoleId(0, 117)
  DataManager.Instance.bindWeapon(0, 101, 110)
  DataManager.Instance.setSelectInstanceDifficulty(InstanceDifficulty.EASY)
  first.hide()
  const played = storage.get('headless.kel')

  const second = await bootGame({ storage })
  GameManager.Instance.enterMain(false, false, false)
  await second.run(5, 10)
  second.hide()
  expect(DataManager.Instance.getSelectRoleId(0)).toBe(101)
  expect(storage.get('headless.kel')).toBe(played)
})
