/*
 * Plays short stretches of battle on a booted field and checks what the world makes of them: which
 * objects come and go, who counts as nearest, how characters and camera move, and how long a night
 * lasts. Only the test of the list does without a field. The managers are shared instances, so a
 * test boots its field first and then reads the world through the small helpers below. Time passes
 * only through the runner, which is why a creation is followed by a wait or a run before anything
 * is counted.
 */
import { describe, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { BattleConfig } from '@/data/config/battle-config'
import skills from '@/data/rows/skills.json'
import { BattleRemainType, EventKey, HitType, MinionType, PropertyType as P } from '@/data/vocab'
import { engine, KeyCode, Opacity, Vec2 } from '@/engine'
import {
  BattleObjectManager,
  BattleProcessManager,
  BattleUIManager,
  CharaDataManager,
  EventManager,
  GameManager,
} from '@/managers'
import { bootQuietField, feignProperties, standEnemy, startBattle } from '@/testing'
import { enemyParam } from '@/testing/enemy-param'
import { LiveList } from './live-list'

const world = () => BattleObjectManager.Instance
/**
 * Gives a world position as an offset from (960, 540), where the tests expect player 0 to start.
 * The `x` of a character's node is local instead, and 0 at that start.
 */
const at = (x: number, y = 0) => new Vec2(960 + x, 540 + y)
/**
 * Looked up on each call, because a new battle brings new nodes.
 */
const chara = (player: number) => world()._charaNodes[player]

describe('a live list', () => {
  function listOf(count: number) {
    const items = Array.from({ length: count }, (_, id) => ({
      id,
      isGone: false,
      isListed: false,
      needDeleted() {
        return this.isGone
      },
    }))
    const list = new LiveList<(typeof items)[number]>()
    for (const item of items) list.push(item)
    return { items, list }
  }

  it('drops the dead and keeps the order, and lists once what is reused before that', () => {
    const { items, list } = listOf(6)
    // Marking an item and noting it removes nothing yet; that is left to `compact`.
    for (const id of [0, 2, 3]) {
      items[id].isGone = true
      list.noteDeleted()
    }
    // Item 2 comes back to life while it is still listed. The second push must neither double it
    // nor move it to the end, so just 0 and 3 are missing afterwards.
    items[2].isGone = false
    list.push(items[2])
    list.compact()
    expect(list.items.map(({ id }) => id)).toEqual([1, 2, 4, 5])
  })
})

describe('creation', () => {
  it.each([
    ['an enemy near the other player', { players: 2, id: 101, distance: 800 + 0.2 * 700 }],
    ['a boss', { players: 1, id: 8801, distance: 300 + 0.2 * 200 }],
  ])('rolls the place of %s three times, and the third stands', async (_, { players, id, distance }) => {
    const runner = await bootQuietField({ players })
    chara(0).x = -600
    if (players > 1) chara(1).x = 500
    // The place is rolled around the player drawn here, so 0 ties it to player 0.
    const player = vi.spyOn(Utils, 'randomIntegerWithRange').mockReturnValue(0)
    // To the right of player 0.
    const roll = vi.spyOn(Utils, 'randomWithRange')
    // Each roll takes two numbers, the angle and then the share of the range. For the ordinary
    // enemy the shares give 870, 800 and 940 from player 0. Player 1 stands 1100 away, so the
    // third place is only 160 from them and is taken all the same.
    for (const share of [0.1, 0, 0.2]) roll.mockReturnValueOnce(90).mockReturnValueOnce(share)
    world().realCreateEnemy(enemyParam(id, { speedRate: 0 }), 1)
    // The mocks go at once, so the three rolls have to happen inside the call above.
    player.mockRestore()
    roll.mockRestore()
    const enemy = await runner.waitFor(() => world().getAllEnemy().at(0))
    expect(enemy.node.x - chara(0).x).toBeCloseTo(distance)
  })

  it('brings a group three a frame, far from the player and inside the map', async () => {
    const runner = await bootQuietField()
    world().createEnemyGroup(10, enemyParam(101, { speedRate: 0 }))
    await runner.waitFor(() => world().getEnemyNum())
    const counts = [world().getEnemyNum()]
    for (let frame = 0; frame < 3; frame++) {
      await runner.step()
      counts.push(world().getEnemyNum())
    }
    // Ten enemies at three a frame leave one for the fourth frame. The first count is taken on the
    // frame in which the group begins to appear.
    expect(counts).toEqual([3, 6, 9, 10])
    for (const { node } of world().getAllEnemy()) {
      // The enemies do not move at a speed rate of 0, so this still measures the places where they
      // were created.
      expect(Vec2.distance(node, chara(0))).toBeGreaterThan(750)
      expect(BattleProcessManager.Instance.isOutMap(node.worldPosition)).toBe(false)
    }
  })

  it('refuses an ordinary enemy on a full field, but no boss, which cannot be hurt before its fight', async () => {
    const runner = await bootQuietField({ god: true })
    const introduce = vi.spyOn(BattleUIManager.Instance, 'registerEnemyBossCtr')
    // These fill the field at given places, all 900 above the centre, and neither move nor attack.
    for (let i = 0; i < 101; i++)
      world().createEnemy(enemyParam(101, { attackRate: 0, speedRate: 0, createWorldPos: at(i * 10 - 500, 900) }))
    await runner.run(0.2)
    world().createEnemyGroup(1, enemyParam(101))
    world().createEnemyGroup(1, enemyParam(8801))
    // The boss needs between 0.7 and 1 s to appear. Until then the count stays at 101, which shows
    // that the ordinary enemy asked for just before was refused.
    await runner.run(0.7)
    expect(world().getEnemyNum()).toBe(101)
    await runner.run(0.3)
    expect(world().getEnemyNum()).toBe(102)

    // The spied call receives the boss's controller as its first argument.
    const [boss] = introduce.mock.calls[0]
    boss.damaged(0, 10, false, HitType.DAMAGE_NORMAL)
    expect(boss.getCurHp()).toBe(boss.getMaxHp())
    // The same hit is dealt before and after this call, so the collision body is what makes the
    // boss vulnerable.
    world().createAllBossCollsionBody()
    boss.damaged(0, 10, false, HitType.DAMAGE_NORMAL)
    expect(boss.getCurHp()).toBeLessThan(boss.getMaxHp())
  })

  // Two are asked for in each row. The first two rows change the kind and keep the number, the
  // spiders get one more, and the last kind comes alone.
  it.each([
    [
      MinionType.NORMAL,
      { [P.MINION_REPLACE_BY_SKELETON]: 1, [P.CREATE_SKELETON_CHANGE_TO_SKELETON_ARCHER]: 1 },
      [9905, 9905],
    ],
    [MinionType.DOGGY, { [P.SUMMON_DOG_CHANGE_TO_HELL_DOG]: 1 }, [9919, 9919]],
    [MinionType.MINI_EARTH_SPIDER, { [P.MINI_SPIDER_NUM_ADD]: 1 }, [9914, 9914, 9914]],
    [MinionType.VICE_DRAVOK, {}, [9911]],
  ])('turns a summon of two of kind %d into what the build makes of it', async (type, properties, kinds) => {
    const runner = await bootQuietField()
    feignProperties(0, properties)
    world().createMinion(0, type, 2)
    await runner.run(0.2)
    expect(world()._minionObjs.items.map(({ node }) => node.name)).toEqual(kinds.map((id) => `MinionObj_${id}`))
  })

  it('lets the build change the kind of a replacement, but not its number', async () => {
    const runner = await bootQuietField()
    feignProperties(0, { [P.CREATE_SKELETON_CHANGE_TO_SKELETON_ARCHER]: 1 })
    // With `false` at the end the archer still takes the skeleton's place, but a single one comes,
    // although 2 is passed as in the test above.
    world().createMinion(0, MinionType.SKELETON, 2, false)
    await runner.run(0.2)
    expect(world()._minionObjs.items.map(({ node }) => node.name)).toEqual([`MinionObj_${MinionType.SKELETON_ARCHER}`])
  })

  it('fades a mark on the ground over 15 s, and counts it until then also across the end of a day', async () => {
    const runner = await bootQuietField()
    world().createRemainObj(BattleRemainType.FIRE, at(100))
    await runner.run(7.5)
    // Half of the 15 s leaves half of 255. A precision of -1 allows a difference of up to 5.
    expect(world().layers?.RemainNode.children[0].get(Opacity).opacity).toBeCloseTo(127.5, -1)
    world().clearAllObj()
    expect(world().getRemainObjNum()).toBe(1)
    // Together with the first run this makes 15.2 s, just past the end of the fade.
    await runner.run(7.7)
    expect(world().getRemainObjNum()).toBe(0)
  })

  it('creates nothing once the battle is left, and leaves nothing behind', async () => {
    const runner = await bootQuietField()
    const nodeCounts: number[] = []
    for (let round = 0; round < 3; round++) {
      world().createEnemyGroup(20, enemyParam(101, { lootId: [1] }))
      world().createLoot(at(400), 1, true)
      await runner.run(0.15)
      GameManager.Instance.exitBattle()
      // These calls come after the exit, and the second that follows gives late loads time to
      // finish. Neither may add to the counts.
      world().createEnemy(enemyParam(101, { createWorldPos: at(100) }))
      world().createLoot(at(100), 1, true)
      await runner.run(1)
      expect([world().getEnemyNum(), world().getExpLootNum()]).toEqual([0, 0])
      nodeCounts.push(runner.nodeCount())
      await startBattle(runner)
    }
    // Equal node counts after three rounds mean that no round left a node behind for the next.
    expect(new Set(nodeCounts).size).toBe(1)
    expect(runner.platform.errors).toEqual([])
  })
})

describe('the scan', () => {
  // A boss's squared distance is divided by 4 and compared with 300 squared, which is 90000: 590
  // gives 87025 and wins, 610 gives 93025 and loses.
  it.each([
    [590, true],
    [610, false],
  ])('takes a boss %d away for nearer than an enemy at 300: %s', async (distance, isBossNearer) => {
    const runner = await bootQuietField()
    await standEnemy(runner, at(300))
    await standEnemy(runner, at(-distance), 8801)
    // The nearest enemy is read from the last scan, so the world is updated after both are in
    // place.
    world().updateEnemys()
    expect(world().getNearestEnemyObj(0)?.isBoss()).toBe(isBossNearer)
  })

  it('draws a place among the enemies on screen only', async () => {
    const runner = await bootQuietField()
    await standEnemy(runner, at(0, 1200))
    world().updateEnemys()
    // The only enemy stands 1200 above the centre, off the screen, so there is no place to draw.
    expect(world().selectCurScreenEnemyPos()).toBeNull()
    await standEnemy(runner, at(300))
    world().updateEnemys()
    expect(world().selectCurScreenEnemyPos()).toEqual(at(300))
  })
})

describe('steering', () => {
  it('lets left win over right and up over down, and the camera follow', async () => {
    const runner = await bootQuietField()
    const keys = [KeyCode.KEY_A, KeyCode.KEY_D, KeyCode.KEY_W, KeyCode.KEY_S]
    for (const key of keys) runner.key(key, true)
    await runner.run(1)
    for (const key of keys) runner.key(key, false)
    // The camera trails behind, and with the keys released it has time to catch up to within half
    // a unit.
    await runner.run(5)
    expect(chara(0).x).toBeLessThan(-100)
    expect(chara(0).y).toBeGreaterThan(100)
    expect(engine.scene.at('BattleCamera').worldX).toBeCloseTo(chara(0).worldX, 0)
  })

  // From 180 the partner does not set out at all. From 260 it does, and then comes clearly nearer
  // than 180 before it stops.
  it.each([
    [180, 180, 180],
    [260, 100, 150],
  ])('leaves the partner that starts %d away between %d and %d from player 0', async (start, min, max) => {
    const runner = await bootQuietField({ cpu: true })
    await runner.run(0.1)
    chara(1).x = chara(0).x + start
    await runner.run(2)
    expect(chara(1).x - chara(0).x).toBeGreaterThanOrEqual(min)
    expect(chara(1).x - chara(0).x).toBeLessThanOrEqual(max)
  })

  it('keeps the camera on the partner while it runs to a fallen player and revives them', async () => {
    const runner = await bootQuietField({ cpu: true })
    const leader = world()._charaControllers[0]
    await runner.run(3)
    chara(0).x = -900
    CharaDataManager.Instance.changeHp(0, -1e6)
    await runner.run(0.5)
    expect(leader.isDead()).toBe(true)
    // Player 0 now lies near 60 in world coordinates. A camera that still took them into account
    // would be drawn well below 900.
    expect(world().camera.position.x).toBeGreaterThan(900)
    await runner.waitFor(() => !leader.isDead(), 15)
  })

  it('backs an auto-played character away from an enemy within 200 until it is 300 away', async () => {
    const runner = await bootQuietField({ autoPlay: true })
    await standEnemy(runner, at(-210))
    await runner.run(0.5)
    // An enemy at 210 is too far to start a retreat, and so near the centre there is no pull
    // either.
    expect(chara(0).x).toBe(0)
    const near = await standEnemy(runner, at(0, 190))
    await runner.run(2)
    expect(Vec2.distance(near.node, chara(0))).toBeGreaterThan(300)
    expect(Vec2.distance(near.node, chara(0))).toBeLessThan(360)
  })
})

it('gives a controller to each weapon and skill that casts by itself, and none to a heal', async () => {
  await bootQuietField()
  const casting = BattleConfig.SkillConfig.filter(({ SkillId }) => world().createCharaSkillController(0, SkillId, 1))
  // Names are compared as sets, so several rows of one skill count once, and both a missing and a
  // surplus controller fail the test.
  expect(new Set(casting.map((row) => row.SkillName))).toEqual(new Set(skills.map((row) => row.SkillName)))
})

it('lengthens a running night without announcing it again', async () => {
  const runner = await bootQuietField()
  const changes: boolean[] = []
  EventManager.Instance.on(EventKey.SET_BATTTLE_NIGHT, (isNight: boolean) => changes.push(isNight), null)
  world().setNight(3)
  world().setNight(5)
  // The longest of the three calls decides: the night ends after 5 s, neither cut to 2 nor added
  // up to 10.
  world().setNight(2)
  await runner.run(4.9)
  expect(changes).toEqual([true])
  await runner.run(0.2)
  expect(changes).toEqual([true, false])
})
