/*
 * Opens a firing range with a build of property values, calls an ability creator on the world's
 * shots and checks what comes of it. Most tests let the range run for a while and then read
 * range.fired, by count, by key or by place. Where a test needs the shots themselves, range.launch
 * hands them back, so that a hit can be set off by hand or a place measured. The waiting times
 * matter, because volleys, repeats and aftermaths come with a delay.
 */
import { describe, expect, it, vi } from 'vitest'
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { type Build, bearingsOf, FiringRange, keysOf } from '@/testing/firing-range'
import { recordOf } from '../dispatch/requests'

type Create = (range: FiringRange) => void

// Each row holds a title, the build, the call and the number of shots expected. The count takes in
// everything fired, so the explosions of the magic blasts are in it too. Doubling works on the
// count itself: three chaos stones become 3 × 2 = 6.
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
    [
      'doubled thunder balls',
      { [P.SPLIT_ADD]: 1, [P.THUNDER_BALL_NUM_DOUBLE]: 1 },
      (r) => r.world.shots.createThunderBall(0, 1),
      4,
    ],
    [
      'curse fires, whatever the adds',
      { [P.SPLIT_ADD]: 1, [P.WAVE_ADD]: 1 },
      (r) => r.world.shots.createCurseFire(0, 2),
      2,
    ],
    ['two waves of orbs', {}, (r) => r.world.shots.createMifaBall(0, 2), 6],
    [
      'an extra orb',
      { [P.SPLIT_ADD]: 1, [P.MIFA_BALL_SPLIT_ADD]: 1 },
      (r) => r.world.shots.createMifaBall(0, 5, true),
      2,
    ],
    ['doubled stones', { [P.CHOAS_STONE_RAIN_NUM_DOUBLE]: 1 }, (r) => r.world.shots.createChaosStone(0, 3), 6],
    ['no swords without an enemy', {}, (r) => r.world.shots.createJudgementSword(0, 3), 0],
    [
      'blasts from a point, and their explosions',
      { [P.SPLIT_ADD]: 1 },
      (r) => r.world.shots.createMagicBlast(0, r.at(0, 300), 2, r.at(300, 0)),
      4,
    ],
    ['uppercuts', { [P.SPLIT_ADD]: 1 }, (r) => r.world.shots.createShoryuken(0), 21],
  ])('%s', async (_, build, create, count) => {
    const range = await FiringRange.open(build)
    create(range)
    // This must outlast the staggered volleys: six stones with gaps of 0.1 need about half a
    // second, and the magic blasts need time for their explosions as well.
    await range.run(1.5)
    expect(range.fired).toHaveLength(count)
  })
})

// The keys are compared in firing order, so these rows also fix that a fire comes after its blast.
// With both changes in the build only the poison kind appears, since it is asked about first.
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
    // Long enough for the first blast to die and its repeat to play out. A third explosion would
    // show up here if the repeat could repeat.
    await range.run(2)
    expect(keysOf(range.fired)).toEqual(keys)
  })

  it('marks the ground a moment after it', async () => {
    const range = await FiringRange.open()
    // A spy on the world is enough, as the explosion leaves its mark through createRemainObj and
    // not as a shot in range.fired.
    const mark = vi.spyOn(range.world, 'createRemainObj')
    await range.launch(() => range.world.shots.createExplodeBullet(0, range.at(0, 300)))
    await range.run(0.1)
    // The two checks bracket the delay of the aftermath: nothing after the first 0.1, exactly one
    // mark after the second.
    expect(mark).not.toHaveBeenCalled()
    await range.run(0.1)
    expect(mark).toHaveBeenCalledExactlyOnceWith(expect.anything(), range.at(0, 300))
  })

  it('caps the damage that grows with the hp of the enemy', async () => {
    const range = await FiringRange.open({ [P.EXPLODE_TRIGGER_ENEMY_CUR_HP_DAMAGE]: 0.2 })
    // The dummy stands well away from the blast at (0, 300), so that the hit made by hand below is
    // the one that takes its hp.
    const enemy = await range.dummy(500, 0)
    const [blast] = await range.launch(() => range.world.shots.createExplodeBullet(0, range.at(0, 300)))
    const hp = enemy.getCurHp()
    blast.onEnemyHit(enemy, HitType.DAMAGE_BOOM)
    // The build asks for 0.2 of the current hp, but the cap of 30 times the attack wins. That
    // holds as long as the dummy has more than 30 / 0.2 = 150 times the attack in hp.
    expect(hp - enemy.getCurHp()).toBe(Math.floor(30 * range.stats.getAttackDamage(0)))
  })
})

