/*
 * Plays the end of a day in a headless game and checks what is paid, offered and opened. A test
 * usually calls fight, which boots a game with a bare battle, and then endDay, which opens the
 * screen and lets its clock run. Both work on the shared runner, so fight has to come first. Time
 * moves through the runner, which is why the seconds in the tests are chosen around the 3 s of the
 * tally. After each test the platform must have reported no errors.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { AchievementName, DirectWinType, PropertyType as P } from '@/data/vocab'
import { engine, KeyCode, Label } from '@/engine'
import {
  BattleAnalysisManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  GameManager,
  NetworkManager,
  UIManager,
} from '@/managers'
import { OnlineBattleStatusType as Status } from '@/online/vocab'
import type { Runner } from '@/platform/headless/runner'
import { type BattleOptions, bootGame, emptyDay, jumpToDay, startBattle } from '@/testing'
import { grant, stripBuilds } from '@/testing/chara-fixtures'
import { feignOnline } from '@/testing/fake-peer'
import { Bar } from '@/ui/kit'
import { BattleShopItem } from '../shop/offer-card'
import type { UIBattleDayEndController } from './day-end-controller'
import { DayEndOp as Op } from './exit-buttons'

const NAME = 'UIBattleDayEndController'
const MAIN = 'PopupCanvas/UIBattleDayEnd/SafeArea/MainNode'
const [SHOP, BLACK_MARKET, ROUTE] = [
  'UIBattleShopController',
  'UIBattleShopBlackController',
  'UIBattleChooseController',
] as const

let runner: Runner

const stats = () => CharaDataManager.Instance
const run = () => BattleProcessManager.Instance
/**
 * The player counts from 0 and the node name from 1, so player 0 is found in UIBattleDayEndBars1.
 */
const rowOf = (player: number, name: string) =>
  engine.scene.at(`${MAIN}/UIBattleDayEndBars${player + 1}/${name}/AnimNode`)
const opened = (name: Parameters<typeof UIManager.Instance.isUIOpened>[0]) => UIManager.Instance.isUIOpened(name)

/**
 * Builds are stripped and the day is emptied, so that the sums in a test come from what the test
 * itself grants.
 */
async function fight(options: BattleOptions = {}): Promise<void> {
  runner = await bootGame()
  await startBattle(runner, options)
  stripBuilds()
  emptyDay()
  // The loading screen must be gone before the day can be ended.
  await runner.waitFor(() => !opened('UILoadingController'))
}

/**
 * The default of 3.1 s is just past the tally, so the income is paid and the buttons are there.
 * Tests that look at the tally itself pass less than 3.
 */
async function endDay(seconds = 3.1): Promise<UIBattleDayEndController> {
  UIManager.Instance.open(NAME)
  const screen = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(NAME))
  await runner.run(seconds)
  return screen
}

/**
 * The pause after each key lets the game handle it before the next one comes.
 */
async function press(...keys: KeyCode[]): Promise<void> {
  for (const key of keys) {
    runner.key(key)
    await runner.run(0.2)
  }
}

afterEach(() => {
  // Catches errors that were only reported and broke no other expectation.
  expect(runner.platform.errors).toEqual([])
  // The managers are shared instances, so a spy left in place would reach into the next test.
  vi.restoreAllMocks()
})

