/*
 * Pins down how hp, shield and block charges respond to hits, heals and self damage, with the
 * build as the varying part. Each test starts on a fresh headless field with stripped builds and
 * no invulnerability, grants the properties it needs, and then acts through the manager.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { EventKey, PropertyType as P } from '@/data/vocab'
import { CharaDataManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootQuietField } from '@/testing'
import { type Build, chara, grant, listen, stripBuilds } from '@/testing/chara-fixtures'

const stats = () => CharaDataManager.Instance
let runner: Runner

beforeEach(async () => {
  runner = await bootQuietField()
  stripBuilds()
  stats().setInvulnerable(false)
})

describe('hp and shield', () => {
  // In the plain case of 25, the shield takes 10 and the hp 15. A hit of 12.5 rounds to 12, so
  // only 2 get past the shield.
  it.each<[Build, number, { hp: number; shield: number; breaks: number }]>([
    [{ [P.SHIELD_EXTRA_BLOCK_DAMAGE]: 1 }, 15, { hp: 100, shield: 2, breaks: 0 }],
    [{ [P.SHIELD_EXTRA_BLOCK_DAMAGE]: 0.42 }, 20, { hp: 94, shield: 0, breaks: 1 }],
    [{}, 25, { hp: 85, shield: 0, breaks: 1 }],
    [{}, 12.5, { hp: 98, shield: 0, breaks: 1 }],
    [{ [P.BE_DAMAGED_GET_SHIELD]: 0.5 }, 25, { hp: 85, shield: 7, breaks: 1 }],
  ])('a shield of 10 with %o meets a hit of %d', (build, damage, expected) => {
    grant(build)
    stats().gainShield(0, 10)
    const broken = listen(EventKey.CHARA_SHIELD_BREAK)
    stats().changeHp(0, -damage)
    expect({ hp: stats().getHp(0), shield: stats().getShield(0), breaks: broken.mock.calls.length }).toEqual(expected)
  })

  it('keeps a shield above a maximum that has fallen, when more is gained', () => {
    // The extra 100 max hp makes room for a shield of 200; deleting the item lowers the maximum
    // beneath it.
    grant({ [P.MAX_HP_ADD]: 100 })
    const [id] = stats().getOwnedInventoryIdList(0)
    stats().gainShield(0, 200)
    stats().deleteInventory(0, id)
    stats().gainShield(0, 5)
    expect([stats().getMaxHp(0), stats().getShield(0)]).toEqual([100, 200])
  })

  it('ignores damage but not heals while invulnerable, until the time has run out', async () => {
    // The hp goes from 100 to 50, ignores the 10, heals to 60, and loses 1 once the half second is
    // over.
    stats().changeHp(0, -50)
    stats().setInvulnerable(true, 0.5)
    stats().changeHp(0, -10)
    stats().heal(0, 10)
    await runner.run(0.6)
    stats().changeHp(0, -1)
    expect(stats().getHp(0)).toBe(59)
  })

  it('saves from three lethal hits a day and not from the fourth', async () => {
    grant({ [P.REVIVE_3_TIMES]: 1 })
    const hps = []
    for (let hit = 0; hit < 4; hit++) {
      stats().changeHp(0, -999)
      hps.push(stats().getHp(0))
      await runner.run(0.2)
    }
    expect(hps).toEqual([100, 100, 100, 0])
    expect(chara().isDead()).toBe(true)
  })

  it('lets no self damage kill, and says whether it was taken', () => {
    stats().changeHp(0, -90)
    // Starting from 10 hp, 0.4 rounds to nothing, the first 50 leaves 1 hp, and the second finds
    // nothing more to take.
    expect([0.4, 50, 50].map((amount) => stats().unsourcedDamage(0, amount))).toEqual([false, true, false])
    expect(stats().getHp(0)).toBe(1)
  })

  it('lets no heal wound', () => {
    // The rate becomes 1 - 1.5 = -0.5, which would turn the heal of 40 into a loss of 20.
    grant({ [P.HEAL_EFFECT_MULTI]: -1.5 })
    stats().heal(0, 40)
    expect(stats().getHp(0)).toBe(100)
  })
})

it.each<[Build, number]>([
  [{}, 1],
  [{ [P.MAX_BLOCK_3]: 1 }, 3],
])('five blocks gained with %o stop %d hits', (build, hits) => {
  grant(build)
  for (let i = 0; i < 5; i++) stats().blockSet(0)
  let stopped = 0
  // Counts the charges by spending them until none is left; gains beyond the limit were dropped.
  for (; stats().getHasBlock(0); stopped++) stats().blockTrigger(0)
  expect(stopped).toBe(hits)
})
