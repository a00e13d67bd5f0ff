/*
 * Maps the waiting screen's name to a function that builds its overlay when called.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { busyOverlay } from '@/ui/dialogs/busy/layout'
import { UINetLoadingController } from './net-loading-controller'

export const screens: ScreenTable = {
  UINetLoadingController: () => busyOverlay('UINetLoading', UINetLoadingController),
}
