/*
 * Exercises the legacy cells, text components and recycled list on a headless runner, with real
 * nodes on a popup canvas. Each test boots afresh, puts a widget on the stage, drives it through
 * its methods or simulated input, and reads back texts, visibility and reference counts. Running
 * the runner for a fraction of a second lets loads and timers finish, so what is checked before
 * and after such a run is often the very point.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { EnemyType, EventKey, GoodsType, LootType, UseButtonType } from '@/data/vocab'
import { assets, engine, Label, type Node, node, Opacity, RichText, ScrollView, Sprite, use } from '@/engine'
import {
  BattleProcessManager,
  CharaDataManager,
  DescriptionManager,
  EventManager,
  GameManager,
  ResourceManager,
} from '@/managers'
import { type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { allowErrors } from '@/testing/logged-errors'
import { bootWithoutScreens, textAt } from '@/testing/menu-fixtures'
import { toast } from '@/testing/settings-fixtures'
import { unlockLoadout } from '@/testing/unlocks'
import { paragraph, scrollArea } from '@/ui/kit'
import * as cells from './cells/layout'
import * as widgets from './index'
import type { ScrollSetUp } from './scroll/scroll-control'
import { ConsumptionBag } from './services/consumables'
import { RewardLootType } from './services/rewards'
import { PayStep, ReportManger, TradeManager } from './services/trade'
import { PurchaseType, TradeConfig, TradeData, type TradeRow } from './services/trade-config'

let runner: Runner
/**
 * Returns the widget itself, so that a test can place it and keep hold of it in one expression.
 */
const stage = (widget: Node) => engine.scene.at('PopupCanvas').addChild(widget)
/**
 * How many holders an asset has; a path that was never counted reads as 0. Used to show that
 * widgets give their assets back.
 */
const usersOf = (path: string) => ResourceManager.Instance.getRefCounts().get(path) ?? 0

beforeEach(async () => {
  runner = await bootWithoutScreens()
  // These services are singletons and would otherwise carry goods, costs and reports from one test
  // into the next.
  for (const service of [ConsumptionBag, TradeManager, TradeConfig, ReportManger]) service.clearInstance()
})

// Spies are undone first, and then any asset that was asked for but not found fails the test, even
// if its own checks passed.
afterEach(() => {
  vi.restoreAllMocks()
  expect([...assets.missing]).toEqual([])
})

