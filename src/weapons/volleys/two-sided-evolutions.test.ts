// Evolutions that are read in two places. That they change something shows only one of them, so here are both.
import { afterEach, expect, it, vi } from 'vitest'
import { fullCooldown } from '@/chara/skills/cooldown'
import { EffectType, HitType, PropertyType as P, SkillName as S } from '@/data/vocab'
import { type Build, FiringRange } from '@/testing/firing-range'
import { fixDraws } from '@/testing/fix-draws'
import { recordOf } from '../dispatch/requests'

/**
 * The table divides a second reading by a first one, so a measure must not be 0 for the plain
 * build. Both readings use the same range, and what a cast changed there, such as hp, is still
 * changed for the next.
 */
type Measure = (range: FiringRange, name: S) => number | Promise<number>

const firstShot = async (range: FiringRange, name: S) => (await range.cast(name))[0]
const cooldown: Measure = (_, name) => fullCooldown(0, recordOf(name), 1)
const speed: Measure = ({ stats }) => stats.getMoveSpeed(0)
const damage: Measure = async (range, name) => (await firstShot(range, name)).getDamage()
const life: Measure = async (range, name) => (await firstShot(range, name))._totalLifeTime
const size: Measure = async (range, name) => (await firstShot(range, name))._scaleRate
const lethalRate: Measure = async (range, name) => range.stats.getLethalRate(0, await firstShot(range, name))

/** Counts the projectiles of a cast whose key begins with the stem. */
const shots =
  (stem: string): Measure =>
  async (range, name) => {
    // The range is used again for the second reading, so the projectiles of earlier casts are
    // skipped.
    const before = range.fired.length
    await range.cast(name)
    await range.run(0.5)
    return range.fired.slice(before).filter(({ node }) => node.name.startsWith(stem)).length
  }

const wildCasts: Measure = async (range, name) => {
  // Bound before the spy goes in. The real cast runs through this reference, while the casts that
  // it asks of the world meet the mock, which counts them and carries none out.
  const cast = range.world.createBullet.bind(range.world)
  const casts = vi.spyOn(range.world, 'createBullet').mockReturnValue()
  cast(0, name, 1)
  await range.run(0.5)
  const count = casts.mock.calls.length
  // Left in place, the mock would be what the next reading binds as its real cast, and nothing
  // would be cast.
  casts.mockRestore()
  return count
}

/**
 * The second cast starts from the hp that the first one left, so a factor of 0.9 means that the
 * second alone took a tenth.
 */
const hpLeft: Measure = async (range, name) => {
  await range.cast(name)
  return range.stats.getHp(0)
}

const damageTaken: Measure = (range) => {
  const hp = range.stats.getHp(0)
  range.stats.unsourcedDamage(0, 10)
  return hp - range.stats.getHp(0)
}

const coinsPerHit: Measure = async (range, name) => {
  const drop = vi.spyOn(range.world, 'createExtraMoney')
  const enemy = await range.dummy(-800, 0)
  ;(await firstShot(range, name)).onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
  return drop.mock.lastCall?.[1] ?? 0
}

/** Of twenty hits on a marked enemy, with rolls spread evenly from 0 to 1. */
const defenceGained: Measure = async (range, name) => {
  const enemy = await range.dummy(-800, 0)
  enemy.showSign(EffectType.MINION_SIGN, 0)
  // The sign counts only once isSigning says so. Hits before that would meet an unmarked enemy.
  await range.runner.waitFor(() => enemy.isSigning())
  const mace = await firstShot(range, name)
  const before = range.stats.getDefence(0)
  // The draws are 0.025, 0.075 and so on up to 0.975. If a draw below the chance wins, a chance of
  // 0.1 wins twice and one of 0.2 four times, so doubled odds show as doubled defence without any
  // luck.
  for (let hit = 0.5; hit < 20; hit++) {
    fixDraws(hit / 20)
    mace.onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
  }
  return range.stats.getDefence(0) - before
}

/**
 * Each side pairs a measure with the factor by which the property must change it. A cooldown
 * factor of 2 is a longer wait and thus a price, also for SKILL_137_DOUBLE_DAMAGE_HALF_CD.
 */
