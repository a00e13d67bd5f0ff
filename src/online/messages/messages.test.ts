/*
 * Runs two whole games against each other over a simulated line and checks which messages leave a
 * side, in what form and order, and what the receiver makes of them. The managers imported at the
 * top belong to the host, while the guest's are reached through `pair.guest.game`. `tap` reads
 * what a side has sent, and `forge` hands a side a message that its partner never sent. Time
 * passes in `pair.run`, `step` and the waits, so the place of a check among them decides what is
 * still on its way.
 */
import { describe, expect, it, vi } from 'vitest'
import { BattleInputType, EventKey, HitType, InstanceDifficulty, InstanceType } from '@/data/vocab'
import { Random } from '@/engine'
import { BattleAnalysisManager, CharaDataManager, DataManager, GameManager, NetworkManager } from '@/managers'
import type { Side } from '@/testing/online/pair'
import { pairInFight, pairInRoom } from '@/testing/online/two-games'
import { forge, listOf, tap, unlisted } from '@/testing/online/wiretap'
import { ChatType, CustomMsgType as Kind } from '../vocab'

/**
 * `ci` names the character that the input is for: 0 is the host's, 1 the guest's. A host therefore
 * takes only inputs with `ci` 1 from its partner.
 */
const input = (ci: number, v1: number) => ({ cmt: Kind.BATTLE_INPUT, ci, bit: BattleInputType.Move, v1, v2: 0 })

/**
 * The returned array goes on filling as events arrive, so it is read after time has passed.
 * Undefined arguments are dropped, so a test lists just the values that were given.
 */
function hear({ game }: Side, key: EventKey): unknown[][] {
  const heard: unknown[][] = []
  game.EventManager.Instance.on(
    key,
    (...values: unknown[]) => heard.push(values.filter((value) => value !== undefined)),
    heard,
  )
  return heard
}

