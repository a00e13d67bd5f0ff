/*
 * Runs the world's area effects and a consumable on a quiet field and checks who is hit, how often
 * and when. Spies stand on the calls that matter, so the tests count shots and signs instead of
 * watching the screen. Each test boots its own field and moves time on by hand.
 */
import { describe, expect, it, vi } from 'vitest'
import { ConsumptionData, LootSingleData } from '@/data/records'
import { EffectType, LootType, MinionType, SkillName } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { BattleConfigDataManager, BattleObjectManager } from '@/managers'
import { bootQuietField, standEnemy } from '@/testing'

const world = () => BattleObjectManager.Instance

describe('area effects', () => {
  it('explodes at every heal heart, 0.2 s apart, and not at a demon heart', async () => {
    const runner = await bootQuietField()
    const explode = vi.spyOn(world().shots, 'createExplodeBullet').mockImplementation(() => {})
    // The hearts lie at x = 0 and 200, the demon heart at 100, so the place of an explosion tells
    // which pickup caused it.
    for (const [i, type] of [LootType.HP, LootType.DEMON_HEART, LootType.HP].entries()) {
      const entry = new LootSingleData({ LootType: type, AssetId: 1, Count: 1, Weight: 1 })
      world().instantiateLoot(new Vec2(100 * i, 0), entry, false, [0, 0, 0, 0, 0], 0)
    }
    world().createExplodeInAllHealHeartPos(0, 3)
    await runner.run(0.3)
    // By 0.3 s each of the two hearts has gone off at 0 and 0.2 s; the third round, at 0.4 s,
    // falls in the next run.
    expect(explode).toHaveBeenCalledTimes(4)
    await runner.run(0.3)
    // Sorted because the hearts take turns in the calls; -1 would betray a call without a place.
    expect(explode.mock.calls.map(([, place]) => place?.x ?? -1).sort((a, b) => a - b)).toEqual([
      0, 0, 0, 200, 200, 200,
    ])
  })

  it('gives all living enemies the same rolled sign, and spares the dead', async () => {
    const runner = await bootQuietField()
    const enemies = []
    for (const x of [0, 200, 400]) enemies.push(await standEnemy(runner, new Vec2(x, 0)))
    // No frame runs after this, so the dead enemy is still in the list when the signs are given.
    enemies[1].startDead(false)
    const shown = enemies.map((enemy) => vi.spyOn(enemy, 'showEffect'))
    world().signToAllEnemies(0)
    const [first, dead, last] = shown.map((spy) => spy.mock.calls.map(([type]) => type))
    expect([first.map((type) => world().isSignEffectType(type)), dead, last]).toEqual([[true], [], first])
    expect(world().isSignEffectType(EffectType.BURN)).toBe(false)
  })

  it('finds the nearest enemy that no chain holds, and bombs them all', async () => {
    const runner = await bootQuietField()
    const [near, far, elite] = await Promise.all([300, 400, 500].map((x) => standEnemy(runner, new Vec2(x, 0))))
    near.setLightingChained(true)
    elite._isElite = true
    const gap = far.node.x - near.node.x
    // The radius itself is outside: a reach of exactly `gap` finds nobody, one more finds `far`.
    const free = [gap, gap + 1].map((reach) =>
      world().getNearestNoLightingChainedEnemyControllerInRadius(reach, near.node),
    )
    expect(free).toEqual([null, far])

    // With a limit of 0 the elite is still free at 0 and at 1 chains, and taken at 2.
    const freeElites = [0, 1, 2].map(() => {
      const found = world().getNearestNoLightingChainedEliteEnemyControllerInRadius(1000, 0, near.node)
      found?.addLightningChainedNum()
      return found
    })
    expect(freeElites).toEqual([elite, elite, null])

    const hp = world()
      .getAllEnemy()
      .map((enemy) => enemy.getCurHp())
    world().dealBomb(1)
    expect(
      world()
        .getAllEnemy()
        .map((enemy, i) => enemy.getCurHp() < hp[i]),
    ).toEqual([true, true, true])
  })

  it('hurts a minion by at least 1', async () => {
    const runner = await bootQuietField()
    world().createMinion(0, MinionType.NORMAL, 1)
    const minion = await runner.waitFor(() => world().getRandMinionObj())
    const hp = minion.getCurHp()
    // 0.4 is below the least damage, so it is raised to 1.
    world().damagedAllMinions(0.4)
    expect(minion.getCurHp()).toBe(hp - 1)
  })
})

it('fires a consumable once for each use, with its cooldown between', async () => {
  await bootQuietField()
  const item = new ConsumptionData({
    ConsumptionId: 1,
    ConsumptionType: 1,
    ConsumptionSkillId: SkillName.SPEAR,
    BuyNum: 2,
    MaxNum: 0,
    Price: 1,
  })
  vi.spyOn(BattleConfigDataManager.Instance, 'getConsumptionData').mockReturnValue(item)
  const fire = vi.spyOn(world(), 'createBullet')
  const controller = world().createCharaConsumptionController(0, 1)
  // The second try meets the cooldown. The fourth comes after a full 60 seconds, so only the spent
  // supply of two can stop it.
  const shotsAfter = [0, 0.1, 60, 60].map((seconds) => {
    controller?.logicUpdate(seconds)
    controller?.use()
    return fire.mock.calls.length
  })
  expect(shotsAfter).toEqual([1, 1, 2, 2])
  expect(fire).toHaveBeenCalledWith(0, SkillName.SPEAR, 1)
})
