// What the rows ask for, with what and when. What the creators then make of it is tested with the weapons.
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { DailyChallengeData } from '@/data/records'
import {
  CustomBlessType as Bless,
  CustomDifficultyType,
  DailyChallengeType,
  EffectType,
  EventKey,
  MinionType,
  PropertyType as P,
  SkillName,
  SkillRange,
  SkillType,
} from '@/data/vocab'
import { runRows, stats, times, world } from '@/effects'
import { engine, KeyCode, type Vec2 } from '@/engine'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootQuietField, emptyDay, jumpToDay, standEnemy } from '@/testing'
import { type Build, chara, grant, listen, stripBuilds } from '@/testing/chara-fixtures'
import { runDodgeEffects } from './dodge'
import { everyFiveSeconds } from './five-seconds'

/**
 * Set anew by every openField, so a test that needs two players simply opens a second field over
 * the first.
 */
let runner: Runner

/**
 * Builds are stripped after the boot, so that only what a test grants can set off a row.
 * Invulnerability is lifted so that damage lands.
 */
async function openField(players = 1): Promise<void> {
  runner = await bootQuietField({ players })
  stripBuilds()
  stats().setInvulnerable(false)
}

beforeEach(() => openField())
// Spies sit on objects that tests share, such as Utils, so the originals must be back before the
// next test.
afterEach(() => vi.restoreAllMocks())

/** Replaces an operation, and returns its calls: the arguments after the player, and the seconds until each came. */
function watch<T extends object>(owner: T, operation: keyof T) {
  // Game time, not the wall clock, so the seconds agree with what the runner is told to run.
  const now = () => BattleProcessManager.Instance.getGameProcessTime()
  const start = now()
  // The tests keep this object and read it later, because it fills as the calls come in.
  const calls = { args: [] as unknown[][], seconds: [] as number[] }
  const record = (_player: number, ...args: unknown[]) => {
    calls.args.push(args)
    calls.seconds.push(now() - start)
  }
  // The recorder takes the operation's place and does none of its work. The tests see what was
  // asked for, not what became of it.
  Object.assign(owner, { [operation]: record })
  return calls
}

/**
 * One digit means within 0.05 seconds, close enough to tell strikes 0.15 seconds apart from one
 * another.
 */
const about = (seconds: number[]) => seconds.map((value) => expect.closeTo(value, 1))
const bless = (type: Bless, value: number) => {
  // Replaces the whole list, so a second call would not add to the first.
  stats()['run'].blessings = [new Map([[type, value]])]
}
const challenge = (type: DailyChallengeType) => {
  const data = new DailyChallengeData()
  data.initDataWithIds([type])
  stats()['run'].challenge = data
}
/**
 * A second call in the same test jumps to day 2 again. It still counts as a new morning, which the
 * tests of daily limits rely on.
 */
const nextMorning = () => {
  jumpToDay(2)
  emptyDay()
}
/**
 * Runs the table directly, so no game time passes and the clocks do not move.
 */
const fiveSecondsPass = () => runRows(everyFiveSeconds, chara().trigger)
const cast = () => chara()._afterAttackEffect(SkillType.Special, SkillRange.NONE)
const dodge = () => runDodgeEffects(chara().trigger)
/**
 * Works out the damage that leaves the given share: at 150 of 200 hp, a share of 0.1 deals 130 and
 * leaves 20.
 */
const hurtTo = (share: number, player = 0) =>
  chara(player).unsourcedDamaged(stats().getHp(player) - Math.floor(share * stats().getMaxHp(player)))

