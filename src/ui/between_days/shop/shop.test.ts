/*
 * Plays both shops in a headless game and checks the ledger, the focus, the tips and the stored
 * run. startRun boots the game and fills the purses, open then puts up a shop, and enter does
 * both. The tests share runner, shop and tips, so a test must start a run before it uses any
 * helper. Input goes through keys, pad, mouse and touch where the controls matter, and straight to
 * the cards where only the trade does. Mocks are undone after each test.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import type { BattleProcessManager as Process } from '@/battle/process/battle-process-manager'
import { DayState } from '@/battle/process/day-state'
import { Utils } from '@/core/utils'
import {
  AchievementName,
  Const,
  CustomBlessType,
  CustomDifficultyType,
  EventKey,
  PropertyType as P,
  PackageType,
} from '@/data/vocab'
import { stats } from '@/effects'
import { engine, KeyCode, Label, type Node } from '@/engine'
import {
  AdManager,
  BattleProcessManager,
  DataManager,
  DescriptionManager,
  EventManager,
  GameManager,
  NetworkManager,
  TweenManager,
  UIManager,
} from '@/managers'
import { OnlineBattleStatusType as Status } from '@/online/vocab'
import type { Runner } from '@/platform/headless/runner'
import { type BattleOptions, BOSS_RUSH, bootGame, emptyDay, startBattle } from '@/testing'
import { type Build, grant } from '@/testing/chara-fixtures'
import { Card } from '@/ui/kit'
import { BattleShopKeeper } from './keeper'
import type { ShopController } from './shop-controller'

const SHOP = 'UIBattleShopController'
const MYSTERY = 'UIBattleShopBlackController'
/**
 * Seconds that pass after opening, so that the entrance is over before a test sends its first
 * input.
 */
const ENTRANCE = 1.2
/**
 * The starting amount of both coins and influence, which lets expectations read as PURSE minus a
 * price.
 */
const PURSE = 1000

let runner: Runner
let shop: ShopController
let tips: string[]

/**
 * Every player starts alike, with full purses, no free refreshes and day 3. Must run before open,
 * which needs the runner.
 */
async function startRun(options: BattleOptions = {}): Promise<void> {
  // The fixed seed makes the offers the same each time the tests run.
  runner = await bootGame({ seed: 3 })
  UIManager.Instance.closeEach(['UISplashController', 'UILoginController', 'UIMainController'])
  await startBattle(runner, options)
  emptyDay()
  await runner.waitFor(() => !UIManager.Instance.isUIOpened('UILoadingController'))
  BattleProcessManager.Instance.dayCount = 3
  for (const player of BattleProcessManager.Instance.getPlayerIndexes()) {
    // The ledger takes differences, so the present balance is subtracted to land on exactly PURSE.
    stats().tryChangeMoney(player, PURSE - stats().getCurMoney(player))
    stats().tryChangeInfluence(player, PURSE - stats().getCurInfluence(player))
    // A free refresh left over from the start would hide the price that the refresh tests expect.
    stats().addFreeRefresh(player, -stats().getFreeRefreshTime(player))
  }
  tips = []
  vi.spyOn(GameManager.Instance, 'showTipLabel').mockImplementation((text) => {
    // What a purchase brings by its tags depends on what is on offer.
    if (!text.includes(': ')) tips.push(text)
  })
}

/**
 * Closes the shop first, so a second call within a test begins a new visit. A short time leaves
 * the test in the middle of the entrance.
 */
async function open(name: typeof SHOP | typeof MYSTERY = SHOP, seconds = ENTRANCE): Promise<void> {
  UIManager.Instance.close(name)
  UIManager.Instance.open(name)
  shop = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(name))
  await runner.run(seconds)
}

async function enter(options?: BattleOptions, build?: Build): Promise<void> {
  await startRun(options)
  // The made-up ability must not turn up among the offers.
  if (build) stats().addDeletedInventoryId(0, grant(build))
  await open()
}

/**
 * Tries the path below every node of the shop and takes the first hit, so a path may start at any
 * depth. With two players it needs P1 or P2 in front, or it may find the other side's node.
 */
function find(path: string): Node {
  const found: (Node | null)[] = []
  shop.node.walk((node) => found.push(node.child(path)))
  const node = found.find(Boolean)
  if (!node) throw new Error(`The shop has no ${path}`)
  return node
}

async function click(target: string | Node): Promise<void> {
  runner.click(typeof target === 'string' ? find(target) : target)
  await runner.run(0.4)
}

