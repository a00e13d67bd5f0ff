import { EventKey } from '@/data/vocab'
import { BattleProcessManager, EventManager, GameManager, NetworkManager, UIManager } from '@/managers'
import type { InputController } from './input-controller'

// What the fixed keys and buttons do, whatever the device.

export const isLive = (): boolean => GameManager.Instance.isBattleInputLive()

const isCovered = () => UIManager.Instance.isUIOpened('UILoadingController')

export function confirm(input: InputController, player: number): void {
  if (!input.focus.isLockingSelectable() && !isCovered()) input.focus.click(player)
  EventManager.Instance.emit(EventKey.UI_CONFIRM_INPUT, player)
  input.focus.takeOverFromMouse(player)
}

export function goBack(input: InputController, player: number): void {
  if (!isLive() && input.focus.isLockingSelectable()) input.focus.leave(player)
  EventManager.Instance.emit(EventKey.UI_EXIT_INPUT, player)
}

/** Not under the cover: the screen that comes next would bury the menu. */
export function togglePauseMenu(): void {
  const game = GameManager.Instance
  if (!game.isInBattle() || isCovered()) return
  game.setBattlePauseUIShow(!UIManager.Instance.isUIOpened('UIBattlePauseController'))
}

/** The menu asks before it ends anything. */
export function offerWayOut(): void {
  const game = GameManager.Instance
  if (game.isInBattle() && !isCovered()) game.setBattlePauseUIShow(true)
}

/** For a player who has lost the controls. While a retried battle reloads, input is live but there is no fight. */
export function pauseFight(): void {
  if (isLive() && BattleProcessManager.Instance.isStarted) GameManager.Instance.setBattlePauseUIShow(true)
}

/** For a player who looks elsewhere. Online the fight goes on, for the partner's sake. */
export function pauseUnlessOnline(): void {
  if (!NetworkManager.Instance.isOnline()) pauseFight()
}

export function openStatus(input: InputController, player: number): void {
  const game = GameManager.Instance
  if (!game.isInBattle() || input.focus.isLockingSelectable()) return
  if (!UIManager.Instance.isUIOpened('UIBattleStatusController')) game.showBattleStatusUI(player)
}
