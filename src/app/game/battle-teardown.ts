/*
 * Clears a battle in a fixed order: first the loading and the game process are stopped, then
 * objects, screens and data go, then pools and assets, and last the logic timers and the pause
 * states.
 */
import { namesOf } from '@/app/screens/ui-form'
import {
  BattleObjectManager,
  BattleProcessManager,
  BattleResourceManager,
  BattleUIManager,
  GameManager,
  GameObjectPoolManager,
  HitManager,
  ResourceManager,
  UIManager,
} from '@/managers'
import { BATTLE_SCREENS } from '@/screens'
import type { GameController } from './game-controller'

/** Takes down everything that a battle, or its loading, has put up. The profile is left alone. */
export function tearDownBattle(root: GameController): void {
  const game = GameManager.Instance
  // Makes a loading that still waits for a step give up once that step ends.
  root.loadingSerial++
  BattleProcessManager.Instance.setStartGameProcess(false)
  BattleObjectManager.Instance.releaseAll()
  UIManager.Instance.closeEach([...namesOf(BATTLE_SCREENS), 'UIConfirmController'])
  BattleProcessManager.Instance.clearBattleData()
  GameObjectPoolManager.Instance.clearAll()
  BattleResourceManager.Instance.unloadEnemySpriteFrame()
  ResourceManager.Instance.releaseAllUnusedAssets()
  BattleUIManager.Instance.forgetScreens()
  HitManager.Instance.forgetField()
  game.clearAllLogicTimer()
  game.setBattlePause(false)
  game.setBattleInputPause(false)
}
