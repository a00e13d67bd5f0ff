// The pieces of the 24 rooms, a page for each, and small views of them for the menus.
import { fromDocument, texture } from '../describe.mjs'
import { fill, reset } from '../kit.mjs'
import { places } from '../places/places.mjs'
import { at, FOOT, SIDE, seeded, times } from '../places/shapes.mjs'

/**
 * The scene is laid out in units before the zoom: 960 / 0.7 is about 1371 wide and 540 / 0.7 about
 * 771 high.
 */
const VIEW = { width: 960, height: 540, zoom: 0.7 }
/**
 * Each id here and in CHAPTER_MAPS must be a key of places, because view reads the room's lists
 * without a check.
 */
const ROUTE_MAPS = [1001, 1002, 1003, 2001, 2002, 2003, 3001, 3002, 3003, 4001, 4002, 4003, 5001, 6604, 9999]
/** The place that stands for each chapter. */
const CHAPTER_MAPS = { 1: 1001, 2: 2002, 3: 3002, 4: 4001, 5: 5001, 6: 6604, 9999: 9999 }
const ON_ITS_FOOT = [0.5, 0]

/**
 * The kit is reset once for a whole room, not for each piece, and the pieces are then drawn in the
 * order of the list below.
 */
function pieces([id, place]) {
  reset()
  const piece = (name, draw, more) => ({
    name: `places/${id}/${name}`,
    ...fromDocument(draw()),
    group: `place-${id}`,
    ...more,
  })
  // Names carry the index in the room's list (patch0, decal0, prop0), so reordering a list renames
  // its pictures. Patches may be missing; decals and props may be empty but must be there.
  return [
    ...['tile', 'beyond', 'rim', 'side'].map((name) => piece(name, place[name], { tiled: true })),
    piece('corner', place.corner, { anchor: ON_ITS_FOOT }),
    ...(place.patches ?? []).map((draw, index) => piece(`patch${index}`, draw, { scale: 0.6 })),
    ...place.decals.map((draw, index) => piece(`decal${index}`, draw)),
    ...place.props.map((draw, index) => piece(`prop${index}`, draw, { anchor: ON_ITS_FOOT })),
  ]
}

/** A stretch of the room's upper edge with its props before it. */
function view(id) {
  reset()
  const place = places[id]
  // The seed is the id, so a room that serves both as route map and as chapter map is scattered
  // alike in both. The values are used up in the order in which scene is built; one more call to
  // random() shifts all that is scattered after it.
  const random = seeded(id)
  const [width, height, horizon] = [VIEW.width / VIEW.zoom, VIEW.height / VIEW.zoom, 230]
  // Here x is the middle of the picture and y its lower edge: one 100 wide and 60 high, standing
  // at 300, 230, has its upper left corner at 250, 170.
  const standing = (draw, x, y) => {
    const picture = fromDocument(draw())
    return at(
      x - picture.width / 2,
      y - picture.height,
      `<svg width="${picture.width}" height="${picture.height}">${picture.svg}</svg>`,
    )
  }
  // Three copies stand SIDE - 2 apart, so pieces as wide as SIDE overlap by 2 units and leave no
  // seam.
  const row = (draw, y) => times(3, (column) => standing(draw, (column + 0.5) * (SIDE - 2), y))
  const pick = (list) => list[Math.floor(random() * list.length)]
  // Five props would stand about 274 apart, the first at 137. Without props this is Infinity, but
  // then nothing uses it.
  const spacing = width / place.props.length
  // Later parts cover earlier ones: the ground hides what hangs below the horizon, and the props
  // come last, over the rim. Props with an even index have their foot at 420, the others at 650.
  const scene =
    row(place.beyond, horizon) +
    fill(`M0 ${horizon}H${width}V${height}H0Z`, place.ground) +
    row(place.tile, horizon + SIDE) +
    (place.patches ?? []).map((draw) => standing(draw, random() * width, horizon + 280 + random() * 400)).join('') +
    times(26, () => standing(pick(place.decals), random() * width, horizon + 60 + random() * (height - horizon))) +
    row(place.rim, horizon + FOOT) +
    place.props
      .map((draw, index) => standing(draw, (index + 0.5) * spacing, horizon + (index % 2 ? 420 : 190)))
      .join('')
  return { svg: at(0, 0, scene, 0, VIEW.zoom), width: VIEW.width, height: VIEW.height }
}

/**
 * Views are grouped by the thousands of the place, not by the chapter's number: map_1 shows 1001
 * and shares views-1 with the route maps 1001 to 1003.
 */
export const pictures = () => [
  ...Object.entries(places).flatMap(pieces),
  ...ROUTE_MAPS.map((id) => ({
    name: texture(`map_${id}`, 'module/battle_map/texture'),
    ...view(id),
    group: `views-${Math.floor(id / 1000)}`,
  })),
  ...Object.entries(CHAPTER_MAPS).map(([chapter, id]) => ({
    name: texture(`map_${chapter}`, 'module/main/texture_single'),
    ...view(id),
    group: `views-${Math.floor(id / 1000)}`,
  })),
]
/**
 * The counts come from the same lists as the names in pieces, so a count of 3 decals stands for
 * decal0 to decal2. Missing patches count as 0.
 */
export const tables = () => ({
  places: {
    foot: FOOT,
    places: Object.fromEntries(
      Object.entries(places).map(([id, { patches = [], decals, props }]) => [
        id,
        { patches: patches.length, decals: decals.length, props: props.length },
      ]),
    ),
  },
})
