import { LanguageManager } from '@/managers'
import type { TextKey } from './keys'

/** The text of a key in the player's language. */
export const text = (key: TextKey, ...args: (string | number)[]) => LanguageManager.Instance.getText(key, ...args)
