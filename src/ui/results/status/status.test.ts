/*
 * Checks the status screen within a simulated sitting: the page that it remembers, its locks, the
 * greying by tag and the ranking of damage. Each test begins its own Sitting with the options that
 * it needs, opens the screen by Tab and reads the nodes after simulated time has passed.
 */
import { afterEach, expect, it } from 'vitest'
import { DamageDetailType, HitType, TagType } from '@/data/vocab'
import { KeyCode, Label, Opacity } from '@/engine'
import { BattleAnalysisManager, CharaDataManager, DataManager, GameManager, UIManager } from '@/managers'
import { grant, stripBuilds } from '@/testing/chara-fixtures'
import { isOpen, Sitting } from '@/testing/result-fixtures'

let game: Sitting

/**
 * Inactive children stay in the content without being shown, so they must not count as rows.
 */
const rowsOf = (list: string) => game.at(`Pages/${list}/List/View/Content`).children.filter((row) => row.active)

afterEach(() => expect(game.runner.platform.errors).toEqual([]))

it('opens by Tab on the page that it was left on, and Escape opens no pause menu', async () => {
  game = await Sitting.begin('UIBattleStatus')
  await game.press(KeyCode.TAB)
  expect(game.at('Pages/SkillPage').active).toBe(true)
  // E turns to the other page, the first Tab closes the screen and the second opens it again, now
  // on the stored page.
  await game.press(KeyCode.KEY_E, KeyCode.TAB, KeyCode.TAB)
  expect([game.at('Pages/SkillPage').active, game.at('Pages/PropertyPage').active]).toEqual([false, true])
  await game.press(KeyCode.ESCAPE)
  expect([isOpen('UIBattlePauseController'), GameManager.Instance.isBattleInputLive()]).toEqual([false, true])
})

it('leaves no lock behind when it is closed while a page turns', async () => {
  game = await Sitting.begin('UIBattleStatus')
  await game.press(KeyCode.TAB)
  game.runner.click(game.at('UpNode/SwitchPage'))
  // No time passes after the click, so the screen closes while the page is still turning.
  UIManager.Instance.close('UIBattleStatusController')
  await game.runner.run(0.6)
  expect(GameManager.Instance.isLockingSelectable()).toBe(false)
})

it('greys out what lacks the chosen tag, until the last item with it is gone', async () => {
  game = await Sitting.begin('UIBattleStatus')
  stripBuilds()
  // Only the id of the healing item is kept, as that one is deleted later; the other item has to
  // outlive it.
  const [healing] = [grant({}, { tags: [TagType.RECOVER] }), grant({}, { tags: [TagType.CRIT] })]
  const greyed = () =>
    rowsOf('SkillPage/inventory').map((cell) => cell.get(Opacity, 'AnimNode/CommonIconNode/Mask').opacity > 0)
  for (const id of CharaDataManager.Instance.getOwnedInventoryIdList(0)) DataManager.Instance.unlockInventory(id)
  await game.press(KeyCode.TAB)
  const chips = game.at('Pages/SkillPage/Tags/Lines').children
  game.runner.click(chips.find((chip) => chip.get(Label, 'AnimNode/Chip/Label').text.startsWith('Heal')) ?? '')
  await game.runner.run(0.3)
  expect(greyed()).toEqual([false, true])
  CharaDataManager.Instance.deleteInventory(0, healing)
  await game.runner.run(0.3)
  // With the last healing item its tag is gone too, so the filter falls back to ALL and the
  // remaining item loses its grey.
  expect(greyed()).toEqual([false])
})

it("ranks the sources of each player's damage", async () => {
  game = await Sitting.begin('UIBattleStatus', { cpu: true })
  const analysis = BattleAnalysisManager.Instance
  analysis.addDamage(1, 4000, HitType.DAMAGE_FIRE)
  // Only 1,000 of the 4,000 have a known source. The other 3,000 appear as Others with 75% and
  // rank first.
  analysis.addDamageDetail(1, 1000, DamageDetailType.SKILL, 101)
  const lines = (list: string) =>
    rowsOf(`PropertyPage/${list}`).map((row) =>
      ['Name', 'Value', 'Share'].map((part) => row.get(Label, `AnimNode/${part}`).text).join(' '),
    )
  await game.press(KeyCode.TAB, KeyCode.KEY_E)
  // The screen opens on the first player, who has dealt no damage; R then switches to the second,
  // index 1.
  expect([lines('Sources'), lines('Kinds')]).toEqual([[], []])
  await game.press(KeyCode.KEY_R)
  expect(game.textAt('UpNode/Title/Label')).toBe('P2 Character Info')
  expect(lines('Sources')).toEqual(['Others 3,000 75.00%', 'Tiny Gun 1,000 25.00%'])
  expect(lines('Kinds')).toEqual([expect.stringMatching(/ 4,000 100.00%$/)])
})
