// The opening story: why it is still today.
import { cel, E, fill, INK, line, R } from '../kit.mjs'
import { WOOD } from '../places/afternoon.mjs'
import { at, coat, inside, seam, star, times } from '../places/shapes.mjs'
import { actor, EYES, placed, prop, reaching, tinted } from '../scenes/actors.mjs'
import * as scenery from '../scenes/scenery.mjs'
import * as things from '../scenes/things.mjs'
import { beams } from '../ui/draw.mjs'
import { tam } from './page.mjs'

/**
 * Taking names out of a namespace object is not checked on loading, as a named import is: a
 * misspelt one is undefined and fails only when a scene calls it.
 */
const { beam, cloud, flakes, floor, grass, halo, HOURS, LAMPLIGHT, land, moon, rect, sky, sparkle, stars } = scenery
const { stripedWall, sun, wash, woods } = scenery
const { alarmClock, cord, envelope, FINE, MEDIUM, pillow, ringing, vane } = things

const ROOFS = ['red', 'teal', 'orange', 'purple']
/**
 * Drawn around its own origin, with the walls' foot at y 30, so that callers can place and tilt
 * it. The chimney comes first because the roof has to cover its lower end.
 */
const cottage = (roof) =>
  cel(rect(12, -104, 13, 30), 'stone', FINE) +
  cel(rect(-33, -60, 66, 90), 'cream', FINE) +
  cel('M-43 -56L0 -104L43 -56Z', roof, FINE) +
  [-23, 6].map((x) => cel(R(x, -44, 17, 22, 5), 'cyan', { sw: 3, s: 2, h: 1 })).join('')

/**
 * The night is painted across the whole panel first; the morning then covers its left part down to
 * the hem, and the roll hides the carpet's right edge.
 */
function morningUnrolls() {
  // Left open on purpose: cord and seam follow only this lower edge, while the carpet adds the
  // other sides to the same curve. Changing it here keeps the three together.
  const hem = 'M-20 262Q140 300 300 268T610 256'
  const carpet = `${hem}V-20H-20Z`
  const morning =
    sky(HOURS.morning, 250) +
    fill(beams(250, 120, 700, 14), '#fff6cf', 0.25) +
    sun(500, 170, 40) +
    cloud(470, 70, 0.6) +
    cloud(60, 210, 0.55)
  // It spans x 580 to 664, over the carpet's edge at 610. The stripes run from 570 to 674, so that
  // none ends short of its sides.
  const roll = coat(
    'M580 -20H664V262Q622 290 580 262Z',
    ['#ffb066'],
    line(
      times(6, (i) => `M570 ${i * 52 - 10}q52 30 104 0`),
      13,
      '#fff0cf',
    ),
    { s: 14 },
  )
  // The cottages are 82 units apart. Height repeats every three (446, 422, 434), and so does the
  // tilt (-2, 0, 2), while the roofs repeat every four, so neighbours differ. The ninth stands
  // beyond the roll and is tinted dark, as morning has not reached it.
  return [
    sky(HOURS.night, 380),
    stars([560, 0, 200, 330], 20),
    fill('M-20 240H620V460H-20Z', '#b4d88a'),
    woods(330, '#8fc07f', 26),
    fill('M612 250H800V460H640Q660 340 612 250Z', '#32246a'),
    inside(carpet, morning),
    cord(hem, '#f2485a', 13),
    seam(hem, '#fff0a0', '8 9', 1),
    roll,
    cel(E(622, 266, 42, 20), 'cream', FINE),
    line('M622 266q12 -2 10 5q-14 9 -30 -2q-2 -14 22 -14q26 2 26 14', 3.5, '#d9552b'),
    line('M684 70q10 30 0 60M702 130q10 30 0 60', 5, '#ffe9c9'),
    cel('M-40 420Q130 286 250 286T560 430V480H-40Z', ['#8fcf7a', '#5fa070', '#d2f09a'], { sw: 4, s: 14, h: 6 }),
    placed(vane({ face: 'glad' }), 250, 296, { scale: 0.7 }),
    line('M70 128q30 26 90 30M340 40q60 2 92 28', 5, '#ffffff'),
    times(8, (i) => at(40 + i * 82, 446 - ((i * 5) % 3) * 12, cottage(ROOFS[i % ROOFS.length]), (i % 3) * 2 - 2)),
    tinted('#2b1b57', 0.66, at(706, 440, cottage('red'))),
  ]
}

