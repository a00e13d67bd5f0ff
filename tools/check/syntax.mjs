// The game's source as syntax trees.
import { readdirSync, readFileSync } from 'node:fs'
import { sep } from 'node:path'
import { parseSync } from 'vite'
import { SOURCE } from './content.mjs'

const TEST_CODE = /\.test\.ts$|\.d\.ts$|^testing\/|fixtures?\.ts$/
const TYPES = /^(typeAnnotation|typeArguments|typeParameters|returnType|implements)$/

/**
 * The file name makes the parser read TypeScript. Without nodes for parentheses, a bracketed
 * expression looks the same as a bare one.
 */
export const parse = (text) => parseSync('source.ts', text, { preserveParens: false }).program

/** Trees by path below src, without the ending. */
export function parseSources() {
  // Patterns such as ^testing/ expect slashes, also where the system separates paths otherwise.
  const paths = readdirSync(SOURCE, { recursive: true }).map((path) => path.replaceAll(sep, '/'))
  const sources = paths.filter((path) => path.endsWith('.ts') && !TEST_CODE.test(path)).sort((a, b) => (a < b ? -1 : 1))
  return new Map(sources.map((path) => [path.slice(0, -3), parse(readFileSync(new URL(path, SOURCE), 'utf8'))]))
}

/** What runs inside a node; types are left out. */
function childrenOf(node) {
  // Arrays of nodes are spread; null passes as an object here and is dropped by the filter.
  return Object.keys(node)
    .flatMap((key) => (typeof node[key] === 'object' && !TYPES.test(key) ? node[key] : []))
    .filter((child) => child?.type)
}

export function* nodesIn(node) {
  yield node
  for (const child of childrenOf(node)) yield* nodesIn(child)
}

/**
 * Both recordOf(x) and this.recordOf(x) give recordOf.
 */
export const calleeName = (call) => call.callee.name ?? call.callee.property?.name
