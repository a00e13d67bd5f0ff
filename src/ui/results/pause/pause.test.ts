/*
 * Plays through the pause menu in a simulated sitting, from opening and closing it to giving up a
 * run and being refused online. Each test gets a new Sitting, sends it keys, clicks, pointer moves
 * or pad states, and lets simulated time pass before it looks at open screens, the focus or the
 * stored data. Online play is feigned by a spy or by feignOnline. After each test the platform
 * must have collected no errors.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { KeyCode } from '@/engine'
import { BattleProcessManager, DataManager, GameManager, NetworkManager, UIManager } from '@/managers'
import { feignOnline } from '@/testing/fake-peer'
import { findAfterClosing, focusName, isOpen, Sitting } from '@/testing/result-fixtures'

let game: Sitting

async function tapPad(button: 'a' | 'b' | 'start'): Promise<void> {
  // A tap is a pressed state followed by an empty one. Without the second the button would stay
  // held, and a further tap would be no new press.
  for (const state of [{ [button]: 1 }, {}]) {
    game.runner.pad(state)
    await game.runner.run(0.3)
  }
}

beforeEach(async () => {
  game = await Sitting.begin('UIBattlePause')
})

afterEach(() => expect(game.runner.platform.errors).toEqual([]))

it.each([
  { way: 'Escape twice', open: () => game.press(KeyCode.ESCAPE), close: () => game.press(KeyCode.ESCAPE) },
  { way: 'a pad', open: () => tapPad('start'), close: () => tapPad('b') },
  {
    way: 'a hidden tab and Enter',
    // The tab is back at once, so this shows that the menu stays open after the return; the 0.6
    // seconds let it come in.
    open: () => {
      game.runner.hide()
      game.runner.hide(false)
      return game.runner.run(0.6)
    },
    close: () => game.press(KeyCode.ENTER),
  },
])('holds the battle and lets it go by $way', async ({ open, close }) => {
  await open()
  expect([GameManager.Instance.isBattlePause(), focusName()]).toEqual([true, 'ContinueBtn'])
  await close()
  // A closed page is not enough: the input that onInit held has to be live again.
  expect([isOpen('UIBattlePauseController'), GameManager.Instance.isBattleInputLive()]).toEqual([false, true])
})

it('opens as the window loses the focus, but not online, where the partner plays on', async () => {
  const isOnline = vi.spyOn(NetworkManager.Instance, 'isOnline')
  // Online comes first because the menu stays closed then. The other way round, the page opened
  // offline would still be there for the online check.
  for (const online of [true, false]) {
    isOnline.mockReturnValue(online)
    game.runner.blur()
    await game.runner.run(0.6)
    expect(isOpen('UIBattlePauseController')).toBe(!online)
  }
})

it.each([
  { by: 'Space', confirm: () => game.press(KeyCode.SPACE) },
  { by: 'a pad', confirm: () => tapPad('a') },
])('answers a confirm by $by after the mouse with the focus, and presses nothing yet', async ({ confirm }) => {
  await game.press(KeyCode.ESCAPE)
  // Two different places make a real movement of the mouse, which takes the focus off the menu, as
  // the next check confirms.
  for (const x of [100, 200]) game.runner.pointer('move', { x, y: 100 })
  await game.runner.run(0.2)
  expect(focusName()).toBeUndefined()
  await confirm()
  // The first confirm only brings the focus back to Continue; it takes the second to press it and
  // close the page.
  expect(focusName()).toBe('ContinueBtn')
  await confirm()
  expect(isOpen('UIBattlePauseController')).toBe(false)
})

it('stays when its question is cancelled, and retries the day when it is confirmed', async () => {
  // Three steps down lead from Continue past the settings and the compendium to Replay. Enter
  // opens the question, and the last Escape must close that alone, not the menu under it.
  await game.press(KeyCode.ESCAPE, ...Array<KeyCode>(3).fill(KeyCode.ARROW_DOWN), KeyCode.ENTER, KeyCode.ESCAPE)
  expect([isOpen('UIConfirmController'), isOpen('UIBattlePauseController')]).toEqual([false, true])
  await game.click('DownNode/Menu/ReplayBtn')
  // R is the key that confirms the question.
  await game.press(KeyCode.KEY_R)
  await game.reaches('UIBattleChooseController')
  expect(isOpen('UIBattlePauseController')).toBe(false)
})

it('gives up for good: the run is recorded and cannot be continued', async () => {
  await game.press(KeyCode.ESCAPE)
  await game.click('DownNode/Menu/BackBtn')
  await game.press(KeyCode.KEY_R)
  await game.reaches('UIMainController')
  expect(DataManager.Instance.getBattleRecordDatas()).toHaveLength(1)
  expect(DataManager.Instance.hasUnfinishedBattleData()).toBe(false)
  expect(GameManager.Instance.isBattleInputPause()).toBe(false)
})

it('records a run once that is given up, whenever the page is closed after that', async () => {
  await game.press(KeyCode.ESCAPE)
  await game.click('DownNode/Menu/BackBtn')
  // The key is sent without letting time pass, and the wait ends as soon as the loading cover is
  // open. The page is thus closed in the middle of giving up, before the main screen is reached.
  game.runner.key(KeyCode.KEY_R)
  await game.runner.waitFor(() => isOpen('UILoadingController'))
  const visits = await findAfterClosing(game, (profile) => ({
    records: profile.getBattleRecordDatas().length,
    isOffered: profile.hasUnfinishedBattleData(),
  }))
  // One record and no run on offer show that giveUp has done both steps before the cover finished.
  // If the deletion waited for the callback, the run could be given up and recorded again.
  expect(visits).toEqual([{ records: 1, isOffered: false }])
  await game.reaches('UIMainController')
})

// The results list isWin for each record. Day 15 adds none and day 16 adds one defeat. The victory
// itself is missing from both lists, because the test switches to the endless mode by hand and
// never wins.
it.each([
  { day: 15, results: [] },
  { day: 16, results: [false] },
])('adds a record to that of the victory only once an endless day has begun: day $day', async ({ day, results }) => {
  const run = BattleProcessManager.Instance
  run.setInfiniteManual()
  run.dayCount = day
  await game.press(KeyCode.ESCAPE)
  await game.click('DownNode/Menu/BackBtn')
  await game.press(KeyCode.KEY_R)
  await game.reaches('UIMainController')
  expect(DataManager.Instance.getBattleRecordDatas().map((record) => record.isWin())).toEqual(results)
})

it('hands the character to the computer', async () => {
  // One step to the right of Continue lies the auto-play button.
  await game.press(KeyCode.ESCAPE, KeyCode.ARROW_RIGHT, KeyCode.ENTER)
  expect(BattleProcessManager.Instance.isAutoPlayer()).toBe(true)
  expect(game.textAt('DownNode/Auto/Btn/Top/Content/Label')).toBe('Dravok Auto-Playing...')
})

it.each([
  ['SettingBtn', 'UISettingController'],
  ['BookBtn', 'UIBookController'],
] as const)('opens a screen with %s, and stays when Escape leaves that', async (button, name) => {
  await game.press(KeyCode.ESCAPE)
  await game.click(`DownNode/Menu/${button}`)
  await game.reaches(name)
  await game.press(KeyCode.ESCAPE)
  // Both the screen and the cover have to be gone, since the cover may outlast the screen that it
  // hides.
  await game.runner.waitFor(() => !isOpen(name) && !isOpen('UILoadingController'))
  expect([isOpen('UIBattlePauseController'), GameManager.Instance.isBattlePause()]).toEqual([true, true])
  // Opening and leaving a screen under a cover must not leave the selection locked.
  expect(GameManager.Instance.isLockingSelectable()).toBe(false)
})

it('stays under the compendium when Continue is pressed in the moment in which that is clicked', async () => {
  await game.press(KeyCode.ESCAPE)
  // Enter is not awaited, so the click on the compendium follows while Continue is still being
  // pressed. The click has to win, or the battle would go on beneath the compendium.
  game.runner.key(KeyCode.ENTER)
  await game.click('DownNode/Menu/BookBtn')
  await game.reaches('UIBookController')
  expect([isOpen('UIBattlePauseController'), GameManager.Instance.isBattlePause()]).toEqual([true, true])
})

it.each([
  { isOnline: false, ends: false },
  { isOnline: true, ends: true },
])('is called Pause, and says whether leaving ends the run of a friend: $ends', async ({ isOnline, ends }) => {
  if (isOnline) feignOnline('host')
  await game.press(KeyCode.ESCAPE)
  expect(game.textAt('DownNode/Menu/Title/Label')).toBe('Pause')
  const question = vi.spyOn(GameManager.Instance, 'showLossConfirm')
  for (const button of ['BackBtn', 'ExitBtn']) {
    await game.click(`DownNode/Menu/${button}`)
    // The fourth argument of showLossConfirm carries the text about the consequence, which names
    // the friend only when online.
    expect(question.mock.lastCall?.[3].includes('your friend')).toBe(ends)
    // Cancels the question, so that the next button can be clicked.
    await game.press(KeyCode.ESCAPE)
  }
})

// A tip of undefined stands for no refusal: the compendium opens. Before the player has confirmed,
// a shop allows it; with no such screen open, the answer is the battle tip.
it.each([
  { under: null, hasConfirmed: false, tip: 'Available after leaving battle' },
  { under: 'UIBattleChooseController', hasConfirmed: true, tip: 'Unavailable after choosing a route' },
  { under: 'UIBattleShopBlackController', hasConfirmed: true, tip: 'Unavailable after choosing to leave the shop' },
  { under: 'UIBattleShopController', hasConfirmed: false, tip: undefined },
] as const)('online, over $under, answers the compendium with $tip', async ({ under, hasConfirmed, tip }) => {
  if (under) {
    UIManager.Instance.open(under)
    const screen = await game.runner.waitFor(() => UIManager.Instance.getUIControllerByName(under))
    vi.spyOn(screen, 'isSelfChoosed').mockReturnValue(hasConfirmed)
    // Lets the screen below finish coming in before Escape is pressed over it.
    await game.runner.run(3)
  }
  await game.press(KeyCode.ESCAPE)
  const tips = vi.spyOn(GameManager.Instance, 'showTipLabel')
  // The run goes online only after the menu has been drawn, so the refusal must come from the
  // check at the click, not from what was found at opening.
  feignOnline('host')
  await game.click('DownNode/Menu/BookBtn')
  await game.runner.run(0.5)
  expect([tips.mock.lastCall?.[0], isOpen('UIBookController')]).toEqual([tip, tip === undefined])
})
