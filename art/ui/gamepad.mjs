// The controls of a gamepad, under the numbers that bindings store.
import { C, E, fill, INK, line } from '../kit.mjs'
import { box, centred, inked, WHITE } from './draw.mjs'

const GREY = C.stone[0]

/**
 * The text goes into the markup as it is, so it must not hold characters such as < or &. The
 * anchor centres it only sideways; the baseline at y 9 does the rest.
 */
const letters = (text) =>
  `<text y="9" font-family="Nunito" font-weight="900" font-size="26" text-anchor="middle" fill="${WHITE}" stroke="${INK}" stroke-width="7" stroke-linejoin="round" paint-order="stroke">${text}</text>`

/**
 * The colour has to be a key of C: any other name throws as soon as the module loads.
 */
const face = (text, colour) => inked(E(0, 0, 22), C[colour][0]) + letters(text)
const stick = (text) => inked(E(0, 0, 22), C.stone[1]) + fill(E(0, -1, 17), GREY) + letters(text)
const shoulder = (text) => inked('M-27 18V0Q-27 -20 0 -20Q27 -20 27 0V18Z', GREY) + letters(text)
const menu = (mark) => inked(box(-25, -17, 50, 34, 17), GREY) + line(mark, 4, WHITE)

/**
 * The position is the number in the picture's name: A is 4, L1 is 8. Inserting or reordering
 * entries would show wrong signs for stored bindings.
 */
const CONTROLS = [
  menu('M-9 0H9'),
  stick('L'),
  stick('R'),
  inked('M-8 -22H8V-8H22V8H8V22H-8V8H-22V-8H-8Z', GREY),
  face('A', 'green'),
  face('B', 'red'),
  face('X', 'blue'),
  face('Y', 'gold'),
  shoulder('L1'),
  shoulder('L2'),
  shoulder('R1'),
  shoulder('R2'),
  menu('M-10 -8H10M-10 0H10M-10 8H10'),
  menu('M-11 3V-9H4M-3 -1H12V10H-3Z'),
]

/**
 * The name is set after the spread to replace the one from centred, which would begin with "ui/".
 */
export const pictures = () =>
  CONTROLS.map((svg, i) => ({ ...centred('', 64, 56, svg), name: `common/texture_load/gamepad_${i}` }))
