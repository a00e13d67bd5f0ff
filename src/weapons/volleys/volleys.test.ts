/*
 * Fires single skills on a test range and checks what comes out: the number of projectiles, their
 * keys, bearings, places and damage, and what a cast does to hp, money or minions. Many expected
 * numbers come from the skill's own record or from plainDamage, so they follow the data. Chance is
 * pinned before the cast by fixing the draws or mocking a random function. Where projectiles come
 * later than the cast itself, the test lets the range run before it looks at what was fired.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { HitType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import { LONGEST_CHAIN, times } from '@/effects'
import { engine, Sprite } from '@/engine'
import { shotFrame } from '@/pictures'
import { type Build, bearingsOf, FiringRange, keysOf } from '@/testing/firing-range'
import { fixDraws } from '@/testing/fix-draws'
import type { BulletController } from '../core/bullet-controller'
import { recordOf } from '../dispatch/requests'

afterEach(() => vi.restoreAllMocks())

describe('upgrades that merge a volley into one projectile', () => {
  it.each<[string, SkillName, number, Build, number]>([
    ['the waves of the little gun', SkillName.LITTLE_GUN, 1, { [P.SKILL_101_FORCE_1_WAVE]: 1, [P.WAVE_ADD]: 2 }, 4],
    ['four plates', SkillName.FLY_CIRCLE, 2, { [P.SKILL_108_SPLIT_FORCE_1]: 0.5 }, 3],
  ])('return %s as damage', async (_, name, level, build, factor) => {
    const range = await FiringRange.open(build)
    fixDraws(0.99)
    await range.cast(name, level)
    await range.run(0.3)
    // Worked out for the same level as the cast, since the damage rate depends on it.
    const plain = range.stats.calculateDamage(0, recordOf(name).getDamageRate(level) * range.stats.getAttackDamage(0))
    // Comparing with a list of one checks both halves of the merge: a single projectile, and the
    // full damage on it.
    expect(range.fired.map((bullet) => bullet.getDamage())).toEqual([expect.closeTo(plain * factor)])
  })
})

describe('the little arrow', () => {
  const { SKILL_102_CHANGE_TO_RAINBOW_ARROW: RAINBOW, SKILL_102_SHADOW_ARROW: SHADOW, SKILL_102_HOLY_ARROW: HOLY } = P

  it('counts extra waves twice', async () => {
    const range = await FiringRange.open({ [P.WAVE_ADD]: 1 })
    const firstWave = await range.cast(SkillName.LITTLE_ARROW)
    await range.run(0.3)
    // One first wave for the cast and two more for the single extra wave: 1 + 2 × 1 = 3.
    expect(range.fired).toHaveLength(3 * firstWave.length)
  })

  // Each row holds the arrows owned, the mocked draw and a key that must be among those fired. The
  // draw is no plain index into the list: with shadow and holy alone, a draw of 0 still gives the
  // same key as holy does beside the rainbow.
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
  // Both casts ask for step 2, so the upgrade alone, switched on in the live build, accounts for
  // the difference.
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
  // The draw lies between three and four times the skill's parameter, so the odds have to grow
  // over several failures before they beat it.
  fixDraws(3.5 * recordOf(SkillName.MINION_STAFF).getCustomParam(0))
  const summons: number[] = []
  for (let volley = 0; volley < 6; volley++) {
    const [bolt] = await range.cast(SkillName.MINION_STAFF)
    bolt.onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
    summons.push(summon.mock.calls.length)
  }
  // These are running totals: four failures, a summon on the fifth volley, and none on the sixth
  // because the odds have dropped back.
  expect(summons).toEqual([0, 0, 0, 0, 1, 1])
})

it('bursts a ring of pellets from a kill of the big gun', async () => {
  const range = await FiringRange.open({ [P.SKILL_103_CREATE_SMALL_BULLET_WHEN_KILL]: 4 })
  await range.dummy(0, 500, 0.01)
  await range.cast(SkillName.BIG_GUN)
  // The kill fires the ring, not the test, so launch is given nothing to do.
  const ring = await range.launch(() => {})
  // Four pellets stand 360 / 4 = 90 degrees apart. Bearings beyond 180 are written as negative, so
  // 270 is -90.
  expect(bearingsOf(ring)).toEqual([0, 90, 180, -90])
  // The enemy stood at y = 500, so a pellet beyond 400 started from the kill and not from the
  // character.
  expect(range.placeOf(ring[1]).y).toBeGreaterThan(400)
})

it('dresses the pellet that two guns share for the big gun only, also on a reused node', async () => {
  const range = await FiringRange.open()
  fixDraws(0.99)
  const frameOf = ({ node }: BulletController) => node.get(Sprite).frame
  const slugs = await range.cast(SkillName.BIG_GUN)
  const slugFrame = frameOf(slugs[0])
  await range.run(2)
  const [pea] = await range.cast(SkillName.LITTLE_GUN)
  // Shows that the pea really is one of the spent slugs. With a fresh projectile, the frame checks
  // below would say nothing about leftovers.
  expect(slugs).toContain(pea)
  expect(frameOf(pea)).toBe(shotFrame('BulletBulletObj_1'))
  expect(frameOf(pea)).not.toBe(slugFrame)
})

it('takes the price of the vampire staff when it is cast', async () => {
  const range = await FiringRange.open({ [P.SKILL_114_DOUBLE_SPLIT_AND_HURT]: 1 })
  const hp = range.stats.getHp(0)
  expect(await range.cast(SkillName.VAMPIRE_STAFF)).toHaveLength(2 * recordOf(SkillName.VAMPIRE_STAFF).getSplitNum(1))
  // The price is rounded down first and doubled afterwards, the same order as in the skill.
  expect(hp - range.stats.getHp(0)).toBe(2 * Math.floor(hp * recordOf(SkillName.VAMPIRE_STAFF).getCustomParam(0)))
})

it('leaves a lake where a dart kills a frozen enemy, which counts as living for that hit', async () => {
  const range = await FiringRange.open({ [P.SKILL_111_POISON_LAKE]: 1 })
  const enemy = await range.dummy(0, 200, 0.01)
  enemy.frozen(0)
  await range.cast(SkillName.BLOW_GUN)
  expect(keysOf(await range.launch(() => {}))).toEqual(['BulletPoisonObj'])
})

/** The damage of a shot that nothing has changed. */
function plainDamage({ stats }: FiringRange, name: SkillName): number {
  // Player 0 at level 1, so it only compares with casts at that level.
  return stats.calculateDamage(0, recordOf(name).getDamageRate(1) * stats.getAttackDamage(0))
}

