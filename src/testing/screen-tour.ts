// Walks through the screens of a started game, page by page, for tests that look at each of them.
import type { ScreenName } from '@/app/screens/ui-form'
import { range } from '@/data/range'
import { DirectWinType, StoryType, UnlockResultType } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleProcessManager, CharaDataManager, DataManager, GameManager, UIManager } from '@/managers'
import { text } from '@/texts/text'
import { SettingType } from '@/ui/front/settings/setting-type'
import { showAgeRating } from '@/ui/front/title/actions'
import { type BattleOptions, emptyDay, startBattle } from './battle'
import { chooseErosion } from './run-setup-fixtures'
import { dismissUnlockNews } from './unlocks'

/**
 * What the tours need to move time: run a stretch of it, or run until a condition holds. They take
 * no other way to advance the game.
 */
interface Clock {
  run(seconds: number): Promise<unknown>
  waitFor(test: () => unknown, maxSeconds: number): Promise<unknown>
}

interface Stop {
  screen: ScreenName
  /**
   * Handed over only when stopAt opens the screen itself; it goes unused if the screen is open
   * already or `before` has opened it.
   */
  data?: unknown
  /** Sets up what the screen shows, or opens it in the way of the game. */
  before?: () => void
  /** The buttons that lead from each page to the next. */
  turns?: string[]
  /** Until its entrance is over and nobody is in the middle of a sentence. */
  seconds?: number
}

/** `name` tells the page from the others of its screen. */
type Visit = (name: string, screen: Node) => void | Promise<void>

/**
 * The wait before each visit for a stop that names no `seconds` of its own; the setup pages use it
 * too.
 */
const ENTRANCE_SECONDS = 1.5
const TALKING_SECONDS = 7.5
/**
 * The limit for a screen's controller to appear, passed to every wait in nodeOf.
 */
const LOADING_SECONDS = 60
const NEXT_PAGE = 'SafeArea/UpNode/SwitchPage'
const FIRST_BOSS = 8801
const FIRST_TALK = 1
const DEFEAT = { isWin: false, directWinType: DirectWinType.NONE }
const SETTING_TABS = ['BATTLE', 'CONTROL', 'LANGUAGE', 'NAME_MINION']
/**
 * Paths below `SafeArea/Main`, a prefix that tourMenus adds. 'Chara' becomes
 * `LeftNode/Menu/Buttons/CharaBtn`, and the word before `Btn` later names the page, so a button
 * without that ending would lose its suffix.
 */
const SETUP_PAGES = [
  ...['Chara', 'Weapon', 'Bless'].map((page) => `LeftNode/Menu/Buttons/${page}Btn`),
  ...['Instance', 'Difficulty', 'Erosion'].map((page) => `RightNode/BattleSelect/Buttons/${page}Btn`),
]

/**
 * Goes through the GameManager rather than a plain open, so the dialog gets its title, buttons and
 * question. The callback does nothing, because the tour presses neither button.
 */
function askLongQuestion(): void {
  const question = text('game_confirm_back_content')
  const [title, yes, no] = ['game_confirm_back_title', 'game_confirm_back_continue', 'game_confirm_back_back'] as const
  GameManager.Instance.showCommonConfirm(title, yes, no, question, () => {})
}

/**
 * Fills the waiting map before the unlock screen opens. The entries may outlast that stop, which
 * is one reason why tourMenus dismisses the news later.
 */
function announceNews(): void {
  for (const id of range(101, 112)) DataManager.Instance.setUnlockWaitingMap(UnlockResultType.ROLE, id)
}

/**
 * Stops of the title, in order. A stop with `turns` is visited once as it opens and once after
 * each click, so the settings with their four tabs give five visits.
 */
const MENU_STOPS: Stop[] = [
  { screen: 'UILoginController', seconds: 3 },
  { screen: 'UIStoryController', data: { StoryType: StoryType.LOGIN }, seconds: TALKING_SECONDS },
  {
    screen: 'UISettingController',
    data: { EnterSetttingType: SettingType.BASE },
    turns: SETTING_TABS.map((tab) => `SafeArea/Window/Tabs/${tab}`),
  },
  { screen: 'UIBookController', turns: [3, 4].map((tab) => `SafeArea/Tabs/Tab${tab}`) },
  { screen: 'UIConfirmController', before: askLongQuestion },
  { screen: 'UIConfirmBigController', before: showAgeRating },
  { screen: 'UIChangeSaveController' },
  { screen: 'UICloudSaveController' },
  { screen: 'UICreditController', seconds: 4 },
  { screen: 'UIUnlockController', before: announceNews, seconds: 4 },
  { screen: 'UITipLoadingController' },
  { screen: 'UINetLoadingController' },
  { screen: 'UIOnlineMultiController' },
  { screen: 'UIOnlineServerController' },
]

/**
 * Stops of a single battle, in order, so what one of them changes in the run is still there for
 * the next. The two turns of the defeat screen press the same button twice and give three pages.
 */
