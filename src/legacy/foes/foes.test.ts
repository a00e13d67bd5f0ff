/*
 * Drives the older factory through a booted field in simulated time and checks what it puts into
 * its lists, into the scene and back into the pool. Each test gets a fresh field, asks the factory
 * for enemies, loot or items, and then runs some time before it looks, because much of what is
 * asked for arrives later. Spies on the shared managers fix the random draws, the caps and the
 * type of the map. Many tests close with expectAllReturned, which clears the factory and fails if
 * a node has stayed outside the pool.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { BattleConfig } from '@/data/config/battle-config'
import { LootSingleData } from '@/data/records'
import { EffectType, EnemyType, EquipSuitEnum, LootType, MapType, SkillName as Skill } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { EnemyBossController } from '@/enemies/boss/enemy-boss-controller'
import { type ComponentClass, Vec2, type XY } from '@/engine'
import {
  BattleConfigDataManager,
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
  GameManager,
  GameObjectPoolManager,
} from '@/managers'
import { bootLegacyField, type LegacyField, MIDDLE } from '@/testing/legacy/field'
import type { Buff } from '../compat/chara-stats'
import { addLegacyPrefabs } from '../compat/pool-keys'
import { BuffType, LegacyInstanceType, LegacyProperty, LegacySkillName, SkillContainsType } from '../compat/vocab'
import type { CreateEnemyParam } from '../factory/create-enemy-param'
import type { Factory } from '../factory/factory'
import { put, track } from '../factory/put'
import type { Foe } from './enemies/traits'
import { LegacyLoot } from './loot/pickup'
import { pickupNode } from './loot/prefabs'
import { LootGodController, LootInGotController, LootMoneyController } from './loot/special'
import { SKILL_CLASSES } from './skills/table'

const BOSS = 8801
/**
 * An id in the loot table, as lootId lists and chests take it. It is not a LootType, which is what
 * entry takes.
 */
const COIN = 6601

let field: LegacyField
let factory: Factory
/**
 * Simulated seconds, not real ones. The promise has to be awaited, or the checks that follow see
 * the field as it was before.
 */
const run = (seconds: number) => field.runner.run(seconds)
/**
 * Offsets from the middle of the field: with the middle at x 960, near(800, 0) lies at x 1760. The
 * clone keeps the shared MIDDLE out of the sum.
 */
const near = (x: number, y: number) => MIDDLE.clone().add({ x, y })
const entry = (type: LootType, count = 1) => new LootSingleData({ LootType: type, AssetId: 1, Count: count, Weight: 1 })
/**
 * Holds until the mocks are restored. A later call within the same test replaces the type, which
 * the tests that go through several maps rely on.
 */
const onMap = (type: MapType) => vi.spyOn(BattleProcessManager.Instance, 'getCurMapType').mockReturnValue(type)

beforeEach(async () => {
  field = await bootLegacyField()
  factory = field.factory
})

// Utils and the managers are shared between tests, so a fixed draw or cap left in place would
// steer the next test too.
afterEach(() => vi.restoreAllMocks())

/** It stands still, unless the request says otherwise. */
async function create(monsterId: number, request: Partial<CreateEnemyParam> = {}): Promise<EnemyController> {
  // createEnemy hands nothing back, so the new enemy is recognised as the first in the list whose
  // id was not there before the request.
  const known = new Set(factory._enemyObjs.items.map((enemy) => enemy.getId()))
  // The request is spread last, so its own speedRate or position wins over the standing start 400
  // to the right.
  factory.createEnemy({ monsterId, speedRate: 0, createWorldPos: near(400, 0), ...request })
  return field.runner.waitFor(() => factory._enemyObjs.items.find((enemy) => !known.has(enemy.getId())))
}

/**
 * One number serves both as the property and as the first parameter, so a caller need not know
 * which of them the tested code reads. The second parameter is 2, which the dagger takes as its
 * seconds. Anything in more overrides these defaults.
 */
