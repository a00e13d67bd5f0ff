// What the screens that interrupt a battle have in common.
import type { ScreenName } from '@/app/screens/ui-form'
import { BattleProcessManager, DataManager, GameManager, UIManager } from '@/managers'

const HOLDING_INPUT: ScreenName[] = ['UISkillSelectController', 'UIBattlePauseController', 'UIBattleStatusController']

/** Gives the characters their input back, unless a screen besides the closing one still holds it. */
export function releaseBattleInput(closing: ScreenName): void {
  const isHeld = HOLDING_INPUT.some((name) => name !== closing && UIManager.Instance.isUIOpened(name))
  if (!isHeld) GameManager.Instance.setBattleInputPause(false)
}

/** From the last save point; a run that has none begins anew. */
export function retryRun(): void {
  const run = BattleProcessManager.Instance
  if (DataManager.Instance.getBackupBattleData()) GameManager.Instance.retryBattle()
  else GameManager.Instance.enterBattle(run.getInstanceId(), run.getPlayerNum(), run.isCpuPlayer(), run.isOnline())
}
