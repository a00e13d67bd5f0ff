// Which character, weapon and second character each player takes into a run.
import { EventKey, SkillType } from '@/data/vocab'
import type { PayloadOf } from '@/events'
import { BattleConfigDataManager, DataManager, EventManager, NetworkManager } from '@/managers'
import { isOwnOnline } from './ownership'
import type { RunState } from './run-state'

const DEFAULT_ROLE = 101
const DEFAULT_SUB_ROLE = 109

/**
 * Falls back to 101 when the stored id has no record, without changing what is stored.
 */
export function playedRoleId(run: RunState, player: number): number {
  const id = run.roleIds[player]
  return BattleConfigDataManager.Instance.getRoleData(id) ? id : DEFAULT_ROLE
}

/**
 * An unknown id changes nothing, while a refused one is replaced by the default. Run and profile
 * are both given the new id before the event goes out, so listeners do not meet the old one.
 */
export function bindRole(run: RunState, player: number, roleId: number, force: boolean): void {
  const role = BattleConfigDataManager.Instance.getRoleData(roleId)
  if (!role) return
  const id = isRefused(role, force) ? DEFAULT_ROLE : roleId
  run.roleIds[player] = id
  DataManager.Instance.setSelectRoleId(player, id)
  announce(EventKey.BIND_ROLE, player, id)
}

/**
 * A stored weapon is kept as long as its record exists; whether it is unlocked is checked here
 * only for the fallback.
 */
export function boundWeaponId(player: number, roleId: number): number {
  const id = DataManager.Instance.getBindedWeaponSkillId(player, roleId)
  return BattleConfigDataManager.Instance.getSkillData(id) ? id : firstOpenWeaponId(roleId)
}

export function bindWeapon(player: number, roleId: number, weaponId: number, force: boolean): void {
  const weapon = BattleConfigDataManager.Instance.getSkillData(weaponId)
  if (!weapon) return
  // The replacement is looked up for this role, and is 0 if the role has no open weapon.
  const id = isRefused(weapon, force) ? firstOpenWeaponId(roleId) : weaponId
  DataManager.Instance.bindWeapon(player, roleId, id)
  announce(EventKey.BIND_WEAPON, player, roleId, id)
}

export function boundSubRoleId(player: number, roleId: number): number {
  const id = DataManager.Instance.getBindedSubRoleId(player, roleId)
  return BattleConfigDataManager.Instance.getRoleData(id) ? id : defaultSubRoleId(roleId)
}

export function bindSubRole(player: number, roleId: number, subRoleId: number, force: boolean): void {
  const subRole = BattleConfigDataManager.Instance.getRoleData(subRoleId)
  if (!subRole) return
  const id = isRefused(subRole, force) ? defaultSubRoleId(roleId) : subRoleId
  DataManager.Instance.bindSubRole(player, roleId, id)
  announce(EventKey.BIND_SUB_ROLE, player, roleId, id)
}

/** Online, the peer may play what this profile has not unlocked. */
function isRefused(record: { isUnlocked(): boolean }, force: boolean): boolean {
  // A locked record is refused offline in every case, online only with force; an unlocked one
  // always passes.
  return !record.isUnlocked() && (force || !NetworkManager.Instance.isOnline())
}

function firstOpenWeaponId(roleId: number): number {
  const config = BattleConfigDataManager.Instance
  const isOpenWeapon = (id: number) => {
    const skill = config.getSkillData(id)
    return skill?.getSkillType() === SkillType.Main && skill.isUnlocked()
  }
  // The order of the role's list decides between several open weapons. 0 stands for none.
  return config.getRoleData(roleId)?.getCanLearnSkillIdList().find(isOpenWeapon) ?? 0
}

function defaultSubRoleId(roleId: number): number {
  // Keeps the second character distinct from the first: role 101 gets 109, any other role gets
  // 101.
  return roleId === DEFAULT_ROLE ? DEFAULT_SUB_ROLE : DEFAULT_ROLE
}

type BindEvent = EventKey.BIND_ROLE | EventKey.BIND_WEAPON | EventKey.BIND_SUB_ROLE

function announce<Event extends BindEvent>(event: Event, ...payload: PayloadOf<Event>): void {
  EventManager.Instance.emit(event, ...payload)
  // The first payload value of all three events is the player. The network message follows the
  // local listeners.
  if (isOwnOnline(payload[0])) NetworkManager.Instance.sendRoleInfo()
}
