// Chapter 5, the Missing Hour.
import { cel, E, fill, line } from '../kit.mjs'
import { BRASS } from '../places/dawn.mjs'
import { at, inside, seam, times } from '../places/shapes.mjs'
import { actor, EYES, placed, prop, tinted } from '../scenes/actors.mjs'
import { flakes, floor, HOURS, halo, land, rect, scatter, sky, sparkle, stars, wash } from '../scenes/scenery.mjs'
import { cord, FINE, sweat, vane } from '../scenes/things.mjs'
import { beams } from '../ui/draw.mjs'
import { tam, WHOLE } from './page.mjs'

/**
 * The clock behind the door is tinted with this value written out, so a change here does not reach
 * it.
 */
const VIOLET = '#c9a0ff'
/**
 * Figure and x; the index sets the rest. Each step stands 10 units higher and 8 smaller, so the
 * third is at (716, 404) with size 106.
 */
const ONLOOKERS = [
  ['chara-108', 560],
  ['chara-123', 640],
  ['chara-126', 716],
]

/**
 * Strings are painted in list order, later over earlier. The onlookers are joined here because
 * framed joins only the outer list: a nested array would become text with commas in it.
 */
const nothingComes = () => [
  sky(['#21174a', '#2f1c52', '#48224f', '#6b2748'], 380),
  stars([0, 0, 890, 240], 36),
  `<path d="${E(816, 330, 44)}M816 268v-24M772 286l-16 -16M860 286l16 -16" fill="none" stroke="#c4abf5" stroke-width="5" stroke-linecap="round" stroke-dasharray="7 12"/>`,
  floor(346, '#5f4558', 445),
  placed(vane({ rust: 90, face: 'startled' }), 400, 410, { scale: 1.02 }),
  line('M180 170q50 30 130 30M500 36q70 4 110 34', 5, '#ffe9c9'),
  cord('M370 330H190', BRASS[0], 12),
  actor('boss-8816', [120, 420, 250], {
    turn: 10,
    eyes: EYES.staring(1, 0),
    parts: { face: line('M134 204q20 -10 40 0', 6) },
  }),
  tam([284, 428, 150], 'pushing', { turn: 14, eyes: EYES.staring(1, 0), mouth: 'open' }),
  at(250, 290, sweat(), -30, 0.7),
  ONLOOKERS.map(([key, x], i) => actor(key, [x, 424 - i * 10, 122 - i * 8], { eyes: EYES.staring(1, 0) })).join(''),
  flakes([320, 200, 170, 130], 7),
]

function violetDoor() {
  // Serves as the frame's path and as the clip for what lies behind it. The frame is drawn first,
  // so the clipped wash covers what reaches into the opening. The light on the floor starts from
  // the same foot, x 540 to 700 at y 370, and has to move with it.
  const doorway = 'M540 370V180a80 84 0 0 1 160 0V370Z'
  return [
    sky(HOURS.night, 380),
    stars([0, 0, 890, 260], 30),
    fill(beams(620, 250, 800, 14), VIOLET, 0.09),
    halo(620, 240, 260, VIOLET, 0.1),
    floor(366, '#4a3560', 620),
    tinted('#2c1858', 0.5, placed(vane({ rust: 90 }), 130, 390, { scale: 0.98, flip: true })),
    fill('M540 370H700L600 460H170Z', VIOLET, 0.5),
    cord(doorway, '#7a4bd0', 16),
    inside(
      doorway,
      wash('#b98af0'),
      halo(620, 270, 150, '#ffffff', 0.3),
      tinted('#c9a0ff', 0.75, prop('sheetedClock', [650, 360, 0.6])),
    ),
    cel('M708 372V170Q730 92 790 84V410Z', 'purple', { s: 10, h: 5 }),
    cel(E(770, 262, 10), 'gold', FINE),
    scatter([440, 60, 380, 280], 12, (x, y, roll) => sparkle(x, y, 5 + roll * 11, '#f0e0ff')),
    tam([370, 424, 190], 'clutching', { eyes: EYES.staring(1, -0.3), mouth: 'open' }),
  ]
}

/** A wall with a doorway, smaller and paler the further it stands. */
function archway(depth) {
  // Depth 0 gives 1 and depth 3 about 0.31. Even then the wall reaches some 750 units to either
  // side of x 480, past both edges of the panel.
  const size = 0.68 ** depth
  const opening = `M-330 190V-60a330 190 0 0 1 660 0V190Z`
  // Even-odd filling makes the opening a hole in the rectangle. The slice drops the closing Z, so
  // that the outline draws no line across the floor.
  const wall =
    `<path d="${rect(-2400, -1200, 4800, 1390)}${opening}" fill="#3a206a" fill-rule="evenodd"/>` +
    line(opening.slice(0, -1), 14, '#5b3a98')
  // i % 3 is 0 for the first and last clock: the outer pair stands 16 units lower and half as
  // large again.
  const clocks = [-400, -270, 280, 410].map((x, i) =>
    prop('sheetedClock', [x, 200 + (i % 3 ? 0 : 16), i % 3 ? 1 : 1.5]),
  )
  return at(480, 220, tinted('#a87fe8', depth * 0.2, wall, ...clocks), 0, size)
}

/**
 * The archways run from depth 3 down to 0, because each nearer wall must be painted over the
 * farther ones and show them only through its opening.
 */
const sheetedClocks = () => [
  wash('#e2ccff'),
  floor(250, '#7a5cae', 480),
  fill('M460 250H500L640 460H320Z', '#e2ccff', 0.3),
  times(4, (i) => archway(3 - i)),
  prop('present', [640, 440, 0.5]),
  tam([440, 424, 140], 'walking', { eyes: EYES.staring(0.7, -0.8), mouth: 'open' }),
  scatter(WHOLE, 20, (x, y, roll) => fill(E(x, y, 1.5 + roll * 2), '#f0e0ff', 0.6)),
]

/**
 * The seams fan out from the middle: the fifth (i = 4) falls straight down at x 440, the first
 * leans 120 units to the left and the last 120 to the right.
 */
const underTheBlanket = () => [
  sky(HOURS.missing, 400),
  stars(WHOLE, 40),
  halo(600, 400, 420, '#ff9f6a', 0.08),
  halo(610, 220, 300, VIOLET, 0.08),
  land(376, '#5f4c82', { swell: 5 }),
  times(9, (i) => seam(`M${i * 120 - 40} 380l${(i - 4) * 30} 80`, VIOLET)),
  fill(E(600, 414, 420, 34), '#ffb066', 0.35),
  actor('boss-8817', [640, 420, 560], { flip: true, aloft: true }),
  at(474, 110, sweat(), 20, 1.2),
  line('M352 170q-14 24 -8 52M330 160q-18 34 -10 74', 5, VIOLET),
  tam([170, 424, 190], 'showing', { turn: 3 }),
]

/**
 * In reading order. Unlike the entries of the opening story these carry no width, as the scenes
 * are laid out for CHAPTER_WIDTH.
 */
export const missingHour = [nothingComes, violetDoor, sheetedClocks, underTheBlanket]
