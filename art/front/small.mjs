// Small pictures of the run setup and the settings.
import { cel, E, eye, fill, line, R } from '../kit.mjs'
import { centred, inked, picture, star, WHITE } from '../ui/draw.mjs'

/**
 * Shared by the glass and both bars of the hourglass, so that the three pieces keep one style.
 */
const BAR = { sw: 4, s: 2, h: 1 }

/**
 * Drawn around the origin, 60 high. The sand is one path with two closed shapes, the rest above
 * the waist and the heap below. The bars come last because they cover the ends of the glass: it
 * reaches to 23 either way, and they span 21 to 30.
 */
const hourglass = () =>
  cel('M-17 -23H17Q17 -6 5 0Q17 6 17 23H-17Q-17 6 -5 0Q-17 -6 -17 -23Z', 'cyan', BAR) +
  fill('M-10 -12H10Q7 -5 0 -2Q-7 -5 -10 -12ZM-13 21Q0 2 13 21Z', '#ff9636') +
  cel(R(-23, -30, 46, 9, 4), 'gold', BAR) +
  cel(R(-23, 21, 46, 9, 4), 'gold', BAR)

const slime = () =>
  cel('M2 -29Q8 -18 22 -8Q34 2 33 14Q31 29 0 29T-33 14Q-34 0 -18 -10Q-4 -18 2 -29Z', 'green', { sw: 5, s: 5 }) +
  eye(-11, 7, 4.5, 6, '#258f6b') +
  eye(12, 7, 4.5, 6, '#258f6b') +
  line('M-4 16q5 5 10 0', 3)

/**
 * The first three are drawn around their middle and handed to `centred` with the size of their
 * canvas; `class_line` is drawn from its top left corner and so goes through `picture`. Its slices
 * of 8 contain the round ends of radius 6, which leaves a straight piece of 8 in the middle that
 * can stretch without bending them.
 */
export const smallPictures = () => [
  centred('mastery_star', 48, 48, inked(star(0, 2, 21, 5, 0.52), WHITE, 3) + fill(E(0, 4, 6), '#d9d4e8', 0.5), {
    scale: 1.5,
  }),
  centred('ad_hourglass', 64, 64, hourglass(), { scale: 1.5 }),
  centred('slider_slime', 72, 64, slime(), { scale: 1.5 }),
  picture('class_line', 24, 12, fill(R(0, 0, 24, 12, 6), WHITE), { slice: [0, 8, 0, 8] }),
]
