/*
 * Makes a burst of confetti as a plain node tree with one clip, in which each piece has its own
 * track of nine keys.
 */
import {
  CANVAS_HEIGHT,
  CANVAS_WIDTH,
  type ClipKey,
  type Node,
  node,
  Random,
  Skeleton,
  sprite,
  use,
  WHITE_FRAME,
} from '@/engine'

const PIECES = 70
const SECONDS = 4
const KEYS = 8
const COLORS = ['#f2485a', '#ff9636', '#ffcb3d', '#5fd068', '#35c9bf', '#9a5bef', '#fff4da']

/** Shot up from a lower corner; then it sways, tumbles and sinks out of sight. */
function flightOf(side: number, random: Random): ClipKey[] {
  const peakX = random.randomInRange(-0.5, 0.5) * CANVAS_WIDTH
  const peakY = random.randomInRange(0.05, 0.55) * CANVAS_HEIGHT
  const spin = random.randomInRange(-120, 120)
  // Times run from 0.12 to 1 of the clip's 4 seconds, so the peak comes after 0.48. `sway` swings
  // x by 30 to either side and also flips a scale, which makes the piece tumble. Opacity is 1 for
  // the first six of these keys, then about 0.57 and 0.
  const sinking = Array.from({ length: KEYS }, (_, i) => {
    const share = i / (KEYS - 1)
    const sway = i % 2 === 0 ? 1 : -1
    return [
      0.12 + 0.88 * share,
      peakX + 30 * sway,
      peakY - 0.7 * CANVAS_HEIGHT * share,
      spin * i,
      1,
      sway,
      Math.min(1, 4 * (1 - share)),
    ]
  })
  return [[0, (side * CANVAS_WIDTH) / 2, -0.6 * CANVAS_HEIGHT, 0, 1, 1, 1], ...sinking]
}

/** A screenful of confetti around the node, with the clip "animation". */
export function ribbon(name: string): Node {
  // A fixed seed, so the burst is the same each time.
  const random = new Random(PIECES)
  const pieces = Array.from({ length: PIECES }, (_, i) =>
    sprite(`Piece${i}`, WHITE_FRAME, { size: [14, 26], sprite: { tint: COLORS[i % COLORS.length] } }),
  )
  const tracks = Object.fromEntries(pieces.map((piece, i) => [piece.name, flightOf(i % 2 === 0 ? -1 : 1, random)]))
  return node(name, { with: [use(Skeleton, { clips: { animation: { seconds: SECONDS, tracks } } })] }, pieces)
}
