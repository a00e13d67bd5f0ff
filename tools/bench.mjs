// npm run bench [-- collision logic shots leaks drawing fights start rooms] [--seconds 600]: figures to compare within one run. It judges nothing.
import { loadHeadless } from './lib/build.mjs'
import { fail, readArguments } from './lib/command.mjs'
import { install } from './lib/project.mjs'

const { values, positionals } = readArguments({
  allowPositionals: true,
  options: { seconds: { type: 'string', default: '600' } },
})
const seconds = Number(values.seconds)
// Put this way round, the test also refuses what is no number: `abc` gives NaN, which is not
// greater than 0.
if (!(seconds > 0)) fail(`--seconds cannot be "${values.seconds}"`)

/**
 * Each bench is imported only when it runs, so asking for one does not load the others. Only
 * `logic` and `fights` heed `--seconds`.
 */
const benches = {
  collision: async () => (await import('./bench/collision.mjs')).benchCollision(await loadHeadless('collision')),
  logic: async () => (await import('./bench/logic.mjs')).benchLogic(seconds),
  shots: async () => (await import('./bench/logic.mjs')).benchShots(),
  leaks: async () => (await import('./bench/leaks.mjs')).benchLeaks(),
  drawing: async () => (await import('./bench/drawing.mjs')).benchDrawing(),
  fights: async () => (await import('./bench/fights.mjs')).benchFights(seconds),
  start: async () => (await import('./bench/start.mjs')).benchStart(),
  rooms: async () => (await import('./bench/rooms.mjs')).benchRooms(await loadHeadless()),
}
const names = Object.keys(benches)
/**
 * Names are checked before anything is installed or timed, so a typing error in the last one does
 * not cost a long run.
 */
const unknown = positionals.find((name) => !names.includes(name))
if (unknown) fail(`There is no bench "${unknown}"; there are ${names.join(', ')}`)

install({ development: true })
// They run strictly one after another, so none takes time from the one being measured. Without
// names, all run in the order above.
for (const name of positionals.length > 0 ? positionals : names) await benches[name]()