async function keys(...codes: KeyCode[]): Promise<void> {
  for (const code of codes) {
    runner.key(code)
    await runner.run(0.3)
  }
}

/**
 * An empty state follows each pressed one, which releases the buttons; otherwise the same button
 * could not count twice in a row.
 */
async function pad(...states: Parameters<Runner['pad']>[0][]): Promise<void> {
  for (const state of states.flatMap((pressed) => [pressed, {}])) {
    runner.pad(state)
    await runner.run(0.15)
  }
}

/**
 * Slots 0 to 3 are the abilities and 4 to 7 the skills in the ordinary shop. A place without an
 * offer gives 0.
 */
const idAt = (slot: number, player = 0) => shop.cardsOf(player)[slot].offer?.id ?? 0
const focus = (player = 0) => GameManager.Instance.getCurSelectable(player)?.node
/**
 * Turns the wait into a yes or no: running out of time gives false instead of failing the test. It
 * also lets game time pass, so its place in a test matters.
 */
const hasLeft = () => runner.waitFor(() => !shop.valid, 2).then(Boolean, () => false)

afterEach(() => vi.restoreAllMocks())

describe('buying', () => {
  // Abilities are paid for in coins and skills in influence, so each row names the balance that
  // must fall.
  it.each([
    { name: SHOP, slot: 1, owned: 'getInventoryNum', balance: 'getCurMoney' },
    { name: SHOP, slot: 5, owned: 'getSkillLevel', balance: 'getCurInfluence' },
    { name: MYSTERY, slot: 2, owned: 'getInventoryNum', balance: 'getCurMoney' },
  ] as const)(
    'card $slot of $name takes its price and gives its item, once',
    async ({ name, slot, owned, balance }) => {
      await startRun()
      await open(name)
      const card = shop.cardsOf(0)[slot]
      // Both are noted before the click, because the purchase changes the count.
      const [price, before] = [card.price, stats()[owned](0, idAt(slot))]
      await click(card.node.at('Btn'))
      // The second click meets a sold card. It must cost nothing and leave the one Sold Out tip
      // expected below.
      await click(card.node.at('Btn'))
      expect(price).toBeGreaterThan(0)
      expect([stats()[owned](0, idAt(slot)), stats()[balance](0), card.price]).toEqual([
        before + 1,
        PURSE - price,
        price,
      ])
      // A purchase must not leave the bought item in the list of locks.
      expect([...stats().getLockedInventoryIds(0), ...stats().getLockedSkillIds(0)]).toEqual([])
      expect(card.node.at('Btn/SoldOut').active).toBe(true)
      expect(tips).toEqual(['Sold Out'])
    },
  )

  it('refuses what cannot be paid and changes nothing', async () => {
    await enter()
    stats().tryChangeMoney(0, -PURSE)
    stats().tryChangeInfluence(0, -PURSE)
    const offered = idAt(0)
    // The three clicks meet the coin price, the influence price and the refresh price in turn,
    // which gives the tips their order.
    for (const path of ['ability/Offer1/Btn', 'skill/Offer1/Btn', 'RefreshBtn']) await click(path)
    expect(tips).toEqual(['Insufficient Coin', 'Insufficient Soul', 'Insufficient Coin'])
    expect([idAt(0), stats().getInventoryNum(0, offered), shop.getCurRefreshTime(0)]).toEqual([offered, 0, 0])
    expect(find('ability/Offer1/Btn/Ware/PriceNode/Price/Icon/Cross').active).toBe(true)
  })

  it('leaves no lock behind when the ledger refuses', async () => {
    await enter()
    // The purse is full here, so the refusal comes from the ledger alone. The card must stay for
    // sale and take back any lock it set.
    vi.spyOn(stats(), 'buyInventory').mockReturnValue(false)
    shop.cardsOf(0)[0].buy()
    expect([stats().getLockedInventoryIds(0), shop.cardsOf(0)[0].canBuy]).toEqual([[], true])
  })

  it('keeps a locked offer at the price of its day, also once it is unlocked', async () => {
    await enter()
    // The offer is locked in the third place but comes back in the first on the next visit.
    const [id, price] = [idAt(2), shop.cardsOf(0)[2].price]
    await click('ability/Offer3/Lock')
    expect(stats().getCurMoney(0)).toBe(PURSE)
    // Three days on from the start, so that a new price would differ from the one that was kept.
    BattleProcessManager.Instance.dayCount = 6
    await open()
    expect([idAt(0), shop.cardsOf(0)[0].price]).toEqual([id, price])
    // Unlocking comes before buying, to show that the old price outlasts the lock itself.
    await click('ability/Offer1/Lock')
    await click('ability/Offer1/Btn')
    expect(tips).toEqual(['Locked', 'Unlocked'])
    expect(stats().getCurMoney(0)).toBe(PURSE - price)
  })

  it('gives a fifth off after a mini-game, until the first refresh', async () => {
    await enter()
    const [id, price] = [idAt(0), shop.cardsOf(0)[0].price]
    await click('ability/Offer1/Lock')
    vi.spyOn(BattleProcessManager.Instance, 'isInMiniGame').mockReturnValue(true)
    await open()
    const shown = () => Number(find('ability/Offer1/Btn/Ware/PriceNode/Price/Label').get(Label).text)
    // Rounded down: a price of 33 would show as 26. The label is read rather than the card,
    // because the label is what the player sees.
    expect([idAt(0), shown()]).toEqual([id, Math.floor(price * 0.8)])
    // The lock holds the offer in its place through the refresh, so the same label can be compared
    // before and after.
    shop.refresh(0)
    expect([idAt(0), shown()]).toEqual([id, price])
  })

  it('asks the full price as soon as the talent with the discount is given up', async () => {
    // The id of the talent, not the size of its discount.
    const discount = 2503
    await startRun()
    stats().upgradeModule(0, discount, true)
    await open()
    const shown = () => Number(find('ability/Offer1/Btn/Ware/PriceNode/Price/Label').get(Label).text)
    const reduced = shown()
    // The shop isn't opened again, so the label has to follow the change while it is on screen.
    stats().deleteModule(0, discount)
    expect(shown()).toBeGreaterThan(reduced)
    expect(shown()).toBe(shop.cardsOf(0)[0].price)
  })

  it('removes an ability for a removal, and the focus finds another place', async () => {
    await enter()
    // Leaves exactly one removal, so that using it brings the count to 0.
    stats().addDeleteTime(0, 1 - stats().getDeleteTime(0))
    await keys(KeyCode.ARROW_LEFT, KeyCode.ARROW_UP, KeyCode.ARROW_UP, KeyCode.ARROW_UP, KeyCode.ARROW_RIGHT)
    expect(focus()).toBe(find('ability/Offer4/Delete'))
    await keys(KeyCode.ENTER)
    expect([stats().getDeletedInventoryIds(0), stats().getDeleteTime(0)]).toEqual([[idAt(3)], 0])
    // With no removal left, the tool vanishes from the other cards too. The focus had stood on
    // such a tool and has to move to the button of the same card.
    expect([shop.cardsOf(0)[3].canBuy, find('ability/Offer1/Delete').active]).toEqual([false, false])
    expect(focus()).toBe(find('ability/Offer4/Btn'))
  })

  it('leads keys up and down a column, through the tools of a card that is on offer', async () => {
    await enter()
    const card = (row: string) => find(`${row}/Offer1/Btn`)
    const stops = async (...codes: KeyCode[]) => {
      const passed = []
      for (const code of codes) {
        await keys(code)
        passed.push(focus())
      }
      return passed
    }
    // Four steps left lead from the refresh button to the first skill.
    await keys(...Array.from({ length: 4 }, () => KeyCode.ARROW_LEFT))
    const { ARROW_UP, ARROW_DOWN, ENTER } = KeyCode
    expect(await stops(ARROW_UP, ARROW_UP, ARROW_DOWN)).toEqual([
      find('skill/Offer1/Lock'),
      card('ability'),
      card('skill'),
    ])
    // Enter buys the skill. A sold card has no tools to stop at, so the next step up goes straight
    // to the ability, where it first stopped at the lock.
    expect(await stops(ENTER, ARROW_UP)).toEqual([card('skill'), card('ability')])
  })

  it('leads keys from the stats back to the offers beside them', async () => {
    await enter()
    // One step further left than the first card is the list of stats.
    await keys(...Array.from({ length: 5 }, () => KeyCode.ARROW_LEFT))
    expect(focus()?.name).toBe('Stats')
    await keys(KeyCode.ARROW_RIGHT)
    expect(focus()?.parent?.name).toBe('Offer1')
  })

  it('warns of a recommendation that does harm, and does the harm', async () => {
    // The negative value turns a perk for taking recommendations into a loss of 0.02 each time.
    await enter({}, { [P.DAMAGE_MULTI_FOREVER_BY_RECOMMEND]: -0.02 })
    const cards = shop.cardsOf(0).slice(0, 4)
    const warned = cards.filter((card) => card.node.get(Card, 'Btn').look.edge !== null)
    // One card of the ability row carries the warning edge, and it is the recommended one.
    expect(warned.map((card) => card.isRecommended)).toEqual([true])
    for (const card of cards) card.buy()
    // All four abilities are bought, but the loss is taken once, for the single recommended card
    // among them.
    expect(stats().getForeverChangedValue(0, P.DAMAGE_MULTI_FOREVER_BY_RECOMMEND)).toBe(-0.02)
  })

  it('hides its marks as soon as they are switched off, also in the pause of an open shop', async () => {
    await enter()
    const marks = () => shop.cardsOf(0).filter((card) => card.node.at('Btn/RecommendNode').active).length
    expect(marks()).toBeGreaterThan(0)
    // The shop stays open and isn't dealt again, so the marks must go by a redraw.
    DataManager.Instance.setRecommend(false)
    expect(marks()).toBe(0)
  })

  it('shows the places without an offer as sold out', async () => {
    await startRun()
    // Answers 1 for the one difficulty that takes places away and 0 for the rest, so no other
    // difficulty changes the prices.
    vi.spyOn(stats(), 'getCustomDifficultyCalValue').mockImplementation((type) =>
      type === CustomDifficultyType.SHOP_ITEM_REDUCE ? 1 : 0,
    )
    await open()
    // One letter for each card: three abilities and a gap, then three skills and a gap.
    expect(
      shop
        .cardsOf(0)
        .map((card) => card.offer?.kind[0] ?? '-')
        .join(''),
    ).toBe('aaa-sss-')
    await click('skill/Offer4/Btn')
    expect(tips).toEqual(['Sold Out'])
  })
})

