import type { Voice } from '../core/platform'
import { platform } from '../core/runtime'
import { Component } from '../node/component'
import type { AudioClip } from './asset'

export const MAX_AUDIO_CHANNELS = 24

/** Plays one clip at a time. Its node emits "ended", with the source, exactly once for each `play`. */
export class AudioSource extends Component {
  static override prefabFields = ['clip', 'loop', 'volume']

  clip: AudioClip | null = null
  loop = false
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

  /** From the start; what was playing ends first. */
  play(): void {
    this.stop()
    if (this.clip) this.voice = sound(this.clip, this.level, this.loop, () => this.end())
  }

  stop(): void {
    if (!this.voice) return
    this.voice.stop()
    this.end()
  }

  /** Plays over the current sound, at a factor of the source's volume. It cannot be stopped and emits no "ended". */
  playOneShot(clip: AudioClip, factor = 1): void {
    sound(clip, this.level * factor, false)
  }

  override onDestroy(): void {
    this.stop()
  }

  private end(): void {
    this.voice = null
    this.node.emit('ended', this)
  }
}

function sound(clip: AudioClip, volume: number, loop: boolean, onEnd?: () => void): Voice | null {
  const { start, seconds } = clip.row
  const content = clip.file.content
  return content && platform().audio.play({ name: clip.name, sound: content, start, seconds, loop, volume, onEnd })
}