/**
 * The origin is the middle of the page's upper edge, with the string's peak 34 units above.
 * Returned as one string, since the caller places and tilts it as a whole.
 */
function calendar() {
  const square = (i) => {
    // Three squares a row, filled row by row: i = 4 gives (-27, 112). The grid ends at y 220,
    // inside the page's 236.
    const [x, y] = [-81 + (i % 3) * 54, 58 + Math.floor(i / 3) * 54]
    // The first seven squares are crossed out. The ring and the gold crown further down are drawn
    // by hand around the eighth (i = 7), so a change to this count must move them too.
    return (
      line(rect(x, y, 54, 54), 3, '#d6b48c') +
      (i < 7 ? line(`M${x + 15} ${y + 15}l24 24m0 -24l-24 24`, 4, '#9a86b0') : '')
    )
  }
  return [
    line('M-50 4L0 -34L50 4', 4),
    cel(R(-96, 0, 192, 236, 10), 'cream', MEDIUM),
    cel(R(-96, 0, 192, 44, 10), 'red', MEDIUM),
    fill(E(-50, 22, 7) + E(0, 22, 7) + E(50, 22, 7), '#fff0cf'),
    times(9, square),
    line('M-40 200q-8 -50 42 -48q46 4 40 44q-6 42 -48 38q-34 -6 -36 -44', 5, '#f2485a'),
    cel('M-24 212L-29 176L-12 190L0 168L12 190L29 176L24 212Z', 'gold', FINE),
    sparkle(50, 160, 15, '#ffcb3d'),
  ].join('')
}

/**
 * The sleeve colour '#e070b0' appears in the body and in both arms; change the three together, or
 * the sleeves no longer match the coat.
 */
function dravokPlans() {
  const stripes = line(
    times(6, (i) => `M${52 + i * 12} 80V142`),
    5,
    '#ffe0f0',
  )
  // Drawn upright and then turned by 52 degrees, which points its tip to the upper right, toward
  // the calendar.
  const crayon = at(156, 92, cel('M-5 14V-14L0 -27L5 -14V14Z', 'gold', { sw: 3.5, s: 2, h: 1 }), 52)
  // These replace single parts of the figure. The crayon stands before the arm in the string, so
  // that the hand at (152, 96) closes over it.
  const parts = {
    body: coat('M56 92Q80 86 104 92L112 130Q80 141 48 130Z', ['#e070b0'], stripes),
    front: cel('M56 96L80 104L68 116ZM104 96L80 104L92 116Z', 'white', FINE),
    'wing-f': '',
    'arm-f': crayon + reaching('M102 110Q130 112 148 98', [152, 96], '#e070b0', ['#f3b3c4', '#b95c92', '#ffe0e6']),
  }
  // The pillow comes first here too, so that the hand lies on top of it.
  const holding =
    at(56, 122, pillow(), -16, 0.46) +
    reaching('M30 110Q34 130 58 126', [62, 125], '#e070b0', ['#f3b3c4', '#b95c92', '#ffe0e6'])
  return [
    stripedWall('#6a4490', 56),
    halo(380, 250, 250, LAMPLIGHT, 0.08),
    cel('M40 170V90a50 50 0 0 1 100 0V170Z', 'navy', MEDIUM),
    moon(96, 92, 19),
    line('M90 40V170M40 122H140', 5),
    floor(384, '#4a2f68', 250),
    at(384, 78, calendar(), 3),
    fill(E(170, 424, 170, 30), '#b1234f'),
    actor('chara-108', [160, 416, 300], { eyes: EYES.happy, parts, holding }),
    cel('M222 118q-26 -18 -16 -32q10 -8 16 4q6 -12 16 -4q10 14 -16 32Z', 'pink', FINE),
  ]
}

/**
 * The land follows the vane and covers whatever of it reaches below the ground line. The halo and
 * the white star share the centre (272, 232) and have to move together.
 */
