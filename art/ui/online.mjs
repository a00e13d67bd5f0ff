// The lobby, its two popups and the ping indicator.
import { cel } from '../kit.mjs'
import { box, IN_MENUS, inked, inkedLine, picture, sign, WHITE } from './draw.mjs'

const white = (path) => `<path d="${path}" fill="${WHITE}" fill-rule="evenodd"/>`
const dot = (x, y, r) => `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`

/** Lies on its side, the open end to the left. */
const tinCan = () =>
  cel(box(8, 4, 52, 44, 9), 'steel', { sw: 5, s: 8, h: 3 }) +
  cel(box(24, 4, 22, 44, 1), 'red', { sw: 4, s: 5, h: 2 }) +
  cel('M2 26a8 22 0 1 0 16 0a8 22 0 1 0-16 0Z', 'steel', { sw: 5, s: 7, h: 0 })

/** The glyphs draw only the sea, so the land is a disc underneath. */
function globe(name, glyph) {
  const sea = sign(name, glyph, 'blue')
  return { ...sea, svg: inked(dot(36, 36, 29), '#8fe07a', 3) + sea.svg, scale: 3, ...IN_MENUS }
}

export const pictures = () => [
  picture('ping_p2p_icon', 32, 32, white('M2 6H19V0L32 9L19 18V12H2ZM30 20H13V14L0 23L13 32V26H30Z')),
  picture(
    'ping_socket_icon',
    32,
    32,
    white([2, 18].map((y) => box(0, y, 32, 13, 4) + dot(7, y + 6.5, 2.6) + box(15, y + 5, 12, 3, 1.5)).join('')),
  ),
  picture('tin_can', 64, 52, tinCan(), { overhang: 4, scale: 2 }),
  picture('tin_string', 240, 60, inkedLine('M4 6C50 62 100 60 122 40S104 8 102 30S190 66 236 6', '#fff4d8', 4, 3), {
    overhang: 4,
    scale: 2,
    ...IN_MENUS,
  }),
  { ...sign('test_server', 'round-bottom-flask', 'green'), scale: 3, ...IN_MENUS },
  globe('east_server', 'earth-asia-oceania'),
  globe('west_server', 'earth-america'),
]
