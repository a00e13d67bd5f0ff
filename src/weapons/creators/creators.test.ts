import { describe, expect, it, vi } from 'vitest'
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { type Build, bearingsOf, FiringRange, keysOf } from '@/testing/firing-range'
import { recordOf } from '../dispatch/requests'

type Create = (range: FiringRange) => void

describe('the counts of ability volleys', () => {
  it.each<[string, Build, Create, number]>([
    ['shields with an extra split', { [P.SPLIT_ADD]: 1 }, (r) => r.world.shots.createFlyShieldBullet(0, 3), 4],
    ['no shields, whatever the adds', { [P.SPLIT_ADD]: 1 }, (r) => r.world.shots.createFlyShieldBullet(0, 0), 0],
    ['coins up to their cap', {}, (r) => r.world.shots.createMoneyBulletInDirection(0, 250), 100],
    ['a ring of coins', { [P.SPLIT_ADD]: 1 }, (r) => r.world.shots.createMoneyBullet(0, 3), 6],
    [
      'missiles grown in waves',
      { [P.MAGIC_BULLET_NUM_MULTI]: 1 },
      (r) => r.world.shots.createMagicBulletInDirection(0, 2, 2),
      8,
    ],
    ['missiles from a point', { [P.SPLIT_ADD]: 1 }, (r) => r.world.shots.createMagicBullet(0, 5, 1, r.at(0, 300)), 5],
    ['merged arrows', { [P.MINI_ARROW_FORCE_1_NUM]: 0.5 }, (r) => r.world.shots.createHolyArrow(0, 4), 1],
    [
      'doubled arrows',
      { [P.TINY_ARROW_NUM_DOUBLE]: 1, [P.TINY_ARROW_NUM_ADD]: 1 },
      (r) => r.world.shots.createRainbowArrowInDirection(0, 2),
      6,
    ],
    ['waves at a point', { [P.WAVE_ADD]: 1 }, (r) => r.world.shots.createBackPowerBo(0, r.at(0, 300), 2), 2],
    ['a claw at a point', { [P.SPLIT_ADD]: 1 }, (r) => r.world.shots.createClaw(0, 0, r.at(0, 300)), 1],
  ])('%s', async (_, build, create, count) => {
    const range = await FiringRange.open(build)
    create(range)
    await range.run(1.5)
    expect(range.fired).toHaveLength(count)
  })
})

it.each<[string, Create]>([
  ['a crescent', (r) => r.world.shots.createHolyBo(0)],
  ['ice balls', (r) => r.world.shots.createIceBall(0, 4)],
  ['a fire ball', (r) => r.world.shots.createFireBall(0, 1, r.at(0, 120))],
  ['a star', (r) => r.world.shots.createStarDrop(0, r.at(0, 150))],
  ['a bleed slash', (r) => r.world.shots.createBleedAttack(0)],
  ['a reaper', (r) => r.world.shots.createDeadGodAttack(0, r.at(-100, 150), new Vec2(1, 0), 10)],
  ['the shadow field', (r) => r.world.shots.createShadowArea(0)],
  ['the slowing field', (r) => r.world.shots.createSlowDownArea(0)],
  ['a curse blast', (r) => r.world.shots.createCurseExplode(0, r.at(0, 150))],
])('hurts an enemy with %s', async (_, create) => {
  const range = await FiringRange.open()
  const enemy = await range.dummy(0, 150)
  create(range)
  await range.run(1.5)
  expect(enemy.getCurHpPercentage()).toBeLessThan(1)
  expect(range.runner.platform.errors).toEqual([])
})

describe('an explosion', () => {
  it.each<[string, Build, string[]]>([
    [
      'turns to poison before ice',
      { [P.EXPLODE_CHANGE_TO_ICE_EXPLODE]: 1, [P.EXPLODE_CHANGE_TO_POISON_EXPLODE]: 1 },
      ['BulletExplodePoisonObj'],
    ],
    ['repeats only once', { [P.CREATE_EXPLODE_AGAIN]: 1 }, ['BulletExplodeObj', 'BulletExplodeObj']],
    ['may leave a fire', { [P.CREATE_FIRE_BY_EXPLODE]: 1 }, ['BulletExplodeObj', 'BulletFireObj']],
  ])('%s', async (_, build, keys) => {
    const range = await FiringRange.open(build)
    range.world.shots.createExplodeBullet(0, range.at(0, 300))
    await range.run(2)
    expect(keysOf(range.fired)).toEqual(keys)
  })

  it('marks the ground a moment after it', async () => {
    const range = await FiringRange.open()
    const mark = vi.spyOn(range.world, 'createRemainObj')
    await range.launch(() => range.world.shots.createExplodeBullet(0, range.at(0, 300)))
    await range.run(0.1)
    expect(mark).not.toHaveBeenCalled()
    await range.run(0.1)
    expect(mark).toHaveBeenCalledExactlyOnceWith(expect.anything(), range.at(0, 300))
  })

  it('caps the damage that grows with the hp of the enemy', async () => {
    const range = await FiringRange.open({ [P.EXPLODE_TRIGGER_ENEMY_CUR_HP_DAMAGE]: 0.2 })
    const enemy = await range.dummy(500, 0)
    const [blast] = await range.launch(() => range.world.shots.createExplodeBullet(0, range.at(0, 300)))
    const hp = enemy.getCurHp()
    blast.onEnemyHit(enemy, HitType.DAMAGE_BOOM)
    expect(hp - enemy.getCurHp()).toBe(Math.floor(30 * range.stats.getAttackDamage(0)))
  })
})

it('aims thunder at the nearest enemy if the build says so and there is one, and follows up on all its traits', async () => {
  const range = await FiringRange.open({
    [P.THUNDER_AIM_NEAREST_ENEMY]: 1,
    [P.EXPLODE_BY_THUNDER]: 1,
    [P.CREATE_FIRE_BY_THUNDER]: 1,
  })
  const strike = async () =>
    range.placeOf((await range.launch(() => range.world.shots._createThunderBullet(0, range.at(0, 300))))[0])
  expect(await strike()).toEqual(new Vec2(0, 300))
  await range.dummy(-400, 0)
  await range.run(0.3)
  expect(keysOf(range.fired).sort()).toEqual(['BulletExplodeObj', 'BulletFireObj', 'BulletThunderObj6'])
  expect(await strike()).toEqual(new Vec2(-400, 0))
})

it('ends a lightning chain after its bounces, and starts none without a neighbour', async () => {
  const range = await FiringRange.open()
  const first = await range.dummy(0, 300)
  range.world.shots.createLightingChain(0, first.node)
  await range.run(0.3)
  expect(range.fired).toEqual([])
  const second = await range.dummy(150, 300)
  range.world.shots.createLightingChain(0, first.node)
  await range.run(2)
  expect(range.fired).toHaveLength(recordOf(SkillName.LIGHTING_CHAIN).getCustomParam(0) + 1)
  expect(second.getCurHpPercentage()).toBeLessThan(1)
})

it('keeps three big blades on a ring around the character as it moves', async () => {
  const range = await FiringRange.open({ [P.SPLIT_ADD]: 2 })
  const blades = await range.launch(() => range.world.shots.createBigBlade(0))
  range.chara.node.worldPosition = range.at(200, 0)
  await range.run(0.05)
  expect(bearingsOf(blades)).toEqual([0, 120, -120])
  for (const blade of blades) expect(Vec2.distance(blade.node, range.chara.node)).toBeCloseTo(60)
})
