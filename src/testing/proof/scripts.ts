// What happens in the scenes. Each script meets the conditions of as many effects as it can, the common ones early.
import { MinionType, SignType } from '@/data/vocab'
import { stats, world } from '@/effects'
import { BattleProcessManager } from '@/managers'
import { CREATOR_NAMES, callCreator } from '../creator-calls'
import * as act from './acts'
import type { Stage } from './stage'

const MINION_TYPES = Object.values(MinionType).filter((type) => typeof type === 'number')

/** What is gained for the rest of the run shows on the next day at the latest. */
export async function nextMorning(stage: Stage): Promise<void> {
  act.endDay()
  act.startEmptyDay()
  act.surround(3, act.TOUGH, 150)
  world().createMinion(0, MinionType.NORMAL, 1)
  await stage.run(1)
  act
    .enemies()
    .slice(0, 1)
    .forEach((enemy) => act.hitWithEveryType(enemy))
  act.enemies().slice(0, 1).forEach(act.afflict)
  stats().heal(0, 20)
  await stage.run(1.2, () => act.walk(1, 0))
}

export async function brawl(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.sendCrowd()
  act.setHp(1)
  await stage.run(1)
  act.dropLoot()
  stats().unsourcedDamage(0, 20)
  stats().heal(0, 10)
  stats().gainShield(0, 15)
  act.emote()
  const [first, second] = act.enemies()
  if (first) act.afflict(first)
  if (second) act.hitWithEveryType(second)
  await stage.run(0.5)
  stats().blockSet(0)
  act.sprint()
  await stage.run(0.5, () => act.walk(-1, 0))
  act.setHp(0.25)
  stats().triggerCrazy(0)
  stats().triggerSwiftCast(0)
  stats().triggerLuck(0)
  stats().expUp(100)
  world().createMinion(0, MinionType.NORMAL, 2)
  await stage.run(1, () => act.walk(1, 0))
  act.setHp(1)
  stats().heal(0, 30)
  stats().gainShield(0, 10_000)
  act.enemies().forEach((enemy, i) => act.STATUSES[i % act.STATUSES.length](enemy))
  await stage.run(2.5)
  act.setHp(0.6)
  act.surround(5, act.WEAK, 200)
  await stage.run(3, (frame) => act.walk(frame < 45 ? 1 : -1, 0))
  await nextMorning(stage)
}

export async function statuses(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.surround(8, act.TOUGH, 220)
  await stage.run(0.7)
  const crowd = act.enemies()
  crowd.slice(0, 7).forEach((enemy, i) => act.STATUSES[i](enemy))
  crowd.slice(7).forEach(act.afflict)
  await stage.run(1, (frame) => {
    act.setHp(0.5)
    if (frame < crowd.length) act.hitWithEveryType(crowd[frame])
  })
  crowd.forEach(act.afflict)
  act.emote()
  act.sprint()
  stats().heal(0, 10)
  await stage.run(0.3, (frame) => crowd[frame]?.addBackPowerForce(0, act.charas()[0].node, 900))
  await act.killWithEveryType(stage, act.afflict)
  await act.killWithEveryType(stage, () => {})
  await stage.run(3, () => act.setHp(0.5))
  await nextMorning(stage)
}

export async function signs(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.surround(SignType.length, act.TOUGH, 220)
  await stage.run(0.7)
  const crowd = act.enemies()
  SignType.forEach((sign, i) => crowd[i]?.showSign(sign, 0))
  await stage.run(1.5, () => act.setHp(0.5))
  act.emote()
  act.sprint()
  for (const enemy of crowd) act.hitWithEveryType(enemy)
  await stage.run(0.5)
  crowd.forEach(act.putAllSigns)
  await act.killWithEveryType(stage, act.putAllSigns)
  await stage.run(5, () => act.setHp(0.5))
  await nextMorning(stage)
}

export async function summons(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.sendCrowd()
  world().createTotem(0, 1)
  await stage.run(1, (frame) => {
    if (frame < MINION_TYPES.length) world().createMinion(0, MINION_TYPES[frame], 1)
  })
  await stage.run(2, () => act.setHp(0.5))
  world().damagedAllMinions(5)
  stats().heal(0, 10)
  stats().gainShield(0, 10)
  act.emote()
  act.sprint()
  act.dropLoot()
  act.surround(6, 5, 200)
  await stage.run(3, () => act.setHp(0.5))
  world().damagedAllMinions(act.TOUGH)
  await stage.run(1.5)
  await nextMorning(stage)
}

export async function creations(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.sendCrowd()
  for (const type of [MinionType.VICE_DRAVOK, MinionType.TURRET]) world().createMinion(0, type, 1)
  await stage.run(0.7)
  const [enemy] = act.enemies()
  const [minion] = world()._minionObjs.items
  const scene = { here: act.at(0, 0), there: enemy.node.worldPosition, enemy, summon: async () => minion }
  for (const name of CREATOR_NAMES) await callCreator(name, scene)
  world().shots.createWildMagic(0, 1)
  await stage.run(2, (frame) => {
    act.setHp(0.5)
    if (frame % 10 === 0) act.surround(6, 5, 100 + 4 * frame)
  })
  act.sprint()
  act.emote()
  await stage.run(3.5, () => act.setHp(0.5))
  await nextMorning(stage)
}

/** For the slow clocks, and for whatever happens every so many steps, kills, casts or emotes. */
export async function longDay(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.surround(2, act.TOUGH, 200)
  await stage.run(26, (frame) => {
    if (frame % 15 === 0) act.surround(3, 5, 250)
    if (frame % 6 === 0) stats().reduceAllSkillCd(0, 1)
    if (frame % 3 === 0) stats().reduceWeaponCd(0, 1)
    if (frame % 12 === 0) act.emote()
    if (frame % 30 === 0) act.sprint()
    if (frame % 30 === 1) act.setHp(0.5)
    if (frame % 30 === 2) stats().heal(0, 40)
    act.refillEnergy()
    act.walk(frame % 60 < 30 ? 1 : -1, 0)
  })
  await nextMorning(stage)
}

export async function bossAndDeath(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.send(act.BOSS, act.TOUGH, act.at(0, 250))
  await stage.run(1.5)
  world().createAllBossCollsionBody()
  const bosses = act.enemies()
  bosses.forEach(act.afflict)
  await stage.run(4, () => act.setHp(1))
  for (const boss of bosses) boss.damaged(0, 0.97 * boss._hp, false)
  await stage.run(1, () => act.setHp(1))
  for (const boss of bosses) boss.damaged(0, 10 * act.TOUGH, false)
  act.sendCrowd()
  await stage.run(1)
  const [first, second = first] = act.charas()
  first.damaged(0.9 * stats().getHp(0), act.enemies()[0])
  await stage.run(0.2)
  first.damaged(act.TOUGH, act.enemies()[0])
  await stage.run(3, (frame) => {
    second.node.worldPosition = act.at(30, 0)
    if (second !== first) stats().changeHp(1, act.TOUGH)
    if (frame > 30) second.emoji()
    act.refillEnergy()
  })
  await nextMorning(stage)
}

/** Two days by their own scripts, each cut short and ended by the game itself. */
export async function realDays(stage: Stage): Promise<void> {
  for (const seconds of [6, 1]) {
    act.startDay()
    await stage.run(seconds)
    BattleProcessManager.Instance.day.events = []
    await stage.run(2)
  }
  await nextMorning(stage)
}
