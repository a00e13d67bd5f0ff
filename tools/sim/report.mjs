/*
 * Prints played runs either as JSON lines or as tables. Both reports have the same two methods:
 * `run` for each run as it ends, and `summary` for all of them once the last has ended. Summaries
 * are grouped by character and weapon, and both forms count outcomes in the same way.
 */
import { median } from '../bench/figures.mjs'

const RESULTS = ['survived', 'won', 'died', 'failed']

/**
 * Adds up levels, not entries: levels 2 and 3 give 5, and an empty object gives 0.
 */
const total = (levels) => Object.values(levels).reduce((sum, level) => sum + level, 0)

/** What a table shows of a day's line, by heading. */
const FIGURES = {
  seconds: (line) => line.seconds,
  // A day without this figure counts as 0, so that it can be printed and enter a median.
  boss: (line) => line.bossSeconds ?? 0,
  frames: (line) => line.frames,
  spawned: (line) => line.spawned,
  killed: (line) => line.killed,
  hits: (line) => line.hits,
  coins: (line) => line.coins,
  soul: (line) => line.soul,
  level: (line) => line.level,
  hp: (line) => line.hp,
  skills: (line) => total(line.build.skills),
  talents: (line) => total(line.build.talents),
  abilities: (line) => total(line.build.abilities),
  'median ms': (line) => line.frameMedianMs,
  'p99 ms': (line) => line.frameP99Ms,
}

/**
 * Each column is as wide as its longest cell, heading included. Every row needs a cell for each
 * heading, or measuring the widths throws.
 */
function printTable(headings, rows) {
  const lines = [headings, ...rows].map((cells) => cells.map(String))
  const widths = headings.map((_, column) => Math.max(...lines.map((cells) => cells[column].length)))
  for (const cells of lines) console.log(cells.map((cell, column) => cell.padStart(widths[column])).join('  '))
}

/**
 * Groups keep the order in which their keys first appear, and the items keep theirs.
 */
function groupBy(items, keyOf) {
  const groups = new Map()
  for (const item of items) groups.set(keyOf(item), [...(groups.get(keyOf(item)) ?? []), item])
  return [...groups]
}

const nameOf = ({ role, weapon }) => `character ${role}, weapon ${weapon}`

function describeEnd({ result, day, miniGame, failure, realSeconds }) {
  const place = miniGame ? `mini-game ${miniGame} after day ${day}` : `day ${day}`
  return `${result}, ${place}, ${realSeconds} real seconds${failure ? `\n  ${failure}` : ''}`
}

function summarise(runs) {
  const ends = runs.map(({ end }) => end)
  const counts = RESULTS.map((result) => [result, ends.filter((end) => end.result === result).length])
  // Deaths in mini-games share one key whatever the day, so they do not count against the day
  // before them.
  const deaths = groupBy(
    ends.filter(({ result }) => result === 'died'),
    ({ day, miniGame }) => (miniGame ? 'miniGames' : day),
  )
  return {
    runs: runs.length,
    ...Object.fromEntries(counts),
    deathsByDay: Object.fromEntries(deaths.map(([day, died]) => [day, died.length])),
  }
}

const byBuild = (played) => groupBy(played, ({ options }) => nameOf(options))

/** Among several runs each line says whose it is. */
export function jsonReport(runCount) {
  const print = (line) => console.log(JSON.stringify(line))
  return {
    run({ options: { role, weapon, seed }, days, end }) {
      // The end goes through the same printing as the days and comes last.
      for (const line of [...days, end]) print(runCount > 1 ? { role, weapon, seed, ...line } : line)
    },
    summary(played) {
      for (const [, runs] of byBuild(played)) {
        // The runs of a group share character and weapon, so the first speaks for all.
        const { role, weapon } = runs[0].options
        print({ role, weapon, summary: summarise(runs) })
      }
    },
  }
}

function printDays(days) {
  const figures = Object.values(FIGURES)
  printTable(
    ['day', ...Object.keys(FIGURES)],
    days.map((line) => [line.day, ...figures.map((figure) => figure(line))]),
  )
  // The build as it stood on the last day. This needs at least one day, which the caller checks,
  // since a run can fail before it reports any.
  for (const [kind, levels] of Object.entries(days.at(-1).build)) {
    const owned = Object.entries(levels).map(([id, level]) => `${id}:${level}`)
    console.log(`${kind}: ${owned.join(' ')}`)
  }
}

function printSummary(name, runs) {
  // The deaths by day are taken out first, because what remains must be plain counts to be joined
  // into one line.
  const { deathsByDay, ...counts } = summarise(runs)
  const outcomes = Object.entries(counts).map(([result, count]) => `${count} ${result}`)
  console.log(`\n${name}: ${outcomes.join(', ')}; ${deathsByDay.miniGames ?? 0} deaths in mini-games. Medians:`)
  // A day's medians cover only the runs that reported it: if 10 report day 1 and 7 report day 5,
  // the row for day 5 rests on those 7.
  const days = groupBy(
    runs.flatMap((run) => run.days),
    (line) => line.day,
  )
  printTable(
    ['day', 'runs', 'died', ...Object.keys(FIGURES)],
    days.map(([day, lines]) => [
      day,
      lines.length,
      deathsByDay[day] ?? 0,
      ...Object.values(FIGURES).map((figure) => median(lines.map(figure))),
    ]),
  )
}

/** A single run is shown day by day, several by their ends and their medians. */
export function tableReport(runCount) {
  return {
    run({ options, days, end }) {
      if (runCount === 1 && days.length > 0) printDays(days)
      console.log(`${nameOf(options)}, seed ${options.seed}: ${describeEnd(end)}`)
    },
    summary(played) {
      for (const [name, runs] of byBuild(played)) printSummary(name, runs)
    },
  }
}
