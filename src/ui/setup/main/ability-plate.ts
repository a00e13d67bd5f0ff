/*
 * Builds a small plate that pops in with one or two ability icons and fades out when there is
 * nothing to show. `show` sets the icons and then hands over to playIn or playOut, which both pass
 * through `restart` so that no earlier tween works against the new one. isShowing tells which way
 * the plate was last sent, not whether the tween has ended.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import { CommonIconType } from '@/data/vocab'
import { Component, type Node, Opacity, tween, tweens, use } from '@/engine'
import { BattleConfigDataManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { fingerRoom, focusable, INK, itemIcon, phrase, plate, row } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { boxedText } from '../blocks'
import { themedText } from '../palette'

export const PLATE_WIDTH = 316
const TITLE_WIDTH = 130

/** A title and the icons of one or two abilities that a player starts with. */
export class AbilityPlate extends Component {
  private isShowing = false
  /**
   * Remembered so that icons set by a later `show` also stay without descriptions.
   */
  private isBlocked = false

  /** Without a first ability the plate goes. */
  show(abilityIds: readonly (number | undefined)[]): void {
    // Ids without inventory data become undefined but keep their place. If 7 is known and 8 is
    // not, [7, 8] gives [7, undefined] and the second icon is switched off.
    const known = abilityIds.map((id) => (BattleConfigDataManager.Instance.getInventoryData(id ?? 0) ? id : undefined))
    if (!known[0]) return this.playOut()
    for (const [index, icon] of this.node.at('Line/Icons').children.entries()) {
      const id = known[index]
      icon.active = id !== undefined
      const options = { canShowDesc: !this.isBlocked, checkLock: false }
      if (id) icon.get(CommonIconNode).setIcon(id, CommonIconType.Inventory, options)
    }
    this.playIn()
  }

  setBlock(isBlocked: boolean): void {
    this.isBlocked = isBlocked
    for (const icon of this.node.at('Line/Icons').children) {
      icon.get(CommonIconNode).setCanShowDesc(!isBlocked)
      icon.get(UISelectable).enabled = !isBlocked
    }
  }

  private playIn(): void {
    // A plate already on show changes its icons without playing the entrance again.
    if (this.isShowing) return
    const { node } = this
    const fader = this.restart(true)
    node.active = true
    // The scale starts over from 0, overshoots to 1.05 and settles at 1 after 0.4 seconds, while
    // the opacity goes on from wherever an interrupted fade left it.
    node.setScale(0)
    tween(node).to(0.2, { scale: 1.05 }, 'circOut').to(0.2, { scale: 1 }, 'circOut').start()
    tween(fader).to(0.2, { opacity: 255 }, 'circOut').start()
  }

  private playOut(): void {
    if (!this.isShowing) return
    tween(this.restart(false))
      .to(0.1, { opacity: 0 }, 'circOut')
      .call(() => (this.node.active = false))
      .start()
  }

  /**
   * Both targets need stopping. The fade on the Opacity ends by switching the node off, so a plate
   * shown again during its fade would otherwise vanish.
   */
  private restart(isShowing: boolean): Opacity {
    const fader = this.node.get(Opacity)
    this.isShowing = isShowing
    tweens.stopAll(this.node)
    tweens.stopAll(fader)
    return fader
  }
}

export function abilityPlate(name: string, title: TextKey): Node {
  const icons = ['Icon1', 'Icon2'].map((icon) => itemIcon(76, { with: [focusable(), fingerRoom()] }, icon))
  return plate(
    name,
    `${INK}d1`,
    24,
    { size: [PLATE_WIDTH, 100], active: false, opacity: 0, with: [use(AbilityPlate)] },
    row(
      'Line',
      { gap: 14 },
      boxedText('Title', phrase(title), {
        size: [TITLE_WIDTH, 84],
        fontSize: 26,
        align: 'right',
        with: [themedText()],
      }),
      row('Icons', { y: 2, gap: 10 }, icons),
    ),
  )
}
