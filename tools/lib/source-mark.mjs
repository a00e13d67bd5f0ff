import { createHash } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const PLAYED = /(?<!\.test)\.(ts|json)$/

/** Eight hexadecimal digits: the same for each build of the same sources, others after any change of the game. */
export function sourceMark(folder) {
  const hash = createHash('sha256')
  const files = readdirSync(folder, { recursive: true }).filter((file) => PLAYED.test(file))
  const names = files.map((path) => path.replaceAll('\\', '/'))
  for (const file of names.sort((a, b) => (a < b ? -1 : 1))) {
    hash.update(`${file}\n`).update(readFileSync(join(folder, file)))
  }
  return hash.digest('hex').slice(0, 8)
}
