/*
 * Boots a headless game, brings up the route map and checks how input, time and a reload turn into
 * a chosen node and a started day. `firstMap` opens the map of a fresh run, while `fork` puts a
 * small hand-made route in place after day 1. Both set the shared `runner`, so one of them, or a
 * boot in the test itself, has to come before any key, pad or pointer helper. Input goes through
 * `runner`, and the result is read from the battle manager, from `openStops` or from the scene's
 * nodes.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { CHALLENGE_MINI_GAMES, TREASURE_MINI_GAMES } from '@/battle/process/mini-games'
import { Const, EventKey, LayerChooseType as Kind, PackageType } from '@/data/vocab'
import { engine, KeyCode } from '@/engine'
import {
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
  NetworkManager,
  UIManager,
} from '@/managers'
import { OnlineBattleStatusType as Status } from '@/online/vocab'
import type { Runner } from '@/platform/headless/runner'
import { type BattleOptions, bootGame, enterBattle, startBattle } from '@/testing'
import { feignOnline } from '@/testing/fake-peer'
import type { UIBattleChooseController } from './route-controller'
import { planRoute, routeWidth, SHEET } from './route-plan'
import { unplayed } from './rules'

const NAME = 'UIBattleChooseController'
const CONTENT = 'PopupCanvas/UIBattleChoose/SafeArea/MiddleNode/ScrollView/View/Content'
const EMPTY_PAPER = { x: 900, y: 820 }

let runner: Runner

const run = () => BattleProcessManager.Instance
const nodeAt = (layer: number, id: number) => engine.scene.at(`${CONTENT}/LayerNode${layer}/ChooseNode${id}`)
const isCovered = () => UIManager.Instance.isUIOpened('UILoadingController')
/**
 * Both conditions are needed: the map closes while the cover is still down, so a closed map alone
 * does not yet mean that the day can be seen or played.
 */
const dayBegins = () => runner.waitFor(() => !UIManager.Instance.isUIOpened(NAME) && !isCovered())

async function shownMap(): Promise<UIBattleChooseController> {
  const map = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(NAME), 30)
  // The controller can be found before the cover has lifted, so tests that measure the intro start
  // counting from here.
  await runner.waitFor(() => !isCovered())
  return map
}

async function firstMap(options: BattleOptions = {}): Promise<UIBattleChooseController> {
  runner = await bootGame()
  await enterBattle(runner, options)
  return shownMap()
}

/** After day 1, on a route whose second layer has these kinds; the first node links to the first two. */
async function fork(kinds: Kind[], options: BattleOptions = {}, NextIds = [1, 2]): Promise<UIBattleChooseController> {
  runner = await bootGame()
  await startBattle(runner, options)
  // `drawMissingOffsets` skips a layer that already has offsets, so those of the replaced route
  // would otherwise shift the new nodes.
  run().route.offsetXs.clear()
  // The run stands on layer 1, which makes layer 2 the one to choose from. A node there is open
  // only if `NextIds` holds its position counted from 1: with three kinds and [1, 2], the third
  // stays closed. An id without a node, such as 2 with a single kind, opens nothing.
  run().route.config = {
    LayerDatas: [
      { Layer: 1, ChooseDatas: [{ ChooseType: Kind.NORMAL, NextIds }] },
      { Layer: 2, ChooseDatas: kinds.map((ChooseType) => ({ ChooseType, NextIds: [] })) },
    ],
  }
  UIManager.Instance.open(NAME)
  const map = await shownMap()
  // Skips the intro, so that a test can choose at once without waiting for the cross and the
  // scroll.
  map.endIntro()
  return map
}

async function press(key: KeyCode): Promise<void> {
  runner.key(key)
  await runner.run(0.2)
}

async function tap(state: Parameters<Runner['pad']>[0]): Promise<void> {
  // The empty state releases the button again; without it a second tap would find the button still
  // held.
  for (const held of [state, {}]) {
    runner.pad(held)
    await runner.run(0.1)
  }
}

async function clickPaper(): Promise<void> {
  for (const action of ['move', 'down', 'up'] as const) runner.pointer(action, EMPTY_PAPER)
  await runner.run(0.2)
}

afterEach(() => {
  // Errors that the platform collected fail the test even when its own expectations held. `runner`
  // is still undefined if the first boot failed, hence the optional access.
  expect(runner?.platform.errors ?? []).toEqual([])
  // Spies on the package type or the animation setting would otherwise reach into the next test.
  vi.restoreAllMocks()
})

