import type { Node } from '@/engine'
import { TweenManager } from '@/managers'

const STAGGER = 0.05
/** However long the list, nobody waits longer than this for a cell. */
const LONGEST_WAIT = 0.5

/** Lets the "AnimNode" of a list's cell hop in, after the cells before it. */
export function enterList(cell: Node, index: number): void {
  const wait = LONGEST_WAIT * Math.tanh((STAGGER * index) / LONGEST_WAIT)
  TweenManager.Instance.playListItemShowAnim(cell.at('AnimNode'), wait)
}
