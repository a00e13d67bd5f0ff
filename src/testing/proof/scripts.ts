// What happens in the scenes. Each script meets the conditions of as many effects as it can, the common ones early.
import { CHALLENGE_MINI_GAMES, TREASURE_MINI_GAMES } from '@/battle/process/mini-games'
import { HitType, MinionType, SignType } from '@/data/vocab'
import { stats, times, world } from '@/effects'
import { BattleProcessManager } from '@/managers'
import { jumpToDay } from '../battle'
import { CREATOR_NAMES, callCreator } from '../creator-calls'
import * as act from './acts'
import type { Stage } from './stage'

/**
 * A numeric enum also lists its names among its values, so the filter keeps the numbers.
 */
const MINION_TYPES = Object.values(MinionType).filter((type) => typeof type === 'number')

/** What is gained for the rest of the run shows on the next day at the latest. */
export async function nextMorning(stage: Stage): Promise<void> {
  // The old day must end first, because effects that pay at its end or at the next start run
  // between these two calls. What follows is a short round of hits, wounds and healing in which a
  // lasting gain can show.
  act.endDay()
  act.startEmptyDay(2)
  act.setHp(1)
  act.surround(3, act.TOUGH, 150)
  world().shots.createWindArrow(0, 3)
  world().createMinion(0, MinionType.NORMAL, 1)
  await stage.run(1)
  act
    .enemies()
    .slice(0, 1)
    .forEach((enemy) => act.hitWithEveryType(enemy))
  // The enemies are asked for again, since the hits above may have killed the first. On an empty
  // field the slice is empty and nothing happens.
  act.enemies().slice(0, 1).forEach(act.afflict)
  act.charas()[0].damaged(200, act.enemies()[0])
  stats().heal(0, 20)
  await stage.run(1.2, () => act.walk(1, 0))
}

/**
 * Goes through the common conditions in a few short phases: a fresh crowd, loot and shield, low
 * health, full health, then weak enemies close by. The runs between them give each change time to
 * act before the next one covers it.
 */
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
  // Two different enemies are used, so that a hit of every type also falls on one that was not
  // afflicted just before. Either may be gone after the first second.
  if (first) act.afflict(first)
  if (second) act.hitWithEveryType(second)
  await stage.run(0.5)
  stats().blockSet(0)
  stats().blockSet(0)
  act.sprint()
  await stage.run(0.5, () => act.walk(-1, 0))
  // Health is lowered before the wound and the triggers, so that effects which ask for a hurt hero
  // are met. It is filled again further down.
  act.setHp(0.25)
  stats().triggerCrazy(0)
  act.charas()[0].damaged(20, act.enemies()[0])
  stats().triggerSwiftCast(0)
  stats().triggerLuck(0)
  stats().expUp(100)
  world().createMinion(0, MinionType.NORMAL, 2)
  await stage.run(1, () => act.walk(1, 0))
  act.setHp(1)
  stats().heal(0, 30)
  stats().gainShield(0, 10_000)
  // The statuses are dealt out in turn and start over after the last: with seven of them, the
  // eighth enemy gets the first one again.
  act.enemies().forEach((enemy, i) => act.STATUSES[i % act.STATUSES.length](enemy))
  await stage.run(2.5)
  act.setHp(0.6)
  act.surround(5, act.WEAK, 200)
  world().createExtraMoney(0, 1, act.at(0, 0))
  await stage.run(3, (frame) => act.walk(frame < 45 ? 1 : -1, 0))
  await nextMorning(stage)
}

export async function statuses(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.holdFire()
  act.surround(8, act.TOUGH, 220)
  await stage.run(0.7)
  // The list is taken once, so an index means the same enemy through all the steps below, even
  // when others fall.
  const crowd = act.enemies()
  act.holdFire(false)
  for (const enemy of crowd) enemy.damaged(0, 1000, false, HitType.DAMAGE_THUNDER)
  // Seven enemies get one status each, and the eighth gets the whole treatment below. `STATUSES`
  // must hold at least seven entries, or the call fails.
  crowd.slice(0, 7).forEach((enemy, i) => act.STATUSES[i](enemy))
  crowd.slice(7).forEach(act.afflict)
  // Each frame takes the next enemy, which spreads the hits over time. Past the end of the crowd,
  // `?.` and the length check make the frames do nothing more to it.
  await stage.run(1, (frame) => {
    act.keepWounded()
    crowd[frame]?.triggerShadowAttack(0)
    crowd[frame]?.solidDamaged(0, 100, false)
    if (frame < crowd.length) act.hitWithEveryType(crowd[frame])
  })
  crowd.forEach(act.afflict)
  act.emote()
  act.sprint()
  stats().heal(0, 10)
  await stage.run(0.3, (frame) => crowd[frame]?.addBackPowerForce(0, act.charas()[0].node, 900))
  // The kills are done twice, first on enemies that `afflict` has prepared and then without
  // preparation. An effect may ask for either kind of victim.
  await act.killWithEveryType(stage, act.afflict)
  await act.killWithEveryType(stage, () => {})
  await stage.run(3, act.keepWounded)
  await nextMorning(stage)
}

