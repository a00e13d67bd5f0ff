/*
 * Fills the list of characters in its two modes, for the main character and for the sub-character
 * that is bound to it. The view keeps the player and the mode and passes them to each cell through
 * `bind`; the cell looks up the record, draws itself and writes a pick to `CharaDataManager`. The
 * shared base classes in `../lists` call the methods here for what is particular to characters.
 */
import { showTip } from '@/app/text/tips'
import type { RoleData } from '@/data/records'
import { AdScene, EventKey, RoleType } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleConfigDataManager, CharaDataManager, DataManager } from '@/managers'
import { text } from '@/texts/text'
import { iconPath } from '@/ui/common/icons'
import { type Sized, setText } from '@/ui/kit'
import { EarnedItem, earnedCell } from '../lists/earned-item'
import { EarnedView } from '../lists/earned-view'
import { selectPanel } from '../lists/list-layout'
import { roleOf, subRoleOf } from '../selection'

/**
 * Keyed by role type, whose values are also used as role ids.
 */
const AD_SCENES = {
  [RoleType.MAGE]: AdScene.UNLOCK_MAGE,
  [RoleType.NECROMANCER]: AdScene.UNLOCK_NECROMANCER,
  [RoleType.FUTURE_WORRIOR]: AdScene.UNLOCK_FUTURE_WORRIOR,
}

export class UIMainCharaSelecItem extends EarnedItem<RoleData> {
  protected readonly adScenes = AD_SCENES
  private _isSubRole = false

  override get isChoosable(): boolean {
    // Rules out the player's main character in both modes: in one it is the current pick already,
    // in the other it cannot be its own partner.
    return super.isChoosable && this.id !== roleOf(this._charaIndex)
  }

  getRoleData(): RoleData | undefined {
    return this.record
  }

  setRoleId(player: number, roleId: number, isSubRole: boolean): void {
    const role = BattleConfigDataManager.Instance.getRoleData(roleId)
    // Done before the check below, so that even without a record the cell takes on the new id
    // instead of keeping the former one.
    this.bind(player, roleId, role)
    this._isSubRole = isSubRole
    if (!role) return
    const best = {
      difficulty: DataManager.Instance.getRolePassedMaxInstanceDifficulty(roleId),
      erosion: DataManager.Instance.getRolePassedMaxCustomDifficultyValue(roleId),
    }
    // The Old God's name stays hidden only as long as he is locked.
    this.showEarned(role, best, {
      picture: iconPath('role', roleId),
      name: roleId === RoleType.OLD_GOD && !role.isUnlocked() ? '???' : role.getNameStr(),
      isSelected: roleId === (isSubRole ? subRoleOf(player) : roleOf(player)),
    })
  }

  protected select(): void {
    const { id, _charaIndex: player } = this
    // A sub-character is stored for the pair of player and main character, so the main character
    // has to be known first. The refusal returns early and therefore skips the celebration.
    if (!this._isSubRole) CharaDataManager.Instance.setCurPlayingRoleId(player, id)
    else if (id === roleOf(player)) return showTip('main_same_sub_role_tip')
    else CharaDataManager.Instance.setCurBindSubRoleId(player, roleOf(player), id)
    this.celebrate()
  }

  protected abilitiesOf(role: RoleData): number[] {
    return role.getOwnInventoryIds()
  }

  protected override abilitiesByAd(role: RoleData): number[] {
    // Without an argument this gives the first classes; the second ones would have to be asked for
    // by the class they grow from.
    return role.getRoleClassInventoryIds()
  }

  /**
   * An empty list of abilities unlocks the character alone.
   */
  protected unlock(roleId: number, abilities: readonly number[]): void {
    DataManager.Instance.unlockRole(roleId)
    for (const id of abilities) DataManager.Instance.unlockInventory(id)
  }
}

/** The list from which a player takes the character, or the sub-character that goes with it. */
export class UIMainCharaSelectView extends EarnedView<UIMainCharaSelecItem> {
  protected readonly itemClass = UIMainCharaSelecItem
  /**
   * All three change what a cell shows: a pick moves the selection, also in the sub-character's
   * list, and an unlock lifts the lock.
   */
  protected readonly events = [EventKey.BIND_ROLE, EventKey.BIND_SUB_ROLE, EventKey.UNLOCK_ROLE]
  private _isSubRole = false

  setCharaIndex(charaIndex: number, isSubRole: boolean): void {
    this._charaIndex = charaIndex
    this._isSubRole = isSubRole
    setText(this.node.at('Title'), text(isSubRole ? 'main_change_sub_chara' : 'main_change_chara'))
    // Comes last, because the cells are bound with the player and the mode set above.
    this.refreshAll(true)
  }

  protected candidates(): readonly number[] {
    return BattleConfigDataManager.Instance.getAllRoleIdList()
  }

  protected recordOf(id: number): RoleData | undefined {
    return BattleConfigDataManager.Instance.getRoleData(id)
  }

  protected bind(item: UIMainCharaSelecItem, roleId: number): void {
    item.setRoleId(this._charaIndex, roleId, this._isSubRole)
  }
}

/**
 * The title is left empty here and written by `setCharaIndex`, which knows the mode.
 */
export function charaSelectView(options: Sized): Node {
  return selectPanel(UIMainCharaSelectView, '', options, earnedCell(UIMainCharaSelecItem, options.size[0]))
}
