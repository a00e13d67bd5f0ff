// The page in a browser that refuses some of its calls.
import { afterAll, beforeAll, expect, it } from 'vitest'
import { launchBrowser, openPage, PATIENCE_MILLISECONDS, serveSources } from '../../tools/lib/browser.mjs'

let browser, site, page, errors

function refuseCalls() {
  const refuse = function () {
    throw new DOMException('Not allowed here', 'SecurityError')
  }
  navigator.getGamepads = refuse
  window.AudioContext = refuse
}

const until = (test) => page.waitForFunction(test, null, { polling: 100 })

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

it('starts without pads and sound, as the usual package; pauses the fight when the picture is lost, and says so', async () => {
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

  await page.evaluate(() => {
    window.context = document.querySelector('canvas').getContext('webgl2').getExtension('WEBGL_lose_context')
    context.loseContext()
  })
  await until(() => quorvane.GameManager.Instance.isBattlePause())
  await page.waitForSelector('#notice button', { state: 'visible' })
  await page.evaluate(() => context.restoreContext())
  await page.waitForSelector('#notice', { state: 'hidden' })
})

const removeWebGl = () => {
  const { getContext } = HTMLCanvasElement.prototype
  HTMLCanvasElement.prototype.getContext = function (kind, ...options) {
    return kind === 'webgl2' ? null : getContext.call(this, kind, ...options)
  }
}

it.each([
  ['its code', 'could not be loaded', (fresh) => fresh.route('**/src/page/main.ts', (route) => route.abort())],
  ['WebGL', 'cannot draw', (fresh) => fresh.addInitScript(removeWebGl)],
])('says so without %s, and offers to start again', async (_missing, words, prepare) => {
  const fresh = await browser.newPage()
  await prepare(fresh)
  await fresh.goto(site.url)
  await fresh.waitForSelector('#notice button', { state: 'visible' })
  expect(await fresh.textContent('#notice p')).toContain(words)
  await fresh.unrouteAll()
  await Promise.all([fresh.waitForNavigation(), fresh.click('#notice button')])
  await fresh.close()
})

it('says so without any texts', async () => {
  const prepare = (fresh) => fresh.route('**/src/texts/en/table.ts*', (route) => route.abort())
  const { page: fresh } = await openPage(browser, site.url, { prepare })
  const readNotice = () =>
    fresh.evaluate(() => quorvane.engine.scene.find('TopCanvas/LastingNotice/Label')?.get(quorvane.Label).text)
  await expect.poll(readNotice, { timeout: PATIENCE_MILLISECONDS }).toContain('could not start')
  await fresh.close()
})