function addBuff(type: BuffType, first: number, more: Partial<Buff> = {}): void {
  factory.stats.addBuff({
    getBuffType: () => type,
    getPropertyType: () => LegacyProperty.MONEY_PICK_UP,
    getSkillGroupId: () => 0,
    getSkillContainsType: () => SkillContainsType.ALL,
    getProperty: () => first,
    getFirstParam: () => first,
    getSecondParam: () => 2,
    ...more,
  })
}

/**
 * Clears the factory, then gives whatever is not returned at once 3.5 s to end. After that no node
 * may be out of the pool.
 */
async function expectAllReturned(): Promise<void> {
  factory.clearAllObj()
  await run(3.5)
  expect([...field.outOfPool.values()]).toEqual([])
  // The live world keeps its own lists. They have to be empty too, since the older factory may not
  // register its objects there.
  const live = BattleObjectManager.Instance
  expect([live._enemyObjs.length, live._enemyBulletObjs.length, live._lootObjs.length]).toEqual([0, 0, 0])
}

test('every enemy and boss comes, fights and drops its loot without touching the live lists', async () => {
  // The modulo spreads the crowd along a line above the middle: 8801 % 700 is 401, so that boss
  // comes at near(401, 400).
  for (const { EnemyId: monsterId } of BattleConfig.EnemyConfig)
    factory.createEnemy({ monsterId, lootId: [COIN], attackRate: 0.01, createWorldPos: near(monsterId % 700, 400) })
  // Long enough for the bosses, which come later than the rest because of their warning.
  await run(8)
  // A lower bound, because some enemies call others and the count may exceed the number of rows.
  expect(factory.getEnemyNum()).toBeGreaterThanOrEqual(BattleConfig.EnemyConfig.length)
  expect(factory._enemyBulletObjs.length).toBeGreaterThan(0)
  for (const enemy of factory._enemyObjs.items) enemy.startDead()
  await run(9)
  // Every enemy asked for carries the coin loot, so at least one LootObj_1 per row must have been
  // made.
  expect(field.made.filter((name) => name === 'LootObj_1').length).toBeGreaterThanOrEqual(
    BattleConfig.EnemyConfig.length,
  )
  await expectAllReturned()
}, 60_000)

test('the cap refuses only ordinary enemies, and a boss comes 1.3 s after its warning', async () => {
  // With a cap of 1, the first enemy already fills the field. It is awaited, so that the cap is
  // reached before the other three are requested.
  vi.spyOn(BattleConfigDataManager.Instance, 'getMaxExistEnemyNum').mockReturnValue(1)
  await create(101)
  for (const monsterId of [201, 301, BOSS])
    factory.createEnemy({ monsterId, speedRate: 0, createWorldPos: near(0, 400) })
  // The two runs enclose the 1.3 s: at 1.25 s the boss is still missing, at 1.45 s it is there. Of
  // the other two requests 201 got past the cap and 301 did not.
  await run(1.25)
  expect(factory._enemyObjs.items.map((enemy) => enemy.getAssetId())).toEqual([101, 201])
  await run(0.2)
  const boss = factory._enemyObjs.items[2]
  expect([boss.getEnemyData().getEnemyType(), boss.getId()]).toEqual([EnemyType.BOSS, 3])
  // The distance has some play, as the boss need not stand on the exact spot by the time it is
  // found.
  expect(Vec2.distance(boss.node.worldPosition, near(0, 400))).toBeLessThan(20)
})

test('a spawn outside a room is turned clockwise', async () => {
  const process = BattleProcessManager.Instance
  // Only ground more than 100 below the middle counts as inside. A spot straight above, to the
  // right or to the left is therefore outside, and the turn has to go on until it points down.
  vi.spyOn(process, 'isOutMap').mockImplementation(({ y }) => y > MIDDLE.y - 100)
  const clamp = vi.spyOn(process, 'resetPosByMapSize').mockReturnValue(0)
  // The two fixed draws serve the first spawn; after them the real function answers again. The
  // first is the bearing, 0 being straight up.
  vi.spyOn(Utils, 'randomWithRange').mockReturnValueOnce(0).mockReturnValueOnce(0.5)
  factory.createEnemyGroup(1, { monsterId: 101 })
  // The group is worked off by the update, which is called by hand here so that no simulated time
  // is needed.
  factory._updateCreateEnemey()
  // The clamp receives the spot that was finally chosen, so its first argument shows the result of
  // the turning: 1300 straight below the middle.
  expect(clamp.mock.calls[0][0]).toEqual({ x: expect.closeTo(MIDDLE.x), y: expect.closeTo(MIDDLE.y - 1300) })
})

