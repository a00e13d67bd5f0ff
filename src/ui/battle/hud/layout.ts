/*
 * Puts the whole battle screen together from parts that other modules build, and registers the
 * builder under the controller's name. The table holds the function and not a finished node,
 * because the number of players is read while building: a partner adds a right side and moves the
 * pause button across.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import type { Node } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { BLEED, edgeGroup, INK, plate, safeArea, screen, unSafeArea } from '@/ui/kit'
import { statusBlock } from '../status/chara-status-node'
import { cooldownRow } from '../status/cooldown-row'
import { experienceBar } from '../status/experience-bar'
import { inwards } from '../status/sides'
import { bossFightView } from './boss-fight-view'
import { ChoiceQueue } from './choice-queue'
import { dayBoard } from './day-board'
import { givingWay } from './fade-near-hero'
import { dpsLine, reviveTip } from './notices'
import { overlays } from './overlays'
import { pauseButton, touchControls } from './touch-controls'
import { UIBattleController } from './ui-battle-controller'

function playerSide(player: number): Node[] {
  // The sign of `way` places the area 260 to one side or the other of the block's node, so one
  // description serves both players.
  const way = inwards(player)
  return [givingWay(statusBlock(player), { x: 260 * way, width: 540, height: 150 }), cooldownRow(player)]
}

/** Built for the battle that is being loaded: its players and the device decide what it holds. */
function hud(): Node {
  const hasPartner = BattleProcessManager.Instance.isMultiPlayer()
  // One node used twice: the boss view gets a reference, while the root holds it as its last
  // child.
  const blackBg = plate('BlackBg', `${INK}c8`, 0, { size: BLEED, opacity: 0 })
  const root = screen(
    'UIBattle',
    UIBattleController,
    unSafeArea(overlays(), touchControls()),
    safeArea(
      edgeGroup('up', givingWay(dayBoard(-26), { width: 520, height: 90 })),
      edgeGroup('down', experienceBar(-6), reviveTip(96)),
      edgeGroup('left', playerSide(0), dpsLine(156, 330)),
      edgeGroup('right', hasPartner && playerSide(1)),
      bossFightView(blackBg),
      pauseButton(112, hasPartner ? -440 : 440),
    ),
    blackBg,
  )
  root.addComponent(ChoiceQueue)
  return root
}

export const screens: ScreenTable = { UIBattleController: hud }