describe('the morning', () => {
  // Four seals stand beside the property that calls Dravok without any, which must not help a
  // player who has begun to collect. The pack has growth alone, and 3 doubled is 6.
  it.each<[string, Build, [MinionType, number][]]>([
    ['four seals', { [P.SUMMON_VICE_DRAVOK_ON_DAY_START]: 4, [P.SUMMON_VICE_DRAVOK_WITH_NO_SEAL]: 1 }, []],
    ['five seals', { [P.SUMMON_VICE_DRAVOK_ON_DAY_START]: 5 }, [[MinionType.VICE_DRAVOK, 1]]],
    [
      'a growing pack, doubled',
      { [P.SUMMON_DOG_NUM_FOREVER_ADD_ON_DAY_START]: 3, [P.SUMMON_DOUBLE_ON_DAY_START]: 1 },
      [[MinionType.DOGGY, 6]],
    ],
  ])('summons for %s', (_, build, expected) => {
    grant(build)
    const summons = watch(world(), 'createMinion')
    nextMorning()
    // The whole list is compared, so a call for no minions at all would fail the test too.
    expect(summons.args).toEqual(expected)
  })

  it.each([
    [0, MinionType.NORMAL],
    [1, MinionType.GUARD],
  ])('lets the war flag recruit by defence', (guards, type) => {
    // Read from the data, so the expected number holds whatever a recruit costs.
    const divisor = BattleConfigDataManager.Instance.getSkillData(SkillName.WAR_FLAG)!.getCustomParam(0)
    stats().buySkill(0, SkillName.WAR_FLAG, true, 1)
    // The half in 3.5 shows the order of the sum: doubled and then rounded down it makes 7,
    // rounded first only 6.
    grant({ [P.SKILL_131_SUMMON_DEFENCE_HALF]: 1, [P.SKILL_131_SUMMON_GUARD]: guards, [P.DEFENCE_ADD]: 3.5 * divisor })
    const summons = watch(world(), 'createMinion')
    nextMorning()
    expect(summons.args).toEqual([[type, 7]])
  })

  // In the first case 3 skeletons become 6 and 1 cat becomes 2, and the timed summons stay at 2.
  // In the second nothing comes in the morning, yet the timed ones are not doubled either.
  it.each<[string, Build, number[]]>([
    ['all of it', { [P.MINION_CREATE_9902_ON_DAY_START]: 3, [P.CREATE_CAT_ON_DAY_START]: 1 }, [6, 2, 2, 2]],
    ['nothing later, even when none came with it', {}, [2, 2]],
  ])('spends the blessing that doubles summons on %s', (_, build, counts) => {
    bless(Bless.DOUBLE_MINION_ON_FIRST_SUMMON, 1)
    grant({ ...build, [P.MINION_CREATE_9901_BY_SECOND]: 2 })
    const summons = watch(world(), 'createMinion')
    nextMorning()
    times(2, fiveSecondsPass)
    expect(summons.args.map(([, count]) => count)).toEqual(counts)
  })

  // With 1,000 coins both reach their limit: half of them would be 500, but the blessing stops at
  // 100.
  it.each<[string, () => unknown, number]>([
    ['an ability, up to its value', () => grant({ [P.GET_MONEY_BY_CUR_MONEY_ON_DAY_START]: 30 }), 30],
    ['a blessing, up to 100', () => bless(Bless.GET_MONEY_BY_CUR_MONEY_ON_DAY_START, 0.5), 100],
  ])('pays interest for %s', (_, own, interest) => {
    own()
    stats().tryChangeMoney(0, 1000)
    nextMorning()
    expect(stats().getCurMoney(0)).toBe(1000 + interest)
  })

  // A chance of 0.05 and 10 luck make 0.15, and the two rolls lie just on either side. The 50
  // loots are the sum of the prize table, 5 + 8 + 10 + 27.
  it.each([
    [0.149, 50],
    [0.151, 0],
  ])('adds luck to the chance of the lottery: a roll of %d drops %d loots', (rolled, loots) => {
    grant({ [P.CREATE_MONEY_ON_DAY_START]: 0.05, [P.LUCK_ADD]: 10 })
    vi.spyOn(Utils, 'randomWithRange').mockReturnValue(rolled)
    const drops = watch(world(), 'createLoot')
    nextMorning()
    expect(drops.args).toHaveLength(loots)
  })

  it('slows the enemies of a day that begins with 500 coins', () => {
    grant({ [P.ALL_ENEMY_SLOW_BY_MONEY_ON_DAY_START]: 0.3 })
    // The second morning adds one coin to the 499, so the limit itself is enough.
    const counts = [499, 1].map((coins) => {
      stats().tryChangeMoney(0, coins)
      nextMorning()
      return stats().getCountInOneDay(0, P.ALL_ENEMY_SLOW_BY_MONEY_ON_DAY_START)
    })
    expect(counts).toEqual([0, 1])
  })
})

