// Chapter 3, the Cold Midnight.
import { cel, E, fill, glow, INK, line, R } from '../kit.mjs'
import { at, inside, seam, times } from '../places/shapes.mjs'
import { actor, EYES, prop, tinted } from '../scenes/actors.mjs'
import {
  cot,
  HOURS,
  halo,
  LAMPLIGHT,
  land,
  moon,
  mottle,
  rect,
  sky,
  snow,
  stars,
  stripedWall,
  wash,
} from '../scenes/scenery.mjs'
import { cord, FINE, MEDIUM, snore, sweat } from '../scenes/things.mjs'
import { tam, turned, WHOLE } from './page.mjs'

const OAK = ['#7d5f58', '#4c3350', '#a88873']
/**
 * The fur of the slipper and the window sill of countingSheep share these colours; the ground has
 * its own, set in snowfield.
 */
const SNOW = ['#e4ecfb', '#a3b0de', '#ffffff']

/**
 * The nearer slope starts 70 lower and is painted over the first, shifted sideways so that their
 * swells don't run in step.
 */
const snowfield = (y) => [
  land(y, '#9db3dc', { swell: 8 }),
  land(y + 70, '#86a0ce', { swell: 8, shift: 240 }),
  mottle([0, y + 40, 890, 120], 5, '#c3d3f0'),
]
/**
 * The cot comes before the snow, which covers its foot.
 */
const nursery = (y) => [sky(HOURS.midnight, y), stars([0, 0, 890, 200], 30), cot(y, 250, '#3a558c'), ...snowfield(y)]
/**
 * Every second print is 10 lower, for left and right. The size follows from the step: 30 gives
 * radii of 7.5 and 3 for small feet, 64 gives 16 and 6.4 for the sleepwalker.
 */
const footprints = (x, y, count, step) =>
  times(count, (i) => fill(E(x + i * step, y + (i % 2) * 10, step / 4, step / 10), '#5c78a8'))

/**
 * The origin is on the ground below the middle, and the inner sole lies about 62 above it. The
 * nine icicles hang 56 apart in three lengths that take turns: 30, 39 and 48.
 */
const giantSlipper = () =>
  cel('M-270 -6Q-280 -60 -200 -62H200Q280 -60 272 -6Q0 16 -270 -6Z', 'cream', { s: 12 }) +
  fill(E(-130, -52, 120, 14), '#d98aa8') +
  cel('M-50 -44Q-50 -180 60 -178Q240 -164 270 -40Q110 -18 -50 -44Z', 'blue', { s: 20, h: 8 }) +
  line('M50 -130q30 40 24 90M120 -124q32 36 28 86M186 -104q24 28 24 64', 9, '#97cbff') +
  cel(
    'M-56 -120Q-40 -196 60 -192Q170 -186 222 -122Q190 -108 170 -130Q140 -110 112 -140Q80 -118 50 -146Q20 -120 -6 -140Q-30 -108 -56 -120Z',
    SNOW,
    MEDIUM,
  ) +
  cel(E(190, -158, 40), 'white', { s: 10 }) +
  times(9, (i) => cel(`M${-236 + i * 56} -22h22l-11 ${30 + (i % 3) * 9}Z`, 'cyan', { sw: 3.5, s: 3, h: 1 }))

/**
 * Tam's foot at 340 rests on the inner sole, since 404 - 62 is 342. If the slipper moves, Tam must
 * move by the same amount.
 */
const overTheSlipper = () => [
  ...nursery(300),
  moon(130, 96, 56, '#e4ecfb'),
  tinted('#3a558c', 0.4, prop('starBlock', [830, 330, 1.5]), prop('rings', [40, 330, 1.1])),
  footprints(30, 410, 6, 30),
  fill(E(500, 412, 300, 24), '#1b1030', 0.25),
  at(490, 404, giantSlipper()),
  tam([330, 340, 128], 'walking', { aloft: true, turn: 8 }),
  snow(WHOLE, 50),
]

/**
 * The legs are turned in opposite directions, -34 and 14, which makes the stride. The prints begin
 * at 690, to the right of the figure, which walks left.
 */
const sleepwalker = () => [
  ...nursery(310),
  tinted('#3a558c', 0.3, prop('nightLight', [90, 340, 1.2])),
  footprints(690, 400, 4, 64),
  actor('boss-8811', [570, 410, 420], {
    flip: true,
    turn: -6,
    parts: { 'leg-b': turned(-34, 170, 230), 'leg-f': turned(14, 108, 240) },
  }),
  at(290, 130, snore(), 0, -1.3, 1.3),
  prop('fishBlock', [120, 440, 0.9]),
  tam([244, 424, 140], 'clutching', { turn: -10, eyes: EYES.staring(0.8, -0.8), mouth: 'set' }),
  snow(WHOLE, 44),
]

/**
 * The panels are inset by 22 on either side, so a door 136 wide has panels of 92, and the width
 * must stay above 44. They swap the first two colours of the wood to stand out from the door.
 */
