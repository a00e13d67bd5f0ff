/*
 * Turns the results of a trial into lines of faults and one summary line, and leaves the printing
 * and the exit code to the caller. One path judges whether effects change a scene, and first
 * checks the list of excused effects against the rows and the tests; the other judges how a
 * guest's play compares.
 */
import { existsSync, readFileSync } from 'node:fs'
import { inProject } from '../lib/project.mjs'

/**
 * Only what follows the last colon is looked for, as a whole word: LUCK is not found in LUCK_ADD.
 * A missing test counts as not naming it.
 */
function isNamedIn(test, name) {
  const file = inProject('src', test)
  return existsSync(file) && new RegExp(`\\b${name.split(':').at(-1)}\\b`).test(readFileSync(file, 'utf8'))
}

function faultsOfList(listed, all) {
  return Object.entries(listed).flatMap(([name, { test }]) => {
    if (!all.some((claim) => claim.name === name)) return `stale   ${name} is listed, but no row has it`
    return isNamedIn(test, name) ? [] : `stale   ${name} is listed, but ${test} does not name it`
  })
}

/** For the trial as a guest, which not every effect is met in. */
export function judgeGuest(results) {
  const faults = results.flatMap(({ claim: { name, sources }, splits, error }) => {
    const from = `${name} (${sources.join(', ')})`
    return error ? `error   ${from}: ${error}` : (splits ?? []).map((split) => `split   ${from}: ${split}`)
  })
  // An empty `splits` is truthy, so it means met and alike. A result with an error has none and is
  // counted as not met.
  const met = results.filter(({ splits }) => splits)
  const alike = met.filter(({ splits }) => splits.length === 0)
  const summary = `${alike.length} alike, ${met.length - alike.length} split, ${results.length - met.length} not met`
  return { faults, summary }
}

/** Counts lines of rows: several may make the same claim. A claim of no row is the control, which must stay silent. */
export function judge(results, { listed, all }) {
  const faults = faultsOfList(listed, all)
  const lines = { proven: 0, listed: 0, silent: 0 }
  for (const { claim, scene, error } of results) {
    const { name, sources } = claim
    // A listed effect that throws is not excused by the list: it counts as silent and is reported
    // as an error.
    const kind = scene ? 'proven' : name in listed && !error ? 'listed' : 'silent'
    lines[kind] += sources.length
    if (error) faults.push(`error   ${name} (${sources.join(', ')}): ${error}`)
    else if (scene && sources.length === 0) faults.push(`unsound "${scene}" does not play the same way twice`)
    else if (scene && name in listed) faults.push(`stale   ${name} is listed, but changes "${scene}"`)
    else if (kind === 'silent' && sources.length > 0) faults.push(`silent  ${name} (${sources.join(', ')})`)
  }
  return { faults, summary: `${lines.proven} proven, ${lines.listed} listed, ${lines.silent} silent` }
}
