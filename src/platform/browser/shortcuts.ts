import { KeyCode } from '@/engine'

type KeyPress = Pick<KeyboardEvent, 'code' | 'ctrlKey' | 'altKey' | 'metaKey'>

const MODIFIER_KEYS = /^(Control|Alt)/

/** Whether a key press is meant for the browser or the system. A modifier that the player has bound is a game key. */
export function isShortcut(press: KeyPress, isBound: (key: KeyCode) => boolean): boolean {
  if (press.metaKey) return true
  if (MODIFIER_KEYS.test(press.code) || (press.altKey && press.code === 'F4')) return false
  if (press.ctrlKey && !isBound(KeyCode.CTRL_LEFT) && !isBound(KeyCode.CTRL_RIGHT)) return true
  return press.altKey && !isBound(KeyCode.ALT_LEFT) && !isBound(KeyCode.ALT_RIGHT)
}
