/*
 * Puts each saving notice alone on an empty stage of the Android package and measures the strip
 * under TopCanvas, which must be legible on a phone and no higher than ROOM.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { Const, PackageType } from '@/data/vocab'
import { engine } from '@/engine'
import { LanguageManager } from '@/managers'
import { bootEmptyStage } from '@/testing'
import { phoneFaults } from '@/testing/measure-screen'
import { showLastingNotices } from './trouble'

/** More would hide the experience bar, and the tags below a choice. */
const ROOM = 30

afterEach(() => void vi.restoreAllMocks())

it('says at the bottom edge, and large enough for a small phone, that nothing is saved', async () => {
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  await bootEmptyStage()
  for (const key of ['save_failed', 'save_newer', 'save_other_window'] as const) {
    // Takes the place of the previous strip, which is destroyed by its name.
    showLastingNotices([LanguageManager.Instance.getText(key)])
    const strip = engine.scene.at('TopCanvas/LastingNotice')
    // Compared as a pair, so that a failure also lists the faults.
    expect([phoneFaults(strip), strip.box.height <= ROOM]).toEqual([[], true])
  }
})
