// What the screens that interrupt a battle have in common.
import type { ScreenName } from '@/app/screens/ui-form'
import { GameManager, UIManager } from '@/managers'

const HOLDING_INPUT: ScreenName[] = ['UISkillSelectController', 'UIBattlePauseController', 'UIBattleStatusController']

/** Gives the characters their input back, unless a screen besides the closing one still holds it. */
export function releaseBattleInput(closing: ScreenName): void {
  const isHeld = HOLDING_INPUT.some((name) => name !== closing && UIManager.Instance.isUIOpened(name))
  if (!isHeld) GameManager.Instance.setBattleInputPause(false)
}

/** For a screen to which the run moves on while a player may still be in the pause menu or the status screen. */
export function closeBattleMenus(): void {
  GameManager.Instance.setBattlePauseUIShow(false)
  UIManager.Instance.close('UIBattleStatusController')
}
