import type { ScreenTable } from '@/app/screens/ui-form'
import { node } from '@/engine'
import { waitingClock } from '@/ui/dialogs/busy/clock'
import { blocker, screen, unSafeArea } from '@/ui/kit'
import { UINetLoadingController } from './net-loading-controller'

export const screens: ScreenTable = {
  UINetLoadingController: () =>
    screen(
      'UINetLoading',
      UINetLoadingController,
      unSafeArea(waitingClock('AllNode')),
      node('UnSafeArea2', {}, blocker({ active: false })),
    ),
}