describe('moving', () => {
  it('sends thunder along the path of a dash', async () => {
    grant({ [P.CREATE_THUNDER_BY_SPRINT]: 2 })
    const strikes = watch(world().shots, 'createThunderBullet')
    chara().sprint()
    await runner.run(2)
    // The points are noted at 0, 0.15 and 0.3 seconds. Each waits half a second for its first
    // strike and as long again for its second.
    expect(strikes.seconds).toEqual(about([0.5, 0.65, 0.8, 1, 1.15, 1.3]))
    const [first, second, third, ...again] = strikes.args.map(([place]) => (place as Vec2).x)
    // A rising x proves that the points were noted on the way. Taken all at the start, they would
    // be equal.
    expect(first < second && second < third).toBe(true)
    expect(again).toEqual([first, second, third])
  })

  it('heals each time a little over 1,000 units are covered, and forgets the excess', () => {
    grant({ [P.HEAL_BY_MOVE]: 4 })
    const heals = watch(stats(), 'heal')
    // Exactly 1,000 is not enough, and one more unit is. The 2,500 heal once, and the 1,500 left
    // over are dropped, or the last 999 would heal again.
    const counts = [1000, 1, 2500, 999].map((distance) => {
      chara().odometer.add(distance)
      chara().odometer.fireDueRows(chara().trigger)
      return heals.args.length
    })
    expect(counts).toEqual([0, 1, 2, 2])
  })

  it('gives a shield for each second of standing, and starts over after a step', async () => {
    grant({ [P.SHIELD_ADD_WHEN_NOT_MOVE]: 10 })
    const gains = watch(stats(), 'gainShield')
    // One shield comes after the first second, and the other 0.7 seconds are lost with the step.
    // Kept, they would bring the second shield within the next 0.9 seconds.
    await runner.run(1.7)
    runner.key(KeyCode.KEY_D, true)
    await runner.run(0.1)
    runner.key(KeyCode.KEY_D, false)
    await runner.run(0.9)
    expect(gains.args).toHaveLength(1)
    await runner.run(0.3)
    expect(gains.args).toHaveLength(2)
  })
})

describe('attacks and casts', () => {
  it('makes three waves in turn of one won roll, for a spear with both doublings', async () => {
    grant({
      [P.MELEE_ATTACK_HOLY_BO]: 1,
      [P.DOUBLE_MELEE_ATTACK_TRIGGER]: 1,
      [P.SKILL_204_MORE_MELEE_ATTACK_EFFECT]: 1,
    })
    const waves = watch(world().shots, 'createHolyBo')
    chara()._afterAttackEffect(SkillType.Special, SkillRange.MELEE, SkillName.SPEAR)
    await runner.run(1)
    // Each doubling adds one wave to the first, which makes three and not four, and they follow
    // 0.2 seconds apart.
    expect(waves.seconds).toEqual(about([0.2, 0.4, 0.6]))
  })

  it('counts the casts of a day', () => {
    grant({ [P.STUN_ALL_BY_SKILL_CAST_COUNT]: 3 })
    const stuns = watch(world(), 'stunToAllEnemies')
    // Casts 3 and 6 stun. Had the count of 8 lasted into the next day, its first cast would be the
    // ninth and stun a third time.
    times(8, cast)
    nextMorning()
    times(2, cast)
    expect(stuns.args).toHaveLength(2)
  })

  it('lets a cast count as weapon attacks, which do not do so again even when they count as casts', () => {
    grant({ [P.EMPTY_WEAPON_BY_SKILL]: 2, [P.WEAPON_SEEM_AS_SKILL]: 1, [P.CREATE_MONEY_BULLET_BY_WEAPON]: 1 })
    const coins = watch(world().shots, 'createMoneyBulletInDirection')
    cast()
    // One cast brings two weapon attacks, and each pays a coin and counts as a cast: 1 + 2 = 3. If
    // they set off the row again, this would not end.
    expect([coins.args.length, chara().today.skillCasts]).toEqual([2, 3])
  })

  it('fires another weapon, never the one that has just fired', async () => {
    grant({ [P.OTHER_WEAPON_ATTACK_BY_WEAPON_ATTACK]: 1 })
    const [own] = chara().getSkillCtrMap().keys()
    const volleys = watch(world(), 'createBullet')
    // The first attack names the only weapon, so no other is left to fire. The second names none,
    // which leaves that weapon free, and its volley is the single one expected.
    for (const skillId of [own, 0]) chara()._afterAttackEffect(SkillType.Main, SkillRange.NONE, skillId)
    await runner.run(0.5)
    expect(volleys.args.map(([skillId]) => skillId)).toEqual([own])
  })
})

