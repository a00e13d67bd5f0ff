/*
 * Drives the assembled factory through a legacy field that is booted afresh before each test. Some
 * tests call one operation and read the factory's state, while others let `field.runner` advance
 * the battle so that loads, timers and scans take place. Positions given to `enemyAt` are offsets
 * from the middle of the field at (960, 540), whereas those given to `setWorldPosition` are world
 * coordinates.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { CollisionSap } from '@/battle/world/collision-sap'
import { BattleConfig } from '@/data/config/battle-config'
import { EnemyType, EventKey } from '@/data/vocab'
import { Node, Vec2 } from '@/engine'
import { BattleProcessManager, BattleResourceManager, EventManager, GameManager } from '@/managers'
import { bootLegacyField, type LegacyField, MIDDLE } from '@/testing/legacy/field'
import { LegacyRecord } from '../compat/record'
import { makeTrap } from '../compat/traps'
import { EnemyBulletCircleWarningController } from './circle-warning'
import type { Factory } from './factory'
import { put } from './put'

/**
 * Takes the first row of that type, and gives undefined when the table has none.
 */
const idOf = (type: EnemyType) => BattleConfig.EnemyConfig.find((row) => row.EnemyType === type)?.EnemyId
const WARNING = {
  path: 'module/bullet_warning/prefab/EnemyBulletCircleWarningObj',
  layer: '_warningNode',
  type: EnemyBulletCircleWarningController,
} as const

let field: LegacyField
let factory: Factory
beforeEach(async () => {
  field = await bootLegacyField()
  factory = field.factory
})

test('queued enemies are served three at a time, the oldest first', () => {
  const served: number[] = []
  // Operations are plain properties of the factory, so one can be replaced by assignment. This one
  // records the id instead of building an enemy.
  factory._realCreateEnemy = ({ monsterId }) => void served.push(monsterId)
  for (let monsterId = 1; monsterId <= 7; monsterId++) factory.createEnemy({ monsterId })
  // The update runs first, then `splice(0)` hands over what it served and empties the array. Each
  // entry thus holds one call's share: 3, 3, 1 and 0 of the 7 requests.
  const calls = [1, 2, 3, 4].map(() => (factory.updateCollision(0), served.splice(0)))
  expect(calls).toEqual([[1, 2, 3], [4, 5, 6], [7], []])
})

test('the camera goes a hundredth of the way to a point ahead of the character', () => {
  vi.spyOn(GameManager.Instance, 'getMouseAimLocalPos').mockReturnValue(new Vec2(400, -200))
  // Switched off so that no correction at the map's edge alters the result of the move itself.
  vi.spyOn(BattleProcessManager.Instance, 'resetCameraWorldPosByMapSize').mockImplementation(() => {})
  factory._charaTempWorldPos.set(1000, 800)
  factory._battleCameraNode?.setWorldPosition(0, 0)
  factory.updateCamera()
  // The target is the character plus a quarter of the aim: (1000 + 100, 800 - 50) = (1100, 750). A
  // hundredth of the way there from (0, 0) is (11, 7.5).
  expect(factory._battleCameraNode?.worldPosition).toEqual({ x: expect.closeTo(11), y: expect.closeTo(7.5) })
})

test('the marker follows the aim, and left wins over right', () => {
  for (const [x, y, angle] of [
    [0, -100, -180],
    [100, 0, -90],
  ]) {
    // The aim point lies 300 from the middle, and the marker is expected 100 out in the same
    // direction. Down is -180 and right is -90, so angles fall clockwise from 0 at the top.
    factory.aimChara({ x: 960 + 3 * x, y: 540 + 3 * y })
    expect(factory._directionNode?.worldPosition).toEqual({ x: expect.closeTo(960 + x), y: expect.closeTo(540 + y) })
    expect(factory._directionNode?.angle).toBeCloseTo(angle)
  }
  // Left, right and up are held together. Right is ignored, and the diagonal keeps length 1, which
  // makes each part 0.7071.
  factory.checkMoveChara(true, true, true, false)
  expect(factory._charaController?.getCurMoveDirection()).toEqual({
    x: expect.closeTo(-0.7071),
    y: expect.closeTo(0.7071),
  })
})

test('requests that wait for one load are finished in order, and a warning runs its action once', async () => {
  const order: string[] = []
  for (const name of ['first', 'second']) {
    put(factory, { ...WARNING, at: MIDDLE }, (warning, key) => {
      order.push(name)
      // `initParam` has to come before `setCallback`, because it resets the action to null and the
      // size to 0. In the other order the warning would end without running anything.
      warning.initParam(factory.getEnemyBulletIncreasedId(), key, null, 0.5)
      warning.setCallback(() => order.push('over'), 300)
    })
  }
  // Long enough for the load and for both half-second warnings, which run side by side.
  await field.runner.run(2)
  expect(order).toEqual(['first', 'second', 'over', 'over'])
  expect(field.outOfPool.size).toBe(0)
})

test('a load that ends after the release creates nothing, and ids go on counting', async () => {
  const loader = BattleResourceManager.Instance
  // Only the first load is swallowed. Its arguments stay recorded, so the test can repeat the call
  // later, when the spy passes it on to the real loader.
  const load = vi.spyOn(loader, 'loadAndPoolPrefab').mockImplementationOnce(() => {})
  const finish = vi.fn()
  put(factory, WARNING, finish)
  const firstId = factory.getBulletIncreasedId()
  const reset = vi.spyOn(CollisionSap.Instance, 'reset')
  field.release()
  // The `take` callback among these arguments still holds the serial from before the release. It
  // no longer matches, so `take` returns false before it asks the pool for a node.
  loader.loadAndPoolPrefab(...load.mock.calls[0])
  await field.runner.run(0.2)
  expect(finish).not.toHaveBeenCalled()
  expect(reset).toHaveBeenCalledOnce()
  // The release does not restart the counter, so an id from the old battle is not given out again
  // in the next.
  expect([firstId, factory.getBulletIncreasedId()]).toEqual([1, 2])
})