describe('controls', () => {
  // The same visit by three kinds of input. Each way of buying has to end on the fourth skill,
  // since the test looks for its sold sign.
  it.each([
    {
      device: 'keys',
      refresh: () => keys(KeyCode.KEY_R),
      buy: () => keys(KeyCode.ARROW_LEFT, KeyCode.ENTER),
      leave: () => keys(KeyCode.KEY_E),
    },
    {
      device: 'pad',
      refresh: () => pad({ y: 1 }),
      buy: () => pad({ dpad: { x: -1, y: 0 } }, { a: 1 }),
      leave: () => pad({ r1: 1 }),
    },
    {
      device: 'mouse',
      refresh: () => click('RefreshBtn'),
      buy: () => click('skill/Offer4/Btn'),
      leave: () => click('ExitShopBtn'),
    },
  ])('refreshes, buys and leaves for the route map with $device', async ({ refresh, buy, leave }) => {
    await enter()
    // Spied on without a replacement, so the next screen really opens and its name is recorded as
    // well.
    const opened = vi.spyOn(UIManager.Instance, 'open')
    await refresh()
    // The first refresh costs 15 and the next one would cost 17.
    expect([stats().getCurMoney(0), shop.refreshPrice(0)]).toEqual([PURSE - 15, 17])
    await buy()
    expect(find('skill/Offer4/Btn/SoldOut').active).toBe(true)
    await leave()
    expect(await hasLeft()).toBe(true)
    expect(opened.mock.calls.map(([name]) => name)).toContain('UIBattleChooseController')
    // Waits for the change of screens to finish, so that the test doesn't end in the middle of it.
    await runner.waitFor(() => !GameManager.Instance.isLockingSelectable())
  })

  it('refreshes at a confirm only once the focus has moved, but at its own key at once', async () => {
    await enter()
    const refreshes = []
    // The first space comes before the focus has moved and is swallowed. The refresh key works at
    // once. Going up and down again ends on the same button, but now the focus has wandered, so
    // the last space counts.
    for (const codes of [[KeyCode.SPACE], [KeyCode.KEY_R], [KeyCode.ARROW_UP, KeyCode.ARROW_DOWN, KeyCode.SPACE]]) {
      await keys(...codes)
      refreshes.push([focus()?.name, shop.getCurRefreshTime(0)])
    }
    expect(refreshes).toEqual([0, 1, 2].map((count) => ['RefreshBtn', count]))
  })

  it('refreshes at a confirm that comes a second after the entrance, though the focus has not moved', async () => {
    await enter()
    // The first press falls short of the second that the focus must stand still. The time spent in
    // keys and the further 0.3 s take the next press past it.
    await runner.run(0.7)
    await keys(KeyCode.SPACE)
    expect(shop.getCurRefreshTime(0)).toBe(0)
    await runner.run(0.3)
    await keys(KeyCode.SPACE)
    expect(shop.getCurRefreshTime(0)).toBe(1)
  })

  it('stands still under the evolution that a purchase opens, and gets the focus back', async () => {
    await startRun()
    // Raises the skill so far that one more purchase opens an evolution. Locking it brings it to
    // the first place of the skill row, where the four steps left will find it.
    stats().buySkill(0, 101, true, 2)
    stats().addLockedSkillId(0, 101)
    await open()
    await keys(KeyCode.ARROW_LEFT, KeyCode.ARROW_LEFT, KeyCode.ARROW_LEFT, KeyCode.ARROW_LEFT, KeyCode.ENTER)
    expect(UIManager.Instance.isUIOpened('UISkillSelectController')).toBe(true)
    await runner.run(3)
    // The first key would leave the shop and must do nothing beneath the evolution. Enter makes
    // the choice there, after which the shop is ready again.
    await keys(KeyCode.KEY_E, KeyCode.ENTER)
    await runner.waitFor(() => shop.isReady)
    expect(shop.cardsOf(0).map((card) => card.node)).toContain(focus()?.parent)
  })

  it.each([
    ['leaving', [KeyCode.KEY_E, KeyCode.ENTER], ['UIBattleChooseController']],
    ['buying', [KeyCode.ENTER, KeyCode.KEY_E], [SHOP, 'UISkillSelectController']],
  ])('never buries an evolution: of two keys at once only %s counts', async (_first, codes, opened) => {
    await startRun()
    stats().buySkill(0, 101, true, 2)
    stats().addLockedSkillId(0, 101)
    await open()
    await keys(KeyCode.ARROW_LEFT, KeyCode.ARROW_LEFT, KeyCode.ARROW_LEFT, KeyCode.ARROW_LEFT)
    for (const code of codes) {
      runner.key(code)
      // Far shorter than a change of screens, so the second key arrives while the first is still
      // being carried out.
      await runner.run(0.05)
    }
    await runner.run(3)
    // Other screens may be open too, so the names are narrowed down to the three kinds that matter
    // here.
    expect(UIManager.Instance.getOpenedNames().filter((name) => /Shop|Choose|Select/.test(name))).toEqual(opened)
  })

  it('takes no key during its entrance, and none from a second player who is not there', async () => {
    await startRun()
    // Stops in the middle of the entrance, so both keys are pressed too early.
    await open(SHOP, 0.4)
    await keys(KeyCode.KEY_E, KeyCode.KEY_R)
    await runner.waitFor(() => shop.isReady)
    // The second player's refresh key, pressed although nobody plays there.
    await keys(KeyCode.KEY_P)
    expect([shop.getCurRefreshTime(0), await hasLeft()]).toEqual([0, false])
  })

  it('saves an endless run and starts its next day without the map', async () => {
    await enter()
    // Switched on after the shop has opened, so it bears on what happens when leaving. The run
    // must be saved once and go from day 3 to day 4.
    vi.spyOn(BattleProcessManager.Instance, 'isInfinite').mockReturnValue(true)
    const saved = vi.spyOn(DataManager.Instance, 'saveUnfinishedBattleData')
    shop.leave(0)
    await hasLeft()
    expect([saved.mock.calls.length, BattleProcessManager.Instance.getCurDayCount()]).toEqual([1, 4])
  })
})

