// One walk from the splash through every screen and back, on each device alone.
import { afterEach, expect, it, vi } from 'vitest'
import { namesOf, type ScreenName } from '@/app/screens/ui-form'
import { GuideStage, PackageType, TouchButtonType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, DataManager, GameManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { DEVELOPER_SCREENS, SCREENS } from '@/screens'
import { bootGame, standEnemy } from '@/testing'
import { Finger, FocusHand, Gamepad, type Hand, Keyboard, lineOf, Mouse } from '@/testing/hands'
import { SimulatedInternet } from '@/testing/online/simulated-internet'
import { chooseErosion } from '@/testing/run-setup-fixtures'
import { TOURED_SCREENS } from '@/testing/screen-tour'
import { packageIs } from '@/testing/settings-fixtures'
import { showAgeRating } from './front/title/actions'

const BOSS = 8801
/**
 * The prompt's screen, the control that answers it on keys and pads, and the touch button that
 * answers it for a finger, in the order in which the tutorial shows them.
 */
const LESSONS = [
  ['UIGuideMoveController', 'right', TouchButtonType.JOYSTICK],
  ['UIGuideSprintController', 'dash', TouchButtonType.SPRINT],
  ['UIGuideAttackController', 'attack', TouchButtonType.AUTO_ATTACK],
] as const
/** A row without a controller, the two spinners, which take no input, and what only a test build has. */
const OFF_THE_WALK: ScreenName[] = [
  'UIBattleTreasureController',
  'UINetLoadingController',
  'UITipLoadingController',
  ...namesOf(DEVELOPER_SCREENS),
]
/** They stand behind the stops of a tour, or last for a moment. */
const OFF_THE_TOUR: ScreenName[] = [
  'UIBattleTreasureController',
  'UIInBattleController',
  'UILoadingController',
  'UISplashController',
  'UITipLabelController',
  ...namesOf(DEVELOPER_SCREENS),
]

/**
 * The walk sets both anew for each device, and the helpers below read them, so none of these can
 * run before the boot.
 */
let runner: Runner
let hand: Hand

const game = () => GameManager.Instance
const isOpen = (name: ScreenName) => UIManager.Instance.isUIOpened(name)
const isPhone = () => hand instanceof Finger

/**
 * Settling comes after the opening, so that the next press doesn't meet a screen that is still on
 * its way in.
 */
async function arriveAt(name: ScreenName): Promise<void> {
  await hand.until(() => isOpen(name), name)
  await hand.settle()
}

/** A screen with widgets, of which keys and pads must be on one. */
async function expectMenu(name: ScreenName): Promise<void> {
  await arriveAt(name)
  // One of the nodes that lineOf gives for the focus must be called like the screen without its
  // ending: UISetting for UISettingController. Mouse and finger have no focus to check.
  if (hand instanceof FocusHand)
    expect(lineOf(await hand.focus()).map((node) => `${node.name}Controller`)).toContain(name)
}

/**
 * The usual pattern takes any button whose name ends in Back or BackBtn. Screens with another way
 * out pass their own. It waits for the closing, so a caller may go on with the screen behind at
 * once.
 */
async function leave(name: ScreenName, backButton = /Back(Btn)?$/): Promise<void> {
  await expectMenu(name)
  await hand.use('back', backButton)
  await hand.until(() => !isOpen(name), `${name} to close`)
}

async function expectFreeFight(): Promise<void> {
  await hand.until(() => game().isBattleInputLive(), 'the fight')
  await hand.settle()
  expect(game().isBattlePause()).toBe(false)
}

async function skipStory(): Promise<void> {
  await arriveAt('UIStoryController')
  await hand.pressAnywhere()
  await hand.pressAnywhere()
}

/**
 * Several talks may come before the wanted screen. Each round waits for a talk or the screen,
 * skips a talk that is open, and looks again. So it returns only when the screen is open and the
 * last talk has ended.
 */
async function skipTalksUntil(name: ScreenName): Promise<void> {
  do {
    await hand.until(() => isOpen('UITalkController') || isOpen(name), name)
    await hand.wait(1.5)
    if (isOpen('UITalkController')) await hand.use('next', /UITalk.*SkipBtn$/)
    await hand.until(() => !isOpen('UITalkController'), 'the talk to end')
  } while (!isOpen(name))
}

/**
 * An open text field locks the selection, and ending it must give the selection back. Otherwise
 * keys and pads would be stuck on every later screen.
 */
async function typeNothing(field: RegExp): Promise<void> {
  await hand.press(field)
  expect(game().isLockingSelectable()).toBe(true)
  // A pad leaves the field with its own button. For the others the end is reported to the platform
  // directly, as no real browser field exists here.
  if (hand instanceof Gamepad) await hand.tap('back')
  // The browser's own field ends on Enter, Escape and a click beside it.
  else runner.platform.editing?.onEnd()
  await hand.wait(0.2)
  expect(game().isLockingSelectable()).toBe(false)
}

/**
 * The screen's name stands in the pattern because many screens have a BackBtn. The last press
 * answers the question whether to leave.
 */
async function giveUp(): Promise<void> {
  await hand.use('pause', /PauseBtn$/)
  await hand.press(/UIBattlePause.*BackBtn$/)
  await hand.press(/ConfirmBtn$/)
}

/**
 * Each lesson closes only after its own control is used, and the fight goes on after the third.
 * There is no branch for a mouse, which would wait here in vain. The run is then given up, and
 * closing the main menu leads to the title.
 */
async function playTutorial(): Promise<void> {
  for (const [lesson, control, place] of LESSONS) {
    await skipTalksUntil(lesson)
    // Prompts take no answer in their first moment.
    await hand.wait(0.6)
    if (hand instanceof FocusHand) await hand.tap(control)
    if (hand instanceof Finger) await hand.pressAt(DataManager.Instance.getTouchWorldPos(place))
    await hand.until(() => !isOpen(lesson), `${lesson} to close`)
  }
  await expectFreeFight()
  await giveUp()
  await leave('UIMainController', /CloseBtn$/)
}

/**
 * Used from the title and from the pause menu, so it ends on whichever screen opened it.
 */
async function walkSettings(): Promise<void> {
  await hand.press(/SettingBtn$/)
  await expectMenu('UISettingController')
  for (const tab of ['BATTLE', 'LANGUAGE', 'NAME_ENEMY', 'NAME_MINION']) await hand.press(new RegExp(`Tabs/${tab}$`))
  await typeNothing(/Names\/Field$/)
  await hand.press(/Tabs\/CONTROL$/)
  await hand.press(/ResetBtn$/)
  // The reset asks first. Cancelling shows the question without changing the settings.
  await leave('UIConfirmController', /CancelBtn$/)
  // On a phone the way out takes two steps: this press, and then the one in leave.
  if (isPhone()) await hand.press(/UISetting.*BackBtn$/)
  await leave('UISettingController')
}

async function walkCompendium(): Promise<void> {
  await hand.press(/BookBtn$/)
  await expectMenu('UIBookController')
  for (const tab of [1, 2, 3, 4, 0]) await hand.press(new RegExp(`Tabs/Tab${tab}$`))
  await typeNothing(/Search$/)
  await leave('UIBookController')
}

/**
 * Begins and ends on the title. Each dialog is cancelled, above all the one about leaving the
 * game, which has to go on.
 */
async function walkTitle(): Promise<void> {
  await expectMenu('UILoginController')
  await walkSettings()
  await walkCompendium()
  await hand.press(/CreditBtn$/)
  await leave('UICreditController')
  // Other packages have the buttons for these.
  if (isPhone()) UIManager.Instance.open('UIChangeSaveController')
  else await hand.press(/ChangeSaveBtn$/)
  await leave('UIChangeSaveController')
  // Opened by code, as no button is pressed for it on any device.
  UIManager.Instance.open('UICloudSaveController')
  await leave('UICloudSaveController')
  showAgeRating()
  await leave('UIConfirmBigController', /CancelBtn$/)
  await hand.press(/ExitBtn$/)
  await leave('UIConfirmController', /CancelBtn$/)
  await expectMenu('UILoginController')
}

async function walkRunSetup(): Promise<void> {
  await expectMenu('UIMainController')
  for (const page of ['Chara', 'Weapon', 'Bless', 'Instance', 'Difficulty', 'Erosion']) {
    await hand.press(new RegExp(`Buttons/${page}Btn$`))
    await expectMenu('UIMainController')
    // The setup pages all belong to one controller, so an open screen alone doesn't tell which
    // page is shown.
    expect(UIManager.Instance.getUIControllerByName('UIMainController')?.page).toBe(page)
    // Closes the page only. The next round needs the row of buttons again.
    await hand.use('back', /CloseBtn$/)
  }
  await walkCompendium()
}

async function walkOnline(): Promise<void> {
  // A phone's button leads straight to the lobby.
  if (isPhone()) UIManager.Instance.open('UIOnlineMultiController')
  else await hand.press(/MultiBtn$/)
  await hand.press(/OnlineBtn$/)
  // The test server is shut, and a toast says so.
  await hand.press(/ServerBtn0$/)
  await hand.press(/ServerBtn1$/)
  await expectMenu('UIOnlineController')
  await typeNothing(/NameEditBox$/)
  await leave('UIOnlineController')
}

async function startRun(): Promise<void> {
  await hand.press(/StartBtn$/)
  await skipStory()
  await travel()
}

/**
 * Picks the first stop that is open on the map and enters it. The stop's id is part of its node's
 * name: id 3 leads to ChooseNode3/Btn.
 */
async function travel(): Promise<void> {
  await expectMenu('UIBattleChooseController')
  const stops = () => UIManager.Instance.getUIControllerByName('UIBattleChooseController')?.openStops
  const { id } = await hand.until(() => stops()?.at(0), 'a stop')
  await hand.press(new RegExp(`/ChooseNode${id}/Btn$`))
  // Both are needed: the day may have begun while the map still covers it.
  await hand.until(() => BattleProcessManager.Instance.isStarted && !isOpen('UIBattleChooseController'), 'the day')
  // Keeps the players alive while the walk is busy with menus. loseRun takes it back before the
  // defeat.
  CharaDataManager.Instance.setGodMode(true)
  await expectFreeFight()
}

/**
 * Settings and compendium must both lead back to the pause menu, not into the fight. The status
 * screen is opened from the fight itself and must return there.
 */
async function walkPauseMenu(): Promise<void> {
  await hand.use('pause', /PauseBtn$/)
  await expectMenu('UIBattlePauseController')
  await walkSettings()
  await walkCompendium()
  await expectMenu('UIBattlePauseController')
  await hand.press(/ContinueBtn$/)
  await expectFreeFight()
  await hand.use('status', /TabNode$/)
  await hand.use('next', /SwitchPage$/)
  await leave('UIBattleStatusController')
  await expectFreeFight()
}

/**
 * Ends the day by a forced level-up and leaves through the named door into the shop that is
 * expected behind it.
 */
async function finishDay(exit: string, shop: ScreenName): Promise<void> {
  CharaDataManager.Instance.executeLevelUp()
  const isChoosing = () => isOpen('UISkillSelectController')
  await hand.until(isChoosing, 'a choice')
  // One choice may follow another. After each, either the next choice or the day's end opens, and
  // only the latter ends the loop.
  while (isChoosing()) {
    await expectMenu('UISkillSelectController')
    await hand.press(/UISkillSelect.*\/Card$/)
    await hand.until(() => !isChoosing(), 'the choice to end')
    await hand.until(() => isChoosing() || isOpen('UIBattleDayEndController'), "the day's end")
  }
  await hand.press(new RegExp(`${exit}/Btn$`))
  await expectMenu(shop)
  await hand.press(/ExitShopBtn$/)
}

/**
 * Takes two runs, one for each kind of shop. Travelling on after the shop shows that its exit
 * leads back to the map, and giving up brings back the menu from which the next run starts.
 */
async function walkShops(): Promise<void> {
  await startRun()
  await finishDay('NormalNode', 'UIBattleShopController')
  await travel()
  await giveUp()
  await startRun()
  // Only a treasure day offers the black market.
  const isTreasureDay = vi.spyOn(BattleProcessManager.Instance, 'isInMiniGame').mockReturnValue(true)
  await finishDay('ShopNode', 'UIBattleShopBlackController')
  // Restored before travelling, so that the next day is taken for what it is.
  isTreasureDay.mockRestore()
  await travel()
  await giveUp()
}

async function loseRun(): Promise<void> {
  await startRun()
  await walkPauseMenu()
  // The boss brings a talk with it, which has to be skipped before the fight is live again.
  await standEnemy(runner, { x: 1400, y: 700 }, BOSS)
  await arriveAt('UITalkController')
  await hand.use('next', /UITalk.*SkipBtn$/)
  await expectFreeFight()
  CharaDataManager.Instance.setGodMode(false)
  // Nothing hurts in the first moments after a pause.
  await hand.until(() => {
    // The condition itself strikes, again at each poll, until the defeat shows. A single blow
    // could fall too early and be lost.
    CharaDataManager.Instance.changeHp(0, -1e6)
    return isOpen('UIBattleDeadController')
  }, 'the defeat')
  await expectMenu('UIBattleDeadController')
  for (let page = 0; page < 3; page++) await hand.use('next', /SwitchPage$/)
  await hand.press(/UIBattleDead.*BackBtn$/)
  await hand.press(/ConfirmBtn$/)
}

// Also takes back the treasure day if the walk fails before it does so itself.
afterEach(() => void vi.restoreAllMocks())

it('the tour stops at every screen, so that other tests look at each', () => {
  // A new screen fails here until it gets a stop on the tour or a place among the exceptions.
  expect(namesOf(SCREENS).filter((name) => !TOURED_SCREENS.includes(name) && !OFF_THE_TOUR.includes(name))).toEqual([])
})

// The order matters: runs are given up first, then one is lost, which opens the unlock screen, and
// only then come the setup pages, the online lobby and the records.
it.each([
  ['keyboard', Keyboard],
  ['gamepad', Gamepad],
  ['mouse', Mouse],
  ['finger', Finger],
])('every screen is entered and left with the %s alone', async (_name, Device) => {
  // Set before the boot, so that the game starts as a phone's package.
  if (Device === Finger) packageIs(PackageType.ANDROID)
  // The tutorial's prompts teach keys, pad buttons or touch controls, and take no mouse.
  const hasTutorial = Device !== Mouse
  runner = await bootGame({ seed: 1, isNewPlayer: hasTutorial, network: new SimulatedInternet().addLine() })
  hand = new Device(runner)

  await hand.press(/Languages.*English$/)
  await skipStory()
  if (hasTutorial) await playTutorial()
  // The mouse has skipped the tutorial and the others gave up its fight, so the stage is set by
  // hand for all.
  DataManager.Instance.setGuideStage(GuideStage.ALL_DONE)
  await walkTitle()
  await hand.press(/LoginBtn$/)
  await hand.press(/SinglePlayBtn$/)
  await walkShops()
  await loseRun()
  await expectMenu('UIUnlockController')
  await hand.press(/UIUnlock.*ContinueBtn$/)
  chooseErosion(0)
  await walkRunSetup()
  await walkOnline()
  await hand.press(/RecordBtn$/)
  await hand.press(/DetailBtn$/)
  // The first step back leaves the record's details, the second the list.
  await hand.use('back', /Back$/)
  await leave('UIRecordController')

  await expectMenu('UILoginController')
  // A pause or a lock left over from any screen would show here, at the end of the walk.
  expect([game().isBattlePause(), game().isBattleInputPause(), game().isLockingSelectable()]).toEqual([
    false,
    false,
    false,
  ])
  // Without a tutorial the three lessons can't be met, so the mouse is excused from them.
  const spared = hasTutorial ? OFF_THE_WALK : [...OFF_THE_WALK, ...LESSONS.map(([name]) => name)]
  expect(namesOf(SCREENS).filter((name) => !hand.seen.has(name) && !spared.includes(name))).toEqual([])
})
