/*
 * Checks that each talent and ability named by a group can be reached, by starting from the common
 * offers and one character's classes and adding what every owned record unlocks until nothing new
 * turns up.
 */
import { expect, it } from 'vitest'
import { startData } from '@/testing/data-fixtures'
import { allGroups, offerLists } from './offer-lists'

it('lets every card come on offer, whichever weapon one begins with', () => {
  const { registry } = startData()
  const [character] = registry.getAllRoleIdList().flatMap((id) => registry.getRoleData(id) ?? [])
  const talents = new Set(offerLists.RoleCommonCanLearnModuleIds)
  const abilities = new Set(offerLists.RoleCommonCanBuyInventoryIds)
  // A function, because each pass must see the ids that the pass before it added.
  const owned = () => [
    ...offerLists.RoleCommonCanLearnSkillIds.map((id) => registry.getSkillData(id)),
    ...[...talents].map((id) => registry.getModuleData(id)),
    ...[...abilities, ...character.getRoleClassInventoryIds()].map((id) => registry.getInventoryData(id)),
  ]
  // `known` is the count before a pass, so the loop ends after the first pass that adds nothing.
  // The sets only grow, and the finite tables bound them.
  for (let known = 0; known < talents.size + abilities.size; ) {
    known = talents.size + abilities.size
    for (const record of owned()) {
      for (const id of record?.getUnlockModuleIds() ?? []) talents.add(id)
      for (const id of record?.getUnlockInventoryIds() ?? []) abilities.add(id)
    }
  }
  expect(allGroups.flatMap((group) => group.ModuleIds).filter((id) => !talents.has(id))).toEqual([])
  expect(allGroups.flatMap((group) => group.InventoryIds).filter((id) => !abilities.has(id))).toEqual([])
})
