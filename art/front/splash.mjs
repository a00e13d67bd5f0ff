// The splash and the credits: the makers' mark, the three devices dressed for bed, and Tilly.
import { blush, cel, E, eye, eyesAsleep, fill, line, R } from '../kit.mjs'
import { at, times } from '../places/shapes.mjs'
import { actor, EYES, placed } from '../scenes/actors.mjs'
import { halo, sparkle } from '../scenes/scenery.mjs'
import { cord, FINE, nightcap, snore, vane } from '../scenes/things.mjs'

/**
 * `place` goes to `actor` unchanged, as x, y and height. The nightcap is handed over as something
 * held, so it moves and turns along with the figure, and its own offset of (80, 36) is counted
 * within it.
 */
export const sleepingTilly = (place, turn = 0) =>
  actor('tilly', place, {
    aloft: true,
    turn,
    eyes: EYES.shut,
    parts: { 'arm-f': '' },
    holding: at(80, 36, nightcap(), -6, 0.74),
  })

/**
 * Everything is laid out around (0, 0), so the caller has to move the mark to its place. The halo
 * comes first as the ground, and Tilly after the vane, so that she lies upon it. The snore is
 * placed by hand, up and to the right of her, and must be moved when she is.
 */
export const studioMark = () =>
  halo(0, 0, 300, '#9a5bef', 0.1) +
  sparkle(-190, -130, 18) +
  sparkle(200, 110, 14) +
  sparkle(-150, 150, 10) +
  placed(vane(), 0, 270, { scale: 1.05 }) +
  sleepingTilly([150, -66, 170], 14) +
  at(236, -170, snore(), 0, 0.8)

/**
 * Shared by all the cream keys, the long one included.
 */
const KEY = { sw: 3, s: 4, h: 1 }
/**
 * The left edges of the short keys in the lowest row, each 27 wide. They leave room for the long
 * key from -58 to 58: the second ends at -67, and the third starts at 68.
 */
const LOWER_KEYS = [-126, -94, 68, 100]

/**
 * The 16 steps are two rows of eight columns, with `i % 8` as the column and `i / 8` rounded down
 * as the row: 14 is column 6 of row 1, at x 67.8 and y 0. Columns 2 to 5 stay empty in both rows,
 * which frees about -61 to 62 for the eyes at -27 and 27. The nightcap is painted last, over the
 * case's upper edge.
 */
export const keyboard = () =>
  cel(R(-146, -58, 292, 148, 22), 'purple', { s: 10, h: 4 }) +
  times(16, (i) =>
    i % 8 > 1 && i % 8 < 6 ? '' : cel(R(-126 + (i % 8) * 32.3, -36 + Math.floor(i / 8) * 36, 27, 28, 6), 'cream', KEY),
  ) +
  LOWER_KEYS.map((x) => cel(R(x, 36, 27, 28, 6), 'cream', KEY)).join('') +
  cel(R(-58, 36, 116, 28, 10), 'cream', KEY) +
  eye(-27, -2, 13, 17) +
  eye(27, -2, 13, 17) +
  at(-70, -56, nightcap('red'), -10, 1.05)

/**
 * The cord is painted first, since it starts at (40, 84), just inside the body, which hides its
 * end. The drawn lines part the two buttons from the belly, and the wheel covers the upright one
 * between them. The face keeps below the cross line, from 26 downwards.
 */
export const mouse = () =>
  cord('M40 84Q110 100 104 56T130 10', '#c9d6ea', 5) +
  cel('M-66 -8Q-66 -84 0 -84T66 -8V26Q66 96 0 96T-66 26Z', 'white', { s: 12 }) +
  line('M-66 4Q0 18 66 4M0 -80V10', 4) +
  cel(R(-9, -44, 18, 36, 9), 'pink', FINE) +
  eyesAsleep(-26, 26, 40) +
  blush(-42, 58, 9) +
  blush(42, 58, 9) +
  fill(E(0, 66, 7, 9), '#a1234f') +
  at(0, -66, nightcap('green'), 4, 1)

/**
 * The four buttons form a diamond around (88, 3), 18 to either side and 19 up and down. It has
 * only one open eye, on the left; the first arc of the line is the other, closed in a wink, and
 * the second arc is the mouth. The negative width mirrors the nightcap, unlike those of the
 * keyboard and the mouse.
 */
export const gamepad = () =>
  cel(
    'M-80 -52H80Q122 -52 136 10Q156 92 116 94Q92 94 66 50H-66Q-92 94 -116 94Q-156 92 -136 10Q-122 -52 -80 -52Z',
    'teal',
    { s: 11, h: 4 },
  ) +
  cel('M-96 -22h18v16h16v18h-16v16h-18v-16h-16v-18h16Z', 'dark', FINE) +
  [
    [88, -16, 'gold'],
    [106, 3, 'red'],
    [70, 3, 'blue'],
    [88, 22, 'green'],
  ]
    .map(([x, y, colour]) => cel(E(x, y, 10), colour, FINE))
    .join('') +
  eye(-22, -4, 11, 15, '#1a7f97') +
  line('M12 -4q11 10 22 0M-10 24q11 11 22 0', 5) +
  at(0, -52, nightcap('blue'), 6, -1.05, 1.05)

/** A soap bubble, 150 wide. */
export const soapBubble = () =>
  fill(E(0, 0, 74), '#c9efff', 0.14) +
  line(E(0, 0, 73), 3.5, '#d9ecff') +
  line('M-58 -22Q-48 -50 -22 -58M-62 -4v1', 7, '#ffffff') +
  line('M58 24Q50 48 26 58', 5, '#ffb3e0')

/**
 * Ten rays, 36 degrees apart, make the full circle, so the count and the angle must change
 * together. Even ones run from 54 to 76 out of the middle and odd ones from 58 to 68, both around
 * the rim of `soapBubble` at 73 or inside it. Each carries a drop about 81 out, so the burst fits
 * a bubble drawn at the same origin.
 */
export const bubblePop = () =>
  times(10, (i) =>
    at(0, 0, line(i % 2 ? 'M0 -58v-10' : 'M0 -54v-22', 5, '#e4f7ff') + fill(E(13, -80, 3), '#ffb3e0'), i * 36),
  )
