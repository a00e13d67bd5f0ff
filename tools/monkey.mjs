// npm run monkey                          random input on every screen for 10 minutes of game time
// npm run monkey -- --minutes 300         for longer; --seed names the first episode's, and each next one counts up
// npm run monkey -- --seed 7 --minutes 1  plays one episode again; --start begins all of them in one place
import { loadHeadless } from './lib/build.mjs'
import { fail, readArguments } from './lib/command.mjs'

const EPISODE_SECONDS = 60

const { values: options } = readArguments({
  options: {
    minutes: { type: 'string', default: '10' },
    seed: { type: 'string', default: '1' },
    start: { type: 'string' },
  },
})
const games = [await loadHeadless(), await loadHeadless('guest')]
const { playEpisode, START_NAMES, PLAYERS_SCREENS } = games[0]
const [minutes, firstSeed] = [Number(options.minutes), Number(options.seed)]
if (!(minutes > 0 && Number.isInteger(firstSeed)) || (options.start && !START_NAMES.includes(options.start)))
  fail(`--minutes and --seed take numbers, and --start one of: ${START_NAMES.join(', ')}`)

const lines = []
for (let seed = firstSeed; lines.length * EPISODE_SECONDS < minutes * 60; seed++) {
  const line = await playEpisode(games, { seed, start: options.start, seconds: EPISODE_SECONDS })
  lines.push(line)
  console.log(
    `seed ${seed}, ${line.start}: ${line.failure ? `FAILED after ${line.seconds.toFixed(1)} s: ${line.failure}` : 'home'}`,
  )
}

const total = (secondsOf) => lines.reduce((sum, line) => sum + (secondsOf(line) ?? 0), 0)
const failed = lines.filter(({ failure }) => failure).map(({ seed }) => seed)
console.log('\nSeconds of random input on each screen:')
for (const name of PLAYERS_SCREENS)
  console.log(`${String(Math.ceil(total((line) => line.screenSeconds[name]))).padStart(7)}  ${name}`)
console.log(
  `\n${(total((line) => line.seconds) / 60).toFixed(1)} minutes in ${lines.length} episodes; failed: ${failed.join(', ') || 'none'}`,
)
process.exitCode = failed.length > 0 ? 1 : 0
