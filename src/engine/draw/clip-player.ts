import { runtime } from '../core/runtime'
import { Roster } from '../frame/roster'
import { clamp } from '../math/numbers'
import type { Pose } from '../node/box'
import { Component } from '../node/component'
import type { Node } from '../node/node'

/** Time from 0 to 1, shift x, shift y (up), turn (counter-clockwise), scale x, scale y and, optionally, opacity 0 to 1. */
export type ClipKey = readonly number[]

export interface Clip {
  seconds: number
  loop?: boolean
  /** Keys by node name; every node of that name from the player's own downwards follows them, eased in and out. */
  tracks?: Readonly<Record<string, readonly ClipKey[]>>
  /** For what a table cannot say; `t` runs from 0 to 1. */
  apply?: (t: number, player: ClipPlayer) => void
  /** Emitted on the node as "clip-event", with the text. */
  events?: readonly { seconds: number; text: string }[]
}

interface Track {
  pose: Pose
  keys: readonly ClipKey[]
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
    this.paused = false
  }

  stop(): void {
    for (const nodes of this.nodesByName.values()) for (const node of nodes) node.pose?.clear()
    this.clip = null
    this.paused = false
    this.time = 0
  }

  /** The first node of this name from the player's own downwards, for `Clip.apply`. Its pose is cleared with the rest. */
  part(name: string): Node {
    return this.named(name)[0]
  }

  advance(dt: number): void {
    const clip = this.clip
    if (!clip || (!runtime.isWatched && this.looping && !clip.events)) return players.setResting(this, true)
    if (this.paused) return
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
    clip.apply?.(t, this)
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
        this.named(name).map((node) => ({ pose: node.ensurePose(), keys })),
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

function sample({ pose, keys }: Track, t: number, unit: number): void {
  let index = Math.min(1, keys.length - 1)
  while (index < keys.length - 1 && keys[index][0] < t) index++
  const from = keys[Math.max(0, index - 1)]
  const to = keys[index]
  const linear = clamp((t - from[0]) / (to[0] - from[0] || 1), 0, 1)
  const k = linear * linear * (3 - 2 * linear)
  pose.x = (from[1] + (to[1] - from[1]) * k) * unit
  pose.y = (from[2] + (to[2] - from[2]) * k) * unit
  pose.angle = from[3] + (to[3] - from[3]) * k
  pose.scaleX = from[4] + (to[4] - from[4]) * k
  pose.scaleY = from[5] + (to[5] - from[5]) * k
  const fromOpacity = from.length > 6 ? from[6] : 1
  pose.opacity = fromOpacity + ((to.length > 6 ? to[6] : 1) - fromOpacity) * k
}

export function tickClips(dt: number): void {
  players.pass(dt)
}
