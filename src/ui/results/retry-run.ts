import { BattleProcessManager, DataManager, GameManager } from '@/managers'

/** Goes on from the last save point, or from the first day if there is none. */
export function retryRun(): void {
  const run = BattleProcessManager.Instance
  if (DataManager.Instance.getBackupBattleData()) GameManager.Instance.retryBattle()
  else GameManager.Instance.enterBattle(run.getInstanceId(), run.getPlayerNum(), run.isCpuPlayer(), run.isOnline())
}
