/*
 * Checks that an unset port falls back and an unusable one gives null.
 */
import { expect, it } from 'vitest'
import { readPort } from '../tools/lib/port.mjs'

it.each([
  [undefined, 5180],
  ['', 5180],
  ['8000', 8000],
  ['abc', null],
  ['70000', null],
])('reads the setting PORT=%s as %s', (setting, port) => {
  expect(readPort(setting, 5180)).toBe(port)
})
