// What stands behind the run setup, one view for each chapter. The middle stays calm for the heroes, and the vane
// comes nearer from chapter to chapter.
import { cel, E, fill, line, R } from '../kit.mjs'
import { WOOD } from '../places/afternoon.mjs'
import { BRASS, wheel } from '../places/dawn.mjs'
import { at, bunting, coat, inside, seam, times } from '../places/shapes.mjs'
import { actor, placed, prop, tinted } from '../scenes/actors.mjs'
import * as scenery from '../scenes/scenery.mjs'
import { cord, lanternString, MEDIUM, suitcase, vane } from '../scenes/things.mjs'

/**
 * Each view is a function without arguments that returns a list of drawn pieces, so nothing is
 * drawn until a caller picks one from the table at the end and calls it. The lists run from back
 * to front: sky or wall first, then distant shapes, the ground, tinted props and last the untinted
 * props and effects. Pieces that must hide the foot of another therefore have to stay after it.
 * Positions are in a 1920 by 1080 frame, and the larger props keep to both sides of x = 960.
 */
const { beam, cloud, cot, flakes, floor, grass, halo, HOURS, land, moon, mottle, rect, scatter, sky, snow } = scenery
const { stars, stripedWall, sun, tiles, town, woods } = scenery

const HORIZON = 560
/**
 * These areas are x, y, width and height. SKY ends at 440 and GROUND runs from 640 to 1080, so
 * details scattered over them stay out of the band around the horizon.
 */
const SKY = [0, 0, 1920, 440]
const GROUND = [0, 640, 1920, 440]
const ALL = [0, 0, 1920, 1080]
const FAIR = ['red', 'gold', 'teal', 'cream', 'purple']

/**
 * The hill peaks at (1300, 420) and the vane stands at y = 424, slightly sunk into it, so the two
 * must move together. The two runs of bunting stop at 640 and start again at 1280, which leaves
 * the centre open.
 */
const afternoon = () => [
  sky(HOURS.afternoon, HORIZON),
  sun(610, 330, 84),
  cloud(300, 150, 1.5),
  cloud(1130, 110, 1.1),
  cloud(1680, 260, 1.6),
  cloud(800, 400, 0.7),
  fill('M1040 560Q1220 420 1300 420T1580 560Z', '#a9c49c'),
  tinted('#f3e6a8', 0.3, placed(vane({ rust: 120 }), 1300, 424, { scale: 0.26 })),
  land(520, '#8db597', { swell: 26, wave: 600 }),
  woods(580, '#659a88'),
  land(600, '#6fa67f', { swell: 10, wave: 700, shift: 300 }),
  land(800, '#5f9678', { swell: 22, wave: 900, shift: 100 }),
  mottle(GROUND, 14, '#84b884'),
  grass(GROUND, 70, '#4a8070'),
  tinted(
    '#c9d9a0',
    0.25,
    prop('appleTree', [590, 650, 1.15]),
    prop('booth', [230, 650, 1.2]),
    prop('parasol', [1370, 680, 0.9]),
    prop('deckchair', [1310, 700, 0.6]),
    prop('appleTree', [1730, 660, 1.3]),
  ),
  prop('picnic', [470, 1060, 1.25]),
  prop('balloons', [1480, 1050, 1]),
  bunting(-20, 640, 0, 44, FAIR, 40),
  bunting(1280, 1940, 0, 44, FAIR, 40),
]

const evening = () => [
  sky(HOURS.evening, HORIZON),
  stars([0, 0, 1920, 280], 40),
  cloud(620, 330, 1.3, '#b56a98', 0.6),
  fill('M1000 560Q1200 440 1300 440T1620 560Z', '#8a5490'),
  tinted('#9a5a98', 0.35, placed(vane({ rust: 150 }), 1300, 446, { scale: 0.44 })),
  town([-30, 1950, 590], '#5f4488', { size: 74, lit: 0.4 }),
  town([-60, 1980, 690], '#43357a', { size: 112, lit: 0.55 }),
  tiles(660, '#565a92', 84),
  tinted(
    '#45408f',
    0.2,
    prop('catChimney', [590, 730, 1]),
    prop('lanternPole', [1350, 740, 1.2], { flip: true }),
    prop('dormer', [220, 760, 1.3]),
    prop('lampStall', [1700, 760, 1.3]),
  ),
  prop('lampCrate', [470, 1060, 1]),
  prop('washing', [1500, 1070, 0.9]),
  lanternString([-20, 760, -10], 60, 7),
  lanternString([1160, 1940, -10], 60, 7),
]

/**
 * The vane stands at y = 596, and the land from 580 comes later in the list to cover its foot. The
 * fish block rests on the star block, so its 552 depends on the other's 690 and 0.95.
 */
