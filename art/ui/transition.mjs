// The covers behind which one screen is left and the next entered: squares with a hole, and bubbles.
import { INK, line } from '../kit.mjs'
import { between, centred, star, WHITE } from './draw.mjs'

/** The game tints a cover. Only its rims are white: a whole screen of a pale colour would dazzle between dark ones. */
const BODY = '#6d51b8'
const SHADE = '#5b419f'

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

const frame = (hole) => between(square, hole, BODY) + line(hole, 18, WHITE) + line(hole, 7, INK)

const disc = (x, y, radius, colour) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`
const bubble =
  disc(0, 0, 170, INK) +
  disc(0, 0, 164, SHADE) +
  disc(-9, -11, 149, BODY) +
  line('M-128 -22A130 130 0 0 1 -65 -113', 14, WHITE) +
  disc(-36, -125, 7, WHITE)

export const pictures = () => [
  // A cover shows one of them, and the fight that it opens on has no room for the others.
  ...HOLES.map((hole, i) =>
    centred(`window_${i}`, SIZE, SIZE, frame(hole), { group: `always-window-${i}`, exact: true }),
  ),
  centred('cover_wall', 16, 16, `<path d="M-8 -8h16v16h-16Z" fill="${BODY}"/>`, { tiled: true }),
  centred('cover_bubble', 340, 340, bubble),
]
