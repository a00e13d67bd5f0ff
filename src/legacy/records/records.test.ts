/*
 * Checks the records by their results, with expected values worked out by hand. The first two
 * tests need no game state. Those in the battle group boot a field and drop the legacy singleton
 * before each test, so buffs and evolved skills do not carry over. Where a value depends on the
 * player or on kills, spies supply it, and they are undone after each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { Logger } from '@/core/logger'
import { EventResultType, EventUnlockType, InstanceType, MapType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, GameManager } from '@/managers'
import { bootQuietField } from '@/testing'
import { LegacySkillName, LegacyProperty as P, SkillContainsType, BuffType as Type } from '../compat/vocab'
import { BattleObjectManager999 } from '../factory'
import { buildBuff } from './buffs/buff-table'
import type { BuffRow } from './buffs/common-buff-data'
import * as records from './index'

const { DFloat, DVec3 } = records
const stats = () => CharaDataManager.Instance
/**
 * Goes through `buildBuff`, so the type also has to lead to the right class. `more` is spread last
 * and adds columns such as `ImpactProperty` or `SpecialParam`.
 */
const buff = (SkillBuffType: Type, Params: number[], more: BuffRow = {}) =>
  buildBuff({ SkillBuffType, Params, ...more })

afterEach(() => void vi.restoreAllMocks())

it('fixed-point numbers round once, ties upwards', () => {
  // In thousandths: 100 + 200 is exactly 300; -1062.5 is a tie and goes up to -1062; 1 times 500
  // leaves half a thousandth, a tie that goes up to 1; and 0.0004 is already 0 before it is
  // subtracted.
  const results = [
    new DFloat(0.1).add(0.2),
    new DFloat(-1.0625),
    new DFloat(1.234).mul(new DFloat(5.678)),
    new DFloat(0.001).mul(0.5),
    new DFloat(1).div(3),
    new DFloat(1).sub(0.0004),
  ]
  expect(results.map((result) => result.getNum())).toEqual([0.3, -1.062, 7.007, 0.001, 0.333, 1])
  // 2.0004 lands on the same thousandth as 2, so the two compare as equal.
  expect([2.0004, 1, 3].map((other) => new DFloat(2).compare(new DFloat(other)))).toEqual([0, 1, -1])
  expect(new DVec3(new DVec3({ x: 1, y: 1 })).normalize().getVec3()).toEqual({ x: 0.707, y: 0.707, z: 0 })
  expect(new DVec3().normalize().getVec3()).toEqual({ x: 0, y: 0, z: 0 })
})

it('the older text table begins with its families in order', () => {
  const entries = Object.entries(records.LanguageConfig)
  // Each key is the source of a regular expression and each number the length of an unbroken run
  // of entries. The lookahead keeps the `battle_home_` keys out of the wider battle family.
  const families = Object.entries({
    common_: 44,
    game_: 11,
    main_: 5,
    prepare_: 3,
    title_ui_: 2,
    day_end_: 9,
    battle_home_: 16,
    'battle_(?!home)': 41,
    '(chara_|select_skill|loading_tip|sold_out)': 7,
    property_name_: 26,
    property_type_: 194,
    'tag_type_\\d': 26,
    tag_type_bg_color_: 26,
    tag_type_text_color_: 26,
    module_name_: 72,
  })
  const expected = families.flatMap(([start, count]) => Array(count).fill(expect.stringMatching(`^${start}`)))
  // 508 is the sum of the counts above, so a changed count has to change it too.
  expect(entries.slice(0, 508).map(([key]) => key)).toEqual(expected)
  expect(entries.filter(([, text]) => text === '')).toHaveLength(7)
  // No key may end in `_safe`, and no text may hold a colour tag or a one-character placeholder
  // other than {1}.
  expect(entries.filter(([key, text]) => key.endsWith('_safe') || /<color|\{[^1]\}/.test(text))).toEqual([])
})

