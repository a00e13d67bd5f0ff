// The built game's drawing beside a library's bare particle container, built into the same page.
import { ISOLATION, launchBrowser, openPage } from '../lib/browser.mjs'
import { buildPageWith } from '../lib/build.mjs'
import { serve } from '../lib/serve.mjs'
import { describeCrowd, percentile, printTimes, ratio } from './figures.mjs'

const isolate = (page) =>
  page.route('**/?inspect', async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, headers: { ...response.headers(), ...ISOLATION } })
  })

async function measureInPage() {
  const { url, stop } = await serve(await buildPageWith('tools/bench/drawing-page.mjs'), 0)
  const browser = await launchBrowser()
  try {
    // A small window, since only script time is measured and the pixels may be drawn in software.
    const { page, errors } = await openPage(browser, url, { width: 320, height: 180, prepare: isolate })
    await page.addScriptTag({ type: 'module', url: 'script.js' })
    await page.waitForFunction(() => window.measureFullField)
    const measured = await page.evaluate(() => window.measureFullField())
    for (const error of new Set(errors)) console.error(`The page complained: ${error}`)
    return measured
  } finally {
    await browser.close()
    stop()
  }
}

export async function benchDrawing() {
  const { size, sprites, logic, drawing, bare } = await measureInPage()
  // A busy machine interrupts the longer of the two more often, which spoils the medians but not the fastest frames.
  const undisturbed = (percentile(drawing, 0.1) / percentile(bare, 0.1)).toFixed(2)
  console.log(`Browser frame, script time: ${describeCrowd(size)}; ${sprites} sprites`)
  printTimes('logic', logic)
  printTimes('drawing', drawing, `${ratio(drawing, bare)} × the bare container; ${undisturbed} × in the fastest tenth`)
  printTimes('bare particle container', bare)
}
