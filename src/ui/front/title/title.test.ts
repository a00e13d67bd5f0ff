/*
 * Plays the title in a headless runner: the tests click, press keys and let time run, then read
 * the light, the focus, the open screens and the stored data. Each starts on an empty stage; those
 * about a stored run swap the runner for a newly booted game with the same storage. The helpers
 * look only at buttons that are showing, so a test has to walk through the levels as a player
 * would.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Const, EventKey, LanguageType, PackageType } from '@/data/vocab'
import { Button, engine, KeyCode, type Node, node, Opacity, use } from '@/engine'
import { BattleProcessManager, DataManager, EventManager, GameManager, UIManager } from '@/managers'
import { type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { bootEmptyStage, bootGame, stage, startBattle } from '@/testing'
import { phoneFaults } from '@/testing/measure-screen'
import { pressable } from '@/ui/kit'
import { CORNER_BUTTONS } from './corner-buttons'
import { CODE_AT_REST, GroupCode } from './group-code'
import { MENU_BUTTONS, TitleMenu } from './menu'

const { STEAM, MAC, WEGAME, TAPTAP_PC, ANDROID, HYKB, TAPTAP } = PackageType
const PAGES = [
  'PROBLEM_PAGE',
  'GROUP_PAGE',
  'VIDEO_PAGE',
  'CHAT_PAGE',
  'SOCIAL_PAGE',
  'PRIVACY_PAGE_HYKB',
  'PRIVACY_PAGE_TAPTAP',
]

let runner: Runner

const title = () => engine.scene.at('MainCanvas/UILogin')
const isOpen = (name: Parameters<typeof UIManager.Instance.isUIOpened>[0]) => UIManager.Instance.isUIOpened(name)
const light = () => title().get(TitleMenu, 'SafeArea/LeftNode/Menu')._curSelectedBtnIndex
const focus = () => GameManager.Instance.getCurSelectable(0)?.node.name

/**
 * `activeInHierarchy` also leaves out a button that is active itself but has a hidden parent.
 */
function shownButtons(root: Node = title()): Node[] {
  return root.getComponentsInChildren(Button).flatMap(({ node }) => (node.activeInHierarchy ? node : []))
}
const shownOf = (names: string[]) =>
  shownButtons()
    .map(({ name }) => name)
    .filter((name) => names.includes(name))

/**
 * The package type is mocked as a getter, which works because the corner table reads it at each
 * check. The 0.6 s outlast the cover's fade of 0.3 s.
 */
async function openTitle(type = STEAM): Promise<void> {
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(type)
  GameManager.Instance.enterLogin()
  await runner.run(0.6)
}

/**
 * Half a second is enough for the longest level: its fifth button appears after 0.2 s and pops up
 * for 0.24 s, which makes 0.44 s.
 */
async function click(...names: string[]): Promise<void> {
  for (const name of names) {
    runner.click(shownButtons().filter((button) => button.name === name)[0])
    await runner.run(0.5)
  }
}

/**
 * The search is limited to the dialog, because the menu has a BackBtn too.
 */
async function answer(name: string): Promise<void> {
  const [button] = shownButtons(engine.scene.at('PopupCanvas/UIConfirm')).filter((shown) => shown.name === name)
  runner.click(button)
  await runner.run(0.7)
}

async function press(...keys: KeyCode[]): Promise<void> {
  for (const key of keys) {
    runner.key(key)
    await runner.run(0.6)
  }
}

function setAddresses(): void {
  for (const page of PAGES) vi.stubEnv(`VITE_${page}`, `https://example.org/${page}`)
}

/** Leaves a run behind and starts the game again. */
async function returnWithStoredRun(): Promise<void> {
  await startBattle(runner)
  DataManager.Instance.saveUnfinishedBattleData()
  runner.hide()
  // The storage is all that the new game takes over from the old one, so the run has to be saved
  // before this.
  runner = await bootGame({ storage: runner.platform.storage })
}

beforeEach(async () => {
  runner = await bootEmptyStage()
})

// The spies sit on shared objects such as `Const`, and would otherwise reach into the next test.
afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllEnvs()
})