describe('the cells', () => {
  // The click changes the chosen role of player 1 at once, yet the mark on the cell waits for the
  // next bind.
  it('a character cell chooses for its player, and shows that at the next bind', async () => {
    unlockLoadout(102, 101)
    const cell = stage(cells.roleListItem())
    const bind = () => cell.get(widgets.RoleListItem).onBindItem(0, { itemId: 102, charaIndex: 1 })
    bind()
    await runner.run(0.1)
    runner.click(cell.at('Btn'))
    expect([CharaDataManager.Instance.getCurPlayingRoleId(1), cell.at('Btn/EquipNode').active]).toEqual([102, false])
    bind()
    expect(cell.at('Btn/EquipNode').active).toBe(true)
  })

  // The first press comes while the pointer is elsewhere and must leave the cell unmarked; the
  // second, after the move onto the cell, binds consumable 2 to the third button.
  it('a consumable cell binds only under the pointer', async () => {
    ConsumptionBag.Instance.give(2, 3)
    const cell = stage(cells.consumptionListItem()).get(widgets.ConsumptionListItem)
    cell.onBindItem(0, 2)
    cell.onClickButtonUse(UseButtonType.USE1)
    expect([textAt(cell.node, 'NumLabel'), cell.node.at('EquipBg').active]).toEqual(['X3', false])
    runner.pointer('move', screenMiddleOf(cell.node))
    await runner.run(0.1)
    cell.onClickButtonUse(UseButtonType.USE3)
    expect(ConsumptionBag.Instance.getConsumptionBindUseButtonTypeByConsumptionId(2)).toBe(UseButtonType.USE3)
  })

  // The parameter selects the grade within a kind: 2 reads "Large" for a gold box, 1 reads "Rough"
  // for an upgrade stone. The count of 4 follows the name.
  it.each([
    [LootType.EXP, 0, 'Exp: 4'],
    [RewardLootType.GOLD_BOX, 2, 'Large Gold Box: 4'],
    [RewardLootType.EQUIP, 2, 'Plain Flag: 4'],
    [RewardLootType.EQUIP_UPGRADE_STONE, 1, 'Rough Upgrade Stone: 4'],
  ])('a reward of kind %i with parameter %i reads "%s"', async (type, param, text) => {
    const line = stage(cells.rewardAccountItem())
    line.get(widgets.BattleRewardAccountItem).onBindItem(0, { type, param, count: 4 })
    await runner.run(0.1)
    expect([textAt(line, 'Text'), line.at('Icon').active]).toEqual([text, true])
  })

  it('a strategy row holds one picture at a time, and stays hidden once it was', async () => {
    const row = stage(cells.strategyInfoItem()).get(widgets.UIStrategyInfoItem)
    // Waits for the picture to load, then gives the text and the frame's id, under which its users
    // are counted.
    const show = async (id: number) => {
      row.setData(id)
      await runner.run(0.1)
      return { text: textAt(row.node, 'desc'), picture: row.node.get(Sprite, 'strategyIcon').frame?.id ?? '' }
    }
    const first = await show(1)
    // Hides the row. The later setData(3) still changes text and picture, but the opacity stays 0.
    row.setData(1, true)
    const second = await show(3)
    expect([first.text, second.text, row.node.get(Opacity).opacity]).toEqual([
      'Onslaught: Damage +7%',
      'Plunder: Chests +2',
      0,
    ])
    // The first picture was released when the second took its place, and destroying the row
    // releases that one too.
    expect([usersOf(first.picture), usersOf(second.picture)]).toEqual([0, 1])
    row.node.destroy()
    expect(usersOf(second.picture)).toBe(0)
  })

  it('a slot that is emptied while its icon loads stays empty', async () => {
    const slot = stage(cells.consumptionShowItem()).get(widgets.UIPrepareConsumptionShowItem)
    const look = () => [slot.node.at('Icon').active, textAt(slot.node, 'NumLabel')]
    slot.setData(1, 2)
    // Empties the slot before any frame has run, so the icon requested a line earlier arrives for
    // an empty slot and must not appear.
    slot.setData(0, 2)
    await runner.run(0.1)
    expect(look()).toEqual([false, ''])
    // This time the check follows directly, without a run: icon and count are there at once.
    slot.setData(1, 2)
    expect(look()).toEqual([true, 'X2'])
  })

  it('a cooldown cell follows its cooldown outside pauses', async () => {
    let left = 2.54
    const cell = stage(cells.consumptionCdItem())
    cell.get(widgets.UIBattleConsumptionCdItem).setData(1)
    // Given only after the cell was set up, with a cooldown the test controls. 2.54 of 5 seconds
    // fills 0.508 of the ring, and the label rounds to "2.5".
    ConsumptionBag.Instance.give(1, 2, { isInCd: () => left > 0, getCd: () => left, getCdPercentage: () => left / 5 })
    expect([cell.get(Sprite, 'Mask/CdSprite').fillRange, textAt(cell, 'Mask/CdLabel')]).toEqual([0.508, '2.5'])
    left = 0
    // The cooldown is over in both rounds, but the mask goes only in the second, when the battle
    // is no longer paused.
    for (const isPaused of [true, false]) {
      GameManager.Instance.setBattlePause(isPaused)
      await runner.run(0.1)
      expect(cell.at('Mask').active).toBe(isPaused)
    }
  })

  const { EXCHANGE, FREE, AD, CASH } = PurchaseType
  const USED_UP = 'You have bought all there is'

  // Columns are the case, the trade, how many of two clicks go through and the tip left on screen.
  // With 30 ingots, a price of 25 leaves 5, so the second click lacks 20; a price of 50 lacks 20
  // from the start. The tradeCount of 5 does not help the ad, and a payment without a store ends
  // without any tip.
  it.each<[string, Omit<TradeRow, 'id'>, number, string | undefined]>([
    ['an exchange without a limit', { purchaseType: EXCHANGE, consumeId: 10 }, 2, undefined],
    ['an exchange with a limit', { purchaseType: EXCHANGE, consumeId: 10, tradeCount: 1 }, 1, USED_UP],
    ['an exchange that empties the purse', { purchaseType: EXCHANGE, consumeId: 25 }, 1, 'You need 20 more ingots'],
    ['too dear an exchange', { purchaseType: EXCHANGE, consumeId: 50 }, 0, 'You need 20 more ingots'],
    ['a single gift, whose cost is not asked for', { purchaseType: FREE, freeCount: 1, consumeId: 50 }, 1, USED_UP],
    ['an ad with a limit of 0', { purchaseType: AD, tradeCount: 5 }, 0, USED_UP],
    ['a payment without a store', { purchaseType: CASH }, 0, undefined],
  ])('two clicks on %s', async (_case, trade, trades, tip) => {
    TradeManager.Instance.goods.set(GoodsType.INGOT, 30)
    // Each cost is filed under its own amount, so a consumeId in the table reads directly as the
    // price.
    for (const amount of [10, 25, 50]) TradeConfig.Instance.costs.set(amount, { type: GoodsType.INGOT, amount })
    const buyCallback = vi.fn()
    const offer = stage(cells.exchangeItem())
    offer.get(widgets.ExchangeItem).setData(new TradeData({ id: 1, ...trade }), { buyCallback, payScene: 1, adType: 1 })
    for (let click = 0; click < 2; click++) offer.get(widgets.ExchangeItem).triggerClick()
    await runner.run(0.1)
    expect([buyCallback.mock.calls.length, toast()]).toEqual([trades, tip])
    // An offer has one face per way of buying. The comparison with a list of one also proves that
    // a single face is showing, grey only when the offer is used up.
    const faces = offer.children.filter(({ active }) => active)
    expect(faces.map((face) => face.get(Sprite).grey)).toEqual([tip?.includes('bought') ?? false])
  })

  it("a pay offer shows its store's price, is reported, and greys once the store has settled it", () => {
    const settle = vi.fn()
    TradeManager.Instance.store = { shopType: 2, settle }
    // Two shops sell the same item, so "2.99" proves that the price was chosen by the store's
    // shopType of 2.
    for (const shopType of [1, 2])
      TradeConfig.Instance.products.push({ skuDetailId: 4, shopType, price: `${shopType}.99` })
    const offer = stage(cells.exchangeItem())
    const trade = new TradeData({ id: 7, purchaseType: CASH, skuDetailId: 4, tradeCount: 1 })
    offer.get(widgets.ExchangeItem).setData(trade, { payScene: 3, extra: 12 })
    expect([textAt(offer, 'PayNode/Price'), ReportManger.Instance.steps]).toEqual([
      '2.99',
      [[3, PayStep.PAY_BUTTON_SHOW, 7]],
    ])
    offer.get(widgets.ExchangeItem).triggerClick()
    const [order, onSettled] = settle.mock.calls[0]
    // The numeric extra reaches the store as a string, and the face is not grey yet, since the
    // order is still open.
    expect([order, offer.get(Sprite, 'PayNode').grey]).toEqual([{ trade, payScene: 3, extra: '12' }, false])
    // The store reports back only now, which uses up the one trade allowed.
    onSettled()
    expect(offer.get(Sprite, 'PayNode').grey).toBe(true)
  })

  it('an offer without its ad kind says so on the console', () => {
    // The error is the expected result here, so it is announced beforehand.
    allowErrors(/缺少广告类型/)
    const log = vi.spyOn(engine.platform, 'log')
    stage(cells.exchangeItem())
      .get(widgets.ExchangeItem)
      .setData(new TradeData({ id: 7, purchaseType: AD }))
    expect(log).toHaveBeenCalledWith('error', '[ExchangeItem] 缺少广告类型 TradeId = 7')
  })

  it('the elite tip shows passed tasks green and starred, and follows progress', () => {
    // The kill count is fixed at 3, which gives the "3/100" of the first line.
    vi.spyOn(BattleProcessManager.Instance, 'getInstanceId').mockReturnValue(1001)
    vi.spyOn(BattleProcessManager.Instance, 'getKilledEnemyNumByType').mockReturnValue(3)
    const tip = stage(cells.eliteChallengeTip())
    // Each line is read as its text, the red part of its colour and its star. Red is 45 in the
    // green of a passed task and 255 in an open one.
    tip.get(widgets.EliteChallengeTipController).init()
    const lines = () =>
      tip
        .at('Layout')
        .children.map((line) => [textAt(line, 'Desc'), line.get(Label, 'Desc').color.r, line.at('StarBg/Star').active])
    const passed = ['Passed', 45, true]
    expect(lines()).toEqual([['Enemies killed: 3/100', 255, false], passed, passed])
    // The event names the boss task and brings its new text: the third line loses its green and
    // its star, the second stays as it was.
    EventManager.Instance.emit(EventKey.ELITE_CHALLENGE_PROGRESS_CHANGE, EnemyType.BOSS, 'again')
    expect(lines().slice(1)).toEqual([passed, ['again', 255, false]])
  })
})

