/*
 * Builds each player's cursor node from one template; MouseAimController finds the children by
 * these names when it loads, so a renamed child breaks its lookups.
 */
import { CANVAS_HEIGHT, CANVAS_WIDTH, type Node, node, type PrefabTable, use } from '@/engine'
import { focusRing, picture } from '@/ui/kit'
import { MouseAimController } from './mouse-aim-controller'

/** Wherever the cursor stands, its box must hold the pointer. */
const REACH = [3 * CANVAS_WIDTH, 3 * CANVAS_HEIGHT] as const

/**
 * The index here picks only the ring and the pictures; the controller learns its own player
 * through initCharaIndex.
 */
function cursor(name: string, player: number): Node {
  return node(
    name,
    { size: REACH, with: [use(MouseAimController)] },
    node(
      'AllNode',
      {},
      focusRing('MouseSelect', player, { size: [80, 80] }),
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
