import { Component, lerpBearing, type Node, type TweenHandle, tween, Vec2 } from '@/engine'
import { AudioManager, GameManager } from '@/managers'
import { playSquash, SQUASH } from '@/ui/widgets/squash'

/** The share of the way that the face turns in each frame. */
const TURN_SHARE = 1 / 20
const SQUASH_DIP = 20

const scratch = new Vec2()

/** A figure in a menu: it looks at the first player's cursor, and squashes when it is clicked. */
export abstract class FigureObj extends Component {
  protected abstract readonly animPath: string
  /** How far eyes and mouth move towards the cursor. */
  protected abstract readonly gaze: { eyes: number; face: number }
  protected clickable = true
  private clickCallback: (() => void) | null = null
  private squashing: TweenHandle | null = null
  private faceBearing = 0
  private eyes: Node | null = null
  private face: Node | null = null
  private readonly aim = new Vec2()

  override onLoad(): void {
    // How deep the head hangs in the tree differs from figure to figure.
    this.node.at(this.animPath).walk((part) => {
      if (part.name === 'CharaEyeMove') this.eyes = part
      if (part.name === 'CharaFaceMove') this.face = part
    })
    this.node.at('Btn').on('click', this.onClick, this)
  }

  override update(_dt: number): void {
    const cursor = GameManager.Instance.getMouseAimController(0)
    if (!cursor) return
    cursor.node.getWorldPosition(this.aim).subtract(this.node.getWorldPosition(scratch))
    if (this.node.worldScaleX < 0) this.aim.x *= -1
    this.lookAlong(this.aim)
  }

  setClickable(clickable: boolean): void {
    this.clickable = clickable
  }

  setClickCallback(callback: (() => void) | null): void {
    this.clickCallback = callback
  }

  playDuangAnim(): void {
    this.squashing?.stop()
    AudioManager.Instance.playSound('emoji')
    this.squashing = playSquash(tween(this.node.at(this.animPath)), SQUASH.strong, SQUASH_DIP).start()
  }

  protected onClick(): void {
    if (!this.clickable) return
    this.playDuangAnim()
    this.clickCallback?.()
  }

  protected lookAlong(aim: Vec2): void {
    this.faceBearing = lerpBearing(this.faceBearing, aim.bearing(), TURN_SHARE)
    const { x, y } = scratch.setBearing(this.faceBearing)
    this.eyes?.setPosition(x * this.gaze.eyes, y * this.gaze.eyes)
    this.face?.setPosition(x * this.gaze.face, y * this.gaze.face)
  }
}
