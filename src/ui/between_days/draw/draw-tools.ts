/*
 * Builds the two buttons for drawing on the route map and ties them to a drawing surface in a
 * separate step. bindDrawTools finds the buttons by the names that drawTools gave them. Whether
 * drawing is on is kept by the surface; the gold plate behind the first button just mirrors it.
 */
import { ownPlayer } from '@/app/focus/press-button'
import { showTip } from '@/app/text/tips'
import { type Node, type NodeOptions, node } from '@/engine'
import { GameManager } from '@/managers'
import { iconButton, inset, phrase, plate, TEXT, type Tone } from '@/ui/kit'
import type { UIBattleChooseDraw } from './draw-surface'

const BUTTON_STEP = 124

export function drawTools(tone: Tone, options: NodeOptions): Node {
  const draw = iconButton('DrawBtn', 'sign_pen', { tone, caption: phrase('game_draw') })
  draw.addChild(plate('SelectedBg', TEXT.gold, 36, { active: false, priority: -1, with: [inset(-15)] }))
  const clear = iconButton('ClearBtn', 'sign_trash', { x: BUTTON_STEP, tone, caption: phrase('game_draw_clear') })
  return node('DrawTools', options, draw, clear)
}

export function bindDrawTools(tools: Node, surface: UIBattleChooseDraw): void {
  const game = GameManager.Instance
  tools.at('DrawBtn').on('click', () => {
    // Without the mouse the player gets a tip and the mode stays as it was; clearing has no such
    // condition.
    if (!game.isUsingMouse(ownPlayer())) return showTip('game_draw_ctr_tip')
    const on = !surface.isDrawOpen
    surface.setDrawOpen(on)
    tools.at('DrawBtn/SelectedBg').active = on
    showTip(on ? 'game_draw_open_tip' : 'game_draw_close_tip')
  })
  tools.at('ClearBtn').on('click', () => {
    surface.clearDraw()
    showTip('game_draw_clear_tip')
  })
}
