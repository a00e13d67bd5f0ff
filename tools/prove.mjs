// npm run prove                     plays every effect with and without: it must change something that a player meets
// npm run prove -- 101 LUCK_ADD …   only the rows with these ids, and the effects with these names
// npm run prove -- --guest …       compares what each effect does for an online guest and for a second local player
// npm run prove -- --verbose        also names the scene that proves each effect, or what a guest does not meet
// npm run prove -- --jobs 2         uses fewer cores than all
import { availableParallelism } from 'node:os'
import { loadHeadless } from './lib/build.mjs'
import { fail, readArguments } from './lib/command.mjs'
import { proveAll } from './prove/pool.mjs'
import { judge, judgeGuest } from './prove/verdict.mjs'

/** Each has a game of its own in memory. */
const MOST_JOBS = 8

const { values: options, positionals: asked } = readArguments({
  options: { verbose: { type: 'boolean' }, guest: { type: 'boolean' }, jobs: { type: 'string' } },
  allowPositionals: true,
})

const { proof } = await loadHeadless()
const all = await proof.listClaims()
const answersTo = (claim, word) => claim.name === word || claim.sources.some((source) => source.endsWith(` ${word}`))
const unknown = asked.filter((word) => !all.some((claim) => answersTo(claim, word)))
if (unknown.length > 0) fail(`There is no effect, and no row with effects, called ${unknown.join(', ')}`)

async function proveEach() {
  const results = await proveAll(asked.length === 0 ? [...claims, ...proof.CONTROLS] : claims, { jobs })
  if (options.verbose) for (const { claim, scene } of results) if (scene) console.log(`${claim.name}: ${scene}`)
  return judge(results, { listed: proof.LISTED, all })
}

/** Each property once: its value matters less than who carries it out. */
async function compareGuest() {
  const effects = claims.filter(({ effect, isFirstCard }) => effect.lines && !isFirstCard)
  const byName = new Map(effects.map((claim) => [claim.name, claim]))
  const results = await proveAll([...byName.values()], { jobs, asGuest: true })
  if (options.verbose) for (const { claim, splits } of results) if (!splits) console.log(`${claim.name}: not met`)
  return judgeGuest(results)
}

const claims = all.filter((claim) => asked.length === 0 || asked.some((word) => answersTo(claim, word)))
const jobs = Number(options.jobs) || Math.min(MOST_JOBS, availableParallelism())
const { faults, summary } = options.guest ? await compareGuest() : await proveEach()

for (const fault of faults) console.log(fault)
console.log(summary)
process.exitCode = faults.length > 0 ? 1 : 0