describe('an event that counts several times', () => {
  it('multiplies the count of signs for a cast, but repeats the call for a dodge', () => {
    grant({
      [P.SKILL_TRIGGER_EFFECT_TRIGGER_MORE]: 1,
      [P.CRIT_SIGN_RANDOM_BY_SKILL]: 3,
      [P.DODGE_TRIGGER_MORE]: 1,
      [P.DODGE_RATE_HALF_BUT_EFFECT_DOUBLE]: 1,
      [P.DODGE_CREATE_OX_SIGN]: 3,
    })
    const signs = watch(world(), 'createSignToRandomEnemies')
    cast()
    dodge()
    // The cast makes one call for 3 × 2 signs. The dodge is doubled twice and makes four calls for
    // 3 each.
    expect(signs.args).toEqual([[6, EffectType.CRIT_SIGN], ...Array(4).fill([3, EffectType.OX_SIGN])])
  })

  it('is not counted again inside the table that it runs', () => {
    grant({ [P.DODGE_TRIGGER_MORE]: 1, [P.TRIGGER_ALL_5S_EFFECT_BY_DODGE]: 1, [P.EXPLODE_RANDOM_POS_BY_TIME]: 3 })
    const blasts = watch(world().shots, 'createExplodeBullet')
    dodge()
    // The dodge counts twice and runs the table twice, 3 blasts each time. If the count were also
    // passed into the table, there would be more than 6.
    expect(blasts.args).toHaveLength(6)
  })

  it('pays for dodges at most twice a second', async () => {
    grant({ [P.DODGE_TRIGGER_MORE]: 1, [P.DODGE_CREATE_COIN]: 5 })
    const drops = watch(world(), 'createExtraMoney')
    // The dodges come at 0, 0.4 and 0.6 seconds. The second is too early to be paid, and the third
    // is far enough from the first. Each payment is 5 × 2.
    for (const pause of [0.4, 0.2, 0]) {
      dodge()
      await runner.run(pause)
    }
    expect(drops.args.map(([count]) => count)).toEqual([10, 10])
  })
})

describe('the clocks', () => {
  it('make 300 strikes of a defence of 1,000', () => {
    grant({ [P.CREATE_THUNDER_BY_SECOND_ON_DEFENCE_NUM]: 1 })
    // Fixed here, so that the number of strikes depends on this defence alone and not on the
    // character's own.
    vi.spyOn(stats(), 'getDefence').mockReturnValue(1000)
    const strikes = watch(world().shots, 'createThunderBullet')
    fiveSecondsPass()
    expect(strikes.args).toHaveLength(300)
  })

  it.each([
    [11, [1, 0]],
    [12, [0, 1]],
  ])('go by the local time at %d o’clock', (hour, counts) => {
    grant({ [P.HOLY_BO_BY_TIME_BASE_SYSTEM_TIME]: 1, [P.FIRE_BALL_BY_TIME_BASE_SYSTEM_TIME]: 1 })
    const { clock } = engine.platform
    // Only the hour is changed. Noon is the border: the holy wave belongs to 11 and the fire ball
    // already to 12.
    const time = { ...clock.local(0), hour }
    vi.spyOn(clock, 'local').mockReturnValue(time)
    const calls = [watch(world().shots, 'createHolyBo'), watch(world().shots, 'createFireBall')]
    fiveSecondsPass()
    expect(calls.map(({ args }) => args.length)).toEqual(counts)
  })

  // Without potential there must be no call, not a call for 0. With 2 there is one call for both
  // balls.
  it.each([
    [0, []],
    [2, [[2]]],
  ])('ask for a fire ball for each potential, and for no volley without any: %d', (potential, volleys) => {
    grant({ [P.CREATE_FIRE_BALL_BY_TIME_BASE_ON_POTENTIAL]: 1 })
    vi.spyOn(stats(), 'getPotential').mockReturnValue(potential)
    const shots = watch(world().shots, 'createFireBall')
    fiveSecondsPass()
    expect(shots.args).toEqual(volleys)
  })

  it('summon after 25 seconds of the same day', async () => {
    grant({ [P.MINION_CREATE_9903_BY_SECOND]: 1 })
    // Ten seconds of the earlier day go by first. If they counted, the minion would come 15
    // seconds into the new day and not 25.
    await runner.run(10, 20)
    nextMorning()
    const summons = watch(world(), 'createMinion')
    await runner.run(26, 20)
    expect(summons.seconds.map(Math.round)).toEqual([25])
  })
})