const midnight = () => [
  sky(HOURS.midnight, HORIZON),
  stars(SKY, 70),
  moon(620, 330, 96, '#e4ecfb'),
  tinted('#2b4478', 0.42, placed(vane({ rust: 170 }), 1290, 596, { scale: 0.84 })),
  cot(600, 170, '#4f6ba0'),
  land(580, '#7f98c6', { swell: 14, wave: 380 }),
  land(680, '#6a86b4', { swell: 14, wave: 760, shift: 240 }),
  land(900, '#5c78a8', { swell: 20, wave: 900 }),
  mottle(GROUND, 16, '#a3b8de'),
  tinted(
    '#4f6ba0',
    0.3,
    prop('starBlock', [570, 690, 0.95]),
    prop('fishBlock', [585, 552, 0.66], { turn: -6 }),
    prop('nightLight', [1370, 790, 0.9]),
    prop('dollhouse', [210, 700, 1.7]),
    prop('rings', [1720, 720, 1.7]),
  ),
  prop('slipper', [460, 1060, 1.1]),
  prop('duck', [1490, 1060, 0.85], { flip: true }),
  snow(ALL, 110),
]

/**
 * The rows are centre x, centre y and radius. Several wheels reach below 610, as 590 + 130 = 720
 * does, and the floor that follows covers that part.
 */
const almostDawn = () => [
  sky(HOURS.almostDawn, 620),
  stars([0, 0, 1920, 200], 24),
  tinted('#5a2446', 0.42, placed(vane({ rust: 215 }), 1320, 600, { scale: 1.25 })),
  tinted(
    '#3a1a3c',
    0.88,
    ...[
      [80, 540, 190],
      [380, 590, 130],
      [600, 570, 100],
      [800, 630, 80],
      [1560, 600, 110],
      [1820, 530, 200],
    ].map(([x, y, r]) => wheel(x, y, r, 12, BRASS)),
  ),
  floor(610, '#6f5054', 960),
  mottle(GROUND, 18, '#8a5a48'),
  tinted(
    '#5a2446',
    0.25,
    prop('ladder', [560, 690, 1.5]),
    prop('brassGear', [660, 720, 0.7]),
    prop('boiler', [230, 740, 1.6]),
    prop('rustyGear', [1370, 740, 0.9]),
    prop('valve', [1720, 740, 1.4]),
  ),
  prop('oilCan', [480, 1050, 0.9]),
  prop('scrap', [1490, 1060, 1.1]),
  flakes(ALL, 46),
]

/**
 * The factor (i * 7) % 4 runs 0, 3, 2, 1, so neighbouring clocks get the sizes 0.55, 0.97, 0.83
 * and 0.69 before the pattern repeats. The floor seams fake depth: the level ones lie at 650, 698,
 * 782, 902 and 1058, with growing gaps, and the others fan out from x = 960, moving 170 sideways
 * per step while they drop 480.
 */
const missingHour = () => [
  sky(HOURS.missing, HORIZON),
  stars(SKY, 50),
  halo(960, 520, 520, '#b98af0', 0.07),
  // From behind, so it points the other way.
  tinted('#3a206a', 0.78, placed(vane({ rust: 230 }), 1330, 780, { scale: 1.95, flip: true })),
  tinted(
    '#4f2c80',
    0.72,
    times(13, (i) => prop('sheetedClock', [i * 160, 610, 0.55 + ((i * 7) % 4) * 0.14])),
  ),
  land(600, '#5f4c82', { swell: 8 }),
  times(5, (i) => seam(`M-20 ${650 + i * i * 18 + i * 30}H1940`, '#c4abf5', '16 14')),
  times(15, (i) => seam(`M${960 + (i - 7) * 150} 610l${(i - 7) * 170} 480`, '#c4abf5', '16 14')),
  tinted(
    '#5f348f',
    0.3,
    prop('sheetedClock', [590, 730, 1.4]),
    prop('sheetedClock', [1360, 730, 1]),
    prop('sheetedClock', [200, 760, 2]),
    prop('sheetedClock', [1730, 760, 1.8]),
  ),
  prop('present', [480, 1050, 0.85]),
  prop('oneStep', [1490, 1060, 0.95]),
]

/**
 * The order is the order in the queue, from left to right. At 142 apart the ninth stands at 1176;
 * a tenth would stand at 1318, on top of the bench.
 */
const QUEUE = [8815, 8813, 8811, 8809, 8808, 8805, 8804, 8803, 8802]
/**
 * Drawn with its feet at y = 0. The seat comes last so that it covers the posts.
 */
const bench = () =>
  cord('M-86 0V-110M86 0V-110', '#6f7396', 9) +
  [-116, -86].map((y) => cel(R(-110, y, 220, 22, 7), WOOD, MEDIUM)).join('') +
  cel(R(-120, -52, 240, 22, 7), WOOD, MEDIUM)

/**
 * The seat's top is 52 above the bench's feet, so at scale 0.85 it lies at about 650 - 44 = 606,
 * the height given to the actor on it. Change one and the other must follow. The ropes are 240
 * wide and end at the x of the posts (20, 260 and so on), which are drawn afterwards to cover the
 * joints.
 */
