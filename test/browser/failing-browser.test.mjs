// The page in a browser that refuses some of its calls.
import { afterAll, beforeAll, expect, it } from 'vitest'
import { launchBrowser, openPage, serveSources } from '../../tools/lib/browser.mjs'

let browser, site, page, errors

function refuseCalls() {
  const refuse = function () {
    throw new DOMException('Not allowed here', 'SecurityError')
  }
  navigator.getGamepads = refuse
  window.AudioContext = refuse
}

const until = (test) => page.waitForFunction(test, null, { polling: 100, timeout: 120_000 })

beforeAll(async () => {
  site = await serveSources()
  browser = await launchBrowser()
  const prepare = (fresh) => fresh.addInitScript(refuseCalls)
  ;({ page, errors } = await openPage(browser, site.url, {
    width: 480,
    height: 270,
    query: 'package=nonsense',
    prepare,
  }))
})

afterAll(async () => {
  await browser?.close()
  await site?.server.close()
})

it('starts without pads and sound, as the usual package, and pauses the fight when the picture is lost', async () => {
  await until(() => quorvane.GameManager.Instance.isInited)
  expect(await page.evaluate(() => quorvane.GameManager.Instance.isMobie())).toBe(false)
  await page.evaluate(`(async () => {
    const { startBattle } = await import('/src/testing/battle.ts')
    const waitFor = async (test) => {
      while (!test()) await new Promise(requestAnimationFrame)
    }
    await startBattle({ waitFor }, { god: true })
    const isCovered = () => quorvane.UIManager.Instance.isUIOpened('UILoadingController')
    await waitFor(() => quorvane.GameManager.Instance.isBattleInputLive() && !isCovered())
  })()`)
  expect(errors).toEqual([])

  await page.evaluate(() =>
    document.querySelector('canvas').getContext('webgl2').getExtension('WEBGL_lose_context').loseContext(),
  )
  await until(() => quorvane.GameManager.Instance.isBattlePause())
})
