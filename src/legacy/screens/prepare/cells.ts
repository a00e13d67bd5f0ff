// The cells of the loadout screen. Its lists hand them bare ids.
import { CommonIconType, SkillType } from '@/data/vocab'
import { Component } from '@/engine'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'
import { iconPath } from '@/ui/common/icons'
import { setText } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { CHARA_ID } from '../../compat/chara-stats'
import { IconCell } from '../cells/icon-cells'

/**
 * A function, so the manager is fetched at each use and not while the module loads.
 */
const stats = () => CharaDataManager.Instance

export const currentRole = (): number => stats().getCurPlayingRoleId(CHARA_ID)
/**
 * The weapon is stored per character, so the answer changes with the current role as well as with
 * a new binding.
 */
export const currentWeapon = (): number => stats().getCurBindingWeaponId(CHARA_ID, currentRole())

/**
 * Selecting passes the choice to the manager and leaves the mark alone. Marks are redrawn when the
 * list binds its cells again, which the controller sets off on `BIND_ROLE`.
 */
export class RoleCell extends IconCell<number> {
  private roleId = 0

  override onBindItem(_index: number, roleId: number): void {
    this.roleId = roleId
    this.icon.show(iconPath('role', roleId))
    this.showMark(roleId === currentRole())
  }

  override onSelectItem(): void {
    // A click on a locked or unknown role does nothing.
    if (BattleConfigDataManager.Instance.getRoleData(this.roleId)?.isUnlocked()) {
      stats().setCurPlayingRoleId(CHARA_ID, this.roleId)
    }
  }
}

/** Only a weapon can be bound. */
export class SkillCell extends IconCell<number> {
  private skillId = 0

  override onBindItem(_index: number, skillId: number): void {
    this.skillId = skillId
    this.icon.show(iconPath('skill', skillId))
    this.showMark(skillId === currentWeapon())
  }

  override onSelectItem(): void {
    const skill = BattleConfigDataManager.Instance.getSkillData(this.skillId)
    // The list of special skills uses this cell too, so the type has to be checked here along with
    // the lock.
    if (skill?.getSkillType() === SkillType.Main && skill.isUnlocked()) {
      stats().setCurBindWeaponId(CHARA_ID, currentRole(), this.skillId)
    }
  }
}

/** The character's first starting ability. */
export class UIPrepareInventoryShowItem extends Component {
  /**
   * A null id hides the icon and empties the number. Otherwise the count serves twice: 3 is passed
   * as the icon's level and also reads `X3`.
   */
  setData(inventoryId: number | null, count: number): void {
    const icon = this.node.get(CommonIconNode, 'CommonIconNode')
    icon.node.active = inventoryId !== null
    if (inventoryId !== null) icon.setIcon(inventoryId, CommonIconType.Inventory, { level: count, canShowDesc: true })
    setText(this.node.at('NumLabel'), inventoryId === null ? '' : `X${count}`)
  }
}
