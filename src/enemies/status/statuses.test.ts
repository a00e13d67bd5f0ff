/*
 * Plays burns, bleeds, poisons, freezes, stuns, horrors and slows on a test field and checks their
 * outcome in health, time, place and speed. Each test opens a field, some with a build for the
 * player, puts one enemy on it, starts a status and lets frames pass. Expected numbers follow from
 * the constants of the status files, so changing a share, a duration or an interval there shows up
 * here.
 */
import { describe, expect, it } from 'vitest'
import { PropertyType as P } from '@/data/vocab'
import { EnemyField } from '@/testing/enemy-field'
import type { Build } from '@/testing/firing-range'

describe('damage over time', () => {
  // A burn or poison ticks 3 times for 8. Doubled time makes 6 ticks, a tick at the start makes 4,
  // and poison dealt at once with a value of 2 makes 3 × 8 × 2.
  it.each<['burned' | 'poisoned' | 'bleeded', Build, number]>([
    ['burned', {}, 24],
    ['burned', { [P.BURN_TIME_MULTI]: 1 }, 48],
    ['burned', { [P.EXTRA_BURN_DAMAGE_ON_BURN_START]: 1 }, 32],
    ['poisoned', {}, 24],
    ['poisoned', { [P.POISON_IMMEDIATELY_TAKE_EFFECT]: 2 }, 48],
    ['bleeded', {}, 6],
  ])('%s with %o costs %i in all', async (start, build, lost) => {
    const field = await EnemyField.open(build)
    const enemy = await field.enemy(500, 0)
    enemy[start](0)
    await field.secondsUntil(() => !enemy.isBurned() && !enemy.isPoisoned() && !enemy.isBleeded())
    // Dealing a status that is over must cost nothing, so these two calls may not change the sum.
    enemy.dealBurned()
    enemy.dealBleeded()
    expect(1000 - enemy.getCurHp()).toBe(lost)
  })

  it.each(['burned', 'poisoned'] as const)('%s ticks three times in uneven frames, too', async (start) => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(500, 0)
    enemy[start](0)
    // The three stretches add up to 3 s, so the last tick and the end of the status fall due
    // together and the tick must win.
    for (const seconds of [1.0009, 1.0009, 0.9982])
      for (let frame = 0; frame < 60; frame++) await field.runner.step(seconds / 60)
    await field.run(0.1)
    expect(1000 - enemy.getCurHp()).toBe(24)
  })

  it('keeps the stronger bleed, but takes the later burn', async () => {
    const field = await EnemyField.open({}, 2)
    // Player 0 causes a bleed of 20 and a burn of 80, player 1 a bleed of 2 and a burn of 8.
    field.stats.getAttackDamage = (player) => (player === 0 ? 100 : 10)
    const enemy = await field.enemy(500, 0)
    for (const player of [0, 1]) {
      enemy.bleeded(player)
      enemy.burned(player)
    }
    expect(enemy.life.bleed).toMatchObject({ owner: 0, tickDamage: 20 })
    expect(enemy.life.burn).toMatchObject({ owner: 1, tickDamage: 8 })
  })
})

describe('control', () => {
  it.each([
    { id: 101, frozen: 1, immune: 0 },
    { id: 8801, frozen: 0.5, immune: 1 },
  ])('freezes $id for $frozen s, then not for $immune s', async ({ id, frozen, immune }) => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(800, 0, { id, speedRate: 1 })
    enemy.frozen(0)
    // A push during the freeze, to show that a frozen enemy does not slide either.
    enemy.addBackPowerForce(0, field.chara, 60)
    const place = field.placeOf(enemy)
    expect(await field.secondsUntil(() => !enemy.isFroze())).toBeCloseTo(frozen, 1)
    expect(field.placeOf(enemy)).toEqual(place)
    // Tries a new freeze at each check, so the time until it succeeds is the immunity that was
    // left.
    const freezes = () => {
      enemy.frozen(0)
      return enemy.isFroze()
    }
    expect(await field.secondsUntil(freezes)).toBeCloseTo(immune, 1)
  })

  it('lets the stunned slide but not walk, and hurts them in pulses', async () => {
    // Pulses every 0.2 s give 4 within 0.9 s, and 4 × 3 takes 12 of 1000 health.
    const field = await EnemyField.open({ [P.SOLID_DAMAGE_WHEN_STUN]: 3 })
    const enemy = await field.enemy(500, 0, { speedRate: 1 })
    enemy.stunned(0)
    enemy.addBackPowerForce(0, field.chara, 60)
    await field.run(0.9)
    expect(field.placeOf(enemy).x).toBeCloseTo(600, -1)
    expect(enemy.getCurHp()).toBe(988)
  })

  it('sends the horrified away, as slowly as they are slowed, which never stops them', async () => {
    const enemy = await (await EnemyField.open({ [P.SLOW_EFFECT_MULTI_BY_REPEAT_SLOW]: 1 })).enemy(500, 0, {
      speedRate: 1,
    })
    enemy.horrored(0)
    // Slow rates of 0.3, 0.6 and then 0.99 leave 0.7, 0.4 and 0.01 of the speed; the horror turns
    // the sign.
    for (const share of [-0.7, -0.4, -0.01, -0.01]) {
      enemy.slowDown(0)
      expect(enemy._moveSpeed / enemy._originMoveSpeed).toBeCloseTo(share)
    }
  })
})
