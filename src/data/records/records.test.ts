/*
 * Builds data records from config rows with a few columns replaced, from small rows written in
 * place or from the managers' tables, and compares their texts and numbers with literal values.
 * Before each test the mocks are restored and the start data is set up again. Chance is steered by
 * spying on Utils, and time by moving the clock that startData returns.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import {
  CtrlEffectType,
  CustomDifficultyType,
  LanguageType,
  LootType,
  PropertyType as P,
  TagType,
  UnlockConditionType,
} from '@/data/vocab'
import { BattleConfigDataManager, DataManager, LanguageManager, SDKManager } from '@/managers'
import { pretendBattle, startData } from '@/testing/data-fixtures'
import { BattleConfig } from '../config/battle-config'
import { CustomDifficultyData, EnemyData, LootData, PropertyData, SkillData, type SkillRow, TagData } from '.'

const GOOD = '#55FF5C'
const BAD = '#FF5555'
/**
 * The values are percentage points, one for each level, so 5 stands for 5% and not for a factor.
 */
const percentLine = (PropertyType: P, ...PropertyValues: number[]) =>
  new PropertyData({ PropertyType, PropertyValues, IsValuePercentage: true })
/**
 * Columns that a test doesn't name keep the values of the first skill row, so assert only on what
 * the test sets.
 */
const skill = (columns: Partial<SkillRow>) => new SkillData({ ...BattleConfig.SkillConfig[0], ...columns })

let started: ReturnType<typeof startData>
beforeEach(() => {
  // Spies of the previous test must be gone before startData runs, or it would still meet them.
  vi.restoreAllMocks()
  started = startData()
})

describe('property lines', () => {
  const damage = () => percentLine(P.DAMAGE_MULTI, 5, 10, 15)

  // The first column holds functions because the table is built while tests are collected, before
  // beforeEach has run. With values 5, 10 and 15, level 2 shows the step from 5% to 10%, level 1
  // has nothing to step from, and level 9 stays at 15%. The last case cuts the text at its first
  // "chance" to look at the number alone.
  it.each<[() => string, string]>([
    [() => damage().getDescStrByLevel(-1, 2, true), `DMG<color=${GOOD}> +5%\u00a0->\u00a0+10%</color>`],
    [() => damage().getDescStrByLevel(-1, 1, true, false), 'DMG +5%'],
    [() => damage().getDescStrByLevel(-1, 9, false, false), 'DMG +15%'],
    [() => damage().getDescStrByNum(-1, 3, true, false), 'DMG +10%\u00a0->\u00a0+15%'],
    [() => percentLine(P.DAMAGE_MULTI, 1 / 3).getDescStrByNum(0, 1, false, false), 'DMG +0.3333%'],
    [() => percentLine(P.DAMAGE_MULTI, -5).getDescStrByNum(0, 1), `DMG<color=${BAD}> -5%</color>`],
    [() => percentLine(P.DAMAGE_MULTI, -5).getDescStrByNum(0, 0), 'DMG<color=#DDFFFE> 0%</color>'],
    [
      () => percentLine(P.FIRE_BALL_EXPLODE_MORE, 60).getDescStrByNum(-1, 1).split('chance')[0],
      `<color=${GOOD}>60% </color>`,
    ],
  ])('writes case %#', (describeLine, expected) => {
    expect(describeLine()).toBe(expected)
  })

  it('colours a drawback by what it means for the player, and sets no blanks outside English', () => {
    LanguageManager.Instance.getLanguageType = () => LanguageType.GERMAN
    // The sign does not decide the colour: 5% more damage taken is a plus, yet a loss. The sign
    // also follows the opening tag directly, where the English lines have a blank.
    expect(percentLine(P.TAKEN_DAMAGE_MULTI, 5).getDescStrByNum(0, 1)).toContain(`<color=${BAD}>+5%</color>`)
  })

  it('scales percentages for the stats and keeps the last value beyond its levels', () => {
    // Level 0 gives nothing, and level 7 falls back to the third value, 15, scaled to 0.15.
    expect([0, 1, 2, 7].map((level) => damage().getPropertyValueByLevel(level))).toEqual([0, 0.05, 0.1, 0.15])
  })
})

