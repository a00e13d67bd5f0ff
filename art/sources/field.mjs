// The plain pictures of the battlefield. What is white here is tinted by the game.
import { centred } from '../describe.mjs'
import { cel, E, fill, INK, line, R, reset } from '../kit.mjs'

const NIGHT = '#0d0820'
/**
 * A 64 by 64 square around the origin, the same side the streak passes to `centred`. The streak
 * uses it twice, as the painted shape and as its mask, so the two opacities multiply: at 0.3
 * across and 0.55 down, 1 × 0.7 leaves 0.7.
 */
const SQUARE = 'M-32 -32H32V32H-32Z'
/**
 * Every stop gets the same colour, so a gradient built here changes only in opacity. Pairs are
 * offset, then opacity, and must be given in rising offset.
 */
const stops = (colour, ...pairs) =>
  pairs
    .map(([offset, opacity]) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`)
    .join('')
/**
 * With no centre or radius given, SVG fits the gradient to the path's bounding box, so offset 1
 * falls on the rim of a circle. In the square of `night` the corners lie beyond it and keep the
 * last opacity, 1. The id is fixed, so use this once per picture.
 */
const radial = (path, colour, ...pairs) =>
  `<radialGradient id="fade">${stops(colour, ...pairs)}</radialGradient>${fill(path, 'url(#fade)')}`

function field() {
  reset()
  return {
    shadow: centred(fill(E(0, 0, 39, 13), '#fff'), 80, 28),
    glow: centred(radial(E(0, 0, 80), '#fff', [0, 0.9], [0.45, 0.5], [1, 0]), 160),
    shield: centred(
      radial(E(0, 0, 72), '#8fdcff', [0.55, 0.04], [1, 0.5]) +
        line(E(0, 0, 72), 4, '#d8f5ff') +
        line('M-54 -26Q-46 -46 -26 -54', 6, '#fff'),
      152,
    ),
    soul: centred(
      radial(E(0, 2, 26), '#a5eeff', [0.3, 0.6], [1, 0]) +
        cel('M2 -18Q0 -9 8 -4Q14 2 11 9Q8 16 0 16Q-11 15 -12 5Q-12 -8 2 -18Z', 'cyan', { sw: 3.5, s: 3, h: 1.5 }) +
        fill(E(-4, 6, 1.8, 2.6) + E(4, 6, 1.8, 2.6), INK),
      56,
    ),
    // Its top is the head of a trail. It is soft at both sides, and gone at the tail.
    streak: {
      ...centred(
        `<linearGradient id="across">${stops('#fff', [0, 0], [0.3, 1], [0.7, 1], [1, 0])}</linearGradient>` +
          `<linearGradient id="along" x2="0" y2="1">${stops('#fff', [0, 1], [0.55, 0.7], [1, 0])}</linearGradient>` +
          `<mask id="fade">${fill(SQUARE, 'url(#along)')}</mask><g mask="url(#fade)">${fill(SQUARE, 'url(#across)')}</g>`,
        64,
      ),
      tiled: true,
    },
    arrow: centred(cel('M0 -14L15 11Q0 3 -15 11Z', 'white', { sw: 4, s: 3, h: 1 }), 40, 36),
    muzzle: centred(
      cel('M0 22L-9 12L-24 4L-11 0L-16 -16L-5 -9L0 -30L5 -9L16 -16L11 0L24 4L9 12Z', 'cyan', { sw: 3.5, s: 0, h: 0 }) +
        fill('M0 15L-9 4L-3 -2L0 -15L3 -2L9 4Z', '#fff'),
      56,
      66,
    ),
    pill: { ...centred(fill(R(-16, -8, 32, 16, 8), '#fff'), 32, 16), slice: [7, 8, 7, 8], scale: 2 },
    night: { ...centred(radial('M-256 -256H256V256H-256Z', NIGHT, [0.5, 0], [1, 1]), 512), tiled: true, scale: 0.5 },
  }
}

/**
 * The spread comes last, so a `name` inside a picture would replace the `fx/` one.
 */
export const pictures = () => Object.entries(field()).map(([name, picture]) => ({ name: `fx/${name}`, ...picture }))
