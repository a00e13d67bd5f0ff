/*
 * Opens the settings screen on a given tab, with the options that `openCovered` supplies.
 */
import { UIManager } from '@/managers'
import { openCovered } from '@/ui/common/covered-change'
import type { SettingType } from './setting-type'

export function openSettings(tab: SettingType): void {
  // The key in `data` must be spelled exactly as the controller's `onInit` reads it.
  openCovered((options) =>
    UIManager.Instance.open('UISettingController', { ...options, data: { EnterSetttingType: tab } }),
  )
}
