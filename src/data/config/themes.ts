// The early days offer what works alone. What pays only in a build of its theme, its first tag, waits until a player
// owns something with that tag.
import { PropertyType, TagType, UnlockConditionType } from '../vocab'
import type { InventoryRow, ModuleRow, PassiveColumns, SkillRow, UnlockGroupRow } from './row-types'

/** The group of a theme is this and its tag; those of `unlock-groups.json` come before. */
const FIRST_THEME_GROUP = 100
/** Effects follow in the vocabulary. */
const LAST_STAT = PropertyType.ATTACK_ADD
const FIRST_CLASS_ID = 990000

type Passive = ModuleRow | InventoryRow

const tagsOf = (row: Passive | SkillRow) =>
  'SkillTag' in row ? row.SkillTag : 'ModuleType' in row ? row.ModuleType : row.InventoryType

/** What a new profile holds, what raises nothing but stats, and the talent with which the Old God begins. */
function worksAlone({ UnlockConditionType: condition, Properties }: PassiveColumns): boolean {
  const types = Properties.map((line) => line.PropertyType)
  return (
    condition === UnlockConditionType.NONE ||
    types.includes(PropertyType.GOD_START) ||
    types.every((type) => type <= LAST_STAT)
  )
}

/** General cards have no theme: they ask for a grown build, so the classes bring them. */
function isBegunBy(theme: TagType, row: Passive | SkillRow): boolean {
  const isClass = 'InventoryId' in row && row.InventoryId > FIRST_CLASS_ID
  return theme === TagType.COMMON ? isClass : tagsOf(row).includes(theme)
}

const themes = Object.values(TagType).filter((tag) => typeof tag === 'number')

export function opensItsThemes<Row extends Passive | SkillRow>(row: Row): Row {
  const groups = themes.filter((theme) => isBegunBy(theme, row)).map((theme) => FIRST_THEME_GROUP + theme)
  return { ...row, UnlockGroupIds: [...(row.UnlockGroupIds ?? []), ...groups] }
}

/** `talents` and `abilities` that stand in no other group. */
export function themeGroups(talents: readonly ModuleRow[], abilities: readonly InventoryRow[]): UnlockGroupRow[] {
  return themes.map((theme) => {
    const waits = (row: Passive) => tagsOf(row)[0] === theme && !worksAlone(row)
    return {
      GourpId: FIRST_THEME_GROUP + theme,
      ModuleIds: talents.filter(waits).map((row) => row.ModuleId),
      InventoryIds: abilities.filter(waits).map((row) => row.InventoryId),
    }
  })
}