const TWO_SIDED: [S, P, value: number, ...sides: [Measure, factor: number][]][] = [
  [S.HUMMER, P.SKILL_120_DOUBLE_DAMAGE_AND_CD, 1, [damage, 2], [cooldown, 2]],
  [S.MAGIC_STAFF, P.SKILL_122_DOUBLE_WAVE_AND_CD, 1, [wildCasts, 2], [cooldown, 2]],
  [S.MACE, P.SKILL_135_DOUBLE_RATE, 1, [defenceGained, 2], [speed, 0.5]],
  [S.RAINBOW_SWORD, P.SKILL_136_DOUBLE_NUM, 1, [shots('BulletArrow'), 2], [cooldown, 2]],
  [S.HELL_AXE, P.SKILL_137_DOUBLE_DAMAGE_HALF_CD, 1, [damage, 2], [cooldown, 2]],
  [S.HELL_AXE, P.SKILL_137_DOUBLE_DAMAGE_HALF_SPEED, 1, [damage, 2], [speed, 0.5]],
  [S.HELL_AXE, P.SKILL_137_DOUBLE_DAMAGE_AND_HURT, 1, [damage, 2], [damageTaken, 2]],
  [S.HELL_AXE, P.SKILL_137_DOUBLE_LETHAL_RATE, 0.1, [hpLeft, 0.9], [lethalRate, 2]],
  [S.MAGIC_HORN, P.SKILL_142_DOUBLE_SIZE_RANGE, 1, [size, 2], [life, 2], [cooldown, 2]],
  [S.FOLLOW_SWORD, P.SKILL_214_DOUBLE_LIFE_AND_CD, 1, [life, 2], [cooldown, 2]],
  [S.GRENADE, P.SKILL_701_DOUBLE_WAVE_DOUBLE_CD, 1, [shots('BulletGrenade'), 2], [cooldown, 2]],
  [S.MONEY_FINGER, P.SKILL_2501_DOUBLE_MONEY_AND_CD, 1, [coinsPerHit, 2], [cooldown, 2]],
]

afterEach(() => vi.restoreAllMocks())

it.each(TWO_SIDED.map((row) => [P[row[1]], row] as const))('%s has its gain and its price', async (_, row) => {
  const [name, property, value, ...sides] = row
  // A lethal rate of 0 would still be 0 when doubled, so the build starts with some.
  const build: Build = { [P.COOLDOWN_ADD]: 10, [P.LETHAL_RATE_ADD]: 0.05 }
  const range = await FiringRange.open(build)
  for (const [measure, factor] of sides) {
    // The build is changed in place after the range was opened. The previous side left the
    // property at its full value, so it goes back to 0 first.
    build[property] = 0
    const plain = await measure(range, name)
    build[property] = value
    expect((await measure(range, name)) / plain).toBeCloseTo(factor)
  }
})

it('multiplies the damage of the hell axe by eight with its three pacts', async () => {
  const build: Build = {}
  const range = await FiringRange.open(build)
  const plain = await damage(range, S.HELL_AXE)
  build[P.SKILL_137_DOUBLE_DAMAGE_HALF_CD] =
    build[P.SKILL_137_DOUBLE_DAMAGE_HALF_SPEED] =
    build[P.SKILL_137_DOUBLE_DAMAGE_AND_HURT] =
      1
  // Three doublings that multiply give 2 × 2 × 2 = 8, while the same three added up as bonuses
  // would give only 4.
  expect(await damage(range, S.HELL_AXE)).toBeCloseTo(8 * plain)
})

it('gives the gold dagger the damage that shop refreshes have earned it', async () => {
  const range = await FiringRange.open()
  const plain = await damage(range, S.GOLD_DAGGER)
  range.stats.addForeverChangedValue(0, P.SKILL_126_DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP, 0.5)
  expect(await damage(range, S.GOLD_DAGGER)).toBeCloseTo(1.5 * plain)
})

it.each<[P, S, gain: number, Measure]>([
  [P.SKILL_129_HOLY_DAMAGE_MULTI_FOREVER, S.TIME_BLADE, 0.01, ({ stats }) => stats.getHolyDamageMulti(0)],
  [P.SKILL_124_EFFECT_DODGE, S.STAB_SWORD, 0.005, ({ stats }) => stats.getDodgeRate(0)],
])('lets a kill raise a stat for good with property %i', async (property, name, gain, stat) => {
  const range = await FiringRange.open({ [property]: 1 })
  const victim = await range.dummy(0, 140, 0.01)
  const before = await stat(range, name)
  fixDraws(0.001)
  await range.cast(name)
  await range.runner.waitFor(() => victim.isDead())
  // Five digits, because the default tolerance of 0.005 is as large as the dodge gain itself.
  expect(await stat(range, name)).toBeCloseTo(before + gain, 5)
})

it('doubles the damage of the butterfly once', async () => {
  const build: Build = {}
  const range = await FiringRange.open(build)
  const plain = await damage(range, S.MAGIC_BUTTERFLY)
  build[P.SKILL_2401_HEAL_CHANGE_TO_HURT_BUT_DOUBLE_DAMAGE] = 1
  expect(await damage(range, S.MAGIC_BUTTERFLY)).toBeCloseTo(2 * plain)
})
