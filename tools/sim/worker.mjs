import { pathToFileURL } from 'node:url'
import { parentPort } from 'node:worker_threads'
import { headlessFile } from '../lib/build.mjs'

const { playRun } = await import(pathToFileURL(headlessFile).href)

parentPort.on('message', async (options) => {
  const end = await playRun(options, {
    onDay: (day) => parentPort.postMessage({ day }),
    onProgress: (place) => parentPort.postMessage({ place }),
  })
  parentPort.postMessage({ end })
})