describe('skills', () => {
  it('derives speeds and intervals, and fills only its own control effect', () => {
    const slow = skill({
      Duration: [1, 1.2],
      SkillWaveNum: [1, 4],
      MoveSpeed: [1, 2],
      CtrlEffectType: CtrlEffectType.SLOWDOWN,
      CtrlEffectValue: [0.2, 0.4],
    })
    // At level 2 the interval is 1.2 / 4 = 0.3. Level 3 has no control value and gives 0, and so
    // does the knock-back, because the row's effect is a slowdown.
    expect([
      slow.getOnceIntervalCooldown(2),
      slow.getMoveSpeed(2),
      slow.getSlowRate(2),
      slow.getSlowRate(3),
      slow.getBackPower(2),
    ]).toEqual([0.3, 160, 0.4, 0, 0])
  })
})

describe('unlocking', () => {
  it('sorts by condition, and keeps what is coming soon secret until it is unlocked', () => {
    // The condition weighs 4000 and its value adds 10.
    expect(
      skill({ UnlockConditionType: UnlockConditionType.WIN_GAME_NUM, UnlockConditionValue: 10 }).getUnlockSortWeight(),
    ).toBe(4010)
    const secret = skill({ SkillId: 145, UnlockConditionType: UnlockConditionType.COMING_SOON })
    expect([secret.getNameStr(), secret.getInfoStrWithLevels(), secret.canUnlocked()]).toEqual(['???', '???', false])
    // The same record object changes its answer, since it asks the profile each time instead of
    // remembering the lock.
    DataManager.Instance.unlockSkill(145)
    expect(secret.getNameStr()).toBe(LanguageManager.Instance.getText('skill_name_145'))
  })

  it('sends the player to the weapon of an evolution, which cannot be selected itself', () => {
    // With no ad provider the requirement speaks of a wait instead of an ad.
    vi.spyOn(SDKManager.Instance, 'hasAdProvider').mockReturnValue(false)
    const { Instance: tables } = BattleConfigDataManager
    const records = [tables.getSkillData(103), tables.getInventoryData(61031)]
    expect(records.map((record) => record?.getUnlockConditionInfo())).toEqual([
      'Select before a run, then wait 5 s',
      'Select its weapon before a run, then wait 5 s',
    ])
  })

  it('lists the follow-ups of repeated groups once', () => {
    const [group] = BattleConfig.RoleUnlockGroupId
    // The repeated group counts once, and 9999 adds no modules.
    expect(skill({ UnlockGroupIds: [group.GourpId, 9999, group.GourpId] }).getUnlockModuleIds()).toEqual(
      group.ModuleIds,
    )
  })

  it('searches rules and names without their markup, and without what each level brings', () => {
    const talent = BattleConfigDataManager.Instance.getModuleData(101)
    // The search ignores case. "color" occurs only inside tags, which are stripped, and an empty
    // search matches everything.
    expect(['atk +4%', 'color', ''].map((search) => talent?.hasSearchStr(search))).toEqual([true, false, true])
    const weapon = BattleConfigDataManager.Instance.getSkillData(101)
    expect(weapon?.getInfoStrWithLevels()).toContain('by level')
    expect(weapon?.hasSearchStr('by level')).toBe(false)
  })
})

it('repeats the last line of a tag for every three beyond it', () => {
  const lines = [2, 4, 6].map((NeedNum) => ({
    NeedNum,
    PropertyType: P.ATTACK_ADD,
    PropertyValues: [NeedNum],
    IsValuePercentage: false,
  }))
  // Each line's only value equals its need, so the numbers read back below tell which lines are
  // active.
  const tag = new TagData({ TagType: TagType.BURN, TagProperties: lines })
  const active = (count: number) => tag.getActiveProperties(count).map((line) => line.getPropertyValueByLevel(1))
  expect([1, 4, 8, 9, 12].map(active)).toEqual([[], [2, 4], [2, 4, 6], [2, 4, 6, 6], [2, 4, 6, 6, 6]])
  // A fourth threshold doesn't exist, so its need is the unreachable 99.
  expect([tag.getTagNeedNum(3), tag.getTagNeedNum(4), tag.isLastLevel(3)]).toEqual([6, 99, true])
})

