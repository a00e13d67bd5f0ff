/*
 * Times three ways of finding collisions on the same moving field, once spread out and once
 * clumped. After the timed passes it compares what they find, since figures for ways that disagree
 * would mean nothing.
 */
import { printTimes, ratio, timed } from './figures.mjs'

const WAYS = ['strips', 'uniformGrid', 'bruteForce']
const WARM_UP = 100
const PASSES = 400

/**
 * `heard` is a set only during this call and null afterwards. The pairs are sorted, as each way
 * may find them in another order.
 */
function pairsFound(field, way) {
  field.heard = new Set()
  field[way]()
  const pairs = [...field.heard].sort((a, b) => a - b)
  field.heard = null
  return pairs
}

export function benchCollision(game) {
  game.createEngine()
  for (const [name, reach] of [
    ['spread', 1000],
    ['clumped', 350],
  ]) {
    const field = new game.CollisionField(reach)
    const times = Object.fromEntries(WAYS.map((way) => [way, []]))
    for (let pass = 0; pass < WARM_UP + PASSES; pass++) {
      field.move()
      // All three see the same positions, as the field moves once before them.
      for (const way of WAYS) times[way].push(timed(() => field[way]()))
    }
    const [ours, ...others] = WAYS.map((way) => pairsFound(field, way))
    if (others.some((pairs) => pairs.join() !== ours.join())) throw new Error('The three ways found different pairs')
    console.log(
      `Collision pass, ${name}: 300 enemies, 1,000 projectiles, 2 characters; all find the same ${ours.length} contacts`,
    )
    // Drops the first 100 of 500 samples, leaving 400.
    for (const way of WAYS) times[way].splice(0, WARM_UP)
    for (const way of WAYS) printTimes(way, times[way], `${ratio(times[way], times.uniformGrid)} × the grid`)
  }
}
