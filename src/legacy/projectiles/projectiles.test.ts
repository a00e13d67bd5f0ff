/*
 * Fires projectiles in a booted field and reads their hit boxes, positions, damage and pool use at
 * chosen ages. The usual path is that make shoots by prefab name with a small record, run moves
 * the simulation on in fine steps, and near compares the reading, which falls on a step and not on
 * an exact moment. Several tests end a shot and make it again, because controllers are pooled and
 * anything left over from the last use would show there.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { EventKey, SkillName } from '@/data/vocab'
import { assets, Skeleton, Sprite, Vec2 } from '@/engine'
import { EventManager, GameManager } from '@/managers'
import { bootLegacyField, type LegacyField, MIDDLE } from '@/testing/legacy/field'
import type { Buff } from '../compat/chara-stats'
import { addLegacyPrefabs } from '../compat/pool-keys'
import { LegacyRecord, type LegacyRow } from '../compat/record'
import { BuffType, LegacyProperty, LegacySkillName as Old, SkillContainsType } from '../compat/vocab'
import { shoot } from '../creators/shoot'
import type { Factory } from '../factory/factory'
import { put, track } from '../factory/put'
import { SHOTS, type ShotName, type ShotOf } from './catalogue'
import { BulletPrintHelloWorldController, BulletRoundBallController } from './flyers'
import { build } from './looks'
import type { TimedBullet } from './timed-bullet'

const RIGHT = new Vec2(1, 0)
/** Fine enough to read a size at a moment. */
const FPS = 200

let field: LegacyField
let factory: Factory
// Levels, buffs and bullets belong to the field, so each test boots its own.
beforeEach(async () => {
  field = await bootLegacyField()
  factory = field.factory
})

/**
 * One step is 5 ms. Tests that need no such precision call the field's runner directly.
 */
const run = (seconds: number) => field.runner.run(seconds, FPS)
/**
 * Works as a matcher inside arrays given to toEqual, and its limits are inclusive.
 */
const near = (value: number, within: number) =>
  expect.toSatisfy((it: number) => Math.abs(it - value) <= within, `${value} ± ${within}`)

/**
 * Returns the first bullet that shoot hands over, so the callback has to run before shoot returns.
 * The row overrides the defaults of id 1 and life 3.
 */
function make<Name extends ShotName>(name: Name, row: Partial<LegacyRow> = {}, value?: number): ShotOf<Name> {
  const made: ShotOf<Name>[] = []
  shoot(factory, { name, record: LegacyRecord.of({ id: 1, life: 3, ...row }), value }, (bullet) => made.push(bullet))
  return made[0]
}

/**
 * Gives the same number as property and as second parameter, so one stub serves both for bonuses
 * and for status times.
 */
function buff(property: number, value: number, groupId = 0, type = BuffType.NONE): Buff {
  return {
    getBuffType: () => type,
    getPropertyType: () => property,
    getSkillGroupId: () => groupId,
    getSkillContainsType: () => SkillContainsType.ALL,
    getProperty: () => value,
    getSecondParam: () => value,
  }
}

test('every prefab can be used, paused, cleared and used again', async () => {
  factory.stats.setSkillLevel(Old.HALO, 1)
  factory.stats.setSkillLevel(Old.ADVANCED_HALO, 1)
  // The second round draws on nodes that the first one gave back.
  for (let use = 0; use < 2; use++) {
    const shots = (Object.keys(SHOTS) as ShotName[]).map((name) => make(name, { speed: 600 }))
    await field.runner.run(0.05)
    // Position and film time together show whether a shot moved or played.
    const state = () =>
      shots.map(({ node, _baseNode }) => [node.x, node.y, _baseNode.get(Skeleton, 'ImageNode').elapsed])
    const before = state()
    GameManager.Instance.setBattlePause(true)
    await field.runner.run(0.1)
    GameManager.Instance.setBattlePause(false)
    // Arrays are compared as joined text. Just one class may go on during the pause, and its name
    // is expected below.
    const moved = state().flatMap((now, index) => (String(now) === String(before[index]) ? [] : shots[index].node.name))
    expect(moved).toEqual(['BulletNewBladeCircleExController'])
    // One sum is enough: a NaN or an infinity in any of the three parts makes the total not
    // finite.
    expect(shots.filter((shot) => !Number.isFinite(shot.getDamage() + shot.node.x + shot.node.box.width))).toEqual([])
    factory.clearAllObj()
    // Leaves time for the cleared shots to go back before the pool is checked.
    await field.runner.run(0.3)
    expect([...field.outOfPool.values()]).toEqual([])
  }
})

