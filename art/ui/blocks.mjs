// The stretchable layers of which blocks are stacked. Nearly all are white, and take their colour in the game.
import { E, fill, INK, line } from '../kit.mjs'
import { beams, between, box, centred, diamond, IN_MENUS, inked, picture, WHITE } from './draw.mjs'

/** The middle that is left to stretch between two fixed edges. */
const MIDDLE = 4
const RADII = Array.from({ length: 27 }, (_, i) => 2 + 2 * i)
const RIM_RADII = [16, 22, 24, 34, 40]

function roundBox(radius) {
  const size = 2 * radius + MIDDLE
  return picture(`box_${radius}`, size, size, fill(box(0, 0, size, size, radius), WHITE), {
    slice: radius,
    // A clear pixel around it keeps the edges of a tilted block smooth.
    overhang: 1,
  })
}

/** The light runs round the upper left corner and ends in a separate dot: that is what makes a block look glossy. */
function rim(radius) {
  const inset = 7
  const slice = [radius + 10, radius + 28, 2, radius + 2]
  const [width, height] = [slice[1] + slice[3] + MIDDLE, slice[0] + slice[2] + MIDDLE]
  const [turn, end] = [radius - inset, width - radius - 24]
  const path = `M${inset} ${radius + 6}v-6a${turn} ${turn} 0 0 1 ${turn} ${-turn}H${end}M${end + 14} ${inset}h4`
  return picture(`rim_${radius}`, width, height, line(path, 5, WHITE), { slice })
}

/** A card's border in three rings around a clear middle, whose edge hides the square corners of what lies beneath. */
function card(kind, corner, radius) {
  const [size, slice, lip] = [100, 48, 8]
  const outer = (height) => box(0, 0, size, height, radius, corner)
  const window = (inset) => box(inset, inset, size - 2 * inset, size - 2 * inset - lip, radius - inset / 2, corner)
  const ring = (name, svg, overhang) => picture(`card_${kind}_${name}`, size, size, svg, { slice, overhang })
  return [
    ring('ink', line(outer(size), 12) + between(outer(size), window(12), INK), 7),
    ring('lip', between(outer(size), window(8), WHITE)),
    ring('edge', between(outer(size - lip), window(8), WHITE)),
    ring('shape', fill(outer(size), WHITE)),
  ]
}

/** A luggage tag: pointed on the left. */
function chip() {
  const [width, height] = [44, 40]
  const shape = `M16 0H${width - 10}q10 0 10 10V${height - 10}q0 10 -10 10H16L0 ${height - 14}V14Z`
  const slice = [16, 12, 16, 28]
  return [
    picture('chip', width, height, fill(shape, WHITE), { slice }),
    picture('chip_ink', width, height, inked(shape, INK), { slice, overhang: 5 }),
  ]
}

/** The left end of a ribbon 100 high; its box begins at the tail's tip, and the cloth covers its last 22 units. */
function ribbonTail() {
  const shape = 'M84 0H0L28 50L0 100H84Z'
  return [
    picture('ribbon_tail', 84, 100, fill(shape, WHITE)),
    picture('ribbon_tail_ink', 84, 100, inked(shape, INK, 6), { overhang: 7 }),
    picture('ribbon_fold', 84, 100, inked('M62 78L84 100V74H62Z', '#3d1238'), { overhang: 5 }),
  ]
}

/** A speech bubble's tail, pointing down; its upper 18 units lie over the bubble's edge. */
function bubbleTail() {
  const shape = 'M0 0L39 56L52 0Z'
  return [
    picture('bubble_tail', 52, 56, fill(shape, WHITE)),
    picture('bubble_tail_ink', 52, 56, inked(shape, INK, 6), { overhang: 7 }),
  ]
}

function wallpaper() {
  const skull = (x, y) =>
    `M${x - 30} ${y - 4}q0 -30 30 -30t30 30q0 14 -12 18v16h-36v-16q-12 -4 -12 -18Z${E(x - 10, y - 4, 8, 9)}${E(x + 10, y - 4, 8, 9)}`
  const marks = diamond(43, 75, 28, 34) + skull(213, 75) + skull(128, 225) + diamond(298, 225, 28, 34)
  return picture('wallpaper', 340, 300, between(marks, '', WHITE), { tiled: true })
}

export const pictures = () => [
  ...RADII.map(roundBox),
  ...RIM_RADII.map(rim),
  ...card('talent', 'round', 30),
  ...card('ability', 'ticket', 22),
  ...card('weapon', 'cut', 24),
  picture('card_beams', 392, 176, fill(beams(196, 88, 260), WHITE)),
  centred('beams', 512, 512, fill(beams(0, 0, 256), WHITE), IN_MENUS),
  centred('disc', 256, 256, fill(E(0, 0, 127), WHITE)),
  ...chip(),
  ...ribbonTail(),
  ...bubbleTail(),
  picture('stitch', 24, 4, line('M2 2H16', 4, WHITE), { tiled: true }),
  picture('hatch', 36, 36, line('M-18 18L18 -18M-4 40L40 -4M18 54L54 18', 12, WHITE), { tiled: true }),
  wallpaper(),
]
