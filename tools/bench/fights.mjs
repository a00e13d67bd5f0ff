// The built game in the browser: how many decoded pictures a fight holds, and the script time of its frames.
import { launchBrowser, openPage } from '../lib/browser.mjs'
import { buildPageWith } from '../lib/build.mjs'
import { inProject } from '../lib/project.mjs'
import { serve } from '../lib/serve.mjs'
import { percentile } from './figures.mjs'

const SCRIPT = 'tools/bench/fights-page.mjs'
/** Only script time is measured, and the pixels may be drawn in software. */
const WINDOW = { width: 160, height: 90 }
const RUNS = 3
/** The first, one with a boss, and the last before the final boss. */
const DAYS = [1, 7, 14]
const LATE_DAY = 14
const THROTTLE = 4
const LAST_DAYS_OF_OTHER_CHAPTERS = { 2001: [14, 15], 3001: [14, 15], 4001: [14, 15], 5001: [14, 15], 6001: [6, 7] }
const VISIT_SECONDS = 20

async function inFreshPage(browser, url, work) {
  const prepare = async (page) => {
    await page.addInitScript({ path: inProject('test/browser/page-probe.mjs') })
    await page.addInitScript({ path: inProject('tools/bench/picture-meter.mjs') })
  }
  const { page, errors } = await openPage(browser, url, { ...WINDOW, prepare })
  await page.waitForFunction(() => quorvane.GameManager.Instance.isInited, null, { polling: 100 })
  await page.evaluate(() => probe.takeOverTime())
  await page.addScriptTag({ type: 'module', url: 'script.js' })
  await page.waitForFunction(() => window.bench, null, { polling: 100 })
  const result = await work(page)
  for (const error of new Set(errors)) console.error(`The page complained: ${error}`)
  await page.close()
  return result
}

const call = (page, name, argument) => page.evaluate(([name, value]) => bench[name](value), [name, argument])

/** Each frame gets the time that its thread has worked, which other work on the machine hardly changes. */
async function timeFight(browser, page, fight) {
  await browser.startTracing(page, { categories: ['devtools.timeline'] })
  const frames = await call(page, 'timeFight', fight)
  const stamps = JSON.parse(await browser.stopTracing())
    .traceEvents.filter(({ name }) => name === 'TimeStamp')
    .sort((a, b) => a.ts - b.ts)
  const worked = stamps.flatMap(({ args, tts }, i) => (args.data.message === 'counted' ? tts - stamps[i - 1].tts : []))
  return frames.map((frame, i) => ({ ...frame, thread: worked[i] / 1000 }))
}

async function timeRun(browser, page, { saves, seconds }) {
  const days = []
  for (const day of DAYS) days.push(await timeFight(browser, page, { save: saves[day], seconds }))
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: THROTTLE })
  return { days, throttled: await timeFight(browser, page, { save: saves[LATE_DAY], seconds }) }
}

/** The runs play the same frames, so what a frame takes in its best run is free of chance, and of collected garbage. */
const leastOfEach = (runs) => runs[0].map((_time, i) => Math.min(...runs.map((times) => times[i] ?? Infinity)))

function printRuns(name, runs, share) {
  const figure = (times) => percentile(times, share).toFixed(1)
  const figures = (clock) => {
    const times = runs.map((frames) => frames.map((frame) => frame[clock]))
    const each = times.map(figure).sort((a, b) => a - b)
    return `${clock} ${each.join(' ')} (${figure(leastOfEach(times))}) ms`.padEnd(36)
  }
  const crowd = Math.max(...runs[0].map((frame) => frame.crowd))
  console.log(
    `  ${name.padEnd(26)}${figures('wall')}${figures('thread')}${runs[0].length} frames, up to ${crowd} things`,
  )
}

const printPictures = (name, bytes) => console.log(`  ${name.padEnd(26)}${(bytes / 1e6).toFixed(1)} MB`)

/** Returns the run as it was saved before each day. */
async function countPictures(page, seconds) {
  const { saves, bytes, build } = await call(page, 'playRun', LATE_DAY)
  const items = Object.values(build).flatMap(Object.keys).length
  console.log(
    `Most decoded pixels held in a fight, after all menus and with up to ${items} items: textures and bitmaps`,
  )
  printPictures(`a run up to day ${LATE_DAY}`, bytes)
  for (const [instance, days] of Object.entries(LAST_DAYS_OF_OTHER_CHAPTERS)) {
    const visit = { instance: Number(instance), build, days, seconds: Math.min(seconds, VISIT_SECONDS) }
    printPictures(`chapter ${instance}, last days`, await call(page, 'visitChapter', visit))
  }
  return saves
}

async function timeFights(browser, url, fights) {
  const runs = []
  while (runs.length < RUNS) runs.push(await inFreshPage(browser, url, (page) => timeRun(browser, page, fights)))
  const allDays = runs.map(({ days }) => days.flat())
  printPictures('the days timed below', Math.max(...allDays.flat().map((frame) => frame.bytes)))

  console.log(`Browser frame of the built game, script time: ${RUNS} runs, best first (and each frame at its best)`)
  const inFight = (frames) => frames.filter((frame) => !frame.isChange)
  const changes = (frames) => frames.filter((frame) => frame.isChange)
  for (const [i, day] of DAYS.entries())
    printRuns(
      `day ${day}, worst`,
      runs.map(({ days }) => inFight(days[i])),
      1,
    )
  printRuns(
    `day ${LATE_DAY}, ${THROTTLE} × slower, p99`,
    runs.map(({ throttled }) => inFight(throttled)),
    0.99,
  )
  printRuns('change of screens, worst', allDays.map(changes), 1)
}

/** No fight is timed for more than that many seconds of the game. */
export async function benchFights(seconds) {
  const { url, stop } = await serve(await buildPageWith(SCRIPT), 0)
  const browser = await launchBrowser()
  try {
    const saves = await inFreshPage(browser, url, (page) => countPictures(page, seconds))
    await timeFights(browser, url, { saves, seconds })
  } finally {
    await browser.close()
    stop()
  }
}
