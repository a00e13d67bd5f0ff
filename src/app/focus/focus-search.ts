// The three ways in which a focus finds its widget. Ties always go to the candidate that comes first.
import { Utils } from '@/core/utils'
import { CANVAS_HEIGHT, CANVAS_WIDTH, Vec2, type XY } from '@/engine'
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

/** The neighbour in a direction along one axis. */
export function neighbour(from: UISelectable, direction: XY, candidates: Candidates): UISelectable | undefined {
  const origin = from.node.worldPosition
  const offset = ({ node }: UISelectable) => node.worldPosition.subtract(origin)
  const horizontal = direction.x !== 0
  const lineRank = (candidate: UISelectable) => {
    const aside = Math.abs(offset(candidate)[horizontal ? 'y' : 'x'])
    return aside < SAME_PLACE ? 0 : aside <= NEAR_LINE ? 1 : 2
  }
  const beyond = candidates.filter((candidate) => offset(candidate).dot(direction) > SAME_PLACE)
  const byLine = horizontal ? from.sameAndNearLineFirstH : from.sameAndNearLineFirstV
  return least(byLine ? least(beyond, lineRank) : beyond, ({ node }) => Utils.getNodeRectDistance(from.node, node))[0]
}
