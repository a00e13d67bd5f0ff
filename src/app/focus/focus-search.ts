// The three ways in which a focus finds its widget. Ties always go to the candidate that comes first.
import { Utils } from '@/core/utils'
import { CANVAS_HEIGHT, CANVAS_WIDTH, clamp, type Node, Vec2, type XY } from '@/engine'
import type { UISelectable } from './ui-selectable'

const NEAR_LINE = 100
/** Places that layouts have summed up differ by rounding. */
const SAME_PLACE = 0.01
const UPPER_RIGHT: XY = { x: CANVAS_WIDTH, y: CANVAS_HEIGHT }

type Candidates = readonly UISelectable[]

/** All candidates that share the lowest measure. */
function least(candidates: Candidates, measure: (candidate: UISelectable) => number): Candidates {
  const measures = candidates.map(measure)
  const lowest = Math.min(...measures)
  return candidates.filter((_, index) => measures[index] === lowest)
}

export function nearestTo(point: XY, candidates: Candidates): UISelectable | undefined {
  return least(candidates, ({ node }) => Vec2.distanceSquared(node.worldPosition, point))[0]
}

export function mostImportant(player: number, candidates: Candidates): UISelectable | undefined {
  const wanted = candidates.filter((candidate) => candidate.getPriority(player) >= 0)
  return nearestTo(
    UPPER_RIGHT,
    least(wanted, (candidate) => -candidate.getPriority(player)),
  )
}

function holds(above: Node, node: Node | null): boolean {
  return node !== null && (node === above || holds(above, node.parent))
}

/** What a list has scrolled away stands at the list's edge for whoever is not in that list. */
function placeSeenFrom(from: Node, node: Node): Vec2 {
  const place = node.worldPosition
  for (let above = node.parent; above && !holds(above, from); above = above.parent) {
    if (!above.mask?.running) continue
    const { left, bottom, width, height } = above.box
    const { x, y } = above.toLocal(place)
    above.toWorld({ x: clamp(x, left, left + width), y: clamp(y, bottom, bottom + height) }, place)
  }
  return place
}

/** The neighbour in a direction along one axis. Those in sight come first. */
export function neighbour(from: UISelectable, direction: XY, candidates: Candidates): UISelectable | undefined {
  const isInSight = ({ node }: UISelectable) =>
    Vec2.distance(placeSeenFrom(from.node, node), node.worldPosition) < SAME_PLACE
  return nearestBeyond(from, direction, candidates.filter(isInSight)) ?? nearestBeyond(from, direction, candidates)
}

function nearestBeyond(from: UISelectable, direction: XY, candidates: Candidates): UISelectable | undefined {
  const origin = from.node.worldPosition
  const offset = ({ node }: UISelectable) => placeSeenFrom(from.node, node).subtract(origin)
  const horizontal = direction.x !== 0
  const lineRank = (candidate: UISelectable) => {
    const aside = Math.abs(offset(candidate)[horizontal ? 'y' : 'x'])
    return aside < SAME_PLACE ? 0 : aside <= NEAR_LINE ? 1 : 2
  }
  const beyond = candidates.filter((candidate) => offset(candidate).dot(direction) > SAME_PLACE)
  const byLine = horizontal ? from.sameAndNearLineFirstH : from.sameAndNearLineFirstV
  return least(byLine ? least(beyond, lineRank) : beyond, ({ node }) => Utils.getNodeRectDistance(from.node, node))[0]
}
