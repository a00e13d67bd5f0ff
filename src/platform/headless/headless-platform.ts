import {
  type AudioOutput,
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  type Display,
  type Files,
  type Network,
  type PadReport,
  type PageImage,
  type Platform,
  Random,
  type TextEditRequest,
} from '@/engine'
import { StoredCloud } from '../stored-cloud'
import { HeadlessHost } from './headless-host'
import { MemoryStorage } from './memory-storage'
import { SteppedClock } from './stepped-clock'

const FIRST_WIDE_CHARACTER = 0x2e80
const KEPT_SOUNDS = 1000
const NO_IMAGE: PageImage = { isDecoded: true, pixels: {}, decode: (done) => done?.(), release() {} }

export interface HeadlessOptions {
  /** Decides the seeds of unseeded generators and the wall clock, from which battles take theirs. */
  seed?: number
  storage?: MemoryStorage
  network?: Network
}

/** Nothing is reachable: requests fail and sockets close. */
function offlineNetwork(clock: SteppedClock): Network {
  return {
    request: () => Promise.reject(new Error('There is no network')),
    openSocket(_url, handlers) {
      clock.after(0, () => handlers.onClose(1006, ''))
      return { send: () => false, close() {} }
    },
    openPeer: () => null,
  }
}

export class HeadlessPlatform implements Platform {
  /** Hears the errors of every platform, however often a test starts the game. */
  static onError: ((text: string) => void) | null = null

  readonly clock: SteppedClock
  readonly storage: MemoryStorage
  readonly network: Network
  readonly host: HeadlessHost
  /** What was logged as an error or a warning: a test of a sound run expects the first to stay empty. */
  readonly errors: string[] = []
  readonly warnings: string[] = []
  /** The names of the latest sounds and songs. */
  readonly played: string[] = []
  readonly pads = new Map<number, PadReport>()
  /** Files that fail to load. */
  readonly brokenFiles = new Set<string>()
  isFullWindow = false
  /** The text field that is open. */
  editing: TextEditRequest | null = null
  private readonly heldFiles = new Map<string, (() => void)[]>()
  private readonly seeds: Random
  private fullWindowHandler: ((on: boolean) => void) | null = null

  readonly display: Display = {
    size: () => ({ width: CANVAS_WIDTH, height: CANVAS_HEIGHT }),
    windowSize: () => ({ width: CANVAS_WIDTH, height: CANVAS_HEIGHT }),
    safeInsets: () => ({ left: 0, right: 0, top: 0, bottom: 0 }),
    wantsLessMotion: () => false,
    setPointer() {},
    setFullWindow: (on) => {
      this.isFullWindow = on
      this.clock.after(0, () => this.fullWindowHandler?.(on))
    },
    onFullWindow: (handler) => {
      this.fullWindowHandler = handler
    },
    measureText(text, _font, size) {
      let ems = 0
      for (const character of text) ems += character.charCodeAt(0) >= FIRST_WIDE_CHARACTER ? 1 : 0.5
      return ems * size
    },
    editText: (request) => {
      // In a browser the new field takes the focus from it.
      this.editing?.onEnd()
      const onEnd = () => {
        this.editing = null
        request.onEnd()
      }
      this.editing = { ...request, onEnd }
      return onEnd
    },
  }

  readonly files: Files = {
    loadImage: (file, done) => this.load(file, (content) => done(content && NO_IMAGE)),
    loadSound: (file, done) => this.load(file, done),
    fetchAhead: (file, done) => this.load(file, () => done()),
    loadFont: (file, _family, done) => this.load(file, done),
  }

  readonly audio: AudioOutput = {
    play: ({ name, seconds, loop, from = 0, onEnd }) => {
      if (this.played.push(name) > 2 * KEPT_SOUNDS) this.played.splice(0, KEPT_SOUNDS)
      const start = this.clock.now() - from * 1000
      return {
        setVolume() {},
        place: () => ((this.clock.now() - start) / 1000) % seconds,
        stop: onEnd && !loop ? this.clock.after(seconds * 1000, onEnd) : () => {},
      }
    },
  }

  constructor({ seed = 1, storage, network }: HeadlessOptions = {}) {
    this.clock = new SteppedClock(seed * 1000)
    this.storage = storage ?? new MemoryStorage()
    this.network = network ?? offlineNetwork(this.clock)
    this.host = new HeadlessHost(this.clock, new StoredCloud(this.storage))
    this.seeds = new Random(seed)
  }

  seed(): number {
    return Math.floor(this.seeds.next() * 2 ** 32)
  }

  log(level: 'log' | 'warn' | 'error', text: string): void {
    if (level === 'warn') this.warnings.push(text)
    if (level !== 'error') return
    this.errors.push(text)
    HeadlessPlatform.onError?.(text)
  }

  readPads(): readonly PadReport[] {
    return this.pads.size === 0 ? NO_PADS : [...this.pads.values()]
  }

  /** Keeps the loads of a file waiting until the returned function is called. */
  hold(file: string): () => void {
    const waiting: (() => void)[] = []
    this.heldFiles.set(file, waiting)
    return () => {
      this.heldFiles.delete(file)
      for (const answer of waiting) this.clock.after(0, answer)
    }
  }

  private load(file: string, done: (content: object | null) => void): void {
    const answer = () => done(this.brokenFiles.has(file) ? null : { file })
    const waiting = this.heldFiles.get(file)
    if (waiting) waiting.push(answer)
    else this.clock.after(0, answer)
  }
}

const NO_PADS: readonly PadReport[] = []
