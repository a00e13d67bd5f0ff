import { Utils } from '@/core/utils'
import { type Camera, type Easing, type TweenHandle, tween, Vec2 } from '@/engine'

const SHAKE_REACH = 4

/** The zoom of the battle camera and the shake of the UI camera. The battle world adds the shake to its own camera. */
export class CameraRig {
  /** Every zoom factor is relative to this height. */
  readonly baseHeight: number
  readonly shakeOffset = new Vec2()
  zoomFactor = 1
  private readonly uiOrigin: Vec2
  private zooming: TweenHandle | null = null
  private isShaking = false

  constructor(
    readonly battle: Camera,
    readonly ui: Camera,
  ) {
    this.baseHeight = battle.orthoHeight
    this.uiOrigin = ui.node.position
  }

  /** A factor above 1 shows more. A new zoom replaces a running one. */
  zoom(factor: number, seconds: number, easing: Easing): void {
    this.zooming?.stop()
    this.zoomFactor = factor
    const height = factor * this.baseHeight
    if (seconds <= 0) {
      this.battle.orthoHeight = height
      return
    }
    const onUpdate = (view: { height: number }) => (this.battle.orthoHeight = Math.round(view.height))
    this.zooming = tween({ height: this.battle.orthoHeight }).to(seconds, { height }, { easing, onUpdate }).start()
  }

  setShaking(on: boolean): void {
    this.isShaking = on
    if (!on) this.displace(0, 0)
  }

  /** Once a logic frame; while shaking it takes two logic rolls. */
  stepShake(): void {
    if (!this.isShaking) return
    this.displace(Utils.randomWithRange(-SHAKE_REACH, SHAKE_REACH), Utils.randomWithRange(-SHAKE_REACH, SHAKE_REACH))
  }

  private displace(x: number, y: number): void {
    this.shakeOffset.set(x, y)
    this.ui.node.setPosition(this.uiOrigin.x + x, this.uiOrigin.y + y)
  }
}