const RUN_STOPS: Stop[] = [
  { screen: 'UIBattleController', seconds: TALKING_SECONDS },
  { screen: 'UIGuideMoveController' },
  { screen: 'UIGuideSprintController' },
  { screen: 'UIGuideAttackController' },
  { screen: 'UITalkController', data: FIRST_TALK, seconds: 3 },
  { screen: 'UIBattleDayTipController', seconds: 1 },
  { screen: 'UIBattleBossTipController', data: { BossIds: [FIRST_BOSS] }, seconds: 1.2 },
  { screen: 'UIBattleShopController', seconds: TALKING_SECONDS },
  { screen: 'UIBattleShopBlackController', seconds: TALKING_SECONDS },
  { screen: 'UISkillSelectController', seconds: 0.9 },
  { screen: 'UIBattleDayEndController', seconds: TALKING_SECONDS },
  { screen: 'UIBattleChooseController', seconds: TALKING_SECONDS },
  { screen: 'UIBattlePauseController' },
  { screen: 'UIBattleStatusController', turns: [NEXT_PAGE] },
  { screen: 'UIBattleDeadController', data: DEFEAT, turns: [NEXT_PAGE, NEXT_PAGE], seconds: TALKING_SECONDS },
  { screen: 'UIRecordController' },
  { screen: 'UIBookController' },
]

/** Opened by the tours themselves. */
const PASSED: ScreenName[] = ['UIMainController', 'UIOnlineController']

/**
 * UIBookController stands in both lists and so appears twice here; compare this as a set, not by
 * its length.
 */
export const TOURED_SCREENS = [...PASSED, ...[...MENU_STOPS, ...RUN_STOPS].map(({ screen }) => screen)]

/**
 * Waits until the screen has a controller, then asks for it again to get a typed value. If there
 * is still none, the error names the screen, which tells which stop of a long tour failed.
 */
async function nodeOf(clock: Clock, screen: ScreenName): Promise<Node> {
  await clock.waitFor(() => UIManager.Instance.getUIControllerByName(screen), LOADING_SECONDS)
  const controller = UIManager.Instance.getUIControllerByName(screen)
  if (!controller) throw new Error(`${screen} did not open`)
  return controller.node
}

/**
 * Brings up one screen, visits each of its pages and leaves the set of open screens as it found
 * it, as far as this screen goes. An error from a visit skips the closing.
 */
async function stopAt(clock: Clock, stop: Stop, visit: Visit): Promise<void> {
  const { screen, data, before, turns = [], seconds = ENTRANCE_SECONDS } = stop
  // Must be read before `before` runs: that may open the screen, which would then pass for one
  // that was open all along and stay open.
  const isNew = !UIManager.Instance.isUIOpened(screen)
  before?.()
  // Asked a second time, because `before` may have opened the screen with data of its own.
  if (!UIManager.Instance.isUIOpened(screen)) UIManager.Instance.open(screen, { data: data as never })
  const node = await nodeOf(clock, screen)
  // The leading null is the page that shows at once, without a click. Two turns thus give pages 0,
  // 1 and 2.
  for (const [page, turn] of [null, ...turns].entries()) {
    if (turn) node.at(turn).emit('click')
    await clock.run(seconds)
    // Page 0 adds nothing to the name, as 0 is falsy; the later ones add their number, as in
    // `Name`, `Name1`, `Name2`.
    await visit(`${node.name}${page || ''}`, node)
  }
  // A screen that was open before the stop stays, since the following stops may stand on it.
  if (isNew) UIManager.Instance.close(screen)
}

/**
 * Returns only once the login screen has its controller, so a caller can go on from a title that
 * is there.
 */
async function returnToTitle(clock: Clock): Promise<void> {
  GameManager.Instance.enterLogin()
  await nodeOf(clock, 'UILoginController')
}

/** Unlocks everything. */
export async function tourMenus(clock: Clock, visit: Visit): Promise<void> {
  await returnToTitle(clock)
  chooseErosion(30, [10])
  for (const stop of MENU_STOPS) await stopAt(clock, stop, visit)
  // Opens the main screen afresh for each setup page and closes it afterwards, so every click
  // starts from the same state and not from the page before. The null round visits it with no
  // button pressed.
  for (const button of [null, ...SETUP_PAGES]) {
    GameManager.Instance.enterMain(false, false, false)
    const node = await nodeOf(clock, 'UIMainController')
    await clock.run(ENTRANCE_SECONDS)
    // Comes after the entrance, so that a popup which opened meanwhile is closed as well, and
    // before the click and the visit, which it would otherwise cover.
    dismissUnlockNews()
    if (button) node.at(`SafeArea/Main/${button}`).emit('click')
    await clock.run(ENTRANCE_SECONDS)
    // Takes the word before `Btn`: `RightNode/BattleSelect/Buttons/ErosionBtn` adds `Erosion`.
    // Without a button the name stays bare.
    await visit(`${node.name}${button?.match(/(\w+)Btn$/)?.[1] ?? ''}`, node)
    UIManager.Instance.close('UIMainController')
  }
  // The lobby puts the game online, and only the title takes that back.
  await stopAt(clock, { screen: 'UIOnlineController' }, visit)
  await returnToTitle(clock)
}

/**
 * Starts a battle, equips its players, makes all the stops inside it and leaves it again. The
 * options go to startBattle as they are.
 */
export async function tourRun(clock: Clock, visit: Visit, options: BattleOptions = {}): Promise<void> {
  await startBattle(clock, options)
  emptyDay()
  // Every player gets the first twenty unlocked modules, or fewer if the profile has fewer; with
  // none unlocked the run goes on without any.
  for (const player of BattleProcessManager.Instance.getPlayerIndexes()) {
    for (const id of DataManager.Instance.getUnlockedModuleIds().slice(0, 20))
      CharaDataManager.Instance.upgradeModule(player, id, true, 1)
  }
  for (const stop of RUN_STOPS) await stopAt(clock, stop, visit)
  // Waits for the main screen after leaving, so that the caller does not go on while the battle is
  // still being left.
  GameManager.Instance.exitBattle()
  await nodeOf(clock, 'UIMainController')
}
