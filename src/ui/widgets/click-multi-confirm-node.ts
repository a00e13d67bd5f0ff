/*
 * Keeps which of two players have agreed and shows it: a mark pops in for each agreement, and the
 * backing appears with the first.
 */
import { Component, tween, tweens } from '@/engine'

/** The marks of a choice to which both players must agree. */
export class ClickMultiConfirmNode extends Component {
  private readonly agreed = [false, false]

  setConfirm(player: number, on: boolean): void {
    const mark = this.node.child(`Layout/P${player + 1}`)
    if (!mark) return
    this.agreed[player] = mark.active = on
    this.showAwaited()
    if (!on) return
    // Ends a pop still running, which would otherwise fight over the scale.
    tweens.stopAll(mark)
    mark.setScale(2)
    tween(mark).to(0.1, { scale: 0.98 }, 'sineIn').to(0.1, { scale: 1 }, 'sineOut').start()
  }

  isConfirm(player: number): boolean {
    return this.agreed[player === 0 ? 0 : 1]
  }

  isAllConfirm(): boolean {
    return this.agreed[0] && this.agreed[1]
  }

  private showAwaited(): void {
    const backing = this.node.child('Backing')
    if (backing) backing.active = this.agreed.includes(true)
    for (const [player, hasAgreed] of this.agreed.entries()) {
      // With agreements [true, false] only AwaitedP2 shows; with none or both, neither does.
      this.node.at(`Layout/AwaitedP${player + 1}`).active = !hasAgreed && this.agreed[1 - player]
    }
  }
}
