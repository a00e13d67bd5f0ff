import type { ScreenName } from '@/app/screens/ui-form'
import {
  BattleObjectManager,
  BattleProcessManager,
  BattleResourceManager,
  GameManager,
  GameObjectPoolManager,
  NetworkManager,
  ResourceManager,
  UIManager,
} from '@/managers'
import type { GameController } from './game-controller'

/** In the order of closing. */
const BATTLE_SCREENS: readonly ScreenName[] = [
  'UITestController',
  'UITestMainController',
  'UISkillSelectController',
  'UIBattleController',
  'UIBattleBossTipController',
  'UIBattleChooseController',
  'UIBattleDayEndController',
  'UIBattleDayTipController',
  'UIBattleDeadController',
  'UIBattlePauseController',
  'UIBattleStatusController',
  'UIBattleShopController',
  'UIBattleShopBlackController',
  'UIInBattleController',
  'UIConfirmController',
  'UITalkController',
  'UIGuideAttackController',
  'UIGuideMoveController',
  'UIGuideSprintController',
]

/** Takes down everything that a battle, or its loading, has put up. The profile is left alone. */
export function tearDownBattle(root: GameController): void {
  const game = GameManager.Instance
  root.loadingSerial++
  BattleProcessManager.Instance.setStartGameProcess(false)
  BattleObjectManager.Instance.releaseAll()
  UIManager.Instance.closeEach(BATTLE_SCREENS)
  BattleProcessManager.Instance.clearBattleData()
  NetworkManager.Instance.clearWaitingSyncBattleData()
  GameObjectPoolManager.Instance.clearAll()
  BattleResourceManager.Instance.unloadEnemySpriteFrame()
  ResourceManager.Instance.releaseAllUnusedAssets()
  game.clearAllLogicTimer()
  game.setBattlePause(false)
  game.setBattleInputPause(false)
}
