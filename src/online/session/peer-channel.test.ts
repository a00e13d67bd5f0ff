/*
 * Plays two games against each other and watches the direct channel between host and guest from
 * outside. Each test starts the pair in a room or a fight, breaks the channel with `isDirectCut`
 * or a socket with `closeSocket`, and runs on past the limits that the channel sets itself.
 */
import { expect, it, vi } from 'vitest'
import type { Pair, Side } from '@/testing/online/pair'
import { pairInFight, pairInRoom } from '@/testing/online/two-games'

const isDirect = ({ game }: Side) => game.NetworkManager.Instance.isPeerOpen()
const dayTime = ({ game }: Side) => game.BattleProcessManager.Instance.getGameProcessTime()

async function expectInStep(pair: Pair): Promise<void> {
  const before = dayTime(pair.guest)
  await pair.run(1)
  expect(dayTime(pair.guest)).toBeGreaterThan(before)
  expect(dayTime(pair.host) - dayTime(pair.guest)).toBeLessThan(0.5)
}

it('opens for each guest of a room, and measures the way to the other player', async () => {
  const pair = await pairInRoom({ direct: true, lag: 100 })
  await pair.run(4)
  for (const side of pair.sides) {
    expect(isDirect(side)).toBe(true)
    // The lag of 100 counts on the way out and again on the way back.
    expect(side.game.NetworkManager.Instance.getAveragePing()).toBeGreaterThanOrEqual(200)
  }
  pair.guest.line.closeSocket()
  await pair.waitFor(() => pair.guest.player.isInLobby && !pair.host.game.DataManager.Instance.getOnlineOtherUserUid())
  expect(pair.sides.map(isDirect)).toEqual([false, false])
  pair.guest.player.joinRoom(pair.host.player.roomId)
  await pair.waitForBoth(isDirect, 2)
})

it('brings the guest the enemies that it has missed, each once, when it is cut', async () => {
  const pair = await pairInFight({ direct: true })
  const idsOf = ({ game }: Side) => game.BattleObjectManager.Instance.getAllEnemy().map((enemy) => enemy.getId())
  pair.host.line.isDirectCut = true
  await pair.run(0.5)
  const newestBefore = Math.max(...idsOf(pair.host))
  await pair.run(3)
  const missed = idsOf(pair.host).filter((id) => id > newestBefore)
  expect([missed.length > 0, Math.max(...idsOf(pair.guest)) > newestBefore]).toEqual([true, false])
  // 3.5 s of the 6 s that an open channel may stay silent have already passed.
  await pair.waitForBoth((side) => !isDirect(side), 4.2)
  await pair.run(0.5)
  const [living, copies] = pair.sides.map(idsOf)
  // Enemies that have died on the host since then need not reach the guest.
  expect(copies).toEqual(expect.arrayContaining(missed.filter((id) => living.includes(id))))
  expect(copies).toHaveLength(new Set(copies).size)
})

it('outlives an orderly close of a socket, after which that player sends nothing until the next one', async () => {
  const pair = await pairInFight({ direct: true })
  const { roundTrips } = pair.host.game.NetworkManager.Instance.session.peer
  // `clear` runs when a channel opens, so no call means that the old channel lasted and was not
  // replaced.
  const clear = vi.spyOn(roundTrips, 'clear')
  pair.guest.line.closeSocket(1000)
  await pair.run(7)
  expect([pair.sides.map(isDirect), clear.mock.calls]).toEqual([[true, true], []])
})

it('gives way to the server when it is cut in a fight, silently, and comes back after a try that was lost', async () => {
  const pair = await pairInFight({ direct: true })
  const tipsBefore = pair.host.player.tips.length
  pair.host.line.isDirectCut = true
  await pair.waitForBoth((side) => !isDirect(side), 6.2)
  await expectInStep(pair)
  // With the second in `expectInStep` this makes 6 s, so the try that starts after 4 s is lost. It
  // has about 13 of its 15 s left, and 4 s closed follow: the next try comes after some 17 s,
  // within the 20.
  await pair.run(5)
  pair.host.line.isDirectCut = false
  await pair.waitForBoth(isDirect, 20)
  expect(pair.host.player.tips).toHaveLength(tipsBefore)
})
