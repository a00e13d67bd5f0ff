// The built game in the browser: what its fights hold in decoded pictures, what they make that should have been there
// before, and the script time of their frames.
import { launchBrowser, openPage } from '../lib/browser.mjs'
import { buildPageWith } from '../lib/build.mjs'
import { inProject } from '../lib/project.mjs'
import { serve } from '../lib/serve.mjs'
import { median, percentile } from './figures.mjs'

const SCRIPT = 'tools/bench/fights-page.mjs'
/** Only script time is measured, and the pixels may be drawn in software. */
const WINDOW = { width: 160, height: 90 }
const RUNS = 3
const MOST_NAMES = 5
/** The first, one with a boss, and the last before the final boss. */
const DAYS = [1, 7, 14]
const LATE_DAY = 14
const THROTTLE = 4
/** Each with a build of its own: frost, arrows, summons, walls, and all that strikes or bursts. */
const OTHER_CHAPTERS = [
  { instance: 2001, day: 14, role: 117, build: { skills: [205], talents: [1104], abilities: [2507, 991720, 991721] } },
  { instance: 3001, day: 15, role: 102, build: { skills: [204], talents: [302], abilities: [401, 6622, 990211] } },
  { instance: 4001, day: 14, role: 116, build: { skills: [203], talents: [1803], abilities: [1810, 1815, 1828] } },
  { instance: 5001, day: 15, role: 101, build: { skills: [204], talents: [201, 203, 503], abilities: [201, 206] } },
  {
    instance: 6001,
    day: 5,
    role: 107,
    build: { skills: [210], talents: [703, 814, 1302], abilities: [709, 1310, 1318] },
  },
]
const VISIT_SECONDS = 30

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

/** The runs play the same frames, so the best time of each leaves out chance and the garbage collector. */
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

/**
 * The browser throttles a page by stopping it 5,000 times a second. Where others leave the caches cold meanwhile, as on
 * a shared machine, its frames take far longer than was asked for.
 */
function printSlowdowns(runs) {
  const middle = (frames) => median(frames.filter((frame) => !frame.isChange).map((frame) => frame.thread))
  const slowdown = ({ days, throttled }) => middle(throttled) / middle(days[DAYS.indexOf(LATE_DAY)])
  console.log(`    whose middle frame took ${runs.map((run) => slowdown(run).toFixed(1)).join(' ')} × as long`)
}

const megabytes = (bytes) => `${(bytes / 1e6).toFixed(1)} MB`

/** Returns the run as it was saved before each day. */
async function countPictures(page) {
  const { saves, bytes } = await call(page, 'playRun', LATE_DAY)
  console.log(`Decoded pixels held in the fights of a run, after all menus: at most ${megabytes(bytes)}`)
  return saves
}

const LATE_WORK = {
  built: 'prefabs first built',
  decoded: 'pages decoded',
  uploaded: 'pages uploaded',
  rendered: 'texts rendered',
}

function printFirstUses(name, frames) {
  const late = frames.flatMap((frame) => frame.late)
  const figures = Object.entries(LATE_WORK).map(([kind, words]) => {
    const names = late.filter((work) => work.kind === kind).map((work) => work.name)
    return `${names.length} ${words}${names.length > 0 ? ` (${[...new Set(names)].slice(0, MOST_NAMES).join(', ')})` : ''}`
  })
  const bytes = Math.max(...frames.map((frame) => frame.bytes))
  console.log(`  ${name.padEnd(26)}${megabytes(bytes)} of pictures; ${figures.join(', ')}`)
}

async function visitChapter(browser, url, chapter, seconds) {
  const frames = await inFreshPage(browser, url, async (page) => {
    const save = await call(page, 'saveBefore', chapter)
    return call(page, 'timeFight', { save, seconds: Math.min(seconds, VISIT_SECONDS) })
  })
  printFirstUses(`chapter ${chapter.instance}, day ${chapter.day}`, frames)
}

async function timeFights(browser, url, fights) {
  const runs = []
  while (runs.length < RUNS) runs.push(await inFreshPage(browser, url, (page) => timeRun(browser, page, fights)))
  console.log('Held in a fight, and made in the middle of it instead of before')
  for (const [i, day] of DAYS.entries()) printFirstUses(`day ${day}`, runs[0].days[i])
  for (const chapter of OTHER_CHAPTERS) await visitChapter(browser, url, chapter, fights.seconds)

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
  printSlowdowns(runs)
  printRuns(
    'change of screens, worst',
    runs.map(({ days }) => changes(days.flat())),
    1,
  )
}

/** No fight is timed for more than that many seconds of the game. */
export async function benchFights(seconds) {
  const { url, stop } = await serve(await buildPageWith(SCRIPT), 0)
  const browser = await launchBrowser()
  try {
    const saves = await inFreshPage(browser, url, (page) => countPictures(page))
    await timeFights(browser, url, { saves, seconds })
  } finally {
    await browser.close()
    stop()
  }
}
