/*
 * Turns touches on the on-screen controls into battle input, and builds the pause button. The tree
 * is made first, then the component finds the buttons by the names in TOUCH_ACTIONS, so the names
 * must match. Positions come from placeOf, at load and again when the setting changes. The held
 * state of the emote lives in the game's input object, not here.
 */
import { JoystickController } from '@/app/focus/joystick'
import { ownPlayer, playsByTouch } from '@/app/focus/press-button'
import { EventKey, TouchButtonType } from '@/data/vocab'
import { CANVAS_HEIGHT, CANVAS_WIDTH, type Node, node, type PointerEvent, use } from '@/engine'
import { EventManager, GameManager } from '@/managers'
import { iconButton, joystick, onPhone, pin } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { givingWay } from './fade-near-hero'
import { actionButton, placeOf, TOUCH_ACTIONS } from './touch-actions'

/** The joystick and the three action buttons, where the player has put them. They show while a finger plays. */
class TouchControls extends BattleWidget {
  override onLoad(): void {
    for (const { name, input, trigger } of TOUCH_ACTIONS) {
      this.node.at(name).on(trigger, () => GameManager.Instance.dispatchBattleInput(ownPlayer(), input))
    }
    const emote = this.node.at('EmojiBtn')
    // A second listener for the same touch: the loop above dispatches the emote once, this one
    // marks it as held until the finger lifts or the touch is cancelled.
    emote.on('touch-start', () => this.holdEmote(true))
    for (const type of ['touch-end', 'touch-cancel']) emote.on(type, () => this.holdEmote(false))
    this.place()
  }

  override onDisable(): void {
    super.onDisable()
    // Otherwise a finger still on the emote when the controls go would leave it marked as held.
    this.holdEmote(false)
  }

  protected override subscribe(): void {
    this.listen(EventKey.SETTING_TOUCH_POS_CHANGE, this.place)
    this.listen(EventKey.IS_USING_TOUCH_CHANGE, this.show)
    this.show()
  }

  private show(): void {
    const isShown = playsByTouch()
    // The children are hidden and not this node, so the component stays enabled to hear of the
    // next change.
    for (const control of this.node.children) control.active = isShown
    if (!isShown) this.holdEmote(false)
  }

  private holdEmote(isHeld: boolean): void {
    const { input } = GameManager.Instance
    if (input) input.isEmoteTouched = isHeld
  }

  private place(): void {
    for (const { name, place } of TOUCH_ACTIONS) this.node.at(name).worldPosition = placeOf(place)
    // The joystick is moved through its controller, while the buttons take their world position
    // directly.
    this.node.get(JoystickController, 'JoyStick').setOutWorldPos(placeOf(TouchButtonType.JOYSTICK))
  }
}

/** Tells the joystick which fingers are down, so that it lets go of one whose end it has missed. */
function reportTouches(button: Node): void {
  for (const type of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel']) {
    button.on(type, (event: PointerEvent) => EventManager.Instance.emit(EventKey.GET_ALL_TOUCHES_ID, event.touches))
  }
}

/** Keys and pads have a pause of their own; a finger or a mouse needs the button. */
class PauseCorner extends BattleWidget {
  override update(): void {
    const game = GameManager.Instance
    // The corner stays active and only its button is switched, so this check goes on and can bring
    // the button back.
    this.node.children[0].active = game.isMobie() || game.isUsingMouse(ownPlayer())
  }
}

export function pauseButton(right: number, y: number): Node {
  const button = iconButton('PauseBtn', 'sign_pause', { side: onPhone(112, 96), focus: false, with: [reportTouches] })
  button.on('click', () => GameManager.Instance.setBattlePauseUIShow(true))
  return node('PauseCorner', { y, with: [pin({ right }), use(PauseCorner)] }, button)
}

export function touchControls(): Node {
  return node(
    'TouchControls',
    { size: [CANVAS_WIDTH, CANVAS_HEIGHT], with: [use(TouchControls)] },
    joystick(),
    TOUCH_ACTIONS.map((action) => givingWay(actionButton(action, { opacity: 220, with: [reportTouches] }))),
  )
}
