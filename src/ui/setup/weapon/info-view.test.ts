/*
 * Opens the weapon page with everything unlocked and checks for each weapon that its tags fit
 * beside the title.
 */
import { expect, it, vi } from 'vitest'
import { Const, PackageType } from '@/data/vocab'
import { CharaDataManager, DataManager } from '@/managers'
import { bootGame } from '@/testing'
import { RunSetupHand } from '@/testing/run-setup-fixtures'
import { unlockEverything } from '@/testing/unlocks'
import { TagObj } from '@/ui/kit'
import { UIMainWeaponInfoView } from './info-view'

it('shows all tags of every weapon whole on a phone, beside its name', async () => {
  // Comes before the boot, so that whatever is laid out by platform is already built for a phone.
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  const hand = new RunSetupHand(await bootGame())
  unlockEverything()
  await hand.open()
  await hand.click('Main/LeftNode/Menu/Buttons/WeaponBtn')
  const [{ node: panel }] = hand.screen.node.getComponentsInChildren(UIMainWeaponInfoView)
  const [title, tags] = [panel.at('Title'), panel.at('Tags')]
  // Collects the offending weapons instead of stopping at the first, so a failure lists them all.
  const crowded = DataManager.Instance.getUnlockedSkillIds().filter((weapon) => {
    CharaDataManager.Instance.setCurBindWeaponId(0, 101, weapon)
    // Hidden chips are skipped, since nodes may stay behind from a weapon with more tags.
    const chips = tags.getComponentsInChildren(TagObj).filter(({ node }) => node.activeInHierarchy)
    const width = chips.reduce((sum, chip) => sum + chip.getWidth(), 0)
    // The title extends to the right from its x and the tags to the left from theirs, so these two
    // edges must not cross.
    return width > tags.box.width || title.x + title.box.width > tags.x - tags.box.width
  })
  vi.restoreAllMocks()
  // The first value shows that chips were found at all. Without it an empty list could come from
  // having measured nothing.
  expect([tags.getComponentsInChildren(TagObj).length > 1, crowded]).toEqual([true, []])
})
