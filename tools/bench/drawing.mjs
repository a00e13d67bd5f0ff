import { launchBrowser, openPage, serveSources } from '../lib/browser.mjs'
import { describeCrowd, printTimes, ratio } from './figures.mjs'

export async function benchDrawing() {
  const { server, url } = await serveSources({ isolated: true })
  const browser = await launchBrowser()
  try {
    // A small window, since only script time is measured and the pixels may be drawn in software.
    const { page, errors } = await openPage(browser, url, { width: 320, height: 180 })
    await page.addScriptTag({ type: 'module', url: '/tools/bench/drawing-page.mjs' })
    await page.waitForFunction(() => window.measureFullField)
    const { size, sprites, logic, drawing, bare } = await page.evaluate(() => window.measureFullField())
    for (const error of new Set(errors)) console.error(`The page complained: ${error}`)
    console.log(`Browser frame, script time: ${describeCrowd(size)}; ${sprites} sprites`)
    printTimes('logic', logic)
    printTimes('drawing', drawing, `${ratio(drawing, bare)} × the bare container`)
    printTimes('bare particle container', bare)
  } finally {
    await browser.close()
    await server.close()
  }
}
