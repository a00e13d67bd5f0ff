// The linter holds the floors by `@/` paths, so a relative path must not lead around it.
import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { expect, it } from 'vitest'
import { inProject } from '../tools/lib/project.mjs'

const RELATIVE_IMPORT = /(?:from|import)\s*\(?'(\.\.\/[^']*)'/g

const roomOf = (path) => path.split('/')[0]

function importsFromOtherRooms(file) {
  const paths = [...readFileSync(inProject('src', file), 'utf8').matchAll(RELATIVE_IMPORT)].map(([, path]) => path)
  return paths.filter((path) => roomOf(posix.join(posix.dirname(file), path)) !== roomOf(file))
}

it('no relative import of the game leaves its folder of src', () => {
  const files = readdirSync(inProject('src'), { recursive: true })
    .map((file) => file.replaceAll('\\', '/'))
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts') && roomOf(file) !== 'testing')
  expect(files.flatMap((file) => importsFromOtherRooms(file).map((path) => `${file}: ${path}`))).toEqual([])
})
