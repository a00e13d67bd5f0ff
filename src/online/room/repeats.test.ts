// An orderly close of a socket or a dead direct channel goes unnoticed for some seconds, in which nothing arrives.
import { describe, expect, it, vi } from 'vitest'
import { PropertyType as P } from '@/data/vocab'
import type { Pair, Side } from '@/testing/online/pair'
import { charas, countOf, create, fell, quietPair } from '@/testing/online/quiet-pair'
import type { InternetOptions } from '@/testing/online/simulated-internet'
import { pairInFight, pairInRoom } from '@/testing/online/two-games'

/**
 * The WebSocket close code for a normal closure.
 */
const ORDERLY = 1000
const SKILL = 209
/** It adds ATK for good at the end of each day without a wound. */
const GROWING_ABILITY = 2309

/**
 * Callers must allow for a missing controller, hence the optional chaining wherever the result is
 * used.
 */
const setupOf = ({ game }: Side) => game.UIManager.Instance.getUIControllerByName('UIMainController')
/**
 * The marks of both players as one game sees them. A side without the setup screen yields
 * undefined, which equals neither true nor false, so expecting booleans also checks that the side
 * is still in the room.
 */
const readyFlags = (side: Side) => [0, 1].map((player) => setupOf(side)?.isOnlineReady(player))
/**
 * Sums the counts, so a talent owned twice adds 2 where the number of entries would add 1.
 */
const talentsOf = (side: Side, player: number) =>
  [...charas(side).getRawOwnedModuleIds(player).values()].reduce((sum, count) => sum + count, 0)
const isAtDayEnd = ({ game }: Side) => game.UIManager.Instance.isUIOpened('UIBattleDayEndController')

/**
 * The host is not ready yet. The second after the guest's press gives the mark time to arrive, so
 * a test starts with it known on both sides.
 */
async function roomWithReadyGuest(options?: InternetOptions): Promise<Pair> {
  const pair = await pairInRoom(options)
  await pair.run(1)
  pair.guest.player.getReady()
  await pair.run(1)
  return pair
}

/**
 * Moves only the host's clock. The guest's day has to end through what it hears, which is what a
 * loss at this moment puts to the test.
 */
function endDay({ host }: Pair): void {
  const { day } = host.game.BattleProcessManager.Instance
  day.time = day.endTime
}

// The purchase is made a second after the buyer's socket closed, so the usual message cannot
// leave. Only the build that is repeated afterwards can carry it. Both copies must then hold
// exactly one: 0 would mean it was lost, 2 that it was added on top.
it.each([0, 1])('what player %i buys meanwhile reaches the partner before they leave the shop', async (buyer) => {
  const pair = await pairInFight()
  endDay(pair)
  await pair.playUntil(({ player }) => player.isAt('UIBattleShopController'))
  pair.sides[buyer].line.closeSocket(ORDERLY)
  await pair.run(1)
  charas(pair.sides[buyer]).buySkill(buyer, SKILL, true, 1)
  await pair.run(4)
  expect(pair.sides.map((side) => charas(side).getRawOwnedSkillIds(buyer).get(SKILL))).toEqual([1, 1])
})

it.each(['host', 'guest'] as const)(
  'what grows as a day ends counts once if the %s’s socket closes then',
  async (role) => {
    // The lag keeps the two a step apart for a moment, and the test needs that moment.
    const pair = await pairInFight({ lag: 100 })
    for (const [player, side] of pair.sides.entries()) charas(side).buyInventory(player, GROWING_ABILITY, true)
    endDay(pair)
    // The host counts as done from the start, so play stops as soon as the guest alone has reached
    // the day end.
    await pair.playUntil((side) => side === pair.host || isAtDayEnd(side))
    // Makes sure that the moment was hit. With both at the same step already, the rest would pass
    // without testing anything.
    expect(isAtDayEnd(pair.host)).toBe(false)
    pair[role].line.closeSocket(ORDERLY)
    await pair.waitFor(() => isAtDayEnd(pair.host))
    await pair.run(1)
    const growth = (side: Side) =>
      [0, 1].map((player) => charas(side).getForeverChangedValue(player, P.ATTACK_ADD_FOREVER_BY_NO_HURT_ON_DAY_END))
    // The host's view of players 0 and 1, then the guest's view of them. A build sent while one
    // side is a step ahead would wipe out the growth in one copy or add it there twice, and the
    // four would differ.
    expect(pair.sides.flatMap(growth)).toEqual([3, 3, 3, 3])
  },
)

