/*
 * Answers hover, press and release on a button with scale animations and sounds. One effect runs
 * at a time: each goes through the same restart, which stops the previous one and sets the scale
 * to begin from. A press holds the small scale until the release springs back.
 */
import { CustomEventName, EventKey } from '@/data/vocab'
import { Button, Component, type Pose, type Tween, type TweenHandle, tween } from '@/engine'
import { AudioManager, EventManager, GameManager } from '@/managers'
import { playSquash, SQUASH } from './squash'

const PRESSED = 0.9
/** The scales and seconds of the spring back from a press. */
const RELEASE = [
  [1.08, 0.08],
  [0.95, 0.08],
  [1.02, 0.08],
  [1, 0.04],
]

/** The feel of a button. It moves the node's pose, so a screen may scale the node itself meanwhile. */
export class ButtonCommonEffect extends Component {
  static override prefabFields = ['needChangeScale']

  needChangeScale = true
  private isHovered = false
  private feedback: TweenHandle | null = null

  private get usable(): boolean {
    return this.node.get(Button).interactable
  }

  override onEnable(): void {
    this.node.on('touch-start', this.onPress, this)
    this.node.on('touch-end', this.onRelease, this)
    this.node.on('touch-cancel', this.onRelease, this)
    this.node.on('mouse-leave', this.onLeave, this)
    this.node.on(CustomEventName.SELECTABLE_LEAVE, this.onLeave, this)
    if (!GameManager.Instance.isMobie()) this.node.on('mouse-enter', this.onHover, this)
    // This subscription is not on the node, so dropping the node's listeners doesn't end it;
    // disabling must remove it separately.
    EventManager.Instance.on(EventKey.ALL_BUTTON_TRANSITION_RECOVER, this.recover, this)
  }

  override onDisable(): void {
    this.node.offOwner(this)
    EventManager.Instance.off(EventKey.ALL_BUTTON_TRANSITION_RECOVER, this.recover, this)
    this.onLeave()
    // Without this, a button disabled in mid-effect would come back at whatever scale it had.
    if (this.feedback) this.restart(1)
  }

  private onPress(): void {
    if (!this.usable) return
    // This tween is not started. Keeping it marks the pose as changed, so that disabling resets
    // it.
    if (this.needChangeScale) this.feedback = this.restart(PRESSED)
    AudioManager.Instance.playSound('ui_btn_click')
  }

  /** Also for a button that its own click has just switched off, or it would stay small. */
  private onRelease(): void {
    // On an unusable button, a scale of exactly 0.9 is the sign that a press is still waiting for
    // its spring.
    if (!this.needChangeScale || (!this.usable && this.node.pose?.scaleX !== PRESSED)) return
    const spring = this.restart(PRESSED)
    for (const [scale, seconds] of RELEASE) spring.to(seconds, { scaleX: scale, scaleY: scale })
    this.feedback = spring.start()
  }

  private onHover(): void {
    // One hover plays once, until a leave clears the flag.
    if (!this.usable || this.isHovered) return
    this.isHovered = true
    if (this.needChangeScale) this.feedback = playSquash(this.restart(1), SQUASH.hover).start()
    AudioManager.Instance.playSound('ui_select')
  }

  private onLeave(): void {
    this.isHovered = false
  }

  private recover(): void {
    this.node.get(Button).resetTransition()
  }

  private restart(scale: number): Tween<Pose> {
    this.feedback?.stop()
    const pose = this.node.ensurePose()
    pose.scaleX = pose.scaleY = scale
    return tween(pose)
  }
}
