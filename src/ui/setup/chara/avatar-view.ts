/*
 * Shows a player's character and sub-character as figures that fall onto a podium, and replaces
 * them when the bindings change. Events and `setCharaIndex` both lead to `refresh`, which compares
 * the ids in the two slots with the selection, fades out what is outdated and asks the slots for
 * new figures. The weapon is put on separately by `arm`, because it can change while the figure
 * stays.
 */
import { EventKey } from '@/data/vocab'
import { type Node, node, Opacity, tween, tweens, use } from '@/engine'
import { AudioManager } from '@/managers'
import type { CharaUIObj } from '@/ui/common/chara-ui-obj'
import { onPhone, picture, squash, Widget } from '@/ui/kit'
import { FigureSlot, figureSlots, scaleFigures } from '../figure-slot'
import { hasDoubleWeapon, hasSubRole, roleOf, subRoleOf, weaponOf } from '../selection'

const MIDDLE_X = 20
/** On a phone the weapon's panel reaches further to the left. */
const BESIDE_WIDE_PANEL_X = -40
const FADE_SECONDS = 0.2
const FALL = { height: 1000, seconds: 0.5 }
const SUB_DELAY_SECONDS = 0.1

/**
 * Stops a fade that is still running on the target, so that two of them never pull at the same
 * opacity.
 */
function fade(target: Node, opacity: number, done?: () => void): void {
  const fader = target.ensure(Opacity)
  tweens.stopAll(fader)
  tween(fader)
    .to(FADE_SECONDS, { opacity })
    .call(() => done?.())
    .start()
}

/**
 * Taking the figure out first frees the slot for its successor while the old one fades. Stopping
 * its own tweens keeps a figure dismissed in mid-fall from landing with its sounds.
 */
function dismiss(slot: FigureSlot): void {
  const figure = slot.takeFigure()
  if (!figure) return
  tweens.stopAll(figure)
  fade(figure, 0, () => figure.destroy())
}

function drop({ node: figure }: CharaUIObj, delay = 0): void {
  // Set before the tween starts, so that a delayed figure waits at the top instead of standing on
  // the podium.
  figure.y = FALL.height
  tween(figure)
    .delay(delay)
    .to(FALL.seconds, { y: 0 }, 'quintIn')
    .call(() => {
      AudioManager.Instance.playSound('ui_item_drop')
      AudioManager.Instance.playSound('emoji')
      squash(figure)
    })
    .start()
}

/** The character that drops in while a player browses characters or weapons. */
export class UIMainCharaAvatarView extends Widget {
  private charaIndex = 0
  private showWeapon = false

  private get main(): FigureSlot {
    return this.node.get(FigureSlot, 'Main')
  }

  private get sub(): FigureSlot {
    return this.node.get(FigureSlot, 'Sub')
  }

  protected override subscribe(): void {
    for (const key of [EventKey.BIND_ROLE, EventKey.BIND_SUB_ROLE] as const)
      this.listen(key, (player: number) => player === this.charaIndex && this.refresh())
    // Not filtered by player: `arm` reads this player's own weapon, so another player's pick only
    // sets the same one again.
    this.listen(EventKey.BIND_WEAPON, () => this.arm())
  }

  setCharaIndex(charaIndex: number, showWeapon: boolean): void {
    this.charaIndex = charaIndex
    this.showWeapon = showWeapon
    this.node.x = showWeapon ? onPhone(BESIDE_WIDE_PANEL_X, MIDDLE_X) : MIDDLE_X
    // Changing the player or the page removes the old figures at once, without the fade that a
    // pick gives them.
    for (const slot of [this.main, this.sub]) slot.takeFigure()?.destroy()
    this.refresh()
  }

  playOpacityAnim(show: boolean): void {
    const { node } = this
    // The node must be active before it can fade in, and is switched off only after it has faded
    // out. Hiding a node that is already inactive does nothing.
    if (show) node.active = true
    if (node.active) fade(node, show ? 255 : 0, () => (node.active = show))
  }

  private refresh(): void {
    const { main, sub, charaIndex: player } = this
    const isNewRole = main.roleId !== roleOf(player)
    if (isNewRole) {
      // Waits until the old figure has faded before the places are moved. Whether there is a
      // sub-character is read when the timer fires, not now.
      this.scheduleOnce(() => main.makeRoom(hasSubRole(player)), FADE_SECONDS)
      dismiss(main)
      main.show(roleOf(player), (figure) => {
        // The figure exists only from this callback on, so the weapon cannot be put on any
        // earlier.
        this.arm()
        drop(figure)
      })
    }
    // A new main character makes the sub-character drop again too, even if its id is unchanged.
    if (!isNewRole && sub.roleId === subRoleOf(player)) return
    dismiss(sub)
    if (hasSubRole(player)) sub.show(subRoleOf(player), (figure) => drop(figure, SUB_DELAY_SECONDS))
  }

  private arm(): void {
    if (this.showWeapon) this.main.figure?.setWeapon(weaponOf(this.charaIndex), hasDoubleWeapon(this.charaIndex))
  }
}

/**
 * Starts inactive and transparent, the same state in which `playOpacityAnim(false)` leaves it.
 */
export function avatarView(): Node {
  const made = node(
    'Avatar',
    { x: MIDDLE_X, y: -10, active: false, opacity: 0, with: [use(UIMainCharaAvatarView)] },
    picture('Podium', 'podium', { y: -6, scale: 0.85 }),
    figureSlots(),
  )
  scaleFigures(made, 2.6)
  return made
}
