import { afterEach, describe, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { Sprite } from '@/engine'
import { shotFrame } from '@/pictures'
import { type Build, bearingsOf, FiringRange, keysOf } from '@/testing/firing-range'
import type { BulletController } from '../core/bullet-controller'
import { recordOf } from '../dispatch/requests'
import { VOLLEYS } from '../dispatch/volley-table'

const FIRING = Object.keys(VOLLEYS)
  .map((name): SkillName => Number(name))
  .filter((name) => !SkillName[name].startsWith('HEAL_ONCE'))

/** Every upgrade that is named after the weapon, all at once. */
function upgradesOf(name: SkillName): Build {
  const members = Object.entries(P).filter(([member]) => member.startsWith(`SKILL_${name}_`))
  return Object.fromEntries(members.map(([, property]) => [property, 1]))
}

/** Makes every chance below `draw` fail and every other hold. */
function fixDraws(draw: number): void {
  vi.spyOn(Utils, 'randomWithRange').mockImplementation((min, max) => min + (max - min) * draw)
}

afterEach(() => vi.restoreAllMocks())

describe.each(FIRING.map((name) => [SkillName[name], name] as const))('%s', (_, name) => {
  it.each([
    ['plain', 1, {}],
    ['with all its upgrades', 6, upgradesOf(name)],
  ])('%s hurts what stands before it and leaves nothing behind', async (_, level, build) => {
    const range = await FiringRange.open(build)
    const enemies = [await range.dummy(0, 120), await range.dummy(0, 210)]
    range.stats.buySkill(0, name, true)
    await range.cast(name, level)
    await range.run(2)
    expect(enemies.some((enemy) => enemy.getCurHpPercentage() < 1)).toBe(true)
    expect(enemies.every((enemy) => Number.isFinite(enemy.getCurHp()))).toBe(true)
    // An auto dagger is thrown again for as long as a character stands by.
    range.chara.node.worldPosition = range.at(1100, -700)
    await range.runner.waitFor(() => range.live.length === 0, 60)
    expect(range.runner.platform.errors).toEqual([])
  })
})

describe('upgrades that merge a volley into one projectile', () => {
  it.each<[string, SkillName, number, Build, number]>([
    ['the waves of the little gun', SkillName.LITTLE_GUN, 1, { [P.SKILL_101_FORCE_1_WAVE]: 1, [P.WAVE_ADD]: 2 }, 4],
    ['four plates', SkillName.FLY_CIRCLE, 2, { [P.SKILL_108_SPLIT_FORCE_1]: 0.5 }, 3],
  ])('return %s as damage', async (_, name, level, build, factor) => {
    const range = await FiringRange.open(build)
    fixDraws(0.99)
    await range.cast(name, level)
    await range.run(0.3)
    const plain = range.stats.calculateDamage(0, recordOf(name).getDamageRate(level) * range.stats.getAttackDamage(0))
    expect(range.fired.map((bullet) => bullet.getDamage())).toEqual([expect.closeTo(plain * factor)])
  })
})

describe('the little arrow', () => {
  const { SKILL_102_CHANGE_TO_RAINBOW_ARROW: RAINBOW, SKILL_102_SHADOW_ARROW: SHADOW, SKILL_102_HOLY_ARROW: HOLY } = P

  it('counts extra waves twice', async () => {
    const range = await FiringRange.open({ [P.WAVE_ADD]: 1 })
    const firstWave = await range.cast(SkillName.LITTLE_ARROW)
    await range.run(0.3)
    expect(range.fired).toHaveLength(3 * firstWave.length)
  })

  it.each<[P[], number, string]>([
    [[RAINBOW, SHADOW, HOLY], 1, 'BulletArrowObj_9'],
    [[RAINBOW, SHADOW, HOLY], 2, 'BulletArrowObj_10'],
    [[SHADOW, HOLY], 0, 'BulletArrowObj_10'],
    [[RAINBOW, HOLY], 1, 'BulletArrowObj_10'],
  ])('with the arrows %j and a draw of %i fires %s', async (held, draw, key) => {
    const range = await FiringRange.open(Object.fromEntries(held.map((property) => [property, 1])))
    range.stats.buySkill(0, SkillName.LITTLE_ARROW, true)
    vi.spyOn(Utils, 'randomIntegerWithRange').mockReturnValue(draw)
    expect(keysOf(await range.cast(SkillName.LITTLE_ARROW))).toContain(key)
  })
})

it('turns any step of the triple blade into the heavy one by its upgrade', async () => {
  const build = { [P.SKILL_104_ALL_3]: 0 }
  const range = await FiringRange.open(build)
  const [light] = await range.cast(SkillName.TRIPLE_BLADE, 1, 2)
  build[P.SKILL_104_ALL_3] = 1
  const [heavy] = await range.cast(SkillName.TRIPLE_BLADE, 1, 2)
  expect(keysOf([light, heavy])).toEqual(['BulletTripleBladeObj_2', 'BulletTripleBladeObj_3'])
  expect([range.placeOf(light).y, range.placeOf(heavy).y]).toEqual([124, 136])
  expect(heavy.getDamage() / light.getDamage()).toBeCloseTo(recordOf(SkillName.TRIPLE_BLADE).getCustomParam(0))
})

it('raises the summoning chance of the staff with each failure, and starts again after a summon', async () => {
  const range = await FiringRange.open()
  const enemy = await range.dummy(500, 0)
  const summon = vi.spyOn(range.world, 'createMinion')
  fixDraws(3.5 * recordOf(SkillName.MINION_STAFF).getCustomParam(0))
  const summons: number[] = []
  for (let volley = 0; volley < 6; volley++) {
    const [bolt] = await range.cast(SkillName.MINION_STAFF)
    bolt.onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
    summons.push(summon.mock.calls.length)
  }
  expect(summons).toEqual([0, 0, 0, 0, 1, 1])
})

it('bursts a ring of pellets from a kill of the big gun', async () => {
  const range = await FiringRange.open({ [P.SKILL_103_CREATE_SMALL_BULLET_WHEN_KILL]: 4 })
  await range.dummy(0, 500, 0.01)
  await range.cast(SkillName.BIG_GUN)
  const ring = await range.launch(() => {})
  expect(bearingsOf(ring)).toEqual([0, 90, 180, -90])
  expect(range.placeOf(ring[1]).y).toBeGreaterThan(400)
})

it('dresses the pellet that two guns share for the big gun only, also on a reused node', async () => {
  const range = await FiringRange.open()
  fixDraws(0.99)
  const frameOf = ({ node }: BulletController) => node.get(Sprite, 'BaseNode/ImageNode/BulletImg').frame
  const slugs = await range.cast(SkillName.BIG_GUN)
  const slugFrame = frameOf(slugs[0])
  await range.run(2)
  const [pea] = await range.cast(SkillName.LITTLE_GUN)
  expect(slugs).toContain(pea)
  expect(frameOf(pea)).toBe(shotFrame('BulletBulletObj_1'))
  expect(frameOf(pea)).not.toBe(slugFrame)
})

it('takes the price of the vampire staff when it is cast', async () => {
  const range = await FiringRange.open({ [P.SKILL_114_DOUBLE_SPLIT_AND_HURT]: 1 })
  const hp = range.stats.getHp(0)
  expect(await range.cast(SkillName.VAMPIRE_STAFF)).toHaveLength(2 * recordOf(SkillName.VAMPIRE_STAFF).getSplitNum(1))
  expect(hp - range.stats.getHp(0)).toBe(2 * Math.floor(hp * recordOf(SkillName.VAMPIRE_STAFF).getCustomParam(0)))
})

it('leaves a lake where a dart kills a frozen enemy, which counts as living for that hit', async () => {
  const range = await FiringRange.open({ [P.SKILL_111_POISON_LAKE]: 1 })
  const enemy = await range.dummy(0, 200, 0.01)
  enemy.frozen(0)
  await range.cast(SkillName.BLOW_GUN)
  expect(keysOf(await range.launch(() => {}))).toEqual(['BulletPoisonObj'])
})
