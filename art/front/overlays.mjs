// What difficulty and Erosion lay over a backdrop of the run setup: ever less sleep, and at last rust. They keep to the rim.
import { cel, E, fill, glow, INK, line, R } from '../kit.mjs'
import { RUST } from '../places/dawn.mjs'
import { at, blob, seeded, times } from '../places/shapes.mjs'
import { actor, faint, placed, tinted } from '../scenes/actors.mjs'
import { cloud, flakes, rect, town, wash } from '../scenes/scenery.mjs'
import { alarmClock, cord, FINE, MEDIUM, pillow, ringing, rustSpots } from '../scenes/things.mjs'

/** Darkens the screen towards its corners, in steps. */
const gloom = (colour, strength) =>
  times(
    4,
    (i) =>
      `<path d="${rect(-40, -40, 2000, 1160)}${E(960, 560, 720 + i * 110, 470 + i * 70)}" fill="${colour}" fill-rule="evenodd" opacity="${strength}"/>`,
  )

/** Draws each row on the left, and mirrored on the right. */
const bothSides = (rows, draw) => {
  // This is a function rather than a string because `bothSides` needs the markup twice. `draw`
  // runs anew for every row on each side, so it must give the same picture for the same row, or
  // the two halves would differ.
  const half = () => rows.map((row) => draw(...row)).join('')
  // The second half is flipped about x = 0 and moved 1920 to the right, so what stands at x lands
  // at 1920 - x: a row at 60 shows again at 1860. Turns are mirrored too, so -12 on the left leans
  // the other way on the right. Rows therefore hold only the left half of the screen.
  return half() + at(1920, 0, half(), 0, -1, 1)
}

/**
 * The clouds come first, so that the pillows lie on top of them. The `faint` wraps both halves of
 * the pillows at once, while each cloud gets its opacity as an argument. Unlike the harder
 * difficulties, this one has no `gloom`.
 */
const pillowClouds = () => [
  bothSides(
    [
      [60, 1070, 2.4],
      [340, 1100, 1.9],
      [520, 30, 1.5],
    ],
    (x, y, size) => cloud(x, y, size, '#ffffff', 0.6),
  ),
  faint(
    0.9,
    bothSides(
      [
        [130, 1010, 12, 1],
        [590, 76, -12, 0.7],
        [300, 1050, -8, 0.7],
      ],
      (x, y, turn, size) => at(x, y, pillow(), turn, size),
    ),
  ),
]

/**
 * A wavy upright path that starts 110 above the cup's origin and climbs three steps of 140, up to
 * -530. Each `t` mirrors the control point before it, so the one given bend to the left is
 * followed by one to the right and another to the left.
 */
const steam = (x) => `M${x} -110q-44 -70 0 -140t0 -140t0 -140`
/**
 * The origin is the middle of the saucer, and the cup stands up from it into negative y. The order
 * matters: the handle's ends, at x 54 and 46, lie inside the body, which is painted later and
 * hides them. The coffee's surface goes last, to cover the body's flat top edge at -90.
 */
const cup = (colour) =>
  faint(0.22, line(steam(-22), 30, '#fff6e6'), line(steam(34), 16, '#fff6e6')) +
  cel(E(0, 0, 92, 16), 'white', MEDIUM) +
  cord('M54 -76q48 -4 40 28q-8 24 -48 24', '#ffffff', 10) +
  cel('M-64 -90H64Q66 -4 0 -4T-64 -90Z', colour, { s: 10 }) +
  cel(E(0, -90, 64, 14), ['#633750', '#43243c', '#9c6243'], FINE)

/**
 * The four layers of `gloom` overlap, so its strength adds up towards the corners. At 0.06 a
 * corner lies under all four and is darkened by 1 - 0.94^4, about 22%. The middle of the left or
 * right edge lies under three, the middle of the top under two.
 */
