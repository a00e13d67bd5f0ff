import { PerformanceObserver } from 'node:perf_hooks'
import { getHeapStatistics } from 'node:v8'
import { loadHeadless } from '../lib/build.mjs'
import { describeCrowd, median, printTimes, ratio, timed } from './figures.mjs'

const ENEMIES = 300
const WARM_UP_FRAMES = 900
/** Rivals take turns, so that other work on the machine slows both; a turn is long enough for the caches to fill. */
const TURN = 30
const ROUND = 120
const SHOT_COUNTS = [1000, 10_000]
const SHOT_TURNS = { warmUp: 12, measured: 12 }

/** As between a page's frames, the collector gets its turn in the event loop. */
const betweenFrames = () => new Promise(setImmediate)

/** A battle kept full, in a game of its own. */
async function crowdedField(name, size) {
  const game = await loadHeadless(name)
  const runner = await game.bootQuietField({ players: 2, god: true })
  const crowd = new game.Crowd({ enemies: ENEMIES, coins: 0, numbers: 0, ...size })
  return {
    crowd,
    /** Returns the milliseconds of one frame. */
    async frame() {
      crowd.refill()
      const time = timed(() => runner.stepNow())
      await betweenFrames()
      if (runner.platform.errors.length > 0) throw new Error(runner.platform.errors[0])
      return time
    },
  }
}

/** Returns a function that times one collision pass of the uniform grid, over as many bodies as the logic frame has. */
async function gridRival() {
  const game = await loadHeadless('collision')
  game.createEngine()
  const field = new game.CollisionField(1000)
  return () => {
    field.move()
    return timed(() => field.uniformGrid())
  }
}

/** A frame walks megabytes and the grid only kilobytes, so a busy machine's crowded caches slow the frame more. */
function quietestMedian(times) {
  const rounds = Array.from({ length: Math.ceil(times.length / ROUND) }, (_, i) =>
    times.slice(i * ROUND, (i + 1) * ROUND),
  )
  return Math.min(...rounds.map(median))
}

/** Apart from the timing, which reading the heap would disturb. */
async function bytesInAFrame(field) {
  const growth = []
  for (let i = 0; i < 4 * TURN; i++) {
    const before = getHeapStatistics().used_heap_size
    await field.frame()
    growth.push(getHeapStatistics().used_heap_size - before)
  }
  return median(growth.filter((bytes) => bytes >= 0))
}

export async function benchLogic(gameSeconds) {
  const gridPass = await gridRival()
  const field = await crowdedField('', { projectiles: 1000 })
  for (let i = 0; i < WARM_UP_FRAMES; i++) {
    await field.frame()
    gridPass()
  }

  const pauses = [0]
  const observer = new PerformanceObserver((list) => pauses.push(...list.getEntries().map((entry) => entry.duration)))
  observer.observe({ entryTypes: ['gc'] })
  const [frames, passes] = [[], []]
  while (frames.length < gameSeconds * 60) {
    for (let i = 0; i < TURN; i++) frames.push(await field.frame())
    for (let i = 0; i < TURN; i++) passes.push(gridPass())
  }
  observer.disconnect()

  console.log(`Logic frame over ${gameSeconds} s of game time: ${describeCrowd(field.crowd.size)}`)
  printTimes("the grid's collision pass", passes)
  printTimes('whole frame', frames, `${ratio(frames, passes)} × the grid`)
  const [frame, pass] = [frames, passes].map(quietestMedian)
  const quietest = `${frame.toFixed(3)} against ${pass.toFixed(3)} ms, ${(frame / pass).toFixed(2)} × the grid`
  console.log(`  in the quietest ${ROUND} frames of each: ${quietest}`)
  const allocated = await bytesInAFrame(field)
  console.log(`  ${allocated} bytes a frame, worst collector pause ${Math.max(...pauses).toFixed(1)} ms`)
}

export async function benchShots() {
  const sides = []
  for (const projectiles of SHOT_COUNTS) {
    const field = await crowdedField(`shots-${projectiles}`, { projectiles, daggers: projectiles / 2 })
    sides.push({ field, times: [], live: [] })
  }
  for (let turn = -SHOT_TURNS.warmUp; turn < SHOT_TURNS.measured; turn++) {
    for (const { field, times, live } of sides) {
      for (let i = 0; i < TURN; i++) {
        const time = await field.frame()
        if (turn < 0) continue
        times.push(time)
        live.push(field.crowd.size.projectiles)
      }
    }
  }
  console.log(`Logic frame by live shots, half of them daggers, among ${ENEMIES} enemies`)
  for (const { times, live } of sides) {
    printTimes(`${median(live)} shots`, times, `${ratio(times, sides[0].times)} × the first`)
  }
}