test('the door stands, answers the queries and falls', async () => {
  factory.createDoorEnemy(30, 100, 200)
  factory.createWorldBossDec()
  factory.createXiaoyaoBossDec()
  factory.createYellowTowerDec(2)
  await run(0.5)
  // The search for dagger targets finds the door as well, which makes it a simple way to get hold
  // of it.
  const [door] = factory.findDaggerAimEnenmyList(1)
  expect([door.node.worldPosition, door.getCurHpPercentage()]).toEqual([near(0, 370), 0.3])
  // The yellow tower was requested last, so it is the last child of the decoration layer. Its x is
  // the middle, 960, plus three tenths of the map's width.
  expect(factory.layers._decNode?.children.at(-1)?.worldX).toBe(960 + 0.3 * BattleProcessManager.Instance.getMapWidth())
  factory.dealBombWhenBossShow(1000)
  await run(0.1)
  expect(factory.getEnemyNum()).toBe(0)
})

test('each of the 79 skills has a controller, and a boss plays each to its end', async () => {
  // The keys of the table are strings, while the factory and the enums work with numbers.
  const ids = Object.keys(SKILL_CLASSES).map(Number)
  const boss = await create(BOSS, { attackRate: 0.01 })
  if (!(boss instanceof EnemyBossController)) throw new Error('No boss')
  // Undefined when the factory has no controller for the id, so filtering by it counts the ids
  // that have one.
  const classOf = (id: number) => factory.createEnemySkillController(boss, id)?.constructor
  expect(ids.filter(classOf)).toHaveLength(79)
  expect(classOf(Skill.BOSS_FLY_AXE)).toBe(classOf(Skill.BOSS_BOOMERANG))
  expect(classOf(Skill.ENEMY_AREA_SHIELD)).toBeUndefined()
  // Skill[one] is the enum's reverse lookup. Ids known only to LegacySkillName give undefined
  // there and are left out.
  for (const id of ids.filter((one) => Skill[one]?.startsWith('BOSS_'))) {
    // The boss carries one skill at a time, so the combo list can start nothing but the one under
    // test.
    boss.skills.length = 0
    boss.addSkill(id)
    boss.syncComboList([id])
    expect(boss.isUsingSkill()).toBe(true)
    // Moves the boss's check timer ahead instead of waiting for it. The brackets reach a member
    // that is not public.
    boss['_skillCheckTimer'] = 5
    // Waits until the skill has ended by itself; a skill that is still in use after the limit
    // fails the test.
    await field.runner.waitFor(() => !boss.isUsingSkill(), 4)
    // Some skills call other enemies. They are removed after each round so that they don't pile up
    // over the loop.
    for (const other of factory._enemyObjs.items) if (other !== boss) other.startDead(false)
  }
  await run(9)
  await expectAllReturned()
}, 60_000)

