import type { GuideStage } from '@/data/vocab'
import { DataManager, UIManager } from '@/managers'
import type { ScreenController } from '@/ui/kit'

/** After the talk, for players who go on pressing: the next press would take a card, buy or leave. */
const REST_SECONDS = 0.6

/** Opens the talk that explains a screen, unless the player has heard it to its end before. */
export function teachOnce(screen: ScreenController, talkId: number, heard: GuideStage): void {
  const profile = DataManager.Instance
  if (profile.getGuideStage() >= heard) return
  const onClosed = () => {
    profile.setGuideStage(heard)
    screen.restFor(REST_SECONDS)
  }
  UIManager.Instance.open('UITalkController', { data: talkId, onClosed })
}
