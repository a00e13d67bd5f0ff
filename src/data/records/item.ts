import { DataStoreKey, type SpecialWordType, TagType } from '@/data/vocab'
import { BattleConfig } from '../config/battle-config'
import type { ItemColumns, PassiveColumns, UnlockGroupRow } from '../config/row-types'
import { PropertyData, specialWordsOf } from './property-data'
import { NamedUnlockable } from './unlockable'

/** A weapon or skill, a talent, an ability: the word with which its text keys and its icon begin. */
type ItemKind = 'skill' | 'module' | 'inventory'

const UNLOCK_LISTS = {
  skill: DataStoreKey.UNLOCKED_SKILL,
  module: DataStoreKey.UNLOCKED_MODULE,
  inventory: DataStoreKey.UNLOCKED_INVENTORY,
} as const

function groupsOf(groupIds: readonly number[] = []): UnlockGroupRow[] {
  return groupIds.flatMap((id) => BattleConfig.RoleUnlockGroupId.filter((group) => group.GourpId === id))
}

/** Something that a player is offered and comes to own during a run. */
export abstract class Item extends NamedUnlockable {
  private readonly followUpTalents: readonly number[]
  private readonly followUpAbilities: readonly number[]

  protected constructor(
    kind: ItemKind,
    id: number,
    private readonly tags: readonly TagType[],
    row: ItemColumns,
  ) {
    super(kind, UNLOCK_LISTS[kind], id, row)
    const groups = groupsOf(row.UnlockGroupIds)
    this.followUpTalents = [...new Set(groups.flatMap((group) => group.ModuleIds))]
    this.followUpAbilities = [...new Set(groups.flatMap((group) => group.InventoryIds))]
  }

  getTagTypes(): readonly TagType[] {
    return this.tags
  }
  getUnlockModuleIds(): readonly number[] {
    return this.followUpTalents
  }
  getUnlockInventoryIds(): readonly number[] {
    return this.followUpAbilities
  }
}

/** An item made of property lines: a talent, which has levels, or an ability, which has copies. */
export abstract class PassiveItem extends Item {
  private readonly lines: readonly PropertyData[]
  private readonly specialWords: readonly SpecialWordType[]
  private readonly rare: number

  protected constructor(kind: ItemKind, id: number, tags: readonly TagType[], row: PassiveColumns) {
    super(kind, id, tags, row)
    this.lines = row.Properties.map((line) => new PropertyData(line))
    this.specialWords = specialWordsOf(this.lines)
    this.rare = row.Rare
  }

  getProperties(): readonly PropertyData[] {
    return this.lines
  }
  getSpecialWordTypes(): readonly SpecialWordType[] {
    return this.specialWords
  }
  getRare(): number {
    return this.rare
  }
  isOnlyMulti(): boolean {
    return this.getTagTypes().includes(TagType.MULTI_PLAYER)
  }

  /** The rules at a level or number of copies; with `showChange`, as the step up from the one before. */
  getPropertyStr(charaIndex: number, levelOrNum: number, showChange = false): string {
    return this.unlessSecret(() =>
      this.lines.map((line) => this.describe(line, charaIndex, levelOrNum, showChange)).join('\n'),
    )
  }

  getInfoStr(charaIndex: number, levelOrNum: number, showChange = false): string {
    return this.getPropertyStr(charaIndex, levelOrNum, showChange)
  }

  protected abstract describe(line: PropertyData, charaIndex: number, levelOrNum: number, showChange: boolean): string

  protected searchedInfo(): string {
    return this.getInfoStr(-1, 1)
  }
}
