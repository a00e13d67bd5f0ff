import { type Clock, type Files, guarded, type Platform } from '@/engine'
import { localCalendar } from '../calendar'
import { BrowserAudio } from './browser-audio'
import { BrowserDisplay } from './browser-display'
import { BrowserHost } from './browser-host'
import { readPads } from './browser-input'
import { browserNetwork } from './browser-network'
import { BrowserStorage } from './browser-storage'
import type { FrameLoop } from './frame-loop'

/** A request that hangs must fail at last, or the loading screen would stay for ever. */
const LOAD_TIMEOUT_MILLISECONDS = 60_000

const clock: Clock = {
  ...localCalendar,
  now: () => Date.now(),
  precise: () => performance.now(),
  after(milliseconds, callback) {
    const timer = setTimeout(() => guarded(callback), milliseconds)
    return () => clearTimeout(timer)
  },
  every(milliseconds, callback) {
    const timer = setInterval(() => guarded(callback), milliseconds)
    return () => clearInterval(timer)
  },
}

export function createBrowserPlatform(canvas: HTMLCanvasElement, loop: FrameLoop, showEndPage: () => void): Platform {
  const audio = new BrowserAudio()
  const display = new BrowserDisplay(canvas)
  const files: Files = {
    loadImage: (file, done) =>
      load(file, done, async (response) =>
        createImageBitmap(await response.blob(), { premultiplyAlpha: 'premultiply' }),
      ),
    loadSound: (file, done) => load(file, done, async (response) => audio.decode(await response.arrayBuffer())),
    loadFont: (file, family, done) =>
      load(file, done, async (response) => {
        const face = await new FontFace(family, await response.arrayBuffer()).load()
        document.fonts.add(face)
        display.forgetMeasures()
        return face
      }),
  }
  const host = new BrowserHost({
    keepRunningHidden: (on) => loop.keepRunningHidden(on),
    quit() {
      loop.stop()
      audio.silence()
      showEndPage()
    },
  })
  return {
    clock,
    storage: new BrowserStorage(),
    network: browserNetwork,
    host,
    display,
    files,
    audio,
    readPads,
    seed: () => crypto.getRandomValues(new Uint32Array(1))[0],
    log: (level, text) => console[level](text),
  }
}

function load(
  file: string,
  done: (content: object | null) => void,
  read: (response: Response) => Promise<object>,
): void {
  void fetch(file, { signal: AbortSignal.timeout(LOAD_TIMEOUT_MILLISECONDS) })
    .then((response) => (response.ok ? read(response) : Promise.reject(new Error(`status ${response.status}`))))
    .catch((error: unknown) => {
      console.error(`"${file}" could not be loaded: ${String(error)}`)
      return null
    })
    .then(done)
}
