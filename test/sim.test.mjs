/*
 * Checks that a slow start of a simulation worker is not taken for a failure.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { buildHeadless } from '../tools/lib/build.mjs'
import { readOptions } from '../tools/sim/options.mjs'
import { playAll } from '../tools/sim/pool.mjs'

it('a run on a busy machine, whose worker takes minutes to start, has not failed', async () => {
  await buildHeadless()
  // Only these two are faked; the worker runs in real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const [playing] = playAll(readOptions(['--days', '1', '--god']).runs)
  // Ten minutes pass here at once, before the worker can have answered.
  vi.advanceTimersByTime(600_000)
  expect((await playing).end).toMatchObject({ result: 'survived', day: 1 })
})
