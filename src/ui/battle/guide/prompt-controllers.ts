import { EventKey, TouchButtonType } from '@/data/vocab'
import type { PointerEvent } from '@/engine'
import { DataManager, GameManager } from '@/managers'
import { breathe, fadeIn, popIn, ScreenController } from '@/ui/kit'

/** Holds the battle until the player makes one kind of input, and closes. The tutorial goes on in `onClosed`. */
abstract class PromptController extends ScreenController {
  protected abstract readonly awaited: EventKey
  /** The control of phones that the prompt points at. */
  protected abstract readonly touchControl: TouchButtonType
  /** Whether the touch that answers also reaches that control. A button would do again what the lesson does itself. */
  protected readonly passesTouchOn: boolean = false

  override onInit(): void {
    this.listen(this.awaited, this.onInput)
    fadeIn(this.node)
    popIn(this.node.at('SafeArea/Board'))
    if (GameManager.Instance.isMobie()) this.pointAtControl()
  }

  private pointAtControl(): void {
    const pointer = this.node.at('SafeArea/Pointer')
    pointer.worldPosition = DataManager.Instance.getTouchWorldPos(this.touchControl)
    breathe(pointer.at('Mark'))
    pointer.at('ConfirmNode').on('touch-start', this.onTouchStart, this)
  }

  private onTouchStart(event: PointerEvent): void {
    event.letThrough = this.passesTouchOn
    this.onInput()
  }

  /** The same keys work the pause menu, which may lie on top. */
  private onInput(): void {
    if (this.isOnTop) this.close()
  }
}

export class UIGuideMoveController extends PromptController {
  protected readonly awaited = EventKey.BUTTON_DIRECTION_INPUT
  protected readonly touchControl = TouchButtonType.JOYSTICK
  protected override readonly passesTouchOn = true
}

export class UIGuideSprintController extends PromptController {
  protected readonly awaited = EventKey.BUTTON_SPRINT_INPUT
  protected readonly touchControl = TouchButtonType.SPRINT
}

export class UIGuideAttackController extends PromptController {
  protected readonly awaited = EventKey.BUTTON_ATTACK_INPUT
  protected readonly touchControl = TouchButtonType.AUTO_ATTACK
}
