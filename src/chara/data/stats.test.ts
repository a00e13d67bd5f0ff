/*
 * Checks the arithmetic that turns a build into stats, reading the results for player 0 through
 * the shared character data manager. A case starts from a booted field with bare builds, grants or
 * buys effects, and compares the numbers that come out. The first group covers how items, talents,
 * tags and run-long changes add up, the second the caps, floors and order of operations in the
 * finished formulas. Because the managers are shared, what one case grants has to be stripped
 * before the next one reads anything.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { PropertyType as P, SkillRange, TagType } from '@/data/vocab'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'
import { bootQuietField } from '@/testing'
import { type Build, grant, stripBuilds } from '@/testing/chara-fixtures'

/**
 * Looks the instance up on each call, because the table below is built while tests are collected,
 * before `beforeEach` has booted anything.
 */
const stats = () => CharaDataManager.Instance

beforeEach(async () => {
  await bootQuietField()
  // Has to follow the boot, so that builds left by it are emptied too. The expected numbers assume
  // that nothing but the granted effects counts.
  stripBuilds()
})

describe('the summed build', () => {
  it('takes a talent at its level and an ability once for each copy', () => {
    const [line] = BattleConfigDataManager.Instance.getModuleData(101)?.getProperties() ?? []
    stats().upgradeModule(0, 101, true, 3)
    expect(stats().getPropertyValueByType(0, line.getPropertyType())).toBe(line.getPropertyValueByLevel(3))
    // Three copies of +4 luck give 12, so a bought item is multiplied by its copies.
    stats().buyInventory(0, grant({ [P.LUCK_ADD]: 4 }), true, 3)
    expect(stats().getLuck(0)).toBe(12)
  })

  it('halves each loss, not the sum', () => {
    grant({ [P.LUCK_ADD]: 10 })
    // The loss of 10 shrinks to 5 before it is added: 10 - 5 = 5. Halving the finished sum of 0
    // would give 0.
    grant({ [P.LUCK_ADD]: -10, [P.NEGATIVE_VALUE_HALF]: 1 })
    expect(stats().getLuck(0)).toBe(5)
  })

  it('counts an item once for each tag, raises only tags that are held, and pays their bonuses', () => {
    stats().buyInventory(0, grant({}, { tags: [TagType.BURN] }), true, 3)
    expect(stats().getBurnDamageMulti(0)).toBe(0)
    // The three copies hold the burn tag once, so the count becomes 1 + 2 = 3 and not 5. Poison
    // stays at 0 because a tag nobody holds is not raised.
    grant({ [P.TAG_COUNT_ALL_ADD]: 2 })
    expect(stats().getTagNum(0, TagType.BURN)).toBe(3)
    expect(stats().getTagNum(0, TagType.POISON)).toBe(0)
    expect(stats().getBurnDamageMulti(0)).toBeGreaterThan(0)
  })

  it('scales run-long losses as it scales gains', () => {
    grant({ [P.FOREVER_EFFECT_MULTI]: 0.5 })
    // The stored change is -0.02 * 1.5 = -0.03, so 100 damage becomes 97.
    stats().addForeverChangedValue(0, P.DAMAGE_MULTI_FOREVER_BY_SPRINT, -0.02)
    expect(stats().calculateDamage(0, 100)).toBeCloseTo(97)
  })
})

describe('final stats', () => {
  // Each row reads its stat through a function, so the value is taken after the build is granted
  // and not while the table is written.
  it.each<[string, Build, () => number, number]>([
    ['a bare build leaves damage alone', {}, () => stats().calculateDamage(0, 20), 20],
    [
      'the flat bonus is rounded down, then multiplied',
      { [P.DAMAGE_ADD]: 2.7, [P.DAMAGE_MULTI]: 0.5 },
      () => stats().calculateDamage(0, 20),
      33,
    ],
    ['defence 36 takes three quarters', { [P.DEFENCE_ADD]: 36 }, () => stats().calDefenceEffect(0), 0.75],
    ['defence -12 stays finite', { [P.DEFENCE_ADD]: -12 }, () => stats().calDefenceEffect(0), -11],
    ['defence -30 does not turn into protection', { [P.DEFENCE_ADD]: -30 }, () => stats().calDefenceEffect(0), -11],
    ['cooldown 60', { [P.COOLDOWN_ADD]: 60 }, () => stats().calCdEffect(0), 0.75],
    ['cooldown -20', { [P.COOLDOWN_ADD]: -20 }, () => stats().calCdEffect(0), -0.5],
    ['dodge is capped', { [P.DODGE_ADD]: 2 }, () => stats().getDodgeRate(0), 0.5],
    ['nobody dodges everything', { [P.DODGE_ADD]: 2, [P.DODGE_RATE_MAX_ADD]: 1 }, () => stats().getDodgeRate(0), 0.99],
    [
      'critical chance above its cap spills into damage',
      { [P.CRIT_RATE_ADD]: 0.9, [P.CRIT_LIMIT_CHANGE]: 0.6, [P.CRIT_OVERFLOW_CHANGE_TO_CRIT_DAMAGE_ADD]: 1 },
      () => stats().getCritDamageRate(0),
      1.8,
    ],
    [
      'hp bonuses count twice, the base once',
      { [P.MAX_HP_ADD]: 10, [P.MAX_HP_MULTI]: 0.25, [P.DOUBLE_MAX_HP_BOUNCE]: 1 },
      () => stats().getMaxHp(0),
      180,
    ],
    ['max hp never falls below 1', { [P.MAX_HP_MULTI]: -3 }, () => stats().getMaxHp(0), 1],
    [
      'an absent partner lends no hp',
      { [P.SAME_MAX_HP_TO_OTHER]: 1, [P.MAX_HP_ADD]: -50 },
      () => stats().getMaxHp(0),
      50,
    ],
    [
      'what grows with defence follows a swap',
      { [P.ATK_DEF_SWAP]: 1, [P.DAMAGE_ADD_BY_DEFENCE]: 1 },
      () => stats().getCalDamageAdd(0),
      10,
    ],
    [
      'standing drains a restless player',
      { [P.RECOVER_HP_ADD]: 3, [P.RECOVER_MULTI_BY_MOVE_BUT_MINUS_WHEN_STAND]: 1 },
      () => stats().getRecoveryHp(0),
      -3,
    ],
    [
      'a status never ticks faster than 0.01 s',
      { [P.BLEED_INTERVAL_TIME_REDUCE_RATE]: 2 },
      () => stats().getBleedIntervalTime(0),
      0.01,
    ],
  ])('%s', (_name, build, read, expected) => {
    grant(build)
    expect(read()).toBeCloseTo(expected)
  })

  it('gives one volley an extra wave for 49 pickups', () => {
    grant({ [P.WAVE_ADD_BY_COLLECT_MONEY]: 2 })
    for (let i = 0; i < 49; i++) stats().addCountInOneDay(0, P.WAVE_ADD_BY_COLLECT_MONEY)
    // Reads twice on purpose: the first volley spends the 49 pickups and gets 2 waves, the second
    // finds the count gone and gets 0.
    expect([0, 0].map(() => stats().getWaveAddNum(0, SkillRange.RANGE))).toEqual([2, 0])
  })
})