describe('the tally', () => {
  it('waits for a pause menu above it, which keeps the focus', async () => {
    await fight()
    const screen = await endDay(1)
    // Escape opens the menu after 1 s. The two keys after it move the focus away and back, which
    // shows that the menu holds it.
    await press(KeyCode.ESCAPE, KeyCode.KEY_S, KeyCode.KEY_W)
    // With this the screen has been open for more than 4 s, yet nothing is offered while the menu
    // covers it.
    await runner.run(3)
    expect([screen.offeredOps, GameManager.Instance.getCurSelectable(0)?.node.name]).toEqual([[], 'ContinueBtn'])
    // Closes the menu. The 0.2 s that press waits are enough, because the tally does not start
    // over.
    await press(KeyCode.SPACE)
    expect(screen.offeredOps).toEqual([Op.NORMAL, Op.SKIP])
  })

  it('pays the income after 3 s, once, and the bonus for skipping on top of it', async () => {
    await fight()
    stats().pickMoney(100)
    // The income is (100 + 10) * (1 + 0.5 + 1) = 275: the flat coins come first, and the two
    // percentages are added to each other, not multiplied.
    grant({ [P.DAILY_INCOME_ADD]: 10, [P.DAILY_INCOME_MULTI]: 0.5 })
    run().day.bossRewardRate = 1
    // At 2.8 s nothing is paid yet; 0.3 s more crosses the 3 s.
    const screen = await endDay(2.8)
    expect([screen.offeredOps, stats().getCurMoney(0)]).toEqual([[], 0])
    await runner.run(0.3)
    expect([stats().getCurMoney(0), stats().getCurDayMoney()]).toEqual([275, 0])
    expect(rowOf(0, 'income').get(Label, 'ProcessLabel').text).toBe('275')
    const extras = rowOf(0, 'income').at('Extras').children
    expect(extras.map((extra) => extra.get(Label).text)).toEqual(['(+10)', '(+50%)', '(Rush Kill Bonus: +100%)'])
    screen.choose(Op.SKIP)
    // The first choice has settled the agreement, so this one is dropped. The bonus of 14 is added
    // once: 275 + 14 = 289.
    screen.choose(Op.SKIP)
    expect(stats().getCurMoney(0)).toBe(289)
  })

  it('is not cut short by a click or a confirm', async () => {
    await fight()
    const screen = await endDay(1)
    await press(KeyCode.SPACE)
    for (const action of ['down', 'up'] as const) runner.pointer(action, { x: 960, y: 540 })
    // About 2.7 s have passed in all, still short of 3. Ways on offer now would mean that the key
    // or the click had ended the tally.
    await runner.run(1.5)
    expect(screen.offeredOps).toEqual([])
  })

  it('crowns only who is strictly ahead, and never overfills a bar', async () => {
    await fight({ players: 2 })
    // Player 0 did 30 and player 1 did 10,000. Healing is left alone and is equal for both, so
    // nobody gets that crown.
    vi.spyOn(BattleAnalysisManager.Instance, 'getDayHurt').mockImplementation((player) => (player ? 10_000 : 30))
    await endDay()
    const crowns = (name: string) => [0, 1].map((player) => rowOf(player, name).at('WinNode').active)
    expect([crowns('hurt'), crowns('heal')]).toEqual([
      [false, true],
      [false, false],
    ])
    // A full bar stands for three times the maximum health, rounded. Player 1 is far beyond that,
    // so the bar stops at 1 while the label keeps the real number.
    expect(rowOf(0, 'hurt').get(Bar, 'Bar').value).toBeCloseTo(30 / Math.round(3 * stats().getMaxHp(0)))
    expect([rowOf(1, 'hurt').get(Bar, 'Bar').value, rowOf(1, 'hurt').get(Label, 'ProcessLabel').text]).toEqual([
      1,
      '10,000',
    ])
  })

  // The 50 coins of the day would lift 9,999 over the mark, so the first row fails if the
  // achievement is checked after the payment.
  it.each([
    { held: 9_999, granted: false },
    { held: 10_000, granted: true },
  ])('counts the $held coins held before the income for the achievement', async ({ held, granted }) => {
    await fight()
    const achieve = vi.spyOn(DataManager.Instance, 'setAchievementDone')
    stats().tryChangeMoney(0, held)
    stats().pickMoney(50)
    await endDay()
    expect(achieve.mock.calls.flat().includes(AchievementName.MONEY_10000)).toBe(granted)
  })

  it.each([
    { keys: [], granted: true },
    { keys: [KeyCode.SPACE], granted: false },
  ])('honours a day of bullets that was stood through: $granted', async ({ keys, granted }) => {
    await fight()
    run().enterMiniGame(6604)
    await runner.run(0.5)
    await press(...keys)
    const achieve = vi.spyOn(DataManager.Instance, 'setAchievementDone')
    // A tenth of a second will do, since achievements are granted when the screen opens and not
    // after the tally.
    await endDay(0.1)
    expect(achieve.mock.calls.flat().includes(AchievementName.BULLET_HELL)).toBe(granted)
  })
})

