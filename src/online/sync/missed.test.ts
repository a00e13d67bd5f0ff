// What one side has missed of the other comes to it later, and nothing comes twice.
import { expect, it, vi } from 'vitest'
import { withId } from '@/battle/world/online-sync'
import { HIDDEN_BOSS } from '@/data/config/day-events'
import { PropertyType as P } from '@/data/vocab'
import type { Side } from '@/testing/online/pair'
import { charas, countOf, create, fell, livingIds, PLACE, quietPair, world } from '@/testing/online/quiet-pair'
import { pairInFight, pairInRoom } from '@/testing/online/two-games'
import { forge, listOf, type Message, tap, unlisted } from '@/testing/online/wiretap'
import { CustomMsgType as Kind } from '../vocab'

/**
 * Seconds on the day's own clock, which each machine keeps for itself. While the guest's page is
 * stopped, the two therefore differ.
 */
const dayTime = ({ game }: Side) => game.BattleProcessManager.Instance.getGameProcessTime()

// The guest is stopped once it has chosen its day, and the host plays on alone for five seconds.
// Whatever the guest knows of that time afterwards has reached it late.
it('a guest whose page stands still as the day begins meets all who live by then, and is paid for the fallen', async () => {
  const pair = await pairInRoom({ direct: true, lag: 100 })
  await pair.start()
  const status = pair.guest.game.NetworkManager.Instance
  const { OnlineBattleStatusType: Status } = pair.guest.game
  await pair.playUntil(() => status.getCurBattleStatus() === Status.IN_BATTLE)
  pair.stopped.add(pair.guest)
  await pair.waitFor(() => dayTime(pair.host) > 5)
  // Auto attack goes off for both players on both machines, so that it does not shoot down the
  // enemies that are compared below while the guest catches up.
  for (const player of [0, 1])
    for (const { game } of pair.sides) game.GameManager.Instance.switchAutoAttack(player, false)
  // Taken while the guest still stands. Enemies with a higher uid come later and may be on their
  // way when the two fields are compared, so the comparison leaves them out.
  const newest = Math.max(...livingIds(pair.host))
  // The lowest uid belongs to the oldest enemy. It falls before the guest's page moves again, so
  // the guest can be paid for it only through what is sent or repeated.
  fell(pair.host, Math.min(...livingIds(pair.host)))
  pair.stopped.clear()
  await pair.waitFor(() => dayTime(pair.guest) > 5)
  await pair.run(1)
  expect(pair.sides.map(({ game }) => game.BattleProcessManager.Instance.getCurDayCount())).toEqual([1, 1])
  const early = livingIds(pair.host).filter((id) => id <= newest)
  // An empty list would make the next expectation pass, whatever the guest has on its field.
  expect(early.length).toBeGreaterThan(0)
  expect(livingIds(pair.guest)).toEqual(expect.arrayContaining(early))
  // The index is both side and player, so each machine is asked about its own player: the host
  // about 0, the guest about 1.
  const [hostSoul, guestSoul] = pair.sides.map((side, player) => charas(side).getCurInfluence(player))
  expect(hostSoul).toBeGreaterThan(0)
  expect(guestSoul).toBe(hostSoul)
})

// At 0.05 s the news is still on its way, as the lag is twice as long, and it may be lost with the
// channel. At 0.5 s it has arrived, and a repetition must not bring a second boss.
it.each([0.05, 0.5])(
  'a boss who is announced %f s before the direct channel breaks comes to both, once',
  async (gap) => {
    const pair = await quietPair({ direct: true, lag: 100 })
    const boss = create(pair, HIDDEN_BOSS)
    await pair.run(gap)
    for (const { line } of pair.sides) line.peer?.close(1006)
    // Time for several rounds of MissedEnemies, which asks and answers at most every half second.
    await pair.run(4)
    expect(pair.sides.map((side) => countOf(side, boss))).toEqual([1, 1])
  },
)

