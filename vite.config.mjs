import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vite'

/** Rows and picture tables travel apart from the code, so that each is cached and measured by itself. */
const tableChunk = (name, folder) => ({ name, test: new RegExp(`src[\\\\/]${folder}[\\\\/].*\\.json$`) })

/** Each language, and the Han readings, is a chunk named after its folder. */
const textChunkName = (path) => path?.match(/src[\\/](texts[\\/][\w-]+)[\\/]/)?.[1].replace(/[\\/]/, '-')

export default defineConfig({
  base: './',
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  build: {
    outDir: 'dist/page',
    target: 'es2023',
    license: { fileName: 'LICENSES.txt' },
    chunkSizeWarningLimit: 2000,
    rolldownOptions: {
      output: {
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
