/*
 * Opens and closes what lies over the game: toasts, the loading tip, confirm dialogs, the pause
 * menu, the status screen and developer panels. It keeps no state of its own: each decision comes
 * from asking the UIManager which screens are open at that moment, so a refused request is
 * dropped, not queued.
 */
import { namesOf, type ScreenName } from '@/app/screens/ui-form'
import { Const, GameEnv } from '@/data/vocab'
import { DataManager, GameManager, UIManager } from '@/managers'
import { DEVELOPER_SCREENS } from '@/screens'
import type { TextKey } from '@/texts/keys'

export type Callback = (() => void) | null

const DEVELOPER_PANELS = namesOf(DEVELOPER_SCREENS)
const KEEP_PAUSE_MENU_CLOSED: ScreenName[] = ['UIBattleDeadController', 'UIBattleStatusController']
const KEEP_PAUSE_MENU_OPEN: ScreenName[] = [
  'UILoadingController',
  'UIConfirmController',
  'UIConfirmBigController',
  'UIBookController',
  'UISettingController',
]
const KEEP_STATUS_CLOSED: ScreenName[] = [
  'UIBattleDeadController',
  'UIBattlePauseController',
  'UIBattleDayEndController',
  'UITalkController',
]

const isAnyOpen = (names: ScreenName[]) => names.some((name) => UIManager.Instance.isUIOpened(name))

/** A new toast replaces the one that shows. */
export function showTipLabel(text: string, offsetY = 0): void {
  UIManager.Instance.close('UITipLabelController')
  UIManager.Instance.open('UITipLabelController', { data: { string: text, offsetY } })
}

export function setTipLoading(show: boolean): void {
  if (show) UIManager.Instance.open('UITipLoadingController')
  else UIManager.Instance.close('UITipLoadingController')
}

/**
 * Fixes the screen and the loss flag once and returns the function that callers use, so the
 * confirm variants share one way of answering.
 */
function confirmOn(screen: 'UIConfirmController' | 'UIConfirmBigController', isLoss = false) {
  return (
    titleKey: TextKey,
    confirmKey: TextKey | null,
    cancelKey: TextKey | null,
    content: string,
    onConfirm: Callback = null,
    onCancel: Callback = null,
    onEither: Callback = null,
    showSteamBtn = false,
    showCloudSave = false,
  ): void => {
    // The chosen answer runs first and onEither after it, so onEither sees what the answer has
    // changed. If the answer throws, onEither is skipped.
    const callback = (confirmed: boolean) => {
      if (confirmed) onConfirm?.()
      else onCancel?.()
      onEither?.()
    }
    const data = { callback, isLoss, confirmKey, cancelKey, titleKey, content, showSteamBtn, showCloudSave }
    // A dialog that fails to open answers as a cancel, so onCancel and onEither still run and the
    // caller isn't left waiting.
    UIManager.Instance.open(screen, { data, onFailed: () => callback(false) })
  }
}

export const showCommonConfirm = confirmOn('UIConfirmController')
/** For a question whose "yes" cannot be taken back. */
export const showLossConfirm = confirmOn('UIConfirmController', true)
export const showCommonConfirmBig = confirmOn('UIConfirmBigController')

export function setBattlePauseUIShow(show: boolean): void {
  // Each direction has its own blockers: the menu doesn't open over the dead or status screen, and
  // doesn't close while, say, the settings are open.
  if (isAnyOpen(show ? KEEP_PAUSE_MENU_CLOSED : KEEP_PAUSE_MENU_OPEN)) return
  if (show) UIManager.Instance.open('UIBattlePauseController')
  else UIManager.Instance.close('UIBattlePauseController')
}

export function showBattleStatusUI(player: number): void {
  if (isAnyOpen(KEEP_STATUS_CLOSED) || DataManager.Instance.needsTutorial()) return
  UIManager.Instance.open('UIBattleStatusController', { data: { CharaIndex: player } })
}

export function toggleDeveloperPanels(): void {
  if (Const.GAME_ENV !== GameEnv.TEST) return
  // One open panel is enough to close them all; a new one opens when none is.
  if (isAnyOpen(DEVELOPER_PANELS)) UIManager.Instance.closeEach(DEVELOPER_PANELS)
  else UIManager.Instance.open(GameManager.Instance.isInBattle() ? 'UITestController' : 'UITestMainController')
}
