// The ids of everything that needs an icon, as the game's rows list them.
import { readFileSync } from 'node:fs'

function idsOf(file, column) {
  const table = JSON.parse(readFileSync(new URL(`../../src/data/rows/${file}.json`, import.meta.url), 'utf8'))
  const rows = Object.values(table).flat()
  return rows.map((row) => row[column]).sort((a, b) => a - b)
}

export const ids = {
  skill: idsOf('skills', 'SkillId'),
  talent: idsOf('talents', 'ModuleId'),
  item: idsOf('abilities', 'InventoryId'),
}