it('stabs with the gold dagger at most 100 times, and turns the rest of the purse into damage', async () => {
  const range = await FiringRange.open()
  const dagger = recordOf(SkillName.GOLD_DAGGER)
  // With the waves it has anyway, the purse is worth 130 stabs. The cap leaves 30 over, and these
  // have to add 1.5 to the damage factor, or 0.05 each.
  range.stats.tryChangeMoney(0, (130 - dagger.getWaveNum(1)) * dagger.getCustomParam(0))
  const [stab] = await range.cast(SkillName.GOLD_DAGGER)
  expect(stab.getDamage()).toBeCloseTo(2.5 * plainDamage(range, SkillName.GOLD_DAGGER))
  await range.run(1)
  expect(range.fired).toHaveLength(100)
})

it('whirls and shoots the future sword in turn, and lends the shots the melee perks only when ranges are swapped', async () => {
  const build = { [P.SKILL_128_MELEE_SLOW]: 1, [P.RANGE_CHANGE_TO_MELEE]: 0 }
  const range = await FiringRange.open(build)
  const attack = async (count: number) => {
    // Each attack gets a new enemy, since one that is already slowed would make the next answer
    // true by itself.
    const enemy = await range.dummy(-800, 0)
    const [sword] = await range.cast(SkillName.FUTURE_SWORD, 1, count)
    sword.onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
    return [sword.node.name, enemy.isSlowed()]
  }
  expect(await attack(0)).toEqual(['BulletFutureSwordObjM3', true])
  expect(await attack(1)).toEqual(['BulletFutureSwordObjR', false])
  build[P.RANGE_CHANGE_TO_MELEE] = 1
  // An odd count again, so this is a shot like the one before, and the swapped range alone brings
  // the slowing.
  expect(await attack(3)).toEqual(['BulletFutureSwordObjR', true])
})

