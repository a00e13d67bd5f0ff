// Changes of screens that the black cover hides.
import type { PlayMode } from '@/app/game/scene-changes'
import type { PlainScreenName } from '@/app/screens/ui-form'
import { GameManager, UIManager } from '@/managers'
import type { ScreenController } from '@/ui/kit'

/** The run setup must be gone before it is opened again. */
const REOPEN_SECONDS = 0.1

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

/** For other players at this machine. The popup that asks for them may lie on top. */
export function reopenRunSetup({ isMulti, isCpu }: Omit<PlayMode, 'isOnline'>): void {
  const game = GameManager.Instance
  game.showBlackAnim(() => {
    UIManager.Instance.closeEach(['UIOnlineMultiController', 'UIMainController'])
    game.registerTimer(() => game.enterMain(false, isMulti, isCpu), REOPEN_SECONDS)
  })
}