it('what was removed on the guest, or fell before it came, does not come back', async () => {
  const pair = await quietPair()
  // The first enemy is real and gets known to both sides. The second is only a number that the
  // forged messages below use.
  const [seen, unseen] = [create(pair), 1e6]
  await pair.waitForBoth((side) => countOf(side, seen) === 1)
  // Only the guest's copies are removed. The host's enemy lives on, so the host has every reason
  // to repeat its creation when it is asked.
  for (const enemy of world(pair.guest).getAllEnemy()) enemy.startDead(false)
  await pair.run(1)
  forge(pair.host, { cmt: Kind.BATTLE_REQUIRE_PROCESS_TIME, uids: [seen] })
  const place = { wpx: PLACE.x, wpy: PLACE.y, uid: unseen }
  const born = { cmt: Kind.BATTLE_ENMEY_CREATE, eid: 101, atkr: 1, hpr: 1, spr: 0, lid: [], scr: 1, ep: 0, ...place }
  // Birth and death arrive in one list with the same uid and place, so the guest learns of the
  // death at once and must not be left with a living enemy.
  forge(pair.guest, listOf(born, { cmt: Kind.BATTLE_ENEMY_INFO, hp: 0, ...place }))
  await pair.run(1)
  expect(countOf(pair.host, seen)).toBe(1)
  expect([seen, unseen].map((uid) => countOf(pair.guest, uid))).toEqual([0, 0])
})

// The channel stays dead for 9 s or for 4 s, with the day running on or ended right after the
// kill. The last test of this file expects a dead channel to be noticed within 8 s, so 9 s goes
// beyond that.
it.each([
  ['goes on', 9],
  ['is over', 9],
  ['is over', 4],
])(
  'a kill that is lost with the direct channel is paid to the guest, once, if the day %s and it is dead for %d s',
  async (day, seconds) => {
    const pair = await quietPair({ direct: true })
    const { host, guest } = pair
    // The kill has to go out over the direct channel to be lost with it, so the test waits until
    // both sides have it open.
    await pair.waitForBoth(({ game }) => game.NetworkManager.Instance.isPeerOpen())
    const uid = create(pair, 101, [1])
    await pair.waitForBoth((side) => countOf(side, uid) === 1)
    const soul = charas(guest).getCurInfluence(1)
    host.line.isDirectCut = true
    fell(host, uid)
    const run = host.game.BattleProcessManager.Instance
    if (day === 'is over') run.day.time = run.day.endTime
    await pair.run(seconds)
    host.line.isDirectCut = false
    await pair.run(4)
    expect(countOf(guest, uid)).toBe(0)
    // Both machines are asked about the guest's player and compared with what the guest had
    // before. A lost payment would show as 0, a repeated one as 2.
    expect(pair.sides.map((side) => charas(side).getCurInfluence(1) - soul)).toEqual([1, 1])
  },
)

// The guest's kill is not confirmed by the host, where the enemy still lives. After the break the
// guest asks about it, the host repeats the creation, and the enemy dies a second time on the
// guest, which must not pay again.
it('an enemy that only the guest has felled is back after a break of the direct channel, and is paid once', async () => {
  const pair = await quietPair({ direct: true, lag: 100 })
  const { host, guest } = pair
  await pair.waitForBoth(({ game }) => game.NetworkManager.Instance.isPeerOpen())
  const uid = create(pair, 101, [1])
  await pair.waitForBoth((side) => countOf(side, uid) === 1)
  const soul = charas(guest).getCurInfluence(1)
  const rewards = vi.spyOn(charas(guest), 'addUndamagedKillCount')
  charas(guest)['run'].of(1).values[P.DAMAGE_MULTI_ACC_BY_KILL_ENEMY] = 1
  // Each side strikes its own copy, found by the shared uid, as player 1 and with far more damage
  // than it has hp. If the copy is missing nothing happens, so the counts around the calls prove
  // that it was there.
  const slay = (side: Side) => withId(world(side).getAllEnemy(), uid)?.damaged(1, 1e12, false)
  slay(guest)
  await pair.run(1)
  expect(countOf(guest, uid)).toBe(0)
  for (const { line } of pair.sides) line.peer?.close(1006)
  await pair.run(2)
  expect(pair.sides.map((side) => countOf(side, uid))).toEqual([1, 1])
  slay(host)
  await pair.run(1)
  expect(pair.sides.map((side) => countOf(side, uid))).toEqual([0, 0])
  expect(charas(guest).getCurInfluence(1) - soul).toBe(1)
  // The soul alone would not show whether the other rewards of a kill had been given at both
  // deaths, so they are counted apart.
  expect(rewards).toHaveBeenCalledOnce()
})