it('throws eight moons all round on every fifth cast', async () => {
  const range = await FiringRange.open({ [P.SKILL_121_AROUND]: 5 })
  const casts: number[][] = []
  for (let i = 0; i < 10; i++) casts.push(bearingsOf(await range.cast(SkillName.MOON_STAFF)))
  // Eight moons stand 360 / 8 = 45 degrees apart, and those past 180 have negative bearings. The
  // ring returns on the tenth cast, so the count goes on after the first one.
  const ring = [0, 45, 90, 135, 180, -135, -90, -45]
  expect(casts).toEqual([[0], [0], [0], [0], ring, [0], [0], [0], [0], ring])
})

it('gives only the first hammer of a volley its aftershocks', async () => {
  const range = await FiringRange.open({ [P.SKILL_120_BACK_POWER_BO]: 3, [P.SPLIT_ADD]: 1 })
  fixDraws(0.5)
  const [first] = await range.cast(SkillName.HUMMER)
  await range.run(0.5)
  const shocks = range.fired.filter(({ node }) => node.name.startsWith('BulletBackPowerBo'))
  // The added split makes the volley larger than one hammer. Aftershocks for each of them would
  // give more than three, and not all at the first one's place.
  expect(shocks.map((shock) => range.placeOf(shock))).toEqual(Array(3).fill(range.placeOf(first)))
})

it('rains the stones of the doom book on the book, not on the reader', async () => {
  const range = await FiringRange.open({ [P.SKILL_127_CREATE_CHAOS_STONE_RAIN_BY_CREATE_AND_DEAD]: 1 })
  const books = await range.cast(SkillName.DOOM_BOOK)
  const stones = await range.launch(() => {})
  // Rounding takes out tiny differences, and a set lets several stones fall on the same book.
  const xs = (bullets: BulletController[]) => new Set(bullets.map((bullet) => Math.round(range.placeOf(bullet).x)))
  expect(xs(stones)).toEqual(xs(books))
})

it.each([
  [21, 0, 'BulletTimeBladeObj', 'BulletHolyBoObj'],
  [22, 0, 'BulletTimeBladeObj2', 'BulletEvilFireBoObj'],
  [22, 1, 'BulletTimeBladeObj', 'BulletHolyBoObj'],
])('at %i o’clock, switched %i times, the time blade is %s and throws %s', async (hour, switched, ...keys) => {
  const range = await FiringRange.open({ [P.SKILL_129_SWITCH_TIME]: switched })
  const { clock } = engine.platform
  // Read before the spy goes in, so only the hour is made up and the other fields are those of a
  // real time.
  const now = clock.local(clock.now())
  vi.spyOn(clock, 'local').mockReturnValue({ ...now, hour })
  fixDraws(0)
  await range.cast(SkillName.TIME_BLADE)
  await range.run(0.3)
  expect(keysOf(range.fired)).toEqual(keys)
})

it('ends the recasts of a crystal ball that keeps repeating itself', async () => {
  const range = await FiringRange.open()
  // Repeating the last skill casts the ball again, and a draw of 0 wins each time, so the chain
  // would never end by itself. The limit allows LONGEST_CHAIN recasts, plus the cast that began
  // it.
  range.chara.castLastSkill = () => range.world.createBullet(0, SkillName.CRISTAL_BALL, 1)
  fixDraws(0)
  expect(await range.cast(SkillName.CRISTAL_BALL)).toHaveLength(LONGEST_CHAIN + 1)
})

