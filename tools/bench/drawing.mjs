import { launchBrowser, openPage, serveSources } from '../lib/browser.mjs'
import { describeCrowd, percentile, printTimes, ratio } from './figures.mjs'

async function measureInPage() {
  const { server, url } = await serveSources({ isolated: true })
  const browser = await launchBrowser()
  try {
    // A small window, since only script time is measured and the pixels may be drawn in software.
    const { page, errors } = await openPage(browser, url, { width: 320, height: 180 })
    await page.addScriptTag({ type: 'module', url: '/tools/bench/drawing-page.mjs' })
    await page.waitForFunction(() => window.measureFullField)
    const measured = await page.evaluate(() => window.measureFullField())
    for (const error of new Set(errors)) console.error(`The page complained: ${error}`)
    return measured
  } finally {
    await browser.close()
    await server.close()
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
