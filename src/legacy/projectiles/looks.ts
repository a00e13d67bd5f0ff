// Builds the older prefabs from the live pictures.
import { type Clip, type Component, type Node, node, Skeleton, Sprite, sprite, use } from '@/engine'
import { shotFrame, shotOf } from '@/pictures'
import { AnimEventTransmitter } from './anim-event-transmitter'
import { BindedMotionStreak } from './binded-motion-streak'

const DROP_HEIGHT = 520

export interface Picture {
  /** The live resource key. */
  key: string
  part?: string
  /** The name of its node; "BulletImg" unless given. */
  name?: string
  /** The width of what it paints, if not its own. */
  width?: number
  /** The whole picture is stretched to a square of this side. */
  square?: number
  /** How far it lies ahead. */
  y?: number
  angle?: number
  tint?: string
  /** Whole turns in one play, clockwise. */
  turns?: number
  /** It shows only between these seconds of a play. */
  from?: number
  until?: number
  /** It falls onto its place during the first so many seconds. */
  falls?: number
}

export interface Look {
  pictures?: readonly Picture[]
  /** The length of one play; that of the first picture unless given. */
  seconds?: number
  loops?: boolean
  /** All play the same pictures. */
  clips?: readonly string[]
  events?: Clip['events']
  /** The colour of a trail. */
  trail?: string
  /** For a class that fades "BaseNode" itself, in place of the usual fade. */
  fadesBase?: boolean
}

function pictureNode({ key, part, name = 'BulletImg', width, square, y, angle, tint = '#ffffff' }: Picture): Node {
  const frame = shotFrame(key, part)
  const zoom = width ? width / (part ? frame.width : shotOf(key).reach.width) : 1
  const size = [square ?? frame.width * zoom, square ?? frame.height * zoom] as const
  return sprite(name, frame, { size, y, angle, sprite: { tint } })
}

/** Returns what shows the picture as it is at a moment of a play. A film that plays once fills its whole time. */
function animate(target: Node, picture: Picture, seconds: number): (age: number) => void {
  const { key, part, y = 0, turns, falls, from = 0, until = Infinity } = picture
  const shown = target.getComponent(Sprite)
  const { frameCount, frameTime, once } = part ? { frameCount: 1, frameTime: 1, once: false } : shotOf(key)
  const frames = frameCount > 1 ? Array.from({ length: frameCount }, (_, index) => shotFrame(key, index)) : []
  const step = once ? (Math.min(until, seconds) - from) / frameCount : frameTime
  return (age) => {
    if (!shown) return
    shown.enabled = age >= from && age < until && !(once && age >= seconds)
    if (shown.enabled && frames.length > 0) shown.frame = frames[Math.floor((age - from) / step) % frameCount]
    if (turns) target.angle = (-360 * turns * age) / seconds
    if (falls) target.y = y + DROP_HEIGHT * Math.max(0, 1 - age / falls)
  }
}

export function trailNode(name: string, color: string): Node {
  return node(name, { with: [use(BindedMotionStreak, { color, fadeTime: 0.15, stroke: 12 })] })
}

/** The root is the hit box; "BaseNode" turns and scales; "ImageNode" holds the pictures and plays them. */
export function build(type: new () => Component, box: number, look: Look): Node {
  const { pictures = [], loops, events, trail, fadesBase, clips = ['animation'] } = look
  const film = pictures.length > 0 && !pictures[0].part ? shotOf(pictures[0].key) : null
  const seconds = look.seconds ?? (film && film.frameCount > 1 ? film.frameCount * film.frameTime : 1)
  const nodes = pictures.map(pictureNode)
  const shows = pictures.map((picture, index) => animate(nodes[index], picture, seconds))
  const apply = (share: number) => {
    for (let i = 0; i < shows.length; i++) shows[i](share * seconds)
  }
  const clip: Clip = { seconds, loop: loops, events, apply }
  const player = use(Skeleton, { clips: Object.fromEntries(clips.map((name) => [name, clip])) })
  const players = events ? [player, use(AnimEventTransmitter)] : [player]
  const image = node('ImageNode', { opacity: fadesBase ? undefined : 255, with: players }, nodes)
  const base = node('BaseNode', { opacity: fadesBase ? 255 : undefined }, !!trail && trailNode('smear', trail), image)
  return node(type.name, { size: [box, box], with: [use(type)] }, base)
}