it('aims thunder at the nearest enemy if the build says so and there is one, and follows up on all its traits', async () => {
  const range = await FiringRange.open({
    [P.THUNDER_AIM_NEAREST_ENEMY]: 1,
    [P.EXPLODE_BY_THUNDER]: 1,
    [P.CREATE_FIRE_BY_THUNDER]: 1,
  })
  // Fires at the same spot each time and returns where the bolt really landed, so the two calls
  // differ only in whether an enemy is there.
  const strike = async () =>
    range.placeOf((await range.launch(() => range.world.shots._createThunderBullet(0, range.at(0, 300))))[0])
  // With no enemy on the range the bolt falls back to the place it was given.
  expect(await strike()).toEqual(new Vec2(0, 300))
  await range.dummy(-400, 0)
  await range.run(0.3)
  // Sorted, because the test cares which follow-ups appear and not which of them comes first. It
  // must be read before the second strike adds its own shots.
  expect(keysOf(range.fired).sort()).toEqual(['BulletExplodeObj', 'BulletFireObj', 'BulletThunderObj6'])
  // The spot asked for is still (0, 300), but the bolt now lands on the dummy.
  expect(await strike()).toEqual(new Vec2(-400, 0))
})

it('ends a lightning chain after its bounces, and starts none without a neighbour', async () => {
  const range = await FiringRange.open()
  const first = await range.dummy(0, 300)
  // The first dummy is alone here, so the chain has nowhere to jump and not even a first link is
  // fired.
  range.world.shots.createLightingChain(0, first.node)
  await range.run(0.3)
  expect(range.fired).toEqual([])
  const second = await range.dummy(150, 300)
  range.world.shots.createLightingChain(0, first.node)
  await range.run(2)
  // The skill's first custom parameter is the number of bounces, and the opening link comes on
  // top: 3 bounces would make 4 shots.
  expect(range.fired).toHaveLength(recordOf(SkillName.LIGHTING_CHAIN).getCustomParam(0) + 1)
  expect(second.getCurHpPercentage()).toBeLessThan(1)
})

it('keeps three big blades on a ring around the character as it moves', async () => {
  // The two extra splits join the one blade of the call, and three blades share the circle at 360
  // / 3 = 120 degrees.
  const range = await FiringRange.open({ [P.SPLIT_ADD]: 2 })
  const blades = await range.launch(() => range.world.shots.createBigBlade(0))
  // The character is moved after the launch. Blades that kept to the place of their creation would
  // fail the distance check below.
  range.chara.node.worldPosition = range.at(200, 0)
  await range.run(0.05)
  expect(bearingsOf(blades)).toEqual([0, 120, -120])
  for (const blade of blades) expect(Vec2.distance(blade.node, range.chara.node)).toBeCloseTo(60)
})

it('lets each fire wave of a volley grow on the last, and takes its price once', async () => {
  const range = await FiringRange.open({ [P.FIRE_BO_BIGGER_AND_BIGGER]: 1 })
  const hp = range.stats.getHp(0)
  range.world.shots.createFireBo(0, 3)
  await range.run(0.5)
  // The growth itself grows: the second wave gains 0.1 and the third another 0.2, which gives 1,
  // 1.1 and 1.3.
  expect(range.fired.map((wave) => wave._scaleRate)).toEqual([1, expect.closeTo(1.1), expect.closeTo(1.3)])
  // The price is 5% of the hp for the whole volley. Paid per wave, 100 hp would lose about 15
  // instead of 5.
  expect(hp - range.stats.getHp(0)).toBe(Math.round(0.05 * hp))
})

