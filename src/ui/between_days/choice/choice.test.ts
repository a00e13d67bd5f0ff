/*
 * Boots the game on the headless runner and plays the choice screen through keys, pad, mouse and
 * touch, then checks the players' stats, the queue count and whether the battle goes on. All
 * helpers work on the shared `runner`, so `boot` has to come first in a test. Most tests then call
 * `open`, which waits until the screen takes input; those in which it closes by itself or is
 * watched while opening go to the UI manager directly. The last group also replaces `runner`, to
 * come back to a saved run from the same storage.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { Const, CustomBlessType, EventKey, PropertyType as P, PackageType } from '@/data/vocab'
import { KeyCode, Label } from '@/engine'
import {
  AdManager,
  BattleObjectManager,
  BattleProcessManager,
  BattleUIManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
  UIManager,
} from '@/managers'
import { type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { type BattleOptions, BOSS_RUSH, bootGame, emptyDay, jumpToDay, startBattle } from '@/testing'
import { grant } from '@/testing/chara-fixtures'
import type { ChoiceData } from './choice-kinds'
import { idOf } from './offers'

const NAME = 'UISkillSelectController'
const SPOILS = [6601, 6602, 6603]

let runner: Runner

const stats = () => CharaDataManager.Instance
const current = () => UIManager.Instance.getUIControllerByName(NAME)
/**
 * Resolves to the controller itself, so tests can go on with it. It would wait in vain for a
 * screen that closes before it is ready.
 */
const ready = () => runner.waitFor(() => (current()?.isReady ? current() : null))
/**
 * Finds the seat by its player and not by index, because a choice of player 1 alone has only one
 * seat.
 */
const cardOf = (player: number, index: number) =>
  current()!.seats.find((seat) => seat.player === player)!.cards[index].node
const skipButton = () => current()!.node.at('SafeArea/DownNode/Buttons/SkipBtn')
const focus = (player = 0) => GameManager.Instance.getCurSelectable(player)?.node

/** Returns the spy on the queue's count. Nobody has soul or free refreshes. */
async function boot(options: BattleOptions = {}) {
  // A fixed seed makes the draws the same in each run of the tests.
  runner = await bootGame({ seed: 1 })
  await startBattle(runner, options)
  emptyDay()
  await runner.run(2)
  for (const player of [0, 1]) {
    setSoul(player, 0)
    while (stats().getFreeRefreshTime(player) > 0) stats().useFreeRefresh(player)
  }
  // The spy has no implementation of its own, so the queue still counts down. It is set up last,
  // so nothing from the start of the battle is counted.
  return vi.spyOn(BattleUIManager.Instance, 'reduceSkillSelectNum')
}

function setSoul(player: number, soul: number): void {
  // The stats take a change and not a total: going from 30 to 17 passes -13.
  stats().tryChangeInfluence(player, soul - stats().getCurInfluence(player))
}

function open(data: ChoiceData = {}) {
  UIManager.Instance.open(NAME, { data })
  return ready()
}

async function press(...keys: KeyCode[]): Promise<void> {
  for (const key of keys) {
    runner.key(key)
    await runner.run(0.2)
  }
}

async function pressPad(state: Parameters<Runner['pad']>[0]): Promise<void> {
  // The pad is released before and after the press, so two calls with the same state are two
  // presses and not one long one.
  for (const held of [{}, state, {}]) {
    runner.pad(held)
    await runner.run(0.15)
  }
}

/**
 * The screen is gone, and both locks that it holds while open, on battle input and on the
 * selectables, are given back.
 */
function expectBattleGoesOn(): void {
  const game = GameManager.Instance
  expect([current(), game.isBattleInputPause(), game.isLockingSelectable()]).toEqual([null, false, false])
}

afterEach(() => {
  vi.restoreAllMocks()
})

