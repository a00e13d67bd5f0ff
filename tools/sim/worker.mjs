/*
 * Plays the posted runs in the headless game, reporting places and days on the way and the end
 * last.
 */
import { pathToFileURL } from 'node:url'
import { parentPort } from 'node:worker_threads'
import { headlessFile } from '../lib/build.mjs'

const url = pathToFileURL(headlessFile).href
const game = await import(url)

async function play(options, observer) {
  if (!options.online) return game.playRun(options, observer)
  // The query makes Node load the build a second time, so the two players share no module state.
  return game.playOnlineRun([game, await import(`${url}?peer=guest`)], options, observer)
}

parentPort.on('message', async (options) => {
  parentPort.postMessage({ place: 'start-up' })
  const end = await play(options, {
    onDay: (day) => parentPort.postMessage({ day }),
    onProgress: (place) => parentPort.postMessage({ place }),
  })
  parentPort.postMessage({ end })
})
