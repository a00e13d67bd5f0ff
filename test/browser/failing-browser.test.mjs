// The page in a browser that refuses some of its calls.
import { afterAll, beforeAll, expect, it } from 'vitest'
import { launchBrowser, openPage, PATIENCE_MILLISECONDS, serveSources } from '../../tools/lib/browser.mjs'

let browser, site, page, errors

/**
 * Runs inside the page ahead of its scripts, so it must not refer to anything outside its own
 * body.
 */
function refuseCalls() {
  // An ordinary function, because `new AudioContext()` needs something that can be constructed. An
  // arrow function would fail with a TypeError instead of the SecurityError meant here.
  const refuse = function () {
    throw new DOMException('Not allowed here', 'SecurityError')
  }
  navigator.getGamepads = refuse
  window.AudioContext = refuse
}

const until = (test) => page.waitForFunction(test, null, { polling: 100 })

/**
 * Passed as text, so that the page itself resolves the `import` and the test runner does not
 * rewrite it. The promise settles once `startBattle` is done.
 */
const startFight = () =>
  page.evaluate(`(async () => {
    const { startBattle } = await import('/src/testing/battle.ts')
    const waitFor = async (test) => {
      while (!test()) await new Promise(requestAnimationFrame)
    }
    await startBattle({ waitFor }, { god: true })
  })()`)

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

// The steps build on one another in a single page: the context is lost and restored in a first
// fight, then lost again before a second one begins, and that loss lasts until the page is left.
it('starts without pads and sound, as the usual package; pauses fights while the picture is lost, says so, and lets the player go on or leave', async () => {
  await until(() => quorvane.GameManager.Instance.isInited)
  expect(await page.evaluate(() => quorvane.GameManager.Instance.isMobie())).toBe(false)
  await startFight()
  await until(
    () =>
      quorvane.GameManager.Instance.isBattleInputLive() &&
      !quorvane.UIManager.Instance.isUIOpened('UILoadingController'),
  )
  // Both refused calls throw, so an empty list shows that the game has caught them.
  expect(errors).toEqual([])

  // Kept on `window`, since each `evaluate` has its own scope and the later calls need the same
  // extension to restore the context and lose it again.
  await page.evaluate(() => {
    window.context = document.querySelector('canvas').getContext('webgl2').getExtension('WEBGL_lose_context')
    context.loseContext()
  })
  await until(() => quorvane.GameManager.Instance.isBattlePause())
  await page.waitForSelector('#notice button', { state: 'visible' })
  await page.evaluate(() => context.restoreContext())
  await page.waitForSelector('#notice', { state: 'hidden' })
  // No longer the button, which would load the page anew.
  expect(await page.evaluate(() => document.activeElement.id)).toBe('game')
  // The fight stays paused after the picture is back; this key has to reach the game to resume it.
  await page.keyboard.press('Enter')
  await until(() => quorvane.GameManager.Instance.isBattleInputLive())

  // Nor does a fight begin unseen.
  await page.evaluate(() => quorvane.GameManager.Instance.exitBattle())
  await until(() => !quorvane.GameManager.Instance.isInBattle())
  await page.evaluate(() => context.loseContext())
  await startFight()
  await until(() => quorvane.UIManager.Instance.isUIOpened('UIBattlePauseController'))

  // Once the game has ended, the way back leads off the page.
  await page.evaluate(() => {
    quorvane.SDKManager.Instance.exit()
    history.back()
  })
  // The blank page that a new tab starts with is the entry before the game in the history.
  await page.waitForURL('about:blank')
})

/**
 * Answers null as a browser without WebGL 2 does, and passes other kinds of context on, so that
 * only `webgl2` is missing.
 */
const removeWebGl = () => {
  const { getContext } = HTMLCanvasElement.prototype
  HTMLCanvasElement.prototype.getContext = function (kind, ...options) {
    return kind === 'webgl2' ? null : getContext.call(this, kind, ...options)
  }
}

/** The game gets its context, but loses it before anybody listens. */
const losePictureAtOnce = () => {
  const { getContext } = HTMLCanvasElement.prototype
  HTMLCanvasElement.prototype.getContext = function (...options) {
    const context = getContext.apply(this, options)
    // The timer lets the caller receive a working context first; the loss follows once the running
    // script has ended.
    if (options[0] === 'webgl2') setTimeout(() => context.getExtension('WEBGL_lose_context').loseContext())
    return context
  }
}

it.each([
  ['its code', 'could not be loaded', (fresh) => fresh.route('**/src/page/main.ts', (route) => route.abort())],
  ['WebGL', 'cannot draw', (fresh) => fresh.addInitScript(removeWebGl)],
  ['a picture', 'stopped drawing', (fresh) => fresh.addInitScript(losePictureAtOnce)],
])('says so without %s, and offers to start again', async (_missing, words, prepare) => {
  const fresh = await browser.newPage()
  await prepare(fresh)
  await fresh.goto(site.url)
  // The button alone also comes when the start merely takes long.
  await fresh.waitForSelector(`#notice:has-text("${words}") button`, { state: 'visible' })
  // Without this the new load would fail like the first one in the case that blocks the code. Init
  // scripts are not routes and stay in force.
  await fresh.unrouteAll()
  // The wait has to begin before the click, or a quick navigation could be over before anybody
  // waits for it.
  await Promise.all([fresh.waitForNavigation(), fresh.click('#notice button')])
  await fresh.close()
})

it('offers to start again after a minute without an answer, and still starts when that comes', async () => {
  const fresh = await browser.newPage()
  // The handler only hands over the route, so the request stays unanswered until
  // `route.continue()` is called below.
  const request = new Promise((resolve) => fresh.route('**/src/page/start-in-browser.ts*', resolve))
  // Has to come before the page loads, so that its timers run on the clock that is moved forward
  // by a minute below.
  await fresh.clock.install()
  await fresh.goto(site.url)
  const route = await request
  expect(await fresh.isVisible('#notice button')).toBe(false)
  await fresh.clock.fastForward(60_000)
  await fresh.waitForSelector('#notice button', { state: 'visible' })
  await route.continue()
  await fresh.waitForSelector('#notice', { state: 'hidden' })
  await fresh.close()
})

it('says so without any texts', async () => {
  const prepare = (fresh) => fresh.route('**/src/texts/en/table.ts*', (route) => route.abort())
  const { page: fresh } = await openPage(browser, site.url, { prepare })
  // This message is a label in the game's scene and not an element of the page. While the label is
  // missing the result is undefined, and the poll goes on.
  const readNotice = () =>
    fresh.evaluate(() => quorvane.engine.scene.find('TopCanvas/LastingNotice/Label')?.get(quorvane.Label).text)
  await expect.poll(readNotice, { timeout: PATIENCE_MILLISECONDS }).toContain('could not start')
  await fresh.close()
})