test('shields, traps, turrets and bosses that call more', async () => {
  const enemy = await create(301)
  enemy.addSkill(LegacySkillName.ENEMY_SHIELD)
  await run(0.1)
  // The comma strikes first and then reads the health, so each entry tells whether the enemy was
  // still whole after that hit. The shield takes three hits and the fourth gets through.
  const isWhole = [1, 2, 3, 4].map(() => (enemy.onBombHit(0, 2), enemy.getCurHpPercentage() === 1))
  expect(isWhole).toEqual([true, true, true, false])

  const fire = vi.spyOn(factory, 'createEnemyBullet')
  enemy.addSkill(Skill.STAND_ROTATE_ATTACK)
  enemy.addSkill(Skill.TRAP_ATTACK_LURKER)
  const harms: boolean[] = []
  // The times add up: the damage is read at 1 s, 4 s and 8.5 s. The trap harms, then lurks without
  // damage, then harms again.
  for (const seconds of [1, 3, 4.5]) harms.push((await run(seconds), enemy.getDamage() > 0))
  expect(harms).toEqual([true, false, true])
  // The fourth argument of the first two shots is their angle. A precision of -1 accepts a
  // difference below 5, so the second may lie between 45 and 55.
  expect(fire.mock.calls.slice(0, 2).map((call) => call[3])).toEqual([0, expect.closeTo(50, -1)])

  // The replacement keeps the called enemies from really coming, so only the request is recorded.
  const more = vi.spyOn(factory, 'createEnemyGroup').mockImplementation(() => {})
  enemy.addSkill(Skill.WORLD_BOSS_DEAD_CREATE_BOSS)
  enemy.addSkill(LegacySkillName.ENEMY_SHIELD)
  // Since the shield was added after it, the skill that acts on death is the last but one. It is
  // handed 45 s directly, without running the field for that long.
  enemy.skills.at(-2)?.logicUpdate(45)
  enemy.startDead()
  // The death asks once, for two enemies of the dead one's own id.
  expect(more.mock.calls).toEqual([[2, expect.objectContaining({ monsterId: 301 })]])
  await expectAllReturned()
})

test('above their caps, experience moves the oldest pickup and money pulls it in', async () => {
  // The demon heart counts as money here, so there is one pickup under each of the two counts.
  for (const type of [LootType.EXP, LootType.DEMON_HEART]) factory.createSpecialLoot(near(600, 0), entry(type))
  await run(0.1)
  const [coin, heart] = factory._lootObjs.items
  // Pretends that 400 experience pickups lie about, although there is one. The drop at 700 is
  // still made and raises the count to 401. The drop at 800 is above the cap, so the oldest pickup
  // moves there and goes to the end of the list, index 2 of 3.
  factory._expLootNum = 400
  for (const x of [700, 800]) factory.instantiateLoot(near(x, 0), entry(LootType.EXP))
  expect([factory.getExpLootNum(), factory._lootObjs.items.indexOf(coin), coin.node.worldX]).toEqual([401, 2, 1760])
  // With a maximum of 0 the one heart already exceeds it. The new heart is made all the same and
  // the old one is drawn in; it still counts until it is collected, hence 2.
  factory._battleShowMoneyLootNumMax = 0
  factory.instantiateLoot(near(900, 0), entry(LootType.DEMON_HEART))
  expect([heart.needDeleted(), factory.getMoneyLootNum()]).toEqual([true, 2])
  const pay = vi.spyOn(CharaDataManager.Instance, 'pickMoney')
  factory.dealMagnet()
  await run(2)
  // Two real experience pickups were collected, so the pretended 401 falls to 399. The two hearts
  // bring the money count to 0 and are paid one by one.
  expect([factory.getExpLootNum(), factory.getMoneyLootNum()]).toEqual([399, 0])
  expect(pay).toHaveBeenCalledTimes(2)
  await expectAllReturned()
})

