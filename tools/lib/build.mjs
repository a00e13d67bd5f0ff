import { mkdirSync, renameSync, writeFileSync } from 'node:fs'
import { pathToFileURL } from 'node:url'
import { inProject, install, root, whenChanged } from './project.mjs'

const SOURCES = ['src', 'vite.config.mjs', 'package-lock.json']

export const pageFolder = inProject('dist', 'page')
export const headlessFile = inProject('dist', 'headless', 'game.mjs')

async function viteBuild(config) {
  const { build } = await import('vite')
  return build({ root, logLevel: 'error', ...config })
}

export function buildPage() {
  return whenChanged('page', [...SOURCES, 'index.html', 'public'], () => viteBuild({}))
}

/** One file without chunks, so that importing it under another query gives a second game with managers of its own. */
export function buildHeadless() {
  return whenChanged('headless', SOURCES, async () => {
    const { output } = await viteBuild({
      ssr: { noExternal: true },
      build: {
        ssr: 'src/headless.ts',
        write: false,
        minify: false,
        rolldownOptions: { output: { codeSplitting: false } },
      },
    })
    // Written aside and then moved, because another tool may be importing it at this moment.
    mkdirSync(inProject('dist', 'headless'), { recursive: true })
    writeFileSync(`${headlessFile}.${process.pid}`, output[0].code)
    renameSync(`${headlessFile}.${process.pid}`, headlessFile)
  })
}

/** The exports of `src/headless.ts`, built first if need be. */
export async function loadHeadless(copy = '') {
  install({ development: false })
  await buildHeadless()
  return import(`${pathToFileURL(headlessFile).href}${copy && `?peer=${copy}`}`)
}