const vaneSticks = () => [
  sky(HOURS.night, 450),
  stars([0, 0, 500, 330], 34),
  moon(250, 170, 128),
  cloud(50, 370, 1.1, '#6b3f8f'),
  cloud(470, 330, 0.9, '#6b3f8f'),
  placed(vane({ rust: 236, face: 'startled' }), 250, 440, { scale: 0.95, turn: -2 }),
  land(440, '#2c1f4c'),
  at(240, 150, line('M-196 -78l-12 -20M-166 -80l-4 -24M186 -76l14 -20M216 -52l22 -12', 5, '#ffe9c9')),
  halo(272, 232, 58, '#ffffff', 0.2),
  cel(star(272, 232, 36, 6, 0.36), ['#ffffff', '#ffe58a', '#ffffff'], { sw: 3.5, s: 3, h: 0 }),
  flakes([110, 260, 300, 160], 14),
]

/**
 * x is the middle of the house and top the upper edge of its walls. At 460 units high the walls
 * run past the panel's lower edge, whichever top is used here. A pose is optional: spreading
 * undefined adds nothing, and a given one overrides the defaults before it.
 */
function houseOf(key, [x, top], colour, pose) {
  // For the house at [82, 86] the pane spans x 26 to 138 and y 106 to 282, its arch included.
  const pane = `M${x - 56} ${top + 196}V${top + 76}a56 56 0 0 1 112 0V${top + 196}Z`
  const wall = [colour, '#2f2560', '#7a6ab8']
  // The clip is wider and higher than the pane, so the figure may lean out at the sides and top,
  // but it ends at the pane's foot, top + 196. The figure stands 10 units below that, and the
  // sill, painted afterwards from top + 190 to top + 208, hides the cut.
  return [
    cel(rect(x - 74, top, 148, 460), wall, MEDIUM),
    cel(`M${x - 84} ${top + 4}L${x} ${top - 72}L${x + 84} ${top + 4}Z`, 'plum', MEDIUM),
    halo(x, top + 116, 112, LAMPLIGHT, 0.07),
    fill(pane, LAMPLIGHT),
    line(pane, 6),
    inside(rect(x - 90, top - 40, 180, 236), actor(key, [x + 2, top + 206, 164], { aloft: true, turn: 7, ...pose })),
    cel(R(x - 68, top + 190, 136, 18, 6), 'cream', FINE),
    [-46, 8].map((left) => cel(R(x + left, top + 240, 38, 54, 8), 'gold', FINE)).join(''),
  ].join('')
}

function allStareEast() {
  const eyes = EYES.staring(1, 0)
  // The houses stand 146 units apart with walls 148 wide, so no gap opens between them, and each
  // roof overlaps the one to its left. The fourth gets no pose and so does not share the others'
  // stare.
  return [
    sky(HOURS.night, 420),
    stars([0, 0, 700, 300], 40),
    // Where the sun ought to be.
    `<path d="${E(650, 366, 44)}M650 306v-22M608 322l-14 -16M692 322l14 -16" fill="none" stroke="#c4abf5" stroke-width="5" stroke-linecap="round" stroke-dasharray="7 12"/>`,
    land(384, '#2c1f4c', { swell: 6 }),
    houseOf('chara-123', [82, 86], '#54408f', { eyes }),
    houseOf('chara-102', [228, 136], '#4a4a94', { eyes }),
    houseOf('chara-126', [374, 96], '#5f3f88', { eyes }),
    houseOf('chara-105', [520, 170], '#45508f'),
    at(580, 338, ringing(60) + alarmClock(), 12, 0.5),
  ]
}

/**
 * Spun from a corner at (0, 0) to the right and downward. Turned by 90 degrees it fits an upper
 * right corner, as at the right rim in lastLetter.
 */
const cobweb = () =>
  line('M0 0L58 8M0 0L42 40M0 0L8 56M26 4Q18 10 19 18Q10 16 4 26M48 7Q34 18 35 33Q18 32 7 46', 2, '#c9b3c8')