describe('a run that is left in the shop', () => {
  /** The title offers the run. */
  async function comeBack(name: typeof SHOP | typeof MYSTERY = SHOP): Promise<void> {
    // Boots a fresh game on the same storage with another seed. Offers that match can then only
    // come from what was stored, not from the same random numbers.
    runner.hide()
    runner = await bootGame({ storage: runner.platform.storage, seed: 99 })
    GameManager.Instance.continueBattle()
    shop = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(name), 30)
    await runner.run(ENTRANCE)
  }

  // All that a player could notice after coming back: balances, the price of a refresh, and each
  // card with its offer, price, sale and mark.
  const state = () =>
    BattleProcessManager.Instance.getPlayerIndexes().map((player) => [
      ...[stats().getCurMoney(player), stats().getCurInfluence(player), shop.refreshPrice(player)],
      ...shop.cardsOf(player).map((card) => [card.offer, card.price, card.canBuy, card.isRecommended]),
    ])

  // Each case prepares the run before the shop opens, so that its special day or mode is part of
  // what gets stored.
  it.each<[string, BattleOptions, typeof SHOP | typeof MYSTERY, (run: Process) => unknown]>([
    ['a chapter', {}, SHOP, () => {}],
    ['a boss rush', { instance: BOSS_RUSH }, SHOP, () => {}],
    ['an endless run', {}, SHOP, (run) => Object.assign(run, { dayCount: 17, infinite: true })],
    ['two players', { players: 2 }, SHOP, () => {}],
    ['a computer partner', { cpu: true }, SHOP, () => {}],
    ['a treasure day', {}, SHOP, (run) => (run.day = Object.assign(new DayState(6601), { phase: run.day.phase }))],
    ['the Mystery Shop', {}, MYSTERY, () => {}],
  ])('comes back to the same offers, with all that was bought: %s', async (_, options, name, prepare) => {
    await startRun(options)
    prepare(BattleProcessManager.Instance)
    await open(name)
    const opened = state()
    await comeBack(name)
    expect(state()).toEqual(opened)

    // The second player where there are two, or else the only one. Trades are thus made on both
    // sides where both exist.
    const last = BattleProcessManager.Instance.getPlayerNum() - 1
    shop.cardsOf(last)[1].buy()
    shop.refresh(0)
    shop.cardsOf(0)[2].buy()
    // Storing waits for the next frame, so the game must run on for a moment before it is left.
    await runner.run(0.1)
    const traded = state()
    expect(traded).not.toEqual(opened)
    // Coming back twice also proves that a restored visit stores itself again without loss.
    for (let visits = 0; visits < 2; visits++) await comeBack(name)
    expect(state()).toEqual(traded)
    const day = BattleProcessManager.Instance.getCurDayCount()
    for (const player of [0, 1]) shop.leave(player)
    expect(await hasLeft()).toBe(true)
    // Leaving clears the stop in the shop, and the saved run behind it must be on the same day.
    await runner.waitFor(() => !DataManager.Instance.getOpenStop())
    expect(DataManager.Instance.getUnfinishedBattleData()?.getCurDayCount()).toBe(day)
  })

  it.each([
    ['alone', 0, {}],
    ['for two', 1, { players: 2 }],
  ])(
    'still owes the evolution that was paid for, with its cards, and no second free ability: %s',
    async (_, player, options) => {
      await startRun({ ...options, unlocked: true })
      // Turns on the one blessing that lets an evolution be refreshed and answers 0 for the
      // others.
      vi.spyOn(stats(), 'getCustomBlessCalValue').mockImplementation((_, type) =>
        Number(type === CustomBlessType.EVO_CAN_REFRESH),
      )
      // The first purchase only prepares the evolution; the second one, made inside the shop,
      // opens it.
      stats().buySkill(player, 101, true)
      await open()
      const evolution = () => UIManager.Instance.getUIControllerByName('UISkillSelectController')
      const cards = () => evolution()?.seats.map(({ player, offers }) => [player, offers])
      stats().buyInventory(player, idAt(0, player))
      stats().buySkill(player, 101, true)
      await runner.waitFor(() => evolution()?.isReady)
      // Deals other cards than the evolution opened with, so the test can tell stored cards from a
      // fresh deal.
      evolution()?.refresh(player)
      await runner.run(0.1)
      const left = cards()
      for (let visits = 0; visits < 2; visits++) await comeBack()
      await runner.waitFor(() => evolution()?.isReady)
      // The count of the day's purchases must survive too, or a perk for the first ability of the
      // day could be claimed again.
      expect([cards(), stats().getBuyInventoryCountInOneDay(player)]).toEqual([left, 1])
    },
  )

  it('still begins the day again when it is retried', async () => {
    await startRun()
    // The start of the day is saved at day 3, while the shop is stored at day 4. A retry must go
    // back to the former.
    DataManager.Instance.saveUnfinishedBattleData()
    BattleProcessManager.Instance.dayCount = 4
    await open()
    await comeBack()
    GameManager.Instance.retryBattle()
    await runner.waitFor(() => UIManager.Instance.isUIOpened('UIBattleChooseController'), 30)
    expect(BattleProcessManager.Instance.getCurDayCount()).toBe(3)
  })
})