test('drops lie around the character, and a chest keeps its spot until its loot has gone', async () => {
  // The spy lets the real lookup through, so the loot still drops while the ids asked for are
  // recorded.
  const drop = vi.spyOn(BattleConfigDataManager.Instance, 'getLootData')
  factory.createInitLootAroundChara(0)
  factory.createDropItemArroundMap(2, [6602, 6603])
  // The first call draws the coin five times. The second takes the first id of its list for both
  // drops and doesn't go on to 6603.
  expect(drop.mock.calls.flat()).toEqual([...Array(5).fill(COIN), 6602, 6602])
  await run(0.1)
  factory.clearAllObj()
  factory.createChestAroundChara([COIN])
  await run(0.1)
  // A chest stands between 150 and 250 from the character, who is in the middle.
  expect(Math.abs(Vec2.distance(factory._breakChestPosList[0], MIDDLE) - 200)).toBeLessThanOrEqual(50)
  factory.clearAllObj()

  factory.executeChestEvent(0, [COIN, 12345])
  const [spot] = factory._breakChestPosList
  // One spot is left after a second chest on the same spot, a chest with only 12345 elsewhere, and
  // the forced magnet.
  factory.createChest(spot, [COIN], false)
  factory.createChest(near(9, 9), [12345], false)
  factory.dealForceMagnet()
  expect(factory._breakChestPosList).toHaveLength(1)
  factory.clearAllObj()

  factory.createChest(near(0, 400), [COIN], false)
  // The wave is made on top of the chest and breaks it. What remains is one experience pickup, and
  // the spot stays taken until the magnet draws that pickup in.
  const wave = factory.config.getSkillData(Skill.PHOENIX_REVIVE_WAVE)
  if (wave) factory.createPhoenixWave(wave, { pos: near(0, 400) })
  await run(1.5)
  expect(factory._lootObjs.items.map((pickup) => pickup.getLootType())).toEqual([LootType.EXP])
  expect(factory._breakChestPosList).toHaveLength(1)
  factory.dealMagnet()
  expect(factory._breakChestPosList).toHaveLength(0)
  await expectAllReturned()
})

test('money, ingots and godhood are collected by the body alone', async () => {
  // Lays a pickup of the given class directly, as the drop tables aren't involved. The prefab is
  // registered under the class name before put asks for it, and track comes last, so the list
  // receives a pickup that is fully set up.
  const lay = (type: ComponentClass, at: XY, popsOut = false) => {
    addLegacyPrefabs({ [type.name]: () => pickupNode(type, { picture: 'LootObj_1_1' }) })
    put(factory, { path: type.name, layer: '_lootParentNode', type: LegacyLoot, at }, (pickup, key) => {
      pickup.initLootData(entry(LootType.TREASURE, 10))
      pickup.initParam(factory.getLootIncreasedId(), key, false, popsOut)
      pickup._setMoveTarget(factory._charaNode, factory._charaController)
      pickup.createLootBody()
      track(factory._lootObjs, pickup)
    })
  }
  const stats = CharaDataManager.Instance
  const [money, power] = [stats.getCurMoney(0), vi.spyOn(stats, 'setPowerful')]
  const aura = vi.spyOn(factory, 'createBullet').mockImplementation(() => {})
  addBuff(BuffType.NONE, 0.5)
  // A treasure of 10 with a play multiplier of 2 and a bonus of one half pays 10 × 2 × 1.5 = 30.
  // The ingots further down stay at 10, so the multiplier doesn't touch them.
  factory.run.playMulti = 2
  lay(LootMoneyController, MIDDLE)
  lay(LootGodController, near(0, 90))
  lay(LootInGotController, near(500, 0), true)
  await run(1.5)
  // The ordinary magnet leaves godhood and ingots where they are, so two pickups remain. Only the
  // forced magnet brings them to the character.
  factory.dealMagnet()
  await run(1)
  expect([stats.getCurMoney(0) - money, factory._lootObjs.length]).toEqual([30, 2])
  expect(field.made).toContain('LootObj_IngotEffect')
  factory.dealForceMagnet()
  await run(2)
  // Godhood makes the character powerful once and starts the collision bullet, the only one
  // requested.
  expect([factory.run.inGots, power.mock.calls.length, aura.mock.calls]).toEqual([10, 1, [[Skill.SELF_COLLISION]]])
  await expectAllReturned()
})

test('the strategy pickup opens the choice, or tells of the cap', async () => {
  const open = vi.spyOn(factory.run, 'openStrategySelect').mockImplementation(() => {})
  const tip = vi.spyOn(GameManager.Instance, 'showTipLabel')
  // Five strategies are owned from the start, which is what the cap is measured against.
  factory.run.ownStrategyBuffList.push(1, 2, 3, 4, 5)
  // The two instance types take different branches, so the choice and the tip come once each. The
  // totals don't show which round gave which.
  for (const type of [null, LegacyInstanceType.WOLRD_BOSS]) {
    factory.run.instanceType = type
    factory.executeStrategyEvent()
    await run(1.5)
  }
  expect([open.mock.calls.length, tip.mock.calls.length]).toEqual([1, 1])
})

