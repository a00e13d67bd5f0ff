/*
 * Plays the built page from an empty storage to the second day, with mouse input for the player's
 * choices and page reads to check what came of them. The first half follows a fixed order:
 * language, story, pause menu, then the lessons in moving, sprinting and attacking. From there a
 * loop waits for whichever known screen opens next and answers it from a table, so the order of
 * talks, choices and shops need not be known. Game time passes only when the test steps it.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { launchBrowser } from '../../tools/lib/browser.mjs'
import { pageFolder } from '../../tools/lib/build.mjs'
import { serve } from '../../tools/lib/serve.mjs'
import { Game, Mouse } from './driver.mjs'

const RUN = 'quorvane.BattleProcessManager.Instance'
const HERO = 'quorvane.BattleObjectManager.Instance.getCharaController(0)'

let browser, site

beforeAll(async () => {
  site = await serve(pageFolder, 0)
  browser = await launchBrowser()
})

afterAll(async () => {
  await browser?.close()
  site?.server.close()
})

/** What the mouse does on each screen between the first fight and the second. */
const WAY_ON = {
  UITalkController: (mouse) => mouse.pressAnywhere(),
  UISkillSelectController: (mouse) => mouse.press(/UISkillSelect.*\/Card$/),
  UIBattleDayEndController: (mouse) => mouse.press(/NormalNode\/Btn$/),
  UIBattleShopController: (mouse) => mouse.press(/ExitShopBtn$/),
  UIBattleChooseController: (mouse) => mouse.press(/ChooseNode\d+\/Btn$/),
}

it('takes a new player with nothing but a mouse from an empty storage to day 2', async () => {
  const game = await Game.open(browser, site.url)
  const mouse = new Mouse(game)
  // Presses talks away until the wanted screen opens, with 0.2 s of game time between looks, and
  // then gives that screen a second to settle.
  const clickThroughTalkTo = async (screen) => {
    while (!(await game.isOpen(screen))) {
      if (await game.isOpen('UITalkController')) await mouse.pressAnywhere()
      await game.run(0.2)
    }
    await game.run(1)
  }
  await game.takeOverTime({ isNewPlayer: true })
  await mouse.press(/Languages.*English$/)
  await game.skipStory(mouse)

  await game.until(`quorvane.GameManager.Instance.isInBattle() && !probe.isOpen('UILoadingController')`)
  await mouse.pause()
  await mouse.press(/ContinueBtn$/)

  await clickThroughTalkTo('UIGuideMoveController')
  const startX = await game.read(`${HERO}.node.x`)
  await mouse.walkRight(1)
  // The margin of 100 keeps a slight drift from passing for a walk.
  expect(await game.read(`${HERO}.node.x`)).toBeGreaterThan(startX + 100)
  await clickThroughTalkTo('UIGuideSprintController')
  await mouse.rightClick()
  await clickThroughTalkTo('UIGuideAttackController')
  await mouse.press(/UIGuideAttack.*\/Board$/)
  await game.until(`quorvane.GameManager.Instance.isAutoAttack(0)`, 1)

  // Set after the lessons, so that the fights ahead cannot end the run by a defeat.
  await game.read('quorvane.CharaDataManager.Instance.setGodMode(true)')
  // The day count alone is not enough: the day must also have started and the loading screen must
  // be gone.
  const isDayTwo = `${RUN}.getCurDayCount() === 2 && ${RUN}.isStarted && !probe.isOpen('UILoadingController')`
  const screens = Object.keys(WAY_ON)
  while (!(await game.read(isDayTwo))) {
    await game.until(`${isDayTwo} || ${JSON.stringify(screens)}.some(probe.isOpen)`)
    // A talk explains the first choice and the first shop once they have opened.
    await game.run(2)
    // The first match in the table's order wins, and talks stand first, so a talk lying over a
    // shop is pressed away before the shop is used. Nothing may be open by now, and the loop then
    // looks again.
    const open = await game.read((names) => names.find(probe.isOpen), screens)
    if (open) await WAY_ON[open](mouse)
  }
  await game.expectPicture()
  expect(game.errors).toEqual([])
})
