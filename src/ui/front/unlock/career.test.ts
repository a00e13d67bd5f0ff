/*
 * Checks the unlock conditions in the real tables, without playing. The first test compares a
 * fresh profile with the same profile after `bookCareer` and demands that only what hangs on an ad
 * is still locked. The second reads the conditions themselves and counts how many weapons, modules
 * and abilities open after a given number of runs.
 */
import { expect, it } from 'vitest'
import { BattleConfig } from '@/data/config/battle-config'
import { UnlockConditionType } from '@/data/vocab'
import { BattleConfigDataManager, DataManager } from '@/managers'
import { bookCareer } from '@/testing/career'
import { bootWithoutScreens } from '@/testing/menu-fixtures'

it('lets a fresh profile reach everything by play, but for what an ad opens', async () => {
  await bootWithoutScreens()
  const [profile, tables] = [DataManager.Instance, BattleConfigDataManager.Instance]
  const lockedOf = (records: ReadonlyMap<number, { isUnlocked(): boolean }>) =>
    [...records].filter(([, record]) => !record.isUnlocked()).map(([id]) => id)
  // Pins the starting point, or the checks after the career could pass on a profile that had
  // everything from the outset.
  expect([profile.getUnlockedRoleIds(), profile.getUnlockedInstanceDifficultys()]).toEqual([[101], [1, 2]])

  bookCareer()

  const roles = tables
    .getAllRoleIdList()
    .flatMap((id) => tables.getRoleData(id) ?? [])
    .filter((role) => !role.isUnlocked())
  // An id without a record becomes an empty list and drops out.
  const skills = BattleConfig.BookShowSkillIds.flatMap((id) => tables.getSkillData(id) ?? []).filter(
    (skill) => !skill.isUnlocked(),
  )
  // Names are compared instead of counts, so a failure tells which records stayed locked.
  expect([...roles, ...skills].filter((record) => !record.isAdUnlock()).map((record) => record.getNameStr())).toEqual(
    [],
  )
  // An ad opens a character with its own abilities, and a weapon with its evolutions.
  const byAd = [
    ...roles.flatMap((role) => role.getOwnInventoryIds()),
    ...skills.flatMap((skill) => skill.getEvoInventoryIds()),
  ]
  expect(lockedOf(tables.getInventoryDataMap()).filter((id) => !byAd.includes(id))).toEqual([])
  for (const records of [
    tables.getModuleDataMap(),
    tables.getCustomDifficultyDataMap(),
    tables.getCustomBlessDataMap(),
  ])
    expect(lockedOf(records)).toEqual([])
  expect(profile.getUnlockedInstanceDifficultys()).toEqual([1, 2, 3, 4, 5])
  expect(profile.getUnlockedInstanceTypes()).toEqual(expect.arrayContaining([1, 2, 3, 4, 5, 6]))
})

it('brings one or two new things after each run from the 41st to the 100th', async () => {
  await bootWithoutScreens()
  const tables = BattleConfigDataManager.Instance
  // Evolutions come with their weapon, so they are left out below and do not count as news of
  // their own.
  const evolutions = BattleConfig.BookShowSkillIds.flatMap((id) => tables.getSkillData(id)?.getEvoInventoryIds() ?? [])
  const news = [
    ...BattleConfig.BookShowSkillIds.map((id) => tables.getSkillData(id)),
    ...tables.getModuleDataMap().values(),
    ...[...tables.getInventoryDataMap()].flatMap(([id, ability]) => (evolutions.includes(id) ? [] : [ability])),
  ]
  const newsAfter = (run: number) =>
    news.filter(
      (one) =>
        one?.getUnlockConditionType() === UnlockConditionType.FINISH_GAME_NUM &&
        one.getUnlockConditionNeedValue() === run,
    ).length
  // Sixty values, from 41 to 100. The filter below keeps the runs that break the rule, so a
  // failure lists them.
  const runs = Array.from({ length: 60 }, (_, i) => 41 + i)
  expect(runs.filter((run) => newsAfter(run) < 1 || newsAfter(run) > 2)).toEqual([])
})
