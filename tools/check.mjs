// npm run check                  names every broken row and missing id, text, picture or sound
// npm run check -- --verbose     adds what is allowed but worth a look
// npm run check -- --hits        adds how much of the usual HP the heaviest hit of each day takes, by chapter
// npm run check -- --translated KEY …   records that all translations of these rows say what the English says now
import { loadContent } from './check/content.mjs'
import { markTranslated } from './check/translations.mjs'
import { readArguments } from './lib/command.mjs'
import { install } from './lib/project.mjs'

install({ development: false })
// These need what has only just been installed.
const { checkContent, loadGameFacts } = await import('./check/run.mjs')
const { heaviestHits } = await import('./check/hits.mjs')
const { parseSources } = await import('./check/syntax.mjs')

const flag = { type: 'boolean' }
const { values: options, positionals: keys } = readArguments({
  options: { verbose: flag, hits: flag, translated: flag },
  allowPositionals: true,
})
const print = (lines) => [...lines].forEach((line) => console.log(line))

if (options.translated) {
  const { texts, translations } = loadContent()
  for (const translation of translations) markTranslated(texts, translation, keys)
}

const [content, game] = [loadContent(), await loadGameFacts()]
const findings = checkContent(content, game, parseSources())
if (options.hits) print(heaviestHits(content, game))
if (options.verbose) print([...findings.remarks].map((remark) => `(look) ${remark}`))
print(findings.errors)
console.log(`Content: ${findings.errors.size} error(s), ${findings.remarks.size} to look at`)
process.exitCode = findings.errors.size > 0 ? 1 : 0
