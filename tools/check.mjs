// npm run check                  names every broken row and missing id, text, picture or sound; lists what is held back
// npm run check -- --write       also renews the list of held-back records, which must match the code
// npm run check -- --why 101 …   tells why the records with these ids are held back
// npm run check -- --verbose     adds what is allowed but worth a look
// npm run check -- --translated KEY …   records that all translations of these rows say what the English says now
import { readFileSync, writeFileSync } from 'node:fs'
import { parseArgs } from 'node:util'
import { loadContent, SOURCE } from './check/content.mjs'
import { markTranslated } from './check/translations.mjs'
import { install } from './lib/project.mjs'

install({ development: false })
// These need what has only just been installed.
const { CodeGraph } = await import('./check/code-graph.mjs')
const { findHeldBack, heldBackFile } = await import('./check/held-back.mjs')
const { explain, heldBackReport } = await import('./check/held-back-report.mjs')
const { checkContent, loadGameFacts } = await import('./check/run.mjs')
const { readSources } = await import('./check/syntax.mjs')

const HELD_BACK_LIST = new URL('data/rows/held-back.json', SOURCE)

const flag = { type: 'boolean' }
const { values: options, positionals: ids } = parseArgs({
  options: { write: flag, why: flag, verbose: flag, translated: flag },
  allowPositionals: true,
})
const print = (lines) => [...lines].forEach((line) => console.log(line))

if (options.translated) {
  const { texts, translations } = loadContent()
  for (const translation of translations) markTranslated(texts, translation, ids)
}

const content = loadContent()
const game = await loadGameFacts()
const graph = new CodeGraph(readSources())
const findings = checkContent(content, game, graph.trees)

const heldBack = findHeldBack(content, graph, game)
const list = heldBackFile(heldBack)
if (options.write) writeFileSync(HELD_BACK_LIST, list)
findings
  .at('held-back.json', 'the list')
  .unless(readFileSync(HELD_BACK_LIST, 'utf8') === list, 'is stale: npm run check -- --write')

print(options.why ? explain(heldBack, ids.map(Number)) : heldBackReport(content, graph, heldBack, game))
if (options.verbose) print([...findings.remarks].map((remark) => `(look) ${remark}`))
print(findings.errors)
console.log(`Content: ${findings.errors.size} error(s), ${findings.remarks.size} to look at`)
process.exitCode = findings.errors.size > 0 ? 1 : 0
