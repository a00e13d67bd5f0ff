/*
 * Builds the Chinese text table with a translation swapped in, then loads the result to see how
 * gaps are filled.
 */
import { build } from 'vite'
import { expect, it } from 'vitest'

/**
 * The empty text counts as lacking, just like a missing key.
 */
const TRANSLATED = { common_back: 'Zurück', common_level: '' }

/** Stands in for a translation in the middle of somebody's work. */
const halfTranslated = {
  name: 'half-translated',
  enforce: 'pre',
  // Null leaves every other file to Vite's usual loading.
  load: (id) => (id.endsWith('/zh-Hans/interface.json') ? JSON.stringify(TRANSLATED) : null),
}

it('shows in English what a translation lacks, but no English safe text', async () => {
  const ssr = 'src/texts/zh-Hans/table.ts'
  const { output } = await build({ logLevel: 'error', plugins: [halfTranslated], build: { ssr, write: false } })
  // The bundle is never written to disk, so it is imported from a data address.
  const [table] = Object.values(await import(`data:text/javascript,${encodeURIComponent(output[0].code)}`))
  expect(table).toMatchObject({ common_back: 'Zurück', common_level: 'Lv.{1}', copy_succ: 'Copy Completed' })
  expect(table).not.toHaveProperty('custom_bless_desc_24_safe')
})
