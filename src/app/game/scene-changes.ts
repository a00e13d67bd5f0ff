/*
 * Moves the game between title, online and main menu and battle. Menu changes share one path:
 * leave the battle, open the new menu, then close the old ones and lift the cover. A battle goes
 * the other way: a running one is torn down, the controllers are assigned, loading starts and the
 * menus close. Resuming derives its setup from the snapshot and then enters like any battle.
 */
import { namesOf, type ScreenName } from '@/app/screens/ui-form'
import type { BattleData } from '@/data/run/battle-data'
import type { RunSetup } from '@/data/run/run-setup'
import { DataManager, GameManager, LanguageManager, NetworkManager, UIManager } from '@/managers'
import { MENU_SCREENS } from '@/screens'
import { loadBattle } from './battle-loading'
import { tearDownBattle } from './battle-teardown'
import type { GameController } from './game-controller'
import { reapplySelections } from './selections'
import { showNotice, tellTrouble } from './trouble'

export interface PlayMode {
  isOnline: boolean
  isMulti: boolean
  isCpu: boolean
}

type Menu = 'UILoginController' | 'UIOnlineController' | 'UIMainController'

/**
 * The confirm dialog goes with the menus, so a question asked in one doesn't outlive it.
 */
const MENUS: readonly ScreenName[] = [...namesOf(MENU_SCREENS), 'UIConfirmController']

/** Lets the new menu lay itself out before it is seen. */
const SETTLE_SECONDS = 0.1

const uncover = () => GameManager.Instance.hideBlackAnim()
const uncoverSoon = () => GameManager.Instance.registerTimer(uncover, SETTLE_SECONDS)

/** The old menus go only when the new one stands, so a menu that fails leaves the player where they were. */
function enterMenu(root: GameController, name: Menu, onEntered: () => void, data?: PlayMode): void {
  root.leaveBattle()
  const onOpened = () => {
    UIManager.Instance.closeEach(MENUS.filter((other) => other !== name))
    onEntered()
  }
  // The cover is lifted here too, or the player would be left in front of a black screen with the
  // message.
  const onFailed = () => {
    uncover()
    tellTrouble('error_screen')
  }
  if (UIManager.Instance.isUIOpened(name)) onOpened()
  else UIManager.Instance.open(name, { data, onOpened, onFailed })
}

export function enterLogin(root: GameController): void {
  const onEntered = () => {
    uncoverSoon()
    // Told on the first title of a visit; the flag is set after this check, so coming back later
    // stays silent.
    if (!root.hasShownTitle) tellOfClosedRun()
    root.hasShownTitle = true
  }
  enterMenu(root, 'UILoginController', onEntered)
}

/** An online run that the last visit has left in the profile ended with its page, and the room with it. Nothing can use it. */
function tellOfClosedRun(): void {
  const profile = DataManager.Instance
  // An offline run, or none at all, is left as it is.
  if (!profile.getUnfinishedBattleData()?.isOnline()) return
  showNotice(LanguageManager.Instance.getText('online_run_closed'))
  profile.withoutSaving(() => profile.deleteUnfinishedBattleData())
}

export function enterOnline(root: GameController): void {
  if (NetworkManager.Instance.isOnline()) reapplySelections(true)
  enterMenu(root, 'UIOnlineController', uncover)
}

export function enterMain(root: GameController, mode: PlayMode): void {
  if (!mode.isOnline) reapplySelections(false)
  enterMenu(root, 'UIMainController', uncoverSoon, mode)
}

export function enterBattle(root: GameController, setup: RunSetup, snapshot: BattleData | null = null): void {
  // The old battle has to be gone before the new setup is applied, as both use the same managers.
  if (UIManager.Instance.isUIOpened('UIInBattleController')) {
    tearDownBattle(root)
    root.leaveBattle()
  }
  GameManager.Instance.setMultiController(setup.playerNum > 1, setup.isCpu, setup.isOnline)
  // Not awaited: the menus close while the battle is still loading.
  void loadBattle(root, setup, snapshot)
  UIManager.Instance.closeEach(MENUS)
}

export function resumeBattle(root: GameController, snapshot: BattleData | null | undefined): void {
  // With no snapshot to resume, the player lands in the main menu for one person offline, and the
  // message follows.
  if (!snapshot) {
    enterMain(root, { isOnline: false, isMulti: false, isCpu: false })
    return tellTrouble('error_battle_load')
  }
  const setup = {
    instanceId: snapshot.getInstanceId(),
    playerNum: snapshot.getPlayerNum(),
    isCpu: snapshot.isCpuPlayer(),
    isOnline: snapshot.isOnline(),
  }
  enterBattle(root, setup, snapshot)
}