const rushHour = () => [
  sky(HOURS.sunset, HORIZON),
  tinted('#c2607f', 0.5, placed(vane({ rust: 170 }), 1310, 470, { scale: 0.6 })),
  town([-30, 1950, 570], '#8a4f80', { size: 96 }),
  times(4, (i) => line(`M${i * 640 - 320} 600V260a320 250 0 0 1 640 0`, 26, '#4a3468')),
  floor(580, '#5f6685', 960),
  tinted(
    '#6b4f86',
    0.42,
    ...QUEUE.map((id, i) => actor(`boss-${id}`, [40 + i * 142, 640, 200])),
    at(1340, 650, bench(), 0, 0.85),
    actor('boss-8801', [1340, 606, 170], { aloft: true }),
  ),
  tinted(
    '#6b4f86',
    0.2,
    times(6, (i) => cord(`M${i * 240 - 220} 632q120 56 240 0`, '#f2485a', 7)),
    times(6, (i) => cord(`M${i * 240 + 20} 700V630`, '#dba747', 7) + cel(E(i * 240 + 20, 624, 11), 'gold', MEDIUM)),
  ),
  line('M-20 930H1940', 14, '#b8a668'),
  cloud(1660, 600, 2.2, '#f3dcec', 0.4),
  cloud(620, 380, 1.2, '#f3dcec', 0.3),
  at(450, 1050, suitcase('teal'), 0, 1.3),
  at(462, 958, suitcase('orange'), -5, 0.9),
  at(1490, 1050, suitcase('purple'), 4, 1.2),
]

function gymWindow(x) {
  // An arch 180 wide around x, with its top at 400 - 190 - 90 = 120. The closed path serves both
  // as the limit of the view and as the frame.
  const pane = `M${x - 90} 400V210a90 90 0 0 1 180 0V400Z`
  const view =
    fill(pane, '#a8d4f0') +
    cloud(x - 40, 220, 0.6) +
    (x > 960 ? placed(vane({ rust: 120 }), x + 10, 404, { scale: 0.26 }) : '')
  // The frame is drawn after the view to cover its edge, and the crossbar is added to the same
  // path.
  return inside(pane, view) + line(`${pane}M${x - 90} 270h180`, 12, '#4a5288')
}
/**
 * Two posts 200 apart and eight rungs, from y = 190 down to 540.
 */
const wallBars = (x) => line(`M${x} 590V150m200 0V590${times(8, (i) => `M${x} ${190 + i * 50}h200`)}`, 13, '#a88468')
/**
 * The near edge is shifted away from x = 960 by an eighth of each corner's distance, which gives
 * perspective. For x = 200 the left corner moves 95 to 105 and the right one from 530 to 476.25.
 * The 18 is the thickness of the front.
 */
const mat = (x, colour) =>
  cel(`M${x} 930h330l${(x + 330 - 960) / 8} 100v18H${x + (x - 960) / 8}v-18Z`, colour, { sw: 5, s: 16 })

const gym = () => [
  stripedWall('#6f7bb0', 160),
  fill(rect(-40, 470, 2000, 130), '#5a649c'),
  gymWindow(620),
  gymWindow(1300),
  wallBars(130),
  wallBars(1590),
  floor(600, '#a8866c', 960),
  line(E(960, 800, 560, 130), 7, '#dcc5a4'),
  mat(200, 'blue'),
  mat(1390, 'teal'),
  tinted(
    '#6f7bb0',
    0.15,
    prop('strawDravok', [600, 710, 1.15]),
    prop('target', [1340, 700, 0.9]),
    prop('vaultingBox', [220, 740, 1.2]),
  ),
  prop('balls', [1520, 1010, 0.8]),
]

/**
 * The feet stand around (0, 0). The legs meet at y = -130, where the box drawn over them ends.
 */
const camera = () =>
  cord('M0 -130L-56 0M0 -130L56 0M0 -130V-6', WOOD[0], 8) +
  cel('M-40 -206L-96 -220V-136L-40 -150Z', 'dark', MEDIUM) +
  cel(R(-46, -226, 110, 96, 10), WOOD, MEDIUM) +
  cel('M10 -234Q100 -240 104 -96Q76 -110 60 -92Q40 -130 10 -126Z', 'red', MEDIUM)

/**
 * Everything here is added after the gym's pieces, so the cloth hangs in front of its wall and
 * floor. The clouds are scattered over 690 to 1230, the width of the hanging part, and the rail at
 * y = 108 covers the cloth's upper edge at 110.
 */
const pictureDay = () => [
  ...gym(),
  coat(
    'M690 110H1230V700Q1240 800 1330 880H590Q680 800 690 700Z',
    'cyan',
    scatter([690, 160, 540, 440], 7, (x, y) => cloud(x, y, 0.7, '#ffffff', 0.7)),
    { s: 14 },
  ),
  cord('M660 108H1260', '#c9d6ea', 12),
  beam([1500, 60], [960, 810], 300),
  at(1400, 1040, camera(), 0, 1.2),
]

/** By type of instance. */
export const backdrops = {
  1: afternoon,
  2: evening,
  3: midnight,
  4: almostDawn,
  5: missingHour,
  6: rushHour,
  9998: pictureDay,
  9999: gym,
}
