import { LanguageType } from '@/data/vocab'
import englishInterface from './en/interface.json'
import englishItems from './en/items.json'
import englishVoices from './en/voices.json'

export type TextTable = Readonly<Record<string, string>>

const SOURCES: Partial<Record<LanguageType, readonly TextTable[]>> = {
  [LanguageType.ENGLISH]: [englishItems, englishInterface, englishVoices],
}

/** The language in which a player who has chosen `language` reads the game: English where no table exists. */
export function shownLanguage(language: LanguageType): LanguageType {
  return Object.hasOwn(SOURCES, language) ? language : LanguageType.ENGLISH
}

/** Every text of a language under its key. The table is put together on each call, so keep it. */
export function textTableOf(language: LanguageType): TextTable {
  return Object.assign({}, ...(SOURCES[shownLanguage(language)] ?? []))
}