describe('the ways on', () => {
  // The ops are compared in order, and offeredOps lists them in the order of HOTKEYS.
  it.each([
    { day: 'a challenge', id: 6603, instance: 1001, ops: [Op.NORMAL], key: KeyCode.KEY_R, next: ROUTE },
    { day: 'a treasure', id: 6601, instance: 1001, ops: [1, 2, 3], key: KeyCode.KEY_E, next: BLACK_MARKET },
    { day: "a boss rush's treasure", id: 6602, instance: 6001, ops: [1, 3], key: KeyCode.KEY_R, next: SHOP },
  ])('after $day', async ({ id, instance, ops, key, next }) => {
    await fight({ instance })
    run().enterMiniGame(id)
    expect((await endDay()).offeredOps).toEqual(ops)
    await press(key)
    await runner.waitFor(() => opened(next))
    // The old screen must have closed as well, not just be covered by the next one.
    expect(opened(NAME)).toBe(false)
  })

  it('tell what the Mystery Shop takes at least, and who lacks it', async () => {
    await fight()
    run().enterMiniGame(6601)
    await endDay()
    const words = (part: string) => engine.scene.at(`${MAIN}/BtnLayout/ShopNode`).get(Label, part).text
    expect(words('Advice')).toBe('(Insufficient Coin)')
    // If the note has other words, there is no match and this becomes NaN, which fails the check
    // for more than 0.
    const least = Number(/^From (\d+) Coins$/.exec(words('Btn/Top/Note'))?.[1])
    await press(KeyCode.KEY_E)
    const shop = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(BLACK_MARKET))
    const prices = shop.node.getComponentsInChildren(BattleShopItem).map(({ price }) => price)
    expect(least).toBeGreaterThan(0)
    // The note promises a lower bound, so the cheapest offer may cost more but never less.
    expect(Math.min(...prices)).toBeGreaterThanOrEqual(least)
  })

  it('are passed one by one', async () => {
    await fight()
    run().enterMiniGame(6601)
    await endDay()
    // Left and right cancel out, so Enter falls on the button that had the focus at first.
    await press(KeyCode.ARROW_LEFT, KeyCode.ARROW_RIGHT, KeyCode.ENTER)
    await runner.waitFor(() => opened(SHOP))
  })

  // Holds a pad state for a tenth of a second and then sends an empty one, because a press needs
  // its release.
  const tap = async (state: Parameters<Runner['pad']>[0]) => {
    for (const held of [state, {}]) {
      runner.pad(held)
      await runner.run(0.1)
    }
  }

  // An ordinary day offers the shop and skipping, so one step to the right leads to the route map.
  it.each([
    { way: 'a click', act: async () => runner.click(`${MAIN}/BtnLayout/NormalNode/Btn`), next: SHOP },
    { way: 'Enter on the first focus', act: () => press(KeyCode.ENTER), next: SHOP },
    { way: 'right and Enter', act: () => press(KeyCode.ARROW_RIGHT, KeyCode.ENTER), next: ROUTE },
    { way: 'the south button of a pad', act: () => tap({ a: 1 }), next: SHOP },
    { way: 'the left shoulder of a pad', act: () => tap({ l1: 1 }), next: ROUTE },
  ])('$way leads on', async ({ act, next }) => {
    await fight()
    await endDay()
    await act()
    await runner.waitFor(() => opened(next))
  })

  it('waits until two players stand on the same button', async () => {
    await fight({ players: 2 })
    const screen = await endDay()
    // These two keys leave the players on different buttons. Even after 2 s nothing is settled,
    // and the ways are still open.
    await press(KeyCode.KEY_Q, KeyCode.KEY_P)
    await runner.run(2)
    expect(screen.offeredOps).not.toEqual([])
    // Brings both players onto the shop, and now the screen leaves.
    await press(KeyCode.KEY_R)
    await runner.waitFor(() => opened(SHOP))
  })

  it('does not wait for a computer partner', async () => {
    await fight({ cpu: true })
    ;(await endDay()).choose(Op.SKIP)
    // One choice by player 0 is enough here, although the battle has two characters.
    await runner.waitFor(() => opened(ROUTE))
  })

  it('is there again, and pays once, for a run that was left at it', async () => {
    await fight()
    CharaDataManager.Instance.pickMoney(40)
    const screen = await endDay()
    await runner.run(4)
    const balance = () => CharaDataManager.Instance.getCurMoney(0)
    const [paid, offered] = [balance(), screen.offeredOps]
    runner.hide()

    // A new game that shares only the storage with the old one, so whatever it knows of the day
    // was saved.
    runner = await bootGame({ storage: runner.platform.storage, seed: 99 })
    GameManager.Instance.continueBattle()
    const again = await runner.waitFor(() => UIManager.Instance.getUIControllerByName('UIBattleDayEndController'), 30)
    // The run was saved before the payment, so the balance must be lower again at first.
    expect(balance()).toBeLessThan(paid)
    // Past the 3 s once more. The same balance as before shows that the income was neither lost
    // nor paid twice.
    await runner.run(4)
    expect([balance(), again.offeredOps]).toEqual([paid, offered])
  })

  it('saves an endless run and starts its next day without the map', async () => {
    await fight()
    jumpToDay(16)
    ;(await endDay()).choose(Op.SKIP)
    await runner.waitFor(() => run().getCurDayCount() === 17 && !opened('UILoadingController'))
    // The next day is already 17, while the saved run still stands at 16.
    expect(DataManager.Instance.getUnfinishedBattleData()?.getCurDayCount()).toBe(16)
    // The screen locks the input when it leaves; neither that lock nor a pause may last into the
    // new day.
    expect([GameManager.Instance.isBattlePause(), GameManager.Instance.isLockingSelectable()]).toEqual([false, false])
  })

  it('ends an endless run only after three confirmations in a row', async () => {
    await fight()
    jumpToDay(16)
    await endDay()
    // The wait before each key gives the next question time to open.
    const confirm = async (times: number) => {
      for (let question = 0; question < times; question++) {
        await runner.run(0.7)
        await press(KeyCode.KEY_R)
      }
    }
    await press(KeyCode.KEY_C)
    await confirm(2)
    // Cancels the third question. The two confirmations given so far must not count for the next
    // try.
    engine.scene.at('PopupCanvas/UIConfirm/SafeArea/MainNode/ButtonNode/CancelBtn').emit('click')
    await press(KeyCode.KEY_C)
    // Four confirmations in all, but only two in this row, so the screen must still be there.
    await confirm(2)
    expect(opened(NAME)).toBe(true)
    await confirm(1)
    expect(opened(NAME)).toBe(false)
  })
})

