// A small sample of what `npm run monkey` does at length, and the proof that it would notice a fault.
import { afterEach, expect, it, vi } from 'vitest'
import { UIDirections } from '@/app/input/ui-directions'
import * as game from '@/headless'
import { GameManager } from '@/managers'
import { allowErrors } from '../logged-errors'
import { twoGames } from '../online/two-games'
import { playEpisode } from './episode'
import type { StartName } from './starts'

/**
 * At 60 frames a second this makes 720 frames for the monkey, and 720 / 60 gives back exactly 12,
 * so the result can be compared for equality.
 */
const SECONDS = 12

afterEach(() => void vi.restoreAllMocks())

it.each<[StartName, number]>([
  ['tutorial', 1],
  ['rebinding', 2],
  ['setup for two', 3],
  ['fight', 4],
  ['shop', 5],
  ['room', 6],
])('random input from the %s on ends in no error and no dead end', async (start, seed) => {
  // The room start is handed two games, one for each player; the other starts make do with one.
  const games = start === 'room' ? await twoGames() : [game]
  const { failure, seconds } = await playEpisode(games, { seed, start, seconds: SECONDS })
  expect([failure, seconds]).toEqual([undefined, SECONDS])
})

it('reports an exception that its input sets off', async () => {
  allowErrors(/Planted/)
  vi.spyOn(UIDirections.prototype, 'press').mockImplementation(() => {
    throw new Error('Planted')
  })
  const { failure, seconds } = await playEpisode([game], { seed: 1, start: 'title', seconds: SECONDS })
  expect(failure).toMatch(/Planted/)
  // The exception ends the loop that counts the monkey's frames, so the count stops short of the
  // full time.
  expect(seconds).toBeLessThan(SECONDS)
})

it.each<[string, StartName, () => void]>([
  ['a lock that nobody takes back', 'title', () => GameManager.Instance.setLockingSelectable(true)],
  ['a cover that stays', 'title', () => GameManager.Instance.showBlackAnim()],
  ['a pause that nobody takes back', 'fight', () => GameManager.Instance.setBattlePause(true)],
])('reports %s as a dead end', async (_fault, start, plant) => {
  // With 0 seconds the monkey gets no frame, so the planted fault meets an otherwise untouched
  // start. The failure text goes on with a line for each tab, hence a match on its beginning.
  const { failure } = await playEpisode([game], { seed: 1, start, seconds: 0, beforeWayHome: plant })
  expect(failure).toMatch(/^Dead end/)
})
