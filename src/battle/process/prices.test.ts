/*
 * Checks what skills and abilities cost, and how far they can be levelled, in pretended battles.
 * Each case sets up its situation with pretendBattle and then asks a record made from a real
 * config row whose price is overwritten, so the base price is known. The expected figures still
 * depend on the rates in the battle constants.
 */
import { beforeAll, expect, it } from 'vitest'
import { BattleConfig } from '@/data/config/battle-config'
import { InventoryData, type InventoryRow, SkillData } from '@/data/records'
import {
  InstanceDifficulty as Difficulty,
  CustomDifficultyType as Erosion,
  InstanceType,
  PropertyType as P,
  TagType,
} from '@/data/vocab'
import { GameManager } from '@/managers'
import { pretendBattle, type Situation, startData } from '@/testing/data-fixtures'

/**
 * MaxNum 0 keeps the surcharge for held copies on, since only a maximum of 1 switches it off. The
 * columns are spread last so that a case can override both defaults.
 */
const ability = (columns: Partial<InventoryRow> = {}) =>
  new InventoryData({ ...BattleConfig.InventoryConfig[0], Price: 10, MaxNum: 0, ...columns })
const skill = (id = 101) =>
  new SkillData({ ...BattleConfig.SkillConfig.filter((row) => row.SkillId === id)[0], Price: [10, 20] })

// The two factories read BattleConfig when a test calls them, which is after this has run.
beforeAll(() => {
  startData()
})

// The boss rush row has the same unrefreshed mini-game shop as the row that expects 19, but gets
// no opening discount and stays at 24.
it.each<[string, number, Situation, number]>([
  ['a further skill', 1, { day: 3, skillsOwned: 2 }, 24],
  ['after a mini-game', 1, { day: 3, skillsOwned: 2, miniGameRefreshes: 0 }, 19],
  ['after a mini-game and a refresh', 1, { day: 3, skillsOwned: 2, miniGameRefreshes: 1 }, 24],
  ['in the boss rush', 1, { day: 3, skillsOwned: 2, miniGameRefreshes: 0, instanceType: InstanceType.BOSS_RUSH }, 24],
  [
    'an endless upgrade',
    2,
    { day: 16, skillsOwned: 4, difficulty: Difficulty.HELL, erosion: { [Erosion.SHOP_COST]: 0.1 } },
    491,
  ],
  ['before the first day', 1, { day: 0 }, 10],
])('prices a skill: %s', (_, level, situation, price) => {
  pretendBattle(situation)
  expect(skill().getPrice(0, level)).toBe(price)
})

/**
 * These two act as switches, for which any value above 0 will do; the curse property below is a
 * share of the price.
 */
const FIRST_FREE = { [P.SHOP_FREE_FOR_FIRST_TEN_FOR_NEXT]: 1 }
const FIFTH_FREE = { [P.FREE_FOR_FIFTH_INVENTORY]: 1 }
const CHEAP_CURSES = { [P.CURSE_ABILTIY_PRICE_REDUCE]: 0.5 }

// Some rows can be worked out by hand from the base of 10: ten abilities at 0.05 give 10 * 1.5 =
// 15, the purchase after the free first gives 10 * 3 = 30, and a discount of 0.99 leaves 0.1,
// which is raised to 1.
it.each<[string, Situation, number, Partial<InventoryRow>?]>([
  ['on day 5', { day: 5 }, 34],
  ['with two held', { day: 5, copies: 2 }, 48],
  ['unique', { day: 5, copies: 2 }, 34, { MaxNum: 1 }],
  ['in hell', { day: 5, difficulty: Difficulty.HELL }, 41],
  ['dearer for each ability', { abilitiesOwned: 10, erosion: { [Erosion.ABILITY_COST_MORE]: 0.05 } }, 15],
  ['on day 17', { day: 17 }, 211],
  ['never free by discount', { properties: { [P.SHOP_DISCOUNT]: 0.99 } }, 1],
  ['a curse', { properties: CHEAP_CURSES }, 5, { InventoryType: [TagType.NEGATIVE] }],
  ['no curse', { properties: CHEAP_CURSES }, 10],
  ['the welcome gift', { blessed: true }, 0],
  ['no gift on day 2', { blessed: true, day: 2 }, 16],
  ['the free first', { properties: FIRST_FREE }, 0],
  ['after the free first', { properties: FIRST_FREE, boughtToday: 1 }, 30],
  ['a treasure is never the free first', { properties: FIRST_FREE }, 10, { InventoryId: 6601 }],
  ['the fifth', { properties: FIFTH_FREE, boughtToday: 4 }, 0],
  ['the sixth', { properties: FIFTH_FREE, boughtToday: 5 }, 10],
])('prices an ability: %s', (_, situation, price, columns) => {
  pretendBattle(situation)
  expect(ability(columns).getPrice(0)).toBe(price)
})

it('keeps the price of the day on which an offer was locked, and the plain one outside a battle', () => {
  pretendBattle({ day: 9 })
  expect([ability().getPrice(0, 3), skill().getPrice(0, 2, 3)]).toEqual([22, 42])
  // Replaces the method on the shared instance, so the expectation inside the battle has to come
  // first. Outside a battle the price isn't even rounded: 10.5 stays 10.5.
  GameManager.Instance.isInBattle = () => false
  expect([ability({ Price: 10.5 }).getPrice(0), skill().getPrice(0, 2)]).toEqual([10.5, 20])
})

it.each<[Situation['properties'], number, number]>([
  [{}, 5, 5],
  [{ [P.WEAPON_CAN_LV6]: 1 }, 6, 5],
  [{ [P.SKILL_CAN_LEVEL_6]: 1 }, 5, 6],
  [{ [P.SKILL_CAN_LEVEL_6]: 1, [P.WEAPON_SEEM_AS_SKILL]: 1 }, 6, 6],
])('with %o a weapon reaches level %i and a skill %i', (properties, weaponLevel, skillLevel) => {
  // The last value is asked for without a player, so no property can lift it above 5.
  pretendBattle({ properties })
  expect([skill(101).getSkillMaxLevel(0), skill(202).getSkillMaxLevel(0), skill(101).getSkillMaxLevel()]).toEqual([
    weaponLevel,
    skillLevel,
    5,
  ])
})
