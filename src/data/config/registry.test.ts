import { beforeEach, describe, expect, it } from 'vitest'
import { EnemyType } from '@/data/vocab'
import { pretendBattle, startData } from '@/testing/data-fixtures'
import { allowErrors } from '@/testing/logged-errors'
import { BattleConfig, type BattleTables } from './battle-config'
import { BattleConfigDataManager } from './battle-config-data-manager'
import { expandScript } from './day-events'
import type { ModuleRow } from './row-types'

async function registryOf(tables: Partial<BattleTables> = {}) {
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
    expect(registry.getSkillData(8803)).toBeUndefined()
    expect(registry.getEnemySkillData(8803)?.getSkillId()).toBe(8803)
    expect([8801, 101, 5].map((id) => [registry.isEnemyBoss(id), registry.isNormalEnemy(id)])).toEqual([
      [true, false],
      [false, true],
      [false, false],
    ])
  })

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
    const { platform } = startData()
    const [first, second, third] = BattleConfig.ModuleConfig
    const registry = await registryOf({ ModuleConfig: [first, second, { ModuleId: 9 } as ModuleRow, third] })
    expect([registry.getModuleDataMap().size, registry.getInventoryDataMap().size]).toEqual([2, 0])
    expect(registry.getLootData(1)).toBeDefined()
    expect(platform.errors).toHaveLength(1)
  })

  it('answers the last entry of the curve for a level outside it, and 0 without a curve', async () => {
    pretendBattle()
    const registry = await registryOf({ ExpConfig: [{ ExpTempId: 1, ExpNeed: [10, 20, 30, 40, 50] }] })
    expect([1, 4, 0, 6, 40].map((level) => registry.getNeededExpNum(level))).toEqual([10, 40, 50, 50, 50])
    expect((await registryOf({ ExpConfig: [] })).getNeededExpNum(1)).toBe(0)
  })
})

describe('days', () => {
  const dayOf = (id: number) => BattleConfig.DayProcessConfig.find((day) => day.DayId === id)

  it('holds 94 days with 291 events that come 12,396 times', () => {
    const events = BattleConfig.DayProcessConfig.flatMap((day) => day.Process)
    expect([BattleConfig.DayProcessConfig.length, events.length, expandScript(events).length]).toEqual([94, 291, 12396])
  })

  it.each([
    [402, 4001, [[104], [204]]],
    [207, 2001, [[102], [8805, 8805, 8806, 8807]]],
    [
      515,
      1003,
      [
        [101, 101, 102, 103, 104],
        [201, 201, 202, 203, 204],
        [401, 401, 402, 403, 404],
        [8804, 8804, 8808, 8812, 8816],
      ],
    ],
  ])('derives day %i from the first chapter', (id, map, enemiesWithCandidates) => {
    expect(dayOf(id)?.MapAssetId).toBe(map)
    expect(dayOf(id)?.Process.map((event) => [event.EventObjId, ...event.EventParams])).toEqual(enemiesWithCandidates)
  })

  it('expands a shared day once, by time and then in the order of the script', async () => {
    const registry = await registryOf()
    await registry.initLevelProcessConfig(1001)
    const miniGame = registry.getDayProcessList(6605)
    expect(registry.getDayMapAssetIdMap().size).toBe(25)
    expect(miniGame?.at(-2)?.eventTime).toBeCloseTo(14.825, 9)
    expect(
      registry
        .getDayProcessList(102)
        ?.slice(0, 5)
        .map((entry) => entry.config.EventObjId),
    ).toEqual([101, 201, 101, 101, 201])
    expect(registry.getDayProcessList(201)).toBeUndefined()

    await registry.initLevelProcessConfig(2001)
    expect(registry.getDayMapAssetIdMap().size).toBe(40)
    expect(registry.getDayProcessList(6605)).toBe(miniGame)
  })
})
