import type { Node } from '@/engine'
import { GameManager, TweenManager } from '@/managers'
import { text } from '@/texts/text'
import { fadeIn, ScreenController, setText } from '@/ui/kit'

/** What the local and the cloud slots share: three named rows, a way back, and a wait that shuts everything. */
export class SlotsScreen extends ScreenController {
  private isBusy = false

  /** Returns the rows. */
  protected showSlots(): readonly Node[] {
    const back = this.node.at('SafeArea/UpNode/BackBtn')
    this.onClick(back, () => this.close())
    this.hotkey('Esc', back)
    TweenManager.Instance.playPopupAnim(this.node.at('SafeArea/Panel'))
    fadeIn(this.node.at('UnSafeArea/BlackBg'))
    fadeIn(back)
    // The focus is given once it is settled which buttons show.
    this.lockInputFor(0)
    const rows = this.node.at('SafeArea/Panel/Slots').children
    for (const [slot, row] of rows.entries()) setText(row.at('Name'), text('cloud_save_slot', slot + 1))
    return rows
  }

  override onClose(): void {
    this.setBusy(false)
  }

  protected setBusy(isBusy: boolean): void {
    if (isBusy === this.isBusy) return
    this.isBusy = isBusy
    GameManager.Instance.setTipLoading(isBusy)
    if (isBusy) this.lockInput()
    else this.unlockInput(true)
  }
}
