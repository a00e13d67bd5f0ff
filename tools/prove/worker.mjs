/*
 * Answers each claim with exactly one message, even when proving throws, because the pool waits
 * for one before it sends the next claim.
 */
import { pathToFileURL } from 'node:url'
import { parentPort, workerData } from 'node:worker_threads'
import { headlessFile } from '../lib/build.mjs'

/**
 * Node caches modules by their whole URL, so each query yields a separate game with its own module
 * state.
 */
const load = (copy) => import(`${pathToFileURL(headlessFile).href}${copy}`)
const { proof } = await load('')

/** A guest needs three games: one for both players, and one for each. */
async function openTrial() {
  const trial = await proof.GuestTrial.open(await Promise.all(['?peer=local', '?peer=host', '?peer=guest'].map(load)))
  return async (claim) => ({ splits: await trial.try(claim) })
}

const play = workerData.asGuest ? await openTrial() : async (claim) => ({ scene: await proof.prove(claim) })

parentPort.on('message', async (claim) => {
  try {
    parentPort.postMessage(await play(claim))
  } catch (error) {
    parentPort.postMessage({ error: error.message })
  }
})
