import { PerformanceObserver } from 'node:perf_hooks'
import { getHeapStatistics } from 'node:v8'
import { describeCrowd, median, printTimes, timed } from './figures.mjs'

const WARM_UP_FRAMES = 900

export async function benchLogic(game, gameSeconds) {
  const runner = await game.bootQuietField({ players: 2, god: true })
  const crowd = new game.Crowd({ enemies: 300, projectiles: 1000, coins: 0, numbers: 0 })
  const frame = () => {
    crowd.refill()
    runner.stepNow()
  }
  for (let i = 0; i < WARM_UP_FRAMES; i++) {
    crowd.refill()
    await runner.step()
  }

  const pauses = [0]
  const observer = new PerformanceObserver((list) => pauses.push(...list.getEntries().map((entry) => entry.duration)))
  observer.observe({ entryTypes: ['gc'] })
  const times = new Float64Array(gameSeconds * 60)
  const growth = new Float64Array(times.length)
  for (let i = 0; i < times.length; i++) {
    const before = getHeapStatistics().used_heap_size
    times[i] = timed(frame)
    growth[i] = getHeapStatistics().used_heap_size - before
    // As between a page's frames, the collector gets its turn in the event loop.
    await new Promise(setImmediate)
  }
  observer.disconnect()

  if (runner.platform.errors.length > 0) throw new Error(runner.platform.errors[0])
  console.log(`Logic frame over ${gameSeconds} s of game time: ${describeCrowd(crowd.size)}`)
  const allocated = Math.round(median(growth.filter((bytes) => bytes >= 0)))
  printTimes(
    'whole frame',
    times,
    `${allocated} bytes a frame, worst collector pause ${Math.max(...pauses).toFixed(1)} ms`,
  )
}
