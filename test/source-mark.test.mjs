/*
 * Checks which changes in a folder of sources give it a new mark. Each `write` changes one file
 * and returns the mark of the whole folder after it.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, it, onTestFinished } from 'vitest'
import { sourceMark } from '../tools/lib/source-mark.mjs'

it('tells states of the game apart, but not builds of the same one', () => {
  const folder = mkdtempSync(join(tmpdir(), 'sources-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const write = (file, text) => {
    mkdirSync(join(folder, 'rows'), { recursive: true })
    writeFileSync(join(folder, file), text)
    return sourceMark(folder)
  }
  const before = write('rows/enemies.json', '{"hp":1}')
  // Neither writing the same text again nor adding a test file may change the mark.
  expect([write('rows/enemies.json', '{"hp":1}'), write('hp.test.ts', 'expect(1)')]).toEqual([before, before])
  expect(write('rows/enemies.json', '{"hp":2}')).not.toBe(before)
  // The old text brings back the old mark, so the mark depends on content and not on time.
  expect(write('rows/enemies.json', '{"hp":1}')).toBe(before)
  // Even an empty file counts, by being there.
  expect(write('more.ts', '')).not.toBe(before)
})
