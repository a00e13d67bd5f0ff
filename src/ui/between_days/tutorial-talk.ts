import type { GuideStage } from '@/data/vocab'
import { DataManager, UIManager } from '@/managers'

/** Opens the talk that explains a screen, unless the player has heard it to its end before. */
export function teachOnce(talkId: number, heard: GuideStage): void {
  const profile = DataManager.Instance
  if (profile.getGuideStage() >= heard) return
  UIManager.Instance.open('UITalkController', { data: talkId, onClosed: () => profile.setGuideStage(heard) })
}
