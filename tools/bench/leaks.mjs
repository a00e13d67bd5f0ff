import { once } from 'node:events'
import { getHeapStatistics, setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { isMainThread, parentPort, Worker } from 'node:worker_threads'
import { loadHeadless } from '../lib/build.mjs'

/** By the end of the third run the game has built what it keeps. */
const COUNTED_RUNS = [3, 30]

/** The runs get a thread of their own, because the heap of this one holds the other benches' games. */
export async function benchLeaks() {
  const [[first, last]] = await once(new Worker(new URL(import.meta.url)), 'message')
  console.log(`Kept at the menu after ${COUNTED_RUNS.join(' and after ')} short runs in one game`)
  for (const name of Object.keys(first)) {
    const growth = last[name] === first[name] ? 0 : (100 * (last[name] - first[name])) / first[name]
    const figures = [first[name], last[name], `${growth.toFixed(1)} %`].map((figure) => `${figure}`.padStart(10))
    console.log(`  ${name.padEnd(22)}${figures.join('')}`)
  }
}

function heapKilobytes() {
  setFlagsFromString('--expose-gc')
  runInNewContext('gc')()
  return Math.round(getHeapStatistics().used_heap_size / 1024)
}

async function playAndCount() {
  const game = await loadHeadless()
  const runner = await game.bootGame({ seed: 1 })
  const counts = []
  for (let run = 1; run <= COUNTED_RUNS.at(-1); run++) {
    await game.playShortRun(runner, run)
    if (COUNTED_RUNS.includes(run)) counts.push({ 'heap, kB': heapKilobytes(), ...game.countKept(runner) })
  }
  return counts
}

if (!isMainThread) parentPort.postMessage(await playAndCount())
