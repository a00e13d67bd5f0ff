/*
 * Lets a player pick the weapon for their character's current role and binds the choice. The list
 * takes its ids from the role's data and hands them to the items, which look up the record and
 * show picture, name and best win. `setCharaIndex` sets the player and refreshes the list; role
 * and selection are both read by that index.
 */
import { showTip } from '@/app/text/tips'
import type { SkillData } from '@/data/records'
import { AdScene, EventKey, SkillName } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleConfigDataManager, CharaDataManager, DataManager } from '@/managers'
import { phrase, type Sized } from '@/ui/kit'
import { EarnedItem, earnedCell } from '../lists/earned-item'
import { EarnedView } from '../lists/earned-view'
import { selectPanel } from '../lists/list-layout'
import { roleOf, weaponOf } from '../selection'
import { bestWinWith } from './best-win'

/**
 * Keyed by weapon id. A weapon that is missing here has no ad scene in this table.
 */
const AD_SCENES = {
  [SkillName.BIG_GUN]: AdScene.UNLOCK_BIG_GUN,
  [SkillName.FIRE_GUN]: AdScene.UNLOCK_FIRE_STAFF,
  [SkillName.MINION_STAFF]: AdScene.UNLOCK_SUMMON_STAFF,
  [SkillName.FUTURE_SWORD]: AdScene.UNLOCK_FUTURE_SWORD,
}

export class UIMainWeaponSelecItem extends EarnedItem<SkillData> {
  protected readonly adScenes = AD_SCENES

  getSkillData(): SkillData | undefined {
    return this.record
  }

  setSkillId(player: number, skillId: number): void {
    const weapon = BattleConfigDataManager.Instance.getSkillData(skillId)
    this.bind(player, skillId, weapon)
    // An id without data is still bound, but nothing is drawn for it, since the name has to come
    // from the record.
    if (!weapon) return
    this.showEarned(weapon, bestWinWith(skillId, player), {
      picture: `module/chara/texture_chara/weapon_${skillId}/spriteFrame`,
      name: weapon.getNameStr(),
      isSelected: skillId === weaponOf(player),
    })
  }

  protected select(): void {
    // The role goes along with the player, so the choice is made for that pair.
    CharaDataManager.Instance.setCurBindWeaponId(this._charaIndex, roleOf(this._charaIndex), this.id)
    showTip('battle_skill_bind', this.record?.getNameStr() ?? '')
    this.celebrate('ui_equip_on')
  }

  protected abilitiesOf(weapon: SkillData): readonly number[] {
    return weapon.getEvoInventoryIds()
  }

  protected unlock(skillId: number, abilities: readonly number[]): void {
    DataManager.Instance.unlockSkill(skillId)
    // The abilities come along with the weapon, one by one; an empty list unlocks the weapon
    // alone.
    for (const id of abilities) DataManager.Instance.unlockInventory(id)
  }
}

/** The list from which a player takes the weapon that their character starts with. */
export class UIMainWeaponSelectView extends EarnedView<UIMainWeaponSelecItem> {
  protected readonly itemClass = UIMainWeaponSelecItem
  protected readonly events = [EventKey.BIND_WEAPON, EventKey.UNLOCKED_SKILL]

  setCharaIndex(charaIndex: number): void {
    this._charaIndex = charaIndex
    this.refreshAll(true)
  }

  protected candidates(): readonly number[] {
    // A role without data gives an empty list instead of an error.
    return BattleConfigDataManager.Instance.getRoleData(roleOf(this._charaIndex))?.getCanUseWeaponIdList() ?? []
  }

  protected recordOf(id: number): SkillData | undefined {
    return BattleConfigDataManager.Instance.getSkillData(id)
  }

  protected bind(item: UIMainWeaponSelecItem, skillId: number): void {
    item.setSkillId(this._charaIndex, skillId)
  }
}

export function weaponSelectView(options: Sized): Node {
  const cell = earnedCell(UIMainWeaponSelecItem, options.size[0])
  return selectPanel(UIMainWeaponSelectView, phrase('main_change_weapon'), options, cell)
}
