/*
 * Builds a player's menu in two shapes, a single column with icons for the side of the screen and
 * two columns without them for the bottom, and drives both with the same component. `init` ties
 * the menu to a player and gives each button its page and its reasons for refusing. refreshAll
 * then asks those reasons again and shows the blessing total and the weapon of that player. Menus
 * are built inactive, and MainPage turns on the ones that fit the mode.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import { Component, type Node, type NodeOptions, use } from '@/engine'
import { BattleConfigDataManager, DataManager } from '@/managers'
import type { ScreenPicture } from '@/pictures'
import { text } from '@/texts/text'
import { iconPath } from '@/ui/common/icons'
import { ButtonView, bigText, grid, onPhone, pin, playerTag, type Sized, setText } from '@/ui/kit'
import { LoadedSprite } from '@/ui/widgets/loaded-sprite'
import { themedPanel } from '../blocks'
import type { UIMainController } from '../main-controller'
import { BLESS_COLOR } from '../palette'
import { activeErosion, isHell, weaponOf } from '../selection'
import { GatedButton, gatedButton } from './gated-button'
import { type Refusal, unlessOwn, whileReady, withoutErosion, withoutSubRole } from './refusals'
import { COLUMN_WIDTH, SIDE_PANEL } from './sizes'

const BOTTOM_HEIGHT = 346

/** One player's four buttons: character, sub-character, weapon and blessings. */
export class UIMainCharaMenuView extends Component {
  /**
   * Set by `init`. A refresh before that would show player 0.
   */
  private _charaIndex = 0

  init(player: number, screen: UIMainController): void {
    this._charaIndex = player
    const bind = (name: string, open: () => void, lacking?: (player: number) => Refusal | null) => {
      const button = this.node.at(`Buttons/${name}`)
      // The first reason that is not null wins. Ownership and readiness are asked for this menu's
      // player, not for the host as on the battle panel.
      const refusal = () => unlessOwn(player) ?? lacking?.(player) ?? whileReady(screen.isOnlineReady(player))
      // Keeps the button for this player, since a press by the other would open and change choices
      // that are not theirs.
      button.get(UISelectable).reserveFor(player)
      button.get(GatedButton).init(screen, refusal, open)
    }
    bind('CharaBtn', () => screen.showCharaSelect(player, false))
    bind('SubCharaBtn', () => screen.showCharaSelect(player, true), withoutSubRole)
    bind('WeaponBtn', () => screen.showWeaponSelect(player))
    bind('BlessBtn', () => screen.showCustomBlessSelect(player), withoutErosion)
  }

  refreshAll(): void {
    for (const button of this.node.getComponentsInChildren(GatedButton)) button.refresh()
    const total = DataManager.Instance.getTotalCustomBlessValue(this._charaIndex)
    const level = this.node.at('BlessLevel')
    // Where isHell() holds, the level shows if erosion is on or points are spent. A total of 3
    // with erosion at 0 is shown, 0 with 0 is not, and elsewhere even 3 stays hidden.
    level.active = isHell() && (activeErosion() > 0 || total > 0)
    setText(level, `${text('custom_bless_title')} ${text('common_level', total)}`)
    this.showWeapon()
  }

  /** Each character has a weapon of their own, so it changes with them. Its icon is there already; its picture is not. */
  private showWeapon(): void {
    const button = this.node.at('Buttons/WeaponBtn')
    const id = weaponOf(this._charaIndex)
    // A weapon without skill data gets an empty note, so that the name of the previous one does
    // not stay.
    button.get(ButtonView).setNote(BattleConfigDataManager.Instance.getSkillData(id)?.getNameStr() ?? '')
    // The icon node is missing when the button was built with a picture side of 0, hence the
    // optional call.
    button.child('Top/Content/Icon')?.get(LoadedSprite).show(iconPath('skill', id))
  }
}

/** Without a picture the caption has the whole width. */
function weaponButton(width: number, pictureSide: number): Node {
  // Asking for an icon makes the button build the node Top/Content/Icon, which is then resized and
  // given a LoadedSprite for the weapon's picture. At a side of 0 there is no such node, and the
  // two optional calls below do nothing.
  const icon = pictureSide > 0 ? 'sign_swords' : undefined
  const made = gatedButton('WeaponBtn', 'main_change_weapon', { width, kind: 'list', icon, note: '' })
  const picture = made.child('Top/Content/Icon')
  picture?.box.setSize(pictureSide, pictureSide)
  picture?.addComponent(LoadedSprite)
  return made
}

function menu(
  name: string,
  player: number,
  options: Sized & { columns: number; gap: number; hasIcons?: boolean },
): Node {
  const { columns, gap, size, hasIcons } = options
  const side = columns > 1 ? 18 : 28
  // What is left after both margins and the gaps, shared among the columns. A panel 600 wide gives
  // 600 - 56 = 544 in one column, and (600 - 36 - 20) / 2 = 272 in two columns with a gap of 20.
  const width = (size[0] - 2 * side - (columns - 1) * gap) / columns
  const look = (icon: ScreenPicture) => ({ width, kind: 'list', icon: hasIcons ? icon : undefined }) as const
  return themedPanel(
    name,
    { ...options, kind: 'list', active: false, with: [use(UIMainCharaMenuView)] },
    playerTag('Player', player, { fontSize: 32, with: [pin({ left: 28, top: columns > 1 ? 14 : 32 })] }),
    bigText('BlessLevel', '', {
      fontSize: 30,
      color: BLESS_COLOR,
      align: 'right',
      width: size[0] - 160,
      with: [pin({ right: 30, top: columns > 1 ? 20 : 38 })],
    }),
    grid(
      'Buttons',
      { columns, gap, with: [pin({ bottom: columns > 1 ? 34 : 48 })] },
      gatedButton('CharaBtn', 'main_change_chara', look('sign_crown')),
      gatedButton('SubCharaBtn', 'main_change_sub_chara', look('sign_summon')),
      weaponButton(width, hasIcons ? 62 : onPhone(0, 46)),
      gatedButton('BlessBtn', 'main_change_custom_bless', { ...look('sign_sun'), noticeColor: BLESS_COLOR }),
    ),
  )
}

/**
 * Bound to player 0 because MainPage uses this menu when the mode is not multi.
 */
export function sideMenu(place: NodeOptions): Node {
  return menu('Menu', 0, { ...place, size: [SIDE_PANEL.width, SIDE_PANEL.height], columns: 1, gap: 30, hasIcons: true })
}

/**
 * MainPage finds these as Menu0 and Menu1. The centre is raised by half the height, 173, so that
 * the lower edge rests on the parent's origin.
 */
export function bottomMenu(player: number, x: number): Node {
  const size = [COLUMN_WIDTH, BOTTOM_HEIGHT] as const
  return menu(`Menu${player}`, player, { x, y: BOTTOM_HEIGHT / 2, size, columns: 2, gap: 20 })
}
