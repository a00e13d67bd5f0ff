import { EventKey } from '@/data/vocab'
import { assets, engine, Node } from '@/engine'
import { DataManager, EventManager } from '@/managers'
import { AudioController } from './audio-controller'
import type { SongName, SoundName } from './sound-table'

/** All sound and music, by name. Before `initAudioManager` every call does nothing. Volumes run from 0 to 1. */
export class AudioManager {
  private controller: AudioController | null = null
  private musicName = ''

  initAudioManager(): void {
    this.controller = engine.scene.addChild(new Node('AudioManager')).addComponent(AudioController)
    EventManager.Instance.on(EventKey.VOLUME_CHANGE, this.readVolumes, this)
    this.readVolumes()
  }

  private readVolumes(): void {
    const settings = DataManager.Instance
    this.setTotalVolume(settings.getTotalVolume())
    this.setMusicVolume(settings.getMusicVolume())
    this.setSoundVolume(settings.getSoundVolume())
  }

  playSound(name: SoundName | null | undefined): void {
    if (name) this.controller?.playSound(name)
  }

  /** Until this sound has ended, the music waits and no other sound is played. */
  playSolo(name: SoundName): void {
    this.controller?.playSolo(name)
  }

  /**
   * The same name again does nothing, even after `stopMusic`: that takes `continueMusic`. But a song that could not be
   * loaded gets another try, or a whole chapter would stay silent; and so do the effects. One that `goesOn` takes up
   * where it was left for the present song.
   */
  playMusic(name: SongName, goesOn = false): void {
    const { controller } = this
    if (!controller || !name) return
    controller.retryLostEffects()
    if (name === this.musicName && !controller.isSongWorthRetrying()) return
    this.musicName = name
    controller.music.play(name, goesOn)
  }

  /** The name of the last music, even when it has been stopped. */
  get song(): string {
    return this.musicName
  }

  /** Fetches a song that is likely to come next, so that it starts without a wait. */
  fetchMusic(name: SongName): void {
    assets.fetchSoundLater(`audios/${name}`)
  }

  /** Starts the last music again from its beginning. */
  continueMusic(): void {
    if (this.musicName) this.controller?.music.play(this.musicName)
  }

  stopMusic(): void {
    this.controller?.music.stop()
  }

  stopAllSound(): void {
    this.controller?.stopAllSound()
  }

  getTotalVolume(): number {
    return this.controller?.mix.total ?? 0
  }

  setTotalVolume(total: number): void {
    this.controller?.setMix({ total })
  }

  setMusicVolume(music: number): void {
    this.controller?.setMix({ music })
  }

  /** Sounds that are playing keep their volume. */
  setSoundVolume(sound: number): void {
    this.controller?.setMix({ sound })
  }

  /** Holds the music back, as behind the pause menu. */
  setMusicInMask(masked: boolean): void {
    this.controller?.setMasked(masked)
  }
}
