/*
 * Boots the game without a browser, follows an address and asks the managers where it has led: to
 * which day, weapon or open screens.
 */
import { expect, it } from 'vitest'
import { LanguageType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, DataManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootGame } from '@/testing'
import { followAddress } from './shortcuts'

/**
 * Longer than the 50 milliseconds between two looks of `followAddress`, so that it can look once
 * per round.
 */
const ONE_POLL_MILLISECONDS = 60

async function follow(address: string, runner: Runner): Promise<void> {
  let isThere = false
  const arrival = followAddress(new URLSearchParams(address)).then(() => (isThere = true))
  // The game moves only when the runner does, while `followAddress` waits on real timers, so the
  // two take turns. Should it fail, the race rejects and ends the loop.
  while (!isThere) {
    await runner.run(1)
    await Promise.race([arrival, new Promise((done) => setTimeout(done, ONE_POLL_MILLISECONDS))])
  }
}

it('leads to a fight on the day and with the weapon of the address', async () => {
  await follow('fight=2001&day=7&weapon=102&seed=3', await bootGame())
  expect(BattleProcessManager.Instance.getCurDayCount()).toBe(7)
  expect(CharaDataManager.Instance.getCurBindingWeaponId(0, 101)).toBe(102)
})

it('leads to a screen, over which the opening of the game lays no story', async () => {
  const first = await bootGame()
  DataManager.Instance.setLanguageType(LanguageType.ENGLISH)
  first.hide()
  const runner = await bootGame({ storage: first.platform.storage })
  await follow('screen=UIMainController', runner)
  // Gives a story the time to open, if one were to come.
  await runner.run(20)
  expect(UIManager.Instance.getOpenedNames()).toEqual(['UILoginController', 'UIMainController'])
})