/** The width of the hit box at some ages. */
const BOXES: [ShotName, Record<number, number>][] = [
  ['BulletThunderObj', { 0.19: 0, 0.21: 140, 0.39: 140, 0.41: 0 }],
  ['BulletSkyFireBallObj', { 0.32: 0, 0.34: 240, 0.51: 0 }],
  ['BulletFlagFireBallObj', { 0.29: 0, 0.31: 240, 0.51: 0 }],
  ['BulletBladeObj', { 0.03: 0, 0.1: 240, 0.3: 0 }],
  ['BulletSpearObj', { 0.19: 250, 0.21: 0 }],
  ['BulletBladeExObj', { 0.25: 150, 0.6: 300, 1.01: 0 }],
  ['BulletSpearExObj2', { 0.075: 100, 0.7: 200, 0.81: 0 }],
  ['BulletAdvancedSkyFireBallObj', { 0.29: 0, 0.4: 286, 0.75: 390 }],
  ['BulletFlagFireBallWaveObj', { 0.2: 576, 0.64: 648 }],
  ['BulletThunderClapObj', { 0.4: 390, 1.29: 455 }],
  ['BulletStickClapObj', { 0: 100, 0.1: 600, 0.29: 700 }],
  ['BulletNewBladeCircleAdvancedExObj', { 0: 100, 0.42: 387 }],
]

// Ring widths follow from their phases: a picture 200 wide with an inset of 56 leaves 144, which
// gives 576 at size 4 and 648 at size 4.5.
test.each(BOXES)('the hit box of %s', async (name, widths) => {
  const { node } = make(name)
  let age = 0
  // Sorted by age, since the run below can only go forward by the difference from the last
  // reading.
  for (const [at, width] of Object.entries(widths).sort(([a], [b]) => Number(a) - Number(b))) {
    await run(Number(at) - age)
    age = Number(at)
    expect(node.box.width, `at ${at} s`).toEqual(near(width, 5))
  }
})

test('a reused strike knows nothing of the steps of its last use', async () => {
  const first = make('BulletThunderObj')
  await run(0.1)
  first.startDead()
  await run(0.03)
  expect(make('BulletThunderObj')).toBe(first)
  // The first use began 0.28 s before the check, when its hit box would be open. The second is
  // only 0.15 s old, so a width of 0 proves that the old steps were dropped.
  await run(0.15)
  expect(first.node.box.width).toBe(0)
})

test.each(['BulletThunderObj', 'BulletFireRingObj'] as const)(
  '%s fades out, and is opaque again when reused',
  async (name) => {
    const first = make(name, { life: 1.3 })
    // The tint is held from the first use, so the later readings rely on the sprite keeping the
    // same colour object.
    const { tint } = first._picture.node.get(Sprite, 'Sprite')
    await field.runner.run(1.5)
    expect(tint.a).toBe(0)
    // Array items are worked out from left to right, so the shot is made again before its alpha is
    // read.
    expect([make(name) === first, tint.a]).toEqual([true, 255])
  },
)

test('a blade wave grows with a damage of its own, then its hit box leaves the picture behind', async () => {
  const wave = make('BulletBladeExObj', { specialParam: 1500 })
  wave.setMoveDirection(RIGHT)
  // The special parameter counts in thousandths: 1500 means 1.5 times the attack damage, rounded
  // down.
  expect(wave.getDamage()).toBe(Math.floor(1.5 * factory.stats.getAttackDamage()))
  await run(0.75)
  // By 0.75 s the hit box is about 510 units behind the picture, and the damage is the plain value
  // again.
  expect([wave.node.x, wave._baseNode.worldX, wave.getDamage()]).toEqual([
    near(480, 12),
    near(990, 0.1),
    wave._bulletDamage,
  ])
})

test('a spear wave flies 375 units, and forgets the first skill of its last use', async () => {
  const spear = make('BulletSpearExObj2', { specialParam: SkillName.CONFIG_SPEAR_FIRST })
  spear.setMoveDirection(RIGHT)
  expect(spear.getFreezeTime()).toBe(1)
  await run(0.6)
  expect(spear.node.x).toEqual(near(405, 15))
  spear.startDead()
  // Lets the ended spear reach the pool, so that the next one can be the same controller with no
  // special parameter.
  await run(0.05)
  expect(make('BulletSpearExObj2').getFreezeTime()).toBe(0)
})

test('thrown things follow their curves', async () => {
  const [sickle, axe, boomerang] = [
    make('BulletFlySickleObj', { speed: 600 }),
    make('BulletAxeObj', { speed: 1000 }),
    make('BulletBoomerangObj', { speed: 1100 }),
  ]
  for (const shot of [sickle, boomerang]) shot.setMoveDirection(RIGHT)
  axe.setMoveDirection({ x: 0, y: 1 })
  await run(0.5)
  expect([sickle.node.x, axe.node.y, boomerang.node.x]).toEqual([near(180, 4), near(280, 4), near(305, 4)])
  await run(0.6)
  // The sickle reads 180 at 0.5 s and at 1.1 s, and the boomerang is done long before its record's
  // life of 3 s.
  expect([sickle.node.x, boomerang.needDeleted()]).toEqual([near(180, 4), true])
})

