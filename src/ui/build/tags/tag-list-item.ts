import { UISelectable } from '@/app/focus/ui-selectable'
import { TagType, TagTypeBgColor, TagTypeTextColor } from '@/data/vocab'
import { type Node, Sprite } from '@/engine'
import { CharaDataManager, LanguageManager } from '@/managers'
import { bob, fadeTo, mix, spin, TagObj, TONE } from '@/ui/kit'
import { DescriptionItemData, DescriptionType } from '@/ui/tooltip/description-item-data'
import type { Dock } from '@/ui/tooltip/tooltip-dock'
import { TooltipTarget } from '@/ui/tooltip/tooltip-target'
import { enterList } from '../list-entrance'

const SWEEP_FROM = 6
const LIGHT_FROM = 12
const LIGHT_TURN_SECONDS = 5
const ARROW_BOB = { reach: 3, seconds: 0.4 }

interface TagBinding {
  tagType: TagType
  charaIndex: number
  selectableUIName: string
  isSelecting?: boolean
  /** Hears of a click on the chip. */
  parentView?: { setSelectTagType(tag: TagType): void }
  canOnlyOneCharaSelect?: boolean
  needPlayAnim?: boolean
  needGray?: boolean
  needArrow?: boolean
  /** One of the `tagLights`, in place of the chip's own. */
  lightCell?: Node
  /** Where the explanation stands, instead of beside the cursor. */
  dock?: Dock | null
}

/** Shows a node and starts its endless motion, which a node that shows already keeps. */
function showMoving(node: Node, shown: boolean, move: (node: Node) => void): void {
  if (shown && !node.active) move(node)
  node.active = shown
}

/** A tag's chip with a player's count of it. */
export class TagListItem extends TooltipTarget {
  private binding: TagBinding | null = null

  override onLoad(): void {
    super.onLoad()
    this.node.on('click', () => this.binding?.parentView?.setSelectTagType(this.binding.tagType))
  }

  onBindItem(index: number, binding: TagBinding): void {
    const { tagType, charaIndex } = binding
    this.binding = tagType === TagType.ALL ? null : binding
    if (!this.binding) return
    const body = this.node.at('AnimNode')
    const count = CharaDataManager.Instance.getTagNum(charaIndex, tagType)
    const chip = body.get(TagObj, 'Chip')
    chip.setLook(`${LanguageManager.Instance.getText(`tag_type_${tagType}`)}  ${count}`, tagType)
    this.node.box.width = body.box.width = chip.getWidth()

    const focus = this.node.get(UISelectable)
    focus.setUIName(binding.selectableUIName)
    if (binding.canOnlyOneCharaSelect) focus.reserveFor(charaIndex)

    body.get(Sprite, 'SelectFrame').tint = TagTypeTextColor[tagType]
    // The tags' letters are nearly white, and a white light looks grey on the dark grounds.
    const light = (binding.lightCell ?? this.node).at('AnimNode/Light')
    light.get(Sprite, 'Beams').tint = mix(TagTypeTextColor[tagType], TONE.main.face, 0.8)
    body.get(Sprite, 'Arrow/Shape').tint = TagTypeBgColor[tagType]
    body.at('SelectFrame').active = binding.isSelecting === true
    body.at('CommonAnimSweep').active = count >= SWEEP_FROM
    showMoving(light, count >= LIGHT_FROM, () => spin(light, LIGHT_TURN_SECONDS))
    showMoving(body.at('Arrow'), binding.needArrow === true, (arrow) => bob(arrow, ARROW_BOB.reach, ARROW_BOB.seconds))
    fadeTo(body.at('Gray'), binding.needGray ? 255 : 0)
    if (!binding.needPlayAnim) return
    enterList(this.node, index)
    if (binding.lightCell) enterList(binding.lightCell, index)
  }

  getWidth(): number {
    return this.node.box.width
  }

  protected describe(): DescriptionItemData | null {
    if (!this.binding) return null
    const { tagType: itemId, charaIndex: needShowCharaIndex, dock = null } = this.binding
    return new DescriptionItemData({ itemId, descriptionType: DescriptionType.Tag, needShowCharaIndex, dock })
  }
}