describe('the first opening', () => {
  it('pans the whole route for 5 s and then offers only the first node', async () => {
    const map = await firstMap()
    const lastLayer = planRoute().length
    // The pan starts at the far end of the sheet, so the last layer has to be in view before any
    // time has passed.
    expect(nodeAt(lastLayer, 1).worldX).toBeLessThan(1920)
    await runner.run(4)
    expect(map.openStops).toEqual([])
    // Together 4 + 1.3 = 5.3 s, just past the 5 s pan and the 0.2 s that `playIntro` waits before
    // it calls `done`.
    await runner.run(1.3)
    expect(map.openStops).toMatchObject([{ layer: 1, id: 1 }])
    runner.click(nodeAt(1, 1).at('Btn'))
    await dayBegins()
    expect([run().getCurDayCount(), run().getCurChooseLayer(), run().getCurBattleCount()]).toEqual([1, 1, 1])
    expect([GameManager.Instance.isBattlePause(), GameManager.Instance.isLockingSelectable()]).toEqual([false, false])
  })

  it('is not cut short, and not chosen, by a click beside the node', async () => {
    const map = await firstMap()
    await clickPaper()
    // Still during the pan, when no stop is open, so Enter has nothing to choose and must not end
    // the intro either.
    await press(KeyCode.ENTER)
    expect(map.openStops).toEqual([])
    await runner.waitFor(() => map.openStops.length > 0)
    await clickPaper()
    expect(run().getCurChooseLayer()).toBe(0)
  })

  it.each([
    { way: 'Enter', confirm: () => press(KeyCode.ENTER) },
    { way: 'a step along the road and Enter', confirm: () => press(KeyCode.KEY_D).then(() => press(KeyCode.ENTER)) },
    { way: 'the south button of a pad', confirm: () => tap({ a: 1 }) },
  ])('starts the first day with $way', async ({ confirm }) => {
    const map = await firstMap()
    // The first press falls into the pan. It must neither start the day nor spoil the same press
    // once the node is open.
    await confirm()
    await runner.waitFor(() => map.openStops.length > 0)
    await confirm()
    await dayBegins()
    expect(run().getCurBattleCount()).toBe(1)
  })

  it('does not pan with animations turned off', async () => {
    runner = await bootGame()
    vi.spyOn(DataManager.Instance, 'isSkipAnimOn').mockReturnValue(true)
    await enterBattle(runner, {})
    // No time is run after the cover has gone, so the node must be open without any pan.
    expect((await shownMap()).openStops).toHaveLength(1)
  })

  it('can be dragged and paged without starting the day', async () => {
    const map = await firstMap()
    map.endIntro()
    const start = nodeAt(1, 1).worldX
    runner.pointer('down', EMPTY_PAPER)
    for (const action of ['move', 'up'] as const) runner.pointer(action, { ...EMPTY_PAPER, x: 700 })
    // Gives the sheet time to come to rest, since its place is the base for the paging below.
    await runner.run(1)
    const dragged = nodeAt(1, 1).worldX
    expect(dragged).toBeLessThan(start)
    // The same share of the scrollable width that `turnPage` uses.
    const page = 0.1 * (routeWidth() - SHEET[0])
    // The second number is the net count of pages from the dragged place: two forward, then one
    // back, gives 1, 2, 1.
    for (const [key, pages] of [
      [KeyCode.KEY_C, 1],
      [KeyCode.KEY_C, 2],
      [KeyCode.KEY_Z, 1],
    ]) {
      await press(key)
      // Outlasts the scroll of 0.5 s, so that the sheet is measured at rest.
      await runner.run(0.6)
      expect(nodeAt(1, 1).worldX).toBeCloseTo(dragged - pages * page)
    }
    expect(run().getCurChooseLayer()).toBe(0)
  })
})

it.each([0, 3])('continues a run whose page was reloaded at the map after %i days', async (days) => {
  let map = await firstMap()
  for (let day = 0; day < days; day++) {
    map.endIntro()
    // Takes the last open node, so that the choices to be restored need not all have id 1.
    map.choose(map.openStops[map.openStops.length - 1].id)
    await dayBegins()
    // Changes the money on every day, so that the reloaded run equals `before` only if money was
    // kept along with the route.
    CharaDataManager.Instance.tryChangeMoney(0, 11)
    UIManager.Instance.open(NAME)
    map = await shownMap()
  }
  const state = () => [planRoute(), run().getCurDayCount(), CharaDataManager.Instance.getCurMoney(0)]
  const before = state()
  runner.hide()

  // Only the storage is carried over. With a seed of its own, the new game can show the same route
  // only by reading it back, not by drawing it again.
  runner = await bootGame({ storage: runner.platform.storage, seed: 99 })
  GameManager.Instance.continueBattle()
  map = await shownMap()
  expect(state()).toEqual(before)
  map.endIntro()
  // Counts the layers with a visible cross. After 3 days, layers 1 and 2 are built with theirs,
  // and ending the intro adds the one on layer 3, where the party stands.
  expect(
    engine.scene.at(CONTENT).children.filter((layer) => layer.children.some((one) => one.child('CrossNode')?.active)),
  ).toHaveLength(days)
  map.choose(map.openStops[0].id)
  await dayBegins()
  expect([run().getCurChooseLayer(), run().getCurBattleCount()]).toEqual([days + 1, days + 1])
})