describe('two players', () => {
  it('keeps each human to their own side and waits for both to leave', async () => {
    await enter({ players: 2 })
    expect([focus(0), focus(1)]).toEqual([find('P1/RefreshBtn'), find('P2/RefreshBtn')])
    // The mouse belongs to the first player, so both clicks on the second side are refused with
    // the same tip.
    await click('P2/RefreshBtn')
    await click('P2/Offers/ability/Offer1/Btn')
    expect(tips).toEqual(Array(2).fill('Action on other players is prohibited'))
    // The second player's key refreshes for 15 coins, and the first player asks to leave. The shop
    // stays open because the other has not asked yet.
    await keys(KeyCode.KEY_P, KeyCode.KEY_E)
    expect([stats().getCurMoney(0), stats().getCurMoney(1), await hasLeft()]).toEqual([PURSE, PURSE - 15, false])
    shop.leave(1)
    expect(await hasLeft()).toBe(true)
  })

  it.each([
    ['buys', () => shop.cardsOf(0)[0].buy()],
    ['refreshes', () => shop.refresh(0)],
  ])('cannot take back that they want to leave: one who %s', async (_, trade) => {
    await enter({ players: 2 })
    shop.leave(0)
    trade()
    // A second press after a trade must not withdraw the wish to leave.
    shop.leave(0)
    expect([shop.isSelfChoosed(), await hasLeft()]).toEqual([true, false])
    shop.leave(1)
    expect(await hasLeft()).toBe(true)
  })

  it('lets the human shop and leave for the computer partner', async () => {
    await enter({ cpu: true })
    await click('P2/Offers/ability/Offer1/Btn')
    // The human's click on the partner's side gives the ability to the partner and not to the
    // human.
    expect([stats().getInventoryNum(0, idAt(0, 1)), stats().getInventoryNum(1, idAt(0, 1))]).toEqual([0, 1])
    await click('ExitShopBtn')
    expect(await hasLeft()).toBe(true)
  })

  it('online, keeps the press that came during the entrance and follows the guest out', async () => {
    await startRun({ players: 2 })
    const network = NetworkManager.Instance
    // Plays the host of an online game, with the first seat at this machine, without any real
    // connection.
    vi.spyOn(network, 'isOnline').mockReturnValue(true)
    vi.spyOn(DataManager.Instance, 'isOnlineHost').mockReturnValue(true)
    vi.spyOn(DataManager.Instance, 'getOnlineSelfCharaIndex').mockReturnValue(0)
    const sent = vi.spyOn(network, 'sendBattleAskShopOp')
    await open(SHOP, 0.2)
    // The partner's wish arrives during the entrance, where it has to wait and not get lost.
    shop.onOnlineAskShopOp(1, 1)
    await runner.run(ENTRANCE)
    await click('ExitShopBtn')
    // The own mark is still missing, because the press has been sent but has not come back yet.
    // The partner has no panel at this machine, hence no cards.
    expect([sent.mock.calls.map(([player]) => player), shop.isSelfChoosed(), shop.cardsOf(1)]).toEqual([
      [1, 0],
      false,
      [],
    ])
    shop.onOnlineAskShopOp(0, 1)
    expect([network.getCurBattleStatus(), await hasLeft()]).toEqual([Status.ASK_ENTER_CHOOSE, false])
    // Even with both wishes in, the host stays until the other machine reports that it has gone
    // on.
    EventManager.Instance.emit(EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE, Status.IN_CHOOSE)
    expect(await hasLeft()).toBe(true)
  })
})

