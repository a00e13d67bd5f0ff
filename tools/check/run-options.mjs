// Erosion options and blessings.
import { expectIds, isBetween, range, sum } from './findings.mjs'

const BY_EROSION_WON = 7
const EROSION_LIMIT = 70
const LEAST_EROSION_POINTS = 90

// `open`: what a new profile holds. `quoted`: percentages that the texts spell out. `switches`: texts without a value.
const EROSION = {
  file: 'erosion.json',
  key: 'CustomDifficultyType',
  count: 16,
  open: [1, 2],
  quoted: { 8: 50 },
  switches: [6, 7, 9, 10, 11, 13, 15],
}
const BLESSINGS = {
  file: 'blessings.json',
  key: 'CustomBlessType',
  count: 30,
  open: [1, 2, 3, 12],
  quoted: { 10: 10, 15: -50, 17: 10, 20: 150 },
  switches: [16, 18, 19, 21, 26, 27, 28],
}

/**
 * The points of a set of rows when each is taken as often as it allows: CostPoint 2 with MaxCount
 * 3 adds 6.
 */
const pointsOf = (rows) => sum(rows.map((row) => row.CostPoint * row.MaxCount))

function checkTable(findings, rows, { file, key, count, open, quoted, switches }) {
  expectIds(
    findings.at(file, key),
    rows.map((row) => row[key]),
    range(1, count),
  )
  for (const row of rows) {
    const id = row[key]
    const bad = findings.at(file, id)
    // Each condition reports on its own, so one row can collect several findings in a single pass.
    bad.unless(
      [row.CostPoint, row.MaxCount].every((number) => Number.isInteger(number) && number > 0),
      'CostPoint and MaxCount are whole and above 0',
    )
    bad.unless(isBetween(row.SortWeight, 1, 999), 'SortWeight is 1 to 999')
    if (open.includes(id)) bad.unless(!row.UnlockConditionType, 'is open from the start')
    else bad.unless(row.UnlockConditionType && row.UnlockConditionValue >= 1, 'needs a condition with a value from 1')
    // A number that the text spells out stays true only if the option cannot be taken twice, so
    // quoted rows share the MaxCount rule with the switches.
    if (switches.includes(id) || id in quoted)
      bad.unless(row.MaxCount === 1, 'its text has no place for a value: MaxCount 1')
    if (id in quoted) bad.unless(row.Value === quoted[id] && row.IsValuePercentage, `its text says ${quoted[id]}%`)
  }
}

/** Each option must be within reach of those that open before it. */
function checkLadder(findings, erosion) {
  // The filter makes a new array, so sorting it leaves the caller's rows in their order.
  const ladder = erosion
    .filter((row) => row.UnlockConditionType === BY_EROSION_WON)
    .sort((a, b) => a.UnlockConditionValue - b.UnlockConditionValue)
  let reach = pointsOf(erosion.filter((row) => !row.UnlockConditionType))
  for (const row of ladder) {
    // With 12 points open, a need of 12 passes and 13 is reported. A need above 70 is reported
    // however many points there are.
    const need = row.UnlockConditionValue
    findings
      .at(EROSION.file, row.CustomDifficultyType)
      .unless(need <= Math.min(EROSION_LIMIT, reach), `needs ${need}, but only ${reach} can be chosen by then`)
    // Added only after the test, so a row's own points never help to unlock it.
    reach += pointsOf([row])
  }
  // This total takes in every row, also those whose condition is of another type and which the
  // ladder leaves out.
  findings
    .at(EROSION.file, 'all together')
    .unless(pointsOf(erosion) >= LEAST_EROSION_POINTS, `only ${pointsOf(erosion)} points`)
}

export function checkRunOptions({ erosion, blessings }, findings) {
  checkTable(findings, erosion, EROSION)
  checkTable(findings, blessings, BLESSINGS)
  checkLadder(findings, erosion)
}