it('marches the eruptions of the dragon staff along the aim, each larger and each with its thunder', async () => {
  const range = await FiringRange.open({ [P.DRAGON_STAFF_BIGGER]: 1, [P.DRAGON_STAFF_THUNDER]: 1 })
  // Fixes three waves of one eruption each, so that the lists below don't depend on the level
  // data.
  Object.assign(recordOf(SkillName.DRAGON_STAFF), {
    getWaveNum: () => 3,
    getSplitNum: () => 1,
    getDuration: () => 0.36,
  })
  await range.cast(SkillName.DRAGON_STAFF, 2)
  await range.run(0.3)
  const size = recordOf(SkillName.DRAGON_STAFF).getScaleRate(2)
  expect(range.fired.map((wave) => wave._scaleRate / size)).toEqual([1, 1.2, 1.4].map((n) => expect.closeTo(n)))
  await range.run(0.55)
  // The first three are the eruptions, 200 apart along the aim. The last three are their thunders,
  // which came after the earlier look and strike the same places.
  expect(range.fired.map((bullet) => Math.round(range.placeOf(bullet).y))).toEqual([160, 360, 560, 160, 360, 560])
})

it('strikes with the harp on every few casts of the day', async () => {
  const range = await FiringRange.open()
  const enemy = await range.dummy(-800, -400)
  const period = recordOf(SkillName.GOLD_HARP).getCustomParam(0)
  const strikingCasts: number[] = []
  for (let cast = 1; cast <= 3 * period; cast++) {
    const hp = enemy.getCurHp()
    // Cast straight through the world with no time passing, so an hp loss seen right after it
    // belongs to this very cast.
    range.world.createBullet(0, SkillName.GOLD_HARP, 1)
    if (enemy.getCurHp() < hp) strikingCasts.push(cast)
  }
  expect(strikingCasts).toEqual([period, 2 * period, 3 * period])
})

it('sweeps the frost beam all round when it is cast with a count', async () => {
  const range = await FiringRange.open()
  await range.cast(SkillName.ICE_STAFF, 1, 4)
  await range.run(0.2)
  // Filtered by name, because only the beams count here. A count of 4 spreads them 360 / 4 = 90
  // degrees apart.
  expect(bearingsOf(range.fired.filter(({ node }) => node.name === 'BulletIceStaffObj'))).toEqual([0, 90, 180, -90])
})

it('stabs backwards too with the moon dagger, at half damage and for one price', async () => {
  const range = await FiringRange.open({ [P.MOON_DAGGER_BACK]: 1 })
  fixDraws(0.5)
  const hp = range.stats.getHp(0)
  const stabs = await range.cast(SkillName.MOON_DAGGER)
  // The sign is dropped because straight back can be either 180 or -180.
  expect(new Set(bearingsOf(stabs).map(Math.abs))).toEqual(new Set([0, 180]))
  for (const stab of stabs) expect(stab.getDamage()).toBeCloseTo(plainDamage(range, SkillName.MOON_DAGGER) / 2)
  expect(range.stats.getHp(0)).toBe(hp - 1)
})

it('deals a hundredth of the hp as solid damage with an ice arrow', async () => {
  const range = await FiringRange.open({ [P.SKILL_205_HP_SOLID_DAMAGE]: 1 })
  const enemy = await range.dummy(-800, 0)
  enemy._hp = 10_000
  const [arrow] = await range.cast(SkillName.ICE_ARROW)
  arrow.onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
  // A hundredth of 10,000 is 100. The exact match also shows that this call takes off nothing
  // besides the solid damage.
  expect(enemy.getCurHp()).toBe(9900)
})

it('strikes three points a ring, 144 degrees apart, with two and a half splits of angry thunder', async () => {
  // Adds whatever brings the splits to 2.5, which makes the step 360 / 2.5 = 144 degrees. The
  // third point is at 288, written as -72.
  const range = await FiringRange.open({ [P.SPLIT_ADD]: 2.5 - recordOf(SkillName.THUNDER_ANGRY).getSplitNum(1) })
  const places: number[][] = []
  await range.cast(SkillName.THUNDER_ANGRY)
  await range.runner.waitFor(() => {
    // Taking the bolts out of the list makes sure that each is noted once, however often the wait
    // looks.
    for (const bolt of range.fired.splice(0)) {
      const place = range.placeOf(bolt)
      // Adding 0 turns -0 into 0, which toEqual would otherwise tell apart.
      places.push([Math.round(place.length()), Math.round(place.bearing()) + 0])
    }
    return places.length >= 9
  })
  expect(places).toEqual([200, 300, 400].flatMap((radius) => [0, 144, -72].map((bearing) => [radius, bearing])))
})