describe('by touch', () => {
  async function tap(path: string, times = 1): Promise<void> {
    const place = engine.scene.at('PopupCanvas').toLocal(find(path).worldPosition).add({ x: 960, y: 540 })
    // Taps of one call come 0.1 s apart. After the last one another 0.5 s pass, so two separate
    // calls lie about 0.6 s apart.
    for (let i = 0; i < times; i++) {
      runner.touch('touch-start', place)
      runner.touch('touch-end', place)
      await runner.run(0.1)
    }
    await runner.run(0.5)
  }

  it('shows the tools on the tapped card only, and never under a second tap that takes it', async () => {
    vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    await enter()
    // Both taps land where the lock tool would appear. The second must take the card, and the lack
    // of tips shows that nothing was locked.
    for (const _slowTap of [1, 2]) await tap('ability/Offer1/Lock')
    expect([stats().getInventoryNum(0, idAt(0)), tips]).toEqual([1, []])
    await tap('ability/Offer2/Btn')
    await runner.run(0.5)
    // After a longer pause the tool is out and the tap works it: one tip and no purchase. The card
    // that was not tapped keeps its tool folded away.
    await tap('ability/Offer2/Lock')
    expect([stats().getInventoryNum(0, idAt(1)), tips.length, find('ability/Offer3/Lock').scaleX]).toEqual([0, 1, 0])
  })

  it.each([
    ['a phone', PackageType.ANDROID],
    ['a laptop with a touch screen', PackageType.STEAM],
  ])('on %s, takes a card that is tapped twice within a second, and tells of it before', async (_, device) => {
    vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(device)
    await enter()
    const told = vi.spyOn(DescriptionManager.Instance, 'show')
    const bought = () => stats().getInventoryNum(0, idAt(0))
    await tap('ability/Offer1/Btn')
    expect([bought(), told.mock.lastCall?.[1].itemId]).toEqual([0, idAt(0)])
    expect(find('ability/Offer1').child('TapMark')).toBeTruthy()
    // Together with the wait inside tap, more than a second has passed. The mark is gone, and the
    // next tap counts as a first one again.
    await runner.run(0.5)
    expect(find('ability/Offer1').child('TapMark')).toBeFalsy()
    await tap('ability/Offer1/Btn')
    expect(bought()).toBe(0)
    // This time about 0.8 s lie between the taps, so the second one still buys.
    await runner.run(0.2)
    await tap('ability/Offer1/Btn')
    expect(bought()).toBe(1)
  })

  it('buys on a double tap only, and pays once for an ad', async () => {
    vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    await enter()
    // The ad is over at once and counts as watched.
    vi.spyOn(AdManager.Instance, 'playRewardedAd').mockImplementation((_scene, answer) => answer(true))
    // The money button is tapped twice but pays 30 coins once. The lone tap on the offer marks it
    // without buying.
    for (const ad of ['SomeMoneyBtn', 'SomeMoneyBtn', 'SomeSoulBtn', 'ability/Offer1/Btn']) await tap(ad)
    expect([stats().getCurMoney(0), stats().getCurInfluence(0)]).toEqual([PURSE + 30, PURSE + 22])
    expect(find('ability/Offer1').child('TapMark')).toBeTruthy()
    // Both taps come quickly, so they buy whether or not the earlier mark still stands.
    await tap('ability/Offer1/Btn', 2)
    expect(find('ability/Offer1').child('TapMark')).toBeFalsy()
    expect(stats().getInventoryNum(0, idAt(0))).toBe(1)
  })

  // The payment is the same in both shops; the last column is how often the flying coins are
  // expected.
  it.each([
    ['with a shower of coins', SHOP, 1],
    ['quietly in the mystery shop', MYSTERY, 0],
  ] as const)('is paid for an ad %s', async (_, name, showers) => {
    vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    await startRun()
    await open(name)
    vi.spyOn(AdManager.Instance, 'playRewardedAd').mockImplementation((_scene, answer) => answer(true))
    const shower = vi.spyOn(TweenManager.Instance, 'playFlyCostMoneyAnim')
    await tap('SomeMoneyBtn')
    expect([stats().getCurMoney(0), shower.mock.calls.length]).toEqual([PURSE + 30, showers])
  })
})