it('walks down its three levels and back, with the light on the row that was pressed', async () => {
  await openTitle()
  const walk = [light()]
  const levels = []
  for (const name of ['LoginBtn', 'MultiPlayBtn', 'BackBtn', 'BackBtn']) {
    await click(name)
    walk.push(light())
    levels.push(shownOf(MENU_BUTTONS).length)
  }
  // These are indices in `MENU_BUTTONS`, not rows: 0 is LoginBtn, 5 SinglePlayBtn, 8 NpcPlayBtn,
  // 10 BackBtn and 4 ExitBtn. After the first, each is the heir that `show` was given.
  expect(walk).toEqual([0, 5, 8, 10, 4])
  expect(levels).toEqual([3, 4, 3, 5])
})

it('keeps the focus on its row, and Escape climbs the levels up to the exit question', async () => {
  await openTitle()
  const stops = []
  for (const key of [KeyCode.ENTER, KeyCode.KEY_S, KeyCode.ENTER, KeyCode.ESCAPE, KeyCode.ESCAPE]) {
    await press(key)
    stops.push(focus())
  }
  // NpcPlayBtn, MultiPlayBtn and SettingBtn all stand in row 1. Climbing with Escape thus leaves
  // the focus at its height, although the heirs given to `show` are BackBtn and ExitBtn.
  expect(stops).toEqual(['SinglePlayBtn', 'MultiPlayBtn', 'NpcPlayBtn', 'MultiPlayBtn', 'SettingBtn'])
  // The first Escape opens the question and the second leaves it without quitting. The next pair
  // opens it again and confirms with Enter.
  await press(KeyCode.ESCAPE, KeyCode.ESCAPE)
  expect([isOpen('UIConfirmController'), runner.platform.host.hasQuit]).toEqual([false, false])
  await press(KeyCode.ESCAPE, KeyCode.ENTER)
  expect(runner.platform.host.hasQuit).toBe(true)
})

it('has the focus on its first button once the news of what is unlocked have been read', async () => {
  const profile = DataManager.Instance
  // The mock unlocks a role whenever the title looks for unlocks, so there is sure to be news to
  // read.
  vi.spyOn(profile, 'checkAnyCanUnlocked').mockImplementation(() => profile.unlockRole(102))
  GameManager.Instance.showBlackAnim(() => GameManager.Instance.enterLogin())
  await runner.waitFor(() => isOpen('UIUnlockController'))
  await runner.run(3)
  await press(KeyCode.SPACE)
  expect([isOpen('UIUnlockController'), focus()]).toEqual([false, 'LoginBtn'])
})

// `mode` lists the arguments of `enterMain`: the second is true for any company, the third only
// for the computer.
it.each([
  { path: ['SinglePlayBtn'], mode: [false, false, false] },
  { path: ['MultiPlayBtn', 'LocalPlayBtn'], mode: [false, true, false] },
  { path: ['MultiPlayBtn', 'NpcPlayBtn'], mode: [false, true, true] },
])('$path leads to the run setup', async ({ path, mode }) => {
  await openTitle()
  const enter = vi.spyOn(GameManager.Instance, 'enterMain')
  await click('LoginBtn', ...path)
  await runner.run(2)
  expect(enter.mock.calls).toEqual([mode])
  expect(UIManager.Instance.getOpenedNames()).toEqual(['UIMainController'])
})

it.each([
  ['SettingBtn', 'UISettingController'],
  ['LanguageBtn', 'UISettingController'],
  ['BookBtn', 'UIBookController'],
  ['RecordBtn', 'UIRecordController'],
  ['CreditBtn', 'UICreditController'],
  ['ChangeSaveBtn', 'UIChangeSaveController'],
] as const)('%s opens %s, and Escape closes only that', async (name, screen) => {
  await openTitle()
  await click(name)
  await runner.run(2)
  expect(isOpen(screen)).toBe(true)
  await press(KeyCode.ESCAPE)
  await runner.run(2)
  expect(UIManager.Instance.getOpenedNames()).toEqual(['UILoginController'])
  expect(GameManager.Instance.isLockingSelectable()).toBe(false)
})

