import { EventKey } from '@/data/vocab'
import { EventManager, GameManager, UIManager } from '@/managers'
import type { InputController } from './input-controller'

// What the fixed keys and buttons do, whatever the device.

export const isLive = (): boolean => GameManager.Instance.isBattleInputLive()

export function confirm(input: InputController, player: number): void {
  if (!input.focus.isLockingSelectable() && !UIManager.Instance.isUIOpened('UILoadingController'))
    input.focus.click(player)
  EventManager.Instance.emit(EventKey.UI_CONFIRM_INPUT, player)
}

export function goBack(input: InputController, player: number): void {
  if (!isLive() && input.focus.isLockingSelectable()) input.focus.leave(player)
  EventManager.Instance.emit(EventKey.UI_EXIT_INPUT, player)
}

export function togglePauseMenu(): void {
  const game = GameManager.Instance
  if (game.isInBattle()) game.setBattlePauseUIShow(!UIManager.Instance.isUIOpened('UIBattlePauseController'))
}

export function openStatus(input: InputController, player: number): void {
  const game = GameManager.Instance
  if (!game.isInBattle() || input.focus.isLockingSelectable()) return
  if (!UIManager.Instance.isUIOpened('UIBattleStatusController')) game.showBattleStatusUI(player)
}
