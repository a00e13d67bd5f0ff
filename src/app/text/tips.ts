/*
 * Looks a text up with its arguments and shows it as a tip.
 */
import { GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'

export function showTip(key: TextKey, ...args: (string | number)[]): void {
  GameManager.Instance.showTipLabel(text(key, ...args))
}