// Without addresses the links are hidden. STEAM keeps language, credits, change of save and news,
// which makes 4; report, group, video, chat, social and translation raise it to 10. HYKB keeps
// language, credits and age rating, which makes 3, and gains report, group, video and privacy for
// 7.
it.each([
  [STEAM, 10, 4],
  [MAC, 10, 4],
  [WEGAME, 6, 3],
  [TAPTAP_PC, 6, 3],
  [ANDROID, 8, 2],
  [HYKB, 7, 3],
  [TAPTAP, 7, 3],
])('package %i has %i corner buttons, and %i while no address is set', async (type, all, withoutAddresses) => {
  const corners = () => shownOf(Object.keys(CORNER_BUTTONS))
  await openTitle(type)
  expect(corners()).toHaveLength(withoutAddresses)
  // The title decides which buttons show when it opens or the language changes, so it is opened
  // anew to see the addresses.
  UIManager.Instance.closeAll()
  setAddresses()
  await openTitle(type)
  expect(corners()).toHaveLength(all)
  await click('VideoBtn')
  expect(runner.platform.host.openedUrls).toEqual(['https://example.org/VIDEO_PAGE'])
  if (GameManager.Instance.isMobie()) expect(phoneFaults(title())).toEqual([])
})

it('has the focus again on the button that led to another screen', async () => {
  await openTitle()
  // Two steps down from LoginBtn pass SettingBtn and reach BookBtn, which Space then presses.
  await press(KeyCode.KEY_S, KeyCode.KEY_S, KeyCode.SPACE)
  await runner.waitFor(() => focus() === 'Tab0', 3)
  await press(KeyCode.ESCAPE)
  await runner.run(2)
  expect(focus()).toBe('BookBtn')
})

it('follows a change of language with the line under its logo', async () => {
  await openTitle()
  const lines = () =>
    title()
      .at('SafeArea/LeftNode/Title/Local')
      .children.flatMap((line) => (line.active ? line.name : []))
  // The language at the start has no line of its own. Traditional Chinese shares the node
  // "Chinese" with the simplified.
  expect(lines()).toEqual([])
  DataManager.Instance.setLanguageType(LanguageType.CHINESETRADITIONAL)
  EventManager.Instance.emit(EventKey.LANGUAGE_CHANGE)
  expect(lines()).toEqual(['Chinese'])
})

it('offers a stored run and continues it, without looking for unlocks', async () => {
  await returnWithStoredRun()
  const sweep = vi.spyOn(DataManager.Instance, 'checkAnyCanUnlocked')
  await openTitle()
  await press(KeyCode.ENTER)
  await runner.waitFor(() => GameManager.Instance.isInBattle())
  expect(BattleProcessManager.Instance.getInstanceId()).toBe(1001)
  // Unlocks are looked for when the run is given up or the question is left, but not on the way
  // into the battle.
  expect(sweep).not.toHaveBeenCalled()
})

it('books a run that is given up as lost, deletes it and then looks for unlocks', async () => {
  await returnWithStoredRun()
  const profile = DataManager.Instance
  const sweep = vi.spyOn(profile, 'checkAnyCanUnlocked')
  await openTitle()
  // The first cancel leads from the offer to the second question, the next one keeps the run and
  // brings the offer back, and the third leads to the second question again. Up to here nothing
  // may be recorded or deleted.
  for (const button of ['CancelBtn', 'CancelBtn', 'CancelBtn']) await answer(button)
  expect([profile.getBattleRecordDatas(), profile.hasUnfinishedBattleData()]).toEqual([[], true])
  await answer('ConfirmBtn')
  expect(profile.getBattleRecordDatas().map((record) => record.isWin())).toEqual([false])
  expect(profile.getUnfinishedBattleData()).toBeFalsy()
  expect(sweep).toHaveBeenCalledOnce()
  expect(isOpen('UIConfirmController')).toBe(false)
})