describe('in a room', () => {
  it('a host who is ready last asks to start before it says so, and enters on the guest’s echo', async () => {
    const pair = await pairInRoom({ lag: 200 })
    await pair.run(1)
    pair.guest.player.getReady()
    await pair.run(0.5)
    const sent = pair.sides.map(tap)
    pair.host.player.getReady()
    await pair.run(0.3)
    // After 0.3 seconds the host's request has reached the guest, which has left the setup, but
    // the guest's echo is still on its way back, so the host has not.
    expect(pair.sides.map(({ player }) => player.isAt('UIMainController'))).toEqual([true, false])
    const kinds = sent.map((read) => read().flatMap(({ cmt }) => (cmt === Kind.BATTLE_STATUS ? [] : cmt)))
    expect(kinds).toEqual([[Kind.ASK_START_GAME, Kind.READY_GAME], [Kind.ASK_START_GAME]])
    await pair.waitForBoth(({ player }) => player.isAt('UIBattleChooseController'))
  })

  it('the guest takes over the host’s choices, locked or not, and sends nothing back', async () => {
    const pair = await pairInRoom()
    const sentByGuest = tap(pair.guest)
    pair.host.player.choose({ role: 124, weapon: 113 })
    DataManager.Instance.setSelectInstanceType(InstanceType.EPISODE_3)
    DataManager.Instance.setSelectInstanceDifficulty(InstanceDifficulty.HELL)
    DataManager.Instance.setCustomDifficultyCount(16, 1)
    DataManager.Instance.setCustomBlessCount(0, 30, 1)
    await pair.run(0.5)
    const choices = ({ game }: Side) => {
      const [profile, charas] = [game.DataManager.Instance, game.CharaDataManager.Instance]
      const run = [profile.getSelectInstanceType(), profile.getSelectInstanceDifficulty()]
      const counts = [profile.getCustomDifficultyCount(16), profile.getCustomBlessCount(0, 30)]
      return [charas.getCurPlayingRoleId(0), charas.getCurBindingWeaponId(0, 124), ...run, ...counts]
    }
    expect(choices(pair.guest)).toEqual([124, 113, 3, 5, 1, 1])
    expect(sentByGuest().filter(({ cmt }) => cmt !== Kind.BATTLE_STATUS)).toEqual([])
    const [host, guest] = pair.sides.map(({ game }) => game.DataManager.Instance)
    expect(host.getOnlineOtherUserName()).toBe(guest.getOnlineUserName().slice(0, 16))
    expect(guest.getOnlineOtherUserName()).toBe(host.getOnlineUserName().slice(0, 16))
  })

  it.each<[string, () => void, object, EventKey, unknown[]]>([
    [
      'a drawn line',
      () => NetworkManager.Instance.sendDraw(0, 12.5, -3, 7.254, 0),
      { cmt: 1005, ci: 0, dt: 0, fx: '12.50', fy: '-3.00', tx: '7.25', ty: '0.00' },
      EventKey.ONLINE_DRAW_LINE,
      [0, 12.5, -3, 7.25, 0],
    ],
    [
      'an emote',
      () => NetworkManager.Instance.sendChat(ChatType.ACTION, 'action_main'),
      { cmt: 1004, ci: 0, chatType: 3, content: 'action_main' },
      EventKey.ONLINE_CHAT_ACTION,
      [0, 'action_main'],
    ],
  ])('%s travels in its form and is announced', async (_case, send, message, key, values) => {
    const pair = await pairInRoom()
    const [sent, heard] = [tap(pair.host), hear(pair.guest, key)]
    send()
    // Read before any time passes, since these kinds leave at once and not with the frame's list.
    // Comparing texts also fixes the order of the fields and the two decimals, 7.254 as '7.25'.
    expect(sent().map((each) => JSON.stringify(each))).toEqual([JSON.stringify(message)])
    await pair.run(0.2)
    expect(heard).toEqual([values])
  })

  it('a status keeps its first parameters, in every resend', async () => {
    const pair = await pairInRoom()
    const heard = hear(pair.guest, EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE)
    // Waits for a first status and takes it out, so the count below starts empty and right after a
    // send.
    await pair.waitFor(() => heard.pop())
    NetworkManager.Instance.setCurBattleStatus(13, [20, 3])
    NetworkManager.Instance.setCurBattleStatus(13, [1, 1])
    await pair.run(2.5)
    expect(heard).toEqual(Array.from({ length: 3 }, () => [13, [20, 3]]))
  })

  it('a frame’s messages leave as one list of texts, rounded; a list too long for a frame leaves in parts', async () => {
    const pair = await pairInRoom()
    const sent = tap(pair.host)
    const lists = () => sent().filter(({ cmt }) => cmt === Kind.MSG_LIST)
    for (const value of [3.141_59, -0.125, 1.005])
      NetworkManager.Instance.sendBattleInput(0, BattleInputType.Move, value)
    await pair.step()
    // -0.125 is an exact half and goes up to -0.12. 1.005 is stored slightly below its written
    // value, so it becomes 1 and not 1.01.
    expect(lists()).toEqual([listOf(input(0, 3.14), input(0, -0.12), input(0, 1))])

    // Random digits hardly compress, so these 30,000 numbers stay too long for one frame. The
    // fixed seed gives the same values in each run.
    const random = new Random(1)
    const values = Array.from({ length: 3000 }, () => Array.from({ length: 10 }, () => Math.floor(random.next() * 1e9)))
    for (const sids of values) NetworkManager.Instance.sendBattleCharaCurseSkills(sids)
    await pair.step()
    // The front half is sent first, so the joined parts keep the order of queuing. `sent` hands
    // out only what is new since its last read, so the three inputs from above do not appear.
    expect(unlisted(lists()).map(({ sids }) => sids)).toEqual(values)
  })

  it('while the socket is down only the newest report of each enemy waits, and every death', async () => {
    const pair = await pairInRoom()
    const sent = tap(pair.host)
    pair.host.line.closeSocket(1000)
    // Enemy 1 reports 9, 0, 8 and enemy 2 reports 18, 0, 16. The living reports of one enemy share
    // a subject, so 8 replaces 9 and moves to the end of the queue, while the deaths keep their
    // places: 0, 0, 8, 16.
    for (const hp of [9, 0, 8])
      for (const uid of [1, 2]) NetworkManager.Instance.sendEnemyInfo(uid, hp * uid, { x: 0, y: 0 })
    await pair.run(4.5)
    const reports = unlisted(sent()).filter(({ cmt }) => cmt === Kind.BATTLE_ENEMY_INFO)
    expect(reports.map(({ hp }) => hp)).toEqual([0, 0, 8, 16])
  })
})