it('caps an Erosion option at its last value and writes a loss with a minus', () => {
  const option = new CustomDifficultyData({
    ...BattleConfig.CustomDifficultyConfig[0],
    CustomDifficultyType: CustomDifficultyType.CHARA_MAX_HP_REDUCE,
    Values: [0, 5, 12, 20],
  })
  // The count is an index into Values: 2 picks 12, and 9 is held at the last entry, 20. Both are
  // then scaled by 0.01.
  expect([0, 2, 9].map((count) => option.getValue(count))).toEqual([0, 0.12, 0.2])
  expect(option.getDescStr(9)).toContain('<color=#B377FF> -20% </color>')
})

it('draws the same two gifts and four handicaps all day, and others the next', () => {
  const draw = () => DataManager.Instance.getDailyChallengeData()
  const today = draw().getChallengeIds()
  // The hundreds of an id tell its kind, 1 for gifts and 2 for handicaps. Going through a Set
  // proves that the six are distinct.
  expect([...new Set(today)].map((id) => Math.floor(id / 100))).toEqual([1, 1, 2, 2, 2, 2])
  // Two blocks, each framed by dashed lines: two gifts make four lines and four handicaps make
  // six.
  expect(
    draw()
      .getChallengeStr()
      .split('\n')
      .map((line) => line.includes('-----')),
  ).toEqual([true, false, false, true, true, false, false, false, false, true])
  // The clock counts in milliseconds, so this is one second, and the later step is a full day.
  started.platform.clock.advance(1000)
  expect(draw().getChallengeIds()).toEqual(today)
  started.platform.clock.advance(24 * 3600 * 1000)
  expect(draw().getChallengeIds()).not.toEqual(today)
})

it('gives an enemy every skill once and draws only weighted combos', () => {
  const SkillList = [
    { SkillCombo: '9', SkillWeight: 0 },
    { SkillCombo: '3|7|3', SkillWeight: 1 },
    { SkillCombo: '', SkillWeight: 5 },
    { SkillCombo: '7', SkillWeight: 3 },
  ]
  const enemy = new EnemyData({ ...BattleConfig.EnemyConfig[0], SkillList })
  const comboAt = (draw: number) => {
    // Spying again on the same method only replaces the returned draw.
    vi.spyOn(Utils, 'randomIntegerWithRange').mockReturnValue(draw)
    return enemy.getRandSkillCombo()
  }
  // Combos of weight 0 still count here, so 9 is listed, while the empty combo adds no id.
  expect(enemy.getSkillIds()).toEqual([9, 3, 7])
  // Weights 1 and 3 remain in play, so a draw of 1 takes the first combo and 2 to 4 the second. If
  // the empty combo were kept with its weight of 5, a draw of 2 would land on it.
  expect([0, 1, 2, 4].map(comboAt)).toEqual([[3, 7, 3], [3, 7, 3], [7], [7]])
})

it('compounds the heart bonuses of two players', () => {
  pretendBattle({ stats: { getPropertyValueByType: (player) => [0.5, 1][player] } })
  // No replacement is given, so the real pick still runs and only its arguments are recorded.
  const pick = vi.spyOn(Utils, 'randomPickWithWeight')
  new LootData({
    LootId: 1,
    LootList: [LootType.EXP, LootType.HP].map((type) => ({ LootType: type, AssetId: 1, Count: 1, Weight: 10 })),
  }).getRealLoot()
  // Hearts weigh 10 * 1.5 * 2 = 30; adding the bonuses would give 25. Experience keeps its 10.
  expect([...(pick.mock.calls[0][0] ?? [])].map(([, weight]) => weight)).toEqual([10, 30])
})
