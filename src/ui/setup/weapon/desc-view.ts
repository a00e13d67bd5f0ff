/*
 * Shows the figures of the chosen weapon at level 1 and, below them, icons of its evolutions. The
 * builder makes all lines and a fixed number of icon slots once. After that show only fills them,
 * and it hides, moves and scales the slots to fit the weapon. Panel and slots both take their
 * width from innerWidth, so that the icons keep enough distance for a finger.
 */
import { range } from '@/data/range'
import type { SkillData } from '@/data/records'
import { CommonIconType } from '@/data/vocab'
import { type Node, node, Sprite, use } from '@/engine'
import { text } from '@/texts/text'
import { bigText, column, fadeIn, focusable, itemIcon, phrase, setText, setTextColor, tappable } from '@/ui/kit'
import { SkillInfoLine, skillInfoLines } from '@/ui/tooltip/skill-info-line'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { animNode, DETAILS, panelTitle, themedPanel, themedWell } from '../blocks'
import { enterCell } from '../lists/select-item'
import { themed, themedText } from '../palette'
import { WeaponView } from './weapon-view'

const LINE_HEIGHT = 46
const SLOTS = 7
const PADDING = 24
const ICON_SIDE = 256
/**
 * Applied to the side of 256: a full row has icons of 64, a shorter one of about 77.
 */
const ICON_SCALE = { full: 0.25, roomy: 0.3 }
const WIDEST_STEP = 96

/** On a phone the panel grows to the left, until a finger can tell all evolutions apart. */
const innerWidth = () => Math.max(DETAILS.width - 2 * PADDING, SLOTS * tappable(0))

/** The chosen weapon's figures at level 1, and the evolutions that a run can offer for it. */
export class UIMainWeaponDescView extends WeaponView {
  /**
   * When another player's weapon is shown, the lines come in like the cells of a list, with the
   * index passed on for their order.
   */
  override setCharaIndex(charaIndex: number): void {
    super.setCharaIndex(charaIndex)
    for (const [index, line] of this.node.at('Well/Lines').children.entries()) enterCell(line, index)
  }

  protected show(weapon: SkillData, withFade: boolean): void {
    for (const line of this.node.getComponentsInChildren(SkillInfoLine)) line.setData(weapon, 1, -1, false)
    setText(this.node.at('Evolutions/Title'), text('common_named_value', text('main_weapon_evo'), ''))
    // There are no more nodes than SLOTS, so further evolutions are left out.
    const ids = weapon.getEvoInventoryIds().slice(0, SLOTS)
    // Few icons keep a distance of 96, and many share the width evenly. Without evolutions the
    // division gives Infinity, the minimum is again 96, and no slot is shown anyway.
    const step = Math.min(WIDEST_STEP, innerWidth() / ids.length)
    for (const [index, slot] of this.node.at('Evolutions/Icons').children.entries()) {
      slot.active = index < ids.length
      if (!slot.active) continue
      // Centers the row on 0. Three icons with a step of 96 stand at -96, 0 and 96, two at -48 and
      // 48.
      slot.x = (index - (ids.length - 1) / 2) * step
      slot.setScale(ids.length === SLOTS ? ICON_SCALE.full : ICON_SCALE.roomy)
      // The hit side is given in the slot's own units, which the scale then shrinks. At 0.25 it
      // must be four times as large to reach the same size on the screen. The scale therefore has
      // to be set first.
      slot.box.leastHitSide = tappable(0) / slot.scaleX
      slot.get(CommonIconNode).setIcon(ids[index], CommonIconType.Inventory, { canShowDesc: true })
    }
    if (withFade) fadeIn(this.node.at('Evolutions'))
  }
}

/**
 * Wraps a ready line in a node of fixed size. The colors are painted by a themed component, so
 * they follow the palette.
 */
function statLine(line: Node, width: number): Node {
  line.get(SkillInfoLine).setWidth(width)
  const paint = themed((_, { info }) => {
    setTextColor(line.at('Title'), info.text)
    line.get(Sprite, 'ProcessBg').tint = info.wellLip
  })
  return node('Line', { size: [width, LINE_HEIGHT], with: [paint] }, animNode({}, line))
}

/** For the right edge. */
export function weaponDescView(y: number): Node {
  // One slot for each possible evolution, created up front. Setting icons later needs no new
  // nodes.
  const slots = range(1, SLOTS).map((number) => itemIcon(ICON_SIDE, { with: [focusable()] }, `CommonIconNode${number}`))
  const inner = innerWidth()
  // The width follows from the inner width and not the reverse, and x is minus half of it, so a
  // wider panel keeps its right edge and grows to the left.
  const [width, lineWidth] = [inner + 2 * PADDING, inner - 28]
  const stats = skillInfoLines(lineWidth).map((line) => statLine(line, lineWidth))
  const lines = column('Lines', { y: -3, gap: 0 }, stats)
  return themedPanel(
    'Desc',
    { x: -width / 2, y, size: [width, DETAILS.height], with: [use(UIMainWeaponDescView)] },
    panelTitle(phrase('main_weapon_info'), width),
    themedWell('Well', { y: 36, size: [inner, 8 * LINE_HEIGHT + 12] }, lines),
    node(
      'Evolutions',
      { y: -236 },
      bigText('Title', '', { y: 60, fontSize: 26, width: inner, with: [themedText()] }),
      node('Icons', {}, slots),
    ),
  )
}