test('a falling pin starts above and to the right, and lands once', async () => {
  const pin = make('BulletFreezePinExFlyObj2')
  const land = vi.fn()
  pin.setDownWorldPosAndCallback(MIDDLE, land)
  // The x may lie anywhere from 290 to 590, while the height is checked closely.
  expect([pin.node.x, pin.node.y]).toEqual([near(440, 150), near(973, 3)])
  await run(0.6)
  expect(land).toHaveBeenCalledOnce()
})

test('an arrow 12 units past the margin goes 42 back and turns', () => {
  const arrow = make('BulletBowObj')
  arrow.registerCharaController(factory._charaNode)
  arrow.setMoveDirection(RIGHT)
  // The arrow is placed by hand and the check called directly, so no movement blurs the result and
  // exact equality holds.
  arrow.node.x = factory._canvasWidth / 2 + 42
  arrow._checkBowReflect()
  expect([arrow.node.x, arrow.getMoveDirection().x]).toEqual([factory._canvasWidth / 2, -1])
})

test('a homing arrow turns on its enemy until its hits are used up', async () => {
  const enemy = await field.enemyAt({ x: -300, y: 20 })
  const hit = vi.spyOn(enemy, 'damaged')
  factory.stats.evolve(Old.BOW)
  factory.createBullet(Old.BOW)
  await field.runner.waitFor(() => hit.mock.calls.length >= 8, 30)
  // Eight hits are taken as the full supply, so shortly afterwards no bullet may be left.
  await field.runner.run(0.1)
  expect(factory._bulletObjs.length).toBe(0)
})

test('three guards circle clockwise, widen with a bonus and stop enemy blades', async () => {
  factory.stats.evolve(Old.DEFENDER)
  factory.createBullet(Old.DEFENDER)
  const guards = factory._bulletObjs.items
  const bearings = () => guards.map(({ node }) => Vec2.from(node).bearing())
  expect(bearings()).toEqual([near(-120, 0.1), near(0, 0.1), near(120, 0.1)])
  factory.stats.addBuff(buff(LegacyProperty.SCALE_UP, 0.5, Old.DEFENDER))
  await run(0.5)
  // The middle guard goes from 0 to 90 degrees in half a second, which is 180 degrees a second.
  expect([bearings()[1], Vec2.from(guards[1].node).length(), guards[1].node.box.width]).toEqual([
    near(90, 1),
    near(300, 0.1),
    135,
  ])

  const enemy = await field.enemyAt({ x: 450, y: 0 })
  // Four blades that live 60 s cannot run out of time within the next second, so a smaller count
  // means that guards stopped some.
  factory.createEnemyRotateBlade(
    1,
    enemy,
    LegacyRecord.of({ id: 1, life: 60, rotateSpeed: 0, waves: 4, custom: ['1'] }),
  )
  await field.runner.run(1)
  expect(factory._enemyBulletObjs.length).toBeLessThan(4)
})

test('a halo follows its level and its own player, and gives way to the Ex ring once', async () => {
  const { stats } = factory
  stats.setSkillLevel(Old.HALO, 1)
  const halo = make('BulletHaloObj')
  // This one belongs to player 1, so buffs and levels of player 0 must leave its damage alone.
  const strangers = make('BulletHaloExObj', { id: Old.HALO }, 1)
  const before = strangers.getDamage()
  // The halo already exists when its level and buffs change, so the new values have to come from a
  // refresh.
  stats.setSkillLevel(Old.HALO, 3)
  stats.addBuff(buff(LegacyProperty.DAMAGE_UP, 1))
  stats.addBuff(buff(0, 2, Old.HALO, BuffType.ATTACK_ADD_BURN_EFFECT))
  expect([halo.node.box.width, halo.getDamage(), halo.getBurnTime()]).toEqual([
    480,
    Math.floor(1.5 * stats.getAttackDamage()),
    2,
  ])
  expect(strangers.getDamage()).toBe(before)
  // Level 6 hides the standing halo: its hit box shrinks to nothing and its picture is switched
  // off.
  EventManager.Instance.emit(EventKey.UPGRADE_SKILL, 0, Old.HALO, 6)
  expect([halo.node.box.width, halo._baseNode.active]).toEqual([0, false])

  // Empties the log, so that the exact list below shows the ring being made once.
  field.made.length = 0
  stats.evolve(Old.HALO)
  factory.createBullet(Old.ADVANCED_HALO)
  await run(0.1)
  expect([halo.needDeleted(), field.made]).toEqual([true, ['BulletHaloExObj', 'BulletHaloObj2']])
})

