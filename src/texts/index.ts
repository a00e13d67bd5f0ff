// Each language is a download of its own, fetched when it is first asked for.
import { LanguageType } from '@/data/vocab'
import languages from './languages.json'

export type TextTable = Readonly<Record<string, string>>

interface Language {
  /** The folder of its texts. */
  code: string
  /** In the language itself, as is the note under it. */
  name: string
  note: string
  decimalSign: string
  thousandsSign: string
  /** What follows a large number, by the power of ten that it stands for. */
  units: Record<number, string>
  /** Tried in turn for each letter. */
  fonts: readonly string[]
}

export const LANGUAGES: Readonly<Record<LanguageType, Language>> = languages

const MODULES = import.meta.glob<Record<string, TextTable>>('./*/table.ts')
const tables = new Map<LanguageType, TextTable>()

const moduleOf = (language: LanguageType) => MODULES[`./${LANGUAGES[language].code}/table.ts`]

/** In the order in which the language lists show them. */
export function offeredLanguages(): LanguageType[] {
  return (Object.keys(LANGUAGES) as LanguageType[]).filter(moduleOf)
}

/** Returns undefined until the table has arrived. */
export function textTableOf(language: LanguageType): TextTable | undefined {
  return tables.get(language)
}

/** Rejects when the download fails. */
export async function loadTextTable(language: LanguageType): Promise<void> {
  const [table] = Object.values(await moduleOf(language)().catch(importAgain))
  tables.set(language, table)
}

let repeats = 0

/** Browsers never fetch a module again that has failed, except under another address. Most name the old one in the error. */
function importAgain(error: unknown): Promise<Record<string, TextTable>> {
  const [address] = String(error).match(/https?:\S+/) ?? []
  if (!address) throw error
  return import(/* @vite-ignore */ `${address}?repeat=${++repeats}`)
}

// Tests and the sim step time by hand and cannot wait for a module in the middle of a start-up.
if (import.meta.env.SSR) await loadTextTable(LanguageType.ENGLISH)
