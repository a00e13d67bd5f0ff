import { BattleProcessManager, DataManager, GameManager } from '@/managers'

/** From the last save point; a run that has none begins anew. */
export function retryRun(): void {
  const run = BattleProcessManager.Instance
  if (DataManager.Instance.getBackupBattleData()) GameManager.Instance.retryBattle()
  else GameManager.Instance.enterBattle(run.getInstanceId(), run.getPlayerNum(), run.isCpuPlayer(), run.isOnline())
}