describe('the texts', () => {
  const UNDERLINE = 'common/prefab/LabelUnderLine'

  it('marked words are underlined, and the first six open their tips', async () => {
    const tips = vi.spyOn(GameManager.Instance, 'showCommonTips')
    // Seven marked words: one label key, then the same goods key six times, so the clickable limit
    // and repeated keys are both covered.
    const text = paragraph('Text', `See $labelbutton_3$${' $common_good_name_2$'.repeat(6)}`, {
      width: 1600,
      with: [use(widgets.LabelButton)],
    })
    const holder = stage(node('Holder', {}, text))
    text.get(widgets.LabelButton).setLabelButton(holder)
    await runner.run(0.1)
    expect(text.get(RichText).text).toContain('See <color=#1dfb00><on click="onTextClick0">Ex form</on></color> ')
    // The seven underlines are placed in the text's parent, before the text itself.
    expect(holder.children.map(({ name }) => name)).toEqual([...Array(7).fill('LabelUnderLine'), 'Text'])
    expect(holder.get(Sprite, 'LabelUnderLine/UnderlineOutline').tint.g).toBe(0xfb)
    // Word 6 is the seventh and opens nothing. Word 5 opens its tip at "onTextClick1", the first
    // cover with the same key. Word 0 opens at its own cover.
    for (const word of [6, 5, 0]) {
      for (const action of ['down', 'up'] as const)
        runner.pointer(action, screenMiddleOf(text.at(`onTextClick${word}`)))
    }
    expect(tips.mock.calls.map(([anchor, , title, body]) => [anchor.name, title, body])).toEqual([
      ['onTextClick1', 'Buys most things.', ['Buys most things.']],
      ['onTextClick0', 'Ex form', ['What a skill becomes when it evolves.']],
    ])
    // Destroying the text must hand back all seven underlines, which leaves the prefab without
    // users.
    text.destroy()
    expect(usersOf(UNDERLINE)).toBe(0)
  })

  it('underlines that come late for an older text are thrown away', async () => {
    const load = ResourceManager.Instance.loadPrefabAssetAsync.bind(ResourceManager.Instance)
    // Delays each load by 0.05 seconds, so that both passes are under way before either gets its
    // underlines.
    vi.spyOn(ResourceManager.Instance, 'loadPrefabAssetAsync').mockImplementation((path, done) => {
      GameManager.Instance.registerTimer(() => load(path, done), 0.05)
    })
    const text = paragraph('Text', '', { width: 900, with: [use(widgets.LabelButton)] })
    const holder = stage(node('Holder', {}, text))
    for (const words of ['$labelbutton_3$ and $labelbutton_3$', 'only $labelbutton_3$']) {
      // The text has to be set anew each time, because a refresh ignores a text it has already
      // handled.
      text.get(RichText).text = words
      text.get(widgets.LabelButton).refreshLabelButton()
    }
    await runner.run(0.2)
    // Of the three underlines requested, only the one for the second text remains: with the text
    // itself that makes two children and one user.
    expect([holder.children.length, usersOf(UNDERLINE)]).toEqual([2, 1])
  })

  it('a tip shows once while the pointer is inside, and hides when it has left', async () => {
    const [show, hide] = [vi.spyOn(DescriptionManager.Instance, 'show'), vi.spyOn(DescriptionManager.Instance, 'hide')]
    stage(node('Area', { size: [200, 200], with: [use(widgets.UISelectableTip, { tipLanguageKey: 'common_lock' })] }))
    // Counts only calls that carry a request, as those of the tip do.
    const hidings = () => hide.mock.calls.filter(([, request]) => request).length
    await runner.run(0.1)
    // The area reaches 100 to either side of 960, so 950 and 970 lie inside and 100 outside.
    // Before every move, the last included, nothing may have been hidden.
    for (const x of [950, 970, 100]) {
      expect(hidings()).toBe(0)
      runner.pointer('move', { x, y: 540 })
      await runner.run(0.05)
    }
    expect([show.mock.calls.map(([, request]) => request?.customStr), hidings()]).toEqual([['Locked'], 1])
  })
})

