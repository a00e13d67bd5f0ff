/*
 * Checks that a random cut is spread evenly over the owned skills, by fixing the random draw and
 * recording which skill's cooldown is reduced.
 */
import { expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { SkillName } from '@/data/vocab'
import { BattleObjectManager, CharaDataManager } from '@/managers'
import { bootQuietField } from '@/testing'

it('cuts the cooldown of each skill as often as that of any other', async () => {
  await bootQuietField()
  const stats = CharaDataManager.Instance
  const skills = [SkillName.SPEAR, SkillName.BOOMERANG, SkillName.YOYO, SkillName.GRENADE]
  for (const skill of skills) stats.buySkill(0, skill, true)
  const cut = vi.spyOn(BattleObjectManager.Instance.getCharaController(0)!, 'reduceSkillCd')
  for (const share of [0.1, 0.3, 0.6, 0.9]) {
    // With four skills, the shares give 0.4, 1.2, 2.4 and 3.6, which floor to the indexes 0 to 3.
    vi.spyOn(Utils, 'randomWithRange').mockImplementationOnce((min, max) => min + share * (max - min))
    stats.reduceRandomSkillCd(0, 0.1)
  }
  expect(cut.mock.calls.map(([skill]) => skill)).toEqual(skills)
})
