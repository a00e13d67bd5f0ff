// The built page, and the steps of a run in it.
import { afterAll, beforeAll, onTestFinished } from 'vitest'
import { launchBrowser } from '../../tools/lib/browser.mjs'
import { pageFolder } from '../../tools/lib/build.mjs'
import { serve } from '../../tools/lib/serve.mjs'
import { Game } from './driver.mjs'

export const RUN = 'quorvane.BattleProcessManager.Instance'
export const STATS = 'quorvane.CharaDataManager.Instance'
export const PROFILE = 'quorvane.DataManager.Instance'
export const NOTICE = `quorvane.engine.scene.find('TopCanvas/Notice/Label')?.get(quorvane.Label).text`
const CHOICE_CARD = /UISkillSelect.*\/Card$/
const SHOP_CARD = /UIBattleShop.*\/Offer\d\/Btn$/

/** Serves the page while the tests of a file run. The object is filled before the first of them. */
export function serveBuiltPage() {
  const built = {
    browser: null,
    url: '',
    /** The page is closed when the running test ends. */
    async openGame(options) {
      const game = await Game.open(built.browser, built.url, options)
      onTestFinished(() => game.page.close())
      return game
    },
  }
  let site
  beforeAll(async () => {
    site = await serve(pageFolder, 0)
    built.url = site.url
    built.browser = await launchBrowser()
  })
  afterAll(async () => {
    await built.browser?.close()
    site?.server.close()
  })
  return built
}

export async function awaitDay(game, day) {
  await game.until(`${RUN}.getCurDayCount() === ${day} && ${RUN}.isStarted && !probe.isOpen('UILoadingController')`)
  await game.read(`${STATS}.setGodMode(true)`)
}

/** From the splash, the title or the run setup. */
export async function startRun(game, hand) {
  if (await game.isOpen('UISplashController')) await game.reachTitle(hand)
  if (await game.isOpen('UILoginController')) await game.reachRunSetup(hand)
  await hand.press(/StartBtn$/)
  await game.skipStory(hand)
  await travel(game, hand)
  await awaitDay(game, 1)
}

/** From the fight through every choice, the day's end and a purchase to the route map. */
export async function finishDay(game, hand) {
  await game.read(`${STATS}.executeLevelUp()`)
  do {
    await game.until(`probe.isOpen('UISkillSelectController')`)
    await hand.press(CHOICE_CARD)
    await game.until(`!probe.isOpen('UISkillSelectController')`, 5)
    await game.until(`probe.isOpen('UISkillSelectController') || probe.isOpen('UIBattleDayEndController')`)
  } while (await game.isOpen('UISkillSelectController'))

  await game.read(`${STATS}.tryChangeMoney(0, 500)`)
  await hand.press(/NormalNode\/Btn$/)
  await game.find(SHOP_CARD)
  await game.expectPicture()
  const money = await game.read(`${STATS}.getCurMoney(0)`)
  await hand.press(SHOP_CARD)
  await game.until(`${STATS}.getCurMoney(0) < ${money}`, 2)
  await hand.press(/ExitShopBtn$/)
  await game.until(`probe.isOpen('UIBattleChooseController') && !probe.isOpen('UILoadingController')`)
}

/** A challenge is no day of the calendar, so it is passed over. */
export async function travel(game, hand) {
  await game.until(`probe.isOpen('UIBattleChooseController') && !probe.isOpen('UILoadingController')`)
  const stops = `quorvane.UIManager.Instance.getUIControllerByName('UIBattleChooseController').openStops`
  await game.until(`${stops}.length > 0`)
  const id = await game.read(`${stops}.find((stop) => stop.kind !== quorvane.LayerChooseType.CHALLENGE).id`)
  await hand.press(new RegExp(`/ChooseNode${id}/Btn$`))
}
