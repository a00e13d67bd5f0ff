/*
 * Builds and fills the compendium cell for a single talent, ability or weapon. The entry's type
 * decides which table gives the name and the highest level; the previewed level is then capped and
 * used for the icon, the colour of the name and the mark. The cell itself takes the focus and
 * passes it on to the icon inside.
 */
import { CommonIconLevelLabelColor, CommonIconType, CustomEventName } from '@/data/vocab'
import { type Node, Sprite, use } from '@/engine'
import { BattleConfigDataManager } from '@/managers'
import { markOf } from '@/ui/build/cells/ability-marks'
import { abilityMarks } from '@/ui/build/cells/layout'
import { focusable, itemIcon, ListCell, type Size, TYPE, well } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { colorIndexOf, nameLabel, showName } from './cell-parts'
import type { BookEntry } from './entries'

const ICON_SIDE = 104

/** Its name, and the highest level that it can have. */
function lookUp({ itemId, itemType }: BookEntry): [name: string, highest: number] | undefined {
  const tables = BattleConfigDataManager.Instance
  if (itemType === CommonIconType.Skill) {
    const skill = tables.getSkillData(itemId)
    return skill && [skill.getNameStr(), skill.getSkillMaxLevel()]
  }
  if (itemType === CommonIconType.Module) {
    const talent = tables.getModuleData(itemId)
    return talent && [talent.getNameStr(), talent.getMaxLevel()]
  }
  const ability = tables.getInventoryData(itemId)
  // A maximum of 0 means no limit: at rank 5 such an ability shows level 5, while one with a
  // maximum of 1 stays at 1.
  return ability && [ability.getNameStr(), ability.getMaxNum() || Infinity]
}

/** A talent, an ability or a weapon. */
class UIBookItem extends ListCell<BookEntry> {
  private get icon(): CommonIconNode {
    return this.node.get(CommonIconNode, 'CommonIconNode')
  }

  override onLoad(): void {
    super.onLoad()
    // The focus events reach the cell and not its icon, so they are handed on with the player they
    // belong to.
    this.node.on(CustomEventName.SELECTABLE_ENTER, (player: number) => this.icon.onSelectItem(player))
    this.node.on(CustomEventName.SELECTABLE_LEAVE, (player: number) => this.icon.onUnSelectItem(player))
  }

  override onBindItem(_index: number, entry: BookEntry): void {
    const found = lookUp(entry)
    if (!found) return
    const [name, highest] = found
    const level = Math.min(highest, entry.rank)
    this.icon.setIcon(entry.itemId, entry.itemType, { level, canShowDesc: true })
    showName(this.node.at('Name'), name, level)
    // Marks are looked up for abilities only; for the other kinds all signs go off.
    const mark = entry.itemType === CommonIconType.Inventory ? markOf(entry.itemId) : undefined
    for (const sign of this.node.at('Marks').children) {
      // Each sign is set on or off, or a reused cell would keep the mark of its last entry.
      sign.active = sign.name === mark
      if (sign.active) sign.get(Sprite).tint = CommonIconLevelLabelColor[colorIndexOf(level)]
    }
  }
}

export function bookItem(size: Size): Node {
  const [width, height] = size
  // With a height of 200 the icon is centred at 32 and spans -20 to 84. The name gets 68, from -96
  // to -28, which leaves 8 between them.
  const iconY = (height - ICON_SIDE) / 2 - 16
  const nameHeight = height - ICON_SIDE - 28
  return well(
    'UIBookItem',
    { size, with: [focusable(), use(UIBookItem)] },
    itemIcon(ICON_SIDE, { y: iconY }),
    abilityMarks(44, { x: -ICON_SIDE / 2, y: iconY + 36 }),
    nameLabel({ y: 4 + (nameHeight - height) / 2, size: [width - 14, nameHeight], fontSize: TYPE.smallest }),
  )
}
