import { mkdirSync, renameSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { pathToFileURL } from 'node:url'
import { inProject, install, root, whenChanged } from './project.mjs'

const SOURCES = ['src', 'server', 'vite.config.mjs', 'package-lock.json']

export const pageFolder = inProject('dist', 'page')
export const headlessFile = inProject('dist', 'headless', 'game.mjs')

async function viteBuild(config) {
  const { build } = await import('vite')
  return build({ root, logLevel: 'error', ...config })
}

export function buildPage() {
  return whenChanged('page', [...SOURCES, 'index.html', 'public'], () => viteBuild({}))
}

/** The page as players get it, with one more entry, "script.js", which shares the game's modules. Returns its folder. */
export async function buildPageWith(script) {
  const outDir = inProject('dist', 'page-with-script')
  const entryFileNames = ({ name }) => (name === 'script' ? 'script.js' : 'assets/[name]-[hash].js')
  const rolldownOptions = {
    input: { index: inProject('index.html'), script: inProject(script) },
    output: { entryFileNames },
  }
  await viteBuild({ build: { outDir, rolldownOptions } })
  return outDir
}

/** In a bundle of one file, the modules that a late import shares with the game get slow wrappers, which would skew the bench. */
const withoutLegacy = {
  name: 'without-legacy',
  enforce: 'pre',
  load: (id) => (id.endsWith('/src/legacy/registry.ts') ? 'export function registerLegacyNames() {}' : null),
}

/** Bundles an entry for Node as one file. */
async function bundle(entry, file, ssr = {}) {
  const { output } = await viteBuild({
    ssr,
    plugins: [withoutLegacy],
    build: { ssr: entry, write: false, minify: false, rolldownOptions: { output: { codeSplitting: false } } },
  })
  // Written aside and then moved, because another tool may be importing it at this moment.
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(`${file}.${process.pid}`, output[0].code)
  renameSync(`${file}.${process.pid}`, file)
}

/** Without chunks, so that importing it under another query gives a second game with managers of its own. */
export function buildHeadless() {
  return whenChanged('headless', SOURCES, () => bundle('src/headless.ts', headlessFile, { noExternal: true }))
}

/** The exports of `server/web-sockets.ts`, built first if need be. */
export async function loadRoomServer() {
  const file = inProject('dist', 'server', 'rooms.mjs')
  await whenChanged('server', ['server', 'src/online/wire'], () => bundle('server/web-sockets.ts', file))
  return import(pathToFileURL(file).href)
}

/** The exports of `src/headless.ts`, built first if need be. */
export async function loadHeadless(copy = '') {
  install({ development: false })
  await buildHeadless()
  return import(`${pathToFileURL(headlessFile).href}${copy && `?peer=${copy}`}`)
}
