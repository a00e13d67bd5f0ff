import { availableParallelism } from 'node:os'
import { Worker } from 'node:worker_threads'

const MOST_WORKERS = 4
/** A worker reports once a game second, which takes it a few milliseconds, or seconds on a busy machine. */
const SILENCE_SECONDS = 150

/** A frame that never returns can only be noticed, and ended, from outside its thread. */
function playOn(worker, options) {
  const start = performance.now()
  const days = []
  let place = 'start-up'
  let silence
  return new Promise((resolve) => {
    const finish = (end) => {
      clearTimeout(silence)
      worker.off('message', hear).off('error', crash)
      resolve({ options, days, end })
    }
    const fail = (reason) =>
      finish({
        result: 'failed',
        day: Number(/^day (\d+)/.exec(place)?.[1] ?? 0),
        failure: `${reason} (last seen at ${place})`,
        realSeconds: Math.round((performance.now() - start) / 1000),
      })
    const crash = (error) => fail(error.stack ?? error)
    // The first message says that the worker has started, which may take any time.
    const hear = (message) => {
      clearTimeout(silence)
      silence = setTimeout(() => fail(`A frame has not ended for ${SILENCE_SECONDS} s`), SILENCE_SECONDS * 1000)
      place = message.place ?? place
      if (message.day) days.push(message.day)
      if (message.end) finish(message.end)
    }
    worker.on('message', hear).on('error', crash).postMessage(options)
  })
}

/** A worker whose run has failed is not trusted with another. */
async function work(jobs) {
  let worker = null
  for (let job = jobs.shift(); job; job = jobs.shift()) {
    worker ??= new Worker(new URL('worker.mjs', import.meta.url))
    const played = await playOn(worker, job.options)
    job.resolve(played)
    if (played.end.result !== 'failed') continue
    await worker.terminate()
    worker = null
  }
  await worker?.terminate()
}

/** A promise of `{ options, days, end }` for each run, in their order. */
export function playAll(runs) {
  const jobs = []
  const results = runs.map((options) => new Promise((resolve) => jobs.push({ options, resolve })))
  for (let count = Math.min(MOST_WORKERS, availableParallelism()); count > 0; count--) void work(jobs)
  return results
}
