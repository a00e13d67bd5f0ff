// npm run loudness: how a fight sounds, without ears. The bot plays, and what the game has played is mixed and measured.
import { install } from './lib/project.mjs'
import { measureDay, noteSignals } from './loudness/day.mjs'
import { recordRun } from './loudness/record.mjs'
import { readOptions } from './sim/options.mjs'

const USAGE = `npm run loudness -- [options]
Takes the options of \`npm run sim\` that choose runs; without any it plays a strong build to the end.
Sounds come from the recipes as they are now, not from what was baked. For each day:
  effects   how much louder than the music they are, in LU
  shots     the same of the player's own shots alone
  a second  how many sounds start
  music %   the share of it that the effects don't cover
  limiter   the decibels that it takes at the median when all sliders are full
Then, for each important signal, the share of its moments in which it stands out.`

/**
 * Used only when no argument at all is given; a single option of the caller's replaces the whole
 * list, so the seed and the other flags here no longer apply.
 */
const STRONG_BUILD = ['--god', '--unlocked', '--seed', '3']

const line = (cells) => console.log(cells.map((cell) => String(cell).padStart(9)).join(''))

const args = process.argv.slice(2)
const { runs, help } = readOptions(args.length > 0 ? args : STRONG_BUILD)
if (help) {
  console.log(USAGE)
  process.exit()
}
// Comes after the help has exited, so asking for the usage installs nothing.
install({ development: false })
for (const options of runs) {
  const recording = await recordRun(options)
  console.log(`\ncharacter ${options.role}, weapon ${options.weapon}, seed ${options.seed}`)
  // Begins empty for each run and is filled by noteSignals day after day, so the shares below
  // cover the whole run.
  const moments = {}
  for (const [index, day] of recording.days.entries()) {
    const measured = measureDay(recording, day)
    // The headings are the keys of the first day's figures, so the object that measureDay returns
    // sets the columns and their order.
    if (index === 0) line(['day', ...Object.keys(measured.figures)])
    line([day.day, ...Object.values(measured.figures).map((figure) => figure.toFixed(1))])
    noteSignals(moments, measured, day)
  }
  // Three clear moments out of four print as 75%. A signal that never sounded has no entry and so
  // no line.
  for (const [name, clear] of Object.entries(moments))
    console.log(`  ${name}: clear in ${Math.round((100 * clear.filter(Boolean).length) / clear.length)}% of moments`)
}
