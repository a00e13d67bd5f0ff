/*
 * Builds and fills the wide compendium cell of a weapon or skill, with a row of its evolutions.
 * bookSkill creates a fixed number of evolution icons without places; binding an entry hides those
 * not needed and scales and places the row, because both depend on how many evolutions there are.
 */
import { range } from '@/data/range'
import { CommonIconType } from '@/data/vocab'
import { type Node, node, use } from '@/engine'
import { BattleConfigDataManager } from '@/managers'
import { text } from '@/texts/text'
import { focusable, itemIcon, ListCell, plainText, type Size, setText, TEXT, TYPE, well } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { abilityIcon, nameLabel, showAbility, showName } from './cell-parts'
import { type BookEntry, matches } from './entries'

const MOST_EVOLUTIONS = 7
const EVOLUTION_SIDE = 108
/** A full row only fits with smaller icons. */
const FULL_ROW_SCALE = 5 / 6
const GAP = 6

/** A weapon or skill with its evolutions. */
class UIBookSkill extends ListCell<BookEntry> {
  override onBindItem(_index: number, entry: BookEntry): void {
    const skill = BattleConfigDataManager.Instance.getSkillData(entry.itemId)
    if (!skill) return
    const level = Math.min(skill.getSkillMaxLevel(), entry.rank)
    // The weapon is dimmed when it does not pass the filter itself, as when it is listed for the
    // sake of an evolution.
    this.node
      .get(CommonIconNode, 'CommonIconNode')
      .setIcon(entry.itemId, CommonIconType.Skill, { level, canShowDesc: true, forceMask: !matches(skill, entry) })
    showName(this.node.at('Name'), skill.getNameStr(), level)
    setText(this.node.at('EvoTitle'), text('common_named_value', text('main_weapon_evo'), ''))

    const ids = skill.getEvoInventoryIds()
    // Six icons at full size take 678 with their gaps. Seven would take 792, but at 5/6 each is 90
    // wide and the row takes 666.
    const scale = ids.length >= MOST_EVOLUTIONS ? FULL_ROW_SCALE : 1
    for (const [index, icon] of this.node.at('Evolutions').children.entries()) {
      showAbility(icon, ids.at(index), entry)
      icon.setScale(scale)
      // The centre of the icon, counted from the left end of the row: the second is at 168 in full
      // size and at 141 in a full row.
      icon.x = (index + 0.5) * scale * EVOLUTION_SIDE + index * GAP
    }
  }
}

export const SKILL_HEIGHT = 184

export function bookSkill(size: Size): Node {
  const left = -size[0] / 2
  // The row begins 696 before the right edge, and the name fills what is left: in a cell 1200 wide
  // it gets 340 and ends 8 before the row.
  const rowLeft = -left - 696
  return well(
    'UIBookSkill',
    { size, with: [use(UIBookSkill)] },
    itemIcon(124, { x: left + 80, with: [focusable()] }),
    nameLabel({ x: left + 156, size: [rowLeft - left - 164, 140], fontSize: 30, align: 'left' }),
    plainText('EvoTitle', '', {
      x: rowLeft + 4,
      y: 60,
      align: 'left',
      fontSize: TYPE.small,
      color: TEXT.soft,
      width: 660,
    }),
    node(
      'Evolutions',
      { x: rowLeft, y: -22 },
      range(1, MOST_EVOLUTIONS).map(() => abilityIcon('Evolution', EVOLUTION_SIDE)),
    ),
  )
}
