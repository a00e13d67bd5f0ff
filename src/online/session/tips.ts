import { GameManager, LanguageManager } from '@/managers'
import type { TextKey } from '@/texts/keys'

// The game's own error codes, beside those of the server.
export const NOT_CONNECTED = 666
export const CONNECTION_LOST = 888
export const UNREADABLE = 999

export function showTip(key: TextKey): void {
  GameManager.Instance.showTipLabel(LanguageManager.Instance.getText(key))
}

export function showNetError(code: number): void {
  showTip(`net_error_${code}`)
}
