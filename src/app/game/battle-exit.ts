/*
 * Leaves a running battle by one of two ways: exitBattle finishes or reloads the run,
 * abandonBattle goes to the login screen and deletes nothing stored. Both tear the battle down
 * first, then change the scene, and emit BATTLE_EXIT last.
 */
import { Const, EventKey, GuideStage } from '@/data/vocab'
import { BattleProcessManager, DataManager, EventManager, GameManager, NetworkManager } from '@/managers'
import { tearDownBattle } from './battle-teardown'
import type { GameController } from './game-controller'
import { resumeBattle } from './scene-changes'

/** Ends the run for good, or with `retry` loads it again from the backup snapshot. */
export function exitBattle(root: GameController, retry: boolean, toOnline: boolean): void {
  const run = BattleProcessManager.Instance
  const profile = DataManager.Instance
  // Read before the teardown, which clears the battle data of this same manager.
  const [isOnline, isMulti, isCpu] = [run.isOnline(), run.isMultiPlayer(), run.isCpuPlayer()]
  tearDownBattle(root)
  profile.setGuideStage(GuideStage.ALL_DONE)
  if (retry) {
    // The order matters: the teardown must be over before resumeBattle builds the battle anew from
    // the backup.
    profile.restoreUnfinishedBattleData()
    resumeBattle(root, profile.getBackupBattleData())
  } else {
    forgetRun()
    if (toOnline) GameManager.Instance.enterOnline()
    else GameManager.Instance.enterMain(isOnline, isMulti, isCpu)
  }
  EventManager.Instance.emit(EventKey.BATTLE_EXIT)
}

export function abandonBattle(root: GameController): void {
  // Asked and sent before the teardown clears the run's data.
  if (BattleProcessManager.Instance.isOnline()) NetworkManager.Instance.sendExitGame()
  tearDownBattle(root)
  GameManager.Instance.enterLogin()
  EventManager.Instance.emit(EventKey.BATTLE_EXIT)
}

/** Drops what a retry would have carried over. */
function forgetRun(): void {
  DataManager.Instance.deleteUnfinishedBattleData()
  DataManager.Instance.deleteBackupBattleData()
  NetworkManager.Instance.clearWaitingSyncBattleData()
  for (let player = 0; player < Const.MAX_PLAYER; player++) DataManager.Instance.clearDrawData(player)
  BattleProcessManager.Instance.clearGameRealStartPlayTime()
  BattleProcessManager.Instance.clearBattleCount()
  BattleProcessManager.Instance.clearReviveCount()
}
