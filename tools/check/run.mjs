/*
 * Puts the content through a fixed list of checks and gathers what they report in one Findings
 * object, which goes back to the caller. The column check runs first and alone; a single error
 * there ends the run. The facts about the game come from a TypeScript module that Vite loads.
 */
import { fileURLToPath } from 'node:url'
import { runnerImport } from 'vite'
import { checkColumns } from './columns.mjs'
import { SOURCE } from './content.mjs'
import { checkCounts } from './counts.mjs'
import { checkEnemies } from './enemies.mjs'
import { Findings } from './findings.mjs'
import { checkHits } from './hits.mjs'
import { checkItems } from './items.mjs'
import { checkMarkup } from './markup.mjs'
import { checkNames } from './names.mjs'
import { checkOffers } from './offers.mjs'
import { checkPromises } from './promises.mjs'
import { checkReferences } from './references.mjs'
import { checkRoutes } from './routes.mjs'
import { checkRunOptions } from './run-options.mjs'
import { checkShotRows } from './shot-rows.mjs'
import { checkTranslations } from './translations.mjs'

/**
 * Each is called with the same four arguments by position, so a new check has to keep to that
 * order.
 */
const CHECKS = [
  checkItems,
  checkPromises,
  checkShotRows,
  checkOffers,
  checkEnemies,
  checkHits,
  checkRoutes,
  checkRunOptions,
  checkNames,
  checkMarkup,
  checkReferences,
  checkTranslations,
  checkCounts,
]

export async function loadGameFacts() {
  const entry = fileURLToPath(new URL('game-facts.ts', import.meta.url))
  // The alias lets the imports that start with @ resolve to the source folder.
  const { module } = await runnerImport(entry, { resolve: { alias: { '@': fileURLToPath(SOURCE) } } })
  return module
}

/** The other checks rely on the columns, so they wait until those are right. */
export function checkContent(content, game, trees) {
  const findings = new Findings()
  checkColumns(content, findings)
  if (findings.errors.size === 0) for (const check of CHECKS) check(content, findings, game, trees)
  return findings
}
