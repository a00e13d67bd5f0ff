import type { Node } from '@/engine'
import { TweenManager } from '@/managers'

const STAGGER = 0.05

/** Lets the "AnimNode" of a list's cell hop in, after the cells before it. */
export function enterList(cell: Node, index: number): void {
  TweenManager.Instance.playListItemShowAnim(cell.at('AnimNode'), STAGGER * index)
}
