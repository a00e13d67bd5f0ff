// The route maps. The kind of a day follows the day count, not the node, so every path must bring the same days.

const NORMAL = 0
const BOSS = 1
const END = 2
const TREASURE = 6
/**
 * Nodes of these types take no day: walk leaves the day count as it was.
 */
const MINI_GAMES = [TREASURE, 8]

/**
 * Days 7 and 11 are bosses, day 15 is the end and the rest are normal. leastChoices counts layers
 * with a fork, not single forks.
 */
const CHAPTER = { days: 15, kindOf: (day) => ({ 7: BOSS, 11: BOSS, 15: END })[day] ?? NORMAL, leastChoices: 8 }
/**
 * Days 1 to 5 are bosses and day 6 is the end.
 */
const BOSS_RUSH = { days: 6, kindOf: (day) => (day === 6 ? END : BOSS), leastChoices: 0 }

/** Returns the nodes that some path reaches. */
function walk(findings, name, layers, { days, kindOf }) {
  const reached = new Set()
  // Follows every path, not every node once: a node that two paths share is visited twice, because
  // each may bring another day count.
  const visit = (depth, position, daysBefore, followsMiniGame) => {
    const bad = findings.at('routes.json', `${name}, layer ${depth + 1}, node ${position}`)
    // Positions count from 1, as NextIds does; the array counts from 0.
    const node = layers[depth].ChooseDatas[position - 1]
    if (!bad.unless(node, 'is led to but does not exist')) return
    reached.add(node)
    const isMiniGame = MINI_GAMES.includes(node.ChooseType)
    const day = isMiniGame ? daysBefore : daysBefore + 1
    // Those before the first day are a warm-up.
    if (isMiniGame) bad.unless(!followsMiniGame || daysBefore === 0, 'two mini-games in a row')
    else bad.unless(node.ChooseType === kindOf(day), `day ${day} needs ChooseType ${kindOf(day)}`)
    // Returns before NextIds is looked at, so nodes of the last layer need not lead on. The path
    // must end on a day, with all days used.
    if (depth === layers.length - 1)
      return bad.unless(day === days && !isMiniGame, `a path ends after ${day} of ${days} days`)
    bad.unless(node.NextIds.length > 0, 'leads nowhere')
    for (const next of node.NextIds) visit(depth + 1, next, day, isMiniGame)
  }
  // Every path starts at the first node of the first layer; a second node there would be reported
  // as unreachable.
  visit(0, 1, 0, false)
  return reached
}

function checkLayout(findings, name, layers, rules) {
  const bad = findings.at('routes.json', name)
  // The walk comes first, since the loop below compares each node with what it reached.
  const reached = walk(findings, name, layers, rules)
  for (const [depth, { Layer, ChooseDatas: nodes }] of layers.entries()) {
    bad.unless(Layer === depth + 1, `layer ${depth + 1} is numbered ${Layer}`)
    // Neighbours may share a target: [1, 2] beside [2, 3] passes, while [1, 3] beside [2] crosses.
    // The last node has no neighbour, and the minimum of nothing is Infinity, so it passes.
    for (const [index, node] of nodes.entries()) {
      bad.unless(reached.has(node), `layer ${Layer}, node ${index + 1} cannot be reached`)
      bad.unless(
        Math.max(...node.NextIds) <= Math.min(...(nodes[index + 1]?.NextIds ?? [])),
        `layer ${Layer}: lines cross`,
      )
    }
  }
  // A layer counts once, however many of its nodes fork.
  const choices = layers.filter((layer) => layer.ChooseDatas.some((node) => node.NextIds.length > 1)).length
  bad.unless(choices >= rules.leastChoices, `only ${choices} layers offer a choice`)
}

export function checkRoutes({ routes }, findings) {
  const { RandomLayerChooseConfig: layouts, BossRushLayerChooseConfig: rush } = routes
  findings.at('routes.json', 'chapters').unless(layouts.length >= 5, 'at least five layouts')
  for (const [index, layout] of layouts.entries())
    checkLayout(findings, `layout ${index + 1}`, layout.LayerDatas, CHAPTER)
  const opensWithTreasure = rush[0].LayerDatas[0].ChooseDatas[0].ChooseType === TREASURE
  findings
    .at('routes.json', 'boss rush')
    .unless(rush.length === 1 && opensWithTreasure, 'one layout that opens with a treasure')
  checkLayout(findings, 'boss rush', rush[0].LayerDatas, BOSS_RUSH)
}
