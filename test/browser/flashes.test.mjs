// More than three flashes of the screen within a second can cause seizures.
import { afterAll, beforeAll, expect, it } from 'vitest'
import { launchBrowser } from '../../tools/lib/browser.mjs'
import { pageFolder } from '../../tools/lib/build.mjs'
import { serve } from '../../tools/lib/serve.mjs'
import { Game, Mouse } from './driver.mjs'
import { mostFlashesInASecond } from './flashes.mjs'

const FRAMES_PER_SECOND = 60
/**
 * Gives 90 frames, so a full second can be counted from any start within the first half.
 */
const SECONDS = 1.5
/**
 * Five calls a second. If each of them made a flash, the limit of three would be passed.
 */
const FRAMES_BETWEEN_CALLS = 12
/** Whatever lights or darkens the whole screen, as an effect of a build may call it. */
const EFFECTS = ['playExplodeAnim()', 'playExplodeBlackAnim()', 'playBeDamagedEffect(0)', 'setAimTimeEffect(0, on)']

let browser, site, game

beforeAll(async () => {
  site = await serve(pageFolder, 0)
  browser = await launchBrowser()
  game = await Game.open(browser, site.url)
  await game.takeOverTime()
  await game.reachTitle(new Mouse(game))
  await game.read('quorvane.GameManager.Instance.enterBattle(9999, 1, false, false)')
  await game.until(`quorvane.GameManager.Instance.isInBattle() && !probe.isOpen('UILoadingController')`)
  await game.run(4)
})

afterAll(async () => {
  await browser?.close()
  site?.server.close()
})

it.each([
  ['a white veil alone', EFFECTS.slice(0, 1)],
  ['all at once', EFFECTS],
])('flashes at most three times a second, however often effects call it: %s', async (_name, effects) => {
  const frames = []
  for (let frame = 0; frame < SECONDS * FRAMES_PER_SECOND; frame++) {
    if (frame % FRAMES_BETWEEN_CALLS === 0) {
      const calls = effects.map((effect) => `quorvane.BattleUIManager.Instance.${effect}`).join(';')
      // `on` alternates from call to call: true in frames 0, 24, 48 and 72, false in 12, 36, 60
      // and 84. The braces keep it local to this one call.
      await game.read(`{ const on = ${frame % (2 * FRAMES_BETWEEN_CALLS) === 0}; ${calls} }`)
    }
    // One sample for each sixtieth of a second, which is the rate that the count below is told.
    await game.run(1 / FRAMES_PER_SECOND)
    frames.push(await game.read(() => probe.lightOfCells()))
  }
  const flashes = mostFlashesInASecond(frames, FRAMES_PER_SECOND)
  // Guards the upper limit: a screen that never changed would pass that without proving anything.
  expect(flashes).toBeGreaterThan(0)
  expect(flashes).toBeLessThanOrEqual(3)
})
