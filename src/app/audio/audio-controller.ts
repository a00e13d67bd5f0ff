import { Utils } from '@/core/utils'
import { type AudioClip, AudioSource, Component, MAX_AUDIO_CHANNELS, Node, tween, tweens } from '@/engine'
import { BattleObjectManager, GameManager, ResourceManager } from '@/managers'
import { pickupNotes, tunings } from '@/pictures/baked/sounds.json'
import { Crowd } from './crowd'
import { MusicPlayer } from './music-player'
import { SoundPlayConfig, type SoundRule } from './sound-table'

interface Mix {
  total: number
  music: number
  sound: number
}

const MASKED_MUSIC = 0.4
/** Slow at first: who leaves a paused fight should not hear its song rise before it ends. */
const MASK_SECONDS = 0.4
/** One channel is the music's, one takes what the others have no room for. */
const SOUND_SOURCES = MAX_AUDIO_CHANNELS - 2
/** The effects share one file, so fetching any of them at start-up lets the first click sound on time. */
const WARM_UP_FILE = 'ui_btn_click_1'
/** What comes later belongs to nothing that is still seen. */
const LATEST_SECONDS = 0.3

/** Collects the sounds asked for during a frame and plays each name once, holding back repeats that would pile up. */
export class AudioController extends Component {
  readonly mix: Mix = { total: 1, music: 0.5, sound: 1 }
  music!: MusicPlayer
  private readonly sources: AudioSource[] = []
  private overflow!: AudioSource
  private soloist!: AudioSource
  private isSolo = false
  private readonly mask = { level: 1 }
  private readonly crowd = new Crowd()
  private seconds = 0
  private readonly wanted = new Set<string>()
  /** Null while a file loads, and when it could not. */
  private readonly clips = new Map<string, AudioClip | null>()
  /** By variant file. */
  private readonly countedPlays = new Map<string, number>()
  /** Their file did not arrive or cannot be decoded here, and every sound would fetch the whole of it again. */
  private areEffectsLost = false

  override onLoad(): void {
    const addSource = (name: string) => this.node.addChild(new Node(name)).addComponent(AudioSource)
    this.music = new MusicPlayer(addSource('MusicAudioSource'))
    this.overflow = addSource('OverflowAudioSource')
    this.soloist = addSource('SoloAudioSource')
    while (this.sources.length < SOUND_SOURCES) this.sources.push(addSource('SoundAudioSource'))
    this.loadEffects()
  }

  override update(dt: number): void {
    this.seconds += dt
    this.crowd.update(dt)
    if (this.wanted.size === 0) return
    for (const name of this.wanted) this.playByRule(name, SoundPlayConfig[name])
    this.wanted.clear()
  }

  playSound(name: string): void {
    if (!this.isSolo) this.wanted.add(name)
  }

  /** Until this sound has ended, the music waits and no other sound is played. */
  playSolo(name: string): void {
    if (this.isSolo) return
    this.isSolo = true
    this.wanted.clear()
    this.stopAllSound()
    this.music.hold()
    ResourceManager.Instance.loadAudioAssetAsync(`audios/${name}`, (_ok, clip) => {
      const { soloist } = this
      soloist.clip = clip
      soloist.volume = this.mix.total * this.mix.sound
      soloist.play()
      if (soloist.playing) soloist.node.once('ended', this.endSolo, this)
      else this.endSolo()
    })
  }

  retryLostEffects(): void {
    if (this.areEffectsLost) this.loadEffects()
  }

  /** Where not even the effects have come, the browser may be unable to decode any sound. */
  isSongWorthRetrying(): boolean {
    return this.music.hasFailed && !this.areEffectsLost
  }

  stopAllSound(): void {
    for (const source of this.sources) source.stop()
  }

  setMix(change: Partial<Mix>): void {
    Object.assign(this.mix, change)
    this.applyMusicVolume()
  }

  setMasked(masked: boolean): void {
    tweens.stopAll(this.mask)
    tween(this.mask)
      .to(
        MASK_SECONDS,
        { level: masked ? MASKED_MUSIC : 1 },
        { easing: 'sineIn', onUpdate: () => this.applyMusicVolume() },
      )
      .start()
  }

  private applyMusicVolume(): void {
    this.music.setVolume(this.mix.total * this.mix.music * this.mask.level)
  }

  private endSolo(): void {
    this.isSolo = false
    this.music.release()
  }

  private loadEffects(): void {
    ResourceManager.Instance.loadAudioAssetAsync(`audios/${WARM_UP_FILE}`, (ok) => {
      this.areEffectsLost = !ok
      this.clips.clear()
    })
  }

  private playByRule(name: string, rule: SoundRule | undefined): void {
    if (!rule) return this.playFile(name, 1)
    const file = `${name}_${this.pickVariant(name, rule)}`
    if (rule.maxCount === 0) return this.playFile(file, rule.volumeRate, rule.isCrowd)
    const isFrugal = GameManager.Instance.isInBattle() && BattleObjectManager.Instance.isOptimizeMode()
    const counted = this.countedPlays.get(file) ?? 0
    if (counted >= (isFrugal ? 1 : rule.maxCount)) return
    this.count(file, 1)
    GameManager.Instance.registerTimer(() => this.count(file, -1), rule.endTime)
    this.playFile(file, Math.max(0, rule.volumeRate - counted * rule.minus), rule.isCrowd)
  }

  /** Pickups sing along: each song has the notes that fit its key. */
  private pickVariant(name: string, { randomNum }: SoundRule): number {
    const notes = name === 'get_exp' && (pickupNotes as Partial<Record<string, number[]>>)[this.music.song]
    if (!notes) return Utils.randomIntegerWithRangeNoLogic(1, randomNum)
    return notes[Utils.randomIntegerWithRangeNoLogic(1, notes.length) - 1]
  }

  private count(file: string, change: number): void {
    this.countedPlays.set(file, (this.countedPlays.get(file) ?? 0) + change)
  }

  private playFile(file: string, rate: number, isCrowd = false): void {
    const clip = this.clips.get(file)
    if (clip) this.playClip(clip, rate, isCrowd)
    else if (clip === undefined && !this.areEffectsLost) this.load(file, rate, isCrowd)
  }

  private load(file: string, rate: number, isCrowd: boolean): void {
    this.clips.set(file, null)
    const askedAt = this.seconds
    ResourceManager.Instance.loadAudioAssetAsync(`audios/${file}`, (_ok, clip) => {
      this.clips.set(file, clip)
      if (clip && this.seconds - askedAt <= LATEST_SECONDS) this.playClip(clip, rate, isCrowd)
    })
  }

  private playClip(clip: AudioClip, rate: number, isCrowd: boolean): void {
    const softened = this.crowd.admit(rate, clip.row.seconds)
    const volume = this.mix.total * this.mix.sound * (isCrowd ? softened : rate)
    const source = this.sources.find(isResting)
    if (!source) return this.overflow.playOneShot(clip, volume)
    source.volume = volume
    source.clip = clip
    source.rate = 2 ** (this.semitonesFor(clip.name) / 12)
    source.play()
  }

  /** Some melodies move a little, to fit the key of the song. */
  private semitonesFor(file: string): number {
    const ofSong = (tunings as Partial<Record<string, Partial<Record<string, number>>>>)[this.music.song]
    return ofSong?.[file] ?? 0
  }
}

function isResting(source: AudioSource): boolean {
  return !source.playing
}
