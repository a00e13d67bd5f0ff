import { EventKey } from '@/data/vocab'
import { EventManager, GameManager, UIManager } from '@/managers'
import type { Callback } from './overlays'

/** Drives the cover behind which screens are swapped. Focus navigation is locked for as long as it is up. */
export class Transition {
  /** The cover could not be shown: the change goes on in plain sight, and both callbacks are still owed. */
  private isBare = false

  /** While the cover is up, a second request is dropped with its callback. */
  cover(onCovered: Callback): void {
    if (UIManager.Instance.isUIOpened('UILoadingController')) return
    GameManager.Instance.setLockingSelectable(true)
    // A button that is already down would still click under the cover, and change what the callback counts on.
    EventManager.Instance.emit(EventKey.ALL_BUTTON_TRANSITION_RECOVER)
    const unlock = () => GameManager.Instance.setLockingSelectable(false)
    UIManager.Instance.open('UILoadingController', {
      data: onCovered,
      onClosed: unlock,
      onFailed: () => {
        unlock()
        this.isBare = true
        GameManager.Instance.registerTimer(onCovered)
      },
    })
  }

  /** Without a cover nothing happens, and the callback is not called. */
  uncover(onUncovered: Callback): void {
    const cover = UIManager.Instance.getUIControllerByName('UILoadingController')
    if (cover) cover.showOut(() => onUncovered?.())
    else if (this.isBare) GameManager.Instance.registerTimer(onUncovered)
    this.isBare = false
  }
}
