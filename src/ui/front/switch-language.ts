/*
 * Stores the language and resets its configuration before the event goes out, so that listeners
 * find the new one.
 */
import { EventKey, type LanguageType } from '@/data/vocab'
import { DataManager, EventManager, LanguageManager } from '@/managers'

export function switchLanguage(language: LanguageType): void {
  DataManager.Instance.setLanguageType(language)
  LanguageManager.Instance.resetLanguageConfig()
  EventManager.Instance.emit(EventKey.LANGUAGE_CHANGE)
}
