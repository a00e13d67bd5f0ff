/*
 * Plays the result screen in a booted game and checks what each ending does to the profile, the
 * screen and the run. A test starts a sitting with `begin`, reaches the screen through play or
 * through `end`, then acts by key, pad, click or event. The sitting is kept in the shared `game`,
 * which the helpers and the final error check read, so `begin` has to come first.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import {
  Const,
  CustomBlessType,
  type CustomDifficultyType,
  DirectWinType,
  EventKey,
  InstanceDifficulty,
  PackageType,
} from '@/data/vocab'
import { KeyCode, Label } from '@/engine'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import {
  AdManager,
  AudioManager,
  BattleObjectManager,
  BattleProcessManager,
  BattleUIManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
  NetworkManager,
  SDKManager,
  UIManager,
} from '@/managers'
import { OnlineBattleStatusType as Status } from '@/online/vocab'
import { type BattleOptions, bootGame, jumpToDay } from '@/testing'
import { findAfterClosing, focusName, isOpen, Sitting } from '@/testing/result-fixtures'
import { dismissUnlockNews } from '@/testing/unlocks'
import { CharaUIObj } from '@/ui/common/chara-ui-obj'

const BUTTONS = 'Pages/TotalPage/Buttons'
const SMALL_COIN = 1
const DAYS = 'Pages/TotalPage/Content/Totals/Days/Value'

let game: Sitting

const begin = async (options?: BattleOptions) => (game = await Sitting.begin('UIBattleDead', options))
/**
 * Looked up anew at each call, since the screen may not be open yet or may have closed.
 */
const screen = () => UIManager.Instance.getUIControllerByName('UIBattleDeadController')
const ready = () => game.runner.waitFor(() => screen()?.isReady)
/**
 * The count of finished games and the count of stored records: a booked loss gives 1 and 1, a
 * revive brings both back to 0.
 */
const books = () => [DataManager.Instance.getFinishGameNum(), DataManager.Instance.getBattleRecordDatas().length]
/**
 * Keeps the names of the fields that are true. `isWin` is one of them, so it would be listed after
 * a victory.
 */
const standingMarks = () =>
  Object.entries(screen()?.getOnlineSyncParamJsonObj() ?? {}).flatMap(([name, on]) => (on ? name : []))

/**
 * Opens the screen directly, without playing to the end, and waits for the intro because input is
 * locked until then.
 */
async function end(isWin: boolean, directWinType = DirectWinType.NONE): Promise<void> {
  UIManager.Instance.open('UIBattleDeadController', { data: { isWin, directWinType } })
  await ready()
}

afterEach(() => {
  vi.restoreAllMocks()
  expect(game.runner.platform.errors).toEqual([])
})

it('follows a death, and Revive brings the day back and takes the loss out of the books', async () => {
  await begin({ role: 124, weapon: 109 })
  CharaDataManager.Instance.changeHp(0, -1e6, true)
  await game.runner.waitFor(screen)
  // This Enter falls into the intro and must choose nothing: the screen is still there afterwards,
  // with Retry in focus.
  await game.press(KeyCode.ENTER)
  await ready()
  expect([game.textAt(DAYS), focusName(), ...books()]).toEqual(['0', 'RetryBtn', 1, 1])
  expect(DataManager.Instance.hasUnfinishedBattleData()).toBe(false)

  // The pad button presses the focused Retry, which takes the loss back and starts day 0 again.
  game.runner.pad({ a: 1 })
  await game.reaches('UIBattleChooseController')
  expect([BattleProcessManager.Instance.getCurDayCount(), ...books()]).toEqual([0, 0, 0])
  expect(isOpen('UIBattleDeadController')).toBe(false)
})

it('begins anew when a run without a save point is revived', async () => {
  await begin()
  // Without the backup there is no day to go back to, yet Retry must still lead to a playable run.
  DataManager.Instance.deleteBackupBattleData()
  await end(false)
  await game.click(`${BUTTONS}/RetryBtn`)
  await game.reaches('UIBattleChooseController')
})

it('asks before it quits a lost run, and leaves a run setup that takes keys', async () => {
  await begin()
  await end(false)
  await game.press(KeyCode.ESCAPE)
  expect(isOpen('UIConfirmController')).toBe(true)
  // The R key confirms the question. Quitting leaves the loss in the books, unlike Revive.
  await game.press(KeyCode.KEY_R)
  await game.reaches('UIMainController')
  dismissUnlockNews()
  expect([focusName(), ...books()]).toEqual([expect.any(String), 1, 1])
})