describe('a wind strike', () => {
  // Launches one gust at a dummy and returns as soon as the first hit has landed, so the callers'
  // waiting times count from that hit.
  async function strike(build: Build) {
    const range = await FiringRange.open(build)
    const enemy = await range.dummy(0, 300)
    const damaged = vi.spyOn(enemy, 'damaged')
    const [gust] = await range.launch(() => range.world.shots.createWindAttack(0, range.at(0, 300)))
    await range.runner.waitFor(() => damaged.mock.calls.length > 0)
    // Leaves out the first hit and gives the later ones as multiples of the gust's own damage. It
    // is a function because those hits have yet to come when strike returns.
    const followUps = () => damaged.mock.calls.slice(1).map(([, damage]) => damage / gust.getDamage())
    return { range, enemy, followUps }
  }

  it('hits its first enemy three times within a quarter of a second, ever harder if the build says so', async () => {
    const { range, followUps } = await strike({ [P.WIND_ATTACK_MORE_AND_MORE_DAMAGE]: 0.5 })
    await range.run(0.28)
    // Each follow-up adds another 0.5: 1 + 0.5 = 1.5, then 1 + 2 × 0.5 = 2.
    expect(followUps()).toEqual([expect.closeTo(1.5), expect.closeTo(2)])
  })

  it('ends with its enemy', async () => {
    const { range, enemy, followUps } = await strike({})
    // The enemy dies after the first hit but before the follow-ups. The wait below is longer than
    // they would need, so an empty list means they were dropped and not just late.
    enemy.startDead()
    await range.run(0.5)
    expect(followUps()).toEqual([])
  })
})

it('sets off the explosions of a special move at its first hit only, all on that spot', async () => {
  const range = await FiringRange.open({ [P.CREATE_EXPLODE_BY_HADOKEN_FIRST_HIT]: 3 })
  const enemy = await range.dummy(600, 0)
  const [shot] = await range.launch(() => range.world.shots.createHadouken(0))
  // Taken before the hits, since the explosions belong where the shot was at that moment and not
  // at the enemy 600 away.
  const spot = range.placeOf(shot)
  // Two hits by hand: if the second counted as well, there would be 2 × 3 = 6 explosions.
  for (const _ of [1, 2]) shot.onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
  await range.run(0.46)
  expect(
    range.fired.filter(({ node }) => node.name === 'BulletExplodeObj').map((blast) => range.placeOf(blast)),
  ).toEqual([spot, spot, spot])
})

// The limit in the build is 0.2 of the full hp, and the rows lie just under and just over it.
it.each([
  [0.19, true],
  [0.21, false],
])('lets a phantom finish off an enemy with %f of its hp: %s', async (share, dies) => {
  const range = await FiringRange.open({ [P.EXECUTE_ENEMY_BY_PHANTOM]: 0.2 })
  const enemy = await range.dummy(0, 400)
  // Set directly, so that the share is exact and no damage event comes before the phantom.
  enemy._hp = share * enemy.getMaxHp()
  range.world.shots.createPhantom(0, range.at(0, 400))
  await range.run(0.3)
  expect(enemy.isDead()).toBe(dies)
})

it('throws no more orbs while 500 live', async () => {
  // One wave is three orbs, and the 497 extra ones bring the first throw to exactly 500. The
  // second call therefore adds nothing.
  const range = await FiringRange.open({ [P.MIFA_BALL_SPLIT_ADD]: 497 })
  await range.launch(() => range.world.shots.createMifaBall(0, 1))
  range.world.shots.createMifaBall(0, 1)
  await range.run(0.1)
  expect(range.fired).toHaveLength(500)
  range.live[0].startDead()
  // One death leaves 499 orbs, and the whole next throw goes out: one orb and 497 extra. The limit
  // decides whether a throw may happen and does not trim its size.
  expect(await range.launch(() => range.world.shots.createMifaBall(0, 1, true))).toHaveLength(498)
})
