/*
 * Checks that the questions about a loss survive a player who presses Enter too often. Each entry
 * of `QUESTIONS` brings up its own screen and returns the button that asks; the shared test
 * presses it, hammers Enter and expects the dialog to be still open.
 */
import { expect, it } from 'vitest'
import { pressButton } from '@/app/focus/press-button'
import { engine, KeyCode, type Node } from '@/engine'
import type { Runner } from '@/platform/headless/runner'
import { bootWithoutScreens, openMenu } from '@/testing/menu-fixtures'
import { focusName, isOpen } from '@/testing/result-fixtures'
import { chooseErosion, RunSetupHand } from '@/testing/run-setup-fixtures'
import { SETTINGS, showSettings } from '@/testing/settings-fixtures'
import { SettingType } from '@/ui/front/settings/setting-type'

async function buttonOfSetup(runner: Runner, path: string): Promise<Node> {
  const hand = new RunSetupHand(runner)
  await hand.open()
  // A button below `Difficulty` can be reached only after that panel has been opened.
  if (path.startsWith('Difficulty')) await hand.click('Main/RightNode/BattleSelect/Buttons/DifficultyBtn')
  return hand.at(path)
}

/** Each returns the button that asks. */
const QUESTIONS: Record<string, (runner: Runner) => Promise<Node>> = {
  'a run without all blessings': (runner) => {
    chooseErosion(10, [4])
    return buttonOfSetup(runner, 'Main/DownNode/Go/StartBtn')
  },
  'all difficulties at once': (runner) => buttonOfSetup(runner, 'Difficulty/DownNode/Info/Cheat/CheatBtn'),
  'the default keys': async (runner) => {
    await showSettings(runner, SettingType.CONTROL)
    return engine.scene.at(`${SETTINGS}/UpNode/ResetBtn`)
  },
  'another save slot': async (runner) =>
    (await openMenu(runner, 'UIChangeSaveController')).at('Panel/Slots/Slot1/ChangeBtn'),
}

it.each(Object.keys(QUESTIONS))('a key that is pressed too often does not take %s', async (what) => {
  const runner = await bootWithoutScreens()
  pressButton(await QUESTIONS[what](runner))
  await runner.waitFor(() => isOpen('UIConfirmController'))
  // The presses come about 0.2 and 0.4 s after the dialog, both within its reading time of 0.6 s.
  for (let presses = 0; presses < 2; presses++) {
    await runner.run(0.2)
    runner.key(KeyCode.ENTER)
  }
  await runner.run(0.6)
  // Either answer would have closed the dialog, so its being open shows that none was taken; the
  // focus on Cancel keeps a later Enter harmless.
  expect([isOpen('UIConfirmController'), focusName()]).toEqual([true, 'CancelBtn'])
})