describe('a choice of one player', () => {
  it.each([
    ['mouse', async () => runner.click(cardOf(0, 2).at('Card'))],
    ['keys', () => press(KeyCode.KEY_D, KeyCode.SPACE)],
    ['pad', () => pressPad({ dpad: { x: 1, y: 0 } }).then(() => pressPad({ a: 1 }))],
  ])('raises the talent that is picked by %s, and counts once', async (_, pickLast) => {
    const reduce = await boot()
    const [{ offers }] = (await open()).seats
    await pickLast()
    // A second pick after the first must do nothing: card 0 stays at level 0 and the queue counts
    // down once. The screen may already be gone, hence the `?.`.
    current()?.onClickSelect(0, 0)
    await runner.run(0.8)
    expect(offers.map(({ moduleId }) => stats().getModuleLevel(0, moduleId))).toEqual([0, 0, 1])
    expect(reduce).toHaveBeenCalledOnce()
    expectBattleGoesOn()
  })

  it('has its refresh and its skip one step below the cards', async () => {
    await boot()
    await open()
    const stops = []
    // The second way starts on the refresh button, where the first ended, so it goes up to the
    // cards before it moves to their right end.
    for (const way of [[KeyCode.KEY_A], [KeyCode.KEY_W, KeyCode.KEY_D, KeyCode.KEY_D]]) {
      await press(...way, KeyCode.KEY_S)
      stops.push(focus()?.name)
    }
    expect(stops).toEqual(['RefreshBtn', 'SkipBtn'])
  })

  it('is picked by a click on the words of a card too', async () => {
    await boot()
    await open()
    runner.click(cardOf(0, 0).at('Card/AnimNode/InfoScrollView'))
    expect(current()!.isAnySelected(0)).toBe(true)
  })

  it('closes at once when there is nothing to offer', async () => {
    const reduce = await boot()
    // Opened without the helper, which would wait for a screen that never becomes ready.
    UIManager.Instance.open(NAME, { data: { InventoryIdList: [[], []] } })
    await runner.run(0.2)
    expect(reduce).toHaveBeenCalledOnce()
    expectBattleGoesOn()
  })

  it('asks more for each refresh, and changes nothing without the soul', async () => {
    await boot()
    setSoul(0, 17)
    const [seat] = (await open()).seats
    const steps = []
    // The soul falls from 17 to 12, 7 and 1, so the prices are 5, 5 and 6, and the fourth press
    // finds too little. A refresh puts a new array in `seat.offers`, so comparing the references
    // shows whether one took place.
    for (let i = 0; i < 4; i++) {
      const { offers } = seat
      await press(KeyCode.KEY_R)
      steps.push([stats().getCurInfluence(0), seat.offers !== offers])
    }
    expect(steps).toEqual([
      [12, true],
      [7, true],
      [1, true],
      [1, false],
    ])
  })

  it('is refreshed by each of several clicks on one spot, and not skipped', async () => {
    await boot()
    setSoul(0, 100)
    const screen = await open()
    // Measured once before the clicks: the button has to stay under the pointer while its price
    // and the cards change.
    const place = screenMiddleOf(screen.seats[0].refreshButton!.node)
    for (let clicks = 1; clicks <= 3; clicks++) {
      for (const action of ['down', 'up'] as const) runner.pointer(action, place)
      await runner.run(0.3)
      expect([current() === screen, screen.seats[0].refreshButton?.refreshes]).toEqual([true, clicks])
    }
  })

  it('spends free refreshes first, and asks threefold for spoils', async () => {
    await boot()
    jumpToDay(3)
    // Leaves exactly one free refresh. Using it up must switch the button to the paid price, where
    // 51.75 is rounded down to 51.
    while (stats().getFreeRefreshTime(0) > 1) stats().useFreeRefresh(0)
    const screen = await open({ InventoryIdList: [SPOILS] })
    const button = screen.seats[0].refreshButton!
    const state = () => [button.node.get(Label, 'Top/Content/Label').text, button.price]
    expect(state()).toEqual(['Refresh(1)', 0])
    screen.refresh(0)
    expect(state()).toEqual(['Refresh', Math.floor(45 * 1.15)])
  })

  it('pays a share of the soul for a skip, but a class can be neither skipped nor refreshed', async () => {
    await boot()
    setSoul(0, 1000)
    await open()
    runner.click(skipButton())
    expectBattleGoesOn()
    await open({ RoleClassParam: { isSubRole: false, classLevel: [1, 1] } })
    await press(KeyCode.KEY_Q, KeyCode.KEY_R)
    // The skip of the talent has raised the soul from 1000 to 1050. Q and R must then leave the
    // class screen open and that sum unchanged.
    expect([current()?.isReady, stats().getCurInfluence(0)]).toEqual([true, 1050])
  })

  it.each([
    [true, [0.1, 0]],
    [false, [0, 5]],
  ])('runs the effects of a pick that follows the recommendation: %s', async (follows, gains) => {
    await boot()
    const effects = [P.ATTACK_MULTI_FOREVER_BY_RECOMMEND, P.MAX_HP_ADD_FOREVER_BY_NOT_RECOMMEND]
    grant({ [effects[0]]: 0.1, [effects[1]]: 5 })
    const screen = await open()
    // The remainder keeps the other card within the three: with recommendation 2, the pick that
    // goes against it is card 0.
    screen.onClickSelect(0, (screen.seats[0].recommendedIndex + (follows ? 0 : 1)) % 3)
    await runner.run(0.8)
    expect(effects.map((type) => stats().getForeverChangedValue(0, type))).toEqual(gains)
  })

  it('keeps a locked talent through a refresh, and raises the tags of a card once, with the focus back on the card', async () => {
    await boot()
    setSoul(0, 100)
    // Only the blessing for locking is granted, since any other type gives 0.
    vi.spyOn(stats(), 'getCustomBlessCalValue').mockImplementation((_, type) =>
      Number(type === CustomBlessType.MODULE_CAN_LOCK),
    )
    vi.spyOn(stats(), 'getAddTagWeightTime').mockReturnValue(2)
    const raise = vi.spyOn(stats(), 'addWeightTag')
    const [seat] = (await open()).seats
    const button = cardOf(0, 1).at('Tools/AddTagWeightBtn')
    await press(KeyCode.KEY_S)
    expect(focus() === button).toBe(true)
    await press(KeyCode.SPACE)
    expect(raise).toHaveBeenCalled()
    expect([button.active, cardOf(0, 0).at('Tools/AddTagWeightBtn').active]).toEqual([false, true])
    expect(focus() === cardOf(0, 1).at('Card')).toBe(true)

    const kept = seat.offers[2].moduleId
    runner.click(cardOf(0, 2).at('Tools/LockBtn'))
    await press(KeyCode.KEY_R)
    // The locked card was the third; a refresh puts locked talents first, so it is now at index 0.
    // Picking it there must also remove its lock.
    expect(seat.offers[0].moduleId).toBe(kept)
    current()!.onClickSelect(0, 0)
    await runner.run(0.8)
    expect(stats().getLockedModuleIds(0)).toEqual([])
  })

  it.each([
    [CustomBlessType.NONE, 100],
    [CustomBlessType.EVO_CAN_REFRESH, 95],
  ])('draws evolutions anew only for the blessed: blessing %i', async (blessing, soulLeft) => {
    await boot()
    setSoul(0, 100)
    // With NONE the blessing asked for is absent, so R costs nothing and 100 is left. With the
    // right one a refresh costs 5.
    vi.spyOn(stats(), 'getCustomBlessCalValue').mockImplementation((_, type) => Number(type === blessing))
    await open({ EvoParams: [0, 1, [61011, 61012], 101] })
    await press(KeyCode.KEY_R)
    expect(stats().getCurInfluence(0)).toEqual(soulLeft)
  })

  it('may draw evolutions again that have just been refused', async () => {
    await boot()
    setSoul(0, 1000)
    vi.spyOn(stats(), 'getCustomBlessCalValue').mockReturnValue(1)
    const screen = await open({ EvoParams: [0, 1, [61011, 61012, 61013, 61014], 101] })
    const shown = () => screen.seats[0].offers.map(idOf).toSorted((a, b) => a - b)
    const draws = Array.from({ length: 12 }, () => {
      screen.refresh(0)
      return shown().join()
    })
    // Three of four candidates make four different sets, and twelve draws have to show them all.
    // Ids are sorted first, so order does not count. At index 0 there is no draw before, so the
    // comparison with undefined fails as it should.
    expect(new Set(draws).size).toBe(4)
    expect(draws.some((ids, draw) => ids === draws[draw - 1])).toBe(true)
  })

  it('follows what the status screen and the settings change while they lie over it', async () => {
    await boot()
    // Each talent is raised once, so whichever is recommended offers level 2. Deleting it must
    // bring the card back to level 1 without any time passing in between.
    for (const id of stats().getCanUpgradeModuleIdList(0)) stats().upgradeModule(0, id)
    const [seat] = (await open()).seats
    const face = (path: string) => cardOf(0, seat.recommendedIndex).at(`Card/AnimNode/${path}`)
    const told = () => [face('LevelText/Label').get(Label).text, face('RecommendNode').active]
    expect(told()).toEqual(['Lv.2', true])
    stats().deleteModule(0, idOf(seat.offers[seat.recommendedIndex]))
    DataManager.Instance.setRecommend(false)
    expect(told()).toEqual(['Lv.1', false])
  })

  it('gives its locks back when it is closed during its opening', async () => {
    await boot()
    UIManager.Instance.open(NAME, { data: {} })
    // Too short for the opening to end, so the close falls in the middle of it. The second that
    // follows gives any late step of the opening time to take a lock again.
    await runner.run(0.2)
    UIManager.Instance.close(NAME)
    await runner.run(1)
    expectBattleGoesOn()
  })
})

