/*
 * Plays the whole game on a headless runner and checks what a player would notice: battles that
 * are entered, paused, retried, left or broken, and boots with missing or damaged files. Tests
 * share the variable runner, which the battle group refills with a fresh boot before each case;
 * those outside boot for themselves. Managers are read through their Instance at the moment of
 * use, so the helpers follow the latest boot. Time passes when a test runs or steps the runner,
 * hence the strict order of request, run and expectation.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { type ScreenName, UIPathMap } from '@/app/screens/ui-form'
import { Const, EventKey, FuncButtonType, PackageType } from '@/data/vocab'
import { assets, engine, KeyCode, Label } from '@/engine'
import { launchGame } from '@/game'
import {
  BattleObjectManager,
  BattleProcessManager,
  DataManager,
  EventManager,
  GameManager,
  LanguageManager,
  SDKManager,
  UIManager,
} from '@/managers'
import { manifest } from '@/pictures/manifest'
import { createEngine, type Runner } from '@/platform/headless/runner'
import { bootGame, emptyDay, enterBattle, startBattle } from '@/testing'
import { Bot } from '@/testing/bot/bot'
import { census, settle } from '@/testing/census'
import { allowErrors } from '@/testing/logged-errors'
import { UIBattleDayEndController } from '@/ui/between_days/day_end/day-end-controller'

let runner: Runner
const game = () => GameManager.Instance
const notice = () => engine.scene.find('TopCanvas/Notice/Label')?.get(Label).text
const isCovered = () => UIManager.Instance.isUIOpened('UILoadingController')

/**
 * Boots as if the named screens had no asset: has() answers false for their paths and passes other
 * lookups on. The spy has to stand before bootGame, since the boot itself may already ask.
 */
async function bootWithout(...screens: ScreenName[]): Promise<void> {
  const missing: string[] = screens.map((name) => UIPathMap[name])
  // Bound before the spy takes its place; looked up inside the mock, it would be the mock itself
  // and recurse without end.
  const has = assets.has.bind(assets)
  vi.spyOn(assets, 'has').mockImplementation((path, kind) => !missing.includes(path) && has(path, kind))
  runner = await bootGame()
}

afterEach(() => void vi.restoreAllMocks())