describe('in a fight', () => {
  it('applies the sound elements of a list, and nothing that is out of its place', async () => {
    const pair = await pairInFight()
    const applied = vi.spyOn(GameManager.Instance, 'dealInputLogic')
    const [wrongSender, wrongType] = [input(0, 3), { ...input(1, 4), v2: 'up' }]
    // Of six elements only the first and the last count. A broken text must not spoil its
    // neighbours, and EXIT_GAME has no place in a list, so the fight goes on.
    forge(pair.host, listOf(input(1, 1), '{broken', wrongSender, wrongType, { cmt: Kind.EXIT_GAME }, input(1, 2)))
    forge(pair.host, input(1, 5))
    forge(pair.host, {
      cmt: Kind.InstanceInfo,
      instanceType: 2,
      instanceDifficulty: 1,
      customDifficultys: Array(16).fill(0),
    })
    await pair.run(2)
    expect(applied.mock.calls.map(([, , v1]) => v1)).toEqual([1, 2])
    expect([GameManager.Instance.isInBattle(), DataManager.Instance.getSelectInstanceType()]).toEqual([true, 1])
  })

  it('both sides know enemies and minions by the same ids, and only a kill pays the guest', async () => {
    const pair = await pairInFight()
    const [host, guest] = pair.sides.map(({ game }) => game.BattleObjectManager.Instance)
    for (const { game } of pair.sides)
      for (const player of [0, 1]) game.GameManager.Instance.switchAutoAttack(player, false)
    const place = { x: 1500, y: 900 }
    const enemy = {
      enemyId: 101,
      attackRate: 1,
      hpRate: 1e4,
      speedRate: 0,
      scaleRate: 1,
      lootId: [],
      createWorldPos: place,
    }
    // Enemies and minions draw from one counter, so the two enemies get the next two ids and the
    // minion the third.
    const firstId = host.getEnemyIncreasedId() + 1
    host.createEnemy(enemy)
    host.createEnemy(enemy)
    host.createMinion(1, 9901, 1)
    await pair.run(1)
    const isAlive = (id: number) => guest.getAllEnemy().some((copy) => copy.getId() === id && !copy.isDead())
    expect([isAlive(firstId), isAlive(firstId + 1)]).toEqual([true, true])
    expect(guest._minionObjs.items.map((minion) => minion.getId())).toEqual([firstId + 2])

    // A stopped host sends no reports of its own, so the forged ones decide. The short run lets
    // those already on the way arrive.
    pair.stopped.add(pair.host)
    await pair.run(0.1)
    const { day } = pair.guest.game.BattleProcessManager.Instance
    // Health 0 is a kill and counts for the guest; health below zero takes the enemy away without
    // counting.
    for (const [uid, hp, kills] of [
      [firstId, -9999, 0],
      [firstId + 1, 0, 1],
    ]) {
      const before = day.kills
      forge(pair.guest, listOf({ cmt: Kind.BATTLE_ENEMY_INFO, uid, hp, wpx: place.x, wpy: place.y }))
      await pair.step()
      expect([isAlive(uid), day.kills - before]).toEqual([false, kills])
    }
  })

  it('a snapshot brings the sender’s build and leaves the receiver’s, and an old one does not turn the day back', async () => {
    const pair = await pairInFight({ lag: 200 })
    const [host, guest] = pair.sides.map(({ game }) => game.CharaDataManager.Instance)
    const guestRun = pair.guest.game.BattleProcessManager.Instance
    const { BattleAnalysisManager: analysis, EventManager: events } = pair.guest.game
    let shownDamage = 0
    // Read at the moment of the event: the damage must already be taken over when the display is
    // told to refresh.
    events.Instance.on(EventKey.PROPERTY_REFRESH, () => (shownDamage = analysis.Instance.getAllAccDamage(0)))
    BattleAnalysisManager.Instance.addDamage(0, 5000, HitType.DAMAGE_NORMAL)
    // Bought before the host can know of it, so the host's snapshot may lack skill 209 and must
    // not wipe it out at the guest.
    guest.buySkill(1, 209, true, 1)
    CharaDataManager.Instance.buySkill(0, 205, true, 1)
    // Puts the guest a day ahead, which makes the host's snapshot the old one.
    guestRun.dayCount++
    await pair.run(0.5)
    for (const stats of [host, guest])
      expect([stats.getRawOwnedSkillIds(0).get(205), stats.getRawOwnedSkillIds(1).get(209)]).toEqual([1, 1])
    expect(guestRun.getCurDayCount()).toBe(2)
    expect(shownDamage).toBeGreaterThanOrEqual(5000)
  })
})