test('a barrier is laid out by the type of the map', async () => {
  const places = async (type: MapType, width: number) => {
    // The pieces of the previous map have to go first, or they would be counted with the new ones.
    factory.deleteBarrier()
    onMap(type)
    factory.createBarrier(0, 0, width, 116)
    await run(0.1)
    return factory.layers._barrierNode?.children.map(({ worldX, worldY }) => `${worldX} ${worldY}`).sort()
  }
  // Two pieces of 116 with a gap of 8 are centred at -62 and 62, in rows at 58 + 60 = 118 above
  // and below. The side columns hold one piece each, at 116 + 60 = 176.
  expect(await places(MapType.INFINITE, 232)).toEqual(['-176 0', '-62 -118', '-62 118', '176 0', '62 -118', '62 118'])
  // A width of 300 takes two and a half pieces, rounded up to three, in two rows and without
  // columns.
  expect(await places(MapType.VERTICAL, 300)).toHaveLength(6)
  expect(await places(MapType.ROOM, 300)).toEqual([])
})

test('every effect and item shows, and ends by itself or with its enemy', async () => {
  // The huge health lets the enemy outlive the dagger, the burn and the bleeding, so effects end
  // by their own time and not by its death.
  const enemy = await create(101, { scaleRate: 2, hpRate: 1e6 })
  const record = factory.config.getEnemySkillData(Skill.ENEMY_AREA_BUFF)
  if (!record) throw new Error('No record')
  const stunned = vi.fn()
  // The parameters are the dagger's skill, its cooldown buff and level 2, and the level selects
  // BulletDaggerObj2.
  addBuff(BuffType.BATTLE_DAGGER, 1, { getSpecialParamList: () => [Skill.BOOMERANG, 0, 2] })
  addBuff(BuffType.BLEED_RECOVER, 3)
  const heal = vi.spyOn(factory.stats, 'heal')
  // The motion streak hands its node and key to a callback. The test has to give the node back
  // itself, or the closing check would find it outside the pool.
  const returnNode = (...[node, key]: Parameters<Parameters<Factory['createMotionStreak']>[0]>) =>
    GameObjectPoolManager.Instance.recycleObj(key, node)
  // Each key is the prefab that the creator beside it must bring out.
  const creators: Record<string, () => void> = {
    EnemyDeadEffect: () => factory.createEnemyDeadEffect(enemy),
    EnemyHealEffect: () => factory.createEnemyHealEffect(enemy),
    EnemyStunEffect: () => factory.createEnemyStunEffect(enemy, 1, stunned),
    EnemySpeedUpEffect: () => factory.createEnemySpeedUpEffect(enemy),
    EnemyBossRageShineEffect: () => factory.createEnemyBossRageShineEffect(enemy),
    EnemyBossRageWaveEffect: () => factory.createEnemyBossRageWaveEffect(enemy),
    EnemyBossRageCircleEffect: () => factory.createEnemyBossRageCircleEffect(enemy),
    EnemyBossRageFireEffect: () => factory.createEnemyBossRageFireEffect(enemy),
    EnemyBossStrategyCircleEffect: () => factory.createEnemyBossStrategyCircleEffect(enemy),
    EnemyEliteCircleEffect: () => factory.createEnemyEliteCircleEffect(enemy),
    EffectEliteDropFrame: () => factory.createEliteEnemyDropFrame(enemy),
    EffectBurn: () => factory.createEnemyBurnEffect(enemy.getEffectDownNode(), enemy),
    EffectSlow: () => factory.createEnemySlowEffect(enemy.getEffectDownNode(), enemy),
    EffectBreakArmor: () => factory.createArmorBreakBuff(enemy, 1),
    CharaLabelEffect: () => factory.createCharaLabelEffect('+1'),
    CharaEquipEffect_Baihu: () => factory.createEquipEffect(EquipSuitEnum.BAIHU),
    CharaEquipEffect_Fenghuang: () => factory.createAvoidDeathPhoenixEffect(1),
    BulletRotateBladeEffectObj: () => factory.createRotateBladeEffect(MIDDLE),
    BulletMotionStreakObj: () => factory.createMotionStreak(returnNode),
    BulletCaishenClapObj: () => factory.createCaishenClap(MIDDLE, record),
    BulletEnemyAreaBuffObj: () => factory.createEnemyAreaBuff(enemy, record, 0.5),
    BulletDaggerObj2: () => factory.createBattleDagger(),
    BattleFlagObj: () => factory.createBattleFlag(),
    EnemyBulletLabelBubbleObj: () => factory.createEnemyLabel('Boo', enemy),
    EffectBleed: () => factory.createBleedBuff(enemy, 1),
  }
  factory.createCharaLevelUpEffect()
  factory.createEquipEffect(EquipSuitEnum.HUBEN)
  for (const [prefab, creator] of Object.entries(creators)) {
    // Emptied before each creator, so a prefab made by an earlier one can't satisfy the check.
    field.made.length = 0
    creator()
    await run(0.05)
    expect(field.made).toContain(prefab)
  }
  // The map leads from a node to its pool key. The last match is the bleeding just created.
  const bleed = [...field.outOfPool].findLast(([, key]) => key.endsWith('EffectBleed'))?.[0]
  expect(bleed?.worldY).toBeCloseTo(enemy.node.worldY + 60, -1)
  expect(enemy.getEffectCtr(EffectType.BURN)).not.toBeNull()
  // The flag was created 0.15 s ago and its ground follows 0.2 s after it, so only now is there an
  // area to ask.
  await run(0.2)
  expect(factory._battleFlagController?.getIsEnd()).toBe(false)
  await run(10)
  expect([enemy.getEffectCtr(EffectType.BURN), factory._battleFlagController?.getIsEnd()]).toEqual([null, true])
  // The recovery of 3 comes once in each of the dagger's two seconds, hence two heals.
  expect([stunned.mock.calls.length, heal.mock.calls]).toEqual([1, [[3], [3]]])
  await expectAllReturned()
})

