// What is drawn on the paper and never moves: the landscape and the roads.
import { lerp, type Node, node, Random, Vec2, type XY } from '@/engine'
import { picture, plate } from '@/ui/kit'
import { COLUMN_WIDTH, columnX, type Stop } from './route-plan'

const DOODLES = ['hills', 'wood', 'hill', 'trees', 'hills', 'village', 'wood', 'hill', 'trees'] as const
const DOODLE_ROWS = [296, -280]
const SERPENT_LAYER = 0
const LAYERS_PER_RIVER = 6
/** Roads end this far from the middle of a node. */
const CLEARANCE = 58
const ARCH = 26

/** The same at every opening: it rolls with a generator of its own. */
export function landscape(layerCount: number, seed: number): Node {
  // Each roll advances this one generator, so a roll added, dropped or moved changes the drawings
  // that come after it.
  const random = new Random(seed)
  const drawings: Node[] = []
  for (let layer = -1; layer <= layerCount; layer++) {
    const x = columnX(layer + 0.5)
    // A river takes the whole gap between two columns, at layers 2, 8, 14 and so on, and leaves no
    // room for doodles.
    if (layer % LAYERS_PER_RIVER === 2) {
      drawings.push(picture('River', 'map_river', { x, scale: [random.next() < 0.5 ? 1 : -1, 1] }))
      continue
    }
    for (const [side, y] of DOODLE_ROWS.entries()) {
      const isLake = layer === SERPENT_LAYER && side === 1
      // The + 1 keeps the term from going negative at layer -1. With seed 0, layer 3 has 8, trees,
      // in the upper row and 13 % 9 = 4, hills, in the lower.
      const name = isLake ? 'serpent' : DOODLES[(seed + 2 * (layer + 1) + side * 5) % DOODLES.length]
      const place = { x: x + random.randomInRange(-0.15, 0.15) * COLUMN_WIDTH, y: y + random.randomInRange(-22, 12) }
      drawings.push(picture('Doodle', `map_${name}`, place))
    }
  }
  return node('Landscape', {}, drawings)
}

interface RoadStyle {
  spacing: number
  mark(place: XY & { angle: number }): Node
}

const ROADS = {
  open: { spacing: 32, mark: (place) => picture('Dot', 'map_dot', place) },
  walked: { spacing: 12, mark: (place) => plate('Step', '#8a4f3a', 4, { ...place, size: [22, 10] }) },
  other: { spacing: 26, mark: (place) => plate('Dash', '#c0905c', 4, { ...place, size: [13, 8] }) },
} satisfies Record<string, RoadStyle>

/**
 * Roads from a node that was not chosen, and those to a branch that was passed by, end up as
 * dashes.
 */
function styleOf(from: Stop, to: Stop): RoadStyle {
  if (from.wasChosen && to.wasChosen) return ROADS.walked
  return from.wasChosen && to.isOpen ? ROADS.open : ROADS.other
}

function road(from: Stop, to: Stop): Node {
  const { spacing, mark } = styleOf(from, to)
  const length = Vec2.from(to).subtract(from).length()
  const pointAt = (distance: number) => {
    // The added height is a parabola: 0 at both ends and 4 * 26 * 0.25 = 26 halfway.
    const share = distance / length
    return new Vec2(lerp(from.x, to.x, share), lerp(from.y, to.y, share) + 4 * ARCH * share * (1 - share))
  }
  // The spacing gives way so that the last mark ends exactly at the clearance: an open road of 300
  // has 184 / 32, rounded to 6 gaps, and 7 marks. At least one gap is kept, as the share below
  // divides by it.
  const gaps = Math.max(1, Math.round((length - 2 * CLEARANCE) / spacing))
  const marks = Array.from({ length: gaps + 1 }, (_, i) => {
    const distance = lerp(CLEARANCE, length - CLEARANCE, i / gaps)
    const { x, y } = pointAt(distance)
    // Taken from a point one unit further along the curve, so the marks turn with the arch instead
    // of lying parallel to the straight line.
    const heading = pointAt(distance + 1).subtract({ x, y })
    return mark({ x, y, angle: 90 - heading.bearing() })
  })
  return node('Line', {}, marks)
}

/** A link to a node that the next layer lacks is left out. */
export function roads(layers: Stop[][]): Node {
  // Layers and ids count from 1 but the arrays from 0, so layers[from.layer] is already the next
  // layer: link 2 from layer 3 is layers[3][1].
  const linksOf = (from: Stop) => from.nextIds.flatMap((id) => layers[from.layer]?.[id - 1] ?? [])
  return node(
    'Roads',
    {},
    layers.flat().map((from) => linksOf(from).map((to) => road(from, to))),
  )
}
