import { playsByTouch } from '@/app/focus/press-button'
import { EventKey, TouchButtonType } from '@/data/vocab'
import { Button, type Node, type PointerEvent } from '@/engine'
import { BattleObjectManager } from '@/managers'
import { breathe, fadeIn, popIn, ScreenController } from '@/ui/kit'
import { placeOf } from '../hud/touch-actions'

const SLIME_REACH = 60
/** A player who taps through the talk before cannot stop at once. */
const DEAF_SECONDS = 0.5
/** Longer than a click. */
const HOLD_SECONDS = 0.2

/** Holds the battle until the player makes one kind of input, and closes. The tutorial goes on in `onClosed`. */
abstract class PromptController extends ScreenController {
  protected abstract readonly awaited: EventKey
  /** The control of phones that the prompt points at. */
  protected abstract readonly touchControl: TouchButtonType
  /** Whether the touch that answers also reaches that control. A button would do again what the lesson does itself. */
  protected readonly passesTouchOn: boolean = false
  private isDeaf = true

  override onInit(): void {
    this.after(this.deafSeconds, () => (this.isDeaf = false))
    this.listen(this.awaited, this.onInput)
    this.listen(EventKey.IS_USING_TOUCH_CHANGE, this.showForDevice)
    fadeIn(this.node)
    this.pointAtControl()
    this.listenToMouse(this.node.at('UnSafeArea/Shade'))
    this.showForDevice()
  }

  /** The player may take the mouse, or put it away, in the middle of a lesson. */
  private showForDevice(): void {
    const isTouched = playsByTouch()
    const [board, touchBoard, pointer] = ['Board', 'TouchBoard', 'Pointer'].map((part) =>
      this.node.at(`SafeArea/${part}`),
    )
    board.active = !isTouched
    touchBoard.active = pointer.active = isTouched
    popIn(isTouched ? touchBoard : board)
  }

  protected get deafSeconds(): number {
    return DEAF_SECONDS
  }

  /** The ground covers the whole screen. */
  protected abstract listenToMouse(ground: Node): void

  private pointAtControl(): void {
    const pointer = this.node.at('SafeArea/Pointer')
    pointer.worldPosition = placeOf(this.touchControl)
    breathe(pointer.at('Mark'))
    pointer.at('ConfirmNode').on('touch-start', this.onTouchStart, this)
  }

  private onTouchStart(event: PointerEvent): void {
    event.letThrough = this.passesTouchOn
    this.onInput()
  }

  /** The same keys work the pause menu, which may lie on top. */
  protected onInput(): void {
    if (this.isOnTop && !this.isDeaf) this.close()
  }
}

export class UIGuideMoveController extends PromptController {
  protected readonly awaited = EventKey.BUTTON_DIRECTION_INPUT
  protected readonly touchControl = TouchButtonType.JOYSTICK
  protected override readonly passesTouchOn = true

  override onInit(): void {
    super.onInit()
    // A thumb may also slide onto the stick.
    this.listen(EventKey.START_TOUCH_MOVE, this.onInput)
  }

  /** No talk goes on by a direction, and whoever walks already need not begin again. */
  protected override get deafSeconds(): number {
    return 0
  }

  /** The button is still held when the battle goes on, so the hero sets off at once. */
  protected override listenToMouse(ground: Node): void {
    let press = 0
    for (const type of ['touch-end', 'touch-cancel']) ground.on(type, () => press++)
    ground.on('touch-start', (event: PointerEvent) => {
      const thisPress = ++press
      // The pause button lies below, and may be pressed slowly.
      event.letThrough = true
      if (playsByTouch()) return
      const holdsButton = () => event.pressed?.some((node) => node.getComponent(Button))
      this.after(HOLD_SECONDS, () => press === thisPress && !holdsButton() && this.onInput())
    })
  }
}

export class UIGuideSprintController extends PromptController {
  protected readonly awaited = EventKey.BUTTON_SPRINT_INPUT
  protected readonly touchControl = TouchButtonType.SPRINT

  protected override listenToMouse(ground: Node): void {
    ground.on('mouse-down', ({ button }: PointerEvent) => button === 'right' && this.onInput())
  }
}

export class UIGuideAttackController extends PromptController {
  protected readonly awaited = EventKey.BUTTON_ATTACK_INPUT
  protected readonly touchControl = TouchButtonType.AUTO_ATTACK

  /** The lesson is about the slimes, so the board goes below the hero if it hides fewer of them there. */
  override onInit(): void {
    for (const board of [this.node.at('SafeArea/Board'), this.node.at('SafeArea/TouchBoard')]) {
      const { box } = board.at('Panel')
      if (enemiesBehind(box, -board.y) < enemiesBehind(box, board.y)) board.y = -board.y
    }
    super.onInit()
  }

  protected override listenToMouse(): void {
    this.onClick(this.node.at('SafeArea/Board'), () => this.onInput())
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
