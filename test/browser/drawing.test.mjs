// The renderer alone, on a bare page, judged by its pixels.
import { afterAll, beforeAll, expect, it } from 'vitest'
import { launchBrowser, serveSources } from '../../tools/lib/browser.mjs'

let browser, sources, page

beforeAll(async () => {
  sources = await serveSources()
  browser = await launchBrowser()
  page = await browser.newPage({ viewport: { width: 480, height: 270 } })
  // Answered by the route itself, so the page is empty but shares the origin of the served
  // sources, from which the scenes module is then loaded.
  await page.route('**/bare', (route) => route.fulfill({ contentType: 'text/html', body: '<canvas></canvas>' }))
  await page.goto(`${sources.url}bare`)
  await page.addScriptTag({ type: 'module', url: '/test/browser/drawing-scenes.mjs' })
  // The scenes module assigns `window.scenes` last, so once it is there the renderer has been set
  // up too.
  await page.waitForFunction(() => window.scenes)
})

afterAll(async () => {
  await browser?.close()
  await sources?.server.close()
})

const RED = [255, 0, 0]
const INK = [42, 24, 56]
/**
 * Half white and half INK, rounded up: (255 + 42) / 2 = 148.5 gives 149, and 139.5 and 155.5 give
 * the others.
 */
const WHITE_ON_INK = [149, 140, 156]

it.each([
  ['addedColour', [[255, 220, 170]]],
  ['fadedParent', [INK]],
  ['turnedChild', [RED, INK]],
  ['nestedMasks', [RED, INK, INK]],
  ['maskedNewPicture', [RED, INK]],
  ['clockwiseQuarter', [RED, INK, INK, INK]],
  ['smallStripes', [WHITE_ON_INK, WHITE_ON_INK]],
  ['smallNeighbours', [INK, INK]],
  ['bigLetters', [INK, RED, [0, 255, 0], INK].map(String)],
  ['lastingTexts', { showsText: true, stays: true }],
  ['afterLostContext', [RED]],
])('draws %s', async (name, pixels) => {
  // Only the scene's name crosses into the page. A scene that returns a promise is awaited there.
  expect(await page.evaluate((scene) => window.scenes[scene](), name)).toEqual(pixels)
})
