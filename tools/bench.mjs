// npm run bench [-- collision logic shots leaks drawing fights start rooms] [--seconds 600]: figures to compare within one run. It judges nothing.
import { parseArgs } from 'node:util'
import { loadHeadless } from './lib/build.mjs'
import { install } from './lib/project.mjs'

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { seconds: { type: 'string', default: '600' } },
})

install({ development: true })
const benches = {
  collision: async () => (await import('./bench/collision.mjs')).benchCollision(await loadHeadless('collision')),
  logic: async () => (await import('./bench/logic.mjs')).benchLogic(Number(values.seconds)),
  shots: async () => (await import('./bench/logic.mjs')).benchShots(),
  leaks: async () => (await import('./bench/leaks.mjs')).benchLeaks(),
  drawing: async () => (await import('./bench/drawing.mjs')).benchDrawing(),
  fights: async () => (await import('./bench/fights.mjs')).benchFights(Number(values.seconds)),
  start: async () => (await import('./bench/start.mjs')).benchStart(),
  rooms: async () => (await import('./bench/rooms.mjs')).benchRooms(await loadHeadless()),
}
for (const name of positionals.length > 0 ? positionals : Object.keys(benches)) {
  if (!(name in benches)) throw new Error(`There is no bench "${name}"; there are ${Object.keys(benches).join(', ')}`)
  await benches[name]()
}