it('neither hears nor offers the back key after a victory', async () => {
  await begin()
  await end(true)
  await game.press(KeyCode.ESCAPE)
  game.runner.pad({ b: 1 })
  // Three seconds give a wrongly accepted back key time to close the screen.
  await game.runner.run(3)
  expect(isOpen('UIBattleDeadController')).toBe(true)
  expect(game.at(`${BUTTONS}/BackBtn/OpTipNode`).active).toBe(false)
})

it('goes on from a victory into the endless days', async () => {
  await begin({ god: true })
  jumpToDay(15)
  // With no events left the day comes to its end, and the result screen opens by itself.
  BattleProcessManager.Instance.day.events = []
  await ready()
  expect([game.textAt(DAYS), focusName()]).toEqual(['15', 'InfiniteBtn'])
  // The spy starts after the screen has asked for the title song, so the last call it sees comes
  // from leaving the screen.
  const songs = vi.spyOn(AudioManager.Instance, 'playMusic')
  game.runner.key(KeyCode.ENTER)
  await game.runner.run(0.3)
  // Enter has opened the warning only 0.3 seconds earlier, so this R counts as part of a double
  // press and is ignored. The next one confirms.
  await game.press(KeyCode.KEY_R)
  expect(BattleProcessManager.Instance.isInfinite(), 'a double press').toBe(false)
  await game.press(KeyCode.KEY_R)
  expect(isOpen('UIBattleDeadController')).toBe(false)
  expect(BattleProcessManager.Instance.isInfinite()).toBe(true)
  // The pattern takes any name that starts with `bgm_` unless `main` follows, so `bgm_main` itself
  // fails.
  expect(songs.mock.lastCall?.[0], 'the title song gives way').toMatch(/^bgm_(?!main)/)
  expect(DataManager.Instance.getWinGameNum()).toBe(1)
  await game.runner.waitFor(() => isOpen('UIBattleDayEndController') || isOpen('UISkillSelectController'), 20)
})

it('stores an endless run as soon as it is chosen, with all that day 15 still owes', async () => {
  await begin({ god: true })
  jumpToDay(15)
  CharaDataManager.Instance.pickMoney(40)
  // The coin still lies on the ground when the day ends. Its 1 and the 40 picked up make the 41
  // expected after the reload.
  BattleObjectManager.Instance.createLoot({ x: 900, y: 0 }, SMALL_COIN, false, LootSpParam.NONE)
  // A function, because the second boot creates new characters and the values must be read from
  // those.
  const today = () => BattleObjectManager.Instance.getCharaController(0)?.today
  Object.assign(today()!, { hasOperated: true, emotes: 20 })
  // Leaves a skill choice owing, which is why the skill screen has to come before the end of the
  // day after the reload.
  CharaDataManager.Instance.fakeLevelUp()
  BattleProcessManager.Instance.day.events = []
  await ready()
  await game.press(KeyCode.ENTER, KeyCode.KEY_R)
  game.runner.hide()

  // The second game shares only the storage with the first, so whatever it knows about the run was
  // saved.
  const runner = await bootGame({ storage: game.runner.platform.storage })
  GameManager.Instance.continueBattle()
  await runner.waitFor(() => isOpen('UISkillSelectController'), 20)
  UIManager.Instance.close('UISkillSelectController')
  // Closing the screen by hand does not settle the owed choice; the count has to drop as well
  // before the day can end.
  BattleUIManager.Instance.reduceSkillSelectNum()
  await runner.waitFor(() => isOpen('UIBattleDayEndController'), 20)
  const run = BattleProcessManager.Instance
  expect([run.getCurDayCount(), run.isInfinite(), CharaDataManager.Instance.getCurDayMoney()]).toEqual([15, true, 41])
  expect(today()).toMatchObject({ hasOperated: true, emotes: 20 })
  expect(DataManager.Instance.hasUnfinishedBattleData()).toBe(true)
  run.enterNextDay()
  expect(run.getCurDayCount()).toBe(16)
})

