// The pictures of projectiles, effects, warnings, loot and numbers, by the resource key of their prefab.

import { assets, FreeSprite, Node, type PictureFont, Sprite, type SpriteFrame } from '@/engine'
import { SimpleAnimation } from '@/pictures/simple-animation'
import { advances, films } from './baked/shots.json'

interface Shot {
  width: number
  height: number
  /** How far the middle of the picture lies above the place of the thing. */
  rise: number
  frameCount: number
  frameTime: number
  once: boolean
  /** The extent of what any of its frames paints. */
  reach: { width: number; height: number }
}

interface ShotOptions {
  /** One of the pictures that the game moves one by one, in place of the whole. */
  part?: string
  /** True gives even a still a frame animation; false shows only the first frame of a film. */
  animated?: boolean
  /** Leaves the box alone: a `FreeSprite`. */
  free?: boolean
}

/** Frames, seconds a frame, 1 when it plays once. */
const STILL = [1, 0.067, 0]

const filmOf = (key: string) => (films as Record<string, number[] | undefined>)[key] ?? STILL

export function shotFrame(key: string, part: string | number = 0): SpriteFrame {
  return assets.frame(`shots/${key}/${part}`)
}

function framesOf(key: string): SpriteFrame[] {
  return Array.from({ length: filmOf(key)[0] }, (_, index) => shotFrame(key, index))
}

/** Some enemies and weapons fire a shot in an outline of their own; all others fire the plain one. */
export function costumeFrame(key: string, shooterId: number): SpriteFrame {
  return shotFrame(key, assets.has(`shots/${key}/${shooterId}`, 'spriteFrame') ? shooterId : 0)
}

export function shotOf(key: string): Shot {
  const [frameCount, frameTime, once] = filmOf(key)
  const frames = framesOf(key)
  const { width, height, anchorY } = frames[0]
  const extent = (low: 'left' | 'bottom', high: 'right' | 'top') =>
    Math.round(Math.max(...frames.map((frame) => frame[high])) - Math.min(...frames.map((frame) => frame[low])))
  const reach = { width: extent('left', 'right'), height: extent('bottom', 'top') }
  return { width, height, rise: Math.round((0.5 - anchorY) * height), frameCount, frameTime, once: once === 1, reach }
}

/** Gives the node the picture with its size and anchor, and a frame animation when it has several frames. */
function addShot(target: Node, key: string, { part, animated, free }: ShotOptions = {}): Node {
  const [, animChangeTime, once] = filmOf(key)
  const frames = part ? [shotFrame(key, part)] : framesOf(key)
  const [frame] = frames
  if (!free) {
    target.box.setSize(frame.width, frame.height)
    target.box.setAnchor(frame.anchorX, frame.anchorY)
  }
  target.addComponent(free ? FreeSprite : Sprite, { frame })
  if (animated ?? frames.length > 1) {
    target.addComponent(SimpleAnimation, { spirteFrameList: frames, animChangeTime, loop: once === 0 })
  }
  return target
}

export function shotNode(name: string, key: string, options?: ShotOptions): Node {
  return addShot(new Node(name), key, options)
}

/** By the first frame, which is a new one whenever the assets are installed anew. */
const fonts = new WeakMap<SpriteFrame, PictureFont>()

/** The characters of the numbers of one kind of hit: digits, K, M, B, T and the kind's prefix. */
export function numberFont(kind: number | 'minion'): PictureFont {
  const key = `DamageObj_${kind}`
  const zero = shotFrame(key, 0)
  const known = fonts.get(zero)
  if (known) return known
  const widths = Object.entries((advances as Record<string, Record<string, number> | undefined>)[key] ?? {})
  const glyphs = Object.fromEntries(
    widths.map(([character, advance]) => [character, { frame: shotFrame(key, character), advance }]),
  )
  const font = { height: zero.height, glyphs }
  fonts.set(zero, font)
  return font
}
