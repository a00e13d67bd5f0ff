/*
 * Checks that a missing mark throws an error naming both numbers instead of passing unnoticed.
 */
import { expect, it } from 'vitest'
import { evolutionMark } from '../art/items/drawers.mjs'

it('an evolution without a mark is named', () => {
  expect(evolutionMark(102, 6)).toBe('arrowhead')
  expect(() => evolutionMark(102, 7)).toThrow('Evolution 7 of 102')
  expect(() => evolutionMark(99, 1)).toThrow('Evolution 1 of 99')
})
