/*
 * Checks the volley engine from the outside: volleys are fired on a test range, battle time is run
 * on, and the projectiles that appeared are counted or measured. The cases follow a request
 * through the engine, from rounding its counts and paying its costs to spreading waves and splits
 * and stopping at a full field. Since projectiles wait for a battle timer, a test has to await the
 * shot or run the range before it looks at the result.
 */
import { describe, expect, it, vi } from 'vitest'
import { CreateBulletAimType } from '@/battle/world/create-params'
import { Utils } from '@/core/utils'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { BattleProcessManager, GameManager } from '@/managers'
import { bearingsOf, FiringRange } from '@/testing/firing-range'
import type { CreateBulletParam } from '../core/create-bullet-param'
import { recordOf } from './requests'
import { MOST_PROJECTILES } from './volley-engine'

const { Round, Rotate } = CreateBulletAimType

/**
 * Shots with a weapon's record by default, so that costs, bursts and the larger room for attacks
 * apply to them.
 */
function pellets(range: FiringRange, shape: Partial<CreateBulletParam>, record = SkillName.LITTLE_GUN) {
  return range.shoot(record, 'BulletBulletObj_1', shape)
}

describe('the volley engine', () => {
  // Bearings are in degrees, with 0 up and -90 to the left. An even fan has no middle, so it leans
  // to the negative side: 4 splits start at (0 - 2) * 15 = -30 and end at 15. In the turning rings
  // the second wave starts 360 / 2 = 180 degrees on, which gives 180, 300 and 420, read as 180,
  // -60 and 60.
  it.each<[string, Partial<CreateBulletParam>, number[]]>([
    ['an odd fan', { splitNum: 3 }, [-15, 0, 15]],
    ['an even fan', { splitNum: 4 }, [-30, -15, 0, 15]],
    ['a fan in a given direction', { splitNum: 2, splitAngle: 8, createDirection: new Vec2(-3, 0) }, [-98, -90]],
    ['a ring', { splitNum: 3, aimType: Round }, [0, 120, -120]],
    ['turning rings', { splitNum: 3, waveNum: 2, aimType: Rotate }, [0, 120, -120, 180, -60, 60]],
    ['a locked ring', { splitNum: 2, aimType: Round, lockDirection: true }, [0, 0]],
  ])('spreads %s', async (_, shape, bearings) => {
    const range = await FiringRange.open()
    await pellets(range, shape)
    await range.run(0.2)
    expect(bearingsOf(range.fired)).toEqual(bearings)
  })

  it('spreads waves over the duration in battle time, and drops those that come after the day', async () => {
    const range = await FiringRange.open()
    // The record lasts 3 s.
    await pellets(range, { waveNum: 4 }, SkillName.AIM_TIME)
    // Four waves over 3 s are 0.75 s apart, so the second is still due here. The pause must not
    // bring it closer, while the 0.2 s after it must.
    await range.run(0.65)
    expect(range.fired).toHaveLength(1)
    GameManager.Instance.setBattlePause(true)
    await range.run(2)
    GameManager.Instance.setBattlePause(false)
    expect(range.fired).toHaveLength(1)
    await range.run(0.2)
    expect(range.fired).toHaveLength(2)
    vi.spyOn(BattleProcessManager.Instance, 'isGameProcessEnd').mockReturnValue(true)
    // Long enough for the waves due at 1.5 and 2.25 s; their timers still run, but each wave
    // checks for the end of the day itself.
    await range.run(2)
    expect(range.fired).toHaveLength(2)
  })

  it.each([
    [0.29, 3],
    [0.31, 2],
  ])('with a draw of %f makes 2.3 splits into %i', async (draw, count) => {
    const range = await FiringRange.open()
    // The draw is compared with the fraction 0.3: 0.29 lies below it and rounds up, 0.31 rounds
    // down. The whole wave count is unaffected, as no draw from 0 up is below a fraction of 0.
    const random = vi.spyOn(Utils, 'randomWithRange').mockReturnValue(draw)
    await pellets(range, { splitNum: 2.3 })
    random.mockRestore()
    expect(range.fired).toHaveLength(count)
  })

  it('starts at a given place as it was when asked, without the forward push', async () => {
    const range = await FiringRange.open()
    const place = range.at(300, 0)
    // Not awaited yet, so that the vector can change between the request and the launch. Without
    // speed the projectile still lies at its starting point when it is measured.
    const shot = pellets(range, { createWorldPos: place, afterInitCallback: (bullet) => bullet.multiMoveSpeed(0) })
    place.set(0, 0)
    expect(range.placeOf(await shot)).toEqual(new Vec2(300, 0))
  })

  it('spends one must-crit charge a projectile', async () => {
    const range = await FiringRange.open()
    range.stats.mustCritSet(0, 2)
    await pellets(range, { splitNum: 5 })
    expect(range.fired.map((bullet) => bullet.isMustCrit())).toEqual([true, true, false, false, false])
  })

  it('turns the hp that an attack costs into damage, except for casts that an effect sets off', async () => {
    const range = await FiringRange.open({ [P.DAMAGE_MULTI_BY_COST_CUR_HP]: 0.1 })
    const hp = range.stats.getHp(0)
    // The free shot comes first, so both its damage and the unchanged hp serve as the baseline for
    // the paid one.
    const free = await pellets(range, { canTriggerAttackEffect: false })
    expect(range.stats.getHp(0)).toBe(hp)
    const paid = await pellets(range, {})
    const cost = Math.ceil(hp * 0.05)
    expect(range.stats.getHp(0)).toBe(hp - cost)
    expect(paid.getDamage()).toBeCloseTo(free.getDamage() * (1 + cost * 0.1))
  })

  it('pays the costs but fires nothing at level 0, even with counts of its own', async () => {
    const range = await FiringRange.open({ [P.DAMAGE_MULTI_BY_COST_CUR_HP]: 0.1 })
    // The costs are settled before the engine turns level 0 away, which is why hp falls although
    // nothing is fired.
    range.world.createBullet(0, SkillName.RECYCLE_DAGGER, 0, 6)
    await range.run(0.3)
    expect(range.fired).toEqual([])
    expect(range.stats.getPercentHp(0)).toBeLessThan(1)
  })

  it('takes no price for what is cast after the day', async () => {
    const range = await FiringRange.open({ [P.SPRINT_CHANGE_TO_WILD_MAGIC]: 1, [P.SPRINT_COST_FREE]: 1 })
    // Both the cast and the engine check for the end of the day before any costs are paid.
    vi.spyOn(BattleProcessManager.Instance, 'isGameProcessEnd').mockReturnValue(true)
    const hp = range.stats.getHp(0)
    range.world.createBullet(0, SkillName.MOON_DAGGER, 1)
    for (let dashes = 0; dashes < 30; dashes++) range.chara.sprint()
    expect(range.stats.getHp(0)).toBe(hp)
  })

  it('adds 13 splits to every 14th weapon attack and centres the fan again', async () => {
    const range = await FiringRange.open({ [P.SPLIT_ADD_BY_WEAPON_ATTACK_NUM]: 1 })
    await pellets(range, { splitNum: 2 })
    // 2 + 13 = 15 splits run from -105 to 105 degrees, because the fan is centred on the total and
    // not on the 2 asked for.
    expect(bearingsOf(range.fired)).toEqual(Array.from({ length: 15 }, (_, i) => (i - 7) * 15))
    // The first volley burst on a count of 0; one more takes the counter off the multiple of 14,
    // so the next has only its record's splits.
    range.stats.addCountInOneDay(0, P.SPLIT_ADD_BY_WEAPON_ATTACK_NUM)
    expect(await range.cast(SkillName.LITTLE_GUN)).toHaveLength(recordOf(SkillName.LITTLE_GUN).getSplitNum(1))
  })

  it('stops what effects fire on a full field, and weapons somewhat later', async () => {
    const range = await FiringRange.open()
    const flood = () => range.world.shots.createMagicBullet(0, 5000, 1)
    // Its prefab is loaded by the first shot.
    await range.launch(() => range.world.shots.createMagicBullet(0, 1, 1))
    // The limit is checked before each projectile against those already launched, so the prefab
    // must be ready for the count to rise within the loop.
    await range.launch(flood)
    expect(range.live).toHaveLength(MOST_PROJECTILES.ofEffects)
    await pellets(range, {})
    // Attacks may fill the field from 3000 to 4000, and the rest of the 5000 splits are dropped.
    await pellets(range, { splitNum: 5000 })
    expect(range.live).toHaveLength(MOST_PROJECTILES.ofAttacks)
  })

  it('refuses volleys on a crowded field only in the optimise mode', async () => {
    const range = await FiringRange.open()
    // Reaches the crowded mark exactly. The next shot still flies, making 1501, and the cast in
    // the optimise mode must add nothing.
    await pellets(range, { splitNum: 1500 })
    await pellets(range, {})
    vi.spyOn(range.world, 'isOptimizeMode').mockReturnValue(true)
    range.world.createBullet(0, SkillName.LITTLE_GUN, 1)
    await range.run(0.2)
    expect(range.fired).toHaveLength(1501)
  })
})
