/*
 * Plays a host and a guest against each other over a simulated line and checks that experience,
 * blocks and kills end up counted alike on both. A test changes one game directly through its
 * managers, lets `pair.run` pass time so that messages can arrive, and then compares the two
 * sides. Results come as pairs in the order of `pair.sides`, host first. Two helpers set up the
 * fights in which blocks and kills are counted.
 */
import { expect, it, vi } from 'vitest'
import { PropertyType as P } from '@/data/vocab'
import type { Side } from '@/testing/online/pair'
import type { InternetOptions } from '@/testing/online/simulated-internet'
import { pairInFight } from '@/testing/online/two-games'

const GUEST = 1
const charas = ({ game }: Side) => game.CharaDataManager.Instance

it('levels whose messages were lost come with the next snapshot, each with its choice', async () => {
  const pair = await pairInFight()
  const levels: number[] = []
  const { EventManager: events, EventKey } = pair.guest.game
  // The event also comes for gains without a new level, so only those marked as new are noted.
  events.Instance.on(EventKey.EXP_UP, (_gain, _exp, _needed, level, isNew) => isNew && levels.push(level))
  const { outbox } = pair.host.game.NetworkManager.Instance
  for (const _level of [2, 3]) charas(pair.host).executeLevelUp()
  // Emptied before any time runs, so the guest can learn of both levels from the snapshot alone.
  outbox.clear()
  pair.host.game.NetworkManager.Instance.sendBattleData()
  await pair.run(0.5)
  expect(levels).toEqual([2, 3])
  expect(charas(pair.guest).getCurExp()).toBe(charas(pair.host).getCurExp())
})

it('a level gained in the last frame of a day reaches both, and the need for the next follows it', async () => {
  const pair = await pairInFight()
  const heard = pair.sides.map(({ game }) => {
    const levels: unknown[] = []
    const hear = (...[, , needed, level, isNew]: unknown[]) => isNew && levels.push([level, needed])
    game.EventManager.Instance.on(game.EventKey.EXP_UP, hear, levels)
    return levels
  })
  charas(pair.host).executeLevelUp()
  pair.host.game.BattleProcessManager.Instance.day.events.length = 0
  await pair.run(1)
  // Checked first, since two empty lists would also pass as equal.
  expect(heard[0]).toHaveLength(1)
  expect(heard[1]).toEqual(heard[0])
})

/** Counts what the guest's blocks answer on either machine, and returns how a hit is felt there. */
async function pairWithBlocks(options?: InternetOptions) {
  const pair = await pairInFight(options)
  const answers = pair.sides.map(({ game }) => vi.spyOn(game.CharaDataManager.Instance, 'mustCritSet'))
  // Set on both machines, so that a block of the guest that is hit calls `mustCritSet` there,
  // which the spies count.
  for (const side of pair.sides) charas(side)['run'].of(GUEST).values[P.CRIT_MUST_ON_BLOCK] = 1
  // A hit is answered only where this machine still holds a block for the guest; otherwise the
  // trigger is not even called.
  const hit = (side: Side) => charas(side).getHasBlock(GUEST) && charas(side).blockTrigger(GUEST)
  return { pair, hit, answers: () => answers.map((calls) => calls.mock.calls.length) }
}

it('each of the guest’s blocks answers one hit on either machine, whichever is hit first', async () => {
  const { pair, hit, answers } = await pairWithBlocks()
  // One block per round, with the host hit first in the first round and the guest first in the
  // second.
  for (const order of [pair.sides, pair.sides.toReversed()]) {
    charas(pair.guest).blockSet(GUEST)
    await pair.run(0.3)
    for (const side of order) {
      // The second hit must find the block spent: four hits on each machine over the two rounds,
      // but two answers.
      for (const _again of [1, 2]) hit(side)
      await pair.run(0.3)
    }
  }
  expect(answers()).toEqual([2, 2])
})

it('over a slow line, too, the guest’s blocks answer as many hits on either machine as it has gained', async () => {
  const { pair, hit, answers } = await pairWithBlocks({ lag: 300 })
  charas(pair.guest).blockSet(GUEST)
  await pair.run(0.5)
  hit(pair.host)
  // Already held, so it is no second one.
  charas(pair.guest).blockSet(GUEST)
  await pair.run(0.5)
  hit(pair.host)
  hit(pair.guest)
  expect(answers()).toEqual([1, 1])

  // Both blocks are gained and spent on the guest before any time runs, so the host hears of them
  // when they are already gone there. It must still owe an answer for each.
  for (const _time of [1, 2]) {
    charas(pair.guest).blockSet(GUEST)
    hit(pair.guest)
  }
  await pair.run(0.5)
  // One hit more than there are blocks left: the earlier answer and two new ones make three, and
  // the last hit gets none.
  for (const _time of [1, 2, 3]) hit(pair.host)
  expect(answers()).toEqual([3, 3])
})

/** Enemies fall by the test's hand alone. */
async function pairWithKills(options?: InternetOptions) {
  const pair = await pairInFight(options)
  const kills = () => pair.sides.map(({ game }) => game.BattleProcessManager.Instance.getKilledEnemyNumByType())
  for (const { game } of pair.sides) {
    game.BattleProcessManager.Instance.setAutoPlayer(false)
    game.BattleObjectManager.Instance.setNeedStopAttack(true)
  }
  await pair.run(1)
  return { pair, kills }
}

it('the guest counts as kills what has fallen on the host', async () => {
  const { pair, kills } = await pairWithKills()
  const enemies = ({ game }: Side) => game.BattleObjectManager.Instance.getAllEnemy()
  const before = kills()
  const [killed, removed] = enemies(pair.guest).map((copy) => copy.getId())
  // These copies fall on the guest alone, which must not change either count: a kill is the host's
  // to decide.
  for (const copy of enemies(pair.guest).slice(0, 2)) copy.startDead()
  await pair.run(0.3)
  expect(kills()).toEqual(before)
  for (const enemy of enemies(pair.host)) {
    // Of the two enemies one falls as a kill, the other with `false`, which removes it without
    // one. Both counts therefore rise by one, not by two.
    if (enemy.getId() === killed) enemy.startDead()
    if (enemy.getId() === removed) enemy.startDead(false)
  }
  await pair.run(0.3)
  expect(kills()).toEqual(before.map((count) => count + 1))
})

it('what has fallen on both while the direct channel was dead counts as kills for the guest, too', async () => {
  const { pair, kills } = await pairWithKills({ direct: true })
  const before = kills()
  pair.host.line.isDirectCut = true
  for (const { game } of pair.sides)
    for (const enemy of game.BattleObjectManager.Instance.getAllEnemy().slice(0, 5)) enemy.startDead()
  await pair.run(1)
  // The host has counted its five at once, while the guest, cut off, still holds its five back.
  // Only the longer run below lets it catch up.
  expect(kills()).toEqual([before[0] + 5, before[1]])
  await pair.run(7)
  expect(kills()).toEqual(before.map((count) => count + 5))
})
