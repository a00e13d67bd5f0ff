// From the splash through the opening story to the tutorial or the title.
import { GuideStage, LauchStep, StoryType } from '@/data/vocab'
import { DataManager, GameManager, ReportManager, UIManager } from '@/managers'

const TUTORIAL_INSTANCE = 1001

function handOver(): void {
  if (DataManager.Instance.needsTutorial()) {
    DataManager.Instance.setGuideStage(GuideStage.NONE)
    GameManager.Instance.enterBattle(TUTORIAL_INSTANCE, 1, false, false)
  } else GameManager.Instance.enterLogin()
  ReportManager.Instance.reportLaunchStep(LauchStep.FINISH_LAUCH)
}

export function playOpeningStory(onOpened: () => void): void {
  const screens = UIManager.Instance
  screens.open('UIStoryController', {
    data: { StoryType: StoryType.LOGIN },
    onOpened,
    // A story that another scene has closed has nothing left to lead to.
    onClosed: () => screens.getUIControllerByName('UIStoryController')?.isClosing && handOver(),
    onFailed: handOver,
  })
}
