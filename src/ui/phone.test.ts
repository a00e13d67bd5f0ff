import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Const, PackageType } from '@/data/vocab'
import { type BattleOptions, bootGame } from '@/testing'
import { phoneFaults } from '@/testing/measure-screen'
import { tourRun } from '@/testing/screen-tour'

beforeEach(() => void vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID))
afterEach(() => void vi.restoreAllMocks())

it.each<[string, BattleOptions]>([
  ['alone', {}],
  ['with the computer partner', { cpu: true }],
])('a run can be read and tapped on a small phone: %s', async (_case, options) => {
  const faults: string[] = []
  await tourRun(
    await bootGame({ seed: 1 }),
    (page, screen) => void faults.push(...phoneFaults(screen).map((fault) => `${page}${fault}`)),
    options,
  )
  expect(faults).toEqual([])
})
