/*
 * Runs a shop's stock and its deals against the shared stats and battle managers, and checks
 * refresh prices, perks, offer weights, locks and what a purchase leaves behind. Before each test
 * the field is booted again, builds are stripped, the purse is set to PURSE and free refreshes to
 * zero, so the expected numbers are absolute. Chance and a few lookups are stubbed where a test
 * needs a fixed result. Stubs must be in place before the call that reads them, and building a
 * Stock already draws offers.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { CustomDifficultyType, PropertyType as P, TagType } from '@/data/vocab'
import { stats } from '@/effects'
import { BattleConfigDataManager, BattleProcessManager } from '@/managers'
import { bootQuietField } from '@/testing'
import { type Build, grant, stripBuilds } from '@/testing/chara-fixtures'
import { withLocked } from '../offer-weight'
import { Deal } from './deal'
import { MYSTERY_SHOP, SOUL_SHOP, Stock } from './stock'

/**
 * Covers the dearest run below: six refreshes on day 5 cost 217 in all, so none is refused for
 * lack of coins.
 */
const PURSE = 1000

beforeEach(async () => {
  await bootQuietField()
  stripBuilds()
  // tryChangeMoney takes a difference, so the present sum is subtracted to land on exactly PURSE.
  stats().tryChangeMoney(0, PURSE - stats().getCurMoney(0))
  stats().addFreeRefresh(0, -stats().getFreeRefreshTime(0))
  vi.spyOn(BattleProcessManager.Instance, 'isInfiniteRefreshInCurDay').mockReturnValue(false)
})

afterEach(() => vi.restoreAllMocks())

/**
 * Measures each price as the drop in the purse over one refresh. The result of refresh() is
 * ignored, so a refused refresh would also read as 0.
 */
function paidForRefreshes(stock: Stock, count: number): number[] {
  return Array.from({ length: count }, () => {
    const before = stats().getCurMoney(0)
    stock.refresh()
    return before - stats().getCurMoney(0)
  })
}

// A free refresh still raises the count that the price grows with: after two free ones the next
// costs 6, the third price of the first case, not 5.
it.each([
  { rules: SOUL_SHOP, day: 1, free: 0, paid: [5, 5, 6, 7, 8, 10] },
  { rules: SOUL_SHOP, day: 5, free: 0, paid: [25, 28, 33, 38, 43, 50] },
  { rules: SOUL_SHOP, day: 1, free: 2, paid: [0, 0, 6, 7] },
  { rules: MYSTERY_SHOP, day: 1, free: 0, paid: [15, 17, 19, 22, 26, 30] },
])('refreshes on day $day with $free free ones cost $paid', ({ rules, day, free, paid }) => {
  BattleProcessManager.Instance.dayCount = day
  stats().addFreeRefresh(0, free)
  expect(paidForRefreshes(new Stock(0, rules), paid.length)).toEqual(paid)
})

it('asks half as much again for a refresh under the Erosion of its price', () => {
  BattleProcessManager.Instance.dayCount = 5
  // Other difficulties must stay at 0 so that only the refresh price is affected. Day 5 starts at
  // 25, and 25 * 1.5 = 37.5 is paid as 37.
  vi.spyOn(stats(), 'getCustomDifficultyCalValue').mockImplementation((type) =>
    type === CustomDifficultyType.REFRESH_COST ? 0.5 : 0,
  )
  expect(paidForRefreshes(new Stock(0, SOUL_SHOP), 1)).toEqual([37])
})

// With one lock a draw of 0.04 wins and 0.06 does not. The Mystery Shop gets the winning draw too,
// yet gives nothing because its rules have rewardsLocks off.
it.each([
  { shop: 'the usual shop', rules: SOUL_SHOP, draw: 0.04, health: 0.02 },
  { shop: 'the usual shop', rules: SOUL_SHOP, draw: 0.06, health: 0 },
  { shop: 'the Mystery Shop', rules: MYSTERY_SHOP, draw: 0.04, health: 0 },
])('with one lock and a draw of $draw a refresh in $shop brings $health health', ({ rules, draw, health }) => {
  grant({ [P.MAX_HP_MULTI_FOREVER_BY_REFRESH]: 0.02 })
  stats().addLockedSkillId(0, 101)
  const stock = new Stock(0, rules)
  // Stubbed after the constructor, so the first offers are drawn normally and only the refresh
  // sees the fixed draw.
  vi.spyOn(Utils, 'randomWithRange').mockReturnValue(draw)
  stock.refresh()
  expect(stats().getForeverChangedValue(0, P.MAX_HP_MULTI_FOREVER_BY_REFRESH)).toBe(health)
})

// Nothing is paid in either case, so the remaining ticket and the damage perk tell them apart: an
// unlimited refresh skips the whole paying step, perks included.
it.each([
  { unlimited: false, paid: 0, freeLeft: 0, damage: 0.01 },
  { unlimited: true, paid: 0, freeLeft: 1, damage: 0 },
])('a refresh uses a ticket and feeds its perks unless it is unlimited: $unlimited', ({ unlimited, ...expected }) => {
  vi.spyOn(BattleProcessManager.Instance, 'isInfiniteRefreshInCurDay').mockReturnValue(unlimited)
  grant({ [P.DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP]: 0.01 })
  stats().addFreeRefresh(0, 1)
  const [paid] = paidForRefreshes(new Stock(0, SOUL_SHOP), 1)
  const damage = stats().getForeverChangedValue(0, P.DAMAGE_MULTI_FOREVER_BY_REFRESH_SHOP)
  expect({ paid, freeLeft: stats().getFreeRefreshTime(0), damage }).toEqual(expected)
})

