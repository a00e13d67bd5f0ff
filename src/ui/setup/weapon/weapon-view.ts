/*
 * Redraws a weapon panel when its player, a binding, an unlock or the instance type changes.
 * Subclasses supply the drawing in `show`, while `refresh` looks the weapon up anew.
 */
import type { SkillData } from '@/data/records'
import { EventKey } from '@/data/vocab'
import { BattleConfigDataManager } from '@/managers'
import { Widget } from '@/ui/kit'
import { weaponOf } from '../selection'

/** A panel that follows one player's weapon. Only that player's own picks fade it in again. */
export abstract class WeaponView extends Widget {
  protected _charaIndex = 0

  protected abstract show(weapon: SkillData, withFade: boolean): void

  protected override subscribe(): void {
    this.listen(EventKey.BIND_WEAPON, (player) => this.refresh(player === this._charaIndex))
    for (const key of [EventKey.UNLOCKED_SKILL, EventKey.INSTANCE_TYPE_CHANGE] as const)
      this.listen(key, () => this.refresh(false))
  }

  setCharaIndex(charaIndex: number): void {
    this._charaIndex = charaIndex
    this.refresh(true)
  }

  /**
   * Without data for the weapon `show` is not called, so the panel keeps what it had.
   */
  private refresh(withFade: boolean): void {
    const weapon = BattleConfigDataManager.Instance.getSkillData(weaponOf(this._charaIndex))
    if (weapon) this.show(weapon, withFade)
  }
}