it.each([
  { way: 'Escape', leave: () => press(KeyCode.ESCAPE) },
  { way: 'Back', leave: () => answer('BackBtn') },
])('keeps a stored run that is left by $way, and offers it again before another run', async ({ leave }) => {
  await returnWithStoredRun()
  const profile = DataManager.Instance
  await openTitle()
  await leave()
  expect([isOpen('UIConfirmController'), profile.hasUnfinishedBattleData()]).toEqual([false, true])
  // Leaving the offer this time starts no run and keeps the menu on its level, so SinglePlayBtn
  // can be clicked again directly below.
  await click('LoginBtn', 'SinglePlayBtn')
  await leave()
  expect([isOpen('UIConfirmController'), profile.hasUnfinishedBattleData()]).toEqual([false, true])
  await click('SinglePlayBtn')
  // Giving up takes both answers, and then the run that was asked for starts without another
  // click.
  await answer('CancelBtn')
  await answer('ConfirmBtn')
  await runner.waitFor(() => isOpen('UIMainController'))
  expect([profile.getBattleRecordDatas().length, profile.hasUnfinishedBattleData()]).toEqual([1, false])
})

// Cancelling the offer opens the second question. If its confirming button lay under the same
// spot, a player who keeps clicking would lose the run, so the spot is hit 14 times at paces from
// hasty to slow.
it.each([0.15, 0.3, 0.6, 1.2])('keeps a stored run from clicks on one spot every %d s', async (pace) => {
  await returnWithStoredRun()
  await openTitle()
  const place = screenMiddleOf(engine.scene.at('PopupCanvas/UIConfirm/SafeArea/MainNode/ButtonNode/CancelBtn'))
  for (let clicks = 0; clicks < 14; clicks++) {
    runner.pointer('down', place)
    runner.pointer('up', place)
    await runner.run(pace)
  }
  expect(DataManager.Instance.hasUnfinishedBattleData()).toBe(true)
})

it('lets its question be left as soon as the cover has gone', async () => {
  await returnWithStoredRun()
  GameManager.Instance.showBlackAnim(() => GameManager.Instance.enterLogin())
  // Escape comes at the first moment when the question is open and the cover's screen is not.
  await runner.waitFor(() => isOpen('UIConfirmController') && !isOpen('UILoadingController'))
  await press(KeyCode.ESCAPE)
  expect([isOpen('UIConfirmController'), GameManager.Instance.isLockingSelectable()]).toEqual([false, false])
  expect(DataManager.Instance.hasUnfinishedBattleData()).toBe(true)
})

it('offers no online run', async () => {
  await returnWithStoredRun()
  const profile = DataManager.Instance
  // The mock goes on the prototype, so it holds for whichever object of that class the title gets
  // from the storage.
  vi.spyOn(Object.getPrototypeOf(profile.getUnfinishedBattleData()), 'isOnline').mockReturnValue(true)
  const sweep = vi.spyOn(profile, 'checkAnyCanUnlocked')
  await openTitle()
  expect(isOpen('UIConfirmController')).toBe(false)
  // An online run counts as none, so the title goes straight on to the unlocks.
  expect(sweep).toHaveBeenCalledOnce()
})

it("shows the group's code while the focus or the pointer is on its button", async () => {
  // The group is built by hand, because the title adds `GroupCode` only if the picture is among
  // the assets.
  const code = node('Code', CODE_AT_REST)
  const button = (name: string, x: number) => node(name, { x, size: [100, 100], with: [pressable()] })
  const group = node('Group', { size: [100, 100], with: [pressable(), use(GroupCode)] }, code)
  stage('Links', group, button('Other', 200))
  const seen = []
  // D and A move the focus to the other button and back, then the pointer goes to a far corner and
  // returns with a click. The opacity takes 0.08 s, so after 0.3 s it is exactly 0 or 255.
  for (const act of [
    () => runner.key(KeyCode.KEY_D),
    () => runner.key(KeyCode.KEY_A),
    () => runner.pointer('move', { x: 5, y: 5 }),
    () => runner.click(group),
  ]) {
    act()
    await runner.run(0.3)
    seen.push(code.get(Opacity).opacity)
  }
  expect(seen).toEqual([0, 255, 0, 255])
})