// Every case picks up 50 coins: a threshold of 50 is met by the income itself, one of 51 is not.
// In the last case both wins apply, and the one by coins replaces the one by luck.
it.each([
  { by: 'coins that the income completes', build: { [P.WIN_BASE_ON_MONEY_ON_DAY_END]: 50 }, win: DirectWinType.MONEY },
  { by: 'one coin too few', build: { [P.WIN_BASE_ON_MONEY_ON_DAY_END]: 51 }, win: null },
  { by: 'kindness 6', build: { [P.WIN_BASE_ON_KINDNESS_ON_DAY_END]: 1 }, kindness: 6, win: DirectWinType.KINDNESS },
  { by: 'kindness 5', build: { [P.WIN_BASE_ON_KINDNESS_ON_DAY_END]: 1 }, kindness: 5, win: null },
  { by: 'doubled luck', build: { [P.WIN_BY_LUCK_ON_DAY_END]: 0.25, [P.LUCK_RATE_DOUBLE]: 1 }, win: DirectWinType.LUCK },
  {
    by: 'luck and coins',
    build: { [P.WIN_BY_LUCK_ON_DAY_END]: 1, [P.WIN_BASE_ON_MONEY_ON_DAY_END]: 1 },
    win: DirectWinType.MONEY,
  },
])('a direct win by $by: $win', async ({ build, kindness = 0, win }) => {
  await fight()
  grant({ ...build, [P.LUCK_ADD]: 2 })
  stats().pickMoney(50)
  vi.spyOn(stats(), 'getKindness').mockReturnValue(kindness)
  const screen = await endDay()
  // Replaced only now, since endDay needs the real open. From here the call is recorded and no
  // result screen appears.
  const open = vi.spyOn(UIManager.Instance, 'open').mockImplementation(() => {})
  // Without a win this op is not offered, so the call is dropped and the list of opened screens
  // stays empty.
  screen.choose(Op.WIN)
  expect(open.mock.calls).toMatchObject(
    win ? [['UIBattleDeadController', { data: { isWin: true, directWinType: win } }]] : [],
  )
})

describe('online', () => {
  it('the host echoes the guest, asks on both marks and follows the guest out', async () => {
    await fight({ players: 2 })
    const report = feignOnline('host')
    const network = NetworkManager.Instance
    const send = vi.spyOn(network, 'sendBattleAskDayEndOp')
    const screen = await endDay()
    // There is no player 7, so this is dropped; it is absent from the sent calls checked below.
    screen.onOnlineAskDayEndOp(7, Op.SKIP)
    screen.onOnlineAskDayEndOp(1, Op.SKIP)
    // The host's own choice is sent but not yet counted. Its mark is set when the message comes
    // back, so the status is still IN_DAY_END.
    screen.choose(Op.SKIP, 0)
    expect(network.getCurBattleStatus()).toBe(Status.IN_DAY_END)
    screen.onOnlineAskDayEndOp(0, Op.SKIP)
    expect(send.mock.calls.map(([player]) => player)).toEqual([1, 0])
    // Both marks now stand on the same way, so the host asks. The two ways remain on offer until
    // the guest has reported that it left.
    expect([network.getCurBattleStatus(), screen.offeredOps.length]).toEqual([Status.ASK_ENTER_CHOOSE, 2])
    report(Status.IN_CHOOSE)
    await runner.waitFor(() => opened(ROUTE))
  })

  it("the guest leaves on the host's word alone, and is paid first", async () => {
    await fight({ players: 2 })
    stats().pickMoney(30)
    const report = feignOnline('guest')
    // Stops in the middle of the tally, before the guest has been paid.
    await endDay(0.5)
    report(Status.ASK_ENTER_SHOP)
    // Taking the way pays first: the 30 coins are there at once, without waiting for the 3 s.
    expect([NetworkManager.Instance.getCurBattleStatus(), stats().getCurMoney(1)]).toEqual([Status.IN_SHOP, 30])
  })
})