it('a guest is paid for whoever comes and falls while its page stands still, also for a boss', async () => {
  const pair = await quietPair({ direct: true, lag: 100 })
  const { host, guest } = pair
  // This listener stands for the spoils of the boss: it has to hear of them once, although boss
  // and crowd came and fell while the guest's page stood still.
  const spoils = vi.fn()
  guest.game.EventManager.Instance.on(guest.game.EventKey.INVENTORY_SELECT, spoils, null)
  const before = [charas(host).getCurInfluence(0), charas(guest).getCurInfluence(1)]
  pair.stopped.add(guest)
  const boss = create(pair, HIDDEN_BOSS, [1])
  // More than the field holds, since those that have fallen leave it with the next frame.
  const crowd = Array.from({ length: 120 }, () => create(pair, 101, [1]))
  await pair.run(0.5)
  for (const uid of crowd) fell(host, uid)
  await pair.run(4)
  fell(host, boss)
  await pair.run(1)
  pair.stopped.clear()
  await pair.run(3)
  const after = [charas(host).getCurInfluence(0), charas(guest).getCurInfluence(1)]
  const gains = after.map((soul, player) => soul - before[player])
  // At one soul each the crowd would bring 120, so more than 300 shows that the boss has made its
  // difference. It also keeps the next line from comparing two zeros.
  expect(gains[0]).toBeGreaterThan(300)
  expect(gains[1]).toBe(gains[0])
  expect(spoils).toHaveBeenCalledOnce()
  expect([boss, ...crowd].filter((uid) => countOf(guest, uid) > 0)).toEqual([])
  const { day } = guest.game.BattleProcessManager.Instance
  // A boss who was counted when it came but not when it fell would leave the live count at 1.
  expect([day.liveBossCount, day.bossRewardRate]).toEqual([0, 3])
})

it('whoever comes and falls while the line is cut is paid to the guest, too', async () => {
  const pair = await quietPair()
  const { host, guest } = pair
  const soul = charas(guest).getCurInfluence(1)
  create(pair)
  await pair.run(0.5)
  // Creation and death both fall into the second in which the line is cut. The enemies made before
  // and after it are not felled, so only this one can pay.
  host.line.isCut = true
  const uid = create(pair, 101, [1])
  await pair.run(0.5)
  fell(host, uid)
  await pair.run(0.5)
  host.line.isCut = false
  create(pair)
  await pair.run(2)
  expect(charas(guest).getCurInfluence(1) - soul).toBe(1)
})