export async function signs(stage: Stage): Promise<void> {
  act.startEmptyDay()
  // There are as many enemies as signs, so each sign gets a carrier of its own and can show its
  // effect unmixed.
  act.surround(SignType.length, act.TOUGH, 220)
  await stage.run(0.7)
  const crowd = act.enemies()
  SignType.forEach((sign, i) => crowd[i]?.showSign(sign, 0))
  await stage.run(1.5, (frame) => {
    act.keepWounded()
    act.refillEnergy()
    if (frame % 4 === 0) act.emote()
  })
  act.emote()
  act.sprint()
  for (const enemy of crowd) act.hitWithEveryType(enemy)
  await stage.run(0.5)
  // Now everybody carries all signs at once, for what depends on several together.
  crowd.forEach(act.putAllSigns)
  world().createMinion(0, MinionType.NORMAL, 3)
  await stage.run(0.3)
  act.refillEnergy()
  act.sprint()
  await act.killWithEveryType(stage, act.putAllSigns)
  await stage.run(5, act.keepWounded)
  await nextMorning(stage)
}

/** In `signs` everybody is marked by the time that anyone falls, so no Mark has room to spread. */
export async function markedDeath(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.holdFire()
  act.surround(6, act.TOUGH, 400)
  await stage.run(0.7)
  // One of the six is marked, so the other five are still free when it dies and a Mark can pass to
  // them.
  const [victim] = act.enemies()
  if (victim) act.putAllSigns(victim)
  await stage.run(0.1)
  // The victim has to strike the hero while it is still alive, so this comes before `startDead`.
  if (victim) act.charas()[0].damaged(20, victim)
  victim?.startDead(true)
  await stage.run(0.5)
  // Elsewhere a wide thrust keeps everybody away from a hero who could block.
  stats().blockSet(0)
  for (const enemy of act.enemies().slice(0, 2)) act.charas()[0].onCollision(enemy)
  await stage.run(0.5)
  // A strong weapon may keep the marked ones away in all other scenes.
  for (const enemy of act.enemies().slice(0, 2)) {
    act.setHp(1)
    act.putAllSigns(enemy)
    act.charas()[0].onCollision(enemy)
    await stage.run(0.3)
    act.hitWithEveryType(enemy)
  }
  for (const { node } of act.enemies()) world().shots.createChaosStone(0, 2, node.worldPosition)
  await stage.run(2)
}

export async function summons(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.holdFire()
  act.sendCrowd()
  world().createTotem(0, 1)
  // One type a frame until all have been made, so the minions do not all appear in the same
  // moment.
  await stage.run(1, (frame) => {
    if (frame < MINION_TYPES.length) world().createMinion(0, MINION_TYPES[frame], 1)
  })
  // Puts an enemy on the spot of each of the last five minions, so that they meet at once. With
  // fewer minions, the slice takes what there is.
  for (const { node } of world()._minionObjs.items.slice(-5)) act.send(act.WALKER, act.TOUGH, node.worldPosition)
  await stage.run(2, act.keepWounded)
  act.holdFire(false)
  world().damagedAllMinions(5)
  stats().heal(0, 10)
  stats().gainShield(0, 10)
  act.emote()
  act.sprint()
  act.dropLoot()
  act.surround(6, 5, 200)
  await stage.run(3, act.keepWounded)
  world().damagedAllMinions(5)
  // A copy, because the field's own list may change as minions fall, and the frame number would
  // then skip some.
  const minions = [...world()._minionObjs.items]
  await stage.run(1.5, (frame) => minions[frame]?.damaged(act.TOUGH, false))
  await nextMorning(stage)
}

/** One creator after the other, so that few get in each other's way, among enemies that stay where they are. */
export async function creations(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.holdFire()
  act.surround(6, act.TOUGH, 170)
  act.surround(6, act.TOUGH, 330)
  act.send(act.SHOOTER, act.TOUGH, act.at(0, 450))
  for (const type of [MinionType.VICE_DRAVOK, MinionType.TURRET]) world().createMinion(0, type, 1)
  await stage.run(0.4)
  const putBack = act.pinEnemies()
  // `putBack` runs at the start of each short run, so every creator finds the enemies where they
  // were pinned, whatever the one before has pushed around.
  const keepScene = (frame: number) => {
    act.keepWounded()
    if (frame === 0) putBack()
  }
  // Creators that ask for a summon all get this one, so the loop does not fill the field with new
  // ones.
  const [minion] = world()._minionObjs.items
  for (const [i, name] of CREATOR_NAMES.entries()) {
    // Goes round the first six enemies: creator 7 gets number 1. If there are too few left to fill
    // that place, the loop ends and the script goes on.
    const enemy = act.enemies().at(i % 6)
    if (!enemy) break
    await callCreator(name, { here: act.at(0, 0), there: enemy.node.worldPosition, enemy, summon: async () => minion })
    await stage.run(0.067, keepScene)
  }
  world().shots.createWildMagic(0, 1)
  act.holdFire(false)
  act.sprint()
  act.emote()
  act.surround(6, 5, 250)
  await stage.run(4, act.keepWounded)
  await nextMorning(stage)
}

