import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vite'
import { sourceMark } from './tools/lib/source-mark.mjs'

const SOURCES = fileURLToPath(new URL('src', import.meta.url))

/** Rows and picture tables travel apart from the code, so that each is cached and measured by itself. */
const tableChunk = (name, folder) => ({ name, test: new RegExp(`src[\\\\/]${folder}[\\\\/].*\\.json$`) })

/** Each language, and the Han readings, is a chunk named after its folder. */
const textChunkName = (path) => path?.match(/src[\\/](texts[\\/][\w-]+)[\\/]/)?.[1].replace(/[\\/]/, '-')

const readBaked = (name) =>
  JSON.parse(readFileSync(new URL(`src/pictures/baked/${name}.json`, import.meta.url), 'utf8'))

/**
 * Lets the pictures that the start-up waits for come down while the code is still being fetched and compiled. Safari
 * hands a preloaded file on only without `crossorigin`, which asks `browser-platform.ts` for the mode that goes with it.
 */
const preloadEssentials = {
  name: 'preload-essentials',
  apply: 'build',
  transformIndexHtml: () =>
    Object.entries(readBaked('pictures').pages)
      .filter(([name]) => name.startsWith('always'))
      .map(([, [, , file]]) => ({
        tag: 'link',
        injectTo: 'head',
        attrs: { rel: 'preload', as: 'fetch', fetchpriority: 'low', href: `pictures/${file}` },
      })),
}

/** What the page shows before the game runs is set in the game's own font, which the game loads later under another name. */
const noticeFont = {
  name: 'notice-font',
  transformIndexHtml() {
    const source = `fonts/${readBaked('fonts').fonts['Nunito-Black']}`
    const children = `@font-face { font-family: Notice; font-weight: 900; src: url("${source}"); }`
    return [{ tag: 'style', injectTo: 'head', children }]
  },
}

/** Opened from a folder, the page can only say how to start the game. It gets no style sheet there that asks for `crossorigin`. */
const styleInFolder = {
  name: 'style-in-folder',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (html) => html.replace('<link rel="stylesheet" crossorigin', '<link rel="stylesheet"'),
  },
}

const TRANSLATION = /[\\/]texts[\\/](?!en[\\/])[\w-]+[\\/](interface|items|voices)\.json$/

/** A text that a translation lacks shows in English. `npm run check` names it. */
const englishForMissingTexts = {
  name: 'english-for-missing-texts',
  enforce: 'pre',
  transform(code, id) {
    if (!TRANSLATION.test(id)) return
    const englishFile = id.replace(/[\w-]+([\\/][\w-]+\.json)$/, 'en$1')
    this.addWatchFile(englishFile)
    const translated = JSON.parse(code)
    const english = JSON.parse(readFileSync(englishFile, 'utf8'))
    // A safe text gives way to the text that it would replace, which is at least in the right language.
    const textOf = (key) => translated[key] || (key.endsWith('_safe') ? undefined : english[key])
    return JSON.stringify(Object.fromEntries(Object.keys(english).map((key) => [key, textOf(key)])))
  },
}

/** By it the room server keeps players apart: two states of the game would part in the middle of a run. */
const markBuild = {
  name: 'mark-build',
  apply: 'build',
  config: () => ({ define: { 'import.meta.env.VITE_SOURCE_MARK': JSON.stringify(sourceMark(SOURCES)) } }),
}

/** Vitest's cache looks only at a module itself, but these change with other files. It knows a plain `import.meta.glob(`, not a typed one. */
const neverCacheMixtures = {
  name: 'never-cache-mixtures',
  configureVitest({ experimental_defineCacheKeyGenerator: define }) {
    define(({ id, sourceCode }) => {
      const isMixture = sourceCode.includes('import.meta.glob') || TRANSLATION.test(id)
      return isMixture ? false : undefined
    })
  },
}

/**
 * Their files share long-lived processes, in which the game stays loaded and warm: starting it in one for each file took
 * longer than the tests. So a file must put back what it changes outside a game that it boots.
 */
const headless = {
  setupFiles: 'src/testing/setup.ts',
  isolate: false,
  // Many short-lived games make much garbage, and helping threads would only take the cores from the other processes.
  execArgv: ['--single-threaded-gc', '--max-semi-space-size=64'],
}
/** A project of their own, since no player reaches what they test. */
const LEGACY_TESTS = 'src/legacy/**/*.test.ts'

export default defineConfig({
  base: './',
  plugins: [englishForMissingTexts, preloadEssentials, noticeFont, styleInFolder, markBuild, neverCacheMixtures],
  resolve: { alias: { '@': SOURCES } },
  build: {
    outDir: 'dist/page',
    target: 'es2023',
    license: { fileName: 'LICENSES.txt' },
    chunkSizeWarningLimit: 2000,
    rolldownOptions: {
      output: {
        // Chromium compiles a `const` into the code, but looks up a `var` at every use: drawing took a quarter longer.
        topLevelVar: false,
        chunkFileNames: ({ facadeModuleId }) => `assets/${textChunkName(facadeModuleId) ?? '[name]'}-[hash].js`,
        codeSplitting: {
          groups: [tableChunk('rows', 'data'), tableChunk('tables', 'pictures')],
        },
      },
    },
  },
  test: {
    testTimeout: 180_000,
    hookTimeout: 180_000,
    experimental: { fsModuleCache: true },
    maxWorkers: '100%',
    // What has been built is loaded as it is.
    server: { deps: { external: [/\/dist\//] } },
    projects: [
      {
        extends: true,
        test: {
          ...headless,
          name: 'headless',
          include: ['{src,server}/**/*.test.ts', 'test/*.test.{ts,mjs}'],
          exclude: [LEGACY_TESTS],
        },
      },
      { extends: true, test: { ...headless, name: 'legacy', include: [LEGACY_TESTS] } },
      {
        extends: true,
        test: {
          name: 'browser',
          globalSetup: 'tools/lib/chromium.mjs',
          // A busy machine plays a run in minutes. What hangs in a page ends long before.
          testTimeout: 600_000,
          hookTimeout: 600_000,
          include: ['test/browser/*.test.mjs'],
        },
      },
    ],
  },
})
