import { Const, EventKey, LanguageType } from '@/data/vocab'
import { assets } from '@/engine'
import { DataManager, EventManager, GameManager } from '@/managers'
import { offeredLanguages, type TextTable, textTableOf } from '@/texts'
import type { TextKey } from '@/texts/keys'
import { CHINESE, fetchLanguage, fetchTable, fontPathsOf, isFetched } from './language-files'
import { withNumberForms } from './number-forms'

const SHORT_LANGUAGES = [...CHINESE, LanguageType.ENGLISH, LanguageType.JAPANESE, LanguageType.KOREAN]

function chosenLanguage(): LanguageType {
  const language = DataManager.Instance.getLanguageType()
  return offeredLanguages().includes(language) ? language : LanguageType.ENGLISH
}

/** Looks texts up in the table of the player's language. */
export class LanguageManager {
  private table: TextTable | null = null
  private language = LanguageType.ENGLISH

  /** Resolves when the texts can be shown, else rejects. A language that cannot be fetched gives way to English. */
  async initLanguageManager(): Promise<void> {
    if (this.table) return
    const chosen = chosenLanguage()
    if (textTableOf(chosen)) this.show(chosen)
    const shown = (await fetchLanguage(chosen)) ? chosen : LanguageType.ENGLISH
    if (shown !== chosen) await fetchTable(shown)
    if (!textTableOf(shown)) throw new Error('No texts have arrived')
    this.show(shown)
    if (shown !== chosen) this.tellFailure()
  }

  /**
   * Follows the profile's language. Whoever changed that emits LANGUAGE_CHANGE afterwards; if the language had to be
   * fetched first, it is emitted again when it is there, or when the profile has gone back to the one that is shown.
   */
  resetLanguageConfig(): void {
    const chosen = chosenLanguage()
    if (isFetched(chosen)) return this.show(chosen)
    void fetchLanguage(chosen).then((hasArrived) => {
      if (chosen !== chosenLanguage()) return
      if (hasArrived) {
        this.show(chosen)
      } else {
        DataManager.Instance.setLanguageType(this.language)
        this.tellFailure()
      }
      EventManager.Instance.emit(EventKey.LANGUAGE_CHANGE)
    })
  }

  /** The k-th argument fills the first "{k}". A key without a text returns the empty text. */
  getText(key: TextKey, ...args: (string | number | null | undefined)[]): string {
    const prefersSafe = Const.SAFE_MODE && CHINESE.includes(this.language)
    const text = (prefersSafe ? this.lookUp(`${key}_safe`) : null) ?? this.lookUp(key) ?? ''
    const bent = text.includes('|') ? withNumberForms(text, String(args[0])) : text
    return args
      .reduce<string>((filled, arg, index) => filled.replace(`{${index + 1}}`, () => String(arg ?? '')), bent)
      .replaceAll('\\n', '\n')
  }

  /** The language in which the texts are shown. It follows the profile's as soon as that has been fetched. */
  getLanguageType(): LanguageType {
    return this.language
  }

  /** Whether texts are short enough to go without wrapping on narrow labels. @public */
  isCurShortLanguage(): boolean {
    return SHORT_LANGUAGES.includes(this.language)
  }

  private show(language: LanguageType): void {
    this.language = language
    this.table = textTableOf(language) ?? null
    assets.preferFonts(fontPathsOf(language))
    GameManager.Instance.resetDefaultNames()
  }

  private tellFailure(): void {
    GameManager.Instance.showTipLabel(this.getText('error_language'))
  }

  private lookUp(key: string): string | null {
    return this.table && Object.hasOwn(this.table, key) ? this.table[key] : null
  }
}
