// What a language needs before it can be shown: its table and its fonts.
import { within } from '@/app/time/within'
import { Logger } from '@/core/logger'
import { setHanReadings } from '@/core/transliteration'
import { LanguageType } from '@/data/vocab'
import { assets } from '@/engine'
import { LANGUAGES, loadTextTable, offeredLanguages, textTableOf } from '@/texts'

/** As for any other file: a request that hangs must fail at last, or the start would wait for ever. */
const TABLE_PATIENCE_SECONDS = 60

export const CHINESE = [LanguageType.CHINESE, LanguageType.CHINESETRADITIONAL]

export const fontPathsOf = (language: LanguageType): string[] =>
  LANGUAGES[language].fonts.map((name) => `fonts/${name}`)

export function isFetched(language: LanguageType): boolean {
  return textTableOf(language) !== undefined && assets.hasFonts(fontPathsOf(language))
}

/** Resolves to whether the table is there. Without its fonts a language is still shown, in those of the system. */
export async function fetchLanguage(language: LanguageType): Promise<boolean> {
  const fonts = new Promise((done) => assets.loadFonts(fontPathsOf(language), done))
  const [hasTable] = await Promise.all([fetchTable(language), fonts])
  if (CHINESE.includes(language)) void fetchHanReadings()
  return hasTable
}

/** One after the other, so that whatever the player is waiting for gets most of the line. */
export async function prefetchTextTables(): Promise<void> {
  for (const language of offeredLanguages()) await fetchTable(language)
}

/** Resolves to whether it is there. */
export async function fetchTable(language: LanguageType): Promise<boolean> {
  if (!textTableOf(language))
    await within(TABLE_PATIENCE_SECONDS, loadTextTable(language)).catch((error: unknown) => Logger.warn(error))
  return textTableOf(language) !== undefined
}

/** They only choose the voices' blips, so nothing waits for them. */
export function fetchHanReadings(): Promise<void> {
  return import('@/texts/han/chinese-pinyin-map').then(
    (module) => setHanReadings(module.default),
    (error: unknown) => Logger.warn(error),
  )
}