// `earned` is in the order of granting: the chapter first, then the order of the victory list.
// Practice makes no entries but still earns its achievement.
it.each([
  { run: 'a death in practice', options: { instance: 9999 }, isWin: false, entries: 0, earned: ['first_dead'] },
  { run: 'a victory', isWin: true, entries: 1, earned: ['pass_chapter_1', 'kill_boss_by_no_move'], endless: true },
  {
    run: 'a direct win',
    isWin: true,
    direct: DirectWinType.LUCK,
    entries: 1,
    earned: ['pass_chapter_1', 'any_special_win'],
  },
  {
    run: 'a boss rush at Erosion 50',
    options: { instance: 6001, difficulty: InstanceDifficulty.HELL },
    isWin: true,
    entries: 1,
    earned: [
      'pass_chapter_6',
      'pass_difficulty_5',
      'pass_custom_difficulty_20',
      'pass_custom_difficulty_50',
      'kill_boss_by_no_move',
    ],
  },
])('books $run', async ({ options, isWin, direct, entries, earned, endless = false }) => {
  await begin(options)
  // The value is 50 in each case, yet only the boss rush on `HELL` earns the Erosion achievements.
  // It reaches the steps at 20 and 50 but not the one at 70.
  vi.spyOn(DataManager.Instance, 'getTotalCustomDifficultyValue').mockReturnValue(50)
  const granted = vi.spyOn(SDKManager.Instance, 'finishAchievement')
  // A case without `direct` passes undefined, so the default `NONE` applies.
  await end(isWin, direct)
  expect(books()).toEqual([entries, entries])
  expect(granted.mock.calls.flat()).toEqual(earned)
  expect(DataManager.Instance.isAnySpecialWinDone()).toBe(direct !== undefined)
  expect(game.at(`${BUTTONS}/InfiniteBtn`).active).toBe(endless)
})

it('lists the Erosion and the blessings of each player, and follows the changes of the Erosion', async () => {
  await begin({ difficulty: InstanceDifficulty.HELL, players: 2 })
  const choose = (type: CustomDifficultyType, count: number) =>
    DataManager.Instance.setCustomDifficultyCount(type, count, false, true)
  const rows = () =>
    game
      .at('Pages/TotalPage/Content/Side/Lists/Modifiers/List/View/Content')
      .children.filter((row) => row.activeInHierarchy)
  choose(1, 2)
  choose(2, 1)
  for (const player of [0, 1])
    DataManager.Instance.setCustomBlessCount(player, CustomBlessType.SUB_ROLE, 1, false, true)
  await end(false)
  const titles = () => rows().map((row) => row.get(Label, 'AnimNode/Label').text.match(/P\d/)?.[0])
  // Two Erosion rows carry no player, then each player has a heading and one blessing: 2 + 2 + 2 =
  // 6 rows. Setting the first Erosion type to 0 leaves 5.
  expect(titles()).toEqual([undefined, undefined, 'P1', undefined, 'P2', undefined])
  choose(1, 0)
  expect(rows()).toHaveLength(5)
})

it('shows nothing in their place on the other difficulties', async () => {
  await begin()
  // A count is set on purpose, so the lists stay hidden because of the difficulty and not because
  // they are empty.
  DataManager.Instance.setCustomDifficultyCount(1, 2, false, true)
  await end(false)
  expect(game.at('Pages/TotalPage/Content/Side/Lists').children.filter((panel) => panel.active)).toEqual([])
})

it.each([1, 2])('shows both characters of Dual Class after a victory: %i players', async (players) => {
  await begin({ players })
  // Gives 1 for the second character and 0 for the other blessings.
  const isDual = (_player: number, type: CustomBlessType) => Number(type === CustomBlessType.SUB_ROLE)
  vi.spyOn(CharaDataManager.Instance, 'getCustomBlessCalValue').mockImplementation(isDual)
  await end(true)
  const figures = game.at('Pages/TotalPage/Stage').getComponentsInChildren(CharaUIObj)
  const places = figures.map(({ node }) => node.worldX).toSorted((a, b) => a - b)
  expect(places).toHaveLength(2 * players)
  // A head is about 90 wide.
  const { worldScaleY: scale } = figures[0].node
  // `slice(1)` shifts the list by one, so index 0 compares the second place with the first.
  // Dividing by the scale makes the gap comparable with the width of a head.
  for (const [index, x] of places.slice(1).entries()) expect((x - places[index]) / scale).toBeGreaterThan(70)
})

