// What tells the players apart. Player 1 is pointed: horns, cut corners, four arms. Player 2 is round: ears, rings.
import { C, cel, E, fill, INK, line } from '../kit.mjs'
import { between, box, centred, inked, inkedLine, picture, WHITE } from './draw.mjs'

const COLOURS = ['#ceffff', '#caffca']
const CREST = { sw: 10, s: 7, h: 3 }

/** Both are drawn around the upper left corner of the box that wears them. */
const horn = cel('M16 34Q-38 18 -34 -40Q-14 -12 44 -6Z', 'bone', CREST)
const ear = cel(E(14, 4, 29), 'green', CREST) + fill(E(14, 4, 14), C.pink[0])

/** The focus lies above its widget, so it is a ring; its box is 15 units wider than the widget on every side. */
function focusRing() {
  const size = 80
  const edge = (inset) => box(inset, inset, size - 2 * inset, size - 2 * inset, 36 - inset)
  return [
    picture('focus_ink', size, size, between(edge(-7), edge(12), INK), { slice: 38, overhang: 8 }),
    picture('focus_plate', size, size, between(edge(-1), edge(9), WHITE), { slice: 38, overhang: 2 }),
  ]
}

function frame(player) {
  const shape = box(0, 0, 112, 112, player ? 48 : 36, player ? 'round' : 'cut')
  const svg = fill(shape, player ? '#17332a' : '#16303a') + inkedLine(shape, COLOURS[player], 6, 6)
  return picture(`player_frame_${player}`, 112, 112, svg, { slice: 54, overhang: 10 })
}

function tag(player) {
  const shape = player ? box(-46, -27, 92, 54, 27) : 'M-46 0L-28 -27H28L46 0L28 27H-28Z'
  return centred(`player_tag_${player}`, 92, 54, inked(shape, COLOURS[player], 5), { overhang: 6 })
}

/** The aim cursor; `reach` shrinks while the button is down. */
function cursor(player, name, reach) {
  const [tip, base] = [reach + 20, reach]
  const arms = `M0 ${-tip}l10 20h-20ZM0 ${tip}l10 -20h-20ZM${-tip} 0l20 -10v20ZM${tip} 0l-20 -10v20Z`
  const body = player ? inkedLine(E(0, 0, base + 8), COLOURS[1], 8, 5) : inked(arms, COLOURS[0], 5)
  return centred(`cursor_${player}_${name}`, 84, 84, body + inked(E(0, 0, 3.5), COLOURS[player], 3))
}

function joystick() {
  const arrows = [0, 90, 180, 270].map(
    (angle) => `<path d="M0 -136l20 22h-40Z" fill="${WHITE}" opacity=".8" transform="rotate(${angle})"/>`,
  )
  return [
    centred('joystick_ring', 320, 320, fill(E(0, 0, 152), INK, 0.5) + line(E(0, 0, 152), 8, WHITE) + arrows.join('')),
    centred('joystick_knob', 128, 128, cel(E(0, 0, 58), 'bone', { sw: 8, s: 12, h: 5 })),
  ]
}

/** Without its root, which would show inside the focus ring. */
const rootless = (crest) =>
  `<clipPath id="outside"><path d="${box(-60, -60, 220, 220, 1)}${box(8, 8, 120, 120, 26)}" clip-rule="evenodd"/></clipPath><g clip-path="url(#outside)">${crest}</g>`

export const pictures = () => [
  centred('horn', 104, 104, rootless(horn)),
  centred('ear', 104, 104, rootless(ear)),
  ...focusRing(),
  ...[0, 1].flatMap((player) => [frame(player), tag(player), cursor(player, 'up', 15), cursor(player, 'down', 8)]),
  ...joystick(),
]
