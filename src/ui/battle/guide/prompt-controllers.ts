import { EventKey, TouchButtonType } from '@/data/vocab'
import type { Node, PointerEvent } from '@/engine'
import { BattleObjectManager, DataManager, GameManager } from '@/managers'
import { breathe, fadeIn, popIn, ScreenController } from '@/ui/kit'

const SLIME_REACH = 60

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

  /** The lesson is about the slimes, so the board goes below the hero if it hides fewer of them there. */
  override onInit(): void {
    const board = this.node.at('SafeArea/Board')
    const { box } = board.at('Panel')
    if (enemiesBehind(box, -board.y) < enemiesBehind(box, board.y)) board.y = -board.y
    super.onInit()
  }
}

/** For a box at that height over the middle of the screen. */
function enemiesBehind({ width, height }: Node['box'], y: number): number {
  const world = BattleObjectManager.Instance
  const middle = world.camera.position
  return world
    .getAllEnemy()
    .filter(
      ({ node }) =>
        Math.abs(node.worldX - middle.x) < width / 2 + SLIME_REACH &&
        Math.abs(node.worldY - middle.y - y) < height / 2 + SLIME_REACH,
    ).length
}
