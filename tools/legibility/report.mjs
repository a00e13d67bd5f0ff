/**
 * Prints the figures measured in single moments: a line for each moment, then the median and the
 * worst of each figure over all of them. Both walk the same table, whose group and key pick the
 * value, so a new entry there appears in both. A figure that a moment lacks is left out rather
 * than counted as 0.
 */
const percent = (share) => `${Math.round(share * 100)}%`
const factor = (value) => value.toFixed(1)

/** What is reported of a moment, with the least that the median and the worst moment should reach. */
const FIGURES = [
  { title: 'hero visible', group: 'hero', key: 'visible', format: percent, goal: [0.95, 0.8] },
  { title: 'hero stand-out', group: 'hero', key: 'standOut', format: factor },
  { title: 'boss visible', group: 'boss', key: 'visible', format: percent, goal: [0.65, 0.4] },
  { title: 'enemy shots stand-out', group: 'danger', key: 'standOut', format: factor, goal: [3.5, 1.8] },
  { title: 'warnings in grey', group: 'warnings', key: 'seen', format: percent, goal: [0.8, 0.5] },
  { title: 'enemies visible', group: 'enemies', key: 'visible', format: percent },
  { title: 'loot visible', group: 'loot', key: 'visible', format: percent },
]

/**
 * A group that could not be measured is null and gives an empty list, which flattening removes; a
 * real 0 stays.
 */
const valueOf = (moment, { group, key }) => moment[group]?.[key] ?? []

export function printMoment(name, moment) {
  const cells = FIGURES.flatMap((figure) =>
    [valueOf(moment, figure)].flat().map((value) => `${figure.title} ${figure.format(value)}`),
  )
  console.log(`${name}: ${cells.join(', ')}`)
}

/** Returns whether every goal is met. */
export function printSummary(moments) {
  console.log('\nMedian (worst):')
  const verdicts = FIGURES.map((figure) => {
    const { title, format, goal } = figure
    const values = moments.flatMap((moment) => valueOf(moment, figure)).sort((a, b) => a - b)
    if (values.length === 0) {
      console.log(`  ${title.padEnd(22)} in no moment`)
      return true
    }
    // The values rise, so the first is the worst; of four, the third is the median.
    const reached = [values[values.length >> 1], values[0]]
    // Both have to hold: a hero visible at 96% (70%) misses its goal of 95% (80%).
    const isMet = !goal || reached.every((value, i) => value >= goal[i])
    const pair = ([median, worst]) => `${format(median)} (${format(worst)})`
    const verdict = goal ? `, goal ${pair(goal)}${isMet ? '' : ': MISSED'}` : ''
    console.log(`  ${title.padEnd(22)} ${pair(reached)} in ${values.length} moments${verdict}`)
    return isMet
  })
  console.log('Faint shots score well here, so look at the pictures too: a strong build must still look strong.')
  return verdicts.every(Boolean)
}
