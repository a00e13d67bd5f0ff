// The movements that all figures share. Shifts are in units of a drawing 160 high.
import { type Clip, type ClipKey, DEG_TO_RAD } from '@/engine'

type Tracks = Record<string, readonly ClipKey[]>
export type Stance = readonly [x: number, y: number, turn: number, scaleX?: number, scaleY?: number]

export interface FigureClips {
  idle: Clip
  move: Clip
  hurt: Clip
}

/** How far a figure's feet lie below its middle. */
const LEG_REACH = 58
const REST: Stance = [0, 0, 0]

/** Stances at even steps of time. */
const steps = (...stances: Stance[]): ClipKey[] =>
  stances.map(([x, y, turn, scaleX = 1, scaleY = 1], index) => [
    index / (stances.length - 1),
    x,
    y,
    turn,
    scaleX,
    scaleY,
  ])
export const cycle = (...stances: Stance[]) => steps(...stances, stances[0])
const sway = (degrees: number) => cycle([0, 0, degrees], [0, 0, -degrees])
const flap = (degrees: number) => cycle([0, 0, degrees], [0, 0, -degrees], [0, 0, degrees], [0, 0, -degrees])

/** The picture's origin is its middle, but a body leans and squashes on its feet. */
export const onFeet = (keys: ClipKey[]): ClipKey[] =>
  keys.map(([time, x, y, turn, scaleX, scaleY]) => {
    const [reach, radians] = [LEG_REACH * scaleY, turn * DEG_TO_RAD]
    return [time, x - reach * Math.sin(radians), y + reach * Math.cos(radians) - LEG_REACH, turn, scaleX, scaleY]
  })

/** `head` names the node that nods; a figure that is all body has none. */
export function figureClips(head: string | null): FigureClips {
  const nodding = (keys: ClipKey[]): Tracks => (head ? { [head]: keys } : {})
  const stride: Stance[] = [[-9, 0, -18], [0, 6, 0], [9, 0, 18], REST]
  const hop: Stance = [0, 7, 0, 0.97, 1.04]
  return {
    idle: {
      seconds: 1.2,
      loop: true,
      tracks: {
        ImageNode: onFeet(cycle(REST, [0, 0, 0, 1.03, 0.97])),
        ...nodding(cycle(REST, [0, -2, 0])),
        back: sway(3),
        'wing-b': sway(6),
        'wing-f': sway(-6),
      },
    },
    move: {
      seconds: 0.48,
      loop: true,
      tracks: {
        ImageNode: onFeet(cycle([0, 0, 4, 1.04, 0.96], hop, [0, 0, -4, 1.04, 0.96], hop)),
        ...nodding(sway(-3)),
        'leg-f': cycle(...stride),
        'leg-b': cycle(...stride.slice(2), ...stride.slice(0, 2)),
        'arm-f': sway(5),
        'arm-b': sway(-5),
        'hand-f': cycle([3, 0, 0], [-3, 0, 0]),
        back: cycle([0, 0, -8], [0, 0, 5, 1.06, 1]),
        'wing-b': flap(13),
        'wing-f': flap(-13),
      },
    },
    hurt: {
      seconds: 0.24,
      tracks: { ImageNode: onFeet(steps(REST, [-9, 0, 12, 1.18, 0.8], [-4, 0, 4, 0.94, 1.08], REST)) },
    },
  }
}