it.each([
  { rules: SOUL_SHOP, list: 'getCanBuyInventoryIdList', weights: [3200, 320] },
  { rules: MYSTERY_SHOP, list: 'getCanBuyInventoryIdListInBlack', weights: [410, 41] },
] as const)(
  'weighs an owned ability with matching tags $weights before and after a refresh',
  ({ rules, list, weights }) => {
    grant({}, { tags: [TagType.BURN] })
    const id = grant({}, { tags: [TagType.BURN, TagType.POISON] })
    // With a single candidate the refresh is bound to turn away this very id, which then weighs a
    // tenth: 3200 becomes 320.
    vi.spyOn(stats(), list).mockReturnValue([id])
    const stock = new Stock(0, rules)
    const before = stock.weightOf(0, id)
    stock.refresh()
    expect([before, stock.weightOf(0, id)]).toEqual(weights)
  },
)

// Locks come first and the row keeps its length. Drawn ids that are also locked are not repeated,
// and any surplus goes from the front of the draw: 7, 2, 8, 9 with locks 1 and 2 loses 7. Locks
// beyond the row's length are cut off.
it.each([
  { drawn: [7, 2, 8, 9], locked: [1, 2], shown: [1, 2, 8, 9] },
  { drawn: [2, 7, 8, 9], locked: [1, 2], shown: [1, 2, 8, 9] },
  { drawn: [7, 8, 9, 1], locked: [1], shown: [1, 7, 8, 9] },
  { drawn: [5, 7, 8, 9], locked: [1, 2, 3, 4, 5], shown: [1, 2, 3, 4] },
])('lays out $drawn with the locks $locked as $shown', ({ drawn, locked, shown }) => {
  expect(withLocked(drawn, locked)).toEqual(shown)
})

it('offers nothing that is removed or at its limit, even if it is locked', () => {
  const config = BattleConfigDataManager.Instance
  // Only items with a limit qualify, since the first one has to be bought up to it.
  const [full, removed] = stats()
    .getCanBuyInventoryIdList(0)
    .filter((id) => config.getInventoryData(id)?.getMaxNum())
  stats().addLockedInventoryId(0, full)
  stats().buyInventory(0, full, true, Infinity)
  stats().addDeletedInventoryId(0, removed)
  // Offers are random, so one clean draw would prove little; 300 new stocks of each shop make a
  // stray offer very likely to show up.
  const seen = Array.from({ length: 300 }, () =>
    [SOUL_SHOP, MYSTERY_SHOP].map((rules) => new Stock(0, rules).rows[0]),
  ).flat(2)
  expect(seen.filter((id) => id === full || id === removed)).toEqual([])
  // The lock itself survives; drawing merely leaves it out of the row.
  expect(stats().getLockedInventoryIds(0)).toEqual([full])
})

// Paying 25 of 125 leaves 100, and the effects work on that remainder: doubling gives 200, not
// 225, and converting half of it gives 50 souls. The lucky refund is half the price rounded down,
// 12 of 25.
it.each<{ ware: Build; build?: Build; draw?: number; coins: number; soul?: number; removals?: number }>([
  { ware: { [P.GAIN_MONEY_IMMEDIATELY]: 1 }, coins: 200 },
  { ware: { [P.MONEY_TO_INFLUENCE]: 0.5 }, coins: 0, soul: 50 },
  { ware: { [P.DELETE_TIME_ADD_BY_BUY]: 1 }, coins: 100, removals: 3 },
  { ware: {}, build: { [P.GET_INFLUENCE_BY_BUY_INVENTORY]: 4 }, coins: 100, soul: 4 },
  { ware: {}, build: { [P.RETURN_HALF_MONEY_BY_LUCK]: 0.5 }, draw: 0.4, coins: 112 },
  { ware: {}, build: { [P.RETURN_HALF_MONEY_BY_LUCK]: 0.1 }, draw: 0.9, coins: 100 },
])(
  'buying $ware for 25 of 125 coins with $build leaves $coins',
  ({ ware, build = {}, draw = 0, coins, soul = 0, removals = 0 }) => {
    grant(build)
    const id = grant(ware)
    const record = BattleConfigDataManager.Instance.getInventoryData(id)
    if (record) vi.spyOn(record, 'getPrice').mockReturnValue(25)
    vi.spyOn(Utils, 'randomWithRange').mockReturnValue(draw)
    stats().tryChangeMoney(0, 125 - PURSE)
    // Souls and removals are compared as differences because the setup does not fix their starting
    // values, as it does for coins.
    const [soulBefore, removalsBefore] = [stats().getCurInfluence(0), stats().getDeleteTime(0)]
    new Deal(0, { kind: 'ability', id }, false).buy()
    expect([
      stats().getCurMoney(0),
      stats().getCurInfluence(0) - soulBefore,
      stats().getDeleteTime(0) - removalsBefore,
    ]).toEqual([coins, soul, removals])
  },
)
