import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vite'

/** Rows and picture tables travel apart from the code, so that each is cached and measured by itself. */
const tableChunk = (name, folder) => ({ name, test: new RegExp(`src[\\\\/]${folder}[\\\\/].*\\.json$`) })

/** Each language, and the Han readings, is a chunk named after its folder. */
const textChunkName = (path) => path?.match(/src[\\/](texts[\\/][\w-]+)[\\/]/)?.[1].replace(/[\\/]/, '-')

/** Lets the pictures that the start-up waits for come down while the code is still being fetched and compiled. */
const preloadEssentials = {
  name: 'preload-essentials',
  apply: 'build',
  transformIndexHtml() {
    const { pages } = JSON.parse(readFileSync(new URL('src/pictures/baked/pictures.json', import.meta.url), 'utf8'))
    return Object.entries(pages)
      .filter(([name]) => name.startsWith('always'))
      .map(([name, [, , version]]) => ({
        tag: 'link',
        injectTo: 'head',
        attrs: {
          rel: 'preload',
          as: 'fetch',
          crossorigin: true,
          fetchpriority: 'low',
          href: `pictures/${name}.webp?v=${version}`,
        },
      }))
  },
}

/** Vitest keeps no module with a plain `import.meta.glob(` in its cache, since that changes with other files, but overlooks a typed one. */
const neverCacheGlobs = {
  name: 'never-cache-globs',
  configureVitest({ experimental_defineCacheKeyGenerator: define }) {
    define(({ sourceCode }) => (sourceCode.includes('import.meta.glob') ? false : undefined))
  },
}

export default defineConfig({
  base: './',
  plugins: [preloadEssentials, neverCacheGlobs],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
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
    projects: [
      {
        extends: true,
        test: {
          name: 'headless',
          setupFiles: 'src/testing/setup.ts',
          include: ['{src,server}/**/*.test.ts', 'test/*.test.{ts,mjs}'],
        },
      },
      {
        extends: true,
        test: { name: 'browser', globalSetup: 'tools/lib/chromium.mjs', include: ['test/browser/*.test.mjs'] },
      },
    ],
  },
})