describe('the recycled list', () => {
  async function list(dir: widgets.ScrollDirEnum, more: Partial<ScrollSetUp> = {}) {
    const horizontal = dir === widgets.ScrollDirEnum.Horizon
    const view = stage(
      scrollArea('List', { size: horizontal ? [1920, 400] : [400, 1000], horizontal, by: 'hand' }, node('Content')),
    )
    const control = view.addComponent(widgets.UIScrollControll)
    const entries = new Map<Node, number>()
    // Serves for both creating and refreshing, so the map holds the entry each node shows at the
    // moment.
    const note = (item: Node, entry: number) => entries.set(item, entry)
    const itemSize = { width: 440, height: 200 }
    // Where the centre of entry 0 lies: half the view's width for a row, half an item's height for
    // a column.
    const leadingOffset = horizontal ? 960 : 100
    control.initControl({
      prefab: node('Item'),
      count: 20,
      itemSize,
      leadingOffset,
      dir,
      refresh: note,
      instantiate: note,
      ...more,
    })
    await runner.run(0.1)
    // `shown` lists the entries in the order of the ring's nodes, not by their place on screen.
    return { control, scroll: view.get(ScrollView), shown: () => control.getAllNode().map((item) => entries.get(item)) }
  }

  it('turns a ring of nine as a column scrolls, one item at a time', async () => {
    const { scroll, shown } = await list(widgets.ScrollDirEnum.Vertical, { count: 5000 })
    for (let y = 0; y <= 1200; y += 100) scroll.scrollTo({ x: 0, y })
    // The nodes of entries 0, 1 and 2 have moved on to 9, 10 and 11, so entry n always sits in
    // node n mod 9.
    expect(shown()).toEqual([9, 10, 11, 3, 4, 5, 6, 7, 8])
    scroll.scrollTo({ x: 0, y: 600 })
    // A leap of 600 in one call turns a single item: the node that showed 11 now shows 2.
    expect(shown()).toEqual([9, 10, 2, 3, 4, 5, 6, 7, 8])
  })

  it('shrinks and grows its ring without new nodes', async () => {
    const { control, scroll } = await list(widgets.ScrollDirEnum.Vertical, { extraItems: true })
    const sizes = [6, 20].map((count) => {
      control.refreshScrollView(count)
      return control.getAllNode().length
    })
    // A count of 6 uses part of the ring and 20 brings it back to nine, while the content holds
    // eleven nodes, more than the ring counts.
    expect([...sizes, scroll.content?.children.length]).toEqual([6, 9, 11])
  })

  // Items are 200 high: 720 / 200 = 3.6 goes to entry 4, and 680 / 200 = 3.4 goes to entry 3.
  it.each([
    [720, 4],
    [680, 3],
  ])('released %i along snaps to entry %i', async (distance, entry) => {
    const attach = vi.fn()
    const { control, scroll } = await list(widgets.ScrollDirEnum.Vertical, { attach })
    control.setFunctionSwitch(true, false, false)
    runner.touch('touch-start', { x: 960, y: 100 })
    runner.touch('touch-move', { x: 960, y: 100 + distance })
    await runner.run(1)
    // Without inertia the list rests where it was released, so the distance alone decides the
    // entry.
    scroll.inertia = false
    runner.touch('touch-end', { x: 960, y: 100 + distance })
    await runner.run(0.15)
    // Snapping takes time. The callback must not come early, and once it does come, it comes once
    // and with the list exactly on the entry.
    expect(attach).not.toHaveBeenCalled()
    await runner.run(0.5)
    expect([attach.mock.calls, Math.round(scroll.offset.y)]).toEqual([[[entry]], 200 * entry])
  })

  it('shrinks the items of a row away from the focus line', async () => {
    const { control, scroll } = await list(widgets.ScrollDirEnum.Horizon)
    control.setFunctionSwitch(false, true, false)
    // Half of an item's 440, which puts the focus line midway between entries 0 and 1. Both shrink
    // to 0.9, and the others stop at 0.8.
    scroll.scrollTo({ x: 220, y: 0 })
    await runner.run(0.1)
    expect(control.getAllNode().map(({ scaleX }) => scaleX)).toEqual([0.9, 0.9, 0.8, 0.8, 0.8])
  })

  // Entries stand in node n mod ring size: in a row of five, 10 falls to node 0 and 7 to node 2;
  // in a column of nine, 9 falls to node 0. The jumps differ in how many entries they keep before
  // and after the tenth.
  it.each([
    ['scrollToIndex', widgets.ScrollDirEnum.Horizon, [10, 11, 7, 8, 9]],
    ['scrollToIndex', widgets.ScrollDirEnum.Vertical, [9, 10, 11, 12, 13, 14, 15, 7, 8]],
    ['setInstancePos', widgets.ScrollDirEnum.Horizon, [10, 11, 7, 8, 9]],
    ['setChallengeInstancePos', widgets.ScrollDirEnum.Vertical, [9, 10, 11, 12, 13, 5, 6, 7, 8]],
  ] as const)('%s(10) along axis %i fills and places its ring', async (jump, dir, entries) => {
    const { control, shown } = await list(dir)
    control[jump](10)
    await runner.run(0.2)
    expect(shown()).toEqual(entries)
    // Works out the entry from each node's position, so places and contents must agree. Column
    // items have x = 0 and are read from y: entry 10 is centred at -2100, and 2100 / 200 rounds
    // down to 10.
    expect(control.getAllNode().map(({ x, y }) => (x ? (x - 960) / 440 : Math.floor(-y / 200)))).toEqual(entries)
  })
})