describe('choosing', () => {
  // A mini-game day does not advance the calendar, which stays at 1. Kinds without mini-games go
  // on to day 2 and report the mini-game id 0.
  it.each([
    { kind: Kind.TREATURE, miniGames: TREASURE_MINI_GAMES, day: 1 },
    { kind: Kind.CHALLENGE, miniGames: CHALLENGE_MINI_GAMES, day: 1 },
    { kind: Kind.BOSS, miniGames: [0], day: 2 },
    { kind: Kind.REST, miniGames: [0], day: 2 },
  ])('a node of kind $kind starts its day', async ({ kind, miniGames, day }) => {
    ;(await fork([kind])).choose(1)
    await dayBegins()
    // Lets the clock of the new day run, which shows that the battle is not left paused.
    await runner.run(1)
    expect(miniGames).toContain(run().getCurMiniGameDayId())
    expect([run().getCurDayCount(), run().getGameProcessTime() > 0.9]).toEqual([day, true])
  })

  it('opens a boss rush, after a shorter pan, with its one treasure day', async () => {
    const map = await firstMap({ instance: 6001 })
    await runner.run(2.5)
    expect(map.openStops).toEqual([])
    // By now 2.5 + 1.3 = 3.8 s have passed, enough for the pan of 3.5 s and the 0.2 s after it.
    await runner.run(1.3)
    map.choose(1)
    await dayBegins()
    expect(run().getCurMiniGameDayId()).toBe(6602)
  })

  it.each([
    { played: [6603, 6608, 6601], left: [6602, 6609, 6610] },
    { played: [6601, 6602, 6608, 6609, 6610], left: [6610] },
  ])('repeats no mini-game while another is left after $played', ({ played, left }) => {
    // In the first row 6603 is no candidate and takes nothing out. In the second, the first four
    // leave only 6610, which then stays although it was played too.
    expect(unplayed(TREASURE_MINI_GAMES, played)).toEqual(left)
  })

  it('starts the next day by itself where the road ends', async () => {
    // Layer 2 has a node, but nothing links to it. No stop is open, and the day must start without
    // any input.
    await fork([Kind.NORMAL], {}, [])
    await dayBegins()
    expect(run().getCurDayCount()).toBe(2)
  })

  it('reaches only linked nodes, by pointer and by keys', async () => {
    await fork([Kind.NORMAL, Kind.NORMAL, Kind.NORMAL])
    // One press more than there are nodes to pass: focus must stop at node 2, because the unlinked
    // node 3 has no button.
    for (const key of [KeyCode.ARROW_DOWN, KeyCode.ARROW_DOWN, KeyCode.ARROW_DOWN]) await press(key)
    expect(GameManager.Instance.getCurSelectable(0)?.node).toBe(nodeAt(2, 2).at('Btn'))
    runner.click(nodeAt(2, 3).at('Btn'))
    expect(run().getCurChooseLayer()).toBe(1)
    await press(KeyCode.ENTER)
    expect(run().getCurChooseLayer()).toBe(1)
    await press(KeyCode.ENTER)
    expect(run().getCurChooseLayer()).toBe(2)
  })

  it('waits until two players have marked the same node', async () => {
    const map = await fork([Kind.NORMAL, Kind.NORMAL], { players: 2 })
    map.choose(1, 0)
    map.choose(2, 1)
    // Repeating a mark must not count as the other player's consent.
    map.choose(2, 1)
    expect([run().getCurChooseLayer(), map.isSelfChoosed()]).toEqual([1, true])
    // Player 0 moves from node 1 to node 2, and only now do both marks agree.
    map.choose(2, 0)
    expect([run().getCurChooseLayer(), run().getCurChooseId()]).toEqual([2, 2])
  })

  it('takes the second tap on a phone within a second', async () => {
    vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    await fork([Kind.NORMAL, Kind.NORMAL])
    const place = nodeAt(2, 2).worldPosition
    // Each row gives the wait after a tap and the layer expected then. The second tap comes 2 s
    // after the first, too late, and counts as a new first one; the third follows it after 0.9 s
    // and chooses.
    for (const [wait, layer] of [
      [2, 1],
      [0.9, 1],
      [2, 2],
    ]) {
      runner.touch('touch-start', place)
      runner.touch('touch-end', place)
      await runner.run(wait)
      expect(run().getCurChooseLayer()).toBe(layer)
    }
  })

  it('online the host asks for the node that both have marked, and follows only onto that one', async () => {
    const map = await fork([Kind.NORMAL, Kind.NORMAL], { players: 2 })
    const report = feignOnline('host')
    const status = vi.spyOn(NetworkManager.Instance, 'setCurBattleStatus')
    for (const player of [1, 0]) EventManager.Instance.emit(EventKey.ONLINE_ASK_CHOOSE_OP, player, 2, 2)
    // Agreement alone does not start the day online: the host first sends a request.
    expect(status).toHaveBeenLastCalledWith(Status.ASK_ENTER_BATTLE, [2, 2])
    // An answer for another node than the agreed one must leave the map open with both choices.
    report(Status.IN_BATTLE, [1, 1])
    expect(map.openStops).toHaveLength(2)
    report(Status.IN_BATTLE, [2, 2])
    expect([run().getCurChooseId(), status.mock.lastCall]).toEqual([2, [Status.IN_BATTLE, [2, 2]]])
  })
})
