// The windows through which one screen is left and the next entered: white squares with a hole.
import { between, centred, star, WHITE } from './draw.mjs'

/** Every hole keeps 115 units around the middle clear: at ten times its size it must show the whole canvas. */
const SIZE = 640
const HOLES = [
  star(0, 0, 300, 12, 0.74),
  star(0, 20, 310, 5, 0.55),
  'M0 270C-420 20 -260 -380 0 -150C260 -380 420 20 0 270Z',
  'M-210 -60L-240 -280L-80 -180Q0 -200 80 -180L240 -280L210 -60Q300 240 0 240Q-300 240 -210 -60Z',
  'M-105 150A225 225 0 1 1 105 150L160 300H-160Z',
]

const square = `M${-SIZE / 2} ${-SIZE / 2}h${SIZE}v${SIZE}h${-SIZE}Z`

export const pictures = () => HOLES.map((hole, i) => centred(`window_${i}`, SIZE, SIZE, between(square, hole, WHITE)))