/** So many burning enemies in one line that any shot uses up its hits. Two of them are nearly done for. */
export async function throng(stage: Stage): Promise<void> {
  act.startEmptyDay()
  const spot = act.at(-150, 0)
  // Each enemy stands 25 further left than the one before, so fourteen of them cover 325. The
  // order follows the current list, and the row closes up when one falls.
  const putBack = () => act.enemies().forEach(({ node }, i) => node.setWorldPosition(spot.x - 25 * i, spot.y))
  times(14, () => act.send(act.WALKER, act.TOUGH, spot))
  await stage.run(0.4, putBack)
  for (const enemy of act.enemies()) enemy.burned(0)
  // With 2% of the usual health, these two die from nearly any hit, while the others hold the row
  // together.
  for (const enemy of act.enemies().slice(0, 2)) enemy._hp = 0.02 * act.TOUGH
  world().shots.createMiniStar(0, 2)
  world().shots.createPhantom(0, spot)
  // The row is set again in every frame, since the enemies would otherwise walk out of the line.
  await stage.run(4, () => {
    putBack()
    act.keepWounded()
  })
  await nextMorning(stage)
}

/** For the slow clocks and long lives, and for whatever happens every so many steps, kills, casts or emotes. */
export async function longDay(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.surround(4, act.TOUGH, 200)
  world().shots.createFriendBall(0, 1)
  // The different rhythms keep the steps apart: in every thirty frames the sprint falls on 0, the
  // wound on 1 and the healing on 2, so there is something to heal. After frame 700 the energy is
  // no longer refilled.
  await stage.run(26, (frame) => {
    if (frame % 15 === 0) act.surround(3, 5, 250)
    if (frame % 6 === 0) stats().reduceAllSkillCd(0, 1)
    if (frame % 3 === 0) stats().reduceWeaponCd(0, 1)
    if (frame % 3 === 0 && frame < 300) act.emote()
    if (frame % 30 === 0) act.sprint()
    if (frame % 30 === 1) act.keepWounded()
    if (frame % 30 === 2) stats().heal(0, 40)
    if (frame < 700) act.refillEnergy()
    world().createLoot(act.at(0, 0), act.COIN_OR_HEART, false)
    act.walk(frame % 60 < 30 ? 1 : -1, 0)
  })
  const { day } = BattleProcessManager.Instance
  // Sets the clock to 8 before the end. The run then plays 2 of these, and `nextMorning` ends the
  // day.
  day.time = day.endTime - 8
  await stage.run(2)
  await nextMorning(stage)
}

export async function boss(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.send(act.BOSS, act.TOUGH, act.at(0, 250))
  await stage.run(1.5)
  world().createAllBossCollsionBody()
  // Taken once, so the two heavy blows further down fall on the same enemies.
  const bosses = act.enemies()
  bosses.forEach(act.afflict)
  await stage.run(12, act.keepWounded)
  // Takes 97% of what is left, before any change the game makes to it: 970 of 1000, which leaves
  // 30. The second that follows shows the boss nearly dead, and only then comes the final blow.
  for (const enemy of bosses) enemy.damaged(0, 0.97 * enemy._hp, false)
  await stage.run(1, act.keepWounded)
  for (const enemy of bosses) enemy.damaged(0, 10 * act.TOUGH, false)
  await stage.run(0.5)
  await nextMorning(stage)
}

/** Player 0 is brought low, killed, and helped up by the partner. */
export async function death(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.sendCrowd()
  await stage.run(0.5)
  const [enemy] = act.enemies()
  // The script needs two players, because without a helper the run below would fail.
  const [victim, helper] = act.charas()
  act.setHp(0.05)
  victim.damaged(1, enemy)
  await stage.run(0.5)
  // The small wound before this one meets effects that wait for a hit at very low health. This one
  // is meant to kill.
  victim.damaged(act.TOUGH, enemy)
  // The helper is put next to the middle of the field and healed in every frame, so the enemies
  // neither drive it away nor kill it. The emotes start after frame 30, which leaves the victim
  // down for a while first.
  await stage.run(2, (frame) => {
    helper.node.worldPosition = act.at(30, 0)
    stats().changeHp(1, act.TOUGH)
    if (frame > 30) helper.emoji()
    act.refillEnergy()
  })
  await nextMorning(stage)
}

