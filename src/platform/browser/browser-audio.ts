import { type AudioOutput, guarded, type SoundRequest, type Voice } from '@/engine'

const GESTURES = ['keydown', 'mousedown', 'touchend']
/** A change of volume is spread over about this long, so that it doesn't click. */
const VOLUME_SECONDS = 0.01

export class BrowserAudio implements AudioOutput {
  private readonly context = new AudioContext({ latencyHint: 'interactive' })
  /** Twenty hits in one moment would clip without it. */
  private readonly limiter = new DynamicsCompressorNode(this.context, {
    threshold: -6,
    knee: 0,
    ratio: 20,
    attack: 0.001,
    release: 0.15,
  })
  private heardGesture = false

  constructor() {
    this.limiter.connect(this.context.destination)
    const wake = () => {
      this.heardGesture = true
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

  play({ sound, start, seconds, loop, volume, onEnd }: SoundRequest): Voice {
    const { context } = this
    const ended = () => onEnd && guarded(onEnd)
    // A resting context would keep every sound and let them all out at once when it wakes.
    const isResting = document.hidden || (!this.heardGesture && context.state !== 'running')
    if (!loop && isResting) {
      const timer = setTimeout(ended)
      return { setVolume() {}, stop: () => clearTimeout(timer) }
    }
    const gain = new GainNode(context, { gain: volume })
    const source = new AudioBufferSourceNode(context, {
      buffer: sound as AudioBuffer,
      loop,
      loopStart: start,
      loopEnd: start + seconds,
    })
    source.connect(gain).connect(this.limiter)
    source.onended = ended
    source.start(0, start, loop ? undefined : seconds)
    return {
      setVolume: (level) => gain.gain.setTargetAtTime(level, context.currentTime, VOLUME_SECONDS),
      stop() {
        source.onended = null
        source.stop()
      },
    }
  }

  /** For the end page. */
  silence(): void {
    this.limiter.disconnect()
  }

  /** A hidden page is silent, and its song goes on from where it stood. */
  private followPage(): void {
    void (document.hidden ? this.context.suspend() : this.context.resume())
  }
}