test('a dagger hits after 0.4 s, then bleeds, and leaves a dead enemy alone', async () => {
  const enemy = await field.enemyAt({ x: 300, y: 10 })
  const hit = vi.spyOn(enemy, 'damaged')
  const stab = () =>
    make('BulletDaggerObj1', { hits: 20 }).stab(enemy, { damageMulti: 1, cooldown: 0.5, totalTime: 1, skillLevel: 5 })
  stab()
  await run(0.39)
  expect(hit).not.toHaveBeenCalled()
  await run(0.02)
  expect(hit.mock.calls).toEqual([[0, 20, true]])
  await run(1.1)
  stab()
  // The enemy dies before the 0.4 s are over, so this second dagger must never hit.
  enemy.startDead(false)
  await run(1)
  // Three calls are the first stab and its two bleeding hits, one per 0.5 s over 1 s. The second
  // dagger adds none.
  expect([hit.mock.calls.length, field.outOfPool.size]).toEqual([3, 0])
})

test('no enemy is held by two beams, and a beam lets go beyond its reach', async () => {
  const [first, second] = [await field.enemyAt({ x: 200, y: 0 }), await field.enemyAt({ x: 0, y: 250 })]
  const beams = [0, 1, 2].map(() => make('BulletLightingChainExObj'))
  for (const beam of beams) beam.setTarget(factory._charaNode ?? beam.node)
  const lengths = () =>
    beams.map(({ _picture }) => _picture.node.at('BulletImg')).map((bolt) => (bolt.active ? bolt.box.height : 0))
  // Each bolt is 40 longer than the distance to its enemy: 200 gives 240 and 250 gives 290. The
  // third beam finds no free enemy.
  expect(lengths()).toEqual([240, 290, 0])
  first.node.x = 301
  await run(0.05)
  // The beam that let go must not take the second enemy, which is still held.
  expect([lengths(), first.isLightingChained(), second.isLightingChained()]).toEqual([[0, 290, 0], false, true])
})

test('the contact aura hits twice a second, and the slow area reads its parameters', async () => {
  const enemy = await field.enemyAt({ x: 90, y: 0 })
  const hit = vi.spyOn(enemy, 'damaged')
  factory.createBullet(SkillName.SELF_COLLISION)
  await run(0.9)
  expect(hit).toHaveBeenCalledTimes(2)
  // Both parameters are thousandths: 2000.7 has to read as exactly 2, not 2.0007.
  const area = make('BulletFlagSlowAreaObj', { custom: ['2000.7', '400'] })
  expect([area.getSlowTime(), area.getSlowRate()]).toEqual([2, 0.4])
})

test('of the two shots that no creator makes, one pops in and the other holds its film in a pause', async () => {
  const made: TimedBullet[] = []
  for (const type of [BulletPrintHelloWorldController, BulletRoundBallController]) {
    // Neither class has a catalogue entry here, so its prefab is registered under the class name,
    // which then serves as path.
    addLegacyPrefabs({ [type.name]: () => build(type, 60, { pictures: [{ key: 'BulletHadoukenObj' }], loops: true }) })
    put(factory, { path: type.name, layer: '_bulletNode', type, at: MIDDLE }, (bullet, key) => {
      bullet.initParam(factory.getBulletIncreasedId(), key, LegacyRecord.of({ id: 1, life: 1 }))
      track(factory._bulletObjs, bullet)
      made.push(bullet)
    })
  }
  const [{ _picture: popping }, ball] = made
  const state = () => [popping.node.scaleX, popping.node.scaleY, ball._baseNode.get(Skeleton, 'ImageNode').elapsed]
  expect(state()).toEqual([0.5, 0.2, 0])
  await run(0.1)
  GameManager.Instance.setBattlePause(true)
  await run(0.5)
  // Half a second of pause changes nothing: the pop stands halfway, 0.75 between 0.5 and 1 and 0.6
  // between 0.2 and 1, and the film stays at 0.1 s.
  expect(state()).toEqual([near(0.75, 0.03), near(0.6, 0.05), near(0.1, 0.01)])
  GameManager.Instance.setBattlePause(false)
  await run(0.2)
  // The film shows 0.1 s plus 0.2 s, without the pause.
  expect(state()).toEqual([1, 1, near(0.3, 0.01)])
  await run(1)
  expect(field.outOfPool.size).toBe(0)
})

test('a dagger takes an icon that the game has', async () => {
  const dagger = make('BulletDaggerObj1')
  dagger.setDaggerIcon(3)
  // Lets the dagger run before the icon on its sprite is read.
  await run(0.1)
  expect(dagger._picture.node.get(Sprite, 'Dagger').frame).toBe(assets.frame('ui/sign_stat_defence'))
})
