/*
 * Follows minions from summoning to death in a running game: their values, movement, exchange of
 * hits, replacement, limit on the field and healing. Each case opens its own field, so no minion
 * or property carries over, and lets game time pass before it looks at the outcome.
 */
import { describe, expect, it, vi } from 'vitest'
import { EffectType, MinionType, PropertyType as P } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { EnemyField } from '@/testing/enemy-field'

/**
 * Waits, because the minion need not be on the field as soon as createMinion returns. It gives
 * back the first living one, so with others alive it may not be the newest.
 */
async function summon(field: EnemyField, type: MinionType) {
  field.world.createMinion(0, type, 1)
  return field.runner.waitFor(() => field.world._minionObjs.items.find((minion) => !minion.isDead()))
}

describe('a minion', () => {
  it('has shares of its owner, runs at an enemy, and trades hits with it on their two clocks', async () => {
    const field = await EnemyField.open()
    field.stats.getMaxHp = () => 200
    const enemy = await field.enemy(700, 0, { id: 301 })
    const minion = await summon(field, MinionType.NORMAL)
    expect([minion.getMaxHp(), minion.getDamage()]).toEqual([100, 6])
    await field.secondsUntil(() => enemy.life.hits)
    // The lower bound is the minion's touch cooldown, which the enemy's map applies between two
    // bites.
    expect(await field.secondsUntil(() => enemy.life.hits > 1)).toBeGreaterThanOrEqual(0.5)
    // Two bites of 6 take 12 from 1000, while the enemy has hit back just once in that time.
    expect([enemy.getCurHp(), minion.getCurHp()]).toEqual([988, 100 - enemy.getDamage()])
  })

  it('runs to its owner when there is no enemy, and stands still there', async () => {
    const field = await EnemyField.open()
    const minion = await summon(field, MinionType.NORMAL)
    // Moves it well away from its owner, so that it has to walk back.
    minion.node.x += 500
    await field.run(3)
    expect(field.placeOf(minion).length()).toBeLessThan(10)
    const place = minion.node.position
    const turns = vi.spyOn(minion.figure, 'mirror')
    await field.run(0.5)
    expect(turns).not.toHaveReturnedWith(true)
    expect(Vec2.distance(minion.node, place)).toBeLessThan(0.01)
  })

  it('waits beside its owner without jumping back and forth, while others push it', async () => {
    const field = await EnemyField.open()
    field.world.createMinion(0, MinionType.NORMAL, 6)
    await field.run(5)
    let longestStep = 0
    for (let frame = 0; frame < 60; frame++) {
      const minions = field.world._minionObjs.items.map(({ node }) => ({ node, place: node.position }))
      await field.run(1 / 60)
      for (const { node, place } of minions) longestStep = Math.max(longestStep, Vec2.distance(node, place))
    }
    // Holds the longest move of any minion in a single frame, so one jump among the 60 frames is
    // enough to fail.
    expect(longestStep).toBeLessThan(2.5)
  })

  it('comes back once as a skeleton, but not when it is cleared away', async () => {
    // Added to the base chance of 0.3 this gives 1.3, so the return roll is sure to win.
    const field = await EnemyField.open({ [P.SKELETON_RESUMMON_RATE_ADD]: 1 })
    const living = () => field.world._minionObjs.items.filter((minion) => !minion.isDead())
    await summon(field, MinionType.SKELETON)
    // The first death leaves the replacement alive. The second kills that replacement, which may
    // not be replaced again, and leaves nobody.
    for (const remaining of [1, 0]) {
      living()[0].damaged(1e6, true)
      await field.run(0.3)
      expect(living()).toHaveLength(remaining)
    }
    const cleared = await summon(field, MinionType.SKELETON)
    // Skips afterDeath, so even the certain roll is never made.
    cleared.startDead(false)
    await field.run(0.3)
    expect(living()).toHaveLength(0)
  })

  it('is not summoned on a full field, where only those count whose flash is over', async () => {
    const field = await EnemyField.open()
    // Each round asks for 4 times 40, which is 160. In the first, no minion has appeared yet when
    // the calls are made, so none is refused; the second finds the field full, and the count
    // stays.
    for (const count of [160, 160]) {
      for (let summons = 0; summons < 4; summons++) field.world.createMinion(0, MinionType.NORMAL, 40)
      await field.run(0.3)
      expect(field.world.getMinionNum()).toBe(count)
    }
  })

  it('takes every heal of a frame, but shows one cross for them all', async () => {
    const field = await EnemyField.open()
    const minion = await summon(field, MinionType.NORMAL)
    const effects = vi.spyOn(field.world, 'createEffect')
    minion.damaged(20, false)
    // Each round heals ten times by 1 within a frame. The crosses add up to 1 and then 2, while
    // the twenty heals together give back the 20 HP lost above.
    for (const crosses of [1, 2]) {
      for (let i = 0; i < 10; i++) minion.healHp(1)
      await field.run(0.3)
      expect(effects.mock.calls.filter(([, type]) => type === EffectType.HEAL)).toHaveLength(crosses)
    }
    expect(minion.getCurHp()).toBe(minion.getMaxHp())
  })

  it('strikes once a second as a reaper', async () => {
    const field = await EnemyField.open()
    const strike = vi.spyOn(field.world.shots, 'createDeadGodAttack')
    await summon(field, MinionType.DEAD_GOD)
    // The extra 0.3 seconds leave room for the summoning, yet not for a fourth strike.
    await field.run(3.3)
    expect(strike).toHaveBeenCalledTimes(3)
  })
})
