/*
 * Passes the page's calls on to one player node, or to two when the mode is for several players.
 * init has to come first: it wakes the nodes and fills the list that refreshing and blocking loop
 * over, and with an empty list both do nothing.
 */
import type { PlayMode } from '@/app/game/scene-changes'
import { Component, type Node, node, use } from '@/engine'
import { fadeTo } from '@/ui/kit'
import { showNode, UIMainCharaShowNode } from './show-node'

const FADE_SECONDS = 0.2

/** The players' characters on their podiums, in the middle of the main page. */
export class UIMainCharaShowView extends Component {
  private shown: UIMainCharaShowNode[] = []

  init(mode: PlayMode): void {
    const nodes = this.node.children.slice(0, mode.isMulti ? 2 : 1)
    for (const each of nodes) each.active = true
    this.shown = nodes.map((each) => each.get(UIMainCharaShowNode))
    for (const [player, each] of this.shown.entries()) each.init(player, mode)
  }

  refreshAll(readyFlags: readonly boolean[]): void {
    for (const [player, each] of this.shown.entries()) each.refreshAll(readyFlags[player])
  }

  playOpacityAnim(show: boolean): void {
    // Drops an unblocking still pending from an earlier show, which would otherwise open the nodes
    // in the middle of a hide.
    this.unscheduleAll()
    fadeTo(this.node, show ? 255 : 0, FADE_SECONDS)
    // Clicks come back only after the 0.2 seconds of fading in, but are blocked at once when
    // fading out.
    if (show) this.scheduleOnce(() => this.setBlock(false), FADE_SECONDS)
    else this.setBlock(true)
  }

  private setBlock(isBlocked: boolean): void {
    for (const each of this.shown) each.setBlock(isBlocked)
  }
}

export function showView(): Node {
  return node('Show', { opacity: 255, with: [use(UIMainCharaShowView)] }, showNode('P1'), showNode('P2'))
}
