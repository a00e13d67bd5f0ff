/*
 * Shows and hides a button's child by moving its scale and opacity together. The kind of device
 * picks the events once, at load. Both ways first stop what is running, so a quick in and out
 * turns round from wherever the child stands.
 */
import { CustomEventName } from '@/data/vocab'
import { Component, type Node, Opacity, tween, tweens } from '@/engine'
import { GameManager } from '@/managers'

const STEP_SECONDS = 0.08
/**
 * The layout creates the child with these values and `hide` returns to them, so the first showing
 * looks like the later ones.
 */
export const CODE_AT_REST = { scale: 0.7, opacity: 0 }

/** On the community button: shows its child "Code" while pointer, focus or finger is on the button. */
export class GroupCode extends Component {
  private get code(): Node {
    return this.node.at('Code')
  }

  override onLoad(): void {
    const [showOn, hideOn] = GameManager.Instance.isMobie()
      ? [['touch-start'], ['touch-end', 'touch-cancel']]
      : [['mouse-enter'], ['mouse-leave', CustomEventName.SELECTABLE_LEAVE]]
    for (const event of showOn) this.node.on(event, this.show, this)
    for (const event of hideOn) this.node.on(event, this.hide, this)
  }

  private show(): void {
    this.stop()
    tween(this.code).to(STEP_SECONDS, { scale: 1.05 }, 'sineOut').to(STEP_SECONDS, { scale: 1 }, 'sineOut').start()
    tween(this.code.get(Opacity)).to(STEP_SECONDS, { opacity: 255 }, 'sineOut').start()
  }

  private hide(): void {
    this.stop()
    tween(this.code).to(STEP_SECONDS, { scale: CODE_AT_REST.scale }, 'sineIn').start()
    tween(this.code.get(Opacity)).to(STEP_SECONDS, { opacity: CODE_AT_REST.opacity }, 'sineIn').start()
  }

  private stop(): void {
    // Scale runs on the node and opacity on its component, so each target has to be stopped.
    tweens.stopAll(this.code)
    tweens.stopAll(this.code.get(Opacity))
  }
}
