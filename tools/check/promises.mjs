// No player buys a promise: whatever a row grants must be read somewhere. `npm run prove` shows that it also works.
import { nodesIn } from './syntax.mjs'

/** These name effects only to define or describe them. */
const DESCRIPTIONS =
  /^(data\/(vocab\/|records\/(property-data|run-options|daily-challenge-data)$)|chara\/data\/(live-values|stats\/growth)$)/

/** Every `Import.MEMBER` that a file names, under the name that the import has at its source. */
function membersIn(tree) {
  const specifiers = tree.body.flatMap((statement) => statement.specifiers ?? [])
  const imports = new Map(specifiers.map(({ local, imported }) => [local.name, imported?.name]))
  return [...nodesIn(tree)]
    .filter((node) => node.type === 'MemberExpression' && imports.has(node.object.name))
    .map((node) => `${imports.get(node.object.name)}.${node.property.name}`)
}

export function checkPromises(content, findings, game, trees) {
  // Rows can be checked without any code.
  if (!trees.has('game')) return
  const read = new Set([...trees].flatMap(([file, tree]) => (DESCRIPTIONS.test(file) ? [] : membersIn(tree))))
  const expectRead = (bad, vocabulary, value) => {
    const name = game[vocabulary][value]
    bad.unless(read.has(`${vocabulary}.${name}`), `no code reads ${name ?? value}`)
  }

  const granting = [
    ['talents.json', content.talents, 'ModuleId'],
    ['abilities.json', content.abilities, 'InventoryId'],
    ['tags.json', content.tags, 'TagType'],
  ]
  for (const [file, rows, id] of granting)
    for (const row of rows)
      for (const line of row.Properties ?? row.TagProperties)
        expectRead(findings.at(file, row[id]), 'PropertyType', line.PropertyType)

  const options = [
    ['blessings.json', content.blessings, 'CustomBlessType'],
    ['erosion.json', content.erosion, 'CustomDifficultyType'],
  ]
  for (const [file, rows, type] of options)
    for (const row of rows) expectRead(findings.at(file, row[type]), type, row[type])

  for (const rule of game.DAILY_RULES) expectRead(findings.at('daily rules', rule), 'DailyChallengeType', rule)
}