it('an enemy that only the guest has felled comes back when its full field has room, and is paid once', async () => {
  const pair = await quietPair({ direct: true })
  const { host, guest } = pair
  await pair.waitForBoth(({ game }) => game.NetworkManager.Instance.isPeerOpen())
  const uid = create(pair, 101, [1])
  // Enough to fill the guest's field. When the host repeats the creation after the break, there is
  // no room for it, which is why the count is still 0 three seconds later.
  const crowd = Array.from({ length: 110 }, () => create(pair))
  await pair.run(1)
  const kills = () => guest.game.BattleProcessManager.Instance.getKilledEnemyNumByType()
  const before = [charas(guest).getCurInfluence(1), kills()]
  fell(guest, uid)
  await pair.run(1)
  for (const { line } of pair.sides) line.peer?.close(1006)
  await pair.run(3)
  expect(countOf(guest, uid)).toBe(0)
  // Twenty deaths make room, and the enemy that was waiting has to come without another break.
  for (const other of crowd.slice(0, 20)) fell(host, other)
  await pair.run(2)
  expect(countOf(guest, uid)).toBe(1)
  fell(host, uid)
  await pair.run(1)
  // The kills rise by 21: the twenty others and this one, which has fallen twice on the guest but
  // counts once. Only this one adds to the soul.
  expect([charas(guest).getCurInfluence(1), kills()]).toEqual([before[0] + 1, before[1] + 21])
})

it('a guest cannot make the host repeat its creations all the time', async () => {
  const pair = await quietPair()
  for (const _enemy of Array(20)) create(pair)
  await pair.run(1)
  // Listening starts only now, so the twenty creations that were sent in the ordinary way are not
  // counted.
  const sent = tap(pair.host)
  const ask = { cmt: Kind.BATTLE_REQUIRE_PROCESS_TIME, uids: livingIds(pair.host) }
  // Six hundred requests, each for all twenty enemies, would bring 12,000 creations if each were
  // answered. MissedEnemies gathers the uids in a set and answers once per half second, so one to
  // three rounds of twenty remain.
  for (let frame = 0; frame < 60; frame++) {
    for (const _time of Array(10)) forge(pair.host, ask)
    await pair.step()
  }
  const isCreation = ({ cmt }: Message) => cmt === Kind.BATTLE_ENMEY_CREATE
  expect(unlisted(sent()).filter(isCreation).length).toSatisfy((count) => count >= 20 && count <= 60)
})

it('what either side gains while the direct channel is dead reaches the other when that is noticed', async () => {
  const pair = await pairInFight({ direct: true })
  const { host, guest } = pair
  const { day } = host.game.BattleProcessManager.Instance
  day.time = day.endTime
  await pair.playUntil(({ game }) => game.UIManager.Instance.isUIOpened('UIBattleShopController'))
  await pair.waitForBoth(({ game }) => game.NetworkManager.Instance.isPeerOpen())
  const choices = vi.fn()
  const { EventManager: events, EventKey } = guest.game
  // The first three arguments of the event are skipped. Only a level that is marked as new counts,
  // since that is the one that brings the guest a choice.
  events.Instance.on(EventKey.EXP_UP, (...[, , , level, isNew]: unknown[]) => isNew && choices(level))
  const level = charas(host).getLevel() + 1

  host.line.isDirectCut = true
  charas(host).executeLevelUp()
  for (const [player, side] of pair.sides.entries()) {
    // Each side buys for its own player, the host 205 and the guest 209, so news has to cross in
    // both directions.
    charas(side).buySkill(player, [205, 209][player], true, 1)
    charas(side).tryChangeMoney(player, 500)
  }
  await pair.run(2)
  // After two seconds the loss has not been noticed, which proves that the level did not get
  // through some other way.
  expect(choices).not.toHaveBeenCalled()
  await pair.run(6)
  // One call with this level means that it came as a level gained: neither swallowed by a snapshot
  // nor announced again after it.
  expect(choices.mock.calls).toEqual([[level]])
  const known = (side: Side) =>
    [205, 209].map((skill, player) => [
      charas(side).getRawOwnedSkillIds(player).get(skill),
      charas(side).getCurMoney(player),
    ])
  expect(known(guest)).toEqual(known(host))
  // Two sides that know nothing of the skills would agree as well, so the purchases themselves are
  // checked.
  expect(known(host).map(([bought]) => bought)).toEqual([1, 1])
})
