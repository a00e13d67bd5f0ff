// Small things of a fixed size that stand on blocks: money, locks, ticks, grips and badges.
import { C, cel, E, fill, INK, line } from '../kit.mjs'
import { box, centred, diamond, group, inked, inkedLine, picture, star, WHITE } from './draw.mjs'

/**
 * Builds a list of small pictures, pairing a name and a box size with SVG markup put together from
 * path strings. The currency marks go through `money`, which scales drawings of 44 units to a box
 * of 64. Those passed to `centred` are drawn around the origin, so their coordinates run negative.
 * SMALL holds the `cel` options that the coins and the soul share for their main shape.
 */
const SMALL = { sw: 6, s: 5, h: 2 }
/** Money is drawn on 44 units and shown at up to 64. */
const money = (name, ...content) => picture(name, 64, 64, group(`scale(${64 / 44})`, ...content), { overhang: 5 })

/**
 * The shackle comes first because later markup paints over earlier: its ends reach y 46, and the
 * gold body, which starts at y 40, hides them.
 */
const padlock =
  inkedLine('M28 46V32Q28 10 48 10Q68 10 68 32V46', C.steel[0], 11, 6.5) +
  cel(box(14, 40, 68, 50, 16), 'gold', { sw: 7, s: 7, h: 3 }) +
  line('M28 62q7 7 14 0M54 62q7 7 14 0', 5) +
  line('M45 76q4 -4 7 0', 4)

/**
 * The shaft is straight between y 22 and 42. Slices of 30 leave y 30 to 34 of the height of 64,
 * which lies within the shaft, so the knobs stay outside the middle part.
 */
const BONE = 'M4 22Q-8 16 -2 6Q6 -4 12 6Q18 -4 26 6Q32 16 20 22V42Q32 48 26 58Q18 68 12 58Q6 68 -2 58Q-8 48 4 42Z'

/**
 * `recommend_flag` lays a second shape over this one that ends at y 42 instead of 48, so 6 units
 * of the first colour show as a lower lip. Its corner at x 3 follows the slanted notch.
 */
const flag = 'M0 0H80V48H0L14 24Z'

/**
 * Markup that comes later covers what came before. In `recommend_sticker` the disc of radius 25,
 * raised by 2, meets the top of the disc of 27 and leaves 4 units of it showing at the bottom.
 */
export const pictures = () => [
  money('coin', cel(E(22, 22, 19), 'gold', SMALL), cel(diamond(22, 22, 7.5), 'orange', { sw: 4, s: 2, h: 1 })),
  money(
    'soul',
    cel('M6 28Q4 14 18 10Q22 6 20 0Q38 8 39 26Q38 42 22 42Q8 42 6 28Z', 'cyan', SMALL),
    fill(E(17, 27, 3, 4.5) + E(28, 27, 3, 4.5), INK),
  ),
  money(
    'revive_coin',
    cel(E(22, 22, 19), 'pink', SMALL),
    fill(E(22, 22, 11), C.cream[0]),
    line('M22 15V22L27 25', 3.5),
  ),
  money('crossed_out', inkedLine('M4 40L42 4', '#ff5555', 5, 3.5)),
  picture('padlock', 96, 96, padlock, { overhang: 4 }),
  centred('tick', 64, 64, inkedLine('M-24 2L-10 18L26 -24', WHITE, 13, 6.5), { overhang: 8 }),
  centred('cross', 64, 64, inkedLine('M-18 -18L18 18M18 -18L-18 18', WHITE, 13, 6.5), { overhang: 2 }),
  centred('arrow', 64, 64, inked('M-20 -26L26 0L-20 26Z', WHITE, 6), { overhang: 2 }),
  centred('diamond', 16, 16, fill(diamond(0, 0, 8, 8), WHITE)),
  centred('pip', 26, 32, fill(diamond(0, 0, 13, 16), WHITE)),
  centred('pip_ink', 26, 32, inked(diamond(0, 0, 13, 16), INK), { overhang: 5 }),
  centred('sparkle', 48, 48, fill(star(0, 0, 24, 4, 0.3), WHITE)),
  centred('glow', 192, 192, fill(star(0, 0, 96, 12, 0.62), WHITE)),
  picture('bone', 24, 64, cel(BONE, 'bone', { sw: 6, s: 4, h: 2 }), { overhang: [4, 8, 4, 8], slice: [30, 2, 30, 2] }),
  centred(
    'recommend_sticker',
    56,
    56,
    inked(E(0, 0, 27), '#2c8a5c') + fill(E(0, -2, 25), C.green[0]) + inked(star(0, 0, 19), C.gold[0], 3),
    { overhang: 5 },
  ),
  picture(
    'recommend_flag',
    80,
    48,
    inked(flag, '#2c8a5c') + fill('M0 0H80V42H3L14 24Z', C.green[0]) + inked(star(36, 23, 19), C.gold[0], 3),
    { overhang: 5, slice: [2, 8, 2, 64] },
  ),
  centred('notice', 64, 64, inked(E(0, 0, 27), '#62c7ff') + line('M0 -14v1M0 1v14', 8, WHITE)),
  centred(
    'spinner',
    128,
    128,
    cel(E(0, 0, 56), 'gold', { sw: 8 }) + inked(E(0, 0, 40), C.cream[0], 3) + fill(E(0, 0, 7), INK),
  ),
  centred('spinner_hand', 80, 80, line('M0 0V-30', 8)),
]