describe('a battle', () => {
  beforeEach(async () => {
    runner = await bootGame()
  })

  it('entered and left a hundred times leaves nothing behind', async () => {
    // The round number varies the visit: rounds 2, 5, 8 and so on bring a computer partner, the
    // stay cycles through 1 to 5 seconds, and odd rounds leave with the pause menu requested.
    // Round 7 stays 3 seconds, alone, and leaves from the pause.
    const visit = async (round: number) => {
      await startBattle(runner, { god: true, autoPlay: true, cpu: round % 3 === 2 })
      await runner.run(1 + (round % 5), 20)
      if (round % 2 === 1) game().setBattlePauseUIShow(true)
      game().exitBattle()
    }
    // Three warm-up rounds let caches and pools that fill on first use do so before the first
    // census. The 99 rounds after it end with 101, which like round 2 has a computer partner (101
    // % 3 = 2), so both counts follow the same kind of battle.
    for (let round = 0; round < 3; round++) await visit(round)
    await settle(runner)
    const before = census(runner)
    for (let round = 3; round <= 101; round++) await visit(round)
    await settle(runner)
    expect(census(runner)).toEqual(before)
    expect(runner.platform.errors).toEqual([])
  })

  it('is never disturbed by the icons, which come one file at a time in menus and pauses', async () => {
    await startBattle(runner, { god: true })
    emptyDay()
    await runner.run(2)
    // Spied on after the battle has run for 2 seconds, so pictures fetched for entering it don't
    // count.
    const fetches = vi.spyOn(runner.platform.files, 'loadImage')
    await runner.run(90, 10)
    expect(fetches).not.toHaveBeenCalled()
    game().setBattlePause(true)
    // The first pause also brings the shots of abilities, all at once.
    const fetchedIcons = () => fetches.mock.calls.filter(([file]) => !file.includes('/shots-'))
    // The wait ends with the first icon request. A length of exactly 1 then proves that the others
    // were not asked for along with it.
    await runner.waitFor(() => fetchedIcons().length > 0)
    expect(fetchedIcons()).toHaveLength(1)
    await runner.run(5)
    expect(assets.frame('common/texture_load/module_icon_101').page.file?.content).toBeTruthy()
    expect(game().timers?.render.count).toBe(0)
  })

  it('reports its loading in five steps', async () => {
    const progress: number[] = []
    // Has to listen before the battle is entered, or the first share, 0.5, could be missed.
    EventManager.Instance.on(EventKey.BATTLE_LOADING_PROGRESS, (share: number) => progress.push(share))
    await enterBattle(runner)
    expect(progress).toEqual([0.5, 0.7, 0.8, 0.9, 1])
  })

  it('that is retried keeps its backup and its play time, and one that is left forgets both', async () => {
    await startBattle(runner, { god: true })
    DataManager.Instance.saveUnfinishedBattleData()
    await runner.run(3)
    game().retryBattle()
    await runner.run(1)
    expect([game().isInBattle(), Boolean(BattleObjectManager.Instance.getCharaController(0))]).toEqual([true, true])
    // 3 seconds before the retry and 1 after it make about 4; a clock reset by the retry would
    // show about 1. The bound of 3.9 leaves room for the length of a frame.
    expect(BattleProcessManager.Instance.getGameRealStartPlayTime()).toBeGreaterThan(3.9)
    expect(DataManager.Instance.getBackupBattleData()).toBeTruthy()

    game().exitBattle()
    expect([game().isInBattle(), BattleProcessManager.Instance.getGameRealStartPlayTime()]).toEqual([false, 0])
    expect(DataManager.Instance.getBackupBattleData()).toBeFalsy()
    expect(runner.platform.errors).toEqual([])
  })

  it('that is left while it loads never starts', async () => {
    game().enterBattle(1001, 1, false, false)
    // Nothing is awaited between entering and leaving, so the exit meets a load that is still
    // under way. The 2 seconds after it give a late finish the time to show itself.
    game().exitBattle()
    await runner.run(2)
    expect([game().isInBattle(), UIManager.Instance.isUIOpened('UIInBattleController')]).toEqual([false, false])
  })

  it('that is entered over another takes its place', async () => {
    await startBattle(runner)
    // No exitBattle comes first: the second start has to clear the running battle itself, and the
    // player count of 2 tells which one is left.
    await startBattle(runner, { players: 2 })
    await runner.run(1)
    expect([BattleProcessManager.Instance.getPlayerNum(), runner.platform.errors]).toEqual([2, []])
  })

  it.each([
    ['the page is hidden', () => runner.platform.host.setHidden(true)],
    ['the window loses the focus', () => runner.blur()],
    ['the game leaves the full window', () => SDKManager.Instance._setFullScreenCallback(false)],
  ])('asks for the pause menu when %s, unless its input is blocked', async (_cause, cause) => {
    await startBattle(runner)
    const open = vi.spyOn(UIManager.Instance, 'open')
    // The same cause is fired twice, first with input blocked and then without, so the block alone
    // explains the difference.
    game().setBattleInputPause(true)
    cause()
    expect(open).not.toHaveBeenCalled()
    game().setBattleInputPause(false)
    cause()
    expect(open).toHaveBeenCalledWith('UIBattlePauseController')
  })

  it('whose day cannot end for a broken screen goes back to the title, says so and keeps the stored run', async () => {
    allowErrors(/broken/)
    vi.spyOn(UIBattleDayEndController.prototype, 'onInit').mockImplementation(() => {
      throw new Error('broken')
    })
    await startBattle(runner, { god: true, autoPlay: true })
    const bot = new Bot(runner, 1, Infinity)
    // The bot acts on each check, playing the day to its end, where the day-end screen throws in
    // onInit. The wait is over once the title screen is open.
    await runner.waitFor(() => {
      bot.act()
      return UIManager.Instance.isUIOpened('UILoginController')
    }, 120)
    expect(notice()).toBe(LanguageManager.Instance.getText('error_screen'))
    expect([game().isBattlePause(), Boolean(DataManager.Instance.getUnfinishedBattleData())]).toEqual([false, true])
  })

  it.each([
    ['a hidden page', () => runner.hide()],
    ['the menu button of a pad', () => runner.pad({ start: 1 })],
    ['a lost pad', () => runner.pad(null)],
  ])('that reloads for a retry gets no pause menu under its route map from %s', async (_cause, cause) => {
    // A pad is connected before the battle, so that the start button counts as a press and null as
    // a loss.
    runner.pad({})
    await startBattle(runner)
    await runner.run(1)
    DataManager.Instance.saveUnfinishedBattleData()
    game().showBlackAnim()
    game().retryBattle()
    // Fired right after the retry with no await between, so the cause strikes during the reload,
    // before the route map opens.
    cause()
    runner.stepNow()
    await runner.waitFor(() => UIManager.Instance.isUIOpened('UIBattleChooseController'))
    expect(UIManager.Instance.isUIOpened('UIBattlePauseController')).toBe(false)
  })

  it('shakes the camera until 0.4 s after the last request, and vibrates once for a frame of them', async () => {
    await startBattle(runner, { god: true })
    // Three requests in one frame must give a single vibration. With the next request at 0.3 s the
    // shake ends at 0.3 + 0.4 = 0.7 s: it still runs at 0.6 s, though the first 0.4 s are over,
    // and the camera is back in its place at 0.8 s.
    for (let request = 0; request < 3; request++) game().setCameraShake(0, true)
    await runner.run(0.3)
    game().setCameraShake(0)
    await runner.run(0.3)
    expect(game().getCameraShakingRandX()).not.toBe(0)
    await runner.run(0.2)
    expect(engine.scene.at('UICamera').position).toEqual({ x: 960, y: 540 })
    expect(runner.platform.host.sent.filter((message) => message === 'vibrate')).toHaveLength(1)
  })

  it.each([
    ['throws', () => Promise.reject(new Error('broken'))],
    ['never answers', () => new Promise<void>(() => {})],
  ])('whose loading %s lifts the cover, says so and keeps the stored run', async (_case, load) => {
    allowErrors(/broken|No answer/)
    await startBattle(runner)
    DataManager.Instance.saveUnfinishedBattleData()
    runner.hide()
    // A second game boots on the storage of the first, as after a reload, so the run it continues
    // is the one that was stored.
    runner = await bootGame({ storage: runner.platform.storage })
    await runner.run(1)
    // Replaced only now, since the first battle needed the real loading and the second boot has
    // its own manager to spy on.
    vi.spyOn(BattleProcessManager.Instance, 'initGameProcessData').mockImplementation(load)
    game().showBlackAnim(() => game().continueBattle())
    await runner.waitFor(() => notice()?.includes('battle could not be loaded'), 65)
    await runner.run(2)
    expect([isCovered(), game().isLockingSelectable(), game().isInBattle()]).toEqual([false, false, false])
    expect(DataManager.Instance.getUnfinishedBattleData()).toBeTruthy()
  })
})