it('the last kill, level and coins of a day reach the guest if the host’s socket closes just before', async () => {
  const pair = await quietPair()
  const { host, guest } = pair
  const uid = create(pair, 101, [1])
  // The guest must know the enemy before the loss, or its fall could not be told apart from its
  // never having appeared.
  await pair.waitFor(() => countOf(guest, uid) === 1)
  const soul = charas(guest).getCurInfluence(1)
  // No time runs from here to the end of the day, so the kill, the level and the coins all happen
  // while the socket is closed.
  host.line.closeSocket(ORDERLY)
  fell(host, uid)
  charas(host).executeLevelUp()
  charas(host).pickMoney(50)
  endDay(pair)
  await pair.playUntil(isAtDayEnd)
  // The index doubles as the player number, host 0 and guest 1, so each side reports the talents
  // of its own player.
  const [hostDay, guestDay] = pair.sides.map((side, player) => ({
    kills: side.game.BattleProcessManager.Instance.day.kills,
    coins: charas(side).getCurDayMoney(),
    talents: talentsOf(side, player),
  }))
  expect(guestDay).toEqual(hostDay)
  // Equal totals would not show a kill rewarded twice, so the guest's own gain is checked to be
  // one.
  expect(charas(guest).getCurInfluence(1) - soul).toBe(1)
})

it('a kill after the day is over counts for the guest if the host’s socket closes in between', async () => {
  const pair = await quietPair()
  const { host, guest } = pair
  const uid = create(pair)
  await pair.waitFor(() => countOf(guest, uid) === 1)
  endDay(pair)
  // Unlike in the test before, the end of the day comes ahead of the loss, and the kill follows
  // both.
  await pair.run(0.1)
  host.line.closeSocket(ORDERLY)
  fell(host, uid)
  await pair.playUntil(isAtDayEnd)
  const [hostKills, guestKills] = pair.sides.map(({ game }) => game.BattleProcessManager.Instance.day.kills)
  expect(guestKills).toBe(hostKills)
})

it('a guest whose page stands still as a day begins, while the host’s socket closes, has all talents of that day', async () => {
  const pair = await pairInRoom({ lag: 100 })
  const { host, guest } = pair
  await pair.start()
  const hasLeftMap = ({ game }: Side) =>
    game.NetworkManager.Instance.getCurBattleStatus() === game.OnlineBattleStatusType.IN_BATTLE
  // Stops when the guest has reached the battle. The host is then waited for separately, with the
  // guest already frozen.
  await pair.playUntil(() => hasLeftMap(guest))
  pair.stopped.add(guest)
  await pair.waitFor(() => hasLeftMap(host))
  host.line.closeSocket(ORDERLY)
  // The level-ups must belong to the new day, so its clock has to be running first.
  await pair.waitFor(() => host.game.BattleProcessManager.Instance.getGameProcessTime() > 0)
  for (let level = 0; level < 8; level++) charas(host).executeLevelUp()
  // The host has time to come back and repeat its state while the guest still stands before the
  // start of the day. The guest handles it only after waking, and must not count the levels to the
  // day before.
  await pair.run(5)
  pair.stopped.clear()
  await pair.run(1)
  endDay(pair)
  await pair.playUntil(isAtDayEnd)
  expect(pair.sides.map(talentsOf)).toEqual([8, 8])
})

/**
 * The keys become the titles of the tests, and each function inflicts the loss on one side only.
 */
const LOSSES = {
  'a socket is closed': ({ line }: Side) => line.closeSocket(ORDERLY),
  'the direct channel is dead': ({ line }: Side) => (line.isDirectCut = true),
}

describe.each(Object.entries(LOSSES))('while %s', (_loss, lose) => {
  // With "last" the partner is ready before the loss. With "first" the partner presses only after
  // the 8 seconds, so it must have learned of the other's mark by then.
  it.each([
    ['host', 'last'],
    ['guest', 'first'],
    ['guest', 'last'],
  ] as const)('a %s who gets ready, as the %s of the two, is not waited for', async (role, turn) => {
    const pair = await pairInRoom({ direct: true })
    const own = pair[role]
    const partner = role === 'host' ? pair.guest : pair.host
    await pair.run(1)
    if (turn === 'last') partner.player.getReady()
    await pair.run(1)
    lose(own)
    await pair.run(1)
    // Pressed a second after the loss, so the first message about it may go nowhere.
    own.player.getReady()
    await pair.run(8)
    if (turn === 'first') partner.player.getReady()
    await pair.waitForBoth(({ player }) => player.isAt('UIBattleChooseController'))
  })

  it('a stage that the host chooses reaches the guest, who is no longer ready then', async () => {
    const pair = await roomWithReadyGuest({ direct: true })
    const { host, guest } = pair
    // Both sides lose their line, so neither the new stage nor the withdrawn mark can rely on the
    // other's.
    pair.sides.forEach(lose)
    await pair.run(1)
    host.game.DataManager.Instance.setSelectInstanceType(host.game.InstanceType.BOSS_RUSH)
    await pair.run(9)
    expect(guest.game.DataManager.Instance.getSelectInstanceType()).toBe(host.game.InstanceType.BOSS_RUSH)
    // All four marks must be down. A guest that repeated its old mark before hearing of the new
    // stage would show up here as ready.
    expect(pair.sides.flatMap(readyFlags)).toEqual([false, false, false, false])
  })
})

