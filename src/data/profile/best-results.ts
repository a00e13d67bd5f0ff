/*
 * Keeps the best difficulty and Erosion won with each character, weapon and instance type, and
 * answers the maximum over any mix of the three. `recordWin` raises the stored results and marks
 * the list in memory as stale. The queries go through `best`, which scans that list, and `wins`
 * rebuilds it from the store when needed. Results of single abilities have keys of their own and
 * are read directly.
 */
import { InstanceDifficulty, InstanceType, DataStoreKey as Key } from '@/data/vocab'
import { BattleConfigDataManager } from '@/managers'
import { range } from '../range'
import { currentRun } from '../run/current-run'
import { keyOf, type ProfileStore } from './profile-store'
import type { Selections } from './selections'

/** The result above `HELL`: a win there with Erosion. */
const ERODED_HELL = 6

/** A character and weapon that have won an instance, and their best there. */
interface Win {
  role: number
  weapon: number
  type: InstanceType
  /**
   * Above 0 in every entry, since `readWins` leaves out combinations without a win.
   */
  difficulty: number
  erosion: number
}

/** The best results won. In the queries, 0 for an instance type means any. */
export class BestResults {
  /** Unlock conditions ask thousands of times in a row, and one look through the keys reads over 7,000. */
  private knownWins: readonly Win[] = []
  /**
   * Cleared by `recordWin`, so the next query reads the keys again.
   */
  private areWinsKnown = false

  constructor(
    private readonly store: ProfileStore,
    private readonly selections: Selections,
  ) {}

  /**
   * Like the other queries, 0 before the first win.
   */
  getCurPassedMaxInstanceType = () => this.best('type')

  getCurPassedMaxInstanceDifficulty = () => this.best('difficulty')
  /** @public */
  getInstanceTypePassedMaxInstanceDifficulty = (type: number) => this.best('difficulty', { type })
  getRolePassedMaxInstanceDifficulty = (role: number, type = 0) => this.best('difficulty', { role, type })
  getWeaponPassedMaxInstanceDifficulty = (weapon: number, type = 0) => this.best('difficulty', { weapon, type })
  getWeaponPassedMaxInstanceDifficultyByRoleId = (weapon: number, role: number, type = 0) =>
    this.best('difficulty', { weapon, role, type })

  getCurPassedMaxCustomDifficultyValue = () => this.best('erosion')
  /** @public */
  getInstanceTypePassedMaxCustomDifficultyValue = (type: number) => this.best('erosion', { type })
  getRolePassedMaxCustomDifficultyValue = (role: number, type = 0) => this.best('erosion', { role, type })
  getWeaponPassedMaxCustomDifficultyValue = (weapon: number, type = 0) => this.best('erosion', { weapon, type })
  getWeaponPassedMaxCustomDifficultyValueByRoleId = (weapon: number, role: number, type = 0) =>
    this.best('erosion', { weapon, role, type })

  getTotalPassedMaxCustomDifficultyValue(): number {
    // A sum of maxima, not of wins: characters whose best Erosion is 3, 0 and 5 give 8, and
    // winning again with a lower value changes nothing.
    return BattleConfigDataManager.Instance.getAllRoleIdList().reduce(
      (sum, role) => sum + this.best('erosion', { role }),
      0,
    )
  }

  getRoleAbilityPassedMaxInstanceDifficulty(inventoryId: number): number {
    return this.store.getInteger(keyOf(Key.PASSED_ROLE_ABILITY, inventoryId))
  }

