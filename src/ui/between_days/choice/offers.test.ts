/*
 * Checks what is drawn for talents, classes and evolutions, calling the draw functions directly on
 * a quiet field without opening a screen. Each test prepares the stats of player 0 first, since
 * the draws read owned items, locks and blessings from there. Random results are either read as
 * weights or drawn many times over.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { RoleType } from '@/data/vocab'
import { CharaDataManager } from '@/managers'
import { bootQuietField } from '@/testing'
import { unlockLoadout } from '@/testing/unlocks'
import { drawClasses, drawEvolutions, drawTalents, idOf, type Offer } from './offers'

const idsOf = (offers: Offer[]) => offers.map(idOf)
const sortedIds = (offers: Offer[]) => idsOf(offers).toSorted((a, b) => a - b)

beforeEach(async () => {
  await bootQuietField()
})

describe('talent offers', () => {
  it('weigh an owned talent more, a refreshed one less, and bless only the owned', () => {
    const stats = CharaDataManager.Instance
    const [owned, refreshed, other] = stats.getCanUpgradeModuleIdList(0)
    // Without tags, the weights depend only on owning, refusing and the blessing.
    vi.spyOn(stats, 'getCurTags').mockReturnValue(new Map())
    vi.spyOn(stats, 'getCustomBlessCalValue').mockReturnValue(1.5)
    stats.upgradeModule(0, owned)
    const draw = vi.spyOn(Utils, 'randomPickWithWeight')
    drawTalents(0, new Set([refreshed]))
    const weights = new Map(draw.mock.lastCall![0])
    draw.mockRestore()
    // A plain talent weighs 100 and a refused one a tenth of that; the blessing of 1.5 must not
    // show in either.
    expect([owned, refreshed, other].map((id) => weights.get(id))).toEqual([4000, 10, 100])
  })

  it('begin with the locked ones, in the order of their locking', () => {
    const stats = CharaDataManager.Instance
    // Reversed, so that the order of locking differs from that of the list. The fourth lock finds
    // no place: with `count` 3 the offer still equals the first three.
    const locked = stats.getCanUpgradeModuleIdList(0).slice(0, 4).toReversed()
    for (const [count, id] of locked.entries()) {
      stats.addLockedModuleId(0, id)
      for (let draws = 0; draws < 20; draws++) {
        const offered = idsOf(drawTalents(0, new Set()))
        expect(offered.slice(0, count + 1)).toEqual(locked.slice(0, Math.min(3, count + 1)))
        expect(new Set(offered).size).toBe(3)
      }
    }
  })
})

describe('class offers', () => {
  it.each([
    ['the first classes', 1, 0, [990110, 990120, 990130]],
    ['the followers of the owned class', 2, 990120, [990121, 990122, 990123]],
    ['the first classes to a player without one', 2, 0, [990110, 990120, 990130]],
  ])('are %s', (_, level, owned, expected) => {
    if (owned) CharaDataManager.Instance.buyInventory(0, owned, true)
    expect(sortedIds(drawClasses(0, level, false))).toEqual(expected)
  })

  it('of the Old God are three first classes, never the owned one', () => {
    unlockLoadout(RoleType.OLD_GOD, 101)
    vi.spyOn(CharaDataManager.Instance, 'getCurBindingSubRoleId').mockReturnValue(RoleType.OLD_GOD)
    CharaDataManager.Instance.buyInventory(0, 992102, true)
    // Twenty draws of three together have to show each of the four others, and 992102, which is
    // owned, in none.
    const draws = Array.from({ length: 20 }, () => idsOf(drawClasses(0, 2, true)))
    expect(draws.every((ids) => ids.length === 3)).toBe(true)
    expect(new Set(draws.flat())).toEqual(new Set([992101, 992103, 992104, 992105]))
  })
})

it('offers three of many evolutions, and all of few', () => {
  expect(drawEvolutions(0, [61011, 61012, 61013, 61014])).toHaveLength(3)
  expect(sortedIds(drawEvolutions(0, [61011, 61012]))).toEqual([61011, 61012])
})