it('without cover, HUD and route map the first day begins all the same', async () => {
  await bootWithout('UILoadingController', 'UIBattleController', 'UIBattleChooseController')
  game().showBlackAnim(() => game().enterBattle(1001, 1, false, false))
  await runner.waitFor(() => BattleProcessManager.Instance.getGameProcessTime() > 1)
  // Neither the pause nor the lock on selecting may stay behind, waiting for a screen that cannot
  // open.
  expect([game().isBattlePause(), game().isLockingSelectable()]).toEqual([false, false])
})

it('what the profile says about aiming and keys holds at once', async () => {
  await bootGame()
  const profile = DataManager.Instance
  const isAiming = () => game().isAutoAim(1)
  const keyOfDash = () => game().input?.bindings.keys.find(({ func }) => func === FuncButtonType.SPRINT)?.code
  // No frame runs between a change and its check, so the game has to take over the profile's
  // values in the call itself.
  profile.setAutoAim(1, false)
  game().input?.bindings.rebind(0, FuncButtonType.SPRINT, false, KeyCode.KEY_P)
  expect([isAiming(), keyOfDash()]).toEqual([false, KeyCode.KEY_P])
  profile.defaultAutoAim(1)
  profile.defaultFuncButton()
  expect([isAiming(), keyOfDash()]).toEqual([true, KeyCode.SPACE])
})

it('with every picture, font and sound broken and a damaged save the game is played all the same', async () => {
  allowErrors(/存档|saved files/)
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.STEAM)
  // Engine and launch are separate here, because the files have to be broken and the save damaged
  // before the game starts reading them.
  runner = createEngine({ manifest })
  for (const rows of [manifest.pages, manifest.fonts, manifest.sounds]) {
    for (const { file } of Object.values(rows)) runner.platform.brokenFiles.add(file)
  }
  // The string is never closed, so the save cannot be parsed as JSON.
  runner.platform.storage.set('headless.kel', '{"damaged')
  launchGame()
  await runner.waitFor(() => game().isInited)
  expect(notice()).toContain('All saved files have unexpected errors')
  await startBattle(runner)
  await runner.waitFor(() => BattleProcessManager.Instance.getGameProcessTime() > 1)
})

it('a store package for phones starts nothing before the privacy notice is accepted', async () => {
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.TAPTAP)
  runner = createEngine({ manifest })
  launchGame()
  await runner.run(1)
  // A second has passed and the host has received no message at all; the boot completes after the
  // click on the confirm button.
  expect(runner.platform.host.sent).toEqual([])
  runner.click('InputCanvas/PrivacyNode/ConfirmBtn')
  await runner.waitFor(() => game().isInited)
})