describe('a choice that opens', () => {
  const CLASS: ChoiceData = { RoleClassParam: { isSubRole: false, classLevel: [1, 1] } }
  // Waits only until the screen exists, not until it is ready, and then presses the first card
  // every 0.1 seconds.
  const openUnderPresses = async (data: ChoiceData, seconds: number) => {
    UIManager.Instance.open(NAME, { data })
    await runner.waitFor(current)
    for (let passed = 0; passed < seconds; passed += 0.1) {
      runner.pointer('down', screenMiddleOf(cardOf(0, 0).at('Card')))
      runner.pointer('up', screenMiddleOf(cardOf(0, 0).at('Card')))
      await runner.run(0.1)
    }
  }

  it.each([
    ['a talent', {}, 0.7],
    ['a class', CLASS, 2.2],
  ])('lets %s be taken after its time, also by somebody who has pressed all along', async (_, data, seconds) => {
    await boot()
    // For a talent this stops at about 0.55 seconds, when nothing may be selected yet; 0.15 later
    // a click on another card has to count. For a class the same happens at about 2.05 and 2.2.
    await openUnderPresses(data, seconds - 0.15)
    expect([current()?.isReady, current()?.isAnySelected(0)]).toEqual([false, false])
    await runner.run(0.15)
    runner.click(cardOf(0, 1).at('Card'))
    expect(current()?.isAnySelected(0)).toBe(true)
  })

  it.each([
    ['talent', {}, 1],
    ['class', CLASS, 2.5],
  ])('has the computer partner take its %s on time, whatever the human has pressed', async (_, data, seconds) => {
    await boot({ cpu: true })
    await openUnderPresses(data, seconds - 0.4)
    await runner.run(0.5)
    expect([0, 1].map((player) => current()?.isAnySelected(player))).toEqual([false, true])
  })
})

