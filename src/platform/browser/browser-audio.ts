import { type AudioOutput, guarded, type SoundRequest, type Voice } from '@/engine'

const GESTURES = ['keydown', 'mousedown', 'touchend']
/** A change of volume is spread over about this long, so that it doesn't click. */
const VOLUME_SECONDS = 0.01

export class BrowserAudio implements AudioOutput {
  private readonly context = new AudioContext({ latencyHint: 'interactive' })
  /** Twenty hits in one moment would clip without it. */
  private readonly limiter = new DynamicsCompressorNode(this.context, {
    threshold: -6,
    knee: 6,
    ratio: 12,
    release: 0.15,
  })
  private heardGesture = false

  constructor() {
    this.limiter.connect(this.context.destination)
    const wake = () => {
      this.heardGesture = true
      if (this.context.state !== 'running') void this.context.resume()
    }
    // Capturing comes before the game's own handlers, so the very first click already has its sound.
    for (const gesture of GESTURES) window.addEventListener(gesture, wake, true)
    window.addEventListener('gamepadconnected', () => void this.context.resume())
  }

  decode(bytes: ArrayBuffer): Promise<AudioBuffer> {
    return this.context.decodeAudioData(bytes)
  }

  play({ sound, start, seconds, loop, volume, onEnd }: SoundRequest): Voice {
    const { context } = this
    const ended = () => onEnd && guarded(onEnd)
    if (!loop && !this.heardGesture && context.state !== 'running') {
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
}
