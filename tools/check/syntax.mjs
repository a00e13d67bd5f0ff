// The game's source as syntax trees.
import { readdirSync, readFileSync } from 'node:fs'
import { posix, sep } from 'node:path'
import { parseSync } from 'vite'
import { SOURCE } from './content.mjs'

const TEST_CODE = /\.test\.ts$|\.d\.ts$|^testing\/|fixtures?\.ts$/
const TYPES = /^(typeAnnotation|typeArguments|typeParameters|returnType|implements)$/

/** Texts by path below src, without the ending. */
export function readSources() {
  const paths = readdirSync(SOURCE, { recursive: true }).map((path) => path.replaceAll(sep, '/'))
  const sources = paths.filter((path) => path.endsWith('.ts') && !TEST_CODE.test(path)).sort((a, b) => (a < b ? -1 : 1))
  return new Map(sources.map((path) => [path.slice(0, -3), readFileSync(new URL(path, SOURCE), 'utf8')]))
}

export const parse = (text) => parseSync('source.ts', text, { preserveParens: false }).program

/** What runs inside a node; types are left out. */
export function childrenOf(node) {
  return Object.entries(node)
    .flatMap(([key, value]) => (TYPES.test(key) ? [] : value))
    .filter((child) => child?.type)
}

export function* nodesIn(node) {
  yield node
  for (const child of childrenOf(node)) yield* nodesIn(child)
}

export const calleeName = (call) => call.callee.name ?? call.callee.property?.name

/** Finds the declaration behind a name, through imports and index files. */
export class Modules {
  constructor(trees) {
    this.scopes = new Map([...trees].map(([file]) => [file, { names: new Map(), stars: [] }]))
    for (const [file, tree] of trees) for (const statement of tree.body) this.#noteLinks(file, statement)
  }

  declare(file, name) {
    this.scopes.get(file).names.set(name, { file, name })
  }

  /** `{ file, name }`, where the name "*" is the whole module; nothing for a local, a global or a package's. */
  resolve(file, name) {
    const scope = this.scopes.get(file)
    const link = scope?.names.get(name)
    if (!link) return scope?.stars.map((star) => this.resolve(star, name)).find(Boolean)
    return link.file === file || link.name === '*' ? link : this.resolve(link.file, link.name)
  }

  #noteLinks(file, statement) {
    if (!statement.source) return
    const { value } = statement.source
    const path = value.startsWith('@/') ? value.slice(2) : posix.join(posix.dirname(file), value)
    const from = this.scopes.has(path) ? path : `${path}/index`
    const scope = this.scopes.get(file)
    if (statement.type === 'ExportAllDeclaration') scope.stars.push(from)
    for (const { local, imported, exported } of statement.specifiers ?? []) {
      if (exported) scope.names.set(exported.name, { file: from, name: local.name })
      else scope.names.set(local.name, { file: from, name: imported?.name ?? '*' })
    }
  }
}