test('the low mode leaves out what only adorns', async () => {
  const enemy = await create(101)
  // Switched on after the enemy exists, and the record is emptied as well, so only the effects
  // below are counted.
  vi.spyOn(GameManager.Instance, 'getLowModeOn').mockReturnValue(true)
  field.made.length = 0
  factory.createEnemyHealEffect(enemy)
  factory.createEnemySpeedUpEffect(enemy)
  factory.createEnemyEliteCircleEffect(enemy)
  factory.createCharaLabelEffect('+1')
  factory.createEquipEffect(EquipSuitEnum.BAIHU)
  factory.createEliteEnemyDropFrame(enemy)
  factory.createBleedBuff(enemy, 1)
  factory.createEnemyBurstEffect(enemy)
  await run(0.1)
  // Eight effects are requested and three come. The names are sorted because the order of their
  // arrival doesn't matter here.
  expect(field.made.toSorted()).toEqual(['EffectBleed', 'EffectBurst', 'EffectEliteDropFrame'])
})

test('a consumable goes to its handler, unless attacks are stopped', () => {
  const throws = vi.spyOn(factory, '_createYoyoBullet')
  const heals = vi.spyOn(factory, '_useHealOncePointConsumption')
  // Only the first two ids have a handler. The spear and the unknown id must pass without an
  // error.
  for (const id of [Skill.YOYO, Skill.HEAL_ONCE_POINT, Skill.SPEAR, 123456]) factory.useConsumption(id)
  factory.setNeedStopAttack(true)
  // Refused, so the count of throws stays at 1.
  factory.useConsumption(Skill.YOYO)
  expect([throws.mock.calls.length, heals.mock.calls.length]).toEqual([1, 1])
})

