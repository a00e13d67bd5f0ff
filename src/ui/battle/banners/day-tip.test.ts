/*
 * Checks which enemy counts as new on a day, and follows one banner through its life on a running
 * engine, with a pause in the middle.
 */
import { expect, it } from 'vitest'
import { engine } from '@/engine'
import { BattleProcessManager, GameManager } from '@/managers'
import { jumpToDay } from '@/testing'
import { bootHud, textOf } from '@/testing/hud-fixtures'
import { newcomerOfToday } from './newcomer'

it('shows the enemy that is new in the chapter, and none where all are known or rolled', async () => {
  await bootHud()
  const newcomers = [1, 2, 3, 6, 7, 8].map((day) => {
    jumpToDay(day)
    return newcomerOfToday()
  })
  expect(newcomers).toEqual([101, 201, 401, undefined, undefined, 601])
  BattleProcessManager.Instance.enterMiniGame(6603)
  expect(newcomerOfToday()).toBeUndefined()
})

it('explains a mini-game, stands still in a pause and is gone after 2.7 s of battle time', async () => {
  const { runner } = await bootHud({ god: true })
  await runner.run(3)
  BattleProcessManager.Instance.enterMiniGame(6607)
  const banner = await runner.waitFor(() => engine.scene.child('PopupCanvas/UIBattleDayTip/UnSafeArea'))
  const title = banner.at('DayLabel')
  expect(textOf(title)).toBe('—— Bomb Time ——')
  expect(textOf(banner.at('TimeNode/EndTimeLabel'))).toBe('Watch out for bombs! Stay away!')

  // After 0.3 seconds of rushing in, the title drifts from -50 to 50 in 2 seconds, so at 1.3 it is
  // at about 0. Five seconds of pause must not move it.
  await runner.run(1.3)
  GameManager.Instance.setBattlePause(true)
  await runner.run(5)
  expect(Math.abs(title.x)).toBeLessThan(5)
  GameManager.Instance.setBattlePause(false)
  // At 2.6 seconds the title is out on the right while the second line is still leaving; at 2.8
  // the banner has closed.
  await runner.run(1.3)
  expect([title.x > 960, banner.valid]).toEqual([true, true])
  await runner.run(0.2)
  expect(banner.valid).toBe(false)
})
