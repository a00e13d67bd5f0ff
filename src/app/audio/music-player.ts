import { type AudioClip, type AudioSource, tween, tweens } from '@/engine'
import { ResourceManager } from '@/managers'

const FADE_SECONDS = 0.5

/** One looping song at a time, faded out and in at every change. The newest request wins. */
export class MusicPlayer {
  /** Whether the file of the newest request did not arrive. */
  hasFailed = false
  private volume = 0
  private readonly fade = { level: 0 }
  private wantedPath = ''
  /** Rises with every request, so that a song that arrives late knows it is no longer wanted. */
  private serial = 0

  constructor(private readonly source: AudioSource) {
    source.loop = true
  }

  setVolume(volume: number): void {
    this.volume = volume
    this.applyVolume()
  }

  play(name: string): void {
    const serial = ++this.serial
    const previousPath = this.wantedPath
    this.wantedPath = `audios/${name}`
    this.hasFailed = false
    ResourceManager.Instance.loadAudioAssetAsync(this.wantedPath, (ok, clip) => {
      if (serial !== this.serial) return
      this.hasFailed = !ok
      if (clip) this.changeTo(clip)
    })
    // A decoded song takes tens of megabytes, so only the present one is held.
    if (previousPath) ResourceManager.Instance.unloadAsset(previousPath)
  }

  stop(): void {
    this.serial++
    tweens.stopAll(this.fade)
    this.source.stop()
  }

  private changeTo(clip: AudioClip): void {
    const isHeard = this.source.playing && this.volume > 0
    const following = { onUpdate: () => this.applyVolume() }
    tweens.stopAll(this.fade)
    tween(this.fade)
      .to(isHeard ? FADE_SECONDS : 0, { level: 0 }, following)
      .call(() => {
        this.source.clip = clip
        this.source.play()
      })
      .to(FADE_SECONDS, { level: 1 }, following)
      .start()
  }

  private applyVolume(): void {
    this.source.volume = this.volume * this.fade.level
  }
}
