// Effects cause effects: a heal poisons, the poison hits, the hit heals. In some builds such a chain never dies out,
// or even branches. Every table is one link, and this guard ends a chain that is too long or a frame that has too many.

export const LONGEST_CHAIN = 30
/** About 1,500 hits. The first link of a chain is not counted: what a player does or suffers always has its effects. */
export const MOST_LINKS_IN_A_FRAME = 5000

let depth = 0
let linksInFrame = 0

export function resetChainBudget(): void {
  linksInFrame = 0
}

/** Runs `link` as the next link of the current chain, unless the chain ends here. */
export function extendChain<A, B>(link: (first: A, second: B) => void, first: A, second: B): void {
  if (depth >= LONGEST_CHAIN || (depth > 0 && ++linksInFrame > MOST_LINKS_IN_A_FRAME)) return
  depth++
  try {
    link(first, second)
  } finally {
    depth--
  }
}

/** Wraps delayed work so that it continues the current chain; a chain that branches over timers is bounded too. */
export function inSameChain(work: () => void): () => void {
  const depthNow = depth
  if (depthNow === 0) return work
  return () => {
    const outer = depth
    depth = depthNow
    try {
      work()
    } finally {
      depth = outer
    }
  }
}
