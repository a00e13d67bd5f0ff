import { showTip } from '@/app/text/tips'
import { GameManager, SDKManager, UIManager } from '@/managers'

/** Fetches the list of copies behind the spinner, and opens the screen with it. */
export function openCloudSaves(): void {
  const game = GameManager.Instance
  game.setTipLoading(true)
  game.setLockingSelectable(true)
  SDKManager.Instance.getCloudSaveList((ok, entries) => {
    game.setTipLoading(false)
    game.setLockingSelectable(false, true)
    if (ok) UIManager.Instance.open('UICloudSaveController', { data: entries ?? [] })
    else showTip('cloud_save_list_fail')
  })
}