it.each([
  ['endless daggers', SkillName.ENDLESS_DAGGER, P.SKILL_ENDLESS_DAGGER_NUM, 300],
  ['iron sticks', SkillName.IRON_STICK, P.SKILL_IRON_STICK_NUM, 500],
])('casts no more %s once their count is full', async (_, name, counter, most) => {
  const range = await FiringRange.open()
  // One short of full, so the next cast is the last one allowed and the one after it must fire
  // nothing.
  times(most - 1, () => range.stats.addCountInOneDay(0, counter))
  const last = await range.cast(name)
  range.world.createBullet(0, name, 1)
  await range.run(0.5)
  expect(range.fired).toEqual(last)
})

it('raises the odds of the battle cry after a failure, and its damage after a success', async () => {
  const range = await FiringRange.open({ [P.CHAIN_BATTLE_CRY_FAIL]: 0.2, [P.CHAIN_BATTLE_CRY_SUCCESS]: 0.5 })
  const hasten = vi.spyOn(range.stats, 'reduceSpecificSkillCd')
  // Just above the basic odds, but below them once a failure has added its 0.2.
  fixDraws(recordOf(SkillName.CHAIN_BATTLE_CRY).getCustomParam(0) + 0.1)
  const cries: number[][] = []
  for (let i = 0; i < 4; i++) {
    const [cry] = await range.cast(SkillName.CHAIN_BATTLE_CRY)
    await range.run(0.2)
    cries.push([cry.getDamage() / plainDamage(range, SkillName.CHAIN_BATTLE_CRY), hasten.mock.calls.length])
  }
  // Cry one fails. Cry two wins by the raised odds and hastens once. Cry three has the 0.5 more
  // damage but fails at the basic odds, and cry four wins again at plain damage.
  expect(cries).toEqual([
    [1, 0],
    [1, 1],
    [1.5, 1],
    [1, 2],
  ])
})

it('lets a phoenix rise three times with a defence of 30 and the best of luck', async () => {
  const range = await FiringRange.open({ [P.SKILL_802_RECREATE_BY_DEFENCE]: 1, [P.DEFENCE_ADD]: 30 })
  fixDraws(0.001)
  await range.cast(SkillName.PHOENIX)
  // Six lifetimes leave room for four lives one after another, and for a fifth that must not come.
  await range.run(6 * recordOf(SkillName.PHOENIX).getLifeTime(1))
  expect(range.fired).toHaveLength(4)
})

it('sends a shadow slash back once, at half damage', async () => {
  const range = await FiringRange.open({ [P.SKILL_1401_BACK]: 1 })
  await range.cast(SkillName.SHADOW_SLASH)
  await range.run(5)
  // Five is long enough for the returning slash to turn again if it could.
  expect(range.fired).toHaveLength(2)
  const back = range.fired[1]
  expect(Math.abs(bearingsOf([back])[0])).toBe(180)
  expect(back.getDamage()).toBeCloseTo(plainDamage(range, SkillName.SHADOW_SLASH) / 2)
})

it('draws at most 15 times in the lottery, and none of the two commonest minions after three of them', async () => {
  const range = await FiringRange.open({ [P.SKILL_1801_MONEY_WAVE]: 1, [P.SKILL_1801_3_NO_LOW]: 1 })
  range.stats.tryChangeMoney(0, 1000)
  const summon = vi.spyOn(range.world, 'createMinion').mockReturnValue()
  // Takes the first prize still on offer, so the result shows which prizes were left in the list.
  vi.spyOn(Utils, 'randomPickWithWeight').mockImplementation((prizes) => [[...prizes!][0][0]])
  // The first lottery draws 15 common minions, so the second leaves them out and its first prize
  // is another. After that they are back. The rule thus works from one cast to the next, not
  // within one.
  for (const prize of [MinionType.NORMAL, MinionType.MINI_ICE_MAN, MinionType.NORMAL]) {
    summon.mockClear()
    range.world.createBullet(0, SkillName.LOTTERY, 1)
    await range.run(1)
    expect(summon.mock.calls.map(([, kind]) => kind)).toEqual(Array(15).fill(prize))
  }
})