describe('emotes', () => {
  // Number 40 is a multiple of 2, 5, 10 and 20 but not of 3. With the counts halved, the last two
  // rows need multiples of 5 and 10, so number 6 misses both.
  it.each<[number, Build, string[]]>([
    [40, {}, ['2nd', '5th', '10th', '20th']],
    [6, { [P.EMOJI_NEED_COUNT_HALF]: 1 }, ['2nd', '3rd', '5th']],
  ])('fire the rows that are due at number %d', (number, build, due) => {
    grant({
      ...build,
      [P.EMOJI_GET_SHIELD]: 1,
      [P.EMOJI_CREATE_OX_SIGN]: 1,
      [P.CREATE_MINI_STAR_BY_EMOJI]: 1,
      [P.EMOJI_CREATE_FLY_SHIELD]: 1,
      [P.EMOJI_GET_BLOCK]: 1,
    })
    const rows = {
      '2nd': watch(stats(), 'gainShield'),
      '3rd': watch(world(), 'createSignToRandomEnemies'),
      '5th': watch(world().shots, 'createMiniStar'),
      '10th': watch(world().shots, 'createFlyShieldBullet'),
      '20th': watch(stats(), 'blockSet'),
    }
    // One less than the number under test, because the emote itself is counted before the rows are
    // chosen.
    chara().today.emotes = number - 1
    chara().afterEmojiEffect()
    expect(Object.entries(rows).flatMap(([name, { args }]) => (args.length > 0 ? [name] : []))).toEqual(due)
  })

  // The end of the day is only pretended, so the field is otherwise as in the other tests, and the
  // heal would come if the rows ran.
  it('still taunt after the day’s end, and do nothing else', () => {
    grant({ [P.EMOJI_CREATE_TEXT]: 1, [P.EMOJI_HEAL]: 1 })
    vi.spyOn(BattleProcessManager.Instance, 'isGameProcessEnd').mockReturnValue(true)
    const taunts = listen(EventKey.CHARA_TAUNT)
    const heals = watch(stats(), 'heal')
    chara().afterEmojiEffect()
    expect([taunts.mock.calls.length, heals.args.length]).toEqual([1, 0])
  })
})

