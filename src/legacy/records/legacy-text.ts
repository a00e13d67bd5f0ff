import { LanguageManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import texts from './legacy-texts.json'

const OWN_TEXTS: Partial<Record<string, string>> = texts

/**
 * The text of the player's language. The keys that only this folder asks for are kept out of the languages' downloads
 * and read in English.
 */
export function legacyText(key: string, ...args: (string | number)[]): string {
  const own = (OWN_TEXTS[key] ?? '').replace(/\{(\d)\}/g, (mark, place: string) =>
    String(args[Number(place) - 1] ?? mark),
  )
  return LanguageManager.Instance.getText(key as TextKey, ...args) || own
}
