import { launchBrowser, openPage, serveSources } from '../lib/browser.mjs'
import { describeCrowd, printTimes, ratio } from './figures.mjs'

const DAY = 6
const FULLEST_FRAMES = 600

/** Opens the game with one of the bench's scripts beside it and returns what the script's function measures. */
async function measureInPage(script, measure, argument) {
  const { server, url } = await serveSources({ isolated: true })
  const browser = await launchBrowser()
  try {
    // A small window, since only script time is measured and the pixels may be drawn in software.
    const { page, errors } = await openPage(browser, url, { width: 320, height: 180 })
    await page.addScriptTag({ type: 'module', url: `/tools/bench/${script}` })
    await page.waitForFunction((name) => name in window, measure)
    const measured = await page.evaluate(([name, value]) => window[name](value), [measure, argument])
    for (const error of new Set(errors)) console.error(`The page complained: ${error}`)
    return measured
  } finally {
    await browser.close()
    await server.close()
  }
}

async function benchFullField() {
  const { size, sprites, logic, drawing, bare } = await measureInPage('drawing-page.mjs', 'measureFullField')
  console.log(`Browser frame, script time: ${describeCrowd(size)}; ${sprites} sprites`)
  printTimes('logic', logic)
  printTimes('drawing', drawing, `${ratio(drawing, bare)} × the bare container`)
  printTimes('bare particle container', bare)
}

/** The stretch of frames with the most on the field. */
function fullestOf(frames) {
  let best = { end: 0, sum: 0 }
  let sum = 0
  frames.forEach(({ crowd }, i) => {
    sum += crowd - (frames[i - FULLEST_FRAMES]?.crowd ?? 0)
    if (sum >= best.sum) best = { end: i + 1, sum }
  })
  return frames.slice(Math.max(0, best.end - FULLEST_FRAMES), best.end)
}

async function benchDay() {
  const frames = await measureInPage('day-page.mjs', 'measureDay', DAY)
  console.log(`Browser frame, script time: day ${DAY} as the bot plays it, logic and drawing with all screens`)
  for (const [name, stretch] of [
    [`fullest ${FULLEST_FRAMES} frames`, fullestOf(frames)],
    [`all ${frames.length} frames`, frames],
  ]) {
    const times = stretch.map(({ time }) => time)
    const most = Math.max(...stretch.map(({ crowd }) => crowd))
    printTimes(name, times, `worst ${Math.max(...times).toFixed(1)} ms; up to ${most} enemies, projectiles and coins`)
  }
}

export async function benchDrawing() {
  await benchFullField()
  await benchDay()
}