it('a stage that is on its way to the guest as its socket closes reaches it', async () => {
  const pair = await pairInRoom({ lag: 100 })
  const { host, guest } = pair
  await pair.run(1)
  host.game.DataManager.Instance.setSelectInstanceType(host.game.InstanceType.BOSS_RUSH)
  // Long enough for the stage to leave the host, too short for it to arrive.
  await pair.run(0.06)
  guest.line.closeSocket(ORDERLY)
  await pair.run(5)
  expect(guest.game.DataManager.Instance.getSelectInstanceType()).toBe(host.game.InstanceType.BOSS_RUSH)
})

it('a guest who gets ready when only the host knows that the direct channel is dead is not waited for', async () => {
  const pair = await pairInRoom({ direct: true })
  const { host, guest } = pair
  await pair.run(1)
  guest.line.isDirectCut = true
  // Closes the host's end with the WebSocket code for an abnormal closure. The guest notices
  // nothing and has no reason of its own to repeat its mark. It does so when the host repeats a
  // stage that the guest already has.
  host.line.peer?.close(1006)
  await pair.run(1)
  guest.player.getReady()
  await pair.run(8)
  host.player.getReady()
  await pair.waitForBoth(({ player }) => player.isAt('UIBattleChooseController'))
})

it.each(['late', 'never'])(
  'a host who chooses another stage after both were ready, and hears %s that the guest has entered, meets them in the room',
  async (echo) => {
    const pair = await roomWithReadyGuest({ lag: 200 })
    const { host, guest } = pair
    const network = guest.game.NetworkManager.Instance
    // Swallows only the guest's first word that it has entered. Later calls go through, so the
    // second start below works as usual.
    if (echo === 'never') vi.spyOn(network, 'sendAskStartGame').mockImplementationOnce(() => {})
    host.player.getReady()
    await pair.run(0.1)
    // The guest is already on its way into the run for the old stage, which the host no longer
    // wants.
    host.game.DataManager.Instance.setSelectInstanceType(host.game.InstanceType.BOSS_RUSH)
    await pair.waitFor(() => guest.game.GameManager.Instance.isInBattle())
    await pair.waitForBoth(
      ({ game, player }) => !game.GameManager.Instance.isInBattle() && player.isAt('UIMainController'),
    )
    await pair.start()
    // The choice made in between must hold for both once they start again.
    expect(pair.sides.map(({ game }) => game.BattleProcessManager.Instance.isBossRush())).toEqual([true, true])
  },
)

it('a host who presses Ready twice, and so takes it back as the run starts, begins it with the guest', async () => {
  const pair = await roomWithReadyGuest({ lag: 200 })
  const { host } = pair
  host.player.getReady()
  await pair.run(0.1)
  // The guest has been told of the ready mark 0.1 seconds ago and starts on it, so taking it back
  // comes too late.
  host.player.runner.click(setupOf(host)?.at('Main/DownNode/Go/UnPrepareBtn') ?? '')
  await pair.waitForBoth(({ player }) => player.isAt('UIBattleChooseController'))
})

it('a guest who is no longer ready when both are back stays where they are', async () => {
  const pair = await roomWithReadyGuest()
  const { host, guest } = pair
  for (const { line } of pair.sides) line.closeSocket(ORDERLY)
  await pair.run(1)
  // Taken back while both sockets are closed, so the host still holds the old mark when it gets
  // ready itself.
  guest.player.runner.click(setupOf(guest)?.at('Main/DownNode/Go/UnPrepareBtn') ?? '')
  host.player.getReady()
  await pair.run(6)
  // Host ready, guest not, in both games. Had the host acted on the old mark, the setup screens
  // would be gone.
  expect(pair.sides.map(readyFlags)).toEqual([
    [true, false],
    [true, false],
  ])
})

it('a guest who got ready for another stage, over the direct channel, stays where they are', async () => {
  const pair = await pairInRoom({ direct: true })
  const { host, guest } = pair
  // Without the open direct channel, closing the socket would cut the host off entirely.
  await pair.waitFor(() => host.game.NetworkManager.Instance.isPeerOpen())
  host.line.closeSocket(ORDERLY)
  host.game.DataManager.Instance.setSelectInstanceType(host.game.InstanceType.BOSS_RUSH)
  host.player.getReady()
  // No time has run since the host's choice, so the guest's press is still for the former stage
  // and must not start the new one.
  guest.player.getReady()
  await pair.run(6)
  expect(pair.sides.map(readyFlags)).toEqual([
    [true, false],
    [true, false],
  ])
})

it('a guest stays ready when the host chooses what was chosen already, and both begin', async () => {
  const pair = await roomWithReadyGuest()
  const { host } = pair
  // Nothing was customised, so this changes no value, and the guest's mark must survive it.
  host.game.DataManager.Instance.resetCustomDifficulty()
  await pair.run(2)
  host.player.getReady()
  await pair.waitForBoth(({ player }) => player.isAt('UIBattleChooseController'))
})
