import { launchBrowser } from '../lib/browser.mjs'
import { buildPage, pageFolder } from '../lib/build.mjs'
import { serve } from '../lib/serve.mjs'

const MEGABITS = 10
const LINE = { offline: false, latency: 20, downloadThroughput: (MEGABITS * 1e6) / 8, uploadThroughput: -1 }
const RUNS = 3

/** Runs in the page. False until the splash is open. */
function figuresAtSplash() {
  if (!window.quorvane?.UIManager.Instance.getUIControllerByName('UISplashController')) return false
  const bytes = performance.getEntries().reduce((sum, { encodedBodySize = 0 }) => sum + encodedBodySize, 0)
  return { seconds: performance.now() / 1000, bytes }
}

async function openSplash(browser, url) {
  const page = await browser.newPage({ viewport: { width: 320, height: 180 } })
  const session = await page.context().newCDPSession(page)
  await session.send('Network.enable')
  await session.send('Network.emulateNetworkConditions', LINE)
  await page.goto(`${url}?inspect`, { waitUntil: 'commit' })
  const figures = await (await page.waitForFunction(figuresAtSplash, null, { polling: 10 })).jsonValue()
  await page.close()
  return figures
}

export async function benchStart() {
  await buildPage()
  const { url, stop } = await serve(pageFolder, 0)
  const browser = await launchBrowser()
  try {
    const runs = []
    while (runs.length < RUNS) runs.push(await openSplash(browser, url))
    runs.sort((a, b) => a.seconds - b.seconds)
    console.log(`Start of the built game at ${MEGABITS} Mbit/s, with an empty cache`)
    const times = runs.map(({ seconds }) => seconds.toFixed(2)).join(' ')
    console.log(
      `  ${'the splash opens after'.padEnd(26)}${times} s, with ${(runs[0].bytes / 1e6).toFixed(2)} MB loaded`,
    )
  } finally {
    await browser.close()
    stop()
  }
}
