import type { ScreenTable } from '@/app/screens/ui-form'
import type { Node } from '@/engine'
import { blocker, screen, unSafeArea } from '@/ui/kit'
import { UITipLoadingController } from './busy-controller'
import { waitingClock } from './clock'

function busy(): Node {
  return screen('UITipLoading', UITipLoadingController, unSafeArea(waitingClock('AllNode')), blocker({ active: false }))
}

export const screens: ScreenTable = { UITipLoadingController: busy }
