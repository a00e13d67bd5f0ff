import { EventKey } from '@/data/vocab'
import type { ScreenController } from '@/ui/kit'

/** Hears every press on the screen and every confirm, also under a lock. The pointer has no player. */
export function onImpatience(screen: ScreenController, handler: (player: number | null) => void): void {
  screen.node.on('touch-start', () => handler(null))
  screen.listen(EventKey.UI_CONFIRM_INPUT, (player: number) => {
    if (screen.isOnTop) handler(player)
  })
}
