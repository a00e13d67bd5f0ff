// Chapter 4, Almost Dawn.
import { cel, E, eye, fill, INK, line, R } from '../kit.mjs'
import { BRASS, IRON, RUST, wheel } from '../places/dawn.mjs'
import { at, coat, inside, star, times } from '../places/shapes.mjs'
import { actor, EYES, placed, prop, tinted } from '../scenes/actors.mjs'
import { cloud, flakes, floor, HOURS, halo, sky, stars } from '../scenes/scenery.mjs'
import { alarmClock, cord, MEDIUM, pillow, ringing, rustSpots, vane } from '../scenes/things.mjs'
import { tam, WHOLE } from './page.mjs'

/**
 * Shared by the mound of breathingHill and by the face and thumb in hillWakes, so that both panels
 * show one creature.
 */
const HILL = ['#96502c', '#5a2c38', '#d98a4a']
const MOSS = ['#8fb84a', '#4b7a4e', '#d2e27e']
/**
 * In each row: x, how far the wheel is sunk, and its radius. The middle lies at y + sunk - 20, so
 * between 20 above and 20 below the floor's edge.
 */
const GEARS = [
  [40, 10, 110],
  [210, 40, 70],
  [640, 44, 60],
  [820, 0, 120],
]

/**
 * What is passed as distance stands before the stars but behind the wheels. The floor comes last
 * and hides the lower part of the wheels: at y = 340 the first has its middle at 330 and its top
 * at 220.
 */
const works = (y, ...distance) => [
  sky(HOURS.almostDawn, y + 10),
  stars([0, 0, 890, 110], 16),
  ...distance,
  tinted('#3a1a3c', 0.88, ...GEARS.map(([x, sunk, radius]) => wheel(x, y + sunk - 20, radius, 12, BRASS))),
  floor(y, '#7a5456', 445),
]

/**
 * Near flakes are a small field enlarged: the box 20, 10, 240, 190 at 2.1 covers 42 to 546 across
 * and 21 to 420 down. The last call squeezes one flake into a box of 1 by 1, which pins it to 494,
 * 250.
 */
const rustRises = () => [
  ...works(340, tinted('#5a2446', 0.4, placed(vane({ rust: 220 }), 690, 350, { scale: 0.8 }))),
  tinted('#5a2446', 0.25, prop('ladder', [110, 380, 1.5]), prop('boiler', [830, 420, 0.95])),
  flakes([0, 0, 890, 400], 26),
  at(0, 0, flakes([20, 10, 240, 190], 7), 0, 2.1),
  halo(380, 280, 200, '#ff9636', 0.06),
  tam([370, 410, 290], 'pushing', { turn: -5, eyes: EYES.staring(0.6, -1), mouth: 'open' }),
  at(494, 250, flakes([0, 0, 1, 1], 1), 0, 1.6),
]

function roosterHides() {
  // The pale cord further down traces the right edge of this outline with nearly the same numbers,
  // so a change to one needs the other.
  const quilt =
    'M386 380Q372 250 430 196Q450 84 560 74Q680 66 716 168Q650 132 590 160Q520 190 540 270Q550 330 620 356Q520 392 386 380Z'
  // Five stars to a row and four rows, every second row shifted by 30. Star 7 is in column 2 of
  // row 1, at 572, 186.
  const pattern = times(20, (i) =>
    fill(star(410 + (i % 5) * 66 + (Math.floor(i / 5) % 2) * 30, 110 + Math.floor(i / 5) * 76, 15), '#ffe58a'),
  )
  // The rooster comes after bed and pillow but before the quilt, which hides all of him that lies
  // within its outline. Moving either would uncover him.
  return [
    ...works(330),
    cord('M350 424V210M770 424V300', BRASS[0], 12),
    cel(E(350, 204, 17) + E(770, 294, 17), BRASS, MEDIUM),
    cel(R(346, 350, 428, 46, 14), 'white', { s: 10 }),
    at(400, 320, pillow(), -60, 0.8),
    actor('boss-8813', [570, 404, 340], { aloft: true, eyes: EYES.straining }),
    coat(quilt, 'teal', pattern, { sw: 6, s: 14 }),
    cord('M712 166Q650 132 590 160Q520 190 540 270Q550 330 616 354', '#fff0cf', 13),
    cel(
      'M500 250Q540 214 572 236Q556 244 574 256Q554 262 566 278Q530 288 500 250Z',
      ['#22427d', '#141f48', '#6590dc'],
      MEDIUM,
    ),
    at(828, 376, ringing(62) + alarmClock(), 10, 0.75),
    tam([160, 424, 190], 'showing', { mouth: 'open' }),
    flakes(WHOLE, 16),
  ]
}

/**
 * Drawn around the origin and 110 wide, so it serves at both sizes: as it is on the mound, turned
 * -10 and 10, and at 2.7, about 297 wide, above the open eye.
 */
