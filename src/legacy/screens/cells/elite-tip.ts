/*
 * Keeps one line of text, colour and star for each elite task of the running instance. `init` and
 * a finished task rewrite all lines, while a progress event rewrites only the line of its kind. A
 * task's place in the list decides which node it is written to, so both paths must walk the same
 * list.
 */
import type { ScreenName } from '@/app/screens/ui-form'
import { EventKey } from '@/data/vocab'
import { Label, type PointerEvent } from '@/engine'
import { BattleProcessManager, UIManager } from '@/managers'
import { Widget } from '@/ui/kit'
import { legacyText } from '../../records/legacy-text'
import { EliteInstanceManager } from '../services/elite-challenges'

// The game has neither screen, so the screen manager refuses both.
const DETAIL_SCREEN = 'UIEliteChallengeDetailController' as ScreenName
const PASS_SCREEN = 'UIEliteChallengePassController' as ScreenName
const PASSED_COLOR = '#2ddd16'
const TOUCHES = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel']

const instanceId = () => BattleProcessManager.Instance.getInstanceId()
/**
 * An instance without elite data gives an empty list, so the loops below do nothing.
 */
const tasks = () => EliteInstanceManager.Instance.getEliteChallengeData(instanceId()) ?? []

/** Lists the three elite tasks of the running instance. Touches pass through it. */
export class EliteChallengeTipController extends Widget {
  override onDisable(): void {
    super.onDisable()
    // Removes the click and touch handlers that `subscribe` put on the node with this widget as
    // owner.
    this.node.offOwner(this)
  }

  init(): void {
    this.refreshAll()
  }

  refreshAll(): void {
    const challenges = EliteInstanceManager.Instance
    for (const [index, { Type }] of tasks().entries()) {
      const isPassed = challenges.isEliteChallengeFinished(instanceId(), Type)
      this.write(
        index,
        isPassed ? legacyText('common_mission_pass') : challenges.getEliteTaskProgressStr(Type),
        isPassed,
      )
    }
  }

  onClickEliteTipBtn(): void {
    UIManager.Instance.open(DETAIL_SCREEN)
  }

  onEliteChallengeFinish(): void {
    this.refreshAll()
    UIManager.Instance.close(PASS_SCREEN)
    // Opening waits until after the close above, and the number of finished tasks is read when the
    // timer fires, not when the event arrives.
    this.scheduleOnce(() => {
      UIManager.Instance.open(PASS_SCREEN, {
        data: EliteInstanceManager.Instance.getEliteChallengeFinishedNum(instanceId()),
      })
    }, 0.01)
  }

  onEliteChallengeProgressChange(kind: number, text: string): void {
    // Progress means not yet passed, so the line turns white and loses its star.
    for (const [index, { Type }] of tasks().entries()) if (Type === kind) this.write(index, text, false)
  }

  protected override subscribe(): void {
    this.node.on('click', this.onClickEliteTipBtn, this)
    for (const touch of TOUCHES) this.node.on(touch, letThrough, this)
    this.listen(EventKey.ELITE_CHALLENGE_FINISH_INGAME, this.onEliteChallengeFinish)
    this.listen(EventKey.ELITE_CHALLENGE_PROGRESS_CHANGE, this.onEliteChallengeProgressChange)
  }

  private write(index: number, text: string, isPassed: boolean): void {
    // The nodes are numbered from 1: index 0 is written to `TaskItem1`.
    const line = this.node.at(`Layout/TaskItem${index + 1}`)
    Object.assign(line.get(Label, 'Desc'), { text, color: isPassed ? PASSED_COLOR : '#ffffff' })
    line.at('StarBg/Star').active = isPassed
  }
}

/** A press by key or pad comes without an event. */
function letThrough(event?: PointerEvent): void {
  if (event) event.letThrough = true
}
