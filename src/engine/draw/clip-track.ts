import { clamp, lerp } from '../math/numbers'
import type { Pose } from '../node/pose'

/** Time from 0 to 1, shift x, shift y (up), turn (counter-clockwise), scale x, scale y and, optionally, opacity 0 to 1. */
export type ClipKey = readonly number[]

/** The keys that one pose follows. */
export interface Track {
  readonly pose: Pose
  /** End to end, each with its opacity. */
  readonly keys: Float64Array
  /** A bit for each place in a key at which some key leaves the pose of rest. The others need no writing. */
  readonly moved: number
}

const AT_REST: ClipKey = [0, 0, 0, 0, 1, 1, 1]
const KEY_LENGTH = AT_REST.length
const X = 1
const Y = 2
const ANGLE = 3
const SCALE_X = 4
const SCALE_Y = 5
const OPACITY = 6

/** Hundreds of figures share a few lists of keys. */
const packedKeys = new WeakMap<readonly ClipKey[], Omit<Track, 'pose'>>()

export function makeTrack(pose: Pose, keys: readonly ClipKey[]): Track {
  const packed = packedKeys.get(keys) ?? pack(keys)
  packedKeys.set(keys, packed)
  return { pose, keys: packed.keys, moved: packed.moved }
}

function pack(list: readonly ClipKey[]): Omit<Track, 'pose'> {
  const keys = Float64Array.from(list.flatMap((key) => AT_REST.map((rest, place) => key[place] ?? rest)))
  const moved = keys.reduce(
    (bits, value, i) => bits | (Number(value !== AT_REST[i % KEY_LENGTH]) << (i % KEY_LENGTH)),
    0,
  )
  return { keys, moved }
}

/** Writes the pose of time `t`. The pose must have been at rest when the clip began. */
export function sample({ pose, keys, moved }: Track, t: number, unit: number): void {
  const last = keys.length - KEY_LENGTH
  let to = Math.min(KEY_LENGTH, last)
  while (to < last && keys[to] < t) to += KEY_LENGTH
  const from = Math.max(0, to - KEY_LENGTH)
  const linear = clamp((t - keys[from]) / (keys[to] - keys[from] || 1), 0, 1)
  const k = linear * linear * (3 - 2 * linear)
  if (moved & (1 << X)) pose.x = lerp(keys[from + X], keys[to + X], k) * unit
  if (moved & (1 << Y)) pose.y = lerp(keys[from + Y], keys[to + Y], k) * unit
  if (moved & (1 << ANGLE)) pose.angle = lerp(keys[from + ANGLE], keys[to + ANGLE], k)
  if (moved & (1 << SCALE_X)) pose.scaleX = lerp(keys[from + SCALE_X], keys[to + SCALE_X], k)
  if (moved & (1 << SCALE_Y)) pose.scaleY = lerp(keys[from + SCALE_Y], keys[to + SCALE_Y], k)
  if (moved & (1 << OPACITY)) pose.opacity = lerp(keys[from + OPACITY], keys[to + OPACITY], k)
}