it('turns through its pages, with the player switch only on those about one player', async () => {
  await begin({ cpu: true })
  await end(false)
  const seen = []
  // Three turns visit the other two pages and come back to the first.
  for (let turn = 0; turn < 3; turn++) {
    await game.press(KeyCode.KEY_E)
    const pages = game.at('Pages').children.filter((page) => page.active)
    seen.push([...pages.map(({ name }) => name), game.at('DownNode/SwitchChara').active, focusName() !== undefined])
  }
  expect(seen).toEqual([
    ['SkillPage', true, true],
    ['PropertyPage', true, true],
    ['TotalPage', false, true],
  ])
})

it('waits until two people have marked the same ending', async () => {
  await begin({ players: 2 })
  await end(false)
  await game.click(`${BUTTONS}/BackBtn`)
  await game.click(`${BUTTONS}/RetryBtn`)
  // The same player marked Back first. The new mark replaces the old one, so only one stands.
  expect(standingMarks()).toEqual(['isRetryP1'])
  // Gives the second player's mark, which completes the agreement on Retry.
  await game.press(KeyCode.PERIOD)
  await game.reaches('UIBattleChooseController')
})

it('sells a new try for a revive coin on phones, and an ad earns one', async () => {
  await begin()
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.TAPTAP)
  // The ad reports success at once, so the coin can be checked right after the click.
  vi.spyOn(AdManager.Instance, 'playRewardedAd').mockImplementation((_scene, onResult) => onResult(true))
  await end(false)
  screen()?.endings.retry(0)
  expect(isOpen('UILoadingController')).toBe(false)
  game.at(`${BUTTONS}/Coins/AdBtn`).emit('click')
  expect([DataManager.Instance.getReviveCoin(), game.at(`${BUTTONS}/Coins/AdBtn`).active]).toEqual([1, false])
  screen()?.endings.retry(0)
  // The coin is paid in the callback of `showBlackAnim`, so a second press can come before the
  // payment. It must not spoil the one retry.
  screen()?.endings.retry(0)
  await game.reaches('UIBattleChooseController')
  expect(DataManager.Instance.getReviveCoin()).toBe(0)
})

it('loses neither the coin nor the new try when the page is closed right after Revive', async () => {
  await begin()
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.TAPTAP)
  DataManager.Instance.addReviveCoin(1)
  await end(false)
  screen()?.endings.retry(0)
  const visits = await findAfterClosing(game, (profile) => ({
    coins: profile.getReviveCoin(),
    records: profile.getBattleRecordDatas().length,
    isOffered: profile.hasUnfinishedBattleData(),
  }))
  // Closing may leave the profile as it was before the revive or as it is after it, but never a
  // mixture, such as a spent coin without a run to continue.
  expect(visits).toEqual([
    { coins: 1, records: 1, isOffered: false },
    { coins: 0, records: 0, isOffered: true },
  ])
  await game.reaches('UIBattleChooseController')
})

describe('as the host of an online run', () => {
  const hear = (status: Status) => EventManager.Instance.emit(EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE, status)

  it('asks for the new try once both have marked it, and ignores the status of an endless day until then', async () => {
    await begin({ players: 2 })
    const network = NetworkManager.Instance
    vi.spyOn(network, 'isOnline').mockReturnValue(true)
    vi.spyOn(DataManager.Instance, 'isOnlineHost').mockReturnValue(true)
    // In an endless run Retry uses the same statuses as Infinite, which makes the guest's status
    // ambiguous.
    vi.spyOn(BattleProcessManager.Instance, 'isInfinite').mockReturnValue(true)
    // The empty replacement keeps the revive from running, so the test only counts how often it is
    // set off.
    const cover = vi.spyOn(GameManager.Instance, 'showBlackAnim').mockImplementation(() => {})
    await end(false)
    hear(Status.IN_INFINIT_BATTLE)
    // Endings are numbered from 1 in messages, so 2 means Retry.
    for (const player of [1, 0]) EventManager.Instance.emit(EventKey.ONLINE_ASK_DEAD_OP, player, 2)
    expect(network.getCurBattleStatus()).toBe(Status.ASK_ENTER_INFINIT_BATTLE)
    expect(cover).not.toHaveBeenCalled()
    // The host has now asked, so the status it ignored before counts as the guest's answer.
    hear(Status.IN_INFINIT_BATTLE)
    expect(cover).toHaveBeenCalledOnce()
  })
})
