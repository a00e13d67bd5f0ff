import { lerp, type Node, node, tween, type XY } from '@/engine'
import { AudioManager, BattleProcessManager } from '@/managers'
import { CharaUIObj } from '@/ui/common/chara-ui-obj'
import { playerFigure } from '../player-figure'
import { sideOf } from './route-node'
import type { Stop } from './route-plan'

const FIGURE_SCALE = 0.88
/** From the upper edge of a node to the middle of a figure that stands on it. */
const STANDING_HEIGHT = 26
const SHOULDER_GAP = 92
const WAITING_DISTANCE = 190
const JUMP_SECONDS = 0.2
const JUMP_HEIGHT = 70
const WOBBLE = [
  { scaleX: 1.1, scaleY: 0.9 },
  { scaleX: 0.9, scaleY: 1.1 },
  { scaleX: 1.05, scaleY: 0.95 },
  { scaleX: 1, scaleY: 1 },
]

/** The first player walks ahead. */
function beside({ x, y }: XY, player: number): XY {
  const count = BattleProcessManager.Instance.getPlayerNum()
  return { x: x + ((count - 1) / 2 - player) * SHOULDER_GAP, y }
}

const onTopOf = (stop: Stop): XY => ({ x: stop.x, y: stop.y + sideOf(stop) / 2 + STANDING_HEIGHT })

/** The players' figures on a stop that they have chosen, or waiting before the first. */
export function party(stop: Stop): Node {
  // Two stand further back, or they would hide the first player's mark.
  const distance = WAITING_DISTANCE + (BattleProcessManager.Instance.getPlayerNum() - 1) * SHOULDER_GAP
  const place = stop.wasChosen ? onTopOf(stop) : { x: stop.x - distance, y: stop.y }
  const figures = BattleProcessManager.Instance.getPlayerIndexes().map((player) => {
    const figure = playerFigure(player, { scale: FIGURE_SCALE })
    figure.get(CharaUIObj).setShadowShow(false)
    figure.get(CharaUIObj).setClickable(false)
    return node('CharaNode', beside(place, player), figure)
  })
  return node('Party', {}, figures)
}

/** One after the other. */
export function jumpOnto(figures: Node, stop: Stop): void {
  for (const [player, figure] of figures.children.entries()) {
    const [from, to] = [figure.position, beside(onTopOf(stop), player)]
    const fly = (_: Node, share: number) =>
      figure.setPosition(lerp(from.x, to.x, share), lerp(from.y, to.y, share) + 4 * JUMP_HEIGHT * share * (1 - share))
    const wobble = tween(figure)
    for (const scale of WOBBLE) wobble.to(0.1, scale, 'circOut')
    tween(figure)
      .delay(JUMP_SECONDS * player)
      .call(() => AudioManager.Instance.playSound('ui_jump'))
      .parallel(tween(figure).to(JUMP_SECONDS, {}, { onUpdate: fly }), wobble)
      .start()
  }
}