const coffee = () => [
  gloom('#4a2a2a', 0.06),
  bothSides(
    [
      [110, 1050, 1.15, 'cream'],
      [610, 1066, 0.8, 'green'],
    ],
    (x, y, size, colour) => at(x, y, cup(colour), 0, size),
  ),
]

/**
 * Each row is x, y, turn, scale and colour, for the left half only, so five rows make ten clocks.
 * The last one, at x 10, is cut by the screen's edge.
 */
const ALARMS = [
  [90, 1000, -12, 1.5, 'red'],
  [290, 1030, 10, 1, 'teal'],
  [630, 1030, -8, 0.8, 'purple'],
  [590, 80, 14, 0.85, 'blue'],
  [10, 560, 24, 0.9, 'orange'],
]
/**
 * The ringing marks and the clock are joined before `placed`, so that they turn and scale as one,
 * with the clock painted over the marks. At strength 0.1 the gloom reaches about 34% in the
 * corners.
 */
const alarms = () => [
  gloom('#1c1440', 0.1),
  bothSides(ALARMS, (x, y, turn, scale, colour) => placed(ringing(62) + alarmClock(colour), x, y, { turn, scale })),
]

/**
 * The cord runs 200 up from the origin, long enough that at the places and sizes in `bellsAndEyes`
 * it leaves the screen at the top. It ends at -50, under the body whose top is at -54. The clapper
 * spans 33 to 59 and is painted before the rim, which ends at 44, so only its lower part peeps
 * out.
 */
const bell = () =>
  cord('M0 -200V-50', '#cf9468') +
  cel(E(10, 46, 13), 'orange', FINE) +
  cel('M-52 36Q-36 20 -36 -12Q-34 -54 0 -54T36 -12Q36 20 52 36Z', 'gold', { s: 9 }) +
  cel(R(-58, 28, 116, 16, 8), 'gold', FINE) +
  ringing(66)
/**
 * The pupils sit 5 to the right of the glowing eyes' middles, at -19 and 29 instead of -24 and 24.
 * On the left half this looks towards the middle of the screen, and through the mirroring in
 * `bothSides` the right half looks back at it.
 */
const watcher = () =>
  glow(-24, 0, 14, 17, '#ffe58a') + glow(24, 0, 14, 17, '#ffe58a') + fill(E(-19, 0, 5, 11) + E(29, 0, 5, 11), INK)

/**
 * The dark lumps are painted before the eyes, which would otherwise vanish beneath them. Three
 * pairs of eyes sit on lumps at the lower rim; the fourth, at height 300, has none and looks out
 * of the gloom alone. Each lump is seeded with its own x, so the three differ, while both sides
 * ask for the same seeds.
 */
const bellsAndEyes = () => [
  gloom('#1c0c34', 0.18),
  bothSides(
    [
      [70, 1050],
      [330, 1100],
      [590, 1130],
    ],
    (x, y) => at(x, y, fill(blob(230, 140, seeded(x), 12), '#1c1030', 0.9)),
  ),
  bothSides(
    [
      [90, 990, 1.2],
      [300, 1030, 0.9],
      [560, 1048, 0.7],
      [560, 300, 0.55],
    ],
    (x, y, size) => at(x, y, watcher(), 8, size),
  ),
  bothSides(
    [
      [560, 100, 14, 0.9],
      [740, 50, -12, 0.62],
      [30, 130, -16, 1],
    ],
    (x, y, turn, size) => at(x, y, bell(), turn, size),
  ),
]

/**
 * From back to front: the tint and the gloom, a town hanging upside down from the top, the bosses
 * with their ringing, and last the lower towns, which stand before the bosses. The flip turns the
 * upper town's ground line from 30 to -30, just off the screen. The ringing follows the boss's
 * height: for 200 at (130, 960) it lies at (150, 850) with size 100.
 */
