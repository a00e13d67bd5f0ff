/*
 * Tests how the registry turns table rows into records and how the events of a day become a list
 * ordered by time. Each test builds its own registry through `registryOf`, which takes the real
 * tables, replaces the ones under test and waits for the loading to end. The second group makes
 * small days with the helpers of `day-events`, then checks both the rows derived from them and the
 * expanded lists.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { EnemyType } from '@/data/vocab'
import { pretendBattle, startData } from '@/testing/data-fixtures'
import { allowErrors } from '@/testing/logged-errors'
import { BattleConfig, type BattleTables } from './battle-config'
import { BattleConfigDataManager } from './battle-config-data-manager'
import { at, boss, day, enemies, every, inChapter, inHiddenChapter, MID_BOSSES, until } from './day-events'
import type { DayRow, ModuleRow } from './row-types'

async function registryOf(tables: Partial<BattleTables> = {}) {
  // An override replaces its whole table and is not merged row by row, so a test that passes one
  // row has only that row there.
  const registry = new BattleConfigDataManager({ ...BattleConfig, ...tables })
  await registry.initBattleConfig()
  return registry
}

beforeEach(() => {
  startData()
})

describe('records', () => {
  it('builds every row, with enemy skills apart from those of players', async () => {
    const registry = await registryOf()
    expect(registry.getInventoryDataMap().size).toBe(
      BattleConfig.InventoryConfig.length + BattleConfig.InventoryConfig2.length,
    )
    expect(registry.getCustomBlessDataMap().size).toBe(BattleConfig.CustomBlessConfig.length)
    // The same id is asked of both kinds: an enemy's skill must be missing from the players'
    // records, not merely present in its own.
    expect(registry.getSkillData(8803)).toBeUndefined()
    expect(registry.getEnemySkillData(8803)?.getSkillId()).toBe(8803)
    // The two questions are not opposites: id 5 answers false to both.
    expect([8801, 101, 5].map((id) => [registry.isEnemyBoss(id), registry.isNormalEnemy(id)])).toEqual([
      [true, false],
      [false, true],
      [false, false],
    ])
  })

  // The copies differ in one column each, `MaxNum` and `EnemyType`, so the value read back tells
  // which of the two rows was kept.
  it('keeps the first row of an ability and the last of an enemy', async () => {
    const [ability] = BattleConfig.InventoryConfig
    const [enemy] = BattleConfig.EnemyConfig
    const registry = await registryOf({
      InventoryConfig2: [{ ...ability, MaxNum: 77 }],
      EnemyConfig: [enemy, { ...enemy, EnemyType: EnemyType.ELITE }],
    })
    expect(registry.getInventoryData(ability.InventoryId)?.getMaxNum()).toBe(ability.MaxNum)
    expect(registry.getEnemyType(enemy.EnemyId)).toBe(EnemyType.ELITE)
  })

  it('loses only the rest of its own loader to a bad row, and says so', async () => {
    allowErrors(/undefined/)
    // Started anew here to get hold of the platform whose logged errors are counted at the end.
    const { platform } = startData()
    const [first, second, third] = BattleConfig.ModuleConfig
    // The broken row stands third of four, so a count of 2 proves both that the rows before it
    // stay and that the good row after it is lost.
    const registry = await registryOf({ ModuleConfig: [first, second, { ModuleId: 9 } as ModuleRow, third] })
    // Abilities end up at 0 although their table is sound: they share a loader with the talents
    // and come after them. Loot has another loader and is still there.
    expect([registry.getModuleDataMap().size, registry.getInventoryDataMap().size]).toEqual([2, 0])
    expect(registry.getLootData(1)).toBeDefined()
    expect(platform.errors).toHaveLength(1)
  })

  it('answers the last entry of the curve for a level outside it, and 0 without a curve', async () => {
    pretendBattle()
    const registry = await registryOf({ ExpConfig: [{ ExpTempId: 1, ExpNeed: [10, 20, 30, 40, 50] }] })
    // Level 1 reads position 0. Level 0 would read position -1 and level 6 position 5; neither
    // exists, so both get the last entry, 50.
    expect([1, 4, 0, 6, 40].map((level) => registry.getNeededExpNum(level))).toEqual([10, 40, 50, 50, 50])
    expect((await registryOf({ ExpConfig: [] })).getNeededExpNum(1)).toBe(0)
  })
})

describe('days', () => {
  // `every(1, 3)` stands for the times 1, 2 and 3, and `every(2, 2, 2)` for 2 and 4, as the
  // expanded list further down shows.
  const opening = day(102, 1001, [enemies(101, 2, every(1, 3)), enemies(201, 1, every(2, 2, 2)), until(9)])
  const closing = day(115, 1003, [enemies(401, 1, at(1)), boss(8803, [1, 1], 6, [8801, 8802])])
  // Puts the object id and the ids to pick from in one flat list for each event, so that a derived
  // day compares in a single step.
  const enemiesOf = ({ Process }: DayRow) => Process.map((event) => [event.EventObjId, ...event.EventParams])

  // Chapter 2 turns day 115 into 215, map 1003 into 2003, enemy 401 into 402 and boss 8803 into
  // 8807. The hidden chapter moves the day to 515 but keeps the map and the object ids, and gives
  // each event a list to pick from.
  it.each([
    ['a later chapter', inChapter(closing, 2), [215, 2003], [[402], [8807, 8805, 8806]]],
    [
      'the hidden chapter',
      inHiddenChapter(closing),
      [515, 1003],
      [
        [401, 401, 402, 403, 404],
        [8803, ...MID_BOSSES],
      ],
    ],
  ])('derives a day of %s from the first', (_chapter, derived, ids, guests) => {
    expect([derived.DayId, derived.MapAssetId]).toEqual(ids)
    expect(enemiesOf(derived)).toEqual(guests)
  })

  it('expands the days of a chapter by time and then in the order of the script, a shared one once', async () => {
    const shared = day(6605, 6605, [enemies(902, 1, every(0.5, 4))])
    const registry = await registryOf({ DayProcessConfig: [opening, inChapter(opening, 2), shared] })
    await registry.initLevelProcessConfig(1001)
    const entries = registry.getDayProcessList(102)?.map(({ eventTime, config }) => [eventTime, config.EventObjId])
    expect(entries).toEqual([
      [1, 101],
      [2, 101],
      [2, 201],
      [3, 101],
      [4, 201],
      [9, 0],
    ])
    // Day 202 belongs to chapter 2, so loading instance 1001 must leave it out, while the shared
    // day 6605 is already expanded.
    expect(registry.getDayProcessList(202)).toBeUndefined()
    const miniGame = registry.getDayProcessList(6605)
    expect(miniGame).toHaveLength(4)

    await registry.initLevelProcessConfig(2001)
    expect(registry.getDayProcessList(202)).toHaveLength(6)
    // `toBe` compares identity: the second load has to keep the very list of the first, neither
    // adding its four entries again nor building a new one.
    expect(registry.getDayProcessList(6605)).toBe(miniGame)
  })
})