test('every loot row can be dropped, drawn in and paid', async () => {
  for (const { LootId: id } of BattleConfig.LootConfig) {
    // An id without loot data counts as an empty list.
    for (const row of BattleConfigDataManager.Instance.getLootData(id)?.getLootList() ?? [])
      factory.instantiateLoot(near(500, 0), row)
  }
  await run(0.1)
  expect(field.made).toEqual(expect.arrayContaining(['LootObj_1', 'LootObj_2', 'LootObj_3']))
  factory.dealMagnet()
  await run(3)
  // Nothing was cleared here: the pickups must have gone back to the pool through being collected.
  expect([factory._lootObjs.length, field.outOfPool.size]).toEqual([0, 0])
})

test('an ordinary enemy can carry each skill that is not for bosses, be hit and die', async () => {
  for (const id of Object.keys(SKILL_CLASSES).map(Number)) {
    // An id may be in only one of the two enums. The test looks for BOSS_ anywhere in the name, so
    // names such as WORLD_BOSS_DEAD_CREATE_BOSS are left out as well.
    if ((Skill[id] ?? LegacySkillName[id]).includes('BOSS_')) continue
    const enemy = await create(101, { hpRate: 1e6, attackRate: 0.01, speedRate: 1 })
    enemy.addSkill(id)
    await run(4.5)
    enemy.onBombHit(0, 1)
    // The hit before is far too small for this health, so the death always starts here, with the
    // skill still on the enemy.
    enemy.startDead()
  }
  await run(5)
  await expectAllReturned()
}, 60_000)

test('an enemy with a forced direction walks past the character', async () => {
  // It starts 400 to the right of the character, so a walk towards the character would show as a
  // change in x.
  const enemy = await create(101, { speedRate: 1 })
  enemy.addSkill(Skill.FORCE_DIRECTION)
  ;(enemy as Foe).setStartDirection?.({ x: 0, y: 3 })
  const start = enemy.node.worldPosition
  await run(1)
  const walked = enemy.node.worldPosition.subtract(start)
  // Adding 0 turns a rounded -0 into 0, which toEqual treats as different.
  expect([Math.round(walked.x) + 0, walked.y > 50]).toEqual([0, true])
})

test('on an endless map a spawn lies on a ring, and on a vertical one it is moved back in', () => {
  const process = BattleProcessManager.Instance
  // Every spot counts as outside, yet on the endless map the spawn keeps its place on the ring: a
  // bearing of 90 puts it 900 to the right.
  vi.spyOn(process, 'isOutMap').mockReturnValue(true)
  const clamp = vi.spyOn(process, 'resetPosByMapSize').mockReturnValue(0)
  vi.spyOn(Utils, 'randomIntegerWithRange').mockReturnValue(0)
  const cases = [
    [MapType.INFINITE, [90, 0.5], near(900, 0)],
    [MapType.VERTICAL, [-0.25, 0.5], near(600, -900)],
  ] as const
  for (const [type, [first, second], { x, y }] of cases) {
    onMap(type)
    vi.spyOn(Utils, 'randomWithRange').mockReturnValueOnce(first).mockReturnValueOnce(second)
    // Forgets the calls of the previous case, so that the first one below belongs to this map. The
    // fixed result of 0 stays.
    clamp.mockClear()
    factory.createEnemyGroup(1, { monsterId: 101 })
    factory._updateCreateEnemey()
    expect(clamp.mock.calls[0][0]).toEqual({ x: expect.closeTo(x), y: expect.closeTo(y) })
  }
})

test('the flag counts down through a cleared field, and offers points on its own ground', async () => {
  factory.createBattleFlag()
  await run(2)
  factory.clearAllObj()
  await run(2)
  const flag = factory._battleFlagController
  // The area begins 0.2 s after the flag and lasts 9.8 s. After 4 s in all it is 3.8 s old, which
  // leaves 6, and clearing the field has not ended it.
  expect(flag?.getFlagCountdown()).toBeCloseTo(6, 0.5)
  // The points are random, so twenty are drawn. Without a flag the fallback is the origin, which
  // is too far from the middle to pass.
  for (let roll = 0; roll < 20; roll++)
    expect(Vec2.distance(flag?.selectRandomPos() ?? new Vec2(), MIDDLE)).toBeLessThanOrEqual(300)
})
