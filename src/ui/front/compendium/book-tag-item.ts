/*
 * Builds the chip of a tag in the compendium's filter and gives it a tooltip. The node carries its
 * tag type, which the screen reads to filter and to decide which chip is selected; the chip holds
 * no selection of its own and only shows what it is told.
 */
import { TagType, TagTypeTextColor } from '@/data/vocab'
import { type Node, node, use } from '@/engine'
import { icon, inset, phrase, picture, plainText, plate, pressable, tagColors, tappable } from '@/ui/kit'
import { DescriptionItemData, DescriptionType } from '@/ui/tooltip/description-item-data'
import { TooltipTarget } from '@/ui/tooltip/tooltip-target'

const CHIP_HEIGHT = 50

/** A tag to filter by. */
export class UIBookTagItem extends TooltipTarget {
  tagType = TagType.ALL

  setSelected(isSelected: boolean): void {
    // The frame and the mark go together, so selection does not depend on colour alone.
    this.node.at('Chip/SelectFrame').active = this.node.at('Chip/Mark').active = isSelected
  }

  protected describe(): DescriptionItemData | null {
    // All is not a real tag, so it has nothing to describe.
    if (this.tagType === TagType.ALL) return null
    return new DescriptionItemData({ itemId: this.tagType, descriptionType: DescriptionType.Tag })
  }
}

/**
 * The parts follow the width: at 200 the chip is 176 wide, the mark sits at -70 and the title may
 * take 132.
 */
export function bookTagItem(tagType: TagType, width: number): Node {
  const { face, lip, letters } = tagColors(tagType)
  return node(
    `Tag${tagType}`,
    { size: [width, tappable(66)], with: [pressable(), use(UIBookTagItem, { tagType })] },
    node(
      'Chip',
      { size: [width - 24, CHIP_HEIGHT] },
      plate('SelectFrame', TagTypeTextColor[tagType], 20, { with: [inset(-9)] }),
      picture('Ink', 'chip_ink', { with: [inset()] }),
      picture('Lip', 'chip', { color: lip, with: [inset()] }),
      picture('Face', 'chip', { color: face, with: [inset(0, { bottom: 5 })] }),
      icon('Mark', 'arrow', 30, { x: 30 - width / 2, y: 2, color: TagTypeTextColor[tagType] }),
      plainText('Title', phrase(`tag_type_${tagType}`), { x: 12, y: 2, color: letters, width: width - 68 }),
    ),
  )
}
