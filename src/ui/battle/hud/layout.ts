import type { Node, PrefabTable } from '@/engine'
import { BattleProcessManager, GameManager } from '@/managers'
import { edgeGroup, safeArea, screen, unSafeArea } from '@/ui/kit'
import { statusBlock } from '../status/chara-status-node'
import { cooldownRow } from '../status/cooldown-row'
import { experienceBar } from '../status/experience-bar'
import { bossFightView } from './boss-fight-view'
import { ChoiceQueue } from './choice-queue'
import { dayBoard } from './day-board'
import { dpsLine, reviveTip } from './notices'
import { overlays } from './overlays'
import { pauseButton, touchControls } from './touch-controls'
import { UIBattleController } from './ui-battle-controller'

const playerSide = (player: number) => [statusBlock(player), cooldownRow(player)]

/** Built for the battle that is being loaded: its players and the device decide what it holds. */
function hud(): Node {
  const isPhone = GameManager.Instance.isMobie()
  const hasPartner = BattleProcessManager.Instance.isMultiPlayer()
  const root = screen(
    'UIBattle',
    UIBattleController,
    unSafeArea(overlays(), isPhone && touchControls()),
    safeArea(
      edgeGroup('up', dayBoard(-26)),
      edgeGroup('down', experienceBar(-6), reviveTip(62)),
      edgeGroup('left', playerSide(0), dpsLine(156, 330)),
      edgeGroup('right', hasPartner && playerSide(1), hasPartner ? pauseButton(-300, 296) : pauseButton(-48, 440)),
      bossFightView(),
    ),
  )
  root.addComponent(ChoiceQueue)
  return root
}

export const prefabs: PrefabTable = { 'module/battle_ui/prefabs/UIBattle': hud }
