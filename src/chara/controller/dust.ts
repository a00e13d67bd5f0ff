/*
 * Animates the dust that a walking or dashing character leaves behind. The base class derives
 * opacity from progress, and the exported controllers start it through initParam; the dash variant
 * also moves its node. Nothing accumulates between frames, so a skipped frame changes neither the
 * fade nor the end of the slide.
 */
import { easings, Opacity, Vec2, type XY } from '@/engine'
import { Fleeting } from '@/feedback/fleeting'

const SPRINT_DRIFT = 50

/** Fades in for the first third of its animation, and out for the last. */
class Puff extends Fleeting {
  private _uiOpacity!: Opacity

  override onLoad(): void {
    super.onLoad()
    this._uiOpacity = this.node.get(Opacity)
  }

  protected override beginOnce(resourceName: string): void {
    super.beginOnce(resourceName)
    this._uiOpacity.opacity = 0
  }

  override onUpdate(): void {
    const { progress } = this
    this._uiOpacity.opacity = 255 * Math.min(1, 3 * progress, 3 * (1 - progress))
  }

  protected get progress(): number {
    return Math.min(1, this.age / this._totalLifeTime)
  }
}

export class CharaMoveDustEffectController extends Puff {
  initParam(resourceName: string): void {
    this.beginOnce(resourceName)
  }
}

/** The puff of a dash, which also slides away against it. */
export class CharaSprintDustEffectController extends Puff {
  private readonly origin = new Vec2()
  private readonly drift = new Vec2()

  initParam(resourceName: string, direction: XY): void {
    this.beginOnce(resourceName)
    this.node.scaleX = direction.x > 0 ? -1 : 1
    // The node must already stand in its place here, since the whole slide is measured from this
    // copy.
    this.origin.copy(this.node)
    this.drift.copy(direction).normalize().scale(-SPRINT_DRIFT)
  }

  override onUpdate(): void {
    super.onUpdate()
    const way = easings.circOut(this.progress)
    // With a direction of (1, 0) the drift is (-50, 0), so the puff ends 50 units left of its
    // origin.
    this.node.setPosition(this.origin.x + this.drift.x * way, this.origin.y + this.drift.y * way)
  }
}
