// What the panels of all stories share: their frame, and Tam.
import { cel, E, fill, INK, line, R, rot } from '../kit.mjs'
import { at } from '../places/shapes.mjs'
import { actor, reaching } from '../scenes/actors.mjs'
import { rect } from '../scenes/scenery.mjs'
import { cord, envelope, MEDIUM, shiningEnvelope } from '../scenes/things.mjs'
import { between } from '../ui/draw.mjs'

export const PANEL_HEIGHT = 450
/** A chapter's page has two panels a row. */
export const CHAPTER_WIDTH = 890
export const WHOLE = [0, 0, CHAPTER_WIDTH, PANEL_HEIGHT]

/** The scene behind a paper rim. The picture's own edge cuts it off: the renderer fails on a clip around so much. */
export function framed(width, scene) {
  const [rim, view] = [rect(0, 0, width, PANEL_HEIGHT), R(12, 12, width - 24, PANEL_HEIGHT - 24, 14)]
  return scene.join('') + between(rim, view, '#fff0cf') + line(rim, 8) + line(view, 4)
}

export const turned = (angle, x, y) => (markup) => rot(angle, x, y, markup)

const MOUTHS = {
  open: fill(E(92, 86, 5, 6), INK),
  worried: line('M84 87q4 -4 8 0t8 0', 3.5),
  set: line('M85 86H99', 3.5),
}

const leg = (path, [x, y], tilt) => cord(path, '#3d439b', 8) + rot(tilt, x, y, cel(E(x + 2, y, 12, 8), 'brown', MEDIUM))
const backLeg = () => leg('M74 126L60 139', [58, 141], 32)

/** Parts of Tam for each thing that she does. They are drawn anew for each panel, whose clip paths have their own ids. */
const DOING = {
  standing: () => ({}),
  walking: () => ({ 'leg-f': backLeg(), 'leg-b': leg('M98 126L110 140', [113, 142], -18) }),
  showing: () => ({
    letter: '',
    'arm-f': at(170, 84, shiningEnvelope(), -10, 0.52) + reaching('M108 110L138 104', [142, 102]),
  }),
  climbing: () => ({
    'leg-f': backLeg(),
    'leg-b': leg('M98 126H122', [128, 130], -30),
    'arm-f': reaching('M108 108Q134 104 140 80', [141, 74]),
  }),
  pushing: () => ({ 'leg-f': backLeg(), 'arm-f': reaching('M106 110L142 98', [146, 96]) }),
  clutching: () => ({
    letter: '',
    'arm-f': at(96, 118, envelope(), -8, 0.48) + reaching('M118 112L124 120', [124, 122]),
  }),
}

export const tam = (place, doing, { mouth, parts, ...pose } = {}) =>
  actor('chara-101', place, { ...pose, parts: { ...DOING[doing](), ...(mouth && { face: MOUTHS[mouth] }), ...parts } })
