import { beforeEach, expect, it, vi } from 'vitest'
import { PropertyData } from '@/data/records'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { has, healAmount, valueOf, worthOf } from '@/effects'
import { BattleConfigDataManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { bootQuietField } from '@/testing'
import { grant, stripBuilds } from '@/testing/chara-fixtures'

const GOOD = '#55FF5C'
const BAD = '#FF5555'
const NEUTRAL = '#DDFFFE'
const stats = () => CharaDataManager.Instance
const current = (color: string, value: string) => ` (Current:<color=${color}> ${value} </color>)`

beforeEach(async () => {
  await bootQuietField()
  stripBuilds()
})

it.each<[type: P, value: number, situation: () => void, ending: string]>([
  [P.EXPLODE_DAMAGE_MULTI_FOR_EACH_DEFENCE, 4, () => grant({ [P.DEFENCE_ADD]: 10 }), current(GOOD, '+40%')],
  [P.DAMAGE_ADD_BY_DEFENCE, 80, () => grant({ [P.DEFENCE_ADD]: 10 }), current(GOOD, '+8')],
  [P.SKILL_135_DEFENCE_DAMAGE, 50, () => grant({ [P.DEFENCE_ADD]: 7 }), current(GOOD, '3')],
  [P.CRIT_CAN_BE_EFFECTED_BY_SPEED, 1, () => grant({ [P.SPEED_MULTI]: 0.3 }), current(GOOD, '+30%')],
  [P.HEAL_BY_LUCK, 10, () => grant({ [P.LUCK_ADD]: 0.5 }), current(GOOD, '15%')],
  [P.HEAL_BY_LUCK, 10, () => grant({ [P.LUCK_ADD]: 0.5, [P.LUCK_RATE_DOUBLE]: 1 }), current(GOOD, '30%')],
  [P.WIN_BY_LUCK_ON_DAY_END, 0.2, () => {}, current(NEUTRAL, '0%')],
  [P.WIN_BY_LUCK_ON_DAY_END, 0.2, () => grant({ [P.LUCK_ADD]: 10 }), current(GOOD, '2%')],
  [P.ALL_WEAPON_BASE_CD_TIME_MULTI_FOR_EACH_WEAPON, 10, () => {}, current(NEUTRAL, '+0%')],
  [
    P.ALL_WEAPON_BASE_CD_TIME_MULTI_FOR_EACH_WEAPON,
    10,
    () => stats().buySkill(0, SkillName.MACE, true),
    current(BAD, '+10%'),
  ],
  [
    P.DAMAGE_TAKEN_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START,
    1,
    () => stats().addForeverChangedValue(0, P.DAMAGE_TAKEN_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START, 0.12),
    current(BAD, '12%'),
  ],
])('effect %i of %i %% shows what it gives, but only for a player', (PropertyType, value, enter, ending) => {
  enter()
  const line = new PropertyData({ PropertyType, PropertyValues: [value], IsValuePercentage: true })
  expect(line.getDescStrByNum(0, 1).slice(-ending.length)).toBe(ending)
  expect(line.getDescStrByNum(-1, 1)).not.toContain('Current')
})

it.each<[SkillName, () => void, string]>([
  [SkillName.WAR_FLAG, () => grant({ [P.DEFENCE_ADD]: 12 }), current(GOOD, '2')],
  [SkillName.CRISTAL_BALL, () => grant({ [P.SPEED_MULTI]: -0.1 }), current(BAD, '+-10%')],
  [
    SkillName.GOLD_DAGGER,
    () => vi.spyOn(BattleProcessManager.Instance, 'getCurDayCount').mockReturnValue(0),
    current(NEUTRAL, '+0'),
  ],
])('weapon %i shows what its special effect gives', (name, enter, ending) => {
  enter()
  const weapon = BattleConfigDataManager.Instance.getSkillData(name)
  expect(weapon?.getInfoStr(0)).toBe(weapon?.getInfoStr() + ending)
})

it('counts whole strikes for a line without a percent sign', () => {
  grant({ [P.DEFENCE_ADD]: 9 })
  const PropertyType = P.CREATE_THUNDER_BY_SECOND_ON_DEFENCE_NUM
  const line = new PropertyData({ PropertyType, PropertyValues: [0.5], IsValuePercentage: false })
  expect(line.getDescStrByNum(0, 1)).toContain(current(GOOD, '+5'))
})

it('gives what it shows, and the types refuse to read less than that', () => {
  grant({ [P.HEAL_BY_LUCK]: 0.1, [P.SKILL_135_DEFENCE_DAMAGE]: 0.5, [P.LUCK_ADD]: 0.5, [P.DEFENCE_ADD]: 10 })
  expect(worthOf(0, P.HEAL_BY_LUCK)).toBeCloseTo(0.15)
  expect(worthOf(0, P.SKILL_135_DEFENCE_DAMAGE)).toBe(5)
  // @ts-expect-error -- a formula
  has(P.HEAL_BY_LUCK, healAmount)
  // @ts-expect-error -- grows with the defence
  expect(valueOf(0, P.SKILL_135_DEFENCE_DAMAGE)).toBe(0.5)
})