test('a bomb reaches exactly one canvas width, and the cleared stay listed until the deletion pass', async () => {
  const enemies = [await field.enemyAt({ x: 200, y: 0 }), await field.enemyAt({ x: -200, y: 0 })]
  const hits = enemies.map((enemy, index) => {
    // The first enemy stands exactly one canvas width from the character and the second one unit
    // further, which pins the `<=` in `dealBomb`.
    enemy.node.setWorldPosition(960 + factory._canvasWidth + index, 540)
    return vi.spyOn(enemy, 'onBombHit')
  })
  factory.dealBomb(5)
  expect(hits.map((hit) => hit.mock.calls)).toEqual([[[0, 5]], []])
  // Both enemies have reported their end, yet the list still holds them: 2 listed, 2 pending.
  // `dealDelete` brings both numbers to 0.
  factory.clearAllObj()
  expect([factory.getEnemyNum(), factory._needDeletedEnemyIdCount]).toEqual([2, 2])
  factory.dealDelete()
  expect([factory.getEnemyNum(), factory._needDeletedEnemyIdCount]).toEqual([0, 0])
})

test('the queries tell bosses, elites, traps and the chained apart', async () => {
  const plain = await field.enemyAt({ x: 0, y: 200 })
  const elite = await field.enemyAt({ x: -350, y: -200 })
  elite._isElite = true
  const boss = await field.enemyAt({ x: 500, y: 100 }, idOf(EnemyType.BOSS))
  // Exactly 200 above the middle, which makes it the nearest; the elite is about 403 away and the
  // boss about 510. Sharing x = 960 with `MIDDLE` also makes `getRandEnemyObjNodeInRadius` pass
  // over it, so the elite is found instead.
  plain.node.setWorldPosition(960, 740)
  const chara = factory._charaNode ?? plain.node
  expect(factory.getNearestEnemyObj()).toBe(plain)
  expect(factory.findDaggerAimEnenmyList(2).map((enemy) => enemy.getId())).toEqual([boss.getId(), elite.getId()])
  expect(factory.getRandEnemyObjNodeInRadius(MIDDLE, 2000)).toBe(elite.node)

  // The nearest enemy is stored by the scan, so the new traps are left out only after
  // `updateEnemys` has run again.
  for (const trap of [plain, elite]) makeTrap(trap)
  factory.updateEnemys()
  expect(factory.getNearestEnemyObj()).toBe(boss)
  // With a limit of 0 the query accepts up to 0 + 1 chainings: the boss is still found after one
  // and refused after the second.
  boss.addLightningChainedNum()
  expect(factory.getNearestNoLightingChainedEliteEnemyControllerInRadius(2000, 0, chara)).toBe(boss)
  boss.addLightningChainedNum()
  expect(factory.getNearestNoLightingChainedEliteEnemyControllerInRadius(2000, 0, chara)).toBeNull()

  const heal = vi.spyOn(boss, 'healHpInPercentage')
  // No other boss exists, and the caster's distance of 0 from itself rules it out as one, so it is
  // healed as the fallback. The elite's call then goes to the boss, the nearest one to it.
  factory.healAnyBoss(boss, LegacyRecord.of({ id: 1, damage: 0.2 }))
  factory.healAnyBoss(elite, LegacyRecord.of({ id: 1, damage: 0.3 }))
  expect(heal.mock.calls).toEqual([[0.2], [0.3]])
})

test('the lower is drawn over the higher, and a dangerous enemy is chosen before the others', async () => {
  const [high, low] = [await field.enemyAt({ x: 300, y: 200 }), await field.enemyAt({ x: -300, y: -150 })]
  // The priority is the drop below the highest actor: 200 - 200 = 0, 200 - 0 = 200 and 200 + 150 =
  // 350. A precision of -1 accepts anything less than 5 off.
  const priorities = [high.node, factory._charaNode, low.node].map((node) => node?.box.priority)
  expect(priorities).toEqual([0, expect.closeTo(200, -1), expect.closeTo(350, -1)])
  low._isElite = true
  // The flag must be set before this scan, since `true` asks it to record the bosses and elites it
  // finds.
  factory.updateEnemys(true)
  // With one entry the roll has no choice. Five tries make it unlikely that a pick among both
  // enemies would pass by luck.
  for (let roll = 0; roll < 5; roll++) expect(factory.selectHighRiskEnemyPos()).toEqual(low.node.worldPosition)
})

test('the companions keep to the character and hide with it, but for the night', async () => {
  const night = factory.layers._labelNode?.addChild(new Node('Night')) ?? new Node('Night')
  const announced = vi.fn()
  // Listens before `activateChara`, or the announcement would be missed.
  EventManager.Instance.on(EventKey.BATTLE_ACTIVE_CHARA, announced, night)
  factory.initNightNode(night)
  factory.activateChara()
  expect(announced).toHaveBeenCalledOnce()
  factory._charaNode?.setWorldPosition(700, 400)
  // The companions are moved by the running battle, not by `setWorldPosition` on the character.
  await field.runner.run(0.1)
  const nodes = [night, factory._hpNode, factory._blockNode, factory._customLabelNode]
  expect(nodes.map((node) => node?.worldPosition)).toEqual(Array(4).fill(new Vec2(700, 400)))
  factory.setCharaNodeActive(false)
  expect(nodes.map((node) => node?.active)).toEqual([true, false, false, false])
})
