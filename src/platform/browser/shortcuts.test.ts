/*
 * Checks which key presses are left to the browser, each with at most one bound key.
 */
import { expect, it } from 'vitest'
import { KeyCode } from '@/engine'
import { isShortcut } from './shortcuts'

it.each([
  ['Ctrl+R', { code: 'KeyR', ctrlKey: true }, KeyCode.NONE, true],
  ['Alt+Tab', { code: 'Tab', altKey: true }, KeyCode.CTRL_LEFT, true],
  ['Cmd+R', { code: 'KeyR', metaKey: true }, KeyCode.CTRL_LEFT, true],
  ['Alt+F4', { code: 'F4', altKey: true }, KeyCode.NONE, false],
  ['Ctrl alone, which can be bound', { code: 'ControlLeft', ctrlKey: true }, KeyCode.NONE, false],
  ['D while dashing with Ctrl', { code: 'KeyD', ctrlKey: true }, KeyCode.CTRL_LEFT, false],
])('tells whether %s is for the browser', (_, press, bound, expected) => {
  // A press names only the modifiers it holds; spread last, it overrides these. Ctrl+D with Ctrl
  // bound is therefore a game key.
  const plain = { ctrlKey: false, altKey: false, metaKey: false }
  expect(isShortcut({ ...plain, ...press }, (key) => key === bound)).toBe(expected)
})