const door = (x, width) =>
  cel(rect(x, 50, width, 316), OAK, MEDIUM) +
  [
    [76, 150],
    [246, 96],
  ]
    .map(([y, height]) => cel(R(x + 22, y, width - 44, height, 10), [OAK[1], OAK[0], OAK[1]], FINE))
    .join('')

/**
 * The left door is skewed around its hinge at -188: the hinge stays put and the free edge, 126
 * further on, drops by about 11. Without the two translations the hinge itself would shift by
 * about 16. The dark inside and the eyes come before the doors, and the fingers after them, so
 * that they grip the door's edge.
 */
const wardrobeOpens = () => [
  stripedWall('#27356a', 80),
  fill('M60 -10H230L420 380H150Z', '#c3d3f0', 0.1),
  ...snowfield(350),
  fill('M570 380H650L420 460H150Z', '#b98af0', 0.35),
  at(
    610,
    0,
    [
      cel('M-190 360h50l-10 46h-34ZM190 360h-50l10 46h34Z', OAK, MEDIUM),
      cel(rect(-206, 30, 412, 352), OAK, { s: 12 }),
      fill(rect(-70, 50, 130, 316), '#150b28'),
      [-30, 22].map((x) => glow(x, 170, 17, 23, '#fff6cf') + fill(E(x - 7, 178, 7, 11), INK)).join(''),
      door(52, 136),
      `<g transform="translate(-188 0) skewY(5) translate(188 0)">${door(-188, 126)}</g>`,
      cel(E(70, 236, 10) + E(-80, 246, 10), 'gold', FINE),
      times(3, (i) => cel(R(-84, 274 + i * 19, 40, 19, 9), 'purple', FINE)),
      cel('M-236 52Q-240 10 -160 8Q-80 -30 0 -6Q90 -30 160 8Q240 10 236 52Z', OAK, { s: 10 }),
    ].join(''),
    2,
  ),
  tinted('#27356a', 0.3, prop('ship', [70, 380, 0.8])),
  tam([250, 416, 150], 'walking', { flip: true, turn: -4, eyes: EYES.staring(-1, -0.3), mouth: 'worried' }),
  at(306, 300, sweat(), -20, 0.8),
  snow(WHOLE, 26),
]

/**
 * One tally counts five: four strokes 8 apart and one across them.
 */
const tally = (x, y) => line(`M${x} ${y}v22m8 -22v22m8 -22v22m8 -22v22M${x - 5} ${y + 18}l34 -14`, 2.5, '#b5703f')
/**
 * The pickets follow the rails and cover them. The origin is on the ground and the points reach
 * 102 up.
 */
const fence = () =>
  cord('M-74 -30H74M-74 -66H74', '#e6bd84', 9) +
  [-50, 0, 50].map((x) => cel(`M${x - 13} 0V-84L${x} -102L${x + 13} -84V0Z`, 'cream', MEDIUM)).join('')

function countingSheep() {
  // Used both to clip the room and to draw the window frame, which comes after the clip so that
  // its full width shows.
  const pane = 'M560 330V170a135 130 0 0 1 270 0V330Z'
  // The 42 tallies stand in 6 columns and 7 rows. The figure inside has its foot at 420, well
  // below the pane's edge at 330, so the clip leaves just its upper part. Outside, the fence
  // reaches up to 308 and the jumper's foot is at 268, so 40 units clear it; move them together.
  return [
    ...nursery(330),
    cel(rect(510, -20, 420, 420), ['#4a3f80', '#2f2860', '#6f64ac'], MEDIUM),
    halo(695, 200, 270, LAMPLIGHT, 0.07),
    inside(
      pane,
      wash(LAMPLIGHT),
      times(42, (i) => tally(560 + (i % 6) * 46, 50 + Math.floor(i / 6) * 38)),
      actor('boss-8812', [680, 420, 370], { flip: true, aloft: true }),
    ),
    line(pane, 9),
    cel(R(540, 322, 310, 24, 8), SNOW, MEDIUM),
    land(396, '#9db3dc', { swell: 5 }),
    fill('M560 400H830L760 460H300Z', LAMPLIGHT, 0.22),
    at(340, 410, fence()),
    seam('M180 370Q210 230 270 210', '#ffffff', '10 12', 0.8),
    actor('chara-112', [350, 268, 190], {
      aloft: true,
      turn: 14,
      parts: { 'leg-f': turned(34, 52, 104), 'leg-b': turned(-38, 112, 104) },
    }),
    at(280, 130, sweat(), -50),
    at(252, 168, sweat(), -70, 0.7),
    tam([96, 424, 145], 'standing', { eyes: EYES.staring(0.8, -0.8), mouth: 'open' }),
    snow([0, 0, 520, 450], 26),
  ]
}

/**
 * As in the other chapters, the place in the list gives the panel its number, here story_3_1 to
 * story_3_4.
 */
export const midnight = [overTheSlipper, sleepwalker, wardrobeOpens, countingSheep]
