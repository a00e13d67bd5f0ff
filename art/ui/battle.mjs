// What the HUD lays over the field, and the signs of its buttons.
import { C, cel, E, fill, INK, line } from '../kit.mjs'
import { between, box, centred, inkedLine, picture, sign, WHITE } from './draw.mjs'

/** The screen at a quarter of its size: soft things bear stretching. */
const [WIDTH, HEIGHT] = [480, 270]

const vignette =
  `<radialGradient id="edge" r=".72"><stop offset=".52" stop-color="${WHITE}" stop-opacity="0"/>` +
  `<stop offset=".78" stop-color="${WHITE}" stop-opacity=".42"/><stop offset="1" stop-color="${WHITE}" stop-opacity=".92"/></radialGradient>` +
  fill(`M0 0H${WIDTH}V${HEIGHT}H0Z`, 'url(#edge)')

/** A narrow glow along all four edges, a tenth of the height deep. */
function screenRim(depth = 27) {
  const rings = Array.from({ length: depth }, (_, step) => {
    const opacity = (0.9 * (1 - step / depth) ** 2).toFixed(3)
    const box = `x="${step + 0.5}" y="${step + 0.5}" width="${WIDTH - 2 * step - 1}" height="${HEIGHT - 2 * step - 1}"`
    return `<rect ${box} fill="none" stroke="${WHITE}" stroke-opacity="${opacity}"/>`
  })
  return rings.join('')
}

/** Needles that point at the middle from beyond the edges, in uneven steps and lengths. */
function speedLines(count = 44) {
  const at = (angle, reach) =>
    `${(Math.cos(angle) * reach * WIDTH).toFixed(1)} ${(Math.sin(angle) * reach * HEIGHT).toFixed(1)}`
  const needle = (_, i) => {
    const angle = ((i + 0.4 * Math.sin(i * 12.9)) * 2 * Math.PI) / count
    return `M${at(angle, 0.44 + 0.07 * Math.sin(i * 7.3))}L${at(angle - 0.012, 0.75)}L${at(angle + 0.012, 0.75)}Z`
  }
  return fill(Array.from({ length: count }, needle).join(''), WHITE, 0.6)
}

/** Its outermost 20 units lie beyond the screen. */
function windowFrame(side = 200) {
  const edge = (inset) => box(inset, inset, side - 2 * inset, side - 2 * inset, 76 - inset)
  const outside = `M0 0H${side}V${side}H0Z`
  const svg =
    between(outside, edge(40), INK) + between(outside, edge(35), '#8a5236') + between(outside, edge(29), '#c98b52')
  return picture('window_frame', side, side, svg, { slice: 84 })
}

/** Few and large shapes: it has to read at a glance from the edge of the screen. */
const bossSkull =
  cel('M-26 0Q-26 -26 0 -26Q26 -26 26 0Q26 12 16 15V22Q16 27 11 27H-11Q-16 27 -16 22V15Q-26 12 -26 0Z', 'bone', {
    sw: 5,
    s: 4,
    h: 1,
  }) +
  fill('M-19 -8L-4 -2Q-4 8 -12 8Q-20 7 -19 -8ZM19 -8L4 -2Q4 8 12 8Q20 7 19 -8ZM0 7L4 14H-4Z', INK) +
  line('M-6 20V26M6 20V26', 3.5)

const crosshair = inkedLine(`${E(0, 0, 21)}M0 -30V-13M0 30V13M-30 0H-13M30 0H13M0 0v.1`, C.gold[0], 7, 4)

export const pictures = () => [
  picture('vignette', WIDTH, HEIGHT, vignette, { tiled: true }),
  picture('screen_rim', WIDTH, HEIGHT, screenRim(), { tiled: true }),
  centred('speed_lines', WIDTH, HEIGHT, speedLines(), { scale: 2, group: 'speed-lines' }),
  windowFrame(),
  centred('boss_skull', 64, 64, bossSkull),
  centred('sign_aim', 76, 76, crosshair),
  sign('dash', 'wingfoot', 'white'),
  sign('emote', 'drama-masks', 'pink'),
]