describe('a choice of two players', () => {
  it("waits for both, lets each change his mind and keeps each off the other's cards", async () => {
    await boot({ players: 2 })
    const screen = await open()
    runner.click(cardOf(1, 0).at('Card'))
    expect(screen.isAnySelected(1)).toBe(false)
    // Player 0 picks one card, then moves right and picks another; only the second, the last of
    // his row, may gain a level. A second later the screen is still open, as player 1 has not
    // picked.
    await press(KeyCode.KEY_A, KeyCode.SPACE, KeyCode.KEY_D, KeyCode.SPACE)
    await runner.run(1)
    expect(screen.isReady).toBe(true)
    await press(KeyCode.ARROW_LEFT, KeyCode.PERIOD)
    await runner.run(0.8)
    const levels = screen.seats.map(({ player, offers }) =>
      offers.map((offer) => stats().getModuleLevel(player, idOf(offer))),
    )
    expect(levels).toEqual([
      [0, 0, 1],
      [1, 0, 0],
    ])
  })

  it('is skipped only while both agree, and pays each from his own soul', async () => {
    await boot({ players: 2 })
    setSoul(0, 1000)
    setSoul(1, 200)
    const screen = await open()
    screen.skip(1)
    // Picking a card withdraws player 1's agreement, so Q from player 0 alone does not skip. When
    // player 1 agrees again both are paid 5% of their own soul: 1000 becomes 1050, and 200 becomes
    // 210.
    screen.onClickSelect(1, 0)
    await press(KeyCode.KEY_Q)
    expect(screen.isReady).toBe(true)
    screen.skip(1)
    expect([0, 1].map((player) => stats().getCurInfluence(player))).toEqual([1050, 210])
    expectBattleGoesOn()
  })

  it.each([
    ['the key of player 0', () => press(KeyCode.KEY_Q), [1050, 1000]],
    ['the mouse', async () => runner.click(skipButton()), [1050, 1000]],
    ["player 1's focus", () => press(KeyCode.ARROW_DOWN, KeyCode.PERIOD), [1000, 1050]],
  ])("pays a skip of player 1's evolution to whoever presses it: %s", async (_, skip, soul) => {
    await boot({ players: 2 })
    for (const player of [0, 1]) setSoul(player, 1000)
    // Buying the skill a second time brings up the evolution by itself, so the test only waits for
    // the screen.
    for (let level = 0; level < 2; level++) stats().buySkill(1, 101, true)
    await ready()
    expect(skipButton().at('OpTipNode').active).toBe(true)
    await skip()
    expect([0, 1].map((player) => stats().getCurInfluence(player))).toEqual(soul)
    expectBattleGoesOn()
  })

  it.each([
    ['first', [[], SPOILS]],
    ['second', [SPOILS, []]],
  ])('closes for both when there is nothing for the %s', async (_, InventoryIdList) => {
    const reduce = await boot({ players: 2 })
    UIManager.Instance.open(NAME, { data: { InventoryIdList } })
    await runner.run(0.2)
    expect(reduce).toHaveBeenCalledOnce()
    expect(SPOILS.map((id) => stats().getInventoryNum(1, id))).toEqual([0, 0, 0])
    expectBattleGoesOn()
  })

  it('has the computer partner take its recommendation, again after a refresh', async () => {
    await boot({ cpu: true })
    // Enough for a single refresh at the first price of 5. It clears the partner's pick, who then
    // has to choose again among the new cards.
    setSoul(1, 5)
    const partner = (await open()).seats[1]
    await runner.run(0.5)
    expect(partner.pick?.isRecommended).toBe(true)
    runner.click(partner.refreshButton!.node)
    expect(partner.pick).toBeNull()
    await runner.run(1.2)
    expect(partner.pick?.isRecommended).toBe(true)
  })

  it('shows two evolutions that come at once one after the other, and leaves the queue alone', async () => {
    const reduce = await boot({ players: 2 })
    // Both evolutions are due before the first screen is ready, yet each screen has one seat and
    // player 0 comes first. Evolutions do not come from the queue, so its count must not go down.
    for (const player of [0, 0, 1, 1]) stats().buySkill(player, 101, true)
    for (const player of [0, 1]) {
      const screen = await ready()
      const [seat] = screen.seats
      expect(seat.player).toBe(player)
      screen.onClickSelect(player, 0)
      await runner.run(0.8)
      expect(stats().getInventoryNum(player, seat.offers[0].inventoryId)).toBe(1)
    }
    expect(reduce).not.toHaveBeenCalled()
    expectBattleGoesOn()
  })
})

