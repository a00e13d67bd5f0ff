/*
 * Assembles the platform that the engine runs on in a browser: clock, storage, network, display,
 * files, audio and pads. File loads share one path, load(), which fetches, lets the caller's
 * reader turn the response into content, and reports null on failure. Quitting leads through the
 * host back to the frame loop, the audio and the end page.
 */
import { type Clock, type Cloud, type Farewell, type Files, guarded, type Platform } from '@/engine'
import { localCalendar } from '../calendar'
import { StoredCloud } from '../stored-cloud'
import { openAudio } from './browser-audio'
import { BrowserDisplay } from './browser-display'
import { BrowserHost } from './browser-host'
import { readImage } from './browser-image'
import { readPads } from './browser-input'
import { browserNetwork } from './browser-network'
import { BrowserStorage } from './browser-storage'
import type { FrameLoop } from './frame-loop'

/** A request that hangs must fail at last, or the loading screen would stay for ever. */
const LOAD_TIMEOUT_MILLISECONDS = 60_000
/** The mode in which the page preloads files (`vite.config.mjs`). In another, the browser would fetch them again. */
const AS_PRELOADED: RequestInit = { mode: 'no-cors', credentials: 'include' }

const clock: Clock = {
  ...localCalendar,
  // Wall time, which jumps when the machine's clock is set; precise() only moves forward, but
  // counts from the page's start.
  now: () => Date.now(),
  precise: () => performance.now(),
  after(milliseconds, callback) {
    const timer = setTimeout(() => guarded(callback), milliseconds)
    // The caller gets a function that cancels the timer; calling it after the timer has fired does
    // no harm.
    return () => clearTimeout(timer)
  },
  every(milliseconds, callback) {
    const timer = setInterval(() => guarded(callback), milliseconds)
    return () => clearInterval(timer)
  },
}

export function createBrowserPlatform(
  canvas: HTMLCanvasElement,
  loop: FrameLoop,
  showEndPage: (farewell: Farewell) => void,
): Platform {
  const audio = openAudio()
  const storage = new BrowserStorage()
  const display = new BrowserDisplay(canvas)
  const files: Files = {
    // Not `response.blob()`: Chromium rejects that for a preloaded file that is still on its way.
    loadImage: (file, done) => load(file, done, async (response) => readImage(await response.arrayBuffer())),
    loadSound: (file, done) => load(file, done, async (response) => audio.decode(await response.arrayBuffer())),
    // Reads the whole body and drops it. done is called after a failure, too, so whoever waits for
    // it goes on.
    fetchAhead: (file, done) =>
      load(
        file,
        () => done(),
        (response) => response.arrayBuffer(),
      ),
    loadFont: (file, family, done) =>
      load(file, done, async (response) => {
        const face = await new FontFace(family, await response.arrayBuffer()).load()
        document.fonts.add(face)
        // Texts measured before the font was there may have other widths now, so this comes after
        // the font is added.
        display.forgetMeasures()
        return face
      }),
  }
  // A desktop shell around the page brings a cloud of its own.
  const cloud = (globalThis as { electronAPI?: Cloud }).electronAPI ?? new StoredCloud(storage)
  const host = new BrowserHost(
    {
      keepRunningHidden: (on) => loop.keepRunningHidden(on),
      quit(farewell) {
        // The loop stops first, so no further frame is asked for once the end page is shown.
        loop.stop()
        audio.silence()
        showEndPage(farewell)
      },
    },
    cloud,
  )
  return {
    clock,
    storage,
    network: browserNetwork,
    host,
    display,
    files,
    audio,
    readPads,
    // A whole number from 0 to 4294967295.
    seed: () => crypto.getRandomValues(new Uint32Array(1))[0],
    log: (level, text) => console[level](text),
  }
}

function load<Content>(
  file: string,
  done: (content: Content | null) => void,
  read: (response: Response) => Promise<Content>,
): void {
  // The time limit covers the reading of the body as well, not just the wait for the response.
  void fetch(file, { ...AS_PRELOADED, signal: AbortSignal.timeout(LOAD_TIMEOUT_MILLISECONDS) })
    .then((response) => (response.ok ? read(response) : Promise.reject(new Error(`status ${response.status}`))))
    .catch((error: unknown) => {
      // Caught before done is attached: an error thrown by done itself is not taken for a failed
      // load, and done is not called a second time with null.
      console.error(`"${file}" could not be loaded: ${String(error)}`)
      return null
    })
    .then(done)
}
