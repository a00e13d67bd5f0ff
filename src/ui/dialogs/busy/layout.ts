import type { ScreenTable } from '@/app/screens/ui-form'
import type { ComponentClass, Node } from '@/engine'
import { blocker, screen, unSafeArea } from '@/ui/kit'
import { UITipLoadingController } from './busy-controller'
import { waitingClock } from './clock'

export function busyOverlay(name: string, controller: ComponentClass<UITipLoadingController>): Node {
  return screen(name, controller, unSafeArea(waitingClock('AllNode')), blocker({ active: false }))
}

export const screens: ScreenTable = {
  UITipLoadingController: () => busyOverlay('UITipLoading', UITipLoadingController),
}
