// The first screen: the logo, the night before the horde, and the stone on which heroes are shown.
import { figures } from '../cast/cast.mjs'
import { cel, E, fill, INK, reset } from '../kit.mjs'
import { seeded } from '../places/shapes.mjs'
import { centred, group, inked, picture, star } from './draw.mjs'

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

/** A figure of the cast, `side` high, with its feet at the point. */
function standing(key, x, y, side) {
  const own = figures[key].size ?? 160
  return group(`translate(${x - side / 2} ${y - side * 0.89}) scale(${side / own})`, figures[key].draw())
}

function sky() {
  const random = seeded(11)
  const stars = Array.from({ length: 90 }, () => {
    const [x, y, size] = [random() * 1920, random() * 640, 2 + random() * 5]
    return size > 5.6 ? star(x, y, 14, 4, 0.4) : E(x, y, size * 0.7)
  })
  return [
    fill('M-20 -20H1940V1100H-20Z', '#2b1b57'),
    fill('M-20 300Q500 240 960 300T1940 280V1100H-20Z', '#3b2472'),
    fill('M-20 520Q520 440 1000 520T1940 480V1100H-20Z', '#54307f'),
    fill('M-20 660Q480 590 960 670T1940 620V1100H-20Z', '#7a3d86'),
    fill(stars.join(''), '#ffe9c9', 0.85),
  ].join('')
}

const moon = () =>
  fill(E(0, 0, 420), '#ffb37a', 0.1) +
  fill(E(0, 0, 370), '#ffb37a', 0.16) +
  fill(E(0, 0, 325), '#ffdf9e') +
  fill(E(18, 22, 292), '#ffd084', 0.55) +
  fill(E(-230, -110, 40) + E(190, -180, 30) + E(-270, 20, 22), '#f5b56c', 0.7)

function night() {
  reset()
  const crowd = [101, 401, 103, 301, 403, 102, 202, 302].flatMap((id, index) =>
    [40 + index * 90, 1880 - index * 90].map((x) => standing(`enemy-${id}`, x, 770, 170)),
  )
  const dusk =
    '<filter id="dusk"><feFlood flood-color="#43256e"/><feComposite in2="SourceAlpha" operator="in"/></filter>'
  // The giant stays in the night, so that the hero before him is seen first.
  const veil =
    '<filter id="veil" color-interpolation-filters="sRGB"><feColorMatrix values=".8 0 0 0 .06 0 .68 0 0 .02 0 0 .72 0 .14 0 0 0 1 0"/></filter>'
  return [
    sky(),
    group('translate(960 470)', moon()),
    `${dusk}<g filter="url(#dusk)">${crowd.join('')}</g>`,
    `${veil}<g filter="url(#veil)">${standing('boss-8806', 960, 730, 580)}</g>`,
    fill('M-20 760Q420 680 960 705T1940 740V1100H-20Z', '#3b2a5e'),
    fill('M-20 880Q520 800 1040 860T1940 850V1100H-20Z', '#2c1f4c'),
  ].join('')
}

const podium = () =>
  fill(E(0, 40, 320, 64), '#1b1030', 0.3) +
  inked('M-260 0v30a260 56 0 0 0 520 0v-30a260 56 0 0 0 -520 0Z', '#595b82', 6) +
  fill(E(0, 0, 260, 56), '#8f93b3') +
  fill(E(0, 4, 226, 38), '#a7abc8')

export const pictures = () => [
  picture('title_night', 1920, 1080, night(), { overhang: 20, group: PAGE, scale: 1 }),
  centred('logo', 1240, 360, logo(), { group: PAGE }),
  centred('podium', 660, 220, podium()),
]