describe('a choice on a phone', () => {
  async function tap(target: Parameters<typeof screenMiddleOf>[0], wait: number): Promise<void> {
    for (const type of ['touch-start', 'touch-end'] as const) runner.touch(type, screenMiddleOf(target))
    await runner.run(wait)
  }

  it('takes the second tap on a card within a second, and the computer partner needs none', async () => {
    vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    await boot({ cpu: true })
    const screen = await open()
    const card = cardOf(0, 0).at('Card')
    await tap(cardOf(0, 1).at('Card'), 0.6)
    await tap(card, 0.6)
    // The mark of the first tap moves with the tap to another card, and nothing is picked by it.
    expect([0, 1].map((index) => Boolean(cardOf(0, index).child('Card/TapMark')))).toEqual([true, false])
    await runner.run(5)
    expect([0, 1].map((player) => screen.isAnySelected(player))).toEqual([false, true])
    // After five seconds the earlier tap has lapsed, so this one counts as a first tap again. The
    // next comes 0.9 seconds later, within the second allowed, and closes the screen, since the
    // partner has already picked.
    await tap(card, 0.9)
    expect(screen.isAnySelected(0)).toBe(false)
    await tap(card, 0.8)
    expectBattleGoesOn()
  })

  it('gives all talents for an ad that is watched to its end', async () => {
    vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    await boot()
    const [{ offers }] = (await open()).seats
    const button = current()!.node.at('SafeArea/DownNode/Buttons/WantAllBtn')
    // An ad that is broken off gives nothing and leaves the screen and its button in place for the
    // second round, where each offered talent gains one level.
    for (const watched of [false, true]) {
      vi.spyOn(AdManager.Instance, 'playRewardedAd').mockImplementation((_, answer) => answer(watched))
      await tap(button, 0.8)
      expect(offers.map(({ moduleId }) => stats().getModuleLevel(0, moduleId))).toEqual(
        offers.map(() => Number(watched)),
      )
    }
  })
})

