import { runtime } from '../core/runtime'
import { Roster } from '../frame/roster'
import { Component } from '../node/component'
import type { Node } from '../node/node'
import { type ClipKey, makeTrack, sample, type Track } from './clip-track'

export interface Clip {
  seconds: number
  loop?: boolean
  /** Keys by node name; every node of that name from the player's own downwards follows them, eased in and out. */
  tracks?: Readonly<Record<string, readonly ClipKey[]>>
  /** For what a table cannot say; `t` runs from 0 to 1. Looks only: an unwatched game never calls it. */
  apply?: (t: number) => void
  /** Emitted on the node as "clip-event", with the text. */
  events?: readonly { seconds: number; text: string }[]
}

const players = new Roster<ClipPlayer>((player, dt) => player.advance(dt))

/** Plays clips on the poses of a subtree. A clip that does not loop holds its last pose and emits "clip-finished". */
export class ClipPlayer extends Component {
  static override prefabFields = ['clips', 'defaultClip', 'playOnLoad', 'unit', 'speed']

  clips: Readonly<Record<string, Clip>> = {}
  /** What `play` takes without a name; the first clip when empty. */
  defaultClip = ''
  playOnLoad = false
  /** Shifts are multiplied by this, so that figures of every size share their clips. */
  unit = 1
  speed = 1
  protected clip: Clip | null = null
  protected looping = false
  protected time = 0
  private clipName = ''
  private paused = false
  private tracks: readonly Track[] = []
  private readonly tracksByClip = new Map<Clip, Track[]>()
  private readonly nodesByName = new Map<string, Node[]>()

  /** Seconds into the clip. */
  get elapsed(): number {
    return this.time
  }

  override onLoad(): void {
    if (this.playOnLoad && !this.clip) this.play()
  }

  override onEnable(): void {
    players.join(this)
  }

  override onDisable(): void {
    players.leave(this)
  }

  /** From the start and unpaused. An unknown name only stops what was playing. */
  play(name = this.defaultClip || Object.keys(this.clips)[0]): void {
    this.stop()
    const clip = this.clips[name]
    if (!clip) return
    this.clip = clip
    this.clipName = name
    this.looping = clip.loop ?? false
    players.setResting(this, false)
    this.tracks = this.tracksOf(clip)
    this.show(clip)
  }

  /** Also while paused. */
  isPlaying(name?: string): boolean {
    return this.clip !== null && (name === undefined || name === this.clipName)
  }

  pause(): void {
    this.paused = true
  }

  resume(): void {
    if (this.paused) players.setResting(this, false)
    this.paused = false
  }

  stop(): void {
    for (const nodes of this.nodesByName.values()) for (const node of nodes) node.pose?.clear()
    this.clip = null
    this.paused = false
    this.time = 0
  }

  advance(dt: number): void {
    const clip = this.clip
    const isIdle = !clip || this.paused || (!runtime.isWatched && this.looping && !clip.events)
    if (isIdle) return players.setResting(this, true)
    const before = this.time
    this.time += dt * this.speed
    if (clip.events) this.announce(clip, before)
    if (this.clip !== clip) return
    if (this.looping) this.time %= clip.seconds
    this.show(clip)
    if (this.time < clip.seconds) return
    this.clip = null
    this.node.emit('clip-finished', this.clipName)
  }

  protected show(clip: Clip): void {
    if (!runtime.isWatched) return
    const t = Math.min(1, this.time / clip.seconds)
    for (let i = 0; i < this.tracks.length; i++) sample(this.tracks[i], t, this.unit)
    clip.apply?.(t)
  }

  private announce(clip: Clip, before: number): void {
    const now = this.time
    for (const { seconds, text } of clip.events ?? []) {
      const due = seconds < before && this.looping ? seconds + clip.seconds : seconds
      if (due >= before && due < now) this.node.emit('clip-event', text)
    }
  }

  private tracksOf(clip: Clip): Track[] {
    let tracks = this.tracksByClip.get(clip)
    if (!tracks) {
      tracks = Object.entries(clip.tracks ?? {}).flatMap(([name, keys]) =>
        this.named(name).map((node) => makeTrack(node.ensurePose(), keys)),
      )
      this.tracksByClip.set(clip, tracks)
    }
    return tracks
  }

  private named(name: string): Node[] {
    const known = this.nodesByName.get(name)
    if (known) return known
    const nodes: Node[] = []
    this.node.walk((node) => node.name === name && nodes.push(node))
    this.nodesByName.set(name, nodes)
    return nodes
  }
}

/** A clip player with the operations of a skeleton animation. */
export class Skeleton extends ClipPlayer {
  get timeScale(): number {
    return this.speed
  }

  set timeScale(scale: number) {
    this.speed = scale
  }

  get currentDuration(): number {
    return this.clip?.seconds ?? 0
  }

  get firstDuration(): number {
    return Object.values(this.clips)[0]?.seconds ?? 0
  }

  setAnimation(name: string, loop: boolean, startSeconds = 0): void {
    this.play(name)
    this.looping = loop
    this.time = startSeconds
    if (this.clip) this.show(this.clip)
  }
}

export function tickClips(dt: number): void {
  players.pass(dt)
}
