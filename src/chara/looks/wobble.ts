import { type Node, type Tween, tween } from '@/engine'

const STEP_SECONDS = 0.04
/** How much wider and lower, and how far up, at each swing. */
const SWINGS = [
  { squash: 0.2, rise: -4 },
  { squash: -0.15, rise: 3 },
  { squash: 0.1, rise: -2 },
  { squash: -0.05, rise: 1 },
]

/** An unstarted tween that shakes the node like a pudding around the place where it rests now. */
export function wobble(node: Node): Tween<Node> {
  const { y } = node
  const chain = tween(node)
  for (const { squash, rise } of SWINGS) {
    chain.to(STEP_SECONDS, { scaleX: 1 + squash, scaleY: 1 - squash, y: y + rise }).to(STEP_SECONDS, { scale: 1, y })
  }
  return chain
}
