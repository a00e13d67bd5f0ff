import type { GuideStage } from '@/data/vocab'
import { DataManager, UIManager } from '@/managers'
import type { ScreenController } from '@/ui/kit'

/** Who presses their way through the talk is not quick enough to stop at its end, and would take what they never read. */
const LATE_PRESS_SECONDS = 0.6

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
