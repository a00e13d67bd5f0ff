/*
 * A menu figure that ignores clicks following an accepted one within 0.14 seconds.
 */
import { FigureObj } from './figure-obj'

const CLICK_COOLDOWN = 0.14

/** Tilly, the shop cat. */
export class CatObj extends FigureObj {
  protected readonly animPath = 'AnimNode'
  protected readonly gaze = { eyes: 6, face: 4 }
  private cooldown = 0

  override update(dt: number): void {
    super.update(dt)
    if (this.cooldown > 0) this.cooldown -= dt
  }

  protected override onClick(): void {
    // A click refused here does not lengthen the wait.
    if (!this.clickable || this.cooldown > 0) return
    this.cooldown = CLICK_COOLDOWN
    super.onClick()
  }
}
