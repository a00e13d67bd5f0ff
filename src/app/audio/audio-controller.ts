import { Utils } from '@/core/utils'
import { type AudioClip, AudioSource, Component, MAX_AUDIO_CHANNELS, Node } from '@/engine'
import { BattleObjectManager, GameManager, ResourceManager } from '@/managers'
import { MusicPlayer } from './music-player'
import { SoundPlayConfig, type SoundRule } from './sound-table'

interface Mix {
  total: number
  music: number
  sound: number
  masked: boolean
}

const MASKED_MUSIC = 0.4
/** One channel is the music's, one takes what the others have no room for. */
const SOUND_SOURCES = MAX_AUDIO_CHANNELS - 2
/** The effects share one file, so fetching any of them at start-up lets the first click sound on time. */
const WARM_UP_FILE = 'ui_btn_click_1'

/** Collects the sounds asked for during a frame and plays each name once, holding back repeats that would pile up. */
export class AudioController extends Component {
  readonly mix: Mix = { total: 1, music: 0.5, sound: 1, masked: false }
  music!: MusicPlayer
  private readonly sources: AudioSource[] = []
  private overflow!: AudioSource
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
    while (this.sources.length < SOUND_SOURCES) this.sources.push(addSource('SoundAudioSource'))
    this.loadEffects()
  }

  override update(): void {
    if (this.wanted.size === 0) return
    for (const name of this.wanted) this.playByRule(name, SoundPlayConfig[name])
    this.wanted.clear()
  }

  playSound(name: string): void {
    this.wanted.add(name)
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
    const { total, music, masked } = Object.assign(this.mix, change)
    this.music.setVolume(total * music * (masked ? MASKED_MUSIC : 1))
  }

  private loadEffects(): void {
    ResourceManager.Instance.loadAudioAssetAsync(`audios/${WARM_UP_FILE}`, (ok) => {
      this.areEffectsLost = !ok
      this.clips.clear()
    })
  }

  private playByRule(name: string, rule: SoundRule | undefined): void {
    if (!rule) return this.playFile(name, 1)
    const file = `${name}_${Utils.randomIntegerWithRangeNoLogic(1, rule.randomNum)}`
    if (rule.maxCount === 0) return this.playFile(file, rule.volumeRate)
    const isFrugal = GameManager.Instance.isInBattle() && BattleObjectManager.Instance.isOptimizeMode()
    const counted = this.countedPlays.get(file) ?? 0
    if (counted >= (isFrugal ? 1 : rule.maxCount)) return
    this.count(file, 1)
    GameManager.Instance.registerTimer(() => this.count(file, -1), rule.endTime)
    this.playFile(file, Math.max(0, rule.volumeRate - counted * rule.minus))
  }

  private count(file: string, change: number): void {
    this.countedPlays.set(file, (this.countedPlays.get(file) ?? 0) + change)
  }

  private playFile(file: string, rate: number): void {
    const clip = this.clips.get(file)
    if (clip) this.playClip(clip, rate)
    else if (clip === undefined && !this.areEffectsLost) this.load(file, rate)
  }

  private load(file: string, rate: number): void {
    this.clips.set(file, null)
    ResourceManager.Instance.loadAudioAssetAsync(`audios/${file}`, (_ok, clip) => {
      this.clips.set(file, clip)
      if (clip) this.playClip(clip, rate)
    })
  }

  private playClip(clip: AudioClip, rate: number): void {
    const volume = this.mix.total * this.mix.sound * rate
    const source = this.sources.find(isResting)
    if (!source) return this.overflow.playOneShot(clip, volume)
    source.volume = volume
    source.clip = clip
    source.play()
  }
}

function isResting(source: AudioSource): boolean {
  return !source.playing
}