const DOWN = [0, -1]
const LEFT = [-1, 0]
const RIGHT = [1, 0]
const SPECIAL_MOVES = [
  [DOWN, RIGHT, DOWN, RIGHT],
  [DOWN, LEFT, DOWN, RIGHT],
]

/** Special moves, a day without a scratch, and then sprints into enemies until the energy is gone. */
export async function footwork(stage: Stage): Promise<void> {
  act.startEmptyDay()
  act.setHp(1)
  for (const steps of SPECIAL_MOVES) {
    act.refillEnergy()
    // All four steps are given without a frame between them, and the emote follows at once. The
    // energy is filled before each move, so the first cannot use up what the second needs.
    for (const [x, y] of steps) act.walk(x, y)
    act.emote()
    await stage.run(0.3)
  }
  // No enemy has been sent on this day, so it ends without a wound.
  act.endDay()
  act.startEmptyDay(2)
  act.holdFire()
  act.surround(12, act.TOUGH, 120)
  // Health is restored in every frame but energy is not, so a sprint every fifth frame drains it
  // while the hero lives on.
  await stage.run(3, (frame) => {
    act.setHp(1)
    act.walk(frame % 20 < 10 ? 1 : -1, 0)
    if (frame % 5 === 0) act.sprint()
    if (frame === 60) for (const enemy of act.enemies()) enemy.addBackPowerForce(0, act.enemies()[0].node, 200)
  })
  await nextMorning(stage)
}

/** Days by their own scripts, each cut short and ended by the game itself. */
export async function realDays(stage: Stage): Promise<void> {
  const process = BattleProcessManager.Instance
  const days = [
    { seconds: 6, start: () => jumpToDay(1) },
    { seconds: 1, start: () => jumpToDay(2) },
    { seconds: 0.1, start: () => process.enterMiniGame(TREASURE_MINI_GAMES[0]) },
    { seconds: 0.1, start: () => process.enterMiniGame(CHALLENGE_MINI_GAMES[0]) },
  ]
  act.holdFire()
  for (const { seconds, start } of days) {
    start()
    await stage.run(seconds, () => {
      act.keepWounded()
      // One enemy is held close to the middle, so that there is contact even though the weapons
      // are silent.
      for (const { node } of act.enemies().slice(0, 1)) node.worldPosition = act.at(30, 0)
    })
    act.dropLoot()
    // With no events left, the day has nothing more to wait for. The run after it gives the game
    // time to close the day itself, so `act.endDay` is not called here.
    process.day.events = []
    await stage.run(1.5)
  }
  act.holdFire(false)
  await nextMorning(stage)
}

/** Only what happens to everybody: no Status, Shield, Mark or Summon comes from anywhere but the build. */
export async function firstDays(stage: Stage): Promise<void> {
  for (const day of [1, 2]) {
    act.startEmptyDay(day)
    act.surround(6, act.FIRST_CROWD, 350)
    act.send(act.SHOOTER, act.FIRST_CROWD, act.at(0, 300))
    await stage.run(4, (frame) => act.walk(frame % 60 < 30 ? 1 : -1, 0))
    // Lowers health before tougher enemies come close, so a card that asks for a hurt hero gets
    // its chance. It is filled again after the sprint.
    act.setHp(0.6)
    act.surround(3, act.TOUGH, 120)
    // The heroes walk into its shots.
    act.send(act.SHOOTER, act.TOUGH, act.at(500, 0))
    act.dropLoot()
    await stage.run(3, (frame) => {
      act.walk(1, 0)
      if (frame % 30 === 0) act.emote()
    })
    act.sprint()
    act.setHp(1)
    act.dropLoot()
    await stage.run(8, (frame) => act.walk(frame % 90 < 45 ? 1 : -1, 0))
    // A hundred enemies with hardly any health, for cards that count kills. The run below also
    // strikes the first five in each frame, so the deaths do not depend on the weapon.
    act.surround(100, 1, 300)
    await stage.run(6, (frame) => {
      if (frame % 30 === 0) act.setHp(1)
      for (const enemy of act.enemies().slice(0, 5)) enemy.damaged(0, 10, false)
    })
    act.endDay()
  }
  act.startEmptyDay(3)
  act.setHp(1)
  act.send(act.BOSS, act.TOUGH, act.at(0, 250))
  await stage.run(1.5)
  world().createAllBossCollsionBody()
  // The script stops here without `nextMorning`, which would create a minion and afflict an enemy
  // and so bring in what this scene must leave to the build.
  await stage.run(5)
}
