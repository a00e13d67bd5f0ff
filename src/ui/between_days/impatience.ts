import { EventKey } from '@/data/vocab'
import { GameManager } from '@/managers'
import type { ScreenController } from '@/ui/kit'

/** Hears every press on the screen and every confirm, also under a lock. The pointer has no player. */
export function onImpatience(screen: ScreenController, handler: (player: number | null) => void): void {
  screen.node.on('touch-start', () => handler(null))
  screen.listen(EventKey.UI_CONFIRM_INPUT, (player: number) => {
    if (screen.isOnTop) handler(player)
  })
}

/** A player who last used the mouse has no focus, so his confirm would do nothing: he gets one as soon as may be. */
export function showFocusTo(player: number): void {
  GameManager.Instance.getMouseAimController(player)?.setIsUsingMouse(false)
  GameManager.Instance.checkEmptyAndFindNearestSelectableComponent(player)
}