const brow = () =>
  cel('M-52 14Q-56 -22 -10 -24Q40 -28 58 10Q40 2 32 18Q18 2 6 16Q-8 2 -20 18Q-36 4 -52 14Z', MOSS, MEDIUM)
const daisy = () => cel(star(0, 0, 18, 6, 0.6), 'white', { sw: 4, s: 2, h: 0 }) + fill(E(0, 0, 6), '#ffcb3d')

/**
 * The mound is built around its own foot and moved to 520, 410 as a whole, so its daisy at 44,
 * -288 ends up at 564, 122. The mouth lands at 512, 340, level with the smallest cloud; the clouds
 * grow from 0.34 to 0.74 as they drift up and left, like breath.
 */
const breathingHill = () => [
  ...works(350, tinted('#5a2446', 0.15, placed(vane({ rust: 250 }), 720, 420, { scale: 1.08 }))),
  at(
    520,
    410,
    [
      wheel(-190, -120, 56, 9, RUST),
      cel(
        'M-290 10Q-280 -60 -210 -96Q-180 -180 -110 -204Q-70 -290 10 -286Q90 -284 120 -206Q200 -180 220 -100Q290 -60 296 10Q0 34 -290 10Z',
        HILL,
        { s: 22, h: 8 },
      ),
      rustSpots([-220, -70, 440, 70], 22),
      cel(
        'M-104 -212Q-70 -294 10 -290Q88 -288 118 -214Q90 -232 70 -208Q46 -236 16 -210Q-14 -236 -42 -208Q-70 -232 -104 -212Z',
        MOSS,
        { s: 9 },
      ),
      at(44, -288, daisy()),
      line('M-104 -122q30 24 60 0M34 -122q30 24 60 0', 7),
      at(-80, -158, brow(), -10),
      at(70, -158, brow(), 10),
      cel(E(-8, -70, 20, 16), 'plum', MEDIUM),
      line('M-262 -110q14 -34 44 -46M-286 -128q16 -44 56 -60M200 -196q36 16 48 52', 5, '#ffb08a'),
    ].join(''),
  ),
  cloud(440, 340, 0.34, '#d9b8ff'),
  cloud(340, 306, 0.52, '#d9b8ff', 0.65),
  cloud(210, 232, 0.74, '#d9b8ff', 0.45),
  tam([110, 420, 140], 'walking', { turn: -6, eyes: EYES.staring(1, -0.5), mouth: 'open' }),
  flakes(WHOLE, 18),
]

/**
 * The rust patch and its ridges lie on top of the hill's colours, and the two strokes at the side
 * mark the folds of the hand.
 */
const thumb = () =>
  cel('M-50 120V-20Q-52 -84 0 -84T52 -20L70 20Q150 10 170 120Z', HILL, { s: 14, h: 6 }) +
  fill(E(0, -30, 33, 42), RUST[0]) +
  line('M-22 -6V-36a22 24 0 0 1 44 0V-6M-11 2V-36a11 13 0 0 1 22 0V2M0 -34V6', 4, RUST[2]) +
  line('M70 20q6 30 -4 54M116 36q6 24 -2 46', 5)

function hillWakes() {
  // One outline does three jobs: it clips the eye, fills the white and is stroked as the rim. The
  // stroke comes after the clip and outside it, or the outer half of its width would be cut off.
  const lids = 'M540 196Q640 70 790 170Q760 280 650 274Q570 268 540 196Z'
  // The pale wedge is the gaze: 36 high at the eye and 120 high at its left end, towards Tam. It
  // is painted over the eye but before Tam.
  return [
    ...works(360),
    cel('M350 480Q370 300 440 220Q450 60 540 -30H930V480Z', HILL, { sw: 7, s: 10, h: 14 }),
    rustSpots([500, 300, 390, 150], 26),
    fill(E(780, 310, 60, 30), '#ff6f8d', 0.35),
    inside(
      lids,
      fill(lids, '#fffbe8'),
      eye(622, 206, 60, 70, '#9a5bef'),
      fill('M520 190Q640 100 810 176V60H520Z', INK, 0.2),
    ),
    line(lids, 8),
    line('M800 186l40 -6M796 212l38 14M590 290q60 24 130 2', 5),
    placed(brow(), 672, 82, { scale: 2.7, turn: -4 }),
    fill('M560 200L330 210L330 330L570 236Z', '#ead9ff', 0.14),
    at(490, 386, thumb(), -14, 0.95),
    cel(R(-20, 404, 330, 70, 10), IRON, MEDIUM),
    tam([160, 408, 270], 'showing', { eyes: EYES.staring(1, -0.4) }),
    flakes([0, 0, 440, 200], 9),
  ]
}

/**
 * The panels become story_4_1 to story_4_4 in this order.
 */
export const dawn = [rustRises, roosterHides, breathingHill, hillWakes]