  recordWin(charaIndex: number, roles: readonly number[], type: InstanceType, difficulty: InstanceDifficulty): void {
    const role = roles[charaIndex]
    const weapon = this.selections.getBindedWeaponSkillId(charaIndex, role)
    // Erosion counts only from `HELL` upwards. On a lower difficulty the selected value is ignored
    // and 0 is recorded.
    const erosion = difficulty >= InstanceDifficulty.HELL ? this.selections.getTotalCustomDifficultyValue() : 0
    // Difficulty and Erosion rise independently, so a later win with less Erosion cannot lower the
    // value already reached.
    this.raise(keyOf(Key.PASSED_ROLE, role, weapon, type), difficulty)
    this.raise(keyOf(Key.PASSED_ROLE_CUNSTOM_DIFFICULTY_VALUE, role, weapon, type), erosion)
    for (const id of heldRoleAbilities(charaIndex, role, roles.length > 1)) {
      // A win on `HELL` with Erosion 3 is stored as 6, not as 3: for abilities only the fact of
      // Erosion is kept, not its amount.
      this.raise(keyOf(Key.PASSED_ROLE_ABILITY, id), erosion > 0 ? ERODED_HELL : difficulty)
    }
    this.areWinsKnown = false
  }

  private raise(key: string, result: number): void {
    // An equal or lower result writes nothing, which lets `recordWin` call this for each key
    // without comparing first.
    if (result > this.store.getInteger(key)) this.store.set(key, result)
  }

  private best(measure: 'type' | 'difficulty' | 'erosion', { role, weapon, type }: Partial<Win> = {}): number {
    let best = 0
    for (const win of this.wins()) {
      // A filter left out falls back to the win's own value and so matches. For role and weapon 0
      // is a real filter, because `??` replaces only null and undefined; for the type 0 matches
      // any, like a missing one.
      const matches =
        (role ?? win.role) === win.role && (weapon ?? win.weapon) === win.weapon && (!type || type === win.type)
      if (matches) best = Math.max(best, win[measure])
    }
    return best
  }

  private wins(): readonly Win[] {
    if (!this.areWinsKnown) {
      const roles = BattleConfigDataManager.Instance.getAllRoleIdList()
      this.knownWins = roles.flatMap((role) => this.readWins(role))
      // With no characters in the registry yet, the empty list is not taken as known. Otherwise a
      // query made before the tables are loaded would fix every answer at 0 until the next win.
      this.areWinsKnown = roles.length > 0
    }
    return this.knownWins
  }

  private readWins(role: number): Win[] {
    // A character without a record has no weapons here and therefore adds no wins.
    const weapons = BattleConfigDataManager.Instance.getRoleData(role)?.getCanUseWeaponIdList() ?? []
    return weapons.flatMap((weapon) =>
      range(InstanceType.MAIN, InstanceType.BOSS_RUSH).flatMap((type) => {
        const difficulty = this.store.getInteger(keyOf(Key.PASSED_ROLE, role, weapon, type))
        // The empty array makes `flatMap` drop the combination, and its Erosion key is not read at
        // all.
        if (difficulty <= 0) return []
        const erosion = this.store.getInteger(keyOf(Key.PASSED_ROLE_CUNSTOM_DIFFICULTY_VALUE, role, weapon, type))
        return [{ role, weapon, type, difficulty, erosion }]
      }),
    )
  }
}

/** The character's own abilities and classes that its player holds, and its bond when the partner holds that. */
function heldRoleAbilities(charaIndex: number, roleId: number, hasPartner: boolean): number[] {
  const holds = (player: number, id: number) => currentRun().getAbilityCount(player, id) > 0
  const role = BattleConfigDataManager.Instance.getRoleData(roleId)
  if (!role) return []
  // The ids are the keys of the map of starting abilities; the counts they start with do not
  // matter here.
  const own = [...role.getInitInventoryIdAndNums().keys(), ...role.getAllClassInventoryIds()]
  const held = own.filter((id) => holds(charaIndex, id))
  const bond = role.getBindInventoryId()
  // `1 - charaIndex` turns 0 into 1 and 1 into 0, so this holds for two players at most.
  // `hasPartner` is tested first, so a lone player never asks for a second one.
  return hasPartner && holds(1 - charaIndex, bond) ? [...held, bond] : held
}
