/*
 * Plays a host and a guest against each other, breaks their connection around a kill, and checks
 * what the guest is left with: its pay and the enemies on its field. `create` and `fell` set up
 * the kill, `pair.run` lets time pass, and `watchPay` measures the gain. A watch counts from its
 * own call, so where it is taken decides what the test proves.
 */
import { expect, it, vi } from 'vitest'
import { HIDDEN_BOSS } from '@/data/config/day-events'
import type { Pair } from '@/testing/online/pair'
import { charas, countOf, create, fell, quietPair } from '@/testing/online/quiet-pair'

async function directPair(): Promise<Pair> {
  const pair = await quietPair({ direct: true, lag: 100 })
  await pair.waitForBoth(({ game }) => game.NetworkManager.Instance.isPeerOpen())
  return pair
}

/** An enemy that is worth one soul and stands on both fields. */
async function createForBoth(pair: Pair): Promise<number> {
  const uid = create(pair, 101, [1])
  await pair.waitForBoth((side) => countOf(side, uid) === 1)
  return uid
}

/** Returns the soul that the guest has gained since, and how many bosses have brought it a choice. */
function watchPay({ guest }: Pair): () => { soul: number; bosses: number } {
  // The soul total is read once, here, so take the watch before the kill whose pay is to be
  // measured.
  const onBoss = vi.fn()
  guest.game.EventManager.Instance.on(guest.game.EventKey.INVENTORY_SELECT, onBoss, onBoss)
  const before = charas(guest).getCurInfluence(1)
  return () => ({ soul: charas(guest).getCurInfluence(1) - before, bosses: onBoss.mock.calls.length })
}

it('a boss that comes and falls while the direct channel is dying is paid to the guest, once', async () => {
  const pair = await directPair()
  const pay = watchPay(pair)
  pair.host.line.isDirectCut = true
  const boss = create(pair, HIDDEN_BOSS, [1])
  // Only the host is waited for, as the cut channel may keep the guest from hearing of the boss at
  // all.
  await pair.waitFor(() => countOf(pair.host, boss) === 1)
  fell(pair.host, boss)
  await pair.run(12)
  expect(pay()).toEqual({ soul: 250, bosses: 1 })
})

it('a guest that has begun the next day when the direct channel breaks is not paid again for the last one', async () => {
  const pair = await directPair()
  const { host, guest } = pair
  const pay = watchPay(pair)
  const boss = create(pair, HIDDEN_BOSS, [1])
  await pair.waitForBoth((side) => countOf(side, boss) === 1)
  fell(host, boss)
  const { NetworkManager: network, OnlineBattleStatusType: Status } = guest.game
  await pair.playUntil(() => pay().bosses === 1 && network.Instance.getCurBattleStatus() === Status.IN_CHOOSE)
  // A second watch starts from the total that already holds the boss's pay, so a repeated payment
  // would show as more than 0.
  const paid = watchPay(pair)
  await pair.playUntil(() => network.Instance.getCurBattleStatus() === Status.IN_BATTLE)
  host.line.isDirectCut = true
  await pair.run(12)
  expect(pair.sides.map(({ game }) => game.BattleProcessManager.Instance.getCurBattleCount())).toEqual([2, 2])
  expect(paid()).toEqual({ soul: 0, bosses: 0 })
})

it('an enemy that falls on the guest a little earlier does not come back in between', async () => {
  const pair = await directPair()
  const { host, guest } = pair
  const uid = await createForBoth(pair)
  // Felled on the guest alone: the host's enemy still lives, and its roster could offer it again
  // after the break.
  fell(guest, uid)
  await pair.run(0.1)
  for (const { line } of pair.sides) line.peer?.close(1006)
  const isBack = []
  for (let frame = 0; frame < 120; frame++) {
    if (frame === 40) fell(host, uid)
    await pair.step()
    // Noted after each step, since a copy that came back and fell again would be missed by one
    // look at the end.
    isBack.push(countOf(guest, uid))
  }
  expect(isBack).not.toContain(1)
})

it('an enemy that falls while the line is cut is paid to the guest', async () => {
  const pair = await quietPair()
  const uid = await createForBoth(pair)
  const pay = watchPay(pair)
  pair.host.line.isCut = true
  fell(pair.host, uid)
  await pair.run(1.5)
  pair.host.line.isCut = false
  await pair.run(2)
  expect([countOf(pair.guest, uid), pay().soul]).toEqual([0, 1])
})

it('a kill is paid before the day ends for a guest that notices the break of the direct channel first', async () => {
  const pair = await directPair()
  const { host, guest } = pair
  const uid = await createForBoth(pair)
  const pay = watchPay(pair)
  host.line.isDirectCut = true
  fell(host, uid)
  const { day } = host.game.BattleProcessManager.Instance
  // Ends the day on the host. Should the guest learn of that before the kill, its copy would be
  // removed without pay.
  day.time = day.endTime
  await pair.run(2)
  guest.line.peer?.close(1006)
  // The guest asks about its enemies 0.5 after its break and puts off asking for the host's time
  // until 1.5. At 0.8 the host notices in between, so its repeated news of the kill can still come
  // first.
  await pair.run(0.8)
  host.line.peer?.close(1006)
  await pair.run(3)
  expect([guest.game.BattleProcessManager.Instance.isGameProcessEnd(), pay().soul]).toEqual([true, 1])
})
