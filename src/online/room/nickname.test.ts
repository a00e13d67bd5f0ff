/*
 * Checks that names from outside are cut to one short line, with marks of direction taken out
 * before line breaks are looked for.
 */
import { expect, it } from 'vitest'
import { nicknameIn, tidyNickname } from './nickname'

it.each([
  ['line breaks', 'A\nda\\nB', 'A da B'],
  ['marks that turn the writing round', '\u2067\u202EAda\u202C\u200F\u061C', 'Ada'],
  ['a line break hidden behind such a mark', 'A\\\u202En', 'A '],
  ['more than 16 letters', 'x'.repeat(20), 'x'.repeat(16)],
])('a name from the partner or the server loses %s', (_what, name, shown) => {
  expect(tidyNickname(name)).toBe(shown)
  expect(nicknameIn(JSON.stringify({ onlineUserName: name }))).toBe(shown)
})
