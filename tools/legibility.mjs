// npm run legibility: how well late fights can be read. The bot plays in the browser, and single frames are measured.
import { mkdirSync, writeFileSync } from 'node:fs'
import { printMoment, printSummary } from './legibility/report.mjs'
import { launchBrowser, openPage, serveSources } from './lib/browser.mjs'
import { inProject, install } from './lib/project.mjs'
import { readOptions } from './sim/options.mjs'

const USAGE = `npm run legibility -- [options]
Takes the options of \`npm run sim\` that choose a run: --instance, --role, --weapon, --cpu, --seed, --days.
Without any it plays three standard runs. The measured frames are saved in dist/legibility/.`

const STANDARD_RUNS = ['--weapon 101', '--weapon 101 --cpu --seed 2', '--weapon 106 --cpu --seed 3']
/** Seconds into the day. Day 7 has more, as they count only while its boss is alive and in view. */
const MOMENTS = { 7: [6, 8, 10, 12, 14, 17, 20, 24], 12: [15, 30, 45], 14: [15, 30, 45] }
const PICTURES = inProject('dist', 'legibility')

/** A battle takes its seeds from the clock. */
function fixSeeds(seed) {
  // This function is sent to the page as text, so it can use nothing but its argument and the
  // page's globals.
  Date.now = () => Date.UTC(2030, 0, 1) + seed
  crypto.getRandomValues = (numbers) => numbers.fill(seed)
}

async function measureRun(browser, url, run) {
  // openPage calls this before it loads the address, so the probe and the fixed seeds are in place
  // before the game's own code runs.
  const prepare = async (page) => {
    await page.addInitScript({ path: inProject('test/browser/page-probe.mjs') })
    await page.addInitScript(fixSeeds, run.seed)
  }
  const { page, errors } = await openPage(browser, url, { prepare })
  await page.addScriptTag({ type: 'module', url: '/tools/legibility/run-page.mjs' })
  // The module sets this at its end, after its imports have loaded; begin cannot be called
  // earlier.
  await page.waitForFunction(() => window.legibility)
  await page.evaluate((options) => legibility.begin(options), run)
  // The days are text as keys, but compare as numbers: with 10 days, only the moments of day 7
  // remain.
  const wanted = Object.entries(MOMENTS).filter(([day]) => day <= (run.days ?? Infinity))
  const moments = []
  // The moments have to come in rising order, since the bot plays one run onwards and cannot go
  // back.
  for (const when of wanted.flatMap(([day, seconds]) => seconds.map((second) => ({ day: Number(day), second })))) {
    const moment = await page.evaluate((time) => legibility.measureAt(time), when)
    if (!moment) continue
    const name = `${run.instance}-${run.weapon}${run.cpu ? '-cpu' : ''}-seed${run.seed}-day${when.day}-${when.second}s`
    writeFileSync(`${PICTURES}/${name}.png`, Buffer.from(moment.picture, 'base64'))
    printMoment(name, moment.figures)
    moments.push(moment.figures)
  }
  for (const error of new Set(errors)) console.error(`The page complained: ${error}`)
  await page.close()
  return moments
}

const args = process.argv.slice(2)
// Help ends here, before anything is installed or started.
if (readOptions(args).help) {
  console.log(USAGE)
  process.exit()
}
/**
 * Given arguments make one set of options; without them each standard line is split into its own.
 * One set may yield several runs.
 */
const runs = (args.length > 0 ? [args] : STANDARD_RUNS.map((line) => line.split(' '))).flatMap(
  (options) => readOptions(options).runs,
)

install({ development: true })
mkdirSync(PICTURES, { recursive: true })
const { server, url } = await serveSources()
const browser = await launchBrowser()
try {
  const moments = []
  for (const run of runs) moments.push(...(await measureRun(browser, url, run)))
  // Setting the code instead of exiting lets the finally block close the browser and the server.
  if (!printSummary(moments)) process.exitCode = 1
} finally {
  await browser.close()
  await server.close()
}
