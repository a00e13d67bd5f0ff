// Each family of enemies has a walk of its own, so that it is known by its movement as well as by its outline.
import { ClipPlayer, type Node } from '@/engine'
import { cycle, onFeet, type Stance } from '@/pictures/figure-clips'

interface Walk {
  readonly seconds: number
  /** Of the whole picture, at even steps of time. A negative turn leans forward. */
  readonly stances: readonly Stance[]
}

/** By the hundreds of the asset id. */
const WALKS: Readonly<Record<number, Walk | undefined>> = {
  // The crowd hops.
  1: {
    seconds: 0.62,
    stances: [
      [0, -2, 0, 1.2, 0.78],
      [0, 2, -5, 0.88, 1.18],
      [0, 13, 0, 0.96, 1.06],
      [0, 2, 4, 1, 1],
    ],
  },
  // The fast ones lean forward and flutter.
  2: {
    seconds: 0.26,
    stances: [
      [-8, 6, -16, 1.05, 0.96],
      [-6, 16, -20],
    ],
  },
  // The wide ones stamp from foot to foot.
  3: {
    seconds: 1.1,
    stances: [
      [0, 0, 0, 1.12, 0.88],
      [0, 9, 9],
      [0, 10, 8],
      [0, 0, 0, 1.12, 0.88],
      [0, 9, -9],
      [0, 10, -8],
    ],
  },
  // Shooters stalk, stretching tall.
  4: {
    seconds: 0.8,
    stances: [
      [0, 0, 3, 1.02, 0.98],
      [0, 3, 0, 0.94, 1.1],
      [0, 0, -3, 1.02, 0.98],
      [0, 3, 0, 0.94, 1.1],
    ],
  },
  // Chargers gallop, head down.
  5: {
    seconds: 0.46,
    stances: [
      [0, 0, -13, 1.06, 0.94],
      [0, 6, 5],
      [0, 14, -3, 1.04, 1],
    ],
  },
  // The grand ones float.
  6: {
    seconds: 1.9,
    stances: [
      [0, 10, 4],
      [0, 28, 0, 1.02, 1.02],
      [0, 10, -4],
      [0, 28, 0, 1.02, 1.02],
    ],
  },
  // The shy ones tiptoe, leaning back.
  7: {
    seconds: 0.7,
    stances: [
      [4, 0, 9, 1.05, 0.9],
      [4, 9, 5],
      [4, 0, 9, 1.05, 0.9],
      [4, 9, 5],
    ],
  },
}

/** Gives the figure its family's walk, if that has one. Its limbs go on as in the common walk. */
export function teachWalk(figure: Node, assetId: number): Node {
  const walk = WALKS[Math.floor(assetId / 100)]
  if (!walk) return figure
  const player = figure.get(ClipPlayer)
  const { move } = player.clips
  const tracks = { ...move.tracks, ImageNode: onFeet(cycle(...walk.stances)) }
  player.clips = { ...player.clips, [`enemy_move_${assetId}`]: { ...move, seconds: walk.seconds, tracks } }
  return figure
}
