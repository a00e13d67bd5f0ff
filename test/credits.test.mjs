/*
 * Compares the works in the game's credits with the text file, in both directions, so that neither
 * can name a work alone.
 */
import { readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { WORKS } from '../src/ui/front/credits/works.ts'

it('names in the credits the works that CREDITS.txt names, a paragraph each', () => {
  const file = readFileSync(new URL('../public/CREDITS.txt', import.meta.url), 'utf8')
  // What stands before the first blank line is not held to name a work.
  const paragraphs = file.trim().split('\n\n').slice(1)
  const titles = WORKS.flatMap(([, works]) => works.map(({ title }) => title))
  expect(titles.filter((title) => !file.includes(title))).toEqual([])
  expect(paragraphs.filter((paragraph) => !titles.some((title) => paragraph.includes(title)))).toEqual([])
})
