// What is offered from the start: every record of the rows that no unlock group keeps for later.
import abilities from '../rows/abilities.json'
import skills from '../rows/skills.json'
import talents from '../rows/talents.json'
import unlockGroups from '../rows/unlock-groups.json'
import { SkillName, SkillType } from '../vocab'

/** It opens the hidden boss, and enters the shop only in the hidden chapter. */
export const HIDDEN_CHAPTER_ABILITY = 2201
/** The blade expects a combo step that wild magic does not pass; the other casts wild magic itself. */
const NEVER_WILD = [SkillName.TRIPLE_BLADE, SkillName.MAGIC_STAFF]

const between = (first: number, last: number) => (id: number) => id >= first && id <= last
const isTreasure = between(6601, 6699)
const isCharactersOwn = between(8801, 8899)
/** Evolutions, bonds and classes have longer ids. */
const isSold = (id: number) => id <= 9999 && !isCharactersOwn(id) && id !== HIDDEN_CHAPTER_ABILITY

const sorted = (ids: number[]): readonly number[] => ids.sort((a, b) => a - b)
const without = (ids: readonly number[], left: readonly number[]): readonly number[] =>
  ids.filter((id) => !left.includes(id))

const skillIds = sorted(skills.map((row) => row.SkillId))
const weaponIds = sorted(skills.filter((row) => row.SkillType === SkillType.Main).map((row) => row.SkillId))
const talentIds = sorted(talents.map((row) => row.ModuleId))
const abilityIds = Object.values(abilities).flatMap((rows) => rows.map((row) => row.InventoryId))
const treasureIds = sorted(abilityIds.filter(isTreasure))
const shopIds = without(sorted(abilityIds.filter(isSold)), treasureIds)
const laterTalents = unlockGroups.flatMap((group): number[] => group.ModuleIds)
const laterAbilities = unlockGroups.flatMap((group): number[] => group.InventoryIds)

export const offerLists = {
  RoleCommonCanLearnWeaponIds: weaponIds,
  RoleCommonCanLearnSkillIds: without(skillIds, weaponIds),
  RoleCommonCanLearnModuleIds: without(talentIds, laterTalents),
  RoleCommonCanBuyInventoryIds: without(shopIds, laterAbilities),
  RoleBlackCanBuyInventoryIds: treasureIds,
  WildMagicRandomSkillIds: without(skillIds, NEVER_WILD),
  BookShowSkillIds: skillIds,
}
