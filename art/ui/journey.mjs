// Scenery of the way between two days: the evening, and the old map with what is drawn on it.
import { E, fill, INK, line } from '../kit.mjs'
import { centred, IN_MENUS, inked, picture, WHITE } from './draw.mjs'

const [PAPER_WIDTH, PAPER_HEIGHT] = [1488, 748]
const SEPIA = '#a97b4c'

/** A rectangle whose edges wander by a few units. */
function tornSheet() {
  // Clockwise from the upper left. The tear moves an edge by at most 7.5 units, so the inset of 12
  // leaves room for the 4 that map_edge's line adds outside.
  const corners = [
    [12, 12],
    [PAPER_WIDTH - 12, 12],
    [PAPER_WIDTH - 12, PAPER_HEIGHT - 12],
    [12, PAPER_HEIGHT - 12],
  ]
  const points = corners.flatMap(([x, y], side) => {
    const [toX, toY] = corners[(side + 1) % corners.length]
    // Even sides are the long ones: 30 and 15 steps both give points about 48 units apart.
    const steps = side % 2 ? 15 : 30
    // The last step stops short of the next corner, which the following side adds as its own first
    // point.
    return Array.from({ length: steps }, (_, i) => {
      // Sines instead of chance: map_paper and map_edge each call this function and must get the
      // same outline.
      const tear = 4 * Math.sin(i * 2.1 + side) + 3.5 * Math.sin(i * i * 0.7 + side * 5)
      const [shiftX, shiftY] = side % 2 ? [tear, 0] : [0, tear]
      return `${(x + ((toX - x) * i) / steps + shiftX).toFixed(1)} ${(y + ((toY - y) * i) / steps + shiftY).toFixed(1)}`
    })
  })
  return `M${points.join('L')}Z`
}

/**
 * x is the middle, y the foot, and s scales it: at 1 the hill is 120 wide. The second shape shades
 * the right flank and ends on the same slope, so both need the same numbers there.
 */
const hill = (x, y, s) =>
  fill(`M${x - 60 * s} ${y}l${46 * s} ${-70 * s}q${14 * s} ${-14 * s} ${28 * s} 0l${46 * s} ${70 * s}Z`, '#dcb277') +
  fill(`M${x + 2 * s} ${y - 77 * s}q${8 * s} ${s} ${12 * s} ${7 * s}l${46 * s} ${70 * s}h${-50 * s}Z`, '#cb9c62')

/**
 * The trunk comes first, so that the crown covers its upper end.
 */
const tree = (x, y) =>
  fill(`M${x - 4} ${y - 6}h8v14h-8Z`, SEPIA) +
  fill(E(x, y - 26, 22, 26), '#c9b77a') +
  fill(E(x + 5, y - 22, 15, 20), '#b5a365')

const hut = (x, y) =>
  fill(`M${x - 22} ${y}v-30h44v30Z`, '#dcb277') +
  fill(`M${x - 31} ${y - 28}l31 -28l31 28Z`, '#c48a62') +
  fill(`M${x - 7} ${y}v-12a7 7 0 0 1 14 0v12Z`, SEPIA)

/** Every old map has its sea serpent. This one has dozed off. */
const serpent =
  fill(E(0, 22, 92, 24), '#c5cdb0') +
  line('M-66 22q12 -36 28 0M-22 22q14 -42 30 0M30 22q-2 -44 18 -46', 12, '#8fa683') +
  fill(E(56, -22, 19, 13), '#8fa683') +
  line('M51 -24q5 5 10 0', 3, '#55664f') +
  line('M76 -46h9l-9 10h9M62 -56h6l-6 7h6', 3, SEPIA)

/**
 * Starts above the paper and ends below its 748 units, so that no end of the river shows. It is
 * stroked twice, 44 and then 26 wide, which leaves a bank of 9 on either side.
 */
const RIVER = 'M70 -10Q190 190 100 340T230 760'
const ON_MAP = { group: 'route-map' }
/**
 * Content is drawn around (0, 0) and has to stay within 100 units sideways and 60 up or down.
 * Later pieces cover earlier ones, so those standing lower are passed last.
 */
const doodle = (name, ...content) => centred(`map_${name}`, 200, 120, content.join(''), ON_MAP)

export const pictures = () => [
  picture('dusk_wave', 1960, 80, fill('M0 50Q490 -20 980 44T1960 20V80H0Z', WHITE), { scale: 0.75, ...IN_MENUS }),
  centred('dusk_sun', 660, 660, fill(E(0, 0, 329), WHITE), { scale: 0.75, ...IN_MENUS }),
  picture('map_paper', PAPER_WIDTH, PAPER_HEIGHT, fill(tornSheet(), WHITE), { ...ON_MAP, scale: 0.5 }),
  picture('map_edge', PAPER_WIDTH, PAPER_HEIGHT, line(tornSheet(), 8, INK), ON_MAP),
  picture('map_river', 280, PAPER_HEIGHT, line(RIVER, 44, '#d9cfa8') + line(RIVER, 26, '#c5cdb0'), ON_MAP),
  doodle('hills', hill(40, 30, 0.8), hill(-28, 52, 1.1)),
  doodle('hill', hill(0, 44, 1)),
  doodle('wood', tree(-16, 2), tree(30, 22), tree(-28, 46)),
  doodle('trees', tree(-20, 24), tree(20, 42)),
  doodle('village', tree(56, 26), hut(-44, 30), hut(16, 46)),
  doodle('serpent', serpent),
  centred('map_dot', 24, 24, inked(E(0, 0, 7), '#ff5a4a'), ON_MAP),
  centred('map_halo', 156, 156, inked(E(0, 0, 71), '#ffe58a', 6), ON_MAP),
  centred('map_ring', 176, 176, line(E(0, 0, 76), 22) + line(E(0, 0, 76), 12, '#f2485a'), ON_MAP),
]