function lastLetter() {
  // Nine pigeonholes in rows of three; i = 4 is the middle one, at (116, 162), where the envelope
  // lies. The outer columns run beyond the 418 units of the panel and are cut off by it.
  const hole = (i) => {
    const y = 22 + Math.floor(i / 3) * 140
    const box = R(-86 + (i % 3) * 202, y, 184, 118, 8)
    // The two strips are one long band per row, trimmed to the hole by the clip. They reach from x
    // -40 to 460, enough for what the panel shows. The outline comes last to cover their ends.
    return (
      fill(box, '#4a2a44') +
      inside(box, fill(rect(-40, y, 500, 22), '#2f1a36'), fill(rect(-40, y + 100, 500, 20), '#6f4050')) +
      line(box, 5)
    )
  }
  // The arm is painted after the envelope, so that the hand grips it from above. The cuff follows
  // sleeve and hand, because it hides the seam where they meet.
  return [
    wash('#a8704c'),
    times(9, hole),
    at(122, 24, cobweb()),
    at(410, 164, cobweb(), 90),
    at(10, 304, cobweb()),
    line('M360 24V84', 2, '#c9b3c8'),
    actor('minion-9914', [360, 126, 62], { eyes: EYES.shut, aloft: true }),
    beam([40, -60], [210, 282], 120),
    halo(206, 214, 170, '#fff0b8', 0.12),
    placed(envelope(), 204, 212, { scale: 1.5, turn: -9 }),
    sparkle(104, 150, 18),
    sparkle(306, 132, 12),
    cel('M276 306L338 262L470 420L380 490Z', ['#607bd6', '#3d439b', '#a6c0ff'], { s: 16, h: 6 }),
    cel('M254 274Q244 250 262 244Q240 226 250 214Q262 204 284 226Q316 222 326 262L286 302Q262 296 254 274Z', 'skin', {
      s: 7,
    }),
    line('M262 244l16 14', 4),
    at(308, 288, cel(R(-50, -15, 100, 30, 12), 'white', MEDIUM), -38),
    fill(E(346, 326, 7), '#ffcb3d') + line(E(346, 326, 7), 3, INK),
  ]
}

/**
 * The origin is the foot of the posts. The counter comes after the figure and hides its lower
 * part, and the awning comes last, over the posts' upper ends. Its hem is five scallops of 38
 * units, just the 190 from x 95 back to -95: another count or width would skew the left side.
 */
const stall = () =>
  cord('M-70 0V-170M70 0V-170', WOOD[0], 7) +
  actor('tilly', [-2, -38, 122], { aloft: true, flip: true }) +
  cel(R(-82, -54, 164, 58, 6), WOOD, MEDIUM) +
  cel(R(-90, -62, 180, 16, 6), 'cream', FINE) +
  cel(E(0, -22, 15), 'gold', FINE) +
  line('M0 -30v8l6 4', 3) +
  coat(
    `M-70 -214H70L95 -176${times(5, () => 'q-19 26 -38 0')}Z`,
    'cream',
    line('M-56 -220l-22 60M0 -220v60M56 -220l22 60', 32, '#f2485a'),
  )

/**
 * Painted from far to near. The road follows both stretches of land, so that it runs unbroken from
 * the vane's foot near (396, 176) to the lower edge. The bush comes after the stranger, who is
 * thus half hidden behind it.
 */
const onTheRoad = () => [
  sky(HOURS.sunset, 250),
  stars([0, 0, 640, 80], 12),
  halo(400, 110, 130, '#fff0b8', 0.12),
  fill('M200 270Q340 170 400 170T620 270Z', '#8a4f80'),
  placed(vane({ rust: 200 }), 400, 176, { scale: 0.38 }),
  woods(268, '#5f5a88', 24),
  land(270, '#5c8389', { swell: 6 }),
  land(350, '#527a7f', { swell: 8, shift: 160 }),
  fill(
    'M398 176Q440 210 384 236Q330 262 400 296Q480 350 430 460H170Q340 370 326 306Q280 258 372 230Q424 208 394 176Z',
    '#ecc58f',
  ),
  grass([0, 300, 220, 150], 8, '#3f6470'),
  tinted('#8a4f80', 0.3, prop('appleTree', [190, 296, 0.5])),
  at(540, 400, stall(), 0, 0.92),
  tam([330, 410, 140], 'walking', { turn: 5 }),
  actor('stranger-666', [96, 408, 160], { aloft: true, turn: 10 }),
  cel(
    'M-20 470V380Q0 350 30 372Q56 346 86 374Q116 350 140 380Q184 372 180 414Q206 440 186 470Z',
    ['#3f9a6e', '#2c6a66', '#86d070'],
    { s: 10, h: 5 },
  ),
  fill(E(40, 410, 6) + E(104, 420, 6) + E(150, 404, 6), '#ff86b3'),
]

/** Each panel's width and its scene. */
export const opening = [
  [758, morningUnrolls],
  [500, dravokPlans],
  [500, vaneSticks],
  [700, allStareEast],
  [418, lastLetter],
  [640, onTheRoad],
]
