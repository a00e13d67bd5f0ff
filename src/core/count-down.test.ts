/*
 * Checks that waits counted in frames end on the right frame and that lateness is not lost.
 */
import { expect, test } from 'vitest'
import { countDown } from './count-down'

const FRAME = 1 / 60

function framesIn(wait: number): number {
  let frames = 0
  for (let left = wait; left > 0; frames++) left = countDown(left, FRAME)
  return frames
}

test('a wait takes the frames that fill it, and not one more for a rounding error', () => {
  for (let twentieths = 2; twentieths <= 40; twentieths++) {
    const wait = twentieths * 0.05
    // A twentieth of a second is three frames, so 0.1 s must take 6.
    expect(framesIn(wait), `${wait} s`).toBe(twentieths * 3)
  }
})

test('how late a frame comes is kept, so that a rhythm can make up for it', () => {
  expect(countDown(0.01, FRAME)).toBeCloseTo(0.01 - FRAME)
})