describe('the keeper', () => {
  const line = () => find('Bubble/Label').get(Label).text

  it('answers 16 pokes with 16 different lines', async () => {
    await enter()
    const lines = new Set<string>()
    // The set drops repeats, so a line heard twice would leave it smaller than 16.
    for (let poke = 0; poke < 16; poke++) {
      await click('CatObj/Btn')
      lines.add(line())
    }
    expect(lines.size).toBe(16)
    expect(lines).not.toContain('')
  })

  it('speaks up 20 s after her last line', async () => {
    await enter()
    // Begins after the entrance, so the greeting isn't among the recorded lines.
    const talk = vi.spyOn(find('ShopKeeper').get(BattleShopKeeper), 'playTalk')
    await runner.run(10)
    shop.cardsOf(0)[0].buy()
    // The purchase made her speak shortly after it, and 19 s later she is still silent. Two more
    // seconds take her past the 20.
    await runner.run(19)
    expect(talk.mock.calls.flat()).toEqual(['buy'])
    await runner.run(2)
    expect(talk.mock.calls.flat()).toEqual(['buy', 'wait'])
  })

  it('drops ever rarer coins for both players; the third is an achievement', async () => {
    await enter({ cpu: true })
    const achieved = vi.spyOn(DataManager.Instance, 'setAchievementDone')
    // Wins against 3 %, 0.9 % and 0.27 %, but not against 0.081 %.
    vi.spyOn(Utils, 'randomWithRange').mockReturnValue(0.002)
    // Two pokes more than can win at this number, to show that the coins stop after the third.
    for (let poke = 0; poke < 5; poke++) await click('CatObj/Btn')
    // Three coins each, though one player did all the poking.
    expect([stats().getCurMoney(0), stats().getCurMoney(1)]).toEqual([PURSE + 3, PURSE + 3])
    expect(achieved.mock.calls).toEqual([[AchievementName.SHOP_CLICK]])
  })
})
