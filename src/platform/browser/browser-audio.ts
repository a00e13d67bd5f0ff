import { type AudioOutput, guarded, type SoundRequest, type Voice } from '@/engine'

const GESTURES = ['keydown', 'mousedown', 'touchend']
/** A change of volume is spread over about this long, so that it doesn't click. */
const VOLUME_SECONDS = 0.01
/** After the first gesture the audio takes a moment to start, and what is played meanwhile should be heard. */
const START_MILLISECONDS = 500

interface PageAudio extends AudioOutput {
  decode(bytes: ArrayBuffer): Promise<object>
  /** For the end page. */
  silence(): void
}

function dropSound({ loop, onEnd }: SoundRequest): Voice {
  const timer = setTimeout(() => !loop && onEnd && guarded(onEnd))
  return { setVolume() {}, place: () => 0, stop: () => clearTimeout(timer) }
}

/** Where the browser gives no sound, the game plays without. */
export function openAudio(): PageAudio {
  try {
    return new BrowserAudio()
  } catch (error) {
    console.warn(`There is no sound: ${String(error)}`)
    return { decode: async () => ({}), play: dropSound, silence() {} }
  }
}

class BrowserAudio implements PageAudio {
  private readonly context = new AudioContext({ latencyHint: 'interactive' })
  /** Twenty hits in one moment would clip without it. */
  private readonly limiter = new DynamicsCompressorNode(this.context, {
    threshold: -3,
    knee: 0,
    ratio: 20,
    attack: 0.001,
    release: 0.15,
  })
  /** A fight plays a hundred sounds a second, and making a gain costs as much as the rest of a sound. */
  private readonly spareGains: GainNode[] = []
  /** Each plays only once. As a sound ends, between two frames, one is made for a later sound. */
  private readonly spareSources: AudioBufferSourceNode[] = []
  private firstGestureAt: number | null = null

  constructor() {
    this.limiter.connect(this.context.destination)
    const wake = () => {
      this.firstGestureAt ??= performance.now()
      this.followPage()
    }
    // Capturing comes before the game's own handlers, so the very first click already has its sound.
    for (const gesture of GESTURES) window.addEventListener(gesture, wake, true)
    window.addEventListener('gamepadconnected', () => this.followPage())
    document.addEventListener('visibilitychange', () => this.followPage())
  }

  decode(bytes: ArrayBuffer): Promise<AudioBuffer> {
    return this.context.decodeAudioData(bytes)
  }

  play(request: SoundRequest): Voice {
    const { sound, start, seconds, loop, volume, from = 0, rate = 1, onEnd } = request
    const { context } = this
    if (!loop && this.isResting()) return dropSound(request)
    const gain = this.spareGains.pop() ?? this.makeGain()
    gain.gain.value = volume
    const source = this.spareSources.pop() ?? new AudioBufferSourceNode(context)
    source.buffer = sound as AudioBuffer
    source.playbackRate.value = rate
    source.loop = loop
    source.loopStart = start
    source.loopEnd = start + seconds
    source.connect(gain)
    source.onended = () => {
      this.spareGains.push(gain)
      this.spareSources.push(new AudioBufferSourceNode(context))
      if (onEnd) guarded(onEnd)
    }
    source.start(0, start + from, loop ? undefined : seconds)
    const startedAt = context.currentTime - from
    return {
      place: () => (context.currentTime - startedAt) % seconds,
      setVolume: (level) => gain.gain.setTargetAtTime(level, context.currentTime, VOLUME_SECONDS),
      stop() {
        source.onended = null
        source.stop()
      },
    }
  }

  silence(): void {
    this.limiter.disconnect()
  }

  /**
   * A resting context would keep every sound and let them all out at once when it wakes. A phone call stops it too, and
   * without a device it never starts.
   */
  private isResting(): boolean {
    const { context, firstGestureAt } = this
    if (document.hidden || context.state === 'running') return document.hidden
    return firstGestureAt === null || performance.now() - firstGestureAt > START_MILLISECONDS
  }

  private makeGain(): GainNode {
    const gain = new GainNode(this.context)
    gain.connect(this.limiter)
    return gain
  }

  /** A hidden page is silent, and its song goes on from where it stood. */
  private followPage(): void {
    void (document.hidden ? this.context.suspend() : this.context.resume())
  }
}
