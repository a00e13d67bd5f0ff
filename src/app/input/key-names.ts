/*
 * Turns key codes and button types into the short texts shown for them. `keyName` tries its
 * sources from the most specific to the plainest: digits, the label the engine knows for the key,
 * names computed from code ranges, then the `KEY_NAMES` table. All three functions return an empty
 * string when they have no name, so callers need no null check.
 */
import { AttackButtonType, UseButtonType } from '@/data/vocab'
import { engine, KeyCode } from '@/engine'

const KEY_NAMES: Partial<Record<KeyCode, string>> = {
  [KeyCode.BACKSPACE]: 'BACKSPACE',
  [KeyCode.TAB]: 'Tab',
  [KeyCode.ENTER]: 'Enter',
  [KeyCode.SHIFT_LEFT]: 'LShift',
  [KeyCode.CTRL_LEFT]: 'LCtrl',
  [KeyCode.ALT_LEFT]: 'LAlt',
  [KeyCode.SHIFT_RIGHT]: 'RShift',
  [KeyCode.CTRL_RIGHT]: 'RCtrl',
  [KeyCode.ALT_RIGHT]: 'RAlt',
  [KeyCode.PAUSE]: 'Pause',
  [KeyCode.CAPS_LOCK]: 'CapsLock',
  [KeyCode.ESCAPE]: 'Esc',
  [KeyCode.SPACE]: 'Space',
  [KeyCode.PAGE_UP]: 'PageUp',
  [KeyCode.PAGE_DOWN]: 'PageDown',
  [KeyCode.END]: 'End',
  [KeyCode.HOME]: 'Home',
  [KeyCode.ARROW_LEFT]: '←',
  [KeyCode.ARROW_UP]: '↑',
  [KeyCode.ARROW_RIGHT]: '→',
  [KeyCode.ARROW_DOWN]: '↓',
  [KeyCode.INSERT]: 'Insert',
  [KeyCode.DELETE]: 'Delete',
  [KeyCode.NUM_MULTIPLY]: 'Num*',
  [KeyCode.NUM_PLUS]: 'Num+',
  [KeyCode.NUM_SUBTRACT]: 'Num-',
  [KeyCode.NUM_DECIMAL]: 'Num.',
  [KeyCode.NUM_DIVIDE]: 'Num/',
  [KeyCode.NUM_ENTER]: 'NumEnter',
  [KeyCode.NUM_LOCK]: 'NumLock',
  [KeyCode.SCROLL_LOCK]: 'ScrollLock',
  [KeyCode.SEMICOLON]: ';',
  [KeyCode.EQUAL]: '=',
  [KeyCode.COMMA]: ',',
  [KeyCode.DASH]: '-',
  [KeyCode.PERIOD]: '.',
  [KeyCode.SLASH]: '/',
  [KeyCode.BRACKET_LEFT]: '[',
  [KeyCode.BACKSLASH]: '\\',
  [KeyCode.BRACKET_RIGHT]: ']',
  [KeyCode.QUOTE]: "'",
  [KeyCode.BACK_QUOTE]: '`',
}

const ATTACK_BUTTON_NAMES: Partial<Record<AttackButtonType, string>> = {
  [AttackButtonType.MAIN]: 'Mouse0',
  [AttackButtonType.SUB]: 'Mouse1',
  [AttackButtonType.SP1]: 'Q',
  [AttackButtonType.SP2]: 'E',
}

/** The short name on a key cap; empty for a key without one. */
export function keyName(code: KeyCode): string {
  const within = (first: KeyCode, last: KeyCode) => code >= first && code <= last
  // On a French keyboard digits need Shift, but people still call those keys by them.
  if (within(KeyCode.DIGIT_0, KeyCode.DIGIT_9)) return String.fromCharCode(code)
  // Comes before the letters, so a known label wins over the letter of the code. An empty label
  // falls through.
  const label = engine.input.keyLabels.get(code)
  if (label) return label
  if (within(KeyCode.KEY_A, KeyCode.KEY_Z)) return String.fromCharCode(code)
  // Needs consecutive codes: F4 is F1 plus 3, and 3 + 1 gives F4.
  if (within(KeyCode.F1, KeyCode.F12)) return `F${code - KeyCode.F1 + 1}`
  if (within(KeyCode.NUM_0, KeyCode.NUM_9)) return `Num${code - KeyCode.NUM_0}`
  return KEY_NAMES[code] ?? ''
}

/**
 * Fixed names, which do not follow a rebinding.
 */
export function attackButtonName(type: AttackButtonType): string {
  return ATTACK_BUTTON_NAMES[type] ?? ''
}

export function useButtonName(type: UseButtonType): string {
  // The label is the enum's own number, so renumbering `UseButtonType` changes what players read.
  return type >= UseButtonType.USE1 && type <= UseButtonType.USE4 ? String(type) : ''
}