describe('a run that is left among the choices of a won day', () => {
  const run = () => BattleProcessManager.Instance

  async function comeBack(): Promise<void> {
    runner.hide()
    // The storage is kept but the seed differs from that of `boot`, so equal offers afterwards
    // must come from the save and not from a repeated draw.
    runner = await bootGame({ storage: runner.platform.storage, seed: 99 })
    GameManager.Instance.continueBattle()
    await runner.waitFor(() => current()?.isReady, 30)
  }

  const today = (player: number) => BattleObjectManager.Instance.getCharaController(player)!.today

  // All that has to survive leaving: the day and its money, and for each seat its offers, refresh
  // price, soul, free refreshes, belongings and the marks of the day.
  const state = () => [
    ...[run().getCurDayCount(), run().isInfinite(), stats().getLevel(), stats().getCurDayMoney()],
    ...current()!.seats.map(({ player, offers, refreshButton }) => [
      ...[player, offers, refreshButton?.price, stats().getCurInfluence(player), stats().getFreeRefreshTime(player)],
      ...[stats().getRawOwnedModuleIds(player), stats().getRawOwnedInventoryIds(player)],
      ...[today(player).hasOperated, today(player).emotes],
    ]),
  ]

  it.each<[string, BattleOptions, number]>([
    ['a chapter', {}, 3],
    ['a chapter for two', { players: 2 }, 3],
    ['a boss rush', { instance: BOSS_RUSH }, 3],
    ['an endless run', {}, 17],
  ])('still gets each choice that %s owes, once, and then the end of that day', async (_, options, day) => {
    await boot(options)
    DataManager.Instance.saveUnfinishedBattleData()
    const firstDay = run().getCurDayCount()
    jumpToDay(day)
    emptyDay()
    for (const player of run().getPlayerIndexes()) {
      setSoul(player, 500)
      Object.assign(today(player), { hasOperated: true, emotes: 20 + player })
    }
    EventManager.Instance.emit(EventKey.INVENTORY_SELECT, [SPOILS, SPOILS])
    EventManager.Instance.emit(EventKey.CLASS_SELECT, { isSubRole: false, classLevel: [1, 1] })
    stats().fakeLevelUp()
    stats().pickMoney(40)
    run().day.events = []
    await ready()
    // Read while the first choice is already open; that one is still included, as `taken` has to
    // reach the same number.
    const owed = BattleUIManager.Instance.getNeedOpenSkillSelectNum()!

    const pot = stats().getCurDayMoney()
    let taken = 0
    for (; !UIManager.Instance.isUIOpened('UIBattleDayEndController'); taken++) {
      const screen = await ready()
      for (const { player } of screen.seats) screen.refresh(player)
      const left = state()
      // Coming back twice shows that a restored run is itself saved well enough to be restored
      // again.
      for (let visits = 0; visits < 2; visits++) await comeBack()
      expect(state()).toEqual(left)
      // `screen` belongs to the game that was left, so it only supplies the player numbers; the
      // picks go to the screen of the restored game.
      for (const { player } of screen.seats) current()!.onClickSelect(player, 0)
      await runner.run(2)
    }
    expect([taken, run().getCurDayCount(), stats().getCurDayMoney()]).toEqual([owed, day, pot])

    GameManager.Instance.retryBattle()
    await runner.waitFor(() => run().getCurDayCount() === firstDay, 30)
  })
})
