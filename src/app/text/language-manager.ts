import { Const, LanguageType } from '@/data/vocab'
import { DataManager, GameManager } from '@/managers'
import { shownLanguage, type TextTable, textTableOf } from '@/texts'

const CHINESE = [LanguageType.CHINESE, LanguageType.CHINESETRADITIONAL]
const SHORT_LANGUAGES = [...CHINESE, LanguageType.ENGLISH, LanguageType.JAPANESE, LanguageType.KOREAN]

/** Looks texts up in the table of the player's language. */
export class LanguageManager {
  private table: TextTable | null = null
  private language = LanguageType.ENGLISH

  initLanguageManager(): void {
    if (!this.table) this.resetLanguageConfig()
  }

  /** Follows the profile's language. Whoever changed that emits LANGUAGE_CHANGE afterwards. */
  resetLanguageConfig(): void {
    this.language = shownLanguage(DataManager.Instance.getLanguageType())
    this.table = textTableOf(this.language)
    GameManager.Instance.resetDefaultNames()
  }

  /** The k-th argument fills the first "{k}". A key without a text answers the empty text. */
  getText(key: string, ...args: (string | number | null | undefined)[]): string {
    const prefersSafe = Const.SAFE_MODE && CHINESE.includes(this.language)
    const text = (prefersSafe ? this.lookUp(`${key}_safe`) : null) ?? this.lookUp(key) ?? ''
    return args
      .reduce<string>((filled, arg, index) => filled.replace(`{${index + 1}}`, () => String(arg ?? '')), text)
      .replaceAll('\\n', '\n')
  }

  /** The language in which the texts are shown: English where the chosen one has no table. */
  getLanguageType(): LanguageType {
    return this.language
  }

  /** Whether texts are short enough to go without wrapping on narrow labels. */
  isCurShortLanguage(): boolean {
    return SHORT_LANGUAGES.includes(this.language)
  }

  private lookUp(key: string): string | null {
    return this.table && Object.hasOwn(this.table, key) ? this.table[key] : null
  }
}
