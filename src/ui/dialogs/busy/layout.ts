/*
 * Builds the busy screen around a given controller. The shade lies inside the clock's node, so
 * both fade in together, while the blocker is separate and begins inactive, as it has to work
 * before anything shows.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import type { ComponentClass, Node } from '@/engine'
import { BLEED, blocker, plate, screen, unSafeArea } from '@/ui/kit'
import { UITipLoadingController } from './busy-controller'
import { waitingClock } from './clock'

export function busyOverlay(name: string, controller: ComponentClass<UITipLoadingController>): Node {
  const shade = plate('Shade', '#150b26a0', 0, { size: BLEED })
  return screen(name, controller, unSafeArea(waitingClock('AllNode', shade)), blocker({ active: false }))
}

export const screens: ScreenTable = {
  UITipLoadingController: () => busyOverlay('UITipLoading', UITipLoadingController),
}
