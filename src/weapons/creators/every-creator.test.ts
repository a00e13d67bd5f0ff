/*
 * Calls each creator by name against three dummies and checks that at least one is hurt, that the
 * shots die out afterwards and that hp stays a finite number. A new entry in CREATOR_NAMES is
 * covered without further work here, but one whose shots stay must also be listed in LAST_ALL_DAY.
 */
import { expect, it } from 'vitest'
import { type MinionType, PropertyType as P } from '@/data/vocab'
import type { Vec2 } from '@/engine'
import { CREATOR_NAMES, type CreatorName, callCreator } from '@/testing/creator-calls'
import { FiringRange } from '@/testing/firing-range'

/**
 * Creates a minion for the creators that need one and waits until it is in the world's list. With
 * its update emptied and its collision body gone, it takes no part of its own in the fight.
 */
async function summon(range: FiringRange, type: MinionType, place: Vec2) {
  range.world.realCreateMinion({ charaIndex: 0, minionId: type, canRevive: false, createWorldPos: place })
  const minion = await range.runner.waitFor(() => range.world._minionObjs.items.at(0))
  // It only stands there.
  minion.logicUpdate = () => {}
  minion.clearCollsionBody()
  return minion
}

const LAST_ALL_DAY: CreatorName[] = [
  'createCurseFire',
  'createMultiRotateBlade',
  'createShadowArea',
  'createSlowDownArea',
]

it.each(CREATOR_NAMES)('%s hurts an enemy and leaves nothing behind', async (name) => {
  const range = await FiringRange.open({ [P.FLASH_CAN_DAMAGE]: 1 }, 2)
  range.world._charaNodes[1].worldPosition = range.at(0, 400)
  const enemies = [await range.dummy(0, 170), await range.dummy(150, -60), await range.dummy(-110, 160)]
  await callCreator(name, {
    there: range.at(0, 170),
    here: range.at(0, 0),
    enemy: enemies[0],
    summon: (type, place) => summon(range, type, place),
  })
  // One hurt dummy is enough, as many creators reach only some of the places.
  await range.runner.waitFor(() => enemies.some((enemy) => enemy.getCurHpPercentage() < 1), 3)
  // Whoever stands by a Mystic Orb throws another.
  for (const chara of range.world._charaNodes) chara.worldPosition = range.at(-1000, -600)
  await range.run(2)
  // For the lasting ones the check is turned round: they must still be live after the wait.
  if (LAST_ALL_DAY.includes(name)) expect(range.live).not.toEqual([])
  else await range.runner.waitFor(() => range.live.length === 0, 25)
  // A NaN or infinite damage would get past the other checks but spoil the hp for good.
  expect(enemies.every((enemy) => Number.isFinite(enemy.getCurHp()))).toBe(true)
})
