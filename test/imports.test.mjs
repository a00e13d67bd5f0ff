// The linter holds the floors by `@/` paths, so no other path must lead around it.
import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { expect, it } from 'vitest'
import { inProject } from '../tools/lib/project.mjs'

/**
 * Finds static, bare and late imports alike, as long as the path stands in single quotes.
 */
const IMPORT = /\b(?:from|import)\s*\(?'([^']+)'/g
/** The linter does not look into these at all. */
const GLOB = /import\.meta\.glob\b[^(]*\(([^)]*)/g
/**
 * Leaves out the `!` with which a glob excludes files, so excluded paths are looked at too.
 */
const TEXT = /'!?([^']+)'/g

/**
 * The room is the topmost folder below src: `data/records/tags.ts` lies in `data`.
 */
const roomOf = (path) => path.split('/')[0]
const all = (pattern, text) => [...text.matchAll(pattern)].map(([, found]) => found)

/** Below src. */
function targetOf(path, file) {
  // `@/data/../ui/kit` becomes `ui/kit`, so the room is that of the real target.
  if (path.startsWith('@/')) return posix.normalize(path.slice(2))
  return path.startsWith('/') ? posix.relative('/src', path) : posix.join(posix.dirname(file), path)
}

/**
 * Lists the paths in the code of `file` that reach another room unseen. From
 * `data/records/tags.ts`, `../../ui/kit` resolves to `ui/kit`, which leaves `data`.
 */
function detours(file, code) {
  const leaves = (path) => roomOf(targetOf(path, file)) !== roomOf(file)
  // A plain `@/` path into another room is no detour, since the linter can judge it; one with
  // `/../` in it hides its target.
  const isDetour = (path) => (path.startsWith('@/') ? path.includes('/../') : path.startsWith('../') && leaves(path))
  const globs = all(GLOB, code).flatMap((call) => all(TEXT, call))
  // For globs even a plain `@/` path counts once it leaves the room.
  return [...all(IMPORT, code).filter(isDetour), ...globs.filter(leaves)]
}

it.each([
  ["import { icon } from '../../ui/kit'", '../../ui/kit'],
  ["import { icon } from '@/data/../ui/kit'", '@/data/../ui/kit'],
  ["const kit = import.meta.glob<Kit>(['./*.ts', '@/ui/kit/*.ts'])", '@/ui/kit/*.ts'],
])('finds the way around in: %s', (code, path) => {
  expect(detours('data/records/tags.ts', code)).toEqual([path])
})

it('no import of the game leads around the linter into another folder of src', () => {
  const files = readdirSync(inProject('src'), { recursive: true })
    .map((file) => file.replaceAll('\\', '/'))
    // The entries beside the folders may load all of them.
    .filter((file) => /\/.*(?<!\.test)\.ts$/.test(file) && roomOf(file) !== 'testing')
  const found = files.flatMap((file) =>
    detours(file, readFileSync(inProject('src', file), 'utf8')).map((path) => `${file}: ${path}`),
  )
  expect(found).toEqual([])
})
