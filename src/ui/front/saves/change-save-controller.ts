/*
 * Lists the local slots with their progress and lets the player move to another one. A click on a
 * row's button asks first, and a confirmed choice is stored and followed by a timer that ends the
 * program, with the screen busy in between.
 */
import { DataManager, GameManager, SDKManager } from '@/managers'
import { text } from '@/texts/text'
import { Bar, setText } from '@/ui/kit'
import { SlotsScreen } from './slots-screen'

const SECONDS_TO_EXIT = 5

/** The slot in use never changes while the program runs: another is stored for the next start, and the program ends. */
export class UIChangeSaveController extends SlotsScreen {
  override onInit(): void {
    const profile = DataManager.Instance
    for (const [slot, row] of this.showSlots().entries()) {
      const progress = profile.getUserDataTotalProgress(slot)
      const isCurrent = slot === profile.getCurrentUserDataIndex()
      // Progress is a fraction, and 0.256 reads as 25%: rounding down keeps 100% for a slot that
      // has really reached 1.
      setText(row.at('Detail'), `${text('battle_progress')}${Math.floor(100 * progress)}%`)
      row.get(Bar, 'Progress').value = progress
      row.at('Current').active = isCurrent
      row.at('ChangeBtn').active = !isCurrent
      this.onClick(row.at('ChangeBtn'), () => this.offerSwitch(slot))
    }
  }

  private offerSwitch(slot: number): void {
    GameManager.Instance.showLossConfirm(
      'change_save_title',
      'change_save_change_confirm_yes',
      'change_save_change_confirm_no',
      text('change_save_change_confirm_content'),
      () => this.switchTo(slot),
    )
  }

  private switchTo(slot: number): void {
    // Shut before the write, so that no second choice can follow in the seconds before the exit.
    this.setBusy(true)
    DataManager.Instance.setCurrentUserDataIndex(slot)
    GameManager.Instance.registerTimer(() => SDKManager.Instance.exit(), SECONDS_TO_EXIT)
  }
}
