import { pathToFileURL } from 'node:url'
import { parentPort } from 'node:worker_threads'
import { headlessFile } from '../lib/build.mjs'

const { proof } = await import(pathToFileURL(headlessFile).href)

parentPort.on('message', async (claim) => {
  try {
    parentPort.postMessage({ scene: await proof.prove(claim) })
  } catch (error) {
    parentPort.postMessage({ error: error.message })
  }
})
