import { GameManager, UIManager } from '@/managers'
import type { SettingType } from './setting-type'

/** Behind the cover, which lifts again also when the screen cannot be opened. */
export function openSettings(tab: SettingType): void {
  const game = GameManager.Instance
  const uncover = () => game.hideBlackAnim()
  game.showBlackAnim(() =>
    UIManager.Instance.open('UISettingController', {
      data: { EnterSetttingType: tab },
      onOpened: uncover,
      onFailed: uncover,
    }),
  )
}
