// Puts the cast and the props of the rooms into a scene: posed, at any size, in the scene's light.
import { figures } from '../cast/cast.mjs'
import { fromDocument } from '../describe.mjs'
import { cel, E, eyesAsleep, fill, INK, line } from '../kit.mjs'
import { places } from '../places/places.mjs'
import { at, mix } from '../places/shapes.mjs'

/** The widest stroke that is an outline; wider ones are arms, cords and sticks. */
const WIDEST_OUTLINE = 7
/** Up to this size a drawing keeps its own outline. */
const PLAIN_SCALE = 1.15

/** The drawing with its foot at the point. Enlarged, its outline grows slower than it does. */
export function placed(markup, x, y, { scale = 1, flip = false, turn = 0 } = {}) {
  const thinning = Math.min(1, (PLAIN_SCALE / scale) ** 0.6)
  const outline = new RegExp(`stroke="${INK}" stroke-width="([\\d.]+)"`, 'g')
  const thinned = markup.replace(outline, (whole, width) =>
    width > WIDEST_OUTLINE ? whole : `stroke="${INK}" stroke-width="${(width * thinning).toFixed(2)}"`,
  )
  return at(x, y, thinned, turn, flip ? -scale : scale, scale)
}

/** Every colour moved towards one: distance, night, and at 1 a silhouette. */
export const tinted = (colour, share, ...markup) =>
  markup
    .join('')
    .replace(/<mask.*?<\/mask>|(?<=")#(?:[\da-f]{6}|fff)(?=")/gi, (found) =>
      found.startsWith('<') ? found : mix(found === '#fff' ? '#ffffff' : found, colour, share),
    )

export const faint = (opacity, ...markup) => `<g opacity="${opacity}">${markup.join('')}</g>`

/** Replaces what a part holds by `change`: markup, or a function of what it held. */
function changePart(markup, [part, change]) {
  const opening = new RegExp(`<g id="${part}"[^>]*>`).exec(markup)
  if (!opening) throw new Error(`The figure has no part "${part}"`)
  const from = opening.index + opening[0].length
  let depth = 1
  const closing = [...markup.slice(from).matchAll(/<g[ >]|<\/g>/g)].find(
    ([tag]) => (depth += tag === '</g>' ? -1 : 1) === 0,
  )
  const to = from + closing.index
  return (
    markup.slice(0, from) + (typeof change === 'string' ? change : change(markup.slice(from, to))) + markup.slice(to)
  )
}

const staring = (x, y, [dx, dy]) =>
  fill(E(x, y, 10.5, 12), '#fff') + line(E(x, y, 10.5, 12), 3.5) + fill(E(x + dx * 4.5, y + dy * 5, 4.6, 5.2), INK)

/** Eyes for the `eyes` of a pose; each takes the figure's own `[x1, x2, y]`. */
export const EYES = {
  shut: eyesAsleep,
  happy: (x1, x2, y) => line(`M${x1 - 8} ${y + 4}q8 -12 16 0M${x2 - 8} ${y + 4}q8 -12 16 0`, 5),
  straining: (x1, x2, y) => line(`M${x1 - 7} ${y - 6}l13 6l-13 6M${x2 + 7} ${y - 6}l-13 6l13 6`, 4.5),
  staring:
    (...towards) =>
    (x1, x2, y) =>
      staring(x1, y, towards) + staring(x2, y, towards),
}

/**
 * A figure of the cast, `height` high, with its feet at the point. `parts` replaces parts by name; `behind` and
 * `holding` are drawn in the figure's own box. It throws a shadow unless it is `aloft`.
 */
export function actor(key, [x, y, height], { eyes, parts = {}, behind = '', holding = '', aloft, ...stance } = {}) {
  const figure = figures[key]
  const side = figure.size ?? 160
  const changes = Object.entries(eyes ? { eyes: eyes(...figure.eyes), ...parts } : parts)
  const drawing = behind + changes.reduce(changePart, figure.draw()) + holding
  const shadow = aloft ? '' : fill(E(x, y + height * 0.02, height * 0.36, height * 0.06), '#1b1030', 0.3)
  return shadow + placed(at(-side / 2, -side * 0.885, drawing), x, y, { scale: height / side, ...stance })
}

/** Room and number of the props that the scenes borrow. */
const PROPS = {
  appleTree: [1001, 0],
  picnic: [1001, 1],
  parasol: [1001, 2],
  deckchair: [1001, 3],
  booth: [1002, 0],
  horse: [1002, 1],
  balloons: [1002, 3],
  table: [1003, 1],
  grill: [1003, 2],
  logs: [1003, 3],
  lampStall: [2001, 0],
  lanternPole: [2001, 1],
  lampCrate: [2001, 2],
  chimney: [2001, 3],
  dormer: [2002, 0],
  catChimney: [2002, 1],
  washing: [2002, 2],
  spotlight: [2003, 1],
  ship: [3001, 0],
  starBlock: [3001, 1],
  slipper: [3001, 2],
  rings: [3001, 3],
  duck: [3002, 0],
  fishBlock: [3002, 2],
  dollhouse: [3003, 0],
  nightLight: [3003, 2],
  scrap: [4001, 0],
  brassGear: [4001, 1],
  ladder: [4001, 2],
  oilCan: [4001, 3],
  boiler: [4002, 0],
  valve: [4002, 1],
  rustyGear: [4002, 3],
  sheetedClock: [5001, 0],
  present: [5001, 1],
  oneStep: [5001, 2],
  target: [6604, 0],
  strawDravok: [9999, 0],
  vaultingBox: [9999, 1],
  balls: [9999, 2],
}

export function prop(name, [x, y, scale = 1], stance) {
  const [room, index] = PROPS[name]
  const { svg, width, height } = fromDocument(places[room].props[index]())
  return placed(at(-width / 2, 18 - height, svg), x, y, { scale, ...stance })
}

/** An arm along a path that ends in a hand at the point. */
export const reaching = (path, [x, y], cloth = '#607bd6', skin = 'skin') =>
  line(path, 22) + line(path, 13, cloth) + cel(E(x, y, 9), skin, { sw: 5, s: 4, h: 2 })
