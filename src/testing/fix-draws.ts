import { vi } from 'vitest'
import { Utils } from '@/core/utils'

/** Makes every chance below `draw` fail and every other hold, until the mocks are restored. */
export function fixDraws(draw: number): void {
  vi.spyOn(Utils, 'randomWithRange').mockImplementation((min, max) => min + (max - min) * draw)
}