const sleepless = () => [
  wash('#5a0f34', 0.16),
  gloom('#2a0620', 0.18),
  at(0, 0, town([-40, 1960, 30], '#2c1538', { size: 84, lit: 1 }), 0, 1, -1),
  tinted(
    '#2c1538',
    0.3,
    bothSides(
      [
        [130, 960, 200],
        [590, 1010, 130],
      ],
      (x, y, height) =>
        actor('boss-8813', [x, y, height], { aloft: true, turn: -12 }) +
        at(x + height * 0.1, y - height * 0.55, ringing(height * 0.5)),
    ),
  ),
  bothSides(
    [
      [-30, 330, 1110, 130],
      [300, 720, 1120, 96],
    ],
    (left, right, y, size) => town([left, right, y], '#2c1538', { size, lit: 1 }),
  ),
]

/** A ragged frame whose inner edge lies about `depth` from the screen's. */
function crust(depth, colour) {
  // The depth is also the seed, so the four crusts of `erosion`, each with another depth, do not
  // repeat one another's ragged line. A change of depth thus changes the shape of the edge as well
  // as its distance.
  const random = seeded(depth)
  // The inner edge has 120 points, one every 3 degrees, starting at the right and going once
  // round. The first opens the path with `M`, the others follow with `L`, and the `Z` after them
  // closes the ring.
  const edge = times(120, (i) => {
    // Raising cosine and sine to 0.55 bulges the circle into a rounded rectangle that follows the
    // screen: at 45 degrees both become about 0.83 instead of 0.71, which pushes the point into
    // the corner. The power is taken of the absolute value and the sign put back, because a
    // negative number to a broken power is NaN.
    const angle = (i / 120) * 2 * Math.PI
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)].map((value) => Math.sign(value) * Math.abs(value) ** 0.55)
    // With `random()` from 0 to 1 the inset runs from 0.55 to 1.25 times the depth. It counts from
    // half-axes of 1010 and 580, which lie 50 and 40 outside the screen. A depth of 135 gives 74
    // to 169, so at the sides the crust shows between about 24 and 119 wide.
    const inset = depth * (0.55 + random() * 0.7)
    return `${i ? 'L' : 'M'}${Math.round(960 + cos * (1010 - inset))} ${Math.round(540 + sin * (580 - inset))}`
  })
  // The path holds the outer rectangle and the inner edge, and `evenodd` keeps the inside empty
  // whichever way the two run round. The rectangle reaches 60 past the screen and must stay
  // outside the ragged edge, or filled and empty would swap there. The stroke in the same colour
  // thickens the crust by 7 and rounds its spikes.
  return `<path d="${rect(-60, -60, 2040, 1200)}${edge}Z" fill="${colour}" fill-rule="evenodd" stroke="${colour}" stroke-width="14" stroke-linejoin="round"/>`
}

/**
 * The crusts go from the deepest to the shallowest. Each later one is narrower and leaves a band
 * of the one before it visible on the inside; in the reverse order the wide ones would cover the
 * narrow ones. The rust spots keep to four strips along the rim, and the flakes come last, over
 * the whole screen.
 */
const erosion = () => [
  wash('#3a1650', 0.3),
  faint(0.3, crust(190, '#b98af0')),
  crust(135, RUST[0]),
  crust(95, '#8f4a40'),
  crust(50, RUST[1]),
  [
    [0, 0, 1920, 60],
    [0, 1020, 1920, 60],
    [0, 60, 70, 960],
    [1850, 61, 70, 960],
  ]
    .map((box) => rustSpots(box, 40))
    .join(''),
  flakes([0, 0, 1920, 1080], 70, ['#d9b8ff', '#b98af0']),
]

/**
 * The values are functions, so nothing is drawn until one is called. Each returns a list of pieces
 * of markup in painting order, back to front, which the caller has to join without changing the
 * order.
 */
export const overlays = {
  difficulty_1: pillowClouds,
  difficulty_2: coffee,
  difficulty_3: alarms,
  difficulty_4: bellsAndEyes,
  difficulty_5: sleepless,
  erosion,
}
