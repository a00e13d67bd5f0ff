import { DataStoreKey } from '@/data/vocab'
import { BattleConfig } from '../config/battle-config'
import { BattleConstConfig } from '../config/battle-const'
import type { RoleRow } from '../config/row-types'
import { NamedUnlockable } from './unlockable'

/** A playable character. What can be learnt and bought is the same for all of them. */
export class RoleData extends NamedUnlockable {
  private readonly startingAbilities: ReadonlyMap<number, number>
  private readonly classes: ReadonlyMap<number, readonly number[]>
  private readonly learnableSkills = [
    ...BattleConfig.RoleCommonCanLearnWeaponIds,
    ...BattleConfig.RoleCommonCanLearnSkillIds,
  ]

  constructor(private readonly row: RoleRow) {
    super('role', DataStoreKey.UNLOCKED_ROLE, row.RoleType, row)
    this.startingAbilities = new Map(row.InitInventoryIdAndNums.map(([id, num]) => [id, num]))
    this.classes = new Map(row.RoleClassInventoryIds.map(({ Stage1, Stage2 }) => [Stage1, Stage2]))
  }

  getRoleType(): number {
    return this.id
  }
  getAttackDamage(): number {
    return this.row.AttackDamage
  }
  getMaxHp(): number {
    return this.row.MaxHp
  }
  getMaxMp(): number {
    return BattleConstConfig.CharaBaseMaxMp
  }
  /** In table units. */
  getMoveSpeed(): number {
    return this.row.MoveSpeed
  }
  getInitInventoryIdAndNums(): ReadonlyMap<number, number> {
    return this.startingAbilities
  }
  /** @public */
  getInitInventoryNumById(inventoryId: number): number {
    return this.startingAbilities.get(inventoryId) ?? 0
  }

  /** A new list: the first classes, or those that may follow the given one. */
  getRoleClassInventoryIds(stage1 = 0): number[] {
    return [...(stage1 === 0 ? this.classes.keys() : (this.classes.get(stage1) ?? []))]
  }

  /** The classes of both stages. */
  getAllClassInventoryIds(): number[] {
    return [...this.classes].flat(2)
  }

  /** The ability that this character lends to its partner in a two-player run. */
  getBindInventoryId(): number {
    return this.row.BindInventoryId
  }
  /** All that nobody else brings: the bond, the starting abilities and the classes. */
  getOwnInventoryIds(): number[] {
    return [this.getBindInventoryId(), ...this.startingAbilities.keys(), ...this.getAllClassInventoryIds()]
  }
  getCanUseWeaponIdList(): readonly number[] {
    return BattleConfig.RoleCommonCanLearnWeaponIds
  }
  /** Weapons first: the first unlocked one is the default weapon. */
  getCanLearnSkillIdList(): readonly number[] {
    return this.learnableSkills
  }
  getCanLearnModuleIdList(): readonly number[] {
    return BattleConfig.RoleCommonCanLearnModuleIds
  }
  getCanBuyInventoryIdList(): readonly number[] {
    return BattleConfig.RoleCommonCanBuyInventoryIds
  }
  getInfoStr(): string {
    return this.ownText('info')
  }

  protected searchedInfo(): string {
    return this.getInfoStr()
  }
}
