import { once } from 'node:events'
import { Worker } from 'node:worker_threads'

/** Neighbours share a weapon or a record, and so the plays without the effect, which a worker remembers. */
const NEIGHBOURS = 12
/** Only a frame that never returns takes so long. */
const PATIENCE_SECONDS = 600

async function proveOn(worker, claim) {
  worker.postMessage(claim)
  try {
    const [result] = await once(worker, 'message', { signal: AbortSignal.timeout(PATIENCE_SECONDS * 1000) })
    return { claim, ...result }
  } catch (cause) {
    throw new Error(`Proving ${claim.name} did not end`, { cause })
  }
}

/** Returns `{ claim, scene?, splits?, error? }` for each claim, in their order. */
export async function proveAll(claims, { jobs, asGuest }) {
  const results = []
  const batch = Math.min(NEIGHBOURS, Math.ceil(claims.length / jobs))
  let next = 0
  async function work() {
    const worker = new Worker(new URL('worker.mjs', import.meta.url), { workerData: { asGuest } })
    while (next < claims.length) {
      const first = next
      next += batch
      for (const [i, claim] of claims.slice(first, next).entries()) results[first + i] = await proveOn(worker, claim)
    }
    await worker.terminate()
  }
  await Promise.all(Array.from({ length: Math.min(jobs, claims.length) }, work))
  return results
}
