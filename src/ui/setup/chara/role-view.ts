/*
 * Looks up the record of a player's character or sub-character and passes it to the subclass's
 * `show`, on `setCharaIndex` and whenever an event may have changed what is displayed.
 */
import type { RoleData } from '@/data/records'
import { EventKey } from '@/data/vocab'
import { BattleConfigDataManager } from '@/managers'
import { Widget } from '@/ui/kit'
import { roleOf, subRoleOf } from '../selection'

/** A panel that follows one player's character or sub-character. Only that player's own picks fade it in again. */
export abstract class RoleView extends Widget {
  protected _charaIndex = 0
  protected _isSubRole = false

  protected abstract show(role: RoleData, withFade: boolean): void

  protected override subscribe(): void {
    // Another player's pick redraws the panel as well, but without the fade.
    for (const key of [EventKey.BIND_ROLE, EventKey.BIND_SUB_ROLE] as const)
      this.listen(key, (player: number) => this.refresh(player === this._charaIndex))
    for (const key of [EventKey.UNLOCK_ROLE, EventKey.INSTANCE_TYPE_CHANGE] as const)
      this.listen(key, () => this.refresh(false))
  }

  setCharaIndex(charaIndex: number, isSubRole: boolean): void {
    this._charaIndex = charaIndex
    this._isSubRole = isSubRole
    this.refresh(true)
  }

  private refresh(withFade: boolean): void {
    const id = this._isSubRole ? subRoleOf(this._charaIndex) : roleOf(this._charaIndex)
    const role = BattleConfigDataManager.Instance.getRoleData(id)
    // An id without a record leaves the panel as it was, so `show` can rely on having a role.
    if (role) this.show(role, withFade)
  }
}
