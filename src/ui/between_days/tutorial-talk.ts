import type { GuideStage } from '@/data/vocab'
import { DataManager, UIManager } from '@/managers'
import { LATE_PRESS_SECONDS, type ScreenController } from '@/ui/kit'

/** Opens the talk that explains a screen, unless the player has heard it to its end before. */
export function teachOnce(screen: ScreenController, talkId: number, heard: GuideStage): void {
  const profile = DataManager.Instance
  if (profile.getGuideStage() >= heard) return
  const onClosed = () => {
    profile.setGuideStage(heard)
    screen.lockInputFor(LATE_PRESS_SECONDS)
  }
  UIManager.Instance.open('UITalkController', { data: talkId, onClosed })
}
