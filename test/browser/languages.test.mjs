// Every language on every screen, measured with the real fonts.
import { readFileSync } from 'node:fs'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { launchBrowser, serveSources } from '../../tools/lib/browser.mjs'
import { Game } from './driver.mjs'

/**
 * The tests follow the keys of the language list, so a language added there is measured without a
 * change here.
 */
const LANGUAGES = Object.keys(JSON.parse(readFileSync(new URL('../../src/texts/languages.json', import.meta.url))))

let browser, sources, game

// One page serves all the languages, so each test starts from where the one before left the game.
// The tour's script must have set its function on the window before the first test calls it.
beforeAll(async () => {
  sources = await serveSources()
  browser = await launchBrowser()
  game = await Game.open(browser, sources.url)
  await game.takeOverTime()
  await game.page.addScriptTag({ type: 'module', url: '/test/browser/language-tour.mjs' })
  await game.page.waitForFunction(() => window.findTextFaults, null, { polling: 50 })
})

afterAll(async () => {
  await browser?.close()
  await sources?.server.close()
})

/**
 * Returns once the manager reports the chosen language. The tour picks its table of names by that
 * same report, so measuring sooner could try the names of the language before.
 */
async function switchTo(language) {
  await game.read((chosen) => {
    quorvane.DataManager.Instance.setLanguageType(chosen)
    quorvane.LanguageManager.Instance.resetLanguageConfig()
  }, language)
  await game.page.waitForFunction(
    (chosen) => quorvane.LanguageManager.Instance.getLanguageType() === chosen,
    language,
    {
      polling: 50,
    },
  )
}

it.each(LANGUAGES)('%s stays in its boxes and large enough to read', async (language) => {
  await switchTo(language)
  // Comparing with an empty list makes a failure print each fault that was found.
  expect(await game.read(() => findTextFaults())).toEqual([])
})
