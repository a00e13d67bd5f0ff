import { LanguageManager } from '@/managers'
import { LANGUAGES } from './index'
import type { TextKey } from './keys'

/** The text of a key in the player's language. */
export const text = (key: TextKey, ...args: (string | number)[]) => LanguageManager.Instance.getText(key, ...args)

/** A number with the decimal sign of the player's language. */
export const inWriting = (value: number | string) =>
  String(value).replaceAll('.', LANGUAGES[LanguageManager.Instance.getLanguageType()].decimalSign)
