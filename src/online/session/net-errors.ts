import { showTip } from '@/app/text/tips'

// The game's own error codes, beside those of the server.
export const NOT_CONNECTED = 666
export const NO_ROOMS = 777
export const CONNECTION_LOST = 888
export const UNREADABLE = 999

export function showNetError(code: number): void {
  showTip(`net_error_${code}`)
}
