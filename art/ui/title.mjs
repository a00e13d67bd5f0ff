// The logo, and the stone on which heroes are shown.
import { cel, E, fill, INK } from '../kit.mjs'
import { centred, group, IN_MENUS, inked } from './draw.mjs'

const PAGE = 'title-scene'
const LETTER_SIZE = 190
/** Each letter's middle, how far it sinks, and its tilt. */
const LETTERS = [
  ['Q', -510, 21, -7],
  ['U', -366, -8, -3],
  ['O', -200, 0, 0],
  ['R', -35, -13, 3],
  ['V', 95, 13, -4],
  ['A', 235, -8, 4],
  ['N', 378, 8, -3],
  ['E', 504, -17, 6],
]

/** The O is the eye of the horned giant. */
function eye(x, y) {
  const horn = (side) =>
    cel(`M${22 * side} -30Q${66 * side} -36 ${58 * side} -86Q${42 * side} -56 0 -50Z`, 'bone', { sw: 10 })
  return group(
    `translate(${x} ${y}) scale(1.82)`,
    horn(-1),
    horn(1),
    fill(E(0, 8, 54), INK),
    fill(E(0, 7, 45), '#ff8a3a'),
    fill(E(0, 2, 44), '#ffe58a'),
    fill(E(0, 4, 33), INK),
    fill(E(0, 4, 28), '#fffdf4'),
    fill(E(3, 6, 17, 19), '#ff5a3c'),
    fill(E(3, 6, 8, 13), INK),
    fill(E(-3, -3, 5, 6), '#ffffff'),
  )
}

function logo() {
  const letter = ([sign, x, y, tilt], drop, colour, ink = 0) =>
    `<text transform="rotate(${tilt} ${x} ${y})" x="${x}" y="${y + 60 + drop}" font-family="Nunito" font-weight="900" font-size="${LETTER_SIZE}" text-anchor="middle" fill="${colour}" stroke="${INK}" stroke-width="${ink}" stroke-linejoin="round">${sign}</text>`
  const ink = (one) => letter(one, 21, INK, 48) + letter(one, 0, INK, 48) + fill(E(one[1], one[2], 44), INK)
  const face = (one, index) =>
    one[0] === 'O'
      ? eye(one[1], one[2])
      : letter(one, 0, INK, 8) + letter(one, 13, '#ff8a3a') + letter(one, 0, index % 2 ? '#ffe58a' : '#fff6d8')
  // The ink of all letters comes first, so that none bites into its neighbour.
  return LETTERS.map(ink).join('') + LETTERS.map(face).join('')
}

const podium = () =>
  fill(E(0, 40, 320, 64), '#1b1030', 0.3) +
  inked('M-260 0v30a260 56 0 0 0 520 0v-30a260 56 0 0 0 -520 0Z', '#595b82', 6) +
  fill(E(0, 0, 260, 56), '#8f93b3') +
  fill(E(0, 4, 226, 38), '#a7abc8')

export const pictures = () => [
  centred('logo', 1240, 360, logo(), { group: PAGE }),
  centred('podium', 660, 220, podium(), IN_MENUS),
]
