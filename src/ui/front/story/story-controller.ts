/*
 * Plays a story's panels as a chain, where each panel's timer starts the next one, and closes on
 * request. All panels are prepared before the chain starts at index 0; its end sets `hasEnded` and
 * shows the tip. Clicks on the background and the confirm event meet in `onPress`, which reads the
 * flags to choose between offering the skip and closing.
 */
import { EventKey, LauchStep, StoryType } from '@/data/vocab'
import type { Node } from '@/engine'
import { AdManager, AudioManager, GameManager, ReportManager, UIManager } from '@/managers'
import { fadeTo, HandHint, type HandWords, ScreenController } from '@/ui/kit'
import { fetchStory } from '../fetch-ahead'
import { UIStoryStageItem } from './stage-item'

export const SKIP: HandWords = {
  finger: 'story_skip_tap_tip',
  mouse: 'story_skip_tip',
  keyboard: 'story_skip_tip',
  gamepad: 'common_skip',
}
const GO_ON: HandWords = {
  finger: 'common_tap_to_go_on',
  mouse: 'story_continue_tip',
  keyboard: 'story_continue_tip',
  gamepad: 'common_go_on',
}

interface StoryData {
  StoryType: StoryType
}

/** A comic page whose panels slide in one by one. It closes under the cover, which the next screen takes away. */
export class UIStoryController extends ScreenController {
  isClosing = false
  private stages: UIStoryStageItem[] = []
  private hasEnded = false
  private _wantToSkip = false

  private get tip(): Node {
    return this.node.at('SafeArea/Tip')
  }

  override onInit({ StoryType: story }: StoryData): void {
    AdManager.Instance.initAdManager()
    if (story === StoryType.LOGIN) ReportManager.Instance.reportLaunchStep(LauchStep.FINISH_STORY_OPEN)
    fetchStory(story)

    const page = this.node.at(`SafeArea/Story${story}`)
    page.active = true
    this.stages = page.children.map((panel) => panel.get(UIStoryStageItem))
    // `play` travels to the place that `prepare` stored, so no panel may play before it is
    // prepared.
    for (const [index, stage] of this.stages.entries()) stage.prepare(story, index + 1)
    this.playFrom(0)

    this.onClick(this.node.at('UnSafeArea/BgBtn'), () => this.onPress())
    this.listen(EventKey.UI_CONFIRM_INPUT, this.onPress)
  }

  private playFrom(index: number): void {
    // With four panels the indices run from 0 to 3, and the call with 4 falls through to the
    // ending, 6 s after the start.
    if (index < this.stages.length) return this.stages[index].play(() => this.playFrom(index + 1))
    this.hasEnded = true
    this.tip.get(HandHint).words = GO_ON
    fadeTo(this.tip, 255)
  }

  private onPress(): void {
    // A second cover would be refused, and the story would never close.
    if (UIManager.Instance.isUIOpened('UILoadingController')) return
    // The first press during the panels only shows the tip; the second one closes.
    if (this.hasEnded || this._wantToSkip) return this._doClose()
    this._wantToSkip = true
    fadeTo(this.tip, 255)
  }

  private _doClose(): void {
    if (this.isClosing) return
    this.isClosing = true
    // A timer still pending would start the next panel, with its sound, during the closing.
    for (const stage of this.stages) stage.stopAllSchedule()
    AudioManager.Instance.stopAllSound()
    GameManager.Instance.showBlackAnim(() => this.close())
  }
}
