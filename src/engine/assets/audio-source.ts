import type { SoundRequest, Voice } from '../core/platform'
import { platform } from '../core/runtime'
import { Component } from '../node/component'
import type { AudioClip } from './asset'

export const MAX_AUDIO_CHANNELS = 24

/** Plays one clip at a time. Its node emits "ended", with the source, exactly once for each `play`. */
export class AudioSource extends Component {
  static override prefabFields = ['clip', 'loop', 'volume']

  clip: AudioClip | null = null
  loop = false
  /** 2 is an octave higher. It counts from the next `play` on. */
  rate = 1
  private level = 1
  private voice: Voice | null = null

  get playing(): boolean {
    return this.voice !== null
  }

  get volume(): number {
    return this.level
  }

  set volume(volume: number) {
    this.level = volume
    this.voice?.setVolume(volume)
  }

  /** How far the loop has played, in seconds. */
  get place(): number {
    return this.voice?.place() ?? 0
  }

  /** What was playing ends first. A loop may begin anywhere. */
  play(from = 0): void {
    this.stop()
    const { clip, level: volume, loop, rate } = this
    if (clip) this.voice = sound(clip, { volume, loop, from, rate, onEnd: () => this.end() })
  }

  stop(): void {
    if (!this.voice) return
    this.voice.stop()
    this.end()
  }

  /** Plays over the current sound, at a factor of the source's volume. It cannot be stopped and emits no "ended". */
  playOneShot(clip: AudioClip, factor = 1): void {
    sound(clip, { volume: this.level * factor, loop: false })
  }

  override onDestroy(): void {
    this.stop()
  }

  private end(): void {
    this.voice = null
    this.node.emit('ended', this)
  }
}

function sound(clip: AudioClip, how: Omit<SoundRequest, 'name' | 'sound' | 'start' | 'seconds'>): Voice | null {
  const { start, seconds } = clip.row
  const content = clip.file.content
  return content && platform().audio.play({ name: clip.name, sound: content, start, seconds, ...how })
}