describe('damage taken', () => {
  it('drops hearts from 15% of the max hp on', () => {
    grant({ [P.CREATE_HEAL_HEART_BY_BIG_HURT]: 1 })
    // Of 200 hp, 15% is 30. The hit of 29.9 drops nothing and the hit of exactly 30 does.
    vi.spyOn(stats(), 'getMaxHp').mockReturnValue(200)
    const hearts = watch(world(), 'createHealHeart')
    for (const damage of [29.9, 30]) chara().dealDamagedEffect(damage)
    expect(hearts.args).toHaveLength(1)
  })

  it('heals a blessed player fully, once a day', () => {
    bless(Bless.RECOVER_ALL_WHEN_HP_LOW, 1)
    const isSaved = () => {
      // Lifted before each blow, so that a failed rescue cannot be mistaken for a blow that did
      // not land.
      stats().setInvulnerable(false)
      hurtTo(0.1)
      return stats().getPercentHp(0) === 1
    }
    // Two blows on the same day, and a third after the next morning: the second finds the blessing
    // used up.
    const today = [isSaved(), isSaved()]
    nextMorning()
    expect([...today, isSaved()]).toEqual([true, false, true])
  })

  it('darkens an eroded field after an enemy’s hit, with ten seconds between two nights', async () => {
    stats()['run'].erosion.set(CustomDifficultyType.HURT_DARK, 1)
    const enemy = await standEnemy(runner, { x: 100, y: 100 })
    const nights = vi.spyOn(world(), 'setNight')
    // Damage without an attacker must leave the field light, which is checked before the enemy
    // strikes.
    chara().dealDamagedEffect(1)
    expect(nights).not.toHaveBeenCalled()
    // The hits come at 0, 9 and 11 seconds. The second falls within the ten seconds, so three hits
    // bring two nights.
    for (const pause of [9, 2, 0]) {
      chara().dealDamagedEffect(1, enemy)
      await runner.run(pause, 20)
    }
    expect(nights).toHaveBeenCalledTimes(2)
  })

  it('is felt by the partner once, also when the attacker has died of it', async () => {
    await openField(2)
    const build = {
      [P.OTHER_HURT_SEEM_AS_SELF_HURT]: 1,
      [P.CREATE_FIRE_BO_BY_DAMAGED]: 1,
      [P.BE_DAMAGED_DAMAGE_BACK]: 1e6,
    }
    for (const player of [0, 1]) grant(build, { player })
    const enemy = await standEnemy(runner, { x: 100, y: 100 })
    const waves = vi.spyOn(world().shots, 'createFireBo').mockImplementation(() => {})
    chara().dealDamagedEffect(1, enemy)
    await runner.run(1)
    // Both players pass their hurt on to each other. One wave for each shows that the partner's
    // share does not come back to the first.
    expect([enemy.isDead(), waves.mock.calls.map(([player]) => player)]).toEqual([true, [0, 1]])
  })

  it('ends when it summons a minion and summoning hurts', () => {
    grant({ [P.CREATE_MINION_BY_DAMAGED]: 1, [P.UNSOURCED_DAMAGE_BY_SUMMON]: 1 })
    stats().setInvulnerable(true)
    // A hit summons a minion, the summon hurts, and that hurt could summon again. Such a circle
    // would overflow the stack, which shows up as a thrown error.
    expect(() => chara().dealDamagedEffect(1)).not.toThrow()
  })
})

describe('daily rules', () => {
  it('make a dodge cost 30% of the hp', () => {
    challenge(DailyChallengeType.DODGE_AND_BLOCK_HURT)
    dodge()
    expect(stats().getPercentHp(0)).toBeCloseTo(0.7, 1)
  })

  it('make a cast reload the weapon', () => {
    challenge(DailyChallengeType.SKILL_CAST_REDUCE_WEAPON_CD)
    const [weapon] = chara().getSkillCtrMap().values()
    chara().attack()
    // The attack must have started the reload, or a cooldown of 0 after the cast would prove
    // nothing.
    const before = weapon.getCd()
    cast()
    expect([before > 0, weapon.getCd()]).toEqual([true, 0])
  })

  it('make the character heal the enemies around it each second, by the rate of a healer', async () => {
    challenge(DailyChallengeType.ENEMY_HEAL_WAVE)
    const wave = BattleConfigDataManager.Instance.getEnemySkillData(SkillName.ENEMY_AREA_HEAL)!
    // A cooldown of 4 seconds would allow no heal in the time that follows, so the heals found
    // must come at the pace of one a second.
    vi.spyOn(wave, 'getAttackCooldown').mockReturnValue(4)
    const enemy = await standEnemy(runner, { x: 1080, y: 540 }, 101, 100)
    // Brought down to a tenth, so that the heals have room and are not cut off at full health.
    enemy._hp = 0.1 * enemy.getMaxHp()
    await runner.run(2.9)
    const healed = enemy.getCurHp() / enemy.getMaxHp() - 0.1
    // In 2.9 seconds two full seconds pass, hence twice the healer's rate, as a share of the
    // enemy's max hp.
    expect(healed).toBeCloseTo(2 * wave.getDamageRate(1), 3)
  })
})
