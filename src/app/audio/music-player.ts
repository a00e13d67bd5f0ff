import { type AudioClip, type AudioSource, type Tween, tween, tweens } from '@/engine'
import { ResourceManager } from '@/managers'

const FADE_SECONDS = 0.5

interface Fade {
  level: number
}

const pathOf = (song: string) => `audios/${song}`

/** One looping song at a time, faded out and in at every change. The newest request wins. */
export class MusicPlayer {
  /** Whether the file of the newest request did not arrive. */
  hasFailed = false
  /** The newest request. */
  song = ''
  private volume = 0
  private readonly fade: Fade = { level: 0 }
  private readonly following = { onUpdate: () => this.applyVolume() }
  /** The song before the present one, and how far it had played. */
  private left = { song: '', place: 0 }
  /** Rises with every request, so that a song that arrives late knows it is no longer wanted. */
  private serial = 0
  /** The newest request's, once it has arrived. */
  private clip: AudioClip | null = null
  private isHeld = false

  constructor(private readonly source: AudioSource) {
    source.loop = true
  }

  setVolume(volume: number): void {
    this.volume = volume
    this.applyVolume()
  }

  /** A song that `goesOn` begins where it was last left, unless another has played since. */
  play(name: string, goesOn = false): void {
    const serial = ++this.serial
    const previous = this.song
    const from = goesOn && this.left.song === name ? this.left.place : 0
    if (this.source.playing) this.left = { song: previous, place: this.source.place }
    this.song = name
    this.clip = null
    this.hasFailed = false
    ResourceManager.Instance.loadAudioAssetAsync(pathOf(name), (ok, clip) => {
      if (serial !== this.serial) return
      this.hasFailed = !ok
      if (clip) this.changeTo(clip, from)
    })
    // A decoded song takes tens of megabytes, so only the present one is held.
    if (previous) ResourceManager.Instance.unloadAsset(pathOf(previous))
  }

  stop(): void {
    this.serial++
    this.clip = null
    tweens.stopAll(this.fade)
    this.source.stop()
  }

  /** Fades out and stays silent until `release`. A song that is asked for meanwhile waits. */
  hold(): void {
    this.isHeld = true
    this.fadeOut()
      .call(() => this.source.stop())
      .start()
  }

  release(): void {
    this.isHeld = false
    if (this.clip) this.changeTo(this.clip)
  }

  private changeTo(clip: AudioClip, from = 0): void {
    this.clip = clip
    if (this.isHeld) return
    this.fadeOut()
      .call(() => {
        this.source.clip = clip
        this.source.play(from)
      })
      .to(FADE_SECONDS, { level: 1 }, this.following)
      .start()
  }

  private fadeOut(): Tween<Fade> {
    const isHeard = this.source.playing && this.volume > 0
    tweens.stopAll(this.fade)
    return tween(this.fade).to(isHeard ? FADE_SECONDS : 0, { level: 0 }, this.following)
  }

  private applyVolume(): void {
    this.source.volume = this.volume * this.fade.level
  }
}
