import { afterEach, beforeEach, expect, it } from 'vitest'
import { KeyCode } from '@/engine'
import { BattleProcessManager, DataManager, GameManager } from '@/managers'
import { focusName, isOpen, Sitting } from '@/testing/result-fixtures'

let game: Sitting

async function tapPad(button: 'a' | 'b' | 'start'): Promise<void> {
  for (const state of [{ [button]: 1 }, {}]) {
    game.runner.pad(state)
    await game.runner.run(0.3)
  }
}

beforeEach(async () => {
  game = await Sitting.begin('UIBattlePause')
})

afterEach(() => expect(game.runner.platform.errors).toEqual([]))

it.each([
  { way: 'Escape twice', open: () => game.press(KeyCode.ESCAPE), close: () => game.press(KeyCode.ESCAPE) },
  { way: 'a pad', open: () => tapPad('start'), close: () => tapPad('b') },
  {
    way: 'a hidden tab and Enter',
    open: () => {
      game.runner.hide()
      game.runner.hide(false)
      return game.runner.run(0.6)
    },
    close: () => game.press(KeyCode.ENTER),
  },
])('holds the battle and lets it go by $way', async ({ open, close }) => {
  await open()
  expect([GameManager.Instance.isBattlePause(), focusName()]).toEqual([true, 'ContinueBtn'])
  await close()
  expect([isOpen('UIBattlePauseController'), GameManager.Instance.isBattleInputLive()]).toEqual([false, true])
})

it.each([
  { by: 'Space', confirm: () => game.press(KeyCode.SPACE) },
  { by: 'a pad', confirm: () => tapPad('a') },
])('answers a confirm by $by after the mouse with the focus, and presses nothing yet', async ({ confirm }) => {
  await game.press(KeyCode.ESCAPE)
  for (const x of [100, 200]) game.runner.pointer('move', { x, y: 100 })
  await game.runner.run(0.2)
  expect(focusName()).toBeUndefined()
  await confirm()
  expect(focusName()).toBe('ContinueBtn')
  await confirm()
  expect(isOpen('UIBattlePauseController')).toBe(false)
})

it('stays when its question is cancelled, and retries the day when it is confirmed', async () => {
  await game.press(KeyCode.ESCAPE, KeyCode.ARROW_DOWN, KeyCode.ENTER, KeyCode.ESCAPE)
  expect([isOpen('UIConfirmController'), isOpen('UIBattlePauseController')]).toEqual([false, true])
  await game.click('DownNode/Menu/ReplayBtn')
  await game.press(KeyCode.KEY_R)
  await game.reaches('UIBattleChooseController')
  expect(isOpen('UIBattlePauseController')).toBe(false)
})

it('gives up for good: the run is recorded and cannot be continued', async () => {
  await game.press(KeyCode.ESCAPE)
  await game.click('DownNode/Menu/BackBtn')
  await game.press(KeyCode.KEY_R)
  await game.reaches('UIMainController')
  expect(DataManager.Instance.getBattleRecordDatas()).toHaveLength(1)
  expect(DataManager.Instance.hasUnfinishedBattleData()).toBe(false)
  expect(GameManager.Instance.isBattleInputPause()).toBe(false)
})

it('hands the character to the computer', async () => {
  await game.press(KeyCode.ESCAPE, KeyCode.ARROW_RIGHT, KeyCode.ENTER)
  expect(BattleProcessManager.Instance.isAutoPlayer()).toBe(true)
  expect(game.textAt('DownNode/Auto/Btn/Top/Content/Label')).toBe('Dravok Auto-Playing...')
})