describe('in a battle', () => {
  beforeEach(async () => {
    await bootQuietField()
    BattleObjectManager999.clearInstance()
  })

  // Parameters are in thousandths, so 10 is 0.01. Level 4 counts 3 level-ups, worth 0.03; 9 hurts
  // would give 0.09 but stop at 0.05; 60 lost percent give 0.6. With 500 and a third parameter of
  // 0, health of 0.4 is not above 0.5, so the buff is worth 0; without the third parameter it has
  // to be below, and it is.
  it.each<[keyof typeof Type, number[], number]>([
    ['PROPERTY_UP', [], 0],
    ['PROPERTY_UP_BY_LEVEL_UP', [10, 50], 0.03],
    ['PROPERTY_UP_BY_HURT', [10, 50], 0.05],
    ['RECOVER_UP_BY_LOST_HP', [10, 900], 0.6],
    ['LEVEL_UP_RECOVER_HP', [P.BACK_POWER_UP, 500, 100], 1.1],
    ['DAMAGE_UP_BY_EVASION', [500], 0.1],
    ['DAMAGE_UP_BY_BACK_POWER', [500], 0.25],
    ['EXTRA_DAMAGE_BY_MAX_HP', [100], 20],
    ['ROLE_PROPERTY', [300, 101], 0.3],
    ['ROLE_PROPERTY', [300, 102], 0],
    ['EXTRA_PROPERTY_BY_HP_RANGE', [100, 500, 0], 0],
    ['EXTRA_PROPERTY_BY_HP_RANGE', [100, 300, 0], 100],
    ['EXTRA_PROPERTY_BY_HP_RANGE', [100, 500], 100],
    ['BATTLE_FLAG', [7], 7],
    ['BATTLE_BUFF_SHIFT', [7], 7],
  ])('a buff %s with %j is worth %d', (type, params, worth) => {
    const state = { getLevel: 4, getHurtTime: 9, getPercentHp: 0.4, getDodgeRate: 0.2, getMaxHp: 200 }
    for (const [name, value] of Object.entries(state))
      vi.spyOn(stats(), name as keyof typeof state).mockReturnValue(value)
    // Supplies the 0.5 of back power that two rows read: half of it is 0.25, and
    // LEVEL_UP_RECOVER_HP gives (0.5 + 1.5) * 0.5 + 0.1 = 1.1. The 1.5 is added because the buff
    // below impacts CRITICAL_DAMAGE.
    BattleObjectManager999.Instance.stats.addBuff(buff(Type.PROPERTY_UP, [500], { ImpactProperty: P.BACK_POWER_UP }))
    expect(buff(Type[type], params, { ImpactProperty: P.CRITICAL_DAMAGE }).getProperty()).toBeCloseTo(worth)
  })

  // A step takes 30 kills. 59 kills make one step; 300 make ten, which the cap of 20 percent cuts
  // to four steps of 5, and the cap of 30 to three steps of 10. Two special values instead of
  // three leave the buff at 0.
  it.each([
    ['17;5;20', 59, 0.05, 1],
    ['17;5;20', 300, 0.2, 4],
    ['17;10;30', 300, 0.3, 3],
    ['17;5', 300, 0, 0],
  ])('the kill buff "%s" gives after %i kills %d', (SpecialParam, kills, worth, steps) => {
    const complaints = vi.spyOn(Logger, 'error')
    // Answers for kill type 88 alone, so the test fails if the second parameter is not passed on.
    vi.spyOn(BattleProcessManager.Instance, 'getKilledEnemyNumByType').mockImplementation((type) =>
      type === 88 ? kills : 0,
    )
    const record = new records.BuffKillEnemyPropertyUpData({ Params: [30, 88], SpecialParam })
    expect([record.getProperty(), record.getAddTimes()]).toEqual([worth, steps])
    expect(complaints).toHaveBeenCalledTimes(steps === 0 ? 1 : 0)
  })

  it('buffs word themselves, and read their special parameters', () => {
    expect(buff(Type.PROPERTY_UP, [70], { ImpactProperty: P.DAMAGE_UP }).getDesc()).toBe('Damage +7%')
    expect(buff(Type.PROPERTY_UP, [3000], { ImpactProperty: P.BASE_HP_UP }).getSimpleDesc()).toBe('Max HP+3')
    expect(buff(Type.STICK_CLAP_SKILL, [300, 2]).getBuffParam()).toEqual([0.3, 0.002, 300, 2])
    const subSkills = buff(Type.ATTACK_SUB_SKILL, [], { SpecialParam: '11;12;13;14;15;16' })
    // Levels -1 and 1 both take the first entry, level 0 the sixth, and level 7 runs past the list
    // and gives 0.
    expect([-1, 1, 3, 0, 7].map((level) => subSkills.getSubSkillIdByLevel(level))).toEqual([11, 11, 13, 16, 0])
    // Blanks and trailing letters around a number do not spoil it.
    expect(buff(Type.EQUIP_INIT_SKILL, [], { SpecialParam: '4; 5x' }).getSpecialParamList()).toEqual([4, 5])
    const flag = new records.BattleFlagBuffData({ SpecialParam: '10;1.5;30' })
    expect([flag.getDuration(), flag.getEffectScale(), flag.getCdTime()]).toEqual([10, 1.5, 30])
    const main = new records.EquipMainBuffData({ Params: [500] }, records.EquipType.FLAG, P.SCALE_UP, 2)
    expect([main.getPropertyType(), main.getFlagPropertyType(), main.getProperty()]).toEqual([
      P.BATTLE_FLAG,
      P.SCALE_UP,
      2.5,
    ])
  })

  it('an Ex buff belongs to the skill that evolved first', () => {
    const { stats: legacyStats, config } = BattleObjectManager999.Instance
    config.add({ id: LegacySkillName.BOW, isEx: true })
    // The order counts: BOW evolves first, and with only two evolved skills the sixth place is
    // empty, which gives group 0.
    for (const skill of [LegacySkillName.BOW, LegacySkillName.AXE]) legacyStats.evolve(skill)
    const [first, sixth] = [buff(Type.FIRST_EX_DAMAGE_UP, []), buff(Type.SIXTH_EX_DAMAGE_UP, [])]
    expect([first.getSkillGroupId(), sixth.getSkillGroupId()]).toEqual([LegacySkillName.BOW, 0])
    expect(sixth.getSkillContainsType()).toBe(SkillContainsType.ONLY_EX)
  })

  it('challenges word their parameters by type, and keep the first task', () => {
    const { TIANGANG, JIBAN, ZEICHAO } = records.ChallengeBuffType
    // Param2 is left out and so reads as 0: TIANGANG words 150 as 15 next to that 0, while the
    // other two word the count of set parameters.
    const numbers = (BuffType: number) =>
      new records.ChallengeBuffData({ BuffType, Param1: 150 }).getBuffDesc().match(/\d+/g)
    expect([TIANGANG, JIBAN, ZEICHAO].map(numbers)).toEqual([['15', '0'], ['2'], ['1']])
    const row = { InstanceId: 1, InstanceType: InstanceType.MAIN, MapType: MapType.ROOM, ExpTempId: 1, DayIds: [] }
    const Tasks = [{ TaskType: 1, Param1: 40, Param2: 60 }, { Param1: 1 }]
    expect(new records.InstanceChallengeData({ ...row, Tasks }).getChallengeTask()?.getTaskDesc()).toBe(
      'Kill 40 enemies in 60 s',
    )
    expect(new records.InstanceChallengeData({ ...row, Tasks: [] }).getParamNum(0)).toBe(0)
  })

  it('an event refuses what cannot be paid, and takes its costs', () => {
    const Results = [
      { EventResultType: EventResultType.CHANGE_MONEY, EventResultParams: [-50] },
      { EventResultType: EventResultType.CHANGE_HP, EventResultParams: [-30] },
    ]
    const Options = [{ Results }, { Results, UnlockType: EventUnlockType.ROLE_PARADAN }]
    // Both stages have id 1 and the first has no options, so the checks below work only if the
    // later stage wins.
    const event = new records.EventData({ EventId: 1, Stages: [{ StageId: 1 }, { StageId: 1, Options }] })
    // Money and health are set by applying the difference from their present value. The last call
    // therefore leaves 60 and 31, from which the costs below are taken.
    const refusalWith = (money: number, hp: number) => {
      stats().tryChangeMoney(0, money - stats().getCurMoney(0))
      stats().changeHp(0, hp - stats().getHp(0))
      return event.checkFitCondition(1, 1)
    }
    const refusals = [refusalWith(40, 30), refusalWith(60, 30), refusalWith(60, 31)]
    expect(refusals).toEqual(['Insufficient Coin', 'Insufficient HP', ''])
    // The costs are affordable by now, so this refusal can come only from the lock.
    expect(event.checkFitCondition(1, 2)).toMatch(/paladin/)

    // One false answer for each of the option's two results, so the first `dealOption` changes
    // nothing. The second meets the real state and leaves 60 - 50 = 10 and 31 - 30 = 1.
    vi.spyOn(GameManager.Instance, 'isInBattle').mockReturnValueOnce(false).mockReturnValueOnce(false)
    event.dealOption(1, 1)
    event.dealOption(1, 1)
    expect([stats().getCurMoney(0), stats().getHp(0)]).toEqual([10, 1])
  })
})
