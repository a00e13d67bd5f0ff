// Menus that lie over another screen come and go behind the black cover.
import type { PlainScreenName } from '@/app/screens/ui-form'
import { GameManager, UIManager } from '@/managers'
import type { ScreenController } from '@/ui/kit'

const uncover = () => GameManager.Instance.hideBlackAnim()

/** `open` is given the options that lift the cover again, whether or not its screen could be opened. */
export function openCovered(open: (options: { onOpened(): void; onFailed(): void }) => void): void {
  GameManager.Instance.showBlackAnim(() => open({ onOpened: uncover, onFailed: uncover }))
}

export function openScreenCovered(name: PlainScreenName): void {
  openCovered((options) => UIManager.Instance.open(name, options))
}

export function closeCovered(screen: ScreenController): void {
  GameManager.Instance.showBlackAnim(() => {
    if (screen.valid) screen.close()
    uncover()
  })
}
