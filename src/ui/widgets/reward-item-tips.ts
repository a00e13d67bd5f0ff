/*
 * Fills a tips bubble, places it over an anchor node and destroys it after a few seconds.
 */
import { Component, Layout, type Node, tween } from '@/engine'
import { TweenManager } from '@/managers'
import { setText } from '@/ui/kit'

const GAP = 20
const SECONDS_SHOWN = 3

/** A small bubble above a node that goes away by itself. */
export class RewardItemTips extends Component {
  setItem(anchor: Node, title: string, contents: readonly string[], _extra?: unknown): void {
    const { node } = this
    setText(node.at('Layout/Title'), title)
    setText(node.at('Layout/Contents'), contents.join('\n'))
    // The height read below depends on the new texts, so the layout must be brought up to date
    // first.
    node.get(Layout, 'Layout').updateLayout()
    node.worldPosition = anchor.toWorld({ x: 0, y: anchor.box.bottom + anchor.box.height })
    // Half the height lifts the lower edge to the gap: a bubble 100 high moves up by 70.
    node.y += GAP + node.box.height / 2
    TweenManager.Instance.playPopupAnim(node)
    tween(node)
      .delay(SECONDS_SHOWN)
      .call(() => this.hide())
      .start()
  }

  hide(): void {
    this.node.destroy()
  }
}
