/*
 * Runs builds whose effects feed each other on a simulated field and counts the hits that one
 * enemy takes. The hits stand in for the links of a chain, which the guard does not expose. The
 * first two tests check that the work stays bounded and still takes place. The last two check
 * exact lengths, with a build in which each elemental hit causes another. Time passes only in
 * `field.run`, so everything between two such calls draws on the same frame's budget.
 */
import { expect, it } from 'vitest'
import { HitType, PropertyType as P } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Build } from '@/testing/chara-fixtures'
import { EnemyField } from '@/testing/enemy-field'
import { LONGEST_CHAIN, MOST_LINKS_IN_A_FRAME } from './chains'
import { stats } from './values'

/**
 * Enough health to outlast every hit here; a dead enemy would end the circle before the guard
 * does.
 */
const UNKILLABLE = { hp: 1e15 }
const heal = () => stats().heal(0, 10)
const hitWith = (type: HitType) => (enemy: EnemyController) => enemy.damaged(0, 1, false, type)

/** Builds in which an effect causes itself again, and what starts them. */
const CIRCLES: Record<string, [Build, (enemy: EnemyController) => void]> = {
  'overheal, poison, freeze, heal': [
    {
      [P.HEAL_OVERFLOW_POISON]: 1,
      [P.POISON_IMMEDIATELY_TAKE_EFFECT]: 1,
      [P.FREEZE_BY_TAKEN_POISON_DAMAGE]: 1,
      [P.HEAL_MAX_HP_BY_POISON]: 1,
    },
    heal,
  ],
  'heal, bleed, heal': [
    { [P.HEAL_CHANGE_TO_BLEED_RANDOM]: 1, [P.HEAL_WHEN_BLEED_TRIGGER]: 1, [P.EXTRA_BLEED_DAMAGE_WHEN_BLEED]: 1 },
    heal,
  ],
  'heal, shadow, heal': [{ [P.SHADOW_ATTACK_BY_HEAL]: 1, [P.HEAL_BY_SHADOW_DAMAGE]: 1 }, heal],
  'shield, hit, shield': [
    {
      [P.HIT_RANDOM_ENEMY_ON_SHIELD_ADD]: 3,
      [P.SHADOW_DAMAGE_BY_NOT_SHADOW_DAMAGE]: 1,
      [P.HEAL_BY_SHADOW_DAMAGE]: 1,
      [P.GET_SHIELD_BY_HEAL]: 1,
    },
    () => stats().gainShield(0, 1),
  ],
  'one element causes two hits': [
    { [P.RANDOM_ELEMENT_DAMAGE_BY_ELEMENT_DAMAGE]: 1, [P.BURN_TRIGGER_BY_THUNDER_DAMAGE]: 1 },
    (enemy) => {
      // The enemy burns before the thunder lands, so one hit can set off the burn as well as
      // another element, and the chain branches.
      enemy.burned(0)
      hitWith(HitType.DAMAGE_THUNDER)(enemy)
    },
  ],
  'shadows echo and cause delayed shadows': [
    { [P.DARKNESS_EXTRA_TRIGGER]: 5, [P.SOLID_DAMAGE_BY_SHADOW_DAMAGE]: 1, [P.SHADOW_DAMAGE_BY_NOT_SHADOW_DAMAGE]: 1 },
    hitWith(HitType.DAMAGE_NORMAL),
  ],
}

it.each(Object.entries(CIRCLES))('bounds the work of every frame: %s', async (_, [build, start]) => {
  const field = await EnemyField.open(build)
  stats().setGodMode(false)
  const enemy = await field.enemy(500, 0, UNKILLABLE)
  await field.run(0.5)
  start(enemy)
  // Starts with the hits made by `start` itself, which fall before the first measured frame.
  let most = enemy.life.hits
  for (let frame = 0; frame < 90; frame++) {
    const before = enemy.life.hits
    await field.run(1 / 60)
    most = Math.max(most, enemy.life.hits - before)
  }
  // Shows that the circle really ran; without this, a build that does nothing would pass the limit
  // below.
  expect(enemy.life.hits).toBeGreaterThan(10)
  expect(most).toBeLessThanOrEqual(MOST_LINKS_IN_A_FRAME)
})

it('survives four real abilities that feed each other', async () => {
  const field = await EnemyField.open()
  stats().setGodMode(false)
  for (const id of [905, 907, 1110, 991723]) stats().buyInventory(0, id, true, 20)
  const enemy = await field.enemy(500, 0, UNKILLABLE)
  await field.run(0.5)
  // No frame passes between the ten heals, so their chains share one budget.
  for (let i = 0; i < 10; i++) heal()
  expect(enemy.life.hits).toBeGreaterThan(LONGEST_CHAIN)
})

it('lets each hit start a chain of full length again', async () => {
  const field = await EnemyField.open({ [P.RANDOM_ELEMENT_DAMAGE_BY_ELEMENT_DAMAGE]: 1 })
  const enemy = await field.enemy(500, 0, UNKILLABLE)
  for (const _ of [1, 2]) hitWith(HitType.DAMAGE_FIRE)(enemy)
  // Each chain is the hit itself plus 30 links that hit once more, so 31 hits, and 62 for both.
  // The second gets its full length because the depth is back at 0 when the first returns.
  expect(enemy.life.hits).toBe(2 * (LONGEST_CHAIN + 1))
})

it('spares what starts a chain in a frame that is used up, and everything in the next frame', async () => {
  const field = await EnemyField.open({ [P.RANDOM_ELEMENT_DAMAGE_BY_ELEMENT_DAMAGE]: 1 })
  const enemy = await field.enemy(500, 0, UNKILLABLE)
  const hitsOfOneChain = () => {
    const before = enemy.life.hits
    hitWith(HitType.DAMAGE_FIRE)(enemy)
    return enemy.life.hits - before
  }
  // 5000 / 30 is about 166.7, so 167 chains run within one frame and use up its links.
  for (let i = 0; i < MOST_LINKS_IN_A_FRAME / LONGEST_CHAIN; i++) hitsOfOneChain()
  // The hit itself and the one from its first link, which is never counted against the frame. The
  // second link is refused.
  expect(hitsOfOneChain()).toBe(2)
  await field.run(0.05)
  expect(hitsOfOneChain()).toBe(LONGEST_CHAIN + 1)
})
