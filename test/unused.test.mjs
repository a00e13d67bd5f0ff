/*
 * Runs the search for unused exports on small projects held in memory as a map from path to code.
 * Nearly every case uses `a` in some way and leaves `b` alone, so a correct search names `b` and
 * nothing else. Finding neither would mean it is too lenient, finding both that it missed a use.
 */
import { expect, it } from 'vitest'
import { findUnused } from '../tools/unused/find-unused.mjs'

const PAIR = 'export const a = 1\nexport const b = 2'
const ONLY_B = ['src/lib.ts: no other file uses b']

/** The findings in a project of `src/main.ts`, which is its entry, `src/lib.ts`, which exports a and b, and `others`. */
function check(main, others = {}) {
  // `others` comes last, so a case can replace `src/lib.ts` with code of its own.
  const scripts = Object.entries({ 'src/main.ts': main, 'src/lib.ts': PAIR, ...others })
  // The second argument tells which files are entries, which need no other file to load them.
  return findUnused(new Map(scripts), (path) => path === 'src/main.ts')
}

it.each([
  ['by name', "import { a as first } from '@/lib'"],
  ['as a type', "import type * as lib from './lib'\nlet x: lib.a"],
  ['from a namespace', "import * as lib from './lib'\nlib.a; other.b"],
  ['from a namespace that is handed on', "import * as lib from './lib'\nconst world = { lib }\nworld.lib.a"],
  ['by a late import', "const { a } = await import('./lib')"],
  ['by a late import of a path that is put together', 'const { a } = await import(`./${name}.ts`)'],
  ['by a glob', "Object.values(import.meta.glob(['./**/l*.ts'])).map((module) => module.a)"],
  ['from a bundle', "const game = await bundle('src/lib.ts')\ngame.a"],
  ['through `export *`', "import { a } from './all'", { 'src/all/index.ts': "export * from '../lib'" }],
  ['through `export * as`', "import { lib } from './all'\nlib.a", { 'src/all.ts': "export * as lib from './lib'" }],
  ['by an entry that exports it', "export { a } from './lib'"],
])('sees an export used %s, and names the one beside it', (_way, main, others) => {
  // `b` has to be named each time, even where the whole namespace is handed on or the path is only
  // partly known.
  expect(check(main, others)).toEqual(ONLY_B)
})

it('takes all of a namespace as used when it is gone through', () => {
  // Object.values reaches every export without naming one, so neither can be called unused.
  expect(check("import * as lib from './lib'\nObject.values(lib)")).toEqual([])
})

it('does not take passing on for use', () => {
  // `b` is reported in both files: the one that declares it and the one that only passes it on.
  expect(check("import { a } from './all'", { 'src/all.ts': "export { a, b } from './lib'" })).toEqual([
    ...ONLY_B,
    'src/all.ts: no other file uses b',
  ])
})

it('names a file that nothing loads', () => {
  // An import inside a comment loads nothing, and the file is then reported once instead of export
  // by export.
  expect(check("// import './lib'")).toEqual(['src/lib.ts: nothing loads it'])
})

it('lets only the export right below a `@public` stay', () => {
  // The mark stands above `a` and does not reach `b` on the next line. It also keeps the file from
  // being reported as not loaded.
  expect(check('', { 'src/lib.ts': `/** @public */\n${PAIR}` })).toEqual(ONLY_B)
})

it('names a method that nothing calls, unless it is kept or stands in for an inherited one', () => {
  // `given` is kept by its own mark and `onLoad` by `override`. `other` needs none, as its whole
  // class is marked.
  const methods = 'used() {}\nlost() {}\nforgotten = () => 1\n/** @public */\ngiven() {}\noverride onLoad() {}'
  const lib = `export class A {\n${methods}\n}\n/** @public */\nexport class B {\nother() {}\n}`
  expect(check("import { A } from './lib'\nnew A().used()", { 'src/lib.ts': lib })).toEqual([
    'src/lib.ts: nothing calls lost',
    'src/lib.ts: nothing calls forgotten',
  ])
})
