import { MouseAimController, SHOW_CONFIRM_KEY } from '@/app/focus/mouse-aim-controller'
import { CANVAS_HEIGHT, CANVAS_WIDTH, Component, type Node, node, type PrefabTable, use } from '@/engine'
import { focusRing, opTip, picture, pin } from '@/ui/kit'
import { OpTipNode } from '@/ui/widgets/op-tip-node'

/** Wherever the cursor stands, its box must hold the pointer. */
const REACH = [3 * CANVAS_WIDTH, 3 * CANVAS_HEIGHT] as const

class ConfirmTip extends Component {
  override onAttach(): void {
    this.node.on(SHOW_CONFIRM_KEY, (player: number) => this.node.get(OpTipNode).showConfirmKeyOf(player))
  }
}

/** On a lower corner of each player's own, so that both can be read when the rings are on the same widget. */
function confirmTip(player: number): Node {
  const corner = player === 0 ? { left: 8 } : { right: 8 }
  return opTip('Space', { scale: 0.85, active: false, with: [pin({ bottom: -26, ...corner }), use(ConfirmTip)] })
}

function cursor(name: string, player: number): Node {
  const ring = focusRing('MouseSelect', player, { size: [80, 80] })
  ring.addChild(confirmTip(player))
  return node(
    name,
    { size: REACH, with: [use(MouseAimController)] },
    node(
      'AllNode',
      {},
      ring,
      node(
        'MouseUpDown',
        { scale: 0.8 },
        picture('MouseUp', `cursor_${player}_up`),
        picture('MouseDown', `cursor_${player}_down`),
      ),
    ),
  )
}

export const prefabs: PrefabTable = {
  'common/prefab/MouseAim': () => cursor('MouseAim', 0),
  'common/prefab/MouseAim2': () => cursor('MouseAim2', 1),
}
