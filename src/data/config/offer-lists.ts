// What is offered from the start: every record of the rows that no unlock group keeps for later.
import abilities from '../rows/abilities.json'
import skills from '../rows/skills.json'
import talents from '../rows/talents.json'
import unlockGroups from '../rows/unlock-groups.json'
import { SkillName, SkillType } from '../vocab'
import type { InventoryRow, ModuleRow, UnlockGroupRow } from './row-types'
import { themeGroups } from './themes'

/** It opens the hidden boss, and enters the shop only in the hidden chapter. */
export const HIDDEN_CHAPTER_ABILITY = 2201
/** The blade expects a combo step that wild magic does not pass; the other casts wild magic itself. */
const NEVER_WILD = [SkillName.TRIPLE_BLADE, SkillName.MAGIC_STAFF]

const between = (first: number, last: number) => (id: number) => id >= first && id <= last
const isTreasure = between(6601, 6699)
const isCharactersOwn = between(8801, 8899)
/** Evolutions, bonds and classes have longer ids. */
const isSold = (id: number) => id <= 9999 && !isTreasure(id) && !isCharactersOwn(id) && id !== HIDDEN_CHAPTER_ABILITY

const sorted = (ids: number[]): readonly number[] => ids.sort((a, b) => a - b)
const without = (ids: readonly number[], left: readonly number[]): readonly number[] =>
  ids.filter((id) => !left.includes(id))

const skillIds = sorted(skills.map((row) => row.SkillId))
const weaponIds = sorted(skills.filter((row) => row.SkillType === SkillType.Main).map((row) => row.SkillId))
const abilityRows: readonly InventoryRow[] = Object.values(abilities).flat()
const soldRows = abilityRows.filter((row) => isSold(row.InventoryId))

/** What the groups of single things keep for later, and then the groups of whole themes. */
const ofThings: readonly UnlockGroupRow[] = unlockGroups
const talentsOfThings = ofThings.flatMap((group) => group.ModuleIds)
const abilitiesOfThings = ofThings.flatMap((group) => group.InventoryIds)
const ofThemes = themeGroups(
  talents.filter((row: ModuleRow) => !talentsOfThings.includes(row.ModuleId)),
  soldRows.filter((row) => !abilitiesOfThings.includes(row.InventoryId)),
)

export const allGroups: readonly UnlockGroupRow[] = [...ofThings, ...ofThemes]
const laterTalents = allGroups.flatMap((group) => group.ModuleIds)
const laterAbilities = allGroups.flatMap((group) => group.InventoryIds)

export const offerLists = {
  RoleCommonCanLearnWeaponIds: weaponIds,
  RoleCommonCanLearnSkillIds: without(skillIds, weaponIds),
  RoleCommonCanLearnModuleIds: without(sorted(talents.map((row) => row.ModuleId)), laterTalents),
  RoleCommonCanBuyInventoryIds: without(sorted(soldRows.map((row) => row.InventoryId)), laterAbilities),
  RoleBlackCanBuyInventoryIds: sorted(abilityRows.map((row) => row.InventoryId).filter(isTreasure)),
  WildMagicRandomSkillIds: without(skillIds, NEVER_WILD),
  BookShowSkillIds: skillIds,
}
