import { LanguageManager } from '@/managers'
import { LANGUAGES } from './index'
import type { TextKey } from './keys'

/** The text of a key in the player's language. */
export const text = (key: TextKey, ...args: (string | number)[]) => LanguageManager.Instance.getText(key, ...args)

const language = () => LANGUAGES[LanguageManager.Instance.getLanguageType()]

/** A number with the decimal sign of the player's language. */
export const inWriting = (value: number | string) => String(value).replaceAll('.', language().decimalSign)

/** The digits of a whole number in threes, as the player's language sets them apart. */
export const inThrees = (digits: string) => digits.replace(/\B(?=(\d{3})+$)/g, language().thousandsSign)
